/*
 * Sets up the common boss logic for the rare bosses and creates the one instance that the feature
 * shares. Conditions and entrances are looked up in `rareLayers` by the layer's number; how they
 * are applied is left to `BaseFightBossLogic`.
 */
import { BaseFightBossLogic, bossesOf } from '#game/boss/BaseFightBossLogic';
import { FightStringTable } from '#game/boss/FightStringTable';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { rareLayers } from './rareLayers';

/** Rare bosses: each layer opens by two conditions of its own, and the two highest let the player in. */
export class ArtifactBossModule extends BaseFightBossLogic {
  constructor() {
    super({
      fun: GameFunNumber.ARTIFACTBOSS,
      rows: bossesOf(104),
      place: 2,
      order: 'layer',
      layers: {
        each: true,
        enter: 2,
        lists: 2,
        // A layer without a row counts as closed, not as free of conditions.
        lock(layer) {
          const row = rareLayers.row(layer);
          return row ? Logics.fightBossLogic.unlockRefusal([row.condition1, row.condition2]) : FightStringTable.LAYER_CLOSED;
        },
        // Gives two entries for any layer; a missing condition stays in its place as undefined.
        asks: (layer) => [rareLayers.row(layer)?.condition1, rareLayers.row(layer)?.condition2].map((condition) => ({ condition })),
        entrance: (layer) => rareLayers.row(layer)?.monstertype,
      },
      panel: { mark: ({ bomb }) => (bomb ? `x${bomb}` : ''), way: 'Đến khiêu chiến' },
      remembers: true,
      tells: { top: 'artifactbossMaxMap', living: 'artifactbossnum', beatable: 'artbosscanfightnum' },
    });
  }
}

export const artifactBossModule = new ArtifactBossModule();
