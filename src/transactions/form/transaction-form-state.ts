import type { Signal } from '@angular/core';
import { Injectable, computed, effect, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { AbstractControl } from '@angular/forms';
import { FormControl, FormGroup } from '@angular/forms';
import { getCoinBasket, isSameAsset } from '@core/assets/asset-identity';
import type { Instant, WallClockDate } from '@core/dates/dates';
import { isWallClockDate } from '@core/dates/dates';
import { injectEffects } from '@core/state/effects';
import type { TransactionListItem } from '@core/records/transaction';
import { NEW_MANUAL_INTEGRATION } from '@core/vocabulary/integration-options';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { TransactionFormValue } from '@data/transactions/form/transaction-form-value';
import type { Observable } from 'rxjs';
import { EMPTY, Subject, map, merge, switchMap } from 'rxjs';
import { getNotes } from '../entry/transaction-entry';
import type { FormLegs, PairSide } from './form-legs';
import { otherSide, toLegs } from './form-legs';
import type { LegForm } from './leg-form';
import { createLegForm, isComplete, lock, lockLeg, readLeg } from './leg-form';
import type { GivenTransaction, LeadingSide } from './transaction-form-model';
import {
  convertLegs,
  followAsset,
  getLabel,
  getLeadingSide,
  isConvert,
  isLabelLocked,
  isLabelMissing,
  isOriginalSingle,
  isTypeDirectionChanged,
  legLocks,
} from './transaction-form-model';

type Leg = PairSide | 'single';
type Legs = Partial<Record<Leg, LegForm>>;

const LEGS: readonly Leg[] = ['single', 'outgoing', 'incoming'];

interface TransactionControls extends Legs {
  date: FormControl<Instant | WallClockDate | null>;
  type: FormControl<TransactionLabel | null>;
  notes: FormControl<string>;
}

/**
 * The form for one transaction: a panel provides it, opens it with `take` and sends what `read` gives at that moment.
 * What the form gives never comes back to fill it.
 */
@Injectable()
export class TransactionFormState {
  readonly form = new FormGroup<TransactionControls>({
    date: new FormControl(null),
    type: new FormControl(null),
    notes: new FormControl('', { nonNullable: true }),
  });
  /** Fields that wait for the typing to stop hand on what they hold. */
  readonly read$ = new Subject<void>();
  private readonly locked = signal<Signal<boolean> | null>(null);
  /** While a panel saves. */
  readonly isLocked = computed(() => !!this.locked()?.());

  private readonly given = signal<GivenTransaction | null>(null);
  private readonly label = signal<TransactionLabel | null>(null);
  readonly shape = computed(() => ({ given: this.given(), label: this.label() }));
  /** One, or the two of a pair. */
  readonly legs = signal<Legs>({});
  private readonly leading = signal<LeadingSide | null>(null);
  /** The side of a transfer that moves the coin of the other one, on whatever chain. */
  readonly following = computed(() => {
    const leading = this.leading();
    return leading && { side: otherSide(leading.side), coin: leading.asset.asset };
  });

  private readonly change = toSignal(this.form.events);
  readonly isPristine = computed(() => {
    this.change();
    this.legs();
    return this.form.pristine;
  });
  /** A transfer moves one asset. What was stored otherwise can still get a note. */
  readonly isMismatched = computed(() => {
    this.change();
    const { given, label } = this.shape();
    const legs = this.readLegs();
    if (label?.id !== TransactionTypeEnum.Transfer || !legs?.outgoing) return false;
    const { outgoing, incoming } = legs;
    if (!outgoing.asset || !incoming.asset) return false;
    const isUntouched =
      given?.label.id === label.id &&
      outgoing.asset === this.filled?.outgoing?.asset &&
      incoming.asset === this.filled.incoming?.asset;
    return !isUntouched && !isSameAsset(outgoing.asset.asset, incoming.asset.asset);
  });
  readonly isValid = computed(() => {
    this.change();
    this.legs();
    return this.check();
  });

  /** The legs as they were filled, to tell what the user has chosen since. */
  private filled: FormLegs | null = null;
  private readonly shown$ = new Subject<Legs>();

  constructor() {
    const effects = injectEffects();
    effects.register(this.form.controls.type.valueChanges, label => this.relabel(label));
    effects.register(this.getChoices('asset'), side => this.followTransfer(side));
    effects.register(this.getChoices('integration'), side => this.shareIntegration(side));
    effect(() => this.lock());
  }

  /** Locks all fields for as long as the panel says. */
  follow(isBusy: Signal<boolean>): void {
    this.locked.set(isBusy);
  }

  take(
    item: TransactionListItem,
    { isCopy = false, newLabel }: { isCopy?: boolean; newLabel?: TransactionLabel } = {},
  ): void {
    const label = getLabel(item);
    this.given.set({ item, label, isCopy });
    this.label.set(label);
    const { single, linked } = item;
    this.form.reset(
      { date: (single ?? linked.out).timestamp, type: label, notes: getNotes(item) },
      { emitEvent: false },
    );
    this.show(toLegs(item, label));
    if (!newLabel) return;
    this.form.controls.type.setValue(newLabel);
    this.form.controls.type.markAsDirty();
  }

  /** What stands in the form, or null while it can't be saved. */
  read(): TransactionFormValue | null {
    this.read$.next();
    if (!this.check()) return null;
    const shape = this.shape();
    const { date, type, notes } = this.form.getRawValue();
    const { single, outgoing, incoming } = this.legs();
    const value = (leg: LegForm | undefined) => {
      const held = leg && readLeg(leg);
      return held && isComplete(held) ? held : undefined;
    };
    return {
      date: date ?? new Date(),
      type,
      ...((this.form.controls.notes.dirty || shape.given?.isCopy) && { notes }),
      ...(single
        ? { single: value(single) }
        : { linked: { outgoing: value(outgoing), incoming: value(incoming) } }),
      isConvert: isConvert(shape),
      isOriginalSingle: isOriginalSingle(shape),
      isTypeDirectionChanged: isTypeDirectionChanged(shape),
      isDateChanged: isWallClockDate(date),
    };
  }

  isOnlyNoteChanged(): boolean {
    const { notes, ...others } = this.form.controls;
    return notes.dirty && Object.values(others).every(({ pristine }) => pristine);
  }

  addFee({ controls }: LegForm): void {
    controls.hasFee.setValue(true);
    this.lock();
  }

  /** What was typed comes back with the next fee. */
  removeFee({ controls }: LegForm): void {
    controls.hasFee.setValue(false);
    controls.hasFee.markAsDirty();
    this.lock();
  }

  private check(): boolean {
    return !this.form.invalid && !isLabelMissing(this.shape()) && !this.isMismatched();
  }

  private relabel(label: TransactionLabel | null): void {
    const before = this.label();
    const legs = convertLegs(this.shape(), label, this.readLegs());
    this.label.set(label);
    if (legs) this.show(legs, before);
    else if (label?.id !== before?.id) this.leading.set(null);
    this.shareIntegration('outgoing');
    this.shareIntegration('incoming');
  }

  private readLegs(): FormLegs | null {
    const { single, outgoing, incoming } = this.legs();
    if (single) return { single: readLeg(single) };
    return outgoing && incoming ? { outgoing: readLeg(outgoing), incoming: readLeg(incoming) } : null;
  }

  private show(legs: FormLegs, before: TransactionLabel | null = null): void {
    const forms: Legs = legs.single
      ? { single: createLegForm(legs.single) }
      : { outgoing: createLegForm(legs.outgoing), incoming: createLegForm(legs.incoming) };
    this.filled = legs;
    this.leading.set(getLeadingSide(this.shape(), legs, before));
    for (const leg of LEGS) {
      const form = forms[leg];
      if (form) this.form.setControl(leg, form);
      else this.form.removeControl(leg);
    }
    this.legs.set(forms);
    this.shown$.next(forms);
  }

  /** The side of a pair on which another asset or integration stands now. */
  private getChoices(field: 'asset' | 'integration') {
    const getChanges = (legs: Legs, side: PairSide): Observable<PairSide> => {
      const control: AbstractControl | undefined = legs[side]?.controls[field];
      return control?.valueChanges.pipe(map(() => side)) ?? EMPTY;
    };
    return this.shown$.pipe(
      switchMap(legs => merge(getChanges(legs, 'outgoing'), getChanges(legs, 'incoming'))),
    );
  }

  private followTransfer(side: PairSide): void {
    const leading = this.leading();
    const asset = this.legs()[side]?.controls.asset.value ?? null;
    const follower = this.legs()[otherSide(side)]?.controls.asset;
    if (this.label()?.id !== TransactionTypeEnum.Transfer || !follower || (leading && leading.side !== side))
      return;
    this.leading.set(asset && { side, asset });
    const next = followAsset(asset, follower.value, leading?.asset);
    if (next !== follower.value) follower.setValue(next);
  }

  /** What stays one transaction has one integration, and most trades happen in one place. */
  private shareIntegration(side: PairSide): void {
    const chosen = this.legs()[side]?.controls.integration.value;
    const other = this.legs()[otherSide(side)]?.controls.integration;
    if (!chosen || !other || chosen === other.value || chosen.value === NEW_MANUAL_INTEGRATION) return;
    const { given, label } = this.shape();
    const isOne = isOriginalSingle(this.shape()) && !given?.isCopy && side === 'incoming';
    const isNewTrade = !given && label?.id === TransactionTypeEnum.Trade && !other.value;
    if (isOne || isNewTrade) other.setValue(chosen);
  }

  private lock(): void {
    const { date, type, notes } = this.form.controls;
    const [all, shape, following] = [this.isLocked(), this.shape(), this.following()];
    const legs = this.legs();
    untracked(() => {
      lock(date, all);
      lock(notes, all);
      lock(type, all || isLabelLocked(shape));
      for (const leg of LEGS) {
        const form = legs[leg];
        const { integration, asset } = legLocks(shape, leg);
        // An NFT has no other chain, and of an asset that the answer does not describe none is known.
        const isFixed = following?.side === leg && !getCoinBasket(following.coin);
        if (form) lockLeg(form, { all, integration, asset: asset || isFixed });
      }
    });
  }
}
