/*
 * Plays the start of the game, the loss and return of its line, payment and the loading screens
 * against fake sockets, stubbed globals and fake time. Logics, Common, Game and the stage are
 * shared by the cases, so a case first writes the fields it depends on, and covers that are left
 * on the stage have to be taken off. Timers move with vi, what runs per picture with frames, and
 * pass or passAll are used where a longer time has to go by. Private methods are reached by their
 * names in brackets, to start in the middle of a course without playing all that leads there.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { LoadManager } from '#core/LoadManager';
import { Session } from '#core/Session';
import { StartEvent } from '#core/StartEvent';
import { TimerManager } from '#core/TimerManager';
import { TrackingManager } from '#core/TrackingManager';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Loader } from '#engine/Loader';
import { stage } from '#engine/Stage';
import { pass, passAll } from '#engine/testTime';
import { packArrays } from '#engine/world/files/packArrays';
import { Model } from '#engine/world/Model';
import { AssetLoad } from '#game/cache/AssetLoad';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { createRefused, LoginAct } from '#game/net/LoginRecords';
import { choose, letOut, onAnswer, once } from '#game/net/once';
import { SocketStatus } from '#game/net/TcpClient';
import { connectFake, FakeWebSocket, testConnection } from '#game/net/testClient';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { AssetJson, PackageKind } from './AssetJson';
import { kindOf } from './AssetPreLoad';
import { DisconnectView } from './DisconnectView';
import { EnterGameView } from './EnterGameView';
import { apkBuyDirect, buyDirect, gotoPay } from './payment';
import { ProgressView } from './ProgressView';
import { ReConnectView } from './ReConnectView';
import { NativeBridge } from '#engine/NativeBridge';

/** What the page's statistics get. */
let records: Record<string, unknown>[];

beforeEach(() => {
  vi.useFakeTimers();
  records = [];
  // One row of the report table: it is open, and its condition is a level from 50 to 90.
  testGame({ ClientDataReport: { 9: { id: 9, englishname: 'activity', isopen: 1, conditiontype: 1, param1: 50, param2: 90 } } });
  Common.trackMgr = TrackingManager.Inst();
  vi.stubGlobal('TATrackEvent', (record: Record<string, unknown>) => records.push(record));
  vi.spyOn(console, 'log').mockImplementation(() => undefined);
  // Vitest runs a function returned from beforeEach after the test. This one puts back timers and
  // globals, but not methods that a case has overwritten.
  return () => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  };
});

// Both ends of the range count: 50 and 90 send, 49 and 91 do not. With another condition type the
// same level 90 sends nothing.
test.each([
  { level: 49, conditiontype: 1, sent: 0 },
  { level: 50, conditiontype: 1, sent: 1 },
  { level: 90, conditiontype: 1, sent: 1 },
  { level: 91, conditiontype: 1, sent: 0 },
  { level: 90, conditiontype: 2, sent: 0 },
])('level $level, condition $conditiontype: $sent records', ({ level, conditiontype, sent }) => {
  Game.player.level = level;
  (Game.jsons.ClientDataReport[9] as { conditiontype: number }).conditiontype = conditiontype;
  TimerManager.Inst().openServerTime = 0;
  // Names and values are two lists matched by position, so index gets 3.
  Logics.mainLogic.uploadTARecord(9, ['index'], [3]);
  expect(records).toHaveLength(sent);
  if (sent) expect(records[0]).toMatchObject({ event_name: 'activity', index: 3, level });
});

test('a role is asked for once, as soon as the connection stands', () => {
  const createRole = vi.fn();
  const server = { connected: false };
  Object.assign(Game, { server, commander: { login: { createRole } } });
  // Nothing is connected here; the case itself decides below when the line stands.
  Logics.mainLogic.launch = vi.fn();
  Common.evtMgr.dispatch(StartEvent.REQUEST_CREAT, ['Lan', '2', 'code']);
  expect(Logics.mainLogic.launch).toHaveBeenCalledWith(1);
  // The line stands from 300 ms on, the request has gone out by 350 ms, and the steps up to 800 ms
  // show that no second one follows.
  for (let at = 50; at <= 800; at += 50) {
    if (at === 300) server.connected = true;
    // Timers and pictures have separate clocks, and both are moved by the same 50 ms.
    vi.advanceTimersByTime(50);
    frames.step(50);
    if (at === 350) expect(createRole).toHaveBeenCalledTimes(1);
  }
  // The role's second figure comes in as the text 2 and leaves as a number.
  expect(createRole.mock.calls).toEqual([['Lan', 2, 'code']]);
});

