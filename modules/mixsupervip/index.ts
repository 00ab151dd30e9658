/*
 * Offers a personal contact to players whose recharges reach what the channel asks for. `query`
 * asks the server for the sums, the listener replaces `recharges` as a whole, and `thresholdsOf`
 * measures them against the channel's row whenever the texts, the button or the getters are read.
 * Until the answer comes all sums are 0, so the contact is refused.
 */
import { Occasion } from '#game/activity/Occasion';
import { ChannelModule } from '#game/channel/ChannelModule';
import { forChannel, pageStep, publisher, stands } from '#game/channel/publisher';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { digits } from '#game/utils/StringsCommonUtils';
import { type Recharges, superVips, thresholdsOf } from './thresholds';

const ASKS_FOR_SUMS = 7;

/** Who has recharged much meets somebody who looks after him. */
class MixSuperModule extends ChannelModule {
  private recharges: Recharges = { highest: 0, total: 0, month: 0 };

  get info() {
    return forChannel(superVips);
  }

  /** The sum that counts on this channel. */
  get totalCharge(): number {
    // The 0 stands for channels without a threshold, where `Math.max` of nothing would give
    // -Infinity.
    return Math.max(0, ...thresholdsOf(this.info, this.recharges).map(({ have }) => have));
  }

  get hasAchieve(): boolean {
    // One threshold reached is enough; without thresholds the result is false.
    return thresholdsOf(this.info, this.recharges).some(({ have, need }) => have >= need);
  }

  protected override offers(): readonly Occasion[] {
    if (!this.info) return [];
    return [this.asCard(new Occasion({
      fun: GameFunNumber.SUPERVIP, name: 'VIP Chí Tôn', window: () => stands(), desc: () => this.words(),
      // `refusal` comes after the spread, so it replaces one that `pageStep` may bring, even when
      // it is undefined.
      steps: () => [{ ...pageStep('Liên hệ', publisher('contact')), refusal: this.hasAchieve ? undefined : 'Chưa đủ điều kiện VIP Chí Tôn' }],
    }), { picture: 'channels/supervip.png' })];
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.supervip, (highest, total, month) => {
      this.recharges = { highest, total, month };
      this.changed();
    });
  }

  protected override query(): void {
    Game.commander.msgAction.toSendVipCardActions(ASKS_FOR_SUMS);
  }

  private words(): string {
    const lines = thresholdsOf(this.info, this.recharges).map(({ name, have, need }) => {
      const colour = have >= need ? '#6bff1b' : '#ff3d3d';
      // Rounded down, so that 9 999 of 10 000 shows as 99/100 and not as reached; the colour
      // compares the full sums.
      return `${name}: <font color='${colour}'>${digits(Math.floor(have / 100))}/${digits(need / 100)}K Xu</font>`;
    });
    return ['Người chơi VIP Chí Tôn có người chăm sóc riêng.', ...lines].join('<br/>');
  }
}

export const module = new MixSuperModule();
