/*
 * Boss hall tabs are put on the stage with small families of their own and judged by what they
 * then show. One test follows the choice, the scrolling and the figure through a redraw and a
 * change of layer; the other reads the line beside the button while a layer is closed.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { testScreens } from '#game/ui/testScreens';
import { BaseFightBossLogic, BossEName, type BossForm } from '../BaseFightBossLogic';
import { BossHallBase } from './BossHallBase';

afterAll(() => { stage.removeChildren(true); });

const [FUN, LEVEL] = [1, 7];
/**
 * Two bosses to a layer: i = 10 gives id 110 and number 601, the first of the sixth layer.
 */
const rows = Array.from({ length: 24 }, (_, i) => ({ id: 100 + i, number: 100 * (1 + Math.floor(i / 2)) + 1 + (i % 2), refreshmap: 500 }));
class Family extends BaseFightBossLogic {
  constructor(layers: BossForm['layers']) { super({ fun: FUN, rows: () => rows as never, layers }); }
}
class Hall extends BossHallBase { protected readonly family = new Family({ lock: () => undefined }); }
class ClosedHall extends BossHallBase { protected readonly family = new Family({ lock: () => 'Mang 3 món', asks: () => [{ condition: LEVEL }] }); }

test('whoever falls or returns meanwhile, the chosen boss stays in view and the layers where they were scrolled', () => {
  testScreens({ monstertype: Object.fromEntries(rows.map(({ id }) => [id, { id, name: 'a', level: 1, rid: 1 }])), configboss: {}, map: {} });
  const shows = vi.spyOn(Showcase.prototype, 'show').mockReturnValue();
  const hall = new Hall();
  Game.uiSprite.addChild(hall);
  hall.__listLayer.selectedIndex = 5;
  hall.__listBoss.selectedIndex = 0;
  // Scrolled away from the chosen layer, so a redraw that jumps back to it would change the value.
  hall.__listLayer.scrollTo(0);
  const scrolled = hall.__listLayer.scrollBar!.value;
  expect(shows.mock.lastCall![0].id).toBe(110);
  shows.mockClear();
  Common.evtMgr.dispatch(BossEName.changed, FUN);
  expect([hall.__listLayer.selectedIndex, hall.__listBoss.selectedIndex, hall.__listLayer.scrollBar!.value, shows.mock.calls]).toEqual([5, 0, scrolled, []]);
  hall.__listLayer.selectedIndex = 6;
  // A newly chosen layer starts at its last living boss that can be beaten: i = 13, number 702.
  expect(shows.mock.lastCall![0].id).toBe(113);
});

test('a closed layer tells what it still asks for, also where its card names only what is met', () => {
  testScreens({ monstertype: {}, configboss: {}, map: {}, conditionalunlocking: { [LEVEL]: { id: LEVEL, desc: 'Cấp 300' } } });
  const isMet = vi.spyOn(Logics.commonLogic, 'isCompeletVL').mockReturnValue(true);
  const told = [true, false].map((value) => {
    // Set before the hall is added, which writes the line at once. A met condition leaves no unmet
    // note, so the lock's own words appear.
    isMet.mockReturnValue(value);
    return Game.uiSprite.addChild(new ClosedHall()).__labTime.text;
  });
  expect(told).toEqual(['Mang 3 món', 'Cấp 300']);
});
