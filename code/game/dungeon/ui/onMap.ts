import { monstertype } from '#game/actors/actorTables';
import { goToBoss } from '#game/eventmap/goToBoss';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { DungeonTraceViewUI } from '#layouts/duplicate/DungeonTraceViewUI';
import { DuplicateExitButtonUI } from '#layouts/duplicate/DuplicateExitButtonUI';
import { DuplicateStringTable as T } from '../DuplicateStringTable';
import { DungeonEName } from '../dungeon';
import { type DuplicateRow, prizesOf, stageOf } from '../dungeonTables';

/** The server mostly tells the end of the time; a player who still stands there so much later leaves by himself. */
const GRACE_MS = 5000;
/** Its name, and the button beside it. */
const FOLDED = 50;

/** The way out of a map. */
export class DuplicateExitButton extends DuplicateExitButtonUI {
  leave = (): void => {};

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'exit');
    this.onClick(this.__btn, () => this.leave());
  }
}

/** The panel of a dungeon: goals, time and rewards. Features that have more to tell extend it. */
export class DungeonTraceView extends DungeonTraceViewUI {
  /** At its foot a button leads back to the fight, where nothing else stands. */
  protected readonly leadsBack: boolean = true;
  /** All of it is seen, not its name alone. */
  private isOpen = true;

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'trace');
    this.onClick(this.__btnHide, () => this.fold(!this.isOpen));
    this.fold(true);
    this.onClick(this.__btnExit, () => Logics.commonduplicateLogic.onDuplicateExitTriggered());
    for (const way of [this.__btnFight, this.__labGoal, this.__imgHead]) this.onClick(way, this.goOn);
    this.listen(DungeonEName.run, this.fill);
    this.every(1000, this.tick);
    this.fill();
  }

  /** What a stage brings, to show below. */
  protected rewardsOf(row: DuplicateRow): readonly Reward[] { return prizesOf(row); }
  /** The boss whose head stands there, by its type. */
  protected bossOf(_row: DuplicateRow): number { return 0; }
  protected timeText(msLeft: number): string { return StringUtils.format(T.TIME_LEFT, TimeUtils.formatTimeSec2(Math.ceil(msLeft / 1000))); }
  /** A further line. */
  protected more(_secondsLeft: number): string { return ''; }

  /** To those who are still to be beaten. */
  private goOn(): void {
    const { commonduplicateLogic: logic } = Logics;
    if (!logic.isOver) goToBoss({ type: logic.curCommonDuplicateConfig()?.monstertype1 ?? 0 }, logic.getNextCommonStepDuplicateFightPosition());
  }

  private fold(isOpen: boolean): void {
    this.isOpen = this.__all.visible = isOpen;
    this.__btnExit.visible = isOpen && Logics.commonduplicateLogic.form.exit === 'own';
    this.__btnHide.rotation = isOpen ? -90 : 90;
    this.height = this.__ground.height = isOpen ? this.__all.height : FOLDED;
  }

  private fill(): void {
    const logic = Logics.commonduplicateLogic;
    const row = logic.curCommonDuplicateConfig();
    if (!row) return;
    this.__btnFight.visible = this.leadsBack && !logic.isOver;
    const isBeside = this.__btnFight.visible && logic.form.exit === 'own';
    [this.__btnExit, this.__btnFight].forEach((button, i) => {
      button.width = isBeside ? [112, 148][i] : 160;
      button.x = isBeside ? [8, 124][i] : 60;
    });
    // Where there is no button, the words themselves lead there.
    this.__labGoal.underline = !this.leadsBack && !logic.isOver;
    this.__labName.text = row.name ?? StringUtils.format(T.STAGE, stageOf(row.id));
    this.__labGoal.innerHTML = logic.isWon
      ? T.DONE
      : logic
          .groups()
          .map(({ type, killed, needed }) => StringUtils.format(T.KILLED, monstertype.row(type)?.name ?? '', killed, needed))
          .join('<br/>');
    showIcon(this.__imgHead, 'monsterhead', monstertype.row(this.bossOf(row))?.rid ?? 0);
    showRewards(this.__listAward, this.rewardsOf(row).slice(0, 3));
  }

  private tick(): void {
    const logic = Logics.commonduplicateLogic;
    const left = logic.timeleft();
    const { isTimed } = logic;
    this.__labTime.text = isTimed ? this.timeText(Math.max(0, left)) : '';
    this.__labMore.text = isTimed ? this.more(left / 1000) : '';
    if (isTimed && left < -GRACE_MS) logic.toExit();
  }
}
