import { activityOf } from '#game/activity/activityTables';
import { namesPlace, TargetContent } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow } from '../server/activities';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { World } from '../server/World';
import { official, post } from './email';
import { ranked } from './rank';

/** The place that a player has, what he has recharged meanwhile, and when that race began. */
interface Place {
  from: number;
  place: number;
  recharged?: number;
}
const placesOf = (player: SavedPlayer): Record<number, Place> => memoryOf(player, 'races', () => ({}));
const everyMs = 5000;
const looked = (world: World): { atMs: number } => world.shared('races', () => ({ atMs: 0 }));

/** Races of events: who is there, or comes back, after the end finds his prize in the mail. Some ask for a recharge too. */
export const feature: Feature = {
  recharged(player, amount) {
    for (const race of races(player.world)) {
      const from = beginOf(player.world, race);
      const own = from && ownPlace(player.saved, race, from);
      if (!own || own.from !== from) continue;
      own.recharged = (own.recharged ?? 0) + amount;
      player.changed();
      activities.tell(player, activityOf(race.id));
    }
  },

  activities: {
    [TargetContent.race]: { tells: ({ saved }, _, activity) => ({ rechargeRMB: inThousands(placesOf(saved)[activity]) }) },
  },

  tick(world, nowMs) {
    const last = looked(world);
    if (nowMs < last.atMs + everyMs) return;
    last.atMs = nowMs;
    for (const race of races(world)) follow(world, race);
  },
};

const races = (world: World): ActivityRow[] => activities.all(world).filter(({ rank }) => rank);

/** When the race that runs now began; 0 when none does. */
const beginOf = (world: World, { id }: ActivityRow): number => (activities.runs(world, activityOf(id)) ? activities.window(world, activityOf(id))!.from : 0);

/** Who has not been given the last prize yet keeps his place for it. */
const ownPlace = (player: SavedPlayer, { id }: ActivityRow, from: number): Place => (placesOf(player)[activityOf(id)] ??= { from, place: 0 });

const inThousands = (own: Place | undefined): number => (own?.recharged ?? 0) / 100;

function follow(world: World, race: ActivityRow): void {
  const activity = activityOf(race.id);
  const from = beginOf(world, race);
  for (const player of world.players.values()) {
    const own = placesOf(player.saved)[activity];
    if (!own || own.from === from) continue;
    delete placesOf(player.saved)[activity];
    player.changed();
    award(player, race, own);
  }
  if (!from) return;
  for (const [i, { who }] of ranked(world, race.rank ?? 0).entries()) {
    const own = ownPlace(who, race, from);
    if (own.from !== from || own.place === i + 1) continue;
    own.place = i + 1;
    world.file.changed(who);
  }
}

function award(player: Player, race: ActivityRow, own: Place): void {
  const { place } = own;
  const row = activities.rewards(player.world, activityOf(race.id)).find(({ condition = '' }) => namesPlace(condition, place));
  if (inThousands(own) < (Number(row?.condition1) || 0)) return;
  const [first, second] = rewardsOf(row?.items ?? '');
  if (!first) return;
  post(player, {
    type: official, title: race.name, sendName: 'Trang Chủ', content: `Hội đã tan. Đạo hữu về hạng ${place}, phần thưởng ở trong thư này.`,
    isHaveAttach: 1, itemID: first.item, itemCount: first.num, ...(second && { itemID2: second.item, itemCount2: second.num }),
  });
}
