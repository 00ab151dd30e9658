/*
 * Checks how the page of a lucky draw asks for its winners, closes the prize window along with
 * itself and orders its lists. Records from `sampleActivity` stand behind the page: answers go in
 * through `onServerInfo` or as a dispatched list of winners, and requests are read from the shared
 * `asked` array.
 */
import { beforeAll, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { HuntContent } from '#game/activity/hunts';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { asked } from '#game/data/testGame';
import { testScreens } from '../testScreens';
import { ModuleEvent } from '#game/ModuleEvent';
import { HuntPackDialog } from './HuntPackDialog';
import { HuntView } from './HuntView';

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {} }));

test('hunts that share the page: the winners of each are asked for as it comes into view, and not with each answer', () => {
  const [tree, sea] = [HuntContent.tree, HuntContent.sea].map((type) => sampleActivity(undefined, type));
  // Empties the shared log first, so that just the requests made by `does` come back, each as its
  // last argument.
  const lists = (does: () => void): unknown[] => {
    asked.length = 0;
    does();
    return asked.filter(([name]) => name === 'toGainXunBao').map((request) => request.at(-1));
  };
  const page = new HuntView();
  // `updateAll` asks when the record is not the one it asked for last: tree brings 1 and 2, its
  // own answer nothing, and sea on the same page both again.
  expect([
    lists(() => void stage.addChild(Object.assign(page, { data: tree }))),
    lists(() => tree.onServerInfo(['1', '3', '0', '0'])),
    lists(() => { page.data = sea; }),
  ]).toEqual([[1, 2], [], [1, 2]]);
  page.destroy();
});

test('the window with the prizes goes with the page that has opened it', () => {
  const merged = sampleActivity(undefined, HuntContent.merged);
  const page = Object.assign(new HuntView(), { data: merged });
  stage.addChild(page);
  const pack = Common.dlgMgr.open(HuntPackDialog, merged.content.hunt!(merged));
  expect(pack.isPopup).toBe(true);
  page.removeSelf();
  expect(pack.isPopup).toBe(false);
});

// Each list is sent Gươm, then Giáp. `winners` gives them from the last on, and for merged servers
// the page turns the player's own list round again, back to Gươm, Giáp.
test.each([
  { name: 'of merged servers from the first', type: HuntContent.merged, lists: [115, 116], own: ['Gươm', 'Giáp'] },
  { name: 'elsewhere from the last', type: HuntContent.pool, lists: [134, 135], own: ['Giáp', 'Gươm'] },
])('who has drawn reads what everybody won from the last on, and what he won himself $name', ({ type, lists, own }) => {
  const page = Object.assign(new HuntView(), { data: sampleActivity(undefined, type) });
  stage.addChild(page);
  for (const list of lists)
    Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type: list, isFinish: 1, infos: ['Gươm', 'Giáp'].map((name) => ({ name })) } as never);
  page.updateAll();
  expect([page.__list, page.__listMine].map(({ array }) => array.map(({ data }) => (data as { name: string }).name))).toEqual([['Giáp', 'Gươm'], own]);
  page.destroy();
});
