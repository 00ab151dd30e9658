/*
 * Checks how a ranking is paged, how its scores are worded and how the table tells the kind of
 * looks it ranks. The first test plays against the started game and waits for its answers; the
 * others call plain functions, the last with a small table put in place of the real one.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { RankList } from '#game/rank/RankList';
import { scoreText } from '#game/rank/RankStringTable';
import { rankedKind } from '#game/looks/grades';
import { startPlay, type TestPlay } from '#tests/play/startPlay';

const [LEVEL, MERIT] = [102, 103];
let play: TestPlay;
beforeAll(async () => { play = await startPlay(); });
afterAll(() => play.stop());

test('a player finds his own place among sixty, and the page it is on', async () => {
  const levels = new RankList({ type: LEVEL });
  Common.evtMgr.listen(ModuleEvent.rank_info, levels, levels.take);
  Common.evtMgr.listen(ModuleEvent.rank_myself, levels, levels.takeMine);
  play.cheat('level 100');
  levels.turn(1);
  // A second ranking is asked for as well, so the list also hears an answer that is not its own
  // and has to leave it alone.
  Logics.rankLogic.requestRankData(MERIT, 1);
  await play.until(() => levels.mine && levels.total);
  // Sixty others and the player make 61; at ten to a page that is six full pages and a seventh
  // with one.
  expect([levels.total, levels.pages, levels.mine!.score]).toEqual([61, 7, 100]);
  levels.turn(levels.myPage);
  const own = (): string | undefined => levels.places.find(({ place }) => place === levels.mine!.place)?.record?.name;
  await play.until(own);
  expect(own()).toBe('Mai');
  // A page seen before shows at once, and the last one has places that nobody has taken.
  levels.turn(1);
  expect(levels.places[0].record?.type).toBe(LEVEL);
  levels.turn(7);
  await play.until(() => levels.places[0].record);
  expect(levels.places.map(({ record }) => Boolean(record))).toEqual([true, ...Array.from({ length: 9 }, () => false)]);
});

// Levels up to 99,999 are written out; from 100,000 on they are told in units of 10,000, which
// gives 10. A ranking without a wording gives an empty text.
test.each([
  [MERIT, 1_234_567, '12,3 vạn quân công'],
  [LEVEL, 99_999, 'Cấp 99.999'],
  [LEVEL, 100_000, 'Cấp 10 vạn'],
  [LEVEL, 123_456_789, 'Cấp 1,2 trăm triệu'],
  [7, 5, ''],
])('ranking %i tells %i as "%s"', (type, score, text) => {
  expect(scoreText(type, score)).toBe(text);
});

test('the table alone says of which looks a ranking is', () => {
  const { jsons } = Game;
  const row = (id: number, sort: number, funid = 0, contentype = 3): object => ({ id, sort, funid, contentype, desc: '' });
  Game.jsons = { rank: { 10: row(10, 1, 0, 0), 11: row(11, 4), 12: row(12, 3), 13: row(13, 9, GameFunNumber.WAIGUAN_FASHION) } } as never;
  // Kinds are counted by `sort`, not by id: 12 comes before 11. Row 10 has the lowest `sort` but
  // another `contentype` and takes no number, while 13 is third and still gives 4, by its `funid`.
  expect([11, 12, 13].map(rankedKind)).toEqual([2, 1, 4]);
  Game.jsons = jsons;
});
