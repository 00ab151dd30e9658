import { assign } from '#engine/assign';
import type { Player } from './Player';
import { shuns } from './ties';
import type { World } from './World';

/** People who go together: a troop, or a team for a dungeon. Everybody is in one at most. */
export interface Group {
  id: number;
  /** 0 for a troop, else what it is for. */
  type: number;
  leader: number;
  /** In the order in which they came. */
  members: number[];
  /** Who has said that he is ready. */
  ready: number[];
}

/** Somebody would come into a group, and somebody has to agree: its leader, or he himself when he was invited. */
interface Question {
  group: Group;
  joins: number;
  decides: number;
  untilMs: number;
  /** Whoever decides wants to hear nothing of who asks. */
  isShunned: boolean;
}

interface Groups {
  nextId: number;
  all: Group[];
  questions: Question[];
  /** When members lost their line last. */
  away: Map<number, number>;
}

/** Who is away for so long leads no more. */
const awayMs = 60_000;
/** An answer given in the last moment is still on its way. */
const lateMs = 2000;

const groups = (world: World): Groups => world.shared('groups', () => ({ nextId: 1, all: [], questions: [], away: new Map() }));
export const allGroups = (world: World, type: number): Group[] => groups(world).all.filter((group) => group.type === type);
export const groupOf = (world: World, id: number): Group | undefined => groups(world).all.find(({ members }) => members.includes(id));
/** Whoever has founded a troop, or was left in it, and goes alone can come along with others. */
export const isFree = (world: World, id: number): boolean => {
  const group = groupOf(world, id);
  return !group || (!group.type && group.members.length === 1);
};
export const present = (world: World, { members }: Group): Player[] => members.flatMap((id) => world.players.get(id) ?? []);

export function found(world: World, leader: number, type = 0): Group {
  const shared = groups(world);
  const group: Group = { id: shared.nextId++, type, leader, members: [], ready: [] };
  shared.all.push(group);
  join(world, group, leader);
  return group;
}

export function join(world: World, group: Group, id: number): void {
  const own = groupOf(world, id);
  if (own) part(world, own, id);
  group.members.push(id);
  mark(world, id, group.id);
}

/** Another one leads when the leader goes; the last one ends the group. */
export function part(world: World, group: Group, id: number): void {
  group.members = group.members.filter((member) => member !== id);
  group.ready = group.ready.filter((member) => member !== id);
  mark(world, id, 0);
  if (!group.members.length) disband(world, group);
  else if (group.leader === id) lead(world, group, present(world, group)[0]?.id ?? group.members[0]);
}

export function disband(world: World, group: Group): void {
  for (const id of group.members) mark(world, id, 0);
  group.members = [];
  const shared = groups(world);
  shared.all = shared.all.filter((one) => one !== group);
}

export function lead(world: World, group: Group, leader: number): void {
  group.leader = leader;
  // Who has asked to come in waits for the new one now.
  for (const one of groups(world).questions) if (one.group === group && one.decides !== one.joins) one.decides = leader;
  world.happens('led', group, world);
}

/** From now on the group is there for something else, for which nobody is ready yet. */
export function turnTo(world: World, group: Group, type: number): void {
  assign(group, { type, ready: [] });
  world.happens('led', group, world);
}

/** Somebody's line was lost. If he stays away another one leads, and where nobody is left the group ends. */
export function awaitReturn(world: World, id: number): void {
  if (!groupOf(world, id)) return;
  const { away } = groups(world);
  const { nowMs } = world;
  away.set(id, nowMs);
  // Two short breaks are no long one.
  world.after(awayMs, () => { if (away.get(id) === nowMs) succeed(world, id); });
}

function succeed(world: World, away: number): void {
  const group = groupOf(world, away);
  if (!group || world.players.has(away)) return;
  const [next] = present(world, group);
  if (!next) disband(world, group);
  else if (group.leader === away) lead(world, group, next.id);
}

/** Others see by it who belongs together, and fights spare who does. */
function mark(world: World, id: number, group: number): void {
  const player = world.players.get(id);
  if (!player) return;
  player.looks.teamID = group;
  player.showLooks();
}

// ---- questions

/**
 * Notes a question that waits so long for its answer. Who asks reads that it has gone out: a refusal tells nobody anything. Asked again
 * meanwhile it is not heard twice, and from whom the other one has banished not once: false.
 */
export function pose(asker: Player, { group, joins, decides }: Pick<Question, 'group' | 'joins' | 'decides'>, waitMs: number): boolean {
  const { world } = asker;
  const isPosed = groups(world).questions.some((one) => one.group === group && one.joins === joins && one.untilMs > world.nowMs);
  asker.tip(isPosed ? 'Đã hỏi rồi, hãy đợi đối phương trả lời' : 'Đã hỏi, hãy đợi đối phương trả lời');
  if (isPosed) return false;
  const decider = world.file.withId(decides);
  const isShunned = decider !== undefined && shuns(decider, joins === decides ? group.leader : joins);
  const question = { group, joins, decides, untilMs: world.nowMs + waitMs + lateMs, isShunned };
  groups(world).questions.push(question);
  world.after(waitMs + lateMs, () => lapse(world, question));
  return !isShunned;
}

/** Who has asked hears that nothing comes of it, whether the other one did not see it, or did not want to. */
function lapse(world: World, question: Question): void {
  const { group, joins, decides } = question;
  if (!take(world, question) || !group.members.length) return;
  const name = world.file.withId(decides)?.name;
  if (joins !== decides) {
    if (!groupOf(world, joins)) world.players.get(joins)?.tip(`${name} không trả lời đơn xin vào đội`);
  } else if (!group.members.includes(joins)) world.players.get(group.leader)?.tip(`${name} không nhận lời mời vào đội`);
}

/** Whether it still waited. */
function take(world: World, question: Question): boolean {
  const shared = groups(world);
  const isOpen = shared.questions.includes(question);
  shared.questions = shared.questions.filter((one) => one !== question);
  return isOpen;
}

export const posedTo = (world: World, decides: number): Question[] =>
  groups(world).questions.filter((one) => one.decides === decides && !one.isShunned && one.untilMs > world.nowMs);

/** The question that somebody answers; nothing when it has lapsed. */
export function answered(world: World, joins: number, decides: number, leader: number): Question | undefined {
  const question = groups(world).questions.find((one) => one.joins === joins && one.decides === decides && one.group.leader === leader);
  return question && take(world, question) && question.untilMs > world.nowMs && question.group.members.length ? question : undefined;
}
