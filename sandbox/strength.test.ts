/*
 * Compares two counts of the same gear: the strength that the server side of a play keeps, and the
 * sum of the client's GearTotal and GearSkills. Lines are put on one after the other and stay on,
 * so a later line is also measured by what it adds to the earlier ones.
 */
import { expect, test } from 'vitest';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { GearSkills } from '#game/items/gearSkills';
import { GearTotal } from '#game/items/GearTotal';
import { between } from '#game/items/places';
import { Logics } from '#game/Logics';
import { pieceAt } from './gearLines';
import { isWorn } from './server/Bag';
import { startPlay } from './testPlay';

test('what a line of gear gives is counted here as in the game: pieces, sets and what they raise each other by', async () => {
  const play = await startPlay();
  const { there } = play;
  for (const cheat of ['level 80', 'realmlevel 5', 'rebirth 50']) play.cheat(cheat);
  const faults: unknown[] = [];
  const worn: EquipLineName[] = [];
  // Some skills come with the pieces by themselves; some pieces count those of other lines.
  const inGame = (): number[] => worn.flatMap((name) => [new GearTotal(name), ...('skills' in equipLines[name] ? [new GearSkills(name, 100)] : [])])
    .reduce((sum, { atk, def, life }) => [sum[0] + atk, sum[1] + def, sum[2] + life], [0, 0, 0]);
  for (const name of Object.keys(equipLines) as EquipLineName[]) {
    if (!('fn' in equipLines[name])) continue;
    // Both sides are read before the line joins `worn`, since only the growth is compared.
    const { atk, def, life } = there.strength;
    const before = inGame();
    worn.push(name);
    for (const position of between(equipLines[name])) {
      const type = pieceAt(position);
      // A type may already be worn at another place, so the latest piece that is not worn is
      // taken.
      if (type && there.bag.give(type)) there.bag.wear(there.bag.items.findLast((item) => item.type === type && !isWorn(item))!, position);
    }
    // The client hears of the pieces later than the server; its sums count once both have equally
    // many worn.
    await play.until(() => Logics.itemLogic.itemEquip.count === there.bag.items.filter(isWorn).length);
    const [here, game] = [[there.strength.atk - atk, there.strength.def - def, there.strength.life - life], inGame().map((value, i) => value - before[i])];
    // A difference of 1 passes, which leaves room for rounding.
    if (here.some((value, i) => Math.abs(value - game[i]) > 1)) faults.push([name, here, game]);
  }
  play.stop();
  expect(faults).toEqual([]);
});
