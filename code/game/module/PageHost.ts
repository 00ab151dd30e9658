import type { EName } from '#core/EName';
import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { Label } from '#engine/Label';
import { Latest } from '#engine/Latest';
import { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { type FeatureName, namedScreen, type ScreenName } from './ScreenName';
import { tellIfLate } from './tellIfLate';

const NOT_LOADED = 'Chưa tải được trang này.';
const AGAIN = 'Thử lại';

/** A page gets the window's 3D scene as it is made. */
type PageClass = new (scene?: never) => Sprite;

/** Stands where a page has not come, and asks for it again. */
export class MissingPage extends Sprite {
  constructor(again: () => void) {
    super();
    this.size(990, 446);
    const text = assign(new Label(NOT_LOADED), { fontSize: 18, color: '#d8ccb4', align: 'center', width: this.width, y: 160 });
    // A gold button, written out: how buttons look stands in the screens' script, and that may be what has not come.
    const button = assign(new Button('commonuncompress/btn_ggaj_yellow_m.png', AGAIN), { labelColors: '#753500,#753500,#753500' })
      .size(160, 50)
      .pos(415, 206);
    button.on(Events.click, this, again);
    this.addChild(text);
    this.addChild(button);
  }
}

/** A page that one feature owns and another one shows. */
interface LentPage {
  /** The owner's script. */
  feature: FeatureName;
  /** Asks the owner for the page, handing over the hub's 3D scene. */
  open: EName<[scene: unknown]> | EName<[scene: UIScene3D]>;
  /** The owner hands over a new page, within that call and at any time while his tab is chosen. */
  show: EName<[page: Sprite]> | readonly EName<[page: Sprite]>[];
}

/** Where a page comes from: a class, "feature.Screen" whose script may come later, or its owner when asked. */
export type PageSource = PageClass | ScreenName | LentPage;

/**
 * The content area of a window: shows one page at a time, which goes when the next one comes or the window closes. One that
 * `keeps` its pages shows a page again with other data, and lets all go when the window closes.
 */
export class PageHost {
  private static readonly hosts = new WeakMap<Sprite, PageHost>();

  /** The page in view. */
  page: Sprite | null = null;
  /** A page that comes late, for a tab left meanwhile, is not shown. */
  private readonly asked = new Latest();
  private readonly kept: Map<PageSource, Sprite> | undefined;

  /** `place` puts a page into the area. */
  constructor(
    private readonly area: Sprite,
    private readonly scene: () => unknown = () => undefined,
    private readonly place: (page: Sprite) => void = (page) => void area.addChild(page),
    keeps = false,
  ) {
    this.kept = keeps ? new Map() : undefined;
    area.on(Events.hidden, this, this.close);
    // A window that is destroyed as it closes is not told that it was hidden.
    area.on(Events.destroyed, this, this.close);
  }

  /** A page gives its place to another one, of its feature or of any. */
  static replace(page: Sprite, next: Sprite | PageSource, data?: unknown): void {
    const host = PageHost.hosts.get(page);
    if (next instanceof Sprite) host?.take(next);
    else host?.open(next, data);
  }

  /** Shows a page, loading its owner's screens when they are missing. `data` becomes its member of that name. */
  open(source: PageSource, data?: unknown): void {
    const kept = this.kept?.get(source);
    this.leavePage(kept);
    if (kept && !kept.destroyed) {
      if (data !== undefined) Object.assign(kept, { data });
      return this.take(kept);
    }
    const isWanted = this.asked.ask();
    const isLeft = (): boolean => !isWanted() || this.area.destroyed;
    const make = (Page: PageClass | null): void => {
      if (isLeft()) return;
      if (!Page) return this.tellMissing(source, data);
      const page = new Page(this.scene() as never);
      if (data !== undefined) Object.assign(page, { data });
      this.kept?.set(source, page);
      this.take(page);
    };
    if (typeof source === 'function') return make(source);
    if (typeof source === 'string') {
      const over = tellIfLate();
      return Common.moduleMgr.getScreen(...namedScreen(source), (Page) => {
        // What does not come is told on the page.
        over(true);
        make(Page as PageClass | null);
      });
    }
    Common.moduleMgr.loadScreens(source.feature, () => {
      if (isLeft()) return;
      for (const name of [source.show].flat()) Common.evtMgr.listen(name, this, this.take);
      this.leave = () => { for (const name of [source.show].flat()) Common.evtMgr.cancel(name, this, this.take); };
      Common.evtMgr.dispatch(source.open as EName<[scene: unknown]>, this.scene());
    }, () => isLeft() || this.tellMissing(source, data));
  }

  /** Takes the page off, as the window's closing does. */
  close(): void {
    this.leavePage();
    for (const page of this.kept?.values() ?? []) page.destroy();
    this.kept?.clear();
  }

  /** The page in view goes, unless it is the next one too. */
  private leavePage(next?: Sprite): void {
    this.asked.drop();
    this.leave?.();
    this.leave = undefined;
    const { page } = this;
    if (!page || page === next) return;
    this.page = null;
    if ([...(this.kept?.values() ?? [])].includes(page)) page.removeSelf();
    else page.destroy();
  }

  /** Ends listening to the owner of a lent page. */
  private leave: (() => void) | undefined;

  private take(page: Sprite): void {
    if (page !== this.page) this.page?.destroy();
    this.page = page;
    PageHost.hosts.set(page, this);
    this.place(page);
  }

  private tellMissing(source: PageSource, data: unknown): void {
    this.take(new MissingPage(() => this.open(source, data)));
  }
}
