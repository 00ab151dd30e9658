/*
 * Sends the realm's requests and passes its answers on, all under the one command MSG_MOXIULEVEL
 * with an act that tells them apart. An answer is read by the record given for its act and handed
 * to RealmModule, which keeps the state; nothing is remembered here.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { uint32 } from '#game/net/record';
import type { RealmModule } from './RealmModule';
import { claimedPowers, otherPellets, passedCount, pelletCounts, RealmAct, realmLevel, realmState } from './RealmRecords';

const { MSG_MOXIULEVEL } = Commands;

export class RealmProxy extends FeatureHandler {
  /**
   * The acts eat, eatOther and enter have no entry here. What was eaten is learnt through pellets,
   * which the module asks for when the number of held pellets changes.
   */
  protected readonly answers: Answers = {
    [MSG_MOXIULEVEL]: byAct({
      [RealmAct.query]: gives(realmState, (state) => this.module.onState(state)),
      [RealmAct.task]: gives(uint32, () => this.module.onHandedIn()),
      [RealmAct.level]: gives(realmLevel, ({ level, taskMask }) => this.module.onLevel(level, taskMask)),
      [RealmAct.passed]: gives(passedCount, ({ key, count }) => this.module.onPassed(key, count)),
      [RealmAct.allPassed]: gives(passedCount, ({ key, count }) => this.module.onPassed(key, count)),
      [RealmAct.pellets]: gives(pelletCounts, (counts) => this.module.onPellets(counts)),
      [RealmAct.claimed]: gives(claimedPowers, (powers) => this.module.onClaimed(powers)),
    }),
  };

  /**
   * The module passes itself in while its own fields are still being set up, so it must not be
   * called from here; the handlers above touch it only once an answer arrives.
   */
  constructor(private readonly module: RealmModule) {
    super();
  }

  toQueryInfo(): void { this.ask(MSG_MOXIULEVEL, RealmAct.query); }
  /**
   * Slots count from 1: handing in slot 1 sets the lowest bit of the task mask.
   */
  finishTask(slot: number): void { this.ask(MSG_MOXIULEVEL, RealmAct.task, slot); }
  /** To the next level of the same realm. */
  uplev(): void { this.ask(MSG_MOXIULEVEL, RealmAct.level); }
  /**
   * The answer goes through onPassed like the unasked news. It has to be asked again on each
   * change of level, because setLevel puts the counts back to 0.
   */
  queryrenshu(): void { this.ask(MSG_MOXIULEVEL, RealmAct.allPassed); }
  queryMedecine(): void { this.ask(MSG_MOXIULEVEL, RealmAct.pellets); }
  touseMedecine(): void { this.ask(MSG_MOXIULEVEL, RealmAct.eat); }
  queryFightpower(): void { this.ask(MSG_MOXIULEVEL, RealmAct.claimed); }
  /** To the map where lightning decides about the next realm. */
  toEnter(): void { this.ask(MSG_MOXIULEVEL, RealmAct.enter); }

  /**
   * The act byte has to come first, then the record with type and count.
   */
  toUseSkyPellet(type: number, count: number): void {
    this.send(MSG_MOXIULEVEL, (packet) => {
      packet.writeByte(RealmAct.eatOther);
      otherPellets.write(packet, { type, count });
    });
  }
}
