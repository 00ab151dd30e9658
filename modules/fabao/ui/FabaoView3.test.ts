/*
 * Checks the page of heirlooms with fragments given as bits, the lowest bit being fragment 1. The
 * store is filled through onHeirlooms, as an answer would do it, and frames.step lets the waiting
 * drawing happen before anything is read.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { LookRender } from '#game/looks/ui/LookRender';
import { testScreens } from '#game/ui/testScreens';
import { fabaoModule } from '../FabaoModule';
import { FabaoView3 } from './FabaoView3';

test('heirlooms tell how many fragments are lit; one whose turn has not come is grey, though the server tells of it', () => {
  testScreens({ inheritedtreasurestype: Object.fromEntries([1, 2, 3].map((id) => [id, { id, name: `Bảo ${id}` }])), inheritedtreasures: {} });
  // 63 has all six bits set and 5 is binary 101, so two of six. The second follows a whole one and
  // is open; the third follows one that is not whole and stays closed.
  fabaoModule.onHeirlooms([63, 5, 0].map((lit, i) => ({ type: i + 1, lit, unused: 0 })));
  const page = stage.addChild(new FabaoView3());
  frames.step(16);
  const words = (page.__tree.getChildAt(0) as Sprite).children.flatMap((cell) =>
    cell instanceof LookRender ? [cell.__txt.innerHTML + cell.__note.innerHTML] : [],
  );
  expect(words).toEqual([
    expect.stringMatching(/Bảo 1.*#6bff1b.*Đã đủ/),
    expect.stringMatching(/Bảo 2.*#ff3d3d.*>2\/6</),
    "<font color='#e8dcc4'>Bảo 3</font>",
  ]);
});

test('the button lights the fragment that he has the item for, and one that is whole has none', () => {
  testScreens({
    itemtype: { 7: { id: 7, name: 'Mảnh' } },
    inheritedtreasurestype: { 1: { id: 1, name: 'Bảo' } },
    inheritedtreasures: Object.fromEntries([1, 2, 3, 4, 5, 6].map((n) => [100 + n, { id: 100 + n, needitem: 7, neednum: 1 }])),
  });
  // Fragment 1 is lit, and of the dark ones 4 alone is not refused. It has to be taken before 2
  // and 3, though they come first.
  vi.spyOn(fabaoModule, 'clipRefusal').mockImplementation((_, fragment) => (fragment === 4 ? undefined : 'Chưa đủ'));
  const lit = vi.spyOn(fabaoModule, 'lightFragment').mockReturnValue();
  fabaoModule.onHeirlooms([{ type: 1, lit: 0b1, unused: 0 }]);
  const page = stage.addChild(new FabaoView3());
  frames.step(16);
  page.__upstarbtn.event(Events.click);
  expect([page.__upstarbtn.visible, lit.mock.lastCall]).toEqual([true, [1, 4]]);
  fabaoModule.onHeirlooms([{ type: 1, lit: 63, unused: 0 }]);
  // The new state is drawn in a later frame, so the buttons must not be read before it.
  frames.step(16);
  expect([page.__upstarbtn.visible, page.__upstar.visible]).toEqual([false, false]);
});
