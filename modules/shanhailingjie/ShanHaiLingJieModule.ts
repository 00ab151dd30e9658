import { type BossRow, regionBosses } from '#game/actors/actorTables';
import { BaseFightBossLogic, bossesOf } from '#game/boss/BaseFightBossLogic';
import type { Strength } from '#game/boss/FightBossLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { ShanHaiLingJieNotify } from '#game/net/commands/ShanHaiLingJieNotify';
import { once } from '#game/net/once';
import type { Refusal } from '#game/shop/costs';
import { TimeUtils } from '#game/utils/TimeUtils';
import { travelsFirst } from '#game/map/mountainSea';
import { areRegionsOpen, DAY_TRIES, piecesFor, REGION_DYE, REGION_SORT } from './regions';
import { ShanHaiLingJieStringTable as T } from './ShanHaiLingJieStringTable';

const KEEPER = 114;
/** To pick up what fell, and then to read that one has to go. */
const [PICKING_SECONDS, SECONDS_TO_LEAVE] = [10, 15];

/** A season pass, the first of whose levels lets bosses drop a quarter more. */
const [PASS, MORE] = [2, 1.25];

/** Five regions of the mountain sea: for members of guilds, ten tries a day. */
export class ShanHaiLingJieModule extends BaseFightBossLogic {
  /** Nothing until the server has told it. */
  private used: number | undefined;

  constructor() {
    super({
      fun: GameFunNumber.SHANHAILINGJIE,
      rows: bossesOf(REGION_SORT, regionBosses),
      layers: { lists: Infinity, lock: () => undefined, entrance: (layer) => this.layers.get(layer)?.[0].id },
      forAll: true,
      order: 'layer',
      needs: ({ unlockid1, unlockid2 }) => Logics.fightBossLogic.unlockRefusal([unlockid1, unlockid2]),
      gate: () => this.closedNow(),
      tries: { left: () => (this.used === undefined ? undefined : this.leftTimes) },
      exit: { picks: PICKING_SECONDS, seconds: SECONDS_TO_LEAVE, view: 'shanhailingjie.ShanHaiLingJieExitDialog' },
      reminds: { of: ({ param1 }) => Boolean(param1) },
      panel: { mark: ({ bomb }) => (bomb ? `x${(Logics.commonLogic.shanhaiZhanLingInfos[PASS]?.mask ?? 0) & 1 ? MORE * bomb : bomb}` : '') },
      tells: { tries: 'shanhailingjieLeftTimes' },
    });
  }

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.SHANHAILINGJIE, 'shanhailingjie.ShanHaiLingJieDialog');
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ShanHaiLingJieNotify.TIMESREFRESH, this.onTries);
    // One has fallen before the player: it may have used up a try.
    this.listen(ModuleEvent.setBossRefreshTime, (id, time) => { if (time && this.isStayInMap && this.getBossInfo(id)) this.soon(this.askTries); });
  }

  override ask(): void {
    super.ask();
    this.askTries();
  }

  private askTries(): void { Game.commander.shanHaiLingJie.query(); }

  get leftTimes(): number { return Math.max(0, DAY_TRIES - (this.used ?? 0)); }
  isInKuaFuTime(): boolean { return areRegionsOpen(TimeUtils.timesToZone().hour); }

  /** Why the player may go to none of them: the hour, the day's tries, or he is in no guild. */
  private closedNow(): string | undefined {
    if (!this.isInKuaFuTime()) return T.rests;
    if (this.leftTimes <= 0) return T.noTries;
    return Logics.commonLogic.myxianmengInfo?.name ? undefined : StringTable.joinGuildFirst;
  }

  /** Who can be found in a region, by its first boss; the last one is the greatest. */
  regionOf(first: BossRow): readonly BossRow[] { return this.layers.get(this.layerOf(first)) ?? []; }
  livingIn(first: BossRow): number { return this.regionOf(first).filter((row) => this.isAlive(row)).length; }

  override refusal(row: BossRow | undefined): Refusal | undefined {
    return super.refusal(row) ?? (Logics.mapLogic.isDuplicate() && row?.refreshmap !== Logics.mapLogic.mapId ? StringTable.leaveDungeonFirst : undefined);
  }

  /** The enter button of a region. */
  toEnter(first: BossRow): void {
    if (!travelsFirst(KEEPER)) this.enterMap(first.id);
  }

  protected override isShared(): boolean { return true; }

  protected override fly(row: BossRow, isHere: boolean): boolean {
    if (isHere) return super.fly(row, isHere);
    if (!Logics.mapLogic.isCanFly(true)) return false;
    Game.commander.shanHaiLingJie.toEnter(row.id);
    return true;
  }

  override toLeave(): void { once(() => Game.commander.shanHaiLingJie.toLeavemap()); }

  /** Gear that a region may leave the player: of each place of its set, the piece after the one that he wears. */
  piecesOf(row: BossRow): number[] { return piecesFor(this.layerOf(row) - 1, (position) => Logics.itemLogic.itemEquip.get(position)?.itemTypeId); }

  /** What a boss may leave: 1 dye and gear, 2 what his row names and gear. */
  getAwardString(row: BossRow, kind: 1 | 2): string {
    return [kind === 1 ? `${REGION_DYE}*1` : row.items, ...this.piecesOf(row).map((piece) => `${piece}*1`)].filter(Boolean).join(',');
  }

  override dropsOf(row: BossRow): string { return this.getAwardString(row, 1); }
  /** No power is advised: little of what the player brings counts there. */
  override strengthOf(row: BossRow): Strength { return { ...super.strengthOf(row), power: 0 }; }

  private onTries(used: number): void {
    this.used = used;
    this.recount();
  }
}

export const shanHaiLingJieModule = new ShanHaiLingJieModule();
