import { Channel } from '#game/chat/channels';
import { Commands } from '#game/net/Commands';
import type { playerInView } from '#game/net/WorldRecords';
import { ANSWER_MS, Choice, MOST_MEMBERS, Refused, TroopAct, troopAnswer, troopPart, troopRequest, userPart } from '#modules/teamup/TeamUpRecords';
import { int64, type ValueOf } from '#game/net/record';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { professionOf } from '../server/roleOf';
import type { World } from '../server/World';
import { powerOf } from './others';

interface Troop {
  id: number;
  leader: number;
  /** In the order in which they came. */
  members: number[];
}

/** Somebody would join a troop, and somebody has to agree: he himself when he was invited, else whoever leads it. */
interface Question {
  troop: Troop;
  joins: number;
  isInvited: boolean;
  untilMs: number;
}
const deciderOf = ({ troop, joins, isInvited }: Question): number => (isInvited ? joins : troop.leader);

interface Teams {
  nextId: number;
  troops: Troop[];
  questions: Question[];
  /** Since when members are away. */
  away: Map<number, number>;
}

/** An answer given in the last moment is still on its way. */
const lateMs = 2000;
/** Who is away for so long leads no more. */
const awayMs = 60_000;
const perPacket = 9;
const GONE = 'Đội này không còn nữa';

const teams = (world: World): Teams => world.shared('teams', () => ({ nextId: 1, troops: [], questions: [], away: new Map() }));
const troopOf = (world: World, id: number): Troop | undefined => teams(world).troops.find(({ members }) => members.includes(id));
const present = (world: World, { members }: Troop): Player[] => members.flatMap((id) => world.players.get(id) ?? []);

type Reply = (player: Player, value: ValueOf<typeof troopRequest>, world: World) => void;

const replies: Readonly<Record<number, Reply>> = {
  [TroopAct.troops]: (player, _, world) => sendList(player, TroopAct.troops, troopPart, teams(world).troops.map((troop) => troopFacts(world, troop))),
  [TroopAct.nearby]: (player, _, world) => {
    const free = [...(player.room?.players ?? [])].filter((other) => other !== player && !troopOf(world, other.id));
    sendList(player, TroopAct.nearby, userPart, free.slice(0, 3 * perPacket).map(({ saved }) => userFacts(world, saved)));
  },
  [TroopAct.members]: (player, _, world) => sendMembers(player, troopOf(world, player.id)),
  [TroopAct.requests]: (player, _, world) => {
    const asking = teams(world).questions.filter((one) => !one.isInvited && deciderOf(one) === player.id && one.untilMs > world.nowMs);
    sendList(player, TroopAct.requests, userPart, asking.flatMap(({ joins }) => world.file.withId(joins) ?? []).map((saved) => userFacts(world, saved)));
  },

  [TroopAct.create]: (player, _, world) => {
    if (troopOf(world, player.id)) return player.tip('Bạn đã có đội');
    const shared = teams(world);
    const troop = { id: shared.nextId++, leader: player.id, members: [] };
    shared.troops.push(troop);
    join(world, troop, player.saved);
    player.send(Commands.MSG_TEAMUP, none, 0, TroopAct.create);
  },

  [TroopAct.join]: (player, { value1 }, world) => {
    const troop = teams(world).troops.find(({ id }) => id === value1);
    if (!troop) player.tip(GONE);
    else if (troopOf(world, player.id)) player.tip('Bạn đã có đội');
    else if (troop.members.length >= MOST_MEMBERS) refuse(player, Refused.full);
    else ask(player, troop, player.id);
  },

  [TroopAct.invite]: (player, { value1 }, world) => {
    const troop = troopOf(world, player.id);
    if (troop?.leader !== player.id) player.tip('Chỉ đội trưởng mới có thể mời người');
    else if (troopOf(world, value1)) refuse(player, Refused.busy);
    else if (troop.members.length >= MOST_MEMBERS) refuse(player, Refused.full);
    else ask(player, troop, value1);
  },

  [TroopAct.answer]: (player, { value1: joins, value2: choice, value3: leader }, world) => {
    const shared = teams(world);
    const question = shared.questions.find((one) => one.joins === joins && deciderOf(one) === player.id && one.troop.leader === leader);
    shared.questions = shared.questions.filter((one) => one !== question);
    if (!question || question.untilMs < world.nowMs) return void (choice === Choice.agree && refuse(player, Refused.late));
    const { troop } = question;
    const asker = world.players.get(joins === player.id ? leader : joins);
    const tell = (result: number): void => asker?.send(Commands.MSG_TEAMUP, troopAnswer, { userId: asker.id, result }, TroopAct.answer);
    const joiner = world.players.get(joins);
    if (choice !== Choice.agree) tell(Refused.declined);
    else if (!shared.troops.includes(troop)) player.tip(GONE);
    else if (!joiner) refuse(player, Refused.offline);
    else if (troopOf(world, joins)) refuse(player, Refused.busy);
    else if (troop.members.length >= MOST_MEMBERS) {
      refuse(player, Refused.full);
      if (joins !== player.id) tell(Refused.full);
    } else {
      join(world, troop, joiner.saved);
      for (const member of present(world, troop)) sendMembers(member, troop);
    }
  },

  [TroopAct.leave]: (player, _, world) => {
    const troop = troopOf(world, player.id);
    if (!troop) return;
    part(world, troop, player.saved);
    player.send(Commands.MSG_TEAMUP, none, 0, TroopAct.leave);
    for (const member of present(world, troop)) sendMembers(member, troop);
  },

  [TroopAct.kick]: (player, { value1 }, world) => {
    const troop = led(player, value1);
    const member = world.file.withId(value1);
    if (!troop || !member) return;
    const told = present(world, troop);
    part(world, troop, member);
    for (const one of told) one.send(Commands.MSG_TEAMUP, int64, value1, TroopAct.kick);
  },

  [TroopAct.lead]: (player, { value1 }) => {
    const troop = led(player, value1);
    if (troop) lead(player.world, troop, value1);
  },
};

