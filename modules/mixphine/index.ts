/*
 * Offers a gift for binding a phone, on channels with a row in `phoneGifts`. Where `sort` is
 * WITHOUT_CODE, a web service of the channel says whether a phone is bound and the player takes
 * the gift with a button; elsewhere a Giftcode is promised instead. Server messages and the web
 * answer all end in `take`, which stores them and reports the change. `_hasAward` and `_isGain`
 * close the offer, while `isBind` decides whether the gift is refused and the binding button
 * shown.
 */
import { getText } from '#engine/Http';
import { Occasion } from '#game/activity/Occasion';
import { ChannelModule } from '#game/channel/ChannelModule';
import { forChannel, stands } from '#game/channel/publisher';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { phoneGifts, TYPED, WITHOUT_CODE } from './phones';

/** Their page comes with the launch parameters. */
const PAGE_AT_LAUNCH = [15_021, 96_026];
/** 1 for a bound phone, some other short word else; no page of a fault. */
const PLAIN = /^[\w-]{1,8}$/;
const NO_PAGE = StringTable.noPhonePage;
const NO_ANSWER = 'Chưa kiểm tra được điện thoại, hãy thử lại sau';
const NOT_BOUND = 'Hãy liên kết điện thoại trước';

/** The gift for a phone that is bound to the account. */
class MixPhoneModule extends ChannelModule {
  private _hasAward = 0;
  private _isGain = false;
  isBind = false;

  get info() {
    return forChannel(phoneGifts);
  }

  /**
   * Also false where the channel has no row at all.
   */
  get isNoActivationCode(): boolean {
    return this.info?.sort === WITHOUT_CODE;
  }

  protected override offers(): readonly Occasion[] {
    const { info, isNoActivationCode } = this;
    if (!info) return [];
    const items = rewardsOf(info.prize ?? '');
    return [
      this.asCard(
        new Occasion({
          fun: info.icon,
          name: 'Quà Điện Thoại',
          // `_hasAward` closes the offer on every channel, `_isGain` only where the game itself
          // gives the gift: with a code, a set `_isGain` leaves it open.
          window: () => stands(!this._hasAward && !(isNoActivationCode && this._isGain)),
          desc: `Liên kết điện thoại để bảo vệ tài khoản và nhận quà.${isNoActivationCode ? '' : ' Giftcode hiện ra khi liên kết xong.'}`,
          lines: () => [
            {
              words: '',
              parts: [
                {
                  items,
                  ...(isNoActivationCode && { cells: 1, refusal: this.isBind ? undefined : NOT_BOUND, send: () => this.toGainNoActivationCodeReward() }),
                },
              ],
            },
          ],
          // The button is there only until the phone is known to be bound.
          steps: () => (this.isBind ? [] : [{ label: 'Liên kết', isQuiet: true, refusal: info.link ? undefined : NO_PAGE, send: () => this.openPage() }]),
        }),
        {
          takesCode: !isNoActivationCode && info.type === TYPED,
          // A redeemed code changes what the server knows, so its state is asked for again.
          redeemed: () => this.phoneBindQuery(),
          // He may have bound the phone on the web page since the last check, so opening the card
          // asks once more, and this time a failure is told to him.
          opened: () => void (isNoActivationCode && !this.isBind && this.checkBindPhone(true)),
        },
      ),
    ];
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.mixPhone, ({ param1 }) => this.take({ _hasAward: param1 }));
    this.listen(ModuleEvent.mixPhoneBind, ({ param2 }) => this.take({ _isGain: param2 !== 0 }));
  }

  protected override query(): void {
    this.phoneBindQuery();
    // With a code, neither the web service nor the second query has anything to say about the
    // gift.
    if (!this.isNoActivationCode) return;
    void this.checkBindPhone();
    Game.commander.msgAction.toQueryPhonebindNoActivation();
  }

  phoneBindQuery(): void {
    Game.commander.msgAction.phoneBindQuery();
  }

  toGainNoActivationCodeReward(): void {
    Game.commander.msgAction.toGainPhoneNoActivation();
  }

  /** Asks the channel whether the account has a phone by now. `tells`: the player waits for it. */
  async checkBindPhone(tells = false): Promise<void> {
    const { bindphone } = Game.webParam;
    // Without an address nothing is asked, and `isBind` stays as it was.
    if (!bindphone) return;
    try {
      // Trimmed, since a line break after the 1 would make a bound phone look unbound.
      const answer = (await getText(bindphone)).trim();
      // Thrown before `take`, so an empty answer or an HTML page keeps the last known state, while
      // a short word such as "0" does set `isBind` to false.
      if (!PLAIN.test(answer)) throw new Error(`no plain answer: ${answer.slice(0, 80)}`);
      this.take({ isBind: answer === '1' });
    } catch (error) {
      console.warn('the service of bound phones gave no answer', error);
      // The check made by `query` fails without a message, as nobody is waiting for it.
      if (tells) Logics.messageLogic.showSystemTips(NO_ANSWER);
    }
  }

  private openPage(): void {
    const { channelKey, phoneurl } = Game.webParam;
    // Channels in the list use the launch parameter alone; the link in their row is no fallback
    // for them.
    const page = PAGE_AT_LAUNCH.includes(channelKey) ? phoneurl : this.info?.link;
    if (page) Game.gotoURL(page);
    else Logics.messageLogic.showSystemTips(NO_PAGE);
  }

  /**
   * The keys must be names of this class's fields: `object` lets a misspelt one through, and it
   * would be stored without any effect.
   */
  private take(values: object): void {
    Object.assign(this, values);
    this.changed();
  }
}

export const module = new MixPhoneModule();
