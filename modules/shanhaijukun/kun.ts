import { monstertype } from '#game/actors/actorTables';
import { type Gain, gainsOf } from '#game/data/gains';
import { fixedRows, maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { skills } from '#game/fight/skills';
import type { CollectionForm } from '#game/looks/collection';

/** Steps of the Kun, ten stars a level: what each costs, and what every star adds. */
export const kunSteps = table('shanhaikunstar', {
  id: num,
  needitem: maybeNum,
  needitemnum: maybeNum,
  needitem2: maybeNum,
  needitemnum2: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
});
/** Its looks, by their type: what a level of each costs and adds. `rid`: the monster type whose figure it is, and whose name it has without one of its own. */
const kunLooks = table('shanhaikunhuaxinglev', {
  id: num,
  name: maybeText,
  type: maybeNum,
  needitem: maybeNum,
  neednum: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  rid: num,
  maxlev: maybeNum,
});
type KunLook = RowOf<typeof kunLooks>;

/** There is one Kun, with one skill. */
export const KUN = 1;
export const SKILL = 8002;
export const maxStar = 10;
/** Looks whose last level no row tells. */
const ENDLESS = 999;

export const nameOf = ({ name, rid }: KunLook): string => name || (monstertype.row(rid)?.name ?? '');
const times = (gains: readonly Gain[], count: number): Gain[] => gains.map(([type, value]): Gain => [type, value * count]);

export const kun: CollectionForm = {
  rows: fixedRows([{ id: KUN, name: 'Cự Côn', type: 6 }]),
  steps: kunSteps,
  key: (_, star) => star,
  silver: 'needitem',
  brings: (_, star) => times(gainsOf(kunSteps.row(star)), star),
};

export const looks: CollectionForm<KunLook> = {
  rows: kunLooks,
  called: nameOf,
  steps: () => kunLooks,
  // Every level costs and adds the same.
  key: (id) => id,
  grows: 'levels',
  from: () => 1,
  top: ({ maxlev }) => maxlev || ENDLESS,
  brings: (id, level) => times(gainsOf(kunLooks.row(id)), level),
};

export const skill: CollectionForm = {
  rows: fixedRows([{ id: SKILL, name: 'Thôn Thiên', type: 6 }]),
  steps: skills,
  key: (type, level) => 1000 * type + level,
};
