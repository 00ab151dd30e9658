import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { num, table } from '#game/data/table';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { hub, type HubPage } from '#game/module/hub';
import { can } from '#game/shop/costs';

/** The lines that share a tab, in their order. */
const entries = table('characterentrbar', { id: num, param: num });

/** The tabs that hold several, and their numbers in that table. */
const bars: readonly { name: string; first: number; last: number; fun?: number }[] = [
  { name: 'Nhân Vật', first: 1, last: 100 },
  { name: 'Thánh Thú', first: 100, last: 200, fun: F.HOLYBEASTEQUIPPAGE },
  { name: 'Truyền Thuyết', first: 200, last: 300 },
  { name: 'Thần Ma', first: 300, last: 400 },
];

/** What the icons of the attribute page open. */
export const pageIcons: readonly number[] = [F.PROFILE_TITLE, F.PROFILE_HEAD, F.PUTI, F.WUKUSYSTEM];

/** The armory calls at its own icon alone. */
const callingIcons: readonly number[] = [F.PROFILE_TITLE, F.PROFILE_HEAD, F.PUTI, F.MINIKERUN];

const own: readonly HubPage[] = [
  {
    fun: F.PROFILE_BASE,
    name: 'Thuộc Tính',
    page: 'profile.ProfilePropertyView',
    hint: canCompose,
    dot: () => canCompose() || canAwaken() || callingIcons.some((fun) => Logics.dotLogic.waits(fun)),
  },
  { fun: F.PROFILE_LEVEL, name: 'Thăng Cấp', page: 'profile.PlayerLevelView' },
];

/** Whether a page tells of the player himself, not of a line of gear. */
export const isOwnPage = (page: HubPage): boolean => own.includes(page);

/** Lines that share a tab stand together, the others behind them. */
export function inTabs(all: readonly HubPage[]): HubPage[] {
  const tabs = bars.map(({ name, first, last, fun }) => {
    const pages = entries.rows().filter(({ id }) => id >= first && id <= last).flatMap(({ param }) => all.filter((page) => page.fun === param));
    return { name, fun, pages, when: () => true } satisfies HubPage;
  });
  return [...tabs, ...all.filter((page) => !tabs.some(({ pages }) => pages.includes(page)))];
}

/** The character panel: the player himself, and every line of gear that a feature puts here. */
export const profileHub = hub(F.PROFILE_BASE, (lent) => inTabs([...own, ...lent]));

/** Whether a worn treasure, spear or shield can be made into a better one. */
function canCompose(): boolean {
  const { itemLogic, synthsisLogic } = Logics;
  for (let position = P.ITEMPOSITION_RARETREASUREEQUIPB; position <= P.ITEMPOSITION_STARSHIELDEQUIP; position++) {
    const worn = itemLogic.itemEquip.get(position);
    if (worn && synthsisLogic.checkEquipCanBeComposed(worn.itemTypeId) > 0) return true;
  }
  return false;
}

/** Whether a worn piece of body gear can be awakened further. */
function canAwaken(): boolean {
  const { gEquipActLogic } = Logics;
  return Object.keys(gEquipActLogic.getPositionType).some((position) => can(gEquipActLogic.refusal(Number(position))));
}
