/** How a dead player returns where he lies; by other numbers in the city. */
export const IN_PLACE = 1;
/** What that costs, as many as deaths in a row, and so many at most. */
export const REVIVAL_PILL = 960000052;
export const MOST_PILLS = 10;
