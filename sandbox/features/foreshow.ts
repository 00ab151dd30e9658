/*
 * Gives the award of a function once it has opened, and lists which entries the player has taken.
 * The marks live in his memory and are set only after the award is in the bag.
 */
import { Commands } from '#game/net/Commands';
import { int64 } from '#game/net/record';
import { awardWords, FunOpenAct, isSet, set } from '#modules/foreshow/FunOpenRecords';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { closedReason } from '../server/functions';
import { asks, byAct } from '../server/requests';

/** Awards for functions that have opened, each once. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_FUNOPEN]: byAct({
      [FunOpenAct.query]: (player) => player.send(Commands.MSG_FUNOPEN, awardWords, taken(player), FunOpenAct.query),
      [FunOpenAct.award]: asks(int64, award),
    }),
  },
};

const taken = (player: Player): number[] => player.memory('foreshow', () => ({ words: [] as number[] })).words;

function award(player: Player, entry: number): void {
  const preview = player.world.rows<{ disid: number; award1: string }>('openreward')[entry];
  if (!preview) return;
  // A reason is a text for the player; without one the function is open.
  const reason = closedReason(player, preview.disid);
  if (reason) return player.tip(reason);
  if (isSet(taken(player), entry)) return player.tip('Đã nhận quà này');
  // The award is written as type and amount around a star: "5*10" gives ten of item 5.
  const [type, amount] = preview.award1.split('*').map(Number);
  if (!player.bag.give(type, amount)) return player.tip('Ba lô đã đầy');
  // Marked only after the bag took the award, so a full bag leaves the entry open for another try.
  set(taken(player), entry);
  player.send(Commands.MSG_FUNOPEN, int64, entry, FunOpenAct.award);
}
