import { Location } from '@angular/common';
import { Injectable, computed, inject, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { NavigationEnd, NavigationStart, Router, UrlTree } from '@angular/router';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { Subject, filter, map } from 'rxjs';

export interface NavigationRequest {
  /** An absolute app address, such as a value of `NavigationRoutes`. */
  url: string;
  /** Replaces the whole query; null, undefined and empty texts are left out. */
  queryParams?: Params;
  /** Opens the address even when it is the one shown, running its guards and resolvers again. */
  reload?: boolean;
  /** As if the address had been typed into the browser: what is shown now ends, also when it is that very page. */
  isNewVisit?: boolean;
  /** The page shown now leaves the history: Back does not lead to it. */
  replacesPage?: boolean;
}

/** The only one who talks to the router: state services and pages navigate by events. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly effects = injectEffects();

  readonly changeUrlEvent$ = new Subject<NavigationRequest>();
  readonly goBackEvent$ = new Subject<void>();

  private readonly shownUrl = signal('');
  /** The address shown, after redirects; empty until the first navigation has completed. */
  readonly activeUrl = this.shownUrl.asReadonly();
  /** From the wish to open another page until it stands or nothing comes of it. */
  readonly isNavigating = computed(() => !!this.router.currentNavigation());
  /** The address after each navigation that completes from now on. */
  readonly activeUrl$ = this.router.events.pipe(
    filter(event => event instanceof NavigationEnd),
    map(event => event.urlAfterRedirects),
  );
  /** The address of each navigation as it begins: guards and redirects may lead elsewhere. */
  readonly openingUrl$ = this.router.events.pipe(
    filter(event => event instanceof NavigationStart),
    map(event => event.url),
  );

  constructor() {
    this.effects.register(this.activeUrl$, url => this.shownUrl.set(url));
    this.effects.register(this.changeUrlEvent$, request => this.open(request));
    this.effects.register(this.goBackEvent$, () => this.location.back());
    // The next one must not get pages that hold the figures of the last one, whichever way they come.
    this.effects.register(inject(SessionEndService).sessionEnd$, () => this.keepNoPage());
  }

  /** The address being opened, also before the app has begun to; when nothing is under way, the one shown. */
  getTargetUrl(): string {
    const navigation = this.router.currentNavigation();
    return navigation
      ? this.router.serializeUrl(navigation.finalUrl ?? navigation.extractedUrl)
      : this.activeUrl() || this.location.path();
  }

  /** Whether the page being opened is one of the history, and no new visit. */
  isHistoryStep(): boolean {
    return this.router.currentNavigation()?.trigger === 'popstate';
  }

  private open({ url, queryParams, reload, isNewVisit, replacesPage }: NavigationRequest): void {
    if (isNewVisit) this.keepNoPage();
    const tree = this.router.parseUrl(url);
    // One that was to replace the page has not done so yet when this one takes its place.
    const former = this.router.currentNavigation();
    const replaceUrl = replacesPage ?? (former?.trigger === 'imperative' && former.extras.replaceUrl);
    // By address, not by path commands: those would encode an already escaped path a second time.
    void this.router.navigateByUrl(
      new UrlTree(tree.root, queryParams ? withoutEmptyValues(queryParams) : tree.queryParams),
      { onSameUrlNavigation: reload ? 'reload' : undefined, replaceUrl },
    );
  }

  /** The router keeps a page whose route is the one it knows. These are copies: the next navigation builds all anew. */
  private keepNoPage(): void {
    this.router.resetConfig(this.router.config);
  }
}

function withoutEmptyValues(queryParams: Params): Params {
  return Object.fromEntries(
    Object.entries(queryParams)
      .filter(([, value]) => value != null && value !== '')
      .map(([key, value]) => [key, Array.isArray(value) ? value.map(String) : String(value)]),
  );
}
