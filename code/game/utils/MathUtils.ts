type Row = Record<string, unknown>;

const TEN_THOUSAND = 10_000;
const numberOf = (value: unknown): number => Number(value) || 0;

export const MathUtils = {
  /** The state of the generator behind `seedRandom`. */
  seed: 5,

  /** Sorts in place by one key, read as an integer, or by the elements themselves; `up` other than 1 is descending. */
  sort<T>(array: T[], key?: keyof T & string, up = 1): T[] {
    const value = (element: T) => (key ? Math.trunc(numberOf((element as Row)[key])) : numberOf(element));
    return array.sort((a, b) => (up === 1 ? value(a) - value(b) : value(b) - value(a)));
  },

  /**
   * Sorts by several keys, the first deciding first; -1 makes a key descending. Equal rows keep their order. A keyed
   * object gives its values, in key order.
   */
  sortOn<T>(source: T[] | Record<string | number, T>, keys: readonly (keyof T & string)[], directions: readonly number[] = []): T[] {
    const array = Array.isArray(source) ? source : Object.values(source);
    return array.sort((a, b) => {
      for (let i = 0; i < keys.length; i++) {
        const difference = numberOf(a[keys[i]]) - numberOf(b[keys[i]]);
        if (difference) return directions[i] === -1 ? -difference : difference;
      }
      return 0;
    });
  },

  /** A whole number from min to max, both included. */
  getRandomNum(min: number, max: number): number {
    return min + Math.floor(Math.random() * (max - min + 1));
  },

  /** A whole number from 0 to range - 1. */
  randomInt(range: number): number {
    return range > 0 ? Math.floor(Math.random() * 4294967296) % range : 0;
  },

  /** The same row of numbers at every start, from min to below max. */
  seedRandom(min = 0, max = 1): number {
    MathUtils.seed = (9301 * MathUtils.seed + 49297) % 233280;
    return min + (MathUtils.seed / 233280) * ((max || 1) - min);
  },

  /** The set bits of a mask; none for 0 and below. */
  getCountinBinaryInt(mask: number): number {
    let count = 0;
    for (let rest = mask > 0 ? mask >>> 0 : 0; rest; rest &= rest - 1) count += 1;
    return count;
  },

  /** The longest run of set bits. */
  getCountinBinaryContinuousInt(mask: number): number {
    let longest = 0;
    // Each step shortens every run by one bit.
    for (let rest = mask; rest > 0; rest &= rest << 1) longest += 1;
    return longest;
  },

  getCountinBinaryMaxContinuousInt(mask: number, _day?: number): number {
    return MathUtils.getCountinBinaryContinuousInt(mask);
  },

  decimalToBinary(value: number): string {
    if (!Number.isInteger(value) || value < 0) throw new Error('Input must be a non-negative integer');
    return value.toString(2);
  },

  /**
   * A value with a share more, which counts in ten-thousandths: 0.15 makes 115 of 100. Left to fractions it would be a hair
   * less or more, and a whole point once it is rounded.
   */
  raised(value: number, share: number): number {
    return (value * (TEN_THOUSAND + Math.round(TEN_THOUSAND * share))) / TEN_THOUSAND;
  },

  clamp(value: number, least: number, most: number): number {
    return Math.min(Math.max(value, least), most);
  },
};
