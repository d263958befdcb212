/** The product's letter mark, drawn in a box of 24 by 24. */
export const LETTER_MARK =
  'M11.5 2a9.5 9.5 0 1 0 0 19 9.5 9.5 0 0 0 0-19zm0 4.1a5.4 5.4 0 1 1 0 10.8 5.4 5.4 0 0 1 0-10.8zM10.9 13.8 18.7 21.8 21.6 18.9 13.8 10.9z';
