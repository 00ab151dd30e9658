/** Requests and answers of MSG_GEMSTONE; the records stand in `ItemRecords`. */
export const GemAct = { query: 1, inlay: 2, unInlay: 5, drop: 6, add: 7, update: 8, upgrade: 11, list: 13, locks: 14, unlock: 15 } as const;
