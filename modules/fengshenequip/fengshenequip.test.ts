/*
 * Plays the heroes' equipment through a started game: wearing and raising pieces, opening pages,
 * looking at another player, choosing picture or figure, and eating pills. The tests share one
 * `play` and must run in order, since each builds on the gear left by the one before. Cheats hand
 * out items, and `until` waits for their effects to arrive before anything is checked.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { ownGear } from '#game/items/gearOf';
import { equipLines } from '#game/items/equipLines';
import { between, isPageSeen, pageRefusal } from '#game/items/places';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import { ModuleEvent } from '#game/ModuleEvent';
import { Common } from '#game/Common';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { growingType, materialOf } from '#sandbox/gearLines';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { heroes } from './heroes';
import { module } from './index';
import { FengShenEquipView } from './ui';

countsBy('itemtype');

const HERO = 793;
const line = equipLines.isFengShenEquip;
const [nezha] = heroes;
/**
 * Reads `play` only when called, so it may stand above the declaration; it works once `beforeAll`
 * has run.
 */
const hero = (): number => play.there.statusValue(HERO);
const held = (type: number): number => Logics.itemLogic.itemPack.countOf(type);
let play: TestPlay;
beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 90');
  play.open({ module });
});
afterAll(() => play.stop());

test('who wears all pieces of a hero reads that they must be complete; then the hero walks beside him, and the next one opens', async () => {
  // The first piece is made with 9 and the other six with 10, so exactly one place falls short of
  // complete.
  const types = [0, 1, 2, 3, 4, 5, 6].map((i) => growingType(nezha.places.first + i, 'isFengShenEquip', i ? 10 : 9));
  expect([pageRefusal(line, 0, ownGear), isPageSeen(line, 1, ownGear)]).toEqual([undefined, false]);
  for (const type of types) play.cheat(`give ${type} 1`);
  play.cheat(`give ${materialOf('isFengShenEquip', 0)} 999`);
  // Items arrive later than the cheat; without this wait the `!` on `getItemByType` below could
  // meet an empty bag.
  await play.until(() => types.every((type) => held(type)) && held(materialOf('isFengShenEquip', 0)));
  for (const type of types) Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!);
  await play.until(() => isPageSeen(line, 1, ownGear));
  // With all seven worn, the second page is seen but still refused, no hero walks along, and only
  // the first place waits to be raised.
  expect([pageRefusal(line, 1, ownGear), module.isComplete(0), hero(), module.steps.up!.waiting()]).toEqual([
    'Cần tất cả các vị trí đạt Max Bậc Trang Bị Na Tra',
    false,
    0,
    [nezha.places.first],
  ]);
  module.steps.up!.raise(nezha.places.first);
  await play.until(() => module.isComplete(0) && hero() === 1);
  // Completing the first hero opens the second page only; the third now names the second hero as
  // its condition.
  expect([pageRefusal(line, 1, ownGear), pageRefusal(line, 2, ownGear)]).toEqual([undefined, 'Cần tất cả các vị trí đạt Max Bậc Trang Bị Ngao Bính']);
  Logics.itemLogic.unEquip(nezha.places.first);
  // Taking off one piece ends the status, and the piece comes back as the raised 10, not the 9
  // that was given.
  await play.until(() => hero() === 0 && held(growingType(nezha.places.first, 'isFengShenEquip', 10)));
  // Worn again, because the later tests need the first hero complete.
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(growingType(nezha.places.first, 'isFengShenEquip', 10))!);
  await play.until(() => hero() === 1 && module.isComplete(0));
});

