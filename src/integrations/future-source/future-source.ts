/*
 * Runs one visit to a page for a blockchain or exchange, from the address to the request that is
 * sent. The address signals pick a catalogue entry, and from this entry follow the proposed name
 * and the target of a vote. The current tab decides both when the submit button opens and where
 * `submit` goes: to the template import, or to the coming-soon service with the details. Both ways
 * share one selection of files and one loading state, and that state locks the form.
 */
import type { Signal, WritableSignal } from '@angular/core';
import { DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { FormControl, FormGroup } from '@angular/forms';
import type { Blockchain, Exchange } from '@data/integrations/catalogue/catalogue';
import { ComingSoonIntegrationService } from '@data/integrations/coming-soon/coming-soon-integration.service';
import type { VoteBody } from '@data/integrations/integrations.wire';
import type { IntegrationCredentials } from '@data/integrations/list/integration-requests';
import { sendChange } from '@data/shared/outcomes';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { Observable } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { findPageEntry, toEntry } from '../catalogue/page-entry';
import { lockForm } from '@core/forms/form-lock';
import { proposeName } from '@ui/integration-forms/integration-name';
import { TemplateImportService } from '../template-import/template-import.service';
import type { IntegrationTabItem } from '../widgets/integration-tabs.component';
import type { SourceVote } from './source-vote';
import { injectSourceVote } from './source-vote';

/**
 * What differs between the pages that share this logic. `name` should be a control of `form`: the
 * button is worked out anew when `form` changes, so a name outside of it could change unnoticed.
 */
export interface FutureSourceOptions<Entry> {
  kind: 'blockchain' | 'exchange';
  entries: Signal<Entry[]>;
  /**
   * Serves twice: to find the entry that the address names, and as the id in the vote, the details
   * and the upload.
   */
  getId: (entry: Entry) => number;
  /** For what only the user can tell us, beside the tab for files in our template. */
  detailsTab: IntegrationTabItem;
  form: FormGroup;
  name: FormControl<string>;
  /** Whether the details may be sent as they are. */
  canSendDetails: (hasFiles: boolean) => boolean;
  getDetails: () => Pick<IntegrationCredentials, 'address' | 'key' | 'secret'>;
}

export interface FutureSource {
  /** What the page's address tells. */
  address: {
    /**
     * All three start undefined and are written by the page. A set `integrationId` means that the
     * files go to an existing integration, so its name gets locked.
     */
    id: WritableSignal<string | undefined>;
    integrationId: WritableSignal<string | undefined>;
    integrationName: WritableSignal<string | undefined>;
  };
  kind: 'blockchain' | 'exchange';
  /** Null while the catalogue lacks it. */
  entry: Signal<Blockchain | Exchange | null>;
  isWaiting: Signal<boolean>;
  name: FormControl<string>;
  tabs: readonly IntegrationTabItem[];
  currentTab: WritableSignal<string>;
  isTemplateTab: Signal<boolean>;
  isLoading: Signal<boolean>;
  vote: SourceVote;
  /** Read by the template with each change of the form. */
  isSubmitDisabled(): boolean;
  submit(): void;
}

/**
 * Its id tells the two ways of submitting apart, so a `detailsTab` must not have the id 'csv' too,
 * or its details could never be sent.
 */
const TEMPLATE_TAB: IntegrationTabItem = {
  id: 'csv',
  label: 'addIntegration.quilloryTemplateTab',
  icon: DsIconType.DOCUMENT_ADD,
};

/**
 * One visit to the page of a source that can't be connected yet. People vote for it, leave what we need to build it, or
 * import their transactions by our template.
 */
export function injectFutureSource<Entry extends Blockchain | Exchange>({
  kind,
  entries,
  getId,
  detailsTab,
  form,
  name,
  canSendDetails,
  getDetails,
}: FutureSourceOptions<Entry>): FutureSource {
  // `inject` and `toSignal` need an injection context, so call this function from a constructor or
  // a field initialiser, not from an event handler.
  const addService = inject(IntegrationAddService);
  const comingSoon = inject(ComingSoonIntegrationService);
  const template = inject(TemplateImportService);
  const destroyRef = inject(DestroyRef);

  const address: FutureSource['address'] = {
    id: signal(undefined),
    integrationId: signal(undefined),
    integrationName: signal(undefined),
  };
  const found = findPageEntry({ id: address.id, entries, isLoading: addService.isCatalogueLoading, getId });
  const entry = computed(() => toEntry(found()));
  // Exactly one of the two ids is set: entry 12 gives `{ exchangeId: 12 }` for an exchange and `{
  // blockchainId: 12 }` for a blockchain. Without an entry it is null, and nothing can be sent.
  const target = computed((): VoteBody | null => {
    const known = entry();
    return known && (kind === 'exchange' ? { exchangeId: getId(known) } : { blockchainId: getId(known) });
  });

  const currentTab = signal(detailsTab.id);
  const isTemplateTab = computed(() => currentTab() === TEMPLATE_TAB.id);
  const saveLoading = toSignal(comingSoon.saveLoading$, { initialValue: false });
  // Each way of submitting has its own loading state. Joined, they keep one from starting while
  // the other still runs.
  const isLoading = computed(() => addService.isSaveLoading() || saveLoading());
  const sourceName = computed(() => entry()?.name);
  proposeName(name, address.integrationName, sourceName);
  lockForm(form, isLoading, () => (address.integrationId() ? [name] : []));

  // The fields stand in the template of the page, so that typing would not draw the button anew.
  const change = toSignal(form.valueChanges as Observable<unknown>);
  // `change()` is read only to make the caller depend on the form, as `name.invalid` is no signal.
  // The check is `!name.invalid` and not `name.valid`, because a locked control is neither: with
  // an `integrationId` and one file, the template tab can still be submitted.
  const isSubmitDisabled = () => {
    change();
    const hasFiles = template.files().length > 0;
    return isLoading() || !(isTemplateTab() ? hasFiles && !name.invalid : canSendDetails(hasFiles));
  };

  function importFiles(id: number): void {
    const integrationId = address.integrationId();
    template.upload({
      kind,
      id,
      name: name.value,
      integrationId: integrationId ? Number(integrationId) : undefined,
    });
  }

  // Sends the files chosen so far along with the details, since the selection is the same on both
  // tabs.
  function sendDetails(wanted: VoteBody): void {
    const dto: IntegrationCredentials = { ...wanted, ...getDetails(), file: template.files() };
    const request$ = sendChange(
      { dto },
      {
        event$: comingSoon.postCredentialsEvent$,
        success$: comingSoon.postCredentialsSuccessEvent$,
        failure$: comingSoon.postCredentialsErrorEvent$,
      },
    );
    // `destroyRef` is passed in because this runs after the injection context is gone. It ends the
    // subscription with the page, so that a late answer does not navigate someone who has already
    // left.
    request$.pipe(takeUntilDestroyed(destroyRef)).subscribe({
      next: () => addService.navigateAway(),
      // The service has told why; everything stays for another try.
      error: () => undefined,
    });
  }

  return {
    address,
    kind,
    entry,
    isWaiting: computed(() => found().status === 'waiting'),
    name,
    tabs: [detailsTab, TEMPLATE_TAB],
    currentTab,
    isTemplateTab,
    isLoading,
    vote: injectSourceVote(entry, target),
    isSubmitDisabled,
    // Asks `isSubmitDisabled` again, so that a call that does not come from the button sends
    // nothing incomplete or twice.
    submit() {
      const [known, wanted] = [entry(), target()];
      if (!known || !wanted || isSubmitDisabled()) return;
      if (isTemplateTab()) importFiles(getId(known));
      else sendDetails(wanted);
    },
  };
}
