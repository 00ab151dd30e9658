/*
 * Plays draws, wheels, altars and other games of chance through one client and its sandbox host,
 * which the tests share. A test acts as a player would, waits with play.until until the client has
 * the host's answer, and then compares both sides: held counts in the host's bag, told gathers the
 * host's refusals, read gets the client's own tips. Because bag, keys and counters carry over, the
 * order counts: the last test goes on from draws and a layer that earlier ones have left. Where an
 * outcome must be certain, Math.random is fixed for a while.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { claim } from '#game/activity/claim';
import { askRecord, KEY_RECORD, spin, takePrize, type WheelRecord } from '#game/activity/wheels';
import { Common } from '#game/Common';
import { draw, drawsToGo, type Hunt } from '#game/draws/Hunt';
import { winners } from '#game/draws/winners';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { luckyList } from '#game/net/UtilRecords';
import * as machineScript from '#modules/krzzzact/index';
import { krzzzActModule as machine, watchMachine } from '#modules/krzzzact/KrzzzActModule';
import { CHEST, pieceOf } from '#modules/krzzzact/machine';
import { chancesAt, huntAt, missingCard } from '#modules/prayeraltar/contents';
import { coveredIn } from '#modules/pyramidview1/contents';
import * as weekScript from '#modules/vlxunbao/index';
import { lineType } from '#sandbox/pieces';
import { activities } from '#sandbox/server/activities';
import { drawKeys } from '#sandbox/tables/itemtype.draws';
import { beforeEach, test } from '../play/inOrder';
import { TestClient } from '../play/TestClient';
import { activity, type EventPlay, startEvents } from '../play/startEvents';
import { countsBy } from '../play/startPlay';

countsBy();

const [MOUNTAIN, OVERLORD, SPINS, BOWL, PYRAMID, CARNIVAL, ALTAR] = [661, 297, 264, 475, 625, 3403, 3410];
const JADE = 960_000_403;

let play: EventPlay;
let told: string[];
const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
const read = vi.fn<(text: string) => void>();
/**
 * Second argument of the latest call that opened a dialog whose name ends in AwardDialog,
 * undefined if there was none since the test began. CommonRewardsDialog does not match.
 */
const won = (): unknown => opened.mock.calls.findLast(([name]) => name.endsWith('AwardDialog'))?.[1];
const held = (type: number): number => play.there.bag.count(type);
/** Others are lucky too. */
const isMai = ({ name }: { name: string }): boolean => name === 'Mai';
/**
 * Built anew at each call from the activity as it stands, so drawn, pool or keys read through it
 * are the present ones.
 */
const huntOf = (id: number): Hunt => activity(id).content.hunt!(activity(id));

beforeAll(async () => {
  play = await startEvents(MOUNTAIN, OVERLORD, SPINS, BOWL, PYRAMID, CARNIVAL, ALTAR);
  ({ told } = play);
  for (const name of ['showSystemTips', 'showMouseTips'] as const)
    vi.spyOn(Logics.messageLogic, name).mockImplementation((text: unknown) => read(String(text)));
  play.cheat('keys 500');
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(drawKeys.sea) === 500);
});
beforeEach(() => {
  // Emptied in place: told is the very array of play, and a new one here would no longer receive
  // anything. clearAllMocks forgets the calls but leaves the replaced implementations.
  told.length = 0;
  vi.clearAllMocks();
});
afterAll(() => play.stop());

test('ten draws in the mountains need eleven free cells, and of two counters each tells its own', async () => {
  const { bag } = play.there;
  // A type that does not stack fills a cell with each piece, so the loop can stop at 10 free
  // cells, one fewer than ten draws need.
  const sword = bag.items.find(({ type }) => !bag.stacks(type))!.type;
  const before = bag.items.length;
  while (bag.cells().open - bag.cells().used > 10) bag.give(sword);
  // The client refuses from its own package, which hears of the swords later than the bag.
  await play.until(() => !Logics.itemLogic.checkPackageCount(11));
  draw(huntOf(MOUNTAIN), 10);
  await play.answered();
  expect([read.mock.calls[0][0], held(drawKeys.mountain)]).toEqual([expect.stringContaining('11 ô trống'), 500]);
  for (const item of bag.items.slice(before)) bag.drop(item);
  await play.until(() => Logics.itemLogic.checkPackageCount(11));
  draw(huntOf(MOUNTAIN), 10);
  await play.until(() => huntOf(MOUNTAIN).drawn === 10);
  expect(held(drawKeys.mountain)).toBe(490);
  // 139 draws are 19 into a period of 20 and 39 into one of 100: 1 and 61 to go. With two counters
  // 130 is 30 into 100 and 250 is 50 into 200: 70 and 150 to go.
  expect([drawsToGo({ period: [20, 100], drawn: 139 }), drawsToGo({ period: [100, 200], drawn: [130, 250] })]).toEqual([[1, 61], [70, 150]]);
});

