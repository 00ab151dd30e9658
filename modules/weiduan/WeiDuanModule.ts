/*
 * Turns the channel's entry in microClients and one number from the server into two offers, a gift
 * card and a home page link. query() asks how the gift stands, the answer reaches onAward() as an
 * event, and the stored number then decides whether the card stands and whether the window may
 * open unasked. Inside the client the card claims through toAward(); outside it the card leads to
 * load(), which picks the download page.
 */
import { stage } from '#engine/Stage';
import { Occasion } from '#game/activity/Occasion';
import { ChannelModule } from '#game/channel/ChannelModule';
import { filled, microClients, timesOf } from '#game/channel/microClients';
import { forChannel, publisher, stands } from '#game/channel/publisher';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openUnasked } from '#game/module/openUnasked';
import { ModuleEvent } from '#game/ModuleEvent';

const { ICONLINK } = GameFunNumber;
const Act = { query: 1, claim: 2 };
const { downloadNow: LOAD, claimDownload: CLAIM, noDownload: NO_ADDRESS } = StringTable;
const MINUTE_MS = 60_000;
/** Its page around the game has a service panel in place of a home page. */
const WITH_PANEL = 58_000;

/** The gift for playing in the channel's desktop client, and the icon of its home page. */
export class WeiDuanModule extends ChannelModule {
  /** 0 while the gift waits; the icon stays away until the server has told. */
  private _hasAward: number | undefined;
  /**
   * True until the window has been booked; nothing here sets it back, so later answers that the
   * gift still waits book nothing more.
   */
  private isDue = true;
  private reminder = -1;

  protected override offers(): readonly Occasion[] {
    const info = forChannel(microClients);
    const gift =
      info?.icon &&
      this.asCard(
        new Occasion({
          fun: info.icon,
          name: 'Quà Mini Client',
          desc: 'Chơi bằng Mini Client của kênh để vào game nhanh hơn và nhận quà.',
          // Compares with 0 instead of testing for a falsy value: undefined, before the server's
          // answer, must not show the card.
          window: () => stands(this._hasAward === 0),
          // Spreading false adds no keys, so outside the client this row has no claim button.
          lines: () => [
            {
              words: '',
              parts: [{ items: rewardsOf(info.prize ?? ''), cells: 2, ...(Game.webParam.isWeiduan && { label: CLAIM, send: () => this.toAward() }) }],
            },
          ],
          steps: () => (Game.webParam.isWeiduan ? [] : [{ label: LOAD, send: () => this.load(info.address) }]),
        }),
      );
    // The assertion on info holds because the right side runs only when an address3 was found,
    // which needs an entry.
    const home = filled(info?.address3) && new Occasion({ fun: ICONLINK, name: 'Trang Chủ', window: () => stands(true, timesOf(info!.time3)) });
    // Either offer may be a falsy value instead of an Occasion when the channel lacks its data,
    // and those are dropped here.
    return [gift, home].filter((offer) => offer instanceof Occasion);
  }

  override initModule(): void {
    super.initModule();
    const icon = Logics.mainScreenLogic.getRegisterNotifyData(ICONLINK);
    const skin = filled(forChannel(microClients)?.platicon);
    if (icon && skin) icon.skinName = skin;
  }

  protected override registerUI(): void {
    DialogUtils.registerFunc(ICONLINK, this, () => {
      if (Game.webParam.channelKey === WITH_PANEL) Game.showService();
      else Game.gotoURL(filled(forChannel(microClients)?.address3));
    });
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.weiduanaward, ({ param2 }) => this.onAward(param2));
  }

  protected override query(): void {
    // Some channels have a home page alone.
    if (forChannel(microClients)?.icon) Game.commander.msgAction.sendWeiduanLoad(Act.query);
  }

  toAward(): void {
    Game.commander.msgAction.sendWeiduanLoad(Act.claim);
  }

  private onAward(state: number): void {
    // Stored before the change is announced, because the card's window condition reads this field.
    this._hasAward = state;
    this.changed();
    // Any state but 0 ends the wait, so a reminder still to come is cancelled.
    if (state) Common.timMgr.clearTask(this.reminder);
    else this.showOnce();
  }

  /** The window opens by itself, and once more as a reminder. */
  private showOnce(): void {
    const { icon = 0, needtips } = forChannel(microClients) ?? {};
    // On these early exits isDue stays as it was.
    if (!this.isDue || !filled(needtips) || stage.onMobile) return;
    this.isDue = false;
    // Looks at the gift again when it runs: it may have been claimed since the opening was booked.
    const open = (): void => openUnasked('common', 'GiftCardDialog', () => { if (this._hasAward === 0) DialogUtils.show(icon); });
    Logics.progressLogic.afterFirstSteps(open);
    // The second part of needtips is the delay: "x|30" gives 30, so the reminder comes 1,800,000
    // ms from now. Without a number there the result is 0 and no reminder is set.
    const minutes = Number(needtips!.split('|')[1]) || 0;
    if (minutes) this.reminder = Common.timMgr.setMoment(this, open, Common.timMgr.serverTime + minutes * MINUTE_MS);
  }

  private load(address?: string): void {
    const { channelKey, accountId, weiduanurl } = Game.webParam;
    const prefix = publisher('accountPrefix');
    // With the prefix "ab_" the account "ab_12" becomes "12"; an account without the prefix goes
    // out unchanged.
    const account = prefix && accountId.startsWith(prefix) ? accountId.slice(prefix.length) : accountId;
    const pages: Record<number, string | undefined> = {
      72_000: weiduanurl,
      86_073: withAccount(publisher('download'), account),
      97_089: withAccount(publisher('download'), Game.player.id),
    };
    // Asks whether the channel is listed, not whether its page is filled: a listed channel without
    // a page gets the message below and does not fall back to the entry's address.
    const page = channelKey in pages ? pages[channelKey] : filled(address);
    if (page) Game.gotoURL(page);
    else Logics.messageLogic.showSystemTips(NO_ADDRESS);
  }
}

/**
 * An empty address comes back as it is, so that load() still sees that there is none. Otherwise
 * "page?a=1" with account 12 becomes "page?a=1&account=12", and "page" becomes "page?account=12".
 */
const withAccount = (address: string, account: string | number): string =>
  address && `${address}${address.includes('?') ? '&' : '?'}account=${encodeURIComponent(account)}`;

export const module = new WeiDuanModule();
