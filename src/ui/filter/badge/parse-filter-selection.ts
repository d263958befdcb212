const limit = 16;
const ellipsis = '...';

/** Names as many chosen labels as fit into a badge, each once, and counts the rest: "Ether, Solana... +1". */
export function parseFilterSelection(labels: readonly string[]): string {
  let text = '';
  let remaining = labels.length;
  for (const label of new Set(labels)) {
    const separator = text && ', ';
    const room = limit - text.length - separator.length;
    if (label.length <= room) {
      text += separator + label;
      remaining--;
      continue;
    }
    const start = room - ellipsis.length;
    if (start > 0) {
      text += separator + label.slice(0, start).trim() + ellipsis;
      remaining--;
    }
    break;
  }
  if (!remaining) return text;
  return text ? `${text} +${remaining}` : `+${remaining}`;
}
