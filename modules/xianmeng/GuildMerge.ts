/*
 * Works out whether the days for merging guilds are running and whether the player may take the
 * prize. The server's state is copied onto the object, and checkMergeNotify turns it, together
 * with the clock and the guild's own record, into the icon, the bubble and the dot. As the result
 * hangs on all three, it runs again when the guild's record or the server's time arrives. The
 * answer about names goes another way, into the common logic, with an event of its own.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, gives } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { DAY_MS, TimeUtils } from '#game/utils/TimeUtils';
import { GuildPart } from './GuildPart';
import { MergeAct, mergeState, sameNames } from './MergeRecords';
import { FIRST_MERGES } from './rules';
import type { XianmengInfo } from './XianmengRecords';
import { XianmengStringTable } from './XianmengStringTable';

const LAST_DAY = 10;
const DAYS_AFTER_MERGER = 7;

/** Guilds join the strongest one in a server's first days, or after servers were merged, and share a prize. */
export class GuildMerge extends GuildPart {
  readonly fun = F.XIANMENG_MERGE;
  readonly screen = 'xianmeng.XianmengMergePrizeDialog';
  override readonly dots = new Dots(this.fun, { prize: () => this.canClaim }, ModuleEvent.XianmengMergePrizeChange);

  /**
   * Compared with a guild's id below, so it holds an id and no measure of strength; 0 stands for
   * no such guild.
   */
  highestFight = 0;
  bestXianmengName = '';
  /** 1: the player has had the prize. */
  mergePrize = 0;
  /** The leader's name, with which those of his members shall begin. */
  bossNewName = '';

  protected readonly answers: Answers = {
    [Commands.MSG_GANG]: byAct({
      [MergeAct.query]: gives(mergeState, (state) => {
        // Copies by name, so a field of mergeState and the member here have to be called the same.
        Object.assign(this, state);
        this.checkMergeNotify();
      }),
      [MergeAct.sameName]: gives(sameNames, (names) => this.onSameNames(names)),
    }),
  };

  override start(): void {
    super.start();
    for (const name of [ModuleEvent.MyXianMengInfo, ModuleEvent.server_time_init]) Common.evtMgr.listen(name, this, this.checkMergeNotify);
    Common.evtMgr.listen(ModuleEvent.onExitXianMeng, this, this.toQuerySameName);
  }

  override left(): void {
    // onSameNames overwrites all its values at once, so the number of renames is handed in again
    // to outlast the guild.
    this.onSameNames(sameNames.make({ renamed: Logics.commonLogic.xianmengHeFuAct_changeNameNum }));
    this.checkMergeNotify();
  }

  setMergeGang(): void { this.ask(Commands.MSG_GANG, MergeAct.merge); }

  toAwardMergePrize(): void {
    if (!this.canClaim || !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    once(() => {
      this.ask(Commands.MSG_GANG, MergeAct.prize);
      // Asked right after the claim, because canClaim stays true until a new state brings another
      // mergePrize.
      this.toQueryMerge();
    });
  }

  toQueryMerge(): void { this.ask(Commands.MSG_GANG, MergeAct.query); }

  /** Whoever is in a guild asks anew: another one's going may change the count. */
  toQuerySameName(): void {
    if (this.guild) this.ask(Commands.MSG_GANG, MergeAct.sameName);
  }

  private get guild(): XianmengInfo | undefined { return Logics.commonLogic.myxianmengInfo as XianmengInfo | undefined; }

  /** When the days of the prize end; 0 outside them. */
  mergeGangActTime(): number {
    const { openServerDay, mixServerDay, openServerTime, mixServerTime } = Common.timMgr;
    // A merger's days go first; from the eighth on, the check of the opening days decides.
    if (mixServerDay >= 1 && mixServerDay <= DAYS_AFTER_MERGER) return TimeUtils.millSecondByTimeString(mixServerTime) + DAYS_AFTER_MERGER * DAY_MS - 1000;
    // Opened at 2403011030, the days end at midnight of 240301 plus ten days less a second:
    // 23:59:59 on 10 March.
    return openServerDay >= FIRST_MERGES && openServerDay <= LAST_DAY ? midnight(openServerTime) + LAST_DAY * DAY_MS - 1000 : 0;
  }

  /** Whether the player's guild has won the prize. */
  checkMergeGangAward(): boolean {
    const { guild } = this;
    if (!guild) return false;
    const { mixServerDay, openServerTime, mixServerTime } = Common.timMgr;
    // Cut to midnight since nMergeDay holds no hour: a merge on the opening day would otherwise
    // seem to come before the opening.
    const since = mixServerDay > 0 ? TimeUtils.millSecondByTimeString(mixServerTime) : midnight(openServerTime);
    const hasMerged = guild.nMergeDay > 0 && TimeUtils.millSecondByTimeString(guild.nMergeDay, 'YYMMDD') >= since;
    // The guild of that name wins by the name alone, whatever the day or mergePrize, which
    // canClaim tests again. Any other needs running days, a merge since they began and the id in
    // highestFight.
    return guild.name === this.bestXianmengName || (this.mergeGangActTime() > 0 && hasMerged && !this.mergePrize && this.highestFight === guild.id);
  }

  get canClaim(): boolean { return !this.mergePrize && this.checkMergeGangAward(); }
  get prize() { return rewardsOf(XianmengStringTable.MERGEPRIZE); }

  /** The leader could still lead his guild into the strongest one. */
  get isMergeDue(): boolean { return this.mergeGangActTime() > 0 && this.highestFight > 0 && this.highestFight !== this.guild?.id; }

  checkMergeNotify(): void {
    const icon = Logics.mainScreenLogic.registerIcon(this.fun);
    if (icon) icon.isShow = this.mergeGangActTime() > 0;
    Logics.commonLogic.xianmengMergePrizeBubble = this.canClaim;
    this.dots.dataChanged();
    Common.evtMgr.dispatch(ModuleEvent.XianmengMergePrizeChange);
  }

  private onSameNames({ count, hasIt, renamed, leaderName }: ValueOf<typeof sameNames>): void {
    assign(Logics.commonLogic, { xianmengSameNameNum: count, xianmengHasSameName: hasIt, xianmengHeFuAct_changeNameNum: renamed });
    this.bossNewName = leaderName;
    Common.evtMgr.dispatch(ModuleEvent.onXianmengSameNameNum);
  }
}

/** The midnight at which the day of a packed YYMMDDhhmm began. */
const midnight = (packed: number): number => TimeUtils.millSecondByTimeString(Math.floor(packed / 1e4), 'YYMMDD');
