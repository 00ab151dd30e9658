/*
 * Runs the launcher from a bare page with its services, globals and main script replaced, and
 * plays the part of a new player. openPage fills the answer queues and builds the launcher, whose
 * requests go through answerTo. comeIn then lets time pass and calls press, which acts on the
 * topmost screen. Questions, sentences read and the ending all go into the one shared log, in the
 * order they happen. Each case compares that log with the way it expects, so a question too many
 * fails as surely as a wrong text.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { Events } from '#engine/Events';
import { Loader } from '#engine/Loader';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import type { Text } from '#engine/Text';
import './create';
import { CreateMessageDialog } from './create/CreateMessageDialog';
import { CreateRoleone } from './create/CreateRoleone';
import { CreatRoleLogic } from './create/CreatRoleLogic';
import type { CreatRoleNameone } from './create/CreatRoleName';
import { LanderEvent } from './LanderEvent';
import { LanderManager } from './LanderManager';
import { Loading } from './screens/Loading';

// From the bare page to the main script: what a new player reads where a service fails or refuses, and what his next press asks for.

const refusal = (code: number, reason = ''): string => `<r><a>${code}</a><b>${reason}</b></r>`;
/**
 * Even without a role the answer carries host, port, verify and remote, and PLAYS repeats these
 * same four values.
 */
const NO_ROLE = '<r><a>-20</a><b host="127.0.0.1" port="7001" verify="9" remote="2"/></r>';
/**
 * Differs from NO_ROLE in the code alone, so a way that skips check and create does so because of
 * the 0.
 */
const ROLE = NO_ROLE.replace('-20', '0');
const CREATED = refusal(0);
const BAD_GATEWAY = '<html><body>502</body></html>';
/** The line breaks; nothing comes at all. */
const BROKEN = Symbol('broken');
/**
 * The request neither succeeds nor fails, so only a time limit on the launcher's side can end the
 * wait.
 */
const SILENT = Symbol('silent');
/** The notice goes when the game comes after all. */
const MAY_COME = 'may come';
/** On which line: without "wss" a plain one. */
const PLAYS = 'plays 127.0.0.1 7001 false 9 2';

/** The answer takes longer than the launcher waits for it without a word. */
class Late {
  constructor(readonly text: string) {}
}

/** What each service answers, one after the other; the last answer stays. Without an address for creations the game server creates. */
const services = { version: ['{"version":1}'], login: [NO_ROLE], check: ['1'], create: [CREATED], server: [''] };
/** Values that nobody can mistake for one another. */
const account = { platform: 7, server: 3, accountId: 'lan', adult: 1, time: 55, sign: 's9' };
/**
 * A list given here replaces the service's usual one as a whole; services that are not named keep
 * theirs.
 */
type Answers = { [name in keyof typeof services]?: readonly (string | symbol | Late)[] };

/**
 * Queues for the current page, by service name. answerOf uses them up, so openPage fills them with
 * copies.
 */
let left: Map<string, (string | symbol | Late)[]>;
/** What was asked, and what he has read. */
let log: string[];
/** What went along with each question, the last time. */
const sent = new Map<string, Record<string, string>>();

/**
 * Takes the next answer and logs the question, whether or not it will succeed. With ['0', '1'] the
 * first check gets '0' and every later one '1'. The version record is left out of the log, and a
 * service without a queue counts as broken.
 */
function answerOf(service: string): string | symbol | Late {
  const answers = left.get(service) ?? [BROKEN];
  if (service !== 'version' && left.has(service)) log.push(service);
  return answers.length > 1 ? answers.shift()! : answers[0];
}

async function answerTo(url: string, { body }: { body?: URLSearchParams } = {}): Promise<Response> {
  // The first word of the last part of the address names the service: "version.json" gives
  // "version", the key of its queue.
  const service = /\w+/.exec(url.split('/').pop()!)![0];
  // Kept before the answer is chosen, so the fields of a request that fails are recorded too.
  if (body) sent.set(service, Object.fromEntries(body));
  const answer = answerOf(service);
  if (answer === BROKEN) throw new Error('no line');
  if (answer instanceof Late) {
    // This timer is a fake one and fires only as passAll moves the clock: three steps of comeIn.
    await new Promise((done) => { setTimeout(done, 3000); });
    return new Response(answer.text);
  }
  return answer === SILENT ? new Promise(() => {}) : new Response(answer as string);
}

