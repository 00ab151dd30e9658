import type { BossRow } from '#game/actors/actorTables';
import { CoreEName } from '#core/EName';
import type { Strength } from '#game/boss/FightBossLogic';
import { TicketBossLogic } from '#game/boss/TicketBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { MapChangedInfo } from '#game/WorldEvent';
import { DialogUtils } from '#game/module/DialogUtils';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { heldAmount } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { LANDS, landOf, landOn, layerOf, nightsLeft, opensOnDay } from './lands';
import { ScrollAnswer, STEPS } from './scrolls';
import { UpLevbossStringTable as T } from './UpLevbossStringTable';

const { UPLEVBOSS } = GameFunNumber;
export const TICKET = 950_000_005;
const TICKET_GOODS = 19_500_000_050;
/** The kind of the scrolls' line among the tasks. */
const IN_TRACKER = 9;
const WARNED_MS = 60_000;

/** What was won by a scroll, or scrolls were counted. */
const UplevEnum = { mijuanchange: CoreEName.getNext() };

/** Four holy lands, of which one is open for two days: six fights a day, and scrolls that open its boxes. */
export class UplevBossModule extends TicketBossLogic {
  /** Server time at which the open land closes; 0 for none. */
  holyLandEndTime = 0;
  /** Scrolls that were opened, by their type. */
  mijuanInfo: Readonly<Record<number, number | undefined>> = {};
  private closing = -1;
  private warning = -1;

  constructor() {
    super(
      {
        fun: UPLEVBOSS,
        layers: { of: ({ number }) => layerOf(number), lock: (layer, first) => this.whyClosed(layer, first) },
        order: 'grade',
        place: 3,
        reminds: { of: () => Logics.mapLogic.isCanFly() },
        gate: () => DialogUtils.restOf(UPLEVBOSS),
        state: () => this.landLine(),
        aside: {
          kind: IN_TRACKER,
          name: T.scroll,
          count: () => heldAmount(this.scroll),
          waits: () => heldAmount(this.scroll) > 0,
          press: () => this.openScrolls(),
        },
      },
      { sort: 102, ticket: TICKET, goods: TICKET_GOODS, uses: 'uplevboss.UplevBossBuyItemDialog', leaves: 'uplevboss.UplevbossExitDialog' },
    );
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.fourseasonquery, this.onTimes);
    this.listen(ModuleEvent.mijuaninfo, this.onScrolls);
  }

  override loginOk(): void {
    this.curHolyLandOpenRule();
    super.loginOk();
    Game.commander.msgAction.toQueryMijuanShow(0);
  }

  protected override onTimes(sort: number, used: number, bought: number): void {
    super.onTimes(sort, used, bought);
    if (sort === this.tickets.sort) Logics.commonLogic.sjsdhasChallege = used;
  }

  // ---- the open land

  /** The open land, 1 to 4; 0 for none. */
  get land(): number { return Logics.commonLogic.holyLandOpenIndex; }
  override isListed({ number }: BossRow): boolean { return landOf(number) === this.land; }

  /** Finds the land that is open today, and takes the player out of one that is not. However often it is asked for, one clock runs. */
  curHolyLandOpenRule(): void {
    const { timMgr } = Common;
    const day = timMgr.openServerDay;
    timMgr.clearTask(this.closing);
    timMgr.clearTask(this.warning);
    Logics.commonLogic.holyLandOpenIndex = landOn(day);
    this.holyLandEndTime = day > 0 ? timMgr.getTargetTime(nightsLeft(day)) : 0;
    this.dataChanged();
    if (this.isStayInMap && !this.bossesOn(Logics.mapLogic.mapId).some((row) => this.isListed(row))) this.toLeave(true);
    if (!this.holyLandEndTime) return;
    // At midnight itself the server's day is still the old one.
    this.closing = timMgr.setMoment(this, this.curHolyLandOpenRule, this.holyLandEndTime + 1);
    if (this.holyLandEndTime - timMgr.serverTime > WARNED_MS) this.warning = timMgr.setMoment(this, this.warn, this.holyLandEndTime - WARNED_MS);
  }

  private warn(): void {
    if (this.isStayInMap) askPlayer(T.closing);
  }

  /** Who comes in the last minute is warned as he comes. */
  override onMapChanged(info?: MapChangedInfo): void {
    const wasInside = this.isStayInMap;
    super.onMapChanged(info);
    if (!wasInside && this.holyLandEndTime - Common.timMgr.serverTime <= WARNED_MS) this.warn();
  }

  private landLine(): string {
    const left = Math.ceil((this.holyLandEndTime - Common.timMgr.serverTime) / 1000);
    return this.land ? StringUtils.format(T.open, LANDS[this.land - 1].name, TimeUtils.timeLeft(left)) : T.closed;
  }

  private whyClosed(layer: number, first: BossRow | undefined): string | undefined {
    const day = opensOnDay(layer);
    if (Common.timMgr.openServerDay < day) return StringUtils.format(StringTable.opensOnDay, day);
    return first && this.closedTo(first);
  }

  /** Further bosses of an open layer may ask for more than its first one. */
  protected override closedTo({ conditionparam, unlockid }: BossRow): string | undefined {
    return Logics.fightBossLogic.unlockRefusal([conditionparam, unlockid]);
  }

  /** Bosses whose drops have no grade are not worth a try. */
  override candidates(): BossRow[] { return super.candidates().filter(({ bomb }) => bomb); }

  /** The colour also tells who may be beaten at a risk. A boss that advises nothing has no power there. */
  override strengthOf(row: BossRow): Strength {
    const isAdvised = Boolean(row.conditionparam2);
    return {
      power: isAdvised ? super.strengthOf(row).power : 0,
      color: Logics.fightBossLogic.getColorByFightPower(isAdvised ? this.powerOf(row) : 0),
      colorsName: true,
    };
  }

  // ---- scrolls

  /** What opens the boxes of the open land. */
  get scroll(): number { return LANDS[this.land - 1]?.scroll ?? 0; }

  openScrolls(): void {
    if (heldAmount(this.scroll)) Common.dlgMgr.openByName('uplevboss', 'JuanOpenDialog', this.scroll);
    else Logics.messageLogic.showSystemTips(T.noScroll);
  }

  /** So many scrolls of a land were opened that its step is reached. */
  isComlete(land: number, step: number): boolean {
    return (this.mijuanInfo[LANDS[land - 1]?.scroll ?? 0] ?? 0) >= STEPS[step - 1];
  }

  private onScrolls({ param1: act, param2, param3, param4, param5 }: ActionAnswer): void {
    if (act === ScrollAnswer.opened) this.mijuanInfo = { 950000001: param2, 950000002: param3, 950000003: param4, 950000004: param5 };
    else if (act === ScrollAnswer.won) Common.dlgMgr.openByName('uplevboss', 'BoxAwardDialog', [param2, param3]);
    Common.evtMgr.dispatch(UplevEnum.mijuanchange);
    this.dataChanged();
  }
}

export const uplevBossModule = new UplevBossModule();
