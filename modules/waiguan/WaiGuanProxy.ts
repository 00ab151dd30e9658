import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int16, int32, int8, list, record, times, uint16 } from '#game/net/record';
import { BUY_BOOK } from './books';
import type { WaiGuanModule } from './WaiGuanModule';

/** Requests of `MSG_WAIGUAN`; the answers begin with the same act. */
export const WaiGuanAct = { query: 1, upLevel: 2, skill: 3, pellet: 4 } as const;

/** A kind's grade: its star, the points towards the next one, the pellets eaten, and 1 with its skill learned. */
export const gradeRecord = record({ type: uint16, star: uint16, process: uint16, pellet1: uint16, pellet2: uint16, skill: uint16 });
/** Three numbers that nobody uses stand before the grades. */
export const gradesRecord = record({ unused: times(3, int32), grades: list(int32, gradeRecord) });
/** What a try has brought: `result` points. */
export const triedRecord = record({ type: int32, star: int32, process: int32, result: int32 });
export const eatenRecord = record({ type: int32, pellet: int32, count: int32 });

/** An act and a kind; behind a skill stands a number that is always 0. */
const kindRequest = record({ act: int8, kind: int16 });
const skillRequest = record({ act: int8, kind: int16, pos: int16 });

export class WaiGuanProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_WAIGUAN]: byAct({
      [WaiGuanAct.query]: gives(gradesRecord, ({ grades }) => this.module.onQueryInfo(grades)),
      [WaiGuanAct.upLevel]: gives(triedRecord, (tried) => this.module.onUpLevel(tried)),
      [WaiGuanAct.skill]: gives(int32, (kind) => this.module.onSkill(kind)),
      [WaiGuanAct.pellet]: gives(eatenRecord, ({ type, pellet, count }) => this.module.onPellet(type, pellet, count)),
    }),
  };

  constructor(private readonly module: WaiGuanModule) {
    super();
  }

  toQueryInfo(): void { this.request(Commands.MSG_WAIGUAN, int8, WaiGuanAct.query); }
  toUpLevel(kind: number): void { this.request(Commands.MSG_WAIGUAN, kindRequest, { act: WaiGuanAct.upLevel, kind }); }
  toBuyBook(kind: number): void { this.act(BUY_BOOK, kind); }
  toUpLevelSkill(kind: number, pos = 0): void { this.request(Commands.MSG_WAIGUAN, skillRequest, { act: WaiGuanAct.skill, kind, pos }); }
}
