import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { placeAtButton } from '#game/ui/tips/placeAtButton';
import { PrivilegeTipsViewUI } from '#layouts/privilege/PrivilegeTipsViewUI';
import { privilegeModule } from '../PrivilegeModule';
import { PrivilegeStringTable } from '../PrivilegeStringTable';

/** Below the icon, and its name. */
const DOWN = 106;
/** Other icons stand behind it. */
const STAYS_S = 20;

/** Tells below the icon that the next GM level can be had. */
export class PrivilegeTipsView extends PrivilegeTipsViewUI {
  /** Letters know by it how large they are. */
  override get lastingScale(): number { return this.scaleY; }

  protected override onEnable(): void {
    super.onEnable();
    if (stage.onMobile) this.scale = Common.MOBULE_GLOBAL_TIPS_SCALE;
    this.__text.text = PrivilegeStringTable.canRaise;
    for (const chosen of [ModuleEvent.flag_null, ModuleEvent.flag_normal, ModuleEvent.flag_boss]) this.listen(chosen, arrangeSoon);
    this.onClick(this, () => {
      privilegeModule.removeTipsview();
      DialogUtils.show(GameFunNumber.GMPRIVILEGE);
    });
    this.onClick(this.__close, (event) => {
      event.stopPropagation();
      privilegeModule.removeTipsview();
    });
    this.countSeen(STAYS_S, (left) => { if (!left) privilegeModule.removeTipsview(); });
    // Never over the life of whom the player fights.
    placeAtButton(this, GameFunNumber.GMPRIVILEGE, DOWN, () => Boolean(Logics.targetLogic.target));
  }
}
