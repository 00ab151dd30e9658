import { Common } from '#game/Common';
import { samplePublished } from '#game/ui/sampleRole';
import { MapIdConst } from '#game/map/MapIdConst';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { StatusType } from '#game/status/StatusType';
import type { Course, ScreenStates } from '#game/ui/screenSamples';
import { campWarfareModule as module } from './CampWarfareModule';
import { CampState } from './rules';

/** The camps fight, and these lead. */
function fight(state: number, secondsLeft: number): void {
  const { event } = module;
  Reflect.set(event, 'told', { state, endsAtMs: Common.timMgr.serverTime + 1000 * secondsLeft + 500, points: 0, taken: 0 });
  const best = ['Mộc Thanh Y', 'Diệp Cô Tinh', 'Lạc Vân Hàn'].map((name, i) => ({ id: 1 + i, name, score: 900 - 100 * i, rank: 1 + i }));
  Reflect.set(event, 'tables', new Map([['best', best]]));
}

/** How else they may stand. */
export const states: ScreenStates = {
  CampWarfareView: {
    'they fight, and he has swept the field': () => {
      fight(CampState.first, 500);
      samplePublished({ abattoirSweepTimes: 1 });
    },
  },
  CampWarfareTopTimeView: {
    'the first part': () => fight(CampState.first, 754),
    'the pause': () => fight(CampState.pause, 9),
    'soon the best are told': () => fight(CampState.last, 184),
    'the best are told': () => fight(CampState.last, 178),
  },
};

const RIVAL = 7;

export const courses: Readonly<Record<string, Course>> = {
  'a war of the camps': {
    'it begins': ({ at, later }) => {
      at(14, 0);
      module.onQueryState({ state: CampState.first, endsAt: later(900) });
    },
    'he comes, and belongs to a camp': ({ enter }) => {
      enter(MapIdConst.CAMPWARFARE_MAP);
      module.onQueryScore({ camp: 2, merit: 0, silver: 0 });
    },
    'he has won points': ({ own }) => {
      module.onQueryScore({ camp: 2, merit: 30, silver: 900 });
      Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFOMINE, 'Vân', 350, 2, own);
    },
    'he takes what they bring': () => module.event.claim(),
    'he looks for somebody who is not there, for himself, and for a rival': ({ meet, own }) => {
      for (const id of [99, own, RIVAL]) {
        if (id === RIVAL) meet(RIVAL, { score: 3001 });
        module.event.form.pick!({ id, name: 'Lan', score: 300, rank: 3 });
      }
    },
    'he falls': ({ own, carry }) => carry(own, StatusType.dead),
    'he gets up': ({ own, drop }) => drop(own, StatusType.dead),
    'a pause': ({ later }) => module.onQueryState({ state: CampState.pause, endsAt: later(10) }),
    'the best are named': ({ later, own }) => {
      module.onQueryTopId([{ id: RIVAL, name: 'Lan', score: 900 }, { id: own, name: 'Vân', score: 350 }, { id: 0, name: '', score: 0 }]);
      module.onQueryState({ state: CampState.last, endsAt: later(890) });
    },
    'it ends': () => module.onSettlement(),
    'he is in town again': ({ enter }) => enter(MapIdConst.MAINCITY_MAPID),
  },
};
