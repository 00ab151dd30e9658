import { assign } from '#engine/assign';
import { ShanHaiDupTotalDialogUI } from '#layouts/shanhaiduptotalui/ShanHaiDupTotalDialogUI';
import { Logics } from '#game/Logics';
import { showReady } from '#game/ui/buttonLooks';
import { StringUtils } from '#game/utils/StringUtils';
import { doors, ShanHaiDupTotalEName, shanHaiDupTotalModule as module } from '../ShanHaiDupTotalModule';
import { ShanHaiDupTotalStringTable as T } from '../ShanHaiDupTotalStringTable';

export { ShanHaiEffectView } from './ShanHaiEffectView';

const [OPEN, CLOSED] = ['#6bff1b', '#ff3d3d'];

/** Three doors, what is left to do behind each, and where something waits. */
export class ShanHaiDupTotalDialog extends ShanHaiDupTotalDialogUI {
  protected override onEnable(): void {
    super.onEnable();
    doors.forEach((_fun, door) => this.onClick(this[`__btn${door + 1}` as '__btn1'], () => void (module.toDoor(door) && this.close())));
    this.listen(ShanHaiDupTotalEName.dots, this.updateUI);
    this.keepDrawn(this.updateUI);
  }

  private updateUI(): void {
    const { shanhaigodLeftTime, shanhailingjieLeftTimes } = Logics.commonLogic;
    // The first door with something waiting gets the ready look, and later ones do not even if
    // they wait too; -1 leaves all three without it.
    const first = doors.findIndex((_fun, door) => module.dots.has('doors', door));
    const tries = (left: number): [string, boolean] => [StringUtils.format(T.attempts, left), left > 0];
    // The order must match `doors`, since one index joins text, label and button. With 0 tries
    // left the text is red, with 2 green.
    [tries(shanhaigodLeftTime), tries(shanhailingjieLeftTimes), [module.warHours, module.isAtWar] as const].forEach(([text, isOpen], door) => {
      assign(this[`__lab${door + 1}` as '__lab1'], { text, color: isOpen ? OPEN : CLOSED });
      this[`__tisp${door + 1}` as '__tisp1'].visible = module.dots.has('doors', door);
      showReady(this[`__btn${door + 1}` as '__btn1'], door === first, 'jade');
    });
  }
}
