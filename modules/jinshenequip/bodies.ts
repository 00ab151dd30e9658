import { listOf } from '#engine/counts';
import type { Gain } from '#game/data/gains';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { maybeNum, num, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import { equipLines } from '#game/items/equipLines';
import type { Gear } from '#game/items/growthSteps';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { lineGrowth, pillWorth } from '#game/items/lineGrowth';
import { pageRefusal } from '#game/items/places';
import { suits } from '#game/items/suits';

/** Levels of the golden bodies, by 1000 x body + level; `add` raises what the pieces of the body give, in 1/10000. */
export const bodyLevels = table('deputybodylev', {
  id: num,
  needitem: maybeNum,
  neednum: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  add: maybeNum,
});

const SLOTS = P.ITEMPOSITION_DEPUTYBODYEQUIPE1 - P.ITEMPOSITION_DEPUTYBODYEQUIPB1 + 1;
/** What a pellet adds to that share, and what a grade of fusion adds to the whole. */
const [PER_PELLET, PER_GRADE] = [200, 0.1];

export const bodies = equipLines.isJinShenSpecialEquip.pages.titles.map((name, i) => ({
  id: i + 1, name, type: 6, pill: ItemConst.JINSHENPELLET_START + i, worth: pillWorth.body,
  fused: JinShenEquipUtils.getTypeSkillEquipArr(i), last: P.ITEMPOSITION_DEPUTYBODYEQUIPB1 + SLOTS * (i + 1) - 1,
}));

/** What the bodies add to their pieces: by their levels and pellets, by how far the pieces are fused, and by a whole set of special ones. */
export const bodiesFor = (gear: Gear) => ({
  ...grownFor(gear),
  refusal: (body: number, _step: object, whose: Gear) => pageRefusal(equipLines.isJinShenSpecialEquip, body - 1, whose),
});

const grownFor = (gear: Gear) => lineGrowth(bodies, gear, {
  steps: bodyLevels,
  key: (body, level) => 1000 * body + level,
  also({ id, fused, last }, { eaten, star }) {
    const share = (bodyLevels.row(1000 * id + star)?.add ?? 0) + PER_PELLET * eaten;
    const special = listOf(last - fused.at(-1)!, (i) => gear.worn(last - i)?.equipsetid1 ?? 0);
    const { param0 = 0, param1 = 0, param2 = 0 } = skills.row(suits.row(Math.min(...special))?.magic1_1 ?? 0) ?? {};
    const ofSet = { atk: param0, def: param1, life: param2 };
    return fused.flatMap((position): Gain[] => {
      const piece = gear.worn(position);
      if (!piece) return [];
      const grade = JinShenEquipUtils.getEquipLev(gear.growth(position).param1).length;
      const more = (key: keyof typeof ofSet): number => (piece[key] ?? 0) * ((1 + (share + ofSet[key]) / 10_000) * (1 + PER_GRADE * grade) - 1);
      const gains: Gain[] = [[PropertyEnum.PROPERTY_ATK, more('atk')], [PropertyEnum.PROPERTY_PHYDEF, more('def')], [PropertyEnum.PROPERTY_LIFE, more('life')]];
      return gains.filter(([, value]) => value);
    });
  },
});
