import { showLook } from '#game/ui/buttonLooks';
import type { SceneName } from '#game/ui/scenery';
import { GodIslandRenderUI } from '#layouts/godislandui/GodIslandRenderUI';

/** A land, as a window of lands shows it. Its lines may have colours. */
export interface Land {
  scene: SceneName;
  name: string;
  /** What opens it, or what is told of it; then a single line; then who lives there. */
  words: string;
  line?: string;
  living?: string;
  label: string;
  isClosed?: boolean;
  waits?: boolean;
  /** The player's way: the one golden button, even if nothing waits there. */
  isNext?: boolean;
  press(): void;
}

export class GodIslandRender extends GodIslandRenderUI<Land> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => this.dataSource.press());
  }

  override draw(): void {
    super.draw();
    const { scene, name, words, line = '', living = '', label, isClosed = false, waits = false, isNext = false } = this.dataSource;
    this.__imgPlace.skin = `scene/${scene}.jpg`;
    this.__labName.text = name;
    this.__labCon.innerHTML = words;
    this.__labFly.innerHTML = line;
    this.__labLive.text = living;
    this.__btn.label = label;
    this.__btn.gray = isClosed;
    this.__tisp.visible = waits;
    showLook(this.__btn, isNext ? 'gold' : 'quiet');
  }
}
