import { Directive, input } from '@angular/core';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { ImpactStyle, playHapticImpact } from '@core/device/phone/haptics';
import { callAndForget } from '@core/device/phone/native';

/** Lets the phone tick when the host is used. Most of the events are outputs of components, not of the page. */
@Directive({
  selector: '[mobilePhysicalFeedback]',
  host: {
    '(handleClick)': 'handleEvent("handleClick")',
    '(selectionChange)': 'handleEvent("selectionChange")',
    '(handleChange)': 'handleEvent("handleChange")',
    '(click)': 'handleEvent("click")',
    '(changePagination)': 'handleEvent("changePagination")',
    '(choosedDate)': 'handleEvent("choosedDate")',
  },
})
export class MobilePhysicalFeedbackDirective {
  private readonly isPhoneBuild = injectIsPhoneBuild();

  readonly impactStyle = input(ImpactStyle.Light);
  readonly feedbackOnEvent = input('handleClick');

  protected handleEvent(name: string): void {
    if (this.isPhoneBuild && name === this.feedbackOnEvent()) {
      callAndForget(playHapticImpact(this.impactStyle()));
    }
  }
}
