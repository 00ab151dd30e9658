import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { startMidway } from '../play/startMidway';
import type { EventPlay } from '../play/startEvents';
import { countsBy, meansOwnServer } from '../play/startPlay';
import { closeAll, folders, openingsIn, openScreens, remember } from './openings';
import { listen, told } from './presses';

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
  play = await startMidway();
  await openScreens();
  listen(play);
  goBack = remember();
});
afterAll(() => play.stop());

const labelOf = (line: string): string => /^\[[^\]]+\]/.exec(line)?.[0] ?? '';

test.each([...folders.keys()])('%s', async (folder) => {
  const screens: string[] = [];
  const usual = new Map<string, readonly string[]>();
  for (const { screen, state, open } of await openingsIn(folder)) {
    const lines = [...told(() => {
      closeAll();
      goBack();
      vi.setSystemTime(NOON);
      Common.timMgr.serverTime = NOON;
      return open();
    })];
    const known = usual.get(screen) ?? [];
    if (!state) usual.set(screen, lines);
    // Of a state only what is otherwise there.
    const gone = new Set(known.map(labelOf).filter((label) => label && !lines.some((line) => line.startsWith(label))));
    const own = [...lines.filter((line) => !known.includes(line)), ...(gone.size ? [`no ${[...gone].join(', ')}`] : [])];
    if (own.length) screens.push([`${screen}${state && `, ${state}`}`, ...own].join('\n  '));
  }
  closeAll();
  goBack();
  if (screens.length) await expect(`${screens.join('\n\n')}\n`).toMatchFileSnapshot(`../../${folder}/screens.txt`);
});
