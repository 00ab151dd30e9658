import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import type { Picture } from '#engine/Picture';
import type { SkillRow } from '#game/data/skills';
import { SkillUtils } from '#game/fight/SkillUtils';
import { RenderBase } from './RenderBase';

/** The cell that shows a skill. */
export class SkillIconRender extends RenderBase {
  override _type = 'skill';
  private readonly frame = this.addChild(new Image());
  readonly __icon = this.addChild(new Image());
  readonly __lock = this.addChild(new Image());

  constructor() {
    super();
    this.size(64, 64);
    this.mouseEnabled = true;
    this.frame.skin = 'common/img_ggdk_skill.png';
    this.__lock.skin = 'common/img_ggqp_suo_s.png';
    this.__lock.size(32, 32).visible = false;
  }

  override draw(): void {
    super.draw();
    const { width, height } = this;
    this.frame.size(width, height);
    this.__icon.skin = '';
    this.__lock.visible = Boolean((this.dataSource?.data as { isLock?: boolean } | undefined)?.isLock);
    this.__lock.pos((width - this.__lock.width) / 2, (height - this.__lock.height) / 2);
    this.setIconSkin(this.row?.rid ?? 0);
  }

  /** The record's skill: given itself, by its id, or by its type. */
  private get row(): SkillRow | undefined {
    const { id = 0, data } = this.dataSource ?? {};
    return (data as { skill?: SkillRow } | undefined)?.skill ?? (id ? (SkillUtils.getSkillById(id) ?? SkillUtils.getSkillByType(id)) : undefined);
  }

  override updateIconTxture(texture: Picture): void {
    const side = Math.round(this.width * 0.76);
    this.__icon.skin = texture.url;
    this.__icon.size(side, side).pos((this.width - side) / 2, (this.height - side) / 2);
  }
}
REG('code/game/modules/skill/ui/SkillIconRender', SkillIconRender);
REG('SkillIconRender', SkillIconRender);
