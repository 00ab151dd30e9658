/*
 * Tells which choices of the player a screen loses and which it keeps. The choices are read as
 * text by path, changed, and read again after something has been done to the screen: news, a
 * redraw, another choice, taking it off and showing it again, or closing and opening it. These
 * steps share one view and run in a fixed order, since each starts from what the one before has
 * left. The lines are gathered by screen name, first for the usual samples and then for each
 * state, where a line already told is not repeated.
 */
import { CheckBox } from '#engine/CheckBox';
import { Events } from '#engine/Events';
import { List } from '#engine/List';
import { pass } from '#engine/testTime';
import { TextInput } from '#engine/TextInput';
import { View } from '#engine/View';
import { DialogBase } from '#game/ui/DialogBase';
import { PageTurn } from '#game/ui/PageTurn';
import { RenderBase } from '#game/ui/RenderBase';
import { randomOf } from '../tools/faults/Clock';
import type { EventPlay } from './testEvents';
import { findNames, nameOf } from './testHears';
import { choiceOn, look, press, put, quietly, type Sample, type Screen, screens, show, stands } from './testPresses';
import { hearAll, newsOf, tell } from './testRests';
import { inShort } from './testRules';
import { begin, close, drawAgain, haveAll, sampleOf, standStill, wholeOf } from './testSays';
import { inEachState } from './testStates';

/*
 * What the player has chosen on a screen: a page, a line, a tick, an amount, how far he has read. It is his until he chooses otherwise: told is what takes it
 * from him, and what is still chosen when he comes back.
 */

/** Something that he chooses: how it stands, and what makes it another one. */
interface Choice {
  path: string;
  now: string;
  /**
   * Acts on the node found by that look, so after a redraw the path has to be looked up again.
   */
  change(): void;
}

/**
 * A field that already says 3 gets 2 instead, so the text written differs either way.
 */
const AMOUNT = '3';
/** How far he has gone down a list. */
const READ_ON = ' read on';
const MOST_LETTERS = 150;

function* choicesOn(view: View): Generator<Choice> {
  for (const { path, node, isHidden } of look(view)) {
    if (isHidden || !node.onStage) continue;
    const choice = choiceOn(node);
    if (choice) yield { path, now: choice.now, change: choice.there };
    else if (node instanceof List && node.hasListener(Events.click)) yield { path, now: saidIn(node), change: () => press(node) };
    else if (node instanceof CheckBox) yield { path, now: node.selected ? 'on' : 'off', change: () => press(node) };
    else if (node instanceof PageTurn) yield { path, now: String(node.currentPage), change: () => press(node.btnNext) };
    else if (node instanceof TextInput && node.editable && node.mouseEnabled && !(node.parent instanceof PageTurn))
      yield { path, now: node.text, change: () => write(node, node.text === AMOUNT ? '2' : AMOUNT) };
    // A list can give two choices, its line above and its scroll position here. Without a bar, or
    // with a max of 0, there is nothing to read on.
    const bar = node instanceof List ? node.scrollBar : null;
    if (bar?.max)
      yield {
        path: `${path}${READ_ON}`,
        now: String(Math.round(bar.value)),
        // With a max of 200, a bar at 0 goes to 200 and one at 200 goes back to 100.
        change: () => {
          bar.value = bar.value === bar.max ? bar.max / 2 : bar.max;
        },
      };
  }
}

/** What the first cell of a list says, where a press on it changes that. */
function saidIn(list: List<unknown>): string {
  // The first cell stands for the whole list; where it is no View, the text is empty.
  const cell = list.getCell(0);
  return cell instanceof View ? look(cell).flatMap(({ path, node, isHidden }) => (isHidden ? [] : (wholeOf(node, path) ?? []))).join(' ') : '';
}

function write(input: TextInput, text: string): void {
  input.typed(text);
  // Leaving the field follows the typing, so that what a screen does on blur runs as well.
  input.event(Events.blur);
}

type Chosen = ReadonlyMap<string, string>;
const chosenOn = (view: View): Chosen => new Map(Array.from(choicesOn(view), ({ path, now }) => [path, now]));

/** He makes this another choice. */
function change(view: View, path: string): void {
  // The return ends the search at the first match, before the generator walks on through nodes
  // that the change may have replaced.
  quietly(() => { for (const one of choicesOn(view)) if (one.path === path) return one.change(); });
  quietly(() => pass(100, 100));
}

/** Who chooses a line, or something on it, brings it in sight. */
const isOf = (path: string, chosen?: string): boolean => chosen !== undefined && (path.startsWith(chosen) || chosen.startsWith(path.replace(READ_ON, '')));

