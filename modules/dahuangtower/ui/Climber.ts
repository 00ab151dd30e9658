import { listOf } from '#engine/counts';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { EnumAction } from '#game/actors/EnumAction';
import { ownRole, Showcase } from '#game/looks/Showcase';

const SIZE = 0.35;
const STEP_MS = 600;
/** Steps go two to the right and two to the left. */
function facing(step: number): number { return Math.ceil(step / 2) % 2 ? 90 : -90; }

/** Where the climber begins, and the steps of the stairs behind: two on each, then he turns. They grow narrower towards the gate. */
const points: readonly (readonly [x: number, y: number])[] = [[379, 454], ...listOf(12, (i): [number, number] => {
  const stair = Math.floor(i / 2);
  return [489 + ((facing(i + 1) > 0) === (i % 2 > 0) ? 1 : -1) * (110 - 11 * stair), 450 - 27 * stair];
})];
export const TOP_STEP = points.length - 1;

/** The player on his way up the picture of the road. */
export class Climber {
  private readonly showcase: Showcase;
  private step = 0;
  private target = 0;
  private passedMs = 0;

  constructor(scene: UIScene3D | undefined) {
    this.showcase = new Showcase(scene, ...points[0], SIZE);
  }

  /** Puts the climber on a step at once. */
  stand(step: number): void {
    this.step = this.target = step;
    this.showcase.show(ownRole);
    this.place(step, EnumAction.ACTION_STAND);
  }

  /** Lets the climber run there; from the top he begins anew below. */
  climb(step: number): void {
    if (step === this.target) return;
    if (step < this.step) this.step = 0;
    this.target = step;
    this.passedMs = 0;
  }

  tick(ms: number): void {
    if (this.step === this.target) return;
    this.passedMs += ms;
    if (this.passedMs >= STEP_MS) {
      this.passedMs = 0;
      this.step += 1;
    }
    this.place(this.step + this.passedMs / STEP_MS, this.step === this.target ? EnumAction.ACTION_STAND : EnumAction.ACTION_RUN);
  }

  clear(): void { this.showcase.clear(); }

  private place(at: number, action: string): void {
    const from = Math.floor(at);
    const [[x, y], [nextX, nextY]] = [points[from], points[Math.min(from + 1, TOP_STEP)]];
    const share = at - from;
    this.showcase.move(x + share * (nextX - x), y + share * (nextY - y), facing(Math.ceil(at)), action);
  }
}
