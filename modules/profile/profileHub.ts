import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { num, table } from '#game/data/table';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { hub, type HubPage } from '#game/module/hub';

/** The lines that share a tab, in their order. */
const entries = table('characterentrbar', { id: num, param: num });

/** The tabs that hold several, and their numbers in that table. */
const bars: readonly { name: string; first: number; last: number; fun?: number }[] = [
  { name: 'Nhân Vật', first: 1, last: 99 },
  { name: 'Thánh Thú', first: 100, last: 200, fun: F.HOLYBEASTEQUIPPAGE },
  { name: 'Truyền Thuyết', first: 201, last: 300 },
];

/** What the icons of the attribute page open. */
export const pageIcons: readonly number[] = [F.PROFILE_TITLE, F.PROFILE_HEAD, F.PUTI, F.WUKUSYSTEM];

const own: readonly HubPage[] = [
  { fun: F.PROFILE_BASE, name: 'Thuộc Tính', page: 'profile.ProfilePropertyView', dot: () => canCompose() || [...pageIcons, F.MINIKERUN].some((fun) => Logics.dotLogic.waits(fun)) },
  { fun: F.PROFILE_LEVEL, name: 'Thăng Cấp', page: 'profile.PlayerLevelView' },
];

/** The character panel: the player himself, and every line of gear that a feature puts here. */
export const profileHub = hub(F.PROFILE_BASE, (lent) => {
  const left = new Set([...own, ...lent]);
  const tabs = bars.map(({ name, first, last, fun }): HubPage => {
    const pages = entries.rows().filter(({ id }) => id >= first && id <= last).flatMap(({ param }) => [...left].filter((page) => page.fun === param));
    for (const page of pages) left.delete(page);
    return { name, fun, pages, when: () => true };
  });
  return [...tabs, ...left];
});

/** Whether a worn treasure, spear or shield can be made into a better one. */
function canCompose(): boolean {
  const { itemLogic, synthsisLogic } = Logics;
  for (let position = P.ITEMPOSITION_RARETREASUREEQUIPB; position <= P.ITEMPOSITION_STARSHIELDEQUIP; position++) {
    const worn = itemLogic.itemEquip.get(position);
    if (worn && synthsisLogic.checkEquipCanBeComposed(worn.itemTypeId) > 0) return true;
  }
  return false;
}
