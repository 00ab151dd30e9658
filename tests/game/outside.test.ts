/*
 * Plays made-up packets into the running game, opens its screens over altered tables, and collects
 * complaints in one set that must stay empty at the end. `MadeUp` invents the fields while a
 * handler reads them; `waits` runs the steps and tells which cost too much processor time or
 * memory; a wrapped `innerHTML` setter tells where a name arrived as markup. A round plays
 * shuffled packets and then the screens. After the first round's packets the tables get huge
 * numbers, which stay for what follows. Last come packets in which a single field is large.
 */
import v8 from 'node:v8';
import vm from 'node:vm';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { RichText } from '#engine/RichText';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { View } from '#engine/View';
import { Game } from '#game/Game';
import { Commands } from '#game/net/Commands';
import { actionAnswers } from '#game/net/commands/actionAnswers';
import { XByteArray } from '#game/net/XByteArray';
import { DialogBase } from '#game/ui/DialogBase';
import { randomOf } from '../../tools/faults/Clock';
import { type EventPlay, startWithEverything } from '../play/startEvents';

/**
 * What comes from outside may say anything. Here it says the largest numbers there are, and names that are markup: the game goes
 * on at once, wastes no memory, and shows the names as they are written. `SEED=7 ROUNDS=20` tries others.
 */

const { SEED = 1, ROUNDS = 1 } = process.env;
/** Of the processor's time, for one packet or one screen. */
const MOST_MS = 2000;
/**
 * Growth of the used heap over one step. What is garbage but not yet collected counts too.
 */
const MOST_BYTES = 100e6;
/**
 * The setter below looks for this beginning in what is shown. A name whose "<" was escaped no
 * longer contains it, so only raw names are found.
 */
const MARKUP = '<u>Lan';
/** Acts are small, and stand at the beginning. */
const ACTS = 132;
/**
 * For commands that read all acts alike, the act's number is put at field 0, 1, 2 and 3 in turn.
 */
const PLACES = 4;
/** So many of an act's first fields are tried one by one. */
const FIRST_FIELDS = 5;

let play: EventPlay;
beforeAll(async () => {
  play = await startWithEverything();
  await play.answered();
});
afterAll(() => play.stop());

/** A body that is made up while it is read, and tells how much was. With a field named as the `largest` all others are 1. */
class MadeUp extends XByteArray {
  /**
   * The values given out so far. Its length is the index of the next field, which `number`
   * compares with `place` and `largest`.
   */
  read: number[] = [];
  /**
   * Bytes until the body ends. This stops a loop whose count came out as two thousand million,
   * once its reads have used them up.
   */
  private left = 2000;

  constructor(
    private readonly random: () => number,
    private readonly act: number,
    private readonly place: number,
    private readonly huge: number,
    private readonly largest?: number,
  ) {
    super();
  }

  override get bytesAvailable(): number { return this.left; }

  /**
   * The field at `place` is the act. With `largest` given, that one field takes its first
   * candidate and the others are 1. Otherwise fields after `place` are large with the chance
   * `huge`, and the rest small: with `huge` 0.2 a dice of 0.1 gives a large number, 0.5 one from 0
   * to 4, and 0.95 one up to 127.
   */
  private number(bytes: number, ...largest: number[]): number {
    this.left -= bytes;
    if (this.left < 0) throw new RangeError('the end');
    const { random, read } = this;
    const dice = random();
    const value = read.length === this.place ? this.act
      : this.largest !== undefined ? (read.length === this.largest ? largest[0] : 1)
      : read.length > this.place && dice < this.huge ? largest[Math.floor(random() * largest.length)]
        : Math.floor(random() * (dice > 0.9 ? 128 : 5));
    read.push(value);
    return value;
  }

  /**
   * The 0 stands for an offset, which the getters of `data` ignore.
   */
  override take(count: number): number {
    this.left -= count;
    if (this.left < 0) throw new RangeError('the end');
    return 0;
  }

  /**
   * Has just the getters listed, and they cost no bytes; those are counted where `take` is called.
   * Another method of a DataView would be missing and throw.
   */
  override get data(): DataView {
    const get = (...largest: number[]) => (): number => this.number(0, ...largest);
    return {
      getUint8: get(255),
      getInt8: get(127, -1),
      getUint16: get(65_535),
      getInt16: get(32_767, -1),
      getUint32: get(2 ** 32 - 1),
      getInt32: get(2 ** 31 - 1, -1),
    } as unknown as DataView;
  }

