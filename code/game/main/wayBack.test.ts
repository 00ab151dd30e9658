/*
 * Plays a whole loss of the line in fake time: `openPage` brings a player into the game, a case
 * changes `around` and breaks the line, and `diary` writes down what he reads until he plays again
 * or the page is loaded anew. `Line` is the server's side and answers as `around` says at that
 * moment. The counters and lists at the top are shared by all tests and are reset in `openPage`,
 * so that has to come first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LoadManager } from '#core/LoadManager';
import { Session } from '#core/Session';
import { StartEvent } from '#core/StartEvent';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { storage } from '#engine/storage';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { Commands } from '#game/net/Commands';
import { connectRequest } from '#game/net/LoginRecords';
import { isPlayedElsewhere, playHere } from './otherWindows';
import { ServerPeer } from '#game/net/ServerPeer';
import { FakeWebSocket, setLogic, testConnection } from '#game/net/testClient';

// What a player reads whose line is lost, and where his next press leads: the same, whatever he has been through on this page.

const BACK = 'Đang kết nối lại, xin đừng đóng trò chơi.';
/**
 * What stands in brackets is no part of the game's sentence: `look` adds the label of the button,
 * so a changed label fails the test as well.
 */
const PUSHED_OUT =
  'Bạn vừa vào lại thì kết nối lại bị ngắt: mạng yếu, hoặc nhân vật đang được chơi trên thiết bị khác. Muốn chơi tiếp ở đây, hãy nhấn Thử lại. [Thử lại]';
const REFUSED = 'Máy chủ chưa nhận đăng nhập: có thể đang bảo trì, hoặc phiên đăng nhập đã hết hạn. [Tải lại]';
const ENDED = 'Kết nối với máy chủ đã kết thúc. Hãy tải lại trò chơi để tiếp tục, hoặc đến trang chủ để xem thông báo. [Tải lại]';
const KEPT_OUT =
  'Máy chủ không cho vào lại: nhân vật đang được chơi trên thiết bị khác, hoặc tài khoản đang bị khóa. Muốn chơi tiếp ở đây, hãy tải lại trò chơi. [Tải lại]';
const ELSEWHERE = 'Nhân vật của bạn đang chơi ở một cửa sổ khác. Muốn chơi tiếp ở đây, hãy tải lại trò chơi. [Tải lại]';
const NEWER = 'Hãy tải lại trò chơi để cập nhật. [Tải lại]';
/** Nothing lies over the game any more, and he does what he did before. */
const PLAYS = 'plays';
const FIGHTS = 'fights again';
const PAGE_ANEW = 'page anew';

/** Longer than it takes to notice a silent server, and than the longest pause between two tries. */
const READS_S = 100;
const MOST_S = 1500;
/**
 * Made of the server set in `openPage` and the id of the test's player, as `otherWindows` builds
 * its key. If either changes, the cases about another window would set a mark that nobody reads.
 */
const PLAYED_IN = 'playedIn:3:77';
/** So a server ends the line of somebody whom it sends away. */
const FAREWELL = { wasClean: true, code: 1000 };

/** What is around the page: the game server, the code of a login, the version that is published. */
const fine = { server: 'lets in' as 'lets in' | 'is away' | 'only talks' | 'is silent', login: 0, version: '1' };
const around = { ...fine };
const reload = vi.fn();
const fights: string[] = [];
/** What he has left off since the line was lost. */
const leftOff = new Set<string>();
/** How often the keys were taken from him and not given back. */
let locks = 0;
/** How many lines were opened since his was lost. */
let opened = 0;

class Line extends FakeWebSocket {
  /** Who greets it as one who comes back is let in as such. */
  private isBack = false;
  /**
   * The peer reads what the game sends. The connect request has to arrive while the line opens,
   * since `answer` looks at `isBack` right after that.
   */
  readonly peer = new ServerPeer((bytes) => this.receive(bytes), (command, body) => {
    if (command === Commands.MSG_CONNECT) this.isBack = connectRequest.read(body).connectType === 1;
  });

  constructor(url: string) {
    super(url);
    this.onsend = (bytes) => this.peer.receive(bytes);
    opened += 1;
    setTimeout(() => this.answer(), 100);
  }

