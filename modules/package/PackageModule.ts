import { CoreEName } from '#core/EName';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemEvents } from '#game/items/ItemEvents';
import { MEDECINE } from '#game/items/MEDECINE';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { CellMenus, registerPackActions } from '#game/items/packActions';
import { tasks, TaskType } from '#game/task/taskTables';
import { inPack, inPackBesideStorage, inStorage } from './itemActions';
import type { GetAndUseView } from './ui/GetAndUseView';

const KEY_B = 66;
const USABLE = 2;
/** The red dots have been counted anew. */
export const packDots = CoreEName.getNext();

/** The pack's screens and its red dot: medicines that can still be taken today, experience that brings the next level, or gear to melt. */
export class PackageModule extends ModuleBase {
  protected override readonly icon = GameFunNumber.PACKAGE_BASE;
  override readonly dots = new Dots(GameFunNumber.PACKAGE_BASE, {
    medicines: hasMedicine, exp: () => Logics.itemLogic.checkExpPointBubble(), melting: () => Logics.mainScreenLogic.resolveEquipWarning,
  }, packDots);

  private readonly got = new SingleView<GetAndUseView>('package', 'GetAndUseView', (view) => Logics.mainScreenLogic.addView(view));
  private next: Item | undefined;

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.PACKAGE_BASE, 'package.PackageDialog');
    registerPackActions(CellMenus.pack, inPack);
    registerPackActions(CellMenus.besideStorage, inPackBesideStorage);
    registerPackActions(CellMenus.storage, inStorage);
  }

  protected override registerEvent(): void {
    for (const reason of [ModuleEvent.expitemusenum, ModuleEvent.player_exp_change, ModuleEvent.wordexpchange, ModuleEvent.equipResolveWarning])
      this.listen(reason, () => this.dots.dataChanged());
    Common.hotKeyMgr.register(KEY_B, this, () => DialogUtils.openDialogBySystmeId(GameFunNumber.PACKAGE_BASE));
    this.listen(ItemEvents.ITEM_CLIENT_ADDED, (item, gained) => { if (gained > 0 && isOfUse(item)) this.offer(item); });
    this.listen(packDots, () => {
      Logics.mainScreenLogic.mobilePackageRedDot = this.dots.any;
      Common.evtMgr.dispatch(ModuleEvent.mobilePackageRedDot);
    });
  }

  /** What the player sees he may be about to press: what comes meanwhile takes its place only when it has gone, and of several the last. */
  private offer(item: Item): void {
    const { shown } = this.got;
    // It follows the amount by itself.
    if (shown?.item?.id === item.id) return;
    if (!shown?.isSeen) return this.got.show({ item });
    this.next = item;
    shown.once(Events.hidden, this, this.offerNext);
  }

  private offerNext(): void {
    const { next } = this;
    this.next = undefined;
    if (next && Logics.itemLogic.findUnworn(next.id) && isOfUse(next)) frames.callLater(this, this.offer, next);
  }
}

/** Whether it is offered as it comes: what quick use looks after it also holds back, and who has the pack open sees it there. */
function isOfUse(item: Item): boolean {
  const { itemLogic } = Logics;
  const isLookedAfter = item.itemTypeId === ItemConst.BUY_MEDIC_NEED || item.typeData.batch || itemLogic.isUplevMedecine(item);
  const isSpent = itemLogic.isOpenedToday(item.itemTypeId) || itemLogic.isActiveAlready(item.itemTypeId);
  return (
    !isLookedAfter &&
    !isSpent &&
    !item.isEquip &&
    (item.sort & USABLE) !== 0 &&
    !Common.dlgMgr.getDialogByName('package', 'PackageDialog')?.isPopup &&
    // At its place the role uses by himself what a task wants used.
    !tasks.rows().some(({ type, item1 }) => type === TaskType.useItem && item1 === item.itemTypeId)
  );
}

function hasMedicine(): boolean {
  const { itemLogic } = Logics;
  if (itemLogic.getExpUseOverLimit()) return false;
  for (let type = MEDECINE.MEDECINE_START; type <= MEDECINE.MEDECINE_END; type++) {
    if (itemLogic.checkItemCountInPackage(type) && itemLogic.isCanFastUseMedecine(itemLogic.getItemByType(type)!)) return true;
  }
  return false;
}

export const packageModule = new PackageModule();
