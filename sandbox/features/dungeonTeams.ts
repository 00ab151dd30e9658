/*
 * Turns a client's team messages into changes of shared group records, then tells the members who
 * are present. A group counts as a dungeon team only while its type is truthy, so most handlers
 * find theirs through a lookup that passes over plain groups. An invitation is posed as a question
 * and answered in a later message, which is why room in the team is checked at both ends. Small
 * changes travel as pairs of ids, while a new member brings everybody the whole roster.
 */
import { stepId, stageOfTeam, teamFor, typeOfTeam } from '#game/dungeon/dungeonTables';
import { INVITE_MS, TeamAction, TeamRequest } from '#game/net/commands/teamActs';
import { Commands } from '#game/net/Commands';
import { teamUpInfo } from '#game/net/FeatureRecords';
import { int64, restText, times } from '#game/net/record';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { dungeonRules } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { answered, disband, found, type Group, groupOf, isFree, join, part, pose, present, turnTo } from '../server/groups';
import { isSeenPlaying } from '../server/guilds';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { professionOf } from '../server/roleOf';
import type { World } from '../server/World';
import { endTroop } from './team';

/**
 * What the pair holds depends on the action: member id and 0 or 1 for readiness, team id and
 * member id for a departure.
 */
const two = times(2, int64);

/** Teams for dungeons: their leader goes, and all who are ready go with him. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_TEAM]: byAct({
      [TeamRequest.found]: asks(int64, create),
      [TeamRequest.invite]: asks(int64, invite),
      [TeamRequest.accept]: asks(int64, accept),
      [TeamRequest.kick]: asks(int64, (player, id, world) => {
        const team = teamOf(world, player.id);
        // The leader's own id is kept out because leave would disband the whole team for it.
        if (team?.leader === player.id && id !== player.id && team.members.includes(id)) leave(world, team, id);
        else player.tip('Chỉ đội trưởng mới có quyền này');
      }),
      [TeamAction.TEAM_ACT_LEAVE]: (player, _body, world) => {
        const team = teamOf(world, player.id);
        if (team) leave(world, team, player.id);
      },
      [TeamAction.TEAM_ACT_READY]: asks(int64, (player, isReady, world) => {
        const team = teamOf(world, player.id);
        if (team) setReady(world, team, player.id, isReady > 0);
      }),
      [TeamAction.TEAM_ACT_QUERYSELFTEAM]: (player, _body, world) => tell(player, teamOf(world, player.id)),
    }),
  },

  led(group, world) {
    if (group.type) show(world, group);
  },

  // The others would set out without him.
  leave({ world, id }) {
    const team = teamOf(world, id);
    // He loses only his ready mark and stays a member; one who was not ready causes no message.
    if (team?.ready.includes(id)) setReady(world, team, id, false);
  },

  cheats: {
    team: { about: 'lập đội đi phó bản: loại phó bản (20: Đường Về Thành), ải', run(player, [type, stage = 1]) {
      create(player, teamFor(type, stage), player.world);
      tell(player, teamOf(player.world, player.id));
    } },
  },
};

/**
 * A plain group looks like no team here, so code that must also see those asks groupOf itself.
 */
function teamOf(world: World, id: number): Group | undefined {
  const group = groupOf(world, id);
  return group?.type ? group : undefined;
}

/**
 * Falls back to 1, which the leader alone fills, so nobody can be invited or accepted.
 */
const placesOf = (world: World, { type }: Group): number => dungeonRules(world, typeOfTeam(type))?.team ?? 1;

function create(player: Player, type: number, world: World): void {
  const row = world.rows('duplicate')[stepId(typeOfTeam(type), stageOfTeam(type))];
  // No places means a dungeon for one, while missing rules are answered first as not open.
  const places = dungeonRules(world, typeOfTeam(type))?.team;
  const group = groupOf(world, player.id);
  if (!row || !dungeonRules(world, typeOfTeam(type))) player.tip('Phó bản chưa mở');
  else if (!places) player.tip('Phó bản này mỗi người đi một mình');
  else if (!group) found(world, player.id, type);
  else if (group.type || group.leader !== player.id) player.tip('Hãy rời đội hiện tại trước');
  else if (group.members.length > places) player.tip(`Phó bản này chỉ đi được ${places} người, đội của bạn đông hơn`);
  else {
    // Who goes together already goes there together.
    endTroop(world, group);
    turnTo(world, group, type);
  }
}

