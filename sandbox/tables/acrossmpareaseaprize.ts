/** What places bring, each row up to `needrank`. */
export const rows = Object.fromEntries(([[1, 3000, 60], [2, 2000, 40], [3, 1500, 30], [10, 800, 20], [50, 300, 10], [100, 150, 5]] as const).map(([needrank, knb, jade], i) => (
  [i + 1, { id: i + 1, needrank, prize1: 5, prizenum1: knb, prize2: 980_000_930, prizenum2: jade, prize3: 980_000_715, prizenum3: 10 * jade }]
)));
