import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ActionId, isAnswerOf, isUnasked } from './ActionId';
import { Commands } from './Commands';
import { HEADER_LENGTH } from './protocol';
import { longAt } from './XByteArray';

/** Longer than a slow line needs: what has not been answered by then never will be. */
const PATIENCE_MS = 8000;
/** A price has left the player: an answer of its own, if there is one, follows within this time. */
const BEHIND_MS = 1500;
/** So long after the answer things still come of it. */
const ARRIVES_MS = 2000;
/** By then a line without answers has been given up. */
const LOST_MS = 90_000;
/** What he picks up has come by then. */
const SPOIL_MS = 3000;
/** So often what is over is looked for while anything is under way. */
const FORGETS_MS = 1000;
/** Who presses again so late means it: he reads why nothing happens. */
const MEANT_MS = 1000;
const WAIT = 'Máy chủ chưa trả lời xong, xin chờ một chút.';
const SILENCE = 'Máy chủ không trả lời, xin thử lại.';

/** Many features speak under these: an answer names the act that was asked for. */
const shared: ReadonlySet<number> = new Set([Commands.MSG_ACTION, Commands.MSG_GANG, Commands.MSG_EQUIPFORGE]);

/** An item by its id, or one of a type: whichever the server takes. */
interface Taken {
  readonly id?: number;
  readonly type?: number;
}

/** Something that is asked for once. */
interface Call {
  /** What it asks for: its first packet, or the name that it was given. */
  readonly what: string;
  readonly command: number;
  /** Its act, of a generic request its action. */
  readonly act: number;
  readonly isChoice: boolean;
  readonly brings: readonly number[] | undefined;
  readonly takes: readonly Taken[];
  readonly askedMs: number;
  /** The same is not asked again before. */
  restsUntilMs: number;
  arrivesUntilMs: number;
  isAnswered: boolean;
  /** Something has come since that may be all the answer there is. */
  isHeard: boolean;
}

/** The present call of `once`: the first packet that it sends tells what it asks for, and whether that is under way already. */
let sending: { name?: string; brings?: readonly number[]; takes?: readonly Taken[]; isChoice: boolean; isRepeated?: boolean } | undefined;
/** What was asked for and may still bring something, the oldest first. */
let calls: readonly Call[] = [];
let forgetsAtMs = 0;
/** When he has picked up what has not come yet. */
let spoils: readonly number[] = [];
/** What other requests take, for which nobody waits: a potion that is drunk by itself, gear that melts. */
let uses: readonly (Taken & { untilMs: number })[] = [];
/** Items of which the server has just said so. Of what it still has to tell there are never many. */
let used: readonly number[] = [];
const MOST_USED = 50;

/**
 * For what a button takes, buys or learns: the same request is not sent again before its answer has come. So the second of two quick
 * presses neither pays again nor reads that there is nothing left; after the answer each press counts.
 *
 *     this.onClick(this.__btnAward, () => once(() => module.proxy.toAward(id)));
 *
 * Where each press asks for something else, the next bottle or the next step, `name` says what button it is: of presses that share a
 * name none is sent before the last one was answered.
 *
 * An answer is what the server says to the request itself, under the same command. Where a server only takes the price, or tells why
 * not, the button rests for a moment after that; where it says nothing at all, for as long as a slow line needs.
 */
export function once(ask: () => void, name?: string): void {
  during({ name, isChoice: false }, ask);
}

/**
 * The same for what he buys, takes back or takes out: what comes of it is no loot, and nothing melts it by itself. `brings`: its item
 * types, where they are known; else all that comes with the answer is taken for it.
 */
export function choose(ask: () => void, brings?: readonly number[], name?: string): void {
  during({ name, brings, isChoice: true }, ask);
}

/** For a request that is about to be sent: what it takes. That this leaves him is the answer to it, and to nothing else that he waits for. */
export function takes(...things: readonly Taken[]): void {
  if (sending) sending.takes = things;
  else uses = [...uses, ...things.map((thing) => ({ ...thing, untilMs: performance.now() + PATIENCE_MS }))];
}

