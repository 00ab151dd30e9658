import { execFile } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';
import { takeTurn } from '../tools/takeTurn.mjs';

// `npm start`: PORT, GAME_DATA (folder of the players), GAME_CACHE (folder of made art), GAME_BUILT (folder of a built
// client, in place of the sources), GAME_CROSS (address of another host for cross-server play), GAME_LOGIN (address of another
// login service: players meet its game server, see `docs/smallServer.ts`), GAME_SERVER (the host's own number among several) and
// GAME_TABLES ("other": prices, times and numbers of another publisher) change what is usual.
const { PORT, GAME_DATA, GAME_CACHE, GAME_BUILT, GAME_CROSS, GAME_LOGIN, GAME_SERVER, GAME_TABLES } = process.env;
const port = Number(PORT ?? 8080);
const root = fileURLToPath(new URL('..', import.meta.url));
const data = resolve(root, GAME_DATA ?? '.data');

if (!Number.isInteger(port) || port < 0 || port > 65_535) fail(`PORT is a number up to 65535, not "${PORT}".`);
if (GAME_TABLES && GAME_TABLES !== 'other') fail(`GAME_TABLES is "other" or left out, not "${GAME_TABLES}".`);
// Each writes all players: what one host saves, another would overwrite.
const turn = join(data, 'host.pid');
const endTurn =
  takeTurn(turn) ??
  fail(
    `Another host (process ${readFileSync(turn, 'utf8')}) has the players in ${data}. End it, or start this one beside it: PORT=8081 GAME_DATA=.data/second npm start`,
  );
process.on('exit', endTurn);

try {
  // It goes on while the host's own programs are read.
  const built = GAME_BUILT ?? buildSources();
  const { Host } = await import('./Host');
  const host = await Host.start({
    port,
    data,
    cache: GAME_CACHE,
    sources: !GAME_BUILT,
    built,
    cross: GAME_CROSS,
    login: GAME_LOGIN,
    server: Number(GAME_SERVER) || undefined,
    otherTables: GAME_TABLES === 'other',
    story: true,
  });
  console.log(`The game is ready: ${host.url}   as a publisher's player: ${host.url}/play?account=NAME   services: ${host.url}/host`);
  // The page comes first, and a new player gives his role a name.
  host.paintFirstView().catch((error: unknown) => console.warn('the first view is painted when somebody looks:', error));
  const stop = (signal: string): void => {
    console.log(`The host stops (${signal}).`);
    host.stop().then(() => process.exit(0), ({ message }: Error) => {
      console.error(`What players have done since the last save is lost: ${message}`);
      process.exit(1);
    });
  };
  process.once('SIGINT', stop);
  process.once('SIGTERM', stop);
} catch (error) {
  const { code, path, message } = error as NodeJS.ErrnoException;
  if (code === 'EADDRINUSE') fail(`Port ${port} is taken. End the other program or choose another port: PORT=8081 npm start`);
  fail(path?.startsWith(data) ? `Players cannot be kept in ${data}. Choose another folder: GAME_DATA=FOLDER npm start (${message})` : message);
}

function fail(sentence: string): never {
  console.error(sentence);
  process.exit(1);
}

/** The sources as one build, which a browser has sooner than their thousand files. Each port has a folder of its own. */
async function buildSources(): Promise<string | undefined> {
  const folder = join(root, `.cache/client-${port}`);
  try {
    await promisify(execFile)(process.execPath, [join(root, 'tools/build.mjs'), folder, '--quick'], { cwd: root, env: { ...process.env, CI: '1' } });
    return folder;
  } catch (error) {
    console.error(`The sources cannot be built: ${(error as { stderr?: string }).stderr ?? String(error)}`);
    return undefined;
  }
}
