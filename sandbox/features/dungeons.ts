import { assign } from '#engine/assign';
import { GROUPS, stageOf, stepId, teamFor, typeOf, typeOfTeam } from '#game/dungeon/dungeonTables';
import type { Reward } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer, DuplicateRequest } from '#game/net/commands/Duplicate';
import { quickFight, stepFinished, stepInfo } from '#game/net/FeatureRecords';
import { int64, times } from '#game/net/record';
import { award, clearedBy, dungeonRules, tellCleared, tellProgress } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import { type Group, groupOf, present, turnTo } from '../server/groups';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { riseFirst } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { settle, stake } from '../server/stakes';
import { stayRefusal } from '../server/travel';
import type { World } from '../server/World';
import type { StepRow } from '../tables/duplicate';
import { activate, double } from './shengjiechallenge';

const usualSeconds = 180;
const runs = 1;
const done = 2;
const mostSweeps = 99;

/** What goes on in a copy of a dungeon's map. */
interface Run {
  room: MapRoom;
  /** Who has come in, by id, and whether the stage counts for him or he only helps. */
  members: Map<number, { counts: boolean }>;
  team: Group | undefined;
  /** Who has got his prize. */
  paid: Set<number>;
  /** Stages won here before, while somebody's line was lost. */
  owed: Run[];
  row: StepRow;
  kills: number[];
  startedAtMs: number;
  endsAtMs: number;
  end?: 'won' | 'lost';
  usedSeconds: number;
}
const runsOf = (world: World) => world.shared('dungeons', () => new WeakMap<MapRoom, Run>());
const rowsOf = (world: World) => world.rows<StepRow>('duplicate');

/** Dungeons that go step by step, each player or team in a copy of its own. What a type asks and brings its feature says (`dungeons`). */
export const feature: Feature = {
  commands: {
    [Commands.MSG_DUPLICATE]: byAct({
      [DuplicateRequest.enter]: asks(times(2, int64), enter),
      // It leads out of every copy that a window of its own has ended.
      [DuplicateRequest.exit]: (player) => player.world.bringBack(player),
      [DuplicateRequest.progress]: asks(int64, tellProgress),
      [DuplicateRequest.checkPoints]: asks(int64, tellProgress),
      [DuplicateRequest.expProgress]: asks(int64, tellCleared),
      [DuplicateRequest.quickFight]: asks(times(3, int64), sweep),
      [DuplicateRequest.buyPrize]: asks(times(2, int64), double),
      [DuplicateRequest.token]: asks(int64, activate),
    }),
  },

  publishes: {
    diffInfo: (player) =>
      Object.fromEntries(player.world.features.flatMap(({ dungeons = {} }) => Object.keys(dungeons).map((type) => [type, clearedBy(player, Number(type))]))),
  },

  entered(player, room) {
    const run = runsOf(player.world).get(room);
    if (run) receive(run, player);
  },

  killed(_killer, victim) {
    const { room } = victim;
    const run = room && runsOf(room.world).get(room);
    if (!run || run.end || !(victim instanceof Monster)) return;
    const group = GROUPS.findIndex((n) => run.row[`monstertype${n}`] === victim.table.id);
    if (group < 0) return;
    run.kills[group] += 1;
    if (!room.monsters.every(({ isAlive }) => !isAlive)) return tellAll(run);
    const next = rowsOf(room.world)[run.row.id + 1];
    if (next) begin(room, run, next, run.startedAtMs);
    else finish(run, 'won');
  },

  cheats: {
    win: {
      about: 'hạ hết quái trong phó bản',
      run: (player) => {
        for (const monster of player.room?.copy ? player.room.monsters : []) monster.hurt(monster.life, player);
      },
    },
  },
};

/** Why a player may not go, or nothing. */
function refusalOf(player: Player, type: number, row: StepRow | undefined, sweeps: number): string | undefined {
  const rules = dungeonRules(player.world, type);
  if (!rules || !row) return 'Phó bản chưa mở';
  if (!player.isAlive) return riseFirst;
  return rules.refusal(player, row, sweeps);
}

