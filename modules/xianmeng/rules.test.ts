import { beforeAll, expect, test } from 'vitest';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { isPostFull, joinRefusal, nameRefusal, noticeRefusal } from './rules';
import { lastOnline } from './ui/XianmengMemberRender';
import { guildsOfPage } from './ui/XianmengJoinPanel';
import { joinValue } from './ui/guildDialogs';
import { eventText } from './ui/XianmengResultRender';
import { gangInfo, gangResult } from './XianmengRecords';
import { XianmengStringTable as T } from './XianmengStringTable';

beforeAll(() => void testGame());

test.each([
  ['Abcd', undefined],
  ['Abcdefghijkl', undefined],
  ['LạcHồng', undefined],
  ['Abc', T.nameLength],
  ['Abcdefghijklm', T.nameLength],
  ['Trà①', T.wrongLetters],
  ['Abcd5', T.wrongLetters],
  ['Lạc Hồng', T.wrongLetters],
  ['Lac_Hong', T.wrongLetters],
  ['wwwAbc', T.wrongLetters],
])('a guild called "%s"', (name, refusal) => expect(nameRefusal(name)).toBe(refusal));

test.each([
  ['Ăn cháo lúc nửa đêm, đường còn dài.', undefined],
  ['a'.repeat(260), undefined],
  ['a'.repeat(261), T.noticeTooLong],
  ['Xem HTTP nhé', T.wrongLetters],
  ['♥♥', undefined],
  ['♥♥♥', T.wrongLetters],
  ['gọi @An', T.wrongLetters],
])('a notice "%.20s"', (notice, refusal) => expect(noticeRefusal(notice)).toBe(refusal));

test('hours, days and months since somebody was there', () => {
  expect([23, 24, 719, 720].map((hours) => lastOnline(hours * 3_600_000))).toEqual(['23 giờ trước', '1 ngày trước', '29 ngày trước', '1 tháng trước']);
});

test('the third page of twenty guilds has four, the strongest first', () => {
  const all = Array.from({ length: 20 }, (_, i) => gangInfo.make({ id: i + 1, position: 20 - i, level: 1, fightPower: i }));
  expect(guildsOfPage(all, 3, false).map(({ id }) => id)).toEqual([4, 3, 2, 1]);
});

test('who may join is one number', () => {
  expect([joinValue(true, 9998, 25), joinValue(false, 300, 25)]).toEqual([19_998, 20_025]);
});

test.each([
  'Mai lập nên Tiên Minh',
  'Mai gia nhập, làm Phó Bang Chủ',
  'Lan cử Mai làm Phó Bang Chủ',
  'Mai (Đường Chủ) mời Lan (Phó Bang Chủ) rời đi',
  'Mai trao chức Bang Chủ cho Lan',
  'Mai rời Tiên Minh',
  'Phó Bang Chủ Mai được thăng chức',
  'Mai thay Bang Chủ vắng mặt, nay là Phó Bang Chủ',
  'Mai đổi thông báo của Tiên Minh',
  'Mai và Lan đổi chức: Phó Bang Chủ, Đường Chủ',
].map((line, i) => [line, i + 1] as const))('the guild reads "%s"', (line, ucType) => {
  const told = eventText(gangResult.make({ ucType, dwTime: 2_612_241_511, szName: 'Mai', szName2: 'Lan', ucPost: 2, ucPost2: 4 }));
  expect(told.replace(/<[^>]*>/g, '')).toBe(`24/12/2026 15:11:00  ${line}`);
});

test('an event of a kind that the game does not know is no line', () => expect(eventText(gangResult.make({ ucType: 11 }))).toBe(''));

test.each([
  { who: 'has just the level and the power', is: {}, refusal: undefined },
  { who: 'lacks a level', is: { join: 10_000 + 51 }, refusal: 'Tiên Minh này chỉ nhận người từ cấp 51' },
  { who: 'lacks a little power', is: { needFightPower: 1001 }, refusal: 'Tiên Minh này chỉ nhận người từ 1.001 lực chiến' },
  { who: 'comes last', is: { member: 3 }, refusal: T.guildFull },
  { who: 'comes to a closed door', is: { join: 20_050 }, refusal: T.guildClosed },
])('a guild and who $who', ({ is, refusal }) => {
  testGame({ ganglev: { 1: { id: 1, member: 3, needexp: 0 } } });
  Game.player = { level: 50, fightPower: 1000 } as typeof Game.player;
  expect(joinRefusal(gangInfo.make({ level: 1, member: 2, join: 10_050, needFightPower: 1000, ...is }))).toBe(refusal);
});

test('a post is full with its last holder; of members there is room for any number, and the lead is handed over', () => {
  expect(
    [
      [2, 1],
      [2, 2],
      [4, 9],
      [4, 10],
      [5, 99],
      [1, 1],
    ].map(([post, holders]) => isPostFull(post, holders)),
  ).toEqual([false, true, false, true, false, false]);
});
