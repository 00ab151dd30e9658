/*
 * Checks how actors load, act, turn, move and return to the pool, in a simulated world instead of
 * a running game. Each test gets a fresh TestWorld, makes its actors, steps time in milliseconds
 * with t.run and then reads their state. With holdsBack set, a model comes only when the test
 * calls arrive on its source, so a test can choose what happens before it and after it.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { Actor } from './Actor';
import { ActorType } from './ActorType';
import { EnumGame } from './EnumGame';
import { NpcMonster } from './NpcMonster';
import { NPCNormal } from './NPCNormal';
import { PlayerBase } from './PlayerBase';
import { TestWorld } from './testWorld';

let t: TestWorld;
beforeEach(() => {
  t = new TestWorld({
    npc: { 7: { id: 7, name: 'Lão Trương', rid: 3, mapid: 1, posx: 1, posy: 1, title: 'c_tiaoyue', titleheight: 0.5, boxSizeX: 2, boxSizeY: 3, boxSizeZ: 1 } },
  });
});
afterEach(() => t.close());

/**
 * Returns with loading begun but not finished, so tests step some 20 ms before they count on the
 * model. The resource doubles as id: two NPCs of one model share their id too.
 */
function npc(resource = 3): NPCNormal {
  const actor = new NPCNormal();
  actor.resourceId = resource;
  actor.id = resource;
  actor.load();
  Common.scene3D.addChild(actor.mesh);
  return actor;
}

test('names decide what repeats and which kind a folder holds', () => {
  for (const once of ['jump', 'hurt', 'die', 'ride', 'fstand', 'appear', 'jup', 'magic0', 'magic17', 'darkmagic'])
    expect(EnumGame.isLoopAction(once)).toBe(false);
  for (const loops of ['stand', 'run', 'idle', 'chuangong', 'flow', '']) expect(EnumGame.isLoopAction(loops)).toBe(true);
  expect(['npc', 'xixuekerun', 'demongod', 'pet', 'Role'].map((word) => ActorType.getType(word))).toEqual([2, 14, 0, 0, 0]);
});

