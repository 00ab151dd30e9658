/*
 * Sends the requests about mounts and passes each answer to the method of rideLogic that belongs
 * to its act. Requests and answers share the act numbers, so toRide asks with 6 and onRiding hears
 * 6. Act 2 is only heard here and has no request method.
 */
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int64, times } from '#game/net/record';

export class Riding extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_RIDING]: byAct({
      1: (body) => {
        // The three leading 64-bit places are used up in order, two read and one skipped, so
        // onQueryStar gets the body 24 bytes further on and reads the rest itself.
        const look = body.readInt64();
        const count = body.readInt64();
        body.skip(8);
        Logics.rideLogic.onQueryStar(look, count, body);
      },
      2: gives(times(3, int64), ([a, b, c]) => Logics.rideLogic.onPelletData(a, b, c)),
      6: gives(int64, (rideId) => Logics.rideLogic.onRiding(rideId)),
      7: gives(times(2, int64), ([type, step]) => Logics.rideLogic.onUpStep(type, step)),
      8: gives(times(3, int64), ([a, b, c]) => Logics.rideLogic.OnMagicBack(a, b, c)),
      9: gives(int64, (rideId) => Logics.rideLogic.onActive(rideId)),
      10: gives(times(2, int64), ([part, colour]) => Logics.rideLogic.onPartColorUp(part, colour)),
      11: gives(times(2, int64), ([type, star]) => Logics.rideLogic.onUpStar(type, star)),
    }),
  };

  queryUpStarInfo(): void {
    this.ask(Commands.MSG_RIDING, 1);
  }

  toRide(rideId: number): void {
    this.ask(Commands.MSG_RIDING, 6, rideId);
  }

  /**
   * Sends the step alone, while the answer to act 7 brings a type and a step.
   */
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
