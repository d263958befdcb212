import { EnvironmentInjector, InjectionToken, createEnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { SessionEndService } from '@core/session/session-end.service';
import type { SelfSavingForm } from './self-saving-form';
import { injectSelfSavingForm } from './self-saving-form';

interface Person {
  name?: string | null;
  city?: string | null;
}

describe('injectSelfSavingForm', () => {
  function setUp() {
    const held = signal<Person | null>(null);
    const form = new FormGroup({
      name: new FormControl<string | null>('', Validators.maxLength(5)),
      city: new FormControl<string | null>(''),
    });
    const saved: Partial<Person>[] = [];
    const FIELDS = new InjectionToken<SelfSavingForm>('fields');
    const useFactory = () =>
      injectSelfSavingForm<Person>({ form, held, save: changes => saved.push(changes) });
    const page = createEnvironmentInjector(
      [{ provide: FIELDS, useFactory }],
      TestBed.inject(EnvironmentInjector),
    );
    const fields = page.get(FIELDS);
    const hold = (person: Person) => {
      held.set(person);
      TestBed.tick();
    };
    return { form, saved, fields, hold, page };
  }

  it('saves only what was edited, once, and again after a failure', () => {
    const { form, saved, fields, hold } = setUp();
    form.controls.name.setValue('early');
    fields.save();
    hold({ name: null });
    fields.save();
    expect([form.value, saved]).toEqual([{ name: 'early', city: '' }, [{ name: 'early' }]]);
    form.controls.city.setValue('Bonn');
    fields.save();
    fields.save();
    expect(saved.slice(1)).toEqual([{ city: 'Bonn' }]);
    fields.keepUnsaved();
    form.controls.name.setValue('too long');
    fields.save();
    expect(saved.slice(2)).toEqual([{ city: 'Bonn' }]);
    fields.showHeld();
    expect(form.value).toEqual({ name: null, city: null });
  });

  it('never replaces what is being typed, and saves it when the page goes', () => {
    const { form, saved, hold, page } = setUp();
    hold({ name: 'Ann', city: 'Bonn' });
    form.controls.name.setValue('Anna');
    hold({ name: 'Ann', city: 'Köln' });
    expect(form.value).toEqual({ name: 'Anna', city: 'Köln' });
    page.destroy();
    expect(saved).toEqual([{ name: 'Anna' }]);
  });

  it('never saves what one person has typed for the next', () => {
    const { form, saved, hold, page } = setUp();
    hold({ name: 'Ann' });
    form.controls.name.setValue('Anna');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    hold({ name: 'Bob' });
    page.destroy();
    expect(saved).toEqual([]);
  });
});
