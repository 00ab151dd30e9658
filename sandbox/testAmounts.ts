import { vi } from 'vitest';
import { Button } from '#engine/Button';
import { Clip } from '#engine/Clip';
import { frames } from '#engine/frames';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { View } from '#engine/View';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { sampleRanking } from '#game/rank/sampleRanking';
import { DialogBase } from '#game/ui/DialogBase';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { RenderBase } from '#game/ui/RenderBase';
import { randomOf } from '../tools/faults/Clock';
import type { EventPlay } from './testEvents';
import { isThing, type Kept, readsOf, undoing, watchGame, watchNumbers, withPlenty } from './testNumbers';
import { askAsIs, begin, cells, deedsOn, endWaiting, look, openedBy, plain, quietly, type Sample, type Screen, screens, show } from './testPresses';
import { deeply, hearing, otherwise, questionsIn } from './testOtherwise';
import { inShort } from './testRules';
import { inEachState } from './testStates';
import { close, drawAgain, sampleOf, standStill, watchDrawings, wholeOf } from './testSays';

/*
 * From which amounts on a screen says something else, or its buttons ask for something else: whatever number of the game it reads grows alone. So nobody
 * has to name what a screen depends on, and "exactly enough" is tried everywhere.
 */

type Samples = Readonly<Record<string, Sample>>;
/** What stands there by its place, and what buttons come to: as it reads, and without its numbers. */
type State = ReadonlyMap<string, readonly [text: string, shape: string]>;
type Turn = readonly [amount: number, state: State];

const AMOUNTS = [0, 1, 2, 3, 5, 10, 30, 100, 1000, 1_000_000];
const MOST = 1_000_000;
/** So many turns are told between two of these amounts, and in all. */
const [MOST_BETWEEN, MOST_TURNS] = [2, 10];
/** What is another one with each step so far goes on like that. */
const [STEPS, ENOUGH] = [3, 30];
/** Of like numbers, such as those of all places of gear, so many are tried. */
const [MOST_ALIKE, MOST_THINGS] = [1, 3];
const [MOST_PRESSED, MOST_GUESSES] = [6, 6];
/** How often each question has had the other answer: who else asks it goes by it in the same way. */
const timesTurned = new Map<string, number>();
const MOST_TURNED = 3;
/** Which functions are open other lists tell. */
const isOfFunctions = /^distributeLogic\./;
const [MOST_PARTS, MOST_LETTERS] = [4, 120];

// ---- what stands there

const numbers = /\d[\d.,:]*( (vạn|triệu|trăm triệu|tỷ))?/g;

/** Of things: which they are stays. */
const amounts = /(?<=\*)\d+|\d+\/\d+/g;

function stateOf(view: View): Map<string, readonly [string, string]> {
  const found = new Map<string, readonly [string, string]>();
  for (const { path, node, isMember } of look(view)) {
    if (!isMember) continue;
    const own = wholeOf(node, path);
    if (own === undefined) continue;
    const text = node instanceof Button && !node.mouseEnabled ? `${own} (rests)` : own;
    found.set(path, [text, node instanceof Image || node instanceof Clip ? text : text.replaceAll(node instanceof ItemIconRender ? amounts : numbers, '#')]);
  }
  return found;
}

const isSame = (one: State, other: State): boolean => one.size === other.size && [...one].every(([path, [, shape]]) => other.get(path)?.[1] === shape);

/** What the later one says that the earlier one does not. */
function difference(before: State, now: State): string {
  const parts = [
    ...[...now].flatMap(([path, [text, shape]]) => (before.get(path)?.[1] === shape ? [] : `${path} ${text}`.trim())),
    ...[...before.keys()].flatMap((path) => (now.has(path) ? [] : `no ${path}`)),
  ];
  // What has gone takes its parts along.
  const own = parts.filter((part, i) => !parts.some((other, j) => j < i && other.startsWith('no ') && part.startsWith(`${other}.`)));
  return inShort(own, MOST_LETTERS, MOST_PARTS);
}

