import type { Gain } from '#game/data/gains';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { fixedRows, maybeNum, num, table } from '#game/data/table';
import { ItemResource } from '#game/items/ItemResource';
import type { CollectionForm, Owned } from '#game/looks/collection';
import { moneyName } from '#game/shop/costs';

/** Levels of the tree, 0 among them. What a level gives is told as a whole; each fifth brings one of six bonuses. */
export const treeLevels = table('putitreeuplev', {
  id: num, needitem1: maybeNum, neednum1: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum,
  /** Of the six bonuses, in 1/10000. */
  expadd: maybeNum, xiuweiadd: maybeNum, moneyadd: maybeNum, atkPercent: maybeNum, defPercent: maybeNum, lifePercent: maybeNum,
  /** The bonus that the next fifth level brings, from 1, and its size. */
  showtype: maybeNum, addvalue: maybeNum,
});

/** The columns of the six bonuses: of what is earned the thing, else what players call it. */
export const treeBonuses = [
  ['expadd', ItemResource.SPECIAL_EXP],
  ['xiuweiadd', ItemResource.XIUWEI],
  ['moneyadd', ItemResource.SPECIAL_EMONEY2],
  ['atkPercent', 'Công'],
  ['defPercent', 'Thủ'],
  ['lifePercent', 'HP'],
] as const;
/** By the kind of the bonus, from 1. */
export function bonusName(kind: number): string {
  const [, of] = treeBonuses[kind - 1] ?? [];
  return typeof of === 'number' ? moneyName(of) : of ?? '';
}
export const TREE = 1;
export const PER_BONUS = 5;

/** The one tree, with its level as star. */
export const treeForm: CollectionForm<{ id: number; name: string }, Owned> = {
  rows: fixedRows([{ id: TREE, name: 'Thần Thụ Bồ Đề' }]),
  steps: treeLevels,
  key: (_tree, level) => level,
  brings(_tree, level): readonly Gain[] {
    const { atk = 0, def = 0, life = 0, atkPercent = 0, defPercent = 0, lifePercent = 0 } = treeLevels.row(level) ?? {};
    return [
      [P.PROPERTY_ATK, atk],
      [P.PROPERTY_PHYDEF, def],
      [P.PROPERTY_LIFE, life],
      [P.PROPERTY_ATK_PER, atkPercent],
      [P.PROPERTY_PHYDEF_PER, defPercent],
      [P.PROPERTY_LIFE_PER, lifePercent],
    ];
  },
};
