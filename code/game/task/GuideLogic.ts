import type { Dialog } from '#engine/Dialog';
import { realms } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { maybeNum, num, type RowOf, table } from '#game/data/table';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { tasks, TaskSort, TaskState } from './taskTables';

export const guides = table('guide', {
  id: num,
  /** What it leads to, one of `leads`. */
  type: num,
  /** It applies once this task is complete, and while that one is in hand. */
  task: maybeNum, tid: maybeNum,
  /** A lower one gives way. */
  priority: maybeNum,
  /** So many showings are enough. */
  times: maybeNum,
  param: maybeNum,
});
type Guide = RowOf<typeof guides>;

/** The function that a kind of guide leads to, its page, and the buttons there, pointed at in this order. `%` is the task's own button. */
const leads: Readonly<Record<number, readonly [functionId: number, page: number, spots: readonly string[]]>> = {
  1: [Fun.FABAO_VALDOR, Fun.FABAO_VALDOR, ['demonsoul_uplev_btn', '%']],
  2: [Fun.VIP_BASE, 0, ['%']],
  // The close button counts once something was melted.
  3: [Fun.RESOLVE_EQUIP, 0, ['dialog_close_btn', 'resolve_btn', '%']],
  4: [Fun.JUBAODING, 0, ['jubaoding_getbtn', '%']],
  5: [Fun.MOXIU, 0, ['moxiu_award_btn', 'moxiu_task_btn0', 'moxiu_task_btn1', 'moxiu_task_btn2', 'moxiu_task_btn3', 'moxiu_open_btn', '%']],
  6: [Fun.DAHUANG, 0, ['%', 'duplicate_exit_btn']],
  7: [Fun.REWARDBOSSMAIN, Fun.TRIALHALL_YU, ['%', 'xuanshang_lingqu', 'xuanshangboss_enter_btn', 'dialog_close_btn']],
  8: [Fun.FIGHTBOSS, 0, ['rare_boss_btn', 'shoushi_boss_btn', '%']],
  9: [Fun.BOUNTYBOX, 0, ['%']],
  10: [Fun.YBREDPACKET, 0, ['%']],
  11: [Fun.REINCARNATION, 0, ['%']],
  12: [Fun.SWORDARMORBOSS, 0, ['%']],
};
/** What is grown there costs something: without a task nobody is led there empty-handed. */
const costly: readonly number[] = [1];
/** These say all of what they point at; the others go on to their function's button. */
const whole: readonly number[] = [5, 7];

const CHECK_MS = 200;
const COUNTED_MS = 20_000;
const RETRY_MS = 1500;
/** What no task asks for is pointed at so long. */
const POINTED_MS = 15_000;
/** What has just come in sight stays at least so long. */
const SEEN_MS = 6000;
const POINTER_GOES_MS = 5000;
const POINTER_AGAIN_MS = 10_000;
/** Above this level and below these figures the daily work is pointed at. */
const POINTER_LEVEL = 95;
const REALM = 10;
const ACTIVENESS = 200;
/** What helps with a kind of realm condition. */
const helps: Readonly<Record<number, readonly string[] | undefined>> = {
  3: ['demonsoul_uplev_btn'],
  5: ['duplicate_money2_btn'],
  6: ['rare_boss_btn', 'shoushi_boss_btn'],
  14: ['duplicate_fengshen_btn'],
};

/** All buttons that guides lead to; the screens that have them register them. */
export const guideSpots: readonly string[] = [
  ...Object.values(leads).flatMap(([, , spots]) => spots),
  ...Object.values(helps).flatMap((spots) => spots ?? []),
].filter((spot) => spot !== '%');

/** Decides what the newcomer's guide points at, and remembers what the player knows already. */
export class GuideLogic extends LogicBase {
  /** After so long a guided button presses itself. */
  autoTime = 5000;
  /** The realm's tasks are shown. */
  realTask = false;
  private _currGuide: Guide | null = null;
  /** By guide: finished, or how often it was shown. */
  private _finishGuides = new Map<number, true | number>();
  private _isQuery = false;
  private _delayId = -1;
  private _guideTime = -1;
  private opening = -1;
  /** Guides without a task that are being pointed at. */
  private readonly pointed = new Set<number>();
  private _taskGuideTime = 0;
  private _registerGuide = false;

  get currGuide(): Guide | null { return this._currGuide; }

