/*
 * Checks how figures are shown in panels: which object is used again, what is taken away, and
 * where each figure stands and how large it is. The tests call the box, or a Showcase around it,
 * with a kind and an id, then read the figure and the children of the scene. Dressed roles need
 * the world to run before their parts can be read.
 */
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { Showcase } from '#game/looks/Showcase';
import type { Actor } from './Actor';
import { DisplayObject3DBox } from './DisplayObject3DBox';
import type { PlayerRole } from './PlayerRole';
import { TestWorld } from './testWorld';

let t: TestWorld;
let box: DisplayObject3DBox;
/**
 * Reads the box's own fields by name, past their access rules; a renamed field would show up here
 * only when the tests run.
 */
const held = (name: string) => (box as unknown as Record<string, Actor | null>)[name];

beforeEach(() => {
  t = new TestWorld({
    skinunreal: {
      103: { id: 103, rid3d: 3, scaleui: 1.5, widthui: 50, heightui: -20, rotationy: 30 },
      104: { id: 104, rid3d: 4 },
      301: { id: 301, rid3d: 1 },
      402: { id: 402, rid3d: 2 },
    },
    monstertype: { 5: { id: 5, name: 'Sói', level: 1, rid: 50, sort: 1 } },
    title: { 9: { id: 9, rid: 'u_chenghao' } },
  });
  box = new DisplayObject3DBox();
  box.scene3D = new UIScene3D();
  // The box writes shifts into this object, so each test gets a new one.
  box.pos = { x: 0, y: 0, z: 0 };
});
afterEach(() => t.close());

test('a look uses the figure of its kind again and takes the others away', () => {
  const shown = (code: number, id: string, name: string) => {
    box.updateContent(code, id);
    return held(name);
  };
  const mount = shown(2, '103', '_mount');
  // Another skin of the same kind changes the figure in place. A weapon then destroys the mount,
  // while kinds 3 and 9 share one weapon.
  expect(shown(2, '104', '_mount')).toBe(mount);
  const weapon = shown(3, '402', '_weapon');
  expect([mount!.destroyed, shown(9, '77', '_weapon') === weapon]).toEqual([true, true]);
  const effect = shown(1, 'u_tips', '_effect');
  // Both kinds use the same field, yet a title gets a new figure and the old effect is destroyed.
  // The scene must hold one child after all these changes.
  expect([shown(7, '9', '_effect') === effect, effect!.destroyed]).toEqual([false, true]);
  expect(box.scene3D!.surface.scene.numChildren).toBe(1);
  const { scene } = box.scene3D!.surface;
  box.dispose();
  expect([scene.numChildren, held('_effect')]).toEqual([0, null]);
});

test('a demon god has his own size, whatever the panel made of the one before', () => {
  box.updateContent(10, '1');
  // Stands for a panel that resizes the figure; the next id must start again from 1.2 and not from
  // the half.
  held('_moshenSoul')!.scale *= 0.5;
  box.updateContent(10, '2');
  expect(held('_moshenSoul')!.scale).toBe(1.2);
});

test('a role shown on a mount goes with it', () => {
  const { scene } = box.scene3D!.surface;
  box.mount = 104;
  box.updateContent(8, '', 0, 0, 0, 1);
  t.run(60);
  const role = held('_player') as PlayerRole;
  // Skin 104 leads to figure 4. The scene counts one child, since role and mount go in together;
  // without the mount it is still one, and after dispose none is left.
  expect([role.mount?.resourceId, scene.numChildren]).toEqual([4, 1]);
  box.mount = 0;
  box.updateContent(8, '', 0, 0, 0, 1);
  t.run(60);
  expect([role.mount, scene.numChildren]).toEqual([null, 1]);
  box.mount = 104;
  box.updateContent(8, '', 0, 0, 0, 1);
  t.run(60);
  box.dispose();
  expect(scene.numChildren).toBe(0);
});

test('a page that is drawn again keeps its figure, and has it anew after it was closed', () => {
  const showcase = new Showcase(new UIScene3D(), 100, 100);
  const shown = (): Actor | null | undefined => showcase['box'].shown;
  // Asks for the same look and gives back what is shown, so two calls in a row can be compared by
  // identity. After clear nothing is shown until the next call.
  const keep = (): Actor | null | undefined => (showcase.keep({ code: 2, id: 103 }), shown());
  const first = keep();
  const again = keep();
  showcase.clear();
  const closed = shown();
  expect([Boolean(first), again === first, Boolean(closed), Boolean(keep())]).toEqual([true, true, false, true]);
  showcase.clear();
});

test('who is shown after another wears nothing of his', () => {
  const worn = () => {
    t.run(60);
    const role = held('_player') as PlayerRole;
    return [role.currentResourceId, role.wing?.resourceId, role.weapon?.resourceId];
  };
  box.updateContent(8, '', 5, 301, 402, 1);
  const first = worn();
  box.updateContent(8, '', 0, 0, 0, 2);
  // The second role has neither wings nor weapon and must lose those of the first. The last step
  // dresses it again and changes to another kind, which must undress it too.
  expect([first, worn()]).toEqual([[10_005, 301, 402], [20_000, undefined, undefined]]);
  box.updateContent(8, '', 5, 301, 402, 1);
  worn();
  box.updateContent(5, '402');
  expect(worn().slice(1)).toEqual([undefined, undefined]);
});

