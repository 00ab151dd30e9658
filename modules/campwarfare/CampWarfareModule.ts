/*
 * Runs the client side of a war between two camps: enters and leaves its map, tracks camp and
 * points, and shows gains as floating text. Requests go out through the proxy. Its answers come
 * back to the `onQuery…` methods, which write into `event` and the common logic, from where panels
 * and the clock read them. `hasEnter` remembers whether the player stood on the map, so
 * `onMapChanged` can tell arriving from leaving. The own role carries camp and points packed in
 * one number, written by `showSelf` and read back in `choose`.
 */
import { CoreEName, type EName } from '#core/EName';
import { stage as screen } from '#engine/Stage';
import { bodyInCamps } from '#game/actors/bodyInCamps';
import { PlayerRole, ROLE_SCALE } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { eventMap, type Standing } from '#game/eventmap/EventMap';
import { nameOf } from '#game/eventmap/nameOf';
import { attackRefusal } from '#game/fight/attackRules';
import { FightTarget } from '#game/fight/FightTarget';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { ValueOf } from '#game/net/record';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { travelsFirst } from '#game/map/mountainSea';
import { CampWarfareProxy } from './CampWarfareProxy';
import type { CampBest, campFighter, campState } from './CampWarfareRecords';
import { CampWarfareStringTable as T } from './CampWarfareStringTable';
import { CampState, phaseEnds, placePrizes, prizesOf, rulesText } from './rules';

const FUN = F.CAMPWARFARE;
const HERALD = 115;
/** Where the camps meet. */
const BATTLE = { column: 128, row: 128 };
/** Larger rises come from elsewhere: nothing shows them. */
const Most = { merit: 750, silver: 15_000 } as const;

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** Something waits in the war of the camps, or in the field that is swept instead. */
    campwarfareBubble: EName<[isOn: boolean]>;
  }
}

/**
 * Goes to `dots` as their event; the listener in `registerEvent` passes it on as the bubble, and
 * the panel redraws on it.
 */
export const CampWarfareEName = { refreshUI: CoreEName.getNext() };

/** Two camps fight each other; who has many points grows, and the best three are named. */
export class CampWarfareModule extends ModuleBase {
  readonly proxy = new CampWarfareProxy(this);
  readonly hub = hub(FUN, [{ name: 'Trận Chiến Phe', page: 'campwarfare.CampWarfareView', dot: () => this.dots.any }]);
  get myCamp(): number { return Logics.commonLogic.myCamp; }
  /**
   * Merit as last told, kept so that `onQueryScore` can show the rise.
   */
  myJG = 0;
  myYD = 0;
  /**
   * Counts only on the war's map; elsewhere it is 0, whatever `event` still holds.
   */
  get myJiFen(): number { return this.event.isStayInMap ? this.event.points : 0; }
  todayEnterTimes = 0;
  /**
   * Where the last `onMapChanged` found the player, not whether he has ever entered.
   */
  hasEnter = false;
  private readonly clock = new SingleView('campwarfare', 'CampWarfareTopTimeView', (view) => Logics.mainScreenLogic.addViewClean(view));

  readonly event = eventMap({
    fun: FUN, maps: 'isinCampWarfareMap', open: Object.values(CampState),
    rankings: {
      all: { rows: FightBossNotify.BATTLE_ACTION_CAMPWARFARE, tab: T.rankTabs.all, pick: (row) => this.choose(row) },
      best: { tab: T.rankTabs.best, refusal: () => (this.event.state === CampState.first ? T.noBestYet : undefined), pick: (row) => this.choose(row) },
    },
    prizes: { table: 'shanhaipointawards', claim: () => this.proxy.GetJifenAward(), byRow: true },
    // The difference may be zero or negative; `showGain` then floats nothing but still updates the
    // role.
    scored: (points, before) => this.showGain(points - before),
    // Camp 0 means none has been told yet, and the line stays empty.
    words: () => (this.myCamp ? StringUtils.format(T.mine, T.camps[this.myCamp]) : ''), goals: { [T.toBattle]: () => this.toBattle() },
    hasClock: true, info: { rules: rulesText, places: placePrizes },
    ask: () => this.askAll(), enter: () => this.proxy.toEnterMap(), leave: () => this.proxy.toLeaveMap(),
  });