test('a line that is still being made gives way to the next one: nobody logs in twice', () => {
  testConnection();
  vi.stubGlobal('WebSocket', FakeWebSocket);
  Object.assign(Game, { server: undefined });
  Logics.mainLogic.launch();
  const first = FakeWebSocket.last;
  const sent = vi.fn();
  first.onsend = sent;
  Logics.mainLogic.launch(1);
  // The first socket opens late, after the second launch has replaced it. It must be closed by
  // then, readyState 3, and send no login.
  first.open();
  expect([FakeWebSocket.last === first, first.readyState, sent.mock.calls.length]).toEqual([false, 3, 0]);
  Game.server.close();
});

test('the publisher hears how a line is made, lost and made again', () => {
  testConnection();
  const { mainLogic } = Logics;
  const heard: string[] = [];
  // Closing changes the flag that the next call looks at: the first reconnect finds a live line
  // and closes it, the second finds a dead one and has nothing to close.
  const [made, asked, server] = [vi.fn(), vi.fn(), { connected: true, close: vi.fn(() => { server.connected = false; }) }];
  Object.assign(Game, { server: undefined });
  // The label is cut at its first full-width comma or colon, because what follows, such as a time,
  // differs from run to run.
  Common.trackMgr.trackEvent = (event, action, label) => void heard.push(`${event} ${action} ${label.split(/ *[，：]/)[0]}`);
  Common.evtMgr.listen(StartEvent.LOGIN_PHP, null, asked);
  // The server appears only when a connection is made, so the first launch finds none and the
  // second finds a live one.
  mainLogic['connect'] = (kind) => {
    made(kind);
    Object.assign(Game, { server });
  };
  for (const kind of [0, 0, 1]) mainLogic.launch(kind);
  for (let tries = 0; tries < 2; tries++) mainLogic.reconnect();
  mainLogic.launch(1);
  // Six calls make two lines, of kind 0 and kind 1, close one and ask for the login once. The
  // second launch of kind 0 on a living line does neither.
  expect([made.mock.calls, server.close.mock.calls.length, asked.mock.calls, heard]).toEqual([[[0], [1]], 1, [[1]], [
    '10005 创建连接，开始登录游戏 登录时间', '10006 自动重连 socket对象已链接', '10006 自动重连 socket对象未链接', '10007 重连 socket对象未链接',
  ]]);
});

test('page and shell hear once who has come, however often his line is lost', () => {
  const login = vi.fn();
  vi.stubGlobal('TALogin', login);
  const asks = { enterMap() {}, loginOK() {} };
  Object.assign(Game, { commander: { msgAction: asks }, server: { paused: true }, firstLogin: false, loginOK: false });
  Logics.execute = vi.fn();
  // The second call is the return after a lost line. TALogin must not hear of it, while the server
  // has to be running again afterwards.
  for (let i = 0; i < 2; i++) Logics.mainLogic['enterMap']();
  expect([login.mock.calls.length, Game.server.paused, Game.loginOK]).toEqual([1, false, true]);
});

test('a name that the server refuses: the player reads why, in words', async () => {
  testConnection();
  const told = vi.fn();
  Common.evtMgr.listen(StartEvent.CREAT_REFUSED, null, told);
  vi.spyOn(console, 'warn').mockReturnValue();
  Game.commander.initCommands();
  const { client, peer } = connectFake();
  peer.send(Commands.MSG_LOGIN, createRefused, { code: 7, reason: 'Tên này đã có người dùng' }, LoginAct.refused);
  // The record is not handled within send; one microtask later the sentence must have arrived.
  await Promise.resolve();
  expect(told.mock.calls).toEqual([['Tên này đã có người dùng']]);
  client.close();
});

// Five times -1 in a row count as refused, four do not. The third row has six of them, but NaN and
// -10 stand between the second and the third, so the longest run is four. A single -11 ends the
// attempts at once.
test.each([
  { codes: [-1, -1, -1, -1], refused: false, ends: false },
  { codes: [-1, -1, -1, -1, -1], refused: true, ends: false },
  { codes: [-1, -1, NaN, -10, -1, -1, -1, -1], refused: false, ends: false },
  { codes: [-11], refused: false, ends: true },
])('a lost line, then logins answered with $codes; a fresh page may help: $refused, no more attempts: $ends', ({ codes, refused, ends }) => {
  const { errorLogic } = Logics;
  // The counter lives in the shared errorLogic and would go on from the case before.
  Object.assign(errorLogic, { isReConnect: true, nomoreReconnect: false, refusals: 0 });
  for (const code of codes) Common.evtMgr.dispatch(StartEvent.server_error, code);
  expect([errorLogic.isRefused, errorLogic.nomoreReconnect]).toEqual([refused, ends]);
});

