/*
 * Runs the packed client and host through failures and checks that the player still gets into the
 * game and keeps what is his. One set of programs is built for all tests, while each case makes a
 * Play of its own, hands it faults or a named trouble, and afterwards expects its list of wrongs
 * to be empty. One test also gathers what the player reads on his way in and compares it with a
 * text file in the docs. The last ones play longer: a whole evening, and runs that differ by their
 * seed.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { testPatienceMs } from '../testPatience';
import { Play } from './Play';
import { Programs } from './Programs';

/**
 * Made while the module loads, so it is there before the programs are built on it; the random
 * ending keeps runs at the same time apart.
 */
const data = mkdtempSync(join(tmpdir(), 'faults-'));
let programs: Programs;
beforeAll(async () => { programs = await Programs.build(data); });
// The host is stopped first, as it was started on this folder, which then goes with all that is in
// it.
afterAll(async () => {
  await programs.stop();
  rmSync(data, { recursive: true });
});

// Each fault is a pair: what it strikes, then what happens to it. The same target may stand
// several times in a list, as the login does in the first case. A case that does not say otherwise
// has its role created over HTTP.
test.each<{ what: string; faults: [string, string][]; isCreatedOverHttp?: boolean }>([
  {
    what: 'nobody answers for his role, nor whether it is there',
    faults: [
      ['service/login', ''],
      ['service/create', 'status 502'],
      ['service/login', 'refused'],
      ['service/login', 'another page'],
      ['service/create', 'answer lost'],
    ],
  },
  {
    what: 'the line breaks while the map loads, and logins fail',
    faults: [['service/login', ''], ['mask.bin', 'breaks the line'], ['service/login', 'status 502'], ['service/login', 'another page']],
  },
  {
    what: 'his name is refused, and there are too many players when it is asked for again',
    faults: [['service/login', ''], ['service/create', 'code 5'], ['service/create', 'refused'], ['service/login', 'code -10'], ['service/create', 'code 5']],
  },
  { what: 'tables never arrive', faults: [['res_v', 'no answer']] },
  { what: 'another page comes for the walk grid', faults: [['mask.bin', 'another page']] },
  { what: 'the line that shall create the role stays silent', faults: [['connection', 'silent']], isCreatedOverHttp: false },
  { what: 'nobody takes that line', faults: [['connection', 'no answer']], isCreatedOverHttp: false },
  {
    what: 'it breaks, and the next login fails too',
    faults: [
      ['connection', 'refused'],
      ['service/login', ''],
      ['service/login', 'refused'],
    ],
    isCreatedOverHttp: false,
  },
])('$what: he comes into the game on the same page', async ({ faults, isCreatedOverHttp = true }) => {
  const play = new Play(programs, 1);
  await play.runPlanned(faults, isCreatedOverHttp);
  // One comparison for two rules: no wrongs, and no reload of the page. A single wrong would give
  // two entries, and a single reload [1], so a failure shows which rule was broken.
  expect([...play.wrong, play.reloads]).toEqual([0]);
});

/**
 * The order counts, since the sections of the text file follow it, and so does the wording of
 * `fails`, which becomes the heading of its section. To add, move or rename an entry means to
 * write the file anew.
 */
const ways: readonly { fails: string; faults?: [string, string][]; isNew?: boolean; isCreatedOverHttp?: boolean; isWhole?: boolean }[] = [
  { fails: 'nothing', isNew: true, isWhole: true },
  {
    fails: 'the login, the creation, the line, and the login again',
    isNew: true,
    isWhole: true,
    faults: [
      ['service/login', 'status 502'],
      ['service/login', 'code -10'],
      ['service/login', ''],
      ['service/create', 'refused'],
      ['service/login', ''],
      ['connection', 'refused'],
      ['connection', 'refused'],
      ['service/login', 'status 502'],
    ],
  },
  { fails: 'nothing, and the game server creates the role', isNew: true, isCreatedOverHttp: false },
  { fails: 'the creation of his role', isNew: true, faults: [['service/login', ''], ['service/create', 'status 502']] },
  { fails: 'a picture for that, which never comes', isNew: true, faults: [['atlas/creator', 'no answer']] },
  { fails: 'the version record, once', faults: [['version_v', 'missing']] },
  { fails: 'the version record, again and again', faults: [['version_v', 'missing'], ['version_v', 'missing'], ['version_v', 'missing']] },
  { fails: 'the login, as there are too many players', faults: [['service/login', 'code -10']] },
  { fails: 'the main script', faults: [['js/G', 'refused']] },
  { fails: 'a picture of the game, which never comes', faults: [['atlas/items', 'no answer']] },
  { fails: 'the package of tables, which never comes', faults: [['res_v', 'no answer']] },
  { fails: 'the walk grid of the map', faults: [['mask.bin', 'missing']] },
  { fails: 'the line, while the map loads', faults: [['mask.bin', 'breaks the line']] },
];

