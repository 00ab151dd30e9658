import { CoreEName } from '#core/EName';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { type NamedScreen, namedScreen, type ScreenName } from '#game/module/ScreenName';
import { SingleView } from '#game/module/screens';

/** A map's panel has come or gone. */
export const traceChanged = CoreEName.getNext();

/**
 * What a map of its own has on the screen, one of each. The last one to show something there owns the place: a late farewell
 * takes nobody else's.
 */
class MapPlace {
  private owner: object | undefined;
  private shownAs = '';
  private view: SingleView | undefined;

  protected put(owner: object, screen: ScreenName, values: object): void {
    this.owner = owner;
    if (this.shownAs !== screen) {
      this.view?.close();
      this.view = new SingleView<Sprite>(...(namedScreen(screen) as NamedScreen), (view: Sprite) => Logics.mainScreenLogic.addViewClean(view));
      this.shownAs = screen;
    }
    this.view!.show(values);
  }

  isFor(owner: object, screen: string): boolean {
    return this.owner === owner && this.shownAs === screen;
  }

  get isShown(): boolean { return this.owner !== undefined; }

  hide(owner: object): void {
    if (this.owner !== owner) return;
    this.owner = undefined;
    this.shownAs = '';
    this.view?.close();
  }
}

const EXIT = 'common.DuplicateExitButton';

class ExitButton extends MapPlace {
  /** The button that leads out of the map. */
  show(owner: object, leave: () => void): void {
    if (!this.isFor(owner, EXIT)) this.put(owner, EXIT, { leave });
  }
}

class Trace extends MapPlace {
  /** The panel at the side: "feature.Screen". */
  show(owner: object, screen: ScreenName, values: object = {}): void {
    if (this.isFor(owner, screen)) return;
    this.put(owner, screen, values);
    Common.evtMgr.dispatch(traceChanged);
  }

  override hide(owner: object): void {
    const wasShown = this.isShown;
    super.hide(owner);
    if (wasShown !== this.isShown) Common.evtMgr.dispatch(traceChanged);
  }
}

export const DuplicateExitButton = new ExitButton();
export const mapTrace = new Trace();