// What counts is how the line ended and how long it had held: lost after 40 s by being sent away,
// or after 8 s without that, it leads to the question. Infinity never equals a loss, so the last
// row runs through all five and must still be reconnecting each time.
test.each([
  { name: 'sent away soon by a server that lives', afterMs: 40_000, isSentAway: true, lives: true, losses: 1 },
  { name: 'sent away soon since the server behind a proxy has failed', afterMs: 40_000, isSentAway: true, losses: 3 },
  { name: 'the line is gone at once, as on a train', afterMs: 8000, isSentAway: false, losses: 3 },
  { name: 'sent away later', afterMs: 70_000, isSentAway: true, losses: Infinity },
])('two devices do not take the role from each other for ever; $name: asked after $losses', ({ afterMs, isSentAway, lives, losses }) => {
  const { errorLogic } = Logics;
  Object.assign(Common, { hotKeyMgr: { disableAll: () => undefined, enableAll: () => undefined } });
  Object.assign(Game, { server: { connected: true, isSentAway, close() {} } });
  vi.stubGlobal('WebSocket', FakeWebSocket);
  // The real attempt is left out; onReconnect is called by hand in the loop to say that it has
  // worked.
  vi.spyOn(Logics.mainLogic, 'reconnect').mockImplementation(() => {});
  Logics.execute = vi.fn();
  errorLogic.onFatalError('Disconnect');
  for (let loss = 1; loss <= 5; loss++) {
    expect(errorLogic.isReConnect).toBe(true);
    errorLogic.onReconnect();
    pass(afterMs, 1000);
    errorLogic.onFatalError('Disconnect');
    if (errorLogic.isReConnect) errorLogic.lastConnect();
    // Only a living server answers the line that was tried. Then the first loss is enough for the
    // question, without the answer it takes the third.
    if (lives) FakeWebSocket.last.open();
    pass(3000, 1000);
    if (loss === losses) {
      expect([errorLogic.isReConnect, errorLogic.isCovered]).toEqual([false, true]);
      // The cover is the topmost child of the stage. Its button has to set the reconnecting going
      // again, otherwise the player would be shut out.
      (stage.getChildAt(stage.numChildren - 1) as DisconnectView).__btnUpdate.event(Events.click);
      expect(errorLogic.isReConnect).toBe(true);
      break;
    }
  }
  stage.removeChildren();
});

// A purchase is asked with choose and may have cost something, so an unanswered one is told of. A
// prize asked with once can be taken again, and nothing is said.
test.each([
  { name: 'bought, not answered', ask: choose, answers: 0, told: 1 },
  { name: 'bought and answered', ask: choose, answers: 1, told: 0 },
  { name: 'a prize, still there to be taken', ask: once, answers: 0, told: 0 },
])('who is back after a lost line reads once what it may have cost him: $name', ({ ask, answers, told }) => {
  const { errorLogic } = Logics;
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  Object.assign(Game, { server: { connected: true, close() {} }, commander: { utilCommon: { queryClientText() {} } } });
  // Runs at once what would otherwise wait until the map is seen.
  Object.assign(Logics.mapLogic, { whenSeen: (then: () => void) => then() });
  Logics.execute = vi.fn();
  Object.assign(errorLogic, { isReConnect: true });
  // Bytes 6 and 7 carry the number of the message, low byte first. The last two hold the case's
  // own figures, so the messages of the three cases differ.
  ask(() => void letOut(Uint8Array.of(0, 0, 0, 0, 0, 0, Commands.MSG_MALL & 0xff, Commands.MSG_MALL >> 8, answers, told)));
  for (let i = 0; i < answers; i++) onAnswer(Commands.MSG_MALL);
  // The line was dead for a while before anybody noticed.
  pass(60_000, 1000);
  // Tips from before the loss do not count.
  tips.mockClear();
  // The error comes twice and so does the return, yet the player may read his tip only once.
  for (let i = 0; i < 2; i++) errorLogic.onFatalError('IOError');
  expect(Logics.execute).toHaveBeenCalledWith(WorldEvent.onServerClose);
  for (let i = 0; i < 2; i++) errorLogic.onReconnect();
  expect(tips).toHaveBeenCalledTimes(told);
  tips.mockRestore();
});

