/*
 * Checks what a ranking page and its list make of the answers they get, without a server. The page
 * tests put a `RankView` on the stage, dispatch the events that answers would bring and read its
 * text or its chosen record. The list tests drive `RankList` directly and look at its requests or
 * places, and the last one checks `roleFigure` alone.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { otherBaseInfo } from '#game/net/OtherRecords';
import { setLogic } from '#game/net/testClient';
import { type Ranking, RankList } from '#game/rank/RankList';
import { testScreens } from '../testScreens';
import { RankView, roleFigure } from './RankView';

beforeAll(() => {
  testScreens({ itemtype: {}, virtualitem: {} });
  // A page turns to its first places as soon as it opens, and that asks for ranks; these empty
  // functions take the requests.
  setLogic('rankLogic', { requestRankData() {}, requestMyRank() {} });
  // The same id as `idKey` 7 in the records below, which makes that record the player's own.
  Game.player.id = 7;
});

test.each([
  { name: 'the place that his score brings', reached: true, words: 'Hạng của tôi: 1  ·  Lực Chiến: 4.000' },
  { name: 'what he has, where it is too little for a place', reached: false, words: 'Chưa vào BXH  ·  Lực Chiến: 4.000' },
])('a player reads $name', ({ reached, words }) => {
  const page = Object.assign(new RankView(), { data: { type: 162, counts: 'Lực Chiến', desc: '%1', tiers: [{ from: 1, to: 3, reaches: () => reached }] } });
  stage.addChild(page);
  Common.evtMgr.dispatch(ModuleEvent.rank_info, 162, [{ type: 162, rankNo: 1, idKey: 7, name: 'Mai', u64Info1: 0, dwData1: 4000 }] as never, 1);
  // Place 1 is told in both cases. Where `reaches` says false the place is dropped but the score
  // stays, so the line still shows 4.000.
  Common.evtMgr.dispatch(ModuleEvent.rank_myself, 162, 1, 4000);
  expect((page as unknown as { __mine: { text: string } }).__mine.text).toBe(words);
  page.destroy();
});

test('of a race the player reads the place that its activity tells', () => {
  const page = Object.assign(new RankView(), { data: { type: 162, desc: '%1', mine: () => ({ place: 3, score: 50 }) } });
  stage.addChild(page);
  // With a score of 0 `drawPage` turns to `data.mine`, hence 3 and 50. No `counts` is given, so no
  // label stands before the score.
  Common.evtMgr.dispatch(ModuleEvent.rank_myself, 162, 0, 0);
  expect((page as unknown as { __mine: { text: string } }).__mine.text).toBe('Hạng của tôi: 3  ·  50');
  page.destroy();
});

test('on each page the same place can be pressed', () => {
  const page = Object.assign(new RankView(), { data: { type: 162, desc: '%1', size: 2 } });
  stage.addChild(page);
  const records = [11, 12, 13, 14].map((idKey, i) => ({ type: 162, rankNo: i + 1, idKey, name: `Mai ${idKey}`, u64Info1: 0, dwData1: 40 }));
  Common.evtMgr.dispatch(ModuleEvent.rank_info, 162, records as never, 4);
  const chosen = [1, 2].map((number) => {
    // With two to a page, index 1 is 12 on the first page and 14 on the second. The handler looks
    // the record up in the cells of the moment, so the same index has to work twice.
    page['turn'](number);
    page.__list.press(1);
    return page['chosen']?.idKey;
  });
  expect(chosen).toEqual([12, 14]);
  page.destroy();
});

test('who can come to a place from further down is asked for too', () => {
  const ask = vi.fn<(type: number, first: number) => void>();
  setLogic('rankLogic', { requestRankData: ask, requestMyRank() {} });
  const list = new RankList({ type: 162, tiers: [], most: 10, depth: 30 });
  list.turn(1);
  // One turn asks for three stretches of ten, as far as the `depth` of 30.
  expect(ask.mock.calls.map(([, first]) => first)).toEqual([1, 11, 21]);
  // Further down still he has the place that the server tells.
  list.takeMine(162, 37, 500);
  expect(list.mine).toEqual({ place: 37, score: 500 });
});

test('a ranking may be asked for elsewhere as it opens', () => {
  const ask = vi.fn();
  setLogic('rankLogic', { requestRankData: ask, requestMyRank() {} });
  const list = new RankList({ type: 122, crossKind: 2, opensAt: 3, size: 4 });
  for (const page of [1, 2, 1]) list.turn(page);
  // Only the very first request carries `opensAt`, 3; the later ones carry `crossKind`, 2, even on
  // coming back to page 1. With 4 to a page, the second begins at 5.
  expect(ask.mock.calls).toEqual([[122, 1, 4, 3], [122, 5, 4, 2], [122, 1, 4, 2]]);
});

test('in a ranking of all servers the name of a stranger tells where he plays, unless it hides that', () => {
  // 12e8 + 1 gives server 12, so Lan becomes S12.Lan. An already has a server in the name and gets
  // no second one, though `hidesServers` takes it off.
  const records = [[1, 12e8 + 1, 'Lan'], [2, 12e8 + 2, 'S3.An'], [3, 7, 'Mai']].map(([rankNo, idKey, name]) => ({ type: 113, rankNo, idKey, name }));
  const names = (told: Partial<Ranking>): unknown[] => {
    const list = new RankList({ type: 113, size: 3, ...told });
    list.take(113, records as never, 3);
    return list.places.map(({ record }) => record?.name);
  };
  expect([{ hasStrangers: true }, {}, { hidesServers: true }].map(names)).toEqual([['S12.Lan', 'S3.An', 'Mai'], ['Lan', 'S3.An', 'Mai'], ['Lan', 'An', 'Mai']]);
});

test('of what another player wears shines what has all its stars', () => {
  const { jsons } = Game;
  Game.jsons = {
    ...jsons,
    skinunreal: { 301: { id: 301, rid3d: 31, maxstar: 5 }, 401: { id: 401, rid3d: 41, maxstar: 5 }, 201: { id: 201, rid3d: 21 } },
  } as never;
  // 30_105 is row 301 with 5 stars, its `maxstar`, so the wing shines. 40_104 has 4 of 5 and does
  // not. Row 201 has no `maxstar`, so 20_100 stays at 0 rather than matching its 0 stars.
  // Profession 2 is the last digit of 12.
  expect(roleFigure(otherBaseInfo.make({ prof: 12, wingType: 30_105, fashionType: 40_104, godArmType: 20_100 }))).toMatchObject({
    wears: { wing: 31, fashion: 41, weapon: 21, profession: 2 }, shining: { wing: 301, fashion: 0, weapon: 0 },
  });
  Game.jsons = jsons;
});
