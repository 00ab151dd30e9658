import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import { Game } from '#game/Game';
import { ViewBase } from '#game/ui/ViewBase';
import { darken } from '#game/ui/darken';

const LIGHT = 'ui_shanhaidalu';
const SIZE = 2;
/** If its light does not come, nobody waits longer. */
const LONGEST_MS = 5000;

/** The light that opens the mountain sea: it fills the screen, and no press gets past it. */
export class ShanHaiEffectView extends ViewBase {
  /** It has played. */
  done = (): void => {};

  protected override onEnable(): void {
    super.onEnable();
    const dark = darken(this);
    const scene = new UIScene3D();
    const effect = new Effect();
    const place = (): void => scene.updateViewport(Game.scaleWidth, Game.scaleHeight);
    place();
    this.addChild(scene);
    effect.reload(LIGHT);
    effect.scale = SIZE;
    scene.addChild3D(effect.mesh);
    effect.once(Events.complete, this, () => this.done());
    this.after(LONGEST_MS, () => this.done());
    stage.on(Events.resize, this, place);
    this.whileShown(() => {
      stage.off(Events.resize, this, place);
      effect.destroy();
      scene.destroy();
      dark.destroy();
    });
  }
}
