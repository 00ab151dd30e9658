/*
 * Checks the game's dealings with a publisher against the papers in `docs`: what it posts to his
 * services, what it calls in the shell and on the page, and where its buttons lead. The tables of
 * the papers are read as data, so the expected fields and their order come from the documents, and
 * their values from one shared map. A stubbed `fetch` puts requests into `sent` and a spy on the
 * native bridge records calls to the shell; both are emptied before each test. The tests work on
 * singletons that are filled once, so what one test writes into them is there for the next. The
 * last two compare whole lists with text files in `docs`.
 */
import { readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { LanderInfoCheakAPI } from '#core/LanderInfoCheakAPI';
import { LoadManager } from '#core/LoadManager';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { NativeBridge } from '#engine/NativeBridge';
import { stage } from '#engine/Stage';
import { PlayerBase } from '#game/actors/PlayerBase';
import { playerWords } from '#game/chat/chatWords';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { ReBoinInwildPanel } from '#game/fight/ReBoinInwildPanel';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { MainLogic } from '#game/main/MainLogic';
import { happenings, type Happening } from '#game/main/report';
import { apkBuyDirect } from '#game/main/payment';
import { HttpAdapter } from '#game/player/HttpAdapter';
import { minorMayPlay } from '#game/player/RealName';
import { UnrushInfo } from '#game/shop/UnrushInfo';
import { CreatRoleLogic } from '#lander/create/CreatRoleLogic';
import { proxy as sales } from '#modules/flashsales/index';
import { PromoteTargetDialog } from '#modules/promotetarget/ui/index';
import { ReamlView1 } from '#modules/realm/ui/ReamlView1';
import { ShuangDuanView } from '#modules/shuangduan/ui/index';
import { module as duels } from '#modules/singlecross/index';
import { module as titles } from '#modules/touxian/TouXianModule';
import { VipDialog } from '#modules/vip/ui/VipDialog';
import { module as guildBoss } from '#modules/zhanmengboss/index';
import { LanderManager } from '#lander/LanderManager';
import { SelectServerView } from '#lander/mobile/SelectServerView';
import { EnterView } from '#lander/mobile/EnterView';
import { Mobile } from '#lander/mobile/Mobile';
import { MobileStringTable } from '#lander/mobile/MobileStringTable';
import { rows as reportRows } from '#sandbox/tables/ClientDataReport';
import { beforeEach, test } from '../play/inOrder';
import { channelFacts } from '../play/channelFacts';
import { others, pagesWith } from '../play/pages';

/*
 * A publisher who has written everything by the papers in `docs`: he hands over the launch parameters, and hears what the game
 * asks of him and tells him. No two values are alike, so that each has to stand in its place.
 */

const paper = (name: string): string => readFileSync(new URL(`../../docs/${name}.md`, import.meta.url), 'utf8');
/**
 * Takes what stands in backquotes and consists of letters, digits, underscores and slashes alone,
 * so a path like /pay/orders/create counts as a name too. Quoted text with a dot, a space or a
 * hyphen is passed over.
 */
const named = (text: string): string[] => [...text.matchAll(/`([\w/]+)`/g)].map(([, name]) => name);
/** Rows of the tables in a paper: the names in their first columns. */
const rowsOf = (text: string): string[][] => text.split('\n').filter((line) => line.startsWith('| `')).map((line) => line.split(' | '));
/** What a service or a function gets, by its name there. */
const promised = new Map(rowsOf(paper('services')).flatMap((cells) => named(cells[0]).map((name) => [name, cells] as const)));

/**
 * Each name becomes the host of its own made-up address in `launch`, so a request that goes to the
 * wrong service shows by its host.
 */
const addresses = [
  'loginUrl', 'creaturl', 'checkName', 'postName', 'checkUnion', 'postUnion', 'filter', 'authsubmit', 'cdkey', 'baseUrl', 'baseUrl2', 'baseUrl3',
  'website_url', 'bindphone', 'phoneurl', 'weiduanurl', 'realnameUrl',
];
/**
 * Goes into `WebParam` and is also the global `flashvars`. Whatever is changed here has to agree
 * with `values`, from which the expected fields are built.
 */
const launch = {
  accountId: 'lan', platform: 14, pf: '9', server: 7, adult: 0, time: 1701, sign: 'ab12', version: '12',
  ...Object.fromEntries(addresses.map((name) => [name, `https://${name}.example/`])), mobile_host: 'https://pay.example', package_name: 'vn.tienlo',
};
/** What each field holds, whoever gets it. */
const values: Readonly<Record<string, string | number>> = {
  platform: 14, server: 7, username: 'lan', adult: 0, time: 1701, sign: 'ab12', reconnect: 1, randomcode: 4711,
  rolename: 'Lan Anh', profession: 1, sex: 2, invate: 'moi', roleid: 93, type: 2, content: 'Hội quán', guildid: 61, word: 'xin chào',
  idcard: '012345678901', realname: 'Trần Lan', cdkey: 'MUATHU26',
  money: 5, platform_id: 14, product_id: 711, product_name: 'Ngọc', product_package: 'vn.ngoc', server_id: 7, user_name: 'lan',
  account_id: 'lan',
  role_id: 93,
  role_name: 'Lan Anh',
  fight_power: 8800,
  level: 65,
  emoney_amount: 31,
  emoney2_amount: 47,
  event_name: 'death',
  package_name: 'vn.tienlo', version: '1.0.0', is_test: 1,
  role_prof: 1,
  page_type: 3,
};
/** A record as the paper promises it. */
const record = (name: string, column: number): [string, string][] =>
  named(promised.get(name)![column].replaceAll(/\([^)]*\)/g, '')).map((field) => [field, String(values[field])]);

