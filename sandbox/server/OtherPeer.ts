import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { LoginAct } from '#game/net/LoginRecords';
import type { Field, RecordLayout } from '#game/net/record';
import { type PacketListener, ServerPeer } from '#game/net/ServerPeer';
import { XByteArray } from '#game/net/XByteArray';

/** How a server behaves that others wrote: it keeps to the messages, and to nothing that only the local one does. */
export interface Habits {
  /** Begins the draws: the same server again. */
  seed: number;
  /** Packets end where the rest says nothing; with `bare` they end before all tails but those of items and generic answers. */
  short?: 'brief' | 'bare';
  /** Answers take up to so many ms. What comes under one command keeps its order, as does what is seen on a map. */
  delayMs?: number;
  /** So many of a hundred packets that tell a state come twice. */
  repeats?: number;
  /** Questions without an answer, as `question` names them. */
  silent?: ReadonlySet<string>;
  /** Actions whose answers nothing overtakes: what the client is known to need, until it is mended. */
  fences?: ReadonlySet<number>;
  /** Notes what is asked. */
  asked?: Set<string>;
}

/** "seed=3 short=brief delay=30 repeats=10 silent=action71,1049.3" */
export function habitsFrom(words: string | undefined): Habits | undefined {
  if (!words) return undefined;
  const { seed = '1', short, delay = '0', repeats = '0', silent = '', fences = '' } = Object.fromEntries(words.split(' ').map((word) => word.split('='))) as Record<string, string | undefined>;
  return { seed: Number(seed), short: short as Habits['short'], delayMs: Number(delay), repeats: Number(repeats), silent: new Set(silent.split(',')), fences: new Set(fences.split(',').map(Number)) };
}

/** A request by its command and act, or by its action. */
export function question(command: number, body: XByteArray): string {
  const at = body.pos;
  const named = command === Commands.MSG_ACTION ? `action${body.readInt16()}`
    : `${command}${body.bytesAvailable ? `.${body.readUint8()}` : ''}${command === Commands.MSG_CLIENTCTRLBUF ? `.${body.readUint16()}` : ''}`;
  body.pos = at;
  return named;
}

/** What happens on a map, in its order: nobody moves before he is seen. */
const world: ReadonlySet<number> = new Set([Commands.MSG_PLAYER, Commands.MSG_WALKEX, Commands.MSG_STATUS, Commands.MSG_ROLEATTRIB, Commands.MSG_MAGIC, Commands.MSG_MAGICEFFECT, Commands.MSG_WALK]);
/** Told in one order, too: an item packet takes its item out of every store, so that it leaves the old one before it comes to the new one; a list is answered as it stands. */
const told: readonly (readonly number[])[] = [
  [Commands.MSG_ITEM, Commands.MSG_ITEMINFO, Commands.MSG_PACKAGE],
  [Commands.MSG_FRIENDS, Commands.MSG_FRIENDSINFO],
  [Commands.MSG_GANG, Commands.MSG_GANGINFO, Commands.MSG_GANGEVENT, Commands.MSG_GANGMEMBERLIST],
  [Commands.MSG_EMAIL, Commands.MSG_EMAILINFO],
  [Commands.MSG_AUCTIONHOUSE, Commands.MSG_AUCTIONHOUSE_INFO],
];
const worldActions: ReadonlySet<number> = new Set([ActionId.enterMap, ActionId.leaveView]);
/** Told once, it happens once. */
const events: ReadonlySet<number> = new Set([...world, Commands.MSG_TALK, Commands.MSG_LOGIN, Commands.MSG_TICK, Commands.MSG_STRING, Commands.MSG_CLIENTCTRLBUF, Commands.MSG_DIALOG, Commands.MSG_ACTION]);
/** Here tails carry what the player has. */
const needed: ReadonlySet<number> = new Set([Commands.MSG_ACTION, Commands.MSG_ITEMINFO, Commands.MSG_ITEM, Commands.MSG_EQUIPFORGE]);
/** A test asks for this text to know that all before it was answered. */
const NO_TEXT = 99;

