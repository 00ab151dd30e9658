import type { Attributes } from '../../tools/layouts/elements';
import { spread } from '../../tools/layouts/place';

/** The member that plays a part in a shared piece: "__btn", several "__labAtk __labDef", or a range "__item1..4". */
export type Role = string;

/** What every whole layout may say about itself beside its roles. */
export interface Whole extends Partial<Pick<Attributes['view'], 'size' | 'inline' | 'binding' | 'autoDestroyAtClosed' | 'loads' | 'members' | 'children'>> {
  /** Further members, placed in one spare row by the kind that their names tell. */
  extra?: Role;
}

export function membersOf(role: Role | undefined): string[] {
  return (role ?? '').trim().split(/\s+/).filter(Boolean).flatMap(spread);
}

/** What goes to the root element of a piece. */
export function rootOf({ inline, binding, autoDestroyAtClosed, loads, members }: Whole): Omit<Whole, 'size' | 'extra' | 'children'> {
  return { inline, binding, autoDestroyAtClosed, loads, members };
}

const kindsByName: readonly (readonly [RegExp, keyof Attributes])[] = [
  [/^(imgitem|imgrender)/i, 'cost'],
  [/(tisp|bubble|warn|dot)/i, 'image'],
  [/^(btn|close|ok|cancel|up$|down$|left|right|get$|gettask|getall|tisheng)|btn$/i, 'button'],
  [/^(item|needitem|icon|render|equip)/i, 'item'],
  [/^tab$/i, 'tabs'],
  [/list/i, 'list'],
  [/^(font|clipfight|clipnum)/i, 'digits'],
  [/^(clip|star|imgstar)/i, 'clip'],
  [/^(img|bg|select|lock|mask|over)|bg$/i, 'image'],
  [/^skill/i, 'skill'],
  [/^input/i, 'input'],
  [/^(check|cb|iscont|skip)/i, 'check'],
  [/^progress/i, 'bar'],
  [/^slider/i, 'slider'],
  [/^(box|content|container)/i, 'group'],
];

/** The kind that a member's name tells; a text when it tells nothing else. */
export function kindOf(member: string): keyof Attributes {
  const name = member.replace(/^_+/, '');
  return kindsByName.find(([form]) => form.test(name))?.[1] ?? 'text';
}

export const isDot = (member: string): boolean => /(tisp|bubble|warn|dot)/i.test(member);
export const isStamp = (member: string): boolean => /^_*(over|imgOver|imgHas)/i.test(member);
