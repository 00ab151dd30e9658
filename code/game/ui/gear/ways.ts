import type { Button } from '#engine/Button';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { equipLines } from '#game/items/equipLines';
import type { GearModule } from '#game/items/GearModule';
import type { GrowthStepName } from '#game/items/growthSteps';
import type { PackAction } from '#game/items/packActions';
import { pagesOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import type { Figure } from '#game/looks/Showcase';
import { functionTable } from '#game/mainscreen/functionTable';
import { PageHost } from '#game/module/PageHost';
import type { ScreenName } from '#game/module/ScreenName';
import { can, type Refusal } from '#game/shop/costs';
import { named } from '#game/ui/numbered';
import { isQuiet, showLook } from '#game/ui/buttonLooks';

/** A page that takes the place of the line's own, and leads back to it (`goBack`). */
export interface SubPage extends Sprite {
  /** `places`: those of the page that the player has come from; `chosen`: the one that he had chosen there; `stands`: who stood there, if not he. */
  data?: { slot?: unknown; from?: PageClass; places?: readonly number[]; chosen?: number; stands?: Figure };
}
export type PageClass = new (scene?: UIScene3D) => SubPage;

export function goBack(page: SubPage): void {
  const { chosen, from, places } = page.data ?? {};
  if (from) PageHost.replace(page, from, places && { slot: chosen || places[0] });
}

/** Where a button of a line's page leads. */
export interface Way {
  /** That of another feature as "feature.Screen": its button is there while `sub` is open, and has its dot. So is one that opens `sub` by a `press`. */
  page?: PageClass | ScreenName;
  /** The step that the page is about: its dot, and a worn piece leads there too. */
  step?: GrowthStepName;
  /** A piece at its top does not lead there. */
  endsAtTop?: boolean;
  /** What the page begins with, unless a place was pressed. */
  slot?: number;
  /** The function that opens it. */
  sub?: number;
  press?(places: readonly number[]): void;
  waits?(places: readonly number[]): boolean;
  /** Why it cannot be opened yet, from the places in view. */
  refusal?(places: readonly number[]): Refusal | undefined;
  /** That holds for its button alone: its function opens it all the same. */
  opensAtOnce?: boolean;
  /** Whether its button is there yet, from the places in view. */
  when?(places: readonly number[]): boolean;
}

interface WayButton {
  way: Way;
  button: Button;
  dot: Sprite;
}

/** The buttons of a line's page that lead on, each with its red dot. One of them is gold. */
export class WayButtons {
  readonly all: readonly WayButton[];
  /** The gold one of the layout. */
  private readonly meant: WayButton | undefined;

  /** `ways`: by the buttons' names. */
  constructor(page: Sprite, ways: Readonly<Record<string, Way>>, private readonly module: GearModule) {
    this.all = Object.entries(ways).map(([name, way]) => ({ way, button: named(page, name), dot: named(page, `${name}Dot`) }));
    this.meant = this.all.findLast(({ button }) => !isQuiet(button));
  }

  /** The one that leads to a function. */
  to(fun: number | undefined): Way | undefined {
    return fun === undefined ? undefined : this.all.find(({ way }) => way.sub === fun)?.way;
  }

  /** Shows what is open from the places in view, and where something waits. Another player's page leads nowhere. */
  mark(places: readonly number[], isOwn: boolean): void {
    for (const { way, button, dot } of this.all) {
      button.visible = isOwn && isOpen(way, places);
      dot.visible = button.visible && this.waitsAt(way, places);
    }
    const { all, meant } = this;
    if (!meant) return;
    const isReady = meant.way.step || meant.way.waits || isLent(meant.way) ? meant.dot.visible : meant.button.visible && can(meant.way.refusal?.(places));
    // While nothing can be done there, gold goes to one where something waits.
    const lead = (isReady ? undefined : all.findLast(({ dot }) => dot.visible)) ?? meant;
    for (const one of all) showLook(one.button, one !== lead ? 'quiet' : isReady || one !== meant ? 'gold' : 'pale');
  }

  /** What raises the piece in a place, as actions of the piece. */
  actions(position: number, follow: (way: Way) => void): PackAction[] {
    return this.all.flatMap(({ way, button }) => {
      const step = way.page && way.step ? this.module.steps[way.step] : undefined;
      if (!step?.positions.includes(position) || (way.endsAtTop && !step.next(position))) return [];
      return [{ name: button.label, dot: step.can(position), run: () => follow(way) }];
    });
  }

  /** Where a line has several pages of places, only those in view count. */
  private waitsAt(way: Way, places: readonly number[]): boolean {
    if (!can(way.refusal?.(places))) return false;
    if (way.waits) return way.waits(places);
    if (isLent(way)) return Logics.dotLogic.waits(way.sub!);
    const hasPages = pagesOf(equipLines[this.module.name]).length > 1;
    return way.step !== undefined && this.module.steps[way.step]!.waiting().some((position) => !hasPages || places.includes(position));
  }
}

/** Leads to another feature, which may be closed. */
const isLent = ({ page, press, sub }: Way): boolean => typeof page === 'string' || (press !== undefined && sub !== undefined);

const isOpen = (way: Way, places: readonly number[]): boolean =>
  (way.when?.(places) ?? true) && (!isLent(way) || (functionTable.row(way.sub!) !== undefined && Logics.distributeLogic.isFunctionOpen(way.sub!)));
