import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { isAmongFoes } from '#game/map/ownWay';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { VipCardType } from '#game/player/VipCardType';
import { autoFightViewUI } from '#layouts/mainscreen/autoFightViewUI';
import { standAs } from './screenPlan';

const PROMPT_MS = 180_000;

/** The game fights by itself; now and then it tells what would make it better. */
export class AutoFightView extends autoFightViewUI {
  constructor() {
    super();
    standAs(this, 'doing');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnSetting, () => Common.dlgMgr.openByName('systemset', 'SystemSetDialog', 0));
    this.onClick(this.__imgtype, () => DialogUtils.openDialogBySystmeId(Fun.GMPRIVILEGE));
    this.onClick(this.__vipTips, this.openCards);
    this.listen(ModuleEvent.gmLevChange, this.updateType);
    this.__vipTips.visible = false;
    this.after(PROMPT_MS, this.showType);
    this.updateType();
  }

  updateType(): void {
    // From the second level on there is nothing to remind of, and the ground below takes the presses.
    const text = StringTable.GMREMINDSTR[Logics.commonLogic.gmlev];
    this.__imgtype.visible = text !== undefined && !isAmongFoes() && Logics.distributeLogic.isFunctionOpen(Fun.GMPRIVILEGE);
    this.__imgtype.text = text ?? '';
  }

  /** Shows that a privilege card would help whoever has none. */
  showType(): void {
    this.__vipTips.visible = !isAmongFoes() && !Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD);
  }

  private openCards(): void {
    DialogUtils.openDialogBySystmeId(Fun.VIP_CARD);
    this.__vipTips.visible = false;
    this.after(PROMPT_MS, this.showType);
  }
}
