/*
 * Runs the transfer between two players: it asks partners, answers their requests and shows a
 * transfer that is under way. Texts from the server enter by onInfo, which hands the numbers on by
 * kind of message; the counts in the summary then decide what refusal still allows. Requests stand
 * in a queue whose head the reminder window is about. The transfer itself hangs on a status of the
 * roles: when it comes, begin plays the action and draws the beam, and when it goes, end clears
 * them away. Pages follow the state through told, which is read where they ask and marked where an
 * answer changes it.
 */
import { ACTION } from '#game/activity/activityKinds';
import { EnumAction } from '#game/actors/EnumAction';
import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { Game } from '#game/Game';
import type { Reward } from '#game/items/rewards';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DISMOUNT } from '#game/looks/RideLogic';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared, SingleView } from '#game/module/screens';
import { standAs } from '#game/mainscreen/screenPlan';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { StatusType } from '#game/status/StatusType';
import { can } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { Beam } from './Beam';
import { HeFuActChuanGongStringTable as T } from './HeFuActChuanGongStringTable';
import {
  Answer,
  AWAY,
  CENTER,
  HELP_PRIZE,
  isInSquare,
  Kind,
  MOST,
  MOST_HELPS,
  NEED_COST,
  NEED_RECHARGE,
  Outcome,
  partnerOf,
  prizeOf,
  Query,
  Told,
  TRANSFER,
  TRANSFERRING,
} from './transfer';

/** The same partner is not asked again for so long. */
const PAUSE_MS = 30_000;
const STARTS_AFTER_MS = 200;
const NEXT_MS = 500;
const FEATURE = 'hefuactchuangong';
const tip = (text: string): void => Logics.messageLogic.showSystemTips(text);

export interface Idle {
  id: number;
  name: string;
  headunreal: number;
  headframeunreal: number;
  sex: number;
}

interface Request {
  id: number;
  kind: number;
}

