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
const LOOK_MS = 1000;

/** The game fights by itself; now and then it tells what would make that better, but not while others attack the player. */
export class AutoFightView extends autoFightViewUI {
  private isCardDue = false;

  constructor() {
    super();
    standAs(this, 'doing');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnSetting, () => Common.dlgMgr.openByName('systemset', 'SystemSetDialog', 0));
    this.onClick(this.__imgtype, () => DialogUtils.show(Fun.GMPRIVILEGE));
    this.onClick(this.__vipTips, this.openCards);
    this.listen(ModuleEvent.gmLevChange, this.updateType);
    this.isCardDue = false;
    this.after(PROMPT_MS, this.showType);
    this.every(LOOK_MS, this.updateType);
  }

  updateType(): void {
    // From the second level on there is nothing to remind of, and the ground below takes the presses.
    const text = StringTable.GMREMINDSTR[Logics.commonLogic.gmlev];
    const isCalm = !isAmongFoes();
    this.__imgtype.visible = text !== undefined && isCalm && Logics.distributeLogic.isFunctionOpen(Fun.GMPRIVILEGE);
    this.__imgtype.text = text ?? '';
    this.__vipTips.visible = this.isCardDue && isCalm && !Logics.vipCardLogic.hasCard(VipCardType.VIP_SILVER_CARD);
  }

  /** Shows that a privilege card would help whoever has none. */
  showType(): void {
    this.isCardDue = true;
    this.updateType();
  }

  private openCards(): void {
    DialogUtils.show(Fun.VIP_CARD);
    this.isCardDue = false;
    this.updateType();
    this.after(PROMPT_MS, this.showType);
  }
}
