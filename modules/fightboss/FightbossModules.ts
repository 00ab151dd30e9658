import { monstertype } from '#game/actors/actorTables';
import { CoreEName } from '#core/EName';
import { bossReturn, bossType, hasFallen } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { MapKind } from '#game/map/mapKindTable';
import { HubModule } from '#game/module/HubModule';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { once } from '#game/net/once';
import { int64 } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import { can } from '#game/shop/costs';
import { REALM_MASTER } from '#game/story/MonsterSort';
import { bossHall } from './bossHall';
import { refreshTicketStr as T } from './FightStringTable';

/** Sorts whose kills of the day other features read. */
const counted = [103, 104, 107, 109] as const;
/** Where dead bosses can be brought back. */
const refreshable: readonly MapKind[] = ['isSwordArmorBossMap', 'isRealmBossMap', 'isArtifactBossMap', 'isUpLevBossMap', 'isValdBossMap', 'isKRBossMap'];
/** What the server says of a ticket. */
const RETURNED = 1;
const answers: Readonly<Record<number, string | undefined>> = { 0: T.notThisBoss, [RETURNED]: T.refreshing, 2: T.serverUnknown };

export const FightbossEName = { chances: CoreEName.getNext() };

/** The boss hall, and the tickets that bring a dead boss back at once. */
export class FightbossModules extends HubModule {
  readonly refreshTicketId = 980_000_804;
  /** How far a boss's stone may be, in nodes. */
  readonly maxTombDistance = 7.2;
  readonly refreshBossNeed = 1;
  refreshBossChance = 0;
  /** The player wants no more questions about tickets in this run. */
  bossrefresh_noMoreCheck = false;
  private readonly ticketButton = new SingleView('fightboss', 'BossRefreshItemView', (view) => Logics.mainScreenLogic.addViewClean(view));

  constructor() {
    super(bossHall, 'fightboss.FightBossMainDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.onQueryRefreshBoss, (chances) => {
      this.refreshBossChance = chances;
      Common.evtMgr.dispatch(FightbossEName.chances);
    });
    this.listen(ModuleEvent.noticeFlashBoss, this.onTicketUsed);
    this.listen(FightBossNotify.MONSTERINFO, this.onFallen);
  }

  /** Whether a boss that has just fallen counts for the player the server tells when asked. */
  private onFallen(bosses: readonly BossTime[]): void {
    const sorts = new Set(bosses.filter(hasFallen).map(({ monsterId }) => monstertype.row(bossType(monsterId))?.sort));
    for (const sort of counted) if (sorts.has(sort)) Game.commander.fightboss.toQurtyTodayBossKillNum(sort);
  }

  override midNight(): void { Common.evtMgr.dispatch(ModuleEvent.closeBossHall); }

  protected override newDay(): void {
    const { fightboss } = Game.commander;
    fightboss.toQueryFreshBossChance();
    for (const sort of counted) fightboss.toQurtyTodayBossKillNum(sort);
    this.onMapChanged();
  }

  override onMapChanged(): void {
    if (refreshable.some((kind) => Logics.mapLogic[kind]())) this.ticketButton.show();
    else this.ticketButton.close();
  }

  /** Why a dead boss cannot be brought back; `stone` is the actor that stands for him. */
  ticketRefusal(boss: number, stone: number, count = this.refreshBossNeed): string | undefined {
    if (count > this.refreshBossChance) return T.noRefreshesLeft;
    if (bossReturn(boss) <= Common.timMgr.serverTime) return T.alreadyBack;
    if (!Logics.fightersLogic.checkTombStoneIsInRange(stone, this.maxTombDistance)) return T.nothingToRefresh;
    return monstertype.row(boss)?.sort === REALM_MASTER ? T.noRealmBosses : undefined;
  }

  useBossRefreshTicket(count: number, boss: number, stone: number): void {
    if (can(this.ticketRefusal(boss, stone, count), 'tell'))
      once(() => Game.commander.fightboss.toUseBossRefreshTicket(monstertype.row(boss)?.sort ?? 0, boss));
  }

  private onTicketUsed(body: XByteArray): void {
    int64.read(body);
    int64.read(body);
    const result = int64.read(body);
    const answer = answers[result];
    if (answer) Logics.messageLogic.showSystemTips(answer);
    Game.commander.fightboss.toQueryFreshBossChance();
    if (result !== RETURNED) return;
    for (const family of Logics.fightBossLogic.families.values()) if (family.isStayInMap) family.ask();
  }
}

export const fightbossModule = new FightbossModules();
