import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import { intellectRequest, intellectState } from '../FeatureRecords';
import type { XByteArray } from '../XByteArray';

/** The tasks of collecting equipment from bosses. */
export class InterLectEquipAchiTask extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_INTELLECTEQUIPACHIEVETASK];

  execute(_command: number, body: XByteArray): void {
    switch (body.readByte()) {
      case 1: {
        const { index, collect, award, sweep } = intellectState.read(body);
        Logics.fightBossLogic.onQueryState(index, collect, award, sweep);
        break;
      }
      case 5: Logics.fightBossLogic.onQueryList(body); break;
    }
  }

  toQueryState(index: number): void {
    this.request(1, index);
  }

  toAwardPrize(index: number, num: number): void {
    this.request(2, index, num);
  }

  toAwardSweep(index: number, sort: number): void {
    this.request(3, index, sort);
  }

  toSweepBoss(index: number, bossType: number, bossId: number): void {
    this.request(4, index, bossType, bossId);
  }

  toQueryList(): void {
    this.request(5);
  }

  private request(act: number, d1 = 0, d2 = 0, d3 = 0, d4 = 0): void {
    this.send(Commands.MSG_INTELLECTEQUIPACHIEVETASK, (packet) => intellectRequest.write(packet, { act, d1, d2, d3, d4 }));
  }
}
