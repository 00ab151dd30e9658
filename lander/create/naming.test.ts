/*
 * Tests the naming step of role creation: the countdown that creates a role by itself, the check
 * of a typed name, the drawing of random names, the invitation code and the tracking calls. Each
 * test gets a fresh name view on the shared stage, and timers are fake, so `pass` moves the time
 * on. The name-check service is a stubbed fetch that replies with `answer`. createRole is replaced
 * by a recorder that fills `created`, except where a test restores the real one to follow the
 * request further.
 */
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { NO_WORLD, page as launcherPage } from '#core/page';
import { TrackingManager } from '#core/TrackingManager';
import { WebParam } from '#core/WebParam';
import { WordFilter } from '#core/WordFilter';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { pictures } from '#engine/pictures';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { LanderEvent } from '../LanderEvent';
import { CreateMessageDialog } from './CreateMessageDialog';
import { CreatRoleLogic } from './CreatRoleLogic';
import { CreatRoleNameone } from './CreatRoleName';
import type { CreatRoleSelectOne } from './CreatRoleSelect';
import { CreateRoleone } from './CreateRoleone';
import { nameLists } from './nameLists';

// What the name-check service answers, and when.
let answer: { text: string; afterMs: number; status?: number };
let view: CreatRoleNameone;
let created: string[];

