/*
 * Plays gifts and rights of single channels with one account that keeps coming back by another
 * channel or client. `comeBy` sets both what is signed on the server and what the page believes,
 * and logs in again. The tests then open a feature's script, tell the publisher's pages what has
 * changed, and press the lines of its occasions either through the client's checks or past them.
 * Player and clock are shared and time only moves forward, so the order of the tests counts.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { page } from '#core/page';
import { claim, isReady, type Offer } from '#game/activity/claim';
import { isWaiting } from '#game/activity/CommonActivityRewardData';
import type { Line } from '#game/activity/contentTypes';
import type { Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DRAVO, OVIQ, QELO, MUNRA, BOTH_CLIENTS } from '#game/channel/channels';
import { DialogUtils } from '#game/module/DialogUtils';
import { features, type FeatureScript } from '#game/module/features';
import { HttpAdapter } from '#game/player/HttpAdapter';
import { isTaken, PlatFormRightType, rights } from '#modules/platform/rights';
import type { Launch } from '#sandbox/services/Logins';
import { publisherOf } from '#sandbox/services/publisher';
import { weekdayOf } from '#sandbox/server/channelGifts';
import { test } from '../play/inOrder';
import { TestClient } from '../play/TestClient';
import { startPlay, type TestPlay } from '../play/startPlay';

const account = 'Mai';
/** What the publisher has signed for the account. */
let launch: Launch;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay(account);
  // A high level and a supply of KNB come first, so that neither holds back a gift whose channel
  // condition is under test.
  play.cheat('level 100');
  play.cheat('give 5 5000');
});
afterAll(() => play.stop());

/**
 * Enters again by this channel and client. Afterwards the tips of the server are recorded, so
 * `tips()` needs a `comeBy` before it.
 */
async function comeBy(channel: number, client: Launch['client'] = 'page'): Promise<void> {
  launch = { channel, client };
  // The mock reads `launch` when it is called, so a later call of `comeBy` changes the answer at
  // once.
  vi.spyOn(play.host.state.logins, 'launchOf').mockImplementation(() => launch);
  const { url } = play.host;
  // A channel number holds two parts: 14009 gives platform 14 and pf "9". This is the page's own
  // belief, which the server does not go by.
  Object.assign(Game.webParam, {
    platform: Math.floor(channel / 1000),
    pf: String(channel % 1000),
    isWeiduan: client === 'desktop',
    bindphone: `${url}/publisher/bound?account=${account}`,
    accountId: account,
  });
  // The login is what carries the new channel to both sides; until then the running session keeps
  // the old one.
  await play.reconnect();
  vi.spyOn(play.there, 'tip');
  await play.answered();
}

async function start(script: FeatureScript): Promise<readonly Occasion[]> {
  play.open(script);
  await play.answered();
  return script.module.occasions;
}
const tips = (): string[] => vi.mocked(play.there.tip).mock.calls.flat().splice(0);
const linesOf = (offer: Occasion): readonly Line[] => offer.content.lines!(offer);
const ready = (offer: Occasion): string[] => linesOf(offer).filter(({ parts }) => parts.some(isWaiting)).map(({ words }) => words);
/**
 * Judged by the first part of each line, the same part that `take` and `force` press.
 */
const gone = (offer: Occasion): number => linesOf(offer).filter(({ parts }) => parts[0].isGone).length;
/**
 * Presses as a player would: `claim` may ask, lead elsewhere or send nothing. `force` skips this
 * and shows what the server says by itself.
 */
const take = (offer: Occasion, place = 0): void => claim(linesOf(offer)[place].parts[0] as Offer);
/** Past all that the client asks of itself. */
const force = async (offer: Occasion, place = 0): Promise<void> => {
  (linesOf(offer)[place].parts[0] as Offer).send(1);
  await play.answered();
};
const shows = (offer: Occasion): boolean => Logics.funnyActLogic.isRunning(offer);
const publish = async (page: string, values: Record<string, string> = {}): Promise<string> =>
  (await fetch(`${play.host.url}/publisher/${page}`, { method: 'POST', body: new URLSearchParams({ account, ...values }) })).text();

