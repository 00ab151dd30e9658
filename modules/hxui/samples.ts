/*
 * Gives example data for the window's renders and dialogs, and further states to show them in. A
 * state is a function, and calling it can do more than return data: several write looks into the
 * shared `hxModule`, and some also set the learned suits or the ridden mount. Nothing here undoes
 * that, so looks set by one state are still there when the next one is called.
 */
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { RenderData } from '#game/ui/RenderData';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { hxModule, membersOf } from './HXModule';
import { lookRecord } from './HXRecords';
import { skinunreal } from '#game/actors/actorTables';
import { type HXInfo, listedSuits } from '#game/looks/divineLooks';

const entry = (data: object): RenderData => assign(new RenderData(), { id: 1, param0: 1, data });
/** A mount whose skill its veins raise. */
const MOUNT = 130;

export const samples = {
  LookRender: sample(() => entry({ id: 102, collected: hxModule.looks, waits: true })),
  HxGroupRender: sample(() => entry({ part: 1, group: 1, ids: [102] })),
  HxSkillRender: sample(() => ({ id: 2_081_001, star: 1 })),
  HXSkillPreDialog: sample(() => ({ skill: 2_081_001, preview: 'rebirth-flameCut' })),
  HXIsUralDialog: sample(() => ({ look: 102 })),
  LingMaiDialog: sample(() => 10 * MOUNT + 1),
  LingMaiAwardDialog: sample(() => MOUNT),
};

/** How else they may stand. */
export const states: ScreenStates = {
  HuaXinView: {
    'it has grown': () => ({ data: grown() }),
    'he rides it': () => {
      Reflect.set(Logics.rideLogic, 'chosen', MOUNT);
      return { data: grown() };
    },
  },
  HXIsUralDialog: { 'it comes from another': () => ({ look: 511, before: 510 }) },
  LingMaiDialog: { 'they have grown': () => 10 * grown() + 2, 'one is at its top': () => 10 * grown() + 4 },
  LingMaiAwardDialog: { 'they have grown': grown },
  SuitView: {
    'a suit is whole': () => wholeSuit(),
    'only the second suit is whole': () => wholeSuit(1),
    'all but one of its looks are at their top': () => {
      // The order counts: the second call replaces the first look of the suit, which this one has
      // set to its top.
      wholeSuit();
      owns([{ type: membersOf(listedSuits()[0].id)[0], star: 1 }]);
    },
    'its skill is learned': () => {
      wholeSuit();
      hxModule.skillArr = [listedSuits()[0].id];
    },
  },
};

function owns(looks: readonly Partial<HXInfo>[]): void {
  const owned = Object.fromEntries(looks.map((look) => [look.type, lookRecord.make(look)]));
  // Looks given here replace those of the same type, and the others stay.
  Reflect.set(hxModule.looks, 'owned', { ...hxModule.looks.owned, ...owned });
}

/** A mount with some stars, and veins that have come to the second level of their skill. */
function grown(): number {
  // The fourth vein, at 50, is the one that 10 * 130 + 4 = 1304 opens.
  owns([{ type: MOUNT, star: 3, lingmai1: 11, lingmai2: 12, lingmai3: 14, lingmai4: 50 }]);
  return MOUNT;
}

function wholeSuit(place = 0): void {
  // A look without a row, or without a top in it, gets one star.
  owns(membersOf(listedSuits()[place].id).map((type) => ({ type, star: skinunreal.row(type)?.maxstar ?? 1 })));
}
