import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int32, int8 } from '#game/net/record';
import type { KerunModule } from './KerunModule';
import { beastsRecord, brokenRecord, KerunAct, learnedRecord, triedRecord } from '#game/net/KerunRecords';

export class KerunProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_KERUN]: byAct({
      [KerunAct.query]: gives(beastsRecord, (told) => this.module.onQueryInfo(told)),
      [KerunAct.active]: gives(int32, (beast) => this.module.onActive(beast)),
      [KerunAct.upStar]: gives(triedRecord, (tried) => this.module.onUpStar(tried)),
      [KerunAct.break]: gives(brokenRecord, ({ id, star }) => this.module.onBreak(id, star)),
      [KerunAct.skill]: gives(learnedRecord, ({ id, skilllev }) => this.module.onUpSkill(id, skilllev)),
      [KerunAct.pellet]: gives(int32, (pellets) => this.module.onEatPellet(pellets)),
      [KerunAct.unreal]: gives(int32, (beast) => this.module.onUnreal(beast)),
      [KerunAct.prize]: gives(int32, (beast) => this.module.onAwardMaxLevPrize(beast)),
    }),
  };

  constructor(private readonly module: KerunModule) {
    super();
  }

  toQueryInfo(): void { this.request(Commands.MSG_KERUN, int8, KerunAct.query); }
  toActive(beast: number): void { this.about(KerunAct.active, beast); }
  toUpStar(beast: number): void { this.about(KerunAct.upStar, beast); }
  toBreak(beast: number): void { this.about(KerunAct.break, beast); }
  toActiveSkill(beast: number): void { this.about(KerunAct.skill, beast); }
  toEatPellet(): void { this.request(Commands.MSG_KERUN, int8, KerunAct.pellet); }
  toUnreal(beast: number): void { this.about(KerunAct.unreal, beast); }
  toAwardMaxLevPrize(beast: number): void { this.about(KerunAct.prize, beast); }

  private about(act: number, beast: number): void {
    this.request(Commands.MSG_KERUN, int32, beast, act);
  }
}