/**
 * Requests in the order they were made. Fields are kept as pairs instead of an object because
 * `toEqual` compares the order of a list but not that of an object's keys. Values are strings, so
 * 7 and '7' count as the same.
 */
const sent: { url: string; fields: [string, string][] }[] = [];
/**
 * Calls to the shell end here and get undefined for an answer. Clearing the spy before each test
 * forgets the calls but keeps this answer.
 */
const shell = vi.spyOn(NativeBridge, 'call').mockReturnValue(undefined);

beforeAll(() => {
  testGame({
    vnbuyid: { 711: { id: 711, vnid: 'vn.ngoc' } },
    ClientDataReport: { 4: { id: 4, englishname: 'death', isopen: 1 } },
  });
  // The same instance is set as `Game.webParam`, so a later change through either of them is seen
  // by both.
  WebParam.Inst().init(launch);
  WebParam.Inst().roleselectType = 3;
  Game.webParam = WebParam.Inst();
  Object.assign(Game.player, { id: 93, profession: 1, playerName: 'Lan Anh', level: 65, baseemoney: 31, emoney2: 47 });
  // Defined on this one object instead of assigned, which gives a fixed value even where the class
  // computes it with a getter.
  Object.defineProperty(Game.player, 'fightPower', { value: 8800 });
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  vi.stubGlobal('flashvars', launch);
  vi.stubGlobal('fetch', async (url: string, { body }: { body: URLSearchParams | string }) => {
    // A body is either JSON text or form data. Both become lists of pairs in the order in which
    // the fields were written, so the tests need not know which kind a service gets.
    const fields = typeof body === 'string' ? Object.entries(JSON.parse(body) as Record<string, unknown>) : [...body];
    sent.push({ url, fields: fields.map(([name, value]) => [name, String(value)]) });
    // One answer serves all requests. Code 0 means success, and `data` is what the order test
    // needs; its serverId is 8 where the game's own server is 7, so that test can tell which of
    // the two reaches the shell.
    return new Response('{"code":0,"data":{"packageId":"p","orderId":"o","serverId":8,"otherData":"x"}}');
  });
});
beforeEach(() => {
  // Emptied in place, since the stubbed `fetch` and the tests hold on to this same array.
  sent.length = 0;
  shell.mockClear();
});
afterAll(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// The comparison goes both ways: a field of `WebParam` has to be in the table or among the names
// that the game sets itself, and what `launch` hands over has to be in the table.
test('every launch parameter stands in the paper, and means there what it means here', () => {
  const told = new Set(rowsOf(paper('parameters')).flatMap(([name]) => named(name)));
  const own = named(/The game sets these itself.*/.exec(paper('parameters'))![0]);
  expect(Object.keys(new WebParam()).filter((name) => !told.has(name) && !own.includes(name))).toEqual([]);
  expect(Object.keys(launch).filter((name) => !told.has(name))).toEqual([]);
  // What holds without them, where that is a number.
  const missing = rowsOf(paper('parameters')).flatMap(([names, , without]) => {
    // Splitting at ' | ' leaves the closing bar on the last cell, so a default of 1 arrives here
    // as '1 |'. Cells that hold anything but a number give an empty list, which `flatMap` drops.
    const number = /^`?(\d+)`? \|$/.exec(without)?.[1];
    return number ? named(names).map((name) => [name, number]) : [];
  });
  // Going through `Number` first lets true and false be compared with a 1 or 0 in the paper.
  expect(missing.map(([name]) => [name, String(Number(new WebParam()[name as keyof WebParam]))])).toEqual(missing);
  // Platform 14 and pf '9' make one number: 14 × 1000 + 9.
  expect(WebParam.Inst().channelKey).toBe(14_009);
  const read = (isWeiduan: unknown, server: unknown): unknown[] => {
    // A fresh object for each reading, so no value is left over from the one before and the shared
    // instance stays untouched.
    const given = new WebParam();
    given.init({ isWeiduan, server });
    return [given.isWeiduan, given.server];
  };
  // What a publisher's service has no value for is as good as not there.
  const empty = new WebParam();
  empty.init({ sign: null, loginUrl: undefined, adult: null });
  expect([empty.sign, empty.loginUrl, empty.adult]).toEqual(['', '', 1]);
  const asksCode = (platform: number, opendate: number): boolean => {
    // This writes to the shared parameters. The last call has to be the one for platform 14,
    // because later tests expect 14 in the requests they compare.
    Object.assign(WebParam.Inst(), { platform, opendate });
    return CreatRoleLogic.Inst().isShowCode();
  };
  // On platforms 2 and 24 an `opendate` of 2 shows no field for the code and 3 does; on 14 even 3
  // does not.
  expect([asksCode(2, 2), asksCode(2, 3), asksCode(24, 2), asksCode(24, 3), asksCode(14, 3)]).toEqual([false, true, false, true, false]);
  expect([read(1, 7), read('1', '7'), read(true, 7), read('true', '7')]).toEqual(Array(4).fill([true, 7]));
  // The strings '0' and 'false' are the traps here: JavaScript takes both for true unless they are
  // converted on purpose. An empty string or a missing server has to become the number 0.
  expect([read(0, 0), read('0', '0'), read(false, ''), read('false', undefined)]).toEqual(Array(4).fill([false, 0]));
  // Which base address a file is loaded from depends on its ending alone. The address ends in a
  // slash already, so the path is simply put behind it.
  const places = { png: 'baseUrl', json: 'baseUrl2', edat: 'baseUrl2', lm: 'baseUrl3', lani: 'baseUrl3' };
  expect(Object.keys(places).map((ending) => LoadManager.formatURL(`a.${ending}`))).toEqual(
    Object.entries(places).map(([ending, name]) => `https://${name}.example/a.${ending}`),
  );
});

/**
 * The key is the launch parameter that holds the address and also the row in the paper. The
 * arguments have to agree with `values`: 'moi' is `invate`, 61 is `guildid`, and so on.
 */
const asks: Readonly<Record<string, () => unknown>> = {
  // Made without running the constructor; only the field that the request reads is filled. 4711
  // and the argument 1 agree with `randomcode` and `reconnect` in `values`.
  loginUrl: () => (Object.assign(Object.create(LanderManager.prototype) as object, { _pageInitCode: 4711 }) as unknown as LanderManager).loginPHP(1),
  creaturl: () => CreatRoleLogic.Inst().createRole('Lan Anh', 2, 'moi'),
  checkName: () => LanderInfoCheakAPI.checkName('Lan Anh', undefined, undefined, 93),
  postName: () => LanderInfoCheakAPI.postName('Lan Anh', 93),
  checkUnion: () => LanderInfoCheakAPI.checkUnion('Hội quán', 2, 61),
  postUnion: () => LanderInfoCheakAPI.postUnion('Hội quán', 2, 61),
  // The cast lets a message with just these three fields pass for a whole one.
  filter: () => playerWords({ text: 'xin chào', sendFlag: 0, senderId: 5 } as never),
  authsubmit: () => Logics.playerLogic.realName.submit('Trần Lan', '012345678901'),
  cdkey: () => new HttpAdapter().getGift(1, 'MUATHU26'),
};

// `values` knows only 93 as `roleid`, so the default for a role that has no number yet needs a
// test of its own.
test('for a new role its name is asked about with the number 0', () => {
  LanderInfoCheakAPI.checkName('Lan Anh');
  expect(sent[0].fields).toContainEqual(['roleid', '0']);
});

test.each(Object.keys(asks))('%s is asked for what the paper says, in its order', async (name) => {
  await asks[name]();
  // Polled, because the call may return before its request is sent. Comparing the whole list also
  // fails when a second request has gone out by then.
  await vi.waitFor(() => expect(sent).toEqual([{ url: `https://${name}.example/`, fields: record(name, 1) }]));
});

test('an order holds what the paper says, and its answer reaches the shell in the right order', async () => {
  await apkBuyDirect(711, 'Ngọc', 5);
  expect(sent).toEqual([{ url: 'https://pay.example/pay/orders/create', fields: record('/pay/orders/create', 1) }]);
  // The four parts of the answer are all different, so two that changed places would show. The
  // server's number goes on as the string '8'.
  expect(shell.mock.calls).toEqual([['payment', 'p', 'o', '8', 'x']]);
});

// Four ways to fail: refused with a reason, refused without one, accepted but without the data of
// an order, and an answer that is no JSON. Only the first shows the service's own words; the last
// counts as having no connection.
test.each([
  { answer: '{"code":3,"message":"Hết hàng"}', reads: 'Hết hàng' },
  { answer: '{"code":3}', reads: 'Chưa tạo được đơn nạp, xin thử lại sau' },
  { answer: '{"code":0}', reads: 'Chưa tạo được đơn nạp, xin thử lại sau' },
  { answer: '<html>', reads: 'Không kết nối được dịch vụ thanh toán, xin thử lại sau' },
])('an order is answered by $answer: he reads "$reads", and pays nothing', async ({ answer, reads }) => {
  const { fetch } = globalThis;
  vi.stubGlobal('fetch', async () => new Response(answer));
  // The spy is not among those cleared before each test, so tips from earlier tests would be
  // counted here.
  vi.mocked(Logics.messageLogic.showSystemTips).mockClear();
  await apkBuyDirect(711, 'Ngọc', 5);
  // The shared stub comes back before the check, so that a failed expectation does not leave this
  // one answer to the tests that follow.
  vi.stubGlobal('fetch', fetch);
  expect([vi.mocked(Logics.messageLogic.showSystemTips).mock.calls, shell.mock.calls]).toEqual([[[reads]], []]);
});

test('a minor is kept out at the hours that the paper names', () => {
  // The two hours are read out of a sentence in the paper. If its wording changes, the match is
  // null and the test throws.
  const [from, until] = /covered from (\d+) to (\d+) o'clock/.exec(paper('services'))!.slice(1).map(Number);
  const hours = Array.from({ length: 24 }, (_, hour) => hour);
  // The span goes over midnight, hence "or" and not "and". From 22 to 8, for example, would be the
  // hours 22, 23 and 0 to 7.
  expect(hours.filter((hour) => !minorMayPlay(hour))).toEqual(hours.filter((hour) => hour >= from || hour < until));
});

test('in a shell that knows no account the game asks the mobile service, and enters by its answer', async () => {
  // `/common/init` has no entry. Its data is undefined, which JSON leaves out, so its answer is
  // the bare code 0.
  const answers: Readonly<Record<string, object>> = {
    '/game/select': { servers: [{ ServerId: 6, ServerName: 'Một', IsNew: 1 }, { ServerId: 7, ServerName: 'Hai' }] },
    '/game/history': { servers: [{ server_id: 7 }, { server_id: 6 }] },
    '/game/login': { host: 'line.example', port: 443, wss: 1, verify: 81, remote: 3, role: 1, accountId: 'lan' },
  };
  vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
    // Without the host the path is the name of the row in the paper, under which `record` looks it
    // up below.
    const path = url.replace(launch.mobile_host, '');
    // Noted before the code is chosen, so a login counts itself: the first finds one entry and
    // gets code 3, the second finds two and gets 0.
    sent.push({ url: path, fields: Object.entries(JSON.parse(body) as object).map(([name, value]) => [name, String(value)]) });
    // The first login is refused.
    const code = path === '/game/login' && sent.filter((one) => one.url === path).length === 1 ? 3 : 0;
    return new Response(JSON.stringify({ code, data: answers[path] }));
  });
  // Takes the place of the callback for messages, so the refusal of the first login can be
  // awaited.
  const read = new Promise((done) => { Mobile.Inst().tips = done; });
  const [mobile, view, accept, ready] = [Mobile.Inst(), stage.addChild(new EnterView()), vi.fn(), vi.fn()];
  mobile.init(ready);
  mobile.usename = 'lan';
  // Subscribed before the request, otherwise the event could pass before anyone listens.
  const listed = new Promise((done) => { mobile.on('servers', null, done); });
  mobile.requestServer();
  await listed;
  const list = stage.addChild(new SelectServerView());
  list.updateServer();
  // The three tabs show the servers he has played on, in the order of the history (7, then 6), the
  // one marked as new, and all of them in the order of the service. Empty cells of the list give
  // an empty array, which `flatMap` drops.
  const names = [0, 1, 2].map((tab) => {
    list['list1'].selectedIndex = tab;
    return list['list2'].array.flatMap((server) => server?.ServerName ?? []).join();
  });
  expect(names).toEqual(['Hai,Một', 'Một', 'Một,Hai']);
  view.updateServer();
  view.enter.event(Events.click);
  // The refusal has to be heard before the second press, so that the two logins follow one
  // another.
  expect(await read).toBe(MobileStringTable.failed);
  view.enter.event(Events.click);
  await vi.waitFor(() => expect(mobile.loginResult).not.toBeNull());
  mobile.enterGame(accept);
  for (const one of [view, list]) one.destroy();
  // Both logins stand in the list with the same fields: a refusal changes nothing in what is asked
  // the next time.
  expect(sent).toEqual(['/common/init', '/game/select', '/game/history', '/game/login', '/game/login'].map((url) => ({ url, fields: record(url, 1) })));
  expect(ready).toHaveBeenCalledOnce();
  // The service's numbers change their types on the way: port 443 becomes a string, `wss` 1
  // becomes true, and `verify` is handed on as `verifyId`.
  expect(accept.mock.calls).toEqual([[0, { host: 'line.example', port: '443', wss: true, verifyId: 81, remote: 3 }]]);
});

