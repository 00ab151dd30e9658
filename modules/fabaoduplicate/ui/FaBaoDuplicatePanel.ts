/*
 * Draws a ladder as a list of stages beside the details of the chosen one. A stage travels as a
 * function id and a number counted from 1, and both classes look its ladder up in the module on
 * each draw, so the cleared count is not kept here. Progress in the same type of dungeon rebuilds
 * the list, chooses the next stage and redraws the details. The button hands the chosen stage to
 * the module.
 */
import { listOf } from '#engine/counts';
import { monstertype } from '#game/actors/actorTables';
import { DungeonEName } from '#game/dungeon/dungeon';
import { showAhead } from '#game/ui/showAhead';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { FaBaoDuplicateRenderUI } from '#layouts/fabaoduplicate/FaBaoDuplicateRenderUI';
import { FaBaoDuplicatePanelUI } from '#layouts/fabaoduplicate/FaBaoDuplicatePanelUI';
import { ladderModule as module } from '../FaBaoDuplicateModule';
import { FaBaoDuplicateStringtable as T } from '../FaBaoDuplicateStringtable';

interface Stage {
  fun: number;
  stage: number;
}
/**
 * Holds only for functions that have a ladder; with another id the first property read would
 * throw.
 */
const ladderOf = (fun: number) => module.ladders.get(fun)!;
/**
 * A missing stage row falls back to monster 0 and a missing monster to head 0, so nothing throws.
 */
const headOf = ({ fun, stage }: Stage): number => monstertype.row(ladderOf(fun).row(stage)?.monstertype1 ?? 0)?.rid ?? 0;

/** The stages of a ladder, and what the chosen one asks for and brings. */
export class FaBaoDuplicatePanel extends FaBaoDuplicatePanelUI {
  private readonly stages = this.__list.of(FaBaoDuplicateRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    this.stages.selectHandler = () => this.keepDrawn(this.showChosen);
    this.onClick(this.__btn, () => module.toFight(this._funID, this.chosen));
    // The event carries a dungeon type; progress of another type must not move the player's
    // choice.
    this.listen(DungeonEName.progress, (type) => {
      if (type === ladderOf(this._funID).type) this.updateAll();
    });
    this.whileShown(() => this.stages.release());
  }

  /**
   * List indexes count from 0 and stages from 1: index 2 is stage 3, and with nothing chosen (-1)
   * it is stage 1.
   */
  private get chosen(): number { return Math.max(0, this.stages.selectedIndex) + 1; }

  /** The stage that is next is chosen by itself. */
  override updateAll(): void {
    const { count, next } = ladderOf(this._funID);
    this.stages.array = listOf(count, (i) => ({ fun: this._funID, stage: i + 1 }));
    this.stages.chooseAnew(next - 1);
    this.keepDrawn(this.showChosen);
  }

  private showChosen(): void {
    const ladder = ladderOf(this._funID);
    const { chosen: stage } = this;
    this.__labName.text = ladder.row(stage)?.name ?? '';
    showIcon(this.__imgHead, 'monsterhead', headOf({ fun: this._funID, stage }));
    this.__labCondition.innerHTML = `${T.yuanbaoConditionStr}<br/>${module.needOf(ladder, stage)}`;
    showRewards(this.__listAward, ladder.prizes(stage));
    this.__imgOver.visible = stage <= ladder.cleared;
    // With 2 cleared, stage 2 hides the button, stage 3 offers it and stage 4 shows it disabled.
    this.__btn.visible = stage > ladder.cleared;
    this.__btn.disabled = stage > ladder.cleared + 1;
    this.__tisp.visible = stage === ladder.cleared + 1 && !ladder.unmet(stage);
  }
}

/** A stage: its guard, and whether he has fallen. */
export class FaBaoDuplicateRender extends FaBaoDuplicateRenderUI<Stage> {
  override draw(): void {
    super.draw();
    const { fun, stage } = this.dataSource;
    const ladder = ladderOf(fun);
    showIcon(this.__imgHead, 'monsterhead', headOf(this.dataSource));
    this.__labLevel.text = StringUtils.format(T.stage, stage);
    // With 2 cleared, stage 3 gives 0 and stage 5 gives 2; a cleared stage gives less than 0 and
    // is not grayed.
    const ahead = stage - ladder.cleared - 1;
    this.__imgHead.gray = ahead > 0;
    showAhead(this, ahead);
    this.__imgFinish.visible = stage <= ladder.cleared;
    this.__tisp.visible = stage === ladder.cleared + 1 && !ladder.unmet(stage);
  }
}
