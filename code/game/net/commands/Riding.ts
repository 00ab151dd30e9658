import { Logics } from '#game/Logics';
import { CommandHandler } from '../CommandHandler';
import { Commands } from '../Commands';
import type { XByteArray } from '../XByteArray';

export class Riding extends CommandHandler {
  readonly INTERESTING = [Commands.MSG_RIDING];

  execute(command: number, body: XByteArray): void {
    if (command !== Commands.MSG_RIDING) return;
    const { rideLogic } = Logics;
    const act = body.readUint8();
    const a = body.readInt64();
    switch (act) {
      case 1: {
        const count = body.readInt64();
        body.skip(8);
        rideLogic.onQueryStar(a, count, body);
        break;
      }
      case 2: {
        const b = body.readInt64();
        rideLogic.onPelletData(a, b, body.readInt64());
        break;
      }
      case 6: rideLogic.onRiding(a); break;
      case 7: rideLogic.onUpStep(a, body.readInt64()); break;
      case 8: {
        const b = body.readInt64();
        rideLogic.OnMagicBack(a, b, body.readInt64());
        break;
      }
      case 9: rideLogic.onActive(a); break;
      case 10: rideLogic.onPartColorUp(a, body.readInt64()); break;
      case 11: rideLogic.onUpStar(a, body.readInt64()); break;
    }
  }

  queryUpStarInfo(): void {
    this.ask(Commands.MSG_RIDING, 1);
  }

  toRide(rideId: number): void {
    this.ask(Commands.MSG_RIDING, 6, rideId);
  }

  toUpStep(step: number): void {
    this.ask(Commands.MSG_RIDING, 7, step);
  }

  toActiveExplicitSkills(type: number, index: number): void {
    this.ask(Commands.MSG_RIDING, 8, type, index);
  }

  toActive(rideId: number): void {
    this.ask(Commands.MSG_RIDING, 9, rideId);
  }

  toPartColorUp(part: number): void {
    this.ask(Commands.MSG_RIDING, 10, part);
  }

  toUpStar(star: number): void {
    this.ask(Commands.MSG_RIDING, 11, star);
  }
}
