import { GainKind } from '#game/activity/activityKinds';
import { content, ONCE } from '#game/activity/contentTypes';
import { counts, skip, until } from '#game/activity/words';
import { Common } from '#game/Common';
import { numbers } from '#game/data/numbers';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { BwStrikeStringTable } from './BwStrikeStringTable';

/** Content type of the targets that open with the server's days: each is one card. */
export const StrikeContent = { cards: numbers.firstWeek.content + 1 } as const;

const STRIKE = 296;

interface Card {
  /** From this day of the server on. */
  condition1?: string;
  /** What is asked for. */
  openvalue?: string;
}

/** Why a card cannot be taken yet. */
export function cardRefusal({ condition1, openvalue }: Card, day: number, isMet: (condition: number) => boolean): string | undefined {
  return day < Number(condition1) ? BwStrikeStringTable.notYet : isMet(Number(openvalue)) ? undefined : BwStrikeStringTable.notReached;
}

content(StrikeContent.cards, {
  activities: [STRIKE],
  read: [skip, skip, counts(), skip, until()],
  row: {
    limit: ONCE,
    offer: (row) => ({
      // What it brings may join what the player has: the server knows whether it fits.
      cells: 1, refusal: cardRefusal(row, Common.timMgr.openServerDay, (id) => Logics.commonLogic.isCompeletVL(id)),
      send: () => Game.commander.msgAction.toGain(row.maindata.actionid, row.maindata.id, row.index, GainKind.gain, 1),
    }),
  },
});
