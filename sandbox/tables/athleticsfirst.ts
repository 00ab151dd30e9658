/** Runs of wins, and what the first of each in a season brings. */
export const rows = Object.fromEntries([2, 3, 5, 8, 10].map((need, i) => [i + 1, { id: i + 1, need, award: `980000715*${5 * need}|5*${20 * need}${need > 4 ? `|960001502*${i - 1}` : ''}` }]));
