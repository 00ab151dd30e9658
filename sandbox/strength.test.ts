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
  for (const name of Object.keys(equipLines) as EquipLineName[]) {
    if (!('fn' in equipLines[name])) continue;
    const { atk, def, life } = there.strength;
    for (const position of between(equipLines[name])) {
      const type = pieceAt(position);
      if (type && there.bag.give(type)) there.bag.wear(there.bag.items.findLast((item) => item.type === type && !isWorn(item))!, position);
    }
    await play.until(() => Logics.itemLogic.itemEquip.count === there.bag.items.filter(isWorn).length);
    // Some skills come with the pieces by themselves.
    const total = [new GearTotal(name), ...('skills' in equipLines[name] ? [new GearSkills(name, 100)] : [])].reduce((sum, { atk: a, def: d, life: l }) => ({ atk: sum.atk + a, def: sum.def + d, life: sum.life + l }), { atk: 0, def: 0, life: 0 });
    const [here, inGame] = [[there.strength.atk - atk, there.strength.def - def, there.strength.life - life], [total.atk, total.def, total.life]];
    if (here.some((value, i) => Math.abs(value - inGame[i]) > 1)) faults.push([name, here, inGame]);
  }
  play.stop();
  expect(faults).toEqual([]);
});
