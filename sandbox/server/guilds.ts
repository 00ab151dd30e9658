import { assign } from '#engine/assign';
import { Commands } from '#game/net/Commands';
import type { Field, ValueOf } from '#game/net/record';
import { gangMembers } from '#game/net/OtherRecords';
import { GANGMEMBER_ACT_ADD, GANGMEMBER_ACT_UPDATE } from '#game/net/XianmengMemberListInfo';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { EVENTS_A_PACKET, type GangResult, gangInfo, JOIN, JoinMode, MEMBERS_A_PACKET, POST_CAPS, Post } from '#modules/xianmeng/XianmengRecords';
import { complete, memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { firstStranger, stranger, strangerCount } from '../players/strangers';
import { levelsOf } from './levels';
import type { Player } from './Player';
import { inPackets } from './requests';
import { headOf, longDate, packedDate, professionOf } from './roleOf';
import { isOfHere, isRival } from './rivals';
import { powerOf } from './strengthOf';
import type { World } from './World';

export interface Member {
  id: number;
  post: number;
  joinedMs: number;
  /** When he was there last; 0 while he plays. */
  leftMs: number;
  /** What he has done for the guild in this week. */
  con: number;
}

export interface Guild {
  id: number;
  name: string;
  level: number;
  /** Towards the next level. */
  exp: number;
  notice: string;
  join: number;
  needFightPower: number;
  isAllowMerge: boolean;
  isSystem: boolean;
  /** YYMMDD; 0 for none. */
  mergeDay: number;
  members: Member[];
  /** The newest first. */
  events: GangResult[];
  /** What each of its features keeps. */
  features: Record<string, unknown>;
}

interface Guilds {
  nextId: number;
  all: Guild[];
  week: number;
}

const mostEvents = 130;
const dayMs = 86_400_000;

const names = [
  'LạcViệt',
  'ThanhKhê',
  'BạchLộ',
  'SươngMai',
  'VọngNguyệt',
  'HảiTriều',
  'CửuTuyền',
  'LưuThủy',
  'MộVân',
  'TùngPhong',
  'ThiềnTrà',
  'TrăngNon',
  'SaoHôm',
  'GốiMây',
  'ĐòĐêm',
  'BếnMộng',
  'HồSen',
  'TràĐá',
  'CháoHành',
  'NgủSớm',
];
const sizes = [20, 28, 17, 16, 15, 14, 13, 13, 12, 11, 10, 9, 9, 8, 8, 7, 6, 5, 4, 3];
const closedOne = 4;
const firstId = 1001;
/** So many of each are players whom one meets elsewhere too. */
const officers = 3;

export function guilds(world: World): Guilds {
  const kept = world.memory('guilds', (): Guilds => ({ nextId: firstId, all: [], week: weekOf(world) }));
  if (kept.nextId === firstId) found(world, kept);
  if (kept.week !== weekOf(world)) beginWeek(world, kept);
  return kept;
}

/** A young world has twenty, two of them full and one closed; the last one's leader has overslept. */
function found(world: World, kept: Guilds): void {
  const known = world.file.all().filter((one) => isRival(one) && isOfHere(one)).map(({ id }) => id);
  let next = firstStranger;
  for (const [i, name] of names.entries()) {
    const level = i === 1 ? 2 : 1;
    const members = Array.from({ length: Math.min(sizes[i], capOf(world, { level })) }, (_, k): Member => ({
      id: (k < officers && known[i + k * names.length]) || next++, post: postAt(k), joinedMs: world.openedMs, con: (37 * (k + i)) % 90,
      leftMs: k % 3 ? 0 : world.openedMs - (i === names.length - 1 ? 4 : k % 4) * dayMs - 3_600_000,
    }));
    const guild: Guild = {
      id: kept.nextId++,
      name,
      level,
      exp: (100 * i) % 900,
      notice: 'Ai chưa ngủ được thì vào đây uống trà.',
      join: JOIN * (i === closedOne ? JoinMode.closed : JoinMode.open) + 25 + 5 * (i % 4),
      needFightPower: 0, isAllowMerge: i !== closedOne, isSystem: i >= 18, mergeDay: 0, members, events: [], features: {},
    };
    kept.all.push(guild);
    for (const { id } of members) mark(world, id, guild);
  }
  world.changed();
}

const weekOf = ({ today }: World): number => Math.floor((today + 3) / 7);

function postAt(place: number): number {
  let before = 0;
  for (const post of [Post.leader, Post.deputy, Post.elder, Post.steward]) if (place < (before += POST_CAPS[post])) return post;
  return Post.member;
}

export const guildOf = (world: World, id: number): Guild | undefined => guilds(world).all.find(({ members }) => members.some((member) => member.id === id));
/** Why somebody cannot have what is for guilds alone. */
export const guildRefusal = ({ world, id }: Player): string | undefined => (guildOf(world, id) ? undefined : 'Hãy gia nhập Tiên Minh trước');
export const withId = (world: World, id: number): Guild | undefined => guilds(world).all.find((guild) => guild.id === id);
export const memberOf = (guild: Guild, id: number): Member | undefined => guild.members.find((member) => member.id === id);
export const leaderOf = ({ members }: Guild): Member => members.find(({ post }) => post === Post.leader) ?? members[0];
export const postOf = (guild: Guild, id: number): number => memberOf(guild, id)?.post ?? 0;
export const capOf = (world: World, { level }: Pick<Guild, 'level'>): number => world.rows<{ member: number }>('ganglev')[level].member;
export const presentOf = (world: World, { members }: Guild): Player[] => members.flatMap(({ id }) => world.players.get(id) ?? []);
export const personOf = (world: World, id: number): SavedPlayer | undefined => world.file.withId(id) ?? stranger(id);
export const nameOf = (world: World, id: number): string => personOf(world, id)?.name ?? '';

/** What a feature keeps of a guild. After a change: `world.changed()`. */
export function ofGuild<T extends object>(guild: Guild, feature: string, fresh: () => T): T {
  return complete(guild.features, feature, fresh());
}

/** The same for one day. */
export function today<T extends object>(world: World, guild: Guild, feature: string, fresh: () => T): T {
  return complete(beginDay(world, guild), feature, fresh());
}

/** What all keep of a guild for this day. The one before is over first, for its members of then: whoever changes them asks before. */
export function beginDay(world: World, guild: Guild): Record<string, unknown> {
  const kept = ofGuild(guild, 'today', (): { day: number; features: Record<string, unknown> } => ({ day: world.today, features: {} }));
  const { day, features } = kept;
  if (day !== world.today) {
    assign(kept, { day: world.today, features: {} });
    world.happens('guildDayOver', world, guild, day, features);
  }
  return kept.features;
}

// ---- telling

export function tellGuild<T>(world: World, guild: Guild, command: number, layout: Field<T>, values: T, act?: number): void {
  for (const player of presentOf(world, guild)) player.send(command, layout, values, act);
}

export function facts(world: World, guild: Guild): ValueOf<typeof gangInfo> {
  const { id, name, level, exp, notice, join, needFightPower, isAllowMerge, isSystem, mergeDay, members } = guild;
  const leader = leaderOf(guild);
  return gangInfo.make({
    id,
    name,
    bossid: leader.id,
    bossname: nameOf(world, leader.id),
    level,
    exp,
    member: members.length,
    join,
    needFightPower,
    isAllowMerge,
    isSystemGang: isSystem,
    position: 1 + guilds(world).all.indexOf(guild), fightPower: powerOfGuild(world, guild), nMergeDay: mergeDay, notice,
  });
}

const powers = new Map<number, number>();
/** People who never change are reckoned once. */
function power(world: World, id: number): number {
  const saved = world.file.withId(id);
  if (saved) return powerOf(saved, world);
  let known = powers.get(id);
  if (known === undefined) powers.set(id, (known = powerOf(stranger(id)!, world)));
  return known;
}
export const powerOfGuild = (world: World, { members }: Guild): number => members.reduce((sum, { id }) => sum + power(world, id), 0);

function isPlayed(world: World, id: number): boolean {
  const saved = world.file.withId(id);
  return saved !== undefined && !isRival(saved);
}

/** Whom nobody plays is there unless he is said to be away. */
const isPresent = (world: World, { id, leftMs }: Pick<Member, 'id' | 'leftMs'>): boolean => (isPlayed(world, id) ? world.players.has(id) : !leftMs);

/** Members whom nobody plays, as far as they are there: they sign in, help and call like all others. */
export const othersOf = (world: World, { members }: Guild): Member[] => members.filter((member) => !world.players.has(member.id) && isPresent(world, member));

/** Whether others read that he plays: his guild, his friends, and who writes to him. */
export function isSeenPlaying(world: World, id: number): boolean {
  const guild = guildOf(world, id);
  return isPresent(world, (guild && memberOf(guild, id)) ?? { id, leftMs: 0 });
}

function memberFacts(world: World, member: Member): ValueOf<typeof gangMembers>['memberlist'][number] {
  const person = personOf(world, member.id)!;
  const { teamID = 0 } = (person.features.looks ?? {}) as { teamID?: number };
  const isThere = isPresent(world, member);
  return {
    id: member.id,
    vip: 0,
    level: person.attributes[PlayerAttrib.ATTRIB_LEV],
    post: member.post,
    sex: person.sex,
    online: Number(isThere),
    lastlogouttime: isThere ? 0 : longDate(member.leftMs || world.openedMs),
    fightPower: power(world, member.id),
    profession: professionOf(person),
    name: person.name,
    joinTime: longDate(member.joinedMs),
    qeloVip: 0,
    currCon: member.con,
    ...headOf(person), headbubbleunreal: 0, realm: levelsOf(person).realm, hasTeam: Number(teamID > 0),
  };
}

export function sendMembers(player: Player, guild: Guild): void {
  const { world } = player;
  const left = guild.members.map((member) => memberFacts(world, member));
  while (left.length) player.send(Commands.MSG_GANGMEMBERLIST, gangMembers, { action: GANGMEMBER_ACT_ADD, memberlist: left.splice(0, MEMBERS_A_PACKET) });
}

/** Everybody in the guild sees what has become of some of them. */
export function showMembers(world: World, guild: Guild, ...members: Member[]): void {
  tellGuild(world, guild, Commands.MSG_GANGMEMBERLIST, gangMembers, {
    action: GANGMEMBER_ACT_UPDATE,
    memberlist: members.map((member) => memberFacts(world, member)),
  });
}

/** The same for one of them, if he is in a guild. */
export function showMember({ id, world }: Player): void {
  const guild = guildOf(world, id);
  if (guild) showMembers(world, guild, memberOf(guild, id)!);
}

export function showGuild(world: World, guild: Guild): void {
  tellGuild(world, guild, Commands.MSG_GANGINFO, gangInfo, facts(world, guild));
}

export function note(world: World, guild: Guild, ucType: number, { name = '', name2 = '', post = 0, post2 = 0 }): void {
  guild.events.unshift({ ucType, dwTime: packedDate(new Date(world.nowMs)), szName: name, szName2: name2, ucPost: post, ucPost2: post2 });
  guild.events.length = Math.min(guild.events.length, mostEvents);
  world.changed();
}

export const eventParts = ({ events }: Guild, first: number, last: number) => (
  inPackets(events.slice(first - 1, last), EVENTS_A_PACKET).map(({ part }, i) => ({ ucTotal: events.length, first: first + i * EVENTS_A_PACKET, events: part }))
);

// ---- what it gains

/** Somebody has done something for his guild: it gains experience, he merit. */
export function serve(world: World, guild: Guild, id: number, exp: number, merit: number): void {
  const levels = world.rows<{ needexp: number }>('ganglev');
  guild.exp += exp;
  for (let next = levels[guild.level + 1]; next && guild.exp >= next.needexp; next = levels[guild.level + 1]) {
    guild.exp -= next.needexp;
    guild.level += 1;
  }
  const member = memberOf(guild, id);
  if (member) member.con += merit;
  const player = world.players.get(id);
  player?.setAttributes({ [PlayerAttrib.ATTRIB_JUNGONG]: player.attribute(PlayerAttrib.ATTRIB_JUNGONG) + merit });
  world.changed();
  showGuild(world, guild);
  if (member) showMembers(world, guild, member);
}

/** With a new week all begin anew, also when the server was off as it began. */
function beginWeek(world: World, kept: Guilds): void {
  kept.week = weekOf(world);
  for (const member of kept.all.flatMap(({ members }) => members)) member.con = 0;
  world.changed();
}

// ---- who comes and goes

/** Somebody of no guild, of those whom nobody plays. */
export function freeStranger(world: World): number | undefined {
  const taken = new Set(guilds(world).all.flatMap(({ members }) => members.map(({ id }) => id)));
  for (let id = firstStranger; id < firstStranger + strangerCount; id++) if (!taken.has(id)) return id;
  return undefined;
}

export function enter(world: World, guild: Guild, id: number, post: number = Post.member): void {
  const member: Member = { id, post, joinedMs: world.nowMs, leftMs: 0, con: 0 };
  beginDay(world, guild);
  guild.members.push(member);
  world.changed();
  mark(world, id, guild);
  showMembers(world, guild, member);
  showGuild(world, guild);
}

/** From now on he leads. Whom nobody plays goes away then: after three days whoever is played may take his place. */
export function lead(world: World, member: Member): void {
  member.post = Post.leader;
  if (!isPlayed(world, member.id)) member.leftMs = world.nowMs;
}

/** Who leads when the leader has gone: one who is played, if there is any. */
export function heirOf(world: World, { members }: Guild): Member {
  return [...members].sort((a, b) => Number(isPlayed(world, b.id)) - Number(isPlayed(world, a.id)) || a.post - b.post || a.joinedMs - b.joinedMs)[0];
}

/** Others see by it who belongs together. */
export function mark(world: World, id: number, guild: Guild | undefined): void {
  const saved = world.file.withId(id);
  if (!saved) return;
  assign(memoryOf(saved, 'looks', () => ({})), { idgang: guild?.id ?? 0, gangName: guild?.name ?? '' });
  world.file.changed(saved);
  const player = world.players.get(id);
  if (player?.room) player.showLooks();
}

/** Now and then something goes on in each guild that has a player there. */
export function liveGuilds(world: World, everyMs: number, live: (guild: Guild) => void): void {
  world.after(everyMs, () => {
    liveGuilds(world, everyMs, live);
    if (world.players.size) for (const guild of guilds(world).all) if (presentOf(world, guild).length) live(guild);
  });
}
