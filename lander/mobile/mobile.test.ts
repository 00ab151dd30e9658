/*
 * Plays through the phone login with a whole launcher, in simulated time and with a faked fetch,
 * shell and page. openPage() builds the surroundings and starts LanderManager; does() carries out
 * one step and gives back what was logged meanwhile, with the page's texts as the last entry. The
 * queues in left and the entries in log start afresh with each page. The set asked grows over the
 * whole run, and the last test compares it with the documentation, so that test needs the ones
 * before it.
 */
import { readFileSync } from 'node:fs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { WebParam } from '#core/WebParam';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Loader } from '#engine/Loader';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { TextInput } from '#engine/TextInput';
import { canPress, press, read } from '../../tools/faults/reading';
import { CreatRoleLogic } from '../create/CreatRoleLogic';
import { LanderEvent } from '../LanderEvent';
import { LanderManager } from '../LanderManager';
import { MessageTips } from './MessageTips';
import { Mobile } from './Mobile';

// A phone whose shell knows no account: what the player reads after each press, and what the publisher's service is asked meanwhile.

const HOME = 'https://phone.example';
const servers = [
  { ServerId: 11, ServerName: 'Thanh Vân', IsNew: 0, IsHot: 0 },
  { ServerId: 12, ServerName: 'Bích Hải', IsNew: 0, IsHot: 1 },
  { ServerId: 13, ServerName: 'Tử Hà', IsNew: 1, IsHot: 0 },
];
const login = {
  accountId: 'lan7', server: 4, sign: 's1', version: '5', loginUrl: `${HOME}/again`, host: 'game', port: 7001, wss: 1, verify: 9, remote: 2, role: 1,
};
/**
 * Symbols, so that no answer in text can be mistaken for them: NEVER leaves the request open for
 * good, BROKEN makes fetch reject.
 */
const NEVER = Symbol('never');
const BROKEN = Symbol('broken');
/**
 * Without data the field drops out of the JSON: of() gives {"code":0}, while of({}) gives
 * {"code":0,"data":{}}. The login cases use both.
 */
const of = (data?: unknown): string => JSON.stringify({ code: 0, data });

/** What is answered under each address, one after the other; the last answer stays. */
const service = {
  version: ['{"version":5}'],
  init: [of()],
  select: [of({ servers })],
  history: [of({ servers: [{ server_id: 12 }] })],
  login: [of(login)],
  again: ['<r><a>-10</a></r>'],
};
type Answers = { [name in keyof typeof service]?: readonly (string | symbol)[] };

let left: Record<string, (string | symbol)[]>;
/** What has happened since the last press. */
let log: string[];
/** Addresses with the names of their fields. */
const asked = new Set<string>();

async function answerTo(url: string, { body }: { body?: string | URLSearchParams } = {}): Promise<Response> {
  const name = /(\w+)(\.json)?$/.exec(url)![1];
  if (!(name in left)) return new Response('', { status: 404 });
  // Only the values are logged, in the order in which they were sent, so another field order
  // breaks expected lines such as /game/login lan 14 12.
  const fields = typeof body === 'string' ? Object.values(JSON.parse(body) as object) : [...body?.values() ?? []];
  // Field names are kept for JSON bodies alone; a form or a request without a body leaves nothing
  // in asked.
  if (typeof body === 'string') asked.add(`${url.slice(HOME.length)} ${Object.keys(JSON.parse(body) as object).join(' ')}`);
  if (url.startsWith(HOME)) log.push([url.slice(HOME.length), ...fields].join(' '));
  // With history set to BROKEN and then an empty list, the first request fails and each later one
  // gets the empty list.
  const answer = left[name]?.length > 1 ? left[name].shift() : left[name]?.[0];
  if (answer === BROKEN) throw new Error('no line');
  return answer === NEVER ? new Promise(() => {}) : new Response(answer as string);
}

const shell = { os: 'iOS', create: () => ({ call: (method: string) => void log.push(`shell: ${method}`), callWithBack() {} }) };

async function openPage(answers: Answers, isUpright = false): Promise<void> {
  stage.size(isUpright ? 720 : 1440, isUpright ? 1440 : 720);
  // The queues are copied because answerTo() takes entries out of them; service itself must stay
  // whole for the next test.
  left = Object.fromEntries(Object.entries({ ...service, ...answers }).map(([name, each]) => [name, [...each]]));
  log = [];
  Loader.clearRes('version.json');
  // Dropped before the listener below is added, as that has to sit on the EventManager which this
  // page uses.
  for (const one of [EventManager, CreatRoleLogic, Mobile]) Object.assign(one, { instance: undefined });
  const around = {
    fetch: answerTo, nativeRuntime: shell, location: { host: '192.168.0.5', href: 'http://192.168.0.5/' },
    flashvars: { mobile_host: HOME, package_name: 'vn.game', platform: 14, version: 5 },
    bundle: 'main', loadLib: (_url: string, done: () => void) => done(), startFault: (sentence: string) => log.push(sentence),
  };
  for (const [name, value] of Object.entries(around)) vi.stubGlobal(name, value);
  // Takes the place of the game: it writes down what WebParam holds at the moment the game would
  // start.
  EventManager.Inst().listen(LanderEvent.ENTER_XGAME, null, () => {
    const { accountId, host, port, wss, verifyId, remote } = WebParam.Inst();
    log.push(`plays ${[accountId, host, port, wss, verifyId, remote].join(' ')}`);
  });
  new LanderManager();
  await someTime();
}

