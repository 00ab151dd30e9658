/*
 * Gives the realm's windows sample data to be shown with: a level for each break dialog, and
 * further states made from a realm level and a task mask.
 */
import { assign } from '#engine/assign';
import { realms } from '#game/actors/actorTables';
import { samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { realmModule } from './RealmModule';

export const samples = {
  RealmSmallBreakDialog: sample(() => 5),
  RealmBigBreakDialog: sample(() => 4),
};

/**
 * Returns a function, so nothing is published until that state is wanted. In the mask 0b10 is the
 * second task alone, 0b1111 all four.
 */
const at = (realmlevel: number, moxiuMask: number) => () => samplePublished({ realmlevel, moxiuMask });

/** How else they may stand. */
export const states: ScreenStates = {
  ReamlView1: {
    'a mortal who has handed in his second task': at(0, 0b10),
    'before a tribulation': at(3, 0b1111),
    'in the middle of a realm': at(7, 0),
    'the last realm': () => at(realms.ids().at(-1)!, 0)(),
  },
  RealmOpenview: { 'more comes than it has room for': () => void assign(realmModule, { curLev: 4 }) },
  RealmSmallBreakDialog: { 'its last stage': () => 6 },
};
