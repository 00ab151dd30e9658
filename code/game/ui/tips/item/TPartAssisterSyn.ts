/*
 * Works out from tables what a piece of gear turns into, lists the materials and links to the
 * screen that does it. The row for the gear's equip position decides whether the recipe comes from
 * the synthesis map or from the upgrade levels. The target type must be set before `isKnown` is
 * read or the part is added to the stage, since both work from it.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { itemTypes, upLevels } from '#game/items/itemTables';
import { fillRewards, type Reward } from '#game/items/rewards';
import { chestInfo } from '#game/items/weakestWorn';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { TPartAssisterSynUI } from '#layouts/item/tippart/TPartAssisterSynUI';

const BY_SYNTHESIS = 1;

/** What a type of gear can become, and what that takes. Whoever shows it names the type first. */
export class TPartAssisterSyn extends TPartAssisterSynUI {
  private target = 0;
  private result = 0;

  setTargetItemId(typeId: number): void {
    this.target = typeId;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, this.open);
    const { needs, result } = this.recipe();
    // Kept for the button, so a new target reaches it and the list only when the part is enabled
    // again.
    this.result = result;
    if (result) this.__item.showItem(Item.fromTypeId(result), { isShowUpTag: true });
    fillRewards(this.__list, needs);
  }

  /** Whether the type becomes anything, somewhere that is open to the player. */
  get isKnown(): boolean {
    // The link reads as function id, then `|`, then an optional parameter. A missing link gives
    // NaN, which fails the comparison below.
    const fun = Number(this.way?.link?.split('|')[0]);
    return fun > 0 && Logics.distributeLogic.isFunctionOpen(fun) && this.recipe().result > 0;
  }

  private get way() {
    return chestInfo.row(itemTypes.row(this.target)?.equipposition ?? 0);
  }

  private recipe(): { needs: Reward[]; result: number } {
    const { way, target } = this;
    const worn = way && Logics.itemLogic.itemEquip.get(way.id)?.itemTypeId;
    if (way?.type === BY_SYNTHESIS) {
      const row = Logics.synthsisLogic.synNeeditem1Map[target];
      // If three of the worn type are needed, the list gets one entry of 1 and another of 2.
      const needs = pairsOf(row, [['needitem1', 'needcount1'], ['needitem2', 'needcount2'], ['needitem3', 'needcount3'], ['needitem4', 'needcount4']]);
      // The worn piece stands apart from its copies in the pack.
      return {
        needs: needs.flatMap(({ item, num }) =>
          item === worn && num > 1
            ? [
                { item, num: 1 },
                { item, num: num - 1 },
              ]
            : [{ item, num }],
        ),
        result: Number(row?.itemtype) || 0,
      };
    }
    const row = way && upLevels.row(target);
    // A result of 0 means there is nothing to become, and `isKnown` turns false on it.
    if (!row) return { needs: [], result: 0 };
    return {
      needs: [
        ...(worn ? [{ item: worn, num: 1 }] : []),
        ...pairsOf(row, [
          ['item1', 'num1'],
          ['item2', 'num2'],
          ['item3', 'num3'],
        ]),
      ],
      result: row.targetequip ?? 0,
    };
  }

  private open(): void {
    const [functionId, parameter] = (this.way?.link ?? '').split('|');
    if (!functionId) return;
    // Only a synthesis link without its own parameter opens on the resulting type; otherwise the
    // parameter goes on as text, or undefined.
    if (parameter === undefined && Number(functionId) === GameFunNumber.EQUIP_SYNTHESIS)
      DialogUtils.show(GameFunNumber.EQUIP_SYNTHESIS, this.result);
    else DialogUtils.show(Number(functionId), parameter);
  }
}

function pairsOf(row: object | undefined, columns: readonly (readonly [item: string, count: string])[]): Reward[] {
  const values = (row ?? {}) as Readonly<Record<string, unknown>>;
  // An empty item column becomes 0 and is dropped, while a missing or zero count becomes 1.
  return columns.map(([item, count]) => ({ item: Number(values[item]) || 0, num: Number(values[count]) || 1 })).filter(({ item }) => item > 0);
}
