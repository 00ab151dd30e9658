/*
 * Shows the player his counters for summons and challenges, and holds back a gift until he has
 * drawn often enough. That gift's own condition2 is compared with the counter of another activity,
 * read through summonsOf.
 */
import { FestivalContent } from '#game/activity/festivals';
import { BeastContent } from '#modules/shengshouxianshi/contents';
import { activities } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

/**
 * Key of the activity whose counter holds the draws.
 */
const summons = 1710;

/** The draws of the beasts' hunt since the event began. */
const summonsOf = (player: Player): number => activities.counted(player, summons).myvalue;

/** The days of the holy beasts. */
export const feature: Feature = {
  functions: { SHENGSHOUXIANSHI: { name: 'Thánh Thú', place: 'festivals', level: 130, icon: ['unicorn', 'violet'], activitytime: 1 } },
  pictures: { 'shengshouxianshiact1/img_sszb_s1.png': { w: 240, h: 32, text: 'Động Thánh Thú Tầng 1' } },
  activities: {
    [FestivalContent.summons]: { tells: (_player, { myvalue }) => ({ turnTimes: myvalue }) },
    [BeastContent.summoned]: { refuses: (player, { condition2 }) => (summonsOf(player) >= Number(condition2) ? undefined : 'Chưa đủ lượt triệu hồi') },
    [BeastContent.challenges]: { tells: (_player, { myvalue }) => ({ fightTimes: myvalue }) },
  },
};