test('page and shell hear who has come, and what he does, as the paper says', () => {
  const heard: [name: string, told: unknown][] = [];
  // Each function of the page notes its name and what it was told. Objects become lists of pairs
  // so that the order of their fields is compared too.
  for (const name of ['logTrackRegister', 'logTrackLevelup', 'TALogin', 'TATrackEvent'])
    vi.stubGlobal(
      name,
      (told: unknown) =>
        void heard.push([name, typeof told === 'object' ? Object.entries(told as object).map(([field, value]) => [field, String(value)]) : told]),
    );
  const main = Object.create(MainLogic.prototype) as MainLogic;
  // Marks a role that has just been made, so that one login is expected to report its creation
  // first and then the login, to the page as well as to the shell.
  Game.firstLogin = true;
  main['reportLogin']();
  main.trackUpLev();
  // Row 4 is the event 'death' in the table of the setup, which is also `event_name` in `values`;
  // so the expected record is `login` as it is, with the extra field behind it.
  main.uploadTARecord(4, ['monster_name'], ['Hổ']);
  TrackingManager.Inst().uploadTARecord(13);
  // Replaces the values of single fields and leaves names and order as the paper has them.
  const as = (fields: [string, string][], others: Readonly<Record<string, string>>) => fields.map(([field, value]) => [field, others[field] ?? value]);
  // A new role is reported with level 1 and no money, although the player of the setup has level
  // 65 and 31 and 47 in his purse. These numbers must not be read from him.
  const [login, created] = [record('TALogin', 2), { event_name: 'create_role', fight_power: '0', level: '1', emoney_amount: '0', emoney2_amount: '0' }];
  // Takes the paper's text from "Of a new role" up to the first full stop with a space behind it.
  // The first two names in it are no fields and are cut off; a field without an entry in `values`
  // is expected to be 0.
  const newRole = named(/Of a new role.*?\. /.exec(paper('services'))![0]).slice(2).map((field): [string, string] => [field, String(values[field] ?? 0)]);
  // The first name found is `create_page` itself, the event, so the fields begin with the second.
  const shown = named(/by `create_page`.*/.exec(paper('services'))![0]).slice(1).map((field): [string, string] => [field, String(values[field] ?? 0)]);
  expect(heard).toEqual([
    ['logTrackRegister', as(record('logTrackRegister', 2), { fight_power: '0' })],
    ['TATrackEvent', as(newRole, created)],
    ['TALogin', as(login, { event_name: 'login', fight_power: '-1' })],
    ['TATrackEvent', as(login, { event_name: 'login', fight_power: '-1' })],
    ['logTrackLevelup', record('logTrackLevelup', 2)],
    ['TATrackEvent', [...login, ['monster_name', 'Hổ']]],
    ['TATrackEvent', as(shown, { ...created, event_name: 'create_page' })],
  ]);
  expect(shell.mock.calls).toEqual([['logRoleCreate', 93, 'Lan Anh', 7], ['logRoleLogin', 93, 'Lan Anh', 7]]);
});

