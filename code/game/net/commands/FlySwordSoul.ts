import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { soulInfo } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

export class FlySwordSoul extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_FLYSWORD_SOUL];

  execute(command: number, body: XByteArray): void {
    if (command !== Commands.MSG_FLYSWORD_SOUL) return;
    const soul = Logics.flyswordsoulLogic;
    switch (body.readUint8()) {
      case 1: {
        const { part1, part2, part3, bigLevel, skill } = soulInfo.read(body);
        soul.onQueryInfo(part1, part2, part3, bigLevel, skill);
        break;
      }
      case 2: {
        const part = body.readUint8();
        soul.onEvolution(part, body.readUint8());
        break;
      }
      case 3: soul.onBigEvolution(body.readUint8()); break;
      case 4: soul.onLearnMagice(body.readUint8()); break;
    }
  }

  toQueryInfo(): void {
    this.ask(Commands.MSG_FLYSWORD_SOUL, 1);
  }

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
