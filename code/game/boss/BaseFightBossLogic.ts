import { CoreEName } from '#core/EName';
import type { Sprite } from '#engine/Sprite';
import { type BossRow, configboss, monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { type Follower, workOut } from '#game/data/Followed';
import type { published } from '#game/data/published';
import { DuplicateExitButton, mapTrace } from '#game/dungeon/mapPanels';
import { goToBoss } from '#game/eventmap/goToBoss';
import { goAfter } from '#game/fight/goAfter';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { namedScreen, type ScreenName } from '#game/module/ScreenName';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { RemindKind } from '#game/remind/RemindData';
import { can, type Refusal } from '#game/shop/costs';
import { bossSorts } from '#game/story/MonsterSort';
import { remindInTracker, type Tip, TipKind } from '#game/task/trackerLines';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import type { MapChangedInfo } from '#game/WorldEvent';
import { bossReturn, bossType, isBossTold } from './bossReturn';
import type { Strength } from './FightBossLogic';
import { FightStringTable } from './FightStringTable';
import { AWAY } from './ui/fate';

const AGAIN_MS = 3000;
const REMIND_LEVEL = 200;
const REMIND_PRIORITY = 5;

/**
 * How one family of bosses differs from the others. It must say its function and who belongs to it; all else only where it is
 * not as usual. What a single family does in its own way stands in no form: it overrides a method of `BaseFightBossLogic`.
 */
export interface BossForm {
  /** The function that opens it, and its tab in the hall. */
  fun: number;
  /** All its bosses: `bossesOf(104)`, or rows made of another table. They are asked for anew when something has changed. */
  rows(): readonly BossRow[];
  /** How its layers open. */
  layers?: LayerForm;

  /** Why nobody, or not this player, may go to any of them now: the hour, a guild. */
  gate?(): Refusal | undefined;
  /** What the player lacks against a boss besides power, in words: he may go there, but nothing leads him. */
  needs?(row: BossRow): string | undefined;
  /** So many fights a day; left out, there is no limit. */
  tries?: TriesForm;
  /** Why the player cannot pay for a fight, where the price is not a try: `shortOf(costs(row))`, or a line. */
  price?(row: BossRow): Refusal | undefined;
  /** Who can pay for none of a map's bosses is taken out. */
  exit?: ExitForm;

  /** The player is called to them however strong they are, since many fight together. */
  forAll?: boolean;
  /** Which boss is worth more: by the grade of what it drops, or by layer and then by that; among equals the highest id. */
  order?: 'grade' | 'layer';
  /** Its place among the targets of the paid assistant. */
  place?: number | ((row: BossRow) => number);
  /** Of whose return the player is reminded: from which level on (200 if not said), of which bosses, and whether of the best living one alone, not of lesser ones who return meanwhile. */
  reminds?: { from?: number; of?(row: BossRow): boolean; bestOnly?: true };

  /** A line about all of them, as it stands this second: which land is open and until when, how tired the player is. */
  state?(): string;
  /** Its rules, behind a question mark in the hall. */
  help?: string;
  /** What else the family has for the player: a button in the hall and on its maps. */
  aside?: AsideForm;
  /** On the panel of its maps: what stands behind a boss's name (how many times over it drops), on the button that leads to it in place of "Đi", and below all of them. */
  panel?: { mark?(row: BossRow): string; way?: string; note?(): string };

  /** The server remembers that the player has been there. */
  remembers?: boolean;
  /** Published values that it keeps. */
  tells?: {
    /** The highest open layer. */
    top?: Published<number>;
    /** The tries left. */
    tries?: Published<number>;
    /** How many bosses of the listed layers live. */
    living?: Published<number>;
    /** How many of those the player can fight now, and who they are. */
    beatable?: Published<number>;
    ids?: Published<number[]>;
  };
}

/** Left out, a boss's layer is the hundreds of its `number`, one opens after the other by what its first boss asks for, and the highest open one alone is listed. */
interface LayerForm {
  of?(row: BossRow): number;
  /** Why a layer is closed, if its first boss's conditions do not say it. */
  lock?(layer: number, first: BossRow | undefined): string | undefined;
  /** Conditions that a layer's card names, green once they are met. `isCounted`: and how far the player is with it. */
  asks?(layer: number, first: BossRow): readonly { condition: number | undefined; isCounted?: boolean }[];
  /** Each opens by itself, also behind a closed one. */
  each?: true;
  /** Only so many up to the highest open one can be entered. */
  enter?: number;
  /** So many up to the highest open one are listed, counted and reminded. */
  lists?: number;
  /** The row of the boss through whom a layer is entered; to the others there the player goes once he is inside. Left out, he is flown to each. */
  entrance?(layer: number): number | undefined;
}

interface TriesForm {
  /** Today; nothing while the server has not told them yet. */
  left(): number | undefined;
  /** The way to further ones: a button, with a dot while something waits there. */
  more?: { waits(): boolean; press(): void };
}

interface ExitForm {
  /** After so long: with a `BossExitDialogBase` in view, or with a bar at the top of the screen. */
  seconds: number;
  view?: ScreenName;
  /** So many seconds before, to pick up what fell. */
  picks?: number;
  /** Also who finds none of them alive any more, so long after the fall. */
  fallen?: boolean;
}

interface AsideForm {
  name: string;
  /** How much of it: stands behind the name. */
  count?(): number;
  /** Something is to be had there: a dot, and with a `kind` of `TIPS_TASK_TYPE` a line among the tasks. */
  waits(): boolean;
  kind?: number;
  press(): void;
  /** It is not always there. */
  shown?(): boolean;
}

/** Rows of a table whose monsters are of one sort, or that a rule picks. They are looked for once. */
export function bossesOf(
  which: number | ((row: BossRow, sort: number) => boolean),
  table: Pick<typeof configboss, 'rows'> = configboss,
): () => readonly BossRow[] {
  let found: readonly BossRow[] | undefined;
  return () => (found ??= table.rows().filter((row) => (typeof which === 'number' ? sortOf(row) === which : which(row, sortOf(row)))));
}

/** Values of the common logic of one kind, by name. */
type Published<T> = { [Name in keyof typeof published]: ReturnType<(typeof published)[Name]['start']> extends T ? Name : never }[keyof typeof published];

const grade = ({ bomb = 0 }: BossRow): number => bomb;

export const BossEName = {
  /** Bosses have died or returned, layers have opened, tries have changed. */
  changed: CoreEName.getNext<[fun: number]>(),
};

/**
 * A family of bosses on maps of their own: its layers, who lives, the reminder, the panel on its maps and the way out.
 * A feature's module extends it by a description:
 *
 *     export class KRBossModule extends BaseFightBossLogic {
 *       constructor() { super({ fun: GameFunNumber.KERUNBOSS, rows: bossesOf(101), place: 4 }); }
 *     }
 *
 * What the description reads of packs, gear, power, conditions and published values is followed by itself; of its own state
 * the module tells by `dataChanged`. What only this family does in its own way it overrides: the methods for that stand together below.
 */
export abstract class BaseFightBossLogic extends ModuleBase implements Follower {
  /** In server time, when the player is taken out because he can pay for no boss of this map; 0 while he may stay. */
  leavesAtMs = 0;
  /** Whom the player can beat and pay for now, the best first; as last counted. */
  private targets: readonly BossRow[] = [];
  private all: readonly BossRow[] | undefined;
  /** Layers by their number, their bosses by id. */
  private byLayer: ReadonlyMap<number, readonly BossRow[]> | undefined;
  private readonly reminded = new Set<number>();
  /** Who was away when they were last counted. */
  private away: ReadonlySet<number> = new Set();
  private askedAtMs = -AGAIN_MS;
  private nextReturn = -1;
  private leaving = -1;
  private telling = -1;
  /** The highest open layer when it was last counted. */
  private knownTop: number | undefined;
  private isInside = false;
  private readonly exitBar = new SingleView<Sprite & { setEndTime(endMs: number, type: number): void }>('common', 'ComDupLicateTopView', (view) => {
    view.setEndTime(this.leavesAtMs, 1);
    Logics.mainScreenLogic.addViewClean(view);
  });

  override readonly dots: Dots<'bosses' | 'aside'>;

  constructor(readonly form: BossForm) {
    super();
    this.dots = new Dots(form.fun, { bosses: () => this.waitingLayers(), aside: () => form.aside?.waits() ?? false });
  }

  protected override registerEvent(): void {
    Logics.fightBossLogic.families.set(this.form.fun, this);
    this.listen(ModuleEvent.bossTimeRefresh, this.dataChanged);
    this.listen(ModuleEvent.commonConditionChange, this.dataChanged);
    this.listen(ModuleEvent.flyBossMap, this.onFlyLink);
    this.listen(FightBossNotify.CROSSBOSSREFRESH, this.onAllReturn);
    this.askAfterKills(this.askFallen);
    const kind = TipKind[this.form.fun];
    if (kind) remindInTracker(kind, () => this.tip());
    const { aside, fun } = this.form;
    if (aside?.kind)
      remindInTracker(aside.kind, () => (aside.waits() && Logics.distributeLogic.isFunctionOpen(fun) ? { url: aside.name, funID: fun } : undefined));
  }

  override loginOk(): void {
    if (this.form.remembers) Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_SWORDARMORBOSS);
    for (const row of this.rows) bossSorts.add(sortOf(row));
    // The player's leaving may have been lost with the line: then the time begins anew.
    if (this.leavesAtMs <= Common.timMgr.serverTime) this.checkStay(false);
    this.onMapChanged();
  }

  /** Who lives, and the tries of the day. */
  protected override newDay(): void {
    this.ask();
    // A player who comes back to one of its maps has the script before the day is known.
    if (!Common.timMgr.openServerTime) Common.evtMgr.listen(ModuleEvent.server_time_init, this, this.askOfToday, 1);
  }

  /** Some families are others each day. */
  private askOfToday(): void {
    const before = this.rows;
    this.all = this.byLayer = undefined;
    if (this.rows.length !== before.length || this.rows.some(({ id }, i) => id !== before[i].id)) this.ask();
  }

  override timeHoursChange(): void { this.dataChanged(); }

  /** Something that the description reads in the feature itself is another one now. */
  dataChanged(): void { this.soon(this.recount); }

  // ---- its bosses and layers

  /** All of them, by id. */
  get rows(): readonly BossRow[] { return (this.all ??= this.form.rows().toSorted((a, b) => a.id - b.id)); }

  get layers(): ReadonlyMap<number, readonly BossRow[]> {
    if (this.byLayer) return this.byLayer;
    const layers = new Map<number, BossRow[]>();
    for (const row of this.rows) {
      if (!this.isListed(row)) continue;
      const layer = this.layerOf(row);
      const own = layers.get(layer);
      if (own) own.push(row);
      else layers.set(layer, [row]);
    }
    return (this.byLayer = new Map([...layers].sort(([a], [b]) => a - b)));
  }

  layerOf(row: BossRow): number { return this.form.layers?.of?.(row) ?? Math.floor((row.number ?? 0) / 100); }
  getBossInfo(id: number): BossRow | undefined { return this.rows.find((row) => row.id === id); }
  bossesOn(mapId: number): readonly BossRow[] { return this.rows.filter(({ refreshmap }) => refreshmap === mapId); }
  get isStayInMap(): boolean { return this.isInside; }

  /** Open layers, the highest last. */
  get openLayers(): readonly number[] { return this.foundOpen ?? this.findOpen(); }
  /** While all is counted they are looked for once. */
  private foundOpen: readonly number[] | undefined;

  private findOpen(): readonly number[] {
    const all = [...this.layers.keys()];
    if (this.form.layers?.each) return all.filter((layer) => !this.closedBy(layer));
    const closed = all.findIndex((layer) => this.closedBy(layer));
    return closed < 0 ? all : all.slice(0, closed);
  }

  /** The highest open layer; 0 for none. */
  get top(): number { return this.openLayers.at(-1) ?? 0; }

  /** The open ones among so many layers up to the highest open one. */
  private highest(count: number): number[] {
    const all = [...this.layers.keys()];
    const open = this.openLayers;
    const from = all.indexOf(open.at(-1)!) - count;
    return open.filter((layer) => all.indexOf(layer) > from);
  }

  /** Why a layer cannot be entered. */
  lockOf(layer: number): string | undefined {
    const { enter } = this.form.layers ?? {};
    return this.closedBy(layer) ?? (enter && !this.highest(enter).includes(layer) ? this.outgrown : undefined);
  }

  private closedBy(layer: number): string | undefined {
    const { lock } = this.form.layers ?? {};
    const first = this.layers.get(layer)?.[0];
    if (lock) return lock(layer, first);
    return first ? this.closedTo(first) : FightStringTable.LAYER_CLOSED;
  }

  isAlive(row: BossRow): boolean { return this.returnOf(row) <= Common.timMgr.serverTime; }
  /** How long a dead boss still stays away. */
  awayFor(row: BossRow): string { return TimeUtils.timeMSTostring2(this.returnOf(row) - Common.timMgr.serverTime); }

  /** Why the player cannot pay for a fight with a boss. */
  priceOf(row: BossRow): Refusal | undefined {
    const { tries, price } = this.form;
    return (tries?.left() ?? 1) > 0 ? price?.(row) : FightStringTable.NO_TRIES;
  }

  canBeat(row: BossRow): boolean { return Logics.fightBossLogic.reach(this.powerOf(row)) === 0; }

  /** Bosses of the listed layers that the player can beat, the best first. */
  candidates(): BossRow[] {
    const { forAll, needs, order } = this.form;
    return this.listed
      .filter((row) => !this.closedTo(row) && !needs?.(row) && (forAll || this.canBeat(row)))
      .sort((a, b) => (order === 'layer' && this.layerOf(b) - this.layerOf(a)) || (order && grade(b) - grade(a)) || b.id - a.id);
  }

  /** All bosses of the listed layers. */
  private get listed(): BossRow[] { return this.highest(this.form.layers?.lists ?? 1).flatMap((layer) => this.layers.get(layer)!); }

  /** Those of the candidates who live now and whom the player can pay for. */
  living(): BossRow[] {
    return can(this.form.gate?.()) ? this.candidates().filter((row) => this.isAlive(row) && can(this.priceOf(row))) : [];
  }

  /** What stands beside its bosses: the tries left, or what it has to tell. */
  get line(): string {
    const left = this.form.tries?.left();
    return left === undefined ? (this.form.state?.() ?? '') : StringUtils.format(FightStringTable.TRIES, Math.max(0, left));
  }

  /** The line among the tasks: where the best of them stands. */
  private tip(): Tip | undefined {
    const { targets } = this;
    return targets.length
      ? { url: mapTable.row(targets[0].refreshmap ?? 0)?.name ?? '', funID: this.form.fun, count: this.form.tries?.left() ?? targets.length }
      : undefined;
  }

  /** Layers where somebody waits whom the player can beat. */
  waitingLayers(): number[] {
    return this.areReturnsTold ? [...new Set(this.targets.filter((row) => this.lightsDot(row)).map((row) => this.layerOf(row)))] : [];
  }

  // ---- what a family may do in its own way

  /** The server tells when its bosses return; of others only how many live. */
  readonly areReturnsTold: boolean = true;
  /** Why layers below those that can be entered are closed. */
  readonly outgrown: string = FightStringTable.OUTGROWN;

  /** On a map of its own, though maybe none of its rows stands there any more. */
  isInMap(mapId: number): boolean { return this.rows.some(({ refreshmap }) => refreshmap === mapId); }
  /** A boss is there now: where the open land changes, those of the others show nowhere. */
  isListed(_row: BossRow): boolean { return true; }
  /** Why the player may not go to a boss of an open layer, which may ask for more than its first one. */
  protected closedTo(row: BossRow): string | undefined { return this.form.layers?.lock ? undefined : Logics.fightBossLogic.refusal(row); }

  /** When a boss comes back, in server time; 0 while it lives. */
  returnOf(row: BossRow): number { return bossReturn(row.id); }
  /** The server has said how a boss fares, and how often the player may fight. */
  protected isTold(row: BossRow): boolean {
    const { tries } = this.form;
    return isBossTold(row.id) && (!tries || tries.left() !== undefined);
  }
  /** A boss stands on a server that many share. */
  protected isShared({ across }: BossRow): boolean { return Boolean(across); }
  /** What a boss may drop, as rows write it. */
  dropsOf(row: BossRow): string { return row.items ?? ''; }
  powerOf(row: BossRow): number { return Logics.fightBossLogic.getBossFightbPower(bossType(row.id)); }

  /** A boss leaves the player nothing: that is why he lacks something against it. */
  leavesNothing(_row: BossRow): boolean { return false; }
  /** A boss to whom the player is called lights the dot of its layer as well. */
  protected lightsDot(_row: BossRow): boolean { return true; }
  /** The player has nobody to fight on a map of its bosses: he can pay for none, or all have fallen. */
  protected isDoneWith(bosses: readonly BossRow[]): boolean {
    return bosses.every((row) => (this.form.exit?.fallen && !this.isAlive(row)) || !can(this.priceOf(row)));
  }

  /** Whom the panel on one of its maps names. */
  tracedOn(mapId: number): readonly BossRow[] { return this.bossesOn(mapId); }
  /** From the panel the player can walk to where a fallen boss returns. */
  isAwaited(row: BossRow): boolean { return this.isPlaceKnown(row); }
  /** The colour of a boss's name there: what the player lacks against it, else how strong it is. */
  colorOf(row: BossRow): string { return this.form.needs?.(row) ? AWAY : Logics.fightBossLogic.getColorByFightPower(this.powerOf(row)); }
  /** What a boss's tip tells of its strength. */
  strengthOf(row: BossRow): Strength { return Logics.fightBossLogic.strengthOf(row, this.powerOf(row)); }
  /** What the tip tells besides: what a fight costs, what the boss asks for. */
  factsOf(_row: BossRow): string { return ''; }

  // ---- presses

  /** Why the player may not go to a boss now. */
  refusal(row: BossRow | undefined): Refusal | undefined {
    if (!row || !this.isListed(row)) return FightStringTable.LAYER_CLOSED;
    return this.form.gate?.() ?? this.lockOf(this.layerOf(row)) ?? this.closedTo(row) ?? this.priceOf(row);
  }

  /** Takes the player to a boss, or into its layer where that is entered through another. */
  enterMap(id: number): void {
    const row = this.getBossInfo(id);
    const { entrance } = this.form.layers ?? {};
    const isDirect = !row || !entrance || row.refreshmap === Logics.mapLogic.mapId;
    this.toFight(isDirect ? id : (entrance(this.layerOf(row)) ?? 0));
  }

  /** Flies to a boss by its row; until the role is on the way, at most once in three seconds. */
  toFight(id: number): void {
    if (performance.now() - this.askedAtMs < AGAIN_MS) return;
    const row = this.getBossInfo(id);
    const fly = (): boolean => {
      if (!this.fly(row!, row!.refreshmap === Logics.mapLogic.mapId)) return false;
      this.askedAtMs = performance.now();
      if (this.form.remembers) Logics.fightBossLogic.rememberVisit();
      return true;
    };
    goAfter(bossType(id), { map: row?.refreshmap, refusal: () => this.refusal(row), fly });
  }

  /** From the panel on a boss's map: the player runs to a boss whose place is known, and fights; to others he is taken. */
  goTo(row: BossRow): void {
    if (!this.isPlaceKnown(row)) return this.toFight(row.id);
    Logics.driverLogic.take('hand');
    goToBoss({ type: bossType(row.id) });
  }

  /** A boss stands on the player's map, and where. Of one who stands on several maps a single place is known. */
  isPlaceKnown({ id, refreshmap }: BossRow): boolean {
    const { mapid, posx } = monstertype.row(bossType(id)) ?? {};
    const { mapId } = Logics.mapLogic;
    return Boolean(posx) && refreshmap === mapId && (!mapid || mapid === mapId);
  }

  /** Asks the server for the way; false when it was not asked. `isHere`: the player stands on the boss's map. */
  protected fly(row: BossRow, isHere: boolean): boolean {
    const { fightBossLogic } = Logics;
    const { id } = row;
    if (!isHere) return Game.commander.fightboss.toFight(id);
    if (configboss.row(id)) {
      fightBossLogic.wildBoss_SameLayerFly(id);
      return true;
    }
    // The flight over a map does not know the bosses of other tables: to them the player runs.
    goToBoss(this.isPlaceKnown(row) ? { type: bossType(id) } : undefined);
    return false;
  }

  /** The player has done there what he came for, and the story may go on. `forced`: time or tries have ended. */
  leave(forced = false): void {
    Logics.driverLogic.leave('hand');
    if (!forced) Logics.taskLogic.leaveUndone();
    this.toLeave(forced);
  }

  toLeave(forced = false): void { Logics.fightBossLogic.toLeave(forced); }

  /** Opens the hall at the family's tab. */
  open(): void { DialogUtils.show(this.form.fun); }

  // ---- maps

  /** On its maps the family shows its panel and the way out, and hears of their bosses. */
  override onMapChanged(info?: MapChangedInfo): void {
    // The flight that was asked for is over: who has left again may set out anew at once.
    this.askedAtMs = -AGAIN_MS;
    const isInside = this.isInMap(Logics.mapLogic.mapId);
    if (isInside) {
      DuplicateExitButton.show(this, () => this.leave());
      mapTrace.show(this, 'common.BossTraceView', { family: this });
      // The login has just asked.
      if (info) this.ask();
    } else if (this.isInside) {
      DuplicateExitButton.hide(this);
      mapTrace.hide(this);
    }
    this.isInside = isInside;
    this.checkStay(this.isSpent);
  }

  /** The player stands on a map of theirs, and has nobody left to fight there. */
  private get isSpent(): boolean {
    if (!this.form.exit || !this.isInside) return false;
    const here = this.bossesOn(Logics.mapLogic.mapId);
    // Another land has opened at midnight: that sends nobody away.
    return here.length ? this.isDoneWith(here) : this.leavesAtMs > 0;
  }

  /** Since when the player has nobody left there: the last fall, as far as a return tells it, else now. */
  private get spentSince(): number {
    const here = this.bossesOn(Logics.mapLogic.mapId);
    const isByFall = this.form.exit?.fallen && here.every((row) => row.refreshtime && can(this.priceOf(row)));
    return isByFall ? Math.max(...here.map((row) => this.returnOf(row) - 1000 * row.refreshtime!)) : Common.timMgr.serverTime;
  }

  /** Whatever closes the window, the time runs on; it ends when the player can pay again. */
  private checkStay(mustLeave: boolean): void {
    const { exit } = this.form;
    if (!exit || mustLeave === this.leavesAtMs > 0) return;
    const { picks = 0, seconds, view } = exit;
    const end = mustLeave ? this.spentSince + 1000 * (picks + seconds) : 0;
    // Whoever comes back long after a fall may stay.
    if (mustLeave && end <= Common.timMgr.serverTime) return;
    Common.timMgr.clearTask(this.leaving);
    Common.timMgr.clearTask(this.telling);
    this.leavesAtMs = end;
    Common.evtMgr.dispatch(BossEName.changed, this.form.fun);
    if (!mustLeave) return this.exitBar.close();
    this.leaving = Common.timMgr.setMoment(this, () => this.leave(true), this.leavesAtMs);
    const tell = (): void => {
      if (!view) return this.exitBar.show();
      Common.dlgMgr.openByName(...namedScreen(view));
    };
    if (picks) this.telling = Common.timMgr.setTimeout(this, tell, 1000 * picks);
    else tell();
  }

  /** Asks the server for the family's bosses. */
  ask(): void {
    if (this.areReturnsTold) for (const sort of new Set(this.rows.map(sortOf))) Game.commander.fightboss.getMonsterInfoByType(sort);
  }

  /** Somebody has fallen where the player stands: maybe one of them. */
  private askFallen(): void {
    if (!this.isInside) return;
    if (this.areReturnsTold) this.ask();
    else Logics.fightBossLogic.askAround();
  }

  /** The bosses of all servers have come back. */
  protected onAllReturn(): void {
    for (const row of this.rows) if (this.isShared(row)) Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, row.id, 0);
    this.dataChanged();
  }

  /** A link of the chat leads to a boss's map. */
  protected onFlyLink(mapId: number): void {
    const row = this.bossesOn(mapId).at(-1);
    if (row) this.enterMap(row.id);
  }

  // ---- what follows from who lives

  /** Once for a burst of lists and gains, and by itself when the next boss is due. */
  protected recount(): void {
    this.all = this.byLayer = undefined;
    Common.timMgr.clearTask(this.nextReturn);
    const now = Common.timMgr.serverTime;
    const due = Math.min(...this.rows.map((row) => this.returnOf(row)).filter((time) => time > now));
    if (due < Infinity) this.nextReturn = Common.timMgr.setTimeout(this, this.recount, due - now + 500);

    const mustLeave = workOut(this, () => {
      this.foundOpen = this.findOpen();
      this.targets = this.living();
      return this.isSpent;
    });
    // Who lives behind a layer that has just opened nobody has told the player.
    if (this.areReturnsTold && this.knownTop !== undefined && this.knownTop !== this.top) this.ask();
    this.knownTop = this.top;
    this.checkStay(mustLeave);
    this.leadAssistant();
    this.publish();
    this.foundOpen = undefined;
    const { price, reminds: { of, bestOnly } = {} } = this.form;
    const worth = this.targets.filter((row) => this.isTold(row) && (of?.(row) ?? true));
    this.remind(worth.find(({ id }) => !bestOnly && this.away.has(id)) ?? worth.at(0));
    this.away = new Set(this.rows.filter((row) => !this.isAlive(row)).map(({ id }) => id));
    // Where a fight has a price, or the best one alone counts, the player hears again of whom he could not fight for a time.
    for (const id of this.reminded) if (this.away.has(id) || ((price || bestOnly) && !worth.some((row) => row.id === id))) this.reminded.delete(id);
    this.dots.dataChanged();
    Common.evtMgr.dispatch(BossEName.changed, this.form.fun);
    Common.evtMgr.dispatch(ModuleEvent.bossNumRefresh);
  }

  private publish(): void {
    const { tells, tries } = this.form;
    if (!tells) return;
    const { commonLogic } = Logics;
    if (tells.top) commonLogic[tells.top] = this.top;
    if (tells.tries) commonLogic[tells.tries] = tries?.left() ?? 0;
    if (tells.living) commonLogic[tells.living] = this.listed.filter((row) => this.isAlive(row)).length;
    if (tells.beatable) commonLogic[tells.beatable] = this.targets.length;
    if (tells.ids) commonLogic[tells.ids] = this.targets.map(({ id }) => id);
  }

  /** Tells the paid assistant whom to fly to. */
  private leadAssistant(): void {
    const { place } = this.form;
    if (place === undefined) return;
    const placeOf = (row: BossRow): number => (typeof place === 'number' ? place : place(row));
    const { commonLogic } = Logics;
    const ids = Object.fromEntries(
      [...new Set(this.rows.map(placeOf))].map((at) => [at, this.targets.filter((row) => placeOf(row) === at).map(({ id }) => id)]),
    );
    commonLogic.helperBossArr = { ...commonLogic.helperBossArr, ...ids };
  }

  /** The player is reminded of a boss once in each of its lives, but not on its own map. */
  private remind(row: BossRow | undefined): void {
    const { from = REMIND_LEVEL } = this.form.reminds ?? {};
    if (
      !row ||
      !this.areReturnsTold ||
      Game.player.level < from ||
      this.reminded.has(row.id) ||
      row.refreshmap === Logics.mapLogic.mapId ||
      !Logics.distributeLogic.isFunctionOpen(this.form.fun)
    )
      return;
    this.reminded.add(row.id);
    Logics.notifyLogic.showRemind({
      remindType: RemindKind.boss,
      mainID: this.form.fun,
      priority: REMIND_PRIORITY,
      params: bossType(row.id),
      callback: () => this.enterMap(row.id),
    });
  }
}

const sortOf = ({ id }: BossRow): number => monstertype.row(bossType(id))?.sort ?? 0;
