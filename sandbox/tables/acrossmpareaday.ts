/** What so many battles of a day bring. */
export const rows = Object.fromEntries([
  [1, '4*10000|980000715*5'], [3, '4*20000|980000761*3'], [6, '980000930*2|980000715*20'], [10, '5*50|980000930*5'],
].map(([need, award], i) => [i + 1, { id: i + 1, need, award }]));
