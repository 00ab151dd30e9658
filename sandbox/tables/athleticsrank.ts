/** What places bring at the end of a season; up to `needrank` each. */
export const rows = Object.fromEntries(([
  [1, '1', 3000, 60], [2, '2', 2000, 40], [3, '3', 1500, 30], [10, 'Hạng 4-10', 800, 20], [30, 'Hạng 11-30', 400, 12], [100, 'Hạng 31-100', 200, 6],
] as const).map(([needrank, name, knb, jade], i) => [i + 1, { id: i + 1, name, needrank, award: `5*${knb}|980000930*${jade}` }]));
