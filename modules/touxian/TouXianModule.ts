/*
 * Keeps the state of the player's title: its star, the time for which it has fallen, and the
 * chapters of tasks. New state enters through the methods that begin with "on", which store it and
 * pass the change on to the dots, the screens, the tracker or the figure on the map. Claims go out
 * through the proxy and alter nothing here until such a method brings the result. The checks for
 * tasks read the stored state through `progress`, so that object never has to be rebuilt.
 */
import { numbersFrom } from '#engine/counts';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { GearModule } from '#game/items/GearModule';
import { ownGear } from '#game/items/gearOf';
import { GearTotal } from '#game/items/GearTotal';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { report } from '#game/main/report';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { DialogUtils } from '#game/module/DialogUtils';
import { hub, type HubOpening, type HubPage } from '#game/module/hub';
import { SingleView } from '#game/module/screens';
import { once } from '#game/net/once';
import { can } from '#game/shop/costs';
import { leadTo } from '#game/task/realmTasks';
import { type FeatureLine, LineType, showInTracker } from '#game/task/trackerLines';
import { TimeUtils } from '#game/utils/TimeUtils';
import { canTake, canTakePrize, chapterOf, isDone, isTaken, placeOf, type Progress, rowsOf, type TitleTask, waitsIn } from './chapters';
import { degreeOf, LEN, titleFor, topStar } from './titles';
import { TouXianEName } from './TouXianEName';
import { TouXianProxy } from './TouXianProxy';
import { TouXianStringTable as T } from './TouXianStringTable';

/**
 * The key under which the title is put into its collection and read from it.
 */
const TITLE = 1;
/** A chapter's prize needs so many cells. */
const PRIZE_CELLS = 5;

/** The title over the player's head: its stars, its four pieces, its tasks. */
export class TouXianModule extends GearModule {
  protected override readonly icon = F.TOUXIAN;
  readonly proxy = new TouXianProxy(this);
  readonly title: Collected;
  /** When a fallen title comes back, by the server's clock; 0 while it stands. */
  fallStarEndTime = 0;
  curlayer = 1;
  private openchapter = 0;
  /**
   * Claims by chapter. A chapter without an entry is read as 0.
   */
  private masks: Readonly<Record<number, number>> = {};
  /**
   * The timer that ends the present fall, or -1 before there has been one.
   */
  private fallTask = -1;
  private readonly fallView = new SingleView<Sprite & { data: { endsAtMs: number } }>('touxian', 'TouXianFallStarView', (view) => {
    placeReminder(view, Urgency.now);
    Logics.mainScreenLogic.addViewClean(view);
  });
  private readonly starPage: HubPage = {
    name: T.ranks,
    page: 'touxian.TouXianView',
    dot: () => this.dots.has('star') || this.dots.has('up') || this.dots.has('wear'),
  };
  private readonly taskPage: HubPage = { name: T.tasks, fun: F.TOUXIANTASK, page: 'touxian.TouXianTaskView', dot: () => this.dots.has('tasks') };
  /**
   * Takes the two page objects as they are now, so both fields must be initialised above this one.
   */
  readonly hub = hub(F.TOUXIAN, [this.starPage, this.taskPage]);

  constructor() {
    // Made before super, when `this` cannot be used yet. Its callbacks therefore name the exported
    // constant, and must not run until that has been assigned.
    const title = new Collected(titleFor(() => module.fallStarEndTime > 0), { raise: () => module.proxy.toUpStar() });
    // The title's own total is added only for the player's own gear; any other gear is summed up
    // without it.
    super(
      'isTouXianEquip',
      (gear) => [
        new GearTotal('isTouXianEquip', undefined, 0, {
          gear,
          terms: ['pieces', 'sets', 'steps', ...(gear === ownGear ? [(total: GearTotal) => total.addTotal(title.total)] : [])],
        }),
      ],
      {
        star: () => title.canRaise(TITLE),
        // Without their tab nobody could claim anything.
        tasks: () =>
          Logics.distributeLogic.isFunctionOpen(F.TOUXIANTASK) ? numbersFrom(1, this.curlayer).filter((chapter) => waitsIn(chapter, this.progress)) : [],
      },
    );
    this.title = title;
  }

