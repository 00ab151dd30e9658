import { Common } from '#game/Common';
import { num, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { itemTypes } from './itemTables';
import { ItemPosition as P } from './ItemPosition';
import { MEDECINE } from './MEDECINE';
import { resolvesByItself } from './setAutoResolve';
import { isChosen, stillWanted } from './stillWanted';
import { bestWorn } from './wearing';

/** Families of gear in the settings; saved settings keep this order. */
export const RESOLVEEQUIPINDEX = {
  NORMALEQUIP: 1, REALMEQUIP: 2, MAGICWEAPONEQUIP: 3, RIDEEQUIP: 4, GODARMEQUIP: 5, FASHIONEQUIP: 6, WINGEQUIP: 7, GODWEAPONEQUIP: 8, YUANSHENEQUIP: 9,
  OVERLORDEQUIP: 10, OVERLORDSPECIALEQUIP: 11, MINIKERUNEQUIP: 12, SHANHAIEQUIP1: 13, SHANHAIEQUIP2: 14, SHANHAIEQUIP3: 15, SHANHAIEQUIP4: 16,
} as const;
const F = RESOLVEEQUIPINDEX;

/** The pack's tab. */
const GEAR = 1;
const DIVINE_RANK = 3;
/** EXP medicines so many grades below the role's are not worth taking. */
const SPARE_GRADES = 3;
/** Above this level the last of them is the right one. */
const LAST_BAND = 2800;
/** An overlord's piece of this rank leaves the others of its place without use. */
const FULL_OVERLORD_RANK = 14;

interface Family {
  is(item: Item): boolean;
  family: number;
  /** What is held against the highest rank of the settings. */
  grade?(item: Item): number;
  /** What else must hold. */
  when?(item: Item): boolean;
}

const isOutrankedOverlord = (item: Item): boolean => Logics.itemLogic.checkCanExtraBawang(item, false, FULL_OVERLORD_RANK);

/** How the settings pick a piece; the first family that it belongs to decides. */
const families: readonly Family[] = [
  { family: F.MINIKERUNEQUIP, is: (item) => item.isMiniKerunNormalEquip() },
  { family: F.RIDEEQUIP, is: (item) => item.isWaiGuanUpRIDEStepEquip() },
  { family: F.REALMEQUIP, is: (item) => item.isRealmEquip(), grade: ({ typeData }) => typeData.color ?? 0 },
  { family: F.GODARMEQUIP, is: (item) => item.isWaiGuanUpGODARMStepEquip() },
  { family: F.YUANSHENEQUIP, is: (item) => item.isRareYuanShen() || item.isNormalYuanShen() },
  { family: F.WINGEQUIP, is: (item) => item.isWaiGuanUpWINGStepEquip() },
  { family: F.FASHIONEQUIP, is: (item) => item.isWaiGuanUpFASHIONStepEquip() },
  { family: F.OVERLORDEQUIP, is: (item) => item.isNormalBawang(), when: isOutrankedOverlord },
  { family: F.OVERLORDSPECIALEQUIP, is: (item) => item.isOverlordEquip(), when: isOutrankedOverlord },
  { family: F.GODWEAPONEQUIP, is: (item) => item.isGodWeaponEquip() },
];

/** The family whose settings decide about an item, 0 for none: divine weapons of one rank go by rules of their own. */
export function resolveFamily(item: Item): number {
  if (item.isGodWeaponEquip() && item.rank === DIVINE_RANK) return 0;
  return item.isEquipNormal() ? F.NORMALEQUIP : (families.find(({ is }) => is(item))?.family ?? 0);
}

/** Has the server turn gear that the player has no use for into materials, as soon as it comes. */
export class AutoResolve {
  /** By family: the highest rank that is resolved, and 1 where it is on. Body gear goes by the assistant's setting. */
  ranks: number[] = [0, 4, 4, 0, 6, 6, 6, 6, 2, 29, ...Array<number>(11).fill(0)];
  switches: number[] = [0, 1, ...Array<number>(19).fill(0)];

  constructor() {
    const bus = Common.evtMgr;
    bus.listen(ItemEvents.ITEM_EQUIP, this, this.onWorn);
    bus.listen(ItemEvents.ITEM_UN_EQUIP, this, this.onWorn);
    bus.listen(ItemEvents.EQUIP_UPDATE, this, (position) => this.onWorn(Logics.itemLogic.itemEquip.get(position)));
  }

  check(item: Item): void {
    if (!resolvesByItself() || item.isEquipLock || isChosen(item)) return;
    if (item.isEquipNormal() ? this.isSpare(item) : item.isExpMedecine() ? isStale(item) : this.selects(item)) {
      Game.commander.item.extraction([item.id], 1, item.isEquipNormal() ? item.position : 0);
    }
  }

  /** Whether the settings pick an item to be resolved. */
  selects(item: Item): boolean {
    const { itemLogic } = Logics;
    if (stillWanted(item)) return false;
    const { rank } = item;
    if (item.isMiniKerunSpeEquip()) {
      const worn = itemLogic.itemEquip.get(item.equipposition);
      return worn !== undefined && !itemTypes.row(worn.itemTypeId + 1);
    }
    if (item.isGodWeaponEquip() && rank === DIVINE_RANK) return item.isGodWeaponComEquip();
    if (item.isEquipNormal()) return rank <= Logics.hookLogic.hookSet.selectedResolve;
    const rule = families.find(({ is }) => is(item));
    if (!rule || !this.switches[rule.family]) return false;
    return (rule.grade?.(item) ?? rank) <= this.ranks[rule.family] && (rule.when?.(item) ?? true);
  }

  /** Body gear that is of no use: neither better than what is worn, nor above the highest rank that is resolved. */
  private isSpare(item: Item): boolean {
    return item.rank <= Logics.hookLogic.hookSet.selectedResolve && Boolean(this.switches[F.NORMALEQUIP]) && isOutgrown(item);
  }

  /** With a new best rank on the body, all that lies in the pack is looked at anew. */
  private onWorn(item: Item | undefined): void {
    if (!item?.isEquipNormal()) return;
    const { itemPack } = Logics.itemLogic;
    const { hookSet } = Logics.hookLogic;
    const best = bestOnBody();
    if (!best || best.rank === hookSet.selectedResolve) return;
    hookSet.selectedResolve = best.rank;
    if (resolvesByItself()) for (const one of Object.values(itemPack.getItemPack(best.clientSort).container)) this.check(one);
  }
}

/** The body gear of the highest rank that the player wears. */
export const bestOnBody = (): Item | undefined => bestWorn(P.ITEMPOSITION_WRISTBANDS, P.ITEMPOSITION_CLOTH - 1);

/** Body gear that will never be worn: what the player wears in its place is as good, and nothing else asks for it. */
function isOutgrown(item: Item): boolean {
  const worn = Logics.itemLogic.itemEquip.get(item.equipposition);
  return worn !== undefined && worn.rank >= item.rank && !stillWanted(item);
}

/** All of it in the pack. */
export function outgrownGear(): Item[] {
  return Object.values(Logics.itemLogic.itemPack.getItemPack(GEAR).container).filter(
    (item) => item.isEquipNormal() && item.isResolveEquip() && isOutgrown(item),
  );
}

/** EXP medicines, each with the last level that it is for. */
export const medicineLevels = table('icebossdropexp', { id: num, level: num });

/** EXP medicines of a kind that is far below the player's. */
export function isStale(item: Item): boolean {
  const { level } = Game.player;
  const own = level > LAST_BAND ? MEDECINE.MEDECINE_END : (medicineLevels.rows().find((row) => row.level >= level)?.id ?? 0);
  return own - item.itemTypeId >= SPARE_GRADES;
}
