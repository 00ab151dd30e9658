import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { PlayerLevelView } from './PlayerLevelView';

test('on the way to the next level: what it brings, what it still takes, and as many items as that are used', () => {
  testScreens({
    itemtype: { 70: { id: 70, name: 'Thái Linh Đan' } },
    levupexp: { 7: { id: 7, exp: 1000, item: 70, itemexp: 100, atk: 10, def: 20, life: 300 }, 8: { id: 8, exp: 2000, atk: 14, def: 29, life: 380 } },
  });
  Object.assign(Game.player, { level: 7, exp: 400 });
  const held = vi.spyOn(Logics.itemLogic, 'countIn').mockReturnValue(2);
  const used = vi.spyOn(Logics.itemLogic, 'batchUseItemAllCount').mockReturnValue();
  const page = stage.addChild(new PlayerLevelView());
  expect([page.__txtAtkAdd, page.__txtDefAdd, page.__txtLifeAdd, page.__txtExp, page.__itemCount].map(({ text }) => text)).toEqual([
    '+4',
    '+9',
    '+80',
    'EXP 400/1000',
    '2/6',
  ]);
  expect([page.__labelExp.visible, page.__uplev.label]).toEqual([false, 'Thăng Cấp']);
  page.__uplev.event(Events.click);
  held.mockReturnValue(9);
  page.__uplev.event(Events.click);
  expect(used.mock.calls).toEqual([[70, 2], [70, 6]]);
  page.destroy();
});
