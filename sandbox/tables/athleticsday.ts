/** By the level from which they are for a player: for fights, and the last for wins. */
export const rows = Object.fromEntries([1, 60, 100, 150].map((id, i) => {
  const more = i + 1;
  return [id, { id, award1: `4*${5000 * more}|980000715*${5 * more}`, award2: `4*${10_000 * more}|980000761*${2 * more}`, award3: `4*${15_000 * more}|980000930*${more}`, award4: `5*${20 * more}|980000930*${2 * more}`, award5: `980000715*${20 * more}|960001502*1` }];
}));