test('the first spin is free, the next costs the second row\'s price; the prize comes as often as the place says, and others read of it', async () => {
  const wheel = activity(SPINS) as WheelRecord;
  const next = () => wheel.content.wheel!.spin(wheel);
  const lan = await TestClient.play(play.host.url, 'Lan');
  const stones = held(980_000_715);
  wheel.viewOpen = true;
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.6);
  claim(next());
  await play.until(() => wheel.won.length === 1);
  expect(wheel.won[0]).toMatchObject({ place: 3, bonus: 3 });
  // A second one is paid while the first still turns: each has a prize of its own.
  const { money } = { ...next(), money: { amount: 5, gift: 3411 } };
  play.there.bag.give(JADE, 10);
  // The price goes out in hundredths, 5 as 500. Of the 10 jade one paid spin leaves 5.
  Game.commander.msgAction.toDaBaoBi(1, 100 * money.amount, money.gift);
  await play.until(() => wheel.won.length === 2);
  chance.mockRestore();
  takePrize(wheel);
  await play.until(() => wheel.awardIndex === 1);
  expect([held(980_000_715) - stones, next().money]).toEqual([30, { amount: 5, gift: 3411 }]);
  takePrize(wheel);
  takePrize(wheel);
  await play.until(() => wheel.awardIndex === 2);
  // Lists of another type or without Mai yield undefined and are passed over.
  const winner = await lan.next(Commands.MSG_LUCKYLIST, (body) => {
    const list = luckyList.read(body);
    return list.type === 136 ? list.infos.find(isMai) : undefined;
  });
  expect([winner.name, winner.data1, held(JADE)]).toEqual(['Mai', 3, 5]);
  // The product of a spin that is behind him is not sold again.
  Game.commander.msgAction.toDaBaoBi(1, 500, money.gift);
  await play.answered();
  expect([told, held(JADE)]).toEqual([['Lượt này đã quay rồi'], 5]);
  wheel.viewOpen = false;
});

test('the bowl reads recharges in hundredths, for its dot and for the roll alike', async () => {
  const bowl = activity(BOWL) as WheelRecord & { sumMoney: number };
  // Invented figures on the client alone: 999 hundredths are 9.99 and too little, 1000 are 10 and
  // enough. queryInfo then brings the host's own awardIndex back, which the wait for 1 shows.
  Object.assign(bowl, { awardIndex: 3, sumMoney: 999 });
  expect(bowl.content.wheel!.spin(bowl).refusal).toBeTruthy();
  bowl.sumMoney = 1000;
  expect(bowl.content.wheel!.spin(bowl).refusal).toBeUndefined();
  bowl.queryInfo();
  await play.until(() => bowl.awardIndex === 1);
  // Everybody reads what it brought, and the how manieth roll of all players it was.
  play.there.bag.give(ItemResource.SPECIAL_EMONEY2, 100);
  spin(bowl);
  await play.until(() => bowl.awardIndex === 2 && winners(138).some(isMai));
  expect([winners(138).find(isMai), winners(141).find(isMai)]).toMatchObject([{ name: 'Mai', data1: 980_000_761, data2: 5 }, { name: 'Mai', data1: 1 }]);
});

test('a wheel for keys opens at a recharge; ten spins bring its next step, where the first prize is larger', async () => {
  const wheel = activity(CARNIVAL) as WheelRecord & { wheelStep: number };
  const first = (): unknown => wheel.content.wheel!.shows(wheel).places[0];
  // Sent past the client's own check, so that the host has to refuse; both must give the same
  // reason.
  Game.commander.msgAction.toGainXunBao(3188, CARNIVAL, 2, 10);
  await play.answered();
  expect([told, wheel.content.wheel!.spin(wheel).refusal]).toEqual([['Cần trợ lực 10K Xu để mở vòng quay'], 'Cần trợ lực 10K Xu để mở vòng quay']);
  play.cheat('recharge 1000');
  await play.until(() => !wheel.content.wheel!.spin(wheel).refusal);
  const before = first();
  draw(huntOf(CARNIVAL), 10);
  await play.until(() => wheel.wheelStep === 2);
  expect([before, first(), held(drawKeys.carnival)]).toEqual([expect.objectContaining({ num: 1 }), expect.objectContaining({ num: 2 }), 490]);
  draw(huntOf(CARNIVAL), 10);
  await play.answered();
  askRecord(wheel);
  // Both tens are in the record, 10 + 10.
  await play.until(() => winners(KEY_RECORD).length === 20);
});

