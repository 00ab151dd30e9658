/*
 * Carries all traffic about the golden bodies over one command, with a BodyAct telling the
 * requests and answers apart. Each answer is decoded by the record for its act and handed to the
 * module, which keeps the state and decides what to do before it is ready.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32 } from '#game/net/record';
import type { JinShenEquipModule } from './JinShenEquipModule';
import { BodyAct, bodyPellets, bodyStates, bodyValue } from './JinShenEquipRecords';

const { MSG_JINSHEN } = Commands;

export class JinShenEquipProxy extends FeatureHandler {
  /**
   * Three acts share bodyValue, but its id differs: a body from 1 for level and eat, a place for
   * star.
   */
  protected readonly answers: Answers = {
    [MSG_JINSHEN]: byAct({
      [BodyAct.query]: gives(bodyStates, ({ levels, places }) => this.module.onQuery(levels, places)),
      [BodyAct.level]: gives(bodyValue, ({ id, value }) => this.module.onUpLev(id, value)),
      [BodyAct.star]: gives(bodyValue, ({ id, value }) => this.module.onUpPosStar(id, value)),
      [BodyAct.pellets]: gives(bodyPellets, (eaten) => this.module.onPellets(eaten)),
      [BodyAct.eat]: gives(bodyValue, ({ id, value }) => this.module.onPellet(id, value)),
    }),
  };

  constructor(private readonly module: JinShenEquipModule) {
    super();
  }

  toQuery(): void { this.ask(MSG_JINSHEN, BodyAct.query); }
  toUpLev(body: number): void { this.request(MSG_JINSHEN, int32, body, BodyAct.level); }
  toUpPosStar(position: number): void { this.request(MSG_JINSHEN, int32, position, BodyAct.star); }
  toQueryPellet(): void { this.ask(MSG_JINSHEN, BodyAct.pellets); }
  /**
   * The body counts from 1 here, so the module's eat(0) arrives as 1.
   */
  usePellet(body: number): void { this.request(MSG_JINSHEN, int32, body, BodyAct.eat); }
}
