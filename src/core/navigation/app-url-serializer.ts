import type { UrlSegmentGroup, UrlTree } from '@angular/router';
import { DefaultUrlSerializer, PRIMARY_OUTLET } from '@angular/router';

/**
 * Reads addresses for the router. Ours have one outlet: one that names another, such as "/dashboard(x:y)", would find
 * no page and end in an error, so it counts as unreadable.
 */
export class AppUrlSerializer extends DefaultUrlSerializer {
  override parse(url: string): UrlTree {
    const tree = super.parse(url);
    if (hasNamedOutlet(tree.root)) throw new Error(`No address of this app: ${url}`);
    return tree;
  }
}

const hasNamedOutlet = ({ children }: UrlSegmentGroup): boolean =>
  Object.entries(children).some(([outlet, group]) => outlet !== PRIMARY_OUTLET || hasNamedOutlet(group));
