/*
 * Moves players through the maps by step, flight, gate and jump, and fills a newly opened room
 * with the monsters of its field. A step is checked against the position held here, which changes
 * once the step is accepted. Travel runs in two stages: an entry of `transfers` checks the request
 * and returns a function that carries it out, so that the answer can go to the client in between.
 * The cheats set a player's state directly, or move him or the clock.
 */
import { TransferKind, TransferResult } from '#game/map/TransferKind';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { walkAnswer, walkRequest } from '#game/net/WorldRecords';
import type { Feature } from '../server/Feature';
import type { MapRoom } from '../server/MapRoom';
import type { Player } from '../server/Player';
import { noSuchMap, travelRefusal } from '../server/travel';
import type { LevelRow } from '../tables/levupexp';
import type { MapRow } from '../tables/map';
import type { Camp } from '../tables/monstersInMap';
import type { NpcRow } from '../tables/npc';

/** A client reports every node it passes; what lies further away was not walked. */
const longestStep = 12;
/** So many nodes apart two figures do not cover each other. */
const APART = 2;
/** Transports and jumps are taken from this close to their node. */
const reach = 4;

/** Maps, walking, transports, jumps and the monsters of the field. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_WALK]: (player, body) => {
      const { column, row, updateMode } = walkRequest.read(body);
      const { room } = player;
      if (!room) return;
      // Each axis is measured alone: from column 10 a report of 22 passes and 23 fails, and twelve
      // nodes on both axes at once still count as one step.
      const isNear = Math.abs(column - player.column) <= longestStep && Math.abs(row - player.row) <= longestStep;
      // Nobody may stand where the region is 0. The kickback carries the position held here, still
      // unchanged, so that the client returns to it.
      if (!isNear || room.region(column, row) === 0) return player.answer(ActionId.kickback, [player.column, player.row]);
      player.place(column, row);
      player.send(Commands.MSG_WALKEX, walkAnswer, walkAnswer.make({ id: player.id, nodeX: column, nodeY: row }));
      // In a crowd the client marks the steps that others need not see.
      if (updateMode > 0) room.walk(player, column, row);
    },
  },

  actions: {
    [ActionId.enterMap]: (player) => {
      // A repeated request does nothing once the player has a room.
      if (!player.room) player.world.enter(player);
    },
    [ActionId.requestTrans]: (player, [kind, map, column, row]) => {
      // An unknown kind finds no entry and ends like a refusal, with `badPlace`. Jumps get no such
      // answer, because their entry sends either a kickback or `jumpTo`.
      const go = transfers[kind]?.(player, map, column, row);
      // The client hears how it ended before it enters: by then it holds back what else comes.
      if (kind !== TransferKind.jump) player.answer(ActionId.requestTrans, [kind, go ? TransferResult.done : TransferResult.badPlace]);
      go?.();
    },
    [ActionId.loginOK]: (player) => player.world.settle(player),
    [ActionId.queryMapLinePlayerCount]: (player, [map]) => {
      player.answer(ActionId.queryMapLinePlayerCount, [map, [...player.world.players.values()].filter(({ room }) => room?.id === map).length]);
    },
  },

  cheats: {
    level: { about: 'cấp nhân vật', run: (player, [level]) => setLevel(player, level) },
    exp: { about: 'EXP nhận thêm', run: (player, [amount]) => player.gainExp(amount) },
    life: { about: 'phần trăm HP', run: (player, [percent]) => player.setLife(Math.round((percent / 100) * player.strength.life)) },
    give: { about: 'mã vật phẩm, số lượng', run: (player, [type, amount = 1]) => player.bag.give(type, amount) },
    set: { about: 'mã thuộc tính, giá trị', run: (player, [key, value]) => player.setAttributes({ [key]: value }) },
    status: {
      about: 'mã trạng thái, giá trị, giây (0: kết thúc)',
      // Zero or missing seconds pass `undefined` in place of a status.
      run: (player, [type, value, seconds]) => player.setStatus(type, seconds ? { value, keepMs: 1000 * seconds } : undefined),
    },
    clock: {
      about: 'số phút giờ máy chủ đi tới; không có số: đến 5 giây trước nửa đêm',
      // Without minutes, or with 0, the skip is the distance from now to five seconds before
      // midnight.
      run: ({ world }, [minutes]) => world.skip(minutes ? minutes * 60_000 : world.midnightMs - 5000 - world.nowMs),
    },
    go: { about: 'bản đồ, cột, hàng (không có: cổng vào)', run: goTo },
  },

  opened(room) {
    // Copies of a map get no field monsters from here.
    if (room.copy) return;
    for (const { monster, x, y, radius, count } of room.world.rows<Camp[]>('monstersInMap')[room.id] ?? []) {
      // A monster that has its camp to itself comes back after 30 seconds, one of several after 8.
      for (let i = 0; i < count; i++) room.addMonster({ type: monster, column: x, row: y, radius, respawnMs: count > 1 ? 8000 : 30_000 });
    }
  },
};

function goTo(player: Player, [map, column, row]: number[]): void {
  const { world } = player;
  if (!world.hasMap(map)) return player.tip(noSuchMap);
  const { spawn } = world.room(map).facts;
  // Without a column, or with 0, the ground is not checked and the spawn column is used; a missing
  // row falls back by itself.
  if (column && !world.room(map).region(column, row)) player.tip('Không ai đứng được ở đó');
  else world.bring(player, world.room(map), column || spawn.column, row || spawn.row, true);
}

function setLevel(player: Player, level: number): void {
  // A level without a row in the table is ignored.
  if (player.world.rows<LevelRow>('levupexp')[level]) player.rise(level, 0);
}

/** Answers what brings the player there, or nothing when he may not go. */
type Transfer = (player: Player, map: number, column: number, row: number) => (() => void) | undefined;

