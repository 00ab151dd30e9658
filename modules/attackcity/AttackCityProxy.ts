/*
 * Sends the player's queries and claims to the server and hands the answers to the module. Answers
 * to a query and changes told unasked carry the same record and end in the same handler, so
 * progress has one way in. A claim, for a chapter or a single stage, is followed at once by a
 * query, and its effect on the grown prizes reaches the module as fresh progress.
 */
import { Commands } from '#game/net/Commands';
import { type Answers, byAct, FeatureHandler, gives } from '#game/net/FeatureHandler';
import { int8 } from '#game/net/record';
import type { AttackCityModule } from './AttackCityModule';
import { CityAct, cityClaimed, cityProgress, cityRequest } from './AttackCityRecords';

export class AttackCityProxy extends FeatureHandler {
  protected readonly answers: Answers = {
    [Commands.MSG_ATTACKCITY]: byAct({
      [CityAct.query]: gives(cityProgress, (progress) => this.module.onProgress(progress)),
      [CityAct.changed]: gives(cityProgress, (progress) => this.module.onProgress(progress)),
      [CityAct.chapter]: gives(cityClaimed, (chapter) => this.module.getChapterAwardBack(chapter)),
      [CityAct.stage]: gives(cityClaimed, (stage) => this.module.getOneAwardBack(stage)),
    }),
  };

  constructor(private readonly module: AttackCityModule) {
    super();
  }

  toQueryInfo(): void { this.request(Commands.MSG_ATTACKCITY, int8, CityAct.query); }
  toGetAward(chapter: number): void { this.askCity(CityAct.chapter, chapter); }
  toGetSingleAward(stage: number): void { this.askCity(CityAct.stage, stage); }

  /** What is left after a claim the server tells when asked. */
  private askCity(act: number, number: number): void {
    // The claim goes first: a query ahead of it would be answered with the state before the claim.
    this.request(Commands.MSG_ATTACKCITY, cityRequest, { act, number });
    this.toQueryInfo();
  }
}
