/*
 * Plays festival events through the client's own logic against a running host. An offer is claimed
 * or asked for, and the test then polls until the server's answer has changed the client's
 * records. One player and one world serve all tests: bag, money and days carry over, so amounts
 * are compared with a value taken beforehand, and only the recorded windows and messages start
 * empty each time.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { runHandler } from '#engine/Handler';
import { claim, type Offer } from '#game/activity/claim';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import type { Shop } from '#game/ui/shop/GoodsView';
import { WorldEvent } from '#game/WorldEvent';
import { module as zmkh } from '#modules/zmkh/index';
import { module as weekcelebrate } from '#modules/weekcelebrate/index';
import { PICTURE_KEY } from '#modules/weekcelebrate/contents';
import { activities } from '#sandbox/server/activities';
import { TestClient } from '../play/TestClient';
import { activity, type EventPlay, startEvents } from '../play/startEvents';

const [KNB, SILVER_CARD] = [5, 980_001_071];
const dayMs = 86_400_000;
let play: EventPlay;
/** What the player was asked, and windows that opened. */
let opened: [name: string, data: unknown][];

beforeAll(async () => {
  play = await startEvents(498, 628, 629, 1701, 1730);
  play.cheat('level 100');
  play.cheat(`event ${GameFunNumber.CSMYACT} 10080`);
  // 1760 is not among the numbers started above, so it is waited for before a test takes it.
  await play.until(() => activity(1760));
  // Windows are noted instead of opened, and this stays so for the whole file. The function reads
  // `opened` at each call and so writes into the array of the current test.
  Common.dlgMgr.openByName = ((_module: string, name: string, data: unknown) => void opened.push([name, data])) as never;
});
beforeEach(() => {
  opened = [];
  play.told.length = 0;
});
afterAll(() => play.stop());

test('pieces of the picture are lit one after the other; without keys the player learns where to get them', async () => {
  const picture = activity(498);
  const lit = (): number => picture.rewards().filter((row) => row.checkHasGain()).length;
  // What stands under it comes with its last piece.
  expect(picture.rewards().at(-1)!.getItems()).toEqual(rewardsOf(picture.item));
  play.there.bag.give(PICTURE_KEY, 4);
  await play.until(() => picture.canGainCount === 1);
  // Not the third before the first.
  picture.rewards()[2].ask();
  // The message is the refusal. It must not cost a key, as three of the four have to be left after
  // the first piece.
  await play.until(() => play.told.length);
  for (let piece = 1; piece <= 3; piece++) {
    picture.rewards()[piece - 1].claim();
    // Four keys become 3, 2 and 0: the first two pieces cost one each, the third two.
    await play.until(() => lit() === piece && play.there.bag.count(PICTURE_KEY) === [3, 2, 0][piece - 1]);
  }
  await play.until(() => picture.canGainCount === 0);
  picture.rewards()[3].claim();
  // The fourth claim lights nothing and opens the guide for the missing key instead.
  expect([lit(), opened]).toEqual([3, [['ItemGuideDialog', PICTURE_KEY]]]);
});

test('the big prize comes after three days, and after their gifts', async () => {
  const days = activity(1760) as ReturnType<typeof activity> & { signDays: number; bigAwardHasGain(): boolean };
  const prize = (): Offer => days.content.steps!(days)[0];
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  for (let day = 1; day <= 3; day++) {
    await play.until(() => days.signDays === day);
    claim(prize());
    // The first day's gift is left lying on purpose; it is what holds the prize back after the
    // third day.
    if (day > 1) days.rewards()[day - 1].claim();
    await play.until(() => day === 1 || days.rewards()[day - 1].checkHasGain());
    if (day === 3) break;
    // The server's clock and the client's midnight are moved separately; both are needed for the
    // client to count a new day.
    play.host.world.skip(dayMs);
    Logics.execute(WorldEvent.midNight);
  }
  claim(prize());
  days.rewards()[0].claim();
  await play.until(() => days.rewards()[0].checkHasGain());
  claim(prize());
  await play.until(() => days.bigAwardHasGain());
  // Earlier claims may have shown tips of their own, so only the last one is compared. It asks for
  // the daily gifts first, and the prize came once the first day's was taken.
  expect(tips.mock.calls.flat().slice(-1)).toEqual(['Vui lòng nhận Quà Điểm Danh Ngày trước!']);
  tips.mockRestore();
});