/** The main script, as far as the launcher knows it. */
function standInForGame(): void {
  // Has to run after openPage has dropped the old bus, or the listeners would hang on one that the
  // new launcher does not use.
  const bus = EventManager.Inst();
  const plays = (): void => {
    // Read at the moment of entry, so the line shows what the launcher has stored by then, not
    // what the login answer said.
    const { host, port, wss, verifyId, remote } = WebParam.Inst();
    log.push(['plays', host, port, wss, verifyId, remote].join(' '));
  };
  bus.listen(LanderEvent.ENTER_XGAME, null, plays);
  // It opens one line, and finds there that there is no role.
  bus.listen(LanderEvent.LUNCH_SOCKET, null, () => CreatRoleLogic.Inst().createRoleToServer(), 1);
  bus.listen(LanderEvent.REQUEST_CREAT, null, () => {
    // A reason goes back to the launcher as a refusal; without one the role counts as created and
    // the game begins.
    const reason = answerOf('server') as string;
    if (reason) bus.dispatch(LanderEvent.CREAT_REFUSED, reason);
    else plays();
  });
}

/** Pictures that the publisher's host does not have. */
function lose(picture: RegExp): void {
  // The real method is taken before the spy replaces it; otherwise pictures that are not missing
  // would call the mock again without end.
  const { load } = Loader;
  vi.spyOn(Loader, 'load').mockImplementation((url, kind, done, progress) => {
    if (!picture.test(url)) return load.call(Loader, url, kind, done, progress);
    // Reports the failure only after load has returned, so the caller already holds its cancel
    // function when done runs.
    queueMicrotask(() => done(null));
    return () => undefined;
  });
}

function openPage(answers: Answers): void {
  // Each list is copied because answerOf shifts entries off it, and the defaults and the table of
  // ways serve further tests.
  left = new Map(Object.entries({ ...services, ...answers }).map(([name, each]) => [name, [...each]]));
  log = [];
  sent.clear();
  // Nobody who stood on another page hears what happens on this one.
  Loader.clearRes('version.json');
  for (const one of [EventManager, CreatRoleLogic]) Object.assign(one, { instance: undefined });
  const home = 'http://192.168.0.5/';
  // Both endings come from here. startFault logs its sentence and then MAY_COME or 'page anew',
  // and forceReload logs 'page anew' alone; comeIn stops at either.
  const around = {
    fetch: answerTo,
    location: { host: '192.168.0.5', href: home },
    flashvars: { loginUrl: `${home}login`, creaturl: answers.server ? '' : `${home}create`, checkName: `${home}check`, ...account },
    bundle: 'main',
    // Calls back at once without loading anything; standInForGame does the main script's part.
    loadLib: (_url: string, done: () => void) => done(),
    forceReload: () => log.push('page anew'),
    startFault: (sentence: string, mayPass = false) => log.push(sentence, mayPass ? MAY_COME : 'page anew'),
  };
  for (const [name, value] of Object.entries(around)) vi.stubGlobal(name, value);
  standInForGame();
  const track = TrackingManager.Inst();
  for (const way of ['trackEvent', 'trackPV', 'trackInTime'] as const) vi.spyOn(track, way).mockReturnValue();
  // Comes last, as building it sets the start off: the globals, listeners and mocks must be in
  // place by then. Nothing is called on it afterwards.
  new LanderManager();
}

/** One step a second, until he plays or only another page leads on. */
async function comeIn(answers: Answers, missing?: RegExp): Promise<void> {
  // The loader must lose the picture before the page opens, since loading may begin as soon as the
  // launcher is built.
  if (missing) lose(missing);
  openPage(answers);
  // Sixty steps are the limit, so a launcher that gets stuck shows up as a log that is too short,
  // not as a test that hangs.
  for (let seconds = 0; seconds < 60 && ![PLAYS, 'page anew', MAY_COME].includes(log.at(-1)!); seconds++) {
    await passAll(1000);
    // Scripts come in real time.
    await vi.dynamicImportSettled();
    press();
  }
}

