import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { environment } from '@core/environment/environment';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { finalize } from 'rxjs';

/**
 * What people see while the service is down. Its texts are fixed, since those of the app come from the same service.
 * `MaintenanceDetectionService` goes on asking, and tells when the maintenance is over.
 */
@Component({
  selector: 'ui-maintenance',
  imports: [DsButtonComponent, ExternalLinkDirective],
  template: `
    <img
      class="h-auto w-full max-w-[191px] rounded-xl"
      alt="Maintenance Page Image"
      [src]="cdnUrl + 'images/illustrations/maintenance.png'"
    />
    <h1 id="cover-heading" class="mt-8 text-2xl font-semibold">We'll be back soon</h1>
    <p class="text-qy-theme-fg-gray-dark mt-2 max-w-md">
      We are currently under planned maintenance and are working hard to be back as soon as possible.
    </p>
    <div class="mt-8 flex flex-wrap justify-center gap-3">
      <a class="rounded-full" tabindex="-1" [externalLink]="websiteUrl">
        <ds-button [type]="Type.Primary">Bring me Home</ds-button>
      </a>
      <ds-button
        [type]="Type.Secondary"
        [iconType]="Icon.REFRESH"
        [disabled]="isLoading()"
        (handleClick)="retry()"
      >
        Retry
      </ds-button>
    </div>
  `,
  host: { lang: 'en', class: 'flex min-h-dvh flex-col items-center justify-center px-4 py-8 text-center' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaintenanceComponent {
  private readonly maintenanceDetectionService = inject(MaintenanceDetectionService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly isLoading = signal(false);

  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly cdnUrl = inject(environment).cdnUrl;
  protected readonly websiteUrl = inject(environment).websiteUrl;

  protected retry(): void {
    this.isLoading.set(true);
    this.maintenanceDetectionService
      .detectMaintenanceMode()
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }
}
