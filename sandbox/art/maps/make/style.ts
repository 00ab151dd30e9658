import type { Tones } from './colours';

/** The colours of all that stands on a map, '#rrggbb' each, and how much of some things there is. */
export interface Style {
  roof: string;
  moss: string;
  /** Gold on beams and posts. */
  trim: string;
  post: string;
  frame: string;
  /** Light behind windows, and that of lanterns. */
  glow: string;
  lamp: string;
  pale: string;
  stone: string;
  rock: string;
  /** What lies on rocks, and how much of it: the higher, the less. */
  grass: string;
  cover?: number;
  deep: string;
  crystal: string;
  /** How much crystals shine, from 0 to 1. */
  shine?: number;
  bark: string;
  cane: string;
  petal: string;
  pine: Tones;
  leaf: Tones;
  blossom: Tones;
  bamboo: Tones;
  blade: Tones;
  cloud: Tones;
  kelp?: Tones;
  bone?: string;
  /** Caps of mushrooms, if not as crystals are. */
  cap?: string;
  /** Lies on bare branches, or burns at their ends. */
  frost?: string;
  ember?: string;
}

/** Of banners and standards that belong to no guild. */
export const BANNERS = { green: '#1c665b', red: '#8c2f26' } as const;
