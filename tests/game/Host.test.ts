/*
 * Runs a real host in the test's own process and talks to it over HTTP and WebSocket, mostly
 * through `TestClient`. Because host and test share memory, a test can also read or set the world
 * directly, stop its clock or skip time, and then check what clients are told. One host and one
 * data folder serve the whole run, so accounts and roles outlive the test that made them. A test
 * that needs a new account has to use a name no earlier one has given a role.
 */
import '#engine/nodeSocket';
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { createServer, request, type IncomingMessage, type ServerResponse } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { runFrames } from '#engine/testTime';
import { ItemPosition } from '#game/items/ItemPosition';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { Game } from '#game/Game';
import { TransferKind } from '#game/map/TransferKind';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { DataCommand } from '#game/net/DataCommand';
import { ItemAct, itemAction, ItemActionId, itemRequest } from '#game/net/ItemRecords';
import { MagicAct, magicAction, magicEffect } from '#game/net/MagicRecords';
import { TcpClient } from '#game/net/TcpClient';
import { setLogic, testConnection } from '#game/net/testClient';
import { Host } from '#sandbox/Host';
import { HostPages } from '#sandbox/http/HostPages';
import { firstField, mainCity } from '#sandbox/maps';
import { PlayerFile } from '#sandbox/players/PlayerFile';
import { isRival } from '#sandbox/server/rivals';
import { attributesOf } from '#sandbox/server/strengthOf';
import { TestClient } from '../play/TestClient';

let host: Host;
let endFrames: () => void;
const data = mkdtempSync(join(tmpdir(), 'host-'));

beforeAll(async () => {
  endFrames = runFrames();
  // Port 0 lets the system choose a free one; the tests learn it from `host.url`.
  host = await Host.start({ port: 0, data });
});

afterAll(async () => {
  // The host goes before its folder, since it keeps its players there.
  await host.stop();
  endFrames();
  rmSync(data, { recursive: true });
});

test('the first login changes nobody whom the server made up: all of them would be reckoned anew while he enters', async () => {
  const { world } = host;
  // The new player is filtered out, so both lists hold the same rivals and can be compared by
  // position.
  const worths = (): unknown[] => world.file.all().filter(isRival).map((rival) => attributesOf(rival, world));
  // Time stands still: nobody does anything by himself.
  world.stop();
  const before = worths();
  (await TestClient.play(host.url, 'first')).close();
  // `!==` compares objects by identity: a newly reckoned one counts as changed even if its values
  // are equal.
  expect(worths().filter((worth, i) => worth !== before[i])).toEqual([]);
  // The later tests share this world and need its time to run.
  world.start();
});

test('a new account creates a role, enters the city, walks, takes the gate and comes back to where it stood', async () => {
  const lan = await TestClient.open(host.url, 'lan <b>&"');
  // -20 is the answer for an account without a role; the same account gets 0 further down, once it
  // has one.
  expect(lan.code).toBe(-20);
  expect(await lan.createRole('Lan Hương', 2)).toBe(0);
  await lan.connect();
  expect(lan.role).toMatchObject({ playerName: 'Lan Hương', profession: 22, level: 1 });
  const city = await lan.enterMap();
  expect(city.param1).toBe(mainCity);

  lan.walk(city.param3 + 1, city.param4);
  // Nobody crosses the city in one step: the server puts the role back.
  lan.walk(city.param3 + 60, city.param4);
  // From column c, the step to c + 1 is accepted and the one to c + 60 is not. He is put back to c
  // + 1, the last accepted cell, not to where he entered.
  const back = await lan.answer(ActionId.kickback);
  expect([back.param1, back.param2]).toEqual([city.param3 + 1, city.param4]);

  const gate = host.world.room(mainCity).facts.transports[0];
  // First he flies onto the gate's own cell within the city, and only then asks to be transported
  // from it. Awaiting the first `enterMap` keeps it from being taken for the second.
  lan.act(ActionId.requestTrans, TransferKind.fly, mainCity, gate.column, gate.row);
  await lan.answer(ActionId.enterMap);
  lan.act(ActionId.requestTrans, TransferKind.transport, mainCity, gate.column, gate.row);
  const field = await lan.answer(ActionId.enterMap);
  // `param1` is the map entered, `param5` the one he came from.
  expect([field.param1, field.param5]).toEqual([firstField, mainCity]);
  lan.close();

  const again = await TestClient.open(host.url, 'lan <b>&"', 1);
  expect(again.code).toBe(0);
  await again.connect(1);
  const entered = await again.enterMap();
  // He returns to the field's arrival cell, not to the city where new roles begin.
  expect([entered.param1, entered.param3, entered.param4]).toEqual([firstField, field.param3, field.param4]);
  again.close();
});

