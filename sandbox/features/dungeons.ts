import { GROUPS, stepId, typeOf } from '#game/dungeon/dungeonTables';
import type { Reward } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer, DuplicateRequest } from '#game/net/commands/Duplicate';
import { quickFight, stepFinished, stepInfo } from '#game/net/FeatureRecords';
import { int64, times } from '#game/net/record';
import { award, dungeonRules, tellProgress } from '../server/dungeons';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';
import { Monster } from '../server/Monster';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import type { World } from '../server/World';
import type { StepRow } from '../tables/duplicate';
import { activate, double } from './shengjiechallenge';

const usualSeconds = 180;
const runs = 1;
const done = 2;
const mostSweeps = 99;

/** What goes on in a copy of a dungeon's map. */
interface Run {
  player: Player;
  row: StepRow;
  kills: number[];
  startedAtMs: number;
  endsAtMs: number;
  isOver: boolean;
  isWon: boolean;
}
const runsOf = (world: World) => world.shared('dungeons', () => new WeakMap<MapRoom, Run>());
const rowsOf = (world: World) => world.rows<StepRow>('duplicate');

/** Dungeons that go step by step, each player in a copy of his own. What a type asks and brings its feature says (`dungeons`). */
export const feature: Feature = {
  commands: {
    [Commands.MSG_DUPLICATE]: byAct({
      [DuplicateRequest.enter]: asks(times(2, int64), enter),
      [DuplicateRequest.exit]: (player) => {
        if (player.room && runsOf(player.world).has(player.room)) player.world.bringBack(player);
      },
      [DuplicateRequest.progress]: asks(int64, tellProgress),
      [DuplicateRequest.quickFight]: asks(times(3, int64), sweep),
      [DuplicateRequest.buyPrize]: asks(times(2, int64), double),
      [DuplicateRequest.token]: asks(int64, activate),
    }),
  },

  entered(player, room) {
    const run = runsOf(player.world).get(room);
    if (!run) return;
    run.player = player;
    if (run.isOver && !run.isWon) tellLost(run);
    else tellStep(run);
  },

  killed(_killer, victim) {
    const { room } = victim;
    const run = room && runsOf(room.world).get(room);
    if (!run || run.isOver || !(victim instanceof Monster)) return;
    const group = GROUPS.findIndex((n) => run.row[`monstertype${n}`] === victim.table.id);
    if (group < 0) return;
    run.kills[group] += 1;
    if (!room.monsters.every(({ isAlive }) => !isAlive)) return tellStep(run);
    const next = rowsOf(room.world)[run.row.id + 1];
    if (next) begin(room, run.player, next, run.startedAtMs);
    else win(run);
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
  if (!player.isAlive) return 'Bạn đang trong trạng thái tử vong';
  return rules.refusal(player, row, sweeps);
}

/** Brings a player into a stage; who may not go is told why. */
export function enter(player: Player, [type, stage]: number[]): void {
  const { world } = player;
  const row = rowsOf(world)[stepId(type, stage)];
  const refusal = refusalOf(player, type, row, 0);
  if (refusal) return player.tip(refusal);
  if (dungeonRules(world, type)!.pays?.(player, row, 1) === false) return;
  const room = world.room(row.mapid, player.id);
  begin(room, player, row);
  const isThere = player.room === room;
  world.bring(player, room);
  if (isThere) tellStep(runsOf(world).get(room)!);
}

/** Sets a step up in its copy of the map. */
function begin(room: MapRoom, player: Player, row: StepRow, startedAtMs = room.world.nowMs): void {
  const { world } = room;
  const { seconds = usualSeconds } = dungeonRules(world, typeOf(row.id))!;
  room.clear();
  for (const n of GROUPS) {
    const type = row[`monstertype${n}`];
    const column = row[`posx${n}`] ?? row.posx1 ?? room.facts.spawn.column;
    const at = { column, row: row[`posy${n}`] ?? row.posy1 ?? room.facts.spawn.row };
    const count = row[`monstertypenum${n}`] ?? 0;
    for (let i = 0; type && i < count; i++) room.addMonster({ type, ...at, radius: count > 1 ? 6 : 1 });
  }
  const run: Run = { player, row, kills: [0, 0, 0], startedAtMs, endsAtMs: world.nowMs + 1000 * seconds, isOver: false, isWon: false };
  runsOf(world).set(room, run);
  room.after(1000 * seconds, () => lose(run));
  if (player.room === room && startedAtMs !== world.nowMs) tellStep(run);
}

function tellStep({ player, row, kills, endsAtMs, isOver }: Run): void {
  const [kill1, kill2, kill3] = kills;
  const seconds = Math.max(0, Math.ceil((endsAtMs - player.world.nowMs) / 1000));
  player.send(Commands.MSG_DUPLICATE, stepInfo, { configId: row.id, status: isOver ? done : runs, kill1, kill2, kill3, seconds }, DuplicateAnswer.step);
}

function win(run: Run): void {
  const { player, row, startedAtMs } = run;
  const type = typeOf(row.id);
  run.isOver = run.isWon = true;
  const usedSeconds = Math.round((player.world.nowMs - startedAtMs) / 1000);
  const rewards = dungeonRules(player.world, type)!.won(player, row, usedSeconds);
  award(player, rewards);
  player.send(Commands.MSG_DUPLICATE, stepFinished, { configId: row.id, isAll: true, drawTimes: 0, usedSeconds, rewards: textOf(rewards) }, DuplicateAnswer.finished);
  tellProgress(player, type);
}

function lose(run: Run): void {
  if (run.isOver) return;
  run.isOver = true;
  tellLost(run);
}

function tellLost({ player, row }: Run): void {
  player.send(Commands.MSG_DUPLICATE, int64, row.id, DuplicateAnswer.failed);
}

function sweep(player: Player, [type, stage, count]: number[]): void {
  const row = rowsOf(player.world)[stepId(type, stage)];
  const rules = dungeonRules(player.world, type);
  const refusal = !(count >= 1 && count <= mostSweeps) || !rules?.swept ? 'Không thể càn quét ải này' : refusalOf(player, type, row, count);
  if (refusal) return player.tip(refusal);
  if (rules!.pays?.(player, row, count) === false) return;
  const rewards = rules!.swept!(player, row, count);
  award(player, rewards);
  player.send(Commands.MSG_DUPLICATE, quickFight, { type, difficulty: stage, count, rewards: textOf(rewards) }, DuplicateAnswer.quickFight);
  tellProgress(player, type);
}

const textOf = (rewards: readonly Reward[]): string => rewards.map(({ item, num }) => `${item} ${num}`).join(';');
