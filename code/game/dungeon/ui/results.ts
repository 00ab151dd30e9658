/*
 * Stock windows that end a run, won or lost, or a sweep, and close by themselves. Each reads its
 * `DungeonResult` in `onEnable`, so the data must be there by then, and hands a button, a label
 * and the seconds to `leaveIn`, which counts down. What follows a run is the result's `go`, or
 * `toExit` where the player is led out instead; after a sweep nothing follows.
 */
import { Logics } from '#game/Logics';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { DupoverFailPanelUI } from '#layouts/duplicate/DupoverFailPanelUI';
import { DuplicateSweepFinishDialogUI } from '#layouts/duplicate/DuplicateSweepFinishDialogUI';
import { DupoverSuccessPanelUI } from '#layouts/duplicate/DupoverSuccessPanelUI';
import { DuplicateStringTable as T } from '../DuplicateStringTable';
import { DungeonEName, type DungeonResult } from '../dungeon';
import { leaveIn, pointsAt } from '../leaveIn';

/** The stock end of a dungeon that is won. */
export class DupoverSuccessPanel extends DupoverSuccessPanelUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { id, rewards, seconds, then, clockLeaves = false, text, go } = this.data!;
    const goesOn = then === 'next' || then === 'again';
    // With `then` "next" and `clockLeaves` set, both buttons show, but the clock leads out and
    // only `__btnLeave` goes on.
    const clockGoesOn = goesOn && !clockLeaves;
    // `toExit` gets true after a press and false when the time ran out; `leaveBy` passes no
    // argument, which counts as a press.
    const leave = (isOver = false): void => Logics.commonduplicateLogic.toExit(!isOver);
    const tell = (): void => void (this.__labdesc.text = text?.() ?? '');
    this.listen(DungeonEName.progress, tell);
    tell();
    this.__btnLeave.visible = goesOn;
    this.__btnLeave.label = then === 'again' ? T.again : T.nextStage;
    this.__btnClose.x = goesOn ? this.__btnClose.x : (this.width - this.__btnClose.width) / 2;
    const isRated = Logics.commonduplicateLogic.getStarDuplicateType(id);
    // The number of rewards stands for the stars: two rewards show the first two.
    [this.__star1, this.__star2, this.__star3].forEach((star, i) => (star.visible = isRated && i < rewards.length));
    // Sorted as a copy, because `sort` would reorder the result's own array.
    showRewards(this.__list, isRated ? [...rewards].sort((a, b) => a.num - b.num) : rewards);
    centerItems(this.__list, this.width / 2);
    const model = !clockGoesOn ? T.DUPLICATE_CLOSE_MODEL : then === 'next' ? T.DUPLICATE_NEXT_MODEL : T.DUPLICATE_AGAIN_MODEL;
    const [pressed, other] = clockGoesOn ? [this.__btnLeave, this.__btnClose] : [this.__btnClose, this.__btnLeave];
    const leaveBy = leaveIn(this, seconds, { button: pressed, label: this.__txtTime, text: model, then: goesOn && !clockGoesOn ? leave : go });
    if (!goesOn) return;
    // Through `leaveBy` the countdown ends first, so the clock cannot act as well.
    this.onClick(other, () => leaveBy(clockGoesOn ? leave : go));
    // The guide goes where the clock does, unless its own task waits outside.
    if (Logics.guideLogic.currGuide?.tid) pointsAt('exit', this.__btnClose, this);
    pointsAt('next', this.__btnLeave, this);
  }
}

/** The stock end of one that is lost. Its button and its clock leave; whatever else closes it does not. */
export class DupoverFailPanel extends DupoverFailPanelUI<DungeonResult> {
  override _isLock = true;

  protected override onEnable(): void {
    super.onEnable();
    const { seconds, go } = this.data!;
    leaveIn(this, seconds, { button: this.__btnConfirm, label: this.__labTime, text: T.DUPLICATE_CLOSE_MODEL, then: go });
  }
}

export class DuplicateSweepFinishDialog extends DuplicateSweepFinishDialogUI<DungeonResult> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    showRewards(this.__list, this.data!.rewards);
    centerItems(this.__list, this.width / 2);
    // Without `then`, button and clock merely close the window.
    leaveIn(this, this.data!.seconds, { button: this.__btnClose, label: this.__txtTime, text: T.CLOSE_MODEL });
  }
}
