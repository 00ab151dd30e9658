import { readdirSync, readFileSync } from 'node:fs';
import { vi } from 'vitest';
import { Button } from '#engine/Button';
import { getClass } from '#engine/ClassRegistry';
import { Clip } from '#engine/Clip';
import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
import { FontClip } from '#engine/FontClip';
import { frames } from '#engine/frames';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { popupManager } from '#engine/PopupManager';
import { ProgressBar } from '#engine/ProgressBar';
import { RichText } from '#engine/RichText';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { Tween } from '#engine/Tween';
import { View } from '#engine/View';
import { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { Followed, type Follower } from '#game/data/Followed';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { mapQuestions } from '#game/map/MapKinds';
import { setLogic } from '#game/net/testClient';
import { sampleRanking } from '#game/rank/sampleRanking';
import { CommonContentPanel } from '#game/ui/CommonContentPanel';
import { DialogBase } from '#game/ui/DialogBase';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { randomOf } from '../tools/faults/Clock';
import { openFeatures } from '../tools/faults/families';
import { tellCalls } from './testCalls';
import { noteQuestions } from './testKnown';
import { onPhone } from './testPhones';
import { closeAllBut, endWaiting, look, NOON, noted, press, quietly, type Sample, type Screen, screens, show, stands, textOf } from './testPresses';
import { broughtBy, isIn } from './testRests';
import { sumOf } from './testRules';
import { bringsFigures, figuresOn, lightsInScenes, watchFigures } from './testScenes';
import { inEachState } from './testStates';
import { letPassFor } from './testWaits';

/*
 * What a screen that stands open does when news comes: each notification that it or its parts listen to is told to it alone. What is written on
 * meanwhile is drawn anew, whether it says the same again or not.
 */

type Samples = Readonly<Record<string, Sample>>;

const NOTHING = 'nothing';
const CLOSES = 'closes';
/** Amounts, balances, conditions: see `keepDrawn`. */
const READ = 'what it has read';

const modules = new Map<string, object>();

/** The player presses somewhere else on his screen. */
const BESIDE = 'a press beside it';
/** What somebody does not close may go by itself, or do what he has not. */
const LEFT_ALONE = 'left alone';
const LONGEST_S = 65;
/** Of what things are known by. */
const MOST_IDS = 1e9;

/** Opens every screen and tells it its news, one by one. */
export async function tellHears(samples: Samples): Promise<string[]> {
  await findNames();
  for (const [name, { module }] of openFeatures() as [string, { module: object }][]) modules.set(name, module);
  watchDrawing();
  watchFollowers();
  watchBeginnings();
  watchFigures();
  questions = noteQuestions();
  sampleRanking();
  const { requestRankData } = Logics.rankLogic;
  Logics.rankLogic.requestRankData = (type, ...places) => {
    questions.add('RANK');
    requestRankData.call(Logics.rankLogic, type, ...places);
  };
  const all = [...screens].map(([Screen, name]) => ({ Screen, name, sample: samples[name.split('.')[1]] ?? samples[Screen.name] }));
  const told = new Map(all.map(({ Screen, name, sample }) => [name, hearsOf(Screen, sample)]));
  const isDone = new Set<string>();
  /** What has done nothing yet may do something where the screen stands otherwise. */
  const tryAgain = (Screen: Screen, name: string, state: string, sample: Sample, change?: Telling['change']): void => {
    const known = told.get(name)!;
    if (known.size && ![...known.values()].includes(NOTHING)) return;
    const isMeant = (news: string): boolean => !isDone.has(`${name} ${news}`) && (known.get(news) ?? NOTHING) === NOTHING;
    for (const [news, what] of hearsOf(Screen, sample, { change, isMeant })) {
      if (what === NOTHING) continue;
      isDone.add(`${name} ${news}`);
      known.delete(news);
      known.set(`${news} (${state})`, what);
    }
  };
  const { funnyActLogic, mapLogic } = Logics;
  setLogic('mapLogic', noted('mapLogic', { ...mapLogic, ...Object.fromEntries(mapQuestions.map((question) => [question, () => true])) }));
  for (const { Screen, name, sample } of all) tryAgain(Screen, name, 'on its map', sample);
  setLogic('mapLogic', mapLogic);
  for (const { Screen, name, sample } of all) {
    tryAgain(Screen, name, 'its events are over', sample, () => {
      const over = vi.spyOn(funnyActLogic, 'running').mockReturnValue([]);
      return () => over.mockRestore();
    });
  }
  /** What closes it elsewhere may leave it open here. */
  const tryToClose = (Screen: Screen, name: string, state: string, sample: Sample): void => {
    const known = told.get(name)!;
    const closing = new Set([...known].flatMap(([news, what]) => (what === CLOSES && !news.endsWith(')') ? news : [])));
    if (!closing.size) return;
    for (const [news, what] of hearsOf(Screen, sample, { isMeant: (one) => closing.has(one) }))
      if (what !== CLOSES) known.set(`${news} (${state})`, what === NOTHING ? 'stays' : what);
  };
  inEachState((ui, state, begin) => {
    for (const { Screen, name } of all) {
      if (!name.endsWith(`.${ui}`)) continue;
      tryAgain(Screen, name, state, begin);
      tryToClose(Screen, name, state, begin);
    }
  });
  // What the last state has begun is no matter of the first screen.
  quietly(() => pass(1000, 1000));
  for (const { Screen, name, sample } of all) {
    const what = leftAlone(Screen, sample);
    if (what !== NOTHING) told.get(name)!.set(LEFT_ALONE, what);
    const figures = mayHaveFigures(Screen) ? figuresOf(Screen, sample) : NOTHING;
    if (figures !== NOTHING) told.get(name)!.set('its figures', figures);
    const phone = onPhone(Screen, () => sightOf(Screen, sample));
    if (phone.length) told.get(name)!.set('on a phone', short(phone, ' · '));
    const own = follows.get(Screen) ?? [];
    if (own.length) told.get(name)!.set('follows', short(own, ' · '));
    const again = comesInTurn(Screen, sample) ? 'comes again for that one' : openedAgain(Screen, sample);
    if (again !== undefined) told.get(name)!.set('opened for another thing meanwhile', again);
  }
  const follow = (Screen: Screen, name: string, sample: Sample, how = ''): void => {
    const known = told.get(name)!;
    const said = new Set([...known].filter(([news]) => news.startsWith(SECONDS)).map(([, what]) => what));
    for (const [when, what] of countedOn(Screen, sample)) if (!said.has(what)) known.set(`${SECONDS}${when}${how}`, what);
    const usual = places.get(Screen) ?? [];
    if (!how) places.set(Screen, [...usual, ...placedNow.filter((one) => one.startsWith('plays '))]);
    const placed = how ? placedNow.filter((one) => !usual.includes(one)) : [];
    if (placed.length) known.set(`placed${how}`, short(placed, ' · '));
  };
  for (const { Screen, name, sample } of all) follow(Screen, name, sample);
  inEachState((ui, state, begin) => {
    for (const { Screen, name } of all) if (name.endsWith(`.${ui}`)) follow(Screen, name, begin, ` (${state})`);
  });
  for (const ask of ['requestRankData', 'requestMyRank']) Reflect.deleteProperty(Logics.rankLogic, ask);
  return linesOf(told, new Map(all.map(({ Screen, name }) => [name, places.get(Screen) ?? []])));
}

/** What does nothing on so many screens is told once. */
const MANY = 9;

function linesOf(told: ReadonlyMap<string, ReadonlyMap<string, string>>, stand: ReadonlyMap<string, readonly string[]>): string[] {
  const idle = new Map<string, string[]>();
  for (const [name, hears] of told)
    for (const [news, what] of hears) if (what === NOTHING) (idle.get(news) ?? idle.set(news, []).get(news)!).push(name);
  const lines = [...told].flatMap(([name, hears]) => {
    const same = new Map<string, string[]>();
    for (const [news, what] of hears)
      if (what !== NOTHING || idle.get(news)!.length < MANY) (same.get(what) ?? same.set(what, []).get(what)!).push(news);
    const own = stand.get(name)!;
    if (own.length) same.set(short(own, ' · '), ['placed']);
    return same.size ? [name, ...[...same].map(([what, news]) => `  ${news.join(', ')}: ${what}`)] : [];
  });
  const common = [...idle].filter(([, screens]) => screens.length >= MANY).map(([news, all]) => `  ${news}: ${all.length} screens, ${sumOf(all)}`);
  return [...lines, 'does nothing here', ...common];
}

interface Telling {
  /** Happens once the screen stands; gives back what undoes it. */
  change?: () => () => void;
  /** Whether this is told at all. */
  isMeant?: (news: string) => boolean;
}

/** What each of its news brings about on a screen. */
function hearsOf(Screen: Screen, sample: Sample, { change, isMeant = () => true }: Telling = {}): Map<string, string> {
  const found = new Map<string, string>();
  let before = new Map<unknown, unknown[]>();
  /** What is drawn when it opens. */
  let whole: ReadonlySet<string> = new Set();
  let view: View | undefined;
  let undo: (() => void) | undefined;
  const ready = (): View => {
    if (view && stands(view)) return view;
    undo?.();
    close(Screen);
    standStill();
    before = new Map();
    // There are thousands, each time.
    for (const { items } of Common.evtMgr['lists'].values())
      for (const item of items) if (item) (before.get(item.caller) ?? before.set(item.caller, []).get(item.caller)!).push(item.listener);
    followers.clear();
    sources.clear();
    const opened = make(Screen);
    const laidOut = layoutOf(opened);
    whole = new Set(drawnBy(opened, () => void show(opened, sample)).keys());
    if (!follows.has(Screen)) follows.set(Screen, [...sources].map(([name, { size }]) => (size > 1 ? `${name} x${size}` : name)).sort());
    if (!places.has(Screen)) places.set(Screen, placesOn(opened, laidOut));
    undo = change?.();
    return (view = opened);
  };
  const since = (about?: string): Registration[] =>
    [...listeners(about)].filter(([news, caller, hear]) => news !== PICTURE && !before.get(caller)?.includes(hear));
  // Others open by themselves meanwhile.
  const own = (about?: string): Registration[] => since(about).filter(([, caller]) => !(caller instanceof Sprite) || isIn(caller, view!));
  /** What comes of it, but for what is drawn. */
  const deedsOf = (run: () => void): string[] => {
    const one = ready();
    questions.clear();
    begun.clear();
    const known = popupManager.dialogs;
    run();
    const opened = popupManager.dialogs.filter((dialog) => !known.includes(dialog)).map((dialog) => `opens ${dialog.constructor.name}`);
    return [...(stands(one) ? begun : [CLOSES]), ...asked(), ...opened];
  };
  const outcomeOf = (run: () => void): string => {
    const one = ready();
    let parts = new Map<string, string>();
    const deeds = deedsOf(() => { parts = drawnBy(one, run); });
    return [stands(one) ? namesOf(parts, whole) : '', ...deeds].filter(Boolean).join(' · ') || NOTHING;
  };
  /**
   * What else it says, plays, asks for or opens where a value of the news is another one: how much he has won, whether it is a new star. The first of
   * several is what it is about.
   */
  const furthers = (news: string, values: readonly unknown[]): string => {
    const hears = own(news);
    const heard = Math.max(...hears.map(([, , hear]) => hear.length));
    const said = new Set<string>();
    const fresh = (told: readonly unknown[]): string => {
      Math.random = randomOf(1);
      const deeds = deedsOf(() => {
        tellTo(hears, told);
        quietly(() => frames.flush());
      }).filter((deed) => !said.has(deed));
      for (const deed of deeds) said.add(deed);
      return deeds.join(', ');
    };
    let what = '';
    for (const [i, value] of values.slice(0, heard).entries()) {
      const others = (!i && heard > 1) || typeof value === 'object' ? [] : typeof value === 'boolean' ? [!value] : OTHERS;
      if (others.length && !said.size) fresh(values);
      for (const other of others) {
        const deeds = fresh(values.with(i, other));
        if (deeds) what += ` · ${i + 1}: ${String(other)} ${deeds}`;
      }
    }
    return what;
  };
  /** Whether it only wants to know of what it is about: an answer that comes late may be about something else. */
  const minds = (news: string, values: readonly unknown[]): string => {
    const told = (about: readonly unknown[]): boolean => {
      ready();
      return outcomeOf(() => tellTo(own(news).filter(([, , hear]) => hear.length), about)) !== NOTHING;
    };
    const [first, ...rest] = values;
    const isAbout = values.some((value) => typeof value === 'number' || isThing(value));
    const what = !isAbout ? '' : !told([another(first), ...rest]) ? ' · of others nothing' : !told(values.map(another)) ? ' · of others elsewhere nothing' : '';
    const isOwn = what && told(values);
    // Nobody knows what it has made of that.
    view = undefined;
    return isOwn ? what : '';
  };
  quietly(() => {
    ready();
    for (const news of new Set(own().map(([one]) => one))) {
      if (!isMeant(nameOf(news))) continue;
      const known = ready();
      const hears = own(news);
      let what = NOTHING;
      for (const values of valuesFor(news, hears, modules.get(screens.get(Screen)!.split('.')[0]) ?? {})) {
        if (what !== NOTHING || view !== known) break;
        what = outcomeOf(() => tellTo(hears, values));
        if (what !== NOTHING) what += furthers(news, values) + minds(news, values);
      }
      found.set(nameOf(news), what);
    }
    ready();
    const what = followers.size && isMeant(READ) ? outcomeOf(() => { for (const one of [...followers]) one.dataChanged(); }) : NOTHING;
    if (what !== NOTHING) found.set(READ, what);
    const beside = isMeant(BESIDE) && stands(ready()) ? outcomeOf(() => press(stage, Events.mouseDown)) : NOTHING;
    if (beside !== NOTHING) found.set(BESIDE, beside);
  });
  undo?.();
  const parts = new Set(view && partsOf(view));
  // It may be shown again: then all that it has begun must be over.
  if (view && !(view instanceof DialogBase)) quietly(() => view!.removeSelf());
  const runs = Common.timMgr['tasks'].filter(({ caller, deleted }) => !deleted && parts.has(caller as Sprite));
  if (runs.length && !(view instanceof DialogBase)) found.set('time', `still ${runs.some(({ times }) => !times) ? 'counted' : 'awaited'} after it has gone`);
  close(Screen);
  const left = since().filter(([, caller]) => parts.has(caller as Sprite));
  if (left.length) found.set(left.map(([news]) => nameOf(news)).join(', '), 'still heard after it has closed');
  return found;
}

/** Screens on which somebody stands; pages show theirs in the scene of their window. */
const figured = new Set<Screen>();
const mayHaveFigures = (Screen: Screen): boolean => figured.has(Screen) || Screen.prototype instanceof CommonContentPanel;

/** Whether it goes by itself, or asks for something. */
function leftAlone(Screen: Screen, sample: Sample): string {
  close(Screen);
  standStill();
  begun.clear();
  let view: View | undefined;
  if (bringsFigures(() => quietly(() => void show((view = make(Screen)), sample)))) figured.add(Screen);
  questions.clear();
  let seconds = 0;
  if (!view) return NOTHING;
  // Some ask again every minute.
  if ([...begun].some((one) => /^(after|counts|every \d{5,}) /.test(one)))
    for (; seconds < LONGEST_S && stands(view); seconds++) quietly(() => pass(1000, 1000));
  const what = [stands(view) || !seconds ? '' : `goes after ${seconds} s`, ...asked()].filter(Boolean).join(' · ');
  close(Screen);
  return what || NOTHING;
}

// ---- what it counts

const [SECONDS, MOST_JUMPS] = ['with the seconds', 3];
const wordsOfTime = [['ngày', 86_400], ['giờ', 3600], ['phút', 60], ['giây', 1]] as const;

/** So many seconds are left by what stands there; 0 where it tells of no time. */
function secondsIn(text: string): number {
  const words = wordsOfTime.reduce((sum, [word, length]) => sum + length * Number(new RegExp(`(\\d+) ?${word}`, 'i').exec(text)?.[1] ?? 0), 0);
  if (words) return words;
  const [, hours = '0', minutes = '0', seconds = '0'] = /(?:(\d+):)?(\d+):(\d\d)(?!\d)/.exec(text) ?? [];
  return 3600 * Number(hours) + 60 * Number(minutes) + Number(seconds);
}

/** Where the parts of the screen that is looked at stand. */
let placedNow: readonly string[] = [];

/** What moves on it second by second, and what it says, asks for and does once a time that it counts is over. */
function* countedOn(Screen: Screen, sample: Sample): Generator<[when: string, what: string]> {
  close(Screen);
  standStill();
  begun.clear();
  const known = [...popupManager.layer.children];
  const since = Common.timMgr['lastId'];
  let view: View | undefined;
  placedNow = [];
  quietly(() => {
    view = make(Screen);
    const laidOut = layoutOf(view);
    show(view, sample && (() => tellCalls(sample(), (what) => void questions.add(what))));
    placedNow = placesOn(view, laidOut);
  });
  // What leads on by itself counts beside the view.
  const isCounted = [...begun].some((one) => /^(every|counts) /.test(one));
  const leadsOn = !isCounted && Common.timMgr['tasks'].some(({ id, caller, times }) => id > since && times !== 1 && caller === view);
  // Some lights come a moment later.
  if (view && !isCounted && !leadsOn && begun.has('after 300 ms')) quietly(() => pass(400, 200));
  placedNow = [...placedNow, ...lightsInScenes()];
  if (!view || !(isCounted || leadsOn)) return close(Screen);
  const one = view;
  const read = (): Map<string, string> => new Map(look(one).flatMap(({ node, path }) => {
    const text = textOf(node);
    return text ? [[path, text]] : [];
  }));
  const watch = (seconds: number): [what: string, moved: Map<string, string>] => {
    const before = read();
    questions.clear();
    const open = popupManager.dialogs;
    letPassFor(since, () => { for (let i = 0; i < seconds && stands(one); i++) quietly(() => pass(1000, 1000)); });
    const now = stands(one) ? read() : new Map<string, string>();
    const moved = new Map([...now].filter(([path, text]) => before.get(path) !== text));
    const opened = popupManager.dialogs.filter((dialog) => !open.includes(dialog)).map((dialog) => `opens ${dialog.constructor.name}`);
    const gone = [...before.keys()].filter((path) => !now.has(path)).map((path) => `no ${path}`);
    const said = [...[...moved].map(([path, text]) => `${path} "${text}"`), ...gone];
    return [[stands(one) ? short(said) : CLOSES, ...asked(), ...opened].filter(Boolean).join(' · '), moved];
  };
  let [what, moved] = watch(2);
  if (what) yield ['', what];
  let end = '';
  // What tells of days alone comes to its hours first. What only counts while it is seen goes on as it is: see `leftAlone`.
  const jumps = leadsOn || [...begun].some((one) => one.startsWith('every ')) ? MOST_JUMPS : 0;
  for (let i = 0; i < jumps && stands(one); i++) {
    const left = [...moved.values()].map(secondsIn).filter((seconds) => seconds > 1);
    if (!left.length) break;
    Common.timMgr.serverTime += 1000 * (Math.min(...left) - 1);
    [what, moved] = watch(3);
    end = what || end;
  }
  if (end) yield [', in the end', end];
  close(Screen);
  standStill();
  // What has come meanwhile would cover the next ones.
  for (const left of popupManager.layer.children.filter((child) => !known.includes(child))) quietly(() => left.removeSelf());
}

/** Whether the second of two things that it is opened for waits until he has seen the first. */
function comesInTurn(Screen: Screen, sample: Sample): boolean {
  if (!sample || !(Screen.prototype instanceof DialogBase)) return false;
  close(Screen);
  standStill();
  let isAgain = false;
  quietly(() => {
    const open = (): DialogBase => Common.dlgMgr.open(Screen as new () => DialogBase, sample());
    open();
    const dialog = open();
    popupManager.close(dialog, undefined, true);
    pass(100, 100);
    isAgain = popupManager.dialogs.some((one) => one instanceof Screen);
  });
  close(Screen);
  close(Screen);
  return isAgain;
}

/** What each screen has read as it opened, to be drawn anew when that changes. */
const follows = new Map<Screen, readonly string[]>();

/** What is drawn anew on a window that stands when it is opened for something else. */
function openedAgain(Screen: Screen, sample: Sample): string | undefined {
  if (!sample || !(Screen.prototype instanceof DialogBase)) return undefined;
  close(Screen);
  standStill();
  let what: string | undefined;
  quietly(() => {
    const open = (): DialogBase => Common.dlgMgr.open(Screen as new () => DialogBase, sample());
    const dialog = open();
    pass(100, 100);
    if (!stands(dialog) || dialog.data === undefined) return;
    const parts = drawnBy(dialog, open);
    what = stands(dialog) ? namesOf(parts, new Set(parts.keys())) || NOTHING : CLOSES;
  });
  close(Screen);
  return what;
}

/** Its parts, where they stand and what is written on them. */
function sightOf(Screen: Screen, sample: Sample): Map<string, string> {
  close(Screen);
  standStill();
  const found = new Map<string, string>();
  quietly(() => {
    const view = make(Screen);
    show(view, sample);
    pass(100, 100);
    found.set('itself', placeOf(view).filter(Boolean).join(' '));
    for (const { node, path } of look(view)) if (!/\[[^0]/.test(path)) found.set(path, [...placeOf(node), textOf(node)].filter(Boolean).join(' '));
  });
  close(Screen);
  return found;
}

/** Who stands in its scene. */
function figuresOf(Screen: Screen, sample: Sample): string {
  close(Screen);
  standStill();
  let what: readonly string[] = [];
  quietly(() => {
    const view = make(Screen);
    const Scene = getClass('UIScene3D') as Screen;
    if (view instanceof CommonContentPanel) view.scene3D = (Game.uiSprite.children.find((child) => child instanceof Scene) as UIScene3D | undefined) ?? null;
    what = figuresOn(view, () => void show(view, sample));
  });
  close(Screen);
  return what.join(' · ') || NOTHING;
}

function standStill(): void {
  Math.random = randomOf(1);
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
  endWaiting();
}

/** What has been asked of the server: the command and its act. */
const asked = (): Set<string> => new Set([...questions].map((question) => question.split(' ', 2).join(' ')));

const SCENE = { width: 960, height: 540 };
/** Pages show their figures and lights in a scene of their window. */
function make(Screen: Screen): View {
  if (Screen.prototype instanceof DialogBase) return new Screen();
  const Scene = getClass('UIScene3D') as Screen;
  const scene = Game.uiSprite.addChild(new Scene());
  (scene as unknown as UIScene3D).updateViewport(SCENE.width, SCENE.height);
  try {
    return new (Screen as new (scene: View) => View)(scene);
  } catch {
    // It is made of other things.
    return new Screen();
  }
}

function close(Screen: Screen): void {
  closeAllBut([]);
  const Scene = getClass('UIScene3D') as Screen;
  for (const view of Game.uiSprite.children.filter((child) => child instanceof Screen || child instanceof Scene)) quietly(() => view.destroy());
}

const partsOf = (view: Sprite): Sprite[] => [view, ...view.children.flatMap(partsOf)];

// ---- where its parts stand

/** Where code has put parts of each screen, or how large it has made them, unless the layout has them there. */
const places = new Map<Screen, readonly string[]>();
/** Cells are made later: where their own layouts have their parts. */
const cellLayouts = new Map<Function, ReadonlyMap<string, string>>();
/** Each place of a cell's part is told once, wherever such cells stand. */
const toldOfCells = new Set<string>();

const layoutOf = (view: View): ReadonlyMap<Sprite, readonly string[]> => new Map(partsOf(view).map((part) => [part, placeOf(part)]));

const rounded = (value: number): number => Math.round(value) || 0;

/** Place, size, scale, how clear it is and how it is turned. Texts are as large as their words. */
function placeOf(part: Sprite): readonly string[] {
  const { x, y, width, height, scaleX, scaleY, alpha, rotation } = part;
  return [
    `${rounded(x)},${rounded(y)}`,
    part instanceof Text || part instanceof RichText ? '' : `${rounded(width)}x${rounded(height)}`,
    scaleX === 1 && scaleY === 1 ? '' : `*${[...new Set([scaleX, scaleY])].map((scale) => scale.toFixed(2)).join('*')}`,
    alpha === 1 ? '' : `${rounded(100 * alpha)}%`,
    rotation ? `${rounded(rotation)}°` : '',
  ];
}

function cellLayout(Cell: Function): ReadonlyMap<string, string> {
  let known = cellLayouts.get(Cell);
  if (!known) {
    const parts = new Map<string, string>();
    quietly(() => { for (const { path, node } of look(new (Cell as Screen)(), true)) parts.set(path, placeOf(node).join()); });
    cellLayouts.set(Cell, (known = parts));
  }
  return known;
}

/** A page in a window is told by itself. */
const isOfPage = ({ parent }: Sprite, view: View): boolean =>
  parent !== null && parent !== view && (screens.has(parent.constructor as Screen) || isOfPage(parent, view));

/** Where code has put the screen itself; windows stand in the middle. */
function itselfOf(view: View): string[] {
  if (!view.onStage) return [];
  const { parent } = view;
  const ground = parent!.children[parent!.getChildIndex(view) - 1];
  // Whatever else lies there.
  const isOver = (x: number): boolean => [view, ground].some((one) => {
    const at = parent!.globalToLocal({ x, y: stage.height - 2 });
    return one?.visible && one !== popupManager.mask && one.hitTest(at.x, at.y);
  });
  return [
    view instanceof DialogBase || (!view.x && !view.y) ? '' : `itself ${rounded(view.x)},${rounded(view.y)}`,
    [2, stage.width - 2].every(isOver) ? 'covers all else' : '',
  ].filter(Boolean);
}

function placesOn(view: View, laidOut: ReadonlyMap<Sprite, readonly string[]>): string[] {
  const seen = look(view, true);
  const paths = new Map(seen.map(({ node, path }) => [node, path]));
  const found = itselfOf(view);
  for (const { node, path } of seen) {
    if (!node.visible || /\[[^0]\w*\]/.test(path) || path.endsWith(']') || isOfPage(node, view)) continue;
    const now = placeOf(node);
    const before = laidOut.get(node);
    let name = path;
    if (!before) {
      let cell = node.parent;
      while (cell && cell !== view && !(cell instanceof View && paths.has(cell))) cell = cell.parent;
      if (!cell || cell === view || laidOut.has(cell)) continue;
      name = path.slice(paths.get(cell)!.length + 1);
      if (cellLayout(cell.constructor).get(name) === now.join()) continue;
      name = `${cell.constructor.name}.${name}`;
    }
    const moved = now.filter((one, i) => one && one !== before?.[i]).join(' ');
    if (!moved || (!before && toldOfCells.has(`${name} ${moved}`))) continue;
    if (!before) toldOfCells.add(`${name} ${moved}`);
    found.push(`${name} ${moved}`);
  }
  return [...found, ...addedTo(view, paths)];
}

/** Lights and lines that code has added to it, and that have no name. */
function addedTo(view: View, named: ReadonlyMap<Sprite, string>): Set<string> {
  const found = new Set<string>();
  const add = (part: Sprite): void => {
    if (!part.visible || (part !== view && screens.has(part.constructor as Screen))) return;
    if (part instanceof MovieAnimation && !named.has(part)) found.add(`light ${part.effectname} ${placeOf(part).filter(Boolean).join(' ')}`);
    const drawn = part.graphics?.commands.map((command) => Object.values(command).join()) ?? [];
    if (drawn.length) found.add(`drawn ${drawn.length} ${sumOf(drawn)}`);
    part.children.forEach(add);
  };
  add(view);
  return found;
}

// ---- news

const root = new URL('..', import.meta.url).pathname;
/** "Email.refreshUI": where a notification is declared. Those that cross features are called by their own text. */
const names = new Map<string, string>();

export async function findNames(): Promise<void> {
  const files = ['code/game', 'modules'].flatMap((folder) =>
    readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${root}${folder}/${file}`),
  );
  for (const file of files) {
    if (!/(?<!test)\.ts$/.test(file) || !readFileSync(file, 'utf8').includes('CoreEName.getNext')) continue;
    for (const [name, value] of Object.entries((await import(/* @vite-ignore */ file)) as object)) {
      if (typeof value === 'string') names.set(value, name);
      else if (isThing(value))
        for (const [part, own] of Object.entries(value)) if (typeof own === 'string') names.set(own, `${name.replace(/E?Name$/i, '')}.${part}`);
    }
  }
}

/** Windows of pages have one each, without a name. */
export const nameOf = (news: string): string => names.get(news) ?? (/^n\d+$/.test(news) ? 'its pages' : news);

/** Pictures come when they come. */
const PICTURE = 'item_texture_load_complete';

type Registration = readonly [news: string, caller: object | null, hear: (...values: unknown[]) => unknown];

/** Who hears these news, or any. */
function* listeners(about?: string): Generator<Registration> {
  const lists = Common.evtMgr['lists'];
  for (const news of about === undefined ? lists.keys() : [about])
    for (const item of lists.get(news)?.items ?? []) if (item) yield [news, item.caller, item.listener as Registration[2]];
}

const isThing = (value: unknown): value is object => typeof value === 'object' && value !== null && !(value instanceof Sprite);
const MOST_TRIES = 400;
/** Numbers by which things are known, and lists of them. */
const isName = /type|id|fun|pos|kind|slot|chosen|^\d+$/i;
const plainView = new EngineViewBase();

/** What has come with such news, then the same about whatever those who hear it keep: most want to know only of their own. */
function* valuesFor(news: string, hears: readonly Registration[], feature: object): Generator<readonly unknown[]> {
  const known = broughtBy(news);
  yield* known;
  const [first, ...rest] = known[0] ?? [1, 1, 1];
  if (!known.length) yield [first, ...rest];
  if (!hears.some(([, , hear]) => hear.length)) return;
  const kept = new Set<unknown>();
  const add = (owner: object, depth: number): void => {
    for (const [name, value] of Object.entries(owner)) {
      if (name in plainView) continue;
      if (typeof value === 'number' ? isName.test(name) : isThing(value)) kept.add(value);
      if (depth && isThing(value)) add(value, depth - 1);
    }
  };
  for (const [, caller] of hears) {
    if (!caller) continue;
    // What a window was opened with, and what a cell shows, is no field of theirs.
    for (const name of ['data', 'dataSource']) {
      const own: unknown = Reflect.get(caller, name);
      if (typeof own === 'number' || isThing(own)) kept.add(own);
      if (isThing(own)) add(own, 1);
    }
    add(caller, 2);
  }
  add(feature, 4);
  for (const one of [...kept].slice(0, MOST_TRIES)) {
    yield [one, ...rest];
    // For many the first star, or the first of a kind, is none.
    if (rest.includes(0)) yield [one, ...rest.map((value) => value || 1)];
    if (typeof one === 'number') yield [about(isThing(first) ? first : {}, one), ...rest];
  }
}

/** The same with this number wherever one stands in it. */
const about = (known: object, id: number): object =>
  new Proxy(known, {
    get: (record, name) => {
      const value: unknown = Reflect.get(record, name);
      return typeof value === 'number' || value === undefined ? id : value;
    },
  });

/** The same news about somebody or something that is not there. */
const another = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(another);
  return typeof value === 'number' ? ELSEWHERE : isThing(value) ? about(value, ELSEWHERE) : value;
};
const ELSEWHERE = 77_777;
const OTHERS = [0, 2, 5, 10];

const tellTo = (hears: readonly Registration[], values: readonly unknown[]): void => {
  for (const [, caller, hear] of hears) quietly(() => hear.apply(caller, values as unknown[]));
};

/** Those who draw again when what they have read changes. */
const followers = new Set<Follower>();

/** What screens have read of it, as "itemLogic.itemPack 980000715", and how many of their parts. */
const sources = new Map<string, Set<Follower>>();
let reader: Follower | undefined;

function watchFollowers(): void {
  const names = new Map<unknown, string>();
  const add = (owner: object, name: string): void => {
    for (const [member, one] of Object.entries(owner))
      if (one instanceof Followed && !names.has(one)) names.set(one, member === 'followed' ? name : `${name}.${member}`);
  };
  for (const [name, owner] of [...Object.entries(Logics as unknown as Record<string, object>), ...modules]) {
    add(owner, name);
    for (const [part, one] of Object.entries(owner)) if (isThing(one)) add(one, `${name}.${part}`);
  }
  const { read: known } = Followed.prototype;
  Followed.prototype.read = function (key) {
    if (reader) {
      // People have other numbers in each run.
      const name = `${names.get(this) ?? 'others'} ${typeof key === 'object' || Number(key) > MOST_IDS ? '#' : String(key)}`;
      (sources.get(name) ?? sources.set(name, new Set()).get(name)!).add(reader);
    }
    known.call(this, key);
  };
  const services = EngineViewBase.services!;
  const workOut = (follower: Follower, work: () => void): void => {
    followers.add(follower);
    const before = reader;
    reader = follower;
    try {
      services.workOut(follower, work);
    } finally {
      reader = before;
    }
  };
  EngineViewBase.services = Object.create(services, { workOut: { value: workOut } }) as typeof services;
}

// ---- what comes of it

let questions = new Set<string>();
/** What has begun: "after 300 ms", "plays u_light". */
const begun = new Set<string>();

/** Ways to tell him something over all screens. */
const tips = ['showSystemTips', 'showMouseTips', 'showMultiLineTips', 'showPosLineTips', 'showBroadcastText'] as const;

function watchBeginnings(): void {
  const watch = (owner: object, name: string, tell: (values: readonly unknown[]) => string): void => {
    const known = Reflect.get(owner, name) as (...values: unknown[]) => unknown;
    Reflect.set(owner, name, function (this: unknown, ...values: unknown[]) {
      begun.add(tell(values));
      return known.apply(this, values);
    });
  };
  const { prototype } = EngineViewBase;
  watch(prototype, 'after', ([ms]) => `after ${String(ms)} ms`);
  watch(prototype, 'every', ([ms]) => `every ${String(ms)} ms`);
  watch(prototype, 'countSeen', ([seconds]) => `counts ${String(seconds)} s`);
  for (const way of ['to', 'from']) watch(Tween, way, ([, , ms]) => `moves for ${Math.round(Number(ms))} ms`);
  watch(Effect.prototype, 'reload', ([name]) => `plays ${String(name)}`);
  for (const way of tips) watch(Logics.messageLogic, way, ([text]) => `says "${String(text).replace(/<[^>]*>/g, '')}"`);
  watch(UIScene3D.prototype, 'pointFrom', ([part]) => `over ${memberName(part as Sprite)}`);
}

/** What a part is called by the view that has it. */
function memberName(part: Sprite): string {
  for (let owner = part.parent; owner; owner = owner.parent) {
    const found = Object.entries(owner).find(([, one]) => one === part);
    if (found) return found[0].replace(/^_+/, '');
  }
  return 'a part';
}

/** What has been written on since somebody began to look, with what stood there before, unless it is new. */
let drawn: Map<Sprite, string | undefined> | undefined;
const ways = ['text', 'innerHTML', 'label', 'skin', 'visible', 'gray', 'disabled', 'selected', 'value', 'index', 'array', 'color', 'x', 'y'];

function watchDrawing(): void {
  const note = (part: Sprite): void => void (drawn && !drawn.has(part) && drawn.set(part, part.onStage ? (textOf(part) ?? '') : undefined));
  for (const { prototype } of [Sprite, Text, RichText, Button, Image, FontClip, Clip, ProgressBar, List])
    for (const name of ways) {
      const known = Object.getOwnPropertyDescriptor(prototype, name);
      if (!known?.set) continue;
      const { set } = known;
      const draw = function (this: Sprite, value: unknown): void {
        note(this);
        set.call(this, value);
      };
      Object.defineProperty(prototype, name, { ...known, set: draw });
    }
}

/** The parts of a view that are drawn meanwhile, and what now stands on those that say something else. */
function drawnBy(view: View, run: () => void): Map<string, string> {
  drawn = new Map();
  quietly(run);
  quietly(() => frames.flush());
  const all = drawn;
  drawn = undefined;
  const found = new Map<string, string>();
  if (!all.size) return found;
  const paths = new Map(look(view, true).map(({ node, path }) => [node, path]));
  for (const [one, before] of all) {
    let part: Sprite | null = one;
    while (part && part !== view && !paths.has(part)) part = part.parent;
    const path = (part && paths.get(part)) ?? '';
    const name = shortened(path);
    if (!name) continue;
    const now = part === one && name === path && one.visible ? textOf(one) : undefined;
    if (now && before !== undefined && now !== before) found.set(name, now);
    else if (!found.has(name)) found.set(name, '');
  }
  return found;
}

/** Of a list, a tree or a page, which is told by itself, the name is enough. */
const shortened = (path: string): string =>
  path.replace(/\[\d+\].*$/, '').replace(/(^|\.)([A-Z]\w*)(\..*)?$/, (_all, dot: string, name: string) => (dot ? '' : name));

const MOST_NAMES = 12;

function namesOf(parts: ReadonlyMap<string, string>, whole: ReadonlySet<string>): string {
  if (!parts.size) return '';
  const missing = [...whole].filter((part) => !parts.has(part)).sort();
  const said = [...parts].sort(([a], [b]) => (a < b ? -1 : 1)).map(([part, now]) => (now ? `${part} "${now}"` : part));
  if (missing.length >= parts.size / 2) return short(said);
  return [missing.length ? `everything but ${short(missing)}` : 'everything', ...said.filter((one) => one.includes('"'))].join(' ');
}

const short = (all: readonly string[], between = ' '): string =>
  all.length > MOST_NAMES ? `${all.slice(0, MOST_NAMES - 2).join(between)} … ${all.length} in all, ${sumOf(all)}` : all.join(between);
