import { realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { GearOpening } from '#game/items/GearModule';
import { progressOf } from '#game/items/gearOf';
import type { HubPage } from '#game/module/hub';
import { inTabs } from '#game/player/profileHub';

/** Pages of the character panel that show another player's gear too. */
const ofPanel: readonly number[] = [
  F.VALDOREQUIP,
  F.GODWEAPONEQUIP,
  F.ZODIACEQUIP,
  F.OVERLORDEQUIP,
  F.JINSHENEQUIP,
  F.JINSHENEQUIP1,
  F.JINSHENEQUIP2,
  F.JINSHENEQUIP3,
  F.HOLYBEASTEQUIP,
  F.YUANSHENEQUIP,
  F.ICESNOWEQUIP, F.FIREEQUIP, F.THUNDEREQUIP, F.FENGSEHNEQUIP,
];
/** Whoever has opened the first has the others beside it, filled or not. */
const legends: readonly number[] = [F.ICESNOWEQUIP, F.FIREEQUIP, F.THUNDEREQUIP];

interface Line extends HubPage {
  /** Nobody has reached its first page before this realm. */
  fromRealm?: number;
}

/** The lines with windows of their own, and their pages there. */
const ofWindows: readonly Line[] = [
  { fun: F.REALMEQUIP, name: 'Cảnh Giới', page: 'realmequip.RealmEquipView', fromRealm: 2 },
  {
    name: 'Nhẫn Thần', pages: [
      { fun: F.DRAGONRINGUPSTAR, name: 'Tăng Sao', page: 'dragonring.DragonRingUpStarView' },
      { fun: F.DRAGONRINGSHENZHU, name: 'Đúc Rồng', page: 'dragonring.DragonRingShenZhuView' },
      { fun: F.RINGWRAITHSEQUIP, name: 'Giới Linh', page: 'ringwraiths.RingWraithsEquipView' },
    ],
  },
  { fun: F.PUTIEQUIP, name: 'Bồ Đề', page: 'putiequip.PutiEquipView' },
  { fun: F.WUKUSYSTEM, name: 'Vũ Khố', page: 'wukusystem.WuKuSystemView' },
  {
    name: 'Sơn Hải', pages: [
      { fun: F.SHANHAIEQUIP, name: 'Dị Thú', page: 'shanhaiequip.ShanHaiEquipView' },
      { fun: F.SHANHAIGODEQUIP, name: 'Thần Thú', page: 'shanhaigodequip.ShanHaiGodEquipView' },
    ],
  },
];

/** The pages of another player's window: `first` is about himself, then come the lines that he has opened, whatever the viewer has. */
export function linesOf(playerId: () => number, first: HubPage): HubPage[] {
  const theirs = ({ data, fromRealm = 0, fun = 0, name, page, pages }: Line): HubPage => {
    if (pages) return { name, pages: pages.map(theirs), when: () => true, dot: () => false };
    const opener = legends.includes(fun) ? legends[0] : fun;
    return {
      fun, name, page, dot: () => false,
      when() {
        const who = progressOf(playerId());
        return who.opens(opener) && (realms.row(who.realm)?.realm ?? 0) >= fromRealm;
      },
      get data() { return { ...(data as GearOpening | undefined), owner: playerId() } satisfies GearOpening; },
    };
  };
  const lent = Common.moduleMgr.pagesFor(F.PROFILE_BASE);
  const panel = ofPanel.flatMap((fun) => lent.filter((page) => page.fun === fun));
  return inTabs([first, ...[...panel, ...ofWindows].map(theirs)]);
}
