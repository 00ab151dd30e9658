import { assign } from '#engine/assign';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { isAnswerOf } from './ActionId';
import { Commands } from './Commands';
import { HEADER_LENGTH } from './protocol';

/** Where a request is answered, if not only as all are: another command, a generic action or a text, or `UNANSWERED`. */
type Answer = number | { readonly action: number };

/** A press of the player, while it asks. */
interface Press {
  answer?: Answer;
  /** The types of items that the player chooses by it, none where they are not known. */
  brings?: readonly number[];
  /** It is pressed many times in a row. */
  grows?: boolean;
  /** Whether it asks for something new: its first packet tells. */
  isNew?: boolean;
}

let present: Press | undefined;

/** For a request that nothing answers. */
export const UNANSWERED = 0;

/**
 * For what a button takes, buys or learns: the same request does not leave again before the server has answered it. So the second of two
 * quick presses neither pays again nor reads that there is nothing left; after the answer each press counts. Where the first one has cost him
 * something, a second one within a quarter of a second is still the first, however quick the answer, and whatever lies under his finger by then.
 *
 *     this.onClick(this.__btnAward, () => once(() => module.proxy.toAward(id)));
 *
 * The answer is what comes next under the command of the request; of a generic one under its action, or as a text. Where a feature is
 * answered otherwise, its line says so: `once(() => this.ask(Commands.MSG_GANG, MarketAct.sell, id), Commands.MSG_ITEM)`.
 */
export function once(ask: () => void, answer = present?.answer): void {
  during({ answer }, ask);
}

/** The same for what grows by many presses: each counts as soon as the one before is answered. */
export function grow(ask: () => void): void {
  during({ grows: true }, ask);
}

/**
 * The same for what the player buys, takes back or takes out: what comes of it is no loot, and nothing melts it by itself. `brings`: its item
 * types, where they are known; else all that comes until shortly after the answer is taken for it.
 */
export function choose(ask: () => void, brings = present?.brings ?? [], answer = present?.answer): void {
  during({ brings, answer }, ask);
}

function during(press: Press, ask: () => void): void {
  // What is asked within a press belongs to it.
  if (present) {
    assign(present, press);
    return ask();
  }
  present = press;
  try {
    ask();
  } finally {
    present = undefined;
  }
}

/** What the role does on its own for a press, as riding to where he wants to ask something, is not what is asked there: nothing answers it. */
export function apart(act: () => void): void {
  const press = present;
  present = undefined;
  try {
    act();
  } finally {
    present = press;
  }
}

// ---- What has been asked

/** What has been heard of a press: so long the same one rests, and so long what was chosen by it may still come. */
const times = {
  /** A slow line needs less than that to answer, and one that hangs is given up by then. */
  nothing: { restMs: 8000, comesMs: 90_000 },
  /** What may be all there is of an answer. The second of two quick presses is still the first one. */
  sign: { restMs: 1000, comesMs: 8000 },
  answer: { restMs: 0, comesMs: 2000 },
} as const;

/** A finger that trembles, or a mouse that clicks double, presses again within this time. */
const TREMBLES_MS = 250;

/** A press whose request has left. */
interface Asked extends Press {
  readonly request: string;
  readonly command: number;
  /** Of a generic request. */
  readonly action: number;
  readonly askedMs: number;
  /** Tells one press from the next: what a press has begun may go on asking. */
  readonly pressedAtMs: number;
  /** Money or a thing of his has gone since. */
  hasCost: boolean;
  heard: keyof typeof times;
  /** When the player has pressed, or the answer came. */
  sinceMs: number;
}

/** The oldest first: so they are answered. */
let asked: readonly Asked[] = [];

const isWithin = (ms: number, { sinceMs }: Asked): boolean => performance.now() < sinceMs + ms;
const rests = (press: Asked): boolean => isWithin(times[press.heard].restMs, press);
const mayCome = (press: Asked): boolean => press.brings !== undefined && isWithin(times[press.heard].comesMs, press);
const isFresh = ({ askedMs }: Asked): boolean => performance.now() < askedMs + TREMBLES_MS;
const isOpen = (press: Asked): boolean => rests(press) || mayCome(press) || isFresh(press);

