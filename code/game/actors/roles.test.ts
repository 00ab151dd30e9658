/*
 * Puts role actors into a fresh `TestWorld` for each test and looks at what they wear, ride, lead
 * and show over their heads. The tables given to that world decide which effects, names and sizes
 * come out. A test takes an actor, usually by `role`, changes it and lets time pass with `t.run`,
 * since models and movement need ticks before they show. The actors come from the pools of
 * `Common.actorManager`, whose own tests give them back and ask again.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { EnumActor } from '#core/EnumActor';
import { testModel } from '#engine/world/testModel';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { PlayerRole } from './PlayerRole';
import { TestWorld } from './testWorld';

let t: TestWorld;
beforeEach(() => {
  // In `effectid` a `-` joins effects that play together, and a `|` parts those of which the
  // profession chooses one.
  t = new TestWorld({
    skinunreal: {
      103: { id: 103, rid3d: 4 },
      100: { id: 100, rid3d: 6, effectid: 'sword', effectspot: 'root' },
      104: { id: 104, rid3d: 5, mountaction: 'fly', effectid: 'mount', effectspot: 'root' },
      301: { id: 301, rid3d: 2, effectid: 'w_a-w_b', effectspot: 'root-head' },
      401: { id: 401, rid3d: 7, effectid: 'his|hers', effectspot: 'root|head' },
    },
    windthunderswordtype: { 99: { effectid: 'old_sword', effectspot: 'root' } },
    rareanimalstype: { 7: { id: 7, monsterid: 21, effectid: '0', effectspot: '0' } },
    touxianupstar: { 3: { id: 3, effect: 'three' } },
    monstertype: { 21: { id: 21, name: 'Bạch Hồ', level: 1, rid: 21, sort: 1, scale: 1.5 } },
    bloodsuckingbeast: { 2: { id: 2, needitem: 77 } },
    itemtype: { 77: { id: 77, name: 'Huyết Thú' } },
    magicweapontype: { 3: { id: 3, name: 'Hỗn Nguyên Châu', color: 4 } },
  });
});
afterEach(() => t.close());

/**
 * Map position (20, 10) is the start from which later distances are reckoned. With the default
 * profession the model's number is 10000 plus the clothes, so `role(12)` waits for 10012. The
 * actor is still loading when it is returned; a test that needs it standing must run the world
 * first.
 */
function role(clothes = 0, id = 9, profession = 1): PlayerRole {
  const one = Common.actorManager.requestPlayerRole(profession, clothes);
  one.id = id;
  one.load();
  Common.scene3D.addChild(one.mesh);
  one.position = Common.mapCamera.unprojectXZFromMap(20, 10);
  return one;
}