/** What is chosen otherwise now. */
const changed = (before: Chosen, now: Chosen, chosen?: string): string[] =>
  [...before].flatMap(([path, value]) => (isOf(path, chosen) || !now.has(path) || now.get(path) === value ? [] : `${path} ${value} → ${now.get(path)}`));

function* toldOf(Screen: Screen, sample: Sample): Generator<string> {
  Math.random = randomOf(1);
  standStill();
  // The functions below read this when they run, so they follow to the new screen once open has
  // put another one here.
  let view!: View;
  let isKept = false;
  const open = (): Chosen => {
    quietly(() => {
      const screen = new Screen();
      isKept = screen instanceof DialogBase && !screen.autoDestroyAtClosed;
      view = show(screen, sample);
    });
    return chosenOn(view);
  };
  const first = open();
  if (!first.size) return;
  const choose = (): Chosen => {
    let now = chosenOn(view);
    // Changes just what still stands as at first: a page that began at 1 and is at 1 gets turned,
    // one already at 2 stays. The reading is renewed each time, because one choice can move
    // another.
    for (const path of first.keys()) {
      if (now.get(path) !== first.get(path)) continue;
      change(view, path);
      now = chosenOn(view);
    }
    return now;
  };
  let own = choose();
  const losesBy = (run: () => void): string => {
    if (!stands(view)) {
      open();
      own = choose();
    }
    quietly(run);
    quietly(() => pass(100, 100));
    const lost = changed(own, chosenOn(view));
    // Without a new reading here, the next news would be blamed for this loss too.
    if (lost.length) own = choose();
    return inShort(lost, MOST_LETTERS);
  };
  // Keyed by what is lost, so that news with the same effect shares one line.
  const losses = new Map<string, string[]>();
  const note = (what: string, lost: string): void => void (lost && (losses.get(lost) ?? losses.set(lost, []).get(lost)!).push(what));
  const all = [...newsOf(view)];
  // All news comes at once first; each is told alone only if that loses something.
  if (losesBy(() => all.forEach((news) => tell(view, news)))) for (const news of all) note(nameOf(news), losesBy(() => tell(view, news)));
  note('what it has read', losesBy(() => drawAgain(view)));
  for (const [lost, news] of losses) yield `${news.join(', ')}: ${lost}`;
  for (const path of first.keys()) {
    if (!stands(view)) break;
    const before = chosenOn(view);
    change(view, path);
    // What lies above or below the changed path does not count: after a choice at "list.2", "list
    // read on" is left out.
    const others = changed(before, chosenOn(view), path);
    if (others.length) yield `${path} chosen: ${inShort(others, MOST_LETTERS)}`;
  }
  const { parent } = view;
  if (parent && !(view instanceof DialogBase)) {
    const before = choose();
    quietly(() => {
      view.removeSelf();
      parent.addChild(view);
      pass(400, 400);
    });
    const now = changed(before, chosenOn(view));
    if (now.length) yield `shown again: ${inShort(now, MOST_LETTERS)}`;
  }
  if (isKept) {
    // The same window comes again, about the same.
    const { data } = view as DialogBase;
    choose();
    quietly(() => {
      close(Screen);
      put(view, () => data);
      pass(400, 400);
    });
    // Measured against the first opening, not against the choices just made: what differs here has
    // outlived the closing.
    const kept = changed(first, chosenOn(view));
    if (kept.length) yield `comes again: ${inShort(kept, MOST_LETTERS)}`;
  }
  close(Screen);
  const again = changed(first, open());
  if (again.length) yield `opened again: ${inShort(again, MOST_LETTERS)}`;
}

export async function tellChosen(play: EventPlay, samples: Readonly<Record<string, Sample>>): Promise<string[]> {
  hearAll();
  await begin(play);
  await findNames();
  haveAll();
  const told = new Map<string, Set<string>>();
  const read = (Screen: Screen, name: string, sample: Sample, state = ''): void => {
    const lines = told.get(name) ?? told.set(name, new Set()).get(name)!;
    // The state is added after the check. A line known from the usual sample is not told again,
    // while one that two states share is told once for each.
    quietly(() => { for (const line of toldOf(Screen, sample)) if (!lines.has(line)) lines.add(line + state); });
    close(Screen);
  };
  for (const [Screen, name] of screens) if (!(Screen.prototype instanceof RenderBase)) read(Screen, name, sampleOf(samples, Screen, name));
  inEachState((ui, state, begin) => {
    for (const [Screen, name] of screens) if (name.endsWith(`.${ui}`)) read(Screen, name, begin, ` (${state})`);
  });
  return [...told].flatMap(([name, lines]) => (lines.size ? [name, ...[...lines].map((line) => `  ${line}`)] : []));
}
