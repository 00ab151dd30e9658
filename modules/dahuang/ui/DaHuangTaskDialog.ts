/*
 * Shows the kill tasks as prize lines. The dialog takes them from the module when it is enabled
 * and again on each refresh event; a line lets its base draw first, then sets its words as HTML.
 */
import { PrizeLineRender } from '#game/boss/ui/KillPrizesBase';
import { DaHuangTaskDialogUI } from '#layouts/dahuang/DaHuangTaskDialogUI';
import { DaHuangEName, daHuangModule } from '../DaHuangModule';

/** The tasks of felling bosses and guards in the wilderness. */
export class DaHuangTaskDialog extends DaHuangTaskDialogUI {
  override _closeOther = false;
  private readonly tasks = this.__list.of(DaHuangTaskRender);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.tasks.release());
    this.listen(DaHuangEName.refreshUi, this.fill);
    this.fill();
  }

  private fill(): void { this.tasks.array = daHuangModule.taskLines(); }
}

export class DaHuangTaskRender extends PrizeLineRender {
  override draw(): void {
    super.draw();
    this.__labDesc.innerHTML = this.dataSource.words;
  }
}
