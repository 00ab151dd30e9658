// Colours of clothes, skin and hair.
import type { Cloth } from './look';
import { type Colour, type Dice, vary } from './math';

/** Main colour above, fade at the hem, panel for front and lapels, sash, accent. */
type Colours = readonly [main: string, fade: string, panel: string, sash: string, accent: string];

/**
 * `some` picks from this list by position, 0 to 15, so add new rows at the end; putting one in
 * between would change the clothes of whoever uses the later numbers.
 */
export const CLOTH: readonly Colours[] = [
  ['#eef6f0', '#7fb9b0', '#1c665b', '#c9a35a', '#3fb8a2'],
  ['#dfeaf4', '#4f83b5', '#1e3f68', '#8fa6c0', '#54b4e8'],
  ['#f3e9f2', '#a98cc4', '#4b2f6b', '#c9a35a', '#b06fe0'],
  ['#f9e4dc', '#e09a8c', '#a8323e', '#a8423e', '#e0566a'],
  ['#b93a2c', '#6e1f22', '#f2e3c8', '#23262f', '#f0b040'],
  ['#3a4660', '#161c2a', '#8c2a2c', '#c9a35a', '#c8402f'],
  ['#d9e6c3', '#7fa25f', '#2f5a3c', '#a9863f', '#6bbf4a'],
  ['#f0c56a', '#b9742c', '#6d2a1c', '#6d2a1c', '#c8402f'],
  ['#f6f1ea', '#cdbba8', '#a62c2c', '#2b2f3a', '#c8402f'],
  ['#55458a', '#231c44', '#c6a8ec', '#c9a35a', '#d070f0'],
  ['#5fb3b0', '#1f5a68', '#f0ead8', '#1c3f4c', '#f0c060'],
  ['#e58aa0', '#9b3d5d', '#fbeee6', '#7a2848', '#f8d080'],
  ['#f4f6fa', '#9fb4d8', '#33477a', '#33477a', '#6fa0ff'],
  ['#2f7f78', '#123f46', '#e9d29a', '#c9a35a', '#f0d070'],
  ['#8c2f4c', '#45142c', '#e8b8a0', '#c9a35a', '#ff8aa0'],
  ['#fdf3d8', '#dba860', '#7a3f1c', '#c86a2c', '#ff9a30'],
];
/** What villagers wear. */
export const PLAIN: readonly Colours[] = [
  ['#a98a63', '#7a5c40', '#5a4632', '#6d3a2c', '#c98a4a'],
  ['#7f8f9c', '#56646f', '#37424c', '#4a3a30', '#8fb4c0'],
  ['#8d6a52', '#5c4334', '#e0cfa8', '#3f4a3c', '#b0904c'],
  ['#7c9270', '#50664a', '#d9caa0', '#5a4632', '#a8c07a'],
  ['#55688c', '#34425f', '#c9b890', '#2f3440', '#8faad0'],
  ['#c0a890', '#8f7660', '#7a3a30', '#7a3a30', '#d07050'],
  ['#6d4a5c', '#472f3c', '#d8c0a8', '#3a2c34', '#c890a8'],
];
export const SKIN = ['#f5d3b4', '#f0c8a4', '#e8ba94', '#f8dcc4', '#dcab82'];
/**
 * The first shade stands here twice, so an even pick takes it two times in five.
 */
export const HAIR = ['#1b1d27', '#1b1d27', '#22202a', '#2c2220', '#1a2430'];

/** One of the list, a little varied. */
export function cloth(dice: Dice, list: readonly Colours[]): Cloth {
  // The list needs at least one entry. The dice are used in a fixed order, row, hue, light, and
  // changing it gives other clothes for the same rolls.
  const colours = dice.pick(list);
  // Hue and light are rolled once and used for all five colours, so the set shifts as a whole and
  // still goes together.
  const turn = dice.range(-0.016, 0.016);
  const light = dice.range(0.92, 1.05);
  const [main, fade, panel, sash, accent] = colours.map((colour) => vary(colour, turn, light));
  return clothOf(main, fade, panel, sash, accent);
}
/**
 * The inner cloth is the same for everyone and is not varied.
 */
export const LINEN = '#fffaf0';
export const clothOf = (main: Colour, fade: Colour, panel: Colour, sash: Colour, accent: Colour): Cloth => ({
  main, fade, panel, sash, accent, inner: LINEN,
});
/** Some of those that many wear, by number, or one of its own. */
export const some = (...numbers: number[]): Colours[] => numbers.map((i) => CLOTH[i]);
/**
 * Wraps a single set in a list, so that it can go to `cloth` just as the result of `some` does. It
 * is still varied a little there.
 */
export const only = (...colours: Colours): Colours[] => [colours];
