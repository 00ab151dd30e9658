/*
 * Drives the guild's member panel with made-up member lists and checks which row stays chosen and
 * which posts its menu offers. Both tests write guild.myXianmengMembers before the panel is built.
 * The first then changes the list and dispatches refresh; the second opens the menu of one cell
 * and follows the choice for changing a post into the menu that comes after it.
 */
import { expect, test } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { gangMembers } from '#game/net/OtherRecords';
import { ActionMenuBase } from '#game/ui/ActionMenuBase';
import { testScreens } from '#game/ui/testScreens';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import { Post } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';
import { XianmengMemberPanel } from './XianmengMemberPanel';

test('the chosen member stays chosen when somebody above him comes into the game', () => {
  testScreens({ upmoxiulev: {} });
  const member = (id: number, online: number) => ({ ...gangMembers.zero.memberlist[0], id, post: 5, online });
  guild.myXianmengMembers = { 1: member(1, 0), 2: member(2, 1), 3: member(3, 1) };
  const panel = new XianmengMemberPanel();
  stage.addChild(panel);
  const list = (panel as unknown as { __list: { array: { id: number }[]; selectedIndex: number } }).__list;
  // Member 1 is offline and stands last, so the rows are 2, 3, 1 and index 1 means member 3. Once
  // 1 is online the rows become 1, 2, 3, and an index left at 1 would point to member 2.
  list.selectedIndex = 1;
  guild.myXianmengMembers = { ...guild.myXianmengMembers, 1: member(1, 1) };
  Common.evtMgr.dispatch(XianmengEName.refresh);
  expect([list.array.map(({ id }) => id), list.array[list.selectedIndex].id]).toEqual([[1, 2, 3], 3]);
  panel.destroy();
});

test('who stands above a member decides of his post, gives those below his own, and as the leader his own too', () => {
  testScreens({ upmoxiulev: {} });
  const all = Object.values(Post);
  const member = (id: number, post: number) => ({ ...gangMembers.zero.memberlist[0], id, post });
  /** For each post that the other one has: the posts that he may get, nothing where the menu does not speak of it. */
  const offeredBy = (own: number): unknown[] =>
    all.map((post) => {
      guild.myXianmengMembers = { [Game.player.id]: member(Game.player.id, own), 8: member(8, post) };
      const panel = stage.addChild(new XianmengMemberPanel());
      frames.step(16);
      const cell = panel['members']['shownCells'].find((one) => (one as { dataSource: { id: number } }).dataSource.id === 8)!;
      // Looked up anew at each call: after run it has to find the menu of posts, the last one
      // added.
      const menuOf = (): ActionMenuBase => panel.children.findLast((child) => child instanceof ActionMenuBase)!;
      panel['openMenu']({ target: cell, stageX: 0, stageY: 0 } as never);
      const change = menuOf()['choices'].find(({ name }) => name === T.changePost);
      change?.run();
      // The angle brackets make the whole name match, not a part of a longer one. Without a choice
      // for changing the post the result is undefined.
      const posts = change && menuOf()['choices'].map(({ name }) => all.find((one) => T.XIANMENG_POST[one - 1].includes(`>${name}<`)));
      panel.destroy();
      return posts;
    });
  expect([Post.leader, Post.deputy, Post.elder].map(offeredBy)).toEqual([
    [undefined, [1, 3, 4, 5], [1, 2, 4, 5], [1, 2, 3, 5], [1, 2, 3, 4]],
    [undefined, undefined, [4, 5], [3, 5], [3, 4]],
    Array(5).fill(undefined),
  ]);
});
