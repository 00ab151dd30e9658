/*
 * Runs a contest of guilds over two lands joined by a gate, each with one monster. Damage and
 * kills give points through the event, and bringing down a monster writes the killer's guild into
 * the kept holders. When the event closes, the holder of the inner monster becomes the guild that
 * is shown to everybody, and the holders are emptied for the next contest. Points may be fractions
 * and are rounded down when they are told or paid.
 */
import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { FactionVieConst } from '../../modules/factionvie/FactionVieConst';
import {
  contestEnd, contestGains, contestLand, contestPoints, contestState, FactionVieAct as Act, monsterOwners, showcase,
} from '../../modules/factionvie/FactionVieRecords';
import { prizeOfRank } from '../../modules/factionvie/prizes';
import { summon } from '../server/eventBosses';
import { eventOf, type EventRun, rankedGuilds } from '../server/events';
import type { Feature } from '../server/Feature';
import { guildOf, guildRefusal, guilds, leaderOf, withId } from '../server/guilds';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { byAct } from '../server/requests';
import { longDate } from '../server/roleOf';
import type { World } from '../server/World';

const fun = GameFunNumber.FACTIONVIE;
const { FACTIONVIE_ONE: outer, FACTIONVIE_TWO: inner } = MapIdConst;
const { bind, statue } = FactionVieConst;
const [fights, over] = [3, 4];
/**
 * Rivals are drawn from this many guilds at the head of the list.
 */
const rivalGuilds = 4;
/** So much damage is a point; so much whoever brings down a foe, and who takes a monster. */
const perPoint = 1000;
const forFoe = 20;
const forMonster = 100;
const returnMs = 20_000;
const shown = 3;
/** A gate takes so long. */
const gateMs = 2000;
/** What a point is worth besides. */
const [expPerPoint, silverPerPoint] = [500, 50];

interface Kept {
  /** Who holds which monster in this contest, by its type. */
  holders: Record<number, number>;
  /** Three of the guild that holds the lands since the last one. */
  team: number[];
  /**
   * The guild that won last, or 0 as long as none has.
   */
  guild: number;
}

/**
 * The object is changed in place, so whoever alters it calls world.changed() afterwards.
 */
const kept = (world: World): Kept => world.memory<Kept>('factionvie', () => ({ holders: {}, team: [], guild: 0 }));
const runs = (world: World): EventRun => eventOf(world, fun);
/**
 * 0 stands for no guild, so code that compares two of these has to rule out 0 itself.
 */
const guildIn = (world: World, id: number): number => guildOf(world, id)?.id ?? 0;
/**
 * When each player last went through the gate. The weak keys do not hold on to players who are
 * gone.
 */
const passed = new WeakMap<Player, number>();

/** Guilds contend for two lands: whoever brings down its monster holds it, and who holds the inner one in the end has won. */
export const feature: Feature = {
  // Whoever may come to hold the lands
  pictures: Object.fromEntries([133, 131, 129].map((npc, i) => [`factionvie/img_shade${i + 1}.png`, { w: 280, h: 280, shade: `npc/${npc}` }])),
  functions: { FACTIONVIE: { name: 'Tranh Lãnh Địa', level: 20, place: 'trials', icon: ['flying-flag', 'gold'] } },
  events: {
    [fun]: {
      map: [outer, inner], phases: [[fights, 0]], over, rivals: 20, ranking: 3, prizes: 'Imperialpointawards', told: tell,
      suits: ({ id }, world) => guilds(world).all.slice(0, rivalGuilds).some((guild) => guild === guildOf(world, id)),
      side: (id, world) => guildIn(world, id),
      // Some for the monster, some on the way to it.
      rivalsAt: (room) => room.camps.slice(0, 3),
      refusal: guildRefusal,
      // The test for more than 0 matters: a monster brought down by someone without a guild has
      // holder 0, and without the test it would be a friend to everybody who has no guild.
      opens: (room) => {
        // What the own guild holds is its friend.
        room.spares = (attacker, victim) =>
          victim instanceof Monster && kept(room.world).holders[victim.table.id] === guildIn(room.world, attacker.id) && guildIn(room.world, attacker.id) > 0;
        summon(room, room.id === outer ? bind : statue, returnMs);
      },
      // Comes on top of the points for damage: 100 for a monster, 20 for anybody else.
      worth: (_killer, victim) => (victim instanceof Monster ? forMonster : forFoe),
      // Fractions are kept: 2500 damage to a monster gives 2.5 points. Damage to players and
      // rivals gives none.
      harm: (_attacker, victim, damage) => (victim instanceof Monster ? damage / perPoint : 0),
      closes,
      // With 120.5 points this is 6025 silver and, for one who has left, 60250 experience. Below
      // one point neither is paid, but the prize of the rank is still added.
      ends: (event, { id, points }, rank) => [
        ...(points >= 1 ? [{ item: ItemResource.SPECIAL_EMONEY2, num: Math.floor(silverPerPoint * points) }] : []),
        // Who is still there has it already.
        ...(points >= 1 && !event.players.some((player) => player.id === id)
          ? [{ item: ItemResource.SPECIAL_EXP, num: Math.floor(expPerPoint * points) }]
          : []),
        ...prizeOfRank(rank),
      ],
    },
  },

  commands: {
    [Commands.MSG_FACTIONVIE]: byAct({
      [Act.state]: (player) => runs(player.world).asked(player),
      [Act.enter]: (player) => runs(player.world).enter(player),
      [Act.leave]: (player) => runs(player.world).leave(player),
      [Act.gains]: tellGains,
      [Act.showcase]: tellShowcase,
      [Act.transfer]: transfer,
      // 3 is the inner land; anywhere else, even without a room, answers 2.
      [Act.land]: (player) => {
        const { points, taken } = runs(player.world).scoreOf(player);
        player.send(
          Commands.MSG_FACTIONVIE,
          contestLand,
          { land: player.room?.id === inner ? 3 : 2, points: { jifennum: Math.floor(points), pointindex: taken } },
          Act.land,
        );
      },
      [Act.claim]: (player) => runs(player.world).claim(player),
    }),
  },

  /** What one held is the other's: in this contest, and since the last one. */
  merged(world, from, into) {
    // Both places that hold a guild's id are rewritten. The team holds ids of members, so it
    // stays.
    const state = kept(world);
    for (const [monster, guild] of Object.entries(state.holders)) if (guild === from.id) state.holders[Number(monster)] = into.id;
    if (state.guild === from.id) state.guild = into.id;
    world.changed();
  },

  killed(killer, victim) {
    const { world } = victim;
    if (!(victim instanceof Monster) || (victim.table.id !== bind && victim.table.id !== statue)) return;
    // The last kill counts and replaces the holder before it. A killer without a guild writes 0,
    // and tellOwners then leaves the monster out.
    kept(world).holders[victim.table.id] = guildIn(world, killer.id);
    world.changed();
    for (const player of runs(world).players) tellOwners(player);
  },
};

