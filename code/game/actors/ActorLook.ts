/*
 * Keeps an actor's look apart from its model, so that values can be set before a model is there
 * and carry over to the next one. Apart from shine and highlight, which are only stored, a setter
 * stores its value first and then passes it to the present model, if there is one. For a model
 * that comes later, applyLook hands over the kept values in one go. resetLook puts part of them
 * back to their defaults by way of the same setters.
 */
import { EventDispatcher } from '#engine/EventDispatcher';
import type { ModelInstance } from '#engine/world/ModelInstance';
import { ActorColor, type Color4 } from './ActorColor';
import type { ActorTexture } from './ActorParts';

/** The colours, lights and textures of an actor: kept here, and given to each model that it gets. */
export abstract class ActorLook extends EventDispatcher {
  /**
   * Null while there is no model. Assigning it sends nothing by itself: applyLook has to follow,
   * or the new model goes without the values set before.
   */
  protected _mesh: ModelInstance | null = null;

  private _alpha = 1;
  private _gray = false;
  private _albedoColor: Color4 = [1, 1, 1, 1];
  private _albedoIntensity = 1.2;
  private _shininess = 0.1;
  private _alphaTestValue = 0.5;
  private _specularColor: Color4 = ActorColor.SpecularColor;
  private _flowAlbedoTexture: ActorTexture = null;
  private _flowMaskTexture: ActorTexture = null;
  private _addTexture: ActorTexture = null;
  private _flowSpeed = 0;
  private _outlineColor: Color4 | null = null;
  private _outlineWidth = 0;
  private _planarShadow = false;
  private _outlineLightness = 1;

  get alpha(): number { return this._alpha; }
  set alpha(value: number) {
    this._alpha = value;
    // With no model, or a model without a material, the value just waits in its field for
    // applyLook.
    if (this._mesh?.material) this._mesh.material.alpha = value;
  }

  get gray(): boolean { return this._gray; }
  set gray(value: boolean) {
    this._gray = value;
    if (this._mesh?.material) this._mesh.material.gray = value;
  }

  get albedoColor(): Color4 { return this._albedoColor; }
  /**
   * Null means white, so the getter has a colour to give in any case. Only the first three parts
   * reach the material: ActorColor.GREEN becomes setTint(0.2, 0.6, 0.2), and its fourth part is
   * left out.
   */
  set albedoColor(value: Color4 | null) {
    this._albedoColor = value ?? [1, 1, 1, 1];
    this._mesh?.material?.setTint(this._albedoColor[0], this._albedoColor[1], this._albedoColor[2]);
  }

  get albedoIntensity(): number { return this._albedoIntensity; }
  set albedoIntensity(value: number) {
    this._albedoIntensity = value;
    if (this._mesh?.material) this._mesh.material.albedoIntensity = value;
  }

  /** Figures carry their light painted on, so shine and highlight are kept but show only on lit models. */
  get specularColor(): Color4 { return this._specularColor; }
  set specularColor(value: Color4) { this._specularColor = value; }
  get shininess(): number { return this._shininess; }
  set shininess(value: number) { this._shininess = value; }

  get alphaTestValue(): number { return this._alphaTestValue; }
  set alphaTestValue(value: number) {
    this._alphaTestValue = value;
    if (this._mesh?.material) this._mesh.material.alphaTestValue = value;
  }

  get outlineColor(): Color4 | null { return this._outlineColor; }
  set outlineColor(value: Color4 | null) {
    this._outlineColor = value;
    this.applyOutline();
  }

  get outlineWidth(): number { return this._outlineWidth; }
  set outlineWidth(value: number) {
    this._outlineWidth = value;
    this.applyOutline();
  }

  get outlineLightness(): number { return this._outlineLightness; }
  set outlineLightness(value: number) {
    this._outlineLightness = value;
    this.applyOutline();
  }

  /**
   * The model takes width, colour and lightness in one call, so a change of one sends all three
   * again. Unlike the material's values, this needs only a model.
   */
  private applyOutline(): void {
    this._mesh?.setOutline(this._outlineWidth, this._outlineColor, this._outlineLightness);
  }

  /** Besides the round shadow of all, one in its own shape. */
  get planarShadow(): boolean { return this._planarShadow; }
  set planarShadow(value: boolean) {
    this._planarShadow = value;
    this._mesh?.setPlanarShadow(value);
  }

  get flowAlbedoTexture(): ActorTexture { return this._flowAlbedoTexture; }
  set flowAlbedoTexture(value: ActorTexture) {
    this._flowAlbedoTexture = value;
    if (this._mesh?.material) this._mesh.material.flowAlbedoTexture = value;
  }

  get flowMaskTexture(): ActorTexture { return this._flowMaskTexture; }
  set flowMaskTexture(value: ActorTexture) {
    this._flowMaskTexture = value;
    if (this._mesh?.material) this._mesh.material.flowMaskTexture = value;
  }

  get addTexture(): ActorTexture { return this._addTexture; }
  set addTexture(value: ActorTexture) {
    this._addTexture = value;
    if (this._mesh?.material) this._mesh.material.addTexture = value;
  }

  get flowSpeed(): number { return this._flowSpeed; }
  set flowSpeed(value: number) {
    this._flowSpeed = value;
    if (this._mesh?.material) this._mesh.material.flowSpeed = value;
  }

  /** Gives the present model everything. */
  protected applyLook(): void {
    const material = this._mesh?.material;
    // Without a material nothing is handed over, not even outline and shadow, which go to the
    // model itself.
    if (!material) return;
    material.wear(this);
    material.setTint(this._albedoColor[0], this._albedoColor[1], this._albedoColor[2]);
    this.applyOutline();
    // The model can't be null here, since the material was reached through it.
    this._mesh!.setPlanarShadow(this._planarShadow);
  }

  /**
   * Going through the setters changes a present model together with the kept values. Intensity,
   * shininess, alpha test value, outline width and lightness, and flow speed stay as they are.
   */
  protected resetLook(): void {
    this.alpha = 1;
    this.gray = false;
    this.albedoColor = null;
    this.specularColor = ActorColor.SpecularColor;
    this.outlineColor = null;
    this.planarShadow = false;
    this.flowAlbedoTexture = null;
    this.flowMaskTexture = null;
    this.addTexture = null;
  }
}
