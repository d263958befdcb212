/*
 * Checks how a selected label divides the steps into done, active and coming ones. One
 * parametrised test renders three fixed steps, reads the state of each back from the icon and the
 * classes in the DOM, and compares the three words as one string.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { DsStepsComponent } from './steps.component';

it.each([
  ['Connect', 'active coming coming'],
  ['Report', 'done done active'],
  ['Unknown', 'coming coming coming'],
])('with the step "%s" selected the steps are %s', (label, expected) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(DsStepsComponent);
  fixture.componentRef.setInput('steps', [{ label: 'Connect' }, { label: 'Import' }, { label: 'Report' }]);
  fixture.componentRef.setInput('selectedStep', { label });
  fixture.detectChanges();
  const grid = (fixture.nativeElement as HTMLElement).querySelector('.grid-cols-3')!;
  // A step that showed the marks of two states would read "done+active", and one with none would
  // leave a gap in the joined text, so both fail the comparison.
  const states = [...grid.children].map(step => {
    const isDone =
      !!step.querySelector('ds-icon-check-circle') && !!step.querySelector('.bg-qy-theme-bg-green-light');
    const isActive = !!step.querySelector('.font-medium') && !!step.querySelector('.bg-qy-theme-bg-green');
    const isComing = !!step.querySelector('.text-qy-theme-fg-gray-dark');
    return [isDone && 'done', isActive && 'active', isComing && 'coming'].filter(Boolean).join('+');
  });
  expect(states.join(' ')).toBe(expected);
});
