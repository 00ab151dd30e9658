/*
 * Plays the opening of one function: its name and icon over a 3D scene with two effects. The id
 * must be given through show before the view is added, because enabling reads it for the name, the
 * icon and the flight. The callback handed to the flight removes the view, and disabling stops the
 * flight and destroys the effects.
 */
import type { Picture } from '#engine/Picture';
import { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { Distribute3DViewUI } from '#layouts/distribute/Distribute3DViewUI';
import { functionTable } from './functionTable';
import { OpeningFlight } from './OpeningFlight';

const LIGHT = 'ui_gongneng_faguang_jin';
const BURST = 'ui_gongneng_shengji';

/** The show of a function that has opened, with its icon in a light. */
export class Distribute3DView extends Distribute3DViewUI {
  override _type = 'icon';
  private functionId = 0;
  private readonly scene3D = new UIScene3D();
  private effects: Effect[] = [];
  private readonly flight = new OpeningFlight(this, () => this.removeSelf());

  constructor() {
    super();
    this.scene3D.updateViewport(this.width, this.height);
    // At index 0 the scene lies beneath the view's other children, so the effects do not cover
    // them.
    this.addChildAt(this.scene3D, 0);
  }

  /** Tells what to show as soon as it is added. It leaves by itself. */
  show(functionId: number): void {
    this.functionId = functionId;
  }

  protected override onEnable(): void {
    super.onEnable();
    Common.layoutMgr.register(this);
    // An id without a row leaves the name empty.
    this.__name.innerHTML = functionTable.row(this.functionId)?.name ?? '';
    this.setIconSkin(this.functionId);
    this.effects = [LIGHT, BURST].map((name) => {
      const effect = new Effect();
      effect.reload(name);
      this.scene3D.addChild3D(effect.mesh);
      effect.position = { x: 0, y: 0.2, z: 0 };
      return effect;
    });
    this.flight.start(this.functionId);
  }

  protected override onDisable(): void {
    super.onDisable();
    this.flight.stop();
    for (const effect of this.effects) effect.destroy();
    // Each enabling builds new effects, so no destroyed one is kept.
    this.effects = [];
    Common.layoutMgr.unregister(this);
  }

  override updateIconTxture(texture: Picture): void {
    this.__icon.skin = texture.url;
  }
}
