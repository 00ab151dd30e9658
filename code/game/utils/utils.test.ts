/*
 * Pins down the texts and numbers that the helpers of this folder give: server dates, durations,
 * shortened numbers, sorting, Base64, templates, table shapes and escaped markup. Before each test
 * `beforeEach` puts a made-up clock into the shared `Common.timMgr`, and date tests replace it
 * through `serverZone` when they need another zone or moment. The rows of the `test.each` tables
 * are computed earlier, while the file loads, so calls written in them run before that clock is
 * set.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Base64 } from './Base64';
import { escapeMarkup } from './escapeMarkup';
import { MathUtils } from './MathUtils';
import { MessageUtils } from './MessageUtils';
import { PropertyUtils } from './PropertyUtils';
import { leftText, StringsCommonUtils } from './StringsCommonUtils';
import { StringUtils } from './StringUtils';
import { StructUtilsDev } from './StructUtilsDev';
import { type PackedDate, TimeUtils } from './TimeUtils';

const NOON = Date.UTC(2024, 2, 5, 12, 0, 0);

/** A server some minutes east of Greenwich. */
function serverZone(minutesEast: number, now = NOON): void {
  Common.timMgr = { serverTime: now, serverTimeZone: minutesEast } as typeof Common.timMgr;
}

// 420 minutes is UTC+7, so unless a test says otherwise the server's clock reads 19:00 on 5 March
// 2024.
beforeEach(() => serverZone(420));

describe('dates of the server', () => {
  // The zone is subtracted from the packed wall clock: 15:30 at +420 is 08:30 UTC, at -210 it is
  // 19:00 UTC. '000000' must stay a string, since only a plain "0" means no date.
  test.each<[string, number, string | number, PackedDate, number]>([
    ['east', 420, '2403051530', 'YYMMDDhhmm', Date.UTC(2024, 2, 5, 8, 30)],
    ['west', -300, '2403051530', 'YYMMDDhhmm', Date.UTC(2024, 2, 5, 20, 30)],
    ['half an hour', 330, '2403051530', 'YYMMDDhhmm', Date.UTC(2024, 2, 5, 10, 0)],
    ['half an hour west', -210, '2403051530', 'YYMMDDhhmm', Date.UTC(2024, 2, 5, 19, 0)],
    ['date and time', 420, '20240305070409', 'YYYYMMDDhhmmss', Date.UTC(2024, 2, 5, 0, 4, 9)],
    ['an hour', 420, '24030507', 'YYMMDDhh', Date.UTC(2024, 2, 5, 0)],
    ['a day', 420, 20240305, 'YYYYMMDD', Date.UTC(2024, 2, 4, 17)],
    ['a day of this century', 420, 240305, 'YYMMDD', Date.UTC(2024, 2, 4, 17)],
    ['a time of today', 420, '213000', 'hhmmss', Date.UTC(2024, 2, 5, 14, 30)],
    ['midnight of today', 420, '000000', 'hhmmss', Date.UTC(2024, 2, 4, 17)],
    ['no date', 420, '0', 'YYYYMMDDhhmmss', 0],
  ])('%s', (_name, zone, packed, format, instant) => {
    serverZone(zone);
    expect(TimeUtils.millSecondByTimeString(packed, format)).toBe(instant);
  });

  test.each(['UTC', 'Asia/Ho_Chi_Minh', 'America/New_York'])('today is the server\'s day, also when a device in %s has another one', (zone) => {
    const { TZ = '' } = process.env;
    process.env.TZ = zone;
    // Runs even when an expectation fails, so the changed zone does not leak into the tests that
    // follow.
    onTestFinished(() => { process.env.TZ = TZ; });
    // With seven hours added this is 23:59:59 on Monday the 4th. One second later the server is on
    // Tuesday the 5th while UTC still has the 4th, so a helper reading the device's or UTC's day
    // would fail below.
    serverZone(420, Date.UTC(2024, 2, 4, 16, 59, 59));
    expect(TimeUtils.timesToZone()).toMatchObject({ day: 4, weekday: 1, hour: 23, min: 59 });
    expect(TimeUtils.millSecondByTimeString('000000', 'hhmmss')).toBe(Date.UTC(2024, 2, 3, 17));
    serverZone(420, Date.UTC(2024, 2, 4, 17));
    expect(TimeUtils.timesToZone()).toMatchObject({ day: 5, weekday: 2, hour: 0, min: 0 });
    expect(TimeUtils.millSecondByTimeString('000000', 'hhmmss')).toBe(Date.UTC(2024, 2, 4, 17));
  });

  test('are shown on the server\'s clock', () => {
    expect(TimeUtils.timestampTostring(Date.UTC(2024, 2, 5, 0, 4, 9))).toBe('5/3/2024 07:04:09');
    const shown = (['monthDayTime', 'date', 'monthDay', 'hour', 'time'] as const).map((how) => TimeUtils.timestampTostring(Date.UTC(2024, 2, 5, 0, 4, 9), how));
    // Only some forms pad the hour: 'monthDayTime' gives 07, 'hour' gives a bare 7.
    expect(shown).toEqual(['07:04 5/3', '5/3/2024', '5/3', '7 giờ 5/3/2024', '07:04:09']);
    // Unpacking subtracts the server's offset and showing adds it again, so the packed 15:30 comes
    // back unchanged.
    expect(TimeUtils.timeTostring('2403051530', 'YYMMDDhhmm', 'time')).toBe('15:30:00');
    expect(TimeUtils.timestampTostring(0)).toBe('--:--:--');
  });

  test('days are counted from midnight to midnight', () => {
    // 36 hours make 1.5, floored to 1: the difference measures time gone by, although these two
    // instants lie two calendar dates apart.
    expect(Math.floor(TimeUtils.getBetweenDays(NOON + 1.5 * 86_400_000, NOON))).toBe(1);
    // 16:00 UTC is midnight in UTC+8, so the number goes up there even though the server's clock
    // stands at UTC+7.
    expect(Math.floor(TimeUtils.getTotalDays(Date.UTC(2024, 2, 4, 16)))).toBe(Math.floor(TimeUtils.getTotalDays(Date.UTC(2024, 2, 4, 15, 59))) + 1);
  });
});

