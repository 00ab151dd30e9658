/*
 * Plays the snake gear through `startPlay`, from the first blessing to a lost line, and checks the
 * page with its tabs and dots. The tests share one play and run in order: the blessing raised in
 * the second test is looked for again after the reconnect in the third. Where only a dot matters,
 * the steps of the gear are mocked instead of played.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { equipLines } from '#game/items/equipLines';
import { ItemResource } from '#game/items/ItemResource';
import { pagesOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { priceOf } from '#game/looks/collection';
import type { HubPage } from '#game/module/hub';
import { Commands } from '#game/net/Commands';
import { statusRecord } from '#game/net/WorldRecords';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { growthItems } from '#sandbox/tables/itemtype.pills';
import { TestClient } from '#tests/play/TestClient';
import * as feature from './index';
import { SnakeEquipView } from './ui/index';

countsBy('conditionalunlocking');

const { module } = feature;
/**
 * The status that shows the companion of the first blessing, on the player himself and in what
 * others are sent.
 */
const ACCOMPANIED = 703;
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  Object.assign(Common, { tipsManager: { register() {}, unregister() {}, refresh() {}, update() {} } });
  play.cheat('level 90');
  play.open(feature);
  play.cheat('snake 50');
  play.cheat('give 5 100000');
  // What the cheats give arrives later, so no test begins before a star can be paid for.
  await play.until(() => module.snake.canRaise(1));
});
afterAll(() => play.stop());

test('a link to a page of places that is still out of sight leads to the first one; a shared place that can rise calls from each', () => {
  const { shared } = equipLines.isSnakeEquip.pages;
  const can = vi.spyOn(module.steps.up!, 'can').mockImplementation((position) => position === shared.first);
  // The link asks for the fifth page, which has no gear yet, so only the first tab is there. Its
  // dot comes from the shared place alone.
  const view = stage.addChild(Object.assign(new SnakeEquipView(), { data: 4 }) as SnakeEquipView);
  const tabs = view.__pages.array as unknown as HubPage[];
  expect([tabs.map(({ name }) => name), tabs[0].dot!()]).toEqual([['Huyền Minh'], true]);
  view.destroy();
  // The later tests need the real check again.
  can.mockRestore();
});

test('the first blessing waits for a whole set of the third rank; then a little snake walks beside him, for others too', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const refused = vi.spyOn(play.there, 'tip');
  // Refused twice for the same reason: `raise` stops at the unmet condition and tells it, while
  // the proxy sends the question all the same and the play has to refuse it. Both must use the
  // same words.
  module.blessings.raise(1);
  module.proxy.toUpBless(1);
  await play.answered();
  const why = [['Mặc đủ 6 món Huyền Minh Bậc 3 ']];
  expect([told.mock.calls, refused.mock.calls, play.there.hasStatus(ACCOMPANIED)]).toEqual([why, why, false]);
  play.cheat('gear snake 3');
  await play.until(() => module.blessings.canRaise(1));
  module.blessings.raise(1);
  await play.until(() => module.blessings.own(1)?.star === 1);
  expect(play.there.passive('strikes')).toBe(5);
  // Others read as much, and whose level it is.
  expect([Logics.commonLogic.snakeSkillValue, Logics.commonLogic.snakeEquipSkillLev]).toEqual([5, [1, 0]]);
  // The second raises the percentages of the gear.
  play.cheat(`give ${growthItems.snake} 10`);
  await play.until(() => module.blessings.canRaise(2));
  // The second blessing adds a part of the percentages on the worn pieces, so this can only rise
  // because the set was put on above.
  const share = (): number => module.blessings.totals[2].getAttribute(PropertyEnum.PROPERTY_ATK_PER);
  const before = share();
  module.blessings.raise(2);
  await play.until(() => module.blessings.own(2)?.star === 1);
  expect(share()).toBeGreaterThan(before);
  // She comes in after the blessing was raised, so the companion has to be told to late arrivals
  // too.
  const onlooker = await TestClient.play(play.host.url, 'Lan');
  await onlooker.next(Commands.MSG_STATUS, (body) => {
    const { roleId, infos } = statusRecord.read(body);
    return (roleId === play.there.id && infos.some(({ type }) => type === ACCOMPANIED)) || undefined;
  });
  onlooker.close();
});

test('a star costs stones and bound KNB, and counts for the whole line; it is there after a lost line, with all pills eaten', async () => {
  const { atk } = play.there.strength;
  // The first price is paid in items and has no purse, the second comes from the purse of bound
  // KNB.
  expect(priceOf(module.snake.form, 1, { star: 0, eaten: 0 }).map(({ purse }) => purse)).toEqual([undefined, ItemResource.SPECIAL_EMONEY2]);
  module.snake.raise(1);
  await play.until(() => module.star === 1);
  // And what the gear adds to it.
  expect([module.snake.totals[1].atk, play.there.strength.atk - atk >= 400]).toEqual([400, true]);
  // One press eats every pill in the pack.
  module.line.gear!(1)[0].press();
  await play.until(() => Logics.commonLogic.snakeEquipPill === 50);
  // Star 1 gives 400 and each pill 10_000, which makes 500_400.
  expect(module.snake.totals[1].atk).toBe(400 + 50 * 10_000);
  // Emptied by hand, so that what is found after the reconnect can only come from the new answer.
  // As zeros are a known state, the login does not put them in itself.
  module.onState(0, [0, 0], 0);
  await play.reconnect();
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => module.star === 1 && Logics.commonLogic.snakeEquipPill === 50 && Logics.commonLogic.snakeEquipSkillLev[0] === 1);
});

test('what leads to one page of places has a dot for those alone', () => {
  const pages = pagesOf(equipLines.isSnakeEquip);
  // Only the first place of the second page waits, so the button's dot must follow the chosen
  // page.
  vi.spyOn(module.steps.up!, 'waiting').mockReturnValue([pages[1].first]);
  const view = stage.addChild(new SnakeEquipView());
  const dots = [0, 1].map((page) => {
    view.__pages.selectedIndex = page;
    return view.__btn2Dot.visible;
  });
  view.destroy();
  expect(dots).toEqual([false, true]);
});
