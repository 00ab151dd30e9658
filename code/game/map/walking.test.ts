/*
 * Drives one role through small maps drawn as text and checks where he ends up and what the server
 * was told. A test places him with `enter`, gives an order such as `walkTo` or `autoRunToMpos`,
 * lets time pass with `world.run`, and compares node, flags and recorded messages. The server's
 * part is played by hand: `onJumpTo`, `onKickback`, `onActorWalking`, `answerTransfer` and a
 * further `enter` stand for its words, so they must come after enough time has run. `take` hands
 * out the records of one name and removes them, so a later `take` shows what has come since.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EventManager } from '#core/EventManager';
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { TransferKind, TransferResult } from '#game/map/TransferKind';
import { ModuleEvent } from '#game/ModuleEvent';
import { letOut, loseAnswers, once, unheard } from '#game/net/once';
import { StatusType } from '#game/status/StatusType';
import { AutoTransferInfo, TransferTarget } from '#game/task/AutoTransferInfo';
import { TransferProxy } from '#game/task/TransferProxy';
import { OWN_ID, TestMap } from './testMap';

const open = '.'.repeat(24);
let game: TestMap;

// In a grid the index of the string is the row and the index of the character the column; `#`
// blocks, and a digit numbers a region. In 1105 columns 0 to 9 are one island and 14 to 23 the
// other, so the walls at 10 to 13 can be passed by the jump alone. No transport leads to 1107,
// which the test without a route relies on.
beforeEach(() => {
  game = new TestMap({
    1104: { grid: [open, open, '......########..........', open, open], transport: [{ x: 20, y: 1, to: 1105 }] },
    // Two islands and a jump from one to the other.
    1105: {
      grid: Array.from({ length: 5 }, () => '..........####3333333333'),
      jump: [{ x: 8, y: 2, tox: 15, toy: 2 }],
      transport: [
        { x: 1, y: 1, to: 1104 },
        { x: 21, y: 3, to: 1106 },
      ],
    },
    1108: { grid: Array.from({ length: 5 }, () => '..........####3333333333'), jump: [{ x: 3, y: 4, tox: 15, toy: 2 }] },
    1106: { grid: [open, open, open, open], level: 5, transport: [{ x: 2, y: 1, to: 1105 }] },
    1107: { grid: [open, open, open, open], level: 90 },
    // So wide that one rides.
    1109: { grid: listOf(4, () => open.repeat(3)) },
  });
});
// Tests that need other ground close this game themselves before they make their own, so that two
// are not open at once; this then closes the later one.
afterEach(() => game.close());

test('the role enters, walks round a wall and tells the server of its nodes, the last one to all', () => {
  game.enter(1104, 10, 1);
  expect([game.node, game.map.changeMaping]).toEqual([[10, 1], false]);
  game.walkTo(10, 3);
  game.world.run(6000);
  expect(game.node).toEqual([10, 3]);
  const steps = game.take('walk') as [number, number, number, number, number][];
  // The wall fills columns 6 to 13 of row 2, so a single reported node in there means that the way
  // led through it.
  expect(steps.every(([id, column, row]) => id === OWN_ID && !(row === 2 && column >= 6 && column < 14))).toBe(true);
  // The expected list is as long as the steps: with four steps it is 1, 1, 1, 2, so the last node
  // alone carries mode 2.
  expect(steps.map(([, , , , mode]) => mode)).toEqual([...steps.slice(1).map(() => 1), 2]);
  // Blocked ground is refused silently.
  game.walkTo(8, 2);
  expect(game.role.moving).toBe(false);
});

test('in frames of a second the server still hears of no leap', () => {
  game.enter(1104, 0, 0);
  game.role.addSpeed = 4;
  game.walkTo(22, 0);
  // Five steps of a whole second each, instead of many short ones, let the role cover several
  // nodes within one frame.
  for (let frame = 0; frame < 5; frame++) frames.step(1000);
  expect(game.node).toEqual([22, 0]);
  const columns = (game.take('walk') as [number, number][]).map(([, column]) => column);
  // Each column is compared with the one before it, the first with 0, where the role set out.
  // Columns 3, 8, 15 would give gaps of 3, 5 and 7, and the greatest must stay below 12.
  expect(Math.max(...columns.map((column, i) => column - (columns[i - 1] ?? 0)))).toBeLessThan(12);
});

test('behind a jump: to the take-off, over it when the server agrees, and on', () => {
  game.enter(1105, 2, 2);
  game.walkTo(20, 4);
  game.world.run(1500);
  expect([game.node, game.map.jumping, game.take('trans')]).toEqual([[8, 2], true, [[2, 1105, 8, 2]]]);
  // The first pair is the landing node, the second the take-off. Until this call the role stands
  // at (8, 2) with `jumping` set, and the rest of the way to (20, 4) waits.
  game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2);
  game.world.run(6000);
  expect([game.node, game.map.jumping]).toEqual([[20, 4], false]);
  // From the take-off node itself no way is planned.
  game.walk.locateOnChangeMap(OWN_ID, 8, 2, 0);
  // Drops what was recorded so far, so that the single request expected below can come from
  // `tryJump` alone.
  game.take('trans');
  game.walkTo(18, 1);
  game.map.tryJump(8, 2);
  expect([game.role.moving, game.take('trans')]).toEqual([false, [[2, 1105, 8, 2]]]);
  // A jump that the server does not answer does not hold the role for ever.
  game.world.run(3200);
  expect(game.map.jumping).toBe(false);
});

// Both maps have the same islands but different take-offs, (8, 2) in 1105 and (3, 4) in 1108.
// Jumps kept from the first map would show in the node where he stops.
test('of one map\'s jumps none leads him on another', () => {
  game.enter(1105, 2, 2);
  game.enter(1108, 2, 2);
  game.walkTo(20, 4);
  game.world.run(2500);
  expect([game.node, game.take('trans')]).toEqual([[3, 4], [[2, 1108, 3, 4]]]);
});

// At 200 ms he is still walking, at 1500 ms he already waits at the take-off. When the take-off
// itself is the aim, he has nothing left to do after landing: he stays at (15, 2) and no fight is
// recorded.
test.each([
  { name: 'on the way to a jump', mountsAfterMs: 200, aim: [20, 4], fights: 1 },
  { name: 'to take a jump', mountsAfterMs: 1500, aim: [20, 4], fights: 1 },
  { name: 'to take a jump and no more', mountsAfterMs: 1500, aim: [8, 2], fights: 0 },
])('whoever mounts or dismounts $name still gets where he wanted to', ({ mountsAfterMs, aim: [column, row], fights }) => {
  game.enter(1105, 2, 2);
  game.walkTo(column, row);
  game.world.run(mountsAfterMs);
  game.map.changeSpeed(false);
  // Fills up to 1500 ms in each case, 1300 after an early change and 0 after a late one, so the
  // same state can be expected at the take-off.
  game.world.run(1500 - mountsAfterMs);
  expect([game.node, game.map.jumping, game.take('fight')]).toEqual([[8, 2], true, []]);
  game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2);
  game.world.run(6000);
  expect([game.node, game.map.isAutoRuning, game.take('fight').length]).toEqual([fights ? [column, row] : [15, 2], false, fights]);
});

test('whoever stands on the gate goes through it when he is sent there', () => {
  game.enter(1104, 20, 1);
  expect(game.take('trans')).toEqual([]);
  // No time runs between this order and the check: the request has to go out at once, since there
  // is no step left that could bring him onto the gate.
  game.map.autoRunToMpos(1105, 5, 2);
  expect(game.take('trans')).toEqual([[1, 1105, 20, 1]]);
});

test('who is led somewhere by a press reads on his way of no silent server', () => {
  game.enter(1109, 0, 0);
  const leaves = (): boolean => letOut(Uint8Array.of(0, 0, 0, 0, 0, 0, 1, 0));
  assign(Logics.rideLogic, { hasMount: true, sendRidingAction: leaves });
  // The first press lets a message out directly and shows that an unanswered one is counted. The
  // second goes 60 columns, far enough to ride, and must count none although riding sends the same
  // message. `loseAnswers` comes before each press so that the first does not add to the second.
  const heard = [() => void leaves(), () => game.map.autoRunToMpos(1109, 60, 0)].map((press) => {
    loseAnswers();
    once(press);
    return unheard().length;
  });
  expect([heard, game.role.moving]).toEqual([[1, 0], true]);
});

test('a refused step puts the role back, which all are told, and it sets out again', () => {
  game.enter(1104, 2, 0);
  game.walkTo(12, 0);
  game.world.run(1000);
  // Entering and walking may have raised events too; emptied here, the list can prove that the
  // kickback raised this one.
  game.raised.length = 0;
  game.walk.onKickback(OWN_ID, 2, 0, 0);
  expect(game.raised).toContainEqual([ModuleEvent.player_placed]);
  expect([game.node, game.role.moving]).toEqual([[2, 0], true]);
  game.world.run(4000);
  expect(game.node).toEqual([12, 0]);
});

// Each move is tried against a run, a jump and a held walk. A kickback leaves the aim of a run or
// held walk standing, so the role walks on from (5, 1); the two entries end it.
test.each([
  { name: 'another map', move: () => game.enter(1104, 2, 0), goesOn: false },
  { name: 'another place of the map', move: () => game.enter(1105, 5, 1), goesOn: false },
  { name: 'a place to which the server puts it back', move: () => game.walk.onKickback(OWN_ID, 5, 1, 0), goesOn: true },
])('placed anew on $name, the role leaves run, jump and a walk kept during a cast behind', ({ move, goesOn }) => {
  const ended: string[] = [];
  const { role } = (game.enter(1105, 2, 2), game);
  for (const [what, begin] of Object.entries({
    run: () => game.walkTo(6, 4),
    jump: () => game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2),
    // The walk is ordered while `canMove` says no, so it is merely kept. Permission is back at
    // once, but nothing has told the role of it yet.
    wish: () => {
      Logics.magicLogic.canMove = () => false;
      game.walkTo(7, 4);
      Logics.magicLogic.canMove = () => true;
    },
  })) {
    game.enter(1105, 2, 2);
    // This must never go off. On map 1104 the role is placed at (2, 0), one column from (3, 0), so
    // a trigger that outlived the change of map would be noticed.
    role.rangeTrigger(null, () => ended.push(`${what}: near`), 1, 3, 0);
    begin();
    role.untilPlaced(() => ended.push(what));
    game.world.run(100);
    move();
    const { node } = game;
    expect([what, role.jumping, game.map.jumping, role.position.y]).toEqual([what, false, false, 0]);
    // Word of a changed cast is what sets a kept walk going. Sent after the move, it would start a
    // walk that should have been forgotten.
    Logics.walkLogic.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.casting] });
    game.world.run(3000);
    // After a kickback a run ends at (6, 4) and a held walk at (7, 4). A jump has no walk behind
    // it, so there, as after both entries, he stays where he was placed.
    expect([what, ...game.node]).toEqual([what, ...(goesOn && what !== 'jump' ? (what === 'run' ? [6, 4] : [7, 4]) : node)]);
  }
  // One entry for each state, in the order of the object's keys: the callback of `untilPlaced`
  // runs once, and no `near` is among them.
  expect(ended).toEqual(['run', 'jump', 'wish']);
});

test('what waits for the role beyond a jump still waits when it has landed, and not for one who goes elsewhere', () => {
  const met: string[] = [];
  game.enter(1105, 2, 2);
  game.role.rangeTrigger(null, () => met.push('left'), 1, 5, 4);
  game.walkTo(20, 4);
  // Set after `walkTo`, so it belongs to this walk and has to outlive the jump inside it. He lands
  // at (15, 2), still five columns away, and meets it on the way to (20, 4).
  game.role.rangeTrigger(null, () => met.push('beyond'), 2, 20, 4);
  game.world.run(1500);
  game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2);
  game.world.run(3000);
  expect(met).toEqual(['beyond']);
});

test('steps that reached the server after it had moved the role do not leave it elsewhere', () => {
  game.enter(1104, 2, 0);
  game.walkTo(12, 0);
  game.world.run(1000);
  game.enter(1104, 8, 1);
  game.take('walk');
  // The server's answers to two of them; only the first is objected to.
  for (const column of [5, 6]) game.walk.onActorWalking(OWN_ID, column, 0, 0);
  expect([game.node, game.take('walk').map(([, column, row]) => [column, row])]).toEqual([[8, 1], [[8, 1]]]);
});

test('auto-run crosses maps by transports and jumps, talks and fights on arrival', () => {
  game.enter(1104, 2, 0);
  // The way is made of legs: the gate at (20, 1), the jump at (8, 2), the gate at (21, 3), then
  // the walk to (12, 2). Each `enter` and `onJumpTo` below ends one leg, and the auto-run has to
  // find the next by itself. On arrival the talk comes before the fight.
  game.map.autoRunToMpos(1106, 12, 2, { npc: 201, fights: 20_001 });
  game.world.run(8000);
  expect(game.take('trans')).toEqual([[1, 1105, 20, 1]]);
  game.enter(1105, 1, 1);
  game.world.run(1500);
  expect(game.take('trans')).toEqual([[2, 1105, 8, 2]]);
  game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2);
  game.world.run(6000);
  expect(game.take('trans')).toEqual([[1, 1106, 21, 3]]);
  game.raised.length = 0;
  game.enter(1106, 2, 1);
  game.world.run(6000);
  expect([game.node, game.map.isAutoRuning]).toEqual([[12, 2], false]);
  expect(game.raised.filter(([name]) => name === 'map_autorun_end')).toHaveLength(1);
  expect(game.sent.filter(([name]) => name === 'talk' || name === 'fight')).toEqual([['talk', 201], ['fight', 20_001]]);
});

// Here the number changes between columns 3 and 4 with no wall between, so he can simply walk from
// 1 to 7. One case gives an empty list of jumps, the other none at all; in neither may the change
// of number make him look for a jump.
test.each([
  { name: 'safe ground', grid: ['9999....', '9999....'], jump: [] },
  { name: 'a border on a map without jumps', grid: ['2222....', '2222....'] },
])('an auto-run from $name ends where it leads, and the fight begins', ({ grid, jump }) => {
  game.close();
  game = new TestMap({ 1104: { grid, jump } });
  game.enter(1104, 1, 1);
  game.map.autoRunToMpos(1104, 7, 1, { fights: 20_001 });
  game.world.run(4000);
  expect([game.node, game.map.isAutoRuning, game.sent.filter(([name]) => name === 'fight')]).toEqual([[7, 1], false, [['fight', 20_001]]]);
});

test('from a region numbered like safe ground, jumps lead on', () => {
  game.close();
  // The same 9 as on the safe ground above, but a wall at column 4 now parts the ground, so column
  // 8 can be reached by the jump from 3 to 5 alone.
  game = new TestMap({ 1104: { grid: ['9999#....', '9999#....'], jump: [{ x: 3, y: 1, tox: 5, toy: 1 }] } });
  game.enter(1104, 0, 1);
  game.map.autoRunToMpos(1104, 8, 1);
  game.world.run(1000);
  expect(game.take('trans')).toEqual([[2, 1104, 3, 1]]);
  game.walk.onJumpTo(OWN_ID, 5, 1, 3, 1);
  game.world.run(4000);
  expect([game.node, game.map.isAutoRuning]).toEqual([[8, 1], false]);
});

test('over several islands the jumps follow each other, from and to their borders too; where none leads he stays', () => {
  game.close();
  // The islands are columns 0 to 3, 5 to 8, 10 to 12 and 14 to 15; the 2 at columns 3 and 8 marks
  // their borders. Jumps lead from 2 to 5, from 7 to 10 and from 14 to 11, so nothing leads to the
  // last island.
  const grid = listOf(2, () => '...2#3332#444#55');
  const jump = [{ x: 14, y: 0, tox: 11, toy: 0 }, { x: 7, y: 1, tox: 10, toy: 1 }, { x: 2, y: 1, tox: 5, toy: 1 }];
  game = new TestMap({ 1104: { grid, jump } });
  const jumpsFrom = (from: number, to: number): unknown[] => {
    game.enter(1104, from, 0);
    game.sent.length = 0;
    game.walkTo(to, 0);
    game.world.run(3000);
    return [...game.take('trans').map(([, , column]) => column), game.role.nodeX];
  };
  // A result holds the take-off columns asked for and then the column where he stands; as no jump
  // is answered, he stays at the first one. From 0 to 12 he asks at 2, giving [2, 2]. From 0 to 15
  // there is no way and he stays at 0, while from 3 to 0 he walks without a jump.
  expect([[0, 12], [3, 8], [5, 12], [8, 11], [14, 12], [0, 15], [3, 0]].map(([from, to]) => jumpsFrom(from, to))).toEqual([
    [2, 2], [2, 2], [7, 7], [7, 7], [14, 14], [0], [0],
  ]);
});

test('whom the server brings where his auto-run leads has arrived, and fights', () => {
  game.enter(1104, 2, 0);
  game.map.autoRunToMpos(1104, 20, 0, { fights: 33 });
  // The server puts him on the very node he was bound for. The run has to end and the fight begin
  // from this alone, as no time passes before the check.
  game.enter(1104, 20, 0);
  expect([game.map.isAutoRuning, game.take('fight')]).toEqual([false, [[33]]]);
});

test('the open map shows the way that he is on, and none once he has stopped before its end', () => {
  let nodes = 0;
  game.enter(1104, 0, 0);
  // Stands in for the open map and keeps the length of the last path it was given; stopping has to
  // hand it an empty one.
  game.map.smallMap = { onPathFound: (path: readonly unknown[]) => { nodes = path.length; }, playerMoving() {} } as never;
  game.walkTo(20, 0);
  game.world.run(500);
  const before = nodes > 1;
  game.role.stopMoving();
  expect([before, nodes]).toEqual([true, 0]);
});

test('an auto-run that a stun has stopped goes on after it', () => {
  const { statusLogic } = Logics;
  statusLogic.isCannotMoveStatus = (type) => type === StatusType.stunned;
  statusLogic.hasCannotMoveStatus = () => game.statuses.has(StatusType.stunned);
  // Called once when the stun is set and once when it is gone, since the walk looks at the
  // statuses again on this word.
  const change = () => game.walk.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.stunned] });
  game.enter(1104, 2, 0);
  game.map.autoRunToMpos(1104, 20, 0);
  game.world.run(500);
  game.statuses.add(StatusType.stunned);
  change();
  game.world.run(1000);
  // Standing still does not end the run: `isAutoRuning` stays true, and that is what lets him set
  // out again.
  expect([game.role.moving, game.map.isAutoRuning]).toEqual([false, true]);
  game.statuses.clear();
  change();
  game.world.run(4000);
  expect([game.node, game.map.isAutoRuning]).toEqual([[20, 0], false]);
});

test.each([
  { name: 'a jump that the server did not answer', hold: () => game.world.run(6000) },
  {
    name: 'a stun in mid-air',
    hold: () => {
      game.world.run(1500);
      game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2);
      game.world.run(100);
      Logics.statusLogic.isCannotMoveStatus = (type) => type === StatusType.stunned;
      // The stun comes and goes 100 ms after the take-off, with word of both changes, while the
      // role is still in the air.
      for (const isOn of [true, false]) {
        if (isOn) game.statuses.add(StatusType.stunned);
        else game.statuses.clear();
        game.walk.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.stunned] });
      }
    },
  },
])('an auto-run goes on after $name', ({ hold }) => {
  game.enter(1105, 2, 2);
  game.map.autoRunToMpos(1105, 18, 0);
  hold();
  // This is the unanswered jump: the map waits while the role has not left the ground. More than
  // one request must have gone out by then, and the answer comes at last.
  if (game.map.jumping && !game.role.jumping) {
    expect(game.take('trans').length).toBeGreaterThan(1);
    game.walk.onJumpTo(OWN_ID, 15, 2, 8, 2);
  }
  game.world.run(5000);
  expect([game.node, game.map.isAutoRuning]).toEqual([[18, 0], false]);
});

test('who comes to a gate in the middle of a cast goes through it after that', () => {
  // The cast begins after he has set out and without a status message, so he keeps walking and
  // reaches the gate while `canMove` says no.
  Logics.magicLogic.canMove = () => !game.statuses.has(StatusType.casting);
  game.enter(1104, 12, 0);
  game.map.autoRunToMpos(1105, 5, 2);
  game.statuses.add(StatusType.casting);
  game.world.run(4000);
  expect(game.take('trans')).toEqual([]);
  game.statuses.clear();
  // The request follows directly from this call. If the gate were tried on arrival alone, he would
  // stand on it for good.
  game.walk.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.casting] });
  expect(game.take('trans')).toEqual([[1, 1105, 20, 1]]);
});

test('an auto-run asked for while a skill holds the role begins when it lets go', () => {
  Logics.magicLogic.canMove = () => !game.statuses.has(StatusType.heldInCast);
  game.enter(1104, 2, 0);
  game.statuses.add(StatusType.heldInCast);
  // Asked for while he may not move, the run has to be remembered, for nobody asks again once the
  // hold is gone.
  game.map.autoRunToMpos(1104, 20, 0);
  game.statuses.clear();
  game.walk.onStatusChanged({ roleID: OWN_ID, changedIDs: [StatusType.heldInCast] });
  game.world.run(5000);
  expect([game.node, game.map.isAutoRuning]).toEqual([[20, 0], false]);
});

test('an auto-run without a route says so and ends: clicks walk again', () => {
  game.enter(1106, 2, 1);
  game.map.autoRunToMpos(1107, 3, 3);
  // Besides ending the run, it tells the task's automatism to stop and gives the player one tip.
  // Were the flag left set, the single click below would not move him.
  expect([game.map.isAutoRuning, game.take('stopAutoTask'), game.tips]).toEqual([false, [[]], [StringTable.noWayThere]]);
  game.click(9, 1);
  game.world.run(4000);
  expect(game.node).toEqual([9, 1]);
});

test('an auto-run to ground that only the other camp enters ends as well', () => {
  game.enter(1104, 2, 0);
  // Columns 0 to 15 belong to camp 0 and those from 16 on to camp 1. With `myCamp` at 2 the aim at
  // column 20 is closed to him.
  game.map.campAt = (column) => Number(column > 15);
  Logics.commonLogic.myCamp = 2;
  game.map.autoRunToMpos(1104, 20, 0);
  expect([game.role.moving, game.map.isAutoRuning]).toEqual([false, false]);
});

test('during an auto-run only a double click turns the role', () => {
  game.enter(1104, 2, 0);
  game.map.autoRunToMpos(1104, 20, 4);
  game.click(2, 4);
  // The second click comes 1500 ms after the first, too late to make a pair. The third follows the
  // second after 600 ms and does, so the run ends there and he turns to (2, 4).
  game.world.run(1500);
  game.click(2, 4);
  expect(game.map.isAutoRuning).toBe(true);
  game.world.run(600);
  game.click(2, 4);
  expect(game.map.isAutoRuning).toBe(false);
  game.world.run(8000);
  expect(game.node).toEqual([2, 4]);
});

test('a transport asks for the level of its target', () => {
  game.map.mapAsset.maskData = null;
  game.enter(1106, 6, 1);
  // The gate is added after `enter`, which has filled the emptied `maskData` anew. Its target 1107
  // asks for level 90, so he gets a tip and no request is sent.
  game.map.mapAsset.maskData!.setTransport(10, 1, 1107);
  game.walkTo(10, 1);
  game.world.run(4000);
  expect([game.take('trans'), game.tips]).toEqual([[], ['Đạt cấp 90 mới được vào bản đồ này']]);
});

// Map 1106 asks for level 5. With level 1 he walks to the gate and nothing is sent; with level 10
// the request goes out and the refusal comes from the server. `asked` is both the expected record
// and the sign that there is something to answer.
test.each([
  { name: 'his level is too low', level: 1, asked: [] },
  { name: 'the server refuses', level: 10, asked: [[1, 1106, 21, 3]] },
])('at a gate that he may not take, for $name, the player is no longer on his way', ({ level, asked }) => {
  game.enter(1105, 16, 2);
  Game.player.level = level;
  game.map.autoRunToMpos(1106, 9, 2);
  game.world.run(3000);
  expect([game.node, game.take('trans')]).toEqual([[21, 3], asked]);
  if (asked.length) game.answerTransfer(1, 2);
  expect(game.map.isAutoRuning).toBe(false);
});

test('flights are refused by the first status that forbids them; from a boss map the city can always be reached', () => {
  game.enter(1104, 2, 0);
  expect(game.map.isCanFly(true)).toBe(true);
  for (const status of [28, 1]) game.statuses.add(status);
  expect([game.map.isCanFly(true, 'bay'), game.tips[0]]).toEqual([false, 'Đang giao đấu, không thể bay']);
  expect([game.map.requestTransfer(1105, 2, 2), game.map.requestTransfer(1103, 2, 2), game.take('trans')]).toEqual([false, false, []]);
});

test('what the player flies somewhere for is done there, once, and not after a refusal', () => {
  const done: number[] = [];
  const flyFor = (purpose: number): void => game.map.flyTo(1105, 2, 2, () => void done.push(purpose));
  game.enter(1104, 2, 0);
  flyFor(1);
  game.answerTransfer(TransferKind.fly, TransferResult.badPlace);
  game.enter(1105, 2, 2);
  game.enter(1104, 2, 0);
  flyFor(2);
  // By now the first purpose has been refused and its map entered all the same, and the second has
  // not been answered: neither may have run.
  expect(done).toEqual([]);
  game.answerTransfer(TransferKind.fly, TransferResult.done);
  // He comes to 1105 twice. The purpose runs at one arrival and is then used up, so `done` holds a
  // single 2.
  for (const map of [1105, 1104, 1105]) game.enter(map, 2, 2);
  expect(done).toEqual([2]);
});

test('who has flown for a task goes on with it, who has pointed at a place of the map stays there', () => {
  const tasks: unknown[] = [];
  Logics.taskLogic.autoTask = (id) => void tasks.push(id);
  game.enter(1104, 9, 1);
  const fly = new TransferProxy(new Sprite());
  // Both flights lead to the node where he already stands. Task 0 means that there is none to go
  // on with, so `autoTask` hears of 77 alone.
  for (const task of [0, 77]) {
    fly.info = new AutoTransferInfo(9, 1, 1104, TransferTarget.task, task);
    fly.onClickFly();
  }
  fly.dispose();
  expect(tasks).toEqual([77]);
});

test('who stands on a map by himself comes and goes with the story, though the player only listens', () => {
  game.close();
  // Situation 9 takes 51 and 53 away and brings 52, while 54 depends on nothing. Having `hidex`
  // and `hidey`, 53 first walks from column 6 to 3: after 400 ms he is still there, 3000 ms later
  // he is gone.
  const people = [{ id: 51, hidebysituation: 9 }, { id: 52, showbysituation: 9 }, { id: 53, hidebysituation: 9, hidex: 3, hidey: 1 }, { id: 54 }];
  let isOver = false;
  game = new TestMap({ 1104: { grid: [open, open, open] } }, {
    npc: Object.fromEntries(people.map(({ id }) => [id, { id, rid: 3, name: 'Lão Trương', mapid: 1104 }])),
    npcInMap: { 1104: people.map((one, i) => ({ name: 'Lão Trương', posx: 4 + i, posy: 1, ...one })) },
  }, { situationsLogic: { checkSituationIsComplete: () => isOver } });
  const there = (): number[] => people.map(({ id }) => id).filter((id) => game.story.hasActor(id));
  game.enter(1104, 10, 1);
  expect(there()).toEqual([51, 53, 54]);
  isOver = true;
  // Calls the class's own method, so that a `dispatch` set on the instance itself is passed over
  // and the listeners are reached. `isOver` has to be true before this, as they ask for it.
  EventManager.prototype.dispatch.call(Common.evtMgr, ModuleEvent.situations_end, 9);
  game.world.run(400);
  expect(there()).toEqual([52, 53, 54]);
  // One walks away first.
  game.world.run(3000);
  expect(there()).toEqual([52, 54]);
});

test('whoever walks up to the smith who takes gear apart finds his screen, and not when he leaves', () => {
  game.close();
  // 228 rows of 214 columns are just enough to hold row 226 and the columns 206 to 211 used here.
  game = new TestMap({ 1103: { grid: Array.from({ length: 228 }, () => '.'.repeat(214)) } });
  game.enter(1103, 206, 226);
  game.walkTo(210, 226);
  game.world.run(2000);
  expect(game.take('open')).toEqual([['resolveequip', 'ResolveEquipDialog']]);
  // The server's word of the last step.
  game.walk.onActorWalking(OWN_ID, 210, 226, 0);
  game.walkTo(211, 226);
  game.world.run(1000);
  expect([game.node, game.take('open')]).toEqual([[211, 226], []]);
});
