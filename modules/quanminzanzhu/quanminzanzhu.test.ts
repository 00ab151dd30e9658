/*
 * Plays gifts, cards, beast, adverts, tags and window of the sponsors, mostly against a sandbox
 * server. The tests share one session and have to run in order: what the first one buys puts the
 * cards into the pack that the second and third work with. The later ones call the rules directly
 * or write to the module's private fields. Answers come with a delay, so most steps wait for a
 * state before they check it.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { claim, type Offer } from '#game/activity/claim';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { neededOf } from '#game/items/needs';
import { Logics } from '#game/Logics';
import { bloodBeasts } from '#game/looks/bloodBeasts';
import { lifetimeCard } from '#game/player/privilegeCards';
import { VipCardStringTable } from '#game/player/VipCardStringTable';
import { VipCardType } from '#game/player/VipCardType';
import { DAY_MS } from '#game/utils/TimeUtils';
import * as email from '#modules/email/index';
import { attached, post } from '#sandbox/features/email';
import { longDate } from '#sandbox/server/roleOf';
import { ModuleEvent } from '#game/ModuleEvent';
import { test } from '#tests/play/inOrder';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import { countsBy } from '#tests/play/startPlay';
import { module, proxy } from './index';
import { advertFor, cards, gifts, tags } from './sponsoring';

countsBy();

let play: EventPlay;
const [gift, beast] = module.occasions;
/**
 * The first part of a line, worked out anew at each call, so that it can be polled while answers
 * come in.
 */
const part = (of: typeof gift, line: number): Offer => of.lines()[line].parts[0] as Offer;
const pay = (money: number, product: number): void => play.host.world.pay('Mai', money, product);

beforeAll(async () => {
  play = await startEvents(311);
  play.cheat('level 100');
  play.open(email);
  play.open({ module, proxy });
  // Neither occasion has a window before the gifts are answered for, so two running ones show that
  // the first answer is in.
  await play.until(() => Logics.funnyActLogic.running(F.QUANMINZANZHU).length === 2);
});
afterAll(() => play.stop());

test('the last gifts are seen once the first two are bought; their tags come once a day', async () => {
  expect(gift.lines().length).toBe(3);
  const [first, second, , fourth] = gifts();
  // The first two bring the hidden gifts into view, and together with the fourth they open a tag.
  for (const { price, giftid } of [first, second, fourth]) pay(price!, giftid!);
  await play.until(() => gift.lines().length === 6);
  const tag = gift.lines().find(({ words }) => words === 'Lệnh Bài Kim Lan')!;
  await play.until(() => gift.canGainCount === 1);
  // It calls for a day from the purchase on, and then no longer by itself.
  const bought = (agoMs: number): void => module.onTags({ param1: 0, param2: longDate(Common.timMgr.serverTime - agoMs), param3: 0 });
  // Bought two seconds less than a day ago, the tag still calls at first; the wait below ends when
  // the day is full.
  bought(DAY_MS - 2000);
  await play.until(() => gift.canGainCount === 0);
  bought(0);
  await play.until(() => gift.canGainCount === 1);
  // Here the tag is new again, so it is the claim that ends the call, and not the passing of time.
  claim(tag.parts[0]);
  await play.until(() => gift.canGainCount === 0);
  // Not all gifts for the second tag are bought, and the server itself refuses it.
  proxy.takeTag(2);
  await play.until(() => play.told.length);
  // Taking the messages out leaves the list empty for the tests that follow.
  expect(play.told.splice(0)).toEqual(['Chưa mua đủ quà Trợ Lực']);
});

