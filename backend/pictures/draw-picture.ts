import { drawArtwork } from './artworks';
import { drawFlag } from './flags';
import { drawIllustration } from './illustrations';
import { drawMark, SYMBOLS } from './marks';
import { svg } from './svg';

/**
 * Draws whatever picture is asked for, from its name alone. The path may start with the options of the resizing
 * service and hold a whole address after them; drawings need no resizing, so only its end counts.
 */
export function drawPicture(path: string): string {
  const [file = '', folder = ''] = path.split('/').reverse();
  const name = file.replace(/\.\w+$/, '');
  const symbol = SYMBOLS[name];
  if (symbol) return svg(symbol);
  switch (folder) {
    case 'countries':
      return drawFlag(name);
    case 'nfts':
      return drawArtwork(name);
    case 'illustrations':
    case 'videos':
      return drawIllustration(name);
    default:
      return drawMark(name.toLowerCase());
  }
}
