import { EProperty } from '#game/data/attributes';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { attributeName } from '#game/data/attributeNames';
import type { Item } from '#game/items/Item';
import type { Reward } from '#game/items/rewards';
import type { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ProfileConst } from '#game/player/ProfileConst';
import { digits, percent } from '#game/utils/StringsCommonUtils';

/** A name, its value, and what stands apart at its side. Each may hold markup. */
export type Line = readonly [name: string, value?: string, more?: string];

export interface SkillSaid {
  id: number;
  name: string;
  isActive: boolean;
  /** Under the name; left out, it says whether the skill works. */
  status?: string;
  /** On its picture: "level/top". */
  levInfo?: string;
}

/** What a part of the item tip says. Only what is given takes room; it stands in this order. */
export interface Said {
  title?: string;
  /** At the end of the title: a level or a count. */
  mark?: string;
  lines?: readonly Line[];
  /** Short words in so many columns, four when not told. */
  words?: readonly string[];
  columns?: number;
  skill?: SkillSaid;
  /** As many lines as it needs. */
  text?: string;
  cells?: readonly Reward[];
  /** Combat power. */
  power?: number;
}

/** What a part may ask of the tip that shows it. */
export interface Showing {
  /** What the item's owner wears. Another player's gear is fetched; until it has come, the own counts. */
  gearOf(item: Item): ItemEquipContainer;
  /** The piece that the item is compared with. */
  readonly rival?: Item;
}

export type Part = (item: Item, tip: Showing) => Said | undefined;

export const tone = {
  good: '#6bff1b',
  bad: '#ff3d3d',
  off: '#838375',
  dim: '#d8ccb4',
  gold: '#f0d596',
  quote: '#c9a35a',
  text: '#fff4de',
  percent: '#ffea00',
  rare: '#fc9010',
  skill: '#e477ff',
  share: '#ffffff',
  top: '#ff6ba1',
  awake: '#f9da5f',
  reached: '#30ff35',
  warm: '#ff4d4d',
  red: '#ff0000',
  jade: '#a5f0de',
} as const;

export function coloured(text: string | number, colour: string): string {
  return `<font color='${colour}'>${text}</font>`;
}

/** What has been reached, and what has not. */
export const lit = (text: string | number, isOn: unknown): string => coloured(text, isOn ? tone.good : tone.off);

export { digits, percent };
export const plus = (value: number): string => `+${digits(value)}`;
export const { PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE, PROPERTY_ATK_PER, PROPERTY_PHYDEF_PER, PROPERTY_LIFE_PER } = PropertyEnum;
export const basics: readonly number[] = [PROPERTY_ATK, PROPERTY_PHYDEF, PROPERTY_LIFE];
export const shares: readonly number[] = [PROPERTY_ATK_PER, PROPERTY_PHYDEF_PER, PROPERTY_LIFE_PER];

export function amountOf(type: number, value: number): string {
  return ProfileConst.NOT_SHOWPERCET.includes(type) ? plus(value) : `+${percent(value)}`;
}

export const attributeLine = (type: number, value: number, more?: string): Line => [attributeName(type), amountOf(type, value), more];

export interface Values {
  atk?: number;
  def?: number;
  life?: number;
}

export const valueOf = (values: object | undefined, type: number): number => Number((values as Record<string, unknown> | undefined)?.[EProperty[type]]) || 0;

/** Attack, defence and life of a row, as far as it has them. */
export function valueLines(values: object | undefined): Line[] {
  return basics.filter((type) => valueOf(values, type) > 0).map((type) => attributeLine(type, valueOf(values, type)));
}

/** Nothing to say leaves the part out. */
export const unlessEmpty = (said: Said): Said | undefined => (said.lines?.length || said.words?.length || said.text || said.skill ? said : undefined);
