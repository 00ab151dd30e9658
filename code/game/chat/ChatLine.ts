import type { chatLine } from '#game/net/ChatRecords';
import type { ValueOf } from '#game/net/record';

/** One line of the chat, said by a player or by the game itself. */
export interface ChatLine extends Omit<ValueOf<typeof chatLine>, 'message'> {
  text: string;
  /** News of its channel may also run across the screen. */
  needMarqueeText: boolean;
}

/** Bits of `sendFlag`. */
export const SendFlag = { filtered: 1, linked: 2 } as const;

/** Who speaks where no player does. */
export const SYSTEM = 'SYSTEM';
