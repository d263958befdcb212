import { DefaultUrlSerializer, UrlTree } from '@angular/router';
import type { NavigationRequest } from '@core/navigation/navigation.service';

const serializer = new DefaultUrlSerializer();

/**
 * Where a guard leads instead. Answering with an address, and not starting a navigation of its own, replaces the
 * refused page in the history: else the Back button runs into the same guard again and again.
 */
export const toUrlTree = ({ url, queryParams }: NavigationRequest): UrlTree =>
  new UrlTree(serializer.parse(url).root, queryParams);
