import { claim, isReady } from '#game/activity/claim';
import { TASKS, type Tree } from '#game/activity/festivalTrees';
import { can } from '#game/shop/costs';
import { ListBeside } from '#game/ui/ListBeside';
import { PrizeRender } from '#game/ui/prize';
import { digits } from '#game/utils/StringsCommonUtils';
import { TreePlantDayHyViewUI } from '#layouts/treeplantday/TreePlantDayHyViewUI';

/** What a size of the tree brings. Pressed anywhere before the tree has come so far, it says so. */
class StageRender extends PrizeRender {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => void can(this.dataSource.parts[0].refusal, 'tell'));
  }
}

/** A tree that grows with tasks and fertilizer; each of its sizes brings a prize. */
export class TreePlantDayHyView extends TreePlantDayHyViewUI<Tree> {
  private readonly stages = this.__list.of(StageRender);
  private readonly tasks = new ListBeside(this, {
    x: 312,
    y: 147,
    width: 678,
    height: 299,
    lines: () =>
      this.data
        .rewards()
        .slice(0, TASKS)
        .filter((row) => row.checkCanView())
        .map((row) => row.line()),
  });

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => claim(this.data.content.steps!(this.data)[0]));
    this.whileShown(() => this.stages.release());
  }

  override updateAll(): void {
    this.tasks.show();
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { process } = this.data;
    const rows = this.data.rewards().slice(TASKS);
    const grown = rows.filter((row) => row.checkAcheive()).length;
    this.__imgtree.skin = `treeplantday/img_tree_${Math.min(grown, rows.length)}.png`;
    // What is missing to the next size.
    const target = Number((rows[grown] ?? rows.at(-1))?.condition) || 0;
    this.__progress.value = target ? Math.min(1, process / target) : 0;
    this.__labProcess.text = `${digits(Math.min(process, target))} / ${digits(target)}`;
    this.stages.array = rows.map((row) => row.line());
    this.__warning.visible = isReady(this.data.content.steps!(this.data)[0]);
  }
}
