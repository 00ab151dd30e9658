import type { UIScene3D } from '#engine/world/UIScene3D';
import { EnumAction } from '#game/actors/EnumAction';
import { ownRole, Showcase } from '#game/looks/Showcase';

const SIZE = 0.35;
const STEP_MS = 600;
/** Where he begins, and the steps above: two on each ledge, then he turns. */
const points: readonly (readonly [x: number, y: number])[] = [
  [330, 410], [430, 410], [530, 410], [550, 356], [350, 356], [330, 302], [530, 302], [550, 248], [350, 248], [330, 194], [530, 194], [550, 140], [350, 140],
];
export const TOP_STEP = points.length - 1;

/** Steps go two to the right and two to the left. */
export const facing = (step: number): number => (Math.ceil(step / 2) % 2 ? 90 : -90);

/** The player on his way up the picture of the road. */
export class Climber {
  private readonly showcase: Showcase;
  private step = 0;
  private target = 0;
  private passedMs = 0;

  constructor(scene: UIScene3D | undefined) {
    this.showcase = new Showcase(scene, ...points[0], SIZE);
  }

  /** Puts him on a step at once. */
  stand(step: number): void {
    this.step = this.target = step;
    this.showcase.show(ownRole);
    this.place(step, EnumAction.ACTION_STAND);
  }

  /** Lets him run there; from the top he begins anew below. */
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