test('the page begins with the last hero that is open, above those before him; who asks for one that is closed sees the first', () => {
  // Puts a fresh page on the stage, reads its tab names and the selected index, and takes it off
  // again, so no page is left for the next call.
  const open = (data?: FengShenEquipView['data']) => {
    const page = stage.addChild(Object.assign(new FengShenEquipView(), { data }));
    const { array, selectedIndex } = page.__pages;
    const shown = (array as unknown as HubPage[]).map(({ name }) => name);
    page.removeSelf();
    return [...shown, selectedIndex];
  };
  // Tabs run from the last open hero down, so Na Tra has index 1 though he is hero 0. Wukong is
  // closed, and asking for him gives index 1 as well.
  expect([open(), open({ sub: F.FENGSEHNEQUIP_NEZHA }), open({ sub: F.FENGSEHNEQUIP_WUKONG })]).toEqual([
    ['Ngao Bính', 'Na Tra', 0],
    ['Ngao Bính', 'Na Tra', 1],
    ['Ngao Bính', 'Na Tra', 1],
  ]);
});

test('of another player the last hero that he has opened comes into view once it is told what he wears; a complete one shows his picture, or his figure', async () => {
  const page = stage.addChild(Object.assign(new FengShenEquipView(), { data: { owner: 9 } }) as FengShenEquipView);
  const { __pages: tabs, __imgRole: picture, __switchBtn: turns } = page;
  const seen = (): unknown[] => [tabs.visible, tabs.selectedIndex, picture.visible, turns.visible];
  // Nothing is known of player 9 yet, so tabs, picture and button all stay hidden.
  expect(seen()).toEqual([false, 0, false, false]);
  const equips = between(nezha.places).map((position) => ({ position, itemTypeId: growingType(position, 'isFengShenEquip', 10), param: 0 }));
  Logics.profileLogic.updateOtherPlayerEquipsInfo({ playerId: 9, equips });
  await play.until(() => tabs.visible);
  // Seven complete pieces of the first hero open the second, whose tab comes first; he wears
  // nothing, so there is neither picture nor button.
  expect(seen()).toEqual([true, 0, false, false]);
  tabs.selectedIndex = 1;
  expect(seen()).toEqual([true, 1, true, true]);
  turns.event(Events.click);
  // The click hides only the picture; the button stays as the way back.
  expect(seen()).toEqual([true, 1, false, true]);
  page.removeSelf();
});

test('the first look at a complete hero shows his picture; the choice is kept for every machine, and a broken one shows the figure', async () => {
  const shown = (): boolean => module.showsPicture(0);
  module.look(0);
  expect(shown()).toBe(true);
  module.show(0, false);
  // A second look must not undo the choice: `look` returns early for a hero already marked as
  // unveiled.
  module.look(0);
  expect(shown()).toBe(false);
  module.show(0, true);
  // This overwrites the module's flags but not what `show(0, true)` has saved, so the query below
  // can bring the picture back.
  Common.evtMgr.dispatch(ModuleEvent.fengShenEquip_queryModel, '');
  expect(shown()).toBe(false);
  // Another machine asks for it.
  Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_FENGSHENMODEL);
  await play.until(shown);
});

test('three pills of a hero add their own, and a share of what his pieces and their set give', async () => {
  // Catches the tips instead of showing them, so the refusal text can be compared.
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const [total] = module.totals;
  const before = total.atk;
  module.eat(0);
  expect(told.mock.calls.flat()).toEqual(['Hỏa Liên Thần Đan không đủ']);
  play.cheat('heropills 3');
  await play.until(() => held(nezha.pill) === 3);
  for (const eaten of [1, 2, 3]) {
    module.eat(0);
    // Each pill must be counted before the next is eaten, so the loop proves that they add up one
    // by one.
    await play.until(() => Logics.commonLogic.fengShenEquipPill[0] === eaten);
  }
  // Each pill gives 0.5% and 800 attack. With 100000 before, three make 100000 * 1.015 + 2400 =
  // 103900.
  expect(total.atk).toBeCloseTo(before * (1 + 3 * 0.005) + 3 * 800);
  const strength = play.there.strength.atk;
  play.there.bag.takeOff(play.there.bag.worn(nezha.places.first)!);
  await play.until(() => !ownGear.worn(nezha.places.first));
  // `total.atk` is read after the piece is gone, so the bracket is the loss in the module's total;
  // the loss in `play.there` must match it within 1, which leaves room for rounding.
  expect(Math.abs(strength - play.there.strength.atk - (before * 1.015 + 2400 - total.atk)) <= 1).toBe(true);
});
