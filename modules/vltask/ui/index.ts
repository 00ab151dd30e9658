/*
 * Shows the kill task in hand with its monster, place, rewards and countdown, and passes the
 * player's presses to the task module. The module owns the state: opening the view asks for fresh
 * numbers, and its refresh event redraws everything from there. Two buttons change their meaning
 * once the monsters are killed. A timer updates just the countdown between redraws, and the figure
 * and the pool's light are cleared when the view is hidden.
 */
import { assign } from '#engine/assign';
import type { UIScene3D } from '#engine/world/UIScene3D';
import type { Effect } from '#game/actors/Effect';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { playOver, Showcase } from '#game/looks/Showcase';
import { mapTable } from '#game/map/mapTables';
import { DialogUtils } from '#game/module/DialogUtils';
import { shortAmount, UNIT } from '#game/ui/cell/shortAmount';
import { showRewards } from '#game/ui/cell/showRewards';
import { centerItems } from '#game/ui/centerItems';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { VLTaskViewUI } from '#layouts/vltask/VLTaskViewUI';
import { EyeryDayTaskEName, module } from '../EyeryDayTaskModule';
import { FightStringTable as T } from '../FightStringTable';
import { GM_LEVEL, isTenth, KING_CARD, TENTH_PRIZE } from '../rules';

const { format } = StringUtils;
/**
 * The task text is OPEN while monsters are still to be killed and DONE otherwise, also with no
 * task in hand.
 */
const [DONE, OPEN] = ['#fb9129', '#ff4d4d'];
/**
 * For the two privilege links: whether the player has what they lead to.
 */
const [HELD, MISSING] = ['#6bff1b', '#a4a4a4'];
/**
 * For the label of the switch, by whether the tasks run by themselves.
 */
const [RUNS, RESTS] = ['#fc9010', '#6bff1b'];
/** The task stands beside the one who is hunted. */
const MIDDLE = 708;
const FIGURE = { x: 236, y: 470, size: 0.95 };
const POOL_EFFECT = 'u_jingyan_tishi';

export class EveryDayTaskDialog extends HubDialogBase {
  override readonly hub = module.hub;
  override _need3D = true;
}

/** The task in hand, what it brings, and the switch that lets all of them run by themselves. */
export class VLTaskView extends VLTaskViewUI {
  /**
   * Undefined while the pool is dark, which is how lightPool knows that it has to make one.
   */
  private poolLight: Effect | undefined;
  private figure: Showcase | undefined;

  constructor(private readonly scene?: UIScene3D) { super(); }