test("the game's own connection logs in and is led onto the map", async () => {
  const login = await TestClient.open(host.url, 'own client');
  await login.createRole('Bạch Vân', 1);
  testConnection();
  // Cleared so that the player checked below can only have come from this connection.
  Object.assign(Game, { player: undefined });
  // Both handlers are set before connecting, as the host's answers may come at any time after.
  // `initLogin` has to ask for the map itself; `onPreEnterMap` then ends the wait.
  const entered = new Promise<number[]>((done) => setLogic('mapLogic', { onPreEnterMap: (...values: number[]) => done(values) }));
  setLogic('mainLogic', { initLogin: () => Game.commander.msgAction.enterMap(Game.player.id) });
  const client = new TcpClient(Game.commander, new DataCommand());
  Game.server = client;
  client.connectServer('127.0.0.1', Number(new URL(host.url).port), 'own client', login.verify, 1, 1, 0);
  expect((await entered).slice(0, 2)).toEqual([Game.player.id, mainCity]);
  expect(Game.player.playerName).toBe('Bạch Vân');
  client.offAll();
  client.close();
});

test('two players see each other come, walk and leave', async () => {
  const [an, binh] = await Promise.all(['an', 'binh'].map((account) => TestClient.play(host.url, account)));
  const seen = await an.seen(binh.role.id);
  expect(seen.name).toBe(binh.role.playerName);
  await binh.seen(an.role.id);

  // Two columns are few enough to be accepted, unlike the 60 in the test above.
  const column = binh.place.column + 2;
  binh.walk(column, binh.place.row);
  const step = await an.walked(binh.role.id);
  expect([step.nodeX, step.nodeY]).toEqual([column, binh.place.row]);

  binh.close();
  await an.answer(ActionId.leaveView, binh.role.id);
  an.close();
});

test('a monster in view can be fought: it strikes back, dies, is worth something and returns', async () => {
  const hunter = await TestClient.play(host.url, 'hunter');
  const monster = host.world.room(firstField).monsters.find(({ level }) => level === 1)!;
  const { life } = monster.strength;
  // Held for a minute of the world's time, so that it is still at the cell the hunter flies to.
  // Having no target, it has to find the hunter through his blow.
  monster.stay(host.world.nowMs + 60_000);
  monster.target = undefined;
  hunter.act(ActionId.requestTrans, TransferKind.fly, firstField, monster.column, monster.row);
  await hunter.answer(ActionId.enterMap);
  expect(await hunter.seen(monster.id)).toMatchObject({ prof: monster.facts.type, life });

  // A function because it is needed twice: once to wound, once to kill.
  const strike = () =>
    hunter.send(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.use, roleId: hunter.role.id, type: 101, targetId: monster.id }));
  strike();
  const { effects } = await hunter.next(Commands.MSG_MAGICEFFECT, (body) => magicEffect.read(body));
  // The damage told must be the life really lost: with 100 before and 88 after, `data1` has to be
  // 12.
  expect(effects).toMatchObject([{ roleId: monster.id, data1: life - monster.life }]);
  // Moves the world on by two seconds without waiting for them, time enough for the monster to
  // strike.
  host.world.skip(2000);
  expect((await hunter.answer(ActionId.monsterAttack, monster.id)).param1).toBe(hunter.role.id);

  // With one life left the next blow kills, however weak it is.
  monster.life = 1;
  strike();
  expect(await hunter.attribute(PlayerAttrib.ATTRIB_EXP)).toBeGreaterThan(0);
  host.world.skip(2000);
  await hunter.answer(ActionId.leaveView, monster.id);
  host.world.skip(monster.facts.respawnMs!);
  // It comes back under the same id and with its full life.
  expect(await hunter.seen(monster.id)).toMatchObject({ life });
  hunter.close();
});

