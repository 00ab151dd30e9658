import type { Point } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { FlyYuanbaoDialogUI } from '#layouts/common/FlyYuanbaoDialogUI';
import { FlyYuanbao } from './FlyYuanbao';

/** Where coins start: the middle of the dialog, and how far around it. */
export const MIDDLE: Readonly<Point> = { x: 250, y: 219 };
const SPREAD = 200;
const SPEED = 500;

/** Of the purses on the player's plate. */
const PURSE_Y = 16;

/** Money that the player gained, as the dialog's `data`, flies into its purse. It is only looked at: clicks go through. */
export abstract class FlyCoinsBase extends FlyYuanbaoDialogUI<number> {
  override _closeOther = false;
  override isModal = false;
  override _isneedEffect = false;
  private stopWaiting: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    this.showGain(this.data);
  }

  /** More was gained while the first still flies. */
  reOpen(): void {
    this.showGain(this.data);
  }

  protected abstract showGain(gain: number): void;

  protected closeIn(ms: number): void {
    this.stopWaiting?.();
    this.stopWaiting = this.after(ms, () => this.close());
  }

  /** Sends so many coins, one after the other, to the purse at a place of the player panel. */
  protected flyCoins(picture: string, count: number, purseX: number): void {
    const target = this.pursePoint(purseX);
    for (let i = 0; i < count; i++) this.after(i, () => this.flyCoin(picture, target));
  }

  /** In the units of the dialog; without the panel that point of the screen. */
  private pursePoint(x: number): Point {
    const panel = Logics.profileLogic.infoView;
    const scale = Common.GLOBAL_UI_SCALE;
    return this.globalToLocal(panel ? panel.localToGlobal({ x, y: PURSE_Y }) : { x: x * scale, y: PURSE_Y * scale });
  }

  private flyCoin(picture: string, target: Readonly<Point>): void {
    const coin = FlyYuanbao.request();
    coin.sourceUrl = picture;
    this.addChildAt(coin, 0);
    coin.pos(MIDDLE.x + spread(), MIDDLE.y + spread());
    coin.flyTo(target.x, target.y, (coin.x + target.x) / 2 + spread(), (coin.y + target.y) / 2 + spread(500), SPEED);
  }
}

const spread = (by = SPREAD): number => by * (2 * Math.random() - 1);
