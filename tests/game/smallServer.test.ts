/*
 * Plays the client against the small server from the docs, while a sandbox host supplies the
 * tables and is given that server's login address. The first test is one story on one account:
 * chat, task, fight and purchase follow each other, and the reconnect at the end must find the
 * task and the balance as the earlier steps left them. The second test takes the esbuild command
 * out of docs/server.md, runs it, and loads the bundle from a folder outside the project.
 */
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { Channel } from '#game/chat/channels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { TransferKind } from '#game/map/TransferKind';
import { MagicAction } from '#game/net/MagicAction';
import { MagicAct } from '#game/net/MagicRecords';
import { choose } from '#game/net/once';
import { TaskState, TaskType } from '#game/task/taskTables';
import { loadTables, SmallServer } from '../../docs/smallServer';
import { Host } from '#sandbox/Host';
import { meansOwnServer, startPlay } from '../play/startPlay';

const root = new URL('../../', import.meta.url).pathname;
meansOwnServer();

test('the game plays on the small server of the papers: a task, a fight, a purchase, a lost line', async () => {
  const data = mkdtempSync(join(tmpdir(), 'small-'));
  const host = await Host.start({ port: 0, data });
  const tables = await loadTables(host.url);
  const server = new SmallServer(tables);
  // Port 0 leaves the choice to the system, so the address can be written only once listen has
  // answered with the real port, and it must stand in the state before startPlay begins.
  host.state.login = `http://127.0.0.1:${await server.listen(0)}/login`;
  const play = await startPlay('Lan', 2, undefined, host);
  const { commander } = Game;
  expect([Game.player.playerName, Game.player.level]).toEqual(['Lan', 1]);

  // Whoever could speak as the game itself would lead all others astray.
  const heard = vi.spyOn(Logics.messageLogic, 'onMessage');
  // The world line goes last, so once it is heard, lines let through on the other two channels
  // would normally have been heard before it.
  for (const channel of [Channel.system, Channel.tip, Channel.world]) commander.message.talkTo(0, channel, 0, Game.player.id, 'Lan', 0, 'Chào', 0);
  await play.until(() => heard.mock.calls.some(([, channel]) => channel === Channel.world));
  expect(heard.mock.calls.filter((line) => line[13] === 'Chào').map(([, channel]) => channel)).toEqual([Channel.world]);

  // A talk task with no pretask is one that a new player of level 1 can begin with.
  const first = Object.values(tables.task).find(({ type, pretask }) => type === TaskType.talk && !pretask)!;
  const state = (): number | undefined => Logics.taskLogic.getTaskInfo(first.id)?.state;
  // The same call moves the task through its states by its option alone: 1000 accepts, the task's
  // own id makes it finishable, 1005 completes. Each state must have arrived before the next
  // option is sent.
  for (const [option, now] of [[1000, TaskState.accepted], [first.id, TaskState.finishable], [1005, TaskState.complete]]) {
    commander.task.talkToNPC(first.startnpc, 1, option, first.id);
    await play.until(() => state() === now);
  }

  const foe = server.monsters.find(({ type }) => tables.monstertype[type].sort === 1)!;
  commander.msgAction.requestTrans(TransferKind.fly, foe.map, foe.column, foe.row);
  // Both are read before the first blow. A kill may show as more experience or as a higher level,
  // so either ends the wait.
  const { exp, level } = Game.player;
  const cast = { action: MagicAct.use, roleId: Game.player.id, type: 101, targetId: foe.id };
  for (let blows = 20; blows; blows--) commander.magic.sendAction(Object.assign(new MagicAction(), cast));
  await play.until(() => Game.player.exp > exp || Game.player.level > level);

  const { baseemoney } = Game.player;
  const goods = Object.values(tables.shoppingmall).find(({ costtype, realprice }) => costtype === 1 && realprice <= baseemoney)!;
  // It takes the price and gives the goods: that is all its answer.
  choose(() => commander.mall.buyUnrushItem(goods.id, 1));
  // Price and goods may come in separate messages; the wait ends when both are there.
  await play.until(() => Game.player.baseemoney === baseemoney - goods.realprice && Logics.itemLogic.getItemByType(goods.itemtype));

  await play.reconnect();
  await play.until(() => state() === TaskState.complete);
  expect(Game.player.baseemoney).toBe(baseemoney - goods.realprice);
  await play.stop();
  server.stop();
  rmSync(data, { recursive: true });
});

test('what a server needs of the agreement runs elsewhere, bundled as the paper says', () => {
  const folder = mkdtempSync(join(tmpdir(), 'agreed-'));
  const [command] = /npx esbuild .*/.exec(readFileSync(`${root}docs/server.md`, 'utf8'))!;
  // The first word, npx, is dropped and the program is taken from node_modules. The split is at
  // single spaces, so the command in the paper can have no quoted argument with a space in it.
  const [program, ...words] = command.replace(/--outfile=\S+/, `--outfile=${folder}/agreed.mjs`).split(' ').slice(1);
  execFileSync(`${root}node_modules/.bin/${program}`, words, { cwd: root, stdio: 'pipe' });
  // The relative import is resolved from the working folder. One tick must hand exactly one packet
  // of 12 bytes to the callback, and reading MSG_TICK throws if the bundle does not export
  // Commands.
  const use =
    "const { ServerPeer, Commands } = await import('./agreed.mjs'); new ServerPeer(({ length }) => console.log(length), () => {}).tick(); Commands.MSG_TICK";
  expect(execFileSync(process.execPath, ['--input-type=module', '-e', use], { cwd: folder, encoding: 'utf8' })).toBe('12\n');
  rmSync(folder, { recursive: true });
});
