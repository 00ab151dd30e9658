import { ownAnswers } from '#game/net/agreement';
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { type Field, int32, int64, list, record, times } from '#game/net/record';
import type { RideModule } from './RideModule';

/**
 * Requests and answers of `MSG_RIDING`. `skill`: which of a mount's skills shows. The local server tells `charge` by itself: the mount's
 * skill has struck somebody; the damage follows.
 */
export const RideAct = { query: 1, pellets: 2, ride: 6, upStep: 7, skill: 8, active: 9, partColor: 10, upStar: 11, charge: 20 } as const;
ownAnswers(Commands.MSG_RIDING, { [RideAct.charge]: 0 });

/** `skill`: the place of the one that shows, from 1; 0 for none. */
const mountRecord = record({ id: int32, step: int32, star: int32, skill: int32 });
/** A number that nobody uses stands behind the count. */
const count: Field<number> = {
  read: (body) => times(2, int64).read(body)[0],
  write: (body, value) => times(2, int64).write(body, [value, 0]),
  zero: 0,
};
/** The mount that is chosen, and all that are owned. */
export const mountsRecord = record({ worn: int64, mounts: list(count, mountRecord) });

export class RideProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_RIDING]: byAct({
      [RideAct.query]: gives(mountsRecord, ({ worn, mounts }) => this.module.onMounts(worn, mounts)),
      [RideAct.pellets]: gives(times(3, int64), (eaten) => this.module.pellets.put(eaten)),
      [RideAct.ride]: gives(int64, (mount) => this.module.onRiding(mount)),
      [RideAct.upStep]: gives(times(2, int64), ([mount, step]) => this.module.onUpStep(mount, step)),
      [RideAct.skill]: gives(times(3, int64), ([mount, place]) => this.module.onSkill(mount, place)),
      [RideAct.charge]: gives(times(3, int64), ([victim]) => this.module.charge.showMount(victim)),
      [RideAct.active]: gives(int64, (mount) => this.module.onActive(mount)),
      [RideAct.partColor]: gives(times(2, int64), ([position, grade]) => this.module.onPartColorUp(position, grade)),
      [RideAct.upStar]: gives(times(2, int64), ([mount, star]) => this.module.onUpStar(mount, star)),
    }),
  };

  constructor(private readonly module: RideModule) {
    super();
  }

  queryUpStarInfo(): void { this.ask(Commands.MSG_RIDING, RideAct.query); }
  toActive(mount: number): void { this.ask(Commands.MSG_RIDING, RideAct.active, mount); }
  toRide(mount: number): void { this.ask(Commands.MSG_RIDING, RideAct.ride, mount); }
  toUpStep(mount: number): void { this.ask(Commands.MSG_RIDING, RideAct.upStep, mount); }
  toActiveExplicitSkills(mount: number, place: number): void { this.ask(Commands.MSG_RIDING, RideAct.skill, mount, place); }
  /** The next grade of the gear at a place. */
  toPartColorUp(position: number): void { this.ask(Commands.MSG_RIDING, RideAct.partColor, position); }
  toUpStar(mount: number): void { this.ask(Commands.MSG_RIDING, RideAct.upStar, mount); }
}