/** How figures follow a number: "labLeft 5/5, 4/5 … 0/5" with nothing, one and the most of it. */
function figures([none, one, most]: readonly State[]): string {
  const parts = [...one].flatMap(([path, [text, shape]]) => {
    const [first, last] = [none.get(path), most.get(path)];
    const isFigure = first?.[1] === shape && last?.[1] === shape && (first[0] !== text || last[0] !== text);
    return isFigure ? `${path} ${first[0]}, ${text} … ${last[0]}` : [];
  });
  return inShort(parts, MOST_LETTERS, MOST_PARTS);
}

// ---- pressing

/** The words of a question, or what a window is about. */
function wordsIn(data: unknown): string {
  const { text, content } = (data ?? {}) as Record<string, unknown>;
  return plain(String(typeof data === 'object' ? (text ?? content ?? '') : (data ?? '')));
}

/** What a press comes to. No window opens: it is told which one would, and what it asks. */
function pressed(node: Sprite): string {
  endWaiting();
  // What rests for a while after a press rests no more.
  vi.advanceTimersByTime(5000);
  standStill();
  let said: string[] = [];
  const opened = openedBy(() => undoing(() => { said = askAsIs(node); }), wordsIn);
  return [...said, ...opened].join(' | ');
}

// ---- a screen that stands open

const MOST_LEFT = 5;
const leaving = ['close', 'destroy', 'removeSelf'] as const;

class Standing {
  private readonly parent: Sprite;
  private readonly place: number;
  private left = 0;

  /** What is another one each time it is drawn. */
  private readonly unsteady = new Set<string>();

  constructor(private readonly view: View) {
    this.parent = view.parent!;
    this.place = this.parent.children.indexOf(view);
    // What answers by itself as it leaves would do so without end.
    for (const way of leaving) Reflect.set(view, way, () => { if (++this.left > MOST_LEFT) throw new Error('It has left already'); });
  }

  /** What it reads as it is drawn. */
  reads(): ReadonlySet<Kept> {
    let first: State = new Map();
    const reads = readsOf(() => { first = this.draw(); });
    const second = this.draw();
    for (const path of [...first.keys(), ...second.keys()]) if (first.get(path)?.[0] !== second.get(path)?.[0]) this.unsteady.add(path);
    return reads;
  }