const later = setTimeout;

interface Waiting {
  command: number;
  body: Uint8Array;
}

export class OtherPeer extends ServerPeer {
  private readonly lanes = new Map<number, Waiting[]>();
  private state: number;

  constructor(deliver: (message: Uint8Array<ArrayBuffer>) => void, onPacket: PacketListener, private readonly habits: Habits) {
    super(deliver, onPacket);
    this.state = habits.seed;
  }

  override send<T>(command: number, layout: Field<T>, values: T, act?: number): void {
    const { short } = this.habits;
    this.write(command, (body) => {
      if (act !== undefined) body.writeByte(act);
      if (short) writeShort(layout, body, values, short === 'bare' && !needed.has(command));
      else layout.write(body, values);
    });
  }

  override write(command: number, fill?: (body: XByteArray) => void): void {
    const { delayMs, repeats = 0 } = this.habits;
    // Its values may be others by the time it leaves.
    const written = new XByteArray();
    fill?.(written);
    const packet = { command, body: written.block.slice() };
    const copies = !events.has(command) && this.draw(100) < repeats ? 2 : 1;
    for (let i = 0; i < copies; i++) {
      if (!delayMs || isFence(packet) || (command === Commands.MSG_ACTION && this.habits.fences?.has(actionOf(packet)))) {
        this.release();
        this.leave(packet);
      } else this.wait(packet, delayMs);
    }
  }

  private wait(packet: Waiting, delayMs: number): void {
    const lane = laneOf(packet);
    const waiting = this.lanes.get(lane);
    if (waiting) waiting.push(packet);
    else this.lanes.set(lane, [packet]);
    // What was said together comes together, in another order.
    if (this.lanes.size === 1 && !waiting) later(() => this.release(), this.draw(delayMs));
  }

  /** All that waits leaves, one lane after another. */
  private release(): void {
    const lanes = [...this.lanes.values()];
    this.lanes.clear();
    while (lanes.length) for (const one of lanes.splice(this.draw(lanes.length), 1)[0]) this.leave(one);
  }

  private leave({ command, body }: Waiting): void {
    super.write(command, (packet) => packet.append(body));
  }

  private draw(below: number): number {
    this.state = (Math.imul(this.state, 1_103_515_245) + 12_345) & 0x7fff_ffff;
    return (this.state >> 8) % below;
  }
}

const actionOf = ({ body }: Waiting): number => body[0] | (body[1] << 8);

function laneOf(packet: Waiting): number {
  const { command } = packet;
  if (world.has(command) || (command === Commands.MSG_ACTION && worldActions.has(actionOf(packet)))) return Commands.MSG_PLAYER;
  return told.find((lane) => lane.includes(command))?.[0] ?? command;
}

/** Nothing overtakes the role, the way to a map, and the answer that a test waits for. */
const isFence = (packet: Waiting): boolean => (
  (packet.command === Commands.MSG_LOGIN && packet.body[0] === LoginAct.role)
  || (packet.command === Commands.MSG_ACTION && actionOf(packet) === ActionId.enterMap)
  || (packet.command === Commands.MSG_CLIENTCTRLBUF && actionOf(packet) === NO_TEXT)
);

/** Writes a record up to the last value that says something. Records within lists are written whole. */
function writeShort<T>(layout: Field<T>, body: XByteArray, values: T, isBare: boolean): void {
  const { fields } = layout as RecordLayout<T, Record<string, Field<unknown>> | undefined>;
  if (!fields) return layout.write(body, values);
  let end = body.pos;
  for (const [name, field] of Object.entries(fields)) {
    const value = (values as Record<string, unknown>)[name];
    if (field.isTail && isBare) break;
    const start = body.pos;
    field.write(body, value);
    if (field.isTail ? value !== field.zero : body.pos > start) end = body.pos;
  }
  body.length = end;
  body.pos = end;
}
