/*
 * Carries the treasure feature's traffic in both directions under the single command MSG_FABAO.
 * Each request names an act and, where needed, a small record with its arguments. An answer is
 * told apart by the act at its head, decoded with the record listed for that act, and handed to
 * the module, which does the rest. The only state kept here is the look asked for last, because
 * the answer to that act carries no type.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32, int8 } from '#game/net/record';
import type { FabaoModule } from './FabaoModule';
import {
  countedRecord,
  FabaoAct,
  fragmentRequest,
  heirloomsRecord,
  levelRecord,
  litRecord,
  skillRecord,
  skillRequest,
  starRecord,
  treasuresRecord,
} from '#game/net/FabaoRecords';

export class FabaoProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_FABAO]: byAct({
      [FabaoAct.query]: gives(treasuresRecord, ({ treasures }) => this.module.onQueryInfo(treasures)),
      [FabaoAct.active]: gives(int32, (type) => this.module.onActive(type)),
      [FabaoAct.upLevel]: gives(levelRecord, (tried) => this.module.onUpLevel(tried)),
      [FabaoAct.upStar]: gives(starRecord, ({ type, star }) => this.module.onUpStar(type, star)),
      [FabaoAct.skill]: gives(skillRecord, ({ type, place, level }) => this.module.onUpSkill(type, place, level)),
      // Nothing but the act says that it is done.
      [FabaoAct.huanHua]: () => this.module.onHuanHua(this.toShow),
      [FabaoAct.pellet]: gives(int32, (eaten) => this.module.onEatPellet(eaten)),
      [FabaoAct.heirlooms]: gives(heirloomsRecord, ({ heirlooms }) => this.module.onHeirlooms(heirlooms)),
      [FabaoAct.fragment]: gives(litRecord, ({ type, lit }) => this.module.onLit(type, lit)),
      [FabaoAct.counted]: gives(countedRecord, (counted) => this.module.onCounted(counted)),
    }),
  };

  /** The treasure whose look was asked for last. */
  private toShow = 0;

  constructor(private readonly module: FabaoModule) {
    super();
  }

  /**
   * Here the act itself is the value written, as a single byte. Requests with arguments pass their
   * value first and the act as the last parameter.
   */
  toQueryInfo(): void { this.request(Commands.MSG_FABAO, int8, FabaoAct.query); }
  toUpLevel(type: number): void { this.request(Commands.MSG_FABAO, int32, type, FabaoAct.upLevel); }
  toUpStar(type: number): void { this.request(Commands.MSG_FABAO, int32, type, FabaoAct.upStar); }
  toUpLevelSkill(type: number, place: number): void { this.request(Commands.MSG_FABAO, skillRequest, { type, place }, FabaoAct.skill); }
  toHuanHua(type: number): void {
    // Set before the request goes out, because the handler of the answer reads it: after
    // toHuanHua(2) the bare answer becomes onHuanHua(2).
    this.toShow = type;
    this.request(Commands.MSG_FABAO, int32, type, FabaoAct.huanHua);
  }

  toEatPellet(): void { this.request(Commands.MSG_FABAO, int8, FabaoAct.pellet); }
  toQueryChuanShiInfo(): void { this.request(Commands.MSG_FABAO, int8, FabaoAct.heirlooms); }
  /**
   * The fragment is its place within the heirloom, from 1 to 6, and not the row id that joins both
   * numbers.
   */
  toChuanShiActive(type: number, fragment: number): void { this.request(Commands.MSG_FABAO, fragmentRequest, { type, fragment }, FabaoAct.fragment); }
  toQueryChuanShiUpdate(type: number): void { this.request(Commands.MSG_FABAO, int32, type, FabaoAct.counted); }
}
