import { Events } from '#engine/Events';
import { Tween } from '#engine/Tween';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { Showcase } from '#game/looks/Showcase';
import { linePage } from '#game/looks/ui/LineView';
import { FIGURE } from '#game/looks/ui/lookPage';
import { Repeated } from '#game/net/Repeated';
import { StringUtils } from '#game/utils/StringUtils';
import { WaiGuanUpViewUI } from '#layouts/waiguan/WaiGuanUpViewUI';
import { gradeAt, type GradeStep, kinds, lookOf, STARS_OF_A_STEP, stepOf } from '../grades';
import { WaiGuanEName } from '../WaiGuanEName';
import { waiGuanModule } from '../WaiGuanModule';

const { STEPFLOATER: TRIED, STEPFLOATERCOLOR: COLOURS } = StringTable;
/** What a try may bring, in points. */
const LUCK = [1, 2, 5, 10];
const SLIDE_MS = 500;

/** Raises the grades of mount, weapon, wings and clothes. While the pointer rests on the button, the next look steps forward. */
export class WaiGuanUpView extends linePage(WaiGuanUpViewUI) {
  /** The kind that is to be seen first. */
  data: unknown;
  protected readonly line = waiGuanModule.line;
  private readonly next = new Showcase(this.scene, FIGURE.x, FIGURE.y);
  /** The next look stands in front. */
  private isAhead = false;
  /** One request after each answer, until the next look is there. */
  private readonly raising = new Repeated((isFirst) => waiGuanModule.tryStar(this.chosen, isFirst), () => this.keepDrawn(this.show));

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(() => {
      this.raising.stop();
      this.forget();
    });
    this.listen(WaiGuanEName.upLevel, this.onTried);
    for (const button of [this.__upstarbtn, this.__ural]) {
      this.hear(button, Events.mouseOver, () => this.lookAhead(true));
      this.hear(button, Events.mouseOut, () => this.lookAhead(false));
    }
  }

  protected override get first(): number {
    return Number(this.data) || super.first;
  }

  private get star(): number {
    return waiGuanModule.grades.own(this.chosen)?.star ?? 0;
  }

  /** Ten stars make a step, and then begin anew. */
  protected override starsOf(top: number, star: number): readonly [all: number, lit: number] {
    return [star < top ? STARS_OF_A_STEP : 0, star % STARS_OF_A_STEP];
  }

  protected override show(): void {
    super.show();
    const { chosen: kind, star } = this;
    const { grades } = waiGuanModule;
    const total = grades.totals[kind];
    const next = grades.next(kind) as GradeStep | undefined;
    const { process = 0 } = grades.own(kind) ?? {};
    const points = next?.maxprocess ?? 0;
    this.__name.text = kind ? `${kinds[kind - 1].name} · Bậc ${stepOf(star)}` : '';
    if (total) {
      this.__fightnum.value = total.fightPower;
      [this.__labAtk, this.__labDef, this.__labLife].forEach((text, i) => { text.text = Math.floor([total.atk, total.def, total.life][i]); });
    }
    this.__bar.value = points && Math.min(1, process / points);
    this.__labProcess.text = points ? `${process}/${points}` : '';
    this.__btnwarn.visible = waiGuanModule.hasStar(kind);
    // The second button goes on by itself.
    this.__ural.visible = next !== undefined;
    this.__ural.label = this.raising.isRunning ? 'Dừng Lại' : 'Tự Động';
  }

  protected override wear(): void {
    if (this.raising.isRunning) this.raising.stop();
    else this.raising.run();
    this.keepDrawn(this.show);
  }

  private onTried(kind: number, points: number, isNewLook: boolean): void {
    if (kind !== this.chosen) return;
    if (isNewLook) {
      this.raising.stop();
      this.forget();
    } else this.raising.came();
    const place = LUCK.indexOf(points);
    const text = place > 0 ? StringUtils.format(TRIED[1], COLOURS[place], points, points) : `<font color='${COLOURS[0]}'>${StringUtils.format(TRIED[0], points)}</font>`;
    const at = this.__upstarbtn.localToGlobal({ x: 0, y: -30 });
    if (place >= 0) Logics.messageLogic.showMultiLineTips(text, at.x, at.y, 50, 50);
  }

  /** The next step's look comes forward and the present one goes aside, or back. */
  private lookAhead(isOver: boolean): void {
    const { chosen: kind, next, showcase, star } = this;
    const ahead = STARS_OF_A_STEP * (stepOf(star) + 1);
    if (isOver === this.isAhead || !showcase || (isOver && (!gradeAt(kind, ahead) || lookOf(kind, ahead) === lookOf(kind, star)))) return;
    this.isAhead = isOver;
    for (const figure of [showcase, next]) Tween.clearAll(figure);
    if (isOver) {
      next.show(waiGuanModule.figureOf(kind, ahead));
      next.aside = 1;
    }
    this.tween(showcase, { aside: isOver ? -1 : 0 }, SLIDE_MS);
    this.tween(next, { aside: isOver ? 0 : 1 }, SLIDE_MS, null, () => { if (!isOver) next.clear(); });
  }

  private forget(): void {
    Tween.clearAll(this.next);
    this.next.clear();
    this.isAhead = false;
  }
}
