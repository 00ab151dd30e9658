/*
 * Follows one player who has everything through a lost line, two fresh loads of the page and
 * several midnights, and compares what the page knows at each stage. Knowledge is a map from path
 * to value, which `learn` returns once the page has settled and `differences` compares. `loadAnew`
 * leaves the page it is given and builds the next one on fresh modules, so the pages have to be
 * used one after another. On the way the test collects icons by day and questions by occasion,
 * which `iconList` and `questionList` turn into the text kept in docs/days.txt.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { functionTable } from '#game/mainscreen/functionTable';
import { bothMonthCards } from '#game/player/monthCards';
import { DAY_MS } from '#game/utils/TimeUtils';
import type { XianmengProxy } from '#modules/xianmeng/XianmengProxy';
import { JOIN, JoinMode } from '#modules/xianmeng/XianmengRecords';
import { guildOf } from '#sandbox/server/guilds';
import { collections } from '../../tools/faults/families';
import { beginEvents, type EventPlay, startWithEverything } from '../play/startEvents';
import { allScripts, grow, noteQuestions, passQuickly, settled, showFeatures, useDay } from '../play/known';
import { countsBy } from '../play/startPlay';
import { twice } from '../play/twice';

// The list tells of this game's tables.
countsBy();

/** The player's page, all that it knows by now, and what it has asked for. */
interface Page {
  page: EventPlay;
  /**
   * This set keeps growing while the page is in use, so whoever wants the state of one moment has
   * to copy it.
   */
  asked: Set<string>;
  learn(): Promise<Map<string, unknown>>;
  twice(): string[];
  /** What called him before the server had told anything, and calls him no more. */
  calledInVain?(): string[];
}

/**
 * Resetting the modules makes the imports below yield new copies with state of their own, as in a
 * browser that loads the page again. The helpers must come from these copies, because those
 * imported at the top still belong to the old page.
 */
async function loadAnew({ page }: Page): Promise<Page> {
  page.leave();
  vi.resetModules();
  const [events, knowing, running] = [await import('../play/startEvents'), await import('../play/known'), await import('../play/twice')];
  const scripts = await knowing.allScripts();
  // Noting starts before `comeBack`, or the questions of the login would be missed.
  const asked = knowing.noteQuestions();
  const again = await events.comeBack(page.host);
  onTestFinished(() => again.leave());
  knowing.showFeatures(scripts);
  const early = knowing.calling(scripts);
  // Compares with the moment of the call, so it tells something only after `learn`.
  const calledInVain = (): string[] => {
    const now = knowing.calling(scripts);
    return early.filter((dot) => !now.includes(dot));
  };
  return { page: again, asked, learn: () => knowing.settled(again, scripts), twice: running.twice, calledInVain };
}

/**
 * Paths known to one side only are listed too: {a: 1, b: 2} against {b: 3, c: 4} gives "a: 1, now
 * undefined", "b: 2, now 3" and "c: undefined, now 4". Objects count as equal only if they are the
 * same one.
 */
function differences(before: Map<string, unknown>, now: Map<string, unknown>): string[] {
  const differ = [...new Set([...before.keys(), ...now.keys()])].filter((path) => before.get(path) !== now.get(path));
  return differ.map((path) => `${path}: ${String(before.get(path))}, now ${String(now.get(path))}`);
}

