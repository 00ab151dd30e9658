import { expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { gangMembers } from '#game/net/OtherRecords';
import { testScreens } from '#game/ui/testScreens';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { XianmengMemberPanel } from './XianmengMemberPanel';

test('the chosen member stays chosen when somebody above him comes into the game', () => {
  testScreens({ upmoxiulev: {} });
  const member = (id: number, online: number) => ({ ...gangMembers.zero.memberlist[0], id, post: 5, online });
  guild.myXianmengMembers = { 1: member(1, 0), 2: member(2, 1), 3: member(3, 1) };
  const panel = new XianmengMemberPanel();
  stage.addChild(panel);
  const list = (panel as unknown as { __list: { array: { id: number }[]; selectedIndex: number } }).__list;
  list.selectedIndex = 1;
  guild.myXianmengMembers = { ...guild.myXianmengMembers, 1: member(1, 1) };
  Common.evtMgr.dispatch(XianmengEName.refresh);
  expect([list.array.map(({ id }) => id), list.array[list.selectedIndex].id]).toEqual([[1, 2, 3], 3]);
  panel.destroy();
});
