import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { isEngaged } from '#game/map/ownWay';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Progress } from '#game/player/progress';
import type { Tell } from '#game/shop/costs';
import { DistributeMainView } from './DistributeMainView';
import { functionTable, IconField, type FunctionRow } from './functionTable';
import { isSet, rulesPass, seasonRuns } from './openingRules';

/** Whatever the opening rules read tells of its changes by one of these. */
const triggers = [
  ModuleEvent.task_data_change,
  ModuleEvent.player_attribute_level_change,
  ModuleEvent.jinshenequipupstarchange,
  ModuleEvent.basemainequipchange,
  ModuleEvent.viplevchange,
] as const;
/** Of these the server tells only after the login: what they open then was open before. */
const toldLate = [ModuleEvent.onReincarnationLevUp, ModuleEvent.gmLevChange, ModuleEvent.legendbossprivilege1change] as const;

/** Seasons of which only the first that comes is held. */
const seasons: readonly number[] = [GameFunNumber.SHANHAIISLAND];
const BODY_PIECES = 12;
/** The golden body whose fusion counts as a condition. */
const FUSED_BODY = 3;
/** What the login tells has come so long after the first map. */
const LOGIN_MS = 10_000;
/** Between two features of those that were open before the login. */
const NEXT_FEATURE_MS = 50;
/** Of them one frame brings no more: it would take too long itself. */
const MOST_FEATURES = 8;
/** Their icons stand at the upper edge. */
const above: readonly (number | undefined)[] = [IconField.activities, IconField.jointActivities];
/** So long the server takes to tell a feature what waits there, and then the icons to find their places. */
const ANSWERS_MS = 1000;
const PLACES_MS = 100;
/** On a slow line those that are there are seen after so long, and the others come to them. */
const PATIENCE_MS = 12_000;
/** So many that wait for the one that shows are shown with it. */
const MANY = 3;
/** How often openings look whether the player has time for them. */
const LOOKS_MS = 1000;

/** Knows which functions are open to the player, and brings each to life as it opens: script, icon, announcement. */
export class DistributeLogic extends LogicBase {
  private host: DistributeMainView | null = null;
  /** Functions that were open, or grey on the main grid, at an earlier look. */
  private readonly opened = new Set<number>();
  private readonly onGrid = new Set<number>();
  private readonly followed = new Followed<number>();
  private readonly shown = new Set<number>();
  /** Functions to show one after the other, and what comes between them. */
  private toShow: (number | (() => void))[] = [];
  /** Open since the login: on the way to the first steps their scripts would only be in the way. Nothing once they load. */
  private waiting: number[] | null = [];
  /** All features that were open at the login have been asked for. */
  hasLoaded = false;
  /** The icons at the upper edge are still coming: nobody sees them yet, and none has its place. */
  areIconsComing = false;
  private unfold: (() => void) | undefined;
  private season = 0;
  private isRealmKnown = false;
  private firstMapAt = Infinity;
  /** Functions whose parents are being asked: some name each other. */
  private readonly asking = new Set<number>();

  // ---- questions ----

  isFunctionOpen(funId: number, showTips: Tell = false): boolean {
    this.followed.read(funId);
    const row = functionTable.row(funId);
    if (!row) return false;
    const isOpen = this.isConditionOk(row);
    if (!isOpen && showTips) Logics.messageLogic.showSystemTips(row.error || StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED);
    return isOpen;
  }

  /** The same for somebody else, as far as one knows how far he has come. */
  isOpenTo(who: Progress, funId: number): boolean {
    const row = functionTable.row(funId);
    return row !== undefined && this.isConditionOk(row, who);
  }

  /** Why a function is closed to the player. */
  refusalOf(funId: number): string | undefined {
    return this.isFunctionOpen(funId) ? undefined : functionTable.row(funId)?.error || StringTable.OPENDIALOG_WHEN_FUNCTION_UNDEVELOPED;
  }

  /** The function is closed, but its icon shows already, in grey. */
  isFunctionShowNotOpen(funId: number): boolean {
    const row = functionTable.row(funId);
    if (!row || this.isConditionOk(row)) return false;
    if (funId === GameFunNumber.KERUN) return Logics.commonLogic.realmlevel >= (row.openparam ?? 0);
    return Boolean(row.viewparam) && Game.player.level >= row.viewparam!;
  }

  /** A condition in two texts of one shape, "1-7|2" and "300-5|40": level 300 and worn rank 5, or realm 40. */
  isFunctionString(types: string, values: string): boolean {
    const groups = String(values).split('|');
    return String(types).split('|').some((group, i) => {
      const needed = (groups[i] ?? '').split('-');
      return group.split('-').every((type, j) => this.typeConditionOk(Number(type), Number(needed[j])));
    });
  }

