/*
 * Tests the way from login to the game: reading the login service's answer, the rules for role and
 * account names, the choice of a server, what a login result leads to, the figures and effects of
 * role creation, and failures while loading. Many parts are shared instances, so tests put back
 * the settings, stubs and table entries they change. Where only one method matters, it is called
 * on LanderManager's prototype or on an object made from it, and the constructor does not run.
 * Loading needs both promises and frames, so waiting tests step the frames inside vi.waitFor.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { strToU8, zipSync } from 'fflate';
import { Vector3 } from 'three';
import { EventManager } from '#core/EventManager';
import { TrackingManager } from '#core/TrackingManager';
import { frames } from '#engine/frames';
import { Loader } from '#engine/Loader';
import { stage } from '#engine/Stage';
import { packArrays } from '#engine/world/files/packArrays';
import { Node3D } from '#engine/world/Node3D';
import { CreatRoleLogic } from './create/CreatRoleLogic';
import { nameLists } from './create/nameLists';
import { LONGEST_NAME, nameFault, randomName } from './create/roleName';
import { page } from './lander';
import { LanderEvent } from './LanderEvent';
import { LanderManager } from './LanderManager';
import { accountFault } from './mobile/AccountInputView';
import { EnterView } from './mobile/EnterView';
import { SelectServerView } from './mobile/SelectServerView';
import { Mobile } from './mobile/Mobile';
import { readServiceAnswer } from './serviceAnswer';
import { Actor } from './showcase/Actor';
import { Effect } from './showcase/Effect';
import { effects } from './showcase/effects';
import { FigureStage } from './showcase/FigureStage';
import { LoadManager } from '#core/LoadManager';
import type { Session } from '#core/Session';
import { WebParam } from '#core/WebParam';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { LanderPreloader } from './LanderPreloader';
import { loadPackage } from './startFiles';

describe('answers of the login service', () => {
  test('elements are known by their place, texts are decoded', () => {
    const answer = readServiceAnswer('<?xml version="1.0"?>\n<r><a>-20</a><b host="127.0.0.1" port=\'7001\' wss="0" verify="9"/></r>');
    expect(answer).toEqual({ code: -20, detail: { text: '', attributes: { host: '127.0.0.1', port: '7001', wss: '0', verify: '9' } } });
    expect(readServiceAnswer('<r><code>3</code><message>t&#234;n &lt;b&gt;</message></r>')?.detail.text).toBe('tên <b>');
    expect(readServiceAnswer('<login><code>-10</code></login>')?.code).toBe(-10);
    // Comments are dropped outside CDATA and kept as text inside it, where "&amp;" also stays
    // undecoded. The pieces of the second element join into one text.
    const wordy = '<?xml version="1.0"?><!-- <r> --><r><!-- code --><a><![CDATA[-3]]></a><b>Tên <![CDATA[<b>A&amp;B</b> <!-- x -->]]><!-- cut -->!</b></r>';
    expect(readServiceAnswer(wordy)).toMatchObject({ code: -3, detail: { text: 'Tên <b>A&amp;B</b> <!-- x -->!' } });
  });

  // The near misses count most: a root without children, a code that is no number, and a third
  // element each make the answer null, while a code alone is accepted above.
  test.each(['', 'busy', '<html><body>502</body></html>', '<r></r>', '<r><a>x</a><b/></r>', '<r><a>0</a><b/><c/></r>'])(
    'another form is no answer: %s', (text) => expect(readServiceAnswer(text)).toBeNull(),
  );
});

test.each([
  ['', 'empty'],
  ['  ', 'empty'],
  ['Lý&Bạch', 'character'],
  ["O'Lan", 'character'],
  ['Lạc Vân Hàn', null],
  ['Mười Tám Chữ Một Ơi'.slice(0, 18), null],
  ['Mười Tám Chữ Một Ơi', 'length'],
  ['cấm', 'word'],
])('role name "%s": %s', (name, fault) => {
  expect(nameFault(name, (text) => text === 'cấm')).toBe(fault);
});

test('every name that can be drawn may be used', () => {
  const { first, last, other } = nameLists;
  const given = [...first.male, ...first.female];
  // Each family name is joined with each given name of both figures. The longest result is "Đường
  // " with "Khuynh Thành", 6 + 12 = 18 characters, exactly the limit, so one longer entry in the
  // lists makes this test fail.
  const names = [...other, ...last.flatMap((family) => given.map((name) => family + name))];
  expect(names.map((name) => nameFault(name, () => false)).filter(Boolean)).toEqual([]);
  expect(randomName(nameLists, 1, () => 0.95).length).toBeLessThanOrEqual(LONGEST_NAME);
});

// An underscore and an accented letter are refused with the same number, 2. Fourteen characters
// are too many, while twelve pass.
test.each([
  ['', 1], ['lan_1', 2], ['Lân', 2], ['abcdefghij1234', 3], ['abcdefghij12', null],
])('account "%s": refusal %s', (name, refusal) => expect(accountFault(name)).toBe(refusal));

// The history goes before new servers: in the first row server 4 is new, yet server 2 is offered
// because it leads the history.
test.each([
  { offered: 'the last one played on', history: [2, 3], fresh: [4], server: 2, tab: 0 },
  { offered: 'a new one for a new player', history: [], fresh: [4], server: 4, tab: 1 },
  { offered: 'the first one where none is new', history: [], fresh: [], server: 1, tab: 2 },
])('of all servers, the entry screen offers $offered, and the list begins there', ({ history, fresh, server, tab }) => {
  const mobile = Mobile.Inst();
  // Mobile is shared between the rows, so the choice made in an earlier one is cleared before the
  // screen picks again.
  mobile.selectServerID = undefined;
  mobile.serverAll = [1, 2, 3, 4].map((id) => ({ ServerId: id, ServerName: `S${id}`, IsNew: fresh.includes(id) ? 1 : 0, IsHot: 0 }));
  mobile.serverAllById = Object.fromEntries(mobile.serverAll.map((each) => [each.ServerId, each]));
  mobile.serverHistory = history.map((id) => ({ server_id: id }));
  // updateServer stores the offered server in Mobile, and the list then opens on the tab that goes
  // with it.
  new EnterView().updateServer();
  const list = stage.addChild(new SelectServerView());
  list.open();
  expect([mobile.selectServerID, list['list1'].selectedIndex]).toEqual([server, tab]);
  list.destroy();
});

test.each([
  { when: 'during role creation brings a fresh name', isInCreating: true, names: 1, reloads: 0 },
  { when: 'under a running game opens the page anew', isInCreating: false, names: 0, reloads: 1 },
])('a reconnect that finds no role $when', ({ isInCreating, names, reloads }) => {
  const fresh = vi.fn();
  page.forceReload = vi.fn();
  EventManager.Inst().listen(LanderEvent.RANDOMAGAIN, null, fresh);
  CreatRoleLogic.Inst().isInCreating = isInCreating;
  // A code of -20 means that the account has no role. The last argument, 1, makes this a
  // reconnect; it is left out for the first load in the next test.
  LanderManager.prototype.acceptLogin(-20, { host: '127.0.0.1', port: '7001', wss: false, verifyId: 9, remote: 0 }, 1);
  // The flag and the listener live in shared instances and would otherwise reach the following
  // tests.
  CreatRoleLogic.Inst().isInCreating = false;
  EventManager.Inst().cancel(LanderEvent.RANDOMAGAIN, null, fresh);
  expect([fresh.mock.calls.length, vi.mocked(page.forceReload).mock.calls.length]).toEqual([names, reloads]);
});

test('the statistics count the end of the first load for who has a role, too', () => {
  const tracked = vi.spyOn(TrackingManager.Inst(), 'trackEvent').mockReturnValue();
  // Replacing _enterGame stops the start of the game here, so only the call itself is counted.
  const enterGame = vi.spyOn(LanderManager.prototype as unknown as { _enterGame(): void }, '_enterGame').mockReturnValue();
  LanderManager.prototype.acceptLogin(0, { host: '127.0.0.1', port: '7001', wss: false, verifyId: 9, remote: 0 });
  expect([tracked.mock.calls.map(([event]) => event), enterGame.mock.calls.length]).toEqual([[100030], 1]);
  vi.restoreAllMocks();
});

test('the figures of role creation come in a light as large as they are; they go with its screen, their files stay for the game', async () => {
  // A package without nodes, materials or clips is enough: loading and ownership are tested, not
  // the look.
  const bytes = new Uint8Array(packArrays({ head: { nodes: [], materials: [], clips: [] }, arrays: {} }));
  vi.stubGlobal('fetch', async () => new Response(bytes));
  const shown = stage.addChild(new FigureStage());
  shown.show(1);
  await vi.waitFor(() => {
    // Each try moves the stage on by one frame, since replies arrive as promises but the parts
    // become ready in frames.
    frames.step(16);
    expect(shown['arrival'].isReadyOk).toBe(true);
  });
  const sizes = [shown['arrival'], shown['figure']].map(({ node }) => node.scale.x);
  expect(sizes[0]).toBe(sizes[1]);
  // The model is taken out beforehand, because it has to be looked at after the stage has been
  // destroyed.
  const { model } = shown['figure']['mesh']!;
  shown.destroy();
  // The built model is gone and nobody uses it, while the loaded file is still held by the Loader.
  expect([model.destroyed, model.instances, Loader.getRes('res/actors/role/1/400.lh') !== null]).toEqual([true, 0, true]);
  vi.unstubAllGlobals();
});

// The owner goes from x = 1 to x = 5 and turns from 30 to 90 degrees; the effect's offset is x =
// 2. Following gives 5 + 2 = 7, staying gives the first 1 + 2 = 3 with the 30 degrees of the
// start. Turning along swings the offset from the x axis onto the z axis, so x is 5.
test.each([
  { how: 'goes with it', settings: {}, at: 7, turned: 0 },
  { how: 'stays where it began', settings: { unfollow: true }, at: 3, turned: 30 },
  { how: 'turns with it, too', settings: { rotation: true }, at: 5, turned: 90 },
])('a figure moves and turns, and its effect $how', async ({ settings, at, turned }) => {
  Object.assign(effects, { trial: { look: effects.arrival.look, ...settings } });
  const [scene, owner, effect] = [new Node3D('scene'), new Actor(), new Effect()];
  scene.addChild(owner.node);
  owner.node.position.x = 1;
  owner.node.rotationY = 30;
  effect.reload('trial', '', owner, { x: 2, y: 0, z: 0 });
  await vi.waitFor(() => {
    frames.step(16);
    expect(effect.isReadyOk).toBe(true);
  });
  owner.node.position.x = 5;
  owner.node.rotationY = 90;
  frames.step(16);
  // The turn of a child counts from its parent, so the owner's is added only when the effect hangs
  // on the owner.
  const turn = effect.node.rotationY + (effect.node.parent === owner.node ? owner.node.rotationY : 0);
  expect([effect.node.worldPosition(new Vector3()).x, turn].map(Math.round)).toEqual([at, turned]);
  effect.reset();
  // The trial entry sits in the shared effects table and is taken out again.
  Reflect.deleteProperty(effects, 'trial');
});

test.each([
  { came: 'broken', first: () => new Response('no figure') },
  { came: 'not at all', first: () => new Response('', { status: 404 }) },
])('a figure that came $came is fetched again when it is chosen again; nobody else stands there for it', async ({ first }) => {
  const warned = vi.spyOn(console, 'warn').mockReturnValue();
  const good = new Uint8Array(packArrays({ head: { nodes: [], materials: [], clips: [] }, arrays: {} }));
  let answer = first;
  // The stub asks for the current `answer` on each fetch, so exchanging the variable later mends
  // the service for the same stage.
  vi.stubGlobal('fetch', async () => answer());
  // An earlier load may have left this file in the Loader, and then nothing would be fetched.
  Loader.clearRes('res/actors/role/2/400.lh');
  const shown = stage.addChild(new FigureStage());
  const until = (check: () => void): Promise<void> => vi.waitFor(() => {
    // A whole second for each try brings waits that are counted in frame time to their end
    // quickly.
    frames.step(1000);
    check();
  }, { timeout: 20_000 });
  shown.show(2);
  await until(() => expect(warned).toHaveBeenCalled());
  answer = () => new Response(good);
  // Figure 1 is shown in between, so figure 2 is really chosen again. Showing each twice also
  // checks that a repeated choice does not disturb a load under way.
  for (const sex of [1, 2]) {
    shown.show(sex);
    shown.show(sex);
    await until(() => expect(shown['figure'].isReadyOk).toBe(true));
  }
  // The length is that of the good package, so the broken reply was not kept in its place.
  expect(Loader.getRes('res/actors/role/2/400.lh')).toHaveProperty('byteLength', good.length);
  shown.destroy();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe('when something fails on the way in', () => {
  const answers: Response[] = [];
  // Replies are handed out in order; once the queue is empty, each request fails like a lost
  // connection.
  const asked = vi.fn(async () => answers.shift() ?? Promise.reject(new Error('no line')));
  const heard = (name: string): unknown[] => {
    const values: unknown[] = [];
    // The array serves as the listener's owner as well, which gives each call of `heard` its own
    // registration.
    EventManager.Inst().listen(name as never, values, (value?: unknown) => void values.push(value));
    return values;
  };

  beforeEach(() => {
    asked.mockClear();
    answers.length = 0;
    vi.stubGlobal('fetch', asked);
    for (const level of ['error', 'warn'] as const) vi.spyOn(console, level).mockReturnValue();
    Object.assign(WebParam.Inst(), { loginUrl: 'http://service/login', creaturl: 'http://service/create', wss: true });
  });
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  test('a login without an answer can be asked for again, and "wss" of 0 is no encrypted line', async () => {
    const entered = vi.spyOn(LanderManager.prototype as unknown as { _enterGame(): void }, '_enterGame').mockReturnValue();
    const launcher = Object.create(LanderManager.prototype) as LanderManager;
    const refused = heard(LanderEvent.server_error);
    launcher.loginPHP();
    // Without an answer there is no code to report, so the event carries NaN.
    await vi.waitFor(() => expect(refused).toEqual([NaN]));
    answers.push(new Response('<r><a>0</a><b host="127.0.0.1" port="7001" wss="0" verify="9"/></r>'));
    launcher.loginPHP();
    await vi.waitFor(() => expect(entered).toHaveBeenCalled());
    // The attribute arrives as the text "0", which JavaScript counts as true, and beforeEach has
    // set wss to true. Only reading the text as a number gives false here.
    expect(WebParam.Inst().wss).toBe(false);
  });

  test('a role can be created though neither the stand-in figure nor the word list can be had', async () => {
    vi.spyOn(LoadManager.Inst(), 'loadZip').mockImplementation(() => {
      const session = new EventDispatcher();
      // The error comes a moment later, so the caller has time to listen on the session it has
      // just been given.
      setTimeout(() => session.event(Events.error));
      return session as Session;
    });
    const parts = heard(LanderEvent.PRELOAD_COMPLETE);
    new LanderPreloader().loadFirst();
    // Both parts report completion although their loads failed. The values are sorted because
    // either may end first.
    await vi.waitFor(() => expect(parts.sort()).toEqual([1, 4]));
  });

  // One row for each step of opening: bytes that are no zip, a zip without the expected a.json,
  // and an a.json that is no valid JSON.
  test.each([
    ['cannot be opened', strToU8('no package')],
    ['holds other files', zipSync({ 'b.json': strToU8('{}') })],
    ['holds a broken one', zipSync({ 'a.json': strToU8('{') })],
  ])('a start package that %s ends the start, and leaves nobody waiting', async (_what, content) => {
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(LoadManager.Inst(), 'loadZip').mockImplementation((_path, _caller, done) => {
      setTimeout(() => done!({ url: 'a', content } as never));
      return new EventDispatcher() as Session;
    });
    // The promise has to reject; if it stayed open, whoever waits for the package would wait on.
    await expect(loadPackage('a.edat', 'a')).rejects.toThrow();
  });
});
