/*
 * Finds out which answers of the game's client depend on the day alone, by moving the server's
 * clock and asking everything again. answers collects one day's answers by path, timeline keeps
 * the days on which an answer changed, and datedEvents counts running events around a dated
 * period. All of them work on the same global Logics, Common and tables, so their order matters:
 * the timelines run first, because datedEvents then overwrites the dates in the activity rows. The
 * sorted lines are compared with dayRules.txt.
 */
import { expect, test, vi } from 'vitest';
import { functionRules } from '#game/activity/activityRules';
import { activityOf, activityRows, indexOf } from '#game/activity/activityTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { NotifyData } from '#game/mainscreen/NotifyData';
import { features } from '#game/module/features';
import { DialogUtils } from '#game/module/DialogUtils';
import { DAY_MS } from '#game/utils/TimeUtils';
import { WorldEvent } from '#game/WorldEvent';
import { module as guilds } from '#modules/xianmeng/index';
import { allScripts, type Answers, answersOf, type Scripts } from './testKnown';
import { OPENED } from './testRules';
import { loadTables } from './testTables';

const HEAD = `What follows from the day alone, on a server that opened on day 1 and was merged on day 40, for a player whose cards end with day 20: what the game
says from which day on. "dated": how many events run that the table dates for days 4 to 9, and that are prolonged to day 11 on the last of them.
Written by "npx vitest run sandbox/dayRules -u"; read whether you meant each line that has changed.
`;
/** Two months and a few days: the bosses' first rewards end with the second one. */
const [DAYS, MERGED] = [64, 40];
/** A number that changes more often counts days. */
const MOST_CHANGES = 6;
/** Midnight after day 20. */
const CARDS_END = 20_260_322_000_000;
/**
 * Day 1 is 2 March 2026. 05:00 UTC is 12:00 with the 420 minutes of serverTimeZone that the test
 * sets, so day 20 is 21 March and CARDS_END is the midnight after it.
 */
const NOON = Date.UTC(2026, 2, 2, 5);
const kinds = [1, 2, 3];

function answers(scripts: Scripts): Answers {
  const found: Answers = new Map();
  for (const [name, { module }] of Object.entries(scripts)) {
    try {
      // Modules hear of midnight before they are asked, so that what they reset for a new day is
      // already done. One that throws is still asked afterwards.
      module.execute(WorldEvent.midNight, []);
    } catch {
      // It asks for more than there is here.
    }
    answersOf(module, name, found);
  }
  for (const [name, fun] of Object.entries(GameFunNumber)) {
    // The list is shared and emptied in place, so that the check for a window below sees only the
    // calls made for this function. Calls recorded before a throw still count.
    asked.length = 0;
    try {
      DialogUtils.openDialogBySystmeId(fun, null, false);
    } catch {
      // Its window needs more.
    }
    const runs = functionRules[fun]?.runs;
    if (runs) found.set(`${name} runs`, String(runs()));
    found.set(`${name} has a window`, String(asked.some(([how]) => how === 'openByName' || how === 'open')));
  }
  for (const [name, { opens }] of Object.entries(features))
    for (const page of Object.values(opens?.pages ?? {}).flat()) if (page.when) found.set(`${name} lends ${page.page}`, String(page.when()));
  for (const [name, logic] of Object.entries(Logics)) if (typeof logic === 'object' && logic) answersOf(logic as object, name, found, 0);
  return found;
}

/** From which day on each answer is another one. */
function timeline(scripts: Scripts): Map<string, string> {
  const { timMgr } = Common;
  const told = new Map<string, string[]>();
  // timeline runs twice on the same globals. Without this reset the second run would begin on a
  // server that is already merged, and its answers before day 40 could differ from the first
  // run's.
  Object.assign(timMgr, { mixServerTime: 0, mixDay: 0 });
  for (let day = 1; day <= DAYS; day++) {
    timMgr.serverTime = NOON + (day - 1) * DAY_MS;
    if (day === MERGED) timMgr.mixServerTime = 2_604_101_130;
    for (const kind of kinds) Logics.vipCardLogic.onVipCardInfo(kind, CARDS_END);
    // The first answer to a path is always noted, with its day; later ones only if they differ
    // from the last one noted. False on days 1 to 3 and true from then on becomes "1: false, 4:
    // true".
    for (const [path, value] of answers(scripts)) {
      const changes = told.get(path) ?? told.set(path, []).get(path)!;
      if (changes.at(-1)?.split(': ')[1] !== value) changes.push(`${day}: ${value}`);
    }
  }
  // A single entry means that the answer never changed, so it is dropped. Answers that begin as
  // true or false stay however often they change, since a rule of weekdays may switch many times
  // in 64 days.
  return new Map(
    [...told]
      .filter(([, changes]) => changes.length > 1 && (changes.length <= MOST_CHANGES || / (true|false)$/.test(changes[0])))
      .map(([path, changes]) => [path, changes.join(', ')]),
  );
}

