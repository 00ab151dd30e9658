import { sample } from '#game/ui/screenSamples';
import type { EventOfDay } from './FlySwordFly';

export const samples = {
  FlySwordAwardDialog: sample(() => ({ eventH: 13, beforeH: 10 })),
  FlySwordTaskRender: sample((): EventOfDay => ({
    height: 25,
    row: { id: 3, eventtype: 2, eventname: 'Sáu tầng gió', eventreward: '5*880', eventdesc: '', linkid: '' },
    progress: 2,
    isTaken: false,
  })),
  FlySwordVillaRender: sample(() => ({ page: 0, chosen: 0, choose() {} })),
};
