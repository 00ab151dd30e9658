/*
 * Drives the chat from both ends and checks what comes out. Lines go in through the message logic,
 * either posted as if somebody else had said them or spoken by the player through the sender's
 * rules, and links cut from the shown markup are followed to where they lead. Before each test the
 * game is set up anew, with recorders in place of the chat box, the server's commands and the
 * system tips; most expectations read those or the talks kept by the chat logic. The clock and the
 * platform are not part of that setup, so a test that changes them puts them back itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { heard } from '#game/data/testGame';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { Channel } from './channels';
import type { ChatLine } from './ChatLine';
import { playerWords } from './chatWords';
import { followLink } from './followLink';
import { getLinkString } from './links';

/**
 * Links below rely on what is listed and what is not: map 1105 can be reached, while links to maps
 * 77 and 9 are expected to lead nowhere.
 */
const tables = {
  map: { 1105: { id: 1105, name: 'Côn Lôn Sơn', width: 1, height: 1 } },
  itemtype: { 7: { id: 7, name: 'Thất Tinh Kiếm', color: 4 } }, virtualitem: { 4: { id: 4, name: 'Thỏi Bạc' } },
};
const me = 5;
const lan = { senderId: 9, senderName: 'Lan', level: 30 };
/**
 * The last field packs both coordinates into one number, 184 * 1000 + 62 = 184062, which the
 * visible name writes as 184.62.
 */
const place = '[[fly,Côn Lôn Sơn(184.62),1105,184062]]';
/**
 * The href keeps the fields of the link as they came; the text between the tags is worked out from
 * map and node, so the two can differ.
 */
const placeShown = "<a href='event:fly,Côn Lôn Sơn(184.62),1105,184062'><font color='#6bff1b'><u>Côn Lôn Sơn(184.62)</u></font></a>";

/** What the chat box got, without the channel and the speaker. */
let lines: string[];
/**
 * One entry for each talkTo: channel, receiver, text and send flag.
 */
let sent: unknown[][];
/**
 * Refusals of whispers and of closed channels end here and not among the lines.
 */
let tips: string[];

