import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import { UserTwoFaInputComponent } from './user-two-fa-input.component';

@Component({
  imports: [ReactiveFormsModule, UserTwoFaInputComponent],
  template: `<user-two-fa-input [formControl]="control" />`,
})
class Page {
  readonly control = new FormControl('', { nonNullable: true });
}

function render(code: string) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  const root = fixture.nativeElement as HTMLElement;
  document.body.append(root);
  const { control } = fixture.componentInstance;
  control.setValue(code);
  fixture.detectChanges();
  const boxes = [...root.querySelectorAll('input')];
  const sent: string[] = [];
  control.valueChanges.subscribe(value => sent.push(value));
  const send = (index: number, event: Event) => {
    boxes[index]!.focus();
    boxes[index]!.dispatchEvent(event);
    fixture.detectChanges();
  };
  return {
    sent,
    type: (index: number, text: string) => {
      boxes[index]!.value = text;
      send(index, new Event('input'));
    },
    press: (index: number, key: string) =>
      send(index, new KeyboardEvent('keydown', { key, cancelable: true })),
    paste: (index: number, text: string) =>
      send(
        index,
        Object.assign(new Event('paste', { bubbles: true, cancelable: true }), {
          clipboardData: { getData: () => text },
        }),
      ),
    shown: () => boxes.map(({ value }) => value || '_').join(''),
    focused: () => boxes.indexOf(document.activeElement as HTMLInputElement),
  };
}
type Field = ReturnType<typeof render>;

it.each<[string, string, (field: Field) => void, string, string[], number]>([
  ['starts in the first box', '', () => undefined, '______', [], 0],
  ['leaves the focus when there is a code', '123', () => undefined, '123___', [], -1],
  ['goes on after a digit', '12', ({ type }) => type(2, '3'), '123___', ['123'], 3],
  ['stays in the last box', '12345', ({ type }) => type(5, '6'), '123456', ['123456'], 5],
  ['refuses a letter', '12', ({ type }) => type(2, 'x'), '12____', [], 2],
  ['does not keep a digit that a letter replaced', '123', ({ type }) => type(1, 'x'), '1_3___', ['13'], 1],
  ['takes the digit typed behind another', '12', ({ type }) => type(0, '13'), '32____', ['32'], 1],
  ['takes the digit typed before another', '12', ({ type }) => type(0, '31'), '32____', ['32'], 1],
  ['keeps a digit that got a letter beside it', '12', ({ type }) => type(0, '1x'), '12____', ['12'], 0],
  ['takes a code put into an empty box', '', ({ type }) => type(0, '123 456'), '123456', ['123456'], 5],
  ['takes a code that begins as before', '1', ({ type }) => type(0, '123456'), '123456', ['123456'], 5],
  ['takes a code put in behind a digit', '1', ({ type }) => type(0, '1123456'), '123456', ['123456'], 5],
  ['goes back from an empty box', '12', ({ press }) => press(2, 'Backspace'), '12____', [], 1],
  ['erases the digit of a box', '12', ({ press }) => press(1, 'Backspace'), '1_____', ['1'], 1],
  ['pastes a code with its marks', '9', ({ paste }) => paste(3, ' 12-34 56'), '123456', ['123456'], 5],
  ['pastes six digits at most', '', ({ paste }) => paste(0, '12345678'), '123456', ['123456'], 5],
  ['replaces all by a short code', '123456', ({ paste }) => paste(4, '78'), '78____', ['78'], 1],
  ['empties all by a text without digits', '123', ({ paste }) => paste(2, 'none'), '______', [''], 2],
])('%s', (_name, code, act, shown, sent, focused) => {
  const field = render(code);
  act(field);
  expect([field.shown(), field.sent, field.focused()]).toEqual([shown, sent, focused]);
});
