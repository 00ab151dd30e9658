/*
 * Draws the assistant's window from the module and passes the player's presses back to it. News of
 * a purchase or of changed settings calls fill, which redraws everything; a change of who drives
 * the role touches the start button alone, and a tick each second the time. The list holds bare
 * entry numbers, and its renderer asks the module for the level and the tick that belong to a
 * number.
 */
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { showReady } from '#game/ui/buttonLooks';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { HelperBossRenderUI } from '#layouts/helperui/HelperBossRenderUI';
import { HelperViewUI } from '#layouts/helperui/HelperViewUI';
import { HelperEName, helperModule as module } from '../HelperModule';
import { HelperStringTable } from '../HelperStringTable';
import { HelperNiceTips } from './HelperNiceTips';
import { daily, first, further, showPrizes } from './prizes';

const { ACTIVESTRINGS, TIPS: T, BOSSSTRINGS, COMMON_TIPS, KEY, levelLine } = HelperStringTable;
/** Of the level lines: those that he has, and those to come. */
const [HELD, AHEAD] = ['#6bff1b', '#a4a4a4'];
/**
 * Places in SYSTEM_COLOR_TEXT, not colours themselves.
 */
const [REACHED, MISSED] = [5, 6];
const DAY_S = 86_400;
const LOCKED = 0.6;
/** What comes next stands in the middle. */
const [LEFT, MIDDLE] = [30, 364];

/** The paid assistant among the privilege cards: what it does, how long it serves, and the way to more of it. */
export class HelperView extends HelperViewUI {
  private readonly entries = this.__list.of(HelperBossRender, 'selectable');

  protected override onEnable(): void {
    super.onEnable();
    Common.tipsManager.register(this.__btnTips, CommonTips, StringUtils.format(COMMON_TIPS, stage.onMobile ? '' : KEY));
    this.whileShown(() => {
      Common.tipsManager.unregister(this.__btnTips);
      this.entries.release();
      // The mark of a link serves for one opening; without this the same entry would be marked
      // again the next time.
      module.preSelectIndex = 0;
    });
    // The button does the same as the A key, so one press starts and the next one stops.
    this.onClick(this.__btnStart, () => Logics.autoFightLogic.onKeyboardA());
    this.onClick(this.__btnBuy, () => module.buy());
    this.onClick(this.__btnUp, () => this.addChild(new HelperNiceTips()));
    this.__levels.visible = false;
    this.onClick(this.__btnLevels, () => { this.__levels.visible = true; });
    for (const part of [this.__veil, this.__btnClose]) this.onClick(part, () => { this.__levels.visible = false; });
    this.onClick(this.__btnAward, () => module.toGetReward());
    this.listen(HelperEName.updateInfo, this.fill);
    this.listen(ModuleEvent.hookSetChange, this.fill);
    this.listen(ModuleEvent.helperstatechange, this.showRun);
    this.every(1000, this.showTime);
    this.fill();
  }

  private fill(): void {
    const { buyTimes, entries, isExpire, isGet, maxLevel, nextLevel, preSelectIndex, price } = module;
    this.entries.array = [...entries];
    // Entries count from 1 and places from 0: a mark of 3 selects place 2, and 0, no mark, gives
    // -1 and selects nothing.
    this.entries.selectedIndex = preSelectIndex - 1;
    if (preSelectIndex) this.entries.scrollTo(preSelectIndex - 1);
    // Two prizes of the purchase and the daily one fill the three cells; after the first purchase
    // the smaller set is shown.
    showPrizes([this.__item1, this.__item2, this.__item3], [...(buyTimes ? further : first), daily]);
    // Purchases go on beyond the last level: with 8 of them and 7 levels this still reads 7 of 7.
    this.__labLevel.text = StringUtils.format(T.level, Math.min(buyTimes, maxLevel), maxLevel);
    this.__labLevels.innerHTML = ACTIVESTRINGS.map((text, i) =>
      StringUtils.format(StringTable.COLOR_STRING_MODEL, i < buyTimes ? HELD : AHEAD, StringUtils.format(levelLine, i + 1, text))).join('<br/>');
    this.__btnBuy.label = StringUtils.format(buyTimes ? T.renew : T.buy, price);
    this.__btnUp.visible = nextLevel > 0;
    // Who has no assistant needs one first.
    showReady(this.__btnBuy, isExpire, 'jade');
    showReady(this.__btnStart, !isExpire);
    // The two trade places: an expired assistant has the purchase in the middle, a serving one the
    // start button.
    [this.__buying.x, this.__btnStart.x] = isExpire ? [MIDDLE, LEFT] : [LEFT, MIDDLE];
    this.__btnAward.disabled = isExpire || isGet;
    this.__imgWarn.visible = !this.__btnAward.disabled;
    this.showTime();
    this.showRun();
  }

  /**
   * Two ends are told apart here. module.isExpire is about the bought time, isExpireHelper about
   * the service itself; when the first is true and the second false, the text speaks of extra
   * time. From 86_400 seconds on, another format is used: two days are 172_800 and take it, an
   * hour is 3600 and does not.
   */
  private showTime(): void {
    const { helperEndTime, isExpireHelper } = Logics.commonLogic;
    const seconds = Math.floor((helperEndTime - Common.timMgr.serverTime) / 1000);
    const left = seconds >= DAY_S ? TimeUtils.timeSecTostring3(seconds) : TimeUtils.timeSecTostring(seconds);
    this.__boxTime.visible = !isExpireHelper;
    this.__labTime.text = isExpireHelper ? '' : StringUtils.format(module.isExpire ? T.extended : T.left, left);
  }

  private showRun(): void {
    this.__btnStart.label = Logics.driverLogic.driver === 'assistant' ? T.stop : T.start;
  }
}

/** A family of bosses or a group of gear; its record is the entry's number. */
export class HelperBossRender extends HelperBossRenderUI<number> {
  protected override onEnable(): void {
    super.onEnable();
    this.hear(this.__check, Events.change, (isOn: boolean) => {
      const refusal = module.choose(this.dataSource, isOn);
      if (refusal) Logics.messageLogic.showSystemTips(refusal);
      // The box has already changed by itself, so the module's state is read back; after a refusal
      // this undoes the player's tick.
      this.__check.selected = module.isOn(this.dataSource);
    });
  }

  override draw(): void {
    super.draw();
    const entry = this.dataSource;
    const level = module.levelOf(entry);
    this.__check.selected = module.isOn(entry);
    this.__labName.text = BOSSSTRINGS[entry - 1];
    this.__labLevel.text = level > 1 ? StringUtils.format(T.opens, level) : '';
    this.__labName.y = level > 1 ? 10 : 20;
    // Entries of the first level look open even before any purchase, though choose still refuses
    // them then. One of level 4 is dimmed at 3 purchases and clear at 4.
    const isOpen = module.buyTimes >= level || level <= 1;
    this.__labLevel.color = SystemConst.SYSTEM_COLOR_TEXT[isOpen ? REACHED : MISSED];
    this.alpha = isOpen ? 1 : LOCKED;
  }
}
