/** What the neighbour deals in: nobody made up sells it. */
export const WARE = 960_000_052;