test('scripts of single channels load where there is something for the player', () => {
  const loadedBy = (channel: number): string[] => {
    // Set without a login, because whether a script is wanted is decided from these two values.
    Object.assign(Game.webParam, { platform: Math.floor(channel / 1000), pf: String(channel % 1000) });
    // A feature that has no `isHere` is not in the list, as the missing answer counts as no.
    return Object.keys(features).filter((name) => features[name].opens?.isHere?.()).sort();
  };
  expect([1000, MUNRA, DRAVO, OVIQ].map(loadedBy)).toEqual([
    [],
    ['platform', 'sanduangift'],
    ['dravoaward'],
    ['mixphine', 'mixqun', 'mixsupervip', 'mixtolvi', 'oviqvip', 'platform', 'weiduan'],
  ]);
});

test('a phone that is bound beside the game brings its gift once, and the server asks the publisher', async () => {
  await comeBy(OVIQ);
  const { module } = await import('#modules/mixphine/index');
  const [gift] = await start({ module });
  // Pressed past the client while no phone is bound: the server answers with its tip, and nothing
  // is ready.
  await force(gift);
  expect([tips(), ready(gift)]).toEqual([['Tài khoản chưa liên kết điện thoại'], []]);
  await publish('phone');
  // The publisher knows of the phone now, but the client learns it only by asking again.
  await module.checkBindPhone();
  expect(ready(gift)).toHaveLength(1);
  take(gift);
  await play.until(() => !shows(gift));
  // The gift is no longer shown, so only a forced request can reach the server, which must know by
  // itself that it was had.
  await force(gift);
  expect(tips()).toContain('Quà này đã nhận');
});

test('a service that answers nonsense leaves things as they are, and is told of', async () => {
  const { module } = await import('#modules/mixphine/index');
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  // Points the question at a page of the host that gives no such answer. What was known before,
  // that the phone is bound, must survive it, with a single message to the player.
  Game.webParam.bindphone = `${play.host.url}/host`;
  await module.checkBindPhone(true);
  expect([module.isBind, told.mock.calls.length]).toEqual([true, 1]);
});

test("a follower's code is good once, for his own account", async () => {
  const [gift] = await start(await import('#modules/mixtolvi/index'));
  const { sign, server } = await (await fetch(`${play.host.url}/host/launch.json?account=${account}`)).json() as { sign: string; server: number };
  // The redeeming service has to take the account for a known one, so that the answers below
  // depend on the code alone.
  vi.spyOn(play.host.state.logins, 'isKnown').mockReturnValue(true);
  Object.assign(Game.webParam, { cdkey: `${play.host.url}/service/cdkey`, sign, server });
  const page = await publish('follow');
  // The page shows the code as eight hexadecimal digits in bold; the first place of the match, the
  // whole of it, is skipped.
  const [, code] = /<b>([0-9A-F]{8})<\/b>/.exec(page)!;
  await (await TestClient.open(play.host.url, 'Lan')).createRole('Lan', 2);
  const other = play.host.state.players.find('Lan')!;
  // The other player gets a code chosen here, well formed and valid, but not for the account that
  // types it.
  publisherOf(other).codes.follow = '0123ABCD';
  const codes = new HttpAdapter();
  const redeemed = [];
  // First the other's code, then his own twice: the answers false, true, false show that a code is
  // bound to its account and used up by the first success.
  for (const typed of ['0123ABCD', code, code]) redeemed.push(await codes.getGift(1, typed));
  expect(redeemed).toEqual([false, true, false]);
  await play.reconnect();
  await play.until(() => !shows(gift));
});

