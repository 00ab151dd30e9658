/*
 * Offers a single gift on one channel and keeps whether it was taken. The claim and the query go
 * out through the same command with different numbers, and the answer to the query sets the state
 * that the card and the icon go by. While the state is 0 the icon opens the card; afterwards it
 * goes to the portal, or shows a notice where there is no portal address.
 */
import { goal, Occasion } from '#game/activity/Occasion';
import { ChannelModule } from '#game/channel/ChannelModule';
import { MUNRA } from '#game/channel/channels';
import { publisher, stands } from '#game/channel/publisher';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { threeClients } from './gift';

const Act = { query: 1, claim: 2 };
const fun = GameFunNumber.SANDUANGIFT;

/** One gift on the Munra portal; afterwards its icon leads to the portal. */
class SanDuanModule extends ChannelModule {
  /**
   * Zero means not taken, or not answered yet; any other number means taken.
   */
  awardState = 0;

  protected override offers(): readonly Occasion[] {
    // Leaving here also skips the registration below, so on other channels the icon gets no
    // handler from this module.
    if (Game.webParam.channelKey !== MUNRA) return [];
    const offer = new Occasion({
      fun,
      name: 'Quà Ba Nền Tảng',
      desc: 'Trang web, Mini Client và điện thoại: một tài khoản Munra chơi ở cả ba nơi. Nhận quà chào mừng một lần.',
      window: () => stands(),
      lines: () => [
        goal({
          words: '',
          have: 1,
          need: 1,
          prize: threeClients,
          isTaken: this.awardState !== 0,
          cells: 0,
          take: () => {
            Game.commander.msgAction.sendSanDuan(Act.claim);
            // Only this answer tells whether the player has it.
            this.query();
          },
        }),
      ],
    });
    DialogUtils.registerFunc(fun, this, ([, toggle]) => {
      if (!Logics.distributeLogic.isFunctionOpen(fun, 'tell')) return;
      if (!this.awardState) this.openCard({ offer }, toggle);
      else if (publisher('portal')) Game.gotoURL(publisher('portal'));
      else Logics.messageLogic.showSystemTips('Quà đã nhận');
    });
    return [offer];
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.sanduangiftaward, ({ param1, param2 }) => {
      // The answer to a claim is passed over; the query sent right after it brings the new state.
      if (param1 !== Act.query) return;
      this.awardState = param2;
      this.changed();
    });
  }

  protected override query(): void {
    Game.commander.msgAction.sendSanDuan(Act.query);
  }
}

export const module = new SanDuanModule();
