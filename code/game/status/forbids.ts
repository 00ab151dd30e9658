import { StatusType } from './StatusType';

/** What a status may keep an actor from. */
export interface Forbids {
  moving?: boolean;
  /** The casting lock is none of these: blink and anger skills are cast through it. */
  casting?: boolean;
  autoFight?: boolean;
  /** Gathering, and the use of items that takes a while. */
  timerBar?: boolean;
}

const everything: Forbids = { moving: true, casting: true, autoFight: true, timerBar: true };

/** By status type. Whatever is not listed forbids nothing. */
export const forbids: Readonly<Record<number, Forbids | undefined>> = {
  [StatusType.fallen]: everything,
  [StatusType.dead]: everything,
  // Who is held goes on fighting by himself afterwards, so auto-fight may begin meanwhile.
  [StatusType.stunned]: { moving: true, casting: true, timerBar: true },
  [StatusType.frozen]: { moving: true },
  [StatusType.inFight]: { timerBar: true },
};