/**
 * Actors made without their constructor. Numbers 1 and 2 are of the tiger's type and 3 is the
 * guardian, so killing 2 or 3 below brings about different happenings. `die` does nothing, as
 * there is no scene to die in.
 */
const heroes = new Map(
  [1, 2, 3].map((id) => [id, Object.assign(Object.create(PlayerBase.prototype) as PlayerBase, { typeId: id === 3 ? 7 : 30_001, die() {} })]),
);
const [TIGER, GUARDIAN] = [{ id: 30_001, name: 'Hổ' }, { id: 7, name: 'Hộ Vệ', sort: 104 }];
/**
 * Months count from 0, so 2 is the third. It is noon in local time, as in the texts that are
 * expected below.
 */
const noon = new Date(2026, 2, 11, 12).getTime();

/** He left the island of the guilds' boss, where he had been since then. */
const leaveIsland = (): void => Object.assign(guildBoss as object as { onMapChanged(): void }, { enteredAt: '2026-03-11 11:40:00' }).onMapChanged();

/** Brings each happening about, which then tells these values. */
const acts: readonly (readonly [what: Happening, act: () => unknown, ...values: readonly unknown[]])[] = [
  ['taskDone', () => Logics.taskLogic['onComplete']({ id: 1201, sort: 0 } as never), 1201, 42_701, 11, 22, 58, 600],
  ['killedByMonster', () => {
    // Only the name is given. The number that is expected with it, 30001, belongs to the row of
    // that name in the table of monsters that the test loads.
    Logics.deathLogic.killerName = 'Hổ';
    (Object.create(ReBoinInwildPanel.prototype) as ReBoinInwildPanel)['report']();
  }, 30_001, 'Hổ'],
  ['skillBook', () => sales.steps['take']({ id: 104 }), 104, 600],
  ['firstMap', () => {
    // From 100 to 12 500 ms it is 12.4 seconds, and 13 is expected: a second that has begun counts
    // as a whole one.
    vi.spyOn(performance, 'now').mockReturnValue(12_500);
    Object.assign(Logics.progressLogic, { _enterGameView: { destroy() {} }, _starTime: 100 }).clearEnterGame();
  }, 13],
  ['guildBossLeft', leaveIsland, 2, '2026-03-11 11:40:00', '2026-03-11 12:00:00'],
  ['activity', leaveIsland, 6],
  ['activity', () => duels.onAwardDayprzie(1, 0, 0, 0), 1],
  ['realmTask', () => {
    const task = { condition: 17, isMet: true, slot: 3 };
    vi.spyOn(Logics.commonLogic, 'getVLCompeleteNum').mockReturnValue(8800);
    // The method runs on a bare object that has only the task and one row with its button, so no
    // view has to be built.
    ReamlView1.prototype['toFinishTask'].call({ taskAt: () => task, rows: [{ button: new Button() }] } as never, 0);
  }, 3, 17, 'Lực chiến', 8800],
  ['bossKill', () => Logics.battleLogic['onActorKill'](1, 2), 30_001, 'Hổ'],
  ['guardianKill', () => Logics.battleLogic['onActorKill'](1, 3), 7, 'Hộ Vệ'],
  ['titlePrize', () => Object.assign(titles, { progress: { current: 1, mask: () => 1 } }).takePrize(1), 102],
  ['mallBuy', () => Object.assign(new UnrushInfo(), { id: 711 }).send(6), 711, 6],
  ['mallBuy', () => Object.assign(new UnrushInfo(), { id: 19_600_002_990 }).send(5), 19_600_002_990, 5],
  ['contestOpened', () => stage.addChild(new PromoteTargetDialog()), 1],
  ['contestClosed', () => {
    const window = stage.addChild(new PromoteTargetDialog());
    // The window was opened at `noon`, which each test sets as the server's time. 89.1 seconds
    // later it closes, and 90 are told.
    Common.timMgr.serverTime = noon + 89_100;
    window.destroy();
  }, 90],
  ['levelUp', () => Logics.playerLogic['onLevel'](64, 65, true), 600, 42_701, 11, 22],
];

