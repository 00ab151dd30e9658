import { CoreEName, type EName } from '#core/EName';
import { stage as screen } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { type EventBoss, eventMap } from '#game/eventmap/EventMap';
import { bossOn, goToBoss } from '#game/eventmap/goToBoss';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { report } from '#game/main/report';
import { MapIdConst } from '#game/map/MapIdConst';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { ValueOf } from '#game/net/record';
import { moneyName } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { placePrizes, prizeOfRank } from './prizes';
import { ZhanMengBossProxy } from './ZhanMengBossProxy';
import type { zhanMengScore, zhanMengSettlement } from './ZhanMengBossRecords';
import { ZhanMengBossStringTable as T } from './ZhanMengBossStringTable';

const FUN = F.ZHANMENGBOSS;
/** The guilds gather, the boss can be fought, it is over for today. */
const Status = { gathers: 1, fights: 2, over: 3 } as const;
const PLACES = 3;
const LEAVES_S = 5;
/** Not every server tells by itself how it has ended: after so long it is asked. */
const SETTLES_MS = 1000;
/** Where gains rise, from the middle and the foot of the screen. */
const GAIN = { right: 250, above: 380 };
/** What the publisher hears of a stay: its record, and that of the kind of event. */
const STAY_OF_BOSS = 2;
const EVENT = 6;

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** The event's state has changed; `commonLogic.zhanMengBossStatus` tells it. */
    zhanmengbossactstatus: EName<[]>;
  }
}

const ZhanMengBossEName = { refreshinfo: CoreEName.getNext() };

/** All guilds fight one boss together; whoever leads may be attacked by the others. */
export class ZhanMengBossModule extends ModuleBase {
  readonly proxy = new ZhanMengBossProxy(this);
  /** Won so far, of item type 4. */
  res_zuanshi = 0;
  private reduction = 0;
  private boss: EventBoss | undefined;
  private enteredAt = '';
  private settling = -1;
  /** How it has ended was told: before its state or behind it. */
  private isSettled = false;
  private isScoreKnown = false;

  readonly event = eventMap({
    fun: FUN, maps: MapIdConst.ZHANMENGBOSS_MAP, open: [Status.gathers, Status.fights], leavesIn: LEAVES_S, places: PLACES,
    rankings: {
      guilds: { rows: FightBossNotify.MOZUNBOSSXIANMENGINFO, tab: T.rankTabs.guilds, ofGuilds: true, own: () => this.guild },
      players: { rows: FightBossNotify.MOZUNBOSSROLEINFO, tab: T.rankTabs.players, own: () => Game.player.id },
    },
    prizes: { table: 'devilbosspointawards', claim: () => this.proxy.toGetScorePrize() },
    boss: () => this.boss, words: () => this.words, goals: { [T.fight]: () => goToBoss(bossOn(MapIdConst.ZHANMENGBOSS_MAP)) },
    info: { rules: () => StringUtils.format(T.RULE_TXT, this.event.hoursText), places: placePrizes },
    closed: () => this.closed, checks: [() => (this.guild && Logics.commonLogic.xianmengName ? undefined : T.xianmengError)],
    stuck: () => (Logics.mapLogic.isDuplicate() ? T.isInDuplicate : undefined),
    ask: () => this.askAll(), again: () => this.proxy.toQueryBossLife(), enter: () => this.proxy.enterMap(), leave: () => this.proxy.leaveMap(),
  });

  override readonly dots = new Dots(FUN, { open: () => this.event.isOpen && this.guild > 0 });

  protected override registerUI(): void {
    DialogUtils.register(FUN, 'zhanmengboss.ZhanMengBossDialog');
    this.event.register();
  }

  /** Who asks reads the answer right after his question. */
  protected override registerEvent(): void {
    this.listen(ModuleEvent.togetmozunbossopen, () => Common.evtMgr.dispatch(ModuleEvent.returnmozunbossopen, this.event.isOpen));
    this.listen(ModuleEvent.xianmengWarehouseToGetMzBossFinished, () =>
      Common.evtMgr.dispatch(ModuleEvent.xianmengWarehouseOnReturnMzBossFinished, this.Status === Status.over),
    );
    this.listen(ModuleEvent.mozunboss_onGetDeathHurtReduce, this.tellReduction);
    // Another guild leads now: who may be attacked depends on that.
    this.listen(FightBossNotify.MOZUNBOSSXIANMENGINFO, (_name, _score, rank, id) => {
      if (rank === 1 && this.event.isStayInMap && id !== Logics.commonLogic.mozunBossFirstXianmengID) this.proxy.queryFirstGang();
    });
  }

  private askAll(): void {
    this.proxy.toQueryState();
    if (!this.event.isStayInMap) return;
    this.proxy.toQueryBossLife();
    this.proxy.queryFirstGang();
  }

  // ---- questions

