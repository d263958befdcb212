import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import type { VoteBody } from '@data/integrations/integrations.wire';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import type { ComingSoonTarget, IntegrationCredentials } from '@data/integrations/list/integration-requests';
import { Pending } from '@data/integrations/pending';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import type { Id } from '@data/shared.wire';
import { rxState } from '@rx-angular/state';
import { Subject, merge } from 'rxjs';

interface ComingSoonState {
  voteLoading: boolean;
  saveLoading: boolean;
}

const START: ComingSoonState = { voteLoading: false, saveLoading: false };

/** Votes and credentials for exchanges and chains that can't be connected yet. Outcomes name what they belong to. */
@Injectable({ providedIn: 'root' })
export class ComingSoonIntegrationService {
  private readonly data = inject(IntegrationDataService);
  private readonly integrationStateService = inject(IntegrationStateService);
  private readonly errorService = inject(ErrorService);
  private readonly successSnackbarService = inject(SuccessSnackbarService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly state = rxState<ComingSoonState>(({ set }) => set(START));
  private readonly pendingVotes = new Pending();
  private readonly pendingSaves = new Pending();

  readonly voteLoading$ = this.state.select('voteLoading');
  readonly saveLoading$ = this.state.select('saveLoading');

  readonly voteForIntegrationEvent$ = new Subject<VoteBody>();
  readonly voteForIntegrationSuccessEvent$ = new Subject<ComingSoonTarget & { userVoteId: Id }>();
  readonly voteForIntegrationErrorEvent$ = new Subject<ComingSoonTarget & { error: string }>();

  readonly deleteVoteForIntegrationEvent$ = new Subject<{ voteId: Id }>();
  readonly deleteVoteForIntegrationSuccessEvent$ = new Subject<{ voteId: Id }>();
  readonly deleteVoteForIntegrationErrorEvent$ = new Subject<{ voteId: Id; error: string }>();

  readonly postCredentialsEvent$ = new Subject<{ dto: IntegrationCredentials }>();
  readonly postCredentialsSuccessEvent$ = new Subject<ComingSoonTarget>();
  readonly postCredentialsErrorEvent$ = new Subject<ComingSoonTarget & { error: string }>();

  constructor() {
    this.serveVotes();
    this.serveCredentials();
    this.showMessages();
    const votesChanged$ = merge(
      this.voteForIntegrationSuccessEvent$,
      this.deleteVoteForIntegrationSuccessEvent$,
    );
    this.effects.register(votesChanged$, () => {
      this.integrationStateService.invalidateBlockchainsCacheEvent$.next();
      this.integrationStateService.invalidateExchangesCacheEvent$.next();
    });
    this.requests.onSessionEnd(() => {
      this.pendingVotes.clear();
      this.pendingSaves.clear();
      this.state.set(START);
    });
  }

  private serveVotes(): void {
    const start = (key: string) => this.state.set({ voteLoading: this.pendingVotes.start(key) });
    const end = (key: string) => this.state.set({ voteLoading: this.pendingVotes.end(key) });
    this.requests.write(this.voteForIntegrationEvent$, getKey, {
      start: target => start(getKey(target)),
      request: target => this.data.vote(target),
      success: ({ userVoteId }, target) => {
        this.voteForIntegrationSuccessEvent$.next({ ...target, userVoteId });
        end(getKey(target));
      },
      failure: (failure, target) => {
        const error = this.errorService.getErrorMessage(failure);
        this.voteForIntegrationErrorEvent$.next({ ...target, error });
        end(getKey(target));
      },
    });
    this.requests.write(this.deleteVoteForIntegrationEvent$, ({ voteId }) => voteId, {
      start: ({ voteId }) => start(`delete ${voteId}`),
      request: ({ voteId }) => this.data.deleteVote(voteId),
      success: (_, { voteId }) => {
        this.deleteVoteForIntegrationSuccessEvent$.next({ voteId });
        end(`delete ${voteId}`);
      },
      failure: (failure, { voteId }) => {
        const error = this.errorService.getErrorMessage(failure);
        this.deleteVoteForIntegrationErrorEvent$.next({ voteId, error });
        end(`delete ${voteId}`);
      },
    });
  }

  private serveCredentials(): void {
    const end = (target: ComingSoonTarget) =>
      this.state.set({ saveLoading: this.pendingSaves.end(getKey(target)) });
    this.requests.write(this.postCredentialsEvent$, ({ dto }) => getKey(dto), {
      start: ({ dto }) => this.state.set({ saveLoading: this.pendingSaves.start(getKey(dto)) }),
      request: ({ dto }) => this.data.postCredentials(dto),
      success: (_, { dto: { exchangeId, blockchainId } }) => {
        this.postCredentialsSuccessEvent$.next({ exchangeId, blockchainId });
        end({ exchangeId, blockchainId });
      },
      failure: (failure, { dto: { exchangeId, blockchainId } }) => {
        const error = this.errorService.getErrorMessage(failure);
        this.postCredentialsErrorEvent$.next({ exchangeId, blockchainId, error });
        end({ exchangeId, blockchainId });
      },
    });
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