test('the paper names all happenings that the page can hear of', () => {
  const inPaper = rowsOf(paper('services')).flatMap(([rows, , fields]) => {
    // One row of the paper can name several happenings, each with its number in brackets. Their
    // fields then stand in as many lists, parted by semicolons and in the same order; where there
    // is just one list, it holds for all.
    const lists = fields?.split(';') ?? [];
    return [...rows.matchAll(/`(\w+)` \((\d+)\)/g)].map(([, name, row], i) => `${row} ${name} ${named(lists[i] ?? lists[0]).join()}`);
  });
  const told = Object.values(happenings).map(([row, ...fields]) => `${row} ${reportRows[row].englishname} ${fields.join()}`);
  // Happenings that report the same row with the same fields are one line here, hence the set. The
  // paper's side keeps its duplicates, so a happening that is written there twice fails.
  expect(inPaper.sort()).toEqual([...new Set(told)].sort());
  // A new happening without an entry in `acts` is caught here, since the tests below run over
  // `acts` alone.
  expect(Object.keys(happenings).filter((what) => !acts.some(([known]) => known === what))).toEqual([]);
});

for (const [what, act, ...told] of acts) test(`the record of ${what} holds what the paper says`, async () => {
  const [row, ...fields] = happenings[what];
  const heard: object[] = [];
  vi.stubGlobal('TATrackEvent', (record: object) => heard.push(record));
  Object.assign(Common, { hotSpotManager: { resetCurrentHotspot() {} } });
  // Of the reports only the row of this happening is put in. `leaveIsland` serves two entries, and
  // this row is what differs between them, so it decides which record comes first.
  Object.assign(Game.jsons, {
    ClientDataReport: { [row]: reportRows[row] }, monstertype: { 30001: TIGER, 7: GUARDIAN }, monstersInMap: { 42701: [{ monster: 30_001 }] },
    touxiantaskprize: { 101: { id: 101 }, 102: { id: 102 } }, conditionalunlocking: { 17: { id: 17, type: 11, desc: 'Lực chiến' } },
  });
  Object.assign(Game.player, { posX: 11, posY: 22, onLineTime: 600 });
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(42_701);
  vi.spyOn(Common.timMgr, 'fps', 'get').mockReturnValue(58);
  vi.spyOn(Logics.storyLogic, 'getActorById').mockImplementation((id) => heroes.get(id));
  // The opening time packs year, month, day, hour and minute into two digits each: the last four,
  // 1530, come out as 15:30:00 in `server_opentime`.
  Object.assign(Common.timMgr, { openServerTime: 2_603_011_530, serverTime: noon });
  await act();
  const record = Object.entries(heard[0]).map(([field, value]) => [field, String(value)]);
  const who = named(promised.get('TALogin')![2]).map((field) => [field, String(field === 'event_name' ? reportRows[row].englishname : values[field])]);
  // The order is part of the promise: who he is, then the happening's own fields, and the server's
  // opening time last.
  expect(record).toEqual([...who, ...fields.map((field, i) => [field, String(told[i])]), ['server_opentime', '2026-03-01 15:30:00']]);
});