  override loginOk(): void {
    Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_FINISHGUIDE);
    if (this._isLoginOk) return;
    Common.hotSpotManager.gameInit();
    for (const name of [ModuleEvent.auto_fight_end, ModuleEvent.flag_null, ModuleEvent.task_accept, ModuleEvent.distribute_open])
      Common.evtMgr.listen(name, this, this.checkAllGuide);
    Common.evtMgr.listen(ModuleEvent.task_complete, this, this.onTaskComplete);
    Common.evtMgr.listen(ModuleEvent.opendlg, this, this.onOpened);
  }

  /** The server's record: guides with "-" between them, those that are counted with ":" and how often they were shown. */
  onQueryFinishedGuides(text: string): void {
    if (!text && Game.server?.paused) return void Common.timMgr.setTimeout(this, this.onQueryFinishedGuides, RETRY_MS, text);
    this._isQuery = true;
    this._finishGuides = new Map(text.split('-').filter(Boolean).map((entry) => {
      const [id, count] = entry.split(':').map(Number);
      return [id, count !== undefined && count < (guides.row(id)?.times ?? 0) ? count : true];
    }));
    this.checkAllGuide();
  }

  checkAllGuide(): void {
    if (this._delayId === -1) this._delayId = Common.timMgr.setTimeout(this, this.delayCheckAllGuide, CHECK_MS);
  }

  private delayCheckAllGuide(): void {
    this._delayId = -1;
    if (!this._isQuery) return;
    this._currGuide = null;
    if (Game.webParam.isRemoted) return Common.hotSpotManager.pointerToSpot();
    if (Logics.autoFightLogic.findMapItemToPick(true)) return;
    for (const guide of guides.rows()) if (this.applies(guide)) this.show(guide);
    if (!this._currGuide) this.pointAtWork();
  }

  private applies({ id, task, tid, priority = 0 }: Guide): boolean {
    const { taskLogic } = Logics;
    const state = tid ? taskLogic.getTaskInfo(tid)?.state : undefined;
    if (this._finishGuides.get(id) === true || (task && !taskLogic.isTaskFinished(task)) || (tid && (!state || state === TaskState.complete))) return false;
    return priority >= (this._currGuide?.priority ?? 0);
  }

  /** One that was shown before is given time: the player may know it. */
  private show(guide: Guide): void {
    if (typeof this._finishGuides.get(guide.id) !== 'number') return this.checkGuideActive(guide);
    if (this._guideTime !== -1) return;
    this._guideTime = Common.timMgr.setTimeout(this, () => {
      this._guideTime = -1;
      if (this.applies(guide) && !Game.webParam.isRemoted) this.checkGuideActive(guide);
      else this.checkAllGuide();
    }, COUNTED_MS);
  }

  private checkGuideActive(guide: Guide): void {
    Common.timMgr.clearTask(this._guideTime);
    this._guideTime = -1;
    const [functionId, page, spots] = leads[guide.type] ?? [];
    // Nobody is led to what is not there yet.
    if (!functionId || !spots || !Common.moduleMgr.featuresOf(functionId).length || !Logics.distributeLogic.isFunctionOpen(functionId)) return;
    if (!guide.tid && costly.includes(guide.type) && !Logics.dotLogic.waits(functionId)) return;
    this._currGuide = guide;
    const own = spots.map((spot) => (spot === '%' ? `quickTaskPanelTxtCommit${guide.tid ?? 0}` : spot));
    Common.hotSpotManager.pointerToSpot(whole.includes(guide.type) ? own : [...own, `distribute_open${functionId}`]);
    if (guide.tid) return this.setTimeOpenDialog(`distribute_open${functionId}`, functionId, page ?? 0, guide.tid);
    if (this.pointed.has(guide.id)) return;
    this.pointed.add(guide.id);
    Common.timMgr.setTimeout(this, this.onPointed, POINTED_MS, guide);
  }

  /** Pointed at long enough, the function that a task asks for opens by itself, unless the player is at something else. Other windows would only stand in his way. */
  private setTimeOpenDialog(spot: string, functionId: number, page: number, task: number): void {
    Common.timMgr.clearTask(this.opening);
    this.opening = Common.timMgr.setTimeout(
      this,
      () => DialogUtils.whenLoaded(functionId, () => {
        const { autoFightLogic, driverLogic, mapLogic, taskLogic } = Logics;
        const isBusy = autoFightLogic.autoFighting || mapLogic.isFightBossMap() || driverLogic.isHeld('open');
        if (!taskLogic.isTaskFinished(task) && !isBusy && Common.hotSpotManager.currentSpot?.id === spot)
          DialogUtils.show(functionId, page || null);
      }),
      this.autoTime,
    );
  }

  // ---- what the player knows ----

  finishGuide({ id }: { id: number }): void {
    if (this._finishGuides.get(id) === true) return;
    this._finishGuides.set(id, true);
    this.saveRecord();
    this._currGuide = null;
    if (Logics.mapLogic.mapId !== MapIdConst.SHOUSHIBOSS_START)
      Common.hotSpotManager.pointerToSpot(['moxiu_top_btn', 'dialog_close_btn', 'duplicate_exit_btn']);
    this.checkAllGuide();
  }

  private saveRecord(): void {
    if (!this._isQuery) return;
    const entries = [...this._finishGuides].map(([id, state]) => (state === true ? `${id}` : `${id}:${state}`));
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_FINISHGUIDE, entries.join('-'));
  }

  private onTaskComplete({ id }: { id: number }): void {
    for (const guide of guides.rows()) if (guide.tid === id) this.finishGuide(guide);
    this.checkAllGuide();
  }

  /** The player has found it: a guide without a task of its own has done its work, at once or after so many times. */
  private onOpened(dialog: Dialog): void {
    const guide = this._currGuide;
    if (!guide || guide.tid || DialogUtils.getDialogFunId(dialog) !== leads[guide.type]?.[0]) return;
    this.onShown(guide);
  }

  /** The player has not followed: it has been shown all the same. */
  private onPointed(guide: Guide): void {
    const { hotSpotManager, timMgr } = Common;
    const isPointedAt = this._currGuide === guide && hotSpotManager.currentSpot;
    // It may be the button in a panel that he has only just opened.
    const leftMs = SEEN_MS - hotSpotManager.pointedMs;
    if (isPointedAt && leftMs > 0) return void timMgr.setTimeout(this, this.onPointed, leftMs, guide);
    this.pointed.delete(guide.id);
    if (!isPointedAt) return;
    hotSpotManager.pointerToSpot();
    this.onShown(guide);
    this.checkAllGuide();
  }

  private onShown(guide: Guide): void {
    const shown = Number(this._finishGuides.get(guide.id) ?? 0) + 1;
    if (shown >= (guide.times ?? 1)) return this.finishGuide(guide);
    this._finishGuides.set(guide.id, shown);
    this.saveRecord();
  }

  // ---- the daily work of those who know the game ----

  private pointAtWork(): void {
    const { hotSpotManager, timMgr } = Common;
    const { commonLogic, taskLogic } = Logics;
    if (Game.player.level <= POINTER_LEVEL) return;
    const hasRealm = commonLogic.moxiuLev >= REALM;
    if (hasRealm && commonLogic.huoyuePoint >= ACTIVENESS) return hotSpotManager.pointerToSpot();
    const since = timMgr.serverTime - this._taskGuideTime;
    if (since > POINTER_GOES_MS && this._registerGuide) hotSpotManager.pointerToSpot();
    if (since > POINTER_AGAIN_MS) this._registerGuide = false;
    if (this._registerGuide) return;
    this._taskGuideTime = timMgr.serverTime;
    const hasDialogs = Common.dlgMgr.numChildren > 1;
    const realm = !hasRealm && this.realTask && Common.moduleMgr.featuresOf(Fun.MOXIU).length ? this.realmSpots() : undefined;
    const main = hasDialogs ? undefined : Object.keys(taskLogic.trackTasks).find((id) => tasks.row(id)?.sort === TaskSort.main);
    const task = main && [`${taskLogic.taskPanel ? 'task_quickquickTaskPanelTxtCommit' : 'quickTaskPanelTxtCommit'}${main}`];
    const activeness = hasRealm ? (hasDialogs ? ['huoyue_text_guide'] : ['huoyue_text_guide', 'huoyue_guide']) : undefined;
    const spots = task || realm || activeness;
    if (spots) hotSpotManager.pointerToSpot(spots);
    else if (hasDialogs) hotSpotManager.pointerToSpot();
    this._registerGuide = spots !== undefined;
  }

  private realmSpots(): string[] {
    const open = Common.dlgMgr.numChildren;
    const inWindow = ['moxiu_task_btn3', 'moxiu_task_btn2', 'moxiu_task_btn1', 'moxiu_task_btn0', 'moxiu_award_btn'];
    const own: Readonly<Record<number, string[]>> = { 0: ['real_guide'], 1: ['real_guide'], 2: inWindow };
    const row = realms.row(Logics.commonLogic.realmlevel);
    const conditions = [row?.cond1, row?.cond2, row?.cond3, row?.cond4].map((id) => conditionRows.row(id ?? 0)?.type ?? 0);
    return [...(own[open] ?? []), ...conditions.flatMap((type) => helps[type] ?? [])];
  }
}
