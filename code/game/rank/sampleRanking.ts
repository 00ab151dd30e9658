import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import type { RankRecord } from '#game/net/FeatureRecords';

/** The player stands neither on the first page nor on the last. */
const [MINE, PLACES] = [14, 25];
const FIRST_ID = 7;

const scoreAt = (place: number): number => 100_000 - 1001 * place;

function recordAt(place: number): RankRecord {
  const { id, playerName } = Game.player;
  const who = place === MINE ? { idKey: id, name: playerName } : { idKey: FIRST_ID + place - 1, name: `Lan ${place}` };
  return { type: 0, rankNo: place, ...who, u64Info1: scoreAt(place), dwData1: scoreAt(place) };
}

/** For tests and pages of samples: somebody stands in every place of whatever ranking is asked for, player 7 first. As from a server, answers come a moment later, in turn. */
export function sampleRanking(): void {
  const { rankLogic } = Logics;
  const asked: (() => void)[] = [];
  const answer = (tell: () => void): void => {
    if (asked.push(tell) === 1) Common.timMgr.setTimeout(null, () => { for (const one of asked.splice(0)) one(); }, 1);
  };
  assign(rankLogic, {
    requestRankData: (type: number, first: number, count = 10) =>
      answer(() => rankLogic.updateRankInfo(type, listOf(Math.max(0, Math.min(count, PLACES + 1 - first)), (i) => recordAt(first + i)), PLACES)),
    requestMyRank: (type: number) => answer(() => rankLogic.updateMyRankInfo(type, MINE, scoreAt(MINE), 0)),
  });
}
