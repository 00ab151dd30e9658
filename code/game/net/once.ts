import { Game } from '#game/Game';
import { ClientControlActionEnum } from './clientTexts';
import { Commands } from './Commands';

/** Longer than a slow line needs. */
const PATIENCE_MS = 3000;

/** What the present call of `once` sends. */
let sending: string[] | undefined;
/** Calls whose answer is under way, the oldest first. */
let open: readonly { packets: readonly string[]; untilMs: number }[] = [];

/**
 * For what a button takes, buys or learns: the same request is not sent again while the answer to the first one is under way. So
 * the second of two quick presses neither pays again nor reads that there is nothing left; after the answer each press counts.
 *
 *     this.onClick(this.__btnAward, () => once(() => module.proxy.toAward(id)));
 */
export function once(ask: () => void): void {
  const outer = sending;
  const packets: string[] = (sending = []);
  try {
    ask();
    if (!packets.length) return;
    open = [...open, { packets, untilMs: performance.now() + PATIENCE_MS }];
    sending = undefined;
    // Answers come in the order of their questions, and this one always comes.
    Game.commander.utilCommon.queryClientText(ClientControlActionEnum.TYPE_SHENGDIANMOSHI);
  } finally {
    sending = outer;
  }
}

/** For the connection: whether a packet that is about to leave waits for its answer already. */
export function isAskedAgain(packet: Uint8Array): boolean {
  if (!sending) return false;
  const bytes = packet.join();
  const now = performance.now();
  open = open.filter(({ untilMs }) => untilMs > now);
  if (open.some(({ packets }) => packets.includes(bytes))) return true;
  sending.push(bytes);
  return false;
}

/** For the connection: something has come under a command. */
export function onAnswer(command: number): void {
  if (command === Commands.MSG_CLIENTCTRLBUF) open = open.slice(1);
}
