import { realms } from '#game/actors/actorTables';
import { maybeText, table } from '#game/data/table';

/** What a realm level opens: ways to it (`sources`) with "|" between them, and what it is, with "-". */
const newFunctions = table('relamnewfunction', { resourcelink: maybeText, artredesc: maybeText });

export interface Brought {
  link: number;
  desc: string;
}

export function broughtBy(level: number): Brought[] {
  const { resourcelink = '', artredesc = '' } = newFunctions.row(level) ?? {};
  const words = artredesc.split('-');
  return resourcelink.split('|').filter(Boolean).map((link, i) => ({ link: Number(link), desc: words[i] ?? '' }));
}

/** All that comes with the levels up to the next realm. */
export function broughtByNextRealm(level: number): Brought[] {
  const realm = realms.row(level)?.realm ?? 0;
  const above = realms.ids().filter((id) => id > level);
  const first = above.find((id) => (realms.row(id)!.realm ?? 0) > realm) ?? above.at(-1) ?? level;
  return above.filter((id) => id <= first).flatMap(broughtBy);
}

/** The next level that brings something, or the next one at all. */
export function nextWithNews(level: number): number | undefined {
  const above = realms.ids().filter((id) => id > level);
  return above.find((id) => broughtBy(id).length) ?? above[0];
}
