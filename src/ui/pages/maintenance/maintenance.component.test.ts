import { TestBed } from '@angular/core/testing';
import { LinkOpener } from '@core/device/link-opener';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { Subject } from 'rxjs';
import { MaintenanceComponent } from './maintenance.component';

it('checks once at a time, and no longer after it is left', () => {
  let check$ = new Subject<void>();
  const fetchStatus = vi.fn(() => (check$ = new Subject<void>()));
  // No provider of translations: this page has to do without.
  TestBed.configureTestingModule({
    providers: [
      { provide: MaintenanceDetectionService, useValue: { detectMaintenanceMode: fetchStatus } },
      { provide: LinkOpener, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(MaintenanceComponent);
  const retry = () => {
    fixture.detectChanges();
    const buttons = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
    return [...buttons].find(button => button.textContent.trim() === 'Retry')!;
  };
  retry().click();
  expect(retry().disabled).toBe(true);
  check$.complete();
  expect(retry().disabled).toBe(false);
  retry().click();
  expect(fetchStatus).toHaveBeenCalledTimes(2);
  fixture.destroy();
  expect(check$.observed).toBe(false);
});
