/*
 * Puts the task module into chosen states so that its view can be seen in each. The entries write
 * straight into the shared module, without an answer from the server, and some set the privilege
 * level first. Fields that an entry does not name keep their earlier values.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { module } from './EyeryDayTaskModule';
import { GM_LEVEL } from './rules';
import { samplePublished } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';

/** How else they may stand. */
export const states: ScreenStates = {
  VLTaskView: {
    'none in hand': () => void assign(module, { sumnum: 20, daynum: 6, needmonster: 0 }),
    'the next one is taken in five seconds': () =>
      void assign(module, { sumnum: 20, daynum: 7, needmonster: 0, expboolnum: 0, actsAtMs: Common.timMgr.serverTime + 5000 }),
    'the tenth': () => void assign(module, { sumnum: 20, daynum: 9, needmonster: 20_011, killnum: 2, maxkill: 10, vipgetnum: 1 }),
    'the day is done': () => void assign(module, { sumnum: 20, daynum: 20, needmonster: 0 }),
    'a task in hand': () => void assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 3, maxkill: 10, vipgetnum: 0 }),
    'he has no privilege': () => {
      // The pool is filled below, but with this level the view says that it is shut.
      samplePublished({ gmlev: 0 });
      assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 3, maxkill: 10, expboolnum: 500 });
    },
    'his GM level is just enough': () => {
      samplePublished({ gmlev: GM_LEVEL });
      // With no free doubles left, canDouble holds through the level alone.
      assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 10, maxkill: 10, expboolnum: 0, freedubblenum: 0 });
    },
    'one less, and one free double left': () => {
      samplePublished({ gmlev: GM_LEVEL - 1 });
      // Here the one free double is what makes canDouble true, as the level is 2 and 3 are needed.
      assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 10, maxkill: 10, expboolnum: 1, freedubblenum: 1 });
    },
    'its monsters killed': () => void assign(module, { sumnum: 20, daynum: 4, needmonster: 20_011, killnum: 10, maxkill: 10, expboolnum: 500 }),
  },
};