  /**
   * Runs 100 ms after the line was made. If the game has given the line up by then, it must not
   * open any more.
   */
  private answer(): void {
    if (this.readyState !== 0) return;
    if (around.server === 'is away') {
      this.onerror?.({});
      this.close();
      return;
    }
    this.open();
    this.talk();
    // A server that "only talks" gets as far as this: its line is open and its ticks arrive, but
    // nobody is let in. For one who comes back the map counts as changing for three seconds, so a
    // fight begun too early is found out in `autoStart`.
    if (around.server !== 'lets in' || !this.isBack) return;
    const { mapLogic } = Logics;
    mapLogic.changeMaping = true;
    setTimeout(() => { mapLogic.changeMaping = false; }, 3000);
    Logics.errorLogic.onReconnect();
  }

  private talk(): void {
    if (this.readyState !== 1) return;
    if (around.server !== 'is silent') this.peer.tick();
    setTimeout(() => this.talk(), 5000);
  }

  /** A browser waits for the other end's farewell before it tells that a line is closed. */
  override close(): void {
    // State 2 is "closing": `onclose` is not called, so the game has to go on without hearing that
    // its line is closed.
    if (around.server === 'is silent') this.readyState = 2;
    else super.close();
  }

  /**
   * Ends the line from the server's side. An empty farewell is a break, `FAREWELL` a clean end;
   * the game treats the two differently, as the cases with `lostAgain` show.
   */
  end(farewell: object): void {
    this.readyState = 3;
    this.onclose?.(farewell);
  }
}

const line = (): Line => FakeWebSocket.last as Line;

async function play(seconds: number): Promise<void> {
  for (let i = 0; i < seconds; i++) {
    pass(1000, 1000);
    // What the server says comes between two frames.
    await Promise.resolve();
  }
}

/** The longest text of the cover on top is what he has to read; its button leads on. */
function look(): { says: string; button?: Button } {
  // Of the stage only the topmost child is read, and of that only visible parts. The inside of a
  // button is not visited, so its label never counts as the text. With nothing to read the answer
  // is `PLAYS`, or a complaint if the keys are still locked.
  let says = '';
  let button: Button | undefined;
  const visit = (node: Sprite): void => {
    if (!node.visible) return;
    if (node instanceof Button) button = /(Thử|Tải) lại/.test(node.label) ? node : button;
    else if (node instanceof Text) says = node.text.length > says.length ? node.text : says;
    else node.children.forEach(visit);
  };
  if (stage.numChildren) visit(stage.getChildAt(stage.numChildren - 1)!);
  return { says: says && button ? `${says} [${button.label}]` : says || (locks ? 'plays without keys' : PLAYS), button };
}

/** What he reads, one after the other, until he plays again; a button that stays he presses. */
async function diary(): Promise<string[]> {
  const pages: string[] = [];
  let since = 0;
  for (let now = 0; now < MOST_S; now++) {
    const { says, button } = look();
    // A page is written down when it differs from the last one. Before the first entry the
    // comparison is with `PLAYS`, so the quiet time before a cover appears leaves no entry.
    if (says !== (pages.at(-1) ?? PLAYS)) {
      pages.push(says);
      since = now;
    }
    // Once something was read, more than six seconds of play end the diary; that outlasts the
    // three of the changing map, so the fight begun after them is included. If nothing was read
    // yet it waits over 100 seconds, because a silent server is noticed late.
    if (says === PLAYS && now - since > (pages.length ? 6 : READS_S)) return [...pages, ...fights.splice(0)];
    // A page with a button is left alone for 100 seconds and then pressed once. Whatever the game
    // can mend by itself within that time is therefore seen without a press.
    if (button && now - since === READS_S) {
      button.event(Events.click);
      if (reload.mock.calls.length) return [...pages, PAGE_ANEW];
    }
    await play(1);
  }
  return [...pages, 'waits for ever'];
}

