import { Game } from '#game/Game';
import { ClientControlActionEnum } from './clientTexts';
import { Commands } from './Commands';

/** Longer than a slow line needs. */
const PATIENCE_MS = 3000;
/** By then a line without answers has been given up. */
const LOST_MS = 90_000;

/** The present call of `once`: the first packet that it sends tells what it asks for, and whether that is under way already. */
let sending: { first?: string; isRepeated?: boolean } | undefined;
/** Calls whose answer is under way, the oldest first. */
let open: readonly { first: string; untilMs: number; isChoice: boolean }[] = [];

/**
 * For what a button takes, buys or learns: the same request is not sent again while the answer to the first one is under way. So
 * the second of two quick presses neither pays again nor reads that there is nothing left; after the answer each press counts.
 *
 *     this.onClick(this.__btnAward, () => once(() => module.proxy.toAward(id)));
 */
export function once(ask: () => void, isChoice = false): void {
  const outer = sending;
  const call: NonNullable<typeof sending> = (sending = {});
  try {
    ask();
    if (call.first === undefined || call.isRepeated) return;
    open = [...open, { first: call.first, untilMs: performance.now() + PATIENCE_MS, isChoice }];
    sending = undefined;
    // Answers come in the order of their questions, and this one always comes.
    Game.commander.utilCommon.queryClientText(ClientControlActionEnum.TYPE_SHENGDIANMOSHI);
  } finally {
    sending = outer;
  }
}

/** The same for what he buys, takes back or takes out: what comes of it is no loot, and nothing melts it by itself. */
export function choose(ask: () => void): void {
  once(ask, true);
}

/** Something that the player has chosen is on its way. */
export const isChosenComing = (): boolean => open.some(({ isChoice, untilMs }) => isChoice && untilMs > performance.now());

/** What he had chosen when the line was lost, and the server has not answered: it may never have heard of it. */
let isChoiceLost = false;

/** For the way back: the line is lost, and with it all answers. */
export function loseAnswers(): void {
  isChoiceLost ||= open.some(({ isChoice }) => isChoice);
  open = [];
}

/** Whether something that he had chosen was lost with the line; true once. */
export function takeLostChoice(): boolean {
  const wasLost = isChoiceLost;
  isChoiceLost = false;
  return wasLost;
}

/** For the connection: whether a packet that is about to leave asks again for what is under way. */
export function isAskedAgain(bytes: Uint8Array, length: number): boolean {
  if (!sending) return false;
  if (sending.first === undefined) {
    const first = (sending.first = bytes.subarray(0, length).join());
    const now = performance.now();
    open = open.filter(({ untilMs }) => untilMs + LOST_MS > now);
    sending.isRepeated = open.some((call) => call.first === first && call.untilMs > now);
  }
  return sending.isRepeated === true;
}

/** For the connection: something has come under a command. */
export function onAnswer(command: number): void {
  if (command === Commands.MSG_CLIENTCTRLBUF) open = open.slice(1);
}