test('money, gear and levels are told as they change, and a payment counts once', async () => {
  const rich = await TestClient.play(host.url, 'rich');
  const knb = rich.role.baseemoney;
  rich.act(ActionId.loginOK);
  // The type is built from the position: for a position 3 it would be 100_000_001 + 300_000 =
  // 100_300_001.
  const sword = await rich.item((item) => item.type === 100_000_001 + 100_000 * ItemPosition.ITEMPOSITION_WEAPON);
  rich.send(Commands.MSG_ITEM, itemRequest, { act: ItemAct.use, itemId: sword.itemId, targetId: 0, position: 0 });
  expect(await rich.next(Commands.MSG_ITEM, (body) => itemAction.read(body))).toMatchObject({
    id: ItemActionId.equip,
    itemId: sword.itemId,
    data: ItemPosition.ITEMPOSITION_WEAPON,
  });

  rich.cheat('level 60');
  expect(await rich.attribute(PlayerAttrib.ATTRIB_LEV)).toBe(60);

  const order = await fetch(`${host.url}/pay/orders/create`, { method: 'POST', body: JSON.stringify({ user_name: 'rich', money: 5, product_id: 300 }) });
  const { data: paper } = (await order.json()) as { data: { orderId: string } };
  const pay = () => fetch(`${host.url}/host/pay?order=${paper.orderId}`);
  // Both requests pay the same order at once. Which one wins is open, so the statuses are sorted:
  // one 200, one 409. The 5 paid become 500 in the balance, not 1000.
  expect((await Promise.all([pay(), pay()])).map(({ status }) => status).sort()).toEqual([200, 409]);
  // Kept at once: the host may be killed now.
  expect(new PlayerFile(join(data, 'players.json')).find('rich')!.attributes[PlayerAttrib.ATTRIB_EMONEY]).toBe(knb + 500);
  expect(await rich.attribute(PlayerAttrib.ATTRIB_EMONEY)).toBe(knb + 500);
  rich.close();
  // The old connection has to be gone before the account logs in again.
  await rich.closed;

  const again = await TestClient.play(host.url, 'rich');
  expect(again.role).toMatchObject({ level: 60, baseemoney: knb + 500 });
  again.act(ActionId.queryMyEquip);
  // Found by its `itemId`, so it is the same sword, still worn, and not a new one of its kind.
  expect((await again.item(({ itemId }) => itemId === sword.itemId)).position).toBe(ItemPosition.ITEMPOSITION_WEAPON);
  again.close();
});

test('a page opened later takes the account over, and the one before does not take it back', async () => {
  // The array awaits one login after the other, which makes 222 surely the later page.
  const [first, second] = [await TestClient.open(host.url, 'hai', 0, 111), await TestClient.open(host.url, 'hai', 0, 222)];
  const again = await Promise.all([111, 222].map((page) => TestClient.open(host.url, 'hai', 1, page)));
  // When both ask again, page 111 is refused with -11. Page 222 gets the -20 of an account without
  // a role, whichever request arrives first.
  expect([first, second, ...again].map(({ code }) => code)).toEqual([-20, -20, -11, -20]);
});

test('who has not logged in over HTTP does not get in', async () => {
  const thief = await TestClient.open(host.url, 'an');
  // One off the number that the login gave out. The host answers by closing, not with a code.
  thief.verify++;
  await expect(thief.connect()).rejects.toThrow('closed');
  const unsigned = await fetch(`${host.url}/service/login`, {
    method: 'POST',
    body: new URLSearchParams({ username: 'an', server: '1', time: '1', sign: 'x' }),
  });
  expect(await unsigned.text()).toContain('<code>-1</code>');
});

test('that a name is taken refuses it to a new role; who renames his own reads it from the game', async () => {
  const an = await TestClient.play(host.url, 'an');
  const check = async (rolename: string, roleid: number): Promise<string> =>
    (await fetch(`${host.url}/service/checkName`, { method: 'POST', body: new URLSearchParams({ username: 'an', rolename, roleid: String(roleid) }) })).text();
  // Role id 0 means a new role, for which the name is taken ('0'). Its owner may keep it ('1'). A
  // semicolon is refused even with his own id.
  expect(await Promise.all([check('Đạo hữu an', 0), check('Đạo hữu an', an.role.id), check('a;b', an.role.id)])).toEqual(['0', '1', '0']);
  an.close();
});

test('nobody proves the identity of another account', async () => {
  // The address comes from the launch parameters made for `an`, so it vouches for that account
  // alone, whatever name the form gives.
  const { authsubmit } = await (await fetch(`${host.url}/host/launch.json?account=an`)).json() as Record<string, string>;
  const prove = async (username: string): Promise<unknown> =>
    (await fetch(authsubmit, { method: 'POST', body: new URLSearchParams({ username, idcard: '1', realname: 'An', server: '1' }) })).json();
  expect([await prove('an'), await prove('hai')]).toEqual([{ errno: 0, data: { status: 1 } }, { errno: -1 }]);
});

