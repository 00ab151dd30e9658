import type { Sprite } from '#engine/Sprite';
import { ActHubModule } from '#game/activity/actHub';
import type { CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';

/** Gifts for the first recharge. On the way of the story a card in the corner tells of them. */
class ShouChongGiftActModule extends ActHubModule {
  private readonly card = new SingleView<Sprite & { gift: CommonActivityRewardData }>('shouchonggiftact', 'ShouChongTipView', (view) =>
    Logics.mainScreenLogic.addViewClean(view),
  );

  /** The lowest gift, as long as the player has not come so far. */
  get offered(): CommonActivityRewardData | undefined {
    const [lowest] = Logics.funnyActLogic.running(GameFunNumber.SHOUCHONGFULI).flatMap((record) => record.rewards());
    return lowest?.checkAcheive() ? undefined : lowest;
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.showShouChongTipView, () => {
      const gift = this.offered;
      if (gift) this.card.show({ gift });
    });
  }
}

export const module = new ShouChongGiftActModule('SHOUCHONGFULI', 'shouchonggiftact.ShouChongGiftActDialog');
