/*
 * Answers what players ask about their troops, from the lists of troops and free players to
 * founding, joining, leaving and a change of leader. A request is sent by its act to one of the
 * replies, which work on groups kept in server/groups, where troops are those of type 0. Asking to
 * join and inviting are one and the same question, told apart by who would come in and who
 * decides; it is posed first, and the later answer checks everything again before anyone joins.
 * Facts about people come from their saved files, so members who are away can be shown too.
 */
import { Channel } from '#game/chat/channels';
import { Commands } from '#game/net/Commands';
import type { playerInView } from '#game/net/WorldRecords';
import { ANSWER_MS, Choice, MOST_MEMBERS, Refused, TroopAct, troopAnswer, troopPart, troopRequest, userPart } from '#modules/teamup/TeamUpRecords';
import { int64, type ValueOf } from '#game/net/record';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import {
  allGroups,
  answered,
  awaitReturn,
  found,
  type Group,
  groupOf,
  isFree,
  join,
  lead,
  part,
  posedTo,
  pose,
  present,
} from '../server/groups';
import { isSeenPlaying } from '../server/guilds';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, inPackets } from '../server/requests';
import { professionOf } from '../server/roleOf';
import { powerOf } from '../server/strengthOf';
import type { World } from '../server/World';

const perPacket = 9;
/**
 * A group of another type yields undefined here. Checks that use groupOf instead count such a
 * group as well, so somebody in it has no troop and yet cannot found or join one.
 */
const troopOf = (world: World, id: number): Group | undefined => [groupOf(world, id)].find((group) => group?.type === 0);

type Reply = (player: Player, value: ValueOf<typeof troopRequest>, world: World) => void;

/**
 * The meaning of value1 to value3 changes with the act. An act without an entry is passed over in
 * silence, as the command looks it up with ?. before the call.
 */
const replies: Readonly<Record<number, Reply>> = {
  [TroopAct.troops]: (player, _, world) => sendList(player, TroopAct.troops, troopPart, allGroups(world, 0).map((troop) => troopFacts(world, troop))),
  [TroopAct.nearby]: (player, _, world) => {
    const free = [...(player.room?.players ?? [])].filter((other) => other !== player && !groupOf(world, other.id));
    // Cut at 27 players, which is three packets of nine.
    sendList(player, TroopAct.nearby, userPart, free.slice(0, 3 * perPacket).map(({ saved }) => userFacts(world, saved)));
  },
  [TroopAct.members]: (player, _, world) => sendMembers(player, troopOf(world, player.id)),
  [TroopAct.requests]: (player, _, world) => {
    // Questions that he decides are of two sorts. Where he is the one to come in, it is an
    // invitation to him and no request, so it is left out.
    const asking = posedTo(world, player.id).filter(({ joins }) => joins !== player.id);
    sendList(player, TroopAct.requests, userPart, asking.flatMap(({ joins }) => world.file.withId(joins) ?? []).map((saved) => userFacts(world, saved)));
  },

  [TroopAct.create]: (player, _, world) => {
    if (groupOf(world, player.id)) return player.tip('Bạn đã có đội');
    found(world, player.id);
    player.send(Commands.MSG_TEAMUP, none, 0, TroopAct.create);
  },

  // value1 is the id of a troop here. These checks spare the leader a pointless question but do
  // not settle anything: the answer may come much later and makes its own.
  [TroopAct.join]: (player, { value1 }, world) => {
    const troop = allGroups(world, 0).find(({ id }) => id === value1);
    if (!troop) player.tip('Đội này không còn nữa');
    else if (groupOf(world, player.id)) player.tip('Bạn đã có đội');
    else if (troop.members.length >= MOST_MEMBERS) refuse(player, Refused.full);
    else ask(player, troop, player.id, troop.leader);
  },

  [TroopAct.invite]: (player, { value1 }, world) => {
    const troop = troopOf(world, player.id);
    // Having no troop at all ends here too, since undefined is not his id. Past this line troop is
    // certain to exist.
    if (troop?.leader !== player.id) player.tip('Chỉ đội trưởng mới có thể mời người');
    else if (!isFree(world, value1)) refuse(player, Refused.busy);
    else if (troop.members.length >= MOST_MEMBERS) refuse(player, Refused.full);
    else ask(player, troop, value1, value1);
  },

  // Serves both directions. If 7 asks to join the troop of 3, then 3 answers with joins 7; if 3
  // invites 7, then 7 answers, also with joins 7. Whether joins is the answering player's own id
  // tells the two apart.
  [TroopAct.answer]: (player, { value1: joins, value2: choice, value3: leader }, world) => {
    const question = answered(world, joins, player.id, leader);
    // Whoever agrees to a question that is gone hears that he is late. Declining one needs no
    // word.
    if (!question) return void (choice === Choice.agree && refuse(player, Refused.late));
    const { group: troop } = question;
    // The other side of the question: the leader if the answering player was invited, otherwise
    // the one who wants to come in. He may have gone offline, and tell then sends nothing.
    const asker = world.players.get(joins === player.id ? leader : joins);
    const tell = (result: number): void => asker?.send(Commands.MSG_TEAMUP, troopAnswer, { userId: asker.id, result }, TroopAct.answer);
    const joiner = world.players.get(joins);
    if (choice !== Choice.agree) tell(Refused.declined);
    else if (!joiner) refuse(player, Refused.offline);
    else if (!isFree(world, joins)) {
      refuse(player, Refused.busy);
      // An inviter has to learn that his guest is taken. In the other direction the asker is the
      // very one who has found a group.
      if (joins === player.id) tell(Refused.busy);
    } else if (troop.members.length >= MOST_MEMBERS) {
      refuse(player, Refused.full);
      // Told to the one who wanted to come in, not to an inviter.
      if (joins !== player.id) tell(Refused.full);
    } else {
      // Joining comes before any message, so the lists sent below already hold the new member.
      join(world, troop, joins);
      tell(Choice.agree);
      // Who has asked from the chat or a list sees nothing else of it.
      if (joiner === asker) joiner.tip(`Bạn đã vào đội của ${player.name}`);
      for (const member of present(world, troop)) if (member !== player && member !== asker) sendMembers(member, troop);
    }
  },

  [TroopAct.leave]: (player, _, world) => {
    const troop = troopOf(world, player.id);
    if (!troop) return;
    part(world, troop, player.id);
    player.send(Commands.MSG_TEAMUP, none, 0, TroopAct.leave);
    // By now he is out of the troop, so the new list goes to those who stay, and he gets the word
    // above instead.
    for (const member of present(world, troop)) sendMembers(member, troop);
  },

  [TroopAct.kick]: (player, { value1 }, world) => {
    const troop = led(player, value1);
    if (!troop) return;
    // Gathered before the parting, or the one sent away would be missing and would not hear of it.
    const told = present(world, troop);
    part(world, troop, value1);
    for (const one of told) one.send(Commands.MSG_TEAMUP, int64, value1, TroopAct.kick);
  },

  // Sends nothing itself. The word to the members is in the led hook of the feature below.
  [TroopAct.lead]: (player, { value1 }) => {
    const troop = led(player, value1);
    if (troop) lead(player.world, troop, value1);
  },
};