/** He reads what lies on top, and presses what leads on. */
function press(): void {
  const top = stage.numChildren ? stage.getChildAt(stage.numChildren - 1) : null;
  if (top instanceof CreateRoleone) {
    const { creat } = top.namePlace.getChildAt(0) as CreatRoleNameone;
    // While the button is disabled he does nothing and looks again a second later.
    if (!creat.disabled) creat.event(Events.click);
  } else if (top instanceof CreateMessageDialog) {
    // The text is logged before the press, because the press may itself log the next question or
    // 'page anew'.
    log.push(top.text.text);
    top.ok.event(Events.click);
  } else if (top instanceof Loading) {
    // A loading text that cannot be pressed is not logged; only a message that waits for him
    // counts as read.
    if (!top.message.mouseEnabled) return;
    log.push(top.message.text);
    top.message.event(Events.click);
  } else if (top) {
    // Holds only for notices whose last child is their text.
    log.push((top.children.at(-1) as Text).text);
    top.event(Events.click);
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['error', 'warn', 'info'] as const) vi.spyOn(console, level).mockReturnValue();
});
// The stage outlives a test, and a screen left on it would be the top one for the next press.
// WebParam is not among the instances openPage drops, so its addresses are cleared by hand. The
// last calls bring back the real clock, the globals, Loader.load and the console.
afterEach(() => {
  stage.removeChildren(true);
  Object.assign(WebParam.Inst(), { creaturl: '', checkName: '', loginUrl: '' });
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

const CREATES = ['check', 'create'];
const NO_DATA = 'Không tải được dữ liệu trò chơi. Hãy kiểm tra kết nối mạng.';
const FAILED = 'Tạo nhân vật thất bại, xin thử lại';
const NO_ANSWER = 'Máy chủ chưa trả lời, xin thử lại';
const NOT_IN = 'Đăng nhập thất bại, ấn làm mới tại đây';

/**
 * Each way lists service names, sentences read and the ending, without the first login. After a
 * creation with a broken or unreadable answer the next press asks the login again, as the role may
 * exist: with login [NO_ROLE, ROLE] he then plays without a second creation. After a readable
 * refusal he simply creates again, and only the third one leads back to the login.
 */
const ways: readonly { fails: string; answers: Answers; missing?: RegExp; way: readonly string[] }[] = [
  { fails: 'nothing', answers: {}, way: [...CREATES, PLAYS] },
  { fails: 'nothing, and he has a role', answers: { login: [ROLE] }, way: [PLAYS] },
  {
    fails: 'the version record does not come',
    answers: { version: [BROKEN] },
    way: [NO_DATA, 'page anew'],
  },
  { fails: 'the version record is long on its way', answers: { version: [SILENT] }, way: ['Mạng chậm, trò chơi vẫn đang tải…', MAY_COME] },
  { fails: 'the login service cannot be reached', answers: { login: [BROKEN] }, way: [NOT_IN, 'page anew'] },
  { fails: 'the login service gives a page for an answer', answers: { login: [BAD_GATEWAY] }, way: [NOT_IN, 'page anew'] },
  { fails: 'the login is refused', answers: { login: [refusal(-3, 'Tài khoản sai')] }, way: [NOT_IN, 'page anew'] },
  { fails: 'the server is full', answers: { login: [refusal(-10)] }, way: ['SV bận, ấn làm mới tại đây', 'page anew'] },
  { fails: 'the server is full, and slow to say so', answers: { login: [new Late(refusal(-10))] }, way: ['SV bận, ấn làm mới tại đây', 'page anew'] },
  {
    fails: 'a picture of the loading screen',
    answers: { login: [new Late(refusal(-10))] },
    missing: /jz1_img_jd\./,
    way: ['SV bận, ấn làm mới tại đây', 'page anew'],
  },
  { fails: 'a picture of role creation', answers: {}, missing: /btn_ggan_hk3/, way: [...CREATES, PLAYS] },
  { fails: 'the account is closed', answers: { login: [refusal(-11)] }, way: ['Nhân vật đã bị cấm sử dụng, ấn làm mới tại đây', 'page anew'] },
  { fails: 'his name is forbidden', answers: { check: ['0', '1'] }, way: ['check', 'Tên nhân vật không hợp lệ', ...CREATES, PLAYS] },
  { fails: 'his name cannot be checked', answers: { check: [BROKEN, '1'] }, way: ['check', 'Chưa kiểm tra được tên, hãy thử lại sau', ...CREATES, PLAYS] },
  { fails: 'the check of names answers in words', answers: { check: ['được'] }, way: [...CREATES, PLAYS] },
  { fails: 'the check of names gives no answer', answers: { check: [SILENT] }, way: [...CREATES, PLAYS] },
  { fails: 'somebody has his name', answers: { create: [refusal(2, 'Tên đã có'), CREATED] }, way: [...CREATES, 'Tên đã có', ...CREATES, PLAYS] },
  { fails: 'no role is created, and nobody says why', answers: { create: [refusal(2), CREATED] }, way: [...CREATES, FAILED, ...CREATES, PLAYS] },
  { fails: 'a creation does not get through', answers: { create: [BROKEN, CREATED] }, way: [...CREATES, FAILED, 'check', 'login', 'create', PLAYS] },
  {
    fails: 'only the answer to a creation does not',
    answers: { login: [NO_ROLE, ROLE], create: [BROKEN] },
    way: [...CREATES, FAILED, 'check', 'login', PLAYS],
  },
  {
    fails: 'the answer to a creation is a page',
    answers: { login: [NO_ROLE, ROLE], create: [BAD_GATEWAY] },
    way: [...CREATES, FAILED, 'check', 'login', PLAYS],
  },
  {
    fails: 'each creation is refused, as the role is there', answers: { login: [NO_ROLE, ROLE], create: [refusal(5)] },
    way: [...CREATES, FAILED, ...CREATES, FAILED, ...CREATES, FAILED, 'check', 'login', PLAYS],
  },
  {
    fails: 'for a while there is neither a creation nor a login', answers: { login: [NO_ROLE, BROKEN, refusal(-10), NO_ROLE], create: [BROKEN, CREATED] },
    way: [...CREATES, FAILED, 'check', 'login', NO_ANSWER, 'check', 'login', 'Đăng nhập thất bại, xin thử lại', 'check', 'login', 'create', PLAYS],
  },
  {
    fails: 'nor will there be one', answers: { login: [NO_ROLE, BROKEN], create: [BROKEN] },
    way: [...CREATES, FAILED, ...Array(4).fill(['check', 'login', NO_ANSWER]).flat(), 'check', 'Nhấn vào đây để tải lại trang', 'page anew'],
  },
  { fails: 'the game server refuses his name', answers: { server: ['Tên đã có', ''] }, way: ['check', 'server', 'Tên đã có', 'check', 'server', PLAYS] },
];

test.each(ways)('on the way in he reads what fails, and goes on: $fails', async ({ answers, missing, way }) => {
  await comeIn(answers, missing);
  // Nothing of the start covers the game later.
  if (log.at(-1) === PLAYS) await passAll(20_000);
  // The login comes first in every case, even where the version record fails or stays silent, so
  // it does not wait for that record.
  expect(log).toEqual(['login', ...way]);
});

test('the services hear who he is, and what he has chosen', async () => {
  await comeIn({});
  const who = { platform: '7', server: '3', username: 'lan' };
  const login = { ...who, adult: '1', time: '55', sign: 's9' };
  // The name is not fixed by the test, so it is taken from the creation and must be the same one
  // that was checked.
  const { rolename } = sent.get('create')!;
  // Numbers arrive as strings, since they travel as form fields. Comparing the whole map also
  // shows that no other service, the version record included, was sent a body.
  expect(Object.fromEntries(sent)).toEqual({
    login: { ...login, reconnect: '0', randomcode: expect.any(String) },
    check: { ...who, rolename, roleid: '0' },
    create: { ...login, rolename, profession: '1', sex: expect.stringMatching(/[12]/), invate: '' },
  });
});

test('where the script of role creation does not come, he reads that, and may try again', async () => {
  vi.doMock('./create', () => { throw new Error('did not arrive'); });
  openPage({});
  // Nobody presses here: the sentence and the ending both come from startFault.
  for (let seconds = 0; seconds < 10 && log.at(-1) !== 'page anew'; seconds++) {
    await passAll(1000);
    await vi.dynamicImportSettled();
  }
  // Undone before the comparison, so that a failing one does not leave the mock to later tests;
  // afterEach does not remove it.
  vi.doUnmock('./create');
  expect(log).toEqual(['login', NO_DATA, 'page anew']);
});