/** Players stand together for half a minute, and one of them gains experience or cultivation; the other is thanked. */
export class HeFuActChuanGongModule extends ModuleBase {
  /**
   * These counts come with the summary. Before the first one they are 0, which reads as nothing
   * used today.
   */
  expNum = 0;
  xiuweiNum = 0;
  helpNum = 0;
  lev = 0;
  zhuanshengLev = 1;
  isChuanGonging = false;
  /** How long the player's own transfer takes. */
  buffEndTime = 0;
  /** Asks before the player does it alone. */
  myRemindCheck = true;
  /** Who could be asked. */
  readonly roleList = new Map<number, Idle>();
  /** When each partner was asked last. */
  private readonly requestList = new Map<number, number>();
  /** Who asks the player, the first first. */
  private requests: readonly Request[] = [];
  /**
   * Kept by the role whose status drew the beam, not by its partner.
   */
  private readonly beams = new Map<number, Beam>();
  private readonly told = new Followed<'state'>();
  /** Who waits for a partner has the event's window open: the question stands above it, a reminder would wait behind it until it is over. */
  private readonly remindView = new SingleView(FEATURE, 'HeFuChuanGongRemindView', (view) => {
    standAs(view, 'question');
    Game.tipsSprite.addChild(view);
  });

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.actinfostring, this.onInfo);
    this.listen(ModuleEvent.STRING_TYPE_IDLEUSER, this.onIdle);
    this.listen(ModuleEvent.actionIdleUserToBusy, this.onBusy);
    this.listen(ModuleEvent.dailyRecharge, () => this.soon(this.checkDot));
  }

  /**
   * The counts are those of a day, so they are asked for again.
   */
  protected override newDay(): void { this.toQuery(); }

  // ---- what can be had

  leftOf(kind: number): number {
    this.told.read('state');
    return Math.max(0, MOST - (kind === Kind.exp ? this.expNum : this.xiuweiNum));
  }

  /** What the kind brings, alone or with somebody. */
  getAwardByType(kind: number, isHelped = false): Reward[] {
    this.told.read('state');
    return kind === Kind.help ? rewardsOf(HELP_PRIZE) : prizeOf(kind, { level: this.lev, rebirth: this.zhuanshengLev }, isHelped);
  }

  /** Why there is no further transfer of a kind today. */
  refusal(kind: number): string | undefined {
    const { dailyCost, dailyRechargeRMB2 } = Logics.rechargeLogic;
    const left = this.leftOf(kind);
    const isExp = kind === Kind.exp;
    if (!left) return isExp ? T.noExpLeft : T.noCultivationLeft;
    // The first transfer of the day asks for nothing. After it, experience depends on dailyCost
    // and cultivation on dailyRechargeRMB2.
    if (left === MOST) return undefined;
    if (isExp) return dailyCost < NEED_COST ? StringUtils.format(T.goldForSecond, NEED_COST) : undefined;
    return dailyRechargeRMB2 < NEED_RECHARGE ? StringUtils.format(T.supportForSecond, NEED_RECHARGE) : undefined;
  }

  checkPlayerInArea(id: number): boolean {
    const role = Logics.storyLogic.getActorById(id);
    // A role that is not on the map counts as outside, and so does everybody away from the main
    // city.
    return role !== undefined && role !== null && Logics.mapLogic.isMainCity() && isInSquare({ column: role.nodeX, row: role.nodeY });
  }

  getAllPalyerInArea(): number[] { return Logics.storyLogic.getAllPlayerIdInRange(CENTER, AWAY); }

  /** Whole seconds until a partner may be asked again. */
  waitFor(id: number): number {
    // Whoever was never asked counts from -Infinity and gives -1. Asked 12 seconds ago gives 18.
    const left = (this.requestList.get(id) ?? -Infinity) + PAUSE_MS - Common.timMgr.serverTime;
    // 0 is still a wait, of less than a second, so callers must test for >= 0 and not for truth.
    return left >= 0 ? Math.floor(left / 1000) : -1;
  }

  // ---- asking and answering

  /** Beside each stands what he would bring, which grows with the player. */
  toQueryIdleUser(): void {
    // The summary brings level and rebirth, from which the prizes beside the names are worked out.
    this.querySummary();
    Game.commander.msgAction.toQueryIdleUser();
  }

  toAskChuanGong(kind: number, id: number): void {
    const refusal = Logics.statusLogic.hasStatus(id, TRANSFERRING) ? T.busy : this.refusal(kind);
    // A refusal is told to the player; a partner who was asked too short a time ago is passed over
    // in silence.
    if (!can(refusal, 'tell') || this.waitFor(id) >= 0) return;
    // The pause runs from the asking, whatever the answer will be.
    this.requestList.set(id, Common.timMgr.serverTime);
    Game.commander.msgAction.toAskChuanGong(ACTION, TRANSFER, kind, id);
  }

  /** The request at the head. */
  get request(): Request | undefined { return this.requests[0]; }

  handleRequest(id: number, answer: number, kind: number): void {
    // Taken out before the answer is sent, so that closing the window goes on with the next
    // request and not with this one again.
    this.requests = this.requests.filter((one) => one.id !== id);
    if (!id) return;
    // Accepting needs one free place in the bag. Without it the partner gets a refusal, and the
    // player is told why.
    const isFull = answer === Answer.accept && !Logics.itemLogic.checkPackageCount(1, 'tell');
    Game.commander.msgAction.toHandleChuanGong(ACTION, TRANSFER, id, isFull ? Answer.refuse : answer, kind);
    this.closeRemind();
  }

  private closeRemind(): void {
    this.remindView.close();
    this.delayOpenRemindView();
  }

  private delayOpenRemindView(): void {
    // The next request follows half a second after the last window closed; showRemind looks at the
    // queue again, since it may be empty by then.
    if (this.requests.length) this.soon(this.showRemind, NEXT_MS);
  }

  private showRemind(): void {
    // One window at a time: a request that comes while it is open waits in the queue.
    if (this.requests.length && !this.remindView.shown) this.remindView.show();
  }

  // ---- what the server tells

  private toQuery(): void {
    this.querySummary();
    Game.commander.msgAction.toQueryCommonActInfo(ACTION, TRANSFER, Query.status);
  }

  private querySummary(): void { Game.commander.msgAction.toQueryCommonActInfo(ACTION, TRANSFER); }

  private onInfo(text: string): void {
    // The first field is passed over; then come the activity, the kind of message and its values.
    // An empty field becomes 0.
    const [, activity, told, ...values] = text.split('|').map(Number);
    if (activity !== TRANSFER || told === undefined) return;
    if (told === Told.summary) this.onSummary(values);
    else if (told === Told.request) this.onRequest(values);
    else if (told === Told.result) this.onResult(values);
    else if (told === Told.done) this.onDone(values);
    else if (told === Told.refused) tip(T.partnerLeft);
  }

  private onSummary([expNum, xiuweiNum, helpNum, lev, rebirth]: readonly number[]): void {
    this.expNum = expNum;
    this.xiuweiNum = xiuweiNum;
    this.helpNum = helpNum;
    this.lev = lev;
    // A rebirth of 0, or none at all, counts as 1.
    this.zhuanshengLev = Math.max(1, rebirth || 0);
    Logics.commonLogic.chuangong_num = Math.max(MOST_HELPS - helpNum, 0);
    this.told.changed('state');
    this.soon(this.checkDot);
  }

  /** Only what still waits for an answer is a request; all else tells how one has ended. */
  private onRequest([id, status, kind, isAsker]: readonly number[]): void {
    // The asker's own copy is dropped here; he hears of the outcome through onResult.
    if (isAsker || !id) return;
    if (status !== Outcome.waiting) {
      this.forget(id);
      tellOutcome(status);
      return;
    }
    // Somebody who asks twice stands in the queue once, at his first place and with the kind he
    // asked for first.
    if (!this.requests.some((one) => one.id === id)) {
      this.requests = [...this.requests, { id, kind }];
      // It brings the names.
      this.toQueryIdleUser();
    }
    this.showRemind();
  }

  private onResult([operation, , result]: readonly number[]): void {
    // Operation 2 carries how a request ended. Any other speaks only when it failed, that is, when
    // its result is not 1.
    if (operation === 2) tellOutcome(result);
    else if (result !== 1) tip(T.notSent);
  }

  /** What it brought is shown to the asker always, to the helper while he is thanked. */
  private onDone([partner, isAsker, kind]: readonly number[]): void {
    // A finished transfer lifts the pause for every partner.
    this.requestList.clear();
    this.told.changed('state');
    // helpNum still holds the count from before this transfer, as the new summary is asked for
    // only below. So the last help that earns thanks shows its prize too.
    const forHelp = this.helpNum < MOST_HELPS ? this.getAwardByType(Kind.help) : [];
    // When the partner is the player himself he did it alone, and gets the prize without the share
    // for help.
    const prize = isAsker ? this.getAwardByType(kind, partner !== Game.player.id) : forHelp;
    if (prize.length) openShared('CommonAwardDialog', prize.map(({ item, num }) => `${item}-${num}`));
    // It counts today.
    this.querySummary();
  }

  private onIdle(text: string): void {
    this.roleList.clear();
    // The filter drops the empty piece that a separator at the end leaves; it would otherwise
    // stand in the list as role 0.
    for (const entry of (text.split('|')[1] ?? '').split('<').filter(Boolean)) {
      const [id, name, headunreal, headframeunreal, sex] = entry.split('>');
      this.roleList.set(Number(id), { id: Number(id), name, headunreal: Number(headunreal), headframeunreal: Number(headframeunreal), sex: Number(sex) });
    }
    this.told.changed('state');
  }

  private onBusy({ param1 }: ActionAnswer): void {
    // A player who is busy can neither be asked nor answered, so he leaves the list, the pauses
    // and the queue together.
    this.roleList.delete(param1);
    this.requestList.delete(param1);
    this.told.changed('state');
    this.forget(param1);
  }

  /** Somebody's request is no longer to be answered. */
  private forget(id: number): void {
    // Asked before the queue is cut, because afterwards another request stands at the head.
    const isShown = this.request?.id === id;
    this.requests = this.requests.filter((one) => one.id !== id);
    // The window closes only if it was about this request; one from further back goes without a
    // sign.
    if (isShown) this.closeRemind();
  }

  private checkDot(): void {
    Logics.commonLogic.xianmengHeFuAct_chuangongBubble = [Kind.exp, Kind.cultivation].some((kind) => this.refusal(kind) === undefined);
  }

  /** Who could be asked, for pages that are drawn from it. */
  get idle(): readonly Idle[] {
    this.told.read('state');
    return [...this.roleList.values()];
  }

  // ---- how it looks

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    // Changes of any role come by here, and those that do not touch the transfer are passed over.
    if (!changedIDs.includes(TRANSFERRING)) return;
    const status = Logics.statusLogic.getStatus(roleID, TRANSFERRING);
    if (!status) return this.end(roleID);
    if (roleID === Game.player.id) {
      // Kept for begin, which hands it to the progress window a moment later.
      this.buffEndTime = status.keep;
      this.isChuanGonging = true;
      if (Logics.statusLogic.hasStatus(roleID, StatusType.mounted)) Logics.rideLogic.sendRidingAction(DISMOUNT, false);
    }
    Common.timMgr.setTimeout(this, () => this.begin(roleID), STARTS_AFTER_MS);
  }

  override onMapChanged(): void {
    // The keys are copied first, because dropBeam deletes from the map while the loop runs.
    if (!Logics.mapLogic.isMainCity()) for (const id of [...this.beams.keys()]) this.dropBeam(id);
  }

  private begin(id: number): void {
    // The status is read again, since the transfer may have ended during the short wait.
    const status = Logics.statusLogic.getStatus(id, TRANSFERRING);
    if (!status) return;
    // Opened before the role is looked up, so that the player sees his progress even if the figure
    // cannot be found.
    if (id === Game.player.id) Common.dlgMgr.openByName(FEATURE, 'HeFuChuanGongProcessView', this.buffEndTime);
    const role = Logics.storyLogic.getActorById(id);
    const partner = partnerOf(status);
    if (!role || !partner) return;
    role.playAction(EnumAction.ACTION_CHUANGONG);
    // A partner with the role's own id means that he does it alone: the action plays, but nobody
    // is turned to and no beam is drawn.
    const other = partner === id ? null : Logics.storyLogic.getActorById(partner);
    if (!other) return;
    role.turn(Point2DUtils.getTurnAngle(other.position.x, other.position.z, role.position.x, role.position.z, other.rotationY) + 180);
    // Only a status of value 1 draws, and only once. A second beam under the same id would push
    // the first out of the map, and nothing could reset it any more.
    if (status.value === 1 && !this.beams.has(id)) this.beams.set(id, new Beam(id, partner));
  }

  private end(id: number): void {
    // The role may have left already; its beam must go all the same.
    Logics.storyLogic.getActorById(id)?.playAction(EnumAction.ACTION_STAND);
    this.dropBeam(id);
    // The rest concerns the player's own transfer: the window closes and the award is asked for.
    if (id !== Game.player.id) return;
    this.isChuanGonging = false;
    Common.dlgMgr.getDialogByName(FEATURE, 'HeFuChuanGongProcessView')?.close();
    Game.commander.msgAction.toQueryCommonActInfo(ACTION, TRANSFER, Query.award);
  }

  private dropBeam(id: number): void {
    // Reset comes before the delete, as the map holds the only way to stop the beam's frame loop.
    this.beams.get(id)?.reset();
    this.beams.delete(id);
  }
}

/**
 * Any other status, such as one that still waits, says nothing.
 */
function tellOutcome(status: number): void {
  if (status === Outcome.accepted) tip(T.accepted);
  else if (status === Outcome.refused) tip(T.refused);
  else if (status === Outcome.over) tip(T.expired);
}

export const module = new HeFuActChuanGongModule();
