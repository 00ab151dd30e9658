/*
 * Queries and raises the parts, the big level and the skill of the fly sword's soul. The same four
 * acts serve both ways: a request goes out under its number, and the answer under that number is
 * decoded and handed to `flyswordsoulLogic`. Nothing is kept here.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { soulInfo } from '#game/net/FeatureRecords';
import { times, uint8 } from '#game/net/record';

export class FlySwordSoul extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_FLYSWORD_SOUL]: byAct({
      1: gives(soulInfo, ({ part1, part2, part3, bigLevel, skill }) => Logics.flyswordsoulLogic.onQueryInfo(part1, part2, part3, bigLevel, skill)),
      2: gives(times(2, uint8), ([part, level]) => Logics.flyswordsoulLogic.onEvolution(part, level)),
      3: gives(uint8, (level) => Logics.flyswordsoulLogic.onBigEvolution(level)),
      4: gives(uint8, (level) => Logics.flyswordsoulLogic.onLearnMagice(level)),
    }),
  };

  toQueryInfo(): void {
    this.ask(Commands.MSG_FLYSWORD_SOUL, 1);
  }

  /**
   * Writes its packet by hand: the act as a byte, then the part as one unsigned byte, which limits
   * it to 0 to 255. The answer under act 2 brings back the part and its level, also one byte each.
   */
  toEvolution(part: number): void {
    this.send(Commands.MSG_FLYSWORD_SOUL, (packet) => {
      packet.writeByte(2);
      packet.writeUint8(part);
    });
  }

  toBigEvolution(): void {
    this.ask(Commands.MSG_FLYSWORD_SOUL, 3);
  }

  toLearnMagic(): void {
    this.ask(Commands.MSG_FLYSWORD_SOUL, 4);
  }
}
