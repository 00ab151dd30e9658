import { Graphics } from '#engine/Graphics';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { Logics } from '../Logics';

const TOP = -90;

/** Darkens a skill's button while the skill cools down, less and less from the top on, with the seconds left. */
export class SkillSweep extends Sprite {
  /** What is left, 1 to 0. */
  private left = 0;
  private seconds = 0;
  private tween: Tween | null = null;
  private readonly number = this.addChild(new Label());

  constructor() {
    super();
    this.mouseEnabled = this.visible = false;
    Object.assign(this.number, { align: 'center', bold: true, color: '#fff4de', stroke: 4, strokeColor: '#0b0e14' });
  }

  /** Shows what the skill still has to wait; nothing when it is ready. */
  show(skillId: number): void {
    const ms = (skillId && Logics.magicLogic.getCD(skillId)) || 0;
    this.stop();
    if (ms <= 0) return;
    this.visible = true;
    this.left = 1;
    this.number.fontSize = Math.round(this.height * 0.3);
    this.number.width = this.width;
    this.number.y = Math.round(this.height * 0.31);
    this.tween = Tween.to(this, { left: 0 }, ms, null, () => this.stop(), 0, () => this.draw(ms));
    this.draw(ms);
  }

  stop(): void {
    this.tween?.clear();
    this.tween = null;
    this.visible = false;
  }

  protected override onDisable(): void {
    this.stop();
    super.onDisable();
  }

  private draw(ms: number): void {
    const { width, height } = this;
    Graphics.of(this).clear().drawPie(width / 2, height / 2, width / 2, TOP + 360 * (1 - this.left), TOP + 360, '#0b0e14', 0.7);
    const seconds = Math.ceil((ms * this.left) / 1000);
    if (seconds !== this.seconds) this.number.text = this.seconds = seconds;
  }
}