function invite(player: Player, id: number, world: World): void {
  const team = teamOf(world, player.id);
  const other = world.players.get(id);
  // Also catches a player without a team, since undefined never equals his id.
  if (team?.leader !== player.id) player.tip('Chỉ đội trưởng mới có thể mời người');
  else if (team.members.length >= placesOf(world, team)) player.tip('Đội đã đủ người');
  else if (!other) player.tip(isSeenPlaying(world, id) ? 'Đối phương đã từ chối' : 'Đối phương không online');
  else if (!isFree(world, id)) player.tip('Đối phương đã có đội');
  else if (pose(player, { group: team, joins: id, decides: id }, INVITE_MS)) {
    other.send(Commands.MSG_TEAM, restText, [player.id, player.name, player.level, team.type].join('|'), TeamRequest.invite);
  }
}

function accept(player: Player, leader: number, world: World): void {
  // His invitation lapses, and who has invited him hears so.
  if (!isFree(world, player.id)) return player.tip('Bạn đã có đội');
  // He is both the one who joins and the one who decides, as posed in invite. The team may have
  // filled up since: with 3 places and 2 members, two invitations can be out, and the second to
  // accept finds 3 >= 3.
  const team = answered(world, player.id, player.id, leader)?.group;
  if (!team) player.tip('Lời mời đã hết hạn');
  else if (team.members.length >= placesOf(world, team)) player.tip('Đội đã đủ người');
  else {
    // Looked up before join, since afterwards the same lookup could return the team he has just
    // entered.
    const own = groupOf(world, player.id);
    if (own) endTroop(world, own);
    join(world, team, player.id);
    show(world, team);
  }
}

function setReady(world: World, team: Group, id: number, isReady: boolean): void {
  // Taking the id out first keeps it single: marking 7 ready in [5, 7] gives [5], then [5, 7]
  // again.
  team.ready = team.ready.filter((one) => one !== id);
  if (isReady) team.ready.push(id);
  for (const one of present(world, team)) one.send(Commands.MSG_TEAM, two, [id, Number(isReady)], TeamAction.TEAM_ACT_READY);
}

/** Without its leader a team ends. */
function leave(world: World, team: Group, id: number): void {
  // Gathered before the group changes, so that whoever goes is still among those told.
  const told = present(world, team);
  if (id === team.leader) {
    disband(world, team);
    for (const one of told) tellEnd(one, team);
    return;
  }
  part(world, team, id);
  for (const one of told) {
    if (one.id === id) tellEnd(one, team);
    else one.send(Commands.MSG_TEAM, two, [team.id, id], TeamAction.TEAM_ACT_LEAVE);
  }
}

const tellEnd = (player: Player, { id }: Group): void => player.send(Commands.MSG_TEAM, int64, id, TeamAction.TEAM_ACT_DISSMISS);

function show(world: World, team: Group): void {
  for (const player of present(world, team)) tell(player, team);
}

/** The client that has none hears that its last one is over. */
function tell(player: Player, team: Group | undefined): void {
  const { world } = player;
  if (!team) return player.send(Commands.MSG_TEAM, int64, 0, TeamAction.TEAM_ACT_DISSMISS);
  // Built from saved records, not from who is present, so a member whose line is lost stays
  // listed; an id without a record drops out.
  const memberInfos = team.members.flatMap((id) => world.file.withId(id) ?? [])
    .map((saved) => ({
      id: saved.id,
      status: Number(team.ready.includes(saved.id)),
      name: saved.name,
      level: saved.attributes[PlayerAttrib.ATTRIB_LEV],
      prof: professionOf(saved),
    }));
  player.send(
    Commands.MSG_TEAM,
    teamUpInfo,
    { captainId: team.leader, teamType: team.type, places: placesOf(world, team), memberInfos },
    TeamAction.TEAM_ACT_QUERYSELFTEAM,
  );
}