/** Troops of players who go together: they do not fight each other, and have a channel of the chat to themselves. */
export const feature: Feature = {
  pictures: { 'teamup/img_shade.png': { w: 280, h: 280, shade: 'npc/121' } },
  functions: { TEAMUP: { name: 'Tổ Đội', level: 10 } },

  commands: { [Commands.MSG_TEAMUP]: asks(troopRequest, (player, value, world) => replies[value.act]?.(player, value, world)) },

  hears: {
    // Without a troop the answer is undefined, not an empty list.
    [Channel.team]: ({ world, id }) => {
      const troop = troopOf(world, id);
      return troop && present(world, troop);
    },
  },

  // Read anew at each login, because the group may have changed while he was away; 0 stands for
  // none.
  login: (player) => void (player.looks.teamID = groupOf(player.world, player.id)?.id ?? 0),

  leave: ({ world, id }) => awaitReturn(world, id),

  led(group, world) {
    // Groups of other types have leaders too, and their members must not get troop packets.
    if (group.type !== 0) return;
    for (const member of present(world, group)) member.send(Commands.MSG_TEAMUP, int64, group.leader, TroopAct.lead);
    const leader = world.players.get(group.leader);
    // Requests to join that are open for the new leader. His own invitations are left out, as in
    // the list of requests.
    const asking = posedTo(world, group.leader).filter(({ joins }) => joins !== group.leader);
    if (!leader || !asking.length) return;
    // The list of members goes ahead of the requests, which are then put to him one by one as if
    // just made.
    sendMembers(leader, group);
    for (const { joins } of asking) putBefore(leader, joins, TroopAct.join);
  },
};

/** An answer without a body. */
const none = { read: () => 0, write() {}, zero: 0 };

/** Its members hear that it is no troop any more. */
export function endTroop(world: World, troop: Group): void {
  // Tells them and no more: the group is not changed here, so call it while the troop still has
  // its members.
  for (const member of present(world, troop)) member.send(Commands.MSG_TEAMUP, none, 0, TroopAct.leave);
}

