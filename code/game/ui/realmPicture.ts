import { realms } from '#game/actors/actorTables';

/** The picture of a realm level's title; none for a level without. */
export function realmPicture(level: number): string {
  const title = realms.row(level)?.titlename;
  return title ? `common/${title}.png` : '';
}
