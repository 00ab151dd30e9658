/*
 * Offers an icon that leads to the channel's group of players, from the channel's row in
 * `microClients`. Without an address there is no offer; with BY_PICTURE the offer becomes a card
 * with a code to scan, and with any other address the icon opens that page. `initModule` then
 * gives the icon the skin named in the row, if there is one.
 */
import { Occasion } from '#game/activity/Occasion';
import { ChannelModule } from '#game/channel/ChannelModule';
import { filled, microClients, timesOf } from '#game/channel/microClients';
import { forChannel, pageStep, publisher, stands } from '#game/channel/publisher';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';

const { MIXQUN, MIXQUN1 } = GameFunNumber;
/** Its group has a picture and an icon of its own. */
const WITH_OWN_ICON = 96_059;
/** In place of an address: the group is found by the code on a picture. */
const BY_PICTURE = '1';

/** The icon of the channel's group of players. */
class MixQunModule extends ChannelModule {
  protected override offers(): readonly Occasion[] {
    const info = forChannel(microClients);
    const address = filled(info?.address2);
    if (!info || !address) return [];
    const fun = Game.webParam.channelKey === WITH_OWN_ICON ? MIXQUN1 : MIXQUN;
    // The times count only where the row names an icon; otherwise no times are handed to `stands`.
    const times = filled(info.platicon2) ? timesOf(info.time2) : undefined;
    const page = publisher('group');
    const offer = new Occasion({
      fun,
      name: 'Nhóm Người Chơi',
      desc: `Nhóm người chơi của kênh: hỏi đáp, tin mới mỗi ngày và quà riêng.${page ? '' : ' Quét mã trên ảnh để vào nhóm.'}`,
      window: () => stands(true, times),
      steps: () => [pageStep('Vào nhóm', page)],
    });
    if (address === BY_PICTURE) return [this.asCard(offer, { picture: `mixqun/${info.id}.png` })];
    // With a real address no card is made: the function of the icon goes straight to the page.
    DialogUtils.registerFunc(fun, this, () => Game.gotoURL(address));
    return [offer];
  }

  override initModule(): void {
    super.initModule();
    const [offer] = this.occasions;
    const icon = offer && Logics.mainScreenLogic.getRegisterNotifyData(offer.fun);
    const skin = filled(forChannel(microClients)?.platicon2);
    // The icon keeps its usual skin when there is no offer, no data for its function or no name in
    // the row.
    if (icon && skin) icon.skinName = skin;
  }

  /**
   * Nothing in the offer depends on an answer from the server, so there is nothing to ask.
   */
  protected override query(): void {}
}

export const module = new MixQunModule();
