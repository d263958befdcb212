import { DOCUMENT, Injectable, inject, signal } from '@angular/core';
import { setDateLocale } from '@core/dates/date-text';
import { injectEffects } from '@core/state/effects';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import {
  BehaviorSubject,
  EMPTY,
  ReplaySubject,
  Subject,
  combineLatest,
  distinctUntilChanged,
  filter,
  map,
  of,
  retry,
  startWith,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import { TranslationResource } from './translation.resource';

const ENGLISH = 'en';
const languages = ['de', ENGLISH];
const firstPause = 1000;
const longestPause = 30_000;
/** How long a page waits for the user's language while there are texts in another one, or could be in English. */
const patience = 4000;
/** How long people look at a blank page before it says that no texts come. */
const blankPatience = 8000;

/**
 * Loads the texts of each language once and makes a language current. It sends a request as soon as it exists:
 * nothing that requests need (the session above all) may inject it.
 */
@Injectable({ providedIn: 'root' })
export class TranslationService {
  private readonly document = inject(DOCUMENT);
  private readonly translateService = inject(TranslateService);
  private readonly translationResource = inject(TranslationResource);
  private readonly effects = injectEffects();

  readonly setLanguageEvent$ = new Subject<string>();

  private readonly loadedLanguages = new Set<string>();
  private readonly ready$ = new ReplaySubject<true>(1);
  /** Emits true when the first table is there, and nothing before. */
  readonly isTranslationsLoaded$: Observable<boolean> = this.ready$.pipe(distinctUntilChanged());
  /**
   * Pages wait for the texts of the language pushed last, which are on their way. One failure is enough to go on
   * without them, or a few seconds.
   */
  private readonly isUnderWay$ = new BehaviorSubject(false);
  /**
   * Emits true when a page can open for good: many texts are made once, and would stay in the device's language when
   * the user's own arrives a moment later.
   */
  readonly isLanguageSettled$: Observable<boolean> = combineLatest([this.ready$, this.isUnderWay$]).pipe(
    filter(([, isUnderWay]) => !isUnderWay),
    map(() => true),
  );

  /** The language that was asked for, when there are no texts at all and nobody knows whether some will come. */
  readonly missingLanguage = signal<string | null>(null);

  constructor() {
    const loadedLanguage$ = this.setLanguageEvent$.pipe(
      // The user's language is mostly that of the device, whose texts may still be on their way: they go on.
      distinctUntilChanged((former, language) => former === language && this.isUnderWay$.value),
      tap(language => {
        setDateLocale(language);
        this.isUnderWay$.next(true);
      }),
      switchMap(language => (this.loadedLanguages.has(language) ? of(language) : this.load(language))),
    );
    this.effects.register(loadedLanguage$, language => {
      this.show(language);
      this.isUnderWay$.next(false);
    });
    const isLate$ = this.isUnderWay$.pipe(switchMap(isUnderWay => (isUnderWay ? timer(patience) : EMPTY)));
    this.effects.register(isLate$, () => this.isUnderWay$.next(false));
    // Without any texts the app stays blank. The language that was pushed follows when it arrives.
    const english$ = this.setLanguageEvent$.pipe(
      switchMap(language =>
        language === ENGLISH ? EMPTY : timer(patience).pipe(switchMap(() => this.load(ENGLISH))),
      ),
      takeUntil(this.ready$),
    );
    this.effects.register(english$, language => this.show(language));
    const missing$ = this.setLanguageEvent$.pipe(
      switchMap(language =>
        timer(blankPatience).pipe(
          map(() => language),
          startWith(null),
        ),
      ),
      takeUntil(this.ready$),
    );
    this.effects.register(missing$, language => this.missingLanguage.set(language));
    this.setDefaultLanguage();
  }

  /** The device's language if we have texts in it, else English. */
  getDefaultLanguage(): string {
    const language = this.translateService.getBrowserLang();
    return language && languages.includes(language) ? language : ENGLISH;
  }

  setDefaultLanguage(): void {
    this.setLanguageEvent$.next(this.getDefaultLanguage());
  }

  private show(language: string): void {
    setDateLocale(language);
    this.translateService.use(language);
    // For screen readers, and for browsers that offer to translate what is in another language than theirs.
    this.document.documentElement.lang = language;
    this.missingLanguage.set(null);
    this.ready$.next(true);
  }

  private load(language: string): Observable<string> {
    return this.translationResource.fetch(language).pipe(
      map(texts => {
        this.translateService.setTranslation(language, texts);
        this.loadedLanguages.add(language);
        return language;
      }),
      // Pages wait for the first texts, so giving up would leave the app blank.
      retry({
        delay: (error: unknown, attempt) => {
          console.error(`The texts for "${language}" could not be loaded`, error);
          this.isUnderWay$.next(false);
          return timer(Math.min(firstPause * 2 ** (attempt - 1), longestPause));
        },
      }),
    );
  }
}
