import { REG } from '#engine/ClassRegistry';
import type { RenderData } from '#game/ui/RenderData';
import { TipsBase } from '../../TipsBase';
import { SkillPreview, PREVIEW } from './SkillPreview';
import { SkillTipsItem, type SkillTipsData } from './SkillTipsItem';

/** What a skill does now, what its next level adds and costs, and a small figure that casts it. */
export class SkillTips extends TipsBase {
  private readonly panel = this.addChild(new SkillTipsItem());
  private readonly preview = new SkillPreview();

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => this.preview.close());
  }

  protected override fill(): void {
    const data = this.record?.data as SkillTipsData | undefined;
    const row = data?.skill;
    if (!row) return this.close();
    const { panel } = this;
    panel.show(data, this._isclick, () => this.close());
    if (row.showeffect) this.preview.show(panel, panel.width, row);
    else this.preview.close();
    const hasPreview = Boolean(row.showeffect);
    panel.height = Math.max(panel.height, hasPreview ? PREVIEW.height : 0);
    panel.layGround(panel.width + (hasPreview ? PREVIEW.width : 0), panel.height);
    this.size(panel.width + (hasPreview ? PREVIEW.width : 0), panel.height);
    this.syncPosition();
  }

  /** The cell's record, named by the content, or a record itself. */
  private get record(): RenderData | undefined {
    const { _content: content, _target: target } = this;
    return (typeof content === 'string' ? (target as unknown as Record<string, unknown> | null)?.[content] : content) as RenderData | undefined;
  }
}
REG('SkillTips', SkillTips);