export const unheard = (): readonly Asked[] => asked.filter(({ heard }) => heard === 'nothing');

/** Whether an item of a type may be what the player has chosen, also on a line that hangs for long. */
export const isChosenComing = (type: number): boolean =>
  asked.some((press) => mayCome(press) && (press.brings!.length ? press.brings!.includes(type) : isWithin(times.sign.comesMs, press)));

// ---- What leaves

const WAIT = 'Máy chủ chưa trả lời xong, xin chờ một chút';
const SILENCE = 'Máy chủ không trả lời, xin thử lại';

/** For the connection: lets a packet leave, unless its press only repeats one that rests. */
export function letOut(packet: Uint8Array): boolean {
  return present ? (present.isNew ??= begin(present, packet)) : true;
}

function begin(press: Press, packet: Uint8Array): boolean {
  const request = packet.join();
  const earlier = asked.find((one) => one.request === request && rests(one));
  if (earlier) {
    // Who presses again so late means it.
    if (!isWithin(times.sign.restMs, earlier)) Logics.messageLogic.showSystemTips(WAIT);
    return false;
  }
  const [command, action] = [HEADER_LENGTH - 2, HEADER_LENGTH].map((at) => packet[at] | (packet[at + 1] << 8));
  const { pressedAtMs } = stage;
  const trembles = (one: Asked): boolean => {
    const isOfSame = one.command === command && (command !== Commands.MSG_ACTION || one.action === action);
    // What the role has used or put on by himself is no press.
    const betweenMs = pressedAtMs - one.pressedAtMs;
    return isOfSame && one.hasCost && !one.grows && isFresh(one) && betweenMs > 0 && betweenMs < TREMBLES_MS;
  };
  if (asked.some(trembles)) return false;
  const now = performance.now();
  const heard = press.answer === UNANSWERED ? 'sign' : 'nothing';
  const one: Asked = { ...press, request, command, action, heard, sinceMs: now, askedMs: now, pressedAtMs, hasCost: false };
  asked = [...asked.filter(isOpen), one];
  Common.timMgr.setTimeout(null, endRest, times.nothing.restMs, one);
  return true;
}

/** Where nothing has come the player reads so, without pressing once more. Of a line that was lost since he reads already. */
function endRest(press: Asked): void {
  if (unheard().includes(press)) Logics.messageLogic.showSystemTips(SILENCE);
  // What comes from now on need not be compared with it.
  asked = asked.filter(isOpen);
}

// ---- What comes

/** Something has come under a command; the generic answer is named by its action. */
export function onAnswer(command: number, action = 0): void {
  if (!asked.length) return;
  const answered = asked.filter((press) => rests(press) && isAnswer(press, command, action));
  // A purchase that was refused in words has no other answer.
  const press = answered.find(({ heard }) => heard === 'nothing') ?? answered[0];
  if (press) assign(press, { heard: 'answer', sinceMs: performance.now() });
}

function isAnswer(press: Asked, command: number, action: number): boolean {
  const { answer } = press;
  if (command === answer) return true;
  if (typeof answer === 'object' && command === Commands.MSG_ACTION) return action === answer.action;
  if (typeof answer === 'object' && command === Commands.MSG_STRING) return true;
  if (press.command !== Commands.MSG_ACTION) return command === press.command;
  return command === Commands.MSG_STRING || isAnswerOf(action, press.action);
}

/** Money or a thing of the player's has gone, or he stands on another map: that may be all that comes of it. */
export function onSign(): void {
  for (const press of asked) {
    press.hasCost = true;
    if (press.heard === 'nothing') press.heard = 'sign';
  }
}

/** The server has told the player something, mostly why not. Of a purchase it may also be that it is done. */
export function onWord(): void {
  for (const press of asked) if (press.heard !== 'answer') press.heard = press.brings ? 'sign' : 'answer';
}

// ---- What is lost with the line

/** The player had chosen something, and the server has not answered: it may never have heard of it. */
let isChoiceLost = false;

export function loseAnswers(): void {
  isChoiceLost ||= unheard().some(mayCome);
  asked = [];
}

/** Whether something that the player had chosen was lost with the line; true once. */
export function takeLostChoice(): boolean {
  const wasLost = isChoiceLost;
  isChoiceLost = false;
  return wasLost;
}