test('the cards lie in the gifts; who has had one can get it for good, once', async () => {
  const silver = 980001071;
  const offered = (): number => gift.lines().filter(({ words }) => words === cards()[0].name).length;
  await play.until(() => Logics.itemLogic.itemPack.countOf(silver));
  // The card lies in the pack but was not used yet, so it is not offered for good.
  expect(offered()).toBe(0);
  Logics.vipCardLogic.activate(VipCardType.VIP_SILVER_CARD);
  await play.until(offered);
  const [{ price, giftid }] = cards();
  expect(neededOf(silver + 3)).toBe(1);
  pay(price!, giftid!);
  // Paying takes the offer away before the new card is used.
  await play.until(() => !offered());
  // No shop offers him a second one while it lies in the pack.
  expect([neededOf(silver + 3), neededOf(silver)]).toEqual([0, undefined]);
  Logics.vipCardLogic.activate(VipCardType.VIP_SILVER_CARD, 'forGood');
  await play.until(() => Logics.vipCardLogic.calLastDay(VipCardType.VIP_SILVER_CARD) > 3650);
  expect([offered(), neededOf(lifetimeCard)]).toEqual([0, 1]);
  // The card for life is the king's.
  play.cheat(`card ${VipCardType.VIP_KING_CARD} 9000`);
  await play.until(() => neededOf(lifetimeCard) === 0);
});

test('who bought the gift with a card and never had that card buys its time alone', async () => {
  const golden = 980001072;
  const { vipCardLogic } = Logics;
  const name = VipCardStringTable.BUYCARDNAME[VipCardType.VIP_GOLDEN_CARD];
  const offered = () => gift.lines().find(({ words }) => words === name);
  // While the card is in the pack its item is not missing, so there is no offer, though its gift
  // is bought.
  expect([Logics.itemLogic.itemPack.countOf(golden), offered()]).toEqual([1, undefined]);
  const { bag } = play.there;
  // Taken from the bag on the server, the card is gone without ever having been used, which is the
  // case that sells its time alone.
  bag.take(golden, 1);
  await play.until(offered);
  // Pays just what the line asks for, so a wrong price or product in the offer would show.
  const { amount, gift: product } = (offered()!.parts[0] as Offer).money!;
  pay(amount, product);
  await play.until(() => vipCardLogic.hasCard(VipCardType.VIP_GOLDEN_CARD));
  await play.until(() => !offered());
});

test('the beast wakes by its item, level after level, and what it drinks stays', async () => {
  // At level 0 the second beast is refused, as 2 is more than 0 + 1, and the last levels are still
  // hidden.
  expect([beast.lines().length, part(beast, 1).refusal]).toEqual([4, 'Vui lòng kích hoạt Kerun Hút HP cấp trước']);
  const [{ price, giftid }] = bloodBeasts.rows();
  // While it waits in a letter it is sold to nobody a second time.
  post(play.there, { ...attached([{ item: bloodBeasts.rows()[0].needitem, num: 1 }]), isHaveAttach: 1 });
  // An item that waits in a letter is owned but not held, which gives the refusal.
  await play.until(() => part(beast, 0).refusal);
  const letter = email.module.getEmailInfoPart().find(({ itemID }) => itemID === bloodBeasts.rows()[0].needitem)!;
  pay(price!, giftid!);
  email.module.awardEmailPrize(letter.id);
  // Once the item is in the pack the same line offers to use it, and this calls the player.
  await play.until(() => part(beast, 0).label === 'Kích Hoạt' && beast.canGainCount === 1);
  const asked = vi.spyOn(Game.commander.item, 'sendMsgEquip11Params');
  claim(part(beast, 0));
  // The question goes out together with the use, before an answer has come.
  expect(asked).toHaveBeenCalledOnce();
  const wear = vi.spyOn(Logics.skinLogic, 'wear');
  await play.until(() => Logics.commonLogic.bloodSuckingBeastInfo?.lev === 1);
  expect(wear).toHaveBeenCalledWith('look', 'drinker', { model: 1, skin: 0 });
  const attribute = (module as unknown as { attribute: { getAttribute(type: number): number } }).attribute;
  // Four kills at 500 life each make the 2000 awaited below. They happen on the server, so the
  // client learns of them only by asking.
  for (let i = 0; i < 4; i++) play.host.world.happens('killed', play.there, play.there.room!.addMonster({ type: 20005, column: 5, row: 5 }));
  // The client's own kill event is what makes the module ask.
  Common.evtMgr.dispatch(ModuleEvent.actor_kill, 0, 0);
  await play.until(() => attribute.getAttribute(PropertyEnum.PROPERTY_LIFE) === 2000);
  await play.reconnect();
  // After the reconnect the count has to come from the server again, which shows that it was kept
  // there.
  await play.until(() => Logics.commonLogic.bloodSuckingBeastInfo?.allMonsterTimes === 4);
  expect(Game.player.level).toBe(100);
});

