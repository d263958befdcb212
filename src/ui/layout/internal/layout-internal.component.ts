/*
 * Lays out the routed page at full width up to 1500px and reserves room at its lower end. The
 * class list sets the variable --page-end, and the section's own bottom padding reads it, so the
 * two must stay on the same element or an ancestor of it.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { isNativeAndroid, isNativeIOS } from '@core/device/phone/native';
import { hasDynamicIsland$ } from '@core/device/top-margin';
import { joinClasses } from '@design-system/tokens/host-classes';

/** The frame of a signed-in user's pages; it keeps clear of the bar at the lower edge, by what `--page-end` tells. */
@Component({
  selector: 'ui-page-layout-internal',
  imports: [RouterOutlet],
  template: `
    <section
      class="mx-auto mt-4 flex w-full max-w-[1500px] flex-wrap justify-between px-3 pb-(--page-end) md:px-5 [&>:not(router-outlet)]:w-full"
      [class]="sectionClasses()"
    >
      <router-outlet />
    </section>
  `,
  host: { class: 'block bg-qy-app-background' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LayoutInternalComponent {
  private readonly hasDynamicIsland = toSignal(hasDynamicIsland$, { requireSync: true });

  /**
   * One of the two --page-end classes applies at a time. An iPhone app with an island gets a flat
   * 90px; elsewhere the safe area is added, so an inset of 34px gives 104px, or 90px from tabletLg
   * on.
   */
  protected readonly sectionClasses = computed(() =>
    joinClasses(
      isNativeAndroid() && 'mb-2',
      isNativeIOS() && 'mb-6',
      isNativeIOS() && this.hasDynamicIsland()
        ? '[--page-end:90px]'
        : '[--page-end:calc(70px+env(safe-area-inset-bottom))] tabletLg:[--page-end:calc(56px+env(safe-area-inset-bottom))]',
    ),
  );
}
