import { parseAppAddress } from '@core/navigation/app-address';
import type { NavigationRequest } from '@core/navigation/navigation.service';

/** Where people were headed when they had to sign in; null when it is no page of this app. */
export function toReturnRequest(returnUrl: string | null | undefined): NavigationRequest | null {
  const address = returnUrl ? parseAppAddress(returnUrl) : null;
  return address && { url: address.path, queryParams: address.queryParams };
}
