/*
 * Plays transfers between players from both ends: the client's `module` on one side, the sandbox
 * world on the other, whose clock is moved on by hand. The tests share one `play`, one `module`
 * and the mocks `tips` and `opened`, and they run in order, so what one leaves behind in level,
 * requests or spies meets the next. Some dispatch `actinfostring` lines themselves instead of
 * letting a second player act, and the last is plain arithmetic on the square.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { levels } from '#game/player/levels';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { WorldEvent } from '#game/WorldEvent';
import { feature } from '#sandbox/features/chuangong';
import { mainCity } from '#sandbox/maps';
import type { Player } from '#sandbox/server/Player';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { type EventPlay, startEvents } from '#tests/play/startEvents';
import { TransferContent } from './contents';
import { module } from './HeFuActChuanGongModule';
import * as script from './index';
import { Answer, AWAY, CENTER, isInSquare, Kind, Outcome, Told, TRANSFER, TRANSFERRING } from './transfer';

/**
 * The key in the feature's `acts` of the handler that `asks` calls directly, without going through
 * the second client.
 */
const ASK = 13;
/**
 * The item in `HELP_PRIZE`, of which one help brings two.
 */
const THANKS = 980_005_381;
const tips = vi.fn();
const opened = vi.fn();
let play: EventPlay;
/** All that the role has learned, over its levels. */
const exp = (): number =>
  levels.rows().reduce((sum, { id, exp = 0 }) => (id < play.there.level ? sum + exp : sum), play.there.attribute(PlayerAttrib.ATTRIB_EXP));
/**
 * Puts him on `CENTER` itself, where both distances are 0 and `isInSquare` holds.
 */
const toSquare = (player: Player): boolean => player.world.move(player, mainCity, CENTER.column, CENTER.row);
/**
 * Asks the client's own status logic; `hasStatus` on a sandbox player asks the server's side
 * instead.
 */
const isBound = (): boolean => Logics.statusLogic.hasStatus(Game.player.id, TRANSFERRING);
/** A second player asks from his own page. */
const asks = (player: Player): void => feature.activities![TransferContent.transfer].acts![ASK](player, TRANSFER, [TRANSFER, Kind.exp, Game.player.id]);
/**
 * The client keeps the second player connected, and closing it is how a test makes him leave; the
 * sandbox's own `player` is what `asks` needs.
 */
const joins = async (name: string): Promise<{ client: TestClient; player: Player }> => {
  const client = await TestClient.play(play.host.url, name);
  const player = play.host.world.players.get(client.role.id)!;
  toSquare(player);
  return { client, player };
};

beforeAll(async () => {
  play = await startEvents(TRANSFER);
  // Dialogs are recorded in `opened` and not built, so a prize dialog can be checked by its
  // arguments.
  Common.dlgMgr.openByName = opened;
  Common.dlgMgr.getDialogByName = () => null as never;
  Object.assign(Logics.mapLogic, { isMainCity: () => true });
  Object.assign(Logics.storyLogic, { ignoreTargetStatus: () => false });
  Logics.messageLogic.showSystemTips = tips;
  play.cheat('level 60');
  toSquare(play.there);
  play.open(script);
  await play.until(() => module.lev === 60);
});
afterAll(() => play.stop());

test('what it brings grows with the player', async () => {
  play.cheat('level 70');
  await play.until(() => module.lev === 70);
  play.cheat('rebirth 20');
  await play.until(() => Logics.commonLogic.reincarnationLevel === 20);
  // For the rebirth the test sends a query before it waits; for the level above it waits without
  // one.
  module.toQueryIdleUser();
  await play.until(() => module.zhuanshengLev === 20);
  // Back to level 60 without rebirth, because the next test reckons its prize from
  // `levels.row(60)`.
  play.cheat('level 60');
  play.cheat('rebirth 0');
});

test('with somebody who stands there it brings half as much again as alone; the second asks for more', async () => {
  module.toQueryIdleUser();
  // With more than two in the list, at least one is somebody other than the player, so `find`
  // below cannot come back empty.
  await play.until(() => module.roleList.size > 2);
  const partner = [...module.roleList.keys()].find((id) => id !== Game.player.id)!;
  module.toAskChuanGong(Kind.exp, partner);
  await play.answered();
  play.host.world.skip(2500);
  await play.until(isBound);
  // Taken after the transfer has begun and before the clock passes the half minute, so the
  // difference is the prize alone.
  const before = exp();
  play.host.world.skip(30_100);
  await play.until(() => exp() > before);
  const alone = 10 * levels.row(60)!.standardexp!;
  // Kind exp is '7*10': ten times the standard experience of level 60 alone, and with a partner 10
  // + 10 / 2 = 15 times.
  expect(exp() - before).toBe(1.5 * alone);
  await play.until(() => opened.mock.calls.some(([, name, prize]) => name === 'CommonAwardDialog' && String(prize) === `7-${1.5 * alone}`));
  // One of the two a day is used up. The count has to arrive first, or the module would not yet
  // know that the next one is the second.
  await play.until(() => module.leftOf(Kind.exp) === 1);
  module.toAskChuanGong(Kind.exp, partner);
  // Checked without waiting, since the module refuses by itself; `NEED_COST`, 5000, is written as
  // 5.000.
  expect(tips.mock.lastCall).toEqual(['Hôm nay tiêu đủ 5.000 KNB mới được truyền EXP lần hai']);
  // The server says the same to who asks all the same.
  Game.commander.msgAction.toAskChuanGong(3188, TRANSFER, Kind.exp, partner);
  await play.answered();
  expect([play.told, play.there.hasStatus(TRANSFERRING)]).toEqual([['Hôm nay tiêu đủ 5.000 KNB mới được truyền EXP lần hai'], false]);
});

