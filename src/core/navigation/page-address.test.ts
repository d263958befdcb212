import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Params } from '@angular/router';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { injectPageAddress } from './page-address';

const asked: Params[] = [];

@Component({ template: '' })
class ListComponent {
  private readonly address = injectPageAddress({ names: ['id', 'sort'], read: query => this.show(query) });

  constructor() {
    this.show(this.address.query);
  }

  private show(query: Params): void {
    asked.push(query);
    this.address.write(query);
  }
}

@Component({ template: '' })
class OtherComponent {}

it('keeps hundreds of values without an address that a server would refuse', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'list', component: ListComponent },
        { path: 'other', component: OtherComponent },
      ]),
    ],
  });
  const harness = await RouterTestingHarness.create();
  const location = TestBed.inject(Location);
  TestBed.inject(Router).setUpLocationChangeListener();

  const id = Array.from({ length: 400 }, (_, index) => `basket_${index}`);
  await harness.navigateByUrl(`/list?sort=up&id=${id.join('&id=')}`);
  expect(location.path()).toBe('/list?sort=up');
  await harness.navigateByUrl('/other');
  location.back();
  await vi.waitFor(() => expect(asked).toHaveLength(2));
  await harness.fixture.whenStable();
  expect(asked).toEqual([
    { sort: 'up', id },
    { sort: 'up', id },
  ]);

  await harness.navigateByUrl('/list?sort=down');
  await harness.navigateByUrl('/list?id=1&id=2');
  expect(asked.slice(2)).toEqual([{ sort: 'down' }, { id: ['1', '2'] }]);
  expect(location.path()).toBe('/list?id=1&id=2');
});