/** Troops of players who go together: they do not fight each other, and have a channel of the chat to themselves. */
export const feature: Feature = {
  functions: { TEAMUP: { name: 'Tổ Đội', level: 10 } },

  commands: { [Commands.MSG_TEAMUP]: asks(troopRequest, (player, value, world) => replies[value.act]?.(player, value, world)) },

  hears: {
    [Channel.team]: ({ world, id }) => {
      const troop = troopOf(world, id);
      return troop && present(world, troop);
    },
  },

  login(player) {
    player.looks.teamID = troopOf(player.world, player.id)?.id ?? 0;
    teams(player.world).away.delete(player.id);
  },

  leave({ world, id }) {
    if (!troopOf(world, id)) return;
    const { away } = teams(world);
    const since = world.nowMs;
    away.set(id, since);
    // Whoever was back meanwhile has begun anew.
    world.after(awayMs, () => { if (away.get(id) === since) succeed(world, id); });
  },
};

/** An answer without a body. */
const none = { read: () => 0, write() {}, zero: 0 };

/** Somebody was away for a while: another one leads, and where nobody is left the troop ends. */
function succeed(world: World, away: number): void {
  const troop = troopOf(world, away);
  teams(world).away.delete(away);
  if (!troop) return;
  const [next] = present(world, troop);
  if (!next) teams(world).troops = teams(world).troops.filter((one) => one !== troop);
  else if (troop.leader === away) lead(world, troop, next.id);
}

/** The troop that the player leads, if the other one is a member as well. */
function led(player: Player, other: number): Troop | undefined {
  const troop = troopOf(player.world, player.id);
  if (troop?.leader !== player.id) player.tip('Chỉ đội trưởng mới có quyền này');
  else if (other !== player.id && troop.members.includes(other)) return troop;
  else player.tip('Người này không còn trong đội');
  return undefined;
}

function lead(world: World, troop: Troop, leader: number): void {
  troop.leader = leader;
  for (const member of present(world, troop)) member.send(Commands.MSG_TEAMUP, int64, leader, TroopAct.lead);
  // Who has asked to join waits for the new one now.
  const next = world.players.get(leader);
  const asking = teams(world).questions.filter((one) => one.troop === troop && !one.isInvited && one.untilMs > world.nowMs);
  if (!next || !asking.length) return;
  sendMembers(next, troop);
  for (const { joins } of asking) putBefore(next, joins, TroopAct.join);
}