test('the gift for the desktop client is not given to a page that calls itself one', async () => {
  // Its window opens by itself, but never over what the player does.
  vi.spyOn(Logics.newcomerLogic, 'isNewcomer', 'get').mockReturnValue(false);
  Object.assign(Common.moduleMgr, { getScreen: (_feature: string, _name: string, use: (screen: unknown) => void) => use(Object) });
  // While the player is held by something, the gift may show but its window must stay closed. It
  // opens after the mock is taken away.
  const busy = vi.spyOn(Logics.driverLogic, 'isHeld').mockReturnValue(true);
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  const [gift] = await start(await import('#modules/weiduan/index'));
  await play.until(() => shows(gift));
  expect(opened).not.toHaveBeenCalled();
  busy.mockRestore();
  await play.until(() => opened.mock.calls.some(([fun]) => fun === gift.fun));
  opened.mockRestore();
  // Only the page's own flag changes here, not what is signed. The forced request must leave the
  // gift where it is; after the entry with a signed desktop client it is given.
  Game.webParam.isWeiduan = true;
  await force(gift);
  expect(shows(gift)).toBe(true);
  await comeBy(OVIQ, 'desktop');
  take(gift);
  await play.until(() => !shows(gift));
});

test('levels of the publisher light rows at once; of three buffs only that of the own band can be had', async () => {
  const [newMember, daily, ofLevel, ofDay, buff] = await start(await import('#modules/oviqvip/index'));
  expect([newMember, daily, buff].map((page) => ready(page).length)).toEqual([0, 0, 0]);
  await force(newMember);
  // Who is no member yet is led to where he becomes one, for the paid gifts alone; that he lacks KNB too comes later.
  const had = Game.player.baseemoney;
  // Without KNB two reasons stand against the paid gift. That the members' page is called shows
  // which of them comes first.
  Game.player.baseemoney = 0;
  const page = vi.fn();
  Object.assign(Game, { gotoURL: page });
  Object.assign(Game.webParam, { publisher: { member: 'members' } });
  for (const gifts of [newMember, daily]) take(gifts);
  // Both gifts were pressed, yet only one call is expected: the other of the two does not lead
  // there.
  expect(page.mock.calls).toEqual([['members']]);
  Game.player.baseemoney = had;
  await publish('member', { member: '5', superPlayer: '7', points: '90' });
  await play.until(() => ready(newMember).length === 3);
  expect(ready(buff)).toEqual(['Buff Đan EXP: 5%']);
  await force(ofLevel);
  await play.until(() => gone(ofLevel) + gone(ofDay));
  expect([gone(ofLevel), gone(ofDay)]).toEqual([1, 0]);
  // The bands on both sides of his own are tried past the client's checks, then his own in the
  // regular way.
  for (const place of [0, 2]) await force(buff, place);
  take(buff, 1);
  await play.until(() => gone(buff) === 2);
  const knb = Game.player.baseemoney;
  expect(daily.lines()[0].parts[0].question).toContain(' 30 ');
  await force(daily, 0);
  // The second request comes after the first was answered. The balance falls by 30 and not by 60,
  // so the repeat costs nothing.
  await force(daily, 0);
  expect([Game.player.baseemoney, gone(daily)]).toEqual([knb - 30, 1]);
  // One day is 86,400,000 milliseconds. After it the daily gift must be open again, once the new
  // login has told the client.
  play.host.world.skip(86_400_000);
  await play.reconnect();
  await play.until(() => gone(daily) === 0);
});