test('the shell shows its members\' banner to who opens the window of the VIP levels', () => {
  stage.addChild(new VipDialog()).destroy();
  expect(shell.mock.calls).toEqual([['showVipMemberBanner']]);
});

test('the page is told where it shall draw the code for phones, and when that goes', () => {
  const [draws, ends] = [vi.fn(), vi.fn()];
  vi.stubGlobal('qrcodelogin', draws);
  vi.stubGlobal('closeqrodelogin', ends);
  const view = stage.addChild(new ShuangDuanView());
  const { x, y } = view.__code2.localToGlobal({ x: 0, y: 0 });
  view.pos(300, 40);
  // Moving the view alone is not enough for the test: the page is told the new place when the
  // game's size changes.
  Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
  // That x and y differ is checked too, because with equal numbers a swap of the two would go
  // unnoticed.
  expect([draws.mock.lastCall, ends.mock.calls.length, x === y]).toEqual([[x + 300, y + 40], 0, false]);
  view.destroy();
  expect(ends).toHaveBeenCalledOnce();
});

/**
 * Part of the snapshot: a word changed here makes the test fail until the file is written anew.
 */
const PAGES = `Which buttons lead out of the game, where, and on which channels. Each launch parameter holds its own name here, https://phoneurl.example, and those of
"publisher" theirs; https://game.example/publisher/… stands in a table. Written by "npx vitest run tests/game/publisher -u".

others: ${others.join(' ')}, where the tables have rows for them
`;

