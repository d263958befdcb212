import { DOCUMENT, Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { defer } from 'rxjs';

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

  /** Emits one token and ends. */
  getToken(siteKey: string, action: string): Observable<string> {
    return defer(async () => {
      const captcha = await this.getCaptcha(siteKey);
      await new Promise<void>(resolve => captcha.ready(resolve));
      return captcha.execute(siteKey, { action });
    });
  }

  /** Requests that come while the script is loading share it; after a failure the next one loads it again. */
  private getCaptcha(siteKey: string): Promise<Captcha> {
    const captcha =
      this.captchas.get(siteKey) ??
      this.load(siteKey).catch((error: unknown) => {
        this.captchas.delete(siteKey);
        throw error;
      });
    this.captchas.set(siteKey, captcha);
    return captcha;
  }

  private async load(siteKey: string): Promise<Captcha> {
    const style = this.document.createElement('style');
    style.textContent = '.grecaptcha-badge { visibility: hidden; }';
    const script = this.document.createElement('script');
    script.async = true;
    script.src = `${this.apiUrl}${siteKey}`;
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