function during(call: NonNullable<typeof sending>, ask: () => void): void {
  const outer = sending;
  // What sells something knows what it brings, what it calls how to ask for it.
  sending = outer ? { ...call, name: call.name ?? outer.name, brings: call.brings ?? outer.brings, isChoice: call.isChoice || outer.isChoice } : call;
  try {
    ask();
  } finally {
    sending = outer;
  }
}

/** Whether an item of a type may be what the player has chosen: it was on its way, on a line that hangs for long, too. */
export function isChosenComing(type: number): boolean {
  const now = performance.now();
  return calls.some((call) => call.isChoice && (call.brings ? call.brings.includes(type) && !isOver(call, now) : call.arrivesUntilMs > now));
}

const isOver = ({ isAnswered, askedMs, restsUntilMs, arrivesUntilMs }: Call, now: number): boolean =>
  Math.max(restsUntilMs, arrivesUntilMs, isAnswered ? 0 : askedMs + LOST_MS) <= now;

/** Nothing comes any more of what is over, and no packet is compared with it. */
function forget(now: number): void {
  calls = calls.filter((call) => !isOver(call, now));
  uses = uses.filter(({ untilMs }) => untilMs > now);
  forgetsAtMs = now + FORGETS_MS;
}

/** What he had chosen when the line was lost, and the server has not answered: it may never have heard of it. */
let isChoiceLost = false;

/** For the way back: the line is lost, and with it all answers. */
export function loseAnswers(): void {
  isChoiceLost ||= calls.some(({ isChoice, isAnswered, askedMs }) => isChoice && !isAnswered && askedMs + LOST_MS > performance.now());
  calls = [];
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
  if (sending.isRepeated !== undefined) return sending.isRepeated;
  const { name, brings, isChoice, takes = [] } = sending;
  const what = name ?? bytes.subarray(0, length).join();
  const now = performance.now();
  forget(now);
  const earlier = calls.find((call) => call.what === what && call.restsUntilMs > now);
  sending.isRepeated = earlier !== undefined;
  if (!earlier) {
    const command = wordAt(bytes, HEADER_LENGTH - 2);
    const call: Call = {
      what,
      isChoice,
      brings,
      takes,
      command,
      act: actOf(command, wordAt(bytes, HEADER_LENGTH)),
      askedMs: now,
      restsUntilMs: now + PATIENCE_MS,
      arrivesUntilMs: now + PATIENCE_MS,
      isAnswered: false,
      isHeard: false,
    };
    calls = [...calls, call];
    Common.timMgr.setTimeout(null, tellSilence, PATIENCE_MS, call);
  } else if (now - earlier.askedMs > MEANT_MS) Logics.messageLogic.showSystemTips(WAIT);
  return sending.isRepeated;
}

/** He reads it by himself, without pressing once more. Of a line that was lost since he reads already. */
function tellSilence(call: Call): void {
  if (!call.isAnswered && !call.isHeard && calls.includes(call)) Logics.messageLogic.showSystemTips(SILENCE);
}

/** What was asked for under a name has come by an answer to something else: a level, a worn piece. The next press counts. */
export function came(name: string): void {
  forget(performance.now());
  for (const call of calls) if (call.what === name) end(call);
}

/** A worn piece has become another: that is what growing gear brings, whatever else the server says. */
export function onWornChanged(): void {
  if (!calls.length) return;
  forget(performance.now());
  for (const call of calls) if (call.command === Commands.MSG_EQUIPFORGE || call.command === Commands.MSG_ITEM) end(call);
}

/** For the connection: something has come under a command, and its body begins there. Mostly nothing is under way, and the loop that cuts the packets goes on at once. */
export function onAnswer(command: number, data: DataView, at: number): void {
  if (calls.length || uses.length) settleBy(command, data, at);
}