test('each button leads where the list says, and stands there only where it leads somewhere', async () => {
  const pages = ['member', 'portal', 'download', 'group', 'follow', 'contact'].map((name) => [name, `https://${name}.example/?of=lan`]);
  const given = { ...launch, accountId: 'vn_lan', adult: 0, isWeiduan: 0, dev_status: 1, publisher: { ...Object.fromEntries(pages), accountPrefix: 'vn_' } };
  const usual = await pagesWith(given);
  const differing = async (changed: object, os?: 'iOS' | 'Android'): Promise<string[]> => {
    const now = await pagesWith({ ...given, ...changed }, os);
    // Lists what has come in comparison with the browser, then what has gone. Only the first pair
    // of spaces is replaced, so the indentation of a lost line turns into "  no " and the columns
    // behind it stay.
    return [...now.filter((line) => !usual.includes(line)), ...usual.filter((line) => !now.includes(line)).map((line) => line.replace('  ', '  no '))];
  };
  const told = [
    PAGES, 'in a browser', ...usual, '',
    'in the desktop client', ...(await differing({ isWeiduan: '1' })), '',
    'without addresses in the launch parameters', ...(await differing({ publisher: {}, phoneurl: '', weiduanurl: '', realnameUrl: '', website_url: '' })), '',
    'in a shell on iOS', ...(await differing({}, 'iOS')), '',
    'in a shell on Android', ...(await differing({}, 'Android')), '',
    'on a server that many share', ...(await pagesWith({ ...given, isRemoted: true })), '',
  ];
  // The last run asked for a shared server, and the parameters outlive this test, so the flag is
  // taken back.
  WebParam.Inst().isRemoted = false;
  await expect(told.join('\n')).toMatchFileSnapshot('../../docs/pages.txt');
});

