import { TestBed } from '@angular/core/testing';
import { ChangeBadgeComponent } from './change-badge.component';

function render(inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(ChangeBadgeComponent);
  const set = (changes: Record<string, unknown>) => {
    Object.entries(changes).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  };
  set(inputs);
  const view = fixture.nativeElement as HTMLElement;
  return { set, chip: () => view.querySelector('ui-badge > div'), arrow: () => view.querySelector('svg') };
}

describe('ChangeBadgeComponent', () => {
  it.each([
    [true, 'bg-qy-theme-bg-green-light', '-rotate-[135deg]', 'text-qy-theme-fg-green-dark'],
    [false, 'bg-qy-theme-bg-red-light', '-rotate-[45deg]', 'text-qy-theme-fg-red-dark'],
    [undefined, 'bg-qy-theme-bg-blue-light', '-rotate-[90deg]', 'text-qy-theme-fg-blue'],
  ])('tells by colour and arrow that isProfit is %s', (isProfit, background, rotation, text) => {
    const { set, chip, arrow } = render({ label: '1 €', isProfit });
    expect(chip()!.classList).toContain(background);
    expect(arrow()!.parentElement!.classList).toContain(rotation);
    set({ hideBackground: true });
    expect(chip()!.className).not.toContain('bg-');
    expect(arrow()!.parentElement!.classList).toContain(text);
    set({ hideIndicator: true });
    expect(arrow()).toBeNull();
  });

  it('draws nothing without a label', () => {
    const { chip } = render({ label: '', isProfit: true });
    expect(chip()).toBeNull();
  });

  it('gives percentages more room on wide windows, and keeps it', () => {
    const { set, chip } = render({ label: '1 €' });
    expect(chip()!.classList).not.toContain('phablet:max-w-[130px]');
    set({ label: '1 %' });
    expect(chip()!.classList).toContain('phablet:max-w-[130px]');
    set({ label: '1 €' });
    expect(chip()!.classList).toContain('phablet:max-w-[130px]');
  });
});