/** His line is lost, and the view that says so stands there. */
function loseLine(tried: () => void): ReConnectView {
  Object.assign(Common, { hotKeyMgr: { disableAll() {}, enableAll() {} } });
  Object.assign(Game, { server: { socketStatus: SocketStatus.closed } });
  // The attempt itself is replaced by tried, so the caller sees when the view asks without a
  // connection being made.
  Object.assign(Logics.errorLogic, { isReConnect: true, lastConnect: tried });
  return stage.addChild(new ReConnectView());
}

test('whose line is lost asks after 3 s, then every 3 to 6 s for as long as it takes', () => {
  const begun = performance.now();
  const asked: number[] = [];
  const view = loseLine(() => void asked.push(Math.round((performance.now() - begun) / 1000)));
  pass(600_000, 1000);
  view.destroy();
  // The first pause runs from the loss itself, since there is no earlier attempt to subtract.
  const pauses = asked.map((at, i) => at - (asked[i - 1] ?? 0));
  expect([pauses[0], Math.min(...pauses), Math.max(...pauses)]).toEqual([3, 3, 6]);
  // Still asking in the last ten seconds of ten minutes: the attempts do not run out.
  expect(asked.at(-1)).toBeGreaterThan(590);
});

// After ten minutes of regular attempts the count is cleared. Within the next 2 s, less than the
// shortest regular pause of 3 s, there must be exactly one.
test.each([Events.online, Events.visibility])('who has a network again, or looks again, is back at once: %s', (event) => {
  const tried = vi.fn();
  const view = loseLine(tried);
  pass(600_000, 1000);
  tried.mockClear();
  stage.event(event);
  pass(2000, 1000);
  view.destroy();
  expect(tried).toHaveBeenCalledTimes(1);
});

test('whose login is refused after the server was away soon reads how a fresh page may help, and is still let in when it will', () => {
  const { errorLogic } = Logics;
  const view = loseLine(() => undefined);
  pass(600_000, 1000);
  // From here on the server is back but refuses each login, which adds to the refusals that
  // errorLogic counts.
  errorLogic.lastConnect = () => void Common.evtMgr.dispatch(StartEvent.server_error, -1);
  pass(140_000, 1000);
  // The button is offered, but the attempts go on: nomoreReconnect would also shut out a player
  // whose login works a little later.
  expect([errorLogic.nomoreReconnect, view.__btnUpdate.visible]).toEqual([false, true]);
  errorLogic.lastConnect = vi.fn();
  // Attempts may be rarer by now; one within 70 s is enough.
  pass(70_000, 1000);
  view.destroy();
  expect(errorLogic.lastConnect).toHaveBeenCalled();
});

test('an order is made where somebody takes it; else the player reads that he has to recharge elsewhere', async () => {
  const fetched = vi.fn(() => Promise.resolve(Response.json({ code: 0, data: {} })));
  vi.stubGlobal('fetch', fetched);
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue(undefined);
  await apkBuyDirect(300, 'Ngọc', 5);
  // Without an address to order from, no request goes out and the player gets a tip instead.
  expect([fetched.mock.calls.length, told.mock.calls.length]).toEqual([0, 1]);
  const flashpay = vi.fn();
  // The three figures are requests sent, tips shown and calls of flashpay. Each row has exactly
  // one of them: an order needs takesOrders or a native shell, and a page with flashpay takes the
  // matter over itself.
  for (const [around, ...expected] of [
    [{}, 0, 1, 0],
    [{ flashvars: { mobile_host: 'https://pay.example', takesOrders: 1 } }, 1, 0, 0],
    [{ nativeRuntime: { os: 'iOS', create: () => null } }, 1, 0, 0],
    [{ flashpay }, 0, 0, 1],
  ] as const) {
    for (const mock of [fetched, told, flashpay]) mock.mockClear();
    // What the case brings is spread last, so its own flashvars win over the plain ones.
    for (const [name, value] of Object.entries({ fetch: fetched, flashvars: { mobile_host: 'https://pay.example' }, ...around })) vi.stubGlobal(name, value);
    // Not awaited: the request is counted as soon as the call returns, so it has to be sent
    // without a delay.
    buyDirect(300, 'Ngọc', 5);
    expect([fetched, told, flashpay].map(({ mock }) => mock.calls.length)).toEqual(expected);
    vi.unstubAllGlobals();
  }
});

