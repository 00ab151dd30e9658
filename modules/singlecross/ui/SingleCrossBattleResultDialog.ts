/*
 * Shows the outcome of one duel and leaves after a countdown of ten seconds. The data it is opened
 * with decides the mood and the title, while score, change and grade are read from the shared
 * module at every `fill`, so a refresh can correct them while it is open.
 */
import { ArenaEName, progressOf } from '#game/arena/ArenaModule';
import { DuplicateStringTable } from '#game/dungeon/DuplicateStringTable';
import { leaveIn } from '#game/dungeon/leaveIn';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { SingleCrossBattleResultDialogUI } from '#layouts/singlecross/SingleCrossBattleResultDialogUI';
import { singleCrossModule as module } from '../SingleCrossBattleModule';
import { SingleCrossBattleStringTable as T } from '../SingleCrossBattleStringTable';

const SECONDS = 10;
const { DUPLICATE_CLOSE_MODEL, CLOSE_MODEL } = DuplicateStringTable;

/** How a fight has ended, opened with whether it was won: the score, and how far the next grade is. */
export class SingleCrossBattleResultDialog extends SingleCrossBattleResultDialogUI<boolean> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    // Read once, so that the text of the countdown and what happens at its end agree even if the
    // fight's state changes in between.
    const isFight = module.fight.isIn;
    this.__mood.mood = this.data ? 'victory' : 'defeat';
    this.__imgTitle.skin = `arena/img_title_${this.data ? 'won' : 'lost'}.png`;
    // The new score may come behind the result.
    this.listen(ArenaEName.refresh, this.fill);
    this.fill();
    leaveIn(this, SECONDS, {
      button: this.__btnOk,
      label: this.__labTime,
      text: isFight ? DUPLICATE_CLOSE_MODEL : CLOSE_MODEL,
      then: () => {
        // Opened away from the battlefield, it has no map to leave.
        if (isFight) module.toExit();
      },
    });
  }

  private fill(): void {
    const { grade, gradePicture, grades, score, lastScoreChangeValue: change } = module;
    const { next } = progressOf(grades, score);
    this.__imgGrade.skin = gradePicture;
    this.__labGrade.text = grade?.name ?? '';
    // A negative number brings its own sign, so only the plus is added: -15 stays "-15", 20
    // becomes "+20" and 0 "+0".
    this.__labScore.text = StringUtils.format(T.change, digits(score), `${change < 0 ? '' : '+'}${change}`);
    // At 1020 with the next grade from 1100, 80 are missing. The name is looked up under the
    // following id, so the ids of grades must run on without gaps.
    this.__labNext.text = next === undefined ? '' : StringUtils.format(T.toNext, digits(next - score), grades.row(grade!.id + 1)?.name ?? '');
  }
}