  /**
   * The position is ignored, and with a count of 0 the text uses up no bytes.
   */
  override nameAt(): string { return this.readUTFBytes(0); }
  override skip(count: number): void { this.take(count); }
  override readByte(): number { return this.number(1, 127, -1); }
  override readUint8(): number { return this.number(1, 255); }
  override readInt16(): number { return this.number(2, 32_767, -1); }
  override readUint16(): number { return this.number(2, 65_535); }
  override readInt32(): number { return this.number(4, 2 ** 31 - 1, -1); }
  override readUint32(): number { return this.number(4, 2 ** 32 - 1); }
  /**
   * 2 ** 53 - 1 is the largest whole number up to which a double holds all of them exactly.
   */
  override readInt64(): number { return this.number(8, 2 ** 53 - 1, 2 ** 32); }
  /**
   * Without `MARKUP`, so a text read this way raises no complaint when it is shown as markup.
   */
  override readMarkup(): string { return 'Lan'; }
  /**
   * Half of the texts are the marked name, the others lists such as "3,0|1". Without a count it
   * takes the rest of the body, and the next read that costs bytes throws.
   */
  override readUTFBytes(count = this.left): string {
    this.left -= count;
    if (this.left < 0) throw new RangeError('the end');
    const { random } = this;
    if (random() < 0.5) return `${MARKUP}</u>`;
    // Some texts are numbers with signs between them.
    const [outer, inner] = [['|', ','], [',', '-'], ['|', '*'], [',', '_']][Math.floor(random() * 4)];
    // The numbers go through `number`, so they count as fields and may be large as well: up to 8
    // groups of 4, or 32 fields in one text.
    return Array.from({ length: 1 + Math.floor(random() * 8) }, () =>
      Array.from({ length: 1 + Math.floor(random() * 4) }, () => this.number(0, 2 ** 53 - 1, 2 ** 31)).join(inner),
    ).join(outer);
  }
}

/**
 * `what` is asked after the step has run or was cut off, so it can tell which values were read.
 */
interface Step {
  what(): string;
  run(): void;
}

/**
 * The timeout of a vm script also stops synchronous code that it calls outside its context. A
 * timer could not, as it would wait for that same code to end.
 */
const context = vm.createContext({ run: () => undefined });
const script = new vm.Script('run()');
/**
 * Microseconds made into milliseconds, for the whole process.
 */
const usedMs = (): number => process.cpuUsage().user / 1000;

/** Runs them one after the other, and tells which of them would have kept the player waiting. */
function* waits(steps: readonly Step[]): Generator<string> {
  // Kept outside `run`, and moved on before a step begins. After a cut the next call goes on with
  // the following step, and `steps[at - 1]` is the one that was cut off.
  let at = 0;
  let begun = 0;
  let heap = 0;
  const greedy: string[] = [];
  context.run = () => {
    while (at < steps.length) {
      const step = steps[at++];
      begun = usedMs();
      heap = v8.getHeapStatistics().used_heap_size;
      try {
        step.run();
      } catch {
        // That it makes no sense is told elsewhere.
      }
      const grown = v8.getHeapStatistics().used_heap_size - heap;
      if (grown > MOST_BYTES) greedy.push(`${step.what()} takes ${Math.round(grown / 1e6)} MB`);
    }
  };
  while (at < steps.length) {
    try {
      script.runInContext(context, { timeout: 10_000 });
    } catch {
      // The ten seconds cover as many steps as fit into them, so the cut may hit one that has just
      // begun. Its own time since `begun` decides.
      const ms = usedMs() - begun;
      // On a busy machine the time went to others.
      if (ms > MOST_MS) yield `${steps[at - 1].what()} takes ${Math.round(ms)} ms`;
    }
    // `run` is no generator and cannot yield, so it leaves its complaints here. Emptying the list
    // keeps them from being told twice.
    yield* greedy.splice(0);
  }
}

const sources = import.meta.glob<Record<string, unknown>>([
  '../../code/game/**/*.ts',
  '../../modules/**/*.ts',
  '!../../code/game/index.ts',
  '!**/*.test.ts',
  '!**/test*.ts',
]);

