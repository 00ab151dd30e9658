import { Common } from '#game/Common';
import { Derived } from '#game/data/Derived';
import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import type { Grown } from '#game/items/lineGrowth';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes } from '#game/items/itemTables';
import { OverLordStringTable } from '#game/items/lines/isOverlordEquip';
import { RecipeBook, recipesOf } from '#game/items/RecipeBook';
import { priceOf, type Recipe } from '#game/items/recipes';
import { wearRefusal } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { ForgeAction } from '#game/net/ItemRecords';
import { once } from '#game/net/once';
import { timesPayable } from '#game/shop/costs';
import { badgesFor } from './badges';

/** Of two recipes for the same piece the later one holds. */
function recipesHere(): readonly Recipe[] {
  const all = recipesOf(330, 331);
  const last = new Map<number | undefined, number>();
  for (const { id, needitem1 } of all) last.set(needitem1, Math.max(id, last.get(needitem1) ?? 0));
  return all.filter(({ id, needitem1 }) => id === last.get(needitem1));
}

const rankOf = ({ needitem1 = 0 }: Recipe): number => itemTypes.row(needitem1)?.rank ?? 0;
const placeOf = ({ itemtype = 0 }: Recipe): number => itemTypes.row(itemtype)?.equipposition ?? 0;

/** Who wears the last rank in a place makes no more for it. */
const isAtTop = (place: number): boolean => (Logics.itemLogic.itemEquip.get(place)?.rank ?? 0) >= OverLordStringTable.Name.length - 1;

/** The first recipe of each place that the player can pay: the poorest pieces that are enough. */
const payable = new Derived(() => {
  const first = new Map<number, Recipe>();
  const all = recipesHere().map((row) => ({ row, rank: rankOf(row), place: placeOf(row) }));
  for (const { row, place } of all.sort((a, b) => a.rank - b.rank))
    if (!first.has(place) && !isAtTop(place) && timesPayable(priceOf(row), 1) > 0) first.set(place, row);
  return first;
});

/** Each place shows one recipe: of the poorest pieces that are enough for the next rank, else of the worn one. */
function isNext(row: Recipe): boolean {
  const place = placeOf(row);
  const ready = payable.value.get(place);
  return ready ? ready === row : row.needitem1 === Logics.itemLogic.itemEquip.get(place)?.itemTypeId;
}

/**
 * Overlord gear is made rank by rank, of pieces in its store and of the worn one, whose place the new piece takes. The player must be
 * able to wear what it is made of; an empty place calls for a piece, not for making one.
 */
export const making = new RecipeBook({
  rows: recipesHere, shows: isNext, most: 1, short: OverLordStringTable.nothingToCompose,
  gate: ({ needitem1 = 0 }) => wearRefusal(Item.fromTypeId(needitem1)),
  goesOn: (row) => payable.value.get(placeOf(row)),
  waits: (row) => Logics.itemLogic.itemEquip.get(placeOf(row)) !== undefined,
});

export const heldBadges = (): number => Logics.itemLogic.itemPack.countOf(ItemConst.BAWANGBADGE);

class OverlordEquipModule extends GearModule {
  private readonly badges: Collected<{ id: number }, Grown>;
  /** The skill of the stars as the server told it last. */
  private told = 0;

  constructor() {
    const badges = new Collected(badgesFor(ownGear), { raise() {} });
    super(
      'isOverlordEquip',
      (gear) => [
        new GearTotal('isOverlordEquip', undefined, 0, {
          gear,
          terms: ['pieces', 'sets', 'steps', ...(gear === ownGear ? [(total: GearTotal) => total.addTotal(badges.total)] : [])],
        }),
      ],
      { making: () => making.isWaiting, badges: () => heldBadges() > 0 },
    );
    this.badges = badges;
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ItemEvents.ITEM_OTHER_ITEM, (answer) => this.onAnswer(answer));
    this.askAfterUse([ItemConst.BAWANGBADGE], () => Game.commander.item.queryOverLordEquipMagic());
    const publish = (): void => { Logics.commonLogic.overlordBatiValue = this.totals[0].bati; };
    this.totals[0].on('AttribDirty', this, () => this.soon(publish));
  }

  override loginOk(): void {
    super.loginOk();
    Game.commander.item.queryOverLordEquipMagic();
  }

  /** Eats all gold badges that the player has. */
  eat(): void {
    const held = heldBadges();
    if (held) once(() => Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_LordEquipEatBadge, held));
  }

  private onAnswer({ act, data0, data1 }: ForgeAction): void {
    if (act !== Act.EquipForgeAction_QueryLordEquipMagic && act !== Act.EquipForgeAction_earnLordEquipMagid) return;
    this.skills!.learned([data0], true);
    if (data0 && data0 !== this.told) Common.evtMgr.dispatch(ItemEvents.GEAR_SKILL_LEARNED, Math.floor(data0 / 1000));
    this.told = data0;
    if (act !== Act.EquipForgeAction_QueryLordEquipMagic) return;
    Logics.commonLogic.bawangBadge = data1;
    this.badges.put(1, { star: 0, eaten: data1 });
  }
}

export const module = new OverlordEquipModule();
