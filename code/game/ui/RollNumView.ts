import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { RollNumSprite } from './RollNumSprite';
import './screenServices';

/** A number whose digits roll up one after another, the last first. */
export class RollNumView extends EngineViewBase {
  altas = 'powerupdate';
  prefix = 'number_04_';
  /** Gap between digits. */
  spacex = 30;
  /** How long a digit rolls, and how long after it the next one begins. */
  rollMs = 300;
  nextMs = 100;
  /** Runs when the whole number stands still. */
  rolled: (() => void) | undefined;
  _vectorNums: RollNumSprite[] = [];
  _nums: number[] = [];
  _setNumTimer = -1;
  private _text = '';

  get text(): string { return this._text; }
  set text(value: string | number) {
    const text = String(value ?? '');
    if (!text) return;
    this._text = text;
    this._nums = [...text].map((letter) => Number(letter) || 0);
    while (this._vectorNums.length < text.length) this._vectorNums.push(this.addChild(new RollNumSprite(this.altas, this.prefix)));
    while (this._vectorNums.length > text.length) this._vectorNums.pop()!.destroy();
    this.begin();
    // The first number may be there before its pictures: it rolls when they can be seen.
    if (!this._vectorNums[0].height) this._vectorNums[0].picture0.once(Events.change, this, this.begin);
  }

  private begin(): void {
    Common.timMgr.clearTask(this._setNumTimer);
    this.arrange();
    this.roll(this._vectorNums.length - 1);
  }

  private arrange(): void {
    let x = 0;
    for (const digit of this._vectorNums) {
      digit.measure();
      digit.pos(x, 0);
      x += digit.width + this.spacex;
    }
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) {
      Common.timMgr.clearTask(this._setNumTimer);
      this._vectorNums[0]?.picture0.off(Events.change, this, this.begin);
    }
    super.destroy(destroyChildren);
  }

  private roll(index: number): void {
    const clock = Common.timMgr;
    this._vectorNums[index].setTarget(this._nums[index], this.rollMs);
    this._setNumTimer = index > 0 ? clock.setTimeout(this, this.roll, this.nextMs, index - 1) : clock.setTimeout(this, this.end, this.rollMs);
  }

  private end(): void {
    this._setNumTimer = -1;
    this.rolled?.();
  }
}