/** Through the gate, into the other land of the same contest. */
function transfer(player: Player): void {
  // Passes on just those who stand in one of the contest's rooms, and at most once in two seconds.
  const { room, world } = player;
  const event = runs(world);
  if (!room || !event.rooms.includes(room) || world.nowMs - (passed.get(player) ?? 0) < gateMs) return;
  // Noted before entering, so the wait runs from the attempt.
  passed.set(player, world.nowMs);
  event.enter(player, room.id === outer ? inner : outer);
}

/**
 * Names the winner, keeps three of its members for the showcase, and pays experience to those
 * still present.
 */
function closes(event: EventRun): void {
  const { world } = event;
  const state = kept(world);
  // `||` catches 0 as well as a missing holder: if nobody holds the inner monster, the guild
  // ranked first wins.
  const guild = withId(world, state.holders[statue] || (rankedGuilds(event)[0]?.id ?? 0));
  // The winner's members in the order of the ranking. Without a winner the test is undefined for
  // everyone and the list stays empty.
  const best = event.ranking.filter(({ id }) => guild?.members.some((member) => member.id === id));
  // Without a winner the guild and team of the last contest stay.
  if (guild) {
    // Ranked members come first, then the leader, then the rest; the set drops repeats but keeps
    // the first place of each. With 7 and 4 ranked, leader 4 and members 4, 7, 9, the team is 7,
    // 4, 9.
    const members = [...best.map(({ id }) => id), leaderOf(guild).id, ...guild.members.map(({ id }) => id)];
    assign(state, { guild: guild.id, team: [...new Set(members)].slice(0, shown) });
  }
  // Must come after the winner was read from the holders above.
  state.holders = {};
  world.changed();
  for (const player of event.players) {
    player.gainExp(Math.floor(expPerPoint * event.scoreOf(player).points));
    // Names the winner's best player; if none of its members is ranked, the best of the whole
    // contest.
    player.send(
      Commands.MSG_FACTIONVIE,
      contestEnd,
      { team: guild?.name ?? '', player: (best[0] ?? event.ranking[0])?.name ?? '', rank: event.rankOf(player) },
      Act.settlement,
    );
  }
  // Goes to everybody in the world, as the showcase also concerns those who took no part.
  for (const player of world.players.values()) tellShowcase(player);
}

/**
 * A team of fewer than three is filled up with 0.
 */
function tellShowcase(player: Player): void {
  const { guild, team: [first = 0, second = 0, third = 0] } = kept(player.world);
  player.send(Commands.MSG_FACTIONVIE, showcase, { tempid: guild, first, second, third }, Act.showcase);
}

/**
 * A holder whose guild cannot be found is left out, so its monster has no owner in the list.
 */
function tellOwners(player: Player): void {
  const { holders } = kept(player.world);
  const owners = Object.entries(holders).flatMap(([type, id]) => {
    const guild = withId(player.world, id);
    return guild ? [{ isgang: id, monsterType: Number(type), name: guild.name }] : [];
  });
  player.send(Commands.MSG_FACTIONVIE, monsterOwners, owners, Act.owners);
}

/**
 * Uses the same rates as the payment: 12.5 points read 6250 experience and 625 silver.
 */
function tellGains(player: Player): void {
  const { points } = runs(player.world).scoreOf(player);
  player.send(Commands.MSG_FACTIONVIE, contestGains, { exp: Math.floor(expPerPoint * points), diamond: Math.floor(silverPerPoint * points) }, Act.gains);
}

/**
 * The state goes to whoever is told; points and owners follow just for a player inside a room of
 * an open contest.
 */
function tell(player: Player): void {
  const event = runs(player.world);
  const { points, taken } = event.scoreOf(player);
  player.send(Commands.MSG_FACTIONVIE, contestState, { state: event.state, endsAt: event.endsAtMs && longDate(event.endsAtMs) }, Act.state);
  if (!event.isOpen || !player.room || !event.rooms.includes(player.room)) return;
  player.send(Commands.MSG_FACTIONVIE, contestPoints, { jifennum: Math.floor(points), pointindex: taken }, Act.points);
  tellOwners(player);
}