// The contents are searched as raw bytes. That works for archives too, since a zip stores its
// entries' names uncompressed, and a WebP file carries its name in the header. Addresses ending in
// .png or .jpg are answered with WebP.
test.each([
  { path: 'version_v1.edat', type: 'application/zip', holds: 'version.json' },
  { path: 'res_v7.edat', type: 'application/zip', holds: 'res.json' },
  { path: 'json/map.json', type: 'application/json', holds: 'Côn Lôn Thành' },
  { path: 'fileconfig.json', type: 'application/json', holds: 'atlas/creatorone.atlas' },
  { path: 'common/btn_close.png', type: 'image/webp', holds: 'WEBP' },
  { path: 'unpack/img_cj4_bg_v3.jpg', type: 'image/webp', holds: 'WEBP' },
  { path: 'res/actors/npc/20001.lh', type: 'application/octet-stream', holds: 'monster-fox' },
  { path: 'res/actors/npc/20001.glb', type: 'model/gltf-binary', holds: 'monster-fox' },
])('serves $path', async ({ path, type, holds }) => {
  const answer = await fetch(`${host.url}/${path}`);
  expect(answer.headers.get('content-type')).toContain(type);
  expect(Buffer.from(await answer.arrayBuffer()).includes(holds)).toBe(true);
});

test('a file whose address names its present version is kept for good, any other is asked for again', async () => {
  const kept = async (path: string) => (await fetch(`${host.url}/${path}`)).headers.get('cache-control');
  const version = host.state.version();
  // The version may stand in the file's name or in that of a folder above it.
  expect(await Promise.all([`common/btn_close_v${version}.png`, `maps/1103_v${version}/mask.bin`].map(kept))).toEqual(
    Array(2).fill(expect.stringContaining('immutable')),
  );
  // `_v1` stands for an outdated address, which requires that the present version is not 1.
  expect(await Promise.all(['common/btn_close.png', 'common/btn_close_v1.png', 'play?account=an'].map(kept))).toEqual(Array(3).fill('no-cache'));
});

test('a kept connection is not ended by the host: the next request may be on its way', async () => {
  // Node names its idle timeout in this header, so its absence means that none is set.
  expect((await fetch(`${host.url}/host`)).headers.get('keep-alive')).toBeNull();
});

// The slashes are encoded because `fetch` would resolve a plain `../` itself, and the host would
// never see it.
test.each(['maps/1103/99_0.jpg', 'json/nothing.json', '..%2f..%2fpackage.json', 'gui/..%2f..%2fx.png'])('has no %s', async (path) => {
  expect((await fetch(`${host.url}/${path}`)).status).toBe(404);
});

test('a page of another site reaches neither cheats nor the game, not under a name of its own for this machine either', async () => {
  await new Promise<void>((done, fail) => {
    // `request` sends the host header as given: the connection goes to this machine, but under a
    // foreign name.
    const asked = request(`${host.url}/host/cheat`, { method: 'POST', headers: { host: 'elsewhere.example' } }, ({ statusCode }) =>
      statusCode === 403 ? done() : fail(new Error(`status ${statusCode}`)),
    );
    asked.end('account=an&cheat=level 100');
  });
  const from = async (origin: string): Promise<number> =>
    (await fetch(`${host.url}/host/cheat`, { method: 'POST', headers: { origin }, body: 'account=nobody' })).status;
  // 'null' is what browsers send for a page without an origin of its own, such as a sandboxed
  // frame. The 409 refuses the cheat itself, so that request did get past the check of its origin.
  expect(await Promise.all(['https://elsewhere.example', 'null', 'http://localhost:1'].map(from))).toEqual([403, 403, 409]);
  // Its pictures and frames name no origin. A link may lead here.
  const shown = async (kind: string, referer: string): Promise<number> =>
    (await fetch(`${host.url}/host`, { headers: { 'sec-fetch-site': 'cross-site', 'sec-fetch-dest': kind, referer } })).status;
  // All four are cross-site, so the kind of request and the referer decide. An image without a
  // referer is refused, one from localhost is served, and a whole page may be opened from
  // anywhere.
  expect([
    await shown('iframe', 'https://elsewhere.example/'), await shown('image', ''), await shown('image', 'http://localhost:1/'),
    await shown('document', 'https://elsewhere.example/'),
  ]).toEqual([403, 403, 200, 200]);
  // Browsers let any page open a WebSocket and merely name its origin, so the host has to refuse.
  // If it didn't, this wait would never end.
  const socket = new WebSocket(host.url.replace('http', 'ws'), { origin: 'https://elsewhere.example' });
  await new Promise((done) => socket.once('error', done));
});

