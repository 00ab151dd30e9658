import { assign } from '#engine/assign';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { SkillIconRender } from './SkillIconRender';

/** How the screens of the beasts want a skill shown; they write it into either free field of the record. */
interface SkillFlags {
  isHit?: boolean;
  isDisable?: boolean;
  isShowWarning?: boolean;
  hideLevelTxt?: boolean;
  skillLevel?: number;
  skillLev?: number;
}

/** The skill cell of beasts and gear sets: grey until learned, framed while chosen, with its level. */
export class GodAnmSkillRender extends SkillIconRender {
  private readonly chosen = this.addChild(new Image());
  private readonly dot = this.addChild(new Image());
  private readonly level = this.addChild(new Label());

  constructor() {
    super();
    assign(this.chosen, { skin: 'common/img_ggqp_xzk.png', visible: false });
    assign(this.dot, { skin: 'commonuncompress/img_ggqp_hd.png', visible: false });
    assign(this.level, { fontSize: 14, weight: 600, align: 'center', stroke: 1.5 });
  }

  override draw(): void {
    super.draw();
    const { width, height, chosen, dot, level, dataSource } = this;
    const { isHit, isDisable, isShowWarning, hideLevelTxt, skillLevel, skillLev } = {
      ...(dataSource?.data as SkillFlags),
      ...(dataSource?.param2 as SkillFlags),
    };
    this.gray = isDisable ?? dataSource?.isDisable ?? false;
    chosen.visible = isHit ?? false;
    chosen.pos(-6, -6).size(width + 12, height + 12);
    dot.visible = isShowWarning ?? false;
    dot.pos(width - 18, -4);
    level.text = hideLevelTxt ? '' : (skillLevel ?? skillLev ?? '') || '';
    level.pos(0, height - 20).width = width;
  }
}
REG('code/game/modules/godanimal/ui/GodAnmSkillRender', GodAnmSkillRender);
REG('GodAnmSkillRender', GodAnmSkillRender);
