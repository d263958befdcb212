/** Rows of all levels have these columns from edge to edge, so that the figures stand under each other. */
export const WIDE_ROW = 'grid! grid-cols-[270px_repeat(3,120px)_200px] items-center justify-between';
