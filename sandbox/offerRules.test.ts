/*
 * Builds a game from the real tables and writes what its offers take, open at and ask for into one
 * text, which has to equal the snapshot `offerRules.txt`. The sellers come from the shops, the
 * scripts' modules, the activities and the things, and `offerRules` turns them all into that text.
 * Player, logics and module manager are shared objects that the test changes in place, so they
 * have to be set before the sellers are gathered.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { features } from '#game/module/features';
import { BEGIN, watchWorld } from './testFactors';
import { allScripts } from './testKnown';
import { activitySellers, featureSellers, offerRules, shopSellers, thingSeller } from './testOfferRules';
import { loadTables } from './testTables';

const HEAD = `What every offer of the game goes by: shops, what features offer by themselves, and all activities by their numbers. Written by
"npx vitest run sandbox/offerRules -u"; read whether you meant each line that has changed.

  1  open / lacks 5*20 / gone; costs 5*20   offer 1, to who has all, to who has nothing, and where each number that is kept is 2: 20 of item 5, KNB
  2a 2b  …                               the things in row 2
  1-3  asks MessageBox(20): toGain 304 1-3   what a press sends once he has agreed, after the window that asks him and the numbers in it
  1-3  by myvalue  0: “…”, [5 9 20]: open   how that turns with a number: the first opens at 5, the second at 9. “…” is what he reads who cannot have it
  open •                                 lights a dot, too
  1  shows 3/10                          how far he is with 1048576 of everything
  without it asks opens 80000            where a press leads who lacks something: to a function
  though it is dearer by then asks …     what is bought all the same, for the price that he was asked about
  taken all others                       when all other rows were taken
  answer  myvalue 3; taken 2: 1          what an answer of the fields 3, 1205, 6, 11 … changes
  offered yes                            a thing in the pack that the game offers to use as it comes
  4|7|9                                  of the first, second and third activity that the paragraph is about

`;

/** Gifts that wait until he has recharged: other servers have some. */
function paidGifts({ itemtype }: Record<string, Record<number, object>>): object {
  // The second gift is a copy of the first one's row under its own id; they differ in what has to
  // be recharged, 50 and 60. The other item types stay, while `configuregiftbag` holds these two
  // rows alone and takes the place of a table of that name.
  const [gift, first] = [970011901, SPECIALITEM.SHOUCHONGDALI_REDPACK];
  return {
    itemtype: { ...itemtype, [first]: { ...itemtype[gift], id: first } },
    configuregiftbag: { [gift]: { id: gift, recharge: 50 }, [first]: { id: first, recharge: 60 } },
  };
}

test('what each offer takes, from when on it stands open and what its press asks is as in the list', async () => {
  for (const level of ['error', 'warn', 'log'] as const) vi.spyOn(console, level).mockReturnValue();
  const scripts = await allScripts();
  const tables = await loadTables();
  // Date alone stands still; real timers go on, so nothing that is awaited hangs.
  vi.useFakeTimers({ toFake: ['Date'], now: BEGIN });
  // Where both have a table of one name, that of the modules counts.
  const all = { ...tables.all('res'), ...tables.all('modules') } as Record<string, Record<number, object>>;
  testGame({ ...all, ...paidGifts(all) } as never);
  Object.assign(Common.timMgr, { serverTimeZone: 420 });
  Object.assign(Game.player, { id: 93, level: 300 });
  Object.assign(Logics.commonLogic, { realmlevel: 4, gmlev: 3 });
  // The pages that all features together have for a function; a feature without any adds nothing.
  const pagesFor = (fun: number): unknown[] => Object.values(features).flatMap(({ opens }) => opens?.pages?.[fun] ?? []);
  Object.assign(Common.moduleMgr, { featuresOf: () => [], featuresToOpen: () => [], pagesFor, isActivity: () => false, isKnown: () => true });
  watchWorld();
  const modules = Object.entries(scripts).map(([name, { module }]) => [name, module] as const);
  for (const [, module] of modules) module['registerUI']();
  const rules = offerRules([...shopSellers(), ...modules.flatMap(([name, module]) => featureSellers(name, module)), ...activitySellers(), thingSeller()]);
  // The text is finished by now, so the real clock can no longer change it.
  vi.useRealTimers();
  // The head is compared too: other words there also ask for a run with `-u`.
  await expect(HEAD + rules).toMatchFileSnapshot('offerRules.txt');
}, 600_000);