// Similar helpers part at their limits: 6000 seconds lose their hundred minutes in
// `formatTimeSec`, while `formatTimeSec2` keeps them, and 25 hours read 01 or 25.
// `toOneFormatTime` is wrapped in an arrow because `map` also passes the index and the array, and
// the array would land in `words`.
test.each([
  [TimeUtils.timeSecTostring(0.5), 'giây 0'],
  [TimeUtils.timeSecTostring(3725), '1 giờ 2 phút 5 giây'],
  [TimeUtils.timeSecTostring(86_400), '1 ngày'],
  [TimeUtils.timeSecTostring(60, true), '1 p'],
  [TimeUtils.timeSecTostring3(90_000), '1 ngày 1 giờ'],
  [[90_061, 3599, 59].map(TimeUtils.timeLeft).join(), '1 ngày 1 giờ 1 phút,59 phút,1 phút'],
  [TimeUtils.toOneFormatTime(7200), '2 giờ'],
  [[86_400, 86_399, 3600, 60].map((seconds) => TimeUtils.toOneFormatTime(seconds)).join(), '1 ngày,23 giờ,1 giờ,1 phút'],
  [TimeUtils.toOneFormatTime(90_000, 3600), '25 giờ'],
  [TimeUtils.toOneFormatTime(59), '59 giây'],
  [TimeUtils.formatTimeSec(6000), '00:00'],
  [TimeUtils.formatTimeSec2(6030), '100:30'],
  [TimeUtils.timeMSTostring(90_000_000), '01:00:00'],
  [TimeUtils.timeMSTostring2(90_000_000), '25:00:00'],
])('a duration reads %s', (text, wanted) => {
  expect(text).toBe(wanted);
});