/** The page is loaded. */
const load = (): void => {
  testScreens(tables);
  Object.assign(Game.player, { id: me, playerName: 'Mai', level: 30 });
  Logics.execute(WorldEvent.initLogin);
  // The recorders below look these variables up when they are called, so a fresh array is enough
  // to forget the test before.
  lines = [];
  // Without a server object the sender skips its check of the connection, so lines can be said;
  // the test of a lost connection sets one.
  Game.server = undefined as never;
  sent = [];
  tips = [];
  // The world channel needs an open function, so without this the sender would turn down every
  // line said there.
  Logics.distributeLogic.isFunctionOpen = () => true;
  Logics.messageLogic.messageView = {
    // Cuts up to the first run of &nbsp;, and then the link of the speaker if there is one, so
    // that expectations hold the words alone.
    onPattern: (_channel, _sender, line) => void lines.push(line.replace(/^.*?(?:&nbsp;)+(?:<a href='event:player.*?<\/a>.&nbsp;)?/, '')),
    appendTagInput() {},
  };
  Logics.messageLogic.showSystemTips = (text) => void tips.push(text);
  // The picks follow the order of talkTo's arguments: 1 is the channel, 5 the receiver, 6 the
  // text, 13 the send flag. A change of that order has to be made here too.
  Game.commander = { message: { talkTo: (...values: unknown[]) => void sent.push([values[1], values[5], values[6], values[13]]) } } as never;
  // The one dirty phrase has eight characters with its space, hence the eight stars expected
  // below.
  Game.wordFilter.init('ngu ngốc');
};
beforeEach(load);
afterEach(() => vi.unstubAllGlobals());

/**
 * Comes from Lan in the world channel unless told otherwise: `more` is spread last and so wins
 * over both.
 */
const say = (text: string, more: Partial<ChatLine> = {}): void => Logics.messageLogic.post({ channel: Channel.world, text, ...lan, ...more });

// In the emotion case /34 after a space becomes a picture while the slash in 24/12 does not. In
// the last case "constructor" is a name that plain objects inherit, so looking up kinds of links
// by name must not take it for a known one.
test.each([
  {
    name: 'markup stays what was typed',
    text: "<span style='font-size:200px'>To</span> &lt;3",
    shown: "&lt;span style='font-size:200px'&gt;To&lt;/span&gt; &lt;3",
  },
  { name: 'colours are the game\'s alone', text: '@{[Quà]-#ff0000||COLOR}', shown: '@{[Quà]-#ff0000||COLOR}' },
  {
    name: 'dirty words are masked, emotions drawn, dates are no emotions',
    text: 'ngu ngốc /34 24/12',
    shown: "******** <img src='emotion/bq_34.png' width='24' height='24'/> 24/12",
  },
  { name: 'a place stands where its name was left', text: `Ở Côn Lôn Sơn(184.62) nhé${place}`, sendFlag: 2, shown: `Ở ${placeShown} nhé` },
  { name: 'whose name was taken out is no link', text: `Ở đâu cũng được${place}`, sendFlag: 2, shown: 'Ở đâu cũng được' },
  {
    name: 'a link says where it leads, whatever was written on it',
    text: '[[fly,Nhận quà,1105,184062]]',
    shown: placeShown.replace('fly,Côn Lôn Sơn(184.62)', 'fly,Nhận quà'),
  },
  { name: 'one that leads nowhere is left out', text: 'đi [[fly,x,77,5]][[item,1,x,abc,0]][[bank,1]][[constructor]]nào', shown: 'đi nào' },
])('from others: $name', ({ text, sendFlag = 0, shown }) => {
  say(text, { sendFlag });
  expect(lines).toEqual([shown]);
});

test('what people say names who has said it, to whomever he speaks, and does not run across the screen', () => {
  const whole: string[] = [];
  // The proxy is what would run a line across the screen. Each line asks for that with
  // needMarqueeText, and still no call may arrive, because a player said it.
  const runs = vi.spyOn(Logics.messageLogic['proxy']!, 'onMessage').mockReturnValue();
  Logics.messageLogic.messageView!.onPattern = (_channel, _sender, line) => void whole.push(line);
  const { current, guild, loud, team, world } = Channel;
  for (const channel of [world, team, guild, loud, current]) say('Chào', { channel, needMarqueeText: true });
  expect([whole.map((line) => line.includes("<a href='event:player,,9,")), runs.mock.calls]).toEqual([[true, true, true, true, true], []]);
});

test('an item in a line leads to that item, and the words around it are still filtered', () => {
  // The id is that of one particular item, 123, apart from its type 7; the link carries the
  // encoded item as well, so it can be shown without being owned.
  const item = Object.assign(Item.fromTypeId(7), { id: 123 });
  say(`ngu ngốc [Vật phẩm,Thất Tinh Kiếm] đây${getLinkString('item', 123, item.typeData.name!, ItemUtils.Encoder(item))}`, { sendFlag: 2 });
  expect(lines[0].replace(/<.*?>/g, '')).toBe('******** [Thất Tinh Kiếm] đây');
  const shown = vi.fn();
  Common.tipsManager.directShow = shown;
  // Takes the link as a click would deliver it, from "event:" up to the quote that closes the
  // href.
  followLink(/event:[^']*/.exec(lines[0])![0]);
  // The tip itself may not be there; the link must not fail for that.
  for (const [, , seen] of shown.mock.calls) expect((seen as Item).itemTypeId).toBe(7);
});

test('the word filter\'s service cleans a line; without its answer the game does', async () => {
  Game.webParam.filter = 'http://filter.test/';
  // In turn a cleaned text, a page that is no JSON though its status is 200, and an error status.
  // The last two must fall back to the game's own filter and not lose the line.
  const answers = [
    Response.json({ ret: 0, text_result_list_: [{ result_text_: 'sạch' }] }),
    new Response('<html>', { status: 200 }),
    new Response('', { status: 503 }),
  ];
  // Hands out one answer per request, in order, so the number of lines said has to match the
  // number of answers queued.
  vi.stubGlobal('fetch', () => Promise.resolve(answers.shift()));
  for (let i = 0; i < 3; i++) {
    say('ngu ngốc thật');
    // Filtering by the service is asynchronous; waiting for each line before saying the next keeps
    // every answer with its own line.
    await vi.waitFor(() => expect(lines).toHaveLength(i + 1));
  }
  // A ret other than 0 refuses the line altogether. If it was the player's own, he is told;
  // nothing is shown in either case.
  answers.push(Response.json({ ret: 1 }));
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  say('ngu ngốc thật', { senderId: Game.player.id });
  await vi.waitFor(() => expect(told.mock.calls).toEqual([[expect.stringContaining('không được phép')]]));
  // Whose line it was not misses nothing.
  answers.push(Response.json({ ret: 1 }));
  // A refused line of somebody else resolves to null, and the count of tips stays at the 1 from
  // before.
  expect([await playerWords({ text: 'ngu ngốc thật', sendFlag: 0, senderId: 9 } as ChatLine), told.mock.calls.length]).toEqual([null, 1]);
  // Without an address the lines are filtered within the game again, and appear at once, as the
  // other tests expect.
  Game.webParam.filter = '';
  expect(lines).toEqual(['sạch', '******** thật', '******** thật']);
});

// Strange signs are counted by code point: two smileys are four UTF-16 units but count as 2, which
// is still allowed, while the four circled letters exceed it. The item's link is cut off before
// counting, so only its bracketed name is judged.
test.each([
  { name: 'Vietnamese with all its marks', text: 'Tối nay săn Giao Long không? Tiếng Việt ơi, đẹp quá!' },
  { name: 'an item of many words', text: `bán [Vật phẩm,Sách Cấp Kỹ Năng]${getLinkString('item', 7, 'Sách Cấp Kỹ Năng', '7 0 ')}`, sendFlag: 2 },
  { name: 'two smileys', text: 'Chào cả nhà 😀😀' },
  { name: '"com" inside a word', text: 'combo này mạnh, ăn cơm đã' },
  { name: 'an address', text: 'vào shopgame.com nhé', refusal: 'Nội dung chứa ký tự hoặc liên kết không được phép' },
  { name: 'an address without a name', text: 'https://1.2.3.4/', refusal: 'Nội dung chứa ký tự hoặc liên kết không được phép' },
  { name: 'signs that disguise letters', text: 'ⓢⓗⓞⓟ', refusal: 'Nội dung chứa ký tự hoặc liên kết không được phép' },
])('the player says $name', ({ text, sendFlag = 0, refusal }) => {
  expect(Logics.messageLogic.sendMessage(Channel.world, 0, text, 0, sendFlag)).toBe(!refusal);
  // A refusal in a public channel is posted where the line would have stood. A line that passes
  // goes to the server and is not shown by the sender itself.
  expect([sent, lines]).toEqual(refusal ? [[], [refusal]] : [[[2000, 0, text, sendFlag]], []]);
});

test('who speaks too fast or repeats himself waits; staff does not', () => {
  let now = 1e9;
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockImplementation(() => now);
  // Moves the clock first and speaks then, so afterMs is the time since the previous attempt,
  // whether that one was refused or not.
  const speak = (text: string, afterMs: number): boolean => {
    now += afterMs;
    return Logics.messageLogic.sendMessage(Channel.world, 0, text);
  };
  // A refused attempt does not start the wait anew: 2999 ms is too early, and 1 ms later the full
  // 3000 since the first line have passed.
  expect([speak('một', 0), speak('hai', 2999), speak('hai', 1)]).toEqual([true, false, true]);
  // Two who talk alone may be quicker, and nobody's words are the game's.
  const whisper = (afterMs: number): boolean => {
    now += afterMs;
    return Logics.messageLogic.sendMessage(Channel.whisper, 9, 'ơi');
  };
  // 1999 ms is short of the whisper's 2000, the next millisecond completes it. The refusal went to
  // the tips, so no talk with partner 9 has come into being.
  expect([whisper(1999), whisper(1), Logics.chatLogic.chatMess[9]]).toEqual([false, true, undefined]);
  now += 1000;
  // He reads why as a line of his own.
  expect(Logics.chatLogic.bigViewInfo[Channel.world].map(({ playerId, content }) => [playerId, content])).toEqual([
    [me, 'Bạn chat quá nhanh, hãy chờ một lát'],
  ]);
  const advert = 'Cần bán linh thạch giá rẻ đây ';
  // The first advert has nothing to be compared with; the next three raise the count of alike
  // lines to 1, 2 and 3, and at 3 the line is refused.
  expect([1, 2, 3, 4].map((i) => speak(advert + i, 3000))).toEqual([true, true, true, false]);
  // The refusal counts as the last time spoken and stretches the gap to 60 s: 59 s is too soon, 60
  // s is enough. A line this short is not compared, so it passes and brings the gap back to 3 s.
  expect([speak('thôi', 59_000), speak('thôi', 1000)]).toEqual([false, true]);
  // However often he repeats himself, something new is heard at once.
  expect([speak(`${advert}5`, 3000), speak('Tối nay ai đi săn Giao Long không?', 60_000), speak('Tập trung ở cổng thành', 3000)]).toEqual([false, true, true]);
  // The two letters alone make nobody staff; the bracketed mark does, and then even a gap of 0 ms
  // is no hindrance.
  Game.player.playerName = 'PMinh';
  expect(speak('nhanh', 0)).toBe(false);
  Game.player.playerName = '[PM]Minh';
  expect(speak('nhanh', 0)).toBe(true);
  vi.restoreAllMocks();
});

test('a line said while the connection is lost is no sent one', () => {
  Game.server = { connected: false } as never;
  expect([Logics.messageLogic.sendMessage(Channel.world, 0, 'có ai không'), sent, lines]).toEqual([false, [], ['Mất kết nối, hãy gửi lại sau']]);
  Game.server = { connected: true } as never;
  // The connection is checked before the time of the last line is set, so the failed attempt costs
  // no waiting.
  expect(Logics.messageLogic.sendMessage(Channel.world, 0, 'có ai không')).toBe(true);
});

test('whispers are kept by partner and counted until read; one that found nobody is told', () => {
  const { chatLogic } = Logics;
  const offline = heard(ModuleEvent.chatUserOffline);
  const answer = { channel: Channel.whisper, senderId: me, senderName: 'Mai', receiverId: 9 };
  // The server has marked no line yet: it may be one that marks none.
  say('ai đó', answer);
  // The first line marked with `online`. From here on the server is known to mark lines, so a 0
  // further down can mean that the partner was away.
  say('chào', { channel: Channel.whisper, receiverId: me, online: 1 });
  // He has changed his name.
  say('ơi', { channel: Channel.whisper, receiverId: me, senderName: 'Lan Anh' });
  // The two lines from the partner count; the player's own line does not.
  expect(chatLogic.getTtipsCount()).toBe(2);
  chatLogic.read(9);
  say('đây', { ...answer, online: 1 });
  say('còn đó không', { ...answer, online: 0 });
  expect(chatLogic.getTtipsCount()).toBe(0);
  expect(chatLogic.chatMess[9].map(({ content, isUndelivered }) => [content, isUndelivered])).toEqual([
    ['ai đó', false],
    ['chào', false],
    ['ơi', false],
    ['đây', false],
    ['còn đó không', true],
  ]);
  // All five lines lie under id 9 in spite of the new name, and the event carries the name heard
  // last.
  expect(offline).toEqual([['Lan Anh', 'còn đó không']]);

  // Strangers below the level that the player has set stay out; whom he has written to himself, and friends, do not.
  Object.assign(Logics.systemSetLogic, { showFriendsMess: true, showFriendsLev: 31 });
  // Lan's level 30 is kept by every stranger, one below the 31 set above, so these lines are held
  // back.
  const stranger = (senderId: number, text: string): void => say(text, { channel: Channel.whisper, senderId, senderName: 'Hoa', receiverId: me });
  const talk = (id: number): string[] | undefined => chatLogic.chatMess[id]?.map(({ content }) => content);
  stranger(10, 'bán áo');
  stranger(11, 'mua đồ');
  expect([talk(10), talk(11)]).toEqual([undefined, undefined]);
  say('áo gì', { ...answer, receiverId: 10 });
  stranger(10, 'áo lam');
  // The list of friends comes a while after the login.
  Logics.commonLogic.friendsInfo = { 11: {} };
  Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  // The list of friends may be announced more than once; the second time must not add the held
  // lines again.
  Common.evtMgr.dispatch(ModuleEvent.friendsTabUpdate);
  stranger(11, 'nhanh nào');
  // Held lines are not lost: once the player has written to 10, or 11 turns out to be a friend,
  // they stand in front of what came later.
  expect([talk(10), talk(11)]).toEqual([['bán áo', 'áo gì', 'áo lam'], ['mua đồ', 'nhanh nào']]);
  Object.assign(Logics.systemSetLogic, { showFriendsMess: false });
});

test('what was said in private is still there when the page is loaded anew, and what was unread still is', () => {
  const kept = new Map<string, string>();
  // Returns null for a missing key, as the browser's storage does.
  vi.stubGlobal('sessionStorage', { getItem: (key: string) => kept.get(key) ?? null, setItem: (key: string, value: string) => void kept.set(key, value) });
  const told = (): unknown[] => {
    const { chatMess, tipsChatCount, nameStr } = Logics.chatLogic;
    const lines = Object.values(chatMess).map((talk) => talk.map(({ name, content, sendTime, isUndelivered }) => [name, content, sendTime, isUndelivered]));
    return [lines, tipsChatCount, nameStr[9]];
  };
  const answer = { channel: Channel.whisper, senderId: me, senderName: 'Mai', receiverId: 9 };
  say('ngu ngốc <b>', { channel: Channel.whisper, receiverId: me, online: 1 });
  Logics.chatLogic.read(9);
  say('còn đó không', answer);
  say('mai 8h nhé', { channel: Channel.whisper, receiverId: me, online: 1 });
  say('ai đây', { channel: Channel.whisper, senderId: 10, receiverId: me });
  // Partner 10 had one unread line; removing his talk has to take that count along, also from what
  // is kept.
  Logics.chatLogic.removeMess(10);
  frames.step(16);
  const before = told();
  load();
  Logics.chatLogic.execute(WorldEvent.loginOk, []);
  // The comparison includes the send times, so restored lines must keep their old ones and not get
  // that of the reload. Of the unread, the one line said by 9 after the reading is left.
  expect([before, before[1]]).toEqual([told(), { 9: 1 }]);

  // That memory is open to anybody.
  const [[key, talks]] = kept;
  // Broken JSON, entries of the wrong shape, a name that is a number, and lines without their
  // text. The login must survive each: the first three bring back no talk, the last a talk with no
  // lines.
  for (const text of ['{', '[null, 7, {"lines":[]}]', talks.replace('"Lan"', '7'), talks.replaceAll('"text"', '"words"')]) {
    kept.set(key, text);
    load();
    Logics.chatLogic.execute(WorldEvent.loginOk, []);
    expect(told()[0]).toEqual(text.includes('words') ? [[]] : []);
  }
});

test('the game itself speaks with all its markup; gains of every fight stay out of the common tab', () => {
  const { post } = Logics.messageLogic;
  // Called this way because `post` was taken off its object and would have lost `this`. The line
  // has no sender, which is why its colour markup works here and stays plain text when a player
  // types it.
  post.call(Logics.messageLogic, { channel: Channel.guild, text: '@{[Lan]-#ff0000||COLOR} cần giúp' });
  expect(lines).toEqual(["<span style='color:#ff0000'>Lan</span> cần giúp"]);
  for (const text of ['Nhận 20 EXP', 'Nhận 5 Thỏi Bạc', 'Nhận 5 KNB']) post.call(Logics.messageLogic, { channel: Channel.system, text });
  // The common tab holds the guild's line and a single one of the three gains; the system tab
  // holds all three.
  expect([Channel.all, Channel.system].map((channel) => Logics.chatLogic.bigViewInfo[channel].length)).toEqual([2, 3]);
});

test('who looks for companions or calls them speaks to a team, in whatever channel', () => {
  const whole: string[] = [];
  Logics.messageLogic.messageView!.onPattern = (_channel, _sender, line) => void whole.push(line);
  for (const text of ['chào', getLinkString('teamup', 0, '', '12'), getLinkString('team', 3, '', '9')]) say(text, { channel: Channel.world });
  // The first bracket of a line names its channel. All three were posted to the world, yet the two
  // with team links must carry the team's name.
  expect(whole.map((line) => line.match(/\[(.*?)\]/)?.[1])).toEqual(['Thế giới', 'Đội', 'Đội']);
});

test('who comes from the same publisher shows his level there; nobody sees that of others', () => {
  const whole: string[] = [];
  Logics.messageLogic.messageView!.onPattern = (_channel, _sender, line) => void whole.push(line);
  Object.assign(Game.webParam, { platform: 14, pf: '12' });
  for (const [pf, platformLevel] of [[12, 6], [12, 7], [9, 7], [12, 0]]) say('chào', { pf, platformLevel });
  Object.assign(Game.webParam, { platform: 1, pf: '' });
  // Levels 6 and 7 give pictures 1 and 2. The third speaker has another pf and the fourth has
  // level 0, so neither shows one.
  expect(whole.map((line) => /img_pt_(\d+)/.exec(line)?.[1])).toEqual(['1', '2', undefined, undefined]);
});

test('whose name is pressed is looked up, unless he speaks from another server or is the player himself', () => {
  const asked = vi.spyOn(Logics.profileLogic, 'requestOtherPlayerInfo').mockReturnValue();
  const whole: string[] = [];
  Logics.messageLogic.messageView!.onPattern = (_channel, _sender, line) => void whole.push(line);
  say('chào', { senderId: 10, channel: Channel.current });
  say('chào', { senderId: me });
  say('chào', { senderId: 11 });
  for (const line of whole) followLink(/event:player[^']*/.exec(line)![0]);
  expect(asked.mock.calls).toEqual([[11]]);
});

test('a place leads to the same node in both forms; broken links and closed functions do nothing', () => {
  const flights: unknown[] = [];
  // push returns the new length, so this records the flight and reports success in one go.
  Logics.mapLogic.requestTransfer = (...values) => flights.push(values) > 0;
  // The short form has the node as one number, the long one has 184 and 62 apart; both must ask
  // for the same transfer.
  for (const link of ['event:fly,x,1105,184062', 'event:fly,0,x,1105,184,62,0']) followLink(link);
  expect(flights).toEqual([[1105, 184, 62], [1105, 184, 62]]);
  const opened = heard(ModuleEvent.funid);
  const helped = heard(ModuleEvent.tojoinhelp);
  // An unknown map, missing or non-numeric fields, an inherited object name, empty links, and a
  // team link whose function has no help to offer: none may throw, fly or send an event.
  for (const link of ['event:fly,x,9,5', 'event:fly', 'event:dlg,x,abc', 'event:constructor,1', 'event:', '', `event:team,x,${GameFunNumber.SHOP},4,5`])
    followLink(link);
  expect([flights.length, opened, helped]).toEqual([2, [], []]);
  followLink(`event:team,x,${GameFunNumber.WEAPONBOSS},4,5`);
  expect(helped).toEqual([[4, 5]]);
});

test('links to troops, guildmates, lords and bosses lead there; a closed function is no way', () => {
  const { distributeLogic, mapLogic, teamLogic } = Logics;
  const went: unknown[] = [];
  for (const name of ['teamupClickLink', 'legendarylordlink', 'flyBossMap'] as const)
    Common.evtMgr.listen<string, unknown[]>(ModuleEvent[name], went, (...values) => void went.push([name, ...values]));
  teamLogic.onToHelpTeam = (...values) => void went.push(['helps', ...values]);
  // On a boss map the place link is expected to send flyBossMap, with the node still in one piece,
  // and not to ask for a transfer.
  Object.assign(mapLogic, { isFightBossMap: () => true, isCopyMap: () => false, isCanFly: () => true });
  const links = ['teamup,x,0,12', 'jointeam,x,9,31001,0', `jointeam,x,8,31002,${GameFunNumber.TEAMUP}`, 'legendarylord,x,0,0,7', 'fly,x,1105,184062'];
  const follow = (): unknown[] => {
    for (const link of links) followLink(`event:${link}`);
    // Returns what was recorded and empties the list, so the second round starts from nothing.
    return went.splice(0);
  };
  const boss = ['flyBossMap', 1105, 184_062];
  expect(follow()).toEqual([['teamupClickLink', 12], ['helps', 9, 31_001], ['helps', 8, 31_002], ['legendarylordlink', 7], boss]);
  distributeLogic.isFunctionOpen = () => false;
  // The jointeam link with function 0 depends on no function and still works, as does the flight;
  // the other three name or imply one that is now closed.
  expect(follow()).toEqual([['helps', 9, 31_001], boss]);
});

test('the muted hear themselves, and nobody else does; so do not whoever plays as a minor, or speaks where only the game does', () => {
  const muted = vi.spyOn(Logics.statusLogic, 'hasStatus').mockReturnValue(true);
  const speak = (channel: number): boolean => Logics.messageLogic.sendMessage(channel, 0, 'chào');
  // True although nothing goes to the server: the muted player sees his line as if it had been
  // said.
  expect([speak(Channel.world), lines]).toEqual([true, ['chào']]);
  muted.mockRestore();
  expect([speak(Channel.tip), tips.length]).toEqual([false, 1]);
  Object.assign(Game.webParam, { platform: 2, adult: false });
  expect(speak(Channel.world)).toBe(false);
  expect(sent).toEqual([]);
  Object.assign(Game.webParam, { adult: true });
  // The line refused for a minor had already set the time of the last one, so the clock has to
  // move past the 3 s gap before the next can pass.
  vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(Date.now() + 10_000);
  expect([speak(Channel.world), sent.length]).toEqual([true, 1]);
  Game.webParam.platform = 1;
  vi.restoreAllMocks();
});

test('a link to the regions of the mountain sea takes there whom it is open to; others read why not', () => {
  const taken = heard(ModuleEvent.shanhaigodchange);
  followLink(`event:dlg,x,${GameFunNumber.SHANHAILINGJIE}`);
  // Now closed: the link must go through the opening of the dialog by its id, and the list of
  // regions entered must not grow.
  Logics.distributeLogic.isFunctionOpen = () => false;
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  followLink(`event:dlg,x,${GameFunNumber.SHANHAILINGJIE}`);
  // It leads there also when that stands open already.
  expect([taken, opened.mock.calls]).toEqual([[[114]], [[GameFunNumber.SHANHAILINGJIE, '0', false]]]);
  opened.mockRestore();
});

test('who leaves his guild has nothing of its talk left to read', () => {
  const { chatLogic, commonLogic } = Logics;
  say('Chào cả nhà', { channel: Channel.guild });
  // The event alone clears nothing. While the player still has a guild its talk stays unread; it
  // goes once myxianmengInfo is gone as well.
  commonLogic.myxianmengInfo = { id: 3, name: 'Thanh Vân' };
  Common.evtMgr.dispatch(ModuleEvent.onExitXianMeng);
  expect(chatLogic.getTtipsCount()).toBe(1);
  commonLogic.myxianmengInfo = undefined;
  Common.evtMgr.dispatch(ModuleEvent.onExitXianMeng);
  expect(chatLogic.getTtipsCount()).toBe(0);
});

test('of a long talk the latest lines stay', () => {
  for (let line = 0; line < 102; line++) say(`Câu ${line}`, { channel: Channel.guild });
  const { bangInfo } = Logics.chatLogic;
  expect([bangInfo.length, ...[0, -1].map((at) => bangInfo.at(at)!.content)]).toEqual([100, 'Câu 2', 'Câu 101']);
});