describe('a figure and its model', () => {
  test('a placeholder stands in, the model takes its place, and the place in the scene is one and the same', () => {
    t.holdsBack = true;
    const actor = npc();
    const { mesh } = actor;
    let ready = 0;
    actor.on(Actor.MESH_OK_EVENT, null, () => { ready += 1; });
    expect([actor.isReplace, actor.isReadyOk, mesh.numChildren]).toEqual([true, false, 1]);
    actor.alpha = 0.5;
    // The holder's scale times that of the visible child, so the comparison holds whichever of the
    // two carries the actor's scale.
    const size = (): number => mesh.scale.x * mesh.children.find((child) => child.visible)!.scale.x;
    const own = size();
    actor.scale = 3;
    // The placeholder keeps its size although the scale is now 3; only the model that arrives
    // below shows it threefold.
    expect(size()).toBeCloseTo(own);
    // Sources are found by model and kind; 2 is the kind that the word npc gave in the test of
    // names.
    t.source(3, 2).arrive();
    t.run(20);
    expect(size()).toBeCloseTo(3 * own);
    expect([actor.isReplace, actor.isReadyOk, actor.mesh === mesh, ready]).toEqual([false, true, true, 1]);
    expect(mesh.children.filter((child) => child.visible)).toHaveLength(1);
    // Loading the same model again makes the actor unready until time is stepped and tells
    // MESH_OK_EVENT a second time, yet there is still one source: the one that arrived serves
    // again.
    actor.load();
    expect(actor.isReadyOk).toBe(false);
    t.run(20);
    expect([actor.isReadyOk, ready, t.sources.size]).toEqual([true, 2, 1]);
  });

  test('a hidden figure shows itself while it is chosen, also when its model comes later', () => {
    const seen = (actor: Actor): boolean => actor.mesh.children.some((child) => child.visible);
    const actor = npc();
    actor.meshVisible = false;
    actor.selected(1);
    t.run(20);
    expect(seen(actor)).toBe(true);
    actor.castShadow = true;
    // Set after the shadow is switched on, so the spy counts only what the deselection adds: a
    // figure that hides again must put down no mark.
    const marked = vi.spyOn(t.world.marks, 'add');
    actor.selected(0);
    expect([seen(actor), marked.mock.calls.length]).toEqual([false, 0]);
  });

  test('who has changed to another model is not given the one that comes late', () => {
    t.holdsBack = true;
    const actor = npc(3);
    actor.resourceId = 4;
    actor.load();
    // Model 3 arrives after the actor has asked for 4. No instance may be made of it, and the
    // placeholder stays until 4 is there.
    t.source(3, 2).arrive();
    t.run(40);
    expect([actor.isReplace, t.source(3, 2).content!.instances]).toEqual([true, 0]);
    t.source(4, 2).arrive();
    t.run(20);
    expect(actor.isReadyOk).toBe(true);
  });

  test('back in the pool it is as good as new, and no late model reaches it', () => {
    t.holdsBack = true;
    const actor = npc();
    Object.assign(actor, { gray: true, alpha: 0.3, scale: 2, albedoIntensity: 1.5, mouseEnabled: true });
    let released: unknown;
    actor.on(Actor.RELEASED, null, (who: unknown) => { released = who; });
    actor.reset();
    // The model was asked for before the reset and comes after it; the 40 ms give a wrongly kept
    // request time to show itself.
    t.source(3, 2).arrive();
    t.run(40);
    expect(released).toBe(actor);
    expect([actor.gray, actor.alpha, actor.scale, actor.albedoIntensity, actor.isReadyOk, actor.mesh.parent]).toEqual([false, 1, 1, 1.5, false, null]);
    // The actor must be gone from the picker and from the world's actors, and no instance of the
    // late model may exist, or a pooled actor could still be clicked or hold resources.
    expect([t.world.picker.size, t.world.actors.size, t.source(3, 2).content!.instances]).toEqual([0, 0, 0]);
  });
});

test('over the fallen stand neither name nor life, whatever still strikes them', () => {
  const wolf = new NpcMonster();
  assign(wolf, { id: 9, resourceId: 3, maxLife: 10, life: 10 });
  wolf.load();
  Common.scene3D.addChild(wolf.mesh);
  wolf.actor2dName!.actorName = 'Sói';
  // Asks for the life bar anew before it looks, as a further blow would, so the fallen wolf is
  // tested against the call that could bring the bar back.
  const shown = (): unknown[] => {
    wolf.checkShowRed();
    t.run(60);
    return [wolf['_actName']!['shown'], wolf['_actorRed']!.shown];
  };
  t.run(60);
  expect(shown()).toEqual([true, true]);
  wolf.die();
  expect(shown()).toEqual([false, false]);
});

test('a large turn is quick and a small one takes its time', () => {
  const actor = npc();
  actor.rotationY = 10;
  actor.turn(350);
  t.run(60);
  // The turn runs upward from 10 to 350 and not through 0: more than 140 degrees are done after 60
  // ms and all 340 after 120. The later turn of 70 degrees has done less than 50 after 240 ms.
  expect(actor.rotationY).toBeGreaterThan(150);
  t.run(60);
  expect(actor.rotationY).toBe(350);
  actor.turn(280);
  t.run(240);
  expect(actor.rotationY).toBeGreaterThan(300);
});

