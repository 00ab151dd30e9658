import { Sprite } from '#engine/Sprite';
import { Game } from '#game/Game';

/** A layer of the main screen, always as large as the screen, through which one can press. */
export class ScreenLayer extends Sprite {
  constructor() {
    super();
    this.mouseThrough = true;
  }

  protected override measureWidth(): number { return Game.scaleWidth; }
  protected override measureHeight(): number { return Game.scaleHeight; }
}
