/** For templates, which can't cast: the output of a file input does not say that it gives files. */
export const castToFileArray = (files: unknown): File[] => files as File[];