describe('what a role wears', () => {
  test('asked for while it loads, it shows when the role stands', () => {
    // Held back, a model comes only when the test calls `arrive`, so body, wings and weapon can
    // come in a chosen order.
    t.holdsBack = true;
    const one = role(12);
    one.changeWing(2, 301);
    one.changeWeapon(100);
    expect([one.wing, one.weapon]).toEqual([null, null]);
    t.source(10_012, EnumActor.TYPE_ROLE).arrive();
    t.run(20);
    t.source(2, EnumActor.TYPE_WING).arrive();
    t.source(100, EnumActor.TYPE_WEAPON).arrive();
    t.run(20);
    expect(one.wing!.mesh.parent).toBe(one.awardJointPose('back_wings'));
    expect(one.weapon!.mesh.parent).toBe(one.awardJointPose('right_arms1'));
    expect(one.wing!.effectPlay.count).toBe(2);
  });

  // Skin 99 has its row in `windthunderswordtype` and skin 100 in `skinunreal`, so the two cases
  // cover both tables. Of `his|hers` profession 1 gets the first and 2 the second.
  test.each([['his', 1, 99, 'old_sword'], ['hers', 2, 100, 'sword']])('%s shine as the table of each part says', (clothes, sex, skin, sword) => {
    const one = role(0, 9, sex);
    one.changeClothes(7, 401);
    one.changeWing(2, 301);
    one.changeWeapon(6, skin);
    one.changeMount(5, 104);
    t.run(80);
    const shining = [one, one.wing, one.weapon, one.mount].map((part) => [...part!.effectPlay['played'].values()].map(({ id }) => id));
    expect(shining).toEqual([[clothes], ['w_b', 'w_a'], [sword], ['mount']]);
  });

  test('the same wings with another skin are changed, the very same are kept', () => {
    const one = role();
    t.run(20);
    one.changeWing(2, 301);
    const first = one.wing;
    one.changeWing(2, 301);
    expect(one.wing).toBe(first);
    // The pool hands the same object out again, dressed anew.
    one.changeWing(2, 0);
    // The skin number has to tell the change, as `toBe` would pass for changed and unchanged wings
    // alike.
    expect(one.wing!.typeId).toBe(0);
    one.changeWing(0);
    expect(one.wing).toBeNull();
  });

  test('new clothes change a role that stands, and it puts everything on again', () => {
    const one = role(1);
    t.run(20);
    one.changeWeapon(100);
    t.run(20);
    one.changeClothes(5);
    // Read before any time has run: the change itself already takes the weapon off, and it returns
    // only with the new body.
    expect([one.isReadyOk, one.weapon]).toEqual([false, null]);
    t.run(40);
    expect([one.currentResourceId, one.weapon!.mesh.parent]).toEqual([10_005, one.awardJointPose('right_arms1')]);
  });

  test('a hidden role only keeps in mind what it wears, until it shows again', () => {
    const one = role();
    t.run(20);
    one.realVisible = false;
    one.changeWeapon(100);
    expect(one.weapon).toBeNull();
    // The spy has to be in place before the role shows again, because no time runs between the
    // setter and the check.
    const title = vi.spyOn(one.title, 'updateReady');
    one.realVisible = true;
    expect(one.weapon).not.toBeNull();
    expect(title).toHaveBeenCalled();
    title.mockRestore();
  });
});

describe('riding', () => {
  test('a fallen head title stays away until it is back itself, whatever becomes of the other title', () => {
    const one = role();
    t.run(20);
    const before = one.effectPlay.count;
    // Each result is counted from the state before the first title, not from the step before. So
    // 1, 0, 0, 1 reads shown, gone, still gone, back.
    const shownAfter = (act: () => void): number => {
      act();
      return one.effectPlay.count - before;
    };
    const [headTitle, title] = [1, 2];
    expect(shownAfter(() => one.changeTitleEffect(3))).toBe(1);
    expect(shownAfter(() => one.letFall(headTitle, true))).toBe(0);
    expect(shownAfter(() => { one.letFall(title, false); one.changeTitleEffect(3); })).toBe(0);
    expect(shownAfter(() => one.letFall(headTitle, false))).toBe(1);
  });

  test('the mount takes the place of the role on the map and gives it back', () => {
    const one = role();
    t.run(20);
    one.changeMount(4, 103, 2);
    t.run(40);
    const mount = one.mount!;
    expect(one.mesh.parent).toBe(mount.awardJointPose('back_ride'));
    expect([mount.mesh.parent, one.currentAction]).toEqual([Common.scene3D, 'ride']);
    // One round of "ride" ends in the next.
    t.run(1200);
    expect(one.currentAction).toBe('ride');
    one.runTo(24, 10);
    t.run(500);
    expect([one.currentAction, one.curAction, mount.currentAction]).toEqual(['rrun', 'run', 'run']);
    // Half a second at the role's speed plus the 2 given to `changeMount`, starting from x 20. One
    // decimal leaves 0.05 of slack.
    expect(mount.position.x).toBeCloseTo(20 + (one.runSpeed + 2) * 0.5, 1);
    one.changeMount(0, 0, 0);
    // Getting off in mid-run must not end the run: the role keeps its goal and arrives at 24
    // below.
    expect([one.mount, one.mesh.parent, one.currentAction, mount.mesh.parent]).toEqual([null, Common.scene3D, 'run', null]);
    expect(one.mesh.position.x).toBeCloseTo(one.position.x);
    t.run(2000);
    expect([one.mapX, one.currentAction]).toEqual([24, 'stand']);
  });

  test('on a mount that flies the role stands, and attacks as on foot', () => {
    const one = role();
    t.run(20);
    one.changeMount(5, 104);
    t.run(40);
    // Row 104 has the `mountaction` `fly`, so `run` becomes `stand`, while `magic0` passes
    // unchanged.
    expect(['run', 'stand', 'magic0'].map((action) => one.actionFilter(action))).toEqual(['stand', 'stand', 'magic0']);
  });

  test('a mount without a saddle carries nobody', () => {
    t.holdsBack = true;
    const one = role();
    t.source(10_000, EnumActor.TYPE_ROLE).arrive();
    t.run(20);
    one.changeMount(4);
    // This model has the joint `root` but no `back_ride` to sit on. The role then keeps its own
    // place in the scene at x 20, and `run` is not turned into a riding action.
    t.source(4, EnumActor.TYPE_MOUNT).arrive(testModel(['root'], ['stand']));
    t.run(40);
    expect([one.mesh.parent, one.mesh.position.x, one.actionFilter('run')]).toEqual([Common.scene3D, 20, 'run']);
  });
});

