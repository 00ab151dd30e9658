import { Common } from '#game/Common';
import { Derived } from '#game/data/Derived';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { choose, once } from '#game/net/once';
import { StringUtils } from '#game/utils/StringUtils';
import type { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { upLevels } from './itemTables';
import { ItemUtils } from './ItemUtils';
import { type Recipe, recipes } from './recipes';

const { EquipForgeAction_OneClickSynthesis: synthesis } = EquipForgeAction;

/** So much there is of a material, and so much is needed. */
interface Pair { count: number; needcount: number }

/** Making things of others: what is asked of the server, and what cells, tips and gifts want to know of it. */
export class SynthsisLogic extends LogicBase {
  /** What a worn piece can be made into now, by its type; the window for making tells it once it is open. */
  composedOf?: (typeId: number) => number;
  private readonly byMaterial = new Derived(() => Object.fromEntries(recipes.rows().flatMap((row) => (row.needitem1 ? [[row.needitem1, row]] : []))));

  constructor() {
    super();
    Common.evtMgr.listen(ItemEvents.ITEM_OTHER_ITEM, this, ({ act, data0, data1, data2 }) => {
      if (act === synthesis) this.onMade(data0, data1, data2);
    });
  }

  /** The recipe that takes a type as its first material, of any group. */
  get synNeeditem1Map(): Readonly<Record<number, Recipe | undefined>> {
    return this.byMaterial.value;
  }

  /** The piece that a worn one of this type can become now, else 0. */
  checkEquipCanBeComposed(typeId: number): number {
    return this.composedOf?.(typeId) ?? 0;
  }

  /** Has the server make so many. Where the player has chosen what they are made of, these pieces are named. `isWish`: he has asked for it himself. */
  toSynthsis(recipe: number, itemType: number, count: number, pieces: readonly number[] = [], isWish = true): void {
    const ask = (): void => Game.commander.item.sendMsgEquip11Params(synthesis, recipe, itemType, count, ...pieces.slice(0, 3));
    if (isWish) choose(ask, [itemType]);
    else once(ask);
  }

  /** What the piece worn in a place still lacks to become the next one by its recipe, an item among it; or what there is and what is needed. */
  getCountBypos(item: Item, position: number): number;
  getCountBypos(item: Item, position: number, pair: true): 0 | Pair;
  getCountBypos(item: Item, position: number, pair = false): number | Pair {
    const { itemEquip, itemPack } = Logics.itemLogic;
    const worn = itemEquip.get(position)?.itemTypeId;
    if (!worn) return 0;
    const row = this.synNeeditem1Map[worn];
    if (!row) return answer(0, 0, pair);
    const { needcount1 = 0, needcount2 = 0, needitem2 = 0 } = row;
    // The worn piece itself is one of them.
    if (worn === item.itemTypeId) return pair ? { count: itemPack.countOf(worn) + 1, needcount: needcount1 } : needcount1 - 1;
    return answer(itemPack.countOf(needitem2), needcount2, pair);
  }

  /** The same for pieces that are raised. */
  getCountByposInuplevTable(position: number): number;
  getCountByposInuplevTable(position: number, pair: true): 0 | Pair;
  getCountByposInuplevTable(position: number, pair = false): number | Pair {
    const row = upLevels.row(Logics.itemLogic.itemEquip.get(position)?.itemTypeId ?? 0);
    if (!row) return 0;
    const { item1 = 0, num1 = 0 } = row;
    return answer(Logics.itemLogic.itemPack.countOf(item1), num1, pair);
  }

  private onMade(recipe: number, itemType: number, count: number): void {
    Logics.messageLogic.showSystemTips(StringUtils.format('Đã hợp thành %1 %2', count, ItemUtils.getItemColorName(itemType)));
    Common.evtMgr.dispatch(ModuleEvent.onSynthsis, recipe, itemType, count);
  }
}

const answer = (count: number, needcount: number, pair: boolean): number | Pair => (pair ? { count, needcount } : needcount - count);
