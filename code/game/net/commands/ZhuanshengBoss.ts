import { Logics } from '#game/Logics';
import { CommandHandler } from '#game/net/CommandHandler';
import type { XByteArray } from '#game/net/XByteArray';

/** The rebirth boss. The servers have no command for it, so nothing is sent and nothing comes. */
export class ZhuanshengBoss extends CommandHandler {
  readonly INTERESTING = [];

  execute(_command: number, body: XByteArray): void {
    const boss = Logics.zhuanshengbossLogic;
    switch (body.readUint8()) {
      case 1: {
        const state = body.readInt64();
        const nextTime = body.readInt64();
        boss.onSynchrostate(state, nextTime, body.readInt64());
        break;
      }
      case 2:
        body.skip(24);
        boss.onSynchreMonster(body.readUTFBytes());
        break;
      case 4: boss.onQueryTopDmg(body.read64String()); break;
      case 8: boss.notifyMap(body.readInt64()); break;
    }
  }

  toSynchrostate(): void {}
  toSynchreMonster(): void {}
  toJoinAct(): void {}
  toQueryKill(_monsterType: number): void {}
  leaveMap(): void {}
  rankList(_monsterType: number): void {}
  enterMap(_monsterType: number): void {}
}
