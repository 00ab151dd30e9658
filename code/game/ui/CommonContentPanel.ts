import { EngineViewBase } from '#engine/EngineViewBase';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import './screenServices';

/** How much lower than usual a page of an activity looks into the window's 3D scene. */
const SCENE_TILT = 12;

/**
 * Base of the pages that an activity hub shows: fills itself from the activity's record, and again with each change of it.
 * `State` is what the record holds besides, by its content type.
 */
export class CommonContentPanel<State = object> extends EngineViewBase {
  /** The function that the activity belongs to. */
  _funID = 0;
  /** The tab of its own that it is to begin with, from 0. */
  part: number | undefined;
  #record: (CommonActivityMainData & State) | undefined;
  #endHearing: (() => void) | undefined;
  #scene: UIScene3D | null = null;
  #isTilted = false;

  /** Two activities of one kind share a page: it then follows the other one. */
  get data(): CommonActivityMainData & State {
    return this.#record!;
  }

  set data(record: CommonActivityMainData & State) {
    this.#record = record;
    this._funID = record.fun;
    if (this.isPopup) this.#follow();
  }

  get scene3D(): UIScene3D | null {
    return this.#scene;
  }

  set scene3D(scene: UIScene3D | null) {
    if (scene === this.#scene) return;
    this.#tilt(false);
    this.#scene = scene;
    this.#tilt(this.isPopup);
  }

  /** Draws everything from the record. */
  updateAll(): void {}

  dataChange(): void {
    if (this.isPopup && this.#record) this.updateAll();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.#tilt(true);
    this.whileShown(() => this.#tilt(false));
    if (this.#record) this.#follow();
  }

  #follow(): void {
    this.#endHearing?.();
    this.#endHearing = this.hear(this.#record!, 'commonMaindataChanged', this.dataChange);
    this.updateAll();
  }

  /** The scene belongs to the window, which gets it back as it was. */
  #tilt(isShown: boolean): void {
    if (!this.#scene || this.#isTilted === isShown) return;
    this.#isTilted = isShown;
    this.#scene.setPosAndRatate({ x: 0, y: isShown ? -SCENE_TILT : SCENE_TILT, z: 0 }, { x: 0, y: 0, z: 0 });
  }
}
