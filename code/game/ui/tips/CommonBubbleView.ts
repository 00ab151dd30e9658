import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { CommonBubbleViewUI } from '#layouts/common/CommonBubbleViewUI';
import { placeAtButton } from './placeAtButton';

interface Hint {
  skin: string;
  /** The function above whose button it stands. */
  funId: number;
  open(): void;
}

const openPack = (page: number) => (): void => void Common.dlgMgr.openByName('package', 'PackageDialog', page);
const openFunction = (funId: number, parameter?: () => unknown) => (): void => void DialogUtils.show(funId, parameter?.());

const { PACKAGE_BASE, FABAO_VALDOR, EQUIP_SYNTHESIS } = GameFunNumber;

/** What there is to do, by type; 2 is free. */
const hints: Readonly<Record<number, Hint>> = {
  1: { skin: 'commonuncompress/img_tc_zb.png', funId: PACKAGE_BASE, open: openPack(1) },
  3: { skin: 'common/img_tc_zsxxd.png', funId: PACKAGE_BASE, open: openPack(2) },
  4: { skin: 'common/img_tc_fb.png', funId: FABAO_VALDOR, open: openFunction(FABAO_VALDOR) },
  5: { skin: 'common/img_tc_fbjn.png', funId: FABAO_VALDOR, open: openFunction(FABAO_VALDOR) },
  6: { skin: 'common/img_tc_jyd.png', funId: EQUIP_SYNTHESIS, open: openFunction(EQUIP_SYNTHESIS, () => ItemUtils.expItemType(Game.player.level)) },
};
const EXP_PILL = 6;

/** Its foot above the button. */
const RAISED = 8;

/** A speech bubble above a button of the main screen. There is at most one: `hintBubble` says what it is about. */
export class CommonBubbleView extends CommonBubbleViewUI {
  /** Letters know by it how large they are. */
  override get lastingScale(): number { return this.scaleY; }

  protected override onEnable(): void {
    super.onEnable();
    if (stage.onMobile) this.scale = Common.MOBULE_GLOBAL_TIPS_SCALE;
    this.onClick(this, this.open);
    this.keepDrawn(this.updateAll);
  }

  updateAll(): void {
    const { hintBubble: type } = Logics.commonLogic;
    Logics.commonLogic.openjyd = type === EXP_PILL;
    this.__imgBg.skin = hints[type]?.skin ?? '';
    placeAtButton(this, hints[type]?.funId ?? 0, -RAISED);
  }

  private open(): void {
    const hint = hints[Logics.commonLogic.hintBubble];
    if (!hint) return;
    hint.open();
    this.removeSelf();
  }
}
