import { View } from '#engine/View';
import { Logics } from '#game/Logics';

/** A persistent view of the main screen. */
export interface MainView extends View {
  readonly isPopup: boolean;
  /** 1: takes the place of any other view of that kind. */
  viewType: number;
}

export type ViewClass<T extends MainView = MainView> = new () => T;

/** Keeps the views that stand on the main screen beside the dialogs, one of each class. */
export class ViewManager {
  private readonly views = new Map<ViewClass, MainView>();

  /** The view of that class, shown. */
  showView<T extends MainView>(cls: ViewClass<T>): T {
    let view = this.get(cls) as T | undefined;
    if (view?.isPopup) return view;
    if (!view) {
      view = new cls();
      if (!(view instanceof View) || view.viewType === undefined) throw new Error('view must extends ViewBase!');
      this.views.set(cls, view);
    }
    if (view.viewType === 1) {
      for (const other of [...this.views.values()]) if (other !== view && other.viewType === 1) this.removeView(other);
    }
    Logics.mainScreenLogic.addViewClean(view);
    return view;
  }

  /** Takes a view off the screen; one that destroys itself at closing is forgotten. */
  removeView(which: ViewClass | MainView): void {
    const view = typeof which === 'function' ? this.get(which) : which;
    if (!view) return;
    view.removeSelf();
    if (!view.autoDestroyAtClosed) return;
    this.views.delete(view.constructor as ViewClass);
    view.destroy();
  }

  hasShow(cls: ViewClass): boolean {
    return this.get(cls)?.isPopup === true;
  }

  private get(cls: ViewClass): MainView | undefined {
    const view = this.views.get(cls);
    if (!view?.destroyed) return view;
    this.views.delete(cls);
    return undefined;
  }
}
