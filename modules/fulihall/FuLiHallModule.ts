/*
 * Keeps whether the gift for a vote was taken, and lets the dot, the bubble and the view follow
 * it. The answer to a query or claim sets the flag first and then tells the others, because they
 * read it again when told. The query goes out at login, and only where voting is possible.
 */
import { ActionProxy } from '#game/channel/ActionProxy';
import { ChannelAction } from '#game/channel/ChannelAction';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { HubModule } from '#game/module/HubModule';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { canVote, fuLiHall } from './fuLiHall';

const Act = { query: 1, claim: 2 };

/** The welfare hall, and the gift for a vote in the app's store. */
class FuLiHallModule extends HubModule {
  /**
   * Starts as taken, so nothing calls the player before the first answer has come.
   */
  hasGetVoteAppReward = true;
  override readonly dots = new Dots(GameFunNumber.VOTEAPP, { vote: () => this.isWaiting });
  readonly proxy = new ActionProxy(ChannelAction.vote, (taken) => {
    this.hasGetVoteAppReward = taken > 0;
    this.dots.dataChanged();
    // The bubble also needs the open function, while the event itself goes out after each answer,
    // so the view can refresh either way.
    Common.evtMgr.dispatch(ModuleEvent.voteAppBubble, this.isWaiting && Logics.distributeLogic.isFunctionOpen(GameFunNumber.VOTEAPP));
  });

  override loginOk(): void {
    if (canVote()) this.proxy.toAsk(Act.query);
  }

  /** The gift is asked for while the player is led to the vote. */
  toGetAward(): void {
    once(() => this.proxy.toAsk(Act.claim));
    Game.feedbackApp();
  }

  private get isWaiting(): boolean {
    return canVote() && !this.hasGetVoteAppReward;
  }
}

export const module = new FuLiHallModule(fuLiHall, 'fulihall.FuLiHallDialog');
export const { proxy } = module;