/** The table dates all events from day 4 to day 9; on that last day the server prolongs them to day 11. */
const [DATED, PROLONGED, LAST_DAY] = ['20260305-20260310', '260305-260312', 9];
const [DATED_DAYS, HOUR_MS] = [14, 3_600_000];

/** How many events of each function run, at the beginning and in the last hour of each day. */
function datedEvents(): string[] {
  const { funnyActLogic, mainScreenLogic } = Logics;
  Object.assign(mainScreenLogic, { registerIcon: (fun: number) => new NotifyData(fun) });
  const all = activityRows.rows().filter(({ id }) => indexOf(id) === 0);
  // Changes the loaded rows themselves, and before start is called, so that the logic starts with
  // these dates.
  for (const row of all) Object.assign(row, { openvalue: DATED });
  funnyActLogic.start();
  const names = Object.entries(GameFunNumber).filter(([, fun]) => all.some((row) => row.fun === fun));
  const told = new Map(names.map(([name]): [string, string[]] => [name, []]));
  for (let day = 1; day <= DATED_DAYS; day++)
    for (const [hour, sinceNoon] of [[0, -DAY_MS / 2], [23, DAY_MS / 2 - HOUR_MS]] as const) {
      // Noon less half a day is 0:00; noon plus half a day less one hour is 23:00.
      Common.timMgr.serverTime = NOON + (day - 1) * DAY_MS + sinceNoon;
      if (!hour) funnyActLogic.midNight();
      // Sent at both hours of day 9, as one text with an entry such as "|<activity>-260305-260312"
      // for each row.
      if (day === LAST_DAY) funnyActLogic.onActivityInfoBack(all.map(({ id }) => `|${activityOf(id)}-${PROLONGED}`).join(''));
      for (const [name, fun] of names) {
        const changes = told.get(name)!;
        const running = `: ${funnyActLogic.running(fun).length}`;
        // A function counts as having none running until something else is noted, so leading zeros
        // leave no entry. The colon and space in front of the number keep 1 from matching the end
        // of 11.
        if (!(changes.at(-1) ?? ': 0').endsWith(running)) changes.push(`${day} ${hour}:00${running}`);
      }
    }
  return [...told].filter(([, changes]) => changes.length).map(([name, changes]) => `${name} dated  ${changes.join(', ')}`);
}

test('what begins and ends with a day does so on the day that the list names', async () => {
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  const scripts = await allScripts();
  testGame((await loadTables()).all('res') as never);
  Object.assign(Common.timMgr, { serverTimeZone: 420, serverTime: NOON, openServerTime: OPENED });
  Object.assign(Game.player, { id: 93, level: 900 });
  for (const { module } of Object.values(scripts)) if (module['icon']) Object.assign(module, { _notifyData: new NotifyData(module['icon']) });
  Object.assign(Common.moduleMgr, { featuresOf: () => [], featuresToOpen: () => [], pagesFor: () => [], isActivity: () => false });
  for (const { module } of Object.values(scripts)) module['registerUI']();
  // The strongest guild is another one: who leads his may join it.
  guilds.merging.highestFight = 62;
  // What the questions themselves change is no rule of days.
  const [first, second] = [timeline(scripts), timeline(scripts)];
  const lines = [...first].filter(([path, changes]) => second.get(path) === changes).map(([path, changes]) => `${path}  ${changes}`);
  await expect([HEAD, ...[...lines, ...datedEvents()].sort(), ''].join('\n')).toMatchFileSnapshot('dayRules.txt');
});
