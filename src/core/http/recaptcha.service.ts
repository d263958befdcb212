import { DOCUMENT, Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { TimeoutError, defer, from, tap, timeout } from 'rxjs';

/** In ms. */
const LIMIT = 60_000;

/** What the provider's script installs as a global. */
interface Captcha {
  ready(callback: () => void): void;
  execute(siteKey: string, options: { action: string }): PromiseLike<string>;
}

/** Gets the tokens of the invisible captcha. Its script is loaded with the first token that is asked for. */
@Injectable({ providedIn: 'root' })
export class RecaptchaService {
  private readonly document = inject(DOCUMENT);
  private readonly apiUrl = inject(environment).recaptchaApiURL;

  private readonly captchas = new Map<string, Promise<Captcha>>();
  private tries = 0;

  /** Emits one token and ends. Some of what the captcha needs can be missing without a word, so a minute has to do. */
  getToken(siteKey: string, action: string): Observable<string> {
    return defer(() => {
      const captcha = this.getCaptcha(siteKey);
      const getToken = async () => {
        const loaded = await captcha;
        await new Promise<void>(resolve => loaded.ready(resolve));
        return loaded.execute(siteKey, { action });
      };
      return from(getToken()).pipe(
        timeout(LIMIT),
        tap({ error: error => error instanceof TimeoutError && this.forget(siteKey, captcha) }),
      );
    });
  }

  /** Requests that come while the script is loading share it; after a failure the next one loads it again. */
  private getCaptcha(siteKey: string): Promise<Captcha> {
    const known = this.captchas.get(siteKey);
    if (known) return known;
    const captcha = this.load(siteKey);
    this.captchas.set(siteKey, captcha);
    captcha.catch(() => this.forget(siteKey, captcha));
    return captcha;
  }

  /** By now, a later request may have loaded another one. */
  private forget(siteKey: string, captcha: Promise<Captcha>): void {
    if (this.captchas.get(siteKey) === captcha) this.captchas.delete(siteKey);
  }

  private async load(siteKey: string): Promise<Captcha> {
    const style = this.document.createElement('style');
    style.textContent = '.grecaptcha-badge { visibility: hidden; }';
    const script = this.document.createElement('script');
    script.async = true;
    script.src = `${this.apiUrl}${siteKey}`;
    this.tries += 1;
    // Browsers would join it with an earlier one of the same address that is still loading.
    if (this.tries > 1) script.src += `&try=${this.tries}`;
    try {
      await new Promise((resolve, reject) => {
        script.onload = resolve;
        script.onerror = reject;
        this.document.head.append(style, script);
      });
      const { grecaptcha } = globalThis as { grecaptcha?: Captcha };
      if (grecaptcha) {
        return grecaptcha;
      }
    } catch {
      // Reported below, together with a script that loads without installing anything.
    }
    style.remove();
    script.remove();
    throw new Error(`Error loading script${script.src}`);
  }
}
