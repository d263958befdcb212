/*
 * Centres the routed page in a column and keeps it clear of the edges of the screen. The space
 * around it depends on the build: a phone build follows the device's top margin and adds room at
 * the bottom, a web build uses a fixed margin. The column is 416px wide at most, or 752px when the
 * active URL starts with the registration route, so longer addresses below that route count too.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { isNativeAndroid, isNativeIOS } from '@core/device/phone/native';
import { topMarginClass$ } from '@core/device/top-margin';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { joinClasses } from '@design-system/tokens/host-classes';

/** The frame of the pages for people who are not signed in: one narrow column. */
@Component({
  selector: 'ui-page-layout-external',
  imports: [RouterOutlet],
  template: `
    <section class="flex w-full justify-center" [class]="sectionClasses()">
      <div
        class="flex w-full flex-col items-center px-4 pb-4 md:px-0 md:py-6 [&>:not(router-outlet)]:w-full"
        [class]="isWide() ? 'max-w-[752px]' : 'max-w-[416px]'"
      >
        <router-outlet />
      </div>
    </section>
  `,
  host: { class: 'block bg-qy-app-background' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LayoutExternalComponent {
  private readonly navigation = inject(NavigationService);
  /**
   * A plain value read once, not a signal: the kind of build does not change while the app runs.
   */
  private readonly isPhoneBuild = injectIsPhoneBuild();
  private readonly topMarginClass = toSignal(topMarginClass$, { requireSync: true });

  /**
   * In a web build mt-20 is 80px, which leaves 16px below a menu bar of 64px. That branch reads no
   * signal, so it is never computed again.
   */
  protected readonly sectionClasses = computed(() =>
    this.isPhoneBuild
      ? joinClasses(
          this.topMarginClass(),
          isNativeAndroid() && 'mb-[calc(8px+env(safe-area-inset-bottom))]',
          isNativeIOS() && 'mb-6',
        )
      : 'mt-20',
  );
  /** The registration shows its form beside its reasons. */
  protected readonly isWide = computed(() =>
    this.navigation.activeUrl().startsWith(NavigationRoutes.Register),
  );
}