test('who asks and goes is forgotten with a sentence, and his request does not come back', async () => {
  const { client, player } = await joins('Lan');
  asks(player);
  await play.until(() => module.request?.id === player.id);
  client.close();
  await play.until(() => !module.request);
  expect(tips.mock.lastCall).toEqual(['Lời mời truyền công đã hết hạn']);
  // An answer that comes too late must neither bring the request back nor bind the player.
  module.handleRequest(player.id, Answer.accept, Kind.exp);
  await play.answered();
  expect([module.request, isBound()]).toEqual([undefined, false]);
});

test('a page that was closed in the middle of it: the prize waits', async () => {
  const { client, player } = await joins('Cúc');
  asks(player);
  await play.until(() => module.request?.id === player.id);
  module.handleRequest(player.id, Answer.accept, Kind.exp);
  await play.until(isBound);
  await play.reconnect();
  // The other one's screen is free, and he has his prize too.
  expect(player.hasStatus(TRANSFERRING)).toBe(false);
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => play.there.bag.count(THANKS) === 2);
  // The other one asked, so this counts as a help for the player and not as a transfer of his own.
  await play.until(() => module.helpNum === 1);
  client.close();
});

// The third field, 3, is `Told.result`, and the last is the outcome: 2 is `Outcome.refused` and
// has a sentence, while 0 (`waiting`) and 9, which is no outcome at all, must stay silent.
test.each([[0, []], [2, [['Lời mời truyền công bị từ chối']]], [9, []]])('an answer that ended with %i says %j', (result, said) => {
  tips.mockClear();
  Common.evtMgr.dispatch(ModuleEvent.actinfostring, `0|${TRANSFER}|3|2|7|${result}`);
  expect(tips.mock.calls).toEqual(said);
});

test('the last of several who ask is shown, too, after the one before was answered', async () => {
  const answers = vi.spyOn(Game.commander.msgAction, 'toHandleChuanGong').mockReturnValue();
  const shows = vi.spyOn(Reflect.get(module, 'remindView') as { show(): void }, 'show').mockReturnValue();
  // Two requests are put straight into the module's queue, so that answering 8 must move 9 to the
  // front and show the view once more.
  Reflect.set(module, 'requests', [8, 9].map((id) => ({ id, kind: Kind.exp })));
  module.handleRequest(8, Answer.refuse, Kind.exp);
  await play.until(() => shows.mock.calls.length > 0);
  expect(module.request?.id).toBe(9);
  // Empties the queue again, since the next test begins with requests of its own.
  module.handleRequest(9, Answer.refuse, Kind.exp);
  for (const spy of [answers, shows]) spy.mockRestore();
});

test('who asks first is answered first, twice told is one request, and with a full pack yes becomes no', () => {
  const answers = vi.spyOn(Game.commander.msgAction, 'toHandleChuanGong').mockReturnValue();
  const hasRoom = vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  // Writes a line as the server would, with the fields in the order id, status, kind.
  const tells = (id: number, status: number, kind: number): void =>
    void Common.evtMgr.dispatch(ModuleEvent.actinfostring, `0|${TRANSFER}|${Told.request}|${id}|${status}|${kind}|0`);
  tells(5, Outcome.waiting, Kind.exp);
  // Were the repeated line queued twice, 6 would still be waiting at the end and `module.request`
  // would not be undefined.
  for (let i = 0; i < 2; i++) tells(6, Outcome.waiting, Kind.cultivation);
  tells(7, Outcome.waiting, Kind.exp);
  const answerNext = (answer: number): void => {
    const { id, kind } = module.request!;
    module.handleRequest(id, answer, kind);
  };
  answerNext(Answer.accept);
  // The third takes it back while the second is asked about.
  tells(7, Outcome.over, Kind.exp);
  // From here the pack is full: 6 is accepted by the player, yet what goes out is `Answer.refuse`.
  hasRoom.mockReturnValue(false);
  answerNext(Answer.accept);
  // The first two arguments are cut off, which leaves id, answer and kind. 7 was withdrawn before
  // its turn and gets no answer.
  expect([answers.mock.calls.map((values) => values.slice(2)), module.request]).toEqual([
    [
      [5, Answer.accept, Kind.exp],
      [6, Answer.refuse, Kind.cultivation],
    ],
    undefined,
  ]);
  for (const spy of [answers, hasRoom]) spy.mockRestore();
});

test('the square ends at each of its sides', () => {
  // Distances from `CENTER`: a corner 20 away on both axes still belongs to the square, and 21 on
  // a single axis is already outside.
  const at = [[AWAY, -AWAY], [AWAY + 1, 0], [0, AWAY + 1], [0, -AWAY - 1]];
  expect(at.map(([x, y]) => isInSquare({ column: CENTER.column + x, row: CENTER.row + y }))).toEqual([true, false, false, false]);
});
