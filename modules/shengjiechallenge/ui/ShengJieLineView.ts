/*
 * Draws one line of the challenge: its stages in pages of four, what the chosen one costs and
 * which bonuses give more fights. All counts and locks are read from the module; the view itself
 * keeps only the page and the chosen stage. A refresh runs suggest, then fill, then fillCosts,
 * while choosing a stage runs fillCosts alone. Presses end in module.toFight, which does the
 * checking and the asking.
 */
import { listOf } from '#engine/counts';
import { turnBySwipe } from '#engine/swipe';
import { monstertype } from '#game/actors/actorTables';
import { rangeOf } from '#game/activity/CommonActivityRewardData';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { coinPicture, heldAmount, heldColor } from '#game/shop/costs';
import { showReady } from '#game/ui/buttonLooks';
import { showRewards } from '#game/ui/cell/showRewards';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { showIcon } from '#game/ui/showIcon';
import { openShared } from '#game/module/screens';
import { StringUtils } from '#game/utils/StringUtils';
import { ShengJieChallengeBossRenderUI } from '#layouts/shengjiechallenge/ShengJieChallengeBossRenderUI';
import { ShengJieLineViewUI } from '#layouts/shengjiechallenge/ShengJieLineViewUI';
import { ShengJieEName, shengJieModule as module } from '../ShengJieChallengeModule';
import { imgBubbleInfo, ShengJieChallengeStringTable as T } from '../ShengJieChallengeStringTable';
import { rewardOf } from './rewardOf';

const PER_PAGE = 4;
/**
 * The GM level from which all fights left can be swept at once; the text needGm names the same
 * level.
 */
const SWEEP_ALL_GM = 2;
const [CAN, CANNOT, OFF] = ['#6bff1b', '#ff3d3d', '#9a917e'];

interface Stage {
  line: number;
  stage: number;
}

/** A page of the window: the stages of one line, what a fight costs and what brings more of them. */
export class ShengJieLineView extends ShengJieLineViewUI {
  /** The line. */
  data = 1;
  private readonly stages = this.__list.of(ShengJieChallengeBossRender, 'selectable');
  /**
   * Pages count from 0, stages from 1.
   */
  private page = 0;
  private stage = 1;

  protected override onEnable(): void {
    super.onEnable();
    this.stages.selectHandler = (index: number) => this.choose(this.stages.array[index]);
    // Given back when the view is no longer shown.
    this.whileShown(() => this.stages.release());
    this.onClick(this.__btnL, () => this.turn(-1));
    this.onClick(this.__btnR, () => this.turn(1));
    this.whileShown(turnBySwipe(this, this.__btnL, this.__btnR));
    // Whether to sweep or to fight is decided at the press, by the same question that sets the
    // button's label.
    this.onClick(this.__btnEnter, () => module.toFight(this.data, this.stage, module.canWipe(this.data, this.stage)));
    this.onClick(this.__btnAllWipe, this.sweepAll);
    // Bonus 0 comes from the card, the other two from the GM level, so the first one missing
    // decides where to go.
    this.onClick(this.__getVip, () => DialogUtils.show(this.missingBonus() === 0 ? GameFunNumber.VIP_CARD : GameFunNumber.GMPRIVILEGE));
    this.onClick(this.__btnTips, () => openShared('CommonRuleDialog', StringUtils.format(T.TIP, module.lines.get(this.data)!.count)));
    for (const picture of [this.__imgTicket1, this.__imgTicket2]) {
      picture.skin = coinPicture(module.ticket);
      this.onClick(picture, () => Logics.consumerGuideLogic.openItemResourceGuide(module.ticket));
    }
    this.onClick(this.__imgGift, () => {
      const { actId } = imgBubbleInfo[this.data]!;
      DialogUtils.show(GameFunNumber.PROMOTETARGET, [actId - 2, actId]);
    });
    // Each refresh goes back to the suggested stage, so a page turned by hand or another choice is
    // lost.
    this.listen(ShengJieEName.refresh, this.suggest);
    this.keepDrawn(this.fillCosts);
    this.suggest();
  }

  /** Turns to the stage that is next. */
  private suggest(): void {
    this.stage = module.suggested(this.data);
    // Stages 1 to 4 are on page 0, stage 5 begins page 1.
    this.page = Math.floor((this.stage - 1) / PER_PAGE);
    this.fill();
  }

  /** Stages behind the next one show only when it closes its page. */
  private get lastPage(): number {
    const next = module.suggested(this.data);
    // If stage 3 is next, page 0 is the last; if it is stage 4, page 1 can already be looked at.
    // The number of stages sets the upper bound.
    return Math.min(Math.floor((module.lines.get(this.data)!.count - 1) / PER_PAGE), Math.floor(next / PER_PAGE));
  }

  private turn(by: number): void {
    // The page is not bounded here: fill disables the buttons at both ends.
    this.page += by;
    this.fill();
  }

  private fill(): void {
    const first = PER_PAGE * this.page;
    // The last page may be shorter: of ten stages, page 2 shows two.
    const count = Math.min(PER_PAGE, module.lines.get(this.data)!.count - first);
    this.stages.array = listOf(count, (i) => ({ line: this.data, stage: first + i + 1 }));
    // If the chosen stage is on another page the index is -1 and none is marked, but it stays the
    // one that the buttons fight.
    this.stages.chooseAnew(this.stages.array.findIndex(({ stage }) => stage === this.stage));
    this.__btnL.disabled = this.page === 0;
    this.__btnR.disabled = this.page >= this.lastPage;
    this.fillCosts();
  }

