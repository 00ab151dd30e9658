/*
 * Checks that what an actor went through does not outlive its use. One test changes an actor of
 * each kind, releases it and requests it again, expecting the same object with its first values.
 * The other changes what a figure wears step by step and looks at which effects still play. Both
 * work on a world made anew for each test from a few table rows, and let time pass with `t.run` so
 * that loads and changes take effect before anything is compared.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { ActorColor } from './ActorColor';
import type { ActorManager } from './ActorManager';
import type { MoveActor } from './MoveActor';
import { TestWorld } from './testWorld';

let t: TestWorld;
beforeEach(() => {
  t = new TestWorld({
    monstertype: { 1: { id: 1, name: 'Sói', level: 1, rid: 1, sort: 1 } },
    skinunreal: {
      5: { id: 5, rid3d: 5, effectid: 'c_ao|c_vay', effectspot: 'root|root' },
      301: { id: 301, rid3d: 2, effectid: 'w_a-w_b', effectspot: 'root-root' },
      302: { id: 302, rid3d: 2, effectid: 'w_c', effectspot: 'root' },
      303: { id: 303, rid3d: 3 },
    },
    fashiontype: { 7: { id: 7, effectid1: 'f_gio', effectspot1: 'root' }, 8: { id: 8, effectid1: 'f_lua', effectspot1: 'root' } },
    touxianupstar: { 1: { effect: 't_sao' } },
    itemtype: {},
  });
});
afterEach(() => t.close());

/**
 * Keeps only the names of manager methods that can be called with a single id and answer a
 * `MoveActor`, so `kinds` cannot list one that needs more arguments.
 */
type Requests = { [Name in keyof ActorManager]: ActorManager[Name] extends (id: number) => MoveActor ? Name : never }[keyof ActorManager];
const kinds: Requests[] = [
  'requestPlayerRole', 'requestNpcMonster', 'requestSimulatorMonster', 'requestNpc', 'requestMapItem', 'requestMapGather', 'requestMount',
  'requestPet', 'requestGodAnm', 'requestDemonSoul', 'requestMoshen', 'requestWuHun', 'requestBloodSuck',
];

describe('back from the pool an actor is as new', () => {
  // `toArray` and the spread copy the values, so the snapshot taken first does not follow the
  // actor when it is moved later.
  const looks = (actor: MoveActor) => ({
    ...actor.plainValues,
    colours: [actor.albedoColor, actor.specularColor, actor.outlineColor],
    place: [...actor.mesh.position.toArray(), ...actor.mesh.rotation.toArray(), ...actor.mesh.scale.toArray(), ...actor.position.toArray()],
    effects: actor.effectPlay.count,
  });

  test.each(kinds)('%s', (kind) => {
    const request = (): MoveActor => Common.actorManager[kind](1);
    const one = request();
    const fresh = looks(one);
    // The snapshot is already taken here, so a resource set for a kind that came without one must
    // be gone again at the end.
    one.resourceId ||= 1;
    one.load();
    Common.scene3D.addChild(one.mesh);
    t.run(40);
    const told = {
      id: 77,
      typeId: 3,
      nodeX: 9,
      nodeY: 8,
      scale: 4,
      alpha: 0.3,
      gray: true,
      albedoColor: ActorColor.SpecularColor,
      outlineColor: [1, 0, 0, 1],
      outlineWidth: 3,
      mouseEnabled: true, castShadow: true, visible: false, runSpeed: 20, position: { x: 3, y: 0, z: 4 }, rotation: { x: 0, y: 50, z: 0 }, level: 9, life: 5,
    };
    // Kinds differ in what they have. Without the filter, `Object.assign` would add new properties
    // to those that lack them.
    Object.assign(one, Object.fromEntries(Object.entries(told).filter(([name]) => name in one)));
    one.effectPlay.play('c_lua', 'root');
    one.jumpTo({ tox: 20, toy: 16 });
    t.run(100);
    const ended: string[] = [];
    one.untilGone(() => ended.push('gone'));
    one.untilPlaced(() => ended.push('placed'));
    one.untilNewLook(() => ended.push('look'));
    Common.actorManager.release(one);
    t.run(5000);
    // Sorted, because only that all three waits end counts, not in which order.
    expect(ended.sort()).toEqual(['gone', 'look', 'placed']);
    // Must be the very same object: the comparison below would prove nothing about a reset if
    // another actor came back.
    expect(request()).toBe(one);
    expect(looks(one)).toEqual(fresh);
  });
});

test('effects of what was worn before go with it, others stay', () => {
  const role = Common.actorManager.requestPlayerRole(1, 5);
  role.load();
  Common.scene3D.addChild(role.mesh);
  t.run(40);
  // Keys begin with the effect's name, up to an `@`. Sorting makes the lists independent of which
  // effect started first.
  const playing = (): string[] => [...(role.effectPlay as unknown as { played: Map<string, unknown> }).played.keys()].map((key) => key.split('@')[0]).sort();
  role.effectPlay.play('buff', 'root');
  const worn: string[][] = [];
  const wear = (put: () => void): void => {
    put();
    t.run(60);
    worn.push(playing());
  };
  wear(() => role.changeClothes(5, 5));
  wear(() => role.changeBodyEffect(7));
  wear(() => role.changeBodyEffect(8));
  wear(() => role.changeTitleEffect(1));
  wear(() => role.changeTitleEffect(0));
  wear(() => role.changeClothes(6, 303));
  wear(() => role.changeBodyEffect(0));
  expect(worn).toEqual([
    ['buff', 'c_ao'],
    ['buff', 'c_ao', 'f_gio'],
    ['buff', 'c_ao', 'f_lua'],
    ['buff', 'c_ao', 'f_lua', 't_sao'],
    ['buff', 'c_ao', 'f_lua'],
    ['buff', 'f_lua'],
    ['buff'],
  ]);
  // Alone in a panel, the same figure shows one pair of wings after another.
  const wings = Common.actorManager.requestWing(2);
  const count = (skin: number): number => {
    wings.reload(2, null, skin);
    t.run(40);
    return wings.effectPlay.count;
  };
  // Skin 301 names two effects, 302 one and 0 none. If old ones stayed, the counts would grow to
  // 2, 3, 3.
  expect([301, 302, 0].map(count)).toEqual([2, 1, 0]);
});
