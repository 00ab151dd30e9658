/*
 * Checks that a view whose offers open in order refuses to turn forward while an offer on the
 * shown page is unbought.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import type { MoneyOffer } from '#game/recharge/moneyOffer';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { RechargeView } from './RechargeView';

test('offers that come one after the other show their next page once all on this one are bought', () => {
  testScreens();
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined as never);
  const pages = [7, 8].map((bought) => {
    // With 7 bought, the eighth offer still holds page one; with 8, only the ninth is left.
    const offers = Array.from({ length: 9 }, (_, i) => ({ id: i, name: `${i}`, money: 1, isGone: i < bought }) as unknown as MoneyOffer);
    const view = stage.addChild(Object.assign(new RechargeView(), { data: { offers: () => offers, inOrder: true } }));
    view.__btnRight.event(Events.click);
    const { page } = view as unknown as { page: number };
    view.removeSelf();
    return [page, told.mock.calls.length];
  });
  // The spy counts over both runs, so the second adds no tip.
  expect(pages).toEqual([[1, 1], [2, 1]]);
});
