import { CoreEName } from '#core/EName';
import { cellsFor } from '#game/activity/CommonActivityRewardData';
import { type BossRow, configboss, monstertype } from '#game/actors/actorTables';
import { bossType } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { ItemResource } from '#game/items/ItemResource';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { askPlayer, confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { can, heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { ALL_STARS, type BountyBossInfo, BountyTaskConst as C, format, Status, TaskAct, taskPrizes, TASKS } from './tasks';
import { BountyTaskStringTable as T } from './BountyTaskStringTable';

const { BOUNTYBOSS } = GameFunNumber;
const [ENOUGH, SHORT] = ['#6bff1b', '#ff3d3d'];

export const BountyTaskEName = { bountybossrefresh: CoreEName.getNext() };

/** Bosses on whose heads there is a prize: some tasks at a time, of which one can be in hand. */
export class BountyTaskModule extends ModuleBase {
  bossInfo: readonly BountyBossInfo[] = [];
  todayHasTimes = 0;
  todayCompleteTimes = 0;

  override readonly dots = new Dots(BOUNTYBOSS, { done: () => this.isWaiting });

  readonly proxy = new BountyTaskProxy((fields) => this.onTasks(fields));

  // A card brings more tasks.
  protected override registerEvent(): void {
    this.listen(ModuleEvent.vip_change, this.query);
    this.askAfterKills(this.follow);
  }

  private follow(): void { if (this.isProcess()) this.query(); }

  protected override newDay(): void { this.query(); }
  query(): void { this.proxy.toTask(TaskAct.query); }

  get isWaiting(): boolean { return this.bossInfo.some(({ status }) => status === Status.done); }
  isProcess(): boolean { return this.bossInfo.some(({ status }) => status === Status.accepted); }

  prizesOf(star: number, times = 1): Reward[] {
    const { item1 = '', item2 = '' } = taskPrizes.row(star) ?? {};
    return rewardsOf([item1, item2].filter((text) => text && text !== '0')).map(({ item, num }) => ({ item, num: num * times }));
  }

  private onTasks([left, done, ...tasks]: readonly number[]): void {
    // A card that has ended leaves more done than there are.
    this.todayHasTimes = Math.max(0, left);
    this.todayCompleteTimes = done;
    this.bossInfo = tasks.map(format);
    // Their lines and pages mark the boss.
    Logics.commonLogic.bountyTaskBosses = this.bossInfo.filter(({ status }) => status === Status.accepted).map(({ bossType: type }) => type);
    this.dots.dataChanged();
    Common.evtMgr.dispatch(BountyTaskEName.bountybossrefresh);
  }

  // ---- presses; a task by its place from 1

  private acceptRefusal(): Refusal | undefined {
    if (this.todayHasTimes <= 0) return T.noneLeft;
    return this.isProcess() ? T.busy : undefined;
  }

  /** What the task's button says: takes it in hand, goes to its boss, or takes its prize. */
  press(place: number): void {
    const { bossType: type, star, status } = this.bossInfo[place - 1];
    if (status === Status.offered) {
      if (can(this.acceptRefusal(), 'tell')) once(() => this.proxy.toTask(TaskAct.accept, place));
    } else if (status === Status.accepted) this.goTo(type);
    else if (status === Status.done && Logics.itemLogic.checkPackageCount(cellsFor(this.prizesOf(star)), 'tell'))
      once(() => this.proxy.toTask(TaskAct.award, place));
  }

  giveUp(place: number): void { confirm(T.giveUp, () => this.proxy.toTask(TaskAct.abort, place)); }

  /** By the rules of the boss's family, which tells why he cannot be fought; many have tables of their own. Who has a boss of the open maps in view strikes at once. */
  private goTo(type: number): void {
    const { autoFightLogic, fightBossLogic, mapLogic, storyLogic, taskLogic } = Logics;
    const isHe = ({ id }: BossRow): boolean => bossType(id) === type;
    const all = [...[...fightBossLogic.families.values()].flatMap(({ rows }) => rows), ...configboss.rows()].filter(isHe);
    // Of one who stands on several maps, where he is at home.
    const row = all.find(({ refreshmap }) => refreshmap === monstertype.row(type)?.mapid) ?? all.at(0) ?? fightBossLogic.rowOf(type);
    // A guest that has left, or one whose family is not there for him.
    if (!row) return Logics.messageLogic.showSystemTips(T.gone);
    if (mapLogic.isWildBossMap(row.refreshmap) && storyLogic.hasMonsterByType(type)) {
      taskLogic.stopAutoTask();
      autoFightLogic.star(type);
    } else fightBossLogic.goTo(row.id);
  }

  private get hasTicket(): boolean { return heldAmount(C.RefreshItemTypeID) > 0; }

  refreshTask(): void {
    const price = this.hasTicket ? undefined : shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: C.YBCount }]);
    if (!can(this.todayHasTimes <= 0 ? T.noneLeft : price, 'tell')) return;
    const refresh = (): void => once(() => this.proxy.toTask(TaskAct.refresh));
    const pay = (): void => {
      if (this.hasTicket) refresh();
      else askPlayer(T.refreshPaid, (yes) => void (yes && refresh()), { key: BOUNTYBOSS + 5, canSilence: true });
    };
    if (this.isProcess()) askPlayer(T.refreshBusy, (yes) => void (yes && pay()), { key: BOUNTYBOSS + 4, canSilence: true });
    else pay();
  }

  /** What finishing all of today's tasks at once costs in KNB: tickets pay for one each. */
  get allPrice(): number { return Math.max(0, this.todayHasTimes - heldAmount(C.RefreshItemTypeID)) * C.YBCount; }

  toGetAllAward(): void {
    if (!can(this.todayHasTimes <= 0 ? T.noneLeft : undefined, 'tell')) return;
    const { allPrice: price, todayHasTimes: tasks } = this;
    const tickets = Math.min(tasks, heldAmount(C.RefreshItemTypeID));
    // Asked again after the question: the player may have charged meanwhile.
    const missing = () => (price ? shortOf([{ item: ItemResource.SPECIAL_EMONEY, num: price }]) : undefined);
    const colour = missing() ? SHORT : ENOUGH;
    const text = !price
      ? StringUtils.format(T.all, tasks, tasks)
      : tickets
        ? StringUtils.format(T.allPaid, colour, price, tickets, tasks)
        : StringUtils.format(T.allKnb, colour, price, tasks);
    const awardList = this.prizesOf(ALL_STARS, tasks);
    askPlayer(text, (yes) => {
      // With a new day, or without the player's tickets, it takes more than he has read.
      if (yes && (this.todayHasTimes > tasks || this.allPrice > price)) return this.toGetAllAward();
      if (yes && can(missing(), 'tell') && Logics.itemLogic.checkPackageCount(1, 'tell')) once(() => this.proxy.toTask(TaskAct.all));
    }, { key: BOUNTYBOSS + (price ? 11 : 10), canSilence: true, awardList });
  }
}

class BountyTaskProxy extends FeatureHandler {
  protected readonly answers = {};
  override readonly actions = { [TASKS]: ({ strArr }: { strArr: string[] }) => this.told(strArr.map(Number)) };

  constructor(private readonly told: (fields: readonly number[]) => void) {
    super();
  }

  toTask(act: number, place = 0): void { this.act(TASKS, act, place); }
}

export const bountyTaskModule = new BountyTaskModule();
