/*
 * Drives the sidebar frame by key events and clicks inside a panel that ModalService opens, and
 * reads what the frame reports from a shared log. The inputs come from signals at module level, so
 * a test can change them before or after it opens the panel; beforeEach sets them back. Log
 * entries carry the name the panel was opened with, which tells two stacked panels apart.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { DsOverlayComponent } from '@design-system/overlay/panel/overlay.component';
import { provideTranslateService } from '@ngx-translate/core';
import { ModalBaseComponent } from '../modal-base.component';
import { ModalService } from '../modal.service';
import { SidebarComponent } from './sidebar.component';

const isLoading = signal(false);
const isDisabled = signal(false);
const hasSubmit = signal(true);
let log: string[];

@Component({
  imports: [DsOverlayComponent, OverlayTriggerForDirective, SidebarComponent],
  template: `
    <ui-sidebar
      headerText="Title"
      [isSubmitLoading]="isLoading()"
      [isSubmitDisabled]="isDisabled()"
      [hasSubmitButton]="hasSubmit()"
      (handleSubmit)="log.push('submit ' + ref.data)"
      (handleClose)="log.push('close ' + ref.data)"
    >
      <input />
      <textarea></textarea>
      <button id="other"><span>Other</span></button>
      <div [overlayTriggerFor]="list"><input id="picker" /></div>
      <ds-overlay #list>List</ds-overlay>
    </ui-sidebar>
  `,
})
class Panel extends ModalBaseComponent<string> {
  protected readonly isLoading = isLoading;
  protected readonly isDisabled = isDisabled;
  protected readonly hasSubmit = hasSubmit;
  /**
   * Keeps the array that log holds when the panel is made, so beforeEach has to assign the new one
   * before open() runs.
   */
  protected readonly log = log;
}

function open(name: string): void {
  TestBed.inject(ModalService).open(Panel, name);
  // Renders the panel and runs its effects, so that its fields exist and the focus has moved
  // before the test goes on.
  TestBed.tick();
}

/** Presses a key on the last element that fits, as a browser does: a button takes an Enter that nobody used. */
function press(key: string, selector = 'body', options: KeyboardEventInit = {}): void {
  // Later panels stand later in the document. With a and b open, 'input' therefore finds the field
  // #picker of b, the last input in the template.
  const target = [...document.querySelectorAll<HTMLElement>(selector)].at(-1)!;
  const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true, ...options });
  // dispatchEvent returns false once a listener has called preventDefault, so the click follows
  // only an Enter that nobody took. A key event made by a script causes no click of its own.
  if (target.dispatchEvent(event) && key === 'Enter') target.closest('button')?.click();
}

describe('ui-sidebar', () => {
  beforeEach(() => {
    log = [];
    isLoading.set(false);
    isDisabled.set(false);
    hasSubmit.set(true);
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  });

  // Each expected list is the whole log. A single 'submit b' thus also rules out an entry from
  // panel a and a second submit by a click on the focused button.
  it.each<[string, () => void, string[]]>([
    ['Enter in a field', () => press('Enter', 'input'), ['submit b']],
    ['Enter on the submit button', () => press('Enter', 'footer button[type=submit]'), ['submit b']],
    ['Enter held down there', () => press('Enter', 'footer button[type=submit]', { repeat: true }), []],
    ['Enter in a text area', () => press('Enter', 'textarea'), []],
    ['Enter on another button', () => press('Enter', '#other span'), []],
    ['Escape', () => press('Escape'), ['close b']],
    ['Escape held down', () => press('Escape', 'body', { repeat: true }), []],
  ])('acts on the topmost panel alone: %s', (_name, act, expected) => {
    open('a');
    open('b');
    act();
    expect(log).toEqual(expected);
  });

  it('leaves keys in a floating list to that list', () => {
    open('a');
    // A bare input in the overlay container, outside the panel, is enough to play a floating list:
    // what counts is where the key event comes from.
    const list = document
      .querySelector('.cdk-overlay-container')!
      .appendChild(document.createElement('input'));
    list.id = 'floating';
    press('Enter', '#floating');
    press('Escape', '#floating');
    expect(log).toEqual([]);
    list.remove();
  });

  it('leaves keys in the field of an open list to that list', () => {
    open('a');
    document.getElementById('picker')!.click();
    press('Enter', '#picker');
    press('Escape', '#picker');
    expect(log).toEqual([]);
    // The list is closed by now, so the same key in the same field belongs to the panel again.
    press('Enter', '#picker');
    expect(log).toEqual(['submit a']);
  });

  it('keeps a panel open while it saves, except by the close icon', () => {
    isLoading.set(true);
    open('a');
    press('Escape');
    press('Enter', 'input');
    expect(log).toEqual([]);
    // Escape and Enter are both held back by isSubmitLoading, while the icon still reports a
    // close, which leaves a way out of a request that hangs.
    document.querySelector<HTMLElement>('header button')!.click();
    expect(log).toEqual(['close a']);
  });

  it('submits by Enter without a submit button, but not while that is not allowed', () => {
    hasSubmit.set(false);
    open('a');
    press('Enter', 'input');
    isDisabled.set(true);
    // The frame's input takes the new value only when the view is updated. Without this the next
    // Enter would still find submitting allowed, and the log would hold two entries.
    TestBed.tick();
    press('Enter', 'input');
    expect(log).toEqual(['submit a']);
  });

  it('submits by an Enter that follows the first change before the view does', () => {
    isDisabled.set(true);
    open('a');
    isDisabled.set(false);
    // The frame still has isSubmitDisabled as true at this moment, so its first try is refused.
    // The second try waits for the next render, finds false and submits, once in all.
    press('Enter', 'input');
    TestBed.tick();
    expect(log).toEqual(['submit a']);
  });

  it.each<[string, () => void]>([
    ['a tap on the grey button', () => document.querySelector<HTMLElement>('footer ds-button')!.click()],
    ['Enter in a field', () => press('Enter', 'input')],
  ])('has the fields say what they lack: %s', (_name, act) => {
    isDisabled.set(true);
    open('a');
    const field = document.querySelector('textarea')!;
    // As our fields do once they were left.
    field.addEventListener('blur', () => field.setAttribute('aria-invalid', 'true'));
    act();
    // After an Enter the frame marks missing fields only once the next render is done, so the
    // focus cannot be checked before this.
    TestBed.tick();
    // Only the textarea turns invalid when it is left. The focus on it shows that the fields were
    // made to check themselves and that the faulty one was picked, with nothing submitted.
    expect([document.activeElement, log]).toEqual([field, []]);
  });

  it('takes the focus to the submit button, and into the panel when that is disabled', () => {
    open('a');
    expect(document.activeElement?.textContent?.trim()).toBe('action.save');
    isDisabled.set(true);
    // The focus is still on the button of the first panel, outside the new one, so the new frame
    // takes it. Its submit button is disabled, which leaves the panel element itself, found here
    // by its label.
    open('b');
    expect(document.activeElement?.getAttribute('aria-label')).toBe('Title');
  });
});