describe('companions', () => {
  test('stand beside their owner, run after him, and jump when he is far', () => {
    const one = role();
    t.run(20);
    one.changeGodAnm(7, 'Tô Nguyệt', 'Tiểu Bạch');
    const beast = one.godAnim!;
    t.run(20);
    const apart = () => Math.hypot(beast.mapX - one.mapX, beast.mapY - one.mapY);
    expect(apart()).toBeCloseTo(1.5);
    // The size 1.5 is that of monster 21, to which row 7 refers, and the `effectid` `0` plays
    // nothing.
    expect([beast.scale, beast.actor2dName!.actorName, beast.effectPlay.count]).toEqual([1.5, 'Tiểu Bạch của Tô Nguyệt', 0]);
    // Some 8 units away, the beast is still running after 1100 ms. After the flash to 60, some 30
    // units, it is near and at rest in the same time, which tells a jump from a run.
    one.flashTo(Common.mapCamera.unprojectXZFromMap(28, 10));
    one.localPositionX += 0.01;
    t.run(1100);
    expect(beast.moving).toBe(true);
    one.flashTo(Common.mapCamera.unprojectXZFromMap(60, 10));
    t.run(1100);
    expect(apart()).toBeLessThan(3);
    expect(beast.moving).toBe(false);
  });

  test('whose turn comes while its owner jumps follows him afterwards', () => {
    const one = role();
    t.run(20);
    one.changeGodAnm(7, '', 'Tiểu Bạch');
    const beast = one.godAnim!;
    t.run(20);
    // A turn that falls into the owner's jump must not be the last: the second `changePosition`,
    // with `jumping` false again, has to bring the beast near.
    one.jumping = true;
    beast.changePosition();
    t.run(1100);
    one.jumping = false;
    one.flashTo(Common.mapCamera.unprojectXZFromMap(60, 10));
    beast.changePosition();
    t.run(1100);
    expect(Math.hypot(beast.mapX - one.mapX, beast.mapY - one.mapY)).toBeLessThan(3);
  });

  test('one that may not be seen goes at once and comes back as it was', () => {
    const one = role();
    t.run(20);
    one.changeGodAnm(7, '', 'Tiểu Bạch');
    one.godanmVisible = false;
    expect(one.godAnim).toBeNull();
    one.changeGodAnm(7, '', 'Tiểu Bạch');
    expect(one.godAnim).toBeNull();
    one.godanmVisible = true;
    expect(one.godAnim!.actor2dName!.actorName).toBe('Tiểu Bạch');
  });

  test('whom nobody has named is called like his kind', () => {
    const one = role();
    t.run(20);
    one.changeBloodKR(1, 2, 'Tô Nguyệt');
    one.changeDemonSoul(3, 103, 'Tô Nguyệt');
    one.updateActor();
    const treasure = one.demonsoul!.actor2dName!;
    // The beast's name comes by way of item 77 and is followed by the owner's. The treasure shows
    // only its own name, in the colour for the 4 of its row.
    expect([one.bloodKR!.actor2dName!.actorName, treasure.actorName, treasure.labelColor]).toEqual(['Huyết Thú của Tô Nguyệt', 'Hỗn Nguyên Châu', '#fc9010']);
  });

  test('a treasure that comes after what enlarged it is as large', () => {
    const one = role();
    // The size is told while there is no treasure to take it, so the role has to keep it until the
    // treasure is made.
    one.demonScale = 3;
    one.changeDemonSoul(3, 103);
    expect(one.demonsoul).toBeNull();
    t.run(20);
    expect(one.demonsoul!.scale).toBe(3);
  });

  test('without an owner, in a panel, one never leaves its place', () => {
    const beast = Common.actorManager.requestGodAnm(7);
    beast.reload(7);
    beast.changePosition(true);
    t.run(5000);
    expect([beast.position.x, beast.moving]).toEqual([0, false]);
  });
});