/** The troop that the player leads, if the other one is a member as well. */
function led(player: Player, other: number): Group | undefined {
  // Gives the reason for a refusal itself, so callers simply stop on undefined. Naming oneself is
  // refused as well: a leader can neither send himself away nor hand the lead to himself.
  const troop = troopOf(player.world, player.id);
  if (troop?.leader !== player.id) player.tip('Chỉ đội trưởng mới có quyền này');
  else if (other !== player.id && troop.members.includes(other)) return troop;
  else player.tip('Người này không còn trong đội');
  return undefined;
}

/** Puts a question to the leader or to whom he invites. */
function ask(player: Player, group: Group, joins: number, decides: number): void {
  // joins is who would come in, decides is who must answer. For an invitation both are the guest;
  // for a request they are the player and the leader.
  const { world } = player;
  const other = world.players.get(decides);
  // Guildmates whom nobody plays stay where they are.
  if (!other && isSeenPlaying(world, decides))
    return player.send(Commands.MSG_TEAMUP, troopAnswer, { userId: player.id, result: Refused.declined }, TroopAct.answer);
  // Comes after the check above, which answers for those who merely seem to be playing with a
  // refusal instead of "offline".
  if (!other) return refuse(player, Refused.offline);
  // Posed before it is shown, so that an answer finds its question. What is shown is the player
  // who asks, in both directions; the act tells a request from an invitation.
  if (pose(player, { group, joins, decides }, ANSWER_MS)) putBefore(other, player.id, joins === player.id ? TroopAct.join : TroopAct.invite);
}

/**
 * Uses the same layout as the lists, with a single entry.
 */
function putBefore(player: Player, asker: number, act: number): void {
  const saved = player.world.file.withId(asker);
  if (saved) sendList(player, act, userPart, [userFacts(player.world, saved)]);
}

function refuse(player: Player, code: number): void {
  player.send(Commands.MSG_TEAMUP, int64, code, TroopAct.refused);
}

/**
 * Goes by the saved files and not by who is online, in the order of the members. Without a troop
 * the list is empty, and ids without a file are left out. The troop is passed on so that the
 * leader gets his mark.
 */
const sendMembers = (player: Player, troop: Group | undefined): void => {
  const { world } = player;
  sendList(
    player,
    TroopAct.members,
    userPart,
    (troop?.members ?? []).flatMap((id) => world.file.withId(id) ?? []).map((saved) => userFacts(world, saved, troop)),
  );
};

/**
 * The flag is 1 on the first packet and 0 on those after it, which marks where a list begins: 20
 * entries go out as 9, 9 and 2 with flags 1, 0, 0. The type of layout is taken from send itself,
 * so entries that do not match it fail to compile.
 */
function sendList<T>(player: Player, act: number, layout: Parameters<typeof player.send<{ flag: number; entries: T[] }>>[1], entries: T[]): void {
  for (const { isFirst, part } of inPackets(entries, perPacket)) player.send(Commands.MSG_TEAMUP, layout, { flag: Number(isFirst), entries: part }, act);
}

type Looks = Partial<ValueOf<typeof playerInView>>;
/**
 * A file may have no looks yet; the empty object lets callers fall back on 0 for each field.
 */
const looksOf = ({ features }: SavedPlayer): Looks => (features.looks ?? {}) as Looks;

/**
 * Without a troop isLeader comes out as 0, which suits lists of people who are not shown as
 * members.
 */
function userFacts(world: World, saved: SavedPlayer, troop?: Group) {
  const { godarmsType = 0, wingType = 0, clothesTypeId = 0, headunreal = 0, headframeunreal = 0 } = looksOf(saved);
  return {
    userId: saved.id,
    profAndSex: professionOf(saved),
    godArmType: godarmsType,
    wingType,
    fashinType: clothesTypeId,
    isLeader: Number(troop?.leader === saved.id),
    jingjieTitleLev: levelsOf(saved).realm, power: powerOf(saved, world), name: saved.name, headunreal, headframeunreal,
  };
}

function troopFacts(world: World, { id, leader, members }: Group) {
  // Members without a file drop out of people, so they add nothing to the power, while memberNum
  // still counts them.
  const people = members.flatMap((member) => world.file.withId(member) ?? []);
  // If the leader has no file, the first member found lends his name, looks and map; leaderId
  // still names the real leader.
  const leading = people.find((one) => one.id === leader) ?? people[0];
  const { headunreal = 0, headframeunreal = 0 } = looksOf(leading);
  return {
    troopId: id,
    leaderId: leader,
    leaderProf: professionOf(leading),
    memberNum: members.length,
    power: people.reduce((sum, one) => sum + powerOf(one, world), 0),
    leaderName: leading.name, mapId: leading.map, headunreal, headframeunreal,
  };
}