test('rights of a channel: by its levels, once; a day that was missed costs what its row says', async () => {
  const { platformright } = Game.jsons as Record<string, Record<number, object>>;
  // A row of a type that the pages have no place for. There must still be six of them below.
  platformright[900] = { id: 900, platid: MUNRA, type: 77, fun: 1, desc: 'lạ' };
  // It is the second of a month, in the desktop client.
  while (new Date(play.host.world.today * 86_400_000).getUTCDate() !== 2) play.host.world.skip(86_400_000);
  // Moves the opening of the server 90 days back, so that it counts as long open without the clock
  // having to run.
  play.host.world.file.openedMs -= 90 * 86_400_000;
  await comeBy(MUNRA);
  const pages = await start(await import('#modules/platform/index'));
  const [members, , buff, title, , days] = pages;
  expect([pages.length, ready(members).length, ready(buff).length, ready(title).length, ready(days).length]).toEqual([6, 3, 1, 1, 0]);
  // The days belong to the desktop client. From the page even a forced request must end in the
  // tip.
  await force(days);
  expect(tips()).toEqual(['Chỉ có thể nhận khi đăng nhập bằng Mini Client Munra']);
  await comeBy(MUNRA, 'desktop');
  // Changes the price of a missed day in the shared table. The expectation after it shows that
  // `rights` reads the same row, and the balance further down that the server charges it.
  (platformright[601] as { index: number }).index = 25;
  expect([rights.row(601)?.index, ready(days)]).toEqual([25, ['Ngày 1', 'Ngày 2']]);
  const knb = Game.player.baseemoney;
  // Lines are found by their words, as their places may shift once a day is taken. Day 3 lies
  // ahead on the second of the month and must bring nothing.
  for (const day of [0, 1, 2]) await force(days, linesOf(days).findIndex(({ words }) => words === `Ngày ${day + 1}`));
  await play.until(() => gone(days) === 2);
  // Each day brings some KNB.
  expect(Game.player.baseemoney).toBe(knb - 25 + 2 * 20);
  take(title);
  take(buff);
  await play.until(() => gone(title) === 1 && gone(buff) === 1);
  // The fourth row asks for more than his level, and having taken other gifts must not open it.
  expect(isReady(linesOf(members)[3].parts[0] as Offer)).toBe(false);
  // A buff is only for its own band.
  await publish('member', { member: '9' });
  // With the higher level another band is his, and what he took in the old one no longer makes its
  // rows count as gone.
  await play.until(() => gone(buff) === 0);
  expect(ready(buff)).toEqual(['Buff Đan EXP: 10%']);
  // The gift for the desktop client needs no number.
  const single = { ...rights.row(601)!, type: PlatFormRightType.RIGHT_TYPE_100, index: undefined };
  // The first value is the state: 0 is not taken, while 1 and 2 both count as taken.
  expect([0, 1, 2].map((state) => isTaken(single, [state, 0]))).toEqual([false, true, true]);
});

test('the other channels: each gift once, when its condition is met', async () => {
  // Still on the channel that the test before it ended with; the next `comeBy` leaves it.
  const [three] = await start(await import('#modules/sanduangift/index'));
  take(three);
  await play.until(() => gone(three) === 1);

  await comeBy(QELO);
  const qelo = await start(await import('#modules/qeloplat/index'));
  await publish('member', { member: '2', points: '90' });
  await play.until(() => ready(qelo[1]).length > 0 && qelo[0].desc.includes('Bạc'));
  for (const tab of [1, 2]) await force(qelo[tab], 1);
  // Of the two forced requests one was granted and one refused, which the single line gone and the
  // single tip show.
  expect([qelo.slice(0, 4).map(gone), tips().length]).toEqual([[0, 1, 0, 0], 1]);

  await comeBy(DRAVO);
  const [vip, phone, identity, desktop] = await start(await import('#modules/dravoaward/index'));
  // Outside the client its button only leads there: nothing waits, and a full pack does not matter.
  expect([ready(desktop), desktop.content.steps!(desktop).map(({ cells, isQuiet }) => [cells, isQuiet])]).toEqual([[], [[undefined, true]]]);
  // The identity is not confirmed, so the server must refuse even when the client's checks are
  // passed over.
  await force(identity);
  expect(tips()).toEqual(['Tài khoản chưa xác thực danh tính']);
  take(phone);
  take(vip);
  await play.until(() => gone(phone) === 1 && gone(vip) === 1);
});

