import { title, titleStars } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { gainsOf } from '#game/data/gains';
import type { RowOf } from '#game/data/table';
import { type CollectionForm, lastOfTen, type Owned } from '#game/looks/collection';
import { isOffered } from '#game/story/TitleProxy';

export interface OwnedTitle extends Owned {
  equip: boolean;
}

/** Its row's own columns count, its extra attributes do not. */
const WITHOUT_EXTRAS = 180;

/** Whether players here can have it by now; some stay unnamed until they do. */
export const isOpen = ({ type, platform, opentype = 0 }: RowOf<typeof title>): boolean =>
  Boolean(type) && isOffered({ platform }) && opentype <= Common.timMgr.openServerDay;

/** Titles over the player's head. */
export const titles: CollectionForm<RowOf<typeof title>, OwnedTitle> = {
  rows: title,
  steps: titleStars,
  key: (id, star) => 10 * id + star,
  grows: 'levels',
  top: ({ id }) => lastOfTen(titleStars, id),
  isWorn: ({ equip }) => equip,
  listed: (row, isOwned) => isOpen(row) && (isOwned || Boolean(row.notice)),
  brings(id, star) {
    const { attribtype1: _1, attribtype2: _2, ...plain } = titleStars.row(10 * id + star) ?? {};
    return gainsOf(id === WITHOUT_EXTRAS ? plain : titleStars.row(10 * id + star));
  },
};
