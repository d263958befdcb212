import { firstIcons } from './icons/first-icons';
import { signedInIcons } from './icons/signed-in-icons';
import { loadedTooltipService } from './overlay/tooltip/tooltip-loader.service';
import { TooltipOverlayService } from './overlay/tooltip/tooltip-overlay.service';

// What the first page leaves out and otherwise loads when it is needed. A part of the client that imports this file
// has it from its first picture on.
for (const [name, icon] of signedInIcons) firstIcons.set(name, icon);
loadedTooltipService.set(TooltipOverlayService);
