import type { Beast, Element } from '../../words';
import type { Colour } from './math';
import type { Bearing } from './peoplePoses';

/** Colours of clothes: the main one fades towards the hem, the panel is that of front and lapels, the accent that of stone, ribbon and pins. */
export interface Cloth {
  main: Colour;
  fade: Colour;
  panel: Colour;
  sash: Colour;
  accent: Colour;
  inner: Colour;
}
/** Colours from the light to their own shadow. */
export type Hue = readonly [light: string, middle: string, low: string, deep: string];

type ManHair = 'knot' | 'half' | 'tail' | 'loose' | 'braid' | 'wild' | 'bald';
type WomanHair = 'long' | 'half' | 'buns' | 'tail' | 'loops' | 'braid';
export type Held = 'staff' | 'rings' | 'spear' | 'glaive' | 'hoe' | 'hammer' | 'bow' | 'skull' | 'fan' | 'lotus';
export type Carried = 'sword' | 'swords' | 'quiver' | 'basket' | 'gourd' | 'purse' | 'beads' | 'apron';

/** How somebody looks. What is left out is not there, or as it usually is. */
export interface Look {
  woman?: boolean;
  bearing?: Bearing;
  /** Of the whole figure, its trunk, and its head. */
  scale?: number;
  girth?: number;
  head?: number;
  skin?: Colour;

  colours: Cloth;
  cut?: 'robe' | 'gown' | 'coat' | 'tunic' | 'short' | 'none';
  /** How high it ends. */
  hem?: number;
  sleeve?: 'wide' | 'narrow' | 'none';
  /** Without the woven border. */
  plain?: boolean;
  /** Lozenges on the folds. */
  motif?: boolean;
  /** How far the hem is torn. */
  torn?: number;
  trousers?: Colour;
  boot?: Colour;
  barefoot?: boolean;
  /** Only a strap of cloth on the chest. */
  bare?: boolean;

  hair?: ManHair | WomanHair;
  hairColour?: Colour;
  fringe?: boolean;
  ribbon?: boolean;
  headband?: Colour;
  /** What holds a topknot. */
  crown?: Colour;
  hat?: '' | 'leaf' | 'wrap' | 'helm' | 'cap' | 'round' | 'crown' | 'witch';
  /** 0 is a moustache only, 0.1 a short beard, 1 one down to the chest. */
  beard?: number;

  /** How angry the brows are, and how thick. */
  brow?: number;
  brows?: number;
  browColour?: Colour;
  eye?: Colour;
  eyes?: '' | 'closed';
  /** Of the eye, where it glows. */
  white?: Colour;
  lips?: Colour;
  mark?: '' | 'drop' | 'flower';
  dots?: boolean;

  holds?: Held;
  /** Of a glaive. */
  edge?: Colour;
  carries?: readonly Carried[];
  cape?: boolean;
  cloak?: Colour;
  scarf?: Colour;
  armour?: boolean;
  steel?: Colour;
  ruff?: boolean;
  fur?: Colour;
  /** A beast's heads on breast and shoulders. */
  crests?: { beast: Beast; hue: Hue };
  /** What a robe's name speaks of. */
  blazon?: { element: Element; hue: Hue };

  horns?: '' | 'spike' | 'ram' | 'great';
  hornColour?: Colour;
  tusks?: boolean;
  ears?: boolean;
  tail?: Colour;
}