test('a spin paid while the prize of the one before is on its way turns once, and shows its own prize', async () => {
  const wheel = activity(SPINS) as WheelRecord;
  // The host is paid directly, for product 3410 plus the number of the spin: 3412 for the second,
  // 3413 for the third.
  const pay = (spin: number, price: number): void => play.host.world.pay('Mai', price, 3410 + spin);
  wheel.viewOpen = true;
  pay(2, 10);
  await play.until(() => wheel.won.length === 1);
  takePrize(wheel);
  pay(3, 20);
  await play.answered();
  // The prize that was taken has left won, so what remains is that of the third spin.
  expect(wheel.won.map(({ prizes }) => prizes)).toEqual([[{ item: 980_000_761, num: 8 }]]);
  wheel.viewOpen = false;
});

test('the overlord\'s pool must be raised once the gear has come so far', async () => {
  const { bag } = play.there;
  draw(huntOf(OVERLORD), 1);
  await play.until(() => huntOf(OVERLORD).drawn === 1);
  Game.commander.msgAction.uppoollev(3188, OVERLORD, 4);
  await play.answered();
  expect(told).toEqual(['Trang Bị Bá Vương chưa đạt cấp kho báu này']);
  for (let position = ItemPosition.ITEMPOSITION_LORDEQUIPB; position <= ItemPosition.ITEMPOSITION_PUTONGEND; position++) {
    bag.give(lineType(position, 4, 1));
    bag.wear(bag.items.find(({ type }) => type === lineType(position, 4, 1))!, position);
  }
  await play.until(() => huntOf(OVERLORD).raising?.comesFirst);
  draw(huntOf(OVERLORD), 1);
  // draw is stopped by the client with a tip; send skips that check and is refused by the host.
  // Hence one tip, two lines in told together with the one from before, and still a single draw.
  huntOf(OVERLORD).send(1);
  await play.answered();
  expect([read.mock.calls.length, told.length, huntOf(OVERLORD).drawn]).toEqual([1, 2, 1]);
  huntOf(OVERLORD).raising!.raise();
  await play.until(() => huntOf(OVERLORD).pool === 2);
  expect([huntOf(OVERLORD).raising?.comesFirst, Logics.commonLogic.poollev]).toEqual([false, 2]);
});

test('an altar tells which card is missing, and one key is not for sale', async () => {
  const altar = activity(ALTAR);
  expect([1, 2, 3].map((one) => missingCard(altar, one))).toEqual([0, 1, 2]);
  // A blessing of 100 makes the last three twice as likely, against all the others.
  expect(chancesAt('1*1,2*1,3*1,4*1', '70,10,10,10', 100).map(({ rate }) => Math.round(rate))).toEqual([54, 15, 15, 15]);
  huntAt(altar, 2).send(1);
  await play.answered();
  expect([told, held(drawKeys.candle)]).toEqual([['Cần có thẻ mới cầu nguyện được ở đây'], 500]);
  draw(huntAt(altar, 1), 10);
  await play.until(() => (won() as unknown[])?.length === 10);
  // Ten of the 500 went into the draws, so taking 490 leaves none, and the next draw meets an
  // empty stock.
  play.there.bag.take(drawKeys.incense, 490);
  await play.until(() => !Logics.itemLogic.checkItemCountInPackage(drawKeys.incense));
  draw(huntAt(altar, 1), 1);
  expect(read.mock.lastCall?.[0]).toContain('không bán bằng KNB');
  // Its open page goes on to show what comes after a lost line.
  Object.assign(altar, { isWatched: true });
  altar.forget();
  expect(altar).toMatchObject({ isWatched: true, altar: 0 });
  Object.assign(altar, { isWatched: false });
});

test('the first cell of a layer brings all that is left there, and the next layer unlocks', async () => {
  const pyramid = activity(PYRAMID);
  const turned = vi.fn();
  Common.evtMgr.listen(ModuleEvent.onRotaInfo, null, turned);
  // A roll of 0.99 turns up cell 7 and a roll of 0 cell 1, as the calls of turned show. Cell 1
  // ends the layer although five others are still covered.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.99);
  draw(huntOf(PYRAMID), 1);
  await play.until(() => coveredIn(pyramid).length === 6);
  chance.mockReturnValue(0);
  // The gem is used as it comes.
  const given = vi.spyOn(play.there.bag, 'give');
  draw(huntOf(PYRAMID), 1);
  await play.until(() => pyramid.myvalue === 2);
  chance.mockRestore();
  expect([
    turned.mock.calls,
    given.mock.calls.filter(([type]) => type === 950_001_007).length,
    coveredIn(pyramid).length,
    huntOf(PYRAMID).keys,
    held(drawKeys.pyramid),
  ]).toEqual([[[7], [1]], 1, 6, 2, 498]);
});

