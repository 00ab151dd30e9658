import { CoreEName } from '#core/EName';
import { ActHubModule } from '#game/activity/actHub';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { type EventBoss, eventMap, type Standing } from '#game/eventmap/EventMap';
import { goToBoss } from '#game/eventmap/goToBoss';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import type { bossLife } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { ValueOf } from '#game/net/record';
import { RemindKind } from '#game/remind/RemindData';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { OpenbaoProxy } from './OpenbaoProxy';
import type { openBossState } from './OpenbaoRecords';
import { OpenbaoStringTable as T } from './OpenbaoStringTable';
import { placePrizes, prizeOfRank } from './prizes';

const FUN = F.OPENBAOBOSS;
const PRIORITY = 5;
/** Once the boss has fallen nobody is called to him any more, though his hour is not over. */
const [STANDS, FELLED] = [1, 2];

export const OpenbaoEname = { updateBossinfo: CoreEName.getNext() };

/** The boss of the server's first days, whom everybody may fight some times a day. */
export class OpenbaoModule extends ActHubModule {
  readonly proxy = new OpenbaoProxy(this);
  bosstype = 0;
  isAlive = false;
  /** Who has slain the boss last. */
  slayer = '';
  /** When the boss comes next, in server time. */
  returnsAtMs = 0;
  times = 0;
  life: EventBoss | undefined;
  /** The best of the last fight, by place. */
  readonly ranks: (Standing | undefined)[] = [];

  readonly event = eventMap({
    fun: FUN, maps: 'isOpenbaoMap', open: [STANDS], rankings: { players: { rows: FightBossNotify.DAMAGERANKINFO } },
    boss: () => this.life, goals: { [T.fight]: () => goToBoss({ type: this.bosstype }) },
    info: { rules: () => StringUtils.format(T.RULE_TXT, this.event.hoursText), places: placePrizes },
    ask: () => this.ask(), again: () => this.proxy.toQueryBosshp(), enter: () => this.proxy.toEnterMap(), leave: () => this.proxy.toLeaveMap(),
  });

  constructor() {
    super('OPENBAOBOSS', 'openbao.OpenbaoDialog');
  }

  protected override registerUI(): void {
    super.registerUI();
    this.event.register();
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(FightBossNotify.DAMAGERANKINFO, (name, score, rank, id, boss) => {
      if (!this.bosstype || boss !== this.bosstype) return;
      this.ranks[rank - 1] = { id, name, score, rank };
      this.changed();
    });
  }

  /** What the boss's page shows. */
  ask(): void {
    this.proxy.toQueryBossStates();
    this.proxy.toQueryBossTimes();
    this.proxy.toQueryBosshp();
  }

  removeremind(): void { Logics.notifyLogic.removeRemind(FUN); }

  // ---- what the server tells

  onQueryState({ isAlive, name, refreshTime, type }: ValueOf<typeof openBossState>): void {
    const [wasOpen, wasAlive] = [this.event.isOpen, this.isAlive];
    const returnsAtMs = !isAlive && refreshTime ? TimeUtils.millSecondByTimeString(refreshTime, 'YYYYMMDDhhmmss') : 0;
    this.bosstype = type;
    this.isAlive = isAlive !== 0;
    this.slayer = name;
    this.returnsAtMs = returnsAtMs;
    this.event.setState(this.isAlive ? STANDS : FELLED);
    if (this.isAlive && !wasAlive) {
      this.ranks.length = 0;
      this.remind();
    } else if (!this.isAlive) this.removeremind();
    if (wasOpen && !this.isAlive && this.event.isStayInMap) {
      this.event.finishWith(() => {
        const rank = this.event.mine()?.rank ?? 0;
        return { text: StringUtils.format(T.result, rank || T.unranked), rewards: prizeOfRank(rank) };
      });
    }
    Logics.funnyActLogic.openbossWarning = this.isAlive;
    for (const record of Logics.funnyActLogic.running(FUN)) Logics.funnyActLogic.recountSoon(record);
    this.changed();
  }

  onQueryBossHP({ life, maxLife, monsterId }: ValueOf<typeof bossLife>): void {
    this.life = monsterId ? { type: monsterId, life, maxLife } : undefined;
    this.event.dataChanged();
    this.changed();
  }

  onQueryTimes(times: number): void {
    this.times = times;
    this.changed();
  }

  /** A fight is decided: what was told of it no longer holds. */
  clearstatus(): void {
    this.life = undefined;
    this.ask();
  }

  private changed(): void { Common.evtMgr.dispatch(OpenbaoEname.updateBossinfo); }

  /** The boss has come: the corner of the screen leads to his page. */
  private remind(): void {
    if (this.event.isStayInMap) return;
    Logics.notifyLogic.showRemind({
      remindType: RemindKind.boss, mainID: FUN, priority: PRIORITY, params: this.bosstype,
      isDue: () => this.isAlive, callback: () => void DialogUtils.show(FUN),
    });
  }
}

export const openbaoModule = new OpenbaoModule();
