import { Events, type PointerEvent } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { EmotionViewUI } from '#layouts/message/EmotionViewUI';
import { EMOTION_COLUMNS, EMOTION_ROWS, emotionCode } from '../emotions';

const CELL = 28;
const GAP = 6;
/** For fingers. */
const PHONE_SCALE = 1.9;

/** The grid of emotions over a chat input. Raises "change" with the code of the one that was chosen; any press closes it. */
export class EmotionView extends EmotionViewUI {
  /** The cell last under the pointer. */
  row = 0;
  col = 0;
  private readonly _hlbox = this.addChildAt(new Sprite(), this.getChildIndex(this.__grid));
  private button: Sprite | null = null;

  constructor() {
    super();
    if (stage.onMobile) this.scale = PHONE_SCALE;
    Graphics.of(this._hlbox).drawRect(0, 0, CELL, CELL, '#ffffff', 0.8);
    this._hlbox.visible = false;
  }

  /** Opens above a button of a screen, or closes. */
  toggle(screen: Sprite, button: Sprite): void {
    if (this.parent) return void this.removeSelf();
    this.button = button;
    screen.addChild(this);
    const corner = screen.globalToLocal({ x: 0, y: 0 });
    const far = screen.globalToLocal({ x: stage.width, y: stage.height });
    const { x, y } = screen.globalToLocal(button.localToGlobal({ x: 0, y: 0 }));
    // Left of the button a list may lie over it.
    this.pos(Math.max(corner.x, Math.min(x, far.x - this.width * this.scale)), Math.max(corner.y, y - this.height * this.scale - GAP));
  }

  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__grid, Events.mouseMove, this.track);
    this.onClick(this.__grid, (press) => {
      this.track(press);
      this.removeSelf();
      this.event(Events.change, emotionCode(this.row, this.col));
    });
    this.hear(stage, Events.mouseDown, ({ target }: PointerEvent) => {
      // The button closes it by itself.
      if (!this.contains(target) && !this.button?.contains(target)) this.removeSelf();
    });
  }

  private track({ stageX, stageY }: PointerEvent): void {
    const { x, y } = this.__grid.globalToLocal({ x: stageX, y: stageY });
    this.col = Math.max(0, Math.min(EMOTION_COLUMNS - 1, Math.floor(x / CELL)));
    this.row = Math.max(0, Math.min(EMOTION_ROWS - 1, Math.floor(y / CELL)));
    this._hlbox.visible = true;
    this._hlbox.pos(this.__grid.x + CELL * this.col, this.__grid.y + CELL * this.row);
  }
}
