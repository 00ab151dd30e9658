import { title, titleStars } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { gainsOf } from '#game/data/gains';
import type { RowOf } from '#game/data/table';
import { Logics } from '#game/Logics';
import type { CollectionForm, Owned } from '#game/looks/collection';

export interface OwnedTitle extends Owned {
  equip: boolean;
}

/** Its row's own columns count, its extra attributes do not. */
const WITHOUT_EXTRAS = 180;

/** Titles over the player's head. */
export const titles: CollectionForm<RowOf<typeof title>, OwnedTitle> = {
  rows: title,
  steps: titleStars,
  key: (id, star) => 10 * id + star,
  isWorn: ({ equip }) => equip,
  listed({ type, notice, platform, opentype = 0 }, isOwned) {
    const offered = !platform || platform === '0' || platform.split('|').includes(String(Logics.messageLogic.platform));
    return Boolean(type) && offered && opentype <= Common.timMgr.openServerDay && (isOwned || Boolean(notice));
  },
  brings(id, star) {
    const { attribtype1: _1, attribtype2: _2, ...plain } = titleStars.row(10 * id + star) ?? {};
    return gainsOf(id === WITHOUT_EXTRAS ? plain : titleStars.row(10 * id + star));
  },
};
