import type { Signal } from '@angular/core';
import { DestroyRef, effect, inject, untracked } from '@angular/core';
import type { AbstractControl, FormGroup } from '@angular/forms';
import { PageEndService } from '@core/device/page-end.service';
import { isEqual } from '@core/records/is-equal';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { filter } from 'rxjs';

export interface SelfSavingFormOptions<Value extends object> {
  /** Its controls are named like the members of the value. */
  form: FormGroup;
  /** What the server holds, as far as the form shows it. Absent until it was loaded. */
  held: Signal<Value | null | undefined>;
  /** Sends the members that were edited, and nothing else. */
  save: (changes: Partial<Value>) => void;
}

export interface SelfSavingForm {
  /** Sends what was edited, if it is valid. Call it when a field is left or something was chosen. */
  save(): void;
  /** After a failed save: what was typed stays, and goes along with the next save. */
  keepUnsaved(): void;
  /** After a failed save of switches and lists: they show again what the server holds. */
  showHeld(): void;
}

/**
 * A form whose fields save themselves, also when the page is left or the app hidden with the cursor still in one. New data from the
 * server fills only the controls that nobody has changed since.
 */
export function injectSelfSavingForm<Value extends object>({
  form,
  held,
  save,
}: SelfSavingFormOptions<Value>): SelfSavingForm {
  const controls = Object.entries(form.controls) as [keyof Value, AbstractControl<unknown>][];
  // Whoever types before the data is there loses nothing.
  let shown = form.getRawValue() as Partial<Value>;
  /** Edits that are on their way: leaving the next field must not send them again. */
  let sent: Partial<Value> = {};
  const sessionEnd = inject(SessionEndService);
  const session = sessionEnd.count;

  effect(() => {
    const next = held();
    if (!next) return;
    untracked(() => {
      fillForm(form, next, shown);
      shown = next;
      sent = pick(sent, name => !isSameInput(sent[name], next[name]));
    });
  });

  const saveChanges = () => {
    // The next person may be there before this form is gone.
    if (!held() || sessionEnd.count !== session) return;
    const changed = controls.filter(
      ([name, { value, invalid }]) =>
        !invalid && !isSameInput(value, name in sent ? sent[name] : shown[name]),
    );
    if (!changed.length) return;
    const changes = Object.fromEntries(changed.map(([name, { value }]) => [name, value])) as Partial<Value>;
    sent = { ...sent, ...changes };
    save(changes);
  };
  inject(DestroyRef).onDestroy(saveChanges);
  // Phones end hidden apps without notice.
  injectEffects().register(inject(PageEndService).isEnding$.pipe(filter(Boolean)), saveChanges);

  return {
    save: saveChanges,
    keepUnsaved: () => (sent = {}),
    showHeld: () => {
      sent = {};
      controls.forEach(([name, control]) => setQuietly(control, shown[name]));
    },
  };
}

/** Fills a form from the server's data: controls that no longer show the former data hold something typed, and stay. */
function fillForm<Value extends object>(form: FormGroup, next: Value, former: Partial<Value>): void {
  (Object.entries(form.controls) as [keyof Value, AbstractControl<unknown>][])
    .filter(([name, { value }]) => isSameInput(value, former[name]) && !isSameInput(value, next[name]))
    .forEach(([name, control]) => setQuietly(control, next[name]));
}

const setQuietly = (control: AbstractControl<unknown>, value: unknown): void =>
  control.setValue(value ?? null, { emitEvent: false });

/** An empty field holds "", where the server sends null or nothing. */
const isSameInput = (a: unknown, b: unknown): boolean =>
  isEqual(a === '' ? null : (a ?? null), b === '' ? null : (b ?? null));

function pick<Value extends object>(value: Value, isWanted: (name: keyof Value) => boolean): Value {
  return Object.fromEntries(Object.entries(value).filter(([name]) => isWanted(name as keyof Value))) as Value;
}
