import type { Item } from '#game/items/Item';
import type { HeadName } from './heads';
import { usualParts } from './parts/usual';
import type { Part, Said, Showing } from './said';

export const parts = { ...usualParts } satisfies Record<string, Part>;
export type PartName = keyof typeof parts;

/** A part, and when it belongs to the tip. A part that has nothing to say is left out by itself. */
type Entry = PartName | readonly [part: PartName, when: (item: Item, tip: Showing) => unknown];
/** The tests that an item answers. */
type Test = { [K in keyof Item]-?: Item[K] extends () => boolean ? K : never }[keyof Item];

export interface Family {
  /** One of them is enough; none: every item. */
  is?: readonly Test[];
  head: HeadName;
  parts: readonly Entry[];
  /** In a column of their own beside the others. */
  side?: readonly Entry[];
}

/** Families of what is worn. First match wins. */
export const gear = {
  BASEEQUIP_PART_TYPE: {
    head: 'EquipHeaderTips',
    parts: ['TPartBaseProperty', 'TPartRandomProperty', 'TPartTaoZhuang', 'TPartSuitSkill', 'TPartItemDesc', 'TPartResource'],
  },
} satisfies Record<string, Family>;

/** Families of everything else. First match wins. */
export const things = {
  ITEM_PART_TYPE: {
    head: 'ItemtipsHeader',
    parts: ['TPartJJLabel', 'TPartItemDesc', 'TPartSkillInfo', 'TPartResource'],
  },
} satisfies Record<string, Family>;

export function familyOf(item: Item): Family {
  const families: readonly Family[] = Object.values(item.equipposition > 0 ? gear : things);
  return families.find(({ is }) => !is || is.some((test) => item[test]()))!;
}

/** What the parts of a list say of an item. */
export function said(entries: readonly Entry[] | undefined, item: Item, tip: Showing): Said[] {
  const all: Said[] = [];
  for (const entry of entries ?? []) {
    const [name, when] = typeof entry === 'string' ? [entry] : entry;
    const one = !when || when(item, tip) ? (parts as Record<string, Part>)[name](item, tip) : undefined;
    if (one) all.push(one);
  }
  return all;
}
