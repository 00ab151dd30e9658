/*
 * Sets up the escort screens for showing without a server. Each state writes just the fields it
 * names into the shared module, from which the questions about robberies, tokens and carriages are
 * answered; only the success panel is opened with data of its own. The carriages come as a map by
 * owner, the form in which the module itself keeps them.
 */
import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { westernHeavenModule } from './WesternHeavenModule';
import { ROBBERIES_A_DAY } from './rules';
import { EscortState, lootInfo } from './WesternHeavenRecords';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

/** Carriages on their way: one blessed, one nearly there. */
const others = () => new Map(
  [[7, 3, 1, 55], [8, 5, 0, 51]].map(([playerID, quality, blessflag, minute]) => [
    playerID,
    lootInfo.make({ playerID, playerName: `Mai ${playerID}`, quality, blessflag, level: 100 + playerID, startTime: 20_260_311_110_000 + 100 * minute }),
  ]),
);

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  WesternDupoverSuccessPanel: sample(() => [{ item: 4, num: 5000 }, { item: 960_001_004, num: 2 }]),
};

/** How else they may stand. */
export const states: ScreenStates = {
  WesternHeavenView: {
    'his carriage is on the way': () =>
      void assign(westernHeavenModule, { state: EscortState.onTheWay, prepareQuality: 4, rollTime: 1, startTime: 20_260_311_115_700, lootInfos: others() }),
    'the first of the day waits': () => void assign(westernHeavenModule, { state: EscortState.none, prepareQuality: -1, rollTime: 0, lootInfos: new Map() }),
  },
  WesternHeavenQualityDialog: {
    'the first of the day': () => void assign(westernHeavenModule, { state: EscortState.none, prepareQuality: 3, rollTime: 0 }),
    'the best carriage': () => void assign(westernHeavenModule, { state: EscortState.none, prepareQuality: 5, rollTime: 0 }),
    'his carriage is on the way': () => void assign(westernHeavenModule, { state: EscortState.onTheWay, prepareQuality: 4, rollTime: 1 }),
  },
  WesternHeavenLootDialog: {
    'a blessed one goes by': () => void assign(westernHeavenModule, { lootInfos: others() }),
    'nobody goes by': () => void assign(westernHeavenModule, { lootInfos: new Map() }),
    'one as strong as he goes by, and he has robbed enough': () => {
      // Equal strength is a ratio of 1, which powerClass() puts into class 3.
      const one = lootInfo.make({ playerID: 7, playerName: 'Mai', quality: 2, playerFightpower: Game.player.fightPower });
      // With all 3 robberies used, robberiesLeft is 3 - 3 = 0, though there is a carriage to be
      // robbed.
      assign(westernHeavenModule, { lootInfos: new Map([[7, one]]), qiecuoTime: ROBBERIES_A_DAY });
    },
    'as strong as he': () => {
      const one = lootInfo.make({ playerID: 7, playerName: 'Mai', quality: 2, playerFightpower: Game.player.fightPower });
      // One less than the daily number leaves 3 - 2 = 1 robbery, the only difference from the
      // state above.
      assign(westernHeavenModule, { lootInfos: new Map([[7, one]]), qiecuoTime: ROBBERIES_A_DAY - 1 });
    },
    'the strongest go by': () => {
      // Twice the player's power is a ratio of 2, past the 1.5 from which powerClass() gives 1,
      // the strongest class.
      const playerFightpower = 2 * Game.player.fightPower;
      // The ids 7 and 8 give the qualities 3 and 4, so getSortInfo() puts the carriage of 8 first.
      const all = [7, 8].map((playerID) => lootInfo.make({ playerID, playerName: 'Mai', quality: playerID - 4, playerFightpower }));
      assign(westernHeavenModule, { lootInfos: new Map(all.map((one) => [one.playerID, one])) });
    },
  },
};