test('ten draws of the week bring their gift once, and points', async () => {
  play.open(weekScript as never);
  const { module } = weekScript;
  await play.until(() => module.occasions[1].content.lines!(module.occasions[1]).length === 6);
  // A function, since the line is built from the state at the call: refusal and isGone change
  // during the test.
  const gift = () => module.occasions[1].content.lines!(module.occasions[1])[0].parts[0];
  const points = (): number => Logics.commonLogic.vlXunBaoScore;
  expect(gift().refusal).toBeTruthy();
  draw(module.hunt, 10);
  await play.until(() => points() === 10 && module.hunt.store!.count === 10);
  const stones = held(980_000_761);
  gift().send!(1);
  gift().send!(1);
  await play.until(() => gift().isGone);
  const { goods } = module.occasions[2].content.data!(module.occasions[2]) as { goods(): { send(count: number): void }[] };
  // Three are more than 10 points can pay and are refused, two use them up: at 5 points each that
  // is 15 and 10. The other refusal in told comes from the gift that was asked for twice.
  goods()[0].send(3);
  goods()[0].send(2);
  await play.until(() => points() === 0);
  expect([held(980_000_761) - stones, told]).toEqual([5, ['Đã hết lượt nhận', 'Không đủ Điểm Tầm Bảo Tuần']]);
});

test('what the machine has won while nobody watched is told, also after a lost line', async () => {
  play.open(machineScript as never);
  play.there.bag.give(CHEST, 2);
  await play.until(() => Logics.itemLogic.checkItemCountInPackage(CHEST) === 2);
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0);
  watchMachine(true);
  machine.spin();
  await play.until(() => machine.isRotateing);
  // While the machine turns, its prize is known but not yet in the bag, and no dialog has shown
  // it. Watching stops before the line is lost, so the reconnect finds a prize still owed.
  expect([machine.curItemTypeId, held(pieceOf(1, 0)), won()]).toEqual([pieceOf(1, 0), 0, undefined]);
  watchMachine(false);
  await play.reconnect();
  await play.until(() => held(pieceOf(1, 0)) === 1);
  expect(won()).toEqual([`${pieceOf(1, 0)}-1`]);
  chance.mockReturnValue(0.999);
  machine.spin();
  await play.until(() => opened.mock.lastCall?.[0] === 'CommonRewardsDialog');
  chance.mockRestore();
  expect(held(CHEST)).toBe(0);
});

test('draws towards a sure prize are remembered when the hunt begins anew, and cells that were opened', async () => {
  const { world } = play.host;
  // Read before the event ends, as huntOf tells the present count later; the draw after the new
  // start must make it one more.
  const { drawn } = huntOf(MOUNTAIN);
  const begun = (): number => activities.window(world, MOUNTAIN)!.from;
  const before = begun();
  const layer = activity(PYRAMID).myvalue;
  for (const id of [MOUNTAIN, PYRAMID]) play.cheat(`event ${id} 0`);
  // Time must pass between end and start, or the new window could begin when the old one did and
  // begun would not have grown.
  world.skip(1000);
  for (const id of [MOUNTAIN, PYRAMID]) play.cheat(`event ${id} 10`);
  draw(huntOf(MOUNTAIN), 1);
  await play.until(() => huntOf(MOUNTAIN).drawn === Number(drawn) + 1);
  expect(begun()).toBeGreaterThan(before);
  activity(PYRAMID).queryInfo();
  await play.answered();
  expect([layer, activity(PYRAMID).myvalue]).toEqual([2, 2]);

  // An older save has them with the event's own counts, which end with it.
  delete (play.there.saved.features.hunted as Record<number, object>)[MOUNTAIN];
  Object.assign(activities.counted(play.there, MOUNTAIN), { drawn: 77 });
  // The event's own counts end here, yet 77 turns up in the hunt without a further draw, so it was
  // carried over.
  play.cheat(`event ${MOUNTAIN} 0`);
  world.skip(1000);
  play.cheat(`event ${MOUNTAIN} 10`);
  await play.until(() => huntOf(MOUNTAIN).drawn === 77);
});