test('whatever number and whatever name comes from outside, the game goes on at once and shows the name as it is written', async () => {
  const screens: [string, new () => View][] = [];
  for (const load of Object.values(sources)) {
    // Takes the exported classes that extend View. View itself does not pass, as its prototype is
    // no instance of it.
    for (const [name, value] of Object.entries(await load()))
      if (typeof value === 'function' && value.prototype instanceof View && !/Base$|^Common(ActDialog|ContentPanel)$/.test(name))
        screens.push([name, value as never]);
  }
  // Most of it makes no sense. What spies would keep of it fills the memory.
  for (const level of ['error', 'info', 'warn', 'log'] as const) console[level] = () => undefined;
  const found = new Set<string>();
  // The name of the running step, which the setter puts into its complaint.
  let now = '';
  // Whoever shows it so has taken a name for markup.
  const markup = Object.getOwnPropertyDescriptor(RichText.prototype, 'innerHTML')!;
  Object.defineProperty(RichText.prototype, 'innerHTML', {
    ...markup,
    // Tells the class names of the node and its parents, up to six, so that the place can be
    // found. The value then goes on to the real setter.
    set(this: RichText, value: string) {
      if (String(value).includes(MARKUP)) {
        let node: { parent: unknown; constructor: { name: string } } | null = this;
        const chain = [];
        for (; node && chain.length < 6; node = node.parent as typeof node) chain.push(node.constructor.name);
        found.add(`${now}: a name is markup in ${chain.join(' < ')}`);
      }
      markup.set!.call(this, value);
    },
  });
  const handlers = (Game.commander as unknown as { handlers: ({ execute(command: number, body: XByteArray): void } | undefined)[] }).handlers;
  const kinds = Object.entries<number>(Commands)
    .filter(([, id]) => handlers[id] && id !== Commands.MSG_CONNECT && id !== Commands.MSG_TICK)
    .flatMap(([name, id]) => {
      // Counts the fields that a handler reads when the act comes first and the others are small.
      // The act is also the seed, so the count is the same at each run. A handler that throws
      // still counts up to there.
      const reads = (act: number): number => {
        const body = new MadeUp(randomOf(act), act, 0, 0, 0);
        try {
          handlers[id]!.execute(id, body);
        } catch {
          /* Nothing but the length counts. */
        }
        return body.read.length;
      };
      if (id === Commands.MSG_ACTION)
        return [...actionAnswers.keys(), ...Array.from({ length: 700 }, (_, i) => 3000 + i)].map((act) => ({
          name,
          id,
          act,
          place: 0,
          fields: FIRST_FIELDS + 1,
        }));
      // Who reads all acts alike tells them apart later, by one of the first values.
      const isWhole = reads(251) > 1 && reads(252) > 1;
      // A command read as a whole gives 132 × 4 = 528 kinds. Otherwise an act stays in if
      // something is read after its number.
      return Array.from({ length: ACTS }, (_, act) => act).flatMap((act) => {
        const fields = reads(act);
        return isWhole
          ? Array.from({ length: PLACES }, (_, place) => ({ name, id, act, place, fields }))
          : fields > 1
            ? [{ name, id, act, place: 0, fields }]
            : [];
      });
    });
  // `SEED=7 ROUNDS=20` plays the seeds 7 to 26.
  for (let seed = Number(SEED); seed < Number(SEED) + Number(ROUNDS); seed++) {
    const random = randomOf(seed);
    // Shuffled, as one packet may prepare what another stumbles over. With a seed of its own a
    // body does not depend on how much the bodies before it have read.
    const order = kinds.map((kind) => ({ ...kind, at: random(), seed: random() * 2 ** 31 })).sort((a, b) => a.at - b.at);
    const steps = order.flatMap(({ name, id, act, place, seed: own }, i): Step[] => {
      let body: MadeUp | undefined;
      const packet = {
        what: () => `${name} ${act} at ${place}: ${JSON.stringify(body?.read.slice(0, 12))}`,
        run() {
          now = name;
          body = new MadeUp(randomOf(own), act, place, [0.2, 0.5, 1][i % 3]);
          handlers[id]!.execute(id, body);
        },
      };
      return i % 20
        ? [packet]
        : [
            packet,
            {
              what: () => `time that passes after ${name} ${act}`,
              run() {
                now = 'time';
                pass(400, 100);
                void Game.player.fightPower;
              },
            },
          ];
    });
    for (const wait of waits(steps)) found.add(wait);
    // Done once, so that the first round's packets meet the tables as they are and later rounds
    // the altered ones.
    if (seed === Number(SEED)) {
      // Tables are written by others, too.
      const { getMonsterLocation: _, ...tables } = Game.jsons as unknown as Record<string, Record<string, Record<string, unknown>>>;
      const large = structuredClone(tables);
      for (const rows of Object.values(large)) {
        // About one number in fifty becomes the largest of 32 bits. The ids stay, since rows are
        // known by them.
        for (const row of Object.values(rows))
          for (const [column, value] of Object.entries(row)) if (typeof value === 'number' && column !== 'id' && random() < 0.02) row[column] = 2 ** 31 - 1;
      }
      Object.assign(Game, { jsons: { ...large, getMonsterLocation: () => undefined } });
    }
    for (const wait of waits(screens.map(([name, Screen]): Step => ({
      what: () => `the screen ${name}`,
      run() {
        now = name;
        const screen = new Screen();
        try {
          if (screen instanceof DialogBase) {
            // The `finally` below destroys the screen, so closing must not do it first.
            screen.autoDestroyAtClosed = false;
            screen.showDialog();
          } else stage.addChild(screen);
          pass(100, 100);
        } finally {
          // Also after a failure, or the screens would pile up on the stage and run along with the
          // next steps.
          screen.removeSelf();
          screen.destroy();
        }
      },
    })))) found.add(wait);
  }
  // Kinds at other places would repeat the same packets. Field 0 is the act, so an act with 3
  // fields has fields 1 and 2 tried.
  const alone = kinds.flatMap(({ name, id, act, place, fields }) => (place ? [] : Array.from({ length: Math.min(FIRST_FIELDS, fields - 1) }, (_, i): Step => ({
    what: () => `${name} ${act}, whose field ${i + 1} alone is large,`,
    run() {
      now = name;
      handlers[id]!.execute(id, new MadeUp(randomOf(act), act, 0, 0, i + 1));
    },
  }))));
  for (const wait of waits(alone)) found.add(wait);
  expect([...found]).toEqual([]);
}, 900_000);
