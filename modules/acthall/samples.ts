import { HallEvent } from '#game/activity/ActHallLogic';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const event = (): HallEvent => new HallEvent({ id: 9, name: 'Luận Kiếm 3v3', time: '00:00:00-23:59:59', uisuffix: '3v3' } as never);

/** What its screens are opened with where all are shown in turn. */
export const samples = { ActHallEnterView: sample(() => ({ data: event() })), ActHallIconView: sample(event) };

/** How else it may stand. */
export const states: ScreenStates = { ActHallView: { 'he can join none': () => void (Logics.actHallLogic.canEnter = () => false) } };
