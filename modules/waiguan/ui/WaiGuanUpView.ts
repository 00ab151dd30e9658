/*
 * Draws the grade page of the chosen kind and keeps it in step with the server's answers. show
 * reads the module's grades and totals, while onTried receives each upLevel event and either lets
 * the automatic run go on or ends it at a new step. Two figures share the scene: the present look
 * in showcase and the coming one in next. lookAhead slides them past each other and forget puts
 * them back at once, with isAhead and isOver telling how they stand and where the pointer is.
 */
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Tween } from '#engine/Tween';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { Showcase } from '#game/looks/Showcase';
import { linePage } from '#game/looks/ui/LineView';
import { FIGURE } from '#game/looks/ui/lookPage';
import { showPower, told } from '#game/looks/ui/lookParts';
import { tellPoints } from '#game/looks/ui/tellPoints';
import { numbered } from '#game/ui/numbered';
import { WornCells } from '#game/ui/gear/WornCells';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { WaiGuanGearViewUI } from '#layouts/waiguan/WaiGuanGearViewUI';
import { WaiGuanUpViewUI } from '#layouts/waiguan/WaiGuanUpViewUI';
import { gradeAt, type GradeStep, kinds, lookOf, placesOf, STARS_OF_A_STEP, stepOf } from '#game/looks/grades';
import { WaiGuanEName } from '../WaiGuanEName';
import { waiGuanModule } from '../WaiGuanModule';

const SLIDE_MS = 500;
/** What plays on a new star of each kind. */
const SHINES = ['ui_sj_syts_1', 'ui_sj_syts_3', 'ui_sj_syts_2', 'ui_sj_syts_4'];
/**
 * Half the width and height become the pivot, so the spark is placed by its middle.
 */
const SPARK = { frames: 11, width: 40, height: 35 };
const GEAR = { x: 281, y: 84 };
/** Between the two columns of gear. */
const ROOM = { width: 236, height: 250 };

/** What a kind wears, on the page of its grade. */
class WaiGuanGearView extends WaiGuanGearViewUI {
  private readonly slots: WornCells;

  /**
   * Kinds count from 1 and the array from 0. The places are fixed here, so another kind needs a
   * new view.
   */
  constructor(readonly kind: number) {
    super();
    this.slots = new WornCells(this, { positions: placesOf(kinds[kind - 1]), cells: numbered<ItemIconRender>(this, '__item') });
  }

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.slots.open());
    this.keepDrawn(this.mark);
  }

  private mark(): void {
    this.slots.refresh();
  }
}