  typeConditionOk(type: number, value: number): boolean {
    if (type === 1) return Game.player.level >= value;
    if (type === 2) return Logics.commonLogic.realmlevel >= value;
    if (type === 7) {
      const { itemEquip } = Logics.itemLogic;
      return listOf(BODY_PIECES, (i) => itemEquip.get(ItemPosition.ITEMPOSITION_WRISTBANDS + i)).every((item) => item && item.rank >= value);
    }
    if (type === 8) return JinShenEquipUtils.getMinLevel(JinShenEquipUtils.getTypeSkillEquipArr(FUSED_BODY)).length >= value;
    return false;
  }

  private isConditionOk(row: FunctionRow, who?: Progress): boolean {
    if (!this.isParentOpen(row, who) || !rulesPass(row, who)) return false;
    // The revelation flag decides alone.
    if (isSet(row.openstring) || !isSet(row.seasontime)) return true;
    if (!seasonRuns(row)) return false;
    if (!seasons.includes(row.id)) return true;
    if (!who) this.season ||= row.id;
    return !this.season || this.season === row.id;
  }

  private isParentOpen({ id, system }: FunctionRow, who?: Progress): boolean {
    if (!system || this.asking.has(id)) return true;
    this.asking.add(id);
    try {
      return who ? this.isOpenTo(who, system) : this.isFunctionOpen(system);
    } finally {
      this.asking.delete(id);
    }
  }

  // ---- openings ----

  override loginOk(): void {
    Game.commander.msgAction.toQueryXuanTianGong();
    if (this._isLoginOk) return;
    this.isRealmKnown = Logics.commonLogic.realmlevel > 0;
    this.update(true);
    for (const name of triggers) Common.evtMgr.listen(name, this, this.check);
    for (const name of toldLate) Common.evtMgr.listen(name, this, () => this.update(this.isArriving));
    // What is open by the tasks that the login tells of was open before.
    Common.evtMgr.listen(ModuleEvent.openFunDataChange, this, (isOfLogin = false) => this.update(isOfLogin));
    // So was what is open by the server's age, of which it tells after the login.
    if (!Common.timMgr.openServerTime) Common.evtMgr.listen(ModuleEvent.server_time_init, this, () => this.update(true), 1);
    Common.evtMgr.listen(ModuleEvent.player_moxiulevel_change, this, this.onRealm);
    // A window that takes the place of another one comes right behind it.
    popupManager.on('close', this, () => frames.once(1, this, this._showFuntionOpen));
  }

  override midNight(): void {
    this.check();
  }

  override onMapChanged(info: { mapId: number; pMapId: number }): void {
    super.onMapChanged(info);
    if (this.firstMapAt === Infinity) {
      this.areIconsComing = true;
      this.unfold = Logics.mainScreenLogic.foldIcons();
      Logics.progressLogic.afterFirstSteps(() => this.loadWaiting());
    }
    this.firstMapAt = Math.min(this.firstMapAt, performance.now());
    this._showFuntionOpen();
  }

  private check(): void {
    this.update(false);
  }

  private get isArriving(): boolean {
    return performance.now() <= this.firstMapAt + LOGIN_MS;
  }

  /**
   * The realm is told only after the login: what it opens then was open before. Who has none hears nothing of it, so the first
   * he reaches in play looks the same, but for the time and that it is the lowest.
   */
  private onRealm(): void {
    const isReached = Logics.commonLogic.realmlevel === 1 && !this.isArriving;
    this.update(!this.isRealmKnown && !isReached);
    this.isRealmKnown = true;
  }

  /** Looks at every function. At the login nothing is announced: features look for themselves when they start. */
  private update(atLogin: boolean): void {
    for (const row of functionTable.rows()) {
      const { id } = row;
      const isOpen = !this.opened.has(id) || (row.field === IconField.grid && !this.onGrid.has(id)) ? this.isConditionOk(row) : false;
      if (isOpen) this.followed.changed(id);
      if ((isOpen && !this.opened.has(id)) || (row.field === IconField.grid && this.isFunctionShowNotOpen(id))) {
        this.opened.add(id);
        if (atLogin && this.waiting) this.waiting.push(id);
        // Its script hears the announcement too.
        else Logics.progressLogic.afterFirstSteps(() => Common.moduleMgr.functionOpened(id, atLogin ? undefined : () => this.announce(id)));
      }
      if (isOpen && row.field === IconField.grid && !this.onGrid.has(id) && !this.shown.has(id)) {
        this.onGrid.add(id);
        if (!atLogin) this.announce(id);
      }
    }
    if (atLogin) Logics.mainScreenLogic._updateRegisterIcon();
  }

