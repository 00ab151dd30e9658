/*
 * Draws a tracker line from its data source, with an empty text where content or progress is
 * undefined, and hands a press to the click that the data source carries at that moment.
 */
import type { FeatureLine } from '#game/task/trackerLines';
import { TrovePaperTaskRenderUI } from '#layouts/task/TrovePaperTaskRenderUI';
import { fitLine } from './TaskLineRender';

/** What a feature tells in the tracker. */
export class FeatureTaskRender extends TrovePaperTaskRenderUI<FeatureLine> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => this.dataSource.click());
  }

  override draw(): void {
    super.draw();
    const { name, content = '', progress = '' } = this.dataSource;
    this.__taskname.text = name;
    this.__taskcontent.innerHTML = content;
    fitLine(this);
    this.__taskprogess.innerHTML = progress;
  }
}
