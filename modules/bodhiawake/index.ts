/*
 * Decides whether a bodhi place can be awakened, asks the server for it and records the answer.
 * Using an item or pressing a reminder leads to offer, which opens the dialog or tells why not;
 * the dialog calls awake. The answer reaches onForge, which sets the step's bit in the slot and
 * then opens the success dialog. Ids are 100 * place + step, so 51604 is step 4 of place 516.
 */
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { putiAwakenings } from '#game/items/activationTables';
import { ownGear } from '#game/items/gearOf';
import type { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { awakeningsDone } from '#game/items/lines/isPutiEquip';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import type { ForgeAction } from '#game/net/ItemRecords';
import { once } from '#game/net/once';
import { RemindKind } from '#game/remind/RemindData';
import { can, costs, type Refusal, shortOf } from '#game/shop/costs';
import { BodhiawakeStringTable } from './BodhiawakeStringTable';

/** Six awakenings for each bodhi place, in any order: an item of its own begins each. */
class BodhiAwakeModule extends ModuleBase {
  /** The awakening that was asked for last: the answer need not name it. */
  private asked = 0;

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ItemEvents.USE_PUTIEQUIPJUEXINGITEM, (item: Item) => this.offer(item.typeData.qualityorder ?? 0));
    this.listen(ItemEvents.ITEM_CLIENT_ADDED, this.remind);
    this.listen(ItemEvents.ITEM_OTHER_ITEM, (answer) => this.onForge(answer));
  }

  done(position: number): number[] {
    // Step n is bit n - 1, so a param1 of 5 reads as steps 1 and 3.
    return awakeningsDone(ownGear.growth(position).param1);
  }

  /** Why an awakening cannot be done now. */
  refusal(id: number): Refusal | undefined {
    const row = putiAwakenings.row(id);
    const position = Math.floor(id / 100);
    if (!row || !ownGear.worn(position)) return BodhiawakeStringTable.notWorn;
    // Being done is looked at before the cost, so a finished step is told as such whether or not
    // its item is held.
    return this.done(position).includes(id % 100) ? BodhiawakeStringTable.awakened : shortOf(costs(row));
  }

  awake(id: number): boolean {
    if (!can(this.refusal(id), 'tell')) return false;
    this.asked = id;
    once(() => Game.commander.item.toAwakeBodhiEquip(Math.floor(id / 100), id % 100));
    return true;
  }

  private offer(id: number): void {
    const refusal = this.refusal(id);
    // Only a text bars the dialog; with a refusal of another type it still opens and shows the
    // cost.
    if (typeof refusal !== 'string') Common.dlgMgr.openByName('bodhiawake', 'BodhiEquipAwakeDialog', id);
    else can(refusal, 'tell');
  }

  /** An item has come that a worn piece's place can be awakened with. */
  private remind(item: Item): void {
    const { qualityorder: id = 0 } = item.typeData;
    // Goes along with the reminder as a function, so that it can be asked again once the item is
    // spent.
    const isDue = (): boolean => can(this.refusal(id));
    if (!item.isPutiEquipActItem() || !isDue()) return;
    Logics.notifyLogic.showRemind({
      remindType: RemindKind.awakening,
      mainID: F.PROFILE_BASE + Math.floor(id / 100),
      params: item,
      priority: 1,
      callback: () => this.offer(id),
      isDue,
    });
  }

  /** Of several that were asked for quickly each answer names its own. */
  private onForge({ act, data0, data1 }: ForgeAction): void {
    const named = 100 * data0 + data1;
    const asked = putiAwakenings.row(named) ? named : this.asked;
    if (act !== Act.EquipForgeAction_BodhiEquipAwaken || !asked) return;
    // With 51604 and 51605 both under way asked holds 51605, and the answer for 51604 must not
    // clear it.
    if (asked === this.asked) this.asked = 0;
    const [position, step] = [Math.floor(asked / 100), asked % 100];
    // The or keeps earlier steps: a mask of 1 with step 3, whose bit is 4, gives 5. This must come
    // before the dialog, which counts the steps done.
    Logics.partLogic.setSlot(position, { param1: ownGear.growth(position).param1 | (1 << (step - 1)) });
    Common.dlgMgr.openByName('bodhiawake', 'BodhiSucessDialog', asked);
  }
}

export const module = new BodhiAwakeModule();
