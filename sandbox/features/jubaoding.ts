/*
 * Hands out the prizes of cauldrons, free of charge a limited number of times a day and for
 * tickets beyond that. Requests count cauldrons from 1, while the tables and counters here count
 * from 0. takeOne and takeAll decide how many free draws and tickets to use, and both leave the
 * payment, counters and prize to give. Each returns the text of a refusal or undefined, and the
 * action handlers show that text as a tip.
 */
import { ActionId } from '#game/net/ActionId';
import { StringId } from '#game/net/StringId';
import { VipCardType } from '#game/player/VipCardType';
import { CAULDRON, CauldronAct, CauldronAnswer, cauldronFunctions, cooldownMs, JuBaoDingConst as C, yieldTimes } from '#modules/jubaoding/cauldrons';
import { JuBaoDingStringTable as T } from '#modules/jubaoding/JuBaoDingStringTable';
import type { Feature } from '../server/Feature';
import { closedReason } from '../server/functions';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { longDate } from '../server/roleOf';
import { hasCard } from './account';
import { privilegesOf } from './valdprivilege';

/**
 * One level for each cauldron in order: the third opens at 55.
 */
const levels = [20, 40, 55, 70, 85];
const emblems = { 1: 'steel', 2: 'blue', 3: 'gold' } as const;

/**
 * made counts all draws of the day, free just those without a ticket, so tickets do not use up the
 * free allowance.
 */
const claims = (player: Player) => player.daily('cauldrons', () => ({ made: C.item.map(() => 0), free: C.item.map(() => 0) }));
/** When each was emptied last: the fire cools over midnight too. */
const emptied = (player: Player): number[] => player.memory('cauldrons', () => ({ lastMs: C.item.map(() => 0) })).lastMs;
/** The gold card brings some more. */
const byCard = 2;
const mostOf = (player: Player, i: number): number => C.awardChanceNormal[i] + (hasCard(player, VipCardType.VIP_GOLDEN_CARD) ? byCard : 0);
/**
 * Held at zero, since the allowance can shrink during the day: with 5 draws used and the card's
 * two gone, 3 - 5 would be negative.
 */
const leftOf = (player: Player, i: number): number => Math.max(0, mostOf(player, i) - claims(player).free[i]);

/** Cauldrons that fill again and again. */
export const feature: Feature = {
  functions: {
    JUBAODING: { name: 'Tụ Bảo Đỉnh', place: 'left', level: levels[0], icon: ['cauldron', 'gold'] },
    ...Object.fromEntries([2, 3, 4, 5].map((n) => [`JUBAODING${n}`, { name: T.tab_name[n - 1], level: levels[n - 1] }])),
  },
  pictures: {
    ...Object.fromEntries(
      Object.entries(emblems).flatMap(([state, tone]) =>
        [1, 2].map((kind) => [`jubaoding/img_ding${kind}_${state}.png`, { w: 280, h: 280, emblem: 'cauldron', tone }]),
      ),
    ),
    'jubaoding/img_tequan_2.png': { w: 120, h: 120, emblem: 'cauldron', tone: 'violet' },
    'jubaoding/img_tequan_4.png': { w: 120, h: 120, emblem: 'cauldron', tone: 'red' },
  },
  daily: { JUBAODING: { desc: 'Nhận báu vật trong đỉnh', exp: 10, times: 5, done: (player) => claims(player).made.reduce((sum, made) => sum + made, 0) } },
  publishes: { todayAwardJubaoding: (player) => Object.fromEntries(claims(player).made.map((made, i) => [i + 1, made])) },

  actions: {
    [CAULDRON]: (player, [act, cauldron]) => {
      if (act === CauldronAct.query) return tell(player);
      // Any other act leaves refusal undefined and passes without a word.
      const refusal = act === CauldronAct.take ? takeOne(player, cauldron - 1) : undefined;
      if (refusal) player.tip(refusal);
    },
    [ActionId.toAwardJuBaoDingPrizeAll]: (player, [cauldron]) => {
      const refusal = takeAll(player, cauldron - 1);
      if (refusal) player.tip(refusal);
    },
  },
};

function tell(player: Player): void {
  // The answer is text: a leading 0, then for each cauldron five fields joined by dashes, namely
  // last emptying, free draws left, 0, draws made and the allowance. An untouched cauldron with
  // three free draws reads 0-3-0-0-3.
  const { made } = claims(player);
  const last = emptied(player);
  player.answerText(
    StringId.juBaoDing,
    ['0', ...C.item.map((_, i) => [last[i] ? longDate(last[i]) : 0, leftOf(player, i), 0, made[i], mostOf(player, i)].join('-'))].join('|'),
  );
}

/**
 * An index without a function counts as closed, so a cauldron number outside the table stops here,
 * before the arrays are read with it.
 */
const closed = (player: Player, i: number): string | undefined => (cauldronFunctions[i] ? closedReason(player, cauldronFunctions[i]) : T.closed);

function takeOne(player: Player, i: number): string | undefined {
  const refusal = closed(player, i);
  if (refusal) return refusal;
  // A cauldron never emptied has a time of 0 and is cool at once.
  const isCool = player.world.nowMs >= emptied(player)[i] + cooldownMs(i);
  const isFree = leftOf(player, i) > 0 && isCool;
  // A ticket works on a hot cauldron too. Without one, the text tells whether waiting helps or the
  // day's draws are gone.
  if (!isFree && !player.bag.count(C.ticket[i])) return leftOf(player, i) > 0 ? T.tooEarly : T.none;
  // Exactly one of the two numbers is 1.
  const refused = give(player, i, Number(isFree), Number(!isFree));
  if (!refused) player.answer(ActionId.toAwardJuBaoDingPrizeAll, [CauldronAnswer.one, i + 1, leftOf(player, i), claims(player).made[i]]);
  return refused;
}

/** All that is left today, and all tickets. */
function takeAll(player: Player, i: number): string | undefined {
  const refusal = closed(player, i);
  if (refusal) return refusal;
  const { GM, day } = C.awardAllCondition[i];
  // Both conditions must be met, the level and the age of the server in days.
  if (levelsOf(player.saved).gm < GM || player.world.serverDay < day) return T.allLocked.replace('%1', String(GM)).replace('%2', String(day));
  // The cooldown is not asked here: the remaining free draws are taken together.
  const [free, tickets] = [leftOf(player, i), player.bag.count(C.ticket[i])];
  const refused = free + tickets ? give(player, i, free, tickets) : T.none;
  if (!refused) player.answer(ActionId.toAwardJuBaoDingPrizeAll, [CauldronAnswer.all, i + 1, claims(player).made[i]]);
  return refused;
}

/**
 * Makes the draws in one go. With 2 pieces a draw, 3 free draws and 4 tickets, the prize is 2 × 7
 * = 14 pieces before yieldTimes multiplies it.
 */
function give(player: Player, i: number, free: number, tickets: number): string | undefined {
  const prize: [number, number] = [C.item[i], C.awardPerNum[i] * (free + tickets) * yieldTimes(i, privilegesOf(player.saved))];
  // Room is checked before tickets are taken, so a full pack costs nothing.
  if (!player.bag.fits(prize)) return packIsFull;
  if (tickets && !player.bag.take(C.ticket[i], tickets)) return T.none;
  const day = claims(player);
  day.free[i] += free;
  day.made[i] += free + tickets;
  // Draws by ticket restart the cooldown as free ones do.
  emptied(player)[i] = player.world.nowMs;
  player.changed();
  player.bag.award(prize);
  return undefined;
}
