/*
 * Shows the outcome of a battle from what the module holds, so the result must be there before the
 * window opens. Both camps, the mood and the title are drawn once; points and prizes are drawn at
 * once and again at each refresh. Every way out that is set up here ends in the module's toExit.
 */
import { ArenaEName } from '#game/arena/ArenaModule';
import { Common } from '#game/Common';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { rewardsOf } from '#game/items/rewards';
import { centerItems } from '#game/ui/centerItems';
import { showRewards } from '#game/ui/cell/showRewards';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { Crossserver3v3ResultDialogUI } from '#layouts/crossserver3v3ui/Crossserver3v3ResultDialogUI';
import { crossserver3v3Module as module } from '../Crossserver3v3Module';
import { Crossserver3v3StringTable as T } from '../Crossserver3v3StringTable';
import { battleRewards } from '../rules';
import { camps, Crossserver3v3RoleRender } from './Crossserver3v3RoleRender';

const SECONDS = 15;

/** How a battle has ended: who has brought down how many, and what it brings. Leads out of the arena. */
export class Crossserver3v3ResultDialog extends Crossserver3v3ResultDialogUI {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const [own, other] = camps();
    this.__listLeft.of(Crossserver3v3RoleRender).array = own;
    this.__listRight.of(Crossserver3v3RoleRender).array = other;
    this.__mood.mood = module.resultData.isWin ? 'victory' : 'defeat';
    this.__imgTitle.skin = `crossserver3v3result/img_title_${module.resultData.isWin ? 'won' : 'lost'}.png`;
    // Points and the count of the day come behind the result.
    this.listen(ArenaEName.refresh, this.fill);
    this.fill();
    const leave = (): void => module.toExit();
    // What comes back takes another action to leave by, which the second button uses in place of
    // the plain exit.
    const leaveBy = leaveIn(this, SECONDS, { button: this.__btnExit, label: this.__labTime, text: DuplicateStringTable.DUPLICATE_CLOSE_MODEL, then: leave });
    this.onClick(this.__btnAgain, () => leaveBy(() => {
      // The flag is set before leaving, so that it already holds when toExit runs.
      module.exitMatching = true;
      leave();
    }));
  }

  private fill(): void {
    const { resultData: { num }, score, dayTimes } = module;
    this.__labPoints.text = StringUtils.format(T.points, digits(score), num);
    // The prizes depend on the battles of the day and the server's age in days, so a late count
    // can change or empty the list; it is centred afresh after each filling.
    showRewards(this.__list, rewardsOf(battleRewards(dayTimes, Common.timMgr.openServerDay)));
    centerItems(this.__list, this.width / 2);
  }
}