/** Brings a player into a stage, or the team that he leads; who may not go is told why. */
export function enter(player: Player, [type, stage]: number[]): void {
  const { world } = player;
  const team = teamOf(player, type);
  if (typeof team === 'string') return player.tip(team);
  const first = dungeonRules(world, type)?.first;
  const row = first ? first(player, stage) : rowsOf(world)[stepId(type, stage)];
  const people = team?.followers ?? [player];
  const copy = team ? copyOf(team.group) : player.id;
  const busy = isInRun(player, copy) ? undefined : stayRefusal(player);
  if (busy) return player.tip(busy);
  const members = new Map<number, { counts: boolean }>();
  for (const one of people) {
    const { reason, counts } = shareOf(one, row, type, one !== player);
    if (reason) return player.tip(one === player ? reason : `${one.name}: ${reason}`);
    members.set(one.id, { counts });
  }
  // Who cannot pay stays behind, and without its leader nobody goes.
  for (const one of people) {
    if (pays(one, row, copy, one !== player)) continue;
    if (one === player) return;
    members.delete(one.id);
    if (one.room?.copy === copy) world.bringBack(one);
  }
  const room = world.room(row.mapid, copy);
  const run = begin(room, { members, team: team?.group }, row);
  for (const one of people.filter(({ id }) => members.has(id))) {
    const isThere = one.room === room;
    world.bring(one, room, undefined, undefined, true);
    if (isThere) report(run, one);
  }
}

/** From a stage he goes on to the next, or begins it anew. */
const isInRun = ({ room, world }: Player, copy: number | string): boolean => room?.copy === copy && runsOf(world).has(room);

/** Takes what a fight costs; false, and nothing taken, where he cannot pay. */
function pays(player: Player, row: StepRow, copy: number | string, isLed: boolean): boolean {
  return stake(player, row.mapid, copy, () => dungeonRules(player.world, typeOf(row.id))!.pays?.(player, row, 1, isLed) !== false);
}

/** Whether a stage would count for a player, and why he may not come. */
function shareOf(player: Player, row: StepRow | undefined, type: number, isLed: boolean): { reason?: string; counts: boolean } {
  const refusal = refusalOf(player, type, row, 0);
  const { helpRefusal } = dungeonRules(player.world, type) ?? {};
  return { reason: refusal && isLed && row && player.isAlive && helpRefusal ? helpRefusal(player, row) : refusal, counts: !refusal };
}

/** Somebody comes in, or back after his line was lost: meanwhile his team may have won, and gone on. */
function receive(run: Run, player: Player): void {
  const { row, members, owed, end } = run;
  const type = typeOf(row.id);
  for (const before of owed) if (before.members.has(player.id) && !before.paid.has(player.id)) pay(before, player);
  if (!end && !members.has(player.id)) {
    const { reason, counts } = shareOf(player, row, type, true);
    if (reason) player.tip(reason);
    if (reason || !pays(player, row, run.room.copy, true)) return player.world.bringBack(player);
    members.set(player.id, { counts });
  }
  report(run, player);
}

/** Who goes with a player, if he leads a team for these dungeons; or why he cannot lead it there. */
function teamOf(player: Player, type: number): { group: Group; followers: Player[] } | string | undefined {
  const { world, id } = player;
  const group = groupOf(world, id);
  if (!group || typeOfTeam(group.type) !== type) return undefined;
  if (group.leader !== id) return 'Đội trưởng sẽ dẫn cả đội đi';
  const others = present(world, group).filter((one) => one !== player);
  // From one stage to the next go those who still stand there.
  if (player.room?.copy === copyOf(group)) return { followers: [player, ...others.filter(({ room }) => room === player.room)], group };
  const late = group.members.find((member) => member !== id && !group.ready.includes(member));
  if (late) return `${world.file.withId(late)?.name} chưa sẵn sàng`;
  // Nobody is called out of a duel, an event, a dungeon of his own.
  const busy = others.find((one) => !isInRun(one, copyOf(group)) && stayRefusal(one));
  return busy ? `${busy.name} đang chiến đấu ở nơi khác` : { followers: [player, ...others], group };
}

const copyOf = ({ id }: Group): string => `team ${id}`;

