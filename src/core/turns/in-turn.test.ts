import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { InTurnDirective } from './in-turn.directive';
import { Turns } from './turns';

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
  private readonly built = new Set<number>();

  /** As slow as on an old phone: each part fills a task. */
  protected build(part: number): number {
    const end = performance.now() + (this.built.has(part) ? 0 : 10);
    while (performance.now() < end);
    this.built.add(part);
    return part;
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

  it('has everything there at once where nobody gives out turns', () => {
    expect(render().read()).toBe('23');
  });
});
