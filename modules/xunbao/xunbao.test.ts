/*
 * Plays the treasure hunt against a running server: buying missing keys, drawing, the store, the
 * news of a rare prize and the limits of a draw. The tests share one play and run in order, so
 * keys, prizes and points left by one are the start of the next. Windows and tips are replaced by
 * mocks, whose calls are what the tests look at.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { draw, drawsToGo } from '#game/draws/Hunt';
import { XunBaoStringTable } from '#game/draws/XunBaoStringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { luckyList } from '#game/net/UtilRecords';
import { Commands } from '#game/net/Commands';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { startPlay, type TestPlay } from '#tests/play/startPlay';

const KEY = 97000001;
let play: TestPlay;
let xunBaoLogic: typeof Logics.xunBaoLogic;
const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
const short = vi.fn();
const tips = vi.fn();

beforeAll(async () => {
  play = await startPlay();
  ({ xunBaoLogic } = Logics);
  vi.spyOn(Logics.daBaoBiLogic, 'toYuanbaoBuzu').mockImplementation(short);
  vi.spyOn(Logics.messageLogic, 'showMouseTips').mockImplementation(tips);
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
  Common.dlgMgr = { openByName: vi.fn() } as never;
});
// Clears the recorded calls but keeps the replaced behaviour, so counts start from 0 in each test.
beforeEach(() => vi.clearAllMocks());
afterAll(() => play.stop());

const keys = (): number => Logics.itemLogic.checkItemCountInPackage(KEY);
/**
 * Sets the balance exactly: what is there is taken first, then the amount is given, and the wait
 * lasts until the client knows of it.
 */
const knb = async (amount: number): Promise<void> => {
  play.there.bag.take(5, play.there.bag.count(5));
  play.there.bag.give(5, amount);
  await play.until(() => Game.player.baseemoney === amount);
};

test('missing keys are asked for once and paid by the server; the prizes wait in the store', async () => {
  // Ten draws with 3 keys lack 7, which cost 140 together, 20 each. So 100 is too little and no
  // question is asked, while 150 is enough.
  play.there.bag.give(KEY, 3);
  await play.until(() => keys() === 3);
  await knb(100);
  xunBaoLogic.lottery(10);
  expect([short.mock.calls.length, opened.mock.calls.filter(([name]) => name === 'CommonDivinationBuyDialog')]).toEqual([1, []]);
  await knb(150);
  xunBaoLogic.lottery(10);
  const [name, question] = opened.mock.lastCall as unknown as [string, { price: number; needNum: number; message: string; confirmHandler(): void }];
  expect([name, question.price, question.needNum]).toEqual(['CommonDivinationBuyDialog', 140, 7]);
  expect(question.message).toContain('6.993');
  // A fixed chance makes the draw repeatable; it is restored afterwards so that later draws are
  // not bound to it.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0);
  question.confirmHandler();
  await play.until(() => xunBaoLogic.awardArr().length === 10 && xunBaoLogic.scoreNum === 10);
  chance.mockRestore();
  // The three keys are used up, and of 150 paid with 140 there remain 10.
  expect([keys(), Game.player.baseemoney, opened.mock.lastCall?.[0]]).toEqual([0, 10, 'CommonAwardDialog']);
  // The light stops at the prize that was won: the first one is told as 1.
  const drawn = vi.fn();
  // Listened to after the real draw, so that the mock records just the message made by hand below.
  Common.evtMgr.listen(ModuleEvent.xunBaoDrawn, drawn, drawn, 1);
  xunBaoLogic.onDivinationString('a b 970020460 1 c');
  expect(drawn.mock.calls).toEqual([[[{ type: 970_020_460, index: 0 }]]]);
});

test('a rare prize is celebrated, and others read of it; what the pack holds no more stays in the store', async () => {
  // A second player is needed to see that the news reaches others too.
  const lan = await TestClient.play(play.host.url, 'Lan');
  // A chance close to 1 brings the rare prize that is expected below.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.9999);
  play.there.bag.give(KEY, 1);
  await play.until(() => keys() === 1);
  xunBaoLogic.lottery(1);
  // Other lists may come first; the wait goes on until one of type 104 names the winner.
  const winner = await lan.next(Commands.MSG_LUCKYLIST, (body) => {
    const list = luckyList.read(body);
    return list.type === 104 ? list.infos.find(({ name }) => name === 'Mai') : undefined;
  });
  chance.mockRestore();
  // Ten prizes still lie there from the test before, and this draw adds one.
  await play.until(() => xunBaoLogic.awardArr().length === 11);
  expect([winner.name, winner.data1, vi.mocked(Common.dlgMgr.openByName).mock.lastCall]).toEqual([
    'Mai',
    970020460,
    ['xunbao', 'TrovePaperOverDialog', ['970020460-1']],
  ]);

  const { open, used } = play.there.bag.cells();
  // Fills the pack up to one last free cell: with 50 open and 20 used, 29 are given.
  play.there.bag.give(136400001, open - used - 1);
  await play.until(() => !Logics.itemLogic.checkPackageCount(2));
  xunBaoLogic.outItemAll();
  // Taking all runs on until the pack is full, and its end shows in this flag.
  await play.until(() => !xunBaoLogic.hunt.store!.isTakingAll);
  // One of the 11 prizes found room, so 10 stay and no cell is free.
  expect([Logics.itemLogic.checkPackageCount(1), xunBaoLogic.awardArr().length]).toEqual([false, 10]);
  // Tips told while taking prizes out must not count for the next check.
  tips.mockClear();
  xunBaoLogic.extractionItem();
  expect(tips.mock.calls).not.toContainEqual([XunBaoStringTable.nothingToSmelt]);
});

test('141 prizes in the store leave no room for ten, and the counter tells how many draws are left', () => {
  const send = vi.fn();
  // A hunt with chosen room and draws, whose send is a mock, so nothing reaches the server.
  const hunt = (free: number, drawn = 0) => ({ ...xunBaoLogic.hunt, store: { free } as never, knb: 0, drawn, period: 200, send, ask: undefined });
  play.there.bag.give(KEY, 1);
  draw(hunt(9), 10);
  // Nine free places are too few for ten draws: nothing is sent, and one tip tells of it.
  expect([send.mock.calls.length, tips.mock.calls.length]).toEqual([0, 1]);
  // The counter runs within a period of 200: after 199 draws one is left, and after 200 it starts
  // again at 200.
  expect([0, 1, 199, 200].map((drawn) => drawsToGo(hunt(10, drawn))[0])).toEqual([200, 199, 1, 200]);
});
