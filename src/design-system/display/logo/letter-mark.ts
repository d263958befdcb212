/** The product's letter mark, drawn in a box of 24 by 24. */
export const LETTER_MARK =
  'M11.5 2a9.5 9.5 0 1 0 0 19 9.500 9.500 0 0 0 0-19zm0 4.100a5.400 5.400 0 1 1 0 10.800 5.400 5.400 0 0 1 0-10.800zM10.900 13.800 18.700 21.800 21.600 18.900 13.800 10.900z';
