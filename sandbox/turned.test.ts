/*
 * Opens each page at one size, resizes the stage, and expects it to lie exactly as when opened at
 * the final size. Both runs use the same global stage, so each clears it first. Texts whose middle
 * falls outside the stage fail either run.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Session } from '#core/Session';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Logics } from '#game/Logics';
import { DisconnectView } from '#game/main/DisconnectView';
import { EnterGameView } from '#game/main/EnterGameView';
import { ProgressView } from '#game/main/ProgressView';
import { ReConnectView } from '#game/main/ReConnectView';
import { testScreens } from '#game/ui/testScreens';
import { CreateMessageDialog } from '#lander/create/CreateMessageDialog';
import { CreateRoleone } from '#lander/create/CreateRoleone';
import { showMobileLogin } from '#lander/mobile/index';
import { Loading } from '#lander/screens/Loading';
import { read } from '../tools/faults/reading';

// Who turns his phone, or draws his window larger, on the way into the game.

const pages: Readonly<Record<string, () => unknown>> = {
  'the loading screen': () => stage.addChild(new Loading()),
  'the login of phones': showMobileLogin,
  'role creation': () => stage.addChild(new CreateRoleone()),
  'a refused name': () => CreateMessageDialog.open('Tên đã có'),
  'the entry screen': () => new EnterGameView().showFirst(Session.request()),
  'the way to another map': () => new ProgressView().show(Session.request(), null, null),
  'a lost line': () => stage.addChild(new ReConnectView()),
  'the end of the line': () => stage.addChild(new DisconnectView()).show('Kết thúc', false),
  'a newer game': () => Logics.errorLogic.showRefreshTip(),
};
/**
 * Each is reached from the next, the last from the first: 1440x720 from 720x1440, that from
 * 1920x1080, and that from 1440x720.
 */
const shapes = [[1440, 720], [720, 1440], [1920, 1080]] as const;

beforeAll(() => {
  vi.useFakeTimers();
  // Two runs are compared, so whatever is drawn by chance must come out alike in both.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  vi.stubGlobal('fetch', async () => new Response('', { status: 404 }));
});
afterAll(() => void stage.removeChildren(true));

/** Where everything stands that lies on the page, and how large. */
function places(node: Sprite): string[] {
  // A hidden node leaves out its whole subtree.
  if (!node.visible) return [];
  // Global corners take in the position and scale of all parents: unscaled, 100x50 at (10, 20)
  // gives "10 20 110 70".
  const [from, to] = [{ x: 0, y: 0 }, { x: node.width, y: node.height }].map((corner) => node.localToGlobal(corner));
  return [`${node.constructor.name} ${[from.x, from.y, to.x, to.y].map(Math.round).join(' ')}`, ...node.children.flatMap((child) => places(child as Sprite))];
}

/** What is written beside the page. */
function beyond(node: Sprite): string[] {
  return read(node).flatMap(([text, on]) => {
    // Only the middle counts: on a stage 720 wide, an unscaled text of 200 at x 650 has it at 750
    // and is reported; at x 600 it passes.
    const { x, y } = on.localToGlobal({ x: on.width / 2, y: on.height / 2 });
    return x < 0 || y < 0 || x > stage.width || y > stage.height ? [text] : [];
  });
}

test.each(Object.keys(pages))('%s can be read, and lies on a page that is turned as on one that was so from the start', (name) => {
  // The page opens at the first size; any further ones come while it stands.
  const standsAfter = (...turns: readonly (readonly [number, number])[]): string[] => {
    stage.removeChildren(true);
    stage.size(...turns[0]);
    testScreens();
    // Taken before the page opens, so that only what the page adds is measured.
    const others = [...stage.children];
    Logics.errorLogic.isOutdated = false;
    pages[name]();
    for (const turn of turns.slice(1)) stage.size(...turn);
    // Lets timers due within 100 ms fire before anything is measured.
    vi.advanceTimersByTime(100);
    const shown = stage.children.filter((child) => !others.includes(child)) as Sprite[];
    expect(shown.flatMap(beyond), String(turns.at(-1))).toEqual([]);
    return shown.flatMap(places);
  };
  for (const [i, shape] of shapes.entries()) expect(standsAfter(shapes[(i + 1) % shapes.length], shape)).toEqual(standsAfter(shape));
});