  override readonly dots = new Dots(FUN, { open: () => this.canEnter(), sweep: () => this.canSweep }, CampWarfareEName.refreshUI);

  protected override registerUI(): void {
    this.hub.register('campwarfare.CampWarfareDialog');
    this.event.register();
  }

  protected override registerEvent(): void {
    this.listen(CampWarfareEName.refreshUI, () => Common.evtMgr.dispatch(ModuleEvent.campwarfareBubble, this.dots.any));
  }

  /**
   * State and entries are asked for anywhere. Fighter, prizes and the best are asked for only on
   * the map, where they are shown.
   */
  private askAll(): void {
    this.proxy.toQueryState();
    this.proxy.toTodayEnterTimes();
    if (!this.event.isStayInMap) return;
    this.proxy.toQueryFightUserInfo();
    this.proxy.toQueryScorePrize();
    this.proxy.toQueryDayCamp();
  }

  // ---- questions

  canEnter(): boolean { return this.event.isOpen; }
  /** The slaughter field is swept from here. */
  get sweeps(): boolean { return Logics.distributeLogic.isFunctionOpen(F.ABATTOIR); }
  /**
   * Needs both the open field and a sweep count of exactly 0.
   */
  get canSweep(): boolean { return this.sweeps && Logics.commonLogic.abattoirSweepTimes === 0; }
  /**
   * An empty place stays as '' so that the others keep their positions; `announcement` drops the
   * blanks.
   */
  get topNames(): string[] { return this.event.best('best').map((row) => (row ? nameOf(row) : '')); }

  // ---- presses

  /** Whoever comes from the hall is first taken to the herald's land, if that is open to him. */
  enter(): void {
    if (!travelsFirst(HERALD)) this.event.enter();
  }

  private toBattle(): void {
    Logics.mapLogic.autoRunToMpos(Logics.mapLogic.mapId, BATTLE.column, BATTLE.row, { fights: FightTarget.selected });
  }

  /** Goes for somebody of a ranking who is in sight. */
  private choose({ id }: Standing): void {
    // Only roles the client has loaded are found, so a ranked player out of sight ends in the "not
    // there" tip. A press on the own row does nothing.
    const role = Logics.storyLogic.getActorById(id);
    const { messageLogic } = Logics;
    if (id === Game.player.id) return;
    if (!(role instanceof PlayerRole)) return messageLogic.showSystemTips(T.notThere);
    // An undefined refusal means the attack is allowed. Otherwise the last digit of
    // `campWarfareJiFen` is the camp: 3502 % 10 gives 2, which picks between the tip for an ally
    // and the general one.
    if (attackRefusal(role) === undefined) {
      Logics.battleLogic.setTargetEnemy(role);
      Logics.autoFightLogic.star(FightTarget.selected);
    } else messageLogic.showSystemTips((role.actor2dName?.campWarfareJiFen ?? 0) % 10 === this.myCamp ? T.ownCamp : T.notThere);
  }

  // ---- what the server tells

  onQueryState({ endsAt, state }: ValueOf<typeof campState>): void {
    // An end sent by the server wins. With `endsAt` 0 it is worked out from the event's hours:
    // state 2 ends 15 minutes after the beginning, state 3 ten seconds later, and state 4, which
    // has no entry in `phaseEnds`, with the event itself.
    const [begins, ends] = this.event.window ?? [0, 0];
    const after = phaseEnds[state];
    this.event.setState(state, endsAt ? TimeUtils.millSecondByTimeString(endsAt, 'YYYYMMDDhhmmss') : after ? begins + after : ends);
    Logics.commonLogic.campWarfareState = state;
  }

