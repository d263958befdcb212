import type { Signal, WritableSignal } from '@angular/core';
import { computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import type { Blockchain, Exchange } from '@data/integrations/catalogue/catalogue';
import { ComingSoonIntegrationService } from '@data/integrations/coming-soon/coming-soon-integration.service';
import type { VoteBody } from '@data/integrations/integrations.wire';
import type { ComingSoonTarget } from '@data/integrations/list/integration-requests';

export interface SourceVote {
  /** The button changes it at once; a vote that fails takes the change back. */
  voted: WritableSignal<boolean>;
  /** With the user's own vote, also when that was still on its way as the page was opened. */
  count: Signal<number>;
  isLoading: Signal<boolean>;
  /** Tells the server, after a tap on the button. */
  send(): void;
}

/** The user's vote for a source that can't be connected yet. */
export function injectSourceVote(
  entry: Signal<Blockchain | Exchange | null>,
  target: Signal<VoteBody | null>,
): SourceVote {
  const service = inject(ComingSoonIntegrationService);
  const effects = injectEffects();
  /** The vote that the server counts. */
  const voteId = linkedSignal(() => entry()?.userVoteId ?? null);
  const voted = linkedSignal(() => voteId() !== null);
  const otherVotes = linkedSignal<Blockchain | Exchange | null, number>({
    source: entry,
    // Those that arrive meanwhile would make the button look wrong.
    computation: (known, previous) =>
      previous?.source ? previous.value : (known?.votes ?? 0) - (known?.userVoteId ? 1 : 0),
  });
  const isOwn = ({ exchangeId, blockchainId }: ComingSoonTarget) => {
    const own: ComingSoonTarget | null = target();
    return exchangeId === own?.exchangeId && blockchainId === own?.blockchainId;
  };
  const takeBack = () => voted.set(voteId() !== null);

  effects.register(service.voteForIntegrationSuccessEvent$, ({ request, userVoteId }) => {
    if (isOwn(request)) voteId.set(userVoteId);
  });
  effects.register(service.deleteVoteForIntegrationSuccessEvent$, request => {
    if (request.voteId === voteId()) voteId.set(null);
  });
  effects.register(service.voteForIntegrationErrorEvent$, ({ request }) => {
    if (isOwn(request)) takeBack();
  });
  effects.register(service.deleteVoteForIntegrationErrorEvent$, ({ request }) => {
    if (request.voteId === voteId()) takeBack();
  });

  return {
    voted,
    count: computed(() => otherVotes() + (voted() ? 1 : 0)),
    isLoading: toSignal(service.voteLoading$, { initialValue: false }),
    send() {
      const [id, wanted] = [voteId(), target()];
      if (id !== null) service.deleteVoteForIntegrationEvent$.next({ voteId: id });
      else if (wanted) service.voteForIntegrationEvent$.next(wanted);
    },
  };
}
