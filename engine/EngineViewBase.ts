import type { AnyFunction } from './Handler';
import { View } from './View';

/** A list of resources that a view loads when it is shown: kind 2 a picture, 3 an atlas, 5 a kit package. */
export interface ViewLoadList {
  readonly length: number;
  addLoad(kind: number, name: string): void;
  startLoad(caller?: object | null, each?: AnyFunction | null, all?: AnyFunction | null): void;
  /** Releases what was loaded; with `clearRes` the entries go too. */
  destroy(clearRes?: boolean): void;
}

/**
 * A view with resources of its own: it lists them in `_hideLoadUI`, they load at each show and are released at each hide,
 * and `onConstruct` runs when all have come.
 */
export class EngineViewBase extends View {
  /** The class of the load lists; the launcher puts its own here at start. */
  static loadListClass: (new () => ViewLoadList) | null = null;

  protected _loadUI: ViewLoadList | null = null;
  protected _hideLoadComplete = false;
  /** Release the resources at each hide and load them again at the next show. */
  protected _destroyRes = true;
  protected _isPopup = false;
  /** Counts the loads, so that a late answer to an earlier one does nothing. */
  private loadRun = 0;

  /** True while the view sits in a parent, once it has been shown. */
  get isPopup(): boolean {
    return this._isPopup && this.parent !== null;
  }

  get _hideLoadUI(): ViewLoadList {
    return (this._loadUI ??= new (EngineViewBase.loadListClass ?? NoLoadList)());
  }

  addLoad(kind: number, name: string): void {
    this._hideLoadUI.addLoad(kind, name);
  }

  protected override onEnable(): void {
    super.onEnable();
    this._isPopup = true;
    this.startLoad();
  }

  protected override onDisable(): void {
    super.onDisable();
    this.destroyLoad();
  }

  override destroy(destroyChildren = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChildren);
    this.destroyLoad(true);
  }

  startLoad(): void {
    const list = this._loadUI;
    if (!list?.length) {
      this._hideLoadComplete = true;
      return;
    }
    if (this._hideLoadComplete && !this._destroyRes) return;
    this._hideLoadComplete = false;
    const run = ++this.loadRun;
    list.startLoad(
      this,
      (loaded: unknown) => { if (run === this.loadRun) this.hide_loadSingleComplete(loaded); },
      () => { if (run === this.loadRun) this.hide_loadTotalComplete(); },
    );
  }

  destroyLoad(clearRes = false): void {
    if (!this._destroyRes && !clearRes) return;
    this.loadRun += 1;
    this._loadUI?.destroy(clearRes);
    if (clearRes) this._loadUI = null;
  }

  hide_loadSingleComplete(_loaded: unknown): void {}

  hide_loadTotalComplete(): void {
    this._hideLoadComplete = true;
    this.checkConstruct();
  }

  checkConstruct(): void {
    if (this._hideLoadComplete) this.onConstruct();
  }

  /** Build here what needs the view's own resources. */
  protected onConstruct(): void {}
}

/** Stands in until the launcher has installed a loader: nothing is fetched, everything counts as missing. */
class NoLoadList implements ViewLoadList {
  length = 0;
  addLoad(): void { this.length += 1; }
  startLoad(): void {}
  destroy(clearRes?: boolean): void { if (clearRes) this.length = 0; }
}
