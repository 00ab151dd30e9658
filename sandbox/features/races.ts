import { activityOf } from '#game/activity/activityTables';
import { asksRecharge, namesPlace, raceTiers, TargetContent } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { placed } from '#game/rank/tiers';
import type { SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { beginOf, races, rechargedIn, type Standing, standingsOf } from '../server/races';
import type { World } from '../server/World';
import { official, post } from './email';
import { ranked } from './rank';

const everyMs = 5000;
const looked = (world: World): { atMs: number } => world.shared('races', () => ({ atMs: 0 }));

/** Races of events: who is there, or comes back, after the end finds the prize of his place in the mail. */
export const feature: Feature = {
  recharged(player, amount) {
    for (const race of races(player.world)) {
      const from = beginOf(player.world, race);
      const own = from && standingIn(player.saved, race, from);
      if (!own || own.from !== from) continue;
      own.recharged = (own.recharged ?? 0) + amount;
      player.changed();
      activities.tell(player, activityOf(race.id));
    }
  },

  activities: {
    [TargetContent.race]: { tells: ({ saved, world }, { myvalue }, activity) => ({ myvalue2: myvalue, rechargeRMB: rechargedIn(saved, activities.main(world, activity)!, world) / 100 }) },
  },

  tick(world, nowMs) {
    const last = looked(world);
    if (nowMs < last.atMs + everyMs) return;
    last.atMs = nowMs;
    for (const race of races(world)) follow(world, race);
  },
};

const standingIn = (player: SavedPlayer, { id }: ActivityRow, from: number): Standing => (standingsOf(player)[activityOf(id)] ??= { from, place: 0 });

function follow(world: World, race: ActivityRow): void {
  const activity = activityOf(race.id);
  const from = beginOf(world, race);
  for (const player of world.players.values()) {
    const own = standingsOf(player.saved)[activity];
    if (!own || own.from === from) continue;
    delete standingsOf(player.saved)[activity];
    player.changed();
    award(player, race, own);
  }
  if (!from) return;
  const all = ranked(world, race.rank ?? 0);
  const scores = new Map(all.map(({ who, score }) => [who, score]));
  const valueOf = (who: SavedPlayer): number => (asksRecharge(race.fun) ? rechargedIn(who, race, world) : scores.get(who)!);
  const places = new Map<SavedPlayer, number>();
  placed(all.map(({ who }) => who), raceTiers(activities.rewards(world, activity), valueOf)).forEach((who, place) => who && places.set(who, place));
  for (const { who } of all) {
    const own = standingIn(who, race, from);
    const place = places.get(who) ?? 0;
    if (own.from !== from || own.place === place) continue;
    own.place = place;
    world.file.changed(who);
  }
}

function award(player: Player, race: ActivityRow, { place }: Standing): void {
  const row = place ? activities.rewards(player.world, activityOf(race.id)).find(({ condition = '' }) => namesPlace(condition, place)) : undefined;
  const [first, second] = rewardsOf(row?.items ?? '');
  if (!first) return;
  post(player, {
    type: official, title: race.name, sendName: 'Trang Chủ', content: `Hội đã tan. Đạo hữu về hạng ${place}, phần thưởng ở trong thư này.`,
    isHaveAttach: 1, itemID: first.item, itemCount: first.num, ...(second && { itemID2: second.item, itemCount2: second.num }),
  });
}
