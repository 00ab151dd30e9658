/*
 * Clicks the rename button of the same-name view twice, with two and then three names used up, and
 * reads what the rename dialog is given. The query is mocked away and openByName is caught, so no
 * dialog opens.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { gangMembers } from '#game/net/OtherRecords';
import { testScreens } from '#game/ui/testScreens';
import { RENAME_CARD } from '../MergeRecords';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengSameNameActView } from './sameNameScreens';

beforeAll(() => testScreens());

test('three names are free, the next one takes a card; each begins like the leader\'s, without his server', () => {
  vi.spyOn(guild.merging, 'toQuerySameName').mockReturnValue();
  const open = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  const member = (id: number, name: string, post: number) => ({ ...gangMembers.zero.memberlist[0], id, name, post });
  // The leader stands second, so taking simply the first member would give La. From S1.Mai Anh the
  // server part goes first, then two letters remain: Ma.
  guild.myXianmengMembers = { 1: member(1, 'S1.Lan', Post.member), 2: member(2, 'S1.Mai Anh', Post.leader) };
  const view = Object.assign(new XianmengSameNameActView(), { data: sampleActivity().page.data });
  stage.addChild(view);
  const asked = [2, 3].map((renamed) => {
    // Set before each click, because the view works out the free names left at that moment: 3 - 2
    // leaves one, 3 - 3 none.
    Logics.commonLogic.xianmengHeFuAct_changeNameNum = renamed;
    view.__btn.event(Events.click);
    return open.mock.lastCall?.[2];
  });
  expect(asked).toEqual([
    { item: 0, begins: 'Ma', condition: 'Còn 1 lần đổi tên miễn phí' },
    expect.objectContaining({ item: RENAME_CARD, begins: 'Ma' }),
  ]);
  view.destroy();
});