  protected override registerUI(): void {
    this.hub.register('touxian.TouXianDialog');
    // The upgrade function has no window of its own: it opens the title's dialog on the page of
    // ranks and passes its number along as `sub`.
    DialogUtils.registerFunc(F.TOUXIANUPLEV, this, () =>
      DialogUtils.show(F.TOUXIAN, { page: this.starPage, data: { sub: F.TOUXIANUPLEV } } satisfies HubOpening),
    );
    showInTracker(LineType.headTitle, () => this.trackerLine());
  }

  override loginOk(): void {
    super.loginOk();
    this.proxy.toQueryInfo();
    this.proxy.toQueryDownTime();
  }

  /** Some tasks count what was done today. */
  override midNight(): void {
    const { commonLogic } = Logics;
    // Only the count of today goes back to 0: a task with 12 in all and 3 today becomes 12 and 0.
    // The entries are copied, not changed in place.
    commonLogic.taskProInfo = Object.fromEntries(Object.entries(commonLogic.taskProInfo).map(([id, done]) => [id, { ...done, todaynum: 0 }]));
  }

  /**
   * Asks for the counts themselves, as midNight only clears the local ones.
   */
  protected override newDay(): void { this.proxy.toQueryTaskInfo(); }

  // ---- stars

  get star(): number {
    return this.title.own(TITLE)?.star ?? 0;
  }

  get degree(): number {
    return degreeOf(this.star);
  }

  onStar(star: number, isRaised = false): void {
    // The star has to be stored first, because `degree` is worked out from the stored one; the
    // info below would otherwise carry the old degree.
    this.title.put(TITLE, { star });
    const info = { id: TITLE, star, degree: this.degree, isMaxStep: star >= topStar() };
    Logics.commonLogic.touxianInfo = info;
    // LEN stars make up a degree, and the first star of one leaves a remainder of 1. If LEN were
    // 10, a raise to 11 or 21 would be announced and one to 20 would not. Star 1 is left out, as
    // no degree came before it.
    if (isRaised && star > 1 && star % LEN === 1) Common.evtMgr.dispatch(TouXianEName.defaultIndex);
    Logics.storyLogic.player?.changeTitleEffect(star);
  }

  // ---- the title can fall for a time

  onFall(end: number): void {
    // The former timer must go first, or it would lift a new fall at the moment when the old one
    // was due to end.
    Common.timMgr.clearTask(this.fallTask);
    // The end arrives as a number whose digits spell the time from year to second, and is turned
    // into milliseconds; 0 says that the title stands.
    this.setFall(end ? TimeUtils.millSecondByTimeString(end, 'YYYYMMDDhhmmss') : 0);
    // A title that stands needs neither window nor timer, so the method ends here after closing
    // the view.
    if (!this.fallStarEndTime) return this.fallView.close();
    this.fallView.show({ data: { endsAtMs: this.fallStarEndTime } });
    this.fallTask = Common.timMgr.setMoment(this, () => this.setFall(0), this.fallStarEndTime);
  }

  private setFall(end: number): void {
    // Stored before anything else, since the title was built with a question about this very value
    // and is put again at the end.
    this.fallStarEndTime = end;
    const { player } = Logics.storyLogic;
    // There may be no figure yet. Then only its looks are skipped, while the title's effect is
    // still worked out.
    if (player) {
      player.changeTitleEffect(this.star);
      player.letFall(F.TOUXIAN, end > 0);
    }
    // What it gives is worked out anew.
    this.title.put(TITLE, { star: this.star });
  }

  // ---- tasks

  /** Whoever keeps it reads how far the player is now. */
  readonly progress: Progress = {
    // In a getter `this` would be the progress object, so the exported constant stands in; the
    // arrow functions below keep the class's own `this`.
    get current() { return module.curlayer; },
    get open() { return module.openchapter; },
    mask: (chapter) => this.masks[chapter] ?? 0,
    isMet: (condition, today) => Logics.commonLogic.isCompeletHH(condition, today),
  };