  private loadWaiting(): void {
    const { moduleMgr, timMgr } = Common;
    const waiting = this.waiting ?? [];
    this.waiting = null;
    // Its screens are everybody's: they come first when there is time.
    moduleMgr.loadModule('common');
    const featuresOf = (id: number): readonly string[] => moduleMgr.featuresOf(id);
    const atTop = waiting.filter((id) => above.includes(functionTable.row(id)?.field));
    // What waits behind an icon is often known only to a page of its window, a feature of its own.
    const windows = new Set(atTop.flatMap((id) => [...featuresOf(id), ...moduleMgr.lendersTo(id)]));
    const first = waiting.filter((id) => featuresOf(id).some((name) => windows.has(name)));
    const early = moduleMgr.featuresFor(first);
    timMgr.setTimeout(this, this.showIcons, PATIENCE_MS);
    this.loadNext(early, () => {
      this.showWhenKnown(first.flatMap(featuresOf));
      this.loadNext(moduleMgr.featuresFor(waiting).filter((name) => !early.includes(name)), () => { this.hasLoaded = true; });
    });
  }

  /** One feature after the other: what the player does comes between them. Where frames are long, each brings those whose turn has come. */
  private loadNext(names: readonly string[], done: () => void, dueMs = performance.now()): void {
    if (!names.length) return done();
    const now = performance.now();
    const count = Math.min(1 + Math.floor((now - dueMs) / NEXT_FEATURE_MS), MOST_FEATURES);
    for (const name of names.slice(0, count)) Common.moduleMgr.loadModule(name);
    Common.timMgr.setTimeout(this, this.loadNext, NEXT_FEATURE_MS, names.slice(count), done, now + NEXT_FEATURE_MS);
  }

  /** All at once, when it is known which are the most urgent: from then on they stay where they are. */
  private showWhenKnown(features: readonly string[]): void {
    const { moduleMgr, timMgr } = Common;
    if (moduleMgr.isLoading(features)) return void timMgr.setTimeout(this, this.showWhenKnown, LOOKS_MS, features);
    timMgr.setTimeout(this, () => Logics.mainScreenLogic._updateRegisterIcon(), ANSWERS_MS);
    timMgr.setTimeout(this, this.showIcons, ANSWERS_MS + PLACES_MS);
  }

  private showIcons(): void {
    this.areIconsComing = false;
    this.unfold?.();
    this.unfold = undefined;
  }

  /** Further openings wait for the one that shows. */
  get isMoreToShow(): boolean {
    return this.toShow.some((next) => typeof next === 'number');
  }

  /** Runs when all that has opened by now has been shown. */
  afterOpenings(run: () => void): void {
    this.toShow.push(run);
    this._showFuntionOpen();
  }

  /** Many that wait are told at once; what comes between them follows. */
  private manyMore(): number[] {
    const others = this.toShow.filter((one) => typeof one === 'number');
    if (others.length < MANY) return [];
    this.toShow = this.toShow.filter((one) => typeof one !== 'number');
    return others;
  }

  private announce(id: number): void {
    const row = functionTable.row(id);
    // Nobody is told of what is not there yet.
    if (Number(row?.isdirect) > 0 && !this.shown.has(id) && Common.moduleMgr.featuresOf(id).length > 0 && this.isFunctionOpen(id)) {
      this.shown.add(id);
      this.toShow.push(id);
      this._showFuntionOpen();
    }
    Common.evtMgr.dispatch(ModuleEvent.distribute_open, id);
  }

  /** One is shown now, in the middle of the screen. */
  get isShowingOpening(): boolean {
    return this.host?.onStage === true;
  }

  /** Openings are shown one by one, and wait for the player. */
  private _showFuntionOpen(): void {
    const foreshow = functionTable.row(GameFunNumber.FORESHOW);
    Common.timMgr.clear(this, this._showFuntionOpen);
    frames.clear(this, this._showFuntionOpen);
    if (Logics.driverLogic.isHeld('open') || isEngaged()) {
      // Not all that holds the player says when it ends: he gets up where he fell, or a talk comes to nothing.
      if (this.toShow.length) Common.timMgr.setTimeout(this, this._showFuntionOpen, LOOKS_MS);
      return;
    }
    if ((this.host?.currentFunId ?? 0) > 0 || !foreshow || !this.isConditionOk(foreshow)) return;
    if (!this.toShow.length) return void this.host?.removeSelf();
    // Its end runs this again.
    if (this.host?.parent) return;
    const next = this.toShow.shift()!;
    if (typeof next === 'function') {
      next();
      return this._showFuntionOpen();
    }
    if (!this.host) {
      this.host = new DistributeMainView();
      this.host.on(Events.complete, this, this._showFuntionOpen);
      this.host.on(Events.close, this, (untold: readonly number[]) => {
        this.toShow.unshift(...untold);
        this._showFuntionOpen();
      });
    }
    stage.addChild(this.host);
    this.host.playOpenEffect(next, () => this.manyMore());
  }
}
