import { ActionId } from '#game/net/ActionId';
import type { actionAnswer } from '#game/net/ActionRecords';
import { agreedValues } from '#game/net/agreement';
import { Commands } from '#game/net/Commands';
import type { itemInfoAction } from '#game/net/ItemRecords';
import { connectRequest, LoginAct } from '#game/net/LoginRecords';
import type { Field, RecordLayout, ValueOf } from '#game/net/record';
import { type PacketListener, ServerPeer } from '#game/net/ServerPeer';
import { XByteArray } from '#game/net/XByteArray';
import { isCopyMap } from './travel';

/** How a server behaves that others wrote: it says what is agreed (`#game/net/agreement`) and no more, in an order of its own. */
export interface Habits {
  /** Begins the draws: the same server again. */
  seed: number;
  /** What is said together arrives together, so many ms later at most and in another order. What one command tells keeps its own, as does what is seen on a map. */
  delayMs?: number;
  /** Shop, guild, mail and other services of their own take so long. */
  slowMs?: number;
  /** So many of a hundred packets that tell a state come twice: what can be asked for, not how a fight has ended. */
  repeats?: number;
  /** Who comes back on a page that knows his items is told only of those that were told so shortly before the line was last heard, or have changed. */
  retellsMs?: number;
  /** Questions without an answer, as `question` names them. */
  silent?: ReadonlySet<string>;
  /** Notes what is asked. */
  asked?: Set<string>;
}

export const otherHabits: Habits = { seed: 3, delayMs: 30, slowMs: 300, repeats: 10, retellsMs: 100 };

/** "seed=7 delay=30 slow=1000 repeats=10 silent=action71,1049.3"; what is not named is as usual. */
export function habitsFrom(words: string): Habits {
  const told = new Map(words.split(' ').map((word) => word.split('=') as [string, string | undefined]));
  const number = (name: string, usual?: number): number => Number(told.get(name) ?? usual);
  const { seed, delayMs, slowMs, repeats, retellsMs } = otherHabits;
  return {
    retellsMs,
    seed: number('seed', seed),
    delayMs: number('delay', delayMs),
    slowMs: number('slow', slowMs),
    repeats: number('repeats', repeats),
    silent: new Set(told.get('silent')?.split(',')),
  };
}

/** A request by its command and act, or by its action. */
function question(command: number, body: XByteArray): string {
  const at = body.pos;
  const named = command === Commands.MSG_ACTION ? `action${body.readInt16()}`
    : `${command}${body.bytesAvailable ? `.${body.readUint8()}` : ''}${command === Commands.MSG_CLIENTCTRLBUF ? `.${body.readUint16()}` : ''}`;
  body.pos = at;
  return named;
}

/** What happens on a map, in its order: nobody moves before he is seen. */
const world: ReadonlySet<number> = new Set([
  Commands.MSG_PLAYER,
  Commands.MSG_WALKEX,
  Commands.MSG_STATUS,
  Commands.MSG_ROLEATTRIB,
  Commands.MSG_MAGIC,
  Commands.MSG_MAGICEFFECT,
  Commands.MSG_WALK,
]);
/** Told in one order, too: an item packet takes its item out of every store, so that it leaves the old one before it comes to the new one; a list is answered as it stands. */
const told: readonly (readonly number[])[] = [
  [Commands.MSG_ITEM, Commands.MSG_ITEMINFO, Commands.MSG_PACKAGE],
  [Commands.MSG_FRIENDS, Commands.MSG_FRIENDSINFO],
  [Commands.MSG_GANG, Commands.MSG_GANGINFO, Commands.MSG_GANGEVENT, Commands.MSG_GANGMEMBERLIST],
  [Commands.MSG_EMAIL, Commands.MSG_EMAILINFO],
  [Commands.MSG_AUCTIONHOUSE, Commands.MSG_AUCTIONHOUSE_INFO],
];
/** Programs of their own, elsewhere. */
const services: ReadonlySet<number> = new Set([
  Commands.MSG_MALL,
  Commands.MSG_FRIENDS,
  Commands.MSG_GANG,
  Commands.MSG_EMAIL,
  Commands.MSG_AUCTIONHOUSE,
  Commands.MSG_RANK,
  Commands.MSG_LUCKYLIST,
]);
const worldActions: ReadonlySet<number> = new Set([
  ActionId.enterMap,
  ActionId.leaveView,
  ActionId.kickback,
  ActionId.jumpTo,
  ActionId.killed,
  ActionId.specialHurt,
  ActionId.monsterAttack,
  ActionId.actorKill,
  ActionId.skillLost,
]);
/** Told once, it happens once; and a list that comes in parts comes once. */
const events: ReadonlySet<number> = new Set([
  ...world,
  Commands.MSG_SEEKHELP,
  Commands.MSG_FIGHTBOSS,
  Commands.MSG_DUPLICATE,
  Commands.MSG_CROSSDROP,
  Commands.MSG_TALK,
  Commands.MSG_LOGIN,
  Commands.MSG_TICK,
  Commands.MSG_STRING,
  Commands.MSG_CLIENTCTRLBUF,
  Commands.MSG_DIALOG,
  Commands.MSG_ACTION,
  Commands.MSG_LUCKYLIST,
]);
const FIRST_COPY = 1_000_000;
/** A test asks for this text to know that all before it was answered. */
const NO_TEXT = 99;