test('adverts speak of what the moment needs', () => {
  const calm = { lifePart: 1, level: 100, isFull: false, drops: 0 };
  const full = { ...calm, isFull: true };
  // The bound is strict: a fifth of life left gives no advert yet, a little less does. At 0 there
  // is none either.
  expect([{ lifePart: 0.2 }, { lifePart: 0.19 }, { lifePart: 0 }].map((more) => advertFor({ ...calm, ...more }))).toEqual([0, 3, 0]);
  // From 450 to 500, both included, a full bag speaks of the level; outside that range it speaks
  // of the bag.
  expect([449, 450, 500, 501].map((level) => advertFor({ ...full, drops: 10, level }))).toEqual([1, 2, 2, 1]);
  // It takes both a full bag and ten drops; nine drops, or room in the bag, give nothing.
  expect([{ ...full, drops: 9 }, { ...calm, drops: 10 }].map(advertFor)).toEqual([0, 0]);
});

test('a tag is there for who has bought all gifts that it asks for', () => {
  const { isBuyMask } = module as unknown as { isBuyMask: readonly number[] };
  // The masks are written straight into the module, and the one it had is put back afterwards.
  const listed = [[1, 1, 0, 1, 0], [1, 1, 1, 0, 1], [1, 1, 0, 1, 1], [1, 0, 1, 1, 1]].map((mask) => {
    Object.assign(module, { isBuyMask: mask });
    return tags().filter(({ name }) => gift.lines().some(({ words }) => words === name)).length;
  });
  Object.assign(module, { isBuyMask });
  // The third gift is not needed for a tag. Without the fourth or the second there is none, and
  // the fifth adds the second tag.
  expect(listed).toEqual([1, 0, 2, 0]);
});

test('who has had all else finds it open while there is a card that he can get for good', () => {
  const lastDayMs = Common.timMgr.getTargetTime(0);
  // All gifts bought and the beast at its last level leave the cards alone to decide whether the
  // window ends.
  Object.assign(module, { isBuyMask: [1, 1, 1, 1, 1], lastDayMs });
  vi.spyOn(module as unknown as { beast: object }, 'beast', 'get').mockReturnValue({ lev: bloodBeasts.rows().length });
  const mayLast = vi.spyOn(Logics.vipCardLogic, 'mayLastForGood');
  // With no item missing, no card is sold for its time, so the lasting card is the one thing that
  // differs between the two rounds.
  vi.spyOn(Logics.vipCardLogic, 'missingItem').mockReturnValue(undefined);
  const ends = [true, false].map((may) => {
    mayLast.mockReturnValue(may);
    gift.refresh();
    return gift.endTime;
  });
  // Then it ends with its last day.
  expect(ends).toEqual([Infinity, lastDayMs + DAY_MS]);
});

test('its window opens on a tab by its place or its number; past the last one on the last', () => {
  const opened = vi.fn();
  Object.assign(Common, { dlgMgr: { openByName: opened } });
  const { QUANMINZANZHU: fun } = F;
  for (const tab of [0, 1, 7, fun + 1, fun + 2, fun + 3]) module['open'](tab);
  // The first three are places and the rest ids: place 7 is held at the last tab, while an id past
  // the last falls back to the first.
  expect(opened.mock.calls.map(([, , tab]) => Number(tab) - fun)).toEqual([1, 2, 2, 1, 2, 1]);
});
