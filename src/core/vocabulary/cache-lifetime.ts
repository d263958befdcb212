/** After 15 minutes the data layer loads its cached lists again. */
export const CACHE_LIFETIME_MS = 900_000;
