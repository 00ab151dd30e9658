import { CoreEName } from '#core/EName';
import { toldTimes } from '#game/activity/eventHours';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { eventMap } from '#game/eventmap/EventMap';
import { goToBoss } from '#game/eventmap/goToBoss';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { mapTable } from '#game/map/mapTables';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { ValueOf } from '#game/net/record';
import { moneyName } from '#game/shop/costs';
import { STATUE_NPC } from '#game/story/statue';
import { StringUtils } from '#game/utils/StringUtils';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { FactionVieConst } from './FactionVieConst';
import { FactionVieProxy } from './FactionVieProxy';
import type { contestEnd, contestGains, contestPoints, contestState, MonsterOwnerInfo, showcase } from './FactionVieRecords';
import { FactionVieStringTable as T } from './FactionVieStringTable';
import { placePrizes, prizeOfRank } from './prizes';

const FUN = F.FACTIONVIE;
const FIGHTS = 3;
const PLACES = 3;
const GAINS_MS = 1000;
/** The first contest: on the server's third day at 20:00. */
const FIRST = { day: 3, ms: 72_000_000, hour: '20:00' };
const MONDAY = 1;
const [OWN, OTHERS] = ['#a6dfff', '#ff3d3d'];
/** What the player has chosen to go for. */
const Target = { bind: 1, statue: 2 } as const;

export const FactionVieEName = { updataview: CoreEName.getNext() };

/** Guilds contend for two lands, each with a monster that one of them holds. */
export class FactionVieModule extends ModuleBase {
  protected override readonly icon = FUN;
  readonly proxy = new FactionVieProxy(this);
  readonly hub = hub(FUN, [{ name: 'Lãnh Địa', page: 'factionvie.FactionVieView', dot: () => false }]);

  listInfoArr: readonly MonsterOwnerInfo[] = [];
  /** Of the leading guild, 0 for an empty place. */
  teamArr: readonly number[] = [];
  /** Where the player stands in the contest; lands are counted from 2. */
  private land = 0;
  exp = 0;
  diamond = 0;
  private transfertag = 0;
  /** On the way out of the inner land, to the monster outside. */
  private goesOn = false;
  /** On the way to the herald, to go in. */
  private comes = false;
  private clock = -1;

  readonly event = eventMap({
    fun: FUN,
    maps: 'isFactionVieMap',
    open: [FIGHTS],
    places: PLACES,
    rankings: { players: { rows: FightBossNotify.DAMAGERANKINFO } },
    leavesIn: FactionVieConst.time,
    prizes: { table: 'Imperialpointawards', claim: () => this.proxy.GetJifenAward(), byRow: true },
    // What more points have brought the server tells when asked.
    scored: (points, before) => { if (points > before) this.soon(this.askGains, GAINS_MS); },
    begins: () => this.begin(), words: () => this.words, goals: { [T.toOuter]: () => this.goTo(Target.bind), [T.toInner]: () => this.goTo(Target.statue) },
    info: { rules: () => StringUtils.format(T.RULE_TXT, this.begins), places: placePrizes },
    // Who has no guild reads that first, whatever the hour.
    closed: () => (this.guild ? T.notOn : StringTable.joinGuildFirst), checks: [() => (this.guild ? undefined : StringTable.joinGuildFirst)],
    ask: () => this.askAll(), again: () => this.proxy.FacyionQueryInfo(), enter: () => this.enterMap(), leave: () => this.proxy.LeftFactionMap(),
  });

  override readonly dots = new Dots(FUN, { open: () => this.event.isOpen && this.guild > 0 });

