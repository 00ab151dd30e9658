import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { startMidway } from '../play/startMidway';
import type { EventPlay } from '../play/startEvents';
import { countsBy, meansOwnServer } from '../play/startPlay';
import { closeAll, folders, openingsIn, openScreens, remember } from './openings';
import { covered, listen, tellsMore, told } from './presses';
import { keepPower } from './steadyPower';

/*
 * What players read on each feature's screens, and what their presses come to, as `screens.txt` beside the feature tells it.
 * `npx vitest run tests/screens -u` writes these lists anew, with `-t modules/email` one alone.
 */

const NOON = Date.UTC(2026, 2, 11, 5);

let play: EventPlay;
let goBack: () => void;
meansOwnServer();
countsBy();
beforeAll(async () => {
  keepPower();
  play = await startMidway();
  await openScreens(play);
  listen(play);
  // All features have come, and what they ask as the hour begins belongs to no press.
  Logics.distributeLogic.hasLoaded = true;
  beNoon();
  pass(4000, 100);
  goBack = remember();
});
afterAll(() => play.stop());

function beNoon(): void {
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
}

const labelOf = (line: string): string => /^\[[^\]]+\]/.exec(line)?.[0] ?? '';

/** Each line of a screen with those that a press on it brings. */
function pressesOf(lines: readonly string[]): [line: string, brings: string[]][] {
  const found: [string, string[]][] = [];
  for (const line of lines) if (line.startsWith(' ')) found.at(-1)![1].push(line); else found.push([line, []]);
  return found;
}

/** Of a state only what is otherwise there. */
function otherwise(lines: readonly string[], usual: readonly string[]): string[] {
  const known = pressesOf(usual);
  const found = pressesOf(lines).flatMap(([line, brings]) => {
    const like = known.filter(([one]) => one === line || (labelOf(one) && labelOf(one) === labelOf(line)));
    const other = brings.filter((one) => !like.some(([, all]) => all.includes(one)));
    return other.some(tellsMore) || !like.some(([one]) => one === line) ? [line, ...other] : [];
  });
  const gone = new Set(usual.map(labelOf).filter((label) => label && !lines.some((line) => line.startsWith(label))));
  return gone.size ? [...found, `no ${[...gone].join(', ')}`] : found;
}

test.each([...folders.keys()])('%s', async (folder) => {
  covered.clear();
  const screens: string[] = [];
  const usual = new Map<string, readonly string[]>();
  for (const { screen, state, open } of await openingsIn(folder)) {
    const lines = [...told(() => {
      closeAll();
      goBack();
      beNoon();
      return open();
    })];
    const own = otherwise(lines, usual.get(screen) ?? []);
    if (!state) usual.set(screen, lines);
    if (own.length) screens.push([`${screen}${state && `, ${state}`}`, ...own].join('\n  '));
  }
  closeAll();
  goBack();
  expect.soft([...covered], 'no finger reaches these buttons, since something else lies over them').toEqual([]);
  const path = fileURLToPath(new URL(`../../${folder}/screens.txt`, import.meta.url));
  const known = existsSync(path) ? readFileSync(path, 'utf8').trimEnd().split('\n\n').filter(Boolean) : [];
  if (!screens.length && !known.length) return;
  try {
    await expect(`${screens.join('\n\n')}\n`).toMatchFileSnapshot(path);
  } catch (error) {
    const differ = [...screens.filter((one) => !known.includes(one)), ...known.filter((one) => !screens.includes(one))];
    throw Object.assign(error as Error, { message: `Otherwise than before: ${[...new Set(differ.map((one) => one.split('\n')[0]))].join(' · ')}` });
  }
});
