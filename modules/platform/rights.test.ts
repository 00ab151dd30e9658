/*
 * Checks how rights are judged, first by the plain functions of `rights`, then through a whole
 * module. The module tests put rows into a test table, call `offers` and `registerEvent`, send
 * answers as events and read the lines again. They replace `Game.webParam` and spy on getters, so
 * both must be put back at their end.
 */
import { expect, test, vi } from 'vitest';
import type { Standing } from '#game/channel/standing';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { ActionId } from '#game/net/ActionId';
import { PlatFormModule } from './PlatFormModule';
import { claimValue, getDaysForMonth, isTaken, makeUpPrice, PlatFormRightType as R, rightRefusal, type RightRow } from './rights';

/**
 * The id 105 makes it the fifth gift of right 100, which for a sign-in is day 5.
 */
const right = (type: number, more: Partial<RightRow> = {}): RightRow => ({ id: 105, platid: 1, type, ...more }) as RightRow;

// Each case is a type, the gift's place and the two numbers that mark it. Place 33 lies in the
// second number at bit 33 - 31 = 2, which is 4.
test.each([
  [R.RIGHT_TYPE_1, 1, [1, 0]],
  [R.RIGHT_TYPE_1, 30, [1 << 29, 0]],
  [R.RIGHT_TYPE_1, 31, [0, 1]],
  [R.RIGHT_TYPE_3, 33, [0, 4]],
  // A month of days stands in one number.
  [R.RIGHT_TYPE_5, 31, [1 << 30, 0]],
  [R.RIGHT_TYPE_6, 7, [1, 0]],
  [R.RIGHT_TYPE_100, 7, [2, 0]],
])('of right %i gift %i is taken where the server tells %j, and no other is', (type, place, taken) => {
  const gift = right(type, type === R.RIGHT_TYPE_5 ? { id: 100 + place } : { index: place });
  // Doubling moves the bit to the next gift, so this one must read as not taken. Types 6 and 100
  // go by any number but 0 and still read as taken.
  expect([taken, [0, 0], taken.map((bits) => bits * 2)].map((told) => isTaken(gift, told))).toEqual([
    true,
    false,
    [R.RIGHT_TYPE_6, R.RIGHT_TYPE_100].some((one) => one === type),
  ]);
});

test('each right asks for its own level, and the level just reached is enough', () => {
  // The three levels differ, so a right that asked for the wrong one would show.
  const standing: Standing = { level: 40, member: 6, superPlayer: 9, isDesktop: false };
  const may = (type: number, openvalue: number, more: Partial<RightRow> = {}, who = standing): boolean =>
    rightRefusal(right(type, { openvalue, ...more }), who, 5) === undefined;
  // The highest need from 0 to 49 that is still met. It equals the player's level only if reaching
  // a level is enough.
  const highest = (type: number): number => Math.max(...Array.from({ length: 50 }, (_, i) => i).filter((need) => may(type, need)));
  expect([R.RIGHT_TYPE_3, R.RIGHT_TYPE_1, R.RIGHT_TYPE_6, R.RIGHT_TYPE_201, R.RIGHT_TYPE_11, R.RIGHT_TYPE_12].map(highest)).toEqual([40, 6, 6, 6, 9, 9]);
  // The buff of his own band alone.
  expect([1, 2, 3].map((index) => may(R.RIGHT_TYPE_4, 0, { index }))).toEqual([false, true, false]);
  const desktop = { ...standing, isDesktop: true };
  // Today is day 5. Days 4 and 5 are open in the desktop client alone, day 6 to nobody yet.
  const days = [4, 5, 6].map((day) => [standing, desktop].map((who) => may(R.RIGHT_TYPE_5, 0, { id: 100 + day }, who)));
  expect([days, [standing, desktop].map((who) => may(R.RIGHT_TYPE_100, 0, {}, who))]).toEqual([[[false, true], [false, true], [false, false]], [false, true]]);
  // Day 4 is missed and costs its `index`; day 5 is today and costs nothing.
  const late = [4, 5].map((day) => makeUpPrice(right(R.RIGHT_TYPE_5, { id: 100 + day, index: 10 }), 5));
  // A sign-in claims by its day, from id 105; a title by 0; a level gift by its `index`. The gift
  // for a band sends `openvalue`, 6, and not its `index`, 2.
  expect([
    late,
    claimValue(right(R.RIGHT_TYPE_5, { index: 10 })),
    claimValue(right(R.RIGHT_TYPE_6, { index: 3 })),
    claimValue(right(R.RIGHT_TYPE_1, { index: 3 })),
    claimValue(right(R.RIGHT_TYPE_1, { index: 2, openvalue: 6, contenttype: R.CONTENT_TYPE_20 })),
  ]).toEqual([[10, 0], 5, 0, 3, 6]);
  // Covers a common and a leap February, and December, where the month after falls into the next
  // year.
  expect([[2026, 2], [2028, 2], [2026, 12]].map(([year, month]) => getDaysForMonth({ year, month }))).toEqual([28, 29, 31]);
});

