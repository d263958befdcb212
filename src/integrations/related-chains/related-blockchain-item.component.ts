/*
 * Holds the state behind one row of the related chains: what is shown of the address, whether the
 * chain has issues, and how the copy tooltip reads. The values are computed from the inputs and
 * the breakpoint, so they follow the parent without any manual updates. The tick itself is not
 * kept here: it comes in through `isSelected`, and a wish to change it goes out through
 * `selectionChange`. The only state of its own is the result of the last copy.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { CopyToClipboardDirective } from '@core/directives/copy-to-clipboard.directive';
import { Breakpoint } from '@core/vocabulary/layout';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSquareComponent } from '@design-system/display/skeleton/loading-square.component';
import { CheckboxBooleanToValuePipe } from '@design-system/forms/checkbox/checkbox-boolean-to-value.pipe';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import {
  DsCheckedState,
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { RelatedBlockchainErrorPipe } from './related-blockchain-error.pipe';
import { isDuplicate, shortAddress } from './related-chains';

/** One chain on which an address exists too, to be added or not. */
@Component({
  selector: 'integration-related-blockchain-item',
  imports: [
    CheckboxBooleanToValuePipe,
    ClickStopPropagationDirective,
    CopyToClipboardDirective,
    DsAvatarComponent,
    DsCheckboxComponent,
    DsIconButtonComponent,
    DsIconComponent,
    DsLoadingRectangleComponent,
    DsLoadingSquareComponent,
    ExternalLinkComponent,
    RelatedBlockchainErrorPipe,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  templateUrl: './related-blockchain-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedBlockchainItemComponent {
  /**
   * `requireSync` throws at creation if the breakpoint does not arrive on subscription. In return
   * the signal is never undefined.
   */
  private readonly breakpoint = toSignal(inject(BreakpointService).breakpoint$, { requireSync: true });

  /**
   * May be null or undefined, for instance in a row without data yet, so each computed value below
   * guards against that.
   */
  readonly blockchain = input<WalletActivityItem | null>();
  readonly isSelected = input(false);
  readonly isLoading = input(false);

  readonly selectionChange = output<boolean>();

  /**
   * Templates reach only members of the class, so the enums are repeated here as fields.
   */
  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly State = DsCheckedState;

  /**
   * Three characters from each end: an address that starts with "0x52" and ends with "9ee7"
   * becomes "0x5...ee7". Without an address the label is empty.
   */
  protected readonly addressLabel = computed(() => {
    const address = this.blockchain()?.address;
    return address ? shortAddress(address) : '';
  });
  /**
   * Inside the function the bare `isDuplicate` is the imported one, not this field. It asks for a
   * count above 1, so a chain with a count of 1 is no duplicate.
   */
  protected readonly isDuplicate = computed(() => {
    const item = this.blockchain();
    return !!item && isDuplicate(item);
  });
  /**
   * The duplicate check is needed besides `integrationAlreadyExists`, as a chain can carry a count
   * of 2 while that flag is false.
   */
  protected readonly hasIssues = computed(() => {
    const item = this.blockchain();
    return !!item && (item.hasError || item.integrationAlreadyExists || this.isDuplicate());
  });
  /**
   * Includes `TabletMd` itself, and relies on the breakpoints being ordered by width.
   */
  protected readonly isSmall = computed(() => this.breakpoint() <= Breakpoint.TabletMd);
  /** Of the last tap on the copy icon, until the pointer leaves it. */
  protected readonly isCopied = signal<boolean | null>(null);
  protected readonly copyTooltip = computed(() => {
    // Three states: null before a tap, true after a copy, false after a failed one. The comparison
    // with null has to be strict, or a failure would read like no tap at all.
    const isCopied = this.isCopied();
    if (isCopied === null) return 'relatedBlockchainItem.copyAddress';
    return isCopied ? 'copyable.copied' : 'copyable.failed';
  });
}
