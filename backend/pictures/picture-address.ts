/** Address of a drawn picture: "coins/btc.svg", "depots/kraken.svg", "countries/germany.svg", "groups/manualGroup.svg". */
export function pictureAddress(origin: string, path: string): string {
  return `${origin}/cdn/images/${path}`;
}