  onChapters(current: number, masks: readonly { chapter: number; mask: number }[]): void {
    this.curlayer = current;
    // Replaces all masks, so a chapter missing from the message falls back to 0. onTaken, by
    // contrast, changes one chapter and keeps the others.
    this.masks = Object.fromEntries(masks.map(({ chapter, mask }) => [chapter, mask]));
    this.tasksChanged();
  }

  onTaken(chapter: number, mask: number): void {
    this.masks = { ...this.masks, [chapter]: mask };
    this.tasksChanged();
  }

  onOpenChapter(chapter: number): void {
    this.openchapter = chapter;
    this.tasksChanged();
  }

  onProgress(tasks: readonly { id: number; comnum: number; todaynum: number }[]): void {
    // Laid over the old counts: tasks that the message does not mention keep theirs.
    Logics.commonLogic.taskProInfo = {
      ...Logics.commonLogic.taskProInfo,
      ...Object.fromEntries(tasks.map(({ id, comnum, todaynum }) => [id, { comnum, todaynum }])),
    };
    this.tasksChanged();
  }

  private tasksChanged(): void {
    // All four methods that change task data end here, so that dots, open screens and the
    // tracker's line do not drift apart.
    this.dots.dataChanged();
    Common.evtMgr.dispatch(TouXianEName.refreshTaskUI);
    Logics.taskLogic.updateQuickPanel();
  }

  take(row: TitleTask): void {
    // Nothing is marked as taken here; the mask changes when onTaken or onChapters brings a new
    // one.
    if (canTake(row, this.progress)) once(() => this.proxy.toGetAward(chapterOf(row), placeOf(row)));
  }

  /** Takes the prize of the chapter in view. */
  takePrize(chapter: number): void {
    const { prize } = rowsOf(chapter);
    // The first check that fails ends it, so the player is told one reason at most: a chapter
    // without a prize says nothing, then come the free cells, then whether the prize is due.
    if (!prize || !Logics.itemLogic.checkPackageCount(PRIZE_CELLS, 'tell') || !can(canTakePrize(chapter, this.progress) ? undefined : T.prizeEarly, 'tell'))
      return;
    once(() => this.proxy.toGetAward(chapter, placeOf(prize)));
    report('titlePrize', prize.id);
  }

  /** The first task of the chapter that is still to claim, then its prize. */
  private trackerLine(): FeatureLine | undefined {
    const { prize, tasks } = rowsOf(this.curlayer);
    const mask = this.progress.mask(this.curlayer);
    // The prize gets its turn only when each task of the chapter is taken. Once that is taken too
    // there is no row, and the tracker shows no line.
    const row = tasks.find((task) => !isTaken(mask, task)) ?? (prize && !isTaken(mask, prize) ? prize : undefined);
    if (!row || !Logics.distributeLogic.isFunctionOpen(F.TOUXIANTASK)) return undefined;
    const line = { type: LineType.headTitle, name: `Phẩm Hàm · Chương ${this.curlayer}` };
    const open = (): void => void DialogUtils.show(F.TOUXIANTASK);
    // The prize is told apart by being the same object. This has to come before the question
    // whether a task is done, which is meant for the other rows.
    if (row === prize) return { ...line, content: 'Nhận thưởng chương', click: open };
    if (isDone(row, this.progress)) return { ...line, content: 'Có thưởng chờ nhận', click: open };
    // Still to be done: the line shows the condition and a click leads to where it can be met. A
    // param that is set and not 0 words the condition for today.
    const { conditiontype: condition = 0, param } = row;
    return {
      ...line,
      content: Logics.commonLogic.conditionText(condition, { today: Boolean(param) }),
      click: () => leadTo(condition, F.TOUXIANTASK),
    };
  }
}

/**
 * The title's callbacks and the getters of `progress` name this constant, so a second instance
 * would read the state of this one.
 */
export const module: TouXianModule = new TouXianModule();
