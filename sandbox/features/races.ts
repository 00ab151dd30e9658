/*
 * Ranks the players of each race and mails a prize when a player's standing belongs to a race that
 * is over. A standing carries the start of its race, the place and whether it was paid; comparing
 * that start with the current one tells old from live. At most once in five seconds the tick goes
 * through the races, first paying old standings and then ranking anew. Recharges in between are
 * added to the live standing.
 */
import { activityOf } from '#game/activity/activityTables';
import { TargetContent } from '#game/activity/targets';
import { rewardsOf } from '#game/items/rewards';
import { placed, type Tier } from '#game/rank/tiers';
import type { SavedPlayer } from '../players/PlayerFile';
import { activities, type ActivityRow, servedBy } from '../server/activities';
import { countsRecharge, placesOf } from '../server/eventRules';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { perUnit } from '../server/purchases';
import { beginOf, races, rechargedIn, type Standing, standingsOf } from '../server/races';
import type { World } from '../server/World';
import { attached, official, post } from './email';
import { ranked } from './rank';

/** Prizes of a race come by themselves. */
export const BY_MAIL = 'Phần thưởng gửi qua thư khi cuộc đua kết thúc';
/**
 * A round ranks players from the whole file, so it does not run on each tick.
 */
const everyMs = 5000;
const looked = (world: World): { atMs: number } => world.shared('races', () => ({ atMs: 0 }));

/** Races of events: who is there, or comes back, after the end finds the prize of his place in the mail. */
export const feature: Feature = {
  recharged(player, amount) {
    for (const race of races(player.world)) {
      const from = beginOf(player.world, race);
      // Without a start no race is on and nothing is booked. Otherwise the standing is made here
      // if needed, so a recharge counts even before the first ranking.
      const own = from && standingIn(player.saved, race, from);
      // This is an unpaid standing of an earlier race; new money must not be added to it.
      if (!own || own.from !== from) continue;
      own.recharged = (own.recharged ?? 0) + amount;
      player.changed();
      activities.tell(player, activityOf(race.id));
    }
  },

  activities: {
    [TargetContent.race]: {
      refuses: () => BY_MAIL,
      tells: ({ saved, world }, { myvalue }, activity) => ({
        myvalue2: myvalue,
        rechargeRMB: rechargedIn(saved, activities.main(world, activity)!, world) / 100,
      }),
    },
  },

  tick(world, nowMs) {
    const last = looked(world);
    if (nowMs < last.atMs + everyMs) return;
    last.atMs = nowMs;
    for (const race of races(world)) follow(world, race);
  },
};

/**
 * Gives the standing for the race begun at `from`. An unpaid one of an earlier race comes back
 * unchanged, since replacing it would lose the prize; a paid or missing one is replaced at place
 * 0. Callers must therefore compare `from` before they write.
 */
function standingIn(player: SavedPlayer, { id }: ActivityRow, from: number): Standing {
  const standings = standingsOf(player);
  const own = standings[activityOf(id)];
  return own && (own.from === from || !own.isPaid) ? own : (standings[activityOf(id)] = { from, place: 0 });
}

function follow(world: World, race: ActivityRow): void {
  const activity = activityOf(race.id);
  const from = beginOf(world, race);
  for (const player of world.players.values()) {
    const own = standingsOf(player.saved)[activity];
    if (!own || own.isPaid || own.from === from) continue;
    // Set before the award, so a standing that brings no prize is settled as well and not taken up
    // again.
    own.isPaid = true;
    player.changed();
    award(player, race, own);
  }
  // Old standings are paid even when no race is on; ranking needs a start.
  if (!from) return;
  // Those whom nobody plays get no prize: they are ranked once somebody else would have a place without them.
  const played = placesIn(world, race, world.file.all().filter(({ account }) => account));
  // The ranking of those with an account is a test first. If one of them gets a place, everybody
  // is ranked together; if not, this first result stands and the others stay out of it.
  const { all, places } = played.places.size ? placesIn(world, race) : played;
  const isTold = servedBy(world, race.contenttype).race;
  for (const { who } of all) {
    const own = standingIn(who, race, from);
    const place = places.get(who) ?? 0;
    // Unchanged places cause no write. A standing of an earlier race is left alone, because its
    // place still decides a prize.
    if (own.from !== from || own.place === place) continue;
    own.place = place;
    world.file.moved(who);
    const player = isTold && world.players.get(who.id);
    if (player) activities.tell(player, activity);
  }
}

/** Who has a score in a race, and the places that bring something. */
function placesIn(world: World, race: ActivityRow, among?: SavedPlayer[]): { all: readonly { who: SavedPlayer }[]; places: ReadonlyMap<SavedPlayer, number> } {
  const all = ranked(world, race.rank ?? 0, among);
  const scores = new Map(all.map(({ who, score }) => [who, score]));
  // Scores set the order; values decide whether a tier is reached. They differ where the race
  // counts recharges.
  const values = countsRecharge(race) ? new Map(all.map(({ who }) => [who, rechargedIn(who, race, world)])) : scores;
  const places = new Map<SavedPlayer, number>();
  const rows = activities.rewards(world, activityOf(race.id));
  // Tiers come from the rules of the content type, or else from the reward rows, where the bar is
  // perUnit x condition1. Without a condition the bar is 0. Places that stay empty are skipped.
  placed(
    all.map(({ who }) => who),
    servedBy(world, race.contenttype).race?.places(rows, (who) => scores.get(who)!) ?? rows.map((row): Tier<SavedPlayer> => ({
      ...placesOf(row), isForAll: true, reaches: (who) => values.get(who)! >= perUnit * Number(row.condition1 || 0),
    })),
  ).forEach((who, place) => who && places.set(who, place));
  return { all, places };
}

function award(player: Player, race: ActivityRow, { place }: Standing): void {
  const rows = activities.rewards(player.world, activityOf(race.id));
  const { race: rules } = servedBy(player.world, race.contenttype);
  // Place 0 means unranked and finds no row. Without special rules the range decides: place 5
  // falls to a row from 4 to 10.
  const row = place ? rules ? rules.rowFor(rows, place) : rows.find((one) => placesOf(one).from <= place && placesOf(one).to >= place) : undefined;
  const prizes = rewardsOf(row?.items ?? '');
  if (!prizes.length) return;
  post(player, {
    type: official, title: race.name, sendName: 'Trang Chủ', content: `Cuộc đua đã khép lại. Đạo hữu về hạng ${place}, phần thưởng ở trong thư này.`,
    isHaveAttach: 1, ...attached(prizes),
  });
}
