/*
 * Starts two sandbox hosts, of which home is told the address of away, and lets a game client
 * logged in at home ask for what lives on the other. The answers come back through callbacks, so
 * the test wraps them in promises that are made before the request goes out. Frames begin before
 * the hosts start and end after both have stopped.
 */
import '#engine/nodeSocket';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { runFrames } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { DataCommand } from '#game/net/DataCommand';
import { TcpClient } from '#game/net/TcpClient';
import { setLogic, testConnection } from '#game/net/testClient';
import { OtherPlayers } from '#game/player/OtherPlayers';
import { serverOf } from '#game/player/serverOf';
import type { Host } from '#sandbox/Host';
import { startHost } from '#sandbox/startHost';
import { rankType } from '#sandbox/tables/rank';
import { TestClient } from '../play/TestClient';

let home: Host;
let away: Host;
let endFrames: () => void;
const data = mkdtempSync(join(tmpdir(), 'hosts-'));

beforeAll(async () => {
  endFrames = runFrames();
  // This one comes first, as home needs its address to be started.
  away = await startHost({ data: join(data, 'away'), server: 2 });
  home = await startHost({ data: join(data, 'home'), cross: away.url });
});

afterAll(async () => {
  await Promise.all([home.stop(), away.stop()]);
  endFrames();
  rmSync(data, { recursive: true });
});

test("a player asks another host for its ranking and for one of its players, who stays unknown at home", async () => {
  const stranger = await TestClient.play(away.url, 'stranger');
  stranger.cheat('level 50');
  // This connection makes the role and yields the verify value with which the game client then
  // logs in under the same account.
  const login = await TestClient.open(home.url, 'traveller');
  await login.createRole('Vân Du', 1);

  testConnection();
  Object.assign(Game, { player: undefined });
  Object.assign(Game.webParam, { host: '127.0.0.1', port: new URL(home.url).port });
  // initLogin is the promise's own resolve, so the login's end settles it. It is set before
  // connectServer, or the call could come too early to be heard.
  const loggedIn = new Promise<void>((initLogin) => setLogic('mainLogic', { initLogin }));
  const client = (Game.server = new TcpClient(Game.commander, new DataCommand()));
  client.connectServer('127.0.0.1', new URL(home.url).port, 'traveller', login.verify, 1, 1);
  await loggedIn;

  const ranks: { name: string; rankNo: number }[] = [];
  const ranked = new Promise<void>((done) => setLogic('rankLogic', {
    updateRankInfo(_type: number, records: typeof ranks) {
      ranks.push(...records);
      done();
    },
  }));
  // Newcomers are the richest of all.
  Game.commander.rankCommand.quertyRankList(rankType.wealth, 1, 1, 3);
  await ranked;
  expect(ranks.map(({ name, rankNo }) => [name, rankNo])).toEqual([[stranger.role.playerName, 1]]);
  // Whoever it is cannot be taken for one of the own server.
  expect([serverOf(stranger.role.id), serverOf(Game.player.id)]).toEqual([2, 1]);

  const known = new Promise<{ szName: string }>((done) => Common.evtMgr.listen('otherPlayerInfo', null, (info) => done(info as never), 1));
  new OtherPlayers().requestStranger(stranger.role.id);
  expect((await known).szName).toBe(stranger.role.playerName);
  // Of the players with an account home holds just the traveller, so asking about the stranger
  // left nobody behind there.
  expect(home.state.players.all().filter(({ account }) => account).map(({ name }) => name)).toEqual(['Vân Du']);

  Common.crossServerActionMgr.close('127.0.0.1', Number(new URL(away.url).port));
  client.offAll();
  client.close();
  stranger.close();
});
