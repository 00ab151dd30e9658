import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { placeAtButton } from '#game/ui/tips/placeAtButton';
import { WildBossTipsViewUI } from '#layouts/fightboss/WildBossTipsViewUI';
import { wildBossModule as module } from '../WildBossModule';
import { WildBossStringTable as T } from '../WildBossStringTable';

/** Below the icon, and its name. */
const DOWN = 106;

/** Tells below the hall's icon that other bosses of the field suit the player now. */
export class WildBossTipsView extends WildBossTipsViewUI {
  /** Letters know by it how large they are. */
  override get lastingScale(): number { return this.scaleY; }

  protected override onEnable(): void {
    super.onEnable();
    if (stage.onMobile) this.scale = Common.MOBULE_GLOBAL_TIPS_SCALE;
    this.__labTips.text = T.otherBosses;
    this.onClick(this, () => {
      this.removeSelf();
      DialogUtils.show(GameFunNumber.WILDBOSS);
    });
    this.onClick(this.__btnClose, (event) => {
      event.stopPropagation();
      module.isCloseTips = true;
      this.removeSelf();
    });
    placeAtButton(this, GameFunNumber.FIGHTBOSS, DOWN);
  }
}
