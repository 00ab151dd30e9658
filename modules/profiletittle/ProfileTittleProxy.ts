/*
 * Sends the title requests and sorts the answers, which all travel under one message and begin
 * with a byte for the act. Answers about the player's own titles go to the module; the rest belong
 * to another feature and are passed on as an event, so that its code need not know this proxy.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64 } from '#game/net/record';
import type { ProfileTittleModule } from './ProfileTittleModule';
import { otherTittles, raiseRequest, TittleAct, tittleInfo, wearRequest } from './ProfileTittleRecords';

const { MSG_ACHIEVE } = Commands;

export class ProfileTittleProxy extends FeatureHandler {
  /**
   * Raising, wearing and taking off answer with a list like the query, of which the first title
   * counts. An empty list leaves `title` undefined, and the module is not called.
   */
  private readonly acts: Answers = {
    [TittleAct.query]: gives(tittleInfo, (titles) => this.module.onProfileTitleInfo(titles)),
    [TittleAct.raise]: gives(tittleInfo, ([title]) => title && this.module.onProfileTitleLev(title)),
    [TittleAct.wear]: gives(tittleInfo, ([title]) => title && this.module.onProfileTitleEquip(title, true)),
    [TittleAct.takeOff]: gives(tittleInfo, ([title]) => title && this.module.onProfileTitleEquip(title, false)),
    [TittleAct.fall]: gives(int64, (endTime) => this.module.onQueryFallStar(endTime)),
  };
  private readonly others = gives(otherTittles, ({ data3, data4 }) => void Common.evtMgr.dispatch(ModuleEvent.mzTittleBack, data3, data4));
  /**
   * Reading the act moves the body on, so the readers start right behind it. An act without an
   * entry, such as 7, falls to `others`.
   */
  protected readonly answers: Answers = { [MSG_ACHIEVE]: (body) => (this.acts[body.readUint8()] ?? this.others)(body) };

  constructor(private readonly module: ProfileTittleModule) {
    super();
  }

  toQueryTitleInfo(): void { this.ask(MSG_ACHIEVE, TittleAct.query, 0); }
  /** Wins a title, or raises it by a star. */
  toUpTitleLev(tittleID: number, isMadeUp: boolean): void {
    // True becomes 1, which lets another item make up for what is missing; false becomes 0.
    this.request(MSG_ACHIEVE, raiseRequest, { act: TittleAct.raise, tittleID, type: Number(isMadeUp) });
  }
  toEquipTitle(tittleID: number): void { this.request(MSG_ACHIEVE, wearRequest, wearRequest.make({ act: TittleAct.wear, tittleID })); }
  toUnequipTitle(tittleID: number): void { this.request(MSG_ACHIEVE, wearRequest, wearRequest.make({ act: TittleAct.takeOff, tittleID })); }
  /**
   * The answer brings a packed end time, with which the module starts or ends the fall.
   */
  toQueryDownTime(): void { this.ask(MSG_ACHIEVE, TittleAct.fall, Game.player.id); }

  toQueryMZTitleLev(): void { this.ask(MSG_ACHIEVE, TittleAct.otherLevel, Game.player.id); }
  toUpMZTitleLev(): void { this.ask(MSG_ACHIEVE, TittleAct.otherRaise, Game.player.id); }
  toVisTitle(index: number): void { this.ask(MSG_ACHIEVE, TittleAct.otherShow, Game.player.id, index); }
}
