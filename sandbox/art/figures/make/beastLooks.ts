// Chooses how beasts look.
import { type Element, type Said, tones } from '../../words';
import { CLOTH } from './cloth';
import { type Colour, type Dice, tint, vary } from './math';

export interface BeastColours {
  fur: Colour;
  belly: Colour;
  /** Of back and paws. */
  dark: Colour;
  /** Of mane, fins and shell. */
  accent: Colour;
  /**
   * A word dyes this through `told`; otherwise it comes from the coat that was picked, and is
   * varied like the other four colours.
   */
  eye: Colour;
  /** Of a fox's tail. */
  tip?: Colour;
}
export interface BeastLook {
  colours: BeastColours;
  scale?: number;
  head?: number;
  eyes?: number;
  /**
   * One for all but foxes, which draw an odd number: up to five as monsters, up to nine otherwise.
   */
  tails?: number;
  /** How high a dragon's fins are. */
  fin?: number;
  /** Its eyes burn. */
  wild?: boolean;
  /** A sign on the brow. */
  mark?: boolean;
  mane?: Colour;
  ruff?: boolean;
  horn?: Colour;
  collar?: Colour;
  /** Gold on hooves and legs. */
  metal?: boolean;
  saddle?: Colour;
}

/** Colours of fur, belly, back and paws, accent and eyes. */
export type Coat = readonly [fur: Colour, belly: Colour, dark: Colour, accent: Colour, eye: Colour];
/** As each is by nature. */
const coats = {
  wolf: [['#7d8ba0', '#e8ecf0', '#3c4658', '#b8c8d8', '#ffd34a'], ['#5a4a44', '#cdbba4', '#2c2426', '#a88a6a', '#9fe05a']],
  fox: [['#e8823a', '#fff4e2', '#7a3518', '#3fb8a2', '#3fb8a2'], ['#f2f0ee', '#ffffff', '#c8a8b0', '#e0566a', '#e0566a']],
  tiger: [['#f0a040', '#fff2dc', '#2a2028', '#c8402f', '#a8e05a'], ['#eceff2', '#ffffff', '#2c3240', '#3fb8a2', '#54ddff']],
  deer: [['#c98d58', '#f8ead0', '#7a4c30', '#3fb8a2', '#5a3a20'], ['#eee6da', '#ffffff', '#b09a88', '#e0a040', '#3a5a8a']],
  qilin: [['#3f9f98', '#f0e2b8', '#1c4f5c', '#e0a040', '#ffd34a'], ['#c8503a', '#f8dcae', '#6a1f22', '#f0b840', '#ffe08a']],
  buffalo: [['#5a5f6e', '#8a8f9c', '#2c303c', '#c8402f', '#6a3a20'], ['#8a6a58', '#c4a890', '#4a342c', '#3fb8a2', '#3a2418']],
  turtle: [['#7fae7a', '#e8dca8', '#3c6a4a', '#2f7a6a', '#ffd34a'], ['#c9a050', '#f4e6b8', '#7a5420', '#b8862c', '#c8402f']],
  crane: [['#f4f8f8', '#ffffff', '#20242f', '#c8402f', '#222222'], ['#dfe9f6', '#ffffff', '#2c4a7a', '#e0a040', '#222222']],
  dragon: [['#2f9c9a', '#dfe6b8', '#12505f', '#d98a3a', '#ffb02a'], ['#c0402f', '#f4d08a', '#5a1620', '#f0b840', '#ffe060']],
} satisfies Record<string, readonly Coat[]>;
export type BeastName = keyof typeof coats;
/**
 * Follows the keys of `coats`, so a beast added there is listed here as well.
 */
export const BEASTS = Object.keys(coats) as BeastName[];

/** Of beasts that one rides or keeps. */
const MYTH: readonly Coat[] = [
  ['#f1f4f8', '#ffffff', '#8fb0d0', '#54b4e8', '#2596f5'],
  ['#343b4e', '#7a8090', '#151924', '#c9a35a', '#ffb02a'],
  ['#8fd0c0', '#f4f8e8', '#2f7f78', '#f0d596', '#1c665b'],
  ['#e06a4a', '#ffe0b0', '#7a2222', '#ffb040', '#ffe060'],
  ['#b49ae0', '#f6eeff', '#54397f', '#ff9ad0', '#a63df0'],
  ['#f4b8cc', '#fff4f2', '#b05a80', '#e0566a', '#c03060'],
  ['#f0ce70', '#fff8dc', '#9a6a24', '#c8402f', '#c8402f'],
  ['#6a94d8', '#e4f0ff', '#2a4480', '#9fe8ff', '#ffe060'],
];
/** Of monsters. */
const FIERCE: readonly Coat[] = [
  ['#4a5468', '#8a90a0', '#1c2230', '#c8402f', '#ff5a30'],
  ['#6a3a3c', '#b89080', '#2c161c', '#e07a2c', '#ffb02a'],
  ['#4a6a5a', '#a8b890', '#1e322c', '#9fd04a', '#d8ff5a'],
  ['#5a4a78', '#a898b8', '#261e3a', '#d060e0', '#ff8af0'],
  ['#2c6a78', '#b8d0b8', '#12303c', '#d98a3a', '#ffb02a'],
];