test('what he reads on his way in, and what is asked and told meanwhile, is what the list says', async () => {
  // This heading is compared along with the rest.
  let told =
    'The way into the game: what the player reads, and for how long where it stands; "#" is any number. Written by "npx vitest run tools/faults -u".\n';
  for (const { fails, faults = [], isNew = false, isCreatedOverHttp = true, isWhole = false } of ways) {
    const play = new Play(programs, 1);
    // `comeIn` takes the opposite of `isNew`: an entry that leaves it out passes true here.
    told += `\nwhat fails is ${fails}:\n${await play.comeIn(faults, !isNew, isCreatedOverHttp, isWhole)}\n`;
    // Checked for each way before the file is compared, so a run that went wrong stops the test
    // with its name as the message and does not get as far as the snapshot.
    expect(play.wrong, fails).toEqual([]);
  }
  // The path starts from this test's folder. The comparison is asynchronous, and without `await` a
  // difference might go unnoticed by the test.
  await expect(told).toMatchFileSnapshot('../../docs/ways.txt');
});

test('files and logins fail, one after the other: he always finds something to press that leads on', async () => {
  const play = new Play(programs, 1);
  await play.runPlanned(
    [
      ['js/lander', 'refused'],
      ['service/login', ''],
      ['version_v', 'missing'],
      ['version_v', 'missing'],
      ['version_v', 'missing'],
      ['service/login', 'another page'],
      ['service/login', 'status 502'],
      ['service/login', 'no answer'],
      ['service/login', 'empty'],
      ['service/login', 'code -10'],
      ['service/login', 'code -11'],
      ['service/login', 'code -3'],
      ['js/G', 'another page'],
    ],
    true,
  );
  // Reloads are not checked here, unlike in the table above.
  expect(play.wrong).toEqual([]);
});

test('the pictures for a new role keep him waiting: he is told, and may try again', async () => {
  const play = new Play(programs, 1);
  await play.runPlanned([['atlas/items', 'late'], ['atlas/creator', 'no answer']], true);
  expect(play.wrong).toEqual([]);
});

test('the window that was opened last keeps the role; the older one says so', async () => {
  const play = new Play(programs, 1);
  await play.runTrouble('he opens a second window');
  expect(play.wrong).toEqual([]);
  // Each reading begins with its text. It is enough that one of them contains this phrase, so the
  // words around it may change.
  expect(play.otherPages[0].script.read().map(([text]) => text)).toContainEqual(expect.stringContaining('ở một cửa sổ khác'));
});

test('nobody takes his way back: he soon tries again', async () => {
  const play = new Play(programs, 1);
  await play.runTrouble('the line breaks', [['connection', 'no answer']]);
  expect(play.wrong).toEqual([]);
});

test('a whole evening on a server that others wrote: story, boss, tower, duel, guild and shop, broken lines and midnight', async () => {
  const play = new Play(programs, 1);
  await play.spendEvening();
  expect([...play.wrong, play.reloads]).toEqual([0]);
  // It takes as long as ten others.
}, 5 * testPatienceMs);

// `npx tsx tools/faults/run.ts` plays many more.
test.each([86, 207])('whatever goes wrong, he comes back to all that is his: seed %i', async (seed) => {
  // The seed stands in the test's name too, so a failure tells which run to play again. No faults
  // are named here, unlike in the planned runs.
  const play = new Play(programs, seed);
  await play.run(1);
  expect(play.wrong).toEqual([]);
});
