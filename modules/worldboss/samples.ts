import { Common } from '#game/Common';
import { MapIdConst } from '#game/map/MapIdConst';
import { FightBossNotify } from '#game/net/FightBossNotify';
import type { Course, ScreenStates } from '#game/ui/screenSamples';
import { worldBossModule } from './WorldBossModule';

const OVER = 4;

/** How else they may stand. */
export const states: ScreenStates = {
  WorldBossView: { 'he has fallen today': () => void Object.assign(worldBossModule.event, { told: { state: OVER, endsAtMs: 0, points: 0, taken: 0 } }) },
};

const GREAT = 3_230_004;

export const courses: Readonly<Record<string, Course>> = {
  'the world boss': {
    'it opens': ({ at, later }) => {
      at(20, 30);
      worldBossModule.updateBossState(2, later(900));
    },
    'he comes': ({ enter }) => enter(MapIdConst.WODLRBOSS_MAP),
    'the guards stand': () => {
      worldBossModule.updateAllBossState(`1-1|2-1|3-0|${GREAT}-2`);
      worldBossModule.updateBlood({ type: GREAT, life: 900_000, maxLife: 1_000_000 });
    },
    'he has done something': ({ own }) => {
      worldBossModule.event.setPoints(300, 0);
      Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFO, 'Lan', 1000, 1, 7, GREAT);
      Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFO, 'Mai', 999, 2, 8, GREAT);
      Common.evtMgr.dispatch(FightBossNotify.DAMAGERANKINFOMINE, 'Vân', 5400, 2, own);
    },
    'the guards have fallen': () => worldBossModule.updateAllBossState(`1-0|2-0|3-0|${GREAT}-1`),
    'he goes there': ({ press }) => press('btnGoal'),
    'it has fallen': ({ later }) => {
      worldBossModule.updateBossResult(5400, 2);
      worldBossModule.updateBossState(OVER, later(0));
    },
    'he wants to go there again': () => worldBossModule.event.enter(),
  },
};