test('signing in has a gift for each day of the month from the first of the server on; what was taken stands first, what is late calls nobody', () => {
  const channel = 77;
  const days = Object.fromEntries(
    Array.from({ length: 31 }, (_, i) => [
      101 + i,
      { id: 101 + i, platid: channel, type: R.RIGHT_TYPE_5, index: 10, items: '5*1', desc: 'Ngày %1', openvalue: i + 1 },
    ]),
  );
  // The head needs a function, or `offers` would make no tab for it.
  testGame({ platformright: { 100: { id: 100, platid: channel, type: R.RIGHT_TYPE_5, fun: 9001 }, ...days } });
  const { webParam } = Game;
  Game.webParam = { ...webParam, channelKey: channel, isWeiduan: true } as never;
  // Months count from 0 here: this is the 5th of February.
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(Date.UTC(2026, 1, 5, 3));
  const opened = vi.spyOn(Common.timMgr, 'openServerTime', 'get').mockReturnValue(2_602_030_800);
  const module = new PlatFormModule();
  const [month] = module['offers']();
  // Writes a line as its day, "!" where it has a note and "-" where it calls nobody. "3!-" is thus
  // day 3, missed and with a price.
  const shown = (): string[] =>
    month.lines().map(({ words, note, calls }) => [words.replace('Ngày ', ''), note && '!', calls || '-'].filter((one) => one && one !== true).join(''));
  module['registerEvent']();
  const first = shown();
  // Message 1010 is the question for type 5, and bit 4 is day 5.
  Common.evtMgr.dispatch(ModuleEvent.platformAction, { action: ActionId.sendPlatFormRight, param1: 1010, param2: 1 << 4, param3: 0 } as never);
  // Days 3 to 28 make 26 lines. Once taken, day 5 moves ahead of the missed ones.
  expect([first.slice(0, 4), first.at(-1), first.length, shown().slice(0, 3)]).toEqual([['3!-', '4!-', '5', '6'], '28', 26, ['5', '3!-', '4!-']]);
  // With this opening time no day is cut from February.
  opened.mockReturnValue(2_502_030_800);
  expect(shown().length).toBe(28);
  now.mockReturnValue(Date.UTC(2026, 2, 1, 3));
  expect(shown().length).toBe(31);
  vi.restoreAllMocks();
  // `webParam` was assigned and not spied on, so restoring the mocks does not bring it back.
  Game.webParam = webParam;
});

test('a buff that was taken is there again for who has come into another band; the answer to a right changes that one alone', () => {
  const channel = 77;
  const gift = (id: number, type: number, more: object = {}): object => ({ id, platid: channel, type, items: '5*1', desc: 'Lv%1', ...more });
  // Two heads under one function: the buff with a gift for each of two bands, and a level right
  // that its rank puts second.
  testGame({
    platformright: {
      100: { ...gift(100, R.RIGHT_TYPE_4), fun: 9001, contenttype: R.CONTENT_TYPE_5 },
      101: gift(101, R.RIGHT_TYPE_4, { index: 1 }),
      102: gift(102, R.RIGHT_TYPE_4, { index: 2 }),
      200: { ...gift(200, R.RIGHT_TYPE_1), fun: 9001, rank: 1 }, 201: gift(201, R.RIGHT_TYPE_1, { index: 1, openvalue: 1 }),
    },
  });
  const { webParam } = Game;
  Game.webParam = { ...webParam, channelKey: channel } as never;
  // Level 3 lies in band 1, level 6 further down in band 2.
  const member = vi.spyOn(Game.player, 'platformLevel', 'get').mockReturnValue(3);
  const module = new PlatFormModule();
  const offers = module['offers']();
  Object.assign(module, { occasions: offers });
  module['registerEvent']();
  const gone = (): unknown[] => offers.map((offer) => offer.lines().map(({ parts: [{ isGone }] }) => isGone));
  const answer = (type: number, first: number): void => void Common.evtMgr.dispatch(ModuleEvent.platformAction, {
    action: ActionId.sendPlatFormRight, param1: 1000 + 2 * type, param2: first, param3: 0,
  } as never);
  const before = gone();
  // Bit 0 marks the gift with `index` 1, the buff of band 1.
  answer(R.RIGHT_TYPE_4, 1);
  const taken = gone();
  // The stored answer stays the same; the buff of band 1 is now refused and so no longer counts as
  // taken.
  member.mockReturnValue(6);
  const risen = gone();
  answer(R.RIGHT_TYPE_1, 1);
  // What is taken stands last.
  expect([before, taken, risen, gone()]).toEqual([[[false, false], [false]], [[false, true], [false]], [[false, false], [false]], [[false, false], [true]]]);
  vi.restoreAllMocks();
  Game.webParam = webParam;
});
