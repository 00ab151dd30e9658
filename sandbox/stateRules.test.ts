/*
 * Checks at which amounts the answers of the features change. The scripts and tables are loaded
 * first, then the clock is held at one moment, the player and the logics get fixed values, and the
 * modules are logged in. turningAnswers takes them together with the player's own numbers, and its
 * lines are compared with stateRules.txt. Clock, level and the rest are fixed because a snapshot
 * must come out the same on each run.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { NotifyData } from '#game/mainscreen/NotifyData';
import { DAY_MS } from '#game/utils/TimeUtils';
import { allScripts } from './testKnown';
import { OPENED } from './testRules';
import { loadTables } from './testTables';
import { type Kept, turningAnswers } from './testTurns';

const HEAD = `What features answer while one number after the other grows, of those that they keep and of the player's: from which amount on it is what. A thing that is
missing stands there with how much it takes. So does what an answer reads besides, while there is plenty of all else: things in the pack by their type,
"worn 364" which piece of a place he wears (1 its first), "grown 364" how far that place is, what other features have published. Written by "npx vitest run sandbox/stateRules -u"; read whether you meant each line that has changed.
`;
/**
 * Five o'clock UTC is noon at the offset of 420 minutes that the test gives the server.
 */
const NOON = Date.UTC(2026, 2, 11, 5);

test('limits, prices and levels take effect at the amounts that the list names', async () => {
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  const scripts = await allScripts();
  const tables = await loadTables();
  // Only Date and performance are faked, so real timeouts and promises still run.
  vi.useFakeTimers({ toFake: ['Date', 'performance'], now: NOON });
  testGame({ ...tables.all('res'), ...tables.all('modules') } as never);
  const { commonLogic, distributeLogic, rechargeLogic } = Logics;
  Object.assign(Common.timMgr, { serverTimeZone: 420, serverTime: NOON, openServerTime: OPENED });
  Object.assign(Game.player, { id: 93, level: 300 });
  Object.assign(commonLogic, { realmlevel: 4, gmlev: 3 });
  // All functions are open.
  Object.assign(distributeLogic, { isFunctionOpen: () => true, refusalOf: () => undefined });
  Object.assign(Common.moduleMgr, { featuresOf: () => [], featuresToOpen: () => [], pagesFor: () => [], isActivity: () => false });
  for (const { module } of Object.values(scripts)) {
    if (module['icon']) Object.assign(module, { _notifyData: new NotifyData(module['icon']) });
    try {
      module['loginOk']();
    } catch {
      // It asks for more than there is here.
    }
  }
  // Makes the server's day a number that can be turned like the others: setting 12 moves the
  // server time two days past NOON, setting 10 puts it back there.
  const day = { get day() { return Common.timMgr.openServerDay; }, set day(day) { Common.timMgr.serverTime = NOON + (day - 10) * DAY_MS; } };
  const ofPlayer: Kept[] = [
    ...['level', 'baseemoney'].map((key) => ({ name: key, owner: Game.player, key })),
    ...['realmlevel', 'gmlev', 'reincarnationLevel'].map((key) => ({ name: key, owner: commonLogic, key })),
    ...['dailyCost', 'dailyRecharge2'].map((key) => ({ name: key, owner: rechargeLogic, key })),
    { name: 'server day', owner: day, key: 'day' },
  ];
  const lines = turningAnswers(Object.entries(scripts).map(([name, { module }]) => [name, module] as const), ofPlayer);
  // The real clock returns before the file is compared; the empty last entry ends the text with a
  // line break.
  vi.useRealTimers();
  await expect([HEAD, ...lines, ''].join('\n')).toMatchFileSnapshot('stateRules.txt');
}, 240_000);