const CHANNELS = `What the game has on single channels. Written by "npx vitest run tests/game/publisher -u".

  asks ...               what is asked of the server at the login
  ... → sendOviqVip 2 1  what a press asks for, • where it lights the icon; "for member 3": who may have it
  told 1 1 2 3 1 2       what changes when the server answers with these numbers

others: ${others.join(' ')}, with the tables of another channel. Made up are rights and icons of 1008, titles and looks
`;

test('each channel has what the list says', async () => {
  const told = await channelFacts({ accountId: 'lan', isWeiduan: 1, adult: 1, bindphone: 'https://phone.example/' });
  // Whoever has a channel finds all that is his together, and things by their names.
  const groups = new Map<string, string[]>();
  for (const line of told) {
    // The first group is greedy, so the line is cut at its last gap of three or more spaces. A
    // line without such a gap throws.
    const [, what, channels] = /^(.*\S) {3,}(.*)$/.exec(line)!;
    // Turns "type*number" into the item's name and "x number", so 5*36 becomes the name of item 5
    // and x36. The map keeps its order of insertion, so channels stand where they first appeared.
    groups.set(channels, [...(groups.get(channels) ?? []), what.replace(/(\d+)\*(\d+)/g, (_, type, num) => `${Item.fromTypeId(Number(type)).name} x${num}`)]);
  }
  const lists = [...groups].map(([channels, lines]) => [`on ${channels}`, ...lines, ''].join('\n'));
  await expect([CHANNELS, ...lists].join('\n')).toMatchFileSnapshot('../../docs/channels.txt');
});
