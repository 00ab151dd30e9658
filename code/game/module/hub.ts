import { CoreEName } from '#core/EName';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { DialogClass } from '#game/managers/DialogManager';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Refusal } from '#game/shop/costs';
import { DialogUtils } from './DialogUtils';
import { Dots } from './Dots';
import type { PageSource } from './PageHost';
import type { ScreenName } from './ScreenName';

type Pages = readonly HubPage[];

/** One page of a hub, and its tab. */
export interface HubPage {
  name: string;
  /** A publisher's picture of the whole tab: it takes the place of the name once it has come. */
  skin?: string;
  /** The function that the page belongs to: opening it opens the hub there, its rules show the tab, and what waits in it is the tab's dot. */
  fun?: number;
  /** "feature.Screen", a class of the hub's own, or what a feature hands over when asked. Without it the tab opens the function's own window. */
  page?: PageSource;
  /** The page lists what its function offers by itself (`Occasion`); its tab is there while it does. */
  lists?: boolean;
  /** Functions that open one of its sub-pages, which the page finds as `data.sub`; and as `data.slot` what they were opened with. */
  subs?: readonly number[];
  /** Tabs within the tab. */
  pages?: readonly HubPage[];
  /** Decides in place of the function's rules whether the tab is there. */
  when?(): boolean;
  /** Why its tab cannot be chosen yet, though it is there. */
  refusal?(): Refusal | undefined;
  /** Where its tab stands among those that other features lend; without it behind them. */
  place?: number;
  /** Whether the player has not outgrown what it offers: the window begins with the first that he has not. */
  serves?(): boolean;
  /** In place of what waits in the function. */
  dot?(): boolean;
  /** What waits there lights the tab alone, not the window's icon. */
  isQuiet?: boolean;
  /** Whether the window's growth hint shows, where that is less than the dots tell. */
  hint?(): boolean;
  /** What the page finds in its member `data`, unless it was opened with something else. A number that comes with a link does not take the place of an object. */
  data?: unknown;
}

/** What a hub's window is opened with: a page or its function, and what that page was opened with. */
export interface HubOpening {
  page: number | HubPage;
  data?: unknown;
}

/**
 * A window that only holds pages of other features:
 *
 *     export const prayHub = hub(GameFunNumber.PRAY, [{ fun: GameFunNumber.EXPVASE, name: 'Bình EXP', page: 'expvase.ExpVaseView' }]);
 *
 * The feature's module calls `prayHub.register('pray.PrayDialog')` in `registerUI`; the window is a `HubDialogBase`, or any dialog
 * with `HubPages`. Other features put further pages into it by `pages` in their `opens.ts`: they stand behind its own, or where a
 * function in place of the list puts them.
 */
export function hub(fun: number, pages: Pages | ((lent: Pages) => Pages)): Hub {
  return new Hub(fun, typeof pages === 'function' ? pages : (lent) => [...pages, ...lent]);
}

class HubDots extends Dots<'pages' | 'hint'> {
  override get hint(): boolean {
    return this.has('hint');
  }
}

export class Hub {
  /** Raised when a tab's dot has come or gone. */
  readonly changed = CoreEName.getNext();
  /** Whatever waits in one of the pages waits in the hub. */
  readonly dots: HubDots;
  private arranged: Pages | undefined;

  constructor(readonly fun: number, private readonly arrange: (lent: Pages) => Pages) {
    // Its own function would keep the dot on by itself.
    const waits = (page: HubPage): boolean => isShown(page) && (page.fun !== fun || page.dot !== undefined) && waitsIn(page);
    this.dots = new HubDots(fun, {
      pages: () => withInner(this.pages).flatMap((page, i) => (!page.pages && !page.isQuiet && waits(page) ? [i] : [])),
      // The pages have just been counted.
      hint: () => {
        const hints = withInner(this.pages).filter(({ hint }) => hint);
        return hints.length ? hints.some((page) => page.hint!()) : this.dots.has('pages');
      },
    }, this.changed);
  }

  /** All of them, once the tables are there by which they are arranged. */
  get pages(): Pages {
    return (this.arranged ??= this.arrange(Common.moduleMgr.pagesFor(this.fun)));
  }

  /** Registers the window, and for each page's function the way there. */
  register(dialog: DialogClass | ScreenName): void {
    // Icons lead to what waits; a link to the function of one of the pages means that page.
    const [own, ...others] = this.pages.filter(({ fun }) => fun === this.fun);
    DialogUtils.register(this.fun, dialog, own && !others.length ? { page: own } satisfies HubOpening : undefined);
    // Its growth hint leads to what waits, as icons do.
    Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, this.fun, false, undefined, () => void DialogUtils.show(this.fun, 0));
    for (const { fun, page, pages, lists, subs = [] } of withInner(this.pages)) {
      if (fun === undefined || fun === this.fun || !(page || pages || lists)) continue;
      this.leadTo(fun, fun, (data) => data);
      for (const sub of subs) this.leadTo(sub, fun, (slot) => ({ sub, slot }));
    }
    this.dots.start();
  }

  private leadTo(fun: number, page: number, dataOf: (opened: unknown) => unknown): void {
    DialogUtils.registerFunc(fun, this, ([opened]) => {
      if (Logics.distributeLogic.isFunctionOpen(fun, 'tell'))
        DialogUtils.show(this.fun, { page, data: dataOf(opened) } satisfies HubOpening);
    });
  }
}

/** Whether a page has a tab: its function is open or shows in grey, and some feature delivers it. */
export function isShown({ fun, page, pages, when, lists }: HubPage): boolean {
  const { distributeLogic } = Logics;
  if (lists && !offeredIn(fun)) return false;
  const isThere = when ? when() : fun === undefined || distributeLogic.isFunctionOpen(fun) || distributeLogic.isFunctionShowNotOpen(fun);
  if (!isThere || pages) return isThere && pages!.some(isShown);
  const feature = typeof page === 'string' ? page.split('.')[0] : typeof page === 'object' ? page.feature : undefined;
  return feature === undefined || Common.moduleMgr.isKnown(feature);
}

/** What a function offers by itself now: of several the first. */
const offeredIn = (fun = 0): CommonActivityMainData | undefined => Logics.funnyActLogic.running(fun)[0];

/** What a tab shows, and what that finds in its `data`. */
export function contentOf({ fun, page, data, lists }: HubPage): { page?: PageSource; data?: unknown } {
  const offered = lists && offeredIn(fun);
  if (!offered) return { page, data };
  return offered.content.panel ? offered.page : { page: 'activity.OccasionView', data: offered };
}

/** Whether a page's tab has a dot. */
export function waitsIn({ fun, pages, dot }: HubPage): boolean {
  if (dot) return dot();
  return pages ? pages.some((page) => isShown(page) && waitsIn(page)) : fun !== undefined && Logics.dotLogic.waits(fun);
}

function withInner(pages: readonly HubPage[]): HubPage[] {
  return pages.flatMap((page) => [page, ...withInner(page.pages ?? [])]);
}
