import { activityOf } from '#game/activity/activityTables';
import { namesPlace } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { official, post } from './email';
import { ranked } from './rank';

/** The place that a player has, and when that race began. */
interface Place {
  from: number;
  place: number;
}
const placesOf = (player: SavedPlayer): Record<number, Place> => memoryOf(player, 'races', () => ({}));
const everyMs = 5000;
const looked = (world: World): { atMs: number } => world.shared('races', () => ({ atMs: 0 }));

/** Races of events: who is there, or comes back, after the end finds his prize in the mail. */
export const feature: Feature = {
  tick(world, nowMs) {
    const last = looked(world);
    if (nowMs < last.atMs + everyMs) return;
    last.atMs = nowMs;
    for (const race of activities.all(world)) if (race.rank) follow(world, race, race.rank);
  },
};

function follow(world: World, race: ActivityRow, type: number): void {
  const activity = activityOf(race.id);
  const from = activities.runs(world, activity) ? activities.window(world, activity)!.from : 0;
  for (const player of world.players.values()) {
    const own = placesOf(player.saved)[activity];
    if (!own || own.from === from) continue;
    delete placesOf(player.saved)[activity];
    player.changed();
    award(player, race, own.place);
  }
  if (!from) return;
  // Who has not been given the last prize yet keeps his place for it.
  for (const [i, { who }] of ranked(world, type).entries()) {
    const own = (placesOf(who)[activity] ??= { from, place: 0 });
    if (own.from !== from || own.place === i + 1) continue;
    own.place = i + 1;
    world.file.changed();
  }
}

function award(player: Player, race: ActivityRow, place: number): void {
  const row = activities.rewards(player.world, activityOf(race.id)).find(({ condition = '' }) => namesPlace(condition, place));
  const [first, second] = rewardsOf(row?.items ?? '');
  if (!first) return;
  post(player, {
    type: official, title: race.name, sendName: 'Trang Chủ', content: `Hội đã tan. Đạo hữu về hạng ${place}, phần thưởng ở trong thư này.`,
    isHaveAttach: 1, itemID: first.item, itemCount: first.num, ...(second && { itemID2: second.item, itemCount2: second.num }),
  });
}
