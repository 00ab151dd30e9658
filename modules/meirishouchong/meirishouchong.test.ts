/*
 * Plays activity 261 against the sandbox server, then checks the prize table by itself. The first
 * test recharges on three separate days, takes the gifts and compares the bag with what
 * `helpPrize` promises. `play` is started once for both tests, and waits until the module holds
 * the data of its second help.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { activity, type EventPlay, startEvents } from '#tests/play/startEvents';
import { dragonChests } from '#sandbox/tables/itemtype.recharging';
import * as feature from './index';
import { helpPrize } from './helps';

const { module } = feature;
let play: EventPlay;

beforeAll(async () => {
  play = await startEvents(261);
  play.open(feature);
  await play.until(() => module.actTypeInfo[2]);
});
afterAll(() => play.stop());

test('three days with a recharge, not in a row, bring the gifts of three days; each once', async () => {
  const [days] = module.occasions;
  const rows = () => days.lines().filter(({ tab }) => tab === 0);
  const take = (day: number): void => rows()[day - 1].parts[0].send!(1);
  const nextDay = (): void => {
    // The clock jumps by one day, and the module is told of midnight by hand.
    play.host.world.skip(86_400_000);
    module.execute(WorldEvent.midNight, []);
  };
  expect([days.canGainCount, rows().length]).toEqual([0, 30]);
  // Days that pass after each recharge: they fall on day 0, day 1 and day 3, so one day goes by
  // without any.
  for (const pause of [1, 2, 0]) {
    play.cheat('recharge 400');
    // Twice what is too little is enough; more on the same day counts no further day.
    for (let i = 0; i < 2; i++) play.cheat('recharge 600');
    // The answers must be in before midnight comes, so that both recharges belong to the same day.
    await play.answered();
    for (let i = 0; i < pause; i++) nextDay();
  }
  await play.until(() => module.actTypeInfo[1]!.signDays === 3 && days.canGainCount === 3);
  expect([module.actTypeInfo[2]!.signDays, Logics.commonLogic.mrscBubble]).toEqual([0, true]);
  // Days 1 to 3 are granted; the second try at 3 and the early one at 4 bring the two refusals
  // below, in this order.
  for (const day of [1, 2, 3, 3, 4]) take(day);
  await play.until(() => days.canGainCount === 0 && play.told.length === 2);
  const won = [1, 2, 3].reduce((sum, day) => sum + helpPrize(1, day, 1)[0].num, 0);
  expect([play.told, play.there.bag.count(980_000_761)]).toEqual([['Đã nhận quà ngày này', 'Chưa đủ ngày nạp'], won]);
});

test('the special prize is the player\'s own', () => {
  // Choices 0 and 1 both lead to the first prize, choice 4 to the fourth, at index 3.
  expect([0, 1, 4].map((choice) => helpPrize(2, 5, choice)[1].item)).toEqual([dragonChests[1][0], dragonChests[1][0], dragonChests[1][3]]);
  expect(helpPrize(1, 1, 1)).toHaveLength(1);
  expect(activity(261)).toBeDefined();
});
