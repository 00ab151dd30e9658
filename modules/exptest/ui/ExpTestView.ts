/*
 * Shows the trial page by page: four common floors as cells, the fifth as a great boss with a
 * figure of its own, and beside them the sweeps and the bead. State lives in the module; the view
 * keeps the page it is on and the boss it shows. Opening picks the page of the next floor, and
 * from then on `fill` draws everything anew on each `refreshUI` or turn of the page. The cells and
 * the boss share the texts and `showState`, so both follow the same rules.
 */
import { listOf } from '#engine/counts';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Showcase } from '#game/looks/Showcase';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { DialogUtils } from '#game/module/DialogUtils';
import { can, heldColor, heldText } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { showIcon } from '#game/ui/showIcon';
import { sway } from '#game/ui/sway';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { ExpTestRenderUI } from '#layouts/exptest/ExpTestRenderUI';
import { ExpTestViewUI } from '#layouts/exptest/ExpTestViewUI';
import { ExpTabStringTable as T } from '../ExpTabStringTable';
import { ExpTestEName, expTestModule as module, Sweep } from '../ExpTestModule';
import { beads, PER_PAGE, trialFloors } from '../trial';
import { beadPicture, ExpTestTipView } from './bead';
import { floorPrizes } from './floorPrizes';

/** Where the great boss stands. */
const FIGURE = { x: 498, y: 274, size: 0.95 };
/** Where sweeps stand: beside the bead, or in the middle as long as there is none. */
const SWEEPS = { beside: 456, alone: 255 };
const BEAD = 960_000_963;
const SWAY = -10;

const bossOf = (floor: number): number => module.floors.row(floor)?.monstertype1 ?? 0;
const levelOf = (floor: number): number => monstertype.row(bossOf(floor))?.level ?? 0;
/**
 * The answer becomes 0 or 1 and is held against 1, which lets `heldColor` pick the colour as it
 * does for amounts.
 */
const realmText = (floor: number): string =>
  StringUtils.format(T.realm, heldColor(Number(module.isRealmEnough(floor)), 1), trialFloors.row(floor)?.enterconditiontext ?? '');
/** Power alone isn't enough: who has it reads what else he lacks for a floor that he has not won. */
const powerText = (floor: number): string => {
  const need = trialFloors.row(floor)?.softcondition ?? 0;
  // The reason is looked for once the power suffices, so too little power is told first. Floors
  // already won are left out and show their power line as usual.
  const unmet = floor >= module.next && Game.player.fightPower >= need && module.floors.unmet(floor);
  if (unmet) return heldText(false, unmet.desc);
  return StringUtils.format(T.power, heldColor(Game.player.fightPower, need), need.toLocaleString('vi'));
};

