import { assign } from '#engine/assign';
import { type DrawCommand, Graphics } from '#engine/Graphics';
import { Label } from '#engine/Label';
import { Tween } from '#engine/Tween';
import { Logics } from '#game/Logics';
import { ViewBase } from '#game/ui/ViewBase';

const TOP = -90;
/** Finer steps than these nobody sees. */
const STEP = 4;

/** Darkens a skill's button while the skill cools down, less and less from the top on, with the seconds left. */
export class SkillSweep extends ViewBase {
  private type = 0;
  /** What is left, 1 to 0. */
  private left = 0;
  private seconds = 0;
  private turning: Tween | null = null;
  private readonly number = this.addChild(new Label());

  constructor() {
    super();
    this.mouseEnabled = this.visible = false;
    assign(this.number, { align: 'center', bold: true, color: '#fff4de', stroke: 4, strokeColor: '#0b0e14' });
  }

  /** Shows how long skills of a type have to wait, whenever they do; 0 for none. */
  show(type: number): void {
    this.type = type;
    if (this.onStage) this.keepDrawn(this.begin);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.begin);
    this.whileShown(() => this.stop());
  }

  private begin(): void {
    const { type } = this;
    const ms = (type && Logics.magicLogic.getCD(type)) || 0;
    this.stop();
    if (ms <= 0) return;
    this.visible = true;
    // It may be seen when a part of the time is over.
    this.left = Logics.magicLogic.getCDShare(type);
    const whole = ms / this.left;
    this.number.fontSize = Math.round(this.height * 0.3);
    this.number.width = this.width;
    this.number.y = Math.round(this.height * 0.31);
    const { width, height } = this;
    const shade: DrawCommand = { kind: 'pie', x: width / 2, y: height / 2, radius: width / 2, start: TOP, end: TOP + 360, color: '#0b0e14', alpha: 0.7 };
    const graphics = Graphics.of(this).clear();
    graphics.commands.push(shade);
    const draw = (): void => {
      const start = TOP + STEP * Math.round((360 * (1 - this.left)) / STEP);
      if (start !== shade.start) {
        shade.start = start;
        graphics.redraw();
      }
      const seconds = Math.ceil((whole * this.left) / 1000);
      if (seconds !== this.seconds) this.number.text = this.seconds = seconds;
    };
    this.turning = Tween.to(this, { left: 0 }, ms, null, () => this.stop(), 0, draw);
    draw();
  }

  private stop(): void {
    this.turning?.clear();
    this.turning = null;
    this.visible = false;
  }
}
