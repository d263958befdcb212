/** The texts of an element as people see them: with a blank between two elements. */
export const readTexts = (element: Element): string =>
  element.innerHTML.replace(/<.*?>/g, ' ').replace(/\s+/g, ' ').trim();
