import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { isNativeAndroid } from '@core/device/phone/native';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for the whole app while the store has a newer version. */
@Component({
  selector: 'app-update-available',
  imports: [DsButtonComponent, TranslatePipe],
  template: `
    <div class="flex w-full max-w-[500px] flex-col items-center">
      <h1 id="cover-heading" class="text-xl font-semibold">{{ 'updateAvailable.title' | translate }}</h1>
      <p class="text-qy-theme-fg-gray-dark mt-2">{{ 'updateAvailable.description' | translate }}</p>
      <img
        class="my-6"
        src="/assets/images/update-available.png"
        width="300"
        height="300"
        [alt]="'updateAvailable.description' | translate"
      />
      <ds-button
        class="w-full max-w-[300px]"
        fullWidth
        [type]="Type.Primary"
        [height]="48"
        (handleClick)="openAppStore.emit()"
      >
        {{ 'updateAvailable.openAppStore' | translate: { storeName } }}
      </ds-button>
    </div>
  `,
  host: { class: 'flex min-h-dvh flex-col items-center justify-center px-4 py-8 text-center' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdateAvailableComponent {
  readonly openAppStore = output();

  protected readonly Type = DsComponentTypes;
  protected readonly storeName = isNativeAndroid() ? 'Play Store' : 'App Store';
}
