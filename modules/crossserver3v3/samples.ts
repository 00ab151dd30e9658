/*
 * Fills the arena's windows with made-up fighters, so that they can be shown without a battle.
 * samples holds the plain data of two parts, and states sets up further situations by writing into
 * the shared module before a window is drawn. meet lays out the two camps, and end builds a
 * finished battle on top of it.
 */
import { assign } from '#engine/assign';
import { HallEvent } from '#game/activity/ActHallLogic';
import { Common } from '#game/Common';
import { samplePublished } from '#game/ui/sampleRole';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { crossserver3v3Module as module } from './Crossserver3v3Module';
import type { Crossserver3v3Info } from './Crossserver3v3Records';
import { pointsFor } from './rules';

const fighter = { playerId: 7, campId: 1, name: 'Mộc Thanh Y', profession: 22, score: 250, headunreal: 0, headframeunreal: 0 };

export const samples = {
  Crossserver3v3RoleRender: sample(() => fighter),
  Crossserver3v3TopTips: sample(() => ({ endTime: Infinity })),
};

/** He fights in the second camp, beside somebody with more points. */
function meet(): readonly Crossserver3v3Info[] {
  // The player stands in camp 2 with 90 points beside one with 1300, so his own row differs
  // clearly from the best.
  const campInfoArrs = [
    fighter,
    { ...fighter, playerId: 8, name: 'Diệp Cô Tinh', profession: 11, score: 700 },
    { ...fighter, playerId: Game.player.id, campId: 2, name: 'Tần Nhược Lan', score: 90 },
    { ...fighter, playerId: 9, campId: 2, name: 'Lạc Vân Hàn', score: 1300 },
  ];
  samplePublished({ crossserver3v3Camp: new Map(campInfoArrs.map(({ playerId, campId }) => [playerId, campId])) });
  assign(module, { campInfoArrs });
  return campInfoArrs;
}

function end(isWin: boolean, mvpId: number): void {
  // Kills are 1 to 4 in the order of the list.
  const crossserver3v3Kill = new Map(meet().map(({ playerId }, i) => [playerId, i + 1]));
  assign(module, { crossserver3v3Kill, dayTimes: 3, resultData: { isWin, mvpId, num: pointsFor(isWin, mvpId === Game.player.id) } });
}

/** How else they may stand. */
export const states: ScreenStates = {
  Crossserver3v3RoleRender: {
    'he has brought nobody down': () => {
      assign(module, { crossserver3v3Kill: new Map([[fighter.playerId, 0]]) });
      return fighter;
    },
  },
  BattleShowDialog: {
    'both camps have come': () => {
      meet();
      module.endBattleShow = Common.timMgr.serverTime + 4500;
    },
  },
  Crossserver3v3Dialog: {
    'it is open': () => {
      const { actHallLogic } = Logics;
      actHallLogic.actDataMap = { 9: new HallEvent({ ...actHallLogic.actDataMap[9]!.config, time: '11:50:00-12:14:05' }) };
    },
  },
  Crossserver3v3ResultDialog: {
    'he was the best of the winners': () => end(true, Game.player.id),
    'his camp has lost to somebody': () => end(false, 8),
    'the day has no more prizes': () => {
      end(true, 9);
      // Set after end, which writes 3. Seven is past the six battles that bring prizes.
      module.dayTimes = 7;
    },
  },
  Crossserver3v3TopTips: {
    'his camp leads': () => {
      meet();
      // Kills of camp 1 and camp 2; the player is in the second, so his side leads 5 to 2.
      Reflect.set(module, 'counted', [2, 5]);
      return { endTime: Common.timMgr.serverTime + 95_000 };
    },
  },
  Crossserver3v3UpDialog: { 'he has risen': () => void assign(module, { integral: 300, hasRisen: true }) },
};

