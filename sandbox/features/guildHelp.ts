/*
 * Lets guild members call each other to a boss and carries helpers there. Open calls live in one
 * shared map, and a call goes into it through call and out through end, both of which tell the
 * guild's members who are present. joinCall checks a helper and flies him over; a boss's death, a
 * caller's leaving or the timer closes the call. The periodic round also makes members nobody
 * plays call, with a rival standing near the boss in their stead. A person takes part in one call
 * at a time, either as caller or as helper.
 */
import { rewardsOf } from '#game/items/rewards';
import { JOINSEEKHELPRESULT as Result, MSGSEEKHELP as Act } from '#game/net/commands/teamActs';
import { Commands } from '#game/net/Commands';
import { CALLS_A_PACKET, joinHelpAnswer, seekHelp, seekHelpList } from '#game/net/FeatureRecords';
import { int64, uint8 } from '#game/net/record';
import { bossesOf, winnerOf } from '../server/bosses';
import { chance, oneOf } from '../server/chance';
import { award } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { groupOf, isFree } from '../server/groups';
import { type Guild, guildOf, liveGuilds, memberOf, othersOf, personOf, presentOf } from '../server/guilds';
import { levelsEarly, Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import type { Rival } from '../server/Rival';
import { asks, byAct, inPackets } from '../server/requests';
import { powerOn } from '../server/strengthOf';
import type { World } from '../server/World';
import { gifts } from '../server/yields';
import type { BossRow } from '../tables/configboss';
import type { MonsterRow } from '../tables/monstertype';

/**
 * The captain's id is also the key in the map, so calling again replaces his former call.
 */
interface Call {
  captain: number;
  map: number;
  /** A boss's row there. */
  boss: number;
  /**
   * Ids of players in the world: whoever leaves it is taken out through stopHelping, and killed
   * counts on that when it hands out rewards.
   */
  helpers: number[];
  /** He whom nobody plays, and until when he calls. */
  rival?: Rival;
  /**
   * Infinity for a real player's call, which lasts until something ends it; the timer looks only
   * at calls with a rival.
   */
  untilMs: number;
}

const helpsADay = 10;
const mostHelpers = 4;
const safeSteps = 4;
const othersEveryMs = 60_000;
const othersCallMs = 2 * 60_000;
/**
 * Rolled once a minute for a guild without an open call, so such a guild waits about ten minutes
 * on average, if a fitting boss is there.
 */
const othersChance = 0.1;

const calls = (world: World): Map<number, Call> => world.shared('guildcalls', () => new Map<number, Call>());
/**
 * Counts the helps given today; joinCall raises it only after the flight has succeeded.
 */
const day = (player: Player) => player.daily('guildhelp', () => ({ used: 0 }));
/**
 * Membership is looked up at each reading instead of being kept in the call. Without a guild the
 * list is empty.
 */
const callsOf = (world: World, guild: Guild | undefined): Call[] => [...calls(world).values()].filter(({ captain }) => guild && memberOf(guild, captain));
/** Nobody is called to where he may not go, or falls at once. */
const hears = (player: Player, { captain, boss, helpers }: Call): boolean =>
  captain === player.id || helpers.includes(player.id) || isForHim(player, rowOf(player.world, boss));
/**
 * Reads the monster's table row, not the living monster, so that asking does not open a map.
 */
const isForHim = (player: Player, row: BossRow): boolean =>
  !bossesOf(player.world).refusal(player, row) && !levelsEarly(monsterOf(player.world, row), player.level);

/** Members of a guild call each other to bosses. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_SEEKHELP]: byAct({
      [Act.MSGSEEKHELP_QueryList]: (player, _, world) => tellList(player, callsOf(world, guildOf(world, player.id))),
      [Act.MSGSEEKHELP_QueryHelpNum]: tellTimes,
      [Act.MSGSEEKHELP_SeekHelp]: asks(int64, (player, map, world) => {
        const guild = guildOf(world, player.id);
        // The map named in the request counts only if he stands on it, and a copy of a room is no
        // place to call from.
        const boss = player.room?.id === map && !player.room.copy ? nearestBoss(player, map) : undefined;
        if (!guild) player.tip('Vui lòng tham gia Bang trước!');
        else if (!boss) player.tip('Không còn BOSS nào ở đây');
        else if (helping(world, player.id)) player.tip('Bạn đang giúp người khác');
        else {
          // Helpers of his former call are carried over, as this one takes its place in the map;
          // otherwise a second call would lose those already with him.
          const one: Call = { captain: player.id, map, boss: boss.id, helpers: calls(world).get(player.id)?.helpers ?? [], untilMs: Infinity };
          const heard = call(world, guild, one);
          // The captain hears his own call, so a list with nobody but him, or an empty one, means
          // that no one can come.
          if (heard.every(({ id }) => id === player.id)) player.tip('Lúc này chưa đồng môn nào đến giúp được');
        }
      }),
      [Act.MSGSEEKHELP_JoinHelp]: asks(int64, (player, captainId, world) => {
        const result = joinCall(player, captainId, world);
        // Zero means that joinCall has no answer to send, so the client gets no result packet.
        if (!result) return;
        player.send(Commands.MSG_SEEKHELP, joinHelpAnswer, { captainId, result }, Act.MSGSEEKHELP_JoinHelp);
        if (result === Result.JOINSEEKHELPRESULT_Sucess) tellAll(world, captainId);
      }),
    }),
  },

  killed(killer, victim) {
    if (!(victim instanceof Monster) || !bossesOf(victim.world).rowOf(victim)) return;
    const { world, home } = victim;
    // Player ids are compared with this; with no winner it is 0, and the first branch is not meant
    // to match.
    const id = winnerOf(victim, killer)?.id ?? 0;
    // Works on a copy, since end takes calls out of the map during the loop.
    for (const { captain, map, boss, helpers, rival } of [...calls(world).values()]) {
      if (map !== home.id) continue;
      // When the caller or one of his helpers wins, each helper is rewarded, not just the winner,
      // and the call closes. When an outsider wins, only a rival's call for that very boss closes;
      // a player's call stays open.
      if ([captain, ...helpers].includes(id)) {
        for (const helper of helpers) award(world.players.get(helper)!, rewardsOf(gifts.help));
        end(world, captain, Act.MSGSEEKHELP_Dissolution);
      } else if (rival && rowOf(world, boss).monsterid === victim.table.id) end(world, captain);
    }
  },

  left({ id, world }) {
    // end expects an open call under this id, hence the check.
    if (calls(world).has(id)) end(world, id);
    stopHelping(world, id);
  },

  leftGuild(world, guild, id) {
    // The guild he leaves is handed over explicitly, so its members get the message whatever
    // guildOf now finds for him.
    if (calls(world).has(id)) end(world, id, Act.MSGSEEKHELP_DeleteHelp, guild);
    stopHelping(world, id);
  },

  start: (world) => liveGuilds(world, othersEveryMs, (guild) => {
    const bosses = bossesOf(world);
    // Stale calls go first, so that they don't keep the next line from letting a new one begin.
    for (const { rival, untilMs, captain } of callsOf(world, guild)) if (rival && (untilMs <= world.nowMs || !rival.isAlive)) end(world, captain);
    // One open call in the guild, a player's included, is enough to hold others back.
    if (callsOf(world, guild).length || !chance(othersChance)) return;
    const others = othersOf(world, guild);
    // To a boss whom somebody who hears him can beat. A call names the map: whoever hears it reads of the first boss there.
    const listener = oneOf(presentOf(world, guild));
    // Keeps a boss that is first on its map, is there now, and is neither too strong for the
    // listener nor closed to him. A monster without fightpower counts as 0 and passes the test of
    // strength.
    const rows = bosses.rows.filter((row) => bosses.on(row.refreshmap!)[0] === row && !bosses.returnsAtMs(row)
      && (monsterOf(world, row).fightpower ?? 0) <= powerOn(row.refreshmap!, listener.saved, world) && isForHim(listener, row));
    // oneOf needs something to pick from, so both lists must hold at least one entry.
    if (others.length && rows.length) callFrom(world, guild, oneOf(others).id, oneOf(rows).id);
  }),

  cheats: {
    callhelp: { about: 'một người trong Tiên Minh gọi giúp: mã BOSS (không có: BOSS đầu tiên vào được)', run(player, [boss]) {
      const { world } = player;
      const guild = guildOf(world, player.id);
      // Picks a member who is not in the world and has no call open.
      const other = guild?.members.find(({ id }) => !world.players.has(id) && !calls(world).has(id));
      const row = boss || bossesOf(world).rows.find((one) => !bossesOf(world).refusal(player, one))?.id;
      if (guild && other && row) callFrom(world, guild, other.id, row);
    } },
  },
};

/**
 * The first match is the only one, because joinCall refuses whoever already helps.
 */
const helping = (world: World, id: number): Call | undefined => [...calls(world).values()].find(({ helpers }) => helpers.includes(id));

function stopHelping(world: World, id: number): void {
  const call = helping(world, id);
  if (!call) return;
  // The day's count is not lowered, so a help broken off still uses up one of the ten.
  call.helpers = call.helpers.filter((one) => one !== id);
  tellAll(world, call.captain);
}

/** What comes of the wish to help; nothing when he has read why he may not. */
function joinCall(player: Player, captain: number, world: World): number {
  const call = calls(world).get(captain);
  const guild = guildOf(world, player.id);
  // The one to fly to: the rival if there is one, otherwise the captain himself. With neither, the
  // call is treated as if it did not exist.
  const fighter = call && (call.rival ?? world.players.get(captain));
  if (!fighter) return Result.JOINSEEKHELPRESULT_NoSeekHelp;
  if (!guild || !memberOf(guild, captain)) return Result.JOINSEEKHELPRESULT_NostSameGang;
  // His own companions he may help.
  const isWithOthers = !isFree(world, player.id) && !groupOf(world, player.id)!.members.includes(captain);
  // Keeps to one part per person: somebody grouped with others, helping elsewhere or calling for
  // himself is turned away.
  if (isWithOthers || helping(world, player.id) || calls(world).has(player.id)) return Result.JOINSEEKHELPRESULT_InTeam;
  if (call.helpers.length >= mostHelpers) return Result.JOINSEEKHELPRESULT_Full;
  if (day(player).used >= helpsADay) player.tip('Hôm nay bạn đã hết lượt giúp');
  else if (bossesOf(world).fly(player, call.boss, fighter)) {
    // Counted only after fly has worked, so a refused flight costs none of the day's helps.
    day(player).used += 1;
    player.changed();
    call.helpers.push(player.id);
    // Together they dare.
    if (call.rival) call.rival.foe = bossOf(world, rowOf(world, call.boss));
    return Result.JOINSEEKHELPRESULT_Sucess;
  }
  return 0;
}

/** Of several on a map he needs help against the one before whom he stands. */
function nearestBoss({ column, row, world }: Player, map: number): BossRow | undefined {
  // Straight-line distance in cells: from (10, 10) a boss at (13, 14) is 5 away and one at (10,
  // 16) is 6, so the first is chosen.
  const away = ({ posx, posy }: BossRow): number => Math.hypot(posx - column, posy - row);
  // Bosses that are still to return are left out; if none remains, the result is undefined and the
  // caller is told that there is no boss.
  return bossesOf(world).on(map).filter((boss) => !bossesOf(world).returnsAtMs(boss)).toSorted((one, other) => away(one) - away(other))[0];
}

/**
 * The id has to belong to a row in the list, since callers use the result without a check.
 */
const rowOf = (world: World, boss: number) => bossesOf(world).rows.find(({ id }) => id === boss)!;
/** What its table says: asked for the monster itself, its map would be opened. */
const monsterOf = (world: World, { monsterid }: BossRow): MonsterRow => world.rows<MonsterRow>('monstertype')[monsterid];

/**
 * Goes through the room itself, unlike monsterOf, and is undefined while no such monster stands
 * there.
 */
function bossOf(world: World, { refreshmap, monsterid }: BossRow): Monster | undefined {
  return world.room(refreshmap!).monsters.find(({ table }) => table.id === monsterid);
}

/** Somebody whom nobody plays stands where a boss does not see him, and calls. */
function callFrom(world: World, guild: Guild, captain: number, boss: number): void {
  const place = rowOf(world, boss);
  const { refreshmap, posx, posy } = place;
  const room = world.room(refreshmap!);
  // Ended first so that his former rival is removed; overwriting the entry alone would leave that
  // rival standing on the map.
  if (calls(world).has(captain)) end(world, captain);
  // With a sight of 6 he stands 4 + 6 = 10 steps away. Four directions are tried in turn, and the
  // first with a clear way from the boss is taken; if none is clear, he stands on the boss's own
  // spot. Without a living boss the distance is 4.
  const away = safeSteps + (bossOf(world, place)?.table.sight ?? 0);
  const [column, row] = [
    [away, 0],
    [0, away],
    [-away, 0],
    [0, -away],
    [0, 0],
  ]
    .map(([x, y]) => [posx + x, posy + y])
    .find(([x, y]) => room.isClear(posx, posy, x, y)) ?? [posx, posy];
  const rival = room.addRival(personOf(world, captain)!, { column, row, team: 0 });
  // The limit is two minutes, but it is looked at once a minute, so the call closes at the first
  // round after it has passed.
  call(world, guild, { captain, map: room.id, boss, helpers: [], rival, untilMs: world.nowMs + othersCallMs });
}

/** Who hears it. */
function call(world: World, guild: Guild, one: Call): Player[] {
  // Stored before anyone is told, and those who heard are returned so that the request can tell
  // whether anybody but the captain did.
  calls(world).set(one.captain, one);
  const listeners = presentOf(world, guild).filter((member) => hears(member, one));
  for (const player of listeners) player.send(Commands.MSG_SEEKHELP, seekHelp, facts(world, one), Act.MSGSEEKHELP_AddHelp);
  return listeners;
}

/**
 * Needs an open call for this captain. The message goes to all present members of the guild, also
 * to those who never heard the call.
 */
function end(world: World, captain: number, act: number = Act.MSGSEEKHELP_DeleteHelp, guild = guildOf(world, captain)): void {
  const { rival } = calls(world).get(captain)!;
  calls(world).delete(captain);
  rival?.remove();
  if (guild) for (const player of presentOf(world, guild)) player.send(Commands.MSG_SEEKHELP, int64, captain, act);
}

/**
 * The captain's id serves as the team's id too, and count includes him: two helpers give 3.
 */
function facts(world: World, { captain, map, helpers }: Call) {
  const { name, sex } = personOf(world, captain)!;
  return { captainId: captain, teamId: captain, teamType: 0, name, sex, mapId: map, count: 1 + helpers.length };
}

/**
 * Sends whole lists again, since each member hears a different selection.
 */
function tellAll(world: World, captain: number): void {
  const guild = guildOf(world, captain);
  if (guild) for (const player of presentOf(world, guild)) tellList(player, callsOf(world, guild));
}

function tellList(player: Player, all: readonly Call[]): void {
  // The filter comes before the split into packets, so calls that he can't answer take up no room
  // in them.
  for (const { more, part } of inPackets(all.filter((one) => hears(player, one)), CALLS_A_PACKET))
    player.send(Commands.MSG_SEEKHELP, seekHelpList, { more, calls: part.map((one) => facts(player.world, one)) }, Act.MSGSEEKHELP_QueryList);
}

function tellTimes(player: Player): void {
  // What is left of the day: after 3 helps it sends 7. joinCall stops at ten, so the unsigned byte
  // does not fall below 0.
  player.send(Commands.MSG_SEEKHELP, uint8, helpsADay - day(player).used, Act.MSGSEEKHELP_QueryHelpNum);
}
