/*
 * Gives a player back what went undone yesterday and turns time spent away into experience.
 * Leaving stamps the clock, and the next login turns that stamp into stored seconds that a later
 * request cashes in. Missed activities come from the other features, each of which may offer a
 * count and a worth by id. What has been taken back is kept in a daily record, so the remainder is
 * worked out afresh for each answer.
 */
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { AWAY, expOf, HOUR_S, MISSED, MissedAct, MissedAnswer, missedRows } from '#modules/findresource/missed';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import type { LevelRow } from '../tables/levupexp';

/** Longer away brings no more. */
const mostHours = 24;

/**
 * A leftMs of 0 means no absence is waiting to be counted.
 */
const away = (player: Player) => player.memory('away', () => ({ leftMs: 0, seconds: 0 }));
const taken = (player: Player) => player.daily('missed', () => ({ byId: {} as Record<number, number> })).byId;

/** What was left undone yesterday can be had back, and what the time away has brought. */
export const feature: Feature = {
  functions: {
    FINDRESOURCE: { name: 'Tìm Lại Tài Nguyên', level: 20 },
    LABORFINDRESOURCE: { name: 'Lễ Tìm Lại', place: 'festivals', level: 20, icon: ['open-treasure-chest', 'jade'] },
  },

  leave(player) {
    away(player).leftMs = player.world.nowMs;
    player.changed();
  },
  login(player) {
    const time = away(player);
    // Unclaimed time adds up under the cap: 20 hours stored and 6 more away give 24. A clock that
    // went backwards adds nothing, and clearing leftMs below keeps one absence from counting
    // twice.
    if (time.leftMs)
      time.seconds = Math.min(mostHours * HOUR_S, Math.max(0, time.seconds) + Math.max(0, Math.floor((player.world.nowMs - time.leftMs) / 1000)));
    time.leftMs = 0;
  },

  actions: {
    [MISSED]: (player, [act, id, times, isPaid]) => {
      if (act === MissedAct.query) for (const row of missedRows.rows()) tell(player, row.id);
      else if (act === MissedAct.away) player.answer(MISSED, [MissedAnswer.away, away(player).seconds]);
      else if (act === MissedAct.takeAway) takeAway(player);
      else if (act === MissedAct.take) {
        const refusal = take(player, id, times, isPaid === 1);
        if (refusal) player.tip(refusal);
        tell(player, id);
      }
    },
  },
};

const kindOf = (player: Player, id: number) => player.world.features.find(({ missed }) => missed?.[id])?.missed?.[id];
/** Who is new today had no yesterday. */
const missedTimes = (player: Player, id: number): number =>
  player.saved.createdMs >= player.world.nowMs - player.world.dayTimeMs ? 0 : Math.max(0, kindOf(player, id)?.times(player) ?? 0);

function tell(player: Player, id: number): void {
  if (id === AWAY) return;
  const gone = taken(player)[id] ?? 0;
  player.answer(MISSED, [MissedAnswer.record, id, Math.max(0, missedTimes(player, id) - gone), gone]);
}

/** Gives so many missed times back, or tells why not. */
function take(player: Player, id: number, times: number, isPaid: boolean): string | undefined {
  const row = missedRows.row(id);
  const gone = taken(player)[id] ?? 0;
  // With 3 missed and 1 already taken, 2 passes and 3 is refused. Paying is possible only where
  // the row has a yb price.
  if (!row || id === AWAY || !Number.isInteger(times) || times < 1 || times > missedTimes(player, id) - gone || (isPaid && !row.yb))
    return 'Không có gì để tìm lại';
  const worth: readonly Reward[] = kindOf(player, id)?.worth?.(player) ?? rewardsOf(row.item ?? '');
  // Paying doubles the prize: 5 of an item for 2 times gives 20 instead of 10.
  const prizes = worth.map(({ item, num }): [number, number] => [item, num * times * (isPaid ? 2 : 1)]);
  if (!player.bag.fits(...prizes)) return packIsFull;
  const price = [
    ...(row.needitem ? [{ item: row.needitem, num: times }] : []),
    ...(isPaid ? [{ item: ItemResource.SPECIAL_EMONEY, num: row.yb! * times }] : []),
  ];
  // Room is checked before this, so a full pack costs nothing; nothing is recorded until the
  // payment has gone through.
  if (price.length && !player.bag.pay(price)) return 'Không đủ vật phẩm';
  taken(player)[id] = gone + times;
  player.changed();
  player.bag.award(...prizes);
  return undefined;
}

function takeAway(player: Player): void {
  const time = away(player);
  // Only whole hours pay. The seconds are cleared entirely, so one second short of two hours gives
  // one hour and keeps no remainder.
  const hours = Math.floor(time.seconds / HOUR_S);
  time.seconds = 0;
  player.changed();
  if (hours) player.gainExp(hours * expOf(AWAY, player.world.rows<LevelRow>('levupexp')[player.level].standardexp ?? 0)!);
}