  private choose(chosen: Stage | undefined): void {
    // There is no stage when nothing is selected.
    if (!chosen) return;
    // A locked stage cannot be chosen: the mark returns to the stage held so far, and the costs
    // stay as they are.
    if (module.lockOf(chosen.line, chosen.stage)) this.stages.selectedIndex = this.stages.array.findIndex(({ stage }) => stage === this.stage);
    else {
      this.stage = chosen.stage;
      this.fillCosts();
    }
  }

  private fillCosts(): void {
    const line = this.data;
    const left = module.getFightChanceCount(line);
    const isSwept = module.canWipe(line, this.stage);
    this.__btnEnter.label = isSwept ? T.sweep : T.challenge;
    // Points to the button only while the suggested stage is the chosen one.
    this.__imgBubble.visible = module.checkNotifyByType(line) && this.stage === module.suggested(line);
    this.__spWipeAll.visible = isSwept;
    const isFree = module.fightsOf(line) < 1;
    // Where all can be swept, how many that are stands there.
    tell(this.__labTimes, isFree ? T.freeFight : isSwept ? '' : StringUtils.format(T.leftCountStr, left, module.chancePerDay), left > 0);
    tell(this.__labAllWipeDesc, StringUtils.format(T.leftCountStr2, left), left > 0);
    // Either 0 or 1, as a single press on this button is a single fight or sweep.
    const needed = 1 - module.getFreeChallengeCount(line);
    // Without a ticket the press leads to where they are sold.
    showReady(this.__btnEnter, left > 0 && needed <= heldAmount(module.ticket), left > 0 ? 'jade' : 'pale');
    this.showTickets(this.__labTicket1, needed);
    // Tickets for all fights left: with three left on a fresh day that is 2, after the first fight
    // two for the remaining two.
    this.showTickets(this.__labTicket2, left - module.getFreeChallengeCount(line));
    this.__imgTicket1.visible = this.__labTicket1.visible = left > 0 && needed > 0;
    this.__imgTicket2.visible = this.__labTicket2.visible = left > 0;
    const missing = this.missingBonus();
    const { commonLogic } = Logics;
    // Text and colour go by position, so T.bonuses and bonuses() must keep the same order.
    [this.__bonus1, this.__bonus2, this.__bonus3].forEach((text, i) => {
      text.text = T.bonuses[i];
      text.color = this.bonuses()[i] ? CAN : OFF;
    });
    // The last one is told to whoever has the one before it.
    this.__bonus3.visible = this.bonuses()[1];
    // With all three gained the index is -1, and the link is hidden.
    this.__getVip.visible = missing >= 0;
    // The link stands beside the first missing bonus, 24 further down for each one before it. The
    // lower bound matters only while it is hidden.
    this.__getVip.y = this.__bonus1.y - 4 + 24 * Math.max(0, missing);
    this.__labBonusCard.text = commonLogic.highYieldToken[line] ? T.token : '';
    this.showGift();
  }

  /** Without its token the line leads to gifts, on some days. */
  private showGift(): void {
    const { time = '', url = '' } = imgBubbleInfo[this.data] ?? {};
    const [first, last] = rangeOf(time);
    const { openServerDay } = Common.timMgr;
    this.__imgGift.skin = url;
    this.__imgGift.visible = !Logics.commonLogic.highYieldToken[this.data] && first <= openServerDay && openServerDay <= last;
  }

  private showTickets(text: HTMLDivCustom, needed: number): void {
    const held = heldAmount(module.ticket);
    text.text = `${held}/${needed}`;
    text.color = heldColor(held, needed);
  }

  private bonuses(): boolean[] {
    const { gmlev } = Logics.commonLogic;
    // The same card and levels that dailyFights counts; a change there has to be made here too.
    return [Logics.vipCardLogic.hasCard(3), gmlev >= 3, gmlev >= 5];
  }

  /** The first one not yet gained; -1 when all are. */
  private missingBonus(): number { return this.bonuses().indexOf(false); }

  private sweepAll(): void {
    // Below the level he is only told what is needed. With no fight left 0 is passed on, and
    // toFight answers that there is no chance.
    if (Logics.commonLogic.gmlev < SWEEP_ALL_GM) Logics.messageLogic.showSystemTips(T.needGm);
    else module.toFight(this.data, this.stage, true, module.getFightChanceCount(this.data));
  }
}

function tell(text: HTMLDivCustom, words: string, isGood: boolean): void {
  text.text = words;
  text.color = isGood ? CAN : CANNOT;
}

/** A stage: its boss, its stars and what it brings, or why it is closed. */
export class ShengJieChallengeBossRender extends ShengJieChallengeBossRenderUI<Stage> {
  override draw(): void {
    super.draw();
    const { line, stage } = this.dataSource;
    // A stage without a row is still drawn, with an empty name and no boss.
    const row = module.lines.get(line)?.row(stage);
    const boss = monstertype.row(row?.monstertype1 ?? 0);
    // Keeps only what follows the last colon and space: "A: B" becomes "B".
    this.__labName.text = row?.name?.split(': ').at(-1) ?? '';
    showIcon(this.__imgHead, 'monsterhead', boss?.rid ?? 0);
    this.__labPower.text = boss ? `${boss.name} · Cấp ${boss.level}` : '';
    // Two stars light the first two pictures and leave the third dark.
    [this.__star1, this.__star2, this.__star3].forEach((star, i) => (star.index = i < module.stars(line, stage) ? 1 : 0));
    showRewards(this.__listAward, rewardOf(line, stage));
    const lock = module.lockOf(line, stage);
    this.__lock.visible = lock !== undefined;
    this.__labLock.text = lock ?? '';
    // The mark is on one stage at most, and under the same condition as the dot of the line.
    this.__tisp.visible = stage === module.suggested(line) && module.checkNotifyByType(line);
  }
}