/** The trial for experience: a page of floors, sweeps and the bead. */
export class ExpTestView extends ExpTestViewUI {
  private readonly floors = this.__list.of(ExpTestRender);
  private showcase: Showcase | undefined;
  private page = 0;
  private shown = 0;

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.showcase = new Showcase(this.scene, FIGURE.x, FIGURE.y, FIGURE.size);
    this.onClick(this.__btnL, () => this.turnTo(this.page - 1));
    // Refused once the page lies behind that of the next floor: with floor 7 next, which is on
    // page 1, page 2 can be opened but page 3 can't.
    this.onClick(this.__btnR, () => {
      // One page beyond the floor that is next can be seen.
      if (can(this.page > this.pageOf(module.next) ? T.noFurther : undefined, 'tell')) this.turnTo(this.page + 1);
    });
    // `lastFloor` is read at the press and so belongs to the page that is open then.
    this.onClick(this.__btnFight, () => module.toFight(this.lastFloor));
    Common.hotSpotManager.registerHotspot('duplicate_money2_btn', this.__btnFight, GuideStringTable.tryIt, 2, this);
    this.onClick(this.__btnSweep, () => this.openSweep(Sweep.single));
    this.onClick(this.__btnDouble, () => this.openSweep(Sweep.double));
    // Leads to making a bead as long as there is none. With a bead the press does nothing here,
    // and the picture has its tip instead.
    this.onClick(this.__imgBead, () => {
      if (!module.beadtype) DialogUtils.show(F.EQUIP_SYNTHESIS, BEAD);
    });
    this.whileShown(sway(this.__arrow, 'y', SWAY));
    Common.tipsManager.register(this.__btnTips, CommonTips, T.COMMON_TIPS);
    // `shown` must go back to 0 together with the figure. Otherwise `fill` would take the boss for
    // shown when the view opens again, and the new showcase would stay empty.
    this.whileShown(() => {
      for (const target of [this.__btnTips, this.__imgBead]) Common.tipsManager.unregister(target);
      this.floors.release();
      this.showcase?.clear();
      this.shown = 0;
    });
    this.page = this.pageOf(module.next);
    this.listen(ExpTestEName.refreshUI, this.fill);
    this.keepDrawn(this.fill);
  }

  /** Behind the last floor its page stays. */
  private pageOf(floor: number): number {
    // Pages count from 0: floors 1 to 5 are on page 0, and floor 15 gives 14 / 5, so page 2. With
    // 50 floors all won, 51 is cut to 50 and stays on page 9.
    return Math.floor((Math.min(floor, trialFloors.rows().length) - 1) / PER_PAGE);
  }

  /** The floor of the great boss. */
  private get lastFloor(): number { return PER_PAGE * (this.page + 1); }

  private turnTo(page: number): void {
    this.page = page;
    this.fill();
  }

  /**
   * Checked before the dialog opens, and once more by `toSweep` when it is confirmed, as things
   * may have changed in between.
   */
  private openSweep(kind: number): void {
    if (can(module.sweepRefusal(kind), 'tell')) Common.dlgMgr.openByName('exptest', 'ExpSweepHintDialog', kind);
  }

  private fill(): void {
    const { lastFloor: floor } = this;
    // The floors before the great boss: on page 1 that is floor 10, and the cells get 6, 7, 8 and
    // 9.
    this.floors.array = listOf(PER_PAGE - 1, (i) => floor - PER_PAGE + i + 1);
    this.__btnL.visible = this.page > 0;
    this.__btnR.visible = trialFloors.row(floor + 1) !== undefined;
    const boss = bossOf(floor);
    this.__labName.text = `${StringUtils.format(T.floorOf, floor, levelOf(floor))} · ${monstertype.row(boss)?.name ?? ''}`;
    this.__labRealm.innerHTML = realmText(floor);
    this.__labPower.innerHTML = powerText(floor);
    showRewards(this.__listAward, floorPrizes(floor));
    showState(this, floor, this.__btnFight, this.__tispFight);
    // `fill` runs at every change, so the figure is loaded again just when the boss is another
    // one.
    if (this.shown !== boss) this.showcase?.show({ code: 6, id: boss });
    this.shown = boss;
    if (this.showcase) this.showcase.isStill = !module.isRealmEnough(floor);
    this.fillBead();
    this.__labLeft.text = StringUtils.format(T.left, module.hassweepnum);
    // Who cannot win the next floor yet grows by sweeps.
    this.__imgSweep.visible = !module.canWin(module.next);
    this.__tispSweep.visible = module.hassweepnum > 0;
    this.__btnDouble.gray = !module.hassweepnum;
    // Lit if a sweep is left and the price can be paid.
    this.__tispDouble.visible = can(module.sweepRefusal(Sweep.double));
  }

  private fillBead(): void {
    const { beadtype, beadnum, hasBeads } = module;
    this.__spBead.visible = hasBeads;
    this.__sweeps.x = hasBeads ? SWEEPS.beside : SWEEPS.alone;
    this.__imgBead.skin = beadPicture(beadtype);
    this.__imgBead.gray = !beadtype;
    // Without a bead the line tells, in grey, what the first one would add.
    this.__labBead.innerHTML = StringUtils.format(T.beadAdds, beadtype ? '#6bff1b' : '#a4a4a4', beads.row(Math.max(1, beadtype))?.addsweeptime ?? 1);
    this.__labBeadLevel.text = beadtype ? StringUtils.format(T.beadLevel, beadnum) : T.makeBead;
    this.__arrow.visible = can(module.beadRefusal());
    // Registered once there is a bead, so the tip gets the type that was drawn last. It is taken
    // off again when the view is hidden.
    if (beadtype) Common.tipsManager.register(this.__imgBead, ExpTestTipView, beadtype);
  }
}

/** What can be done about a floor: fight it, wait for it, or nothing more. */
function showState(
  { __imgDone, __labLater }: Pick<ExpTestRender, '__imgDone' | '__labLater'>,
  floor: number,
  button: ExpTestRender['__btn'],
  dot: ExpTestRender['__tisp'],
): void {
  // With floor 7 next and the realm high enough, 6 is marked as done, 7 gets the button and 8 the
  // hint that it comes later. If the realm is too low, neither button nor hint is shown.
  const isOpen = floor >= module.next && module.isRealmEnough(floor);
  __imgDone.visible = floor < module.next;
  button.visible = isOpen && floor === module.next;
  __labLater.visible = isOpen && floor > module.next;
  // The dot asks for strength on top of the button, so a floor may be open to fight without
  // calling for it.
  dot.visible = button.visible && module.isStrongFor(floor);
}

/** A floor: `dataSource` is its number. */
export class ExpTestRender extends ExpTestRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => module.toFight(this.dataSource));
  }

  override draw(): void {
    super.draw();
    const floor = this.dataSource;
    this.__labName.text = StringUtils.format(T.floorOf, floor, levelOf(floor));
    showIcon(this.__imgHead, 'monsterhead', monstertype.row(bossOf(floor))?.rid ?? 0);
    this.__bg.gray = this.__imgHead.gray = !module.isRealmEnough(floor);
    // A cell shows the first prize alone; the great boss shows all of them.
    showRewards(this.__listAward, floorPrizes(floor).slice(0, 1));
    this.__labRealm.innerHTML = realmText(floor);
    this.__labPower.innerHTML = powerText(floor);
    showState(this, floor, this.__btn, this.__tisp);
  }
}
