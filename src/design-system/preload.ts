import { allIcons } from './icons/first-icons';
import { iconRegistry } from './icons/icon-registry';
import { loadedTooltipService } from './overlay/tooltip/tooltip-loader.service';
import { TooltipOverlayService } from './overlay/tooltip/tooltip-overlay.service';

// What the first page leaves out and otherwise loads when it is needed. A part of the client that imports this file
// has it from its first picture on.
allIcons.set(iconRegistry);
loadedTooltipService.set(TooltipOverlayService);