// On channel 1001 the gifts need both jade and no payment so far. On 1008 neither matters: without
// jade and with a payment he is still led there.
test.each([
  { channel: 1001, jade: 1, paid: 0, leads: 'to the gifts for who pays first' },
  { channel: 1001, jade: 1, paid: 1, leads: 'to the page' },
  { channel: 1001, jade: 0, paid: 0, leads: 'to the page' },
  { channel: 1008, jade: 0, paid: 1, leads: 'to the gifts for who pays first' },
])('on channel $channel who has $jade jade and has paid $paid is led $leads', ({ channel, jade, paid, leads }) => {
  vi.spyOn(Game.webParam, 'channelKey', 'get').mockReturnValue(channel);
  const led: string[] = [];
  vi.stubGlobal('flashpay', () => led.push('to the page'));
  // Any other window would be noted with its number, so that a wrong one shows in the comparison.
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockImplementation(
    (fun) => void led.push(fun === GameFunNumber.SHOUCHONGFULI ? 'to the gifts for who pays first' : String(fun)) as never,
  );
  vi.spyOn(Logics.daBaoBiLogic, 'curQuota', 'get').mockReturnValue(100 * jade);
  vi.spyOn(Logics.vipCardLogic, 'rmbRecharge', 'get').mockReturnValue(paid);
  gotoPay();
  opened.mockRestore();
  expect(led).toEqual([leads]);
});

// Android takes the values one by one, iOS a method name with a colon and all values in one list.
// The server's number 7 arrives as text in both.
test.each([
  { os: 'Android', bridge: 'demo.JSBridge', told: ['payment', 'p', 'o', '7', 'x'] },
  { os: 'iOS', bridge: 'JSBridge', told: ['payment:', ['p', 'o', '7', 'x']] },
])('the shell on $os is told package, order, server and the rest, in this order', async ({ os, bridge, told }) => {
  vi.stubGlobal('fetch', async () => Response.json({ code: 0, data: { packageId: 'p', orderId: 'o', serverId: 7, otherData: 'x' } }));
  vi.stubGlobal('flashvars', { mobile_host: 'https://pay.example' });
  const call = vi.fn();
  // Only the name that fits the system yields a bridge; asking for the other gives null and
  // nothing would be told.
  vi.stubGlobal('nativeRuntime', { os, create: (name: string) => (name === bridge ? { call } : null) });
  await apkBuyDirect(300, 'Ngọc', 5);
  // Without values both shells get the bare name, on iOS without colon and list.
  NativeBridge.call('exit');
  expect(call.mock.calls).toEqual([told, ['exit']]);
});

test('a newer game is told of after a lost line, also to whom the first record did not reach', async () => {
  const { errorLogic } = Logics;
  const asked = vi.spyOn(LoadManager.Inst(), 'loadJson').mockImplementation((_path, _caller, told) => {
    const session = Session.request();
    // Each request uses up the next entry of published, which is filled further down, before the
    // first request is made.
    const record = published.shift();
    if (record) (told as (task: unknown) => void)({ content: { version: record } });
    else queueMicrotask(() => session.event(Events.error));
    return session;
  });
  const tip = vi.spyOn(errorLogic, 'showRefreshTip').mockReturnValue();
  // The empty entry fails, and the retry after 10 s notes version 1. The next 1 is no news, and 3
  // is what the manifest already holds. Only 2 differs from both and brings the tip, at the fifth
  // request.
  const published = ['', '1', '1', '3', '2'];
  errorLogic.noteVersion();
  await Promise.resolve();
  vi.advanceTimersByTime(10_000);
  frames.step(10_000);
  errorLogic.checkVersion();
  // What is new for the record may be what the page has had all the time.
  LoadManager.manifest = { version: 3 };
  errorLogic.checkVersion();
  LoadManager.manifest = {};
  expect([asked.mock.calls.length, tip.mock.calls.length]).toEqual([4, 0]);
  errorLogic.checkVersion();
  expect(tip).toHaveBeenCalledOnce();
  asked.mockRestore();
});

