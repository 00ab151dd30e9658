/*
 * Checks the effects that stand on a map or fly over the screen. Before each test a game with two
 * maps is built and `requestEffect` is wrapped, so that the gate and jump effects it hands out are
 * kept in `shown` in the order of the requests. The first two tests compare those with the nodes
 * of the map table and with whether their meshes hang in the scene. The others look at the curve,
 * the season's weather and the lights of experience by themselves.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { nodePoint } from '#game/map/nodePoint';
import { TestMap } from '#game/map/testMap';
import { Logics } from '#game/Logics';
import { bezier } from '#game/utils/bezier';
import { EffectLogic } from './EffectLogic';
import { ExpEffect } from './ExpEffect';

const grid = Array.from({ length: 40 }, () => '.'.repeat(120));
let game: TestMap;
let shown: Effect[];

beforeEach(() => {
  game = new TestMap({
    1104: {
      grid,
      transport: [{ x: 10, y: 10, to: 1105, needshow: 1 }, { x: 11, y: 10, to: 1106 }],
      jump: [{ x: 100, y: 30, tox: 90, toy: 30, midx: '98-94', midy: '31-32' }],
    },
    1105: { grid },
  });
  shown = [];
  // The inner function is called with the manager as `this`, so effects are made as before. Those
  // of other names pass unrecorded, which keeps the positions in `shown` fixed.
  const { requestEffect } = Common.actorManager;
  Common.actorManager.requestEffect = function (name) {
    const effect = requestEffect.call(this, name);
    if (name === 'c_chuansongmen' || name === 'c_tiaoyue') shown.push(effect);
    return effect;
  };
});
afterEach(() => game.close());

const drawn = () => shown.map((effect) => !!effect.mesh.parent);

test('gates and jumps show where the table puts them, while the role is near', () => {
  game.enter(1104, 10, 12);
  // Four effects, not five: the gate at (11, 10) has no `needshow`. The jump adds its own node and
  // the pairs (98, 31) and (94, 32) from `midx` and `midy`.
  expect(shown.map((effect) => effect.position.distanceTo(nodePoint(10, 10)) < 0.1)).toEqual([true, false, false, false]);
  expect(shown.slice(1).map((effect, i) => effect.position.distanceTo(nodePoint([100, 98, 94][i], [30, 31, 32][i])) < 0.1)).toEqual([true, true, true]);
  expect(drawn()).toEqual([true, false, false, false]);
  // Where two gates meet, the later one counts.
  const masks = game.map.mapAsset.maskData!;
  // A gate counts for nodes beside its own. Column 8 is two away from the gate at 10 alone, while
  // column 9 is also two away from the gate at 11, which is set last.
  expect([masks.getTransportTarget(8, 10), masks.getTransportTarget(9, 10), masks.isJump(101, 31)]).toEqual([1105, 1106, true]);

  game.walk.locateOnChangeMap(game.role.id, 97, 30, 0);
  game.map.playerMoving({ position: game.role.position } as never);
  expect(drawn()).toEqual([true, false, false, false]);
  // The step only started the wait of 1000 ms, so the drawing changes after that time and not with
  // the step itself.
  game.world.run(1100);
  expect(drawn()).toEqual([false, true, true, true]);
  // With the map its effects go.
  game.enter(1105, 10, 12);
  expect(drawn()).toEqual([false, false, false, false]);
});

test('who comes down from a flight finds the gates drawn, though he has moved just before he left', () => {
  game.enter(1105, 10, 12);
  // This leaves a check waiting when the flight begins. If it were kept, `changeMap` could start
  // no new one, and the check might come while the role is still in the air.
  game.map.playerMoving({ position: game.role.position } as never);
  game.map.onPreChangeMap(1104, 1104, 10, 12, 1105, 1104);
  game.world.run(3000);
  expect(drawn()).toEqual([true, false, false, false]);
});

test('a curve begins and ends at its points and bends towards those between', () => {
  const way = [{ x: 0, y: 0 }, { x: 50, y: -200 }, { x: 100, y: 0 }];
  const at = (t: number) => ({ ...bezier(way, t, { x: 0, y: 0 }) });
  // Halfway the middle point weighs one half and each end a quarter: y is 0.5 * -200 = -100, so
  // the curve does not touch the middle point.
  expect([at(0), at(0.5), at(1)]).toEqual([{ x: 0, y: 0 }, { x: 50, y: -100 }, { x: 100, y: 0 }]);
});

test('the weather of a season goes with it, and one season takes the place of the other', () => {
  const round = new Set<number>();
  Object.assign(Logics, { storyLogic: { player: { effectPlay: { play: (id: number) => round.add(id), remove: (id: number) => round.delete(id) } } } });
  const effects = new EffectLogic();
  const seen = ([[true, 1], [true, 2], [false, 2]] as const).map(([isOn, id]) => {
    effects.fourseasonEffect(isOn, id, 0);
    // Copied at each step, because the set itself goes on changing.
    return [...round];
  });
  expect(seen).toEqual([[1], [2], []]);
});

test('lights of experience that flew in a window fly over the main screen the next time', () => {
  const scene = () => ({ lights: 0, addChild3D() { this.lights += 1; }, unprojectXZFromScreen: () => ({ x: 0, y: 0, z: 0 }) });
  const [window, main] = [scene(), scene()];
  Object.assign(Common, { screen3D: main });
  const light = new ExpEffect().in(window as never);
  light.position(1, 2);
  light.reset();
  light.position(1, 2);
  light.reset();
  // If `reset` kept the window, the second flight would count there and give [2, 0].
  expect([window.lights, main.lights]).toEqual([1, 1]);
});
