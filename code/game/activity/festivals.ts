/*
 * Content types of the festivals get their numbers here, along with the request that their claims
 * share. Gifts for summons serve several activities: one of them, DIVINITY, asks, hears and claims
 * by messages of its own, while the others use the common query. Holy land rows merely pick the
 * part of their item text that belongs to the current season.
 */
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { content } from './contentTypes';
import { mask, num, skip, window } from './words';

/** Content types of single festivals. */
export const FestivalContent = { planting: 200, tree: 201, board: 202, summons: 203, celebration: 204, bosses: 205, holyLand: 206 } as const;

/** Asks for what a row brings, or does what it is about: `kind` tells the server which. */
export const askFestival = ({ actionid, id }: CommonActivityMainData, index: number, kind: number, count = 1): void =>
  Game.commander.msgAction.toGain(actionid, id, index, kind, count);

// ---- Gifts for so many summons

const DIVINITY = 618;
const Divinity = { state: 5, take: 6 } as const;

content<{ turnTimes: number; openType: number; skinType: number; toGetAward(index: number): void }>(FestivalContent.summons, {
  activities: [DIVINITY],
  state: ({ actionid }) => ({
    turnTimes: 0,
    openType: 0,
    skinType: 0,
    toGetAward: (index) => Game.commander.msgAction.divinityActAction(actionid, Divinity.take, index),
  }),
  // Both ways must stay in step with `hears` and `read`, which part at the same id.
  ask({ id, actionid }) {
    if (id === DIVINITY) Game.commander.msgAction.divinityActAction(actionid, Divinity.state);
    else Game.commander.msgAction.toQueryCommonActInfo(actionid, id);
  },
  hears: (take, { id }) => void (id === DIVINITY && Common.evtMgr.listen(ModuleEvent.divinityactbuymsginfo, null, (text: string) => take(text.split('|')))),
  // The first field of an answer chooses its form: "5|12|..." sets turnTimes to 12. The others
  // have a single form and skip that field.
  read: ({ id }) =>
    id === DIVINITY
      ? { [Divinity.state]: [num('turnTimes'), mask(), num('openType'), num('skinType'), window()] }
      : [skip, num('turnTimes'), mask(), num('openType'), window()],
  // The shared counter is for the other activities, so DIVINITY's turns must not overwrite it.
  told: ({ id, turnTimes }) => void (id !== DIVINITY && (Logics.commonLogic.shengshouTurnTimes = turnTimes)),
  row: {
    value: ({ maindata }) => maindata.turnTimes,
    // An empty offer adds no way of sending of its own.
    offer: ({ index, maindata }) => (maindata.id === DIVINITY ? { send: () => maindata.toGetAward(index) } : {}),
  },
});

// ---- Items that follow the season of the holy land

content(FestivalContent.holyLand, {
  row: { pick: (text) => (text.includes('|') ? (text.split('|')[(Logics.commonLogic.holyLandOpenIndex || 1) - 1] ?? '') : text) },
});
