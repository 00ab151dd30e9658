import { Commands } from '#game/net/Commands';
import { type Answers, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { skinAnswer } from '#game/net/FeatureRecords';
import type { GodAnimalModule } from './GodAnimalModule';

/** Requests of the god beasts, and what the answers of these numbers tell: the chosen one (`query`, `unreal`) or all about one (`active`). */
export const GodanmAct = { upStar: 1, query: 2, active: 3, upSkill: 4, unreal: 13 } as const;

export class GodanmProxy extends FeatureHandler {
  protected readonly answers: Answers = { [Commands.MSG_GODANM]: gives(skinAnswer, (answer) => this.module.onAction(answer)) };

  constructor(private readonly module: GodAnimalModule) {
    super();
  }

  toQueryInfo(): void { this.ask(Commands.MSG_GODANM, GodanmAct.query); }
  toActive(beast: number): void { this.ask(Commands.MSG_GODANM, GodanmAct.active, beast); }
  toUpStar(beast: number, star: number): void { this.ask(Commands.MSG_GODANM, GodanmAct.upStar, beast, star); }
  toUpSkill(beast: number, skill: number): void { this.ask(Commands.MSG_GODANM, GodanmAct.upSkill, beast, skill); }
  toUnreal(beast: number): void { this.ask(Commands.MSG_GODANM, GodanmAct.unreal, beast); }
}
