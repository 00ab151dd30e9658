/*
 * Opens each page of the launcher and of the way into the game on four screen shapes and looks
 * over what it shows. For each shape a page is built twice, once on another shape that is then
 * turned and once on the right one, and both must leave the same sprites at the same places. On
 * the way it reports texts off the screen, buttons that lead nowhere, pictures without a name and
 * spots where a press falls through. The stage is shared, so each build clears it first.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Session } from '#core/Session';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { Logics } from '#game/Logics';
import { DisconnectView } from '#game/main/DisconnectView';
import { EnterGameView } from '#game/main/EnterGameView';
import { ProgressView } from '#game/main/ProgressView';
import { ReConnectView } from '#game/main/ReConnectView';
import { testScreens } from '#game/ui/testScreens';
import { CreateMessageDialog } from '#lander/create/CreateMessageDialog';
import { CreateRoleone, CreatRole } from '#lander/create/CreateRoleone';
import { showMobileLogin } from '#lander/mobile/index';
import { Loading } from '#lander/screens/Loading';
import { canPress, read } from '../../tools/faults/reading';

// The pages on the way into the game, on screens of any shape, also for who turns his phone there.

const launcher: Readonly<Record<string, () => unknown>> = {
  'the loading screen': () => stage.addChild(new Loading()),
  'the login of phones': showMobileLogin,
  'role creation': () => stage.addChild(new CreateRoleone()),
  'the older role creation': () => stage.addChild(new CreatRole()),
  'a refused name': () => CreateMessageDialog.open('Tên đã có'),
};
/**
 * Kept as a constant because the test treats this page apart: here the ground goes beneath
 * everything else, not on top of it.
 */
const TRAVEL = 'the way to another map';
const game: typeof launcher = {
  'the entry screen': () => new EnterGameView().showFirst(Session.request()),
  [TRAVEL]: () => new ProgressView().show(Session.request(), null, null),
  'a lost line': () => stage.addChild(new ReConnectView()),
  'the end of the line': () => stage.addChild(new DisconnectView()).show('Kết thúc', false),
  'a newer game': () => {
    // The page is opened eight times in one test, twice for each shape, so the mark of the time
    // before is taken back.
    Logics.errorLogic.isOutdated = false;
    Logics.errorLogic.showRefreshTip();
  },
};
const shapes = [[1440, 720], [720, 1440], [1920, 1080], [1170, 540]] as const;

beforeAll(() => {
  // Time, chance and the network are fixed, since two builds of a page are compared: a random
  // place or a late answer would look like a fault of turning.
  vi.useFakeTimers();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
});
afterAll(() => void stage.removeChildren(true));

/** Where everything stands that lies on the page, and how large. */
function places(node: Sprite): string[] {
  // A hidden node leaves out its whole branch, so a part that is hidden after one way and shown
  // after the other makes the lists differ.
  if (!node.visible) return [];
  // Corners are taken over to the stage, so shifts and scales of the parents count too. Rounding
  // lets differences of a fraction of a pixel mostly pass.
  const [from, to] = [{ x: 0, y: 0 }, { x: node.width, y: node.height }].map((corner) => node.localToGlobal(corner));
  return [`${node.constructor.name} ${[from.x, from.y, to.x, to.y].map(Math.round).join(' ')}`, ...node.children.flatMap((child) => places(child as Sprite))];
}

/** What is written beside the page. */
function beyond(node: Sprite): string[] {
  return read(node).flatMap(([text, on]) => {
    // The middle of the text decides. On a stage 720 wide, a text of 200 at 600 has it at 700 and
    // passes; at 640 it lies at 740 and is reported.
    const { x, y } = on.localToGlobal({ x: on.width / 2, y: on.height / 2 });
    return x < 0 || y < 0 || x > stage.width || y > stage.height ? [text] : [];
  });
}

const all = (node: Sprite): Sprite[] => (node.visible ? [node, ...node.children.flatMap((child) => all(child as Sprite))] : []);
/** Where a press would still reach what lies below the page. */
const leaks = (ground: Sprite): string[] =>
  [0.01, 0.25, 0.5, 0.75, 0.99].flatMap((across) =>
    [0.01, 0.25, 0.5, 0.75, 0.99].flatMap((down) => (stage.hitTest(across * stage.width, down * stage.height) === ground ? [`${across}, ${down}`] : [])),
  );
/** What looks like a button, and leads nowhere. */
const dead = (node: Sprite): string[] =>
  all(node).flatMap((one) => (one instanceof Button && !canPress(one) && !one.hasListener(Events.mouseDown) ? [one.label || one.skin] : []));
/** Pictures that nobody has named; what fills the page may come later. */
const empty = (node: Sprite): string[] =>
  all(node).flatMap((one) => (one instanceof Image && !one.skin && one.width < 1920 ? [`${one.width} x ${one.height}`] : []));

test.each(Object.keys({ ...launcher, ...game }))('%s can be read, and lies on a page that is turned as on one that was so from the start', async (name) => {
  const standsAfter = async (...turns: readonly (readonly [number, number])[]): Promise<string[]> => {
    stage.removeChildren(true);
    stage.size(...turns[0]);
    if (name in game) testScreens();
    const ground = new Sprite().size(4000, 4000);
    ground.on(Events.click, null, () => {});
    // Before the launcher's pages there is nothing, and who travels goes on using his windows.
    if (name in game) stage.addChildAt(ground, name === TRAVEL ? 0 : stage.numChildren);
    // Noted just before the page opens, so that shown holds what the page itself has added.
    const others = [...stage.children];
    ({ ...launcher, ...game })[name]();
    await passAll(200);
    // No time passes after a turn: a page has to lay itself out anew at once.
    for (const turn of turns.slice(1)) stage.size(...turn);
    const shown = stage.children.filter((child) => !others.includes(child)) as Sprite[];
    expect([...[beyond, dead, empty].map((look) => shown.flatMap(look)), leaks(ground)], String(turns.at(-1))).toEqual([[], [], [], []]);
    return shown.flatMap(places);
  };
  // The first build starts on the next shape, and the last shape starts on the first: 1440 x 720
  // is reached from 720 x 1440.
  for (const [i, shape] of shapes.entries()) expect(await standsAfter(shapes[(i + 1) % shapes.length], shape)).toEqual(await standsAfter(shape));
});