test('a skill lets no other action in while it holds the role in its pose, and who goes on after that runs', () => {
  const one = role();
  t.run(20);
  one.useMagicId = 107;
  one.playAction('magic0');
  // Refused, not put off: after the 900 ms the role stands instead of running, and a new `runTo`
  // works at once.
  one.switchTo('run');
  expect(one.currentAction).toBe('magic0');
  t.run(900);
  expect(one.currentAction).toBe('stand');
  one.runTo(90, 10);
  expect(one.currentAction).toBe('run');
});

describe('pools', () => {
  test('hand out who came back last, as good as new, and refuse strangers', () => {
    const [first, second] = [role(42, 1), role(42, 2)];
    t.run(20);
    first.changeWeapon(100);
    first.actor2dName!.faction = '‹Thanh Vân Môn›';
    first.gray = true;
    expect(first).not.toBe(second);
    // `first` is given back twice. Were it also kept twice, the next two requests would both get
    // it; instead the later one gets `second`. Having come back last, `first` goes out first.
    for (const one of [second, first, first]) Common.actorManager.release(one);
    const again = role(42, 3);
    expect(again).toBe(first);
    expect(role(42, 4)).toBe(second);
    t.run(20);
    expect([again.weapon, again.gray, again.actor2dName!.faction, again.scale]).toEqual([null, false, '', 1.1]);
    const stranger = Common.actorManager.requestWing(1);
    stranger.linkType = 8;
    expect(() => Common.actorManager.release(stranger)).toThrow('pool item no linktype:');
  });

  test('a monster that takes over the figure of a companion is nobody\'s', () => {
    const companion = Common.actorManager.requestNpcMonster(21);
    Object.assign(companion, { owner: 9, isSummoned: true, param: 5 });
    Common.actorManager.release(companion);
    // A request for the same figure must find the starting values, or the three set above would
    // make this monster somebody's companion.
    const { owner, isSummoned, param } = Common.actorManager.requestNpcMonster(21);
    expect([owner, isSummoned, param]).toEqual([null, false, 0]);
  });

  test('keep an actor for the next who looks as it does when it comes back', () => {
    const one = Common.actorManager.requestPlayerRole(22, 0);
    one.load();
    t.run(20);
    one.changeClothes(7);
    t.run(40);
    // Asked for before `one` comes back, so this has to be another actor. The request after the
    // release shows that profession 22 in clothes 7 is kept under 2 and 7.
    const alike = Common.actorManager.requestPlayerRole(2, 7);
    Common.actorManager.release(one);
    expect(Common.actorManager.requestPlayerRole(2, 7)).toBe(one);
    one.load();
    one.changeClothes(8);
    // Given back in the middle of its change, with no time run since, it is destroyed instead of
    // kept.
    Common.actorManager.release(one);
    expect(one.destroyed).toBe(true);
    alike.load();
    Common.actorManager.release(alike);
    t.run(200_000);
    expect(Common.actorManager.poolCount).toBe(0);
  });

  test('after thousands came and went, nothing is left behind', () => {
    const watch = () => [t.world.actors.size, t.world.picker.size, t.world.overlay.count, t.world.overlay.sheet.pictures.size, Common.scene3D.numChildren];
    const before = watch();
    // Twenty roles, sixty times over, make 1200 visits in five sorts of clothes. Only the roles
    // are released, so their weapons, pets and mounts must go with them.
    for (let round = 0; round < 60; round++) {
      const here = Array.from({ length: 20 }, (_, i) => {
        const one = role(i % 5, 100 + i);
        one.mouseEnabled = true;
        one.castShadow = true;
        one.actor2dName!.actorName = `Người chơi ${i}`;
        one.changeWeapon(100);
        one.changePet(3);
        one.changeMount(4);
        one.checkShowRed();
        return one;
      });
      t.run(80);
      // Without this the comparison below could pass with nothing ever drawn.
      expect(t.world.overlay.count).toBeGreaterThan(20);
      for (const one of here) Common.actorManager.release(one);
    }
    // The frame and fill of all life bars stay painted.
    expect(watch()).toEqual([before[0], before[1], before[2], before[3] + 2, before[4]]);
    // Idle actors are dropped in time, and their models with them.
    t.run(400_000);
    expect([Common.actorManager.poolCount, Common.cacheMgr.meshCount]).toEqual([0, 0]);
  });
});