test.each([
  { status: 200, covers: 0 },
  { status: 404, covers: 1 },
])('a script is missing, and the main one answers $status: $covers covers say that a newer game is out', async ({ status, covers }) => {
  const asked = vi.fn(async (_url: string, _options: RequestInit) => new Response('', { status }));
  for (const [name, value] of Object.entries({ fetch: asked, baseurl: 'cdn/', bundle: 'js/G.js' })) vi.stubGlobal(name, value);
  const before = stage.numChildren;
  for (let i = 0; i < 2; i++) await Logics.errorLogic.checkScripts();
  // The flag is set back because errorLogic is shared, and with it set a later case might get no
  // cover.
  Logics.errorLogic.isOutdated = false;
  // Two checks, yet one cover at most. The address is baseurl and bundle joined as they are.
  expect([asked.mock.calls[0][0], stage.numChildren - before]).toEqual(['cdn/js/G.js', covers]);
  stage.removeChildren(true);
});

test('who has read on the web site why the game has ended still finds the way back into it', () => {
  const open = vi.fn();
  vi.stubGlobal('open', open);
  Game.webParam.website_url = 'http://127.0.0.1/news';
  const cover = new DisconnectView();
  stage.addChild(cover);
  cover.__btnUrl.event(Events.click);
  // The news opens elsewhere and the cover stays, since it holds the way back into the game.
  expect([open.mock.calls[0][0], cover.onStage]).toEqual(['http://127.0.0.1/news', true]);
  cover.destroy();
});

// The limit is 18,000 s, five hours, and belongs to the time that is still allowed; one second
// more ends it. Fighting is held in both cases, because the cover stands there either way.
test.each([
  { seconds: 18_000, goesOn: true },
  { seconds: 18_001, goesOn: false },
])('a minor loses the line after $seconds s of play; he comes back: $goesOn. Behind the cover he fights nobody', ({ seconds, goesOn }) => {
  Object.assign(Common, { hotKeyMgr: { disableAll: () => undefined, enableAll: () => undefined } });
  Object.assign(Game, { server: { close: () => undefined } });
  Object.assign(Game.player, { id: 7, adult: 0, onLineTime: seconds });
  const { driverLogic, errorLogic } = Logics;
  errorLogic.onFatalError('Disconnect');
  expect([errorLogic.isReConnect, driverLogic.isHeld('fight')]).toEqual([goesOn, true]);
  stage.removeChildren(true);
});

test('the loading time is what the player has waited, also where the device shows another time than the server', () => {
  const { mainLogic, progressLogic } = Logics;
  mainLogic.uploadTARecord = vi.fn();
  // A bare object takes the place of the entry screen, as only the time between enterGame and
  // clearEnterGame matters here.
  progressLogic._enterGameView = { showFirst: () => undefined, destroy: () => undefined } as never;
  progressLogic.enterGame(Session.request());
  vi.advanceTimersByTime(12_200);
  // The server's clock is an hour ahead. Taken from it, the waiting time would be 3,600 s too
  // long; the right one is 12.2 s, rounded up to 13.
  TimerManager.Inst().serverTime = Date.now() + 3_600_000;
  progressLogic.clearEnterGame();
  expect(mainLogic.uploadTARecord).toHaveBeenCalledWith(6, ['loading_time'], [13]);
});

test('the bars tell how far he is, and never go back: the entry screen goes on where the page\'s own bar has ended', () => {
  testScreens();
  vi.stubGlobal('cameSoFar', 0.4);
  const [files, map, next] = [Session.request(), Session.request(), Session.request()];
  const entry = new EnterGameView();
  // The filled part in percent, read from the clipping of the bar, whose width counts without 20
  // units.
  const part = (): number => Math.round((100 * entry.__imgBar.clipRect!.width) / (entry.__imgBar.width - 20));
  entry.showFirst(files);
  const steps: readonly (() => unknown)[] = [
    () => files.event(Events.progress, 0.5),
    () => files.event(Events.complete, files),
    () => Common.evtMgr.dispatch(ModuleEvent.shaderloading, 0.5),
    () => Common.evtMgr.dispatch(ModuleEvent.shaderloading, 0.25),
    () => entry.showSecend(map),
    () => map.event(Events.progress, 0.5),
  ];
  // The step runs first and the bar is read after it, since the elements of a list are evaluated
  // in order; only the second is kept.
  const told = steps.map((step) => [step(), `${part()}: ${entry.tips.text}`][1]);
  // The shader's figure falls from 0.5 to 0.25 while the bar stays at 70, and the start of the
  // map's loading does not throw it back either.
  expect(told).toEqual([
    '50: Đang tải tài nguyên game', '50: Đang tải tài nguyên game', '70: Đang tải dữ liệu…', '70: Đang tải dữ liệu…', '70: Đang tải tài nguyên game',
    '88: Đang tải game, tiến độ hiện tại: 88%!',
  ]);
  entry.destroy();
  const way = new ProgressView();
  way.show(next, null, null, undefined, 'Côn Lôn');
  next.event(Events.progress, 0.4);
  expect([way.__text.text, way.__bar.value]).toEqual(['Đang tới Côn Lôn, 40%', 0.4]);
  way.destroy();
});

