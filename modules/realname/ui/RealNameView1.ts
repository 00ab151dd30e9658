import { Events } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { type NextStep, RealNameKind } from '#game/player/RealName';
import { RealNameView1UI } from '#layouts/realname/RealNameView1UI';

/** A notice with the way to the channel's verification page, or a cover that nobody gets past. */
export class RealNameView1 extends RealNameView1UI {
  /** One of `RealNameKind`, set before the view is shown. */
  type = 0;

  protected override onEnable(): void {
    super.onEnable();
    const isCover = this.type === RealNameKind.cover;
    Common.layoutMgr.register(this);
    this.__btn.visible = !isCover;
    this.__text.height = isCover ? 140 : 90;
    this.__text.innerHTML = isCover ? StringTable.minorsMayNotPlayNow : StringTable.proveIdentity;
    const { realName } = Logics.playerLogic;
    let next: NextStep | undefined;
    this.onClick(this.__btn, () => {
      if (next) return next.press();
      next = realName.openChannelPage();
      if (!next) return;
      this.__text.innerHTML = next.text;
      this.__btn.label = next.label;
    });
    if (isCover) this.coverScreen();
  }

  /** Catches whatever the player presses, keys too. */
  private coverScreen(): void {
    const cover = new Sprite();
    cover.mouseThrough = false;
    const paint = (): void => {
      // The layer may be scaled.
      const { x, y } = Game.uiTopSprite.globalToLocal({ x: stage.width, y: stage.height });
      cover.size(x, y);
      Graphics.of(cover).clear().drawRect(0, 0, x, y, '#000000', 0.4);
    };
    paint();
    Game.uiTopSprite.addChildAt(cover, 0);
    Common.hotKeyMgr.disableAll();
    this.hear(stage, Events.resize, paint);
    this.whileShown(() => {
      cover.destroy();
      Common.hotKeyMgr.enableAll();
    });
  }
}
