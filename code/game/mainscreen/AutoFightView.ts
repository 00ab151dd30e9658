import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { autoFightViewUI } from '#layouts/mainscreen/autoFightViewUI';

const PROMPT_AGAIN_MS = 180_000;

/** The game fights by itself; now and then it tells what would make it better. */
export class AutoFightView extends autoFightViewUI {
  constructor() {
    super();
    Common.layoutMgr.register(this, { x: 0, y: -176 }, 'abs', 'b', 'b');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnSetting, () => Common.dlgMgr.openByName('systemset', 'SystemSetDialog', 0));
    this.onClick(this.__imgtype, () => DialogUtils.openDialogBySystmeId(Fun.GMPRIVILEGE));
    this.onClick(this.__vipTips, this.openCards);
    this.listen(ModuleEvent.gmLevChange, this.updateType);
    this.__vipTips.visible = false;
    this.updateType();
  }

  updateType(): void {
    this.__imgtype.text = StringTable.GMREMINDSTR[Logics.commonLogic.gmlev] ?? '';
  }

  /** Shows that a privilege card would help. */
  showType(): void {
    this.__vipTips.visible = true;
  }

  private openCards(): void {
    DialogUtils.openDialogBySystmeId(Fun.VIP_CARD);
    this.__vipTips.visible = false;
    this.after(PROMPT_AGAIN_MS, this.showType);
  }
}
