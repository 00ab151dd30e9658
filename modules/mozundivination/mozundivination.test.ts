import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { winners } from '#game/draws/winners';
import { Logics } from '#game/Logics';
import { NotifyData } from '#game/mainscreen/NotifyData';
import * as screens from '#game/module/screens';
import { DAY_MS } from '#game/utils/TimeUtils';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { module, proxy } from './index';
import { divination } from './prizes';

let play: TestPlay;
const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
const told = vi.fn();
const icon = new NotifyData(GameFunNumber.MOZUNDIVINATION);

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 80');
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(told);
  // The module gets this very icon when it registers, so the test can watch isShow on it.
  Object.assign(Logics.mainScreenLogic, { registerIcon: () => icon });
  play.open({ module, proxy });
});
afterAll(() => play.stop());

test('the divination is closed on the 21st day of its round and open on the 22nd, here as on the server', async () => {
  play.cheat('divination 10');
  await play.until(() => module.isOpen && icon.isShow && Logics.itemLogic.itemPack.countOf(divination.key) === 10);
  // Chance is held at one value until the answer has come, so each run draws the same.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.55);
  module.lottery(10);
  await play.until(() => module.hunt.drawn === 10);
  chance.mockRestore();
  // Ten keys pay for ten draws, which leaves 0 and opens the award dialog with ten entries.
  expect([Logics.itemLogic.itemPack.countOf(divination.key), opened.mock.lastCall?.[0], opened.mock.lastCall?.[1]]).toEqual([
    0,
    'CommonAwardDialog',
    expect.objectContaining({ length: 10 }),
  ]);
  await play.until(() => winners(divination.winners).length === 9);
  // The rarest prize is shown once more by itself.
  const places = module.hunt.prizes().map(({ rate }, i) => ({ rate: Number(rate), place: i + 1 })).sort((a, b) => a.rate - b.rate);
  const shown = vi.fn();
  Object.assign(Common, { dlgMgr: { openByName: shown } });
  // Sorted by rising rate, the first place is the rarest and the last the most common. Both are
  // won here, but only the rarest may open a dialog of its own.
  module.onDrawn(10, places.at(-1)!.place, places[0].place);
  const { item, num } = module.hunt.prizes()[places[0].place - 1];
  expect(shown.mock.calls).toEqual([['xunbao', 'TrovePaperOverDialog', [`${item}-${num}`]]]);

  // Three days later it is over, until the next 22nd.
  play.there.world.skip(20 * DAY_MS);
  // From day 22, 23 or 24 of a round of 24, twenty days on is day 18, 19 or 20 of the next, still
  // before the 22nd.
  await play.until(() => !module.isOpen && !icon.isShow);
  module.lottery(1);
  expect(told).toHaveBeenLastCalledWith('Hoạt động chưa mở');
  const tip = vi.spyOn(play.there, 'tip');
  // Goes past the check in lottery, so this refusal comes from the server, and the total stays at
  // 10.
  proxy.draw(1);
  await play.until(() => tip.mock.calls.length > 0);
  expect([tip.mock.lastCall, module.hunt.drawn]).toEqual([['Hoạt động chưa mở'], 10]);
});