beforeAll(() => {
  vi.useFakeTimers();
  // The delay is read when the request starts, the text and status when the reply is due. Each
  // request gets its own Response, because a body can be read only once.
  vi.stubGlobal('fetch', () => new Promise((done) => setTimeout(() => done(new Response(answer.text, { status: answer.status })), answer.afterMs)));
  WebParam.Inst().checkName = 'http://127.0.0.1/checkName';
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
beforeEach(() => {
  answer = { text: '1', afterMs: 10 };
  created = [];
  // Nothing goes on to the server from here; the recorded names show how often and with what a
  // role would be created.
  vi.spyOn(CreatRoleLogic.Inst(), 'createRole').mockImplementation((name) => void created.push(name));
  view = stage.addChild(new CreatRoleNameone());
});
afterEach(() => {
  // The stage outlives a test, so its children are destroyed and the time of the last press is put
  // back before the next view is built.
  stage.removeChildren(true);
  stage.pressedAtMs = -Infinity;
  vi.restoreAllMocks();
});

const pass = (seconds: number) => passAll(1000 * seconds);

function type(name: string): void {
  view.nameInput.text = name;
  // Setting the text in code is followed by the input event by hand, so that the view hears of it
  // as it would from a keyboard.
  view.nameInput.event(Events.input);
}

test.each([1, 2])('figure %i stands there first, with its button lit; who changes his mind has the one that he pressed last', (first) => {
  // The page takes figure 1 for a draw below 0.5, so 0.2 gives 1 and 0.7 gives 2.
  vi.spyOn(Math, 'random').mockReturnValue(first === 1 ? 0.2 : 0.7);
  const page = stage.addChild(new CreateRoleone());
  const { role1, role2 } = page.selectPlace.getChildAt(0) as CreatRoleSelectOne;
  // The first entry presses nothing and records the starting state. Each later one presses a
  // button and then reads the page and both buttons, so the order of the list is the order of the
  // presses.
  const chosen = [undefined, role1, role2, role1, role2].map((role) => (role?.event(Events.mouseDown), [page.sex, role1.selected, role2.selected]));
  expect(chosen).toEqual([first, 1, 2, 1, 2].map((sex) => [sex, sex === 1, sex === 2]));
});

test('whoever cannot be shown the world is told so, and given no role', async () => {
  const told = vi.fn();
  Object.assign(launcherPage, { startFault: told });
  // Elements made by this document have no canvas methods, so the figure stage cannot draw and the
  // page adds no name view.
  vi.stubGlobal('document', { createElement: () => ({}) });
  vi.spyOn(console, 'error').mockReturnValue();
  // The view from beforeEach has a countdown of its own, which would create a role during the
  // thirty seconds below.
  stage.removeChildren(true);
  stage.addChild(new CreateRoleone());
  vi.stubGlobal('document', undefined);
  await pass(30);
  expect([told.mock.calls, created]).toEqual([[[NO_WORLD]], []]);
  delete launcherPage.startFault;
});

test('seven quiet seconds create the role with the name on show; typing starts them anew', async () => {
  await pass(5);
  type('Lý Bạch');
  // Ten seconds have passed in all, but only five since the typing. Four more make nine, which is
  // beyond the seven.
  await pass(5);
  expect(created).toEqual([]);
  await pass(4);
  expect(created).toEqual(['Lý Bạch']);
});

test('whoever looks round on the page has his seven seconds from then on', async () => {
  // Each event comes five seconds after the one before it, so the countdown is begun anew three
  // times and no gap reaches seven seconds.
  for (const event of [Events.mouseMove, Events.mouseDown, Events.mouseMove]) {
    await pass(5);
    stage.event(event);
  }
  await pass(5);
  expect(created).toEqual([]);
  await pass(4);
  expect(created).toEqual([view.nameInput.text]);
});

// The setters reach for `view` when they are called, not when the table is built, because the view
// exists only after beforeEach has run.
test.each([
  { name: 'while a word is being put together', set: (isOn: boolean) => { view.nameInput.isComposing = isOn; } },
  { name: 'while he is in the field', set: (isOn: boolean) => {
    stage.pressedAtMs = frames.time + 1000;
    view.nameInput.focus = isOn;
  } },
  { name: 'while its pictures have not come', set: (isOn: boolean) => { pictures.get(view.creat.skin).isAwaited = isOn; } },
  { name: 'while the keyboard of his phone lies over the countdown', set: (isOn: boolean) => { stage.onMobile = view.nameInput.focus = isOn; } },
  { name: 'while the page is hidden', set: (isOn: boolean) => { stage.isVisible = !isOn; } },
])('nobody is given a name for good $name', async ({ set }) => {
  set(true);
  // Thirty seconds would let the countdown run out several times over, so an empty list means that
  // it was held.
  await pass(30);
  expect(created).toEqual([]);
  // Lifting the condition also puts the shared stage and picture state back for the next row.
  set(false);
  await pass(9);
  expect(created).toEqual([view.nameInput.text]);
});

// A reply after 1500 ms finds the role already on its way: a refusal does not take it back, and a
// second yes does not create it twice.
test.each([
  { answered: 'accepted', text: '1', afterMs: 10, names: ['Lý Bạch'] },
  { answered: 'refused', text: '0', afterMs: 10, names: [] },
  { answered: 'too late, a refusal', text: '0', afterMs: 1500, names: ['Lý Bạch'] },
  { answered: 'too late, a second yes', text: '1', afterMs: 1500, names: ['Lý Bạch'] },
])('the check of a name $answered: $names', async ({ text, afterMs, names }) => {
  answer = { text, afterMs };
  type('Lý Bạch');
  view.creat.event(Events.click);
  // Three seconds cover the slowest reply and stay below the seven of the countdown, so a recorded
  // name comes from the click.
  await pass(3);
  expect(created).toEqual(names);
});

test('a name that could not be checked is not called a bad one', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const opened = vi.spyOn(CreateMessageDialog, 'open').mockReturnValue();
  // A failing status is neither yes nor no: no role is created, and the message says that the
  // check could not be made.
  answer = { text: '', afterMs: 10, status: 503 };
  type('Lý Bạch');
  view.creat.event(Events.click);
  await pass(3);
  expect([created, opened.mock.calls]).toEqual([[], [[expect.stringContaining('Chưa kiểm tra được')]]]);
});

test('a drawn name suits the figure that is chosen later, a typed one stays', () => {
  const owner = { sex: 1 };
  view.owner = owner;
  const { female } = nameLists.first;
  const choose = (sex: number): string => {
    owner.sex = sex;
    EventManager.Inst().dispatch(LanderEvent.CREATROLE_SELECTED, sex);
    return view.nameInput.text;
  };
  // With each draw at 0.5, randomName joins a family and a given name: index 12 of 25 for the
  // female figure, "Dao Cầm", and index 11 of 23 for the male one, "Bất Phàm".
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  expect(female.some((name) => choose(2).endsWith(name))).toBe(true);
  expect(female.some((name) => choose(1).endsWith(name))).toBe(false);
  type('Lý Bạch');
  expect(choose(2)).toBe('Lý Bạch');
});

test('a drawn name that nobody may bear is not offered', () => {
  WordFilter.Inst().init(nameLists.other[0]);
  // The single values are used up first: 0.95 is at least 0.9 and picks the list of whole names, 0
  // takes its first entry, which the filter has just been told to forbid. The 0.5 after them leads
  // to another name.
  vi.spyOn(Math, 'random').mockReturnValue(0.5).mockReturnValueOnce(0.95).mockReturnValueOnce(0);
  view.random.event(Events.click);
  // The filter is one shared instance, so it is emptied again for the tests that follow.
  WordFilter.Inst().init('');
  expect([nameLists.other[0], '']).not.toContain(view.nameInput.text);
});

test('where a code is asked for, nobody is created without one, nor by himself; it goes with figure and name', async () => {
  Object.assign(WebParam.Inst(), { platform: 2, opendate: 3 });
  const asked = vi.fn();
  EventManager.Inst().listen(LanderEvent.REQUEST_CREAT, null, asked);
  vi.mocked(CreatRoleLogic.Inst().createRole).mockRestore();
  // A new view is built after the settings change, since the one from beforeEach was made without
  // them.
  view = stage.addChild(new CreatRoleNameone());
  view.owner = { sex: 2 };
  type('Lý Bạch');
  await pass(40);
  view.creat.event(Events.click);
  // The dialog was added to the stage last, so it is the last child.
  const refusal = stage.getChildAt(stage.numChildren - 1) as CreateMessageDialog;
  expect([asked.mock.calls, refusal.text.text]).toEqual([[], 'Mã mời vô hiệu']);
  refusal.ok.event(Events.click);
  type('Lý Bạch');
  // The blanks round the code are there to be cut: the request below carries "moi".
  view.codeInput.text = ' moi ';
  view.creat.event(Events.click);
  await pass(3);
  // The real createRole is in use here, and this call stands for the moment at which the request
  // goes out.
  CreatRoleLogic.Inst().createRoleToServer();
  expect(asked.mock.calls).toEqual([[['Lý Bạch', '2', 'moi']]]);
  EventManager.Inst().cancel(LanderEvent.REQUEST_CREAT, null, asked);
  Object.assign(WebParam.Inst(), { platform: 0, opendate: 0 });
});

test('the name of a role that is being created stays in sight, whatever figure is pressed', async () => {
  view.creat.event(Events.click);
  // The check takes 10 ms, so the other figure is pressed while the name is still being checked. A
  // name drawn anew now would differ from the one created.
  EventManager.Inst().dispatch(LanderEvent.CREATROLE_SELECTED, 2);
  await pass(1);
  expect(created).toEqual([view.nameInput.text]);
});

test('after a refusal a fresh name stands there, the buttons work again, and he has time for another one of his own', async () => {
  type('Lý&Bạch');
  view.creat.event(Events.click);
  expect([created, view.creat.disabled]).toEqual([[], true]);
  // What was said about it closes by itself.
  await pass(11);
  expect(view.creat.disabled).toBe(false);
  expect(view.nameInput.text).not.toBe('Lý&Bạch');
  view.nameInput.event(Events.mouseOut);
  // Fifteen seconds are more than twice the usual seven, so the time after a refusal must be
  // longer; twenty more are enough to end it.
  await pass(15);
  expect(created).toEqual([]);
  await pass(20);
  expect(created).toEqual([view.nameInput.text]);
});

test.each([['Tên này đã có người dùng', 'Tên này đã có người dùng'], ['', 'Tạo nhân vật thất bại, xin thử lại']])(
  'a refusal by the game server is read, also where it says nothing: "%s"', (reason, reads) => {
    const shown = vi.spyOn(CreateMessageDialog, 'open').mockReturnValue();
    CreatRoleLogic.Inst().waitsFor = 'server';
    EventManager.Inst().dispatch(LanderEvent.CREAT_REFUSED, reason);
    // The line may be silent again while he thinks of another name.
    expect([shown.mock.calls, CreatRoleLogic.Inst().isWaiting]).toEqual([[[reads]], false]);
  },
);

test('the publisher hears each step of who creates a role by hand, the first time', async () => {
  const heard: string[] = [];
  const track = TrackingManager.Inst();
  vi.spyOn(track, 'trackPV').mockImplementation((path) => void heard.push(path.split('/').at(-1)!));
  // Digits at the end of a label are a time or a limit, so they are replaced by "#" to keep the
  // expected list steady.
  vi.spyOn(track, 'trackEvent').mockImplementation((event, action, label) => void heard.push(`${event} ${action} ${label.replace(/\d+$/, '#')}`));
  vi.mocked(CreatRoleLogic.Inst().createRole).mockRestore();
  const page = stage.addChild(new CreateRoleone());
  const { role1, role2 } = page.selectPlace.getChildAt(0) as CreatRoleSelectOne;
  for (const role of [role1, role2]) {
    role.event(Events.mouseDown);
    // The marks show where a press ended: the page view is tracked before the first mark and not
    // again before the second.
    heard.push('pressed');
  }
  for (const _press of [1, 2]) view.random.event(Events.click);
  // One name for each way through the check: empty, a forbidden character, twenty characters where
  // eighteen are the limit, and one that passes.
  for (const name of ['', 'Lý&Bạch', 'Lý'.repeat(10), 'Lý Bạch']) {
    type(name);
    view.creat.event(Events.click);
    await pass(2);
    // Takes the place of the message closing, so that the next name can be tried.
    EventManager.Inst().dispatch(LanderEvent.RANDOMAGAIN);
  }
  expect(heard).toEqual([
    'selectProf', 'pressed', 'pressed',
    '10003 click random 点击随机名字', 'randomname', '10003 click random 点击随机名字',
    '10003 click create but error 点击创建，但角色名为空',
    '10003 click create but error 点击创建，但特殊字符检查未通过',
    '10003 click create but error 点击创建，但角色名长度超过#',
    '10003 click create 点击创建 创建时间#',
    'clickcreate', 'clickbyone', '10004 离开创角界面 开始登录游戏 离开时间 = #',
  ]);
});
