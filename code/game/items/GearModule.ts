import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { isEngaged } from '#game/map/ownWay';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { type HubPage, isShown } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { can } from '#game/shop/costs';
import type { EquipLine } from './EquipLine';
import { equipLines, type EquipLineName } from './equipLines';
import { GearSkills } from './gearSkills';
import { type KnownGear, ownGear } from './gearOf';
import { GearTotal } from './GearTotal';
import { type GrowthStepName, stepsOf } from './growthSteps';
import type { Item } from './Item';
import { ItemEvents } from './ItemEvents';
import { callsAt } from './offerBetterGear';
import { shownPlaces } from './places';
import { SlotStep } from './SlotStep';

/** Tells the total of the skills apart from those of the places. */
const SKILLS = 100;

/** By then the red dots follow what has changed. */
const COUNTED_MS = 200;

type Checks = Readonly<Record<string, () => boolean | readonly number[]>>;

/** What the page of a line is opened with: a sub-page's function and its place, or a piece that has just been put on. */
export interface GearOpening {
  sub?: number;
  slot?: unknown;
  justWorn?: number;
  /** Another player, whose gear it shows. */
  owner?: number;
}

/**
 * The module of a line of gear: what it gives, how it grows, where something waits. All follows from its
 * description in `lines/`:
 *
 *     export const module = new GearModule('isThunderEquip');
 */
export class GearModule extends ModuleBase {
  readonly positions: readonly number[];
  readonly steps: Readonly<Partial<Record<GrowthStepName, SlotStep>>>;
  override readonly dots: Dots;
  readonly skills: GearSkills | undefined;
  /** What the line gives, in parts. */
  readonly totals: readonly BaseAttribute[];

  /**
   * `ofPlaces`: what anybody's gear of the line gives, where that is more than its places do. `checks`: what else its red dot tells,
   * or tells in another way.
   */
  constructor(
    readonly name: EquipLineName,
    private readonly ofPlaces: (gear: KnownGear) => readonly BaseAttribute[] = (gear) => [new GearTotal(name, undefined, 0, { gear })],
    checks: Checks = {},
  ) {
    super();
    const skills = (this.skills = (equipLines[name] as EquipLine).skills && new GearSkills(name, SKILLS));
    this.totals = [...ofPlaces(ownGear), ...(skills ? [skills] : [])];
    const steps = stepsOf(name).map(([key, step]) => [key, new SlotStep(step, name)] as const);
    this.steps = Object.fromEntries(steps);
    this.positions = shownPlaces(equipLines[name]);
    const own: Checks = {
      wear: () => this.positions.filter(callsAt),
      ...Object.fromEntries(steps.map(([key, step]) => [key, () => step.waiting()])),
      skills: () => skills?.waiting() ?? [],
    };
    const all = Object.entries({ ...own, ...checks });
    this.dots = new Dots(this.fun, Object.fromEntries(all.map(([key, check]) => [key, () => this.callsYet && !this.isBarred && check()])));
  }

  /** The function that the line belongs to. */
  get fun(): number {
    return (equipLines[this.name] as EquipLine).fn!;
  }

  /** Whether a place, or the piece in it, can become better now: then it is marked. */
  canGrow(position: number): boolean {
    return Object.values(this.steps).some((step) => step.can(position));
  }

  /** What the line gives somebody, in parts. */
  totalsOf(gear: KnownGear): readonly BaseAttribute[] {
    if (gear === ownGear) return this.totals;
    return [...this.ofPlaces(gear), ...(this.skills ? [this.skills.totalOf(gear)] : [])];
  }

  private get page(): HubPage | undefined {
    return Common.moduleMgr.pagesFor(GameFunNumber.PROFILE_BASE).find(({ fun }) => fun === this.fun);
  }

  /** Whether its red dot tells anything yet. */
  protected get callsYet(): boolean {
    return true;
  }

  /** The line is open, but something else has to come first. */
  protected get isBarred(): boolean {
    const { page } = this;
    return page !== undefined && !(isShown(page) && can(page.refusal?.()));
  }

  override loginOk(): void {
    for (const total of this.totals) total.dataChanged();
    this.skills?.query();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ItemEvents.ITEM_EQUIP, this.onWorn);
    if (this.skills) {
      this.listen(ItemEvents.ITEM_OTHER_ITEM, ({ act, data0, data1, data2, data3, data4, data5 }) => {
        this.skills!.onAnswer(act, [data0, data1, data2, data3, data4, data5]);
      });
    }
  }

  /** Whoever puts on a new piece is shown what more can be done with it. What was worn at login, or is put on by itself, leads nowhere. */
  private onWorn({ id, position }: Item): void {
    const { itemLogic } = Logics;
    if (id !== itemLogic.putOn || !this.positions.includes(position)) return;
    itemLogic.putOn = 0;
    Common.timMgr.setTimeout(this, this.leadOn, COUNTED_MS, position);
  }

  /** Nobody is led to a page with nothing to do, nor out of a fight or another window than the pack. */
  private leadOn(justWorn: number): void {
    const isBusy = Common.dlgMgr.isOpenDlg() && !DialogUtils.getDialogOpened(GameFunNumber.PACKAGE_BASE);
    if (this.dots.any && !isEngaged() && !isBusy) this.showNewPiece({ justWorn });
  }

  /** Opens the page that shows it. */
  protected showNewPiece(opening: GearOpening): void {
    if (this.page && !this.isBarred) DialogUtils.show(this.funAt(opening.justWorn!), opening);
  }

  /** The function whose page shows a place. */
  protected funAt(_position: number): number {
    return this.fun;
  }
}