test('the gifts for a vote and for a new version, and the code for a bound phone, are had once', async () => {
  await comeBy(QELO);
  // One mock serves both places where the vote can be called, so its calls are counted together.
  const vote = (Game.feedbackApp = page.feedbackApp = vi.fn());
  const [phone] = await start(await import('#modules/mixphine/index'));
  const [hall, notice] = [await import('#modules/fulihall/index'), await import('#modules/versionnotice/index')];
  for (const script of [hall, notice]) play.open(script);
  await play.answered();
  const state = (): unknown[] => [hall.module.hasGetVoteAppReward, notice.module.isGet, shows(phone)];
  expect(state()).toEqual([false, 0, true]);
  const knb = Game.player.baseemoney;
  const [, code] = /<b>([0-9A-F]{8})<\/b>/.exec(await publish('phone'))!;
  // Each of the three is asked for twice in a row. The sum of 900 KNB below is that of a single
  // round, while the vote page is opened both times.
  for (let time = 0; time < 2; time++) {
    hall.module.toGetAward();
    notice.module.toGetAward();
    await new HttpAdapter().getGift(1, code);
    await play.answered();
  }
  (await import('#modules/mixphine/index')).module.phoneBindQuery();
  await play.until(() => !shows(phone));
  expect([state(), Game.player.baseemoney - knb, vote.mock.calls.length]).toEqual([[true, 1, false], 500 + 200 + 200, 2]);
});

test('both clients: who missed a day from Friday on can make up for it on Monday, for a recharge', async () => {
  // Moves on by whole days until the weekday fits, and by none if it already does. It never goes
  // back, so a later day may lie in the next week.
  const to = (week: number): void => { while (weekdayOf(play.there) !== week) play.host.world.skip(86_400_000); };
  to(5);
  await comeBy(BOTH_CLIENTS);
  const [days] = await start(await import('#modules/shuangduan/index'));
  expect([linesOf(days).length, ready(days)]).toEqual([4, []]);
  // Having come by the page alone was not enough. With the phone on the same day both clients are
  // together, and the day is ready.
  await comeBy(BOTH_CLIENTS, 'phone');
  await play.until(() => ready(days).length === 1);
  take(days);
  await play.until(() => gone(days) === 1);
  // On the phone he has played on into Saturday.
  to(6);
  // The phone's session ran on past midnight, so for Saturday the login by the page is the one
  // that was missing.
  await comeBy(BOTH_CLIENTS);
  await play.until(() => ready(days).length === 1);
  take(days, 1);
  await play.until(() => gone(days) === 2);
  to(1);
  await comeBy(BOTH_CLIENTS);
  // Sunday was missed. Making up for it needs a recharge, and before that the server answers with
  // a tip.
  await force(days, 2);
  expect(tips()[0]).toContain('Lượt điểm danh bù không đủ');
  play.cheat('recharge 1000');
  await play.until(() => ready(days).length === 1);
  take(days, 2);
  await play.until(() => gone(days) === 3);
  expect(ready(days)).toEqual([]);
});

test('channel and client are signed: who changes them does not get in', async () => {
  // Brings back the real `launchOf`, which `comeBy` had replaced; otherwise the login would be
  // answered with a launch set by the test.
  vi.restoreAllMocks();
  const parameters = await (await fetch(`${play.host.url}/host/launch.json?account=Lan&platform=14&pf=9`)).json() as Record<string, string>;
  const login = async (sign: string): Promise<string> =>
    (await fetch(parameters.loginUrl, { method: 'POST', body: new URLSearchParams({ username: 'Lan', server: '1', time: parameters.time, sign }) })).text();
  const { logins } = play.host.state;
  // The client's name is part of the signed text. Changed from page to desktop it no longer fits
  // the signature, and the login answers -1; unchanged it answers 0.
  expect(await login(parameters.sign.replace('page', 'desktop'))).toContain('<code>-1</code>');
  expect(await login(parameters.sign)).toContain('<code>0</code>');
  // Platform 14 and pf 9 from the request have come back together as one channel number, with the
  // client that was signed.
  expect(logins.launchOf('Lan')).toEqual({ channel: OVIQ, client: 'page' });
  // An account name with markup in it must not reach the page as markup.
  const page = await (await fetch(`${play.host.url}/publisher/phone?account=${encodeURIComponent('"><script>')}`)).text();
  expect(page).not.toContain('<script>');
});