  onQueryScore({ camp, merit, silver }: ValueOf<typeof campFighter>): void {
    if (camp !== this.myCamp) {
      Logics.commonLogic.myCamp = camp;
      // Who stands there may have come before it was told.
      for (const role of Logics.storyLogic.getAllActor().values()) if (role instanceof PlayerRole) role.actor2dName?.updateCamp();
    }
    const x = screen.width / 2 - 200;
    // With merit at 100, a new 850 floats "+750" while 851 floats nothing, as do equal or lower
    // values. The first answer is compared with 0, so a large stock already owned is not taken for
    // a gain.
    const rises = (now: number, before: number, most: number): boolean => now > before && now - before <= most;
    if (rises(merit, this.myJG, Most.merit)) Logics.effectFont.show(`+${merit - this.myJG}`, x, screen.height / 2 - 60, EEfectFontType.JG, 0);
    if (rises(silver, this.myYD, Most.silver))
      Logics.mainScreenLogic.addEffectFontVir(ItemResource.SPECIAL_EMONEY2, `+${silver - this.myYD}`, x, screen.height / 2);
    // Stored only after both comparisons; set earlier, each rise would come out as 0.
    this.myJG = merit;
    this.myYD = silver;
    this.event.dataChanged();
    // Must follow the change of `myCamp`, as the camp is part of the number written on the role.
    this.showSelf();
  }

  onQueryTopId(best: CampBest): void {
    // The rank comes from the position, so an empty second place (id 0) still leaves the third at
    // rank 3.
    this.event.setBest('best', best.map(({ id, name, score }, i) => (id ? { id, name, score, rank: i + 1 } : undefined)));
  }

  /**
   * The answer tells only what was taken, so the present points are handed in again beside it.
   */
  onQueryCampScore(taken: number): void { this.event.setPoints(this.myJiFen, taken); }

  onSettlement(): void {
    // Rank and points are read when the callback runs, not when the settlement arrives. Without a
    // row of his own the rank is 0, which picks the unranked text and an empty prize list.
    this.event.finishWith(() => {
      const rank = this.event.mine()?.rank ?? 0;
      return { text: rank ? StringUtils.format(T.result, rank, this.myJiFen) : StringUtils.format(T.unranked, this.myJiFen), rewards: prizesOf(rank) };
    });
  }

  private showGain(points: number): void {
    if (points > 0) Logics.effectFont.show(`+${points}`, screen.width / 2 + 250, screen.height - 380, EEfectFontType.INTERGRAL, 0);
    this.showSelf();
  }

  // ---- its map

  /** Flag and size of the own role. */
  private showSelf(): void {
    const { player } = Logics.storyLogic;
    // Server answers can arrive while the player is elsewhere; this keeps his size there
    // untouched.
    if (!player || !Logics.mapLogic.isinCampWarfareMap()) return;
    player.scale = bodyInCamps(this.myJiFen);
    // Points take the upper digits and the camp the last: 350 points in camp 2 become 3502. This
    // holds only while camps have one digit.
    if (player.actor2dName) player.actor2dName.campWarfareJiFen = 10 * this.myJiFen + this.myCamp;
  }

  /** After a new start of the page the player stands there already. */
  override loginOk(): void { this.onMapChanged(); }

  /**
   * Acts on the difference between the old and new place: the icons change only on crossing the
   * border, and the clean-up runs only for who was there. Moving between two other maps therefore
   * leaves size and name alone.
   */
  override onMapChanged(): void {
    const isThere = Logics.mapLogic.isinCampWarfareMap();
    const wasThere = this.hasEnter;
    this.hasEnter = isThere;
    if (isThere !== wasThere) Logics.mainScreenLogic.showIcons(!isThere);
    if (isThere) {
      this.clock.show();
      this.showSelf();
    } else if (wasThere) {
      this.clock.close();
      // Drops the names of the best, so that they don't stand under the clock at the next visit.
      this.event.setBest('best', []);
      const { player } = Logics.storyLogic;
      if (!player) return;
      player.scale = ROLE_SCALE;
      if (!player.actor2dName) return;
      player.actor2dName.campWarfareJiFen = 0;
      // The name gets its value back from the player's own record.
      player.actor2dName.pkValue = Game.player.pkValue;
    }
  }
}

export const campWarfareModule = new CampWarfareModule();
