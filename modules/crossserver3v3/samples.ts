import { assign } from '#engine/assign';
import { HallEvent } from '#game/activity/ActHallLogic';
import { Common } from '#game/Common';
import { samplePublished } from '#game/ui/sampleRole';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { type Course, type CourseWorld, sample, type ScreenStates } from '#game/ui/screenSamples';
import { crossserver3v3Module as module } from './Crossserver3v3Module';
import { BattlePhase, type Crossserver3v3Info, writeCamps } from './Crossserver3v3Records';
import { pointsFor, starts } from './rules';

const fighter = { playerId: 7, campId: 1, name: 'Mộc Thanh Y', profession: 22, score: 250, headunreal: 0, headframeunreal: 0 };

export const samples = {
  Crossserver3v3RoleRender: sample(() => fighter),
  Crossserver3v3TopTips: sample(() => ({ endTime: Infinity })),
};

/** He fights in the second camp, beside somebody with more points. */
function meet(): readonly Crossserver3v3Info[] {
  const campInfoArrs = [
    fighter,
    { ...fighter, playerId: 8, name: 'Diệp Cô Tinh', profession: 11, score: 700 },
    { ...fighter, playerId: Game.player.id, campId: 2, name: 'Tần Nhược Lan', score: 90 },
    { ...fighter, playerId: 9, campId: 2, name: 'Lạc Vân Hàn', score: 1300 },
  ];
  samplePublished({ crossserver3v3Camp: new Map(campInfoArrs.map(({ playerId, campId }) => [playerId, campId])) });
  assign(module, { campInfoArrs });
  return campInfoArrs;
}

function end(isWin: boolean, mvpId: number): void {
  const crossserver3v3Kill = new Map(meet().map(({ playerId }, i) => [playerId, i + 1]));
  assign(module, { crossserver3v3Kill, dayTimes: 3, resultData: { isWin, mvpId, num: pointsFor(isWin, mvpId === Game.player.id) } });
}

/** How else they may stand. */
export const states: ScreenStates = {
  Crossserver3v3RoleRender: {
    'he has brought nobody down': () => {
      assign(module, { crossserver3v3Kill: new Map([[fighter.playerId, 0]]) });
      return fighter;
    },
  },
  BattleShowDialog: {
    'both camps have come': () => {
      meet();
      module.endBattleShow = Common.timMgr.serverTime + 4500;
    },
  },
  Crossserver3v3Dialog: {
    'it is open': () => {
      const { actHallLogic } = Logics;
      actHallLogic.actDataMap = { 9: new HallEvent({ ...actHallLogic.actDataMap[9]!.config, time: '11:50:00-12:14:05' }) };
    },
  },
  Crossserver3v3ResultDialog: {
    'he was the best of the winners': () => end(true, Game.player.id),
    'his camp has lost to somebody': () => end(false, 8),
    'the day has no more prizes': () => {
      end(true, 9);
      module.dayTimes = 7;
    },
  },
  Crossserver3v3TopTips: {
    'his camp leads': () => {
      meet();
      Reflect.set(module, 'counted', [2, 5]);
      return { endTime: Common.timMgr.serverTime + 95_000 };
    },
  },
  Crossserver3v3UpDialog: { 'he has risen': () => void assign(module, { integral: 300, hasRisen: true }) },
};

const ENEMY = 7;

/** Both camps stand on the map; the server tells from when on they fight. */
function begin({ own, meet, carry, later, stand }: CourseWorld): void {
  stand(starts[1].column, starts[1].row);
  meet(ENEMY);
  carry(ENEMY, StatusType.lives, 3);
  module._onSynchroState(BattlePhase.show, later(6));
  module.onCamps(writeCamps([{ ...fighter, playerId: own }, { ...fighter, playerId: ENEMY, campId: 2 }]));
  carry(own, StatusType.countdown, 0, 6000);
}

export const courses: Readonly<Record<string, Course>> = {
  'a battle': {
    'he waits for it': ({ at, later }) => {
      at(13, 5);
      module.onMatching(0, later(0));
    },
    'he comes': ({ enter }) => enter(MapIdConst.CROSSSERVER3V3),
    'he wants to fly away': () => Logics.mapLogic.requestTransfer(MapIdConst.MAINCITY_MAPID, 100, 100),
    'both camps have come': begin,
    'the fight begins': ({ later }) => module._onSynchroState(BattlePhase.fight, later(180)),
    'somebody falls': ({ carry }) => {
      carry(ENEMY, StatusType.lives, 2);
      module.onScores(1, 0);
    },
    'he falls': ({ own, carry }) => carry(own, StatusType.dead),
    'he gets up': ({ own, drop }) => drop(own, StatusType.dead),
    'the others have nobody left': () => module._onWin(),
    'his camp has won by somebody else, and he has risen by it': ({ own }) => {
      module.onResult(1, ENEMY, `${own}>2>${ENEMY}>1`);
      module.onInfo({ points: 300, gradeMask: 0, suit: 1 });
      module.onDay({ battles: 1, wins: 1, mask: 0 });
    },
    'his time there is over': () => {},
    'he is in town again': ({ enter }) => enter(MapIdConst.MAINCITY_MAPID),
  },
  'one after the other': {
    'he comes back in the midst of a battle': (world) => {
      world.at(13, 5);
      module._onSynchroState(BattlePhase.fight, world.later(100));
      world.enter(MapIdConst.CROSSSERVER3V3);
      module.onCamps(writeCamps([{ ...fighter, playerId: ENEMY }, { ...fighter, playerId: world.own, campId: 2 }]));
      module.onScores(2, 1);
    },
    'somebody comes near': ({ meet, carry }) => {
      meet(ENEMY);
      carry(ENEMY, StatusType.lives, 1);
      Common.evtMgr.dispatch(ModuleEvent.player_walking);
    },
    'he has lost': () => module.onResult(1, ENEMY, `${ENEMY}>3`),
    'he wants the next one': ({ press }) => press('btnAgain'),
    'he is in town again': ({ enter }) => enter(MapIdConst.MAINCITY_MAPID),
    'he has to wait': ({ later }) => {
      module.onMatching(later(10), 0);
      module.match();
    },
    'he need not wait any more': () => module.match(),
  },
};
