/*
 * Runs `SimulationLogic` with its groups, and `SimulatorAI` alone, on the clock of a `TestWorld`.
 * The map `inView` stands for the story logic: monsters enter and leave it, so its size tells how
 * many are shown. Runs of 400 ms outlast the 300 ms after which a group looks at the camera.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';
import { SimulationLogic } from './SimulationLogic';
import { SimulatorAI } from './SimulatorAI';

let t: TestWorld;
let logic: SimulationLogic;
let inView: Map<number, { simulatorID: number; playAction(): void }>;
let complete: Set<number>;
let counted: number[];

beforeEach(() => {
  inView = new Map();
  complete = new Set();
  counted = [];
  t = new TestWorld({
    simulator: {
      1: { id: 1, mapid: 1002, monster: 50, x: 20, y: 12, count: 4, radius: 3, hidebysituation: 6 },
      2: { id: 2, mapid: 1002, monster: 51, x: 300, y: 12, count: 4, radius: 3 },
    },
    monstertype: { 50: { id: 50, name: 'Sói', level: 3, rid: 1, sort: 1 }, 51: { id: 51, name: 'Hổ', level: 3, rid: 2, sort: 1 } },
  }, {
    mapLogic: { isBlocked: () => false },
    situationsLogic: { checkSituationIsComplete: (id: number) => complete.has(id) },
    taskLogic: { updateTaskBySimulator: (monster: number) => counted.push(monster) },
    storyLogic: {
      hasActor: (id: number) => inView.has(id),
      getActorById: (id: number) => inView.get(id),
      // `prof` carries the number of the group, which `onKill` later reads as `simulatorID`.
      onActorIn: ({ id, prof }: MsgInfoBase) => inView.set(id, { simulatorID: prof, playAction: () => undefined }),
      onActorOut: (id: number) => inView.delete(id),
    },
  });
  Common.mapCamera.synchCamera(Common.mapCamera.unprojectXZFromMap(20 * 0.32, 12 * 0.32));
  logic = new SimulationLogic();
  logic.execute(1, []);
});
afterEach(() => t.close());

test('the groups of a map, or of the map it is a line of, stand where the camera sees them', () => {
  // No row names map 10020002, so the groups are found by `pMapId`.
  logic.onMapChanged({ mapId: 10_020_002, pMapId: 1002 });
  t.run(400);
  expect([...inView.values()].map((one) => one.simulatorID)).toEqual([1, 1, 1, 1]);
  // A teleport within the map starts nothing twice.
  logic.onMapChanged({ mapId: 10_020_002, pMapId: 1002 });
  t.run(400);
  expect(inView.size).toBe(4);
  Common.mapCamera.synchCamera(Common.mapCamera.unprojectXZFromMap(300 * 0.32, 12 * 0.32));
  logic.playerMoving();
  t.run(400);
  // Group 1 stays though the camera has left it, as a look only adds monsters.
  expect(inView.size).toBe(8);
  logic.preChangeMap();
  expect(inView.size).toBe(0);
});

test('a kill counts for the task, and another monster comes in its place', () => {
  logic.onMapChanged({ mapId: 1002, pMapId: 1002 });
  t.run(400);
  const [id] = inView.keys();
  logic.onKill(id);
  logic.onKill(123);
  expect([counted, inView.size]).toEqual([[50], 4]);
  t.run(3000);
  expect(inView.size).toBe(3);
  // Taken away after 2000 ms, free again 12000 later and shown by the look 300 after that: 14300
  // in all, within the 16000 run since the kill.
  t.run(13_000);
  expect(inView.has(id)).toBe(true);
});

test('a monster that nobody has wounded strolls round its place, however long it lives', () => {
  const aims: number[] = [];
  // With `random` at 0 it rests 2500 ms and aims at angle 0, so 8000 ms give three strolls to 20 +
  // 1.6. `runTo` moves the monster; if its home moved along, the aims would climb to 23.2 and
  // 24.8.
  const monster = { aliving: true, life: 1, maxLife: 1, mapX: 20, mapY: 12, runTo: (x: number) => void aims.push((monster.mapX = x)) };
  vi.spyOn(Math, 'random').mockReturnValue(0);
  const mind = new SimulatorAI(monster as never, { mapX: 0, mapY: 0 } as never);
  t.run(8000);
  mind.destroy();
  vi.restoreAllMocks();
  expect(aims).toEqual([21.6, 21.6, 21.6]);
});

test('a group goes with its part of the story, and does not come again', () => {
  logic.onMapChanged({ mapId: 1002, pMapId: 1002 });
  t.run(400);
  complete.add(6);
  logic.onSituationEnd(6);
  expect(inView.size).toBe(0);
  logic.onMapChanged({ mapId: 1002, pMapId: 1002 });
  t.run(400);
  expect(inView.size).toBe(0);
});

test('a group whose part of the story turns out to be over does not come into view', () => {
  logic.onMapChanged({ mapId: 1002, pMapId: 1002 });
  // The group has already begun; its first look finds the part over and destroys it before anyone
  // is shown.
  complete.add(6);
  t.run(400);
  expect(inView.size).toBe(0);
});