test('three of a ware cost more without the silver card, and less with it', async () => {
  // Fetched anew at each use, because its gate is met only after the card has been used.
  const ware = () => (activity(1730).page.data as Shop).goods()[1];
  const before = Game.player.baseemoney;
  claim(ware(), 3, () => {});
  const [[name, question]] = opened as [string, PriceQuestion][];
  const lead = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  // Agreeing leads to the card and buys nothing; closing the question buys at the full price, 60
  // for three.
  runHandler(question.okHandler!);
  expect([name, lead.mock.calls.map(([fun]) => fun)]).toEqual(['PriceQuestionDialog', [GameFunNumber.VIP_CARD]]);
  runHandler(question.closeHandler!);
  await play.until(() => Game.player.baseemoney === before - 60);

  const { bag } = play.there;
  bag.give(SILVER_CARD);
  await play.until(() => Logics.itemLogic.getItemByType(SILVER_CARD));
  Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(SILVER_CARD)!);
  await play.until(() => ware().gate?.isMet);
  claim(ware(), 3, () => {});
  // 60 were paid before, so three now cost 30: half the price.
  await play.until(() => Game.player.baseemoney === before - 90);
  lead.mockRestore();
});

test('what somebody else has recharged opens gifts for all, and his name stands there', async () => {
  const { world } = play.host;
  const gifts = activity(628);
  const other = await TestClient.play(play.host.url, 'Lan');
  other.cheat('recharge 60000');
  // Row 9 opens for this player although Lan did the recharging.
  await play.until(() => gifts.rowAt(9)!.checkCanGain());
  expect(gifts.rowAt(9)!.line().words).toContain('Đạo hữu Lan');
  gifts.rowAt(9)!.claim();
  await play.until(() => gifts.rowAt(9)!.checkHasGain());

  // She is a sponsor now: red packets for who has come so far, and two more for what he recharges himself.
  const { commonLogic } = Logics;
  weekcelebrate.initModule();
  const packets = activity(1701);
  await play.until(() => packets.rowAt(1)!.checkAcheive());
  // Reached is not yet claimable: the packet also wants the realm level that the next cheat gives.
  expect([packets.rowAt(1)!.checkCanGain(), commonLogic.bossRedPacketBubble]).toEqual([false, false]);
  play.cheat('realmlevel 3');
  await play.until(() => packets.rowAt(1)!.checkCanGain() && commonLogic.bossRedPacketBubble);
  play.cheat('recharge 5000');
  await play.until(() => packets.rowAt(2)!.checkAcheive());
  // The second row is reached by his own recharge but stays shut until the first has been claimed.
  expect(packets.rowAt(2)!.checkCanGain()).toBe(false);
  const knb = play.there.bag.count(KNB);
  packets.rowAt(1)!.claim();
  for (const taken of [1, 2]) {
    await play.until(() => packets.rowAt(2)!.checkCanGain());
    // One more time is promised only before the second claim, when a single one is left.
    expect(packets.rowAt(2)!.line().words.includes('thêm 1 lần')).toBe(taken === 2);
    packets.rowAt(2)!.claim();
    await play.until(() => packets.rowAt(2)!.hasNum === taken);
  }
  // 88 from the first row and twice 188 from the second make 464. The event goes on running with
  // nothing left to claim.
  expect([play.there.bag.count(KNB) - knb, packets.canGainCount, activities.runs(world, 1701)]).toEqual([88 + 2 * 188, 0, true]);
  await play.until(() => !commonLogic.bossRedPacketBubble);
});

test('the pyramid of the celebration tells its own days', async () => {
  zmkh.initModule();
  Common.evtMgr.dispatch(ModuleEvent.acttimeopen, '0');
  await play.until(() => Logics.funnyActLogic.actTimeInfo[625]);
  const { from, to } = activities.window(play.host.world, 628)!;
  // The times are kept under 625 but must equal the server's window for 628.
  expect(Logics.funnyActLogic.actTimeInfo[625]).toEqual({ startTime: from, endTime: to });
});
