/*
 * Tests the guild's info page and the list of guilds to join, using the real guild module with its
 * requests mocked. Covered are what the info page offers by day and post, how the open list gains,
 * loses and orders guilds, and which ones the filter leaves. The clock is faked and moved on by
 * `pass`. Module and game state are shared by the tests, so each panel is destroyed at the end of
 * its test.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { popupManager } from '#engine/PopupManager';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { gangMembers } from '#game/net/OtherRecords';
import { testScreens } from '#game/ui/testScreens';
import { xianMengModule as guild } from '../XianMengModule';
import { gangInfo, JOIN, Post } from '../XianmengRecords';
import { XianmengInfoPanel } from './XianmengInfoPanel';
import { guildsOfPage, XianmengJoinPanel } from './XianmengJoinPanel';

const OWN = 1001;
const START = Date.UTC(2026, 2, 1);

// Just the listed clocks are faked; `setInterval`, for one, is not.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
beforeAll(() => {
  // The cap of 20 at level 1 makes a guild with 20 members full in the last test.
  testScreens({ ganglev: { 1: { id: 1, member: 20, needexp: 0 } } });
  // Level 60 is the border that the last test checks: a guild from 60 on is open to him, one from
  // 61 on is not.
  Game.player.level = 60;
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(false);
  // Opening a panel sends these requests; mocked, they leave the records set below untouched.
  for (const name of ['toQueryGangInfo', 'toQueryMember'] as const) vi.spyOn(guild.proxy, name).mockReturnValue();
  Logics.commonLogic.myxianmengInfo = guild.myMemberInfo = gangInfo.make({ id: OWN, isSystemGang: true });
  Common.timMgr.openServerTime = 2_603_010_000;
  Common.timMgr.serverTimeZone = 0;
});
afterAll(() => { stage.removeChildren(true); });

// The columns are the day, the player's post, the id of the strongest guild and the names of what
// is visible.
test.each([
  // The last of the two days in which nobody is sent away.
  [2, Post.leader, 2002, ['protected', '1 giờ 2 phút 3 giây']],
  [3, Post.leader, 2002, []],
  // From the fourth day on guilds may merge, and the leader of the strongest one has nobody to join.
  [4, Post.leader, 2002, ['clean', 'merge', 'due']],
  [4, Post.leader, OWN, ['clean']],
  [4, Post.deputy, 2002, []],
])('on day %i somebody of post %i finds what his guild can do beside guild %i', (day, post, highestFight, found) => {
  // 3,723,500 ms before the day's end are 1 hour, 2 minutes and 3.5 seconds, which gives the text
  // expected above. The half second keeps the value off the edge of a full second.
  Common.timMgr.serverTime = START + day * 86_400_000 - 3_723_500;
  assign(guild.merging, { highestFight });
  // A zero record filled with the player's id and post is enough for the module to know his post.
  guild.myXianmengMembers = { [Game.player.id]: { ...gangMembers.zero.memberlist[0], id: Game.player.id, post } };
  const panel = stage.addChild(new XianmengInfoPanel());
  const { __btnClean: clean, __btnMerge: merge, __openTips: shelter, __txtTime: time, __warning: due } = panel;
  // The countdown's text serves as a key itself, so a wrong text fails the comparison. The
  // expected names must keep the order of these keys.
  const seen = { clean: clean.visible, merge: merge.visible, due: merge.visible && due.visible, protected: shelter.visible, [time.text]: shelter.visible };
  expect(Object.keys(seen).filter((name) => seen[name])).toEqual(found);
  panel.destroy();
});

test('the open list gets guilds that are founded meanwhile, and loses those that have ended; behind another window nobody asks', () => {
  let there = [1, 2];
  // The mock answers at once and reads `there` at each call, so assigning another array changes
  // the next answer.
  const asked = vi.spyOn(guild.proxy, 'toQueryAllGang').mockImplementation(() => { for (const id of there) guild.onXianmengInfo(gangInfo.make({ id })); });
  const reach = vi.spyOn(popupManager, 'canReach').mockReturnValue(true);
  const panel = stage.addChild(new XianmengJoinPanel());
  there = [2, 3];
  // These are steps, so the list is read at 0, 6 and 11 seconds. Guild 3 is there at 6; guild 1 is
  // still listed then and gone at 11.
  const listed = [0, 6, 5].map((seconds) => {
    pass(1000 * seconds, 100);
    return guild.xianMengList.map(({ id }) => id);
  });
  reach.mockReturnValue(false);
  // Long enough for several more questions, yet the count stays at the 3 asked before.
  pass(20_000, 100);
  expect([listed, asked.mock.calls.length]).toEqual([[[1, 2], [1, 2, 3], [2, 3]], 3]);
  panel.destroy();
  // Otherwise later tests would still find every panel out of reach.
  reach.mockRestore();
});

test('a guild that grows past another keeps its row until the page is turned', () => {
  const tell = (...powers: number[]): void => {
    // Ids and positions follow the order of the arguments, so a second call changes the power of
    // the same guilds.
    for (const [i, fightPower] of powers.entries()) guild.onXianmengInfo(gangInfo.make({ id: i + 1, position: i + 1, level: 1, fightPower }));
  };
  vi.spyOn(guild.proxy, 'toQueryAllGang').mockImplementation(() => tell(30, 20, 10));
  const panel = stage.addChild(new XianmengJoinPanel());
  const rows = (): unknown[] => panel['guilds'].array!.map(({ info }) => info.id);
  // All answers have come.
  pass(1200, 100);
  // Guild 3 grows from 10 to 40 and passes both others.
  tell(30, 20, 40);
  pass(200, 100);
  const kept = rows();
  // Changing the filter sorts anew: powers of 40, 30 and 20 give 3, 1, 2.
  panel.__onlyCanJoin.event(Events.change);
  expect([kept, rows()]).toEqual([[1, 2, 3], [3, 1, 2]]);
  panel.destroy();
});

test('who looks for a guild finds none that is full, closed or for higher levels', () => {
  // Each of the first three fails for one reason: 20 of 20 members, a mode that is closed, and
  // level 61 for a player of 60. The fourth has one place left and asks for exactly 60.
  const all = [{ member: 20 }, { join: 2 * JOIN }, { join: JOIN + 61 }, { member: 19, join: JOIN + 60 }].map((one, i) =>
    gangInfo.make({ id: i + 1, level: 1, ...one }),
  );
  expect(guildsOfPage(all, 1, true).map(({ id }) => id)).toEqual([4]);
});