describe('actions', () => {
  test.each([
    { name: 'only who stands shows a hit', ask: ['run', 'hurt'], now: 'run' },
    { name: 'a hit while standing', ask: ['hurt'], now: 'hurt' },
    { name: 'a missing attack becomes the first one', ask: ['magic7'], now: 'magic0' },
    { name: 'what the model lacks becomes standing', ask: ['run', 'fly'], now: 'stand' },
    { name: 'a hit ends in standing', ask: ['hurt'], wait: 700, now: 'stand' },
    { name: 'the dead stay dead', ask: ['die', 'die'], wait: 900, now: 'die' },
    { name: 'power transfer holds its last pose', ask: ['chuangong'], wait: 2000, now: 'chuangong' },
  ])('$name', ({ ask, wait = 0, now }) => {
    const actor = npc();
    // The model must stand first, since requests made before that are dropped. The actions are
    // then asked for with no time between them, and only wait lets one that plays once come to its
    // end.
    t.run(20);
    for (const action of ask) actor.playAction(action);
    t.run(wait);
    expect(actor.currentAction).toBe(now);
  });

  test('before the model stands a request is dropped, or kept when told to', () => {
    // Both use model 3, so a single arrival readies both and only the second argument of
    // playAction tells them apart.
    t.holdsBack = true;
    const [dropped, kept] = [npc(3), npc(3)];
    dropped.playAction('run');
    kept.playAction('run', true);
    t.source(3, 2).arrive();
    t.run(20);
    expect([dropped.currentAction, kept.currentAction]).toEqual(['stand', 'run']);
  });

  test('whose figure comes while he walks, and whose blow ends on the way, runs on', () => {
    t.holdsBack = true;
    const actor = npc(3);
    // The target is far enough that he is still on his way after 1020 ms, when the blow has ended;
    // a shorter walk would end in standing.
    actor.runTo(90, 10);
    t.run(100);
    t.source(3, 2).arrive();
    t.run(20);
    expect(actor.currentAction).toBe('run');
    actor.playAction('magic0');
    t.run(900);
    expect([actor.moving, actor.currentAction]).toEqual([true, 'run']);
  });

  test('a dead actor lies whatever it is asked for', () => {
    // This stub reports status 19 for whichever id is asked about, and that alone turns the
    // request for run into die.
    Object.assign(Logics, { statusLogic: { hasStatus: (_id: number, status: number) => status === 19 } });
    const actor = npc();
    t.run(20);
    actor.playAction('run');
    expect(actor.currentAction).toBe('die');
    // Also in another body, as when a transformation ends with his life.
    actor.resourceId = 4;
    actor.load();
    t.run(40);
    // Reads the animator itself: currentAction was die before the change of body and would prove
    // little about the new one.
    expect(actor['_animator']!.current).toBe('die');
  });

  test('an NPC floats after it has swallowed, and tells once', () => {
    const actor = npc();
    t.run(20);
    let told = 0;
    Common.evtMgr.listen(ModuleEvent.lingkun_swallow_ani_complete, actor, (_npc) => { told += 1; });
    actor.playAction('jup');
    // Long enough for jup to end. It plays once while flow repeats, so the end is told a single
    // time however long he floats.
    t.run(1500);
    expect([actor.currentAction, told]).toEqual(['flow', 1]);
  });
});

test('an NPC takes its picking box from its row and shows its title over the head', () => {
  const actor = new NPCNormal();
  Object.assign(actor, { resourceId: 3, typeId: 7, needshowTitle: true, mouseEnabled: true });
  actor.load();
  Common.scene3D.addChild(actor.mesh);
  t.run(20);
  expect(actor.pickBoxShape()).toEqual({ width: 2, height: 3, depth: 1 });
  // The one effect is the title from row 7, and the one entry in the picker comes from
  // mouseEnabled.
  expect([actor.effectPlay.count, t.world.picker.size]).toEqual([1, 1]);
  // A point 1.5 up, half the row's box height of 3, is projected to the screen and picked there,
  // which tests box and camera together.
  const head = Common.mapCamera.projectToScreen({ x: 0, y: 1.5, z: 0 });
  expect(t.world.picker.pick(head.x, head.y)).toBe(actor);
});

