/*
 * Puts on the gear of one line after another and compares the server's strength with a sum made
 * from the game's own totals. What counts is how far the difference between the two moves while a
 * line is put on, so an earlier difference is not blamed on a later line. Faults are gathered and
 * shown together at the end.
 */
import { expect, test } from 'vitest';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { GearSkills } from '#game/items/gearSkills';
import { GearTotal } from '#game/items/GearTotal';
import { between } from '#game/items/places';
import { Logics } from '#game/Logics';
import { pieceAt } from '#sandbox/gearLines';
import { isWorn } from '#sandbox/server/Bag';
import { startPlay } from '../play/startPlay';

test('what a line of gear gives is counted here as in the game: pieces, sets and what they raise each other by', async () => {
  const play = await startPlay();
  const { there } = play;
  // The cheats come before the bare values are read, so whatever they change is part of the base
  // and is not taken for a gift of the gear.
  for (const cheat of ['level 80', 'realmlevel 5', 'rebirth 50']) play.cheat(cheat);
  const faults: unknown[] = [];
  const worn: EquipLineName[] = [];
  // Some skills come with the pieces by themselves; some pieces count those of other lines.
  const { atk, def, life } = there.strength;
  // Flat gifts are added to the bare value first, then the percentages raise the sum, in
  // ten-thousandths. A bare 1000 with 200 flat and 500 in percent gives 1200 × 1.05 = 1260.
  const inGame = (): number[] => {
    const totals = worn.flatMap((name) => [new GearTotal(name), ...('skills' in equipLines[name] ? [new GearSkills(name, 100)] : [])]);
    const sum = (type: number): number => totals.reduce((all, total) => all + total.getAttribute(type), 0);
    return [[atk, P.PROPERTY_ATK, P.PROPERTY_ATK_PER], [def, P.PROPERTY_PHYDEF, P.PROPERTY_PHYDEF_PER], [life, P.PROPERTY_LIFE, P.PROPERTY_LIFE_PER]]
      .map(([bare, type, percent]) => (bare + sum(type)) * (1 + sum(percent) / 10_000));
  };
  const apart = (): number[] => {
    const game = inGame();
    return [there.strength.atk, there.strength.def, there.strength.life].map((value, i) => value - game[i]);
  };
  for (const name of Object.keys(equipLines) as EquipLineName[]) {
    if (!('fn' in equipLines[name])) continue;
    const before = apart();
    worn.push(name);
    // Types that do not exist or that the bag refuses are passed over. The same type may already
    // be worn elsewhere, hence the search from the end for one that is not worn.
    for (const position of between(equipLines[name])) {
      const type = pieceAt(position);
      if (type && there.bag.give(type)) there.bag.wear(there.bag.items.findLast((item) => item.type === type && !isWorn(item))!, position);
    }
    // The client's totals can be compared only when it has heard of all that is worn.
    await play.until(() => Logics.itemLogic.itemEquip.count === there.bag.items.filter(isWorn).length);
    const now = apart();
    // A drift of up to two points is let pass.
    if (now.some((value, k) => Math.abs(value - before[k]) > 2)) faults.push([name, before, now]);
  }
  play.stop();
  expect(faults).toEqual([]);
});
