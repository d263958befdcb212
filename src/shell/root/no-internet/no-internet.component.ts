import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DsIconRefreshComponent } from '@design-system/icons/family/ds-icon-refresh.component';
import { DsComponentSize } from '@design-system/tokens/tokens';

/** Stands in for the whole app while there is no connection. Its texts are fixed: there may be none loaded yet. */
@Component({
  selector: 'app-no-internet',
  imports: [DsIconRefreshComponent],
  template: `
    <h1 id="cover-heading" class="text-xl font-semibold text-balance">Oh meow! {{ failure() }}.</h1>
    <p class="text-qy-theme-fg-gray-dark mt-2">Check your connection and try again.</p>
    <!-- Only signed-in people have the picture already. The rest keeps its place without it. -->
    <img
      #picture
      class="my-6"
      src="/assets/images/no-internet.png"
      alt="No internet connection"
      width="300"
      height="300"
      (error)="picture.style.visibility = 'hidden'"
    />
    <button
      type="button"
      class="cursor-pointer rounded-full p-2"
      aria-label="Try again"
      (click)="refresh.emit()"
    >
      <ds-icon-refresh class="block" [size]="Size.XXLarge" />
    </button>
  `,
  host: { lang: 'en', class: 'flex min-h-dvh flex-col items-center justify-center px-4 py-8 text-center' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoInternetComponent {
  readonly failure = input('No internet connection found');

  readonly refresh = output();

  protected readonly Size = DsComponentSize;
}
