import { assign } from '#engine/assign';
import { Latest } from '#engine/Latest';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { ViewClass } from '#game/managers/ViewManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { MessageBoxButtons, type MessageBoxData, MessageBoxResult } from '#game/ui/ask/MessageBoxData';
import { askMode } from './askMode';
import type { FeatureName, NamedScreen, ScreenOf } from './ScreenName';

/** The feature that delivers the dialogs which belong to nobody. */
const SHARED = 'common';
type Shared = ScreenOf<typeof SHARED>;

/** Opens a dialog that many features share, or one of the game's own that few players need at once. */
export function openShared(name: Shared, data?: unknown): void {
  Common.dlgMgr.openByName(SHARED, name, data);
}

/** Opens such a dialog, or closes it. */
export function toggleShared(name: Shared, data?: unknown): void {
  Common.dlgMgr.openByName(SHARED, name, data, true);
}

/**
 * Asks the player. The handler learns whether he agreed, or nothing when he closed the box or another question took its place.
 * Without a handler it is a notice with one button. What he does not want to be asked again (`canSilence`) he agrees to.
 */
export function askPlayer(text: string, answered?: (yes: boolean | null) => void, more?: Partial<MessageBoxData>): void {
  if (more?.canSilence && askMode(more.key) === 'agreed') return answered?.(true);
  const { first, second } = MessageBoxResult;
  const handler = answered && ((result: number) => answered(result === first ? true : result === second ? false : null));
  // Captions of one's own take the place of the usual ones.
  const buttons = more?.okLabel ? MessageBoxButtons.own : MessageBoxButtons.usual;
  openShared('MessageBoxDialog', { text, handler, buttons, ...more });
}

/** Asks the player to confirm; runs `confirmed` when he does, and nothing otherwise. Never silenced. */
export function confirm(text: string, confirmed?: () => void): void {
  askPlayer(text, (yes) => void (yes && confirmed?.()));
}

/** The page that asked is gone: its question goes too, and counts as not answered. */
export function closeQuestion(): void {
  Common.evtMgr.dispatch(ModuleEvent.onCloseMessageboxdlg);
}

/** Makes a view of a feature, when its screens have come, for the caller to place. Each call makes one: `SingleView` keeps one. */
export function withView<Feature extends FeatureName>(module: Feature, name: ScreenOf<Feature>, place: (view: Sprite) => void): void {
  Common.moduleMgr.getScreen(module, name, (screen) => screen && place(new screen() as Sprite));
}

/**
 * A view of a feature of which one stands at a time. Its script may come late: however often it is asked for meanwhile, it
 * comes once, as it was asked for last, and not at all when it was closed.
 */
export class SingleView<View extends Sprite = Sprite> {
  private view: View | undefined;
  private readonly asked = new Latest();

  private readonly screen: [FeatureName, ScreenOf<FeatureName>];
  private readonly place: (view: View) => void;
  private readonly keeps: boolean;

  /** `keeps`: closed, it waits as it is for the next time. */
  constructor(...[feature, screen, place, keeps]: [...NamedScreen, place: (view: View) => void, keeps?: 'keeps']) {
    this.screen = [feature, screen];
    this.place = place;
    this.keeps = keeps !== undefined;
  }

  /** The view while it stands. */
  get shown(): View | undefined {
    return this.view?.parent ? this.view : undefined;
  }

  /** Shows it with these values, in place of one that stands. */
  show(values: Partial<View> = {}): void {
    Common.moduleMgr.getScreen(...this.screen, this.asked.only((screen: (new () => object) | null) => {
      if (!screen) return;
      if (!this.keeps) this.view?.destroy();
      const view = this.view && !this.view.destroyed ? this.view : (new screen() as View);
      this.view = assign(view, values);
      this.place(view);
    }));
  }

  close(): void {
    this.asked.drop();
    if (this.keeps) this.view?.removeSelf();
    else this.view?.destroy();
  }
}

/** Shows a lasting view of the main screen. */
export function showView<Feature extends FeatureName>(module: Feature, name: ScreenOf<Feature>, shown?: (view: Sprite) => void): void {
  Common.moduleMgr.getScreen(module, name, (screen) => {
    if (!screen) return;
    const view = Common.viewManager.showView(screen as ViewClass);
    shown?.(view);
  });
}
