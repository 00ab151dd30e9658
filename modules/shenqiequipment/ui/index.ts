/*
 * Provides the window of the gear line and its page of worn pieces, and passes on the enchanting
 * and raising pages. The window turns what a link asks for into a page of the module's hub, and
 * closes the store beside it when the player moves to a tab that has no use for it. The gear page
 * builds on the shared one, opens that store with its button, and lays tips over its attribute
 * lines.
 */
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { attributeName, attributeTexts } from '#game/data/attributeNames';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { DialogUtils } from '#game/module/DialogUtils';
import { type HubOpening, type HubPage, isShown } from '#game/module/hub';
import { ProfileConst } from '#game/player/ProfileConst';
import { gearPage } from '#game/ui/gear/gearPage';
import type { GearStoreOpening } from '#game/ui/gear/GearStoreDialog';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { closeStore, toggleBeside } from '#game/ui/toggleBeside';
import { ShenQiEquipmentViewUI } from '#layouts/shenqiequipmentui/ShenQiEquipmentViewUI';
import { ShenQiEquipmentEName } from '../ShenQiEquipmentEName';
import { revelationGod } from '../gifts';
import { module } from '../ShenQiEquipmentModule';

export { ShenQiEnchantingView } from './ShenQiEnchantingView';
export { ShenQiEquipRankView, ShenQiEquipStarView } from './ShenQiEquipSynViews';

/** Pages on which nothing of the store is put on or made: it closes. */
const apart: readonly (number | undefined)[] = [F.SHENQIFULING, F.DIVINITYONE, F.DIVINITYTWO];

/** The window of the line: its gifts until all are taken, then its pages and those of divine looks. */
export class ShenQiEquipmentDialog extends HubDialogBase {
  override _need3D = true;
  override _closeOther = false;
  override readonly hub = module.hub;

  /** Links may name a tab by its place, counted from 0: the first needs no name. */
  protected override get asked(): unknown {
    const place = typeof this.data === 'object' ? 0 : Number(this.data);
    // Only shown pages are counted: with the second of three hidden, 1 names the third. A number
    // past the end, such as a function's, finds nothing and is handed on unchanged, as are 0,
    // objects and words.
    const named = place ? module.hub.pages.filter(isShown)[place] : undefined;
    return named ? { page: named } satisfies HubOpening : this.data;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__tabList, Events.change, this.leaveStore);
    // The window is shown again in a later call, not while the event is still being handled.
    this.listen(ShenQiEquipmentEName.refreshTab, () => this.callLater(() => DialogUtils.show(F.SHENQIEQUIPMENT)));
  }

  private leaveStore(): void {
    const { array, selectedIndex } = this.__tabList;
    // A tab without a function matches none of the listed pages, so the store stays open.
    if (apart.includes((array[selectedIndex] as unknown as HubPage | undefined)?.fun)) closeStore();
  }
}

/** What this gear is worn for, in the order in which it is told. */
const special = [
  P.ROLE_PROPERTY_CRIT, P.ROLE_PROPERTY_TOUGH, P.ROLE_PROPERTY_ADDDMG, P.ROLE_PROPERTY_REDUCEDMG, P.ROLE_PROPERTY_BLOODSUCKING,
  P.ROLE_PROPERTY_REBLOODSUCKING, P.ROLE_PROPERTY_REVERSEINJURY, P.ROLE_PROPERTY_IGNORE, P.ROLE_PROPERTY_IGNORERES, P.ROLE_PROPERTY_CRITADDDMG,
  P.ROLE_PROPERTY_CRITREDDMG,
];

export class ShenQiEquipmentView extends gearPage(ShenQiEquipmentViewUI, module, {
  stands: revelationGod, always: special,
  // An attribute is written as its name and then its value in light blue.
  written: ([type, value]) => `${attributeName(type)}：<font color='#a6deff'>${ProfileConst.valueText(type, value)}</font>`,
  ways: { __btnPack: { waits: () => module.dots.has('wear') } },
}) {
  /**
   * The sprites are kept by line number, so a page that is opened again moves the old ones and
   * adds none.
   */
  private readonly lines: Sprite[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnPack, () => toggleBeside(this, 'common', 'GearStoreDialog', { line: 'isShenQiEquip' } satisfies GearStoreOpening));
    this.explain();
  }

  /** Each attribute where it stands. */
  private explain(): void {
    const { __txtMore: text, lines } = this;
    // Line i of the text is taken to be attribute i of the list above, so the text must begin with
    // these eleven in the same order. Fewer lines get fewer tips.
    text.lineBoxes.slice(0, special.length).forEach(({ y, height }, i) => {
      const line = (lines[i] ??= text.addChild(new Sprite()));
      line.pos(0, y).size(text.width, height);
      // An attribute without a declaration gets an empty tip.
      Common.tipsManager.register(line, CommonTips, attributeTexts.row(special[i])?.declaration ?? '');
    });
  }
}
