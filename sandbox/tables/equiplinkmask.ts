/** Ways to gear that is missing, by its kind: 15 is that of mounts. */
export const rows = { 15: { id: 15, link: '1|2|3|4' } };
