/*
 * Checks on fake timers that the label about the next gift stays hidden while the number rolls and
 * appears with the right text afterwards. One page is used for both counts.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { sampleActivity } from '#game/activity/sampleActivity';
import { TargetContent } from '#game/activity/targets';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { testScreens } from '#game/ui/testScreens';
import { OpenBetaCSDView } from './index';

afterAll(() => void vi.useRealTimers());

test('how often all have rolled together is told, and once that number stands, how far it is to the next gift', () => {
  vi.useFakeTimers();
  testScreens({ itemtype: {}, virtualitem: {} });
  const data = sampleActivity(GameFunNumber.OPENBETAACT, TargetContent.world);
  const page = stage.addChild(Object.assign(new OpenBetaCSDView(), { data }));
  const told = (serverGnum: number): unknown[] => {
    Object.assign(data, { serverGnum });
    page.updateAll();
    // Read before time passes, while the number is still rolling.
    const before = page.__labNext.visible;
    pass(3000);
    return [before, page.__labNext.visible, page.__labNext.text];
  };
  // At 13 rolls the next gift stands at 20, so 7 are left; 500 lies beyond the last one. The text
  // is compared without its font tags.
  expect([told(13), told(500)]).toEqual([
    [false, true, 'Còn 7 lượt nữa là mở quà kế tiếp'],
    [false, true, 'Mọi phần quà đã mở. Cảm ơn cả máy chủ!'],
  ]);
  page.destroy();
});
