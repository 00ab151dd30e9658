/*
 * Supplies made-up data for showing the mine's screens without a server. `samples` gives single
 * renders their data, while `states` puts whole dialogs into a situation by writing into the
 * shared `temporalMineLogic`. Each state sets just the fields it names, so the others stay as they
 * were before.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { readMine, type TemporalMineSlotInfo } from './rules';
import { temporalMineLogic } from './TemporalMineLogic';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

export const samples = {
  TemporalMineRender: sample(() => ({ info: undefined })),
  TemporalMineQualityRender: sample(() => 3),
  TemporalMineLootRender: sample(() => call),
  TemporalMineLogRender: sample(() => ({ time: Date.UTC(2026, 2, 1), kind: 3, playerName: 'Mộc Thanh Y', quality: 4, amount: 50_000 })),
};

/** The server has told the player so. */
function known(state: Partial<typeof temporalMineLogic>): void {
  assign(temporalMineLogic, state);
  // Writing the fields directly goes past the logic's own handlers, so the dots have to be counted
  // again here.
  temporalMineLogic.dots.count();
}

/**
 * `samples` reads this inside an arrow function, which must not run before this line has.
 */
const call = { id: 31, playerID: 7, playerName: 'Mộc Thanh Y', quality: 3, looterName: 'Lan', looterFightpower: 13_000 };
/**
 * The owner's id decides the case: the player's own id makes it his robbed ore, another id a call
 * for help.
 */
const robbed = (id: number, playerID: number): void => known({ helpInfos: [{ ...call, id, playerID }] });

/** The player has an ore: `secondsLeft` until it is dug. */
function digs(secondsLeft: number, ore: Partial<TemporalMineSlotInfo> = {}): void {
  const startTime = Common.timMgr.serverTime;
  // The closing "-" matters: it makes the empty tenth field, and with nine `readMine` would return
  // no record.
  const [shape] = readMine('slot', '0-Mai-3-1-0-0-0-2-0-');
  // `ore` is spread last, so it overrides the rest. With 400 seconds left the stamp lies 400,000
  // ms ahead. At 0 `isDigging` is still 1, and the logic counts the ore as done because no time is
  // left.
  const myOre = { ...shape, playerID: Game.player.id, completeTimeLeft: secondsLeft, completeTimeStamp: startTime + 1000 * secondsLeft, startTime, ...ore };
  known({ myOre, oreSlots: [myOre, { ...shape, playerID: 7, playerName: 'Lan', quality: 2, isDigging: 0 }] });
}

/**
 * One entry for each kind of `MineLog`: the first three are dug, looted and was looted, the last
 * three concern winning back and helping.
 */
const logs = [1, 2, 3, 4, 5, 6].map((kind) => ({ time: Date.UTC(2026, 2, kind), kind, playerName: 'Lan', quality: 3, amount: 1000 * kind }));

/** How else they may stand. */
export const states: ScreenStates = {
  TemporalMineDialog: {
    'he digs': () => digs(400),
    'his ore is dug': () => digs(0, { times: 1 }),
    'he can do no more today': () => known({ digTimes: 0, lootTimes: 0, helpTimes: 0 }),
  },
  TemporalMineResultDialog: {
    'all is his': () => digs(0),
    'somebody has robbed it': () => digs(0, { looterID: 7, looterName: 'Lan' }),
  },
  TemporalMineQualityDialog: {
    'he can dig no more today': () => known({ digTimes: 0 }),
    'he can look for no other one today': () => known({ refreshTimes: 0 }),
  },
  TemporalMineLogDialog: { 'he dug and robbed': () => known({ logInfos: logs.slice(0, 3) }), 'friends have helped': () => known({ logInfos: logs.slice(3) }) },
  TemporalMineLootDialog: { 'he was robbed': () => robbed(31, Game.player.id), 'another one was robbed': () => robbed(32, 7) },
};