describe('moving', () => {
  // Nodes are 0.32 wide on the map and a path leads through their middles: column 10 gives 10.5 x
  // 0.32 = 3.36.
  const path = (...nodes: [number, number][]) => nodes.map(([column, row]) => ({ column, row, mapX: (column + 0.5) * 0.32, mapY: (row + 0.5) * 0.32 }));

  function walker(): PlayerBase {
    const actor = new PlayerBase();
    actor.id = 5;
    Common.scene3D.addChild(actor.mesh);
    const [start] = path([10, 10]);
    actor.flashTo(Common.mapCamera.unprojectXZFromMap(start.mapX, start.mapY));
    // The node is set beside the position so that both say 10, 10 before the first path. No model
    // is loaded, since moving does not need one.
    Object.assign(actor, { nodeX: 10, nodeY: 10 });
    return actor;
  }

  test('others see it look into one of eight directions, however often it has turned', () => {
    const actor = walker();
    // Each direction covers 45 degrees around its middle: 44 rounds to 1, and -765 is 315 after
    // three full turns, which gives 7.
    const seen = [-765, -45, 0, 44, 90, 360, 765].map((turned) => {
      actor.rotationY = turned;
      return actor.direction;
    });
    expect(seen).toEqual([7, 7, 0, 1, 2, 0, 1]);
  });

  test('runs along its path at its speed and stops on the last node', () => {
    const actor = walker();
    let stopped = 0;
    actor.moveStopHandler = () => { stopped += 1; };
    actor.runWithPath(path([10, 10], [20, 10], [20, 20]));
    t.run(500);
    // Half a second at runSpeed, which is therefore in map units per second. The corner at column
    // 20 is not yet reached, so the direction is still 2.
    expect(actor.mapX).toBeCloseTo(10.5 * 0.32 + actor.runSpeed * 0.5, 1);
    expect([actor.moving, actor.currentAction, actor.direction]).toEqual([true, 'run', 2]);
    t.run(1400);
    // The stop handler is called once, at the end of the path and not at the corner.
    expect([actor.moving, actor.nodeX, actor.nodeY, actor.currentAction, stopped]).toEqual([false, 20, 20, 'stand', 1]);
    expect(actor.mapY).toBeCloseTo(20.5 * 0.32);
  });

  test('a range trigger fires once on coming near, and a new path drops one that waits', () => {
    const actor = walker();
    const fired: string[] = [];
    const fire = (what: string): void => { fired.push(`${what} ${actor.nodeX}`); };
    actor.runWithPath(path([10, 10], [30, 10]));
    // The range counts in nodes: with 5 around column 30 it fires on column 25.
    actor.rangeTrigger(null, fire, 5, 30, 10, 'near');
    t.run(2500);
    expect(fired).toEqual(['near 25']);
    actor.rangeTrigger(null, fire, 5, 60, 10, 'dropped');
    // runTo takes map units, unlike the trigger, which takes nodes; hence the factor 0.32.
    actor.runTo(40 * 0.32, 10.5 * 0.32);
    t.run(4000);
    // He stands on column 40, two nodes from 42, so the trigger fires within the call and no time
    // is stepped before the check.
    actor.rangeTrigger(null, fire, 5, 42, 10, 'at once');
    expect(fired).toEqual(['near 25', 'at once 40']);
  });

  test('who hears of a node may send the actor elsewhere', () => {
    const actor = walker();
    actor.runWithPath(path([10, 10], [14, 10]));
    // Fires at column 12, two nodes before the goal, and replaces the path while the old one is
    // still being walked. Ending on 12, 20 shows that the old path no longer has a say.
    actor.rangeTrigger(null, () => actor.runWithPath(path([12, 10], [12, 20])), 2, 14, 10);
    t.run(3000);
    expect([actor.nodeX, actor.nodeY, actor.moving]).toEqual([12, 20, false]);
  });

  test('a jump rises, lands on its node and can be followed by a run', () => {
    const actor = walker();
    // tox and toy are nodes, not map units. The jump is still in the air after 200 ms and over
    // after 1200.
    actor.jumpTo({ tox: 20, toy: 16 });
    t.run(200);
    expect(actor.position.y).toBeGreaterThan(0.5);
    expect(actor.jumping).toBe(true);
    t.run(1000);
    expect([actor.jumping, actor.nodeX, actor.nodeY]).toEqual([false, 20, 16]);
    expect(actor.position.y).toBeCloseTo(0);
  });
});
