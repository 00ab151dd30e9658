/*
 * Keeps the little beasts' gear in step with the server: open pages, eaten pills and pieces that
 * come at their time. `loginOk` asks for all three, and the listeners set up in `registerEvent`
 * put the answers into `commonLogic`. Changes of the gear's attributes lead to `publishPages`,
 * which saves the open pages when they differ from the text last kept.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { ItemEvents } from '#game/items/ItemEvents';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { openPages } from '#game/items/places';
import { TimedGear } from '#game/items/TimedGear';
import { Logics } from '#game/Logics';
import { hub } from '#game/module/hub';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { timedPieces } from '#game/net/ItemRecords';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { isSameList } from '#game/utils/isSameList';

const line = equipLines.isMiniKerunEquip;
const PAGES = ClientControlActionEnum.TYPE_MINIKERUNPAGES;

/** Gear of the little beasts: three pages of special pieces, three pills, and pieces that come at their time. */
class MiniKerunEquipModule extends GearModule {
  private readonly timed = new TimedGear((typeId) => Logics.itemLogic.wukuItemStorage.countOf(typeId) > 0);
  readonly hub = hub(F.MINIKERUN, [{ fun: F.MINIKERUN, name: 'Kerun Mini', page: 'minikerun.MiniKerunEquipView', dot: () => this.dots.any }]);

  /** Which pages have opened, as the server keeps it. */
  private keptPages = '';

  /**
   * Gives the base class the kinds of pills that can be eaten now: with the first and third at
   * hand the list is [0, 2].
   */
  constructor() {
    super('isMiniKerunEquip', undefined, { pills: () => miniBeastPills.flatMap((_, kind) => (can(this.eatRefusal(kind)) ? [kind] : [])) });
  }

  protected override registerUI(): void {
    this.hub.register('minikerun.MiniKerunDialog');
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.onQueryminikerunEquipPill, (counts) => { Logics.commonLogic.minikerunEquipPill = counts; });
    // Using a pill does not change the counts here, so they are asked for again after each use.
    this.askAfterUse(miniBeastPills, () => this.queryPills());
    this.listen(ItemEvents.MINIKERUN_ITEM_OTHER_ITEM, (body) => {
      const { commonLogic } = Logics;
      // Merged over what was told before: a new entry replaces the one with the same key, and the
      // others stay.
      commonLogic.miniKerunEquipDownInfo = { ...commonLogic.miniKerunEquipDownInfo, ...this.timed.tell(timedPieces.read(body)) };
    });
    this.listen(ModuleEvent.minikerunopen, (text) => {
      // Set before `publishPages` runs, which compares with it.
      this.keptPages = text;
      const kept = text.split(',');
      // Open is what the gear opens now or what was kept: if the gear opens the first page alone
      // and the text is "1,1,0", the result is [true, true, false]. An empty text keeps no page.
      Logics.commonLogic.minikerunPageOpen = openPages(line, ownGear).map((isOpen, page) => isOpen || kept[page] === '1');
      this.publishPages();
    });
    // Other gear can open a page, so changed attributes have the pages worked out again, by way of
    // `soon` rather than at once.
    this.totals[0].on('AttribDirty', this, () => this.soon(this.publishPages));
  }

  /** A page that has opened stays so, whatever the player takes off: the server keeps it for him. */
  private publishPages(): void {
    const { commonLogic, sysClientControlLogic } = Logics;
    const open = openPages(line, ownGear);
    if (!isSameList(open, commonLogic.minikerunPageOpen)) commonLogic.minikerunPageOpen = open;
    const text = open.map(Number).join(',');
    // [true, false, false] becomes "1,0,0". `keptPages` takes the new text in the same step, so a
    // further call with the same pages saves nothing.
    if (text !== this.keptPages) sysClientControlLogic.save(PAGES, (this.keptPages = text));
  }

  override loginOk(): void {
    super.loginOk();
    this.queryPills();
    Logics.sysClientControlLogic.load(PAGES);
    Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_TimedMiniKerunEquip);
  }

  private queryPills(): void {
    Game.commander.item.sendMsgEquip11Params(Act.EquipForgeAction_QueryMiniAnimalEquipPill);
  }

  /**
   * Undefined when one pill of this kind can be had, else the item and number that are short.
   */
  eatRefusal(kind: number): Refusal | undefined {
    return shortOf([{ item: miniBeastPills[kind], num: 1 }]);
  }

  /**
   * Eats one pill at a time. The count rises only when the server answers the query that follows
   * the use.
   */
  eat(kind: number): void {
    if (can(this.eatRefusal(kind), 'tell')) Logics.itemLogic.batchUseItemAllCount(miniBeastPills[kind], 1);
  }
}

export const module = new MiniKerunEquipModule();
