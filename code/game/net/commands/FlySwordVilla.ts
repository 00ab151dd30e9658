/*
 * Asks about the monsters and kills of the sword villa and about entering its maps. Answers to
 * acts 1 and 3 go to `flyswordvillaLogic`; act 2, the entry, has no handler in this class.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { villaKills, villaMonsters } from '#game/net/FeatureRecords';

export class FlySwordVilla extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_FLYSWORD_VILLA]: byAct({
      1: gives(villaMonsters, ({ text }) => Logics.flyswordvillaLogic.onQueryMonsterInfo(text)),
      3: gives(villaKills, (kills) => Logics.flyswordvillaLogic.onQueryKillNum(kills)),
    }),
  };

  queryMosterInfo(): void {
    this.ask(Commands.MSG_FLYSWORD_VILLA, 1);
  }

  /**
   * `index` counts from 0: enterMap(0) asks with act 2 alone, enterMap(3) with 2 and 3.
   */
  enterMap(index: number): void {
    // The first map is asked for without a number.
    if (index === 0) this.ask(Commands.MSG_FLYSWORD_VILLA, 2);
    else this.ask(Commands.MSG_FLYSWORD_VILLA, 2, index);
  }

  queryNum(): void {
    this.ask(Commands.MSG_FLYSWORD_VILLA, 3);
  }

  /**
   * A second name for `queryNum`; both send act 3, whose answer arrives at `onQueryKillNum`.
   */
  queryKillNum(): void {
    this.queryNum();
  }
}
