/** Where nobody dreams: an open field, but for what the dreamless wear there. */
export const maps = { isDivinityMap: { maps: [9314] } };
