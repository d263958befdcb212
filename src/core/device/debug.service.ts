import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';

/** The version line at the foot of the settings, which support asks users for. */
@Injectable({ providedIn: 'root' })
export class DebugService {
  private readonly environment = inject(environment);

  getDebugInfo(): string {
    const { version, netlifyBuildId } = this.environment;
    // The hosting service's build script writes a missing id as this text.
    const hasBuildId = netlifyBuildId && netlifyBuildId !== 'undefined';
    return `UI Version: ${version}${hasBuildId ? `, Build: ${netlifyBuildId}` : ''}`;
  }
}
