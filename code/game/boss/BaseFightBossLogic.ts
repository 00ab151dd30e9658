import { CoreEName } from '#core/EName';
import { type BossRow, configboss, monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { bossReturn } from '#game/data/bossReturn';
import { DuplicateExitButton, mapTrace } from '#game/dungeon/mapPanels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RemindKind } from '#game/remind/RemindData';
import { can, type Refusal } from '#game/shop/costs';
import { remindInTracker, type Tip, TipKind } from '#game/task/trackerLines';
import { WorldEvent, type MapChangedInfo } from '#game/WorldEvent';
import { bossType } from './FightBossLogic';
import { FightStringTable } from './FightStringTable';

const AGAIN_MS = 3000;
const REMIND_LEVEL = 200;
const REMIND_PRIORITY = 5;

/** How one family of bosses differs from the others. */
export interface BossForm {
  /** The function that opens it, and its tab in the hall. */
  fun: number;
  /** Which rows are its own. */
  has(row: BossRow, sort: number): boolean;
  /** Layers that are open although their conditions fail. */
  alwaysOpen?: number;
  /** How many of the highest open layers are listed, counted and reminded; 1 if not said. */
  lists?: 1 | 2;
  /** Only the best of a layer's drop grades is worth a reminder. */
  bestOnly?: boolean;
  /** Tries left today; left out, there is no limit. */
  tries?(): number;
  /** Its place among the targets of the paid assistant. */
  place?: number;
  /** The server tells when its bosses return; of the others only how many live. */
  returns?: boolean;
}

export const BossEName = {
  /** Bosses have died or returned, layers have opened, tries have changed. */
  changed: CoreEName.getNext<[fun: number]>(),
};

/**
 * A family of bosses on maps of their own: its layers, who lives, the reminder, the panel on its maps and the way out.
 * A feature's module extends it by a description:
 *
 *     export class KRBossModule extends BaseFightBossLogic {
 *       constructor() { super({ fun: GameFunNumber.KERUNBOSS, has: (_row, sort) => sort === 101, place: 4 }); }
 *     }
 */
export abstract class BaseFightBossLogic extends ModuleBase {
  override interesting = WorldEvent.loginOk + WorldEvent.onMapChanged;

  /** Layers by their number, their bosses by id. */
  private byLayer: ReadonlyMap<number, readonly BossRow[]> | undefined;
  private readonly reminded = new Set<number>();
  private askedAtMs = -AGAIN_MS;
  private nextReturn = -1;
  private isInside = false;

  override readonly dots: Dots<'bosses'>;

  constructor(readonly form: BossForm) {
    super();
    this.dots = new Dots(form.fun, { bosses: () => this.waitingLayers() });
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.bossTimeRefresh, () => this.soon(this.recount));
    this.listen(ModuleEvent.commonConditionChange, () => this.soon(this.recount));
    this.listen(ModuleEvent.flyBossMap, this.onFlyLink);
    this.listen(FightBossNotify.CROSSBOSSREFRESH, this.onAllReturn);
    const kind = TipKind[this.form.fun];
    if (kind) remindInTracker(kind, () => this.tip());
  }

  override loginOk(): void {
    this.ask();
    this.onMapChanged();
  }

  // ---- its bosses and layers

  get layers(): ReadonlyMap<number, readonly BossRow[]> {
    if (this.byLayer) return this.byLayer;
    const layers = new Map<number, BossRow[]>();
    const rows = configboss.rows().filter((row) => this.form.has(row, monstertype.row(bossType(row.id))?.sort ?? 0)).sort((a, b) => a.id - b.id);
    for (const row of rows) {
      const layer = this.layerOf(row);
      layers.set(layer, [...(layers.get(layer) ?? []), row]);
    }
    return (this.byLayer = new Map([...layers].sort(([a], [b]) => a - b)));
  }

  get rows(): BossRow[] { return [...this.layers.values()].flat(); }
  layerOf({ number = 0 }: BossRow): number { return Math.floor(number / 100); }
  getBossInfo(id: number): BossRow | undefined { return this.rows.find((row) => row.id === id); }
  isInMap(mapId: number): boolean { return this.rows.some(({ refreshmap }) => refreshmap === mapId); }
  get isStayInMap(): boolean { return this.isInside; }

  /** Why a layer is closed. */
  lockOf(layer: number): string | undefined {
    return layer <= (this.form.alwaysOpen ?? 0) ? undefined : Logics.fightBossLogic.refusal(this.layers.get(layer)?.[0]);
  }

  /** The highest layer before the first closed one; 0 for none. */
  get top(): number {
    let top = 0;
    for (const layer of this.layers.keys()) {
      if (this.lockOf(layer)) break;
      top = layer;
    }
    return top;
  }

  isAlive(row: BossRow): boolean { return Logics.fightBossLogic.isAlive(bossType(row.id)); }
  powerOf(row: BossRow): number { return Logics.fightBossLogic.getBossFightbPower(bossType(row.id)); }
  get hasTries(): boolean { return (this.form.tries?.() ?? 1) > 0; }

  /** Bosses of the listed layers that the player can beat, the highest first. */
  candidates(): BossRow[] {
    const { lists = 1, bestOnly } = this.form;
    const { top } = this;
    const rows = [...this.layers].filter(([layer]) => layer <= top && layer > top - lists).flatMap(([, own]) => own);
    const beatable = rows.filter((row) => Logics.fightBossLogic.reach(this.powerOf(row)) === 0).sort((a, b) => b.id - a.id);
    return bestOnly ? beatable.filter(({ bomb = 0 }) => bomb === (beatable[0].bomb ?? 0)) : beatable;
  }

  /** Those of them who live now. */
  living(): BossRow[] {
    return this.hasTries ? this.candidates().filter((row) => this.isAlive(row)) : [];
  }

  /** The line among the tasks: where the best of them stands. */
  private tip(): Tip | undefined {
    const living = this.living();
    return living.length ? { url: mapTable.row(living[0].refreshmap ?? 0)?.name ?? '', funID: this.form.fun, count: this.form.tries?.() ?? living.length } : undefined;
  }

  /** Layers where somebody waits whom the player can beat. */
  waitingLayers(): number[] {
    return this.form.returns ? [...new Set(this.living().map((row) => this.layerOf(row)))] : [];
  }

  // ---- presses

  /** Why the player may not go to a boss now. */
  refusal(row: BossRow | undefined): Refusal | undefined {
    return row ? this.lockOf(this.layerOf(row)) : FightStringTable.LAYER_CLOSED;
  }

  /** Flies to a boss by his row, at most once in three seconds. */
  toFight(id: number): void {
    const now = performance.now();
    if (now - this.askedAtMs < AGAIN_MS || !can(this.refusal(this.getBossInfo(id)), true)) return;
    if (Logics.commonLogic.helperRuning) Common.evtMgr.dispatch(ModuleEvent.closehelper);
    const { fightBossLogic, mapLogic, taskLogic } = Logics;
    // Else the next map change calls him back to his task.
    taskLogic.stopAutoTask();
    const isHere = this.getBossInfo(id)?.refreshmap === mapLogic.mapId;
    if (isHere) fightBossLogic.wildBoss_SameLayerFly(id);
    else if (!fightBossLogic.toFight(id)) return;
    this.askedAtMs = now;
  }

  toLeave(forced = false): void { Logics.fightBossLogic.toLeave(forced); }

  /** Opens the hall at the family's tab. */
  open(): void { DialogUtils.openDialogBySystmeId(this.form.fun, null, false); }

  // ---- maps

  /** On its maps the family shows its panel and the way out, and hears of their bosses. */
  override onMapChanged(info?: MapChangedInfo): void {
    const isInside = this.isInMap(Logics.mapLogic.mapId);
    if (isInside) {
      if (info && !this.isInside) Common.dlgMgr.closeAll();
      DuplicateExitButton.show(this, () => this.toLeave());
      mapTrace.show(this, 'common.BossTraceView', { family: this });
      this.ask();
    } else if (this.isInside) {
      DuplicateExitButton.hide(this);
      mapTrace.hide(this);
    }
    this.isInside = isInside;
  }

  /** Asks the server for the family's bosses. */
  protected ask(): void {
    const [first] = this.rows;
    if (first && this.form.returns) Game.commander.fightboss.getMonsterInfoByType(monstertype.row(bossType(first.id))!.sort);
  }

  /** The bosses of all servers have come back. */
  private onAllReturn(): void {
    for (const { id, across } of this.rows) if (across) Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, bossType(id), 0);
    this.soon(this.recount);
  }

  /** A link of the chat leads to a boss's map. */
  private onFlyLink(mapId: number): void {
    const row = this.rows.findLast(({ refreshmap }) => refreshmap === mapId);
    if (row) this.toFight(row.id);
  }

  // ---- what follows from who lives

  /** Once for a burst of lists, and by itself when the next boss is due. */
  protected recount(): void {
    Common.timMgr.clearTask(this.nextReturn);
    const now = Common.timMgr.serverTime;
    const due = Math.min(...this.rows.map(({ id }) => bossReturn(bossType(id))).filter((time) => time > now));
    if (due < Infinity) this.nextReturn = Common.timMgr.setTimeout(this, this.recount, due - now + 500);

    const living = this.living();
    for (const row of this.rows) if (!this.isAlive(row)) this.reminded.delete(row.id);
    const { place } = this.form;
    if (place !== undefined) Logics.commonLogic.helperBossArr = { ...Logics.commonLogic.helperBossArr, [place]: living.map(({ id }) => id) };
    this.remind(living[0]);
    this.dots.dataChanged();
    Common.evtMgr.dispatch(BossEName.changed, this.form.fun);
    Common.evtMgr.dispatch(ModuleEvent.bossNumRefresh);
  }

  /** A boss is reminded of once in each of his lives. */
  private remind(row: BossRow | undefined): void {
    if (!row || !this.form.returns || Game.player.level < REMIND_LEVEL || this.reminded.has(row.id) || this.isInside) return;
    this.reminded.add(row.id);
    Logics.notifyLogic.showRemind({ remindType: RemindKind.boss, mainID: this.form.fun, priority: REMIND_PRIORITY, params: bossType(row.id), callback: () => this.toFight(row.id) });
  }
}