/** Raises the grades of mount, weapon, wings and clothes. While the pointer rests on the button, the next look steps forward. */
export class WaiGuanUpView extends linePage(WaiGuanUpViewUI) {
  /** The kind that is to be seen first. */
  data: unknown;
  protected readonly line = waiGuanModule.line;
  protected override readonly room = ROOM;
  /**
   * Stands at the same spot as the present figure; only their aside values keep the two apart.
   */
  private readonly next = assign(new Showcase(this.scene, FIGURE.x, FIGURE.y), { room: ROOM });
  /** The next look stands in front. */
  private isAhead = false;
  /** The pointer rests on the button. */
  private isOver = false;
  private gear: WaiGuanGearView | undefined;
  private spark: MovieAnimation | undefined;
  /** One request after each answer, until the next step is reached. */
  protected override readonly raising = this.oneByOne((isFirst) => waiGuanModule.tryStar(this.chosen, isFirst));

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      // A flag left true would let onTried bring the next look forward though the pointer has
      // gone.
      this.isOver = false;
      this.forget();
    });
    this.listen(WaiGuanEName.upLevel, this.onTried);
    for (const button of [this.__upstarbtn, this.__ural]) {
      for (const [event, isOver] of [[Events.mouseOver, true], [Events.mouseOut, false]] as const) {
        this.hear(button, event, () => {
          // Kept even when lookAhead declines to move, because onTried reads it after a new step.
          this.isOver = isOver;
          this.lookAhead(isOver);
        });
      }
    }
  }

  protected override get first(): number {
    // Missing data becomes NaN and 0 counts as nothing, so both fall back to the first kind of the
    // base class.
    return Number(this.data) || super.first;
  }

  private get star(): number {
    // A kind about which nothing has been told counts as star 0.
    return waiGuanModule.grades.own(this.chosen)?.star ?? 0;
  }

  protected override show(): void {
    super.show();
    const { chosen: kind, star } = this;
    const { grades } = waiGuanModule;
    const totals = waiGuanModule.totalsOf(kind);
    // Floors once, after adding: 10.6 and 5.6 show as 16, where flooring each part would show 15.
    const sum = (value: (total: BaseAttribute) => number): number => Math.floor(totals.reduce((all, total) => all + value(total), 0));
    const next = grades.next(kind) as GradeStep | undefined;
    const { process = 0 } = grades.own(kind) ?? {};
    // With no next grade this is 0, which empties the bar and its label further down.
    const points = next?.maxprocess ?? 0;
    this.__name.text = kind ? `${kinds[kind - 1].name} · Bậc ${stepOf(star)}` : '';
    showPower(this.__fightnum, sum(({ fightPower }) => fightPower), this.__powerWords);
    this.__labAtk.text = told(sum(({ atk }) => atk), next !== undefined);
    this.__labDef.text = told(sum(({ def }) => def), next !== undefined);
    this.__labLife.text = told(sum(({ life }) => life), next !== undefined);
    // The gear view is kept while the kind stays the same and rebuilt only for another one.
    if (kind && this.gear?.kind !== kind) {
      this.gear?.destroy();
      this.gear = this.addChild(new WaiGuanGearView(kind));
      this.gear.pos(GEAR.x, GEAR.y);
    }
    // Points of 0 are passed on as they are, which avoids dividing by zero. Otherwise 30 of 40
    // gives 0.75, and a surplus is held at 1.
    this.__bar.value = points && Math.min(1, process / points);
    this.glow(this.__bar.value);
    this.__labProcess.text = points ? `${process}/${points}` : '';
    this.__btnwarn.visible = waiGuanModule.hasStar(kind);
    // The second button goes on by itself.
    this.__ural.visible = next !== undefined;
    this.__ural.label = this.raising.isRunning ? 'Dừng Lại' : 'Tự Động';
  }

  private onTried(kind: number, points: number, isNewStar: boolean, isNewStep: boolean): void {
    // An answer about another kind must not set off a further try for the one on the page.
    if (kind !== this.chosen) return;
    // Stars count from 1 and their places from 0. With ten stars to a step, star 20 lights place 9
    // and star 21 begins again at 0.
    if (isNewStar && this.star) this.shine((this.star - 1) % STARS_OF_A_STEP, SHINES[kind - 1]);
    if (isNewStep) {
      this.raising.stop();
      // Must come before lookAhead. It resets isAhead, without which lookAhead would find nothing
      // to change under a resting pointer and leave the preview of the step just reached.
      this.forget();
      this.lookAhead(this.isOver);
    } else this.raising.came();
    tellPoints(this.__upstarbtn, points);
  }

  /** A light where the points end. */
  private glow(share: number): void {
    if (!share) {
      this.spark?.destroy();
      // Cleared together with the destroyed spark, so that the next share above 0 builds a new
      // one.
      this.spark = undefined;
      return;
    }
    if (!this.spark) {
      this.spark = this.__upstar.addChild(new MovieAnimation('jdt_0000', 'waiguans', SPARK.frames - 1));
      assign(this.spark, { interval: 100, pivotX: SPARK.width / 2, pivotY: SPARK.height / 2, mouseEnabled: false });
      this.spark.play();
    }
    const { height, width, x, y } = this.__bar;
    // On a bar 200 wide at x 50, a share of 0.25 puts the spark at x 100.
    this.spark.pos(x + width * share, y + height / 2);
  }

  /** The next step's look comes forward and the present one goes aside, or back. */
  private lookAhead(isOver: boolean): void {
    const { chosen: kind, next, showcase, star } = this;
    // The first star of the following step: with ten stars to a step, anyone in step 1 is shown
    // star 20.
    const ahead = STARS_OF_A_STEP * (stepOf(star) + 1);
    // Nothing moves if the figures already stand as asked, or if the next step is missing or looks
    // the same. Those last two tests hold only for coming forward, so a preview that is out can
    // still go back.
    if (isOver === this.isAhead || !showcase || (isOver && (!gradeAt(kind, ahead) || lookOf(kind, ahead) === lookOf(kind, star)))) return;
    this.isAhead = isOver;
    // A slide back that is still running would pull against the new one, and its end would clear
    // the look about to be shown.
    for (const figure of [showcase, next]) Tween.clearAll(figure);
    if (isOver) {
      next.show(waiGuanModule.figureOf(kind, ahead));
      next.aside = 1;
    }
    this.tween(showcase, { aside: isOver ? -1 : 0 }, SLIDE_MS);
    // The next look is cleared only after sliding out, so it stays visible on its way.
    this.tween(next, { aside: isOver ? 0 : 1 }, SLIDE_MS, null, () => { if (!isOver) next.clear(); });
  }

  /** The present look stands in the middle again. */
  private forget(): void {
    const { next, showcase } = this;
    // Before a present look exists only next is there, hence the test of each figure.
    for (const figure of [showcase, next]) if (figure) Tween.clearAll(figure);
    if (showcase) showcase.aside = 0;
    next.clear();
    this.isAhead = false;
  }
}