/** A page on which somebody plays. */
async function openPage(): Promise<void> {
  testConnection();
  locks = 0;
  Object.assign(Common, { hotKeyMgr: { disableAll: () => { locks += 1; }, enableAll: () => { locks -= 1; } } });
  Object.assign(Game.webParam, { server: 3, platform: 1, accountId: 'lan' });
  storage.remove(PLAYED_IN);
  reload.mockClear();
  Object.assign(around, fine);
  Common.trackMgr = { trackEvent() {}, trackInTime() {} } as never;
  // Stands for the login service: code 0 leads on to opening a line, a refusal such as -1 comes as
  // `server_error`. `around.login` is read at the time of the request, so a case can change it
  // between two tries.
  Common.evtMgr.listen(StartEvent.LOGIN_PHP, null, () => {
    if (around.login) Common.evtMgr.dispatch(StartEvent.server_error, around.login);
    else Common.evtMgr.dispatch(StartEvent.LUNCH_SOCKET, 1);
  });
  Object.assign(Logics.storyLogic, { player: { stopMoving: () => leftOff.add('walking') } });
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  setLogic('autoFightLogic', {
    isBrokenOff: true, strikesBack: true, stop: () => leftOff.add('fighting'),
    autoStart() {
      // Under a cover he is held all the same.
      if (Logics.errorLogic.isCovered) return;
      fights.push(Logics.mapLogic.changeMaping ? 'fights where no map is' : FIGHTS);
    },
  });
  Object.assign(Game, { server: undefined, loginOK: true, enterMapOk: true });
  Logics.mainLogic.launch();
  Logics.errorLogic.noteVersion();
  // The start itself may begin fights and open lines. It gets 100 seconds to settle, and what was
  // noted meanwhile is thrown away, so that the lists tell of the loss alone.
  await play(READS_S);
  fights.length = 0;
  leftOff.clear();
  opened = 0;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('WebSocket', Line);
  vi.stubGlobal('forceReload', reload);
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  for (const level of ['warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  // Answers at once, with the version published at that moment; a case makes a newer game appear
  // by changing `around.version`.
  vi.spyOn(LoadManager.Inst(), 'loadJson').mockImplementation((_path, _caller, told) => {
    (told as (task: object) => void)({ content: { version: around.version } });
    return Session.request();
  });
});
// The game's line is closed while time is still faked, and the covers are removed, or `look` would
// read the last test's cover in the next one.
afterEach(() => {
  Game.server.close();
  stage.removeChildren(true);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

interface Case {
  fails: string;
  how(): void | Promise<void>;
  tells: readonly string[];
}

/** The line breaks, and around the page is another world. */
const lost = (change: Partial<typeof fine>) => (): void => {
  // The change comes before the end of the line, so the first try to come back already meets it.
  Object.assign(around, change);
  line().end({});
};
/** In a few minutes all is well again. */
const lostFor = (change: Partial<typeof fine>) => (): void => {
  // The trouble lasts 200 seconds, longer than a page with a button is left unpressed and well
  // within the 1500 of a diary. Any other page shown meanwhile would be in the list.
  lost(change)();
  setTimeout(() => Object.assign(around, fine), 200_000);
};
/** Whoever comes back is lost again soon. */
const lostAgain = (times: number, farewell: object) => async (): Promise<void> => {
  // Checks the first `times` losses here and leaves one more to the diary of the test. So
  // `lostAgain(3, {})` makes four losses, and the `tells` of its case belong to the fourth.
  for (let i = 0; i < times; i++) {
    line().end(farewell);
    expect(await diary()).toEqual([BACK, PLAYS, FIGHTS]);
  }
  line().end(farewell);
};

const passing: readonly Case[] = [
  { fails: 'the line breaks', how: lost({}), tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the server is away', how: lostFor({ server: 'is away' }), tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the server takes the line, and lets nobody in', how: lostFor({ server: 'only talks' }), tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the server falls silent', how: () => {
    // The line is not ended here: the ticks merely stop, and the game must find out by itself.
    around.server = 'is silent';
    setTimeout(() => Object.assign(around, fine), 80_000);
  }, tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the login service gives no readable answer', how: lostFor({ login: NaN }), tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the login service is busy', how: lostFor({ login: -10 }), tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the login service refuses everybody for a minute', how: () => {
    // The same code as in "his login has run out", but gone after 60 seconds. The button would be
    // pressed after 100, so the game has to come back without it.
    lost({ login: -1 })();
    setTimeout(() => Object.assign(around, fine), 60_000);
  }, tells: [BACK, REFUSED, PLAYS, FIGHTS] },
  { fails: 'what comes is no packet', how: () => line().receive(new Uint8Array(64)), tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'the page fell behind, and has dropped packets', how: async () => {
    Game.server.paused = true;
    for (let i = 0; i <= 5000; i++) line().peer.write(Commands.MSG_TEMPORALMINE, (body) => body.writeByte(0));
    await play(1);
    Game.server.paused = false;
  }, tells: [BACK, PLAYS, FIGHTS] },
  { fails: 'another device comes in with his account', how: lostAgain(1, FAREWELL), tells: [BACK, PUSHED_OUT, BACK, PLAYS, FIGHTS] },
  { fails: 'the line breaks again and again', how: lostAgain(3, {}), tells: [PUSHED_OUT, BACK, PLAYS, FIGHTS] },
];
/**
 * From these the game does not come back by itself: the button stays until it is pressed, and the
 * press loads the page anew.
 */
const final: readonly Case[] = [
  { fails: 'his login has run out', how: lost({ login: -1 }), tells: [BACK, REFUSED, PAGE_ANEW] },
  { fails: 'he is let in no more: another device has his role', how: lost({ login: -11 }), tells: [BACK, KEPT_OUT, PAGE_ANEW] },
  { fails: 'he plays on in another window', how: () => {
    storage.set(PLAYED_IN, 'there');
    line().end({});
  }, tells: [BACK, ELSEWHERE, PAGE_ANEW] },
  { fails: 'a minor has played for long enough', how: () => {
    Object.assign(Game.player, { adult: 0, onLineTime: 18_001 });
    line().end({});
  }, tells: [ENDED, PAGE_ANEW] },
  { fails: 'a newer game is out', how: lost({ version: '2' }), tells: [BACK, NEWER, PAGE_ANEW] },
];

test('the window where he plays marks him as its own, and takes nothing but its own mark away when it closes', async () => {
  await openPage();
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  const close = () => page.dispatchEvent(new Event('pagehide'));
  playHere();
  const marks = [isPlayedElsewhere()];
  // Another window's mark must outlive the closing of this one, so he still counts as playing
  // elsewhere. After the second `playHere` the mark is this window's own again, and closing
  // removes it.
  storage.set(PLAYED_IN, 'there');
  close();
  marks.push(isPlayedElsewhere());
  playHere();
  close();
  expect([...marks, storage.get(PLAYED_IN) ?? 'nowhere']).toEqual([false, true, 'nowhere']);
});

test.each([...passing, ...final])('he reads why he does not play, and is led on: $fails', async ({ how, tells }) => {
  await openPage();
  await how();
  expect(await diary()).toEqual(tells);
  // Behind the cover he runs into nothing.
  if (tells[0] === BACK) expect([...leftOff].sort()).toEqual(['fighting', 'walking']);
});

test('while the server is away, the game tries again every five seconds', async () => {
  await openPage();
  lost({ server: 'is away' })();
  await play(60);
  // A refused line fails 100 ms after it is made, and the next is made five seconds after the
  // last: 60 / 5 = 12.
  expect(opened).toBe(12);
});

// In the city he fights again only if a fight was broken off. At 1102 none is needed, as long as
// he strikes back, stands still and talks to nobody.
test.each([
  { who: 'fought in the city', isBrokenOff: true, mapId: MapIdConst.MAINCITY_MAPID, then: [FIGHTS] },
  { who: 'stood in the city', mapId: MapIdConst.MAINCITY_MAPID, then: [] },
  { who: 'stood outside', mapId: 1102, then: [FIGHTS] },
  { who: 'walks already', mapId: 1102, moving: true, then: [] },
  { who: 'will not strike back', mapId: 1102, strikesBack: false, then: [] },
  { who: 'is spoken to', mapId: 1102, isTalking: true, then: [] },
])(
  'he fights again where he did, and where he may be struck: who $who',
  async ({ isBrokenOff = false, strikesBack = true, mapId, moving = false, isTalking = false, then }) => {
    await openPage();
    Object.assign(Logics.autoFightLogic, { isBrokenOff, strikesBack });
    Object.assign(Logics.storyLogic.player!, { moving });
    vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(mapId);
    vi.spyOn(Logics.npcLogic, 'isTalking', 'get').mockReturnValue(isTalking);
    line().end({});
    expect(await diary()).toEqual([BACK, PLAYS, ...then]);
  },
);

test.each([
  { who: 'looks for a name', isWaiting: false, keeps: true },
  { who: 'waits for his role', isWaiting: true, keeps: false },
])('a server that says nothing is given up by who waits for it: $who', async ({ isWaiting, keeps }) => {
  await openPage();
  vi.stubGlobal('lander', { CreatRoleLogic: { Inst: () => ({ isInCreating: true, isWaiting }) } });
  // Held here, since a new try would make `line()` return another one. Given up, this line stays
  // at state 2, as a silent server sends no farewell.
  const first = line();
  around.server = 'is silent';
  await play(READS_S);
  expect(first.readyState === 1).toBe(keeps);
});

test.each(final)('the same whatever has failed before: $fails', async (last) => {
  await openPage();
  // The five final cases begin the round at passing case 0, 2, 4, 6 and 8. Each round still goes
  // through all eleven, in another order, on one and the same page, and ends with the final one.
  const before = final.indexOf(last) * 2;
  for (const { fails, how, tells } of [...passing.slice(before), ...passing.slice(0, before), last]) {
    await how();
    expect(await diary(), fails).toEqual(tells);
    // A calm stretch, so that the next loss does not count as one of the quick repetitions that
    // `lostAgain` makes.
    await play(READS_S);
  }
});
