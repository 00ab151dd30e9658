import { monstertype } from '#game/actors/actorTables';
import { BaseFightBossLogic, bossesOf } from '#game/boss/BaseFightBossLogic';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { realmLayers } from './realmLayers';
import { RealmBossTabString as T } from './RealmBossTabString';

/** Sorts of the small bosses and of their masters, and the places of both among the assistant's targets. */
const places: Readonly<Record<number, number | undefined>> = { 107: 1, 108: 9 };
const placeOf = (type: number): number | undefined => places[monstertype.row(type)?.sort ?? 0];

/** The realm land: a layer for each of some realms, of which the two highest let the player in. */
export class RealmBossModule extends BaseFightBossLogic {
  constructor() {
    super({
      fun: GameFunNumber.REALMBOSS, rows: bossesOf((_row, sort) => places[sort] !== undefined), place: ({ id }) => placeOf(id)!, order: 'grade',
      layers: {
        each: true, enter: 2, lists: 2,
        lock: (layer) => (Logics.commonLogic.realmlevel >= (realmLayers.row(layer)?.needstar ?? Infinity) ? undefined : T.tooLow),
      },
      tells: { top: 'realmbossMaxMap', living: 'realmbossnum', beatable: 'relmbosscanfightnum' },
    });
  }

  override readonly outgrown = T.outgrown;

  /** Their times are asked for on every map that the player enters. */
  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.toqueryrealmboss, this.ask);
  }

  protected override recount(): void {
    super.recount();
    const { commonLogic } = Logics;
    commonLogic.reamlsmallboss = commonLogic.helperBossArr[1] ?? [];
    commonLogic.realmbigboss = commonLogic.helperBossArr[9] ?? [];
  }
}

export const realmBossModule = new RealmBossModule();
