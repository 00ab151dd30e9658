import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { DialogClass } from '#game/managers/DialogManager';
import { DialogUtils } from './DialogUtils';
import { Dots } from './Dots';
import type { PageSource } from './PageHost';

/** One page of a hub, and its tab. */
export interface HubPage {
  name: string;
  /** The function that the page belongs to: opening it opens the hub there, its rules show the tab, and what waits in it is the tab's dot. */
  fun?: number;
  /** "feature.Screen", a class of the hub's own, or what a feature hands over when asked. Without it the tab opens the function's own window. */
  page?: PageSource;
  /** Tabs within the tab. */
  pages?: readonly HubPage[];
  /** Decides in place of the function's rules whether the tab is there. */
  when?(): boolean;
  /** In place of what waits in the function. */
  dot?(): boolean;
  /** What the page finds in its member `data`, unless it was opened with something else. */
  data?: unknown;
}

/** What a hub's window is opened with: a page's function, and what that page was opened with. */
export interface HubOpening {
  page: number;
  data?: unknown;
}

/**
 * A window that only holds pages of other features:
 *
 *     export const prayHub = hub(GameFunNumber.PRAY, [{ fun: GameFunNumber.EXPVASE, name: 'Bình EXP', page: 'expvase.ExpVaseView' }]);
 *
 * The feature's module calls `prayHub.register('pray.PrayDialog')` in `registerUI`; the window is a `HubDialogBase`, or any dialog
 * with `HubPages`.
 */
export function hub(fun: number, pages: readonly HubPage[]): Hub {
  return new Hub(fun, pages);
}

export class Hub {
  /** Raised when a tab's dot has come or gone. */
  readonly changed = CoreEName.getNext();
  /** Whatever waits in one of the pages waits in the hub. */
  readonly dots: Dots<'pages'>;

  constructor(readonly fun: number, readonly pages: readonly HubPage[]) {
    const all = withInner(pages);
    // Its own function would keep the dot on by itself.
    const waits = (page: HubPage): boolean => isShown(page) && (page.fun !== fun || page.dot !== undefined) && waitsIn(page);
    this.dots = new Dots(fun, { pages: () => all.flatMap((page, i) => (!page.pages && waits(page) ? [i] : [])) }, this.changed);
  }

  /** Registers the window, and for each page's function the way there. */
  register(dialog: DialogClass | string): void {
    DialogUtils.register(this.fun, dialog);
    for (const { fun, page, pages } of withInner(this.pages)) {
      if (fun === undefined || fun === this.fun || !(page || pages)) continue;
      DialogUtils.registerFunc(fun, this, ([data]) => {
        if (Logics.distributeLogic.isFunctionOpen(fun, true)) DialogUtils.openDialogBySystmeId(this.fun, { page: fun, data } satisfies HubOpening, false);
      });
    }
    this.dots.start();
  }
}

/** Whether a page has a tab: its function is open or shows in grey, and some feature delivers it. */
export function isShown({ fun, page, pages, when }: HubPage): boolean {
  const { distributeLogic } = Logics;
  const isThere = when ? when() : fun === undefined || distributeLogic.isFunctionOpen(fun) || distributeLogic.isFunctionShowNotOpen(fun);
  if (!isThere || pages) return isThere && pages!.some(isShown);
  const feature = typeof page === 'string' ? page.split('.')[0] : typeof page === 'object' ? page.feature : undefined;
  return feature === undefined || Common.moduleMgr.isKnown(feature);
}

/** Whether a page's tab has a dot. */
export function waitsIn({ fun, pages, dot }: HubPage): boolean {
  if (dot) return dot();
  return pages ? pages.some((page) => isShown(page) && waitsIn(page)) : fun !== undefined && Logics.dotLogic.waits(fun);
}

function withInner(pages: readonly HubPage[]): HubPage[] {
  return pages.flatMap((page) => [page, ...withInner(page.pages ?? [])]);
}