async function someTime(): Promise<void> {
  await passAll(1000);
  // Scripts come in real time.
  await vi.dynamicImportSettled();
  await passAll(1000);
}

/** The server's state is a picture. */
const states = ['', ' (busy)', ' (new)', ''];
const stateBeside = (text: Sprite): string => {
  // The picture is the child right before the text: img_xf_bq1 gives (busy), img_xf_bq2 gives
  // (new). A text that comes first, another kind of neighbour or a hidden picture gives nothing.
  const before = text.parent!.children[text.parent!.getChildIndex(text) - 1];
  return before instanceof Image && before.visible ? states[Number(/img_xf_bq(\d)/.exec(before.skin)?.[1] ?? 0)] : '';
};
/** What stands on each page of the login. */
const FRAME = /^(Tiên Lộ|Đổi tài khoản)$/;
/**
 * The frame's texts are left out only here; does() searches read() itself and can still press Đổi
 * tài khoản.
 */
const page = (): string => read().filter(([text]) => !FRAME.test(text)).map(([text, on]) => text + stateBeside(on)).join(', ');

const field = (node: Sprite = stage): TextInput | undefined =>
  node instanceof TextInput ? node : node.children.map((child) => field(child as Sprite)).find(Boolean);

/** He writes an account's name and goes on with it, presses what bears a text, or waits. */
async function does(step: string): Promise<string[]> {
  // An empty name counts as a name: "" gives an empty string, not undefined, so it is entered like
  // the others.
  const name = /^"(.*)"/.exec(step)?.[1];
  if (name !== undefined) field()!.text = name;
  if (step === 'waits') await passAll(15_000);
  else if (step.endsWith('" Enter')) field()!.event(Events.enter);
  else if (step === 'the line is lost') EventManager.Inst().dispatch(LanderEvent.LOGIN_PHP, 1);
  else for (const label of name === undefined ? step.split(' + ') : ['Tiếp tục']) {
    // Looked up afresh for each label, as the press before may have changed the page. No time is
    // let pass between labels joined by +, which makes a double press.
    const button = read().find(([text]) => text === label);
    if (!button || !canPress(button[1])) return [`"${label}" cannot be pressed`];
    press(button[1]);
  }
  await someTime();
  // splice() empties the log, so a step reports nothing of the one before. The page is read before
  // the extra second, while a passing message can still be seen.
  const then = [...log.splice(0), page()];
  // What rises and fades is gone before the next step.
  await passAll(1000);
  return then;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  for (const level of ['error', 'warn', 'info'] as const) vi.spyOn(console, level).mockReturnValue();
});
afterEach(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const LISTS = ['/game/select 14 1', '/game/history 14 1 lan'];
const ENTERS = '/game/login lan 14 12';
/**
 * The history names server 12, so Bích Hải is already chosen; its IsHot of 1 shows as (busy).
 */
const SERVER = 'Máy chủ, Bích Hải (busy), Đổi, Vào Game';
const NEW_SERVER = 'Máy chủ, Tử Hà (new), Đổi, Vào Game';
const NO_SERVER = 'Máy chủ, Đổi, Vào Game';
const TABS = 'Gần đây, Mới, Tất cả';
const FAILED = 'Không kết nối được máy chủ, xin thử lại';
const PLAYS = ['plays lan7 game 7001 true 9 2', 'Đang khởi tạo game…'];

// Each step is followed by what it must bring about: the logged entries in their order, then the
// page's texts as one entry. A queue under answers replaces the whole one of that name.
test.each<{ fails: string; answers?: Answers; isUpright?: boolean; way: readonly (readonly [does: string, ...then: string[]])[] }>([
  {
    fails: 'nothing: he goes on where he has played last',
    way: [['"lan"', ...LISTS, SERVER], ['Vào Game', ENTERS, ...PLAYS], ['the line is lost', '/again 14 4 lan7 1 0 s1 1 50000', 'SV bận, ấn làm mới tại đây']],
  },
  {
    fails: 'nothing, and he chooses another server',
    isUpright: true,
    way: [
      ['"lan" Enter', ...LISTS, SERVER],
      ['Đổi', `Máy chủ gần đây, ${TABS}, Bích Hải (busy)`],
      ['Mới', `Máy chủ mới, ${TABS}, Tử Hà (new)`],
      ['Tử Hà', NEW_SERVER],
      ['Đổi', `Máy chủ mới, ${TABS}, Tử Hà (new)`],
      ['Tất cả', `Tất cả máy chủ, ${TABS}, Thanh Vân, Bích Hải (busy), Tử Hà (new)`],
      ['Thanh Vân', 'Máy chủ, Thanh Vân, Đổi, Vào Game'],
      ['Vào Game', '/game/login lan 14 11', ...PLAYS],
    ],
  },
  {
    fails: 'he himself: no account has such a name',
    way: [
      ['""', 'Tài khoản, Tiếp tục, Vui lòng nhập tài khoản'],
      ['"lan_1"', 'Tài khoản, lan_1, Tiếp tục, Tài khoản chỉ gồm chữ cái không dấu và chữ số'],
      ['"lanlanlanlan7"', 'Tài khoản, lanlanlanlan7, Tiếp tục, Tài khoản dài tối đa 12 ký tự'],
      ['"lan"', ...LISTS, SERVER],
      ['Đổi tài khoản', 'shell: loginout', SERVER],
    ],
  },
  {
    fails: 'the way to the lists of servers, once',
    answers: { select: [BROKEN, ...service.select], history: [BROKEN, of({ servers: [] })] },
    way: [
      ['"lan"', ...LISTS, `${NO_SERVER}, ${FAILED}`],
      ['Vào Game', `${NO_SERVER}, Vui lòng chọn máy chủ`],
      ['Đổi', ...LISTS, `Máy chủ mới, ${TABS}, Tử Hà (new)`],
    ],
  },
  { fails: 'the list of where he has played', answers: { history: [BROKEN] }, way: [['"lan"', ...LISTS, `${NEW_SERVER}, ${FAILED}`]] },
  { fails: 'that list, which comes empty', answers: { history: [of()] }, way: [['"lan"', ...LISTS, NEW_SERVER]] },
  {
    fails: 'the login, in every way',
    answers: { login: ['{"code":3,"message":"busy"}', 'null', '<html>', BROKEN, of(), of({}), ...service.login] },
    way: [
      ['"lan"', ...LISTS, SERVER],
      ...Array.from({ length: 6 }, () => ['Vào Game', ENTERS, `${SERVER}, ${FAILED}`] as const),
      ['Vào Game', ENTERS, ...PLAYS],
    ],
  },
  {
    fails: 'the patience of who presses twice, and again while the game is on its way',
    answers: { version: [NEVER] },
    way: [['"lan"', ...LISTS, SERVER], ['Vào Game + Vào Game', ENTERS, SERVER], ['Vào Game', SERVER], ['waits', 'Mạng chậm, trò chơi vẫn đang tải…', SERVER]],
  },
  {
    fails: 'his role, which is not there yet',
    answers: { login: [of({ ...login, role: -20 })] },
    way: [['"lan"', ...LISTS, SERVER], ['Vào Game', ENTERS, PLAYS[1]], ['waits', expect.stringContaining('đặt đạo hiệu')]],
  },
])('on a phone he logs in by himself; what fails is $fails', async ({ answers = {}, isUpright = false, way }) => {
  await openPage(answers, isUpright);
  expect([...log.splice(0), page()]).toEqual(['/common/init vn.game 1.0.0', 'Tài khoản, Tiếp tục']);
  // The step stands on both sides, so a failed comparison shows where on the way it happened.
  for (const [step, ...then] of way) expect([step, ...(await does(step))]).toEqual([step, ...then]);
});

test('a sentence that comes while the last one fades is there for its full time', async () => {
  const tips = new MessageTips();
  // The text counts only while the tips have a parent, so null means they have left the page.
  // Rounding tells shown from faded: an alpha of 0.5 already counts as 1.
  const seen = async (ms: number): Promise<unknown[]> => (await passAll(ms), [tips.parent && tips.textTips.text, Math.round(tips.container.alpha)]);
  tips.appendText('Một');
  await passAll(1900);
  tips.appendText('Hai');
  // At the first look Hai has stood for 1400 ms, at the second for 2400 ms. A clock still running
  // from Một would be at 3300 ms by the first look and would have taken the tips away.
  expect([await seen(1400), await seen(1000)]).toEqual([['Hai', 1], [null, 0]]);
});

test('where the pages of the login do not come, he reads that', async () => {
  // doMock() works on later imports only, so it has to come before openPage(). The sentence
  // expected below is the one cannotStart() hands to startFault.
  vi.doMock('./index', () => { throw new Error('did not arrive'); });
  await openPage({});
  vi.doUnmock('./index');
  expect(log).toEqual(['/common/init vn.game 1.0.0', 'Không tải được dữ liệu trò chơi. Hãy kiểm tra kết nối mạng.']);
});

test('a publisher reads in the paper what his service is asked', () => {
  const paper = readFileSync(new URL('../../docs/services.md', import.meta.url), 'utf8');
  const rows = paper.split('\n').filter((line) => /^\| `\/(common|game)/.test(line)).map((line) => line.split(' | ').slice(0, 2).join());
  const named = rows.map((row) => [...row.matchAll(/`(.+?)`/g)].map(([, name]) => name).join(' '));
  // Both sides are sorted, so the rows may stand in any order, but the names within a row must
  // follow the order in which they are sent.
  expect([...asked].sort()).toEqual(named.sort());
});