function settleBy(command: number, data: DataView, at: number): void {
  const now = performance.now();
  if (now >= forgetsAtMs) forget(now);
  // An act, then the item.
  if (command === Commands.MSG_ITEM && at + 9 <= data.byteLength && isTaken(longAt(data, at + 1), now)) return;
  const word = data.getUint16(at, true);
  if (isAboutHim(command, word) && !endsPickUp(command, now)) onOwnChange();
  const answered = calls.find((call) => call.restsUntilMs > now && isAnswerTo(call, command, word));
  if (answered) end(answered);
  // The guild's parts answer so, too. Whether it was this answer can only be told by what follows: a purchase still rests a moment.
  else if (command === Commands.MSG_STRING || (command === Commands.MSG_ACTION && !isUnasked(word))) {
    for (const call of calls) if (call.command === Commands.MSG_GANG) settle(call, now + (call.isChoice ? BEHIND_MS : 0));
  }
}

/** Whether something has happened to an item because a request takes it: that concerns this one alone. */
function isTaken(id: number, now: number): boolean {
  const type = Logics.itemLogic?.itemPack.get(id)?.itemTypeId;
  const isIt = (thing: Taken): boolean => thing.id === id || (thing.type !== undefined && thing.type === type);
  const askers = calls.filter((call) => call.takes.some(isIt));
  const use = askers.length ? undefined : uses.find(isIt);
  if (!askers.length && !use) return false;
  // Of a gift the things follow.
  for (const call of askers) if (call.command === Commands.MSG_ITEM) end(call); else settle(call, now + BEHIND_MS);
  uses = uses.filter((one) => one !== use);
  used = [...used, id].slice(-MOST_USED);
  return true;
}

/** What he has, or where he stands. */
const isAboutHim = (command: number, word: number): boolean =>
  command === Commands.MSG_ACTION ? word === ActionId.enterMap : command === Commands.MSG_ITEMINFO || command === Commands.MSG_ITEM;

/** Something of this type has come into his pack. */
export function onArrival(type: number): void {
  for (const call of calls) if (call.brings?.includes(type)) call.isHeard = true;
}

/** He picks something up: what comes of it is no answer to what he has pressed. */
export function onPickUp(): void {
  const now = performance.now();
  spoils = [...spoils.filter((at) => at + SPOIL_MS > now), now];
}

/** Each thing comes by a packet of its own. */
function endsPickUp(command: number, now: number): boolean {
  if (command === Commands.MSG_ACTION) return false;
  const [first, ...later] = spoils.filter((at) => at + SPOIL_MS > now);
  spoils = later;
  return first !== undefined;
}

/** He has become another, and not by a fight: that may be all the answer there is. */
export function onOwnChange(): void {
  for (const call of calls) call.isHeard = true;
}

function isAnswerTo(call: Call, command: number, word: number): boolean {
  if (command === Commands.MSG_ACTION && command === call.command) return isAnswerOf(word, call.act);
  if (command === call.command) return !shared.has(command) || actOf(command, word) === call.act;
  // Activities answer by text.
  return call.command === Commands.MSG_ACTION && command === Commands.MSG_STRING;
}

/** Something that he had is gone, an item or money: it may be all that comes of what he has asked for. */
export function onOutcome(item?: number): void {
  if (item !== undefined && used.includes(item)) {
    used = used.filter((id) => id !== item);
    return;
  }
  const now = performance.now();
  for (const call of calls) settle(call, now + BEHIND_MS);
}

/** The server has told him something, mostly why not. With a purchase it may also be that it is done. */
export function onTip(): void {
  const now = performance.now();
  for (const call of calls) settle(call, now + (call.isChoice ? BEHIND_MS : 0));
}

function end(call: Call): void {
  const now = performance.now();
  assign(call, { restsUntilMs: Math.min(call.restsUntilMs, now), arrivesUntilMs: now + ARRIVES_MS, isAnswered: true });
}

function settle(call: Call, untilMs: number): void {
  const arrivesUntilMs = call.isAnswered ? call.arrivesUntilMs : Math.max(call.arrivesUntilMs, performance.now() + ARRIVES_MS);
  assign(call, { restsUntilMs: Math.min(call.restsUntilMs, untilMs), arrivesUntilMs, isAnswered: true });
}

const wordAt = (bytes: Uint8Array, at: number): number => bytes[at] | (bytes[at + 1] << 8);
/** Generic requests have a number of two bytes, all others one. */
const actOf = (command: number, word: number): number => (command === Commands.MSG_ACTION ? word : word & 0xff);
