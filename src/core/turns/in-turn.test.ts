import { Component, DestroyRef, ErrorHandler, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InTurnDirective } from './in-turn.directive';
import { Turns } from './turns';

/** As slow as on an old phone. */
function fillTask(): void {
  const end = performance.now() + 10;
  while (performance.now() < end);
}

@Component({
  imports: [InTurnDirective],
  template: `
    @if (hasTop()) {
      <ng-container *qyInTurn="place">{{ build(1) }}</ng-container>
    }
    <ng-container *qyInTurn>{{ build(2) }}</ng-container>
    @if (hasEnd()) {
      <ng-container *qyInTurn="place">{{ build(3) }}</ng-container>
    }
    <ng-template #place>…</ng-template>
  `,
})
class PageComponent {
  readonly hasTop = signal(false);
  readonly hasEnd = signal(true);
  failing = 0;
  private readonly built = new Set<number>();

  protected build(part: number): number {
    if (part === this.failing) throw new Error(`Part ${part}`);
    if (!this.built.has(part)) fillTask();
    this.built.add(part);
    return part;
  }
}

const alive = signal(0);

@Component({ selector: 'test-part', template: '' })
class PartComponent {
  constructor() {
    fillTask();
    alive.update(count => count + 1);
    inject(DestroyRef).onDestroy(() => alive.update(count => count - 1));
  }
}

@Component({
  imports: [InTurnDirective, PartComponent],
  template: '@if (isOpen()) { <test-part *qyInTurn /> }',
})
class ClosingPageComponent {
  readonly isOpen = signal(true);
}

@Component({
  imports: [InTurnDirective],
  template: '@for (row of rows(); track row.id) { <b *qyInTurn>{{ read(row.amount) }}</b> }',
})
class ListComponent {
  readonly rows = signal([{ id: 1, amount: 10 }]);
  isFilled = false;

  protected read(amount: number): number {
    if (!this.isFilled) fillTask();
    this.isFilled = true;
    return amount;
  }
}

describe('qyInTurn', () => {
  function render(...providers: [] | [typeof Turns]) {
    TestBed.configureTestingModule({ providers });
    const fixture = TestBed.createComponent(PageComponent);
    fixture.detectChanges();
    const read = () => (fixture.nativeElement as HTMLElement).textContent.trim();
    return { fixture, page: fixture.componentInstance, read };
  }

  it('builds one part after the other, from the top of the page', async () => {
    const { fixture, page, read } = render(Turns);
    // Comes after the others, and stands above them.
    page.hasTop.set(true);
    fixture.detectChanges();
    const seen = [read()];
    while (seen.at(-1) !== '123') {
      await new Promise(resolve => setTimeout(resolve));
      if (read() !== seen.at(-1)) seen.push(read());
    }
    expect(seen).toEqual(['……', '1…', '12…', '123']);
  });

  it('leaves out what has gone meanwhile', async () => {
    const { fixture, page, read } = render(Turns);
    page.hasEnd.set(false);
    fixture.detectChanges();
    await vi.waitFor(() => expect(read()).toBe('2'));
    page.hasEnd.set(true);
    await vi.waitFor(() => expect(read()).toBe('23'));
  });

  it('reports a part that fails, and builds the others', async () => {
    const { fixture, page, read } = render(Turns);
    const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    page.failing = 2;
    fixture.detectChanges();
    await vi.waitFor(() => expect(read()).toBe('3'));
    expect(report).toHaveBeenCalledExactlyOnceWith(new Error('Part 2'));
  });

  it('ends a part that was created but not yet shown', async () => {
    TestBed.configureTestingModule({ providers: [Turns] });
    const fixture = TestBed.createComponent(ClosingPageComponent);
    fixture.detectChanges();
    while (!alive()) await new Promise(resolve => setTimeout(resolve));
    expect((fixture.nativeElement as HTMLElement).querySelector('test-part')).toBeNull();
    fixture.componentInstance.isOpen.set(false);
    fixture.detectChanges();
    expect(alive()).toBe(0);
  });

  it('shows a row as it is by then, not as it was when its part was filled', async () => {
    TestBed.configureTestingModule({ providers: [Turns] });
    const fixture = TestBed.createComponent(ListComponent);
    fixture.detectChanges();
    const { componentInstance: list, nativeElement } = fixture;
    while (!list.isFilled) await new Promise(resolve => setTimeout(resolve));
    expect(nativeElement).toHaveProperty('textContent', '');
    list.rows.set([{ id: 1, amount: 20 }]);
    fixture.detectChanges();
    await vi.waitFor(() => expect(nativeElement).toHaveProperty('textContent', '20'));
  });

  it('has everything there at once where nobody gives out turns', () => {
    expect(render().read()).toBe('23');
  });
});
