/*
 * Hands what the player is told to the view that shows it. The four readonly fields live as long
 * as the proxy and take text after text. Combat power, hunt count and kills get a fresh view for
 * each showing, and the last one is destroyed before the next is made, so none stands twice.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { HuntCountView } from './HuntCountView';
import { MarqueeText } from './MarqueeText';
import { MutipleKillView } from './MutipleKillView';
import { PopUpTextField } from './PopUpTextField';
import { PowerUpdateView } from './PowerUpdateView';
import { SystemTipsField } from './SystemTipsField';
import { UserInfoField } from './UserInfoField';

const USER_INFO = 2010;
const TIP = 2008;
const onMarquee: readonly number[] = [2009, 2011, 2017, 2018];

/** Owns the views that tell the player things, and knows which channel speaks through which. */
export class MessageProxy {
  private readonly tips = new SystemTipsField();
  private readonly marquee = new MarqueeText();
  private readonly userInfo = new UserInfoField();
  private readonly floating = new PopUpTextField();
  private power: PowerUpdateView | null = null;
  private kills: MutipleKillView | undefined;
  private hunt: HuntCountView | undefined;

  /** Some lines are for the chat alone: they come without a text. */
  onMessage(channel: number, text: string): void {
    if (!text) return;
    if (onMarquee.includes(channel)) this.showBroadcastText(text);
    else if (channel === USER_INFO) this.userInfo.appendText(text);
    else if (channel === TIP) this.showSystemTips(text);
  }

  /**
   * Without `seconds` the field works out the stay from the time the text takes to read; the
   * undefined passed on lets its default apply.
   */
  showSystemTips(text: string, seconds?: number): void {
    if (text) this.tips.appendText(text, seconds);
  }

  /**
   * Under the default kind 0 the place 0, 0 is meant literally, as `PopupKind.mouse` alone turns
   * it into the pointer's. A rise height above 0 stands the text at `y` and keeps newer ones from
   * pushing it up.
   */
  showMultiLineTips(text: string, x = 0, y = 0, stayMs = 1000, kind = 0, delayMs = 250, riseHeight = 0): void {
    this.floating.appendText(text, x, y, stayMs, kind, delayMs, riseHeight);
  }

  showBroadcastText(text: string, atHead = false): void {
    this.marquee.appendText(text, atHead);
  }

  clearBroadcastText(): void {
    this.marquee.clear();
  }

  showCombatPowerSprite(power: number, before: number, changes: readonly number[]): void {
    this.closePowerUpdate();
    // The values are set before the view joins the stage, since its `onEnable` reads them once.
    this.power = assign(new PowerUpdateView(), { power, before, changes });
    Game.guideSprite.addChildAt(this.power, 0);
  }

  /** The next count takes the place of the last one. */
  showHuntCount(text: string): void {
    this.hunt?.destroy();
    this.hunt = assign(new HuntCountView(), { text });
    Logics.mainScreenLogic.addViewClean(this.hunt);
  }

  /** 0: nobody has been killed here yet. */
  showKills(count: number): void {
    this.kills?.destroy();
    this.kills = count ? assign(new MutipleKillView(), { count }) : undefined;
    if (this.kills) Game.uiSprite.addChildAt(this.kills, 0);
  }

  closePowerUpdate(): void {
    if (!this.power) return;
    this.power.destroy();
    this.power = null;
  }
}
