import { assign } from '#engine/assign';
import { tellEnd } from '#game/arena/FightMap';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { type Course, sample, type ScreenStates } from '#game/ui/screenSamples';
import { type Champion, singleCrossModule as module } from './SingleCrossBattleModule';

const champion = (season: number, playerId: number, name: string, score: number): [number, Champion] => [season, { season, playerId, name, score }];

export const samples = {
  SingleCrossBattleResultDialog: sample(() => true),
  SingleCrossFameRender: sample(() => champion(2, 7, 'Mộc Thanh Y', 2140)[1]),
};

/** How else they may stand. */
export const states: ScreenStates = {
  SingleCrossBattleResultDialog: {
    'on the battlefield': () => {
      Reflect.set(module.fight, 'isIn', true);
      return true;
    },
    'lost': () => {
      assign(module, { lastScoreChangeValue: -15 });
      return false;
    },
    'in the highest grade': () => {
      assign(module, { seasonScore: 99_000, lastScoreChangeValue: 20 });
      return true;
    },
  },
  SingleCrossFameView: {
    'after two seasons': () => {
      assign(module, { champions: new Map([champion(1, 7, 'Lan', 2140), champion(2, 8, 'Mai', 2260)]), lastTop: [7, 8] });
      const { profileLogic } = Logics;
      assign(profileLogic, { otherPlayerBaseInfo: { 7: { szName: 'Lan' }, 8: { szName: 'Mai' } } as never });
    },
  },
};

export const courses: Readonly<Record<string, Course>> = {
  'a duel': {
    'he looks for somebody': ({ at }) => {
      at(12, 5);
      module.onAwardFirstprize(1200, 0, 0, 0);
      module.onAwardDayprzie(0, 0, 0, 3);
      module.match();
    },
    'he waits': ({ later }) => module.onQueryState(0, later(0)),
    'somebody is found': () => module.onMatchedPlayerInfo(1450, 21, 'Lan'),
    'they stand before each other': ({ enter, meet, later }) => {
      module.updataRoleInfo(-1);
      tellEnd(later(300));
      enter(MapIdConst.SINGLE_CROSSBATTLE_MAP);
      meet(7);
    },
    'he has won': () => {
      module.onAwardFirstprize(1225, 1, 0, 0);
      module.onResult(true);
    },
    'his time there is over': () => {},
    'he is in town again': ({ enter }) => enter(MapIdConst.MAINCITY_MAPID),
    'the next one comes too early': () => module.match(),
  },
  'the champions of nine seasons': {
    'the last five are told': () => {
      module.season = 10;
      module.onRankFamedData([9, 8, 7, 6, 5].map((season) => `${season}>${season}>Lan>2140`).join('<'));
    },
    'the others, too': () => module.onRankFamedData([4, 3, 2, 1].map((season) => `${season}>${season}>Mai>2260`).join('<')),
  },
};