const later = setTimeout;

/** What pages know of items, by their owners. */
const itemsTold = new Map<number, Map<number, { text: string; atMs: number }>>();
/** When their pages were last heard. */
const heardAt = new Map<number, number>();

interface Waiting {
  command: number;
  body: Uint8Array;
}

export class OtherPeer extends ServerPeer {
  private readonly lanes = new Map<number, Waiting[]>();
  /** What he has asked about, in the words of `question`: answers to that tell a state. */
  private readonly questions = new Set<string>();
  private readonly near = new Map<number, string>();
  private state: number;
  private isLeaving = false;
  /** The page has been here before, and this connection has told it of these items. */
  private again: Set<number> | undefined;
  private owner = 0;
  /** When the line before this one was last heard. */
  private lostAtMs = 0;

  constructor(deliver: (message: Uint8Array<ArrayBuffer>) => void, onPacket: PacketListener, private readonly habits: Habits) {
    super(deliver, (command, body, peer) => {
      const asked = question(command, body);
      habits.asked?.add(asked);
      // Who wants something done says more.
      if (body.bytesAvailable <= 1) this.questions.add(asked);
      if (this.owner) heardAt.set(this.owner, Date.now());
      if (command === Commands.MSG_CONNECT && connectRequest.read(body).connectType) this.again = new Set();
      body.pos = 0;
      if (!habits.silent?.has(asked)) onPacket(command, body, peer);
    });
    this.state = habits.seed;
  }

  override send<T>(command: number, layout: Field<T>, values: T, act?: number): void {
    if (command === Commands.MSG_ACTION) {
      values = ownCopy(values as ValueOf<typeof actionAnswer>) as T;
      this.noteView(values as ValueOf<typeof actionAnswer>);
    }
    if (command === Commands.MSG_PLAYER && !this.isNewcomer(values as { id: number })) return;
    const agreed = agreedValues(command, command === Commands.MSG_ACTION ? (values as { action: number }).action : act ?? 0);
    if (agreed === 0) return;
    if (command === Commands.MSG_LOGIN && act === LoginAct.role) {
      this.owner = (values as { id: number }).id;
      this.lostAtMs = heardAt.get(this.owner) ?? 0;
      // A new page knows nothing, also when its first line breaks before it was told.
      if (!this.again) itemsTold.delete(this.owner);
    }
    if (command === Commands.MSG_ITEMINFO) {
      const items = values as ValueOf<typeof itemInfoAction>;
      const news = items.filter((item) => this.isNews(item));
      if (news.length < items.length) return news.length ? super.send(command, layout, news as T) : undefined;
    }
    this.write(command, (body) => {
      if (act !== undefined) body.writeByte(act);
      writeAgreed(layout, body, values, agreed);
    });
  }