  private get buttons(): ReturnType<typeof deedsOn> {
    return deedsOn(this.view).filter(({ path }) => !/\[[1-9]/.test(path)).slice(0, MOST_PRESSED);
  }

  /** Which numbers presses read, with the buttons. */
  readByPresses(): ReadonlyMap<Kept, readonly string[]> {
    const found = new Map<Kept, string[]>();
    for (const { path, node } of this.buttons) {
      let first = '';
      const own = readsOf(() => { first = pressed(node); });
      // What a press has changed for good shows nothing of the numbers.
      if (pressed(node) === first) for (const kept of own) found.set(kept, [...(found.get(kept) ?? []), path]);
    }
    return found;
  }

  /** What presses come to when something that they ask the game by yes or no is the other way round. */
  *pressedOtherwise(): Generator<[question: string, what: string]> {
    for (const { path, node } of this.buttons) {
      const [first, all] = questionsIn(() => pressed(node));
      const questions = all.filter((question) => !isOfFunctions.test(question) && (timesTurned.get(question) ?? 0) < MOST_TURNED);
      if (!questions.length || pressed(node) !== first) continue;
      for (const question of questions) {
        timesTurned.set(question, (timesTurned.get(question) ?? 0) + 1);
        const what = otherwise(question, () => pressed(node));
        if (what !== first) yield [`(${question} otherwise)`, `${path} → ${what || '-'}`];
      }
    }
  }

  /** Shown anew, it says the same as a new one, and costs half as much. */
  readonly draw = (): State => this.drawBy(() => {
    this.parent.removeChild(this.view);
    this.parent.addChildAt(this.view, this.place);
  });

  /** Draws only what follows by itself. */
  readonly redraw = (): State => this.drawBy(() => drawAgain(this.view));

  press(paths: Iterable<string>): State {
    this.left = 0;
    const all = new Map(deedsOn(this.view).map(({ path, node }) => [path, node]));
    return new Map([...paths].map((path) => {
      const node = all.get(path);
      const what = node ? pressed(node) : '-';
      // What he asks for differs by each number, what he reads does not.
      return [`${path} →`, [what, what.replaceAll(/"[^"]*"|opens.*/g, (words) => words.replaceAll(numbers, '#'))]];
    }));
  }

  end(): void {
    for (const way of leaving) Reflect.deleteProperty(this.view, way);
  }

  private drawBy(way: () => void): State {
    Math.random = randomOf(1);
    this.left = 0;
    standStill();
    quietly(() => {
      way();
      frames.flush();
    });
    const state = stateOf(this.view);
    for (const path of this.unsteady) state.delete(path);
    return state;
  }
}

// ---- what turns

/** Where a turn is likely: at numbers that stand on what has changed. */
function* likely(before: State, now: State): Generator<number> {
  for (const [one, other] of [[now, before], [before, now]] as const)
    for (const [path, [text, shape]] of one)
      if (other.get(path)?.[1] !== shape) for (const [number] of text.matchAll(/\d[\d.,]*/g)) yield Number(number.replaceAll(/[.,]/g, ''));
}

/** The first amount after `below` at which it is no longer as there. */
function firstTurn([below, last]: Turn, [from, now]: Turn, at: (amount: number) => State): Turn {
  const narrow = (amount: number): void => {
    const state = at(amount);
    if (isSame(state, last)) below = amount;
    else [from, now] = [amount, state];
  };
  let guesses = 0;
  for (const guess of from - below > 3 ? new Set(likely(last, now)) : []) {
    if (guess <= below || guess > from || guesses >= MOST_GUESSES) continue;
    guesses += 1;
    narrow(guess);
    if (from === guess && guess - 1 > below) narrow(guess - 1);
    if (from - below < 2) break;
  }
  while (from - below > 1) narrow(Math.floor((below + from) / 2));
  return [from, now];
}

/** How a screen turns while one number grows, and which figures follow it. */
function turnsOf({ get, set }: Kept, ask: () => State, quickly?: () => State): string[] {
  const before = get();
  const known = new Map<number, State>();
  let way = ask;
  const at = (amount: number): State => {
    let state = known.get(amount);
    if (state) return state;
    set(amount);
    known.set(amount, (state = way()));
    return state;
  };
  let turns: Turn[] = [[0, at(0)]];
  if ([1, MOST].some((amount) => !isSame(at(amount), turns[0][1]))) {
    // Where that comes to the same, only what follows by itself is drawn.
    if (quickly && [0, 1, MOST].every((amount) => (set(amount), isSame(quickly(), at(amount))))) way = quickly;
    for (const [i, amount] of AMOUNTS.slice(1).entries()) {
      const isStepwise = turns[STEPS]?.[0] === STEPS;
      if (isStepwise && amount > ENOUGH) break;
      for (let below = AMOUNTS[i], n = 0; n < (isStepwise ? 1 : MOST_BETWEEN) && turns.length < MOST_TURNS && !isSame(at(amount), turns.at(-1)![1]); n++) {
        const turn = firstTurn([below, turns.at(-1)![1]], [amount, at(amount)], at);
        turns.push(turn);
        [below] = turn;
      }
    }
  }
  if (turns.length > 1) {
    // What does not come back with the amount follows something else.
    set(0);
    const again = way();
    const isSteady = (path: string): boolean => again.get(path)?.[1] === turns[0][1].get(path)?.[1];
    turns = turns.map(([amount, state]): Turn => [amount, new Map([...state].filter(([path]) => isSteady(path)))]);
    turns = turns.filter(([, state], i) => !i || !isSame(state, turns[i - 1][1]));
  }
  set(before);
  const follow = figures([0, 1, MOST].map(at));
  return [...turns.slice(1).map(([amount, state], i) => `${amount}: ${difference(turns[i][1], state)}`), ...(follow ? [`follow: ${follow}`] : [])];
}

// ---- screens

/** Which numbers each page has read: the window in which it stands does not tell of them again. */
const readOn = new Map<Function, ReadonlySet<string>>();

function* readByParts(node: Sprite): Generator<string> {
  for (const child of node.children) {
    if (child instanceof View) yield* readOn.get(child.constructor) ?? [];
    yield* readByParts(child);
  }
}

/** Opens it, and looks whose numbers it goes by. */
function open(Screen: Screen, sample: Sample): View | undefined {
  Math.random = randomOf(1);
  standStill();
  endWaiting();
  const view = new Screen();
  const given = sample && ((): unknown => {
    const made = sample();
    if (typeof made === 'object' && made) watchNumbers(made, 'its ');
    return made;
  });
  quietly(() => void show(view, given));
  return view.parent ? view : undefined;
}

/** What each number turns: the amount, and what is said from there on. */
function turnsOn(Screen: Screen, sample: Sample): Map<string, string[]> {
  const found = new Map<string, string[]>();
  const view = open(Screen, sample);
  if (!view) return found;
  const standing = new Standing(view);
  const first = standing.reads();
  if (!(view instanceof RenderBase)) readOn.set(Screen, new Set([...first].map(({ name }) => name)));
  const elsewhere = new Set(view instanceof DialogBase ? readByParts(view) : []);
  const kinds = new Map<string, number>();
  const tell = (isMeant: (kept: Kept) => boolean, reads = standing.reads()): void => {
    const byPress = elsewhere.size ? new Map<Kept, string[]>() : standing.readByPresses();
    for (const kept of new Set([...reads, ...byPress.keys()])) {
      const kind = kept.name.replaceAll(/\d+/g, '#');
      const times = kinds.get(kind) ?? 0;
      if (times >= (isThing(kept) ? MOST_THINGS : MOST_ALIKE) || elsewhere.has(kept.name) || !isMeant(kept)) continue;
      kinds.set(kind, times + 1);
      const paths = byPress.get(kept) ?? [];
      const withPresses = (draw: () => State) => (paths.length ? () => new Map([...draw(), ...standing.press(paths)]) : draw);
      const turns = reads.has(kept) ? turnsOf(kept, withPresses(standing.draw), withPresses(standing.redraw)) : turnsOf(kept, () => standing.press(paths));
      if (turns.length) found.set(kept.name, turns);
    }
  };
  tell((kept) => !isThing(kept), first);
  // The second price shows once the first can be paid: of all else that it takes there is plenty.
  withPlenty(() => {
    tell(isThing);
    for (const [question, what] of elsewhere.size ? [] : deeply(() => [...standing.pressedOtherwise()]))
      found.set(question, [...(found.get(question) ?? []), what]);
  });
  standing.end();
  return found;
}

/** Things and places by number: members of a family differ in them. */
const ids = /\b\d{8,}\b|\d+(?=\.)/g;

/** Opens every screen, and lets whatever it reads grow. */
export async function tellAmounts(play: EventPlay, samples: Samples): Promise<string[]> {
  await begin((id) => Boolean(play.host.world.file.withId(id)));
  Game.player.serverlife = Math.ceil(0.4 * Logics.commonLogic.playerMaxLife);
  Common.timMgr.clear(Logics.funnyActLogic, Logics.funnyActLogic['setTime']);
  sampleRanking();
  watchDrawings();
  watchGame();
  const told = new Map<string, string[]>();
  const known = new Set<string>();
  const tell = (Screen: Screen, sample: Sample, title: string): void => {
    const lines: string[] = [];
    for (const [number, turns] of turnsOn(Screen, sample)) {
      const like = `${number} ${turns.join()}`.replaceAll(ids, '');
      if (!known.has(like)) lines.push(...turns.map((turn) => `  ${number} ${turn}`));
      known.add(like);
    }
    close(Screen);
    if (lines.length) told.set(title, lines);
  };
  // Pages come before the windows in which they stand.
  const isWindow = ([{ prototype }]: readonly [Screen, string]): number => Number(prototype instanceof DialogBase);
  const all = [...cells, ...[...screens].sort((a, b) => isWindow(a) - isWindow(b))];
  const byName = new Map([...screens].map(([Screen, name]) => [name.replace(/.*\./, ''), Screen]));
  hearing(() => {
    // Each icon is told of by its feature.
    for (const [Screen, name] of all) if (name !== 'main.MainIcons') tell(Screen, sampleOf(samples, Screen, name), name);
    inEachState((screen, state, arrange) => {
      const Screen = byName.get(screen);
      if (Screen) tell(Screen, arrange, `${screens.get(Screen)}, "${state}"`);
    });
  });
  return [...told].sort(([a], [b]) => (a < b ? -1 : 1)).flatMap(([name, lines]) => [name, ...lines]);
}
