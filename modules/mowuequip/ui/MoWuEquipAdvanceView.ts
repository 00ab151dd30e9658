/*
 * Turns a chosen target rune, and the runes picked to pay for it, into one raise request to
 * forgeLogic. Choosing a row points the picks at that target; the number of picks it allows
 * decides which slots are open and when make may send. A SLOT_RAISED event for the same place sets
 * hasRisen, and goOn then looks for the rune that follows the one just reached. Drawing the needs
 * tries goOn again, so the page also moves on when that rune turns up later than the event.
 */
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { EquipBaseStringTable as T } from '#game/items/EquipBaseStringTable';
import { growthSteps } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import type { RecipeRow } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { can } from '#game/shop/costs';
import { makingPage } from '#game/ui/gear/makingPage';
import { MoWuEquipAdvanceViewUI } from '#layouts/mowuequip/MoWuEquipAdvanceViewUI';
import { Picks } from '../picks';
import { firstTarget, isForServer, risingFor, runes, type Target } from '../targets';

/**
 * Slot n uses the widgets numbered n + 1, since __icon1 shows the rune that is to rise.
 */
const slots = [1, 2, 3] as const;

/** Raises runes: the player chooses what he wants to reach, and the runes that pay for it. */
export class MoWuEquipAdvanceView extends makingPage(MoWuEquipAdvanceViewUI, runes) {
  /**
   * One object for the whole life of the view: it is pointed at each new target, and the select
   * dialog is given this same object.
   */
  private readonly picks = new Picks();
  /** The rune in view has risen; the next one of its place is listed as soon as that is worn, which may be told later. */
  private hasRisen = false;

  private get target(): Target | undefined {
    return this.row as Target | undefined;
  }

  protected override get asked(): number {
    return firstTarget()?.itemtype ?? 0;
  }

  protected override onEnable(): void {
    super.onEnable();
    slots.forEach((n) =>
      this.onClick(this[`__icon${(n + 1) as 2 | 3 | 4}`], () => {
        // With picks.most at 2, a press on the third slot does nothing.
        if (n <= this.picks.most) Common.dlgMgr.openByName('compose', 'ComposeSelectDialog', this.picks);
      }),
    );
    // Ticking the box fills the picks at once; clearing it leaves them as they are.
    this.hear(this.__check, Events.change, this.pickAll);
    this.listen(ItemEvents.SLOT_RAISED, (step, position) => {
      // The ||= keeps a rise already noted, so a later event of another place or step cannot wipe
      // it out.
      this.hasRisen ||= step === growthSteps.up && position === this.target?.position;
      this.goOn();
    });
    this.listen(ItemEvents.ITEM_UN_EQUIP, () => this.show(runes.groups[0]?.entries[0]?.rows[0].itemtype));
  }

  /** To the next rune of the same place. */
  private goOn(): void {
    const { hasRisen, target } = this;
    // Runes form a chain through source: when the target is rune A, the next one is the row whose
    // source is A. At the end of the chain nothing is found and the page stays.
    const next = hasRisen && runes.groups.flatMap(({ entries }) => entries.flatMap(({ rows }) => rows)).find(({ source }) => source === target?.itemtype);
    if (next) this.show(next.itemtype);
  }

  protected override choose(row: RecipeRow | undefined): void {
    // showNeeds reads both the flag and the picks, so they must fit the new row before the base
    // page takes it over. A flag left from the old row would push the page one rune too far.
    this.hasRisen = false;
    this.picks.for(row as Target | undefined);
    super.choose(row);
    this.pickAll();
  }

  private pickAll(): void {
    if (this.__check.selected) this.picks.fill();
  }

  protected override make(): boolean {
    const { picks, target } = this;
    if (!target) return false;
    // The refusal of the recipe comes before the one for too few picks. A target with picks.most
    // at 0 never meets the second, as 0 < 0 is false.
    const refusal = runes.refusal(target) ?? (picks.picked.length < picks.most ? T.upItemNoenough : undefined);
    // For a target that isForServer accepts, can is not asked at all, so the player is told
    // nothing here and the request goes out.
    if (!isForServer(target) && !can(refusal, 'tell')) return false;
    const rising = risingFor(target)!;
    Logics.forgeLogic.toshengjie(rising.id, rising.itemTypeId, picks.picked);
    return true;
  }

  protected override showNeeds(): void {
    super.showNeeds();
    // Put off until this drawing is over, because goOn may change the row that the lines below
    // still read.
    if (this.hasRisen) this.callLater(this.goOn);
    const { picks, target } = this;
    if (!target) return;
    const rising = risingFor(target);
    this.__icon1.icon.gray = !rising;
    this.__need1.text = rising ? '' : '0/1';
    const waits = runes.waits(target);
    this.__warning.visible = waits && picks.picked.length === picks.most;
    // What is paid with materials leaves nothing to choose.
    if (!picks.most) return;
    for (const n of slots) {
      const place = n + 1 as 2 | 3 | 4;
      const [cell, item] = [this[`__icon${place}`], picks.at(n - 1)];
      // With picks.most at 2, places 2 and 3 show their cells, while place 4 hides its cell and
      // shows __suo4.
      cell.visible = n <= picks.most;
      this[`__suo${place}`].visible = !cell.visible;
      this[`__need${place}`].text = cell.visible && !item ? 'Chọn' : '';
      this[`__need${place}`].color = '#fc9010';
      if (!cell.visible) continue;
      // An empty slot shows a grey example taken from the second entry of the price, with the up
      // mark only while the target waits.
      cell.showItem(item ?? Item.fromTypeId(runes.price(target)[1].item), { notClickTips: true, amount: 1, isShowUpTag: waits && !item });
      cell.icon.gray = !item;
    }
  }
}
