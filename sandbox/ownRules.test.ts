import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { testGame } from '#game/data/testGame';
import type { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ownRules } from './testShared';
import { loadTables } from './testTables';

beforeAll(() => void vi.useFakeTimers({ toFake: ['Date', 'performance'], now: Date.UTC(2024, 4, 10, 4) }));
afterAll(() => void vi.useRealTimers());

const HEAD = `What the game's own rules say, of which the server takes nothing: what things cost and give, what speaks against them, which of several is meant. Written by
"npx vitest run sandbox/ownRules -u": a line that changes here changes what players read, pay or get. How to read it: docs/rules.txt.
"from 10" is a record whose numbers all differ, from 10 on; "made up" one whose numbers follow each other.
`;

test('the rules that the client alone has say what stands in their list', async () => {
  const tables = await loadTables();
  const player = testGame({ ...tables.all('res'), ...tables.all('modules') } as (typeof Game)['jsons']);
  // In the midst of the game: some of what is asked for he has reached, some not yet.
  Object.assign(player, { level: 100, baseemoney: 100 });
  Object.assign(Logics.commonLogic, { realmlevel: 3, reincarnationLevel: 20 });
  await expect(`${HEAD}${await ownRules()}\n`).toMatchFileSnapshot('ownRules.txt');
}, 240_000);
