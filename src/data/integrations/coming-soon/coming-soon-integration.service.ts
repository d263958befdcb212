import { Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import type { VoteBody } from '@data/integrations/integrations.wire';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import type { ComingSoonTarget, IntegrationCredentials } from '@data/integrations/list/integration-requests';
import { injectChanges } from '@data/shared/changes';
import { injectFollowUp } from '@data/shared/follow-up';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import type { FailedChange } from '@data/shared/outcomes';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import type { Id } from '@data/shared.wire';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { Subject, merge } from 'rxjs';

export interface CountedVote {
  request: VoteBody;
  /** Takes the vote back. */
  userVoteId: Id;
}

/** Votes and credentials for exchanges and chains that can't be connected yet. Failures carry the text for the user. */
@Injectable({ providedIn: 'root' })
export class ComingSoonIntegrationService {
  private readonly data = inject(IntegrationDataService);
  private readonly integrationStateService = inject(IntegrationStateService);
  private readonly successSnackbarService = inject(SuccessSnackbarService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly effects = injectEffects();
  private readonly followUp = injectFollowUp();
  private readonly votes = injectChanges();
  private readonly saves = injectChanges();

  readonly voteLoading$ = this.votes.isBusy$;
  readonly saveLoading$ = this.saves.isBusy$;

  readonly voteForIntegrationEvent$ = new Subject<VoteBody>();
  readonly voteForIntegrationSuccessEvent$ = new Subject<CountedVote>();
  readonly voteForIntegrationErrorEvent$ = new Subject<FailedChange<VoteBody, string>>();

  readonly deleteVoteForIntegrationEvent$ = new Subject<{ voteId: Id }>();
  readonly deleteVoteForIntegrationSuccessEvent$ = new Subject<{ voteId: Id }>();
  readonly deleteVoteForIntegrationErrorEvent$ = new Subject<FailedChange<{ voteId: Id }, string>>();

  readonly postCredentialsEvent$ = new Subject<{ dto: IntegrationCredentials }>();
  readonly postCredentialsSuccessEvent$ = new Subject<{ dto: IntegrationCredentials }>();
  readonly postCredentialsErrorEvent$ = new Subject<FailedChange<{ dto: IntegrationCredentials }, string>>();

  constructor() {
    this.serveVotes();
    this.saves.serve({
      event$: this.postCredentialsEvent$,
      key: ({ dto }) => getKey(dto),
      send: ({ dto }) => this.data.postCredentials(dto),
      success: request => this.postCredentialsSuccessEvent$.next(request),
      failure$: this.postCredentialsErrorEvent$,
    });
    this.showMessages();
    const votesChanged$ = merge(
      this.voteForIntegrationSuccessEvent$,
      this.deleteVoteForIntegrationSuccessEvent$,
    );
    this.effects.register(votesChanged$, () => this.reloadVotes());
  }

  private serveVotes(): void {
    this.votes.serve({
      event$: this.voteForIntegrationEvent$,
      key: getKey,
      send: target => this.data.vote(target).pipe(this.reloadIfFailed()),
      success: (request, { userVoteId }) =>
        this.voteForIntegrationSuccessEvent$.next({ request, userVoteId }),
      failure$: this.voteForIntegrationErrorEvent$,
    });
    this.votes.serve({
      event$: this.deleteVoteForIntegrationEvent$,
      key: ({ voteId }) => voteId,
      send: ({ voteId }) => this.data.deleteVote(voteId).pipe(this.reloadIfFailed()),
      success: request => this.deleteVoteForIntegrationSuccessEvent$.next(request),
      failure$: this.deleteVoteForIntegrationErrorEvent$,
    });
  }

  /** Its answer may only be lost, or another device was faster: the catalogue tells which votes count. */
  private reloadIfFailed<Answer>(): MonoTypeOperatorFunction<Answer> {
    return this.followUp(
      () => undefined,
      () => this.reloadVotes(),
    );
  }

  private reloadVotes(): void {
    this.integrationStateService.invalidateBlockchainsCacheEvent$.next();
    this.integrationStateService.invalidateExchangesCacheEvent$.next();
  }

  private showMessages(): void {
    this.effects.register(this.voteForIntegrationSuccessEvent$, () =>
      // Not a text key: the message's id.
      this.successSnackbarService.show('integration.vote.success', 'addIntegration.voteSuccess', 3000),
    );
    this.effects.register(this.postCredentialsSuccessEvent$, () =>
      // Not a text key: the message's id.
      this.successSnackbarService.show('integration.save.success', 'addIntegration.saveCredentialsSuccess'),
    );
    const failed$ = merge(
      this.voteForIntegrationErrorEvent$,
      this.deleteVoteForIntegrationErrorEvent$,
      this.postCredentialsErrorEvent$,
    );
    // The text is the id too: the same message is shown once, whatever failed.
    this.effects.register(failed$, ({ error }) => this.failureSnackbarService.show(error, error));
  }
}

const getKey = ({ exchangeId, blockchainId }: ComingSoonTarget): string =>
  exchangeId === undefined ? `blockchain ${blockchainId}` : `exchange ${exchangeId}`;
