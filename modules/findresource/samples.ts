/*
 * Supplies data with which the feature's screens can be drawn without a server. Each state first
 * writes into the shared module what an answer would have brought, then returns the data of the
 * screen; the state stays in the module until another one overwrites it.
 */
import { assign } from '#engine/assign';
import { samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { findResourceModule } from './FindResourceModule';
import { missedRows } from './missed';

/** Bounties cost nothing, dreams a ticket. */
const [BOUNTIES, DREAMS, MORE_DREAMS, THIRD, FOURTH] = [2, 11, 12, 13, 14];
/**
 * For ids that the table is known to have; another would give undefined.
 */
const one = (id: number) => missedRows.row(id)!;
const row = { id: DREAMS, name: 'Vào Mộng', item: '960000010*1', yb: 20, needitem: 980000207 };
/**
 * Way 2 is the paid one, for twice the prize.
 */
export const samples = { FindResourceRender: sample(() => row), FindResourceBuyDialog: sample(() => ({ row, way: 2 })) };

/** What the player left undone, and what each dream would have brought. */
function miss(): void {
  samplePublished({ sjsl_awardNumByType: { 1: 14, 2: 17, 3: 21, 4: 26 } });
  const activityInfos = {
    [BOUNTIES]: { uncompleteTimes: 4, hasGain: 1 },
    [DREAMS]: { uncompleteTimes: 6, hasGain: 0 },
    [MORE_DREAMS]: { uncompleteTimes: 0, hasGain: 3 },
    [THIRD]: { uncompleteTimes: 1, hasGain: 0 },
    [FOURTH]: { uncompleteTimes: 2, hasGain: 0 },
  };
  // The field is private, hence the detour. The whole record is replaced, so kinds not listed read
  // as nothing left.
  Reflect.set(findResourceModule, 'activityInfos', activityInfos);
}

/** How else they may stand. */
export const states: ScreenStates = {
  FindResourceRender: {
    'he missed some dreams': () => {
      // Must come before the row is drawn, since the renderer asks the module for the times left.
      miss();
      return one(DREAMS);
    },
    'among them some of the third line': () => {
      miss();
      return one(THIRD);
    },
  },
  FindResourceBuyDialog: {
    'he missed some dreams': () => {
      miss();
      return { row: one(DREAMS), way: 2 };
    },
    'he missed some bounties': () => {
      miss();
      return { row: one(BOUNTIES), way: 2 };
    },
  },
  FindResourceExpView: { 'he was away for some hours': () => void assign(findResourceModule, { outLineTime: 7 * 3600 + 754 }) },
  FindResourceView: {
    'he missed several things': miss,
    'he missed nothing': () => void Reflect.set(findResourceModule, 'activityInfos', {}),
  },
};