describe('numbers', () => {
  // Taken off its object, so the rows call it without a `this`.
  const short = StringsCommonUtils.digitToReferedMeasurement;
  // 12,345 is 1,2 vạn because a vạn is ten thousand. The last row guards against floating point:
  // 0.29 * 100 gives slightly less than 29, and plain truncation would make it 28.
  test.each([
    [short(9999, 1e8, 1), '9999'],
    [short(12_345, 1e8, 1), '1,2 vạn'],
    [short(20_000, 1e5, 1), '2 vạn'],
    [short(123_456, 0), '123456'],
    [short(50_000, 1e8, 1, true), '50000'],
    [short(123_456_789, 1e8, 2), '1,23 trăm triệu'],
    [short(123_456_789, 1e5, 1), '12.345,6 vạn'],
    [short(200_000_000, 1e8, 1), '2,0 trăm triệu'],
    [short(123_456_789, 1e8, 2, false, 100), '1,23 trăm triệu'],
    [short(12_500, 1e8, 1, false, 100), '1,3 vạn'],
    [StringsCommonUtils.damageToReferedMeasurement(15_000, 1e8, 1), '1,5 vạn'],
    [StringUtils.formatScore(100_040), '10 vạn'],
    [StringsCommonUtils.getSplitedText(1_000_012), '1,000,012'],
    [StringsCommonUtils.getSplitedText(Number.NaN), '0'],
    [leftText(9_999_999, 10_000_000), '9.999.999/10.000.000'],
    [leftText(1, 126_800_000), '1/12.680 vạn'],
    [String(PropertyUtils.getUInt(0.29 * 100)), '29'],
  ])('%s', (text, wanted) => {
    expect(text).toBe(wanted);
  });

  test('a share more is exact, so that rounding takes or adds no point', () => {
    // Multiplying directly, 100 * 1.15 falls just under 115 and 100 * 1.1 just over 110, so
    // rounding down or up would be one off; `toEqual` accepts no such difference.
    expect([[100, 0.15], [100, 0.1], [25, 0.25]].map(([value, share]) => MathUtils.raised(value, share))).toEqual([115, 110, 31.25]);
  });

  test('bits', () => {
    expect(MathUtils.getCountinBinaryInt(11)).toBe(3);
    expect(MathUtils.getCountinBinaryInt(-1)).toBe(0);
    // 118 is 1110110 in binary: five ones, but the longest unbroken run is three.
    expect(MathUtils.getCountinBinaryContinuousInt(118)).toBe(3);
    expect(MathUtils.getCountinBinaryContinuousInt(2 ** 31 - 1)).toBe(31);
    expect(() => MathUtils.decimalToBinary(1.5)).toThrow('non-negative integer');
  });

  test('lists are sorted by the first key first, and equal rows stay in order', () => {
    const rows = [{ n: 'a', level: 1, power: 9 }, { n: 'b', level: 2, power: 1 }, { n: 'c', level: 2, power: 5 }, { n: 'd', level: 1, power: 9 }];
    // Level 2 comes first, with c's power 5 before b's 1; a and d tie on both keys and keep their
    // order.
    expect(MathUtils.sortOn([...rows], ['level', 'power'], [-1, -1]).map((row) => row.n).join('')).toBe('cbad');
    // The ids are strings but must compare as numbers: as text, '9' would come before '10' in
    // descending order.
    expect(MathUtils.sort([{ id: '9' }, { id: '10' }], 'id', -1).map((row) => row.id)).toEqual(['10', '9']);
  });

  test('Base64 survives both ways at every length', () => {
    // Base64 works on groups of three bytes, so these lengths cover an empty input, a full group
    // and both kinds of padding.
    for (const bytes of [[], [1], [1, 2], [1, 2, 3], [255, 0, 254, 7]]) {
      const text = Base64.base64Encode(new Uint8Array(bytes));
      expect(text).toBe(Buffer.from(bytes).toString('base64'));
      expect([...new Uint8Array(new Base64().base64Decode(text))]).toEqual(bytes);
    }
  });
});

test('templates take their values by place and never fill a value again', () => {
  // The first value is itself '%2' and must survive as text, which rules out replacing one
  // placeholder after another.
  expect(StringUtils.format('%2 %1 %1', '%2', 'b')).toBe('b %2 %2');
  // A placeholder takes a single digit: '%10k' is `%1` followed by '0k'.
  expect(StringUtils.format('%10k Xu', 5)).toBe('50k Xu');
  // Zero is a value and gets filled in; a place without a value stays as written.
  expect(StringUtils.format('%1 %3', 0)).toBe('0 %3');
  // The same 1500 is grouped in the first place but left plain after 'ID'.
  expect(StringUtils.format('%1 KNB, ID %1', 1500)).toBe('1.500 KNB, ID 1500');
  // A real line break and a written backslash with n both become a break tag; a colour may be a
  // hex code or a number.
  expect(MessageUtils.formatString('@{[Kiếm]-#ff0000||COLOR}\n@{[x]-2||COLOR}\\nhết')).toBe(
    "<span style='color:#ff0000'>Kiếm</span><br/><span style='color:#54ddff'>x</span><br/>hết",
  );
});

test('the shape of a table names columns that change, ids that repeat and columns that may be missing', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const table = { 1: { id: 1, name: 'a', atk: 5 }, 2: { id: 1, name: 3 }, 3: { id: 2, name: 'b' } };
  // `init` is not called, so this relies on the class's starting prefix and empty `levels`; an
  // earlier `check` in this file would add its columns here.
  expect(StructUtilsDev.check(table)).toBe('interface ST1\n{\nid: number;\nname: string;\natk?: number;\n}\n\n');
  // Each row is compared with the kind stored last, so `name` warns on turning into a number and
  // again on turning back. Splitting at the full-width colon drops the opening with the prefix.
  expect(warn.mock.calls.map(([text]) => String(text).split('：').slice(1).join(' '))).toEqual([
    'id, 存在重复的唯一标识 1',
    'name, 类型冲突 number或string',
    'name, 类型冲突 string或number',
  ]);
  warn.mockRestore();
});

test('a name that looks like markup reads as it was typed', () => {
  // The ampersand has to be replaced first, otherwise the one in a fresh '&lt;' would be escaped
  // again.
  expect(escapeMarkup('<b>A&B</b>&')).toBe('&lt;b&gt;A&amp;B&lt;/b&gt;&amp;');
});
