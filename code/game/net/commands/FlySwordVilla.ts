import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { villaKills, villaMonsters } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

export class FlySwordVilla extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_FLYSWORD_VILLA];

  execute(_command: number, body: XByteArray): void {
    switch (body.readUint8()) {
      case 1: Logics.flyswordvillaLogic.onQueryMonsterInfo(villaMonsters.read(body).text); break;
      case 3: Logics.flyswordvillaLogic.onQueryKillNum(villaKills.read(body)); break;
    }
  }

  queryMosterInfo(): void {
    this.ask(Commands.MSG_FLYSWORD_VILLA, 1);
  }

  enterMap(index: number): void {
    // The first map is asked for without a number.
    if (index === 0) this.ask(Commands.MSG_FLYSWORD_VILLA, 2);
    else this.ask(Commands.MSG_FLYSWORD_VILLA, 2, index);
  }

  queryNum(): void {
    this.ask(Commands.MSG_FLYSWORD_VILLA, 3);
  }

  queryKillNum(): void {
    this.queryNum();
  }
}
