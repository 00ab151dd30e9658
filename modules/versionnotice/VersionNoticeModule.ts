/*
 * Keeps whether the version gift has been taken and builds the letter's pages. Login sends
 * `versionSign`; the onQueryVersionNotice event then stores the flag, has the dots worked out anew
 * and dispatches `changed`, which an open view listens for.
 */
import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { TimeUtils } from '#game/utils/TimeUtils';
import { letter } from './notice';

export const VersionNoticeEName = { changed: CoreEName.getNext() };
/** No service tells where a player comes from. */
const REGION = '';

/** A letter with a gift when the game has a new version. */
export class VersionNoticeModule extends ModuleBase {
  /**
   * Starts as taken, so that no dot asks for attention before the event has brought the real
   * state.
   */
  isGet = 1;
  override readonly dots = new Dots(GameFunNumber.VERSIONNOTICE, { gift: () => !this.isGet });

  get pages(): string[] {
    // Counts from 1: a result of 2.3 days gives 3, and a negative one still gives 1.
    return letter(REGION, 1 + Math.max(0, Math.floor(TimeUtils.getBetweenDays(Common.timMgr.serverTime, Game.player.createTimeStamp))));
  }

  override loginOk(): void {
    Game.commander.msgAction.versionSign();
  }

  toGetAward(): void {
    const { msgAction } = Game.commander;
    once(() => {
      msgAction.toGetVersionAward();
      msgAction.versionSign();
    });
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.onQueryVersionNotice, (isGet) => {
      // Set before the two calls below, since the dot's check and the listeners read it.
      this.isGet = isGet;
      this.dots.dataChanged();
      Common.evtMgr.dispatch(VersionNoticeEName.changed);
    });
  }
}

export const module = new VersionNoticeModule();