test('a page that is loaded anew knows what the old one knew, and the old one all that a new day brings', async () => {
  const all = await allScripts();
  const play = await startWithEverything(beginEvents);
  onTestFinished(() => play.stop());
  showFeatures(all);
  await settled(play, all);
  // Emptied in place, so that only what `grow` brings about is judged below.
  play.told.length = 0;
  await grow(({ item, num }) => play.there.bag.give(item, num), play.answered);
  // What his game lets him raise nobody refuses.
  expect.soft(play.told).toEqual([]);
  // Nobody joins him meanwhile.
  (all.xianmeng.proxy as unknown as XianmengProxy).toCreateGang('LạcHồng');
  // The guild has to exist on the host before the next line looks it up.
  await play.answered();
  guildOf(play.host.world, play.there.id)!.join = JOIN * JoinMode.closed;
  play.host.world.pay('Mai', bothMonthCards.price, bothMonthCards.product);
  await play.answered();
  useDay(play.there);
  // What has run out while the line was lost the server does not name any more. Beasts and treasures are his for good.
  const lasting = new Set<unknown>([all.kerun, all.fabao].flatMap(({ module }) => Object.values(module)));
  for (const one of collections().filter((collected) => !lasting.has(collected))) {
    // Gives the page an entry that he does not own, to stand for one that ran out meanwhile. If it
    // outlives the reconnect, the comparison with a fresh page can show it.
    const ended = one.form.rows.rows().find(({ id }) => !one.own(id));
    if (ended) one.put(ended.id, { star: 1 });
  }
  // Noting begins right before the line is lost, which makes this page's set the list for 'after a
  // lost line'.
  const first: Page = { page: play, asked: noteQuestions(), learn: () => settled(play, all), twice };
  await play.reconnect();
  const looks = collections();
  while (looks.some((one) => one['untold'].size)) await passQuickly(play, 1000);
  const before = await first.learn();
  const second = await loadAnew(first);
  const today = await second.learn();
  expect.soft([differences(before, today), second.calledInVain!()]).toEqual([[], []]);
  // A copy, since the same set is cleared next and then gathers the questions of both midnights.
  const atLogin = [...second.asked];
  second.asked.clear();

  // One day begins while all events run, another one after their end.
  const { world } = play.host;
  const days: Days = [[world.serverDay, today]];
  for (const skipped of [0, 5]) {
    // Lands one second past midnight. From day 1 the first pass leads to day 2, the second over
    // the next midnight and five days more to day 8.
    world.skip(world.midnightMs - world.nowMs + skipped * DAY_MS + 1000);
    days.push([world.serverDay, await second.learn()]);
  }
  const atMidnight = [...second.asked];
  const stayed = days.at(-1)![1];
  const third = await loadAnew(second);
  const tomorrow = await third.learn();
  // The second value proves that the days did change something; without it, two pages that learned
  // nothing new would pass as equal.
  expect.soft([differences(stayed, tomorrow), differences(today, tomorrow).length > 100]).toEqual([[], true]);
  // Nothing runs or listens once more after that.
  const runsTwice = third.twice();
  for (const change of [() => third.page.reconnect(), () => world.skip(world.midnightMs - world.nowMs + 1000)]) {
    await change();
    await third.learn();
    expect.soft(third.twice()).toEqual(runsTwice);
  }
  const told = [HEAD, iconList(days), questionList({ atLogin, afterLoss: [...first.asked], atMidnight })];
  await expect(told.join('\n')).toMatchFileSnapshot('../../docs/days.txt');
}, 200_000);

/**
 * Ends with a line break, so joining the parts leaves an empty line below it.
 */
const HEAD = `What a day begins with. First the icons that stand on the main screen of who has everything, and which come and go with a later day of the server. Then
what the game asks its server for by itself, so that a player finds all that is his and nothing of yesterday: the commands of messages.txt, their acts,
and the values. "FIGHTBOSS 2 [101 102]" are two questions. Written by "npx vitest run tests/game/newDay -u": what is gone from here players miss.
`;

type Days = [day: number, known: Map<string, unknown>][];
/**
 * A path that is no icon, or has no row, yields an empty array, which `flatMap` drops.
 */
const functionOf = (path: string): string | never[] => functionTable.row(Number(/^icon (\d+)$/.exec(path)?.[1]))?.name ?? [];

function iconList(days: Days): string {
  const shown = days.map(([, known]) => [...new Set([...known.keys()].flatMap(functionOf))].sort());
  return days
    .flatMap(([day], i) => {
      // The first day is compared with nothing and so lists all its icons; later days list changes
      // only. After A and B, a day with B and C reads "C" and "no A".
      const [now, before] = [shown[i], shown[i - 1] ?? []];
      const [come, gone] = [now.filter((name) => !before.includes(name)), before.filter((name) => !now.includes(name))];
      return [`icons on day ${day}`, ...come.map((name) => `  ${name}`), ...gone.map((name) => `  no ${name}`), ''];
    })
    .join('\n');
}

/** Each question once, under the times at which it is asked; those that differ in their first value share a line. */
function questionList(times: Readonly<Record<'atLogin' | 'afterLoss' | 'atMidnight', readonly string[]>>): string {
  const titles = { atLogin: 'at the login', afterLoss: 'after a lost line', atMidnight: 'at midnight' };
  const lines = new Map<string, Map<string, string[]>>();
  for (const question of [...new Set(Object.values(times).flat())].sort()) {
    // The times keep the order in which the caller gives them, so the same combination always
    // makes the same heading.
    const when = Object.entries(times).flatMap(([time, asked]) => (asked.includes(question) ? titles[time as keyof typeof times] : [])).join(', ');
    const [command, act, first = '', ...rest] = question.split(' ');
    // "FIGHTBOSS 2 101 0 0" becomes "FIGHTBOSS 2 *", and with 102 it falls under the same key. The
    // star goes in before the closing zeros are cut, so a first value of 0 is kept.
    const line = [command, act, '*', ...rest].join(' ').replace(/( 0)+$/, '');
    const known = lines.get(when) ?? lines.set(when, new Map()).get(when)!;
    known.set(line, [...(known.get(line) ?? []), first]);
  }
  // Sorting turns each entry into text that starts with its heading, so the headings decide the
  // order. A question without a first value would end in a space, hence the trimming.
  const told = [...lines].sort().map(([when, asked]) =>
    [when, ...[...asked].map(([line, firsts]) => `  ${line.replace('*', firsts.length > 1 ? `[${firsts.join(' ')}]` : firsts[0]).trimEnd()}`)].join('\n'),
  );
  return `${told.join('\n')}\n`;
}