test('over a head stand the name and how much life is left, whichever of its numbers is told last, and nothing once he has no name', () => {
  const one = role();
  const { overlay } = t.world;
  // Gives the widths of what is drawn: the first layer holds the frame and fill of the bar, the
  // second the name. Life 50 of 200 makes a fill of 0.25, and 100 of 200 makes 0.5.
  const drawn = (): unknown => {
    t.run(100);
    return overlay['layers'].slice(0, 2).map((layer) => layer.filter(({ picture }) => picture).map(({ from, to }) => to - from));
  };
  const plate = one.actor2dName!;
  plate.actorName = 'Tô Nguyệt';
  one.life = 50;
  one.checkShowRed();
  // The maximum comes after the life and after `checkShowRed`, so the fill has to be reckoned anew
  // when it changes.
  one.maxLife = 200;
  const wounded = drawn();
  one.life = 100;
  plate.actorName = '';
  expect([wounded, drawn()]).toEqual([[[1, 0.25], [1]], [[1, 0.5], []]]);
});

test('names carry the colour of what a player did', () => {
  const one = role();
  const plate = one.actor2dName!;
  plate.actorName = 'Tô Nguyệt';
  // These are the edges: 0 is green, 1 and 99 share one colour, and 100 is red.
  const colours = [0, 1, 99, 100].map((value) => {
    plate.pkValue = value;
    return plate.labelColor;
  });
  expect(colours).toEqual(['#00ff00', '#fc9010', '#fc9010', '#ff0000']);
  Object.assign(Logics.statusLogic, { hasStatus: (_id: number, status: number) => status === 12 });
  // At 0 the name would be green, so the other colour can come only from status 12.
  plate.pkValue = 0;
  expect(plate.labelColor).toBe('#fc9010');
});