  override write(command: number, fill?: (body: XByteArray) => void): void {
    // Its values may be others by the time it leaves.
    const written = new XByteArray();
    fill?.(written);
    const packet = { command, body: written.block.slice() };
    const isState = !events.has(command) && this.questions.has(question(command, new XByteArray(packet.body)));
    const copies = isState && this.draw(100) < (this.habits.repeats ?? 0) ? 2 : 1;
    for (let i = 0; i < copies; i++) {
      if (!this.habits.delayMs || isFence(packet)) {
        this.release();
        this.leave(packet);
      } else this.wait(packet, this.habits.delayMs);
    }
  }

  /** Who is near is told of once, and again when he looks different; what a screen shows is not its business. */
  private isNewcomer(values: { id: number }): boolean {
    const text = JSON.stringify({ ...values, nodeX: 0, nodeY: 0, life: 0 });
    const isNew = this.near.get(values.id) !== text;
    this.near.set(values.id, text);
    return isNew;
  }

  private noteView({ action, userID }: ValueOf<typeof actionAnswer>): void {
    if (action === ActionId.leaveView) this.near.delete(userID);
    else if (action === ActionId.enterMap) this.near.clear();
  }

  private isNews(item: ValueOf<typeof itemInfoAction>[number]): boolean {
    const told = itemsTold.get(item.ownerId) ?? itemsTold.set(item.ownerId, new Map()).get(item.ownerId)!;
    const known = told.get(item.itemId);
    const text = JSON.stringify(item);
    told.set(item.itemId, { text, atMs: Date.now() });
    // What lies in the stores of a guild is asked for.
    if (!this.again || item.ownerId !== this.owner || this.again.has(item.itemId)) return true;
    this.again.add(item.itemId);
    return known?.text !== text || known.atMs + (this.habits.retellsMs ?? Infinity) > this.lostAtMs;
  }

  private wait(packet: Waiting, delayMs: number): void {
    const lane = laneOf(packet);
    const waiting = this.lanes.get(lane);
    if (waiting) waiting.push(packet);
    else this.lanes.set(lane, [packet]);
    if (waiting) return;
    const { slowMs } = this.habits;
    if (slowMs && services.has(lane)) later(() => this.release([lane]), slowMs);
    else if (!this.isLeaving) {
      this.isLeaving = true;
      later(() => {
        this.isLeaving = false;
        this.release([...this.lanes.keys()].filter((one) => !slowMs || !services.has(one)));
      }, this.draw(delayMs));
    }
  }

  /** What waits leaves, one lane after another. */
  private release(lanes = [...this.lanes.keys()]): void {
    while (lanes.length) {
      const [lane] = lanes.splice(this.draw(lanes.length), 1);
      const packets = this.lanes.get(lane);
      this.lanes.delete(lane);
      for (const packet of packets ?? []) this.leave(packet);
    }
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

/** Each copy of a map has a number of its own there; the last value tells the map's. */
const ownCopy = (answer: ValueOf<typeof actionAnswer>): ValueOf<typeof actionAnswer> =>
  answer.action === ActionId.enterMap && isCopyMap(answer.param6) ? { ...answer, param1: FIRST_COPY + answer.param6 } : answer;

/** Nothing overtakes the role, the way to a map, and the answer that a test waits for. */
const isFence = (packet: Waiting): boolean => (
  (packet.command === Commands.MSG_LOGIN && packet.body[0] === LoginAct.role)
  || (packet.command === Commands.MSG_ACTION && actionOf(packet) === ActionId.enterMap)
  || (packet.command === Commands.MSG_CLIENTCTRLBUF && actionOf(packet) === NO_TEXT)
);

/**
 * Writes a record up to the last value that says something: packets may end before tails. What only the local server adds, or answers
 * beyond the `agreed` values, stays away. Records within lists are written whole.
 */
function writeAgreed<T>(layout: Field<T>, body: XByteArray, values: T, agreed = Infinity): void {
  const { fields } = layout as RecordLayout<T, Record<string, Field<unknown>> | undefined>;
  if (!fields) return layout.write(body, values);
  let end = body.pos;
  let told = 0;
  for (const [name, field] of Object.entries(fields)) {
    if (field.isOwn) break;
    const value = field.isTail && ++told > agreed ? field.zero : (values as Record<string, unknown>)[name];
    const start = body.pos;
    field.write(body, value);
    if (field.isTail ? value !== field.zero : body.pos > start) end = body.pos;
  }
  body.length = end;
  body.pos = end;
}
