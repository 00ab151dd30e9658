import type { LoadTask } from '#core/LoadTask';
import type { Session } from '#core/Session';
import { Events } from '#engine/Events';
import { type AnyFunction } from '#engine/Handler';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ProgressViewUI } from '#layouts/loading/ProgressViewUI';

/**
 * Covers the world while a load runs that cannot be played through. Windows and the main screen stay in use: the player who goes
 * on by himself comes to another map while one is at work there.
 */
export class ProgressView extends ProgressViewUI {
  private session: Session | null = null;
  /** Where the journey goes. */
  private place = '';

  constructor() {
    super();
    this.mouseThrough = false;
  }

  /** Calls `callback` on the caller once all of the session has loaded. `leave` says when it has done its part after that. */
  show(session: Session, caller: object | null, callback: AnyFunction | null, leave = (gone: () => void): void => gone(), place = ''): void {
    this.session?.offAllCaller(this);
    this.session = session;
    this.place = place;
    session.on(Events.progress, this, this.setProgress);
    session.on(Events.error, this, (task: LoadTask) => session.skip(task));
    session.on(Events.complete, this, () => {
      session.offAllCaller(this);
      this.session = null;
      callback?.call(caller, session as never);
      leave(() => {
        // It may cover the next load already.
        if (!this.session) this.removeSelf();
      });
    });
    // Given up, or done for whoever began it.
    session.on(Events.close, this, () => {
      this.session = null;
      this.removeSelf();
    });
    this.setProgress(session.getProgress());
    if (!this.parent) stage.addChildAt(this, stage.getChildIndex(Game.uiSprite));
  }

  protected override onEnable(): void {
    super.onEnable();
    this.layOut();
    stage.on(Events.resize, this, this.layOut);
  }

  protected override onDisable(): void {
    super.onDisable();
    stage.off(Events.resize, this, this.layOut);
  }

  private setProgress(part: number): void {
    this.__bar.value = part;
    this.__text.text = `${this.place ? `Đang tới ${this.place}` : 'Đang chuyển cảnh'}, ${Math.round(part * 100)}%`;
  }

  private layOut(): void {
    const { width, height } = stage;
    const { __box: box, __veil: veil } = this;
    this.size(width, height);
    veil.size(width, height);
    box.scale = Common.GLOBAL_UI_SCALE;
    box.pos(Math.floor((width - box.width * box.scaleX) / 2), Math.floor((height - box.height * box.scaleY) / 2));
  }
}