test('refusals come as they are wished for, and an account that is markup stays text', async () => {
  const wish = (fields: Record<string, string>) => fetch(`${host.url}/host`, { method: 'POST', body: new URLSearchParams({ account: 'moody', ...fields }) });
  // The empty wish comes last, because it puts the account back to normal for the roles tried
  // below.
  for (const [login, code] of [['busy', -10], ['forbidden', -11], ['', -20]] as const) {
    await wish({ login });
    expect((await TestClient.open(host.url, 'moody')).code).toBe(code);
  }
  const client = await TestClient.open(host.url, 'moody');
  // One client makes all four attempts: a refused name doesn't end its login. The name doubles as
  // the message if the check fails.
  for (const name of ['', 'a&b', 'Admin', 'Tên này dài hơn mười tám ký tự']) expect(await client.createRole(name, 1), name).toBe(-2);
  // Written unescaped, the account would end the page's script element early.
  const page = await (await fetch(`${host.url}/play?account=${encodeURIComponent('</script><b>')}`)).text();
  expect(page).not.toContain('</script><b>');
});

test('commands that no feature answers are passed over, a broken stream ends only its own connection', async () => {
  const [calm, wild] = await Promise.all(['calm', 'wild'].map((account) => TestClient.play(host.url, account)));
  calm.write(Commands.MSG_LUCKYLIST);
  // 500 bytes of 7 make no valid message, and the host ends this connection.
  wild.sendRaw(new Uint8Array(500).fill(7));
  await wild.closed;
  calm.act(ActionId.queryMapLinePlayerCount, mainCity);
  // The answer proves two things: the unanswered command didn't hold up the ones after it, and the
  // other stream's end didn't reach this connection.
  expect((await calm.answer(ActionId.queryMapLinePlayerCount)).param1).toBe(mainCity);
  calm.close();
});

test('pages come built until a source changes', async () => {
  const root = mkdtempSync(join(tmpdir(), 'sources-'));
  for (const folder of ['boot', 'engine', 'core', 'lander', 'code', 'modules', 'layouts', 'libs', 'built']) mkdirSync(join(root, folder));
  // Each page says in its body which folder it came from, and the checks below tell them apart by
  // that.
  for (const folder of ['boot', 'built']) writeFileSync(join(root, folder, 'index.html'), `<head></head><body>${folder}</body>`);
  // Dated back to 1970, the source is clearly older than the built page. Written moments apart,
  // the two might bear the same time.
  utimesSync(join(root, 'boot/index.html'), 0, 0);
  const compiled: string[] = [];
  // `doMock` affects only later imports, so it has to come before the pages are opened. This vite
  // returns pages unchanged and notes each address that is passed on to it.
  vi.doMock('vite', () => ({
    createServer: () => ({
      transformIndexHtml: (_url: string, page: string) => page,
      close: () => {},
      middlewares: ({ url }: IncomingMessage) => {
        compiled.push(url!);
      },
    }),
  }));
  const pages = await HostPages.open(root, host.state, host.world, createServer(), { sources: true, built: Promise.resolve(join(root, 'built')) });
  // Asks the pages directly with a bare request object; the server given to them never listens.
  const page = async (): Promise<string> => {
    const request = { url: '/play?account=lan', method: 'GET', headers: { host: '127.0.0.1' } } as IncomingMessage;
    return String((await pages.answer('play', request))!.body);
  };
  expect(await page()).toContain('<body>built');
  // Even an empty file counts: its date alone makes the sources newer than the built page.
  writeFileSync(join(root, 'code/new.ts'), '');
  // There are no layouts to compile.
  const complaint = vi.spyOn(console, 'error').mockReturnValue();
  expect(await page()).toContain('<body>boot');
  complaint.mockRestore();
  // What begins with a dot is nobody's, but for what is made of the sources. Nobody's link starts an editor.
  for (const url of [
    '/.data/players.json',
    '/@fs/game/%2edata/players.json?raw',
    '/__Open-in-editor?file=a.ts',
    '/layouts/.made/a.ts',
    '/.cache/vite/deps/three.js',
  ]) {
    // `writeHead` returns the response itself, so that `end` can be chained to it.
    await pages.source({ url, headers: {} } as IncomingMessage, { writeHead() { return this; }, end() {} } as unknown as ServerResponse);
  }
  // Two of the five addresses get through. A dot written as `%2e` is recognized as well, and a
  // capital letter doesn't get the editor's address past.
  expect(compiled).toEqual(['/layouts/.made/a.ts', '/.cache/vite/deps/three.js']);
  await pages.close();
  // Later imports get the real vite again.
  vi.doUnmock('vite');
  rmSync(root, { recursive: true });
});
