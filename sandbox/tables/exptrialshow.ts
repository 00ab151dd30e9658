import { ItemResource } from '#game/items/ItemResource';
import type { trialFloors } from '#modules/exptest/trial';
import { trialMaster, trialMasters } from '../towers';
import { forgeStone } from './itemtype.forge';
import { rows as levels } from './levupexp';
import { rows as monsters } from './monstertype.towers';
import type { RowFor, Rows } from './Tables';
import { realmName } from './upmoxiulev';

/** What a floor brings, in levels of its master: a win, and a sweep that ends with it. Doubled for KNB it costs what as much experience does in pills. */
const WIN = 0.25;
const SWEEP = 0.5;
const share = (level: number, part: number): number => 100 * Math.round((part * (levels[level]?.exp ?? 0)) / 100);

/** From these floors on each asks for one more realm, that of those who beat its master: the later ones stand far apart, and combat power alone isn't enough. */
const risesAt = [4, 7, 10, 13, 16, 16, 16, 17, 20, 23];

/** The floors of the trial for experience: each adds to the sweeps what they lack for its own level. */
export const rows: Rows<RowFor<typeof trialFloors>> = Object.fromEntries(trialMasters.map(([, level], i) => {
  const floor = i + 1;
  const realm = risesAt.filter((from) => from <= floor).length;
  return [floor, {
    id: floor, entercondition: realm, enterconditiontext: realm ? `Cần ${realmName(realm)}` : 'Không cần cảnh giới', softcondition: monsters[trialMaster(floor)].fightpower!,
    itemtype1: ItemResource.SPECIAL_EXP, itemnum1: share(level, WIN), itemtype2: forgeStone, itemnum2: 5 + floor, sweepitemnum: share(level, SWEEP) - share(trialMasters[i - 1]?.[1] ?? 0, SWEEP),
  }];
}));