/**
 * Accents for elements that shine; in `told` any element missing here falls back to the gold
 * '#e0a83c'.
 */
const glows: Partial<Record<Element, string>> = { fire: '#ff8a2a', sun: '#ffc43a', thunder: '#ffe14a', frost: '#54b4e8' };
/** The coat that a name tells; without a word for it, and in clouds and dreams, beasts are as they are by nature. */
function told({ isDyed, tone, element }: Said, name: BeastName): Coat {
  // The first natural coat also serves for teal clouds, so a fox told as cloud and teal stays
  // '#e8823a'. The second natural coat is reached only by dice in `beastLook`.
  if (!isDyed || !tone || (element === 'cloud' && tone === 'teal')) return coats[name][0] as Coat;
  const [light, middle, low, deep] = tones[tone];
  const accent = (element && glows[element]) ?? '#e0a83c';
  // Ice keeps fur and belly near white whatever shades the tone has; just the back takes its `low`
  // shade.
  if (tone === 'ice') return ['#f4f8fc', '#ffffff', low, accent, '#2596f5'];
  // Ink sets fur, back and eye by hand and borrows only the belly. Other tones take fur between
  // `middle` and `low`, with the lightest shade on the belly and the deepest on the back.
  return tone === 'ink' ? ['#2f3650', middle, '#11141f', accent, '#ffb02a'] : [tint(middle, low, 0.3), light, deep, accent, '#ffd34a'];
}

/** How much larger or smaller some are than others. */
const sizes: Readonly<Record<'monster' | 'pet' | 'mount', Partial<Record<BeastName, number>>>> = {
  monster: { fox: 1.15, dragon: 1.15 },
  pet: { dragon: 0.62, crane: 0.8, fox: 1.15, wolf: 1.05, turtle: 1.1 },
  mount: { wolf: 1.42, fox: 1.62, tiger: 1.25, deer: 1.15, qilin: 1.15, buffalo: 1.12, turtle: 1.5, crane: 1.3, dragon: 1.1 },
};

/**
 * Any `use` other than 'monster' or 'pet' ends in the last return and is dressed as a mount. The
 * order of draws matters where looks must repeat from the same dice: one more or one less shifts
 * those that follow.
 */
export function beastLook(dice: Dice, name: BeastName, use: string, said?: Said): BeastLook {
  const isMonster = use === 'monster';
  const isTurtle = name === 'turtle';
  const isFox = name === 'fox';
  const own: readonly Coat[] = coats[name] as readonly Coat[];
  // What is said leaves a list of one coat and draws no chance here. Otherwise a monster has its
  // natural coats with 0.45 and a fierce one with 0.55; pets and mounts have 0.4 and 0.6.
  const list = said ? [told(said, name)] : dice.chance(isMonster ? 0.45 : 0.4) ? own : isMonster ? FIERCE : MYTH;
  const turn = dice.range(-0.018, 0.018);
  // All five colours get the same `turn`, so that a coat shifts as a whole and its colours keep
  // their relation. This holds for told coats too.
  const [fur, belly, back, accent, eye] = dice.pick(list).map((colour) => vary(colour, turn));
  const look: BeastLook = {
    colours: { fur, belly, dark: back, accent, eye, tip: isFox ? tint(belly, accent, dice.chance(0.3) ? 0.4 : 0) : undefined },
    tails: isFox ? dice.pick(isMonster ? [1, 3, 5] : [3, 5, 7, 9]) : 1,
    mark: !isMonster && !isTurtle,
    fin: dice.range(0.85, 1.3),
  };
  if (isMonster) {
    // Collar and metal come together on a tamed monster. For a turtle the chance is not even
    // drawn, because the test stops at its name.
    const isTamed = !isTurtle && dice.chance(0.4);
    const collar = isTamed ? dice.pick(['#8c2a2c', '#23262f', '#4b2f6b']) : undefined;
    // A fox monster comes out between 0.95 × 1.15 = 1.09 and 1.25 × 1.15 = 1.44; names missing in
    // `sizes.monster` count as 1.
    return { ...look, wild: true, collar, metal: isTamed, scale: dice.range(0.95, 1.25) * (sizes.monster[name] ?? 1) };
  }
  if (use === 'pet') {
    // The bigger head and eyes make a pet look young. A crane is scaled to between 0.52 × 0.8 =
    // 0.416 and 0.6 × 0.8 = 0.48.
    return { ...look, head: 1.28, eyes: 1.3, collar: isTurtle ? undefined : accent, scale: dice.range(0.52, 0.6) * (sizes.pet[name] ?? 1) };
  }
  const [, , panel] = dice.pick(CLOTH);
  const saddle = dice.pick(['#8c2a2c', '#1c665b', '#33477a', '#4b2f6b']);
  // Mounts have a fixed size without dice, and there is no fallback to 1 here: a new beast needs
  // its own entry in `sizes.mount`, or its scale stays undefined.
  return { ...look, saddle, collar: isTurtle ? undefined : panel, metal: true, scale: sizes.mount[name] };
}
