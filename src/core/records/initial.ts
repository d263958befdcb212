/** Stands for somebody or something without a picture: the first letter of the name, or the emoji there. */
export function getInitial(name: string): string {
  const [initial = ''] = name.trim();
  return initial.toUpperCase();
}
