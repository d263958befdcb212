/*
 * Drives both label pickers from the opening click to the chosen label, the first through a
 * trigger on a host page and the second as a form control. The open list is looked up in the
 * document, because the CDK attaches overlays outside the fixture's element. No translations are
 * loaded, so texts appear as their keys, and the searches and expectations rely on that.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { OverlayTriggerForDirective } from '@design-system/overlay/panel/overlay-trigger-for.directive';
import { provideTranslateService } from '@ngx-translate/core';
import { FilterSearchComponent } from '@ui/filter/search/filter-search.component';
import { TransactionLabelListComponent } from './transaction-label-list.component';
import { TransactionLabelPickerComponent } from './transaction-label-picker.component';
import { TransactionListItemLabelPickerComponent } from './transaction-list-item-label-picker.component';

/**
 * Records what the picker emits, and marks the entry if the list was still in the DOM at that
 * moment. An entry of plain 'lost' therefore proves that the panel closed before the label was
 * emitted.
 */
@Component({
  imports: [OverlayTriggerForDirective, TransactionListItemLabelPickerComponent],
  template: `
    <button [overlayTriggerFor]="picker.panel()">Label</button>
    <transaction-list-item-label-picker
      #picker
      [transactionDirection]="direction"
      (labelSelected)="log.push($event.id + (isOpen() ? ' before it closes' : ''))"
    />
  `,
})
class Page {
  readonly direction = TransactionTypeDirection.Outflow;
  readonly log: string[] = [];
  /**
   * A function rather than a stored value, since it has to look at the DOM at the very moment the
   * label arrives.
   */
  readonly isOpen = () => !!document.querySelector('.cdk-overlay-pane li');
}

it('offers all labels anew with each opening, and closes with a choice', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Page);
  const trigger = fixture.debugElement.query(By.css('button')).nativeElement as HTMLElement;
  // The click opens the overlay, and change detection then renders the rows inside it.
  const open = () => {
    trigger.click();
    fixture.detectChanges();
  };
  const rows = () => [...document.querySelectorAll<HTMLElement>('.cdk-overlay-pane li button')];
  fixture.detectChanges();
  // The list must not exist before the first opening; it is created lazily with the panel.
  expect(fixture.debugElement.query(By.directive(TransactionLabelListComponent))).toBeNull();

  open();
  expect(rows()).toHaveLength(8);
  const search = fixture.debugElement.query(By.directive(FilterSearchComponent));
  // A search text is no pattern.
  for (const [text, count] of [
    ['type.', 8],
    ['MARGIN', 2],
    ['margin.*', 0],
    ['type.lost', 1],
  ] as const) {
    // Emits on the search component directly, which skips typing into the field. 'type.' is part
    // of every label's key and keeps all eight, 'MARGIN' finds the trading fee and the trading
    // loss regardless of case, and 'margin.*' finds nothing because it is taken literally.
    (search.componentInstance as FilterSearchComponent).search.emit(text);
    fixture.detectChanges();
    expect(rows()).toHaveLength(count);
  }
  rows()[0]!.click();
  expect(fixture.componentInstance.log).toEqual(['lost']);

  // The last search had left one row. Eight rows again show that the search text did not survive
  // the closing.
  open();
  expect(rows()).toHaveLength(8);
});

@Component({
  imports: [ReactiveFormsModule, TransactionLabelPickerComponent],
  template: '<transaction-label-picker [showInLabels]="false" [formControl]="control" />',
})
class Form {
  /**
   * Starts with a real label that the picker nevertheless shows as unlabeled.
   */
  readonly control = new FormControl(findTransactionLabel('deposit'));
}

it('is a field of a form that finds a label by its description, and calls a mere deposit unlabeled', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Form);
  const { control } = fixture.componentInstance;
  const element = fixture.nativeElement as HTMLElement;
  fixture.detectChanges();
  const getName = () => element.querySelector('button')?.ariaLabel;
  expect(element.textContent).toContain('client.unlabeled');
  expect(getName()).toBe('transaction.modal.label: client.unlabeled');
  // Showing the deposit as unlabeled must not alter the form's value.
  expect(control.value?.id).toBe('deposit');

  control.disable();
  fixture.detectChanges();
  // The click lands on the badge and bubbles up to the trigger around it, which must ignore it
  // while the control is disabled.
  element.querySelector<HTMLElement>('transaction-label-badge')!.click();
  expect(document.querySelector('.cdk-overlay-pane li')).toBeNull();

  control.enable();
  fixture.detectChanges();
  element.querySelector<HTMLElement>('transaction-label-badge')!.click();
  fixture.detectChanges();
  const search = fixture.debugElement.query(By.directive(FilterSearchComponent));
  // This text occurs in a description key, not in a label key, so the single row shows that
  // descriptions are searched as well.
  (search.componentInstance as FilterSearchComponent).search.emit('description.trans');
  fixture.detectChanges();
  const rows = document.querySelectorAll<HTMLElement>('.cdk-overlay-pane li button');
  expect(rows).toHaveLength(1);
  rows[0]!.click();
  fixture.detectChanges();
  expect(control.value?.id).toBe('transfer');
  expect(element.textContent).toContain('transaction.label.type.transfer');
  expect(getName()).toBe('transaction.modal.label: transaction.label.type.transfer');
});
