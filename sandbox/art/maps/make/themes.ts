// What a map looks like, and what its land is like: read from the rows of `tables/`.
import type { Air } from './air';
import type { GroundLook, GroundTones } from './ground';
import type { lays } from './lays';
import type { PlantThing } from './plants';
import type { SolidThing } from './solids';
import type { Style } from './style';
import { places } from './tables/places';
import { themes } from './tables/themes';

/** Names with how often each is drawn. */
export type Weights<Name extends string> = Readonly<Partial<Record<Name, number>>>;
export type Growth = 'pine' | 'leaf' | 'blossom' | 'bamboo' | 'bare' | 'mushroom' | 'kelp' | 'basalt' | 'peak';
export type Extra = (PlantThing | SolidThing)['name'];

interface Land {
  /** Streets and houses, open country, or a place with a function of its own, which `lay` names. */
  plan: 'town' | 'field' | 'place';
  lay?: keyof typeof lays;
  /** The usual size in pixels, if not that of all. */
  size?: readonly [width: number, height: number];
  /** How high a wall between two levels is on the picture. */
  step?: number;
  /** Walls are cut and straight. */
  neat?: boolean;
  /** Open country in the air. */
  isles?: boolean;
  /** From 0, woods everywhere, to 1, none. */
  woods?: number;
  /** Who stands in the middle of the isles. */
  idol?: 'god' | 'horn' | 'clam';
  plants: Weights<Growth>;
  /** Small things that lie about, and what stands behind clearings. */
  extras: Weights<Extra>;
  sights: Weights<Extra>;
  air?: Air;
}

interface StyleRow extends Omit<Style, 'roof' | 'cloud'> {
  /** One of several is drawn for each map. */
  roof: string | readonly string[];
}
/** A theme as its row tells it; what it leaves out is like another one's. */
export interface ThemeRow extends Partial<Land & Omit<GroundLook, 'ground'>> {
  like?: string;
  ground?: Partial<GroundTones>;
  style?: Partial<StyleRow>;
}
type WholeRow = Land & GroundLook & { style: StyleRow };
export type Theme = Land & GroundLook & { style: Style };

/** Those that chance draws from; places are only made when they are named. */
export const themeNames = Object.keys(themes);
const rows: Readonly<Record<string, ThemeRow>> = { ...places, ...themes };

function wholeRow(name: string): WholeRow {
  const own = rows[name];
  if (!own) throw new Error(`no such theme: ${name}`);
  const base = own.like ? wholeRow(own.like) : undefined;
  return { ...base, ...own, ground: { ...base?.ground, ...own.ground }, style: { ...base?.style, ...own.style } } as WholeRow;
}

/** `pick` draws the roof. */
export function themeOf(name: string, pick: (roofs: readonly string[]) => string): Theme {
  const row = wholeRow(name);
  const { roof } = row.style;
  return { ...row, style: { ...row.style, roof: typeof roof === 'string' ? roof : pick(roof), cloud: row.open.tones } };
}