  get Status(): number { return this.event.state; }
  private get guild(): number { return Logics.commonLogic.myxianmengInfo?.id ?? 0; }

  /** The event runs today. */
  get todayOpen(): boolean { return (this.event.window?.[0] ?? Infinity) < Common.timMgr.getTargetTime(1); }
  /** It is still to come today. */
  get todayOpenNoStart(): boolean { return this.todayOpen && this.event.window![0] > Common.timMgr.serverTime; }

  private get closed(): string {
    // The last fight may be days ago.
    if (!this.todayOpen) return T.clickGoError;
    return this.Status === Status.over && !this.todayOpenNoStart ? T.bossDie : T.notOpen;
  }

  private get words(): string {
    const head = this.Status === Status.gathers ? T.gathers : T.leading;
    return `${head}<br/>${StringUtils.format(T.gains, moneyName(), this.res_zuanshi)}`;
  }

  // ---- what the server tells

  onQueryStatus(status: number): void {
    const isAwake = status === Status.fights && this.Status !== status;
    if (status !== Status.over && this.Status !== status) this.isSettled = false;
    if (status === Status.over && this.Status !== status && this.event.isStayInMap && !this.isSettled) {
      this.settling = Common.timMgr.setTimeout(this, () => this.proxy.toSettlement(), SETTLES_MS);
      // Nobody stays for an answer that never comes.
      this.event.leaveSoon();
    }
    this.event.setState(status);
    if (isAwake) Logics.messageLogic.showBroadcastText(T.topTips);
    Logics.commonLogic.zhanMengBossStatus = status;
    Common.evtMgr.dispatch(ZhanMengBossEName.refreshinfo);
    Common.evtMgr.dispatch(ModuleEvent.zhanmengbossactstatus);
  }

  onQueryBossLife(life: number): void {
    const boss = bossOn(MapIdConst.ZHANMENGBOSS_MAP);
    this.boss = boss && life > 0 ? { ...boss, life, maxLife: Math.max(life, boss.maxLife, this.boss?.maxLife ?? 0) } : undefined;
    this.event.dataChanged();
  }

  onSettlement({ earned, rank }: ValueOf<typeof zhanMengSettlement>): void {
    Common.timMgr.clearTask(this.settling);
    this.isSettled = true;
    const won = earned ? [{ item: ItemResource.SPECIAL_EMONEY2, num: earned }] : [];
    this.event.finish(StringUtils.format(T.settlement, rank || T.unranked), [...won, ...prizeOfRank(rank)]);
  }

  onFirstGang(guild: number): void { Logics.commonLogic.mozunBossFirstXianmengID = guild; }
  /** It may come when the player has been lying there for a moment. */
  onDeathHurtReduce(percent: number): void {
    this.reduction = percent;
    this.tellReduction();
  }

  private tellReduction(): void {
    Common.evtMgr.dispatch(ModuleEvent.mozunboss_returnDeathHurtReduce, this.reduction ? StringUtils.format(T.hurtReduce, this.reduction) : '');
  }

  onQueryRes(gains: number): void {
    this.res_zuanshi = this.event.lasting(gains, this.res_zuanshi);
    this.event.dataChanged();
  }

  onQueryScorePrize({ score, taken }: ValueOf<typeof zhanMengScore>): void {
    const gain = score - this.event.points;
    // What is told first was won before: somebody may have come back.
    if (gain > 0 && this.event.isStayInMap && this.isScoreKnown) this.showEffctText(gain, screen.width / 2 + GAIN.right, screen.height - GAIN.above);
    this.isScoreKnown = true;
    this.event.setPoints(score, taken);
  }

  showEffctText(value: number, x: number, y: number): void { Logics.effectFont.show(`+${value}`, x, y, EEfectFontType.INTERGRAL, 0); }

  // ---- its map

  /** After a new start of the page the player stands there already. */
  override loginOk(): void { this.onMapChanged(); }

  override onMapChanged(): void {
    const isThere = Logics.mapLogic.mapId === MapIdConst.ZHANMENGBOSS_MAP;
    if (isThere === (this.enteredAt !== '')) return;
    if (isThere) {
      this.enteredAt = clock();
      return;
    }
    report('guildBossLeft', STAY_OF_BOSS, this.enteredAt, clock());
    report('activity', EVENT);
    this.enteredAt = '';
  }
}

/** The server's moment by the clock of the device: "2026-03-01 21:04:05". */
function clock(): string {
  const now = new Date(Common.timMgr.serverTime);
  const two = (value: number): string => String(value).padStart(2, '0');
  return `${now.getFullYear()}-${two(now.getMonth() + 1)}-${two(now.getDate())} ${two(now.getHours())}:${two(now.getMinutes())}:${two(now.getSeconds())}`;
}

export const zhanMengBossModule = new ZhanMengBossModule();
