import { listOf } from '#engine/counts';
import { MathUtils } from './MathUtils';
import { decimal, digits, StringsCommonUtils } from './StringsCommonUtils';

const PLACEHOLDER = /%(\d+)/;
/** Sums of KNB are read with their points. */
const [LONG, OF_KNB] = [/^\d{4,}$/, /^(<\/font>)? KNB/];
const NUMERALS = ['零', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十'];

function filled(place: string, values: readonly unknown[]): string {
  // "%10K" with one value is that value followed by "0K".
  for (let length = place.length; length > 0; length--) {
    const value = values[Number(place.slice(0, length)) - 1];
    if (value !== undefined) return (typeof value === 'number' ? decimal(value) : String(value)) + place.slice(length);
  }
  return `%${place}`;
}

export const StringUtils = {
  /**
   * Fills %1, %2 ... of a template with the values in order, every occurrence of each. A placeholder without a value
   * stays as it stands, and a value that itself contains "%2" is not filled again. Of a number players read "0,6".
   */
  format(template: string, ...values: readonly unknown[]): string {
    // Texts and the numbers of placeholders by turns.
    const parts = template.split(PLACEHOLDER);
    for (let i = 1; i < parts.length; i += 2) {
      const value = filled(parts[i], values);
      parts[i] = LONG.test(value) && OF_KNB.test(parts[i + 1]) ? digits(Number(value)) : value;
    }
    return parts.join('');
  },

  /** The width of a text as input fields count it: ASCII 1, every other character 2. */
  getStringLength(text: string): number {
    let length = 0;
    for (let i = 0; i < text.length; i++) length += text.charCodeAt(i) < 128 ? 1 : 2;
    return length;
  },

  /** How alike two texts are, from 0 to 100: the share of letters that need no change. */
  matchString(a: string, b: string): number {
    const longest = Math.max(a.length, b.length);
    if (longest === 0) return 100;
    let above = listOf(b.length + 1, (i) => i);
    for (let i = 1; i <= a.length; i++) {
      const row = [i];
      for (let j = 1; j <= b.length; j++) {
        const changed = above[j - 1] + (a[i - 1] === b[j - 1] ? 0 : 1);
        row[j] = Math.min(changed, above[j] + 1, row[j - 1] + 1);
      }
      above = row;
    }
    return Math.floor((100 * (longest - above[b.length])) / longest);
  },

  /** As short as it can be told: 12,3 vạn, and 10 vạn for 100.040 too. */
  formatScore(score: number): string {
    return StringsCommonUtils.digitToReferedMeasurement(score || 0, 1e8, 1).replace(',0', '');
  },

  /** A number below a hundred as the glyphs of the numeral strips: 12 is ten and two. */
  numberToChineseNumberArr(value: number): string[] {
    const whole = MathUtils.clamp(Math.floor(value) || 0, 0, 99);
    const tens = Math.floor(whole / 10);
    const ones = whole % 10;
    if (whole <= 10) return [NUMERALS[whole]];
    return [...(tens > 1 ? [NUMERALS[tens]] : []), NUMERALS[10], ...(ones ? [NUMERALS[ones]] : [])];
  },
};