test('whose figure does not come is let in all the same', () => {
  testScreens();
  Object.assign(Logics.mapLogic, { _player: { hasFigure: false } });
  const map = Session.request();
  const entry = new EnterGameView();
  entry.showFirst(Session.request());
  entry.showSecend(map);
  map.event(Events.complete, map);
  // The waits add up: after 24 s the entry screen still stands, after 26 s it has gone although
  // the figure never came.
  const waits = [24, 2].map((seconds) => {
    pass(1000 * seconds, 1000);
    return entry.onStage;
  });
  entry.destroy();
  expect(waits).toEqual([true, false]);
});

test('a file that cannot be had keeps nobody under the cover, and a cover that goes leaves the next load covered', async () => {
  testScreens();
  vi.spyOn(Loader, 'load').mockImplementation((url, _kind, done) => {
    // One file is lost and the others are there; the answer comes after load has returned, as from
    // a real network.
    queueMicrotask(() => done(url === 'lost.png' ? null : []));
    return () => undefined;
  });
  const entry = new EnterGameView();
  Object.assign(Logics.mapLogic, { _player: undefined });
  entry.showFirst(Session.request());
  entry.showSecend(LoadManager.Inst().load2DTexture(['lost.png', 'there.png']));
  const way = new ProgressView();
  const [done, gone] = [vi.fn(), vi.fn()];
  way.show(LoadManager.Inst().load2DTexture(['lost.png', 'there.png']), null, done, gone);
  await passAll(100);
  // The load counts as done despite the lost file. The view stays up until the function that it
  // has handed to gone is called.
  expect([done.mock.calls.length, gone.mock.calls.length, way.onStage, entry.onStage]).toEqual([1, 1, true, false]);
  way.show(Session.request(), null, null);
  // This function belongs to the first load. Called late, when the second load is already shown,
  // it must not take the cover away.
  (gone.mock.calls[0][0] as () => void)();
  expect(way.onStage).toBe(true);
  way.destroy();
  vi.mocked(Loader.load).mockRestore();
});

test('features wait for the first steps, and for the day of the server\'s life, which they ask for at once', () => {
  const { progressLogic } = Logics;
  const load = vi.fn();
  TimerManager.Inst().openServerTime = 0;
  // The list of waiting loads is emptied, so that nothing left from other cases runs along.
  progressLogic['later'] = [];
  progressLogic.afterFirstSteps(load);
  // He has taken his first steps, but the day is still unknown at 0, so the load stays in the list
  // until server_time_init.
  progressLogic['arrive']();
  expect(load).not.toHaveBeenCalled();
  Common.evtMgr.dispatch(ModuleEvent.server_time_init);
  expect(load).toHaveBeenCalledTimes(1);
  // Steps and day are both behind him: the load runs at once.
  progressLogic.afterFirstSteps(load);
  expect(load).toHaveBeenCalledTimes(2);
  // Who has heard of the day before he walks waits for nothing more.
  TimerManager.Inst().openServerTime = 2_603_011_530;
  progressLogic['later'] = [load];
  progressLogic['arrive']();
  expect(load).toHaveBeenCalledTimes(3);
  // Nor does anybody wait for ever for a server that doesn't tell.
  TimerManager.Inst().openServerTime = 0;
  progressLogic['later'] = [load];
  const waits = vi.spyOn(Common.timMgr, 'setTimeout').mockReturnValue(0);
  progressLogic['arrive']();
  // The timeout is caught instead of waited for. Its first argument is the object that the
  // function has to be called on.
  const [caller, goOn] = waits.mock.lastCall!;
  waits.mockRestore();
  (goOn as () => void).call(caller);
  expect(load).toHaveBeenCalledTimes(4);
});