/** Sets a step up in its copy of the map. */
function begin(room: MapRoom, { members, team }: Pick<Run, 'members' | 'team'>, row: StepRow, startedAtMs = room.world.nowMs): Run {
  const { world } = room;
  const { seconds = usualSeconds, lasts, placed } = dungeonRules(world, typeOf(row.id))!;
  const [leader] = [...members.keys()].flatMap((id) => world.players.get(id) ?? []);
  room.clear();
  for (const n of GROUPS) {
    const type = row[`monstertype${n}`];
    const column = row[`posx${n}`] ?? row.posx1 ?? room.facts.spawn.column;
    const at = { column, row: row[`posy${n}`] ?? row.posy1 ?? room.facts.spawn.row };
    const count = row[`monstertypenum${n}`] ?? 0;
    for (let i = 0; type && i < count; i++) {
      const monster = room.addMonster({ type, ...at, radius: count > 1 ? 6 : 1 });
      if (leader) placed?.(monster, leader);
    }
  }
  const last = runsOf(world).get(room);
  const owed = [...(last?.owed ?? []), ...(last?.end === 'won' ? [last] : [])];
  const run: Run = { room, members, team, paid: new Set(), owed, row, kills: [0, 0, 0], startedAtMs, endsAtMs: world.nowMs + 1000 * seconds, usedSeconds: 0 };
  runsOf(world).set(room, run);
  room.goesOn = () => !run.end;
  room.after(1000 * seconds, () => finish(run, lasts ? 'won' : 'lost'));
  if (startedAtMs !== world.nowMs) tellAll(run);
  return run;
}

/** Tells a player how the run stands, also one who comes back after his line was lost. Whose prize waits gets it. */
function report(run: Run, player: Player): void {
  const { row, kills, endsAtMs, end, paid, usedSeconds } = run;
  if (end === 'lost') return player.send(Commands.MSG_DUPLICATE, int64, row.id, DuplicateAnswer.failed);
  if (!end || paid.has(player.id)) {
    const [kill1, kill2, kill3] = kills;
    const seconds = Math.max(0, Math.ceil((endsAtMs - player.world.nowMs) / 1000));
    return player.send(Commands.MSG_DUPLICATE, stepInfo, { configId: row.id, status: end ? done : runs, kill1, kill2, kill3, seconds }, DuplicateAnswer.step);
  }
  const rewards = textOf(pay(run, player));
  player.send(Commands.MSG_DUPLICATE, stepFinished, { configId: row.id, isAll: true, drawTimes: 0, usedSeconds, rewards }, DuplicateAnswer.finished);
}

function pay({ room, paid, members, row, usedSeconds }: Run, player: Player): readonly Reward[] {
  paid.add(player.id);
  settle(room, player.id);
  const { won, helped } = dungeonRules(player.world, typeOf(row.id))!;
  const rewards = members.get(player.id)?.counts ? won(player, row, usedSeconds) : (helped?.(player, row) ?? []);
  award(player, rewards);
  return rewards;
}

function tellAll(run: Run): void {
  for (const player of run.room.players) report(run, player);
}

function finish(run: Run, end: 'won' | 'lost'): void {
  if (run.end) return;
  const { room, startedAtMs, team, row } = run;
  assign(run, { end, usedSeconds: Math.round((room.world.nowMs - startedAtMs) / 1000) });
  if (end === 'lost') {
    settle(room);
    // Nobody is beaten behind the window that tells him so.
    for (const monster of room.monsters) if (monster.isAlive) monster.remove();
  }
  tellAll(run);
  if (!team?.members.length) return;
  const [type, stage] = [typeOf(row.id), stageOf(row.id)];
  turnTo(room.world, team, teamFor(type, end === 'won' && rowsOf(room.world)[stepId(type, stage + 1)] ? stage + 1 : stage));
}

function sweep(player: Player, [type, stage, count]: number[]): void {
  const row = rowsOf(player.world)[stepId(type, stage)];
  const rules = dungeonRules(player.world, type);
  const refusal = !(count >= 1 && count <= mostSweeps) || !rules?.swept ? 'Không thể càn quét ải này' : refusalOf(player, type, row, count);
  if (refusal) return player.tip(refusal);
  if (rules!.pays?.(player, row, count, false) === false) return;
  const rewards = rules!.swept!(player, row, count);
  award(player, rewards);
  player.send(Commands.MSG_DUPLICATE, quickFight, { type, difficulty: stage, count, rewards: textOf(rewards) }, DuplicateAnswer.quickFight);
}

const textOf = (rewards: readonly Reward[]): string => rewards.map(({ item, num }) => `${item} ${num}`).join(';');
