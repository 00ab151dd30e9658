import { HallEvent } from '#game/activity/ActHallLogic';
import { sample } from '#game/ui/screenSamples';

export const samples = {
  ActPriefInfoRender: sample(() => new HallEvent({ id: 9, name: 'Luận Kiếm 3v3', time: '00:00:00-23:59:59', uisuffix: '3v3' } as never)),
};
