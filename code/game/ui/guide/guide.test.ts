/*
 * Follows one run of `GuideFocus` by the clock, in a layer that is scaled and moved, for a plain
 * sprite and for a text that gets an edge. Each check depends on the time that the earlier ones
 * have used up.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { HTMLDivCustom } from '#core/HTMLDivCustom';
import { Sprite, type Point } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { GuideFocus } from './GuideFocus';

vi.useFakeTimers({ toFake: ['performance', 'Date'] });
afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
});
beforeEach(() => void testScreens());

const run = (ms: number) => pass(ms, 10);

/** Corners of a node on the stage. */
function corners(node: Sprite, edge = 0): Point[] {
  return [node.localToGlobal({ x: -edge, y: -edge }), node.localToGlobal({ x: node.width + edge, y: node.height + edge })].map(({ x, y }) => ({
    x: Math.round(x),
    y: Math.round(y),
  }));
}

test.each([
  { name: 'a button', target: () => new Sprite(), edge: 0 },
  { name: 'a text, with room around it', target: () => new HTMLDivCustom(), edge: 10 },
])('four frames run onto $name, in whatever scaled layer it stands, and vanish', ({ target, edge }) => {
  Game.dlgSprite.scale = 0.8;
  Game.dlgSprite.pos(100, 50);
  const button = Game.dlgSprite.addChild(target()).size(120, 40).pos(300, 200);
  const focus = new GuideFocus();
  focus.focusTo(button);
  // Frames start at 0, 150, 300 and 450 ms, so all four are there at 500.
  run(500);
  expect(focus.children).toHaveLength(4);
  // A run goes to its end.
  focus.focusTo(Game.dlgSprite.addChild(new Sprite()));
  // At 1050 ms the first frame has finished its 1000 ms of shrinking and rests until 1300, so it
  // can be measured on the target.
  run(550);
  expect([focus.numChildren, corners(focus.children[0].children[0] as Sprite)]).toEqual([4, corners(button, edge)]);
  // 1850 ms is past the 1800 at which the run clears itself away.
  run(800);
  expect([focus.parent, focus.numChildren]).toEqual([null, 0]);
  // Leaving the stage has set the count back to 0, so a new run may begin.
  focus.focusTo(button);
  expect(focus.numChildren).toBe(1);
});
