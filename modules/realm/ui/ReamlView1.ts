/*
 * Draws the realm page and turns its presses into requests to realmModule. On enabling it binds
 * buttons and guide hotspots, then keeps two drawing methods up to date: one for tasks,
 * breakthrough and news, one for pellets. Right after a new realm a preview covers the page first,
 * and both the player's figure and the guide wait until it is gone. Eating pellets is a small
 * cycle of its own: a press eats one, a long hold starts the repetition, and each medecinechange
 * event allows the next bite.
 */
import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Events } from '#engine/Events';
import type { Point, Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { realmName, realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { Logics } from '#game/Logics';
import { ownRole, playAt, Showcase } from '#game/looks/Showcase';
import { showPower } from '#game/looks/ui/lookParts';
import { report } from '#game/main/report';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { screenRectangle } from '#game/managers/LayoutManager';
import { showWays } from '#game/module/sources';
import { Repeated } from '#game/net/Repeated';
import { heldColor } from '#game/shop/costs';
import { hasHelp, isReady, leadTo, type RealmTask, realmTasks, showHelp } from '#game/task/realmTasks';
import { showReady } from '#game/ui/buttonLooks';
import { itemTips } from '#game/ui/itemTips';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { RealmView1UI } from '#layouts/realm/RealmView1UI';
import { broughtBy, nextWithNews } from '../brings';
import { RealmEnum } from '../RealmEnum';
import { realmModule } from '../RealmModule';
import { RealmStringTable as T } from '../RealmStringTable';
import { RealmBreakRender } from './RealmBreakRender';
import { RealmOpenview } from './RealmOpenview';

const FIGURE = { x: 459, y: 280 };
const AURA = 'u_jingjie_bg_jin';
/** Ways to grow stronger. */
const WAYS = '18|60|30|81|59|80';
/** Kind of conditions that compare combat power; the record that tells of tasks handed in. */
const POWER = 11;
/** Of an eaten pellet, in combat power. */
const WORTH = 15_000;
/** So long the button is held before it goes on eating, and between two pellets. */
const HELD_MS = 300;
const BITE_MS = 100;
/** Of a task's button in its row, with what helps for sale below it. */
const BUTTON_Y = { alone: 24, above: 5 };
/** Where it says which level the next realm takes, and that there is none. */
const LINE = { needs: { x: 668, y: 444 }, top: { x: 307, y: 484 } };
const ARROW = { high: 27, low: 42, ms: 600 };

/** The tasks of the player's realm level, the breakthrough, and what the next one brings. */
export class ReamlView1 extends RealmView1UI {
  private isHeld = false;
  /**
   * Repeats bite while isHeld is true. The page starts it with run, reports each change of the
   * pellets with came, and ends it with stop.
   */
  private readonly eating = new Repeated(this, () => this.isHeld, () => this.bite());
  /**
   * Server time of the last repeated bite; the listener in holdToEat measures the gap to the next
   * one from it. The first pellet of a press does not set it.
   */
  private bittenAtMs = 0;
  /**
   * One entry per task row of the layout. The index is the task's place in realmTasks(), and also
   * the number in the names of the guide's hotspots.
   */
  private readonly rows = [
    { button: this.__btn1, help: this.__help1, line: this.__line1, text: this.__condition1, done: this.__imgcom1, dot: this.__warning1 },
    { button: this.__btn2, help: this.__help2, line: this.__line2, text: this.__condition2, done: this.__imgcom2, dot: this.__warning2 },
    { button: this.__btn3, help: this.__help3, line: this.__line3, text: this.__condition3, done: this.__imgcom3, dot: this.__warning3 },
    { button: this.__btn4, help: this.__help4, line: this.__line4, text: this.__condition4, done: this.__imgcom4, dot: this.__warning4 },
  ];
  private readonly news = this.__list.of(RealmBreakRender);
  /** While it lies over the page, the guide points at nothing there. */
  private preview: RealmOpenview | undefined;

  /**
   * Without a scene the page works as usual but shows neither figure nor aura.
   */
  constructor(private readonly scene?: UIScene3D) {
    super();
    this.__fontFight.align = 'center';
  }

  protected override onEnable(): void {
    super.onEnable();
    this.rows.forEach(({ button, help }, i) => {
      this.onClick(button, () => this.toFinishTask(i));
      this.onClick(help, () => {
        const at = placeOf(help);
        showHelp(this.taskAt(i)!.condition, { x: at.x + help.width, y: at.y });
      });
      Common.hotSpotManager.registerHotspot(`moxiu_task_btn${i}`, button, GuideStringTable.takeReward, 2, this, {
        // Asked by the guide whenever it needs a target: null keeps it from pointing at a task
        // that is not ready, or at a button that the preview covers.
        ask: () => (isReady(this.taskAt(i)) && !this.preview?.onStage ? button : null),
      });
    });
    this.onClick(this.__btndu, () => realmModule.breakThrough());
    Common.hotSpotManager.registerHotspot('moxiu_award_btn', this.__btndu, GuideStringTable.enter, 2, this, {
      ask: () => (realmModule.isReady && !this.preview?.onStage ? this.__btndu : null),
    });
    this.onClick(this.__tisheng, () => showWays(WAYS, F.MOXIU, placeOf(this.__tisheng)));
    Common.hotSpotManager.registerHotspot('moxiu_open_btn', this.__tisheng, GuideStringTable.pressHere, 2, this, {
      ask: () => (this.preview?.onStage ? null : this.__tisheng),
    });
    Common.tipsManager.register(this.__imgtips, CommonTips, T.tips);
    Common.tipsManager.register(this.__btnPelletQ, itemTips(), Item.fromTypeId(ItemConst.REALMMEDECINE), 999);
    // The tips are registered with a shared manager, so they have to be taken out again when the
    // page is no longer shown.
    this.whileShown(() => { for (const target of [this.__imgtips, this.__btnPelletQ]) Common.tipsManager.unregister(target); });
    this.holdToEat();
    this.bob();
    this.keepDrawn(this.refreshSys);
    this.keepDrawn(this.updateMedecine);
    if (realmModule.isNewRealm) this.showNext();
    else this.showFigure();
  }

  /** Figures stand before all that lies in the window: the player's waits. */
  private showNext(): void {
    // Cleared before the preview opens, so that the next opening of the page goes straight to the
    // figure.
    realmModule.isNewRealm = false;
    this.preview = this.addChild(new RealmOpenview());
    // The preview can also be hidden because the whole page closes; the isPopup check keeps a
    // figure from being put into the scene then.
    this.hear(this.preview, Events.hidden, () => { if (this.isPopup) this.showFigure(); });
  }

  private taskAt(place: number): RealmTask | undefined {
    // Undefined when there are no tasks, or fewer than the page has rows; callers treat such a row
    // as empty.
    return realmTasks()?.[place];
  }

  // ---- tasks

  /** What is done is handed in; else the player is led to where he can work on it. */
  private toFinishTask(place: number): void {
    const task = this.taskAt(place);
    if (!task) return;
    const { condition, isMet, slot } = task;
    const { button } = this.rows[place];
    const at = placeOf(button);
    // The place handed on is the button's upper right corner on the screen, so that whatever opens
    // there lies beside it.
    if (!isMet) return leadTo(condition, F.MOXIU, { x: at.x + button.width, y: at.y });
    // The request takes the task's own slot, not its row on the page; the two need not be equal.
    realmModule.tofinishTask(slot);
    const row = conditionRows.row(condition)!;
    // Only conditions on combat power add a further value to the report: the number that
    // commonLogic holds for them.
    report('realmTask', slot, condition, row.desc, ...(row.type === POWER ? [Logics.commonLogic.getVLCompeleteNum(condition)] : []));
    Common.hotSpotManager.resetCurrentHotspot();
  }

  private refreshSys(): void {
    const { commonLogic } = Logics;
    const level = commonLogic.realmlevel;
    const row = realms.row(level);
    const next = realms.row(level + 1);
    this.__name.text = row?.realmname ?? '';
    this.rows.forEach(({ button, help, line, text, done, dot }, i) => {
      const task = this.taskAt(i);
      line.visible = task !== undefined;
      // A claimed task is written as met too, whatever isMet says, with award telling the two
      // apart.
      text.innerHTML = task ? commonLogic.conditionText(task.condition, { isMet: task.isMet || task.isClaimed, award: task.isClaimed }) : '';
      done.visible = task?.isClaimed === true;
      // Compared with false on purpose: an empty row gives undefined here, and a plain negation
      // would show its button.
      button.visible = task?.isClaimed === false;
      help.visible = task !== undefined && !task.isClaimed && hasHelp(task);
      // The button moves up when help is shown below it: with the line at y 100 it stands at 105,
      // otherwise at 124.
      button.y = line.y + (help.visible ? BUTTON_Y.above : BUTTON_Y.alone);
      button.label = task?.isMet ? T.take : T.go;
      dot.visible = task?.isMet === true && !task.isClaimed;
      showReady(button, dot.visible, 'jade');
    });
    const { needlev = 0 } = row ?? {};
    // Three cases: a next realm that asks for a player level shows it, coloured by whether the
    // player has it; one that asks for none leaves the line empty; with no next realm it says that
    // the top is reached.
    this.__needLevel.innerHTML = next
      ? needlev
        ? `<font color='${heldColor(commonLogic.level, needlev)}'>${StringUtils.format(T.breakLevel, needlev)}</font>`
        : ''
      : T.top;
    // Who has them all sees himself alone, and reads it below his figure.
    this.__next.visible = this.__tasks.visible = this.__btndu.visible = next !== undefined;
    assign(this.__needLevel, next ? LINE.needs : LINE.top);
    // A step within the same realm is a breakthrough, one into another realm a tribulation. At the
    // top the label does not matter, since the button is hidden.
    this.__btndu.label = next?.realm === row?.realm ? T.breakThrough : T.tribulation;
    this.__warningDu.visible = realmModule.isReady;
    // The news may belong to a level further on than the next, so its name is looked up
    // separately.
    const news = nextWithNews(level);
    this.__nextName.text = news === undefined ? T.top : realmName(news);
    this.news.array = news === undefined ? [] : broughtBy(news);
  }

  // ---- pellets

  /** One at the press, and one after the other as long as the button is held. */
  private holdToEat(): void {
    // Holds the function that cancels the pending start of the repetition; it does nothing until a
    // press has set it.
    let wait = (): void => {};
    const end = (): void => {
      wait();
      this.eating.stop();
      this.isHeld = false;
    };
    this.hear(this.__btnPelletQ, Events.mouseDown, () => {
      // Clears what an earlier press may have left, so that two delays or repetitions cannot run
      // side by side.
      end();
      // The repetition begins only if the first pellet was asked for and the button is still down
      // 300 ms later; releasing it or moving off it cancels the delay.
      if (realmModule.toeat()) wait = this.after(HELD_MS, () => { this.isHeld = true; this.eating.run(); });
    });
    for (const event of [Events.mouseUp, Events.mouseOut]) this.hear(this.__btnPelletQ, event, end);
    // Waits for what remains of the 100 ms since the last bite: bitten at 1000 and answered at
    // 1040, the next may come after 60 ms. A later answer gives a negative rest, which becomes 0.
    this.listen(RealmEnum.medecinechange, () => void this.after(Math.max(0, this.bittenAtMs + BITE_MS - Common.timMgr.serverTime), () => this.eating.came()));
    this.whileShown(end);
  }

  private bite(): boolean {
    // Set before the request, so that the time spent waiting for the answer counts towards the
    // gap.
    this.bittenAtMs = Common.timMgr.serverTime;
    return realmModule.toeat();
  }

  private updateMedecine(): void {
    const { realmMedecine } = Logics.commonLogic;
    this.__warningPellet.visible = this.__spArrowDown.visible = realmModule.hasPellet;
    // The power shown is that of all the pellets eaten: 3 of them give 45,000.
    showPower(this.__fontFight, WORTH * realmMedecine, this.__imgfightdi);
  }

  private bob(): void {
    const { high, low, ms } = ARROW;
    // The two tweens start each other as they end, so the arrow moves between 27 and 42 without a
    // stop, 600 ms each way.
    const up = (): void => void this.tween(this.__imgArrowDown, { y: high }, ms, Ease.linear, down);
    const down = (): void => void this.tween(this.__imgArrowDown, { y: low }, ms, Ease.linear, up);
    up();
  }

  private showFigure(): void {
    const { scene } = this;
    if (!scene) return;
    const aura = playAt(scene, AURA, FIGURE);
    const figure = new Showcase(scene, FIGURE.x, FIGURE.y);
    figure.show(ownRole);
    // Aura and figure are put into the scene passed in from outside, so the page removes them
    // itself when it is no longer shown.
    this.whileShown(() => {
      aura.destroy();
      figure.clear();
    });
  }
}

const placeOf = (target: Sprite): Point => screenRectangle(target, Common.GLOBAL_UI_SCALE);