/**
 * An entry may send a tip or a kickback while it checks, but the move itself waits in the function
 * it returns.
 */
const transfers: Record<number, Transfer> = {
  [TransferKind.fly]: (player, map, column, row) => {
    if (isBarred(player, map)) return;
    // If he is already on that map, his own room is used, so the landing place is sought among the
    // people around him.
    const room = player.room?.id === map ? player.room : player.world.room(map);
    if (!room.region(column, row)) return;
    const to = beside(room, column, row, player);
    return () => player.world.move(player, map, to.column, to.row);
  },

  // The map the client names is ignored: the target comes from the gate's row, and the gate must
  // be close both to the player and to the node he asked for.
  [TransferKind.transport]: (player, _map, column, row) => {
    const { room, world } = player;
    const maps = world.rows<MapRow>('map');
    const transport =
      room && maps[room.id]?.transport?.find(({ x, y }) => isClose(player, x, y) && Math.abs(x - column) <= reach && Math.abs(y - row) <= reach);
    // `isBarred` comes last because it sends a tip, which makes sense only once a gate was found.
    if (!room || !transport || isBarred(player, transport.to)) return;
    // One arrives before the gate that leads back.
    const back = maps[transport.to]?.transport?.find(({ to }) => to === room.id);
    return () => world.bring(player, world.room(transport.to), back?.x, back?.y);
  },

  [TransferKind.jump]: (player, _map, column, row) => {
    const { room } = player;
    // The start of the jump must lie near the player and near the requested node. Where it ends is
    // taken from the map's facts.
    const jump = room?.facts.jumps.find(({ x, y }) => isClose(player, x, y) && Math.abs(x - column) <= reach && Math.abs(y - row) <= reach);
    if (!room || !jump) {
      player.answer(ActionId.kickback, [player.column, player.row]);
      return;
    }
    return () => {
      player.place(jump.tox, jump.toy);
      // The landing node comes first, then the node he leapt from; onlookers get the same four
      // numbers along with his id.
      const leap = [jump.tox, jump.toy, jump.x, jump.y];
      player.answer(ActionId.jumpTo, leap);
      for (const onlooker of room.onlookers(player)) onlooker.answer(ActionId.jumpTo, leap, '', player.id);
    };
  },
};

/** Whoever flies to somebody lands beside him: two or three nodes away, where it is free. */
function beside(room: MapRoom, column: number, row: number, player: Player): { column: number; row: number } {
  const people = Object.values(player.world.rows<NpcRow>('npc'))
    .filter(({ mapid }) => mapid === room.id)
    .map(({ posx, posy }) => ({ column: posx, row: posy }));
  // The traveller himself is left out, or his present place could block his landing.
  const standing = [...people, ...[...room.players].filter((other) => other !== player)];
  // The larger of the two distances counts: one node away, even diagonally, is taken, two nodes
  // away is free.
  const isTaken = (x: number, y: number): boolean => standing.some((one) => Math.max(Math.abs(one.column - x), Math.abs(one.row - y)) < APART);
  if (!standing.some((one) => one.column === column && one.row === row)) return { column, row };
  // The first offset that is clear from the requested node and free of people wins. For a taken
  // node 50, 60 the tries begin with 50, 63 and 53, 63. If none fits, he lands on the requested
  // node after all.
  const [right, down] = [
    [0, 3],
    [3, 3],
    [-3, 3],
    [3, 0],
    [-3, 0],
    [0, -3],
  ].find(([x, y]) => room.isClear(column, row, column + x, row + y) && !isTaken(column + x, row + y)) ?? [0, 0];
  return { column: column + right, row: row + down };
}

/** Whether the player may not go to a map; he reads why. */
function isBarred(player: Player, map: number): boolean {
  const reason = travelRefusal(player, map);
  if (reason) player.tip(reason);
  return !!reason;
}

/**
 * Four nodes each way make a square of nine by nine around the player.
 */
const isClose = (player: Player, column: number, row: number): boolean => Math.abs(player.column - column) <= reach && Math.abs(player.row - row) <= reach;

