/*
 * Offers a card on which followers of the channel's account type in their Giftcode, for channels
 * with a row in `followers`. `query` asks through `proxy` whether the gift is taken; the answer
 * lands in `giftGet`, and a value other than 0 closes the card. A redeemed code leads to the same
 * question again, so the card closes by the server's word and not by a guess of the client.
 */
import { Occasion } from '#game/activity/Occasion';
import { ActionProxy } from '#game/channel/ActionProxy';
import { ChannelAction } from '#game/channel/ChannelAction';
import { ChannelModule } from '#game/channel/ChannelModule';
import { forChannel, pageStep, publisher, stands } from '#game/channel/publisher';
import { followers } from './followers';

/** The gift for who follows the channel's Tolvi account: it sends him a code. */
class MixTolviModule extends ChannelModule {
  private giftGet = 0;
  readonly proxy = new ActionProxy(ChannelAction.follow, (taken) => {
    this.giftGet = taken;
    this.changed();
  });

  protected override offers(): readonly Occasion[] {
    const info = forChannel(followers);
    return info
      ? [
          this.asCard(
            new Occasion({
              fun: info.icon,
              name: 'Quà Theo Dõi',
              desc: 'Theo dõi tài khoản Tolvi của kênh, nhận Giftcode rồi nhập vào đây. Mỗi tài khoản dùng một lần.',
              window: () => stands(!this.giftGet),
              steps: () => [pageStep('Theo dõi', publisher('follow'))],
            }),
            { picture: `mixtolvi/${info.id}.png`, takesCode: true, redeemed: () => this.query() },
          ),
        ]
      : [];
  }

  protected override query(): void {
    this.proxy.toAsk();
  }
}

export const module = new MixTolviModule();
/**
 * The same object as `module.proxy`, so an answer that reaches it by this name also sets
 * `giftGet`.
 */
export const { proxy } = module;
