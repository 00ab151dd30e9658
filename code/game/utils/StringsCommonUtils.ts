import { StringTable } from '#game/data/StringTable';

const TEN_THOUSAND = 1e4;
const HUNDRED_MILLION = 1e8;

/** Rounds half up, also where the binary form of 1.005 or 1.25 lies a hair below the half. */
function fixed(value: number, places: number): string {
  const scale = 10 ** places;
  const [whole, part] = (Math.floor(value * scale * (1 + Number.EPSILON) + 0.5) / scale).toFixed(places).split('.');
  return [digits(Number(whole)), ...(part ? [part] : [])].join();
}

const cut = (value: number, step: number) => Math.floor(value / step) * step;

/** A fraction as players read it: 0,6. */
export const decimal = (value: number): string => String(value).replace('.', ',');

/** A number as players read it: 1.284.600. */
export const digits = (value: number): string => StringsCommonUtils.getSplitedText(value).replaceAll(',', '.');

/** Hundredths of a percent as players read them: 150 is 1,5%. */
export const percent = (value: number): string => `${decimal(Math.round(value) / 100)}%`;

/** How far something has come, "3/10": once a goal is reached it counts no further. */
export const progressText = (have: number, need: number, written: (value: number) => string = decimal): string =>
  `${written(Math.min(have, need))}/${written(need)}`;

/** What is left of much: whole numbers while they are short, then both in one unit that still shows each loss, "12.040/12.680 vạn". */
export function leftText(left: number, most: number): string {
  const [unit, name] =
    most < HUNDRED_MILLION
      ? [1, '']
      : most < TEN_THOUSAND * HUNDRED_MILLION
        ? [TEN_THOUSAND, StringTable.tenThousands]
        : [HUNDRED_MILLION, StringTable.hundredMillions];
  // Who lives has something left.
  return `${digits(Math.ceil(left / unit))}/${digits(Math.ceil(most / unit))}${name}`;
}

/** Large numbers as players read them. */
export const StringsCommonUtils = {
  /**
   * A number in ten-thousands or hundred-millions. `measurement` tells from which unit on the caller wants one: below
   * 10,000 never, below a hundred million only ten-thousands. The number is cut down, never up, so that nobody is shown
   * more than he has.
   */
  digitToReferedMeasurement(value: number, measurement = 0, digits = 0, needten = false, step = 0): string {
    if (value < TEN_THOUSAND || (needten && value < 1e5) || measurement < TEN_THOUSAND) return String(value);
    if (value < HUNDRED_MILLION) {
      if (value % TEN_THOUSAND === 0) return fixed(value / TEN_THOUSAND, 0) + StringTable.tenThousands;
      return fixed(cut(value, step || 1000) / TEN_THOUSAND, digits) + StringTable.tenThousands;
    }
    if (measurement < HUNDRED_MILLION) return fixed(cut(value, 1000) / TEN_THOUSAND, digits) + StringTable.tenThousands;
    return fixed(cut(value, step || 1e5) / HUNDRED_MILLION, digits) + StringTable.hundredMillions;
  },

  /** The same for damage, which is rounded. */
  damageToReferedMeasurement(score: number, measurement = 0, digits = 0): string {
    if (score >= HUNDRED_MILLION && measurement >= HUNDRED_MILLION) return fixed(score / HUNDRED_MILLION, digits) + StringTable.hundredMillions;
    if (score >= TEN_THOUSAND && measurement >= TEN_THOUSAND) return fixed(score / TEN_THOUSAND, digits) + StringTable.tenThousands;
    return String(score);
  },

  /** Digits in groups of three: 1,000,012. */
  getSplitedText(value: number): string {
    const whole = Math.floor(Number(value));
    return Number.isFinite(whole) ? String(whole).replace(/\B(?=(\d{3})+$)/g, ',') : '0';
  },
};

/** How many of a thing the player has used up; before the first one what it is, where that is given. */
export const usedText = (count = 0, name = ''): string => (count ? `Đã dùng ${digits(count)}` : name);