function join(world: World, troop: Troop, { id }: SavedPlayer): void {
  troop.members.push(id);
  mark(world, id, troop.id);
}

function part(world: World, troop: Troop, { id }: SavedPlayer): void {
  troop.members = troop.members.filter((member) => member !== id);
  mark(world, id, 0);
  if (!troop.members.length) teams(world).troops = teams(world).troops.filter((one) => one !== troop);
  else if (troop.leader === id) lead(world, troop, (present(world, troop)[0]?.id ?? troop.members[0]));
}

/** Others see by it who belongs together, and fights spare who does. */
function mark(world: World, id: number, troop: number): void {
  const player = world.players.get(id);
  if (!player) return;
  player.looks.teamID = troop;
  player.showLooks();
}

/** Puts a question to the leader or to whom he invites. Who asks again meanwhile is not heard twice. */
function ask(player: Player, troop: Troop, joins: number): void {
  const { world } = player;
  const shared = teams(world);
  const question = { troop, joins, isInvited: joins !== player.id, untilMs: world.nowMs + ANSWER_MS + lateMs };
  const other = world.players.get(deciderOf(question));
  if (!other) return refuse(player, Refused.offline);
  shared.questions = shared.questions.filter(({ untilMs }) => untilMs > world.nowMs);
  if (shared.questions.some((one) => one.troop === troop && one.joins === joins)) return;
  shared.questions.push(question);
  putBefore(other, player.id, question.isInvited ? TroopAct.invite : TroopAct.join);
}

function putBefore(player: Player, asker: number, act: number): void {
  const saved = player.world.file.withId(asker);
  if (saved) sendList(player, act, userPart, [userFacts(player.world, saved)]);
}

function refuse(player: Player, code: number): void {
  player.send(Commands.MSG_TEAMUP, int64, code, TroopAct.refused);
}

const sendMembers = (player: Player, troop: Troop | undefined): void => {
  const { world } = player;
  sendList(player, TroopAct.members, userPart, (troop?.members ?? []).flatMap((id) => world.file.withId(id) ?? []).map((saved) => userFacts(world, saved, troop)));
};

/** A long list goes out in parts. */
function sendList<T>(player: Player, act: number, layout: Parameters<typeof player.send<{ flag: number; entries: T[] }>>[1], entries: T[]): void {
  const left = [...entries];
  let flag = 1;
  do {
    player.send(Commands.MSG_TEAMUP, layout, { flag, entries: left.splice(0, perPacket) }, act);
    flag = 0;
  } while (left.length);
}

type Looks = Partial<ValueOf<typeof playerInView>>;
const looksOf = ({ features }: SavedPlayer): Looks => (features.looks ?? {}) as Looks;

function userFacts(world: World, saved: SavedPlayer, troop?: Troop) {
  const { godarmsType = 0, wingType = 0, clothesTypeId = 0, headunreal = 0, headframeunreal = 0 } = looksOf(saved);
  return {
    userId: saved.id, profAndSex: professionOf(saved), godArmType: godarmsType, wingType, fashinType: clothesTypeId, isLeader: Number(troop?.leader === saved.id),
    jingjieTitleLev: levelsOf(saved).realm, power: powerOf(saved, world), name: saved.name, headunreal, headframeunreal,
  };
}

function troopFacts(world: World, { id, leader, members }: Troop) {
  const people = members.flatMap((member) => world.file.withId(member) ?? []);
  const leading = people.find((one) => one.id === leader) ?? people[0];
  const { headunreal = 0, headframeunreal = 0 } = looksOf(leading);
  return {
    troopId: id, leaderId: leader, leaderProf: professionOf(leading), memberNum: members.length, power: people.reduce((sum, one) => sum + powerOf(one, world), 0),
    leaderName: leading.name, mapId: leading.map, headunreal, headframeunreal,
  };
}