  protected override registerUI(): void {
    this.hub.register('factionvie.FactionVieDialog');
    this.event.register();
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.openfactiondia, () => void DialogUtils.show(FUN));
    this.listen(ModuleEvent.totransfermap, this.transfer);
    this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (this.teamArr.includes(playerId)) this.showMember(playerId); });
  }

  override loginOk(): void {
    this.goesOn = false;
    this.proxy.QueryFactionView();
    Common.timMgr.clearTask(this.clock);
    this.clock = Common.timMgr.setInterval(this, this.countDown, 1000);
  }

  private askAll(): void {
    this.proxy.FacyionQueryInfo();
    if (!this.event.isStayInMap) return;
    this.proxy.QueryFactionResource();
    this.proxy.QueryNewFactionLand();
  }

  // ---- questions

  private get guild(): number { return Logics.commonLogic.myxianmengInfo?.id ?? 0; }
  private holder(type: number): MonsterOwnerInfo | undefined { return this.listInfoArr.find(({ monsterType }) => monsterType === type); }

  private isOurs(type: number): boolean { return this.guild > 0 && this.holder(type)?.isgang === this.guild; }

  private get words(): string {
    const line = (text: string, type: number): string => {
      const holder = this.holder(type);
      return StringUtils.format(text, holder?.isgang === this.guild ? OWN : OTHERS, holder?.name || T.nobody);
    };
    const { bind, statue } = FactionVieConst;
    const land = T.LANG[this.land - 2];
    return [
      ...(land ? [StringUtils.format(T.land, land)] : []),
      line(T.outer, bind),
      line(T.inner, statue),
      StringUtils.format(T.gains, StringUtils.formatScore(this.exp), moneyName(), this.diamond),
    ].join('<br/>');
  }

  /** When the next one is. */
  get schedule(): string {
    const { openServerDay, serverTime } = Common.timMgr;
    const isToday = openServerDay === FIRST.day || TimeUtils.timesToZone(serverTime).weekday === MONDAY;
    return StringUtils.format(openServerDay < FIRST.day ? T.firstBattle : isToday ? T.today : T.monday, this.begins);
  }

  /** The hour of all contests: "20:00". */
  private get begins(): string {
    const told = Logics.actHallLogic.actDataArr.find(({ config }) => config.functionid === FUN);
    return told ? toldTimes(told.config)[0] : FIRST.hour;
  }

  // ---- presses

  private enterMap(): void {
    const { mapLogic, npcLogic } = Logics;
    const { npcid } = FactionVieConst;
    if (!mapLogic.isMainCity()) {
      const go = (): void => {
        this.comes = true;
        mapLogic.flyToNpc(npcid);
      };
      return askPlayer(T.far, (yes) => void (yes && go()), { isOver: () => mapLogic.isMainCity() || this.event.isStayInMap });
    }
    if (!npcLogic.isBeside(npcid)) mapLogic.flyToNpc(npcid);
    this.proxy.EnterFactionMap();
  }

  /** What the own guild holds needs no blow any more: from the outer land he goes on to the inner one, and there he wards off the others. */
  private begin(): void {
    const [isInner, holdsOuter, holdsInner] = [
      Logics.mapLogic.mapId === MapIdConst.FACTIONVIE_TWO,
      this.isOurs(FactionVieConst.bind),
      this.isOurs(FactionVieConst.statue),
    ];
    if (isInner ? holdsInner : holdsOuter && holdsInner) Logics.autoFightLogic.star();
    else this.goTo(isInner || holdsOuter ? Target.statue : Target.bind);
  }

  /** To one of the two monsters: in the other land, through the gate. */
  private goTo(target: number): void {
    const [type, map] = target === Target.bind ? [FactionVieConst.bind, MapIdConst.FACTIONVIE_ONE] : [FactionVieConst.statue, MapIdConst.FACTIONVIE_TWO];
    const { mapLogic } = Logics;
    this.transfertag = target;
    if (target === Target.statue && !this.holder(type)) Logics.messageLogic.showSystemTips(T.noHolder);
    if (mapLogic.mapId === map) return goToBoss({ type });
    const gate = mapTable.row(mapLogic.mapId)?.transport?.find(({ to }) => to === map);
    this.goesOn = gate !== undefined && target === Target.bind;
    if (gate) mapLogic.autoRunToMpos(mapLogic.mapId, gate.x, gate.y);
  }

  /** The outermost gate is passed twice by whoever goes for the monster outside. */
  private transfer(column: number, row: number): void {
    const { posxend1, posxstart1, posyend1, posystart1 } = FactionVieConst;
    const isFirst = column >= posxstart1 && column <= posxend1 && row >= posystart1 && row <= posyend1;
    if (isFirst && this.transfertag === Target.bind) this.proxy.FactionTransfer();
    this.proxy.FactionTransfer();
  }

  // ---- what the server tells

  onQueryState({ endsAt, state }: ValueOf<typeof contestState>): void {
    this.event.setState(state, endsAt && TimeUtils.millSecondByTimeString(endsAt, 'YYYYMMDDhhmmss'));
  }

  onQuerySrc({ diamond, exp }: ValueOf<typeof contestGains>): void {
    this.exp = this.event.lasting(exp, this.exp);
    this.diamond = this.event.lasting(diamond, this.diamond);
    this.event.dataChanged();
  }

  onQueryOwner(owners: readonly MonsterOwnerInfo[]): void {
    this.listInfoArr = owners;
    // What was fought for is won: he goes on.
    const { autoFightLogic } = Logics;
    if (autoFightLogic.autoFighting && this.isOurs(autoFightLogic.autoFighttarget)) autoFightLogic.stop();
    // What the own guild holds is not attacked by its members.
    const own = (type: number): number | undefined => (this.guild && this.holder(type) ? (this.isOurs(type) ? type : 0) : undefined);
    Common.evtMgr.dispatch(ModuleEvent.tocommonteambossinfo, own(FactionVieConst.statue), own(FactionVieConst.bind));
    this.event.dataChanged();
  }

  onSettlement({ player, rank, team }: ValueOf<typeof contestEnd>): void {
    this.event.finish(StringUtils.format(T.end, team || T.nobody, player || T.nobody, rank || T.unranked), prizeOfRank(rank));
  }

  onQueryShow({ first, second, third }: ValueOf<typeof showcase>): void {
    this.teamArr = [first, second, third];
    if (first) Logics.commonLogic.factionid = first;
    for (const id of this.teamArr) if (id) Logics.profileLogic.requestStranger(id);
    Common.evtMgr.dispatch(FactionVieEName.updataview);
  }

  onLand(land: number): void {
    this.land = land;
    this.event.dataChanged();
  }

  onQueryJF({ jifennum, pointindex }: ValueOf<typeof contestPoints>): void { this.event.setPoints(jifennum, pointindex); }

  private askGains(): void { this.proxy.QueryFactionResource(); }

  /** Each place fills as its player becomes known; the first one also stands in town. */
  private showMember(id: number): void {
    if (id === this.teamArr[0] && Logics.mapLogic.isMainCity()) Logics.storyLogic.setModel(STATUE_NPC);
    Common.evtMgr.dispatch(FactionVieEName.updataview);
  }

  // ----

  override onMapChanged(): void {
    if (this.comes && Logics.mapLogic.isMainCity()) Logics.driverLogic.whenFree('choose', () => void this.event.enter());
    this.comes = false;
    if (!Logics.mapLogic.isFactionVieMap()) {
      this.listInfoArr = [];
      this.goesOn = false;
      return;
    }
    this.proxy.QueryNewFactionLand();
    // Whoever comes into the inner land comes for its monster, also through the gate by himself.
    if (Logics.mapLogic.mapId === MapIdConst.FACTIONVIE_TWO) goToBoss({ type: FactionVieConst.statue });
    else if (this.goesOn) goToBoss({ type: FactionVieConst.bind });
    this.goesOn = false;
  }

  /** In the server's first days the icon tells when the first one begins. */
  private countDown(): void {
    const { timMgr } = Common;
    const left = timMgr.getCurToServerTime(2) + FIRST.ms - timMgr.serverTime;
    const isDue = timMgr.openServerDay <= FIRST.day && left >= 0;
    const time = left >= DAY_MS ? TimeUtils.timeSecTostring3(Math.floor(left / 1000)) : TimeUtils.timeMSTostring2(left);
    if (this._notifyData) this._notifyData.bottomtext = isDue ? time : '';
    if (!isDue) timMgr.clearTask(this.clock);
  }
}

export const factionVieModule = new FactionVieModule();
