/*
 * Checks the page of further treasures against small tables, with the server's answers put
 * straight into the stores of fabaoModule. Stars and levels are two separate stores for the same
 * treasure, and rows are found by the treasure's id times 1000 plus the star or level, so 2004 is
 * level 4 of treasure 2. Requests, tips and guides are replaced by spies, so a test reads what
 * would have been sent or shown.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { LineSkill } from '#game/looks/LookLine';
import { testScreens } from '#game/ui/testScreens';
import { FabaoEName } from '../FabaoEName';
import { fabaoModule } from '../FabaoModule';
import { FabaoView2 } from './FabaoView2';

test('a further treasure shows what its stars and its levels give together', () => {
  testScreens({
    magicweapontype: { 2: { id: 2, name: 'a' } },
    magicweaponstar: { 2001: { id: 2001, atk: 100, def: 20, life: 300 } },
    magicweaponlevel: { 2004: { id: 2004, atk: 7, def: 5, life: 40 } },
  });
  // Star 1 picks row 2001 and level 4 picks row 2004, so the page has to add 100 + 7, 20 + 5 and
  // 300 + 40.
  fabaoModule.stars.put(2, { star: 1, process: 0 });
  fabaoModule.levels.put(2, { star: 4, process: 0 });
  const page = Object.assign(new FabaoView2(), { data: 2 });
  stage.addChild(page);
  expect([page.__labAtk, page.__labDef, page.__labLife].map(({ text }) => text)).toEqual(['107', '25', '340']);
});

test.each([
  { opens: 'a realm or stars', row: { opentype: 5, openstar: 3 }, told: 'Cần cảnh giới Kim Đan hoặc Pháp Bảo đạt 3 sao để luyện cấp' },
  { opens: 'a realm alone', row: { opentype: 5 }, told: 'Cần đạt cảnh giới Kim Đan' },
])('whose levels wait for $opens reads so, and is not led to what they cost', ({ row, told }) => {
  testScreens({
    magicweapontype: { 2: { id: 2, name: 'a', ...row } },
    magicweaponstar: { 2001: { id: 2001 } },
    magicweaponlevel: { 2001: { id: 2001, itemtype: 4, itemnum: 5, needprocess: 9 } },
    upmoxiulev: { 5: { id: 5, realmname: 'Kim Đan' } },
  });
  // Two stars are one short of the three that the first row accepts in place of the realm. The
  // second row has no such way, so its text names the realm alone.
  fabaoModule.stars.put(2, { star: 2, process: 0 });
  fabaoModule.levels.put(2, { star: 0, process: 0 });
  const [ways, tips] = [
    vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(),
    vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(),
  ];
  fabaoModule.tryLevel(2, true);
  // The price of 5 is not held either, yet the closed levels have to be told first and the guide
  // stays unopened.
  expect([ways.mock.calls, tips.mock.calls]).toEqual([[], [[told]]]);
});

test('a skill that has to be woken asks for its star', () => {
  const skill = { type: 15_911, level: 1, name: 'a', desc: 'b', generality: 1 };
  testScreens({
    magicweapontype: { 2: { id: 2, name: 'a', skill1: '15911001|15912001' } }, magicweaponstar: { 2001: { id: 2001 } },
    magiceffecttype: { 15911001: { ...skill, id: 15_911_001, needlevel: 2 }, 15912001: { ...skill, id: 15_912_001, type: 15_912, needlevel: 3 } },
  });
  // Two stars are enough for the first skill, which needs 2, but not for the second, which needs
  // 3. So one press sends a request and the other gives a tip.
  fabaoModule.stars.put(2, { star: 2, process: 0 });
  const asks = vi.spyOn(fabaoModule.proxy, 'toUpLevelSkill').mockReturnValue();
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  // A spy set on the same method by an earlier test may still hold its calls, which would be
  // counted below.
  tips.mockClear();
  const page = Object.assign(new FabaoView2(), { data: 2 });
  stage.addChild(page);
  for (const { learn } of page.__skills.array as unknown as LineSkill[]) learn!();
  expect([asks.mock.calls, tips.mock.calls]).toEqual([[[2, 1]], [['Pháp Bảo chưa đủ sao để kích hoạt kỹ năng này']]]);
});

test('whoever runs short while it rises by itself is led to more', () => {
  const price = { itemtype: 4, itemnum: 5, needprocess: 9 };
  testScreens({ magicweapontype: { 2: { id: 2, name: 'a' } }, magicweaponstar: { 2001: { id: 2001 } }, magicweaponlevel: { 2001: { id: 2001, ...price } } });
  fabaoModule.stars.put(2, { star: 1, process: 0 });
  fabaoModule.levels.put(2, { star: 0, process: 0 });
  const asks = vi.spyOn(fabaoModule.proxy, 'toUpLevel').mockReturnValue();
  const ways = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  const page = Object.assign(new FabaoView2(), { data: 2 });
  stage.addChild(page);
  // Enough for exactly three steps at 5 each. The click sends the first request, and the answers
  // that leave 10 and 5 send the second and third; the one that leaves 0 opens the guide for item
  // type 4.
  Game.player.emoney2 = 15;
  page.__ural.event(Events.click);
  for (let process = 1; process <= 3; process++) {
    Game.player.emoney2 -= price.itemnum;
    // The store has to change before the event goes out, since the page decides on its next
    // request while the event is handled.
    fabaoModule.levels.put(2, { star: 0, process });
    Common.evtMgr.dispatch(FabaoEName.updateMouseTips, 2, 1);
  }
  expect([asks.mock.calls.length, ways.mock.calls]).toEqual([3, [[4]]]);
});
