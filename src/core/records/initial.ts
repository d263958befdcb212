const FIRST = /^(?:\p{RI}{2}|.(?:[\p{M}\p{EMod}]|\u200D.)*)/su;

/** A letter with its accents, or an emoji, which may be several joined or two letters that make a flag. */
export const getFirstCharacter = (text: string): string => FIRST.exec(text)?.[0] ?? '';

/** Stands for somebody or something without a picture: the first letter of the name, or the emoji there. */
export const getInitial = (name: string): string => getFirstCharacter(name.trim()).toUpperCase();