  protected override onEnable(): void {
    super.onEnable();
    this.figure = Showcase.on(this, this.scene, FIGURE);
    this.whileShown(() => this.figure?.clear());
    for (const [button, text] of [[this.__tipsbtn, T.rules], [this.__expbool, T.poolRules]] as const) {
      Common.tipsManager.register(button, CommonTips, text);
      this.whileShown(() => Common.tipsManager.unregister(button));
    }
    this.whileShown(() => this.lightPool(false));
    this.onClick(this.__card2, () => DialogUtils.show(GameFunNumber.GMPRIVILEGE));
    this.onClick(this.__gettask, () => module.getTask());
    // While the task is unfinished the two buttons fight and finish at once; afterwards they claim
    // the plain and the double reward. The state is asked at the press, so one wiring serves both.
    this.onClick(this.__btn1, () => (module.isnowtaskok ? module.getAward(false) : module.fight()));
    this.onClick(this.__btn2, () => (module.isnowtaskok ? module.getAward(true) : module.finishAtOnce()));
    this.onClick(this.__expbool, () => module.takePool());
    this.onClick(this.__vipcard, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    // The selected flag is read as the player's wish; fill later sets it to what module.isauto
    // says, so the switch also turns back when the run ends by itself.
    this.onClick(this.__autofight, () => (this.__autofight.selected ? module.start() : module.stop()));
    this.listen(EyeryDayTaskEName.refreshUI, this.fill);
    // Asked after the listener is in place, so the answers redraw the view.
    module.query();
    this.every(500, this.showTime);
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const { istask, isnowtaskok: isDone, isok, daynum, sumnum, killnum, maxkill, needmonster, freedubblenum, atOnce, vipgetnum, expboolnum } = module;
    // A task still in hand keeps the usual display even when the day's count is full.
    const isOver = isok && !istask;
    // The number of the current or next task: with 4 of 20 done it is 5, and with 20 done it stays
    // 20 instead of becoming 21.
    const number = Math.min(sumnum, daynum + 1);
    this.__desctxt.text = isOver ? T.over : istask ? format(T.task, monstertype.row(needmonster)?.name ?? '', killnum, maxkill) : T.none;
    this.__desctxt.color = istask && !isDone ? OPEN : DONE;
    this.__tasknum.text = format(T.counter, number, sumnum);
    this.__labAward.visible = !isOver;
    // With 9 tasks done the number is 10, so the tenth prize joins the experience.
    showRewards(this.__listAward, isOver ? [] : [{ item: ItemResource.SPECIAL_EXP, num: module.getExpCount() }, ...(isTenth(number) ? [TENTH_PRIZE] : [])]);
    centerItems(this.__listAward, MIDDLE);
    this.showGoal();
    this.__gettask.visible = !istask && !isOver;
    this.__btn1.visible = this.__btn2.visible = istask;
    this.__btn1.label = isDone ? T.claim : T.fight;
    this.__btn2.label = isDone ? T.double : T.atOnce;
    const doubles = freedubblenum > 0 ? format(T.doubles, freedubblenum) : '';
    // Left empty without a task, without the privilege (atOnce is 0), or when it has been used
    // today.
    const times = istask && atOnce && !vipgetnum ? format(T.atOnceCount, atOnce) : '';
    this.__freenum.text = isDone ? doubles : times;
    this.__card2.text = T.gm;
    this.__card2.color = Logics.commonLogic.gmlev >= GM_LEVEL ? HELD : MISSING;
    this.__vipcard.text = T.card;
    this.__vipcard.color = Logics.vipCardLogic.hasCard(KING_CARD) ? HELD : MISSING;
    this.__expbool.visible = expboolnum > 0;
    this.__expbool.label = format(T.pool, shortAmount(expboolnum, UNIT));
    this.__desc.text = Logics.commonLogic.gmlev >= GM_LEVEL ? T.poolIsHis : T.poolIsShut;
    this.lightPool(expboolnum > 0);
    assign(this.__autofight, { selected: module.isauto, label: module.isauto ? T.isAuto : T.auto, labelColors: module.isauto ? RUNS : RESTS });
    this.__autofight.visible = !isOver;
    this.showTime();
  }

  /** Whom he hunts, and where. */
  private showGoal(): void {
    const { istask, needmonster } = module;
    const place = istask ? Game.jsons.getMonsterLocation(needmonster) : undefined;
    // Without a task, or for a monster with no known place, map 0 is looked up; if that has no
    // row, the name stays empty and the default picture is shown.
    const { name = '', scene = 'pilgrimRoad' } = mapTable.row(place?.mapid ?? 0) ?? {};
    this.__place.text = name;
    this.__scene.skin = `scene/${scene}.jpg`;
    this.figure?.keep(istask ? { code: 6, id: needmonster } : undefined);
  }

  /** The pool shines while something is in it. */
  private lightPool(isOn: boolean): void {
    // Each redraw comes through here, so a light that already burns is kept; a new one each time
    // would pile up effects.
    if (isOn && this.scene) this.poolLight ??= playOver(this.scene, POOL_EFFECT, this.__expbool);
    if (isOn) return;
    this.poolLight?.destroy();
    // Forgotten as well as destroyed, or the next call would take the dead light for a burning
    // one.
    this.poolLight = undefined;
  }

  private showTime(): void {
    const { actsAtMs, isnowtaskok } = module;
    // Rounded up and held at 0 or above: 4200 ms left read as 5 seconds, and a moment already past
    // reads as 0.
    const seconds = Math.max(0, Math.ceil((actsAtMs - Common.timMgr.serverTime) / 1000));
    // An actsAtMs of 0 means that nothing is due, and the text is cleared.
    this.__tasktime.text = actsAtMs ? format(isnowtaskok ? T.claimsIn : T.takesIn, seconds) : '';
  }
}
