/*
 * Turns six steps into rows 11 to 16, whose book reward grows by ten a step, from 10 to 60.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { BookTask } from '#modules/flashsales/packs';
import { skillBook } from './magiceffecttype';
import type { Rows } from './Tables';
import { realmName } from './upmoxiulev';

/**
 * Place decides both the key and the reward, so moving a step changes what it pays. The realm
 * steps carry req in place of type and vlaue.
 */
const steps = [
  { type: BookTask.level, vlaue: 20, describe: 'Đạt cấp 20', function: String(F.EXPTEST) }, { type: BookTask.level, vlaue: 40, describe: 'Đạt cấp 40', function: String(F.SHI_LIAN_DA_TING) },
  { req: 201, describe: `Cảnh Giới đạt ${realmName(1)}`, function: String(F.MOXIU) }, { type: BookTask.recharged, vlaue: 6, describe: 'Hôm nay nạp 6K Xu', function: String(F.RECHARGEENTRANCE) },
  { type: BookTask.level, vlaue: 80, describe: 'Đạt cấp 80', function: String(F.FIGHTBOSS) }, { req: 202, describe: `Cảnh Giới đạt ${realmName(2)}`, function: String(F.MOXIU) },
];

/** Skill books for nothing. */
export const rows: Rows = Object.fromEntries(steps.map((step, i) => [11 + i, { id: 11 + i, rewards: `${skillBook}*${10 * (i + 1)}`, ...step }]));