test('spread wings leave room beside a role in a panel, and are whole for the next in the world', () => {
  box.updateContent(8, '', 5, 301, 402, 1);
  t.run(60);
  const { wing } = held('_player') as PlayerRole;
  // The size is noted before dispose, because the same wing object is handed out again below and
  // is back at scale 1 by then.
  const inPanel = wing!.scale;
  box.dispose();
  const next = Common.actorManager.requestWing(301);
  expect([inPanel < 0.7, next === wing, next.scale]).toEqual([true, true, 1]);
});

describe('places', () => {
  test.each([
    { name: 'by the row of its skin, whose shift stays in the given place', code: 2, id: '103', of: '_mount', at: [-0.5, 0.2], turn: [0, 30, 0], scale: 1.5 },
    { name: 'wings turned by a quarter', code: 4, id: '301', of: '_wing', at: [0, 0], turn: [0, 0, 90], scale: 1 },
    { name: 'a weapon of a skin leans', code: 3, id: '402', of: '_weapon', at: [0, 0], turn: [-30, 0, -30], scale: 1 },
    { name: 'a weapon without a skin hangs lower', code: 3, id: '77', of: '_weapon', at: [0, -1], turn: [0, 0, 0], scale: 1 },
    { name: 'a monster without a size is not seen', code: 6, id: '5', of: '_monster', at: [0, 0], turn: [0, 0, 0], scale: 0 },
    { name: 'one soul hangs higher', code: 11, id: '107', of: '_demonSoul', at: [0, 1], turn: [0, 0, 0], scale: 1 },
  ])('$name', ({ code, id, of, at, turn, scale }) => {
    // For skin 103 the shifts 50 and -20 become -0.5 and 0.2. The last check finds the same shift
    // in the position that was handed in, so a caller that keeps using that object starts from the
    // moved place.
    box.updateContent(code, id);
    const { position, rotation, scale: size } = held(of)!;
    expect([position.x, position.y]).toEqual(at);
    expect(rotation.toArray()).toEqual(turn);
    expect(size).toBe(scale);
    expect([box.pos!.x, box.pos!.y]).toEqual(at);
  });
});

test('the panel\'s camera moves by what it is told, and pages put it back', () => {
  const panel = new UIScene3D();
  panel.updateViewport(745, 1080);
  // The right edge, 372.5 pixels from the middle, lies at 2.5, which makes 149 pixels for one
  // unit.
  expect(panel.unprojectXZFromScreen(745, 0).toArray().map((n) => Math.round(n * 100) / 100)).toEqual([2.5, 3.63, 0]);
  panel.setPosAndRatate({ x: 0, y: -12, z: 0 }, { x: 0, y: 0, z: 0 });
  panel.setPosAndRatate({ x: 0, y: 12, z: 0 }, { x: 0, y: 0, z: 0 });
  // The moves by -12 and 12 cancel out. One unit above the middle is then 540 - 149 = 391 from the
  // top.
  const middle = panel.projectToScreen({ x: 0, y: 1, z: 0 });
  expect([Math.round(middle.x * 10) / 10, Math.round(middle.y)]).toEqual([372.5, 391]);
});

test('whoever stands in a room fills it, whatever his size, and is never wider', () => {
  const scene = new UIScene3D();
  scene.updateViewport(700, 500);
  const pixels = (room: { width: number; height: number }, scaleui: number) => {
    const place = new Showcase(scene, 350, 250);
    place.room = room;
    place.show({ code: 12, id: 1, look: { id: 1, rid3d: 8, scaleui } });
    t.run(40);
    const { pos, shown } = (place as unknown as { box: DisplayObject3DBox }).box;
    const { min, max } = shown!.extent!;
    // The figure is centred on its place from side to side and stands on it with its lowest point.
    expect([(min.x + max.x) / 2, min.y]).toEqual([expect.closeTo(pos!.x), expect.closeTo(pos!.y)]);
    // Only the size counts, so it is measured from the origin. The height goes in as a negative
    // number because the screen counts downwards.
    const [from, to] = [scene.projectToScreen({ x: 0, y: 0, z: 0 }), scene.projectToScreen({ x: max.x - min.x, y: min.y - max.y, z: 0 })];
    return [Math.round(to.x - from.x), Math.round(to.y - from.y)];
  };
  // The figure is 30 wide when it is 85 high. In the first two rooms the height sets the limit, in
  // the third the width of 30, and the skin's own scale of 0.2 or 5 makes no difference.
  expect([pixels({ width: 400, height: 85 }, 0.2), pixels({ width: 400, height: 85 }, 5), pixels({ width: 30, height: 400 }, 5)]).toEqual([
    [30, 85],
    [30, 85],
    [30, 85],
  ]);
});
