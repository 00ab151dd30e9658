import { ItemResource } from '#game/items/ItemResource';
import type { trialFloors } from '#modules/exptest/trial';
import { trialMaster, trialMasters } from '../towers';
import { forgeStone } from './itemtype.forge';
import { rows as levels } from './levupexp';
import { rows as monsters } from './monstertype.towers';
import type { RowFor, Rows } from './Tables';
import { realmName } from './upmoxiulev';

const WIN = 0.25;
const SWEEP = 0.03;
const share = (level: number, part: number): number => 100 * Math.round((part * (levels[level].exp ?? 0)) / 100);

/** The realm of those who beat a floor's master: the later ones stand far apart, and combat power alone isn't enough for them. */
const realmFor = (floor: number): number => (floor <= 15 ? Math.floor((floor - 1) / 3) : Math.min(10, 7 + Math.floor((floor - 14) / 3)));

/** The floors of the trial for experience: a win brings a quarter of a level, and each sweep a little of it. */
export const rows: Rows<RowFor<typeof trialFloors>> = Object.fromEntries(trialMasters.map(([, level], i) => {
  const floor = i + 1;
  const realm = realmFor(floor);
  return [floor, {
    id: floor, entercondition: realm, enterconditiontext: realm ? `Cần ${realmName(realm)}` : 'Không cần cảnh giới', softcondition: monsters[trialMaster(floor)].fightpower!,
    itemtype1: ItemResource.SPECIAL_EXP, itemnum1: share(level, WIN), itemtype2: forgeStone, itemnum2: 5 + floor, sweepitemnum: share(level, SWEEP),
  }];
}));
