/*
 * Checks which pictures and lights a player's head shows, first on the view alone, then through
 * `showHead` over a plain image. The first test feeds one view a row of looks, so what a step
 * leaves behind matters to the next.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Image } from '#engine/Image';
import { stage } from '#engine/Stage';
import { testScreens } from '#game/ui/testScreens';
import { HeadUrealView } from './HeadUrealView';
import { showHead } from './showHead';

beforeAll(() => testScreens({
  touxiang: {
    1001: { id: 1001, rid: 'his', rid2: 'hers', effect: 'glow' },
    1002: { id: 1002, rid: 'both', rid2: '', effect: '' },
    2001: { id: 2001, rid: 'ring', rid2: 'her ring', effect: '' },
  },
}));
afterAll(() => stage.removeChildren(true));

const file = (image: Image): string => (image.visible ? image.skin.slice('commonuncompress/'.length, -4) : '');

test('avatar and frame follow the player, and a light goes with the avatar that has one', () => {
  const view = stage.addChild(new HeadUrealView());
  // The view's two images are children too; what exceeds them is lights.
  const lights = (): number => view.children.length - 2;
  const seen = ([head, frame, profession]: readonly number[]): unknown[] => {
    view.setHeadInfo(head, frame, profession);
    return [file(view.__head), file(view.__frame), lights()];
  };
  // 1002 has no picture for women, so profession 2 gets `both`, and its empty effect ends the
  // light. 0 hides the avatar but keeps its skin, which is why the unknown 9999 shows `his` again,
  // without a light.
  expect([[1001, 0, 1], [1001, 2001, 2], [1002, 2001, 2], [1001, 2001, 1], [0, 2001, 1], [9999, 2001, 1]].map(seen)).toEqual([
    ['his', '', 1], ['hers', 'ring', 1], ['both', 'ring', 0], ['his', 'ring', 1], ['', 'ring', 0], ['his', 'ring', 0],
  ]);
});

test('a screen shows the plain head, and over it what the player has chosen, as large', () => {
  const screen = stage.addChild(new Image());
  const head = screen.addChild(new Image());
  head.size(54, 54).pos(30, 30);
  showHead(head, { profession: 11, headframeunreal: 2001 });
  const chosen = screen.children[1] as HeadUrealView;
  // The scale is 54 / 108 = 0.5, and the edge of 20 shrinks to 10, so x is 30 - 10 = 20.
  expect([head.skin, chosen.x, chosen.scaleX]).toEqual(['userInfo/img_zjm_txq_tx1.png', 20, 0.5]);
  showHead(head, { profession: 2 });
  expect([head.skin, screen.children.length]).toEqual(['userInfo/img_zjm_txq_tx2.png', 1]);
});
