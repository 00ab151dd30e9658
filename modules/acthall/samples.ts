import { HallEvent } from '#game/activity/ActHallLogic';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { type Course, sample, type ScreenStates } from '#game/ui/screenSamples';

const event = (): HallEvent => new HallEvent({ id: 9, name: 'Luận Kiếm 3v3', time: '00:00:00-23:59:59', uisuffix: '3v3' } as never);

/** What its screens are opened with where all are shown in turn. */
export const samples = { ActHallEnterView: sample(() => ({ data: event() })), ActHallIconView: sample(event) };

/** How else it may stand. */
export const states: ScreenStates = { ActHallView: { 'he can join none': () => void (Logics.actHallLogic.canEnter = () => false) } };

export const courses: Readonly<Record<string, Course>> = {
  'an event calls': {
    'its hour comes': ({ at }) => {
      at(12, 59.9);
      Common.evtMgr.dispatch(ModuleEvent.server_time_init);
    },
    'he goes there': ({ press }) => press('btnGo'),
    'the evening comes': ({ at }) => {
      at(21, 30);
      Common.evtMgr.dispatch(ModuleEvent.server_time_init);
    },
    'he closes its card': ({ press }) => press('ActHallEnterView.btnClose'),
    'it is nearly over': ({ at }) => {
      at(21, 59.9);
      Common.evtMgr.dispatch(ModuleEvent.server_time_init);
    },
  },
};