test('what can wait comes after a look around: on a slow device once its pictures have come smoothly, or after a while', () => {
  const { mainLogic, progressLogic } = Logics;
  mainLogic.uploadTARecord = vi.fn();
  TimerManager.Inst().openServerTime = 2_603_011_530;
  // 20 pictures a second still count as quick and wait no longer than 60 do; 19 makes the load
  // come 4 s later.
  const waits = [60, 20, 19].map((fps) => {
    const load = vi.fn();
    vi.spyOn(Common.timMgr, 'fps', 'get').mockReturnValue(fps);
    progressLogic._enterGameView = { showFirst: () => undefined, destroy: () => undefined } as never;
    progressLogic.enterGame(Session.request());
    progressLogic.clearEnterGame();
    progressLogic.afterFirstSteps(load);
    let ms = 0;
    // Time goes in half seconds, so the results are rounded up to the next half.
    for (; !load.mock.calls.length && ms < 10_000; ms += 500) pass(500, 20);
    return ms / 1000;
  });
  expect(waits).toEqual([1.5, 1.5, 5.5]);
});

describe('the second stage', () => {
  test('a stand-in that the launcher got broken is fetched anew', async () => {
    // The first answer is empty, the second a valid pack. Each fetch takes one away, so the model
    // can only appear if the file is asked for a second time.
    const files = [new ArrayBuffer(0), packArrays({ head: { nodes: [], materials: [], clips: [] }, arrays: {} }).buffer];
    vi.stubGlobal('fetch', async () => ({ ok: true, headers: new Headers(), arrayBuffer: () => files.shift() }));
    Object.assign(Common, { ldrMgr: LoadManager.Inst(), cacheMgr: { replaceRole: null } });
    // Leaves the empty file with Loader, as the launcher would have done.
    await new Promise((done) => { Loader.load('res/actors/replace/SampleScene.lh', 'buffer', done); });
    new AssetLoad();
    Logics.mainLogic._assetPreLoad['loadStandIn']();
    // With fake timers waitFor moves the clock itself between its attempts, so the loading goes
    // on.
    await vi.waitFor(() => expect(Common.cacheMgr.replaceRole).toBeInstanceOf(Model), { timeout: 20_000 });
  });

  test('is complete with files, tables, module tables and scene, in any order', () => {
    const { mainLogic } = Logics;
    Object.assign(Game, { server: undefined });
    Logics.progressLogic.afterFirstSteps = vi.fn();
    mainLogic.launch = vi.fn();
    // The second 8 stands for a part that reports twice. Parts are marked and not counted: four
    // reports are in, but 16 is still missing.
    for (const bits of [2, 8, 32, 8]) mainLogic.loadSecondComplete(bits);
    expect(mainLogic.launch).not.toHaveBeenCalled();
    mainLogic.loadSecondComplete(16);
    // The last part reports again after everything is complete and must not open a second line.
    mainLogic.loadSecondComplete(16);
    expect(mainLogic.launch).toHaveBeenCalledTimes(1);
  });

  // The whole name decides: res_textures.json begins like the tables but is of no kind, which is
  // 0.
  test.each([
    ['res.json', PackageKind.tables],
    ['modules_res.json', PackageKind.moduleTables],
    ['res_textures.json', 0],
    ['dirtyword.json', PackageKind.words],
  ])('%s is kind %i', (name, kind) => expect(kindOf(name)).toBe(kind));

  test('tables are walked by ascending id, also above 32 bits; a broken one is named', () => {
    const tables = new AssetJson();
    // The language itself puts small whole numbers first, in ascending order, but keeps keys
    // beyond 32 bits as they were inserted. The two long ids therefore stand in the wrong order
    // here, and setJson has to sort them.
    tables.setJson('mall', '{"4500000000002":{},"4500000000001":{},"7":{}}');
    expect(Object.keys((tables as unknown as { mall: object }).mall)).toEqual(['7', '4500000000001', '4500000000002']);
    expect(() => tables.setJson('map', '{"1":')).toThrow('map is no JSON');
  });

  test('tables that come after the role count in its totals', () => {
    const tables = new AssetJson();
    Object.assign(Game, { jsons: tables });
    Game.player.level = 1;
    // Taken before the tables come and read again afterwards: the same object must show the new
    // total, not a zero kept from the first reading.
    const { playerLevelAttribute } = Logics.playerLogic;
    expect(playerLevelAttribute.life).toBe(0);
    tables.setZip(PackageKind.tables, '{"levupexp":{"1":{"id":1,"life":1000}}}');
    expect(playerLevelAttribute.life).toBe(1000);
  });
});
