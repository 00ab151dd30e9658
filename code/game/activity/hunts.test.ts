/*
 * Server answers are fed as text to sample records of the hunts, and the tests look at what comes
 * of them: the state kept, the prizes handed to the shared window and the requests sent next. The
 * game is set up anew before each test with nearly empty tables, and `asked` gathers the requests.
 * The last tests read the hunt's description directly, without an answer.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked, testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import * as screens from '#game/module/screens';
import { HuntContent } from './hunts';
import { sampleActivity } from './sampleActivity';

/**
 * The spy stays in place for the whole run, so no real window opens; only its recorded calls are
 * cleared between tests.
 */
const opened = vi.spyOn(screens, 'openShared').mockReturnValue();
beforeEach(() => {
  testGame({ sevendaylateron: {}, itemtype: {}, virtualitem: {} });
  Logics.funnyActLogic.toGainNormal = vi.fn();
  opened.mockClear();
});

const ten = Array.from({ length: 10 }, (_, i) => `${960000010 + i}-1`);

// These answers also pin down where prizes end. The pool's has five fields, so tenOrOne stops
// before field 3 and "a" and "b" are no prizes; the overlord's has twelve, and all ten from field
// 2 on are taken.
test.each([
  { name: 'the beasts\' state', type: HuntContent.beasts, answer: '1|2|30|260101|260107', state: { paramsInfo: [2, 30] }, won: undefined },
  { name: 'their single prize', type: HuntContent.beasts, answer: '3|960000010-1|0|0', state: { paramsInfo: [] }, won: ['960000010-1'] },
  { name: 'their ten prizes', type: HuntContent.beasts, answer: `4|${ten.join('|')}`, state: { paramsInfo: [] }, won: ten },
  { name: 'the tree\'s state without numbers', type: HuntContent.tree, answer: '1|0|0', state: { paramsInfo: [] }, won: undefined },
  { name: 'its prizes and its counter', type: HuntContent.tree, answer: '2|11|960000010-5|0|0', state: { paramsInfo: [11] }, won: ['960000010-5'] },
  { name: 'the merged servers\' prizes', type: HuntContent.merged, answer: `2|210|${ten.join('|')}|0|0`, state: { num: 210 }, won: ten },
  {
    name: "the overlord's ten prizes, which change no recharge",
    type: HuntContent.overlord,
    answer: `2|99|${ten.join('|')}`,
    state: { count: 99, myvalue: 0 },
    won: ten,
  },
  { name: 'the pool\'s single prize', type: HuntContent.pool, answer: '2|7|960000010-1|a|b', state: { turnTimes: 7, poollev: 1 }, won: ['960000010-1'] },
])('a hunt reads $name', ({ type, answer, state, won }) => {
  const record = sampleActivity(undefined, type);
  opened.mockClear();
  // With the starting values laid on first, a field that the answer does not carry can be checked
  // too, such as poollev 1 of the pool.
  Object.assign(record, record.content.state!(record));
  record.onServerInfo(answer.split('|'));
  // The window's second argument holds the prizes. Where no window was opened this is undefined,
  // as a state answer expects.
  expect([record, opened.mock.calls[0]?.[1]]).toEqual([expect.objectContaining(state), won]);
});

test('who draws something looks among the winners again', () => {
  const record = sampleActivity(undefined, HuntContent.tree);
  const askedBy = (answer: string): unknown[] => {
    // Emptied in place, so that each answer is judged by its own requests.
    asked.length = 0;
    record.onServerInfo(answer.split('|'));
    return asked.filter(([name]) => name === 'toGainXunBao');
  };
  // The last two values are the request for winners, 3, and the player's own list, which is 0 in
  // the hunt but 1 on the wire.
  expect([askedBy('1|0|0'), askedBy('2|11|960000010-5|0|0')]).toEqual([[], [['toGainXunBao', 3188, 304, 3, 1]]]);
});

test('where a draw does not tell how many there have been, its state is asked for', () => {
  const record = sampleActivity(undefined, HuntContent.beasts);
  const askedBy = (answer: string): number => {
    asked.length = 0;
    record.onServerInfo(answer.split('|'));
    return asked.filter(([name]) => name === 'toQueryCommonActInfo').length;
  };
  // A state answer must not ask for the state again, or each answer would bring on the next
  // request.
  expect([askedBy('3|960000010-1'), askedBy('1|2|30|260101|260107')]).toEqual([1, 0]);
});

test('the days of the treasury have the own list of winners under a number of its own', () => {
  const record = sampleActivity(undefined, HuntContent.tree, { fun: GameFunNumber.CQWXACTIVE });
  asked.length = 0;
  record.content.hunt!(record).askWinners!();
  // The own list is asked for under 0 and also under 1; 2 is everybody's. Name and ids are dropped
  // before comparing.
  expect(asked.map(([, , , ...values]) => values)).toEqual([[3, 0], [3, 1], [3, 2]]);
});

test('a tree hunt shows its best prize in the flesh', () => {
  const figureOf = (type: number): unknown => {
    const record = sampleActivity(undefined, type, { model: '4-261-970020261' });
    return record.content.hunt!(record).figure;
  };
  // Both records name the same model, but only the tree's hunt is marked to show a figure.
  expect([HuntContent.tree, HuntContent.merged].map(figureOf)).toEqual([{ code: 4, id: '261' }, undefined]);
});

test('at the highest pool the player still reads how far his gear is', () => {
  const pool = { showitem: '', desc: 'Bậc: %1/12' };
  testGame({ sevendaylateron: {}, itemtype: {}, virtualitem: {}, lordequipshow: { 1: { id: 1, ...pool }, 2: { id: 2, ...pool } } });
  // Pool 2 is the last row of the table, so raising is refused whatever the gear. No worn piece
  // reaches rank 2 here, hence the 0 in the text.
  const record = Object.assign(sampleActivity(undefined, HuntContent.overlord), { poollev: 2 });
  expect(record.content.hunt!(record).raising).toMatchObject({
    words: "Bậc: <font color='#ff3d3d'>0</font>/12",
    comesFirst: false,
    refusal: expect.any(String),
  });
});
