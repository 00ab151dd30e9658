/*
 * Sample data for the screens of the notice: an event that lasts all day, and a state in which
 * `canEnter` refuses every event, so the dialog offers the day's list.
 */
import { HallEvent } from '#game/activity/ActHallLogic';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  ActPriefInfoRender: sample(() => new HallEvent({ id: 9, name: 'Luận Kiếm 3v3', time: '00:00:00-23:59:59', uisuffix: '3v3' } as never)),
};

/** How else it may stand. */
export const states: ScreenStates = { ActPriefInfoDialog: { 'he can join none': () => void (Logics.actHallLogic.canEnter = () => false) } };
