import { vi } from 'vitest';
import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { Clip } from '#engine/Clip';
import { listOf } from '#engine/counts';
import { EngineViewBase } from '#engine/EngineViewBase';
import { Events } from '#engine/Events';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import { ProgressBar } from '#engine/ProgressBar';
import { RichText } from '#engine/RichText';
import { Sprite } from '#engine/Sprite';
import { Tab } from '#engine/Tab';
import { pass } from '#engine/testTime';
import { Text } from '#engine/Text';
import { View } from '#engine/View';
import type { Offer } from '#game/activity/claim';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { headsOf, tabsOf } from '#game/activity/contentTypes';
import { toldTimeLeft } from '#game/activity/timeLeft';
import { BossHallBase } from '#game/boss/ui/BossHallBase';
import { Common } from '#game/Common';
import { published } from '#game/data/published';
import { HuntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { grownTo, levelOf } from '#game/items/growthSteps';
import { Logics } from '#game/Logics';
import { mapQuestions } from '#game/map/MapKinds';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { Dots } from '#game/module/Dots';
import { type Answers, FeatureHandler } from '#game/net/FeatureHandler';
import { type Field, int32, int64, record, type RecordLayout } from '#game/net/record';
import { TaskInfo } from '#game/net/TaskInfo';
import { setLogic } from '#game/net/testClient';
import { XByteArray } from '#game/net/XByteArray';
import { sampleRanking } from '#game/rank/sampleRanking';
import { TaskState } from '#game/task/taskTables';
import { CommonButton } from '#game/ui/button/CommonButton';
import { DialogBase } from '#game/ui/DialogBase';
import { ItemIconRender } from '#game/ui/ItemIconRender';
import { ItemImgRender } from '#game/ui/ItemImgRender';
import { RenderBase } from '#game/ui/RenderBase';
import { RollNumView } from '#game/ui/RollNumView';
import { TreeList } from '#game/ui/TreeList';
import { skins } from '../layouts/skins';
import { buttonText } from '../modules/activity/ui/ActivityRowRender';
import { randomOf } from '../tools/faults/Clock';
import { collections, openFeatures, ownWays, steps } from '../tools/faults/families';
import { handlersOf, requestsOf } from '../tools/faults/requestsOf';
import { settle } from './testMidway';
import { columnsRead, noteColumns, withColumns } from './testColumns';
import type { EventPlay } from './testEvents';
import { hearing, isList, otherwise, questionsIn } from './testOtherwise';
import { inShort } from './testRules';
import { say } from './testShared';
import { listenersOn } from './testRests';
import { inEachState } from './testStates';
import {
  activityOn,
  cells,
  choiceOn,
  choose,
  closeAllBut,
  findOthers,
  HIS_NOON,
  kindsOfMaps,
  look,
  NOON,
  noted,
  PLENTY,
  press,
  put,
  quietly,
  type Sample,
  type Screen,
  screens,
  show,
  textOf,
  textsOf,
  useScreens,
} from './testPresses';

type Samples = Readonly<Record<string, Sample>>;

interface Begun {
  all: readonly (readonly [Screen, name: string])[];
  features: ReturnType<typeof openFeatures>;
  ofGame: readonly FeatureHandler[];
}

/** Everything is there, and it is noon. */
export async function begin(play: EventPlay): Promise<Begun> {
  const features = openFeatures();
  const ofGame = Object.entries(Game.commander).flatMap(([name, handler]) => (handler instanceof FeatureHandler && !ownWays.includes(name) ? [handler] : []));
  for (const handler of [...ofGame, ...features.flatMap(([, script]) => [...handlersOf(script)])]) hear(handler);
  await play.reconnect();
  // Some of it is asked for by screens when they open.
  for (const [, script] of features) for (const [name, ask] of requestsOf(script)) if (/query/i.test(name)) quietly(() => ask(1, 1, 1));
  await settle(play);
  watchDrawings();
  await useScreens();
  await findOthers();
  const all = [...screens, ...cells];
  // It is noon all the time: the same events run.
  const { funnyActLogic } = Logics;
  Common.timMgr.clear(funnyActLogic, funnyActLogic['setTime']);
  Game.player.serverlife = Math.ceil(0.4 * Logics.commonLogic.playerMaxLife);
  // There is no map to walk on.
  setLogic('mapLogic', noted('mapLogic', { ...Logics.mapLogic, ...kindsOfMaps }));

  sampleRanking();
  return { all, features, ofGame };
}

/** How each screen differs when something that it asks the game is the other way round. */
export async function tellOtherwise(play: EventPlay, samples: Samples): Promise<string[]> {
  const { all } = await begin(play);
  noteColumns(Game.jsons as never);
  hearing(() => {
    read(all, samples);
    for (const lines of said.values()) lines.clear();
    readOtherwise(all, samples);
  });
  readWithMore(all, samples);
  return toldLines();
}

/** Opens all screens in several states of the game, and tells what they say. */
export async function tellScreens(play: EventPlay, samples: Samples): Promise<string[]> {
  const { all, features, ofGame } = await begin(play);
  read(all, samples, 'choices');
  readReturns(all, samples);
  readEvents();
  const { mapLogic } = Logics;
  for (const ask of ['requestRankData', 'requestMyRank']) Reflect.deleteProperty(Logics.rankLogic, ask);
  // On every event's map at once.
  setLogic('mapLogic', noted('mapLogic', { ...mapLogic, ...Object.fromEntries(mapQuestions.map((question) => [question, () => true])) }));
  read(all, samples);
  setLogic('mapLogic', mapLogic);
  for (const state of Object.values(TaskState)) readTasks(all, samples, state);
  const { killBossTime } = Logics.commonLogic;
  Logics.commonLogic.killBossTime = someFallen();
  read(all.filter(([Screen, name]) => Screen.prototype instanceof BossHallBase || /boss/i.test(name)), samples);
  Logics.commonLogic.killBossTime = killBossTime;
  inEachState((ui, state, begin) => {
    const own = all.filter(([, name]) => name.endsWith(`.${ui}`));
    // Of some features alone it may be another one's.
    if (!own.length && process.env.ONLY) return;
    const [Screen, name] = own[0];
    const earlier = renewed(Screen, sampleOf(samples, Screen, name), begin);
    readAfter([Screen, `${name}: ${state}`], { [`${ui}: ${state}`]: begin }, earlier, 'tips');
    readUsedAgain(Screen, name, sampleOf(samples, Screen, name), begin);
    if (!longer.has(Screen)) return;
    quietly(() => readAgain(Screen, show(new Screen(), begin), `${name}: ${state}`));
    close(Screen);
  });
  for (const owner of new Set(all.map(([, name]) => name.split('.')[0]))) {
    let rich: ReturnType<typeof haveAll> = [];
    readOpened(all.filter(([, name]) => name.startsWith(`${owner}.`)), samples, (opened) => {
      rich = haveAll();
      for (const view of opened) drawAgain(view);
    });
    for (const spy of rich) spy.mockRestore();
  }
  publishAll();
  read(all, samples);
  let left = leftForOthers();
  for (const answers of [{ from: 2, adds: 0 }, { from: 2, adds: 1 }, { from: 0 }, { from: 3 }])
    for (const [feature, script] of features) {
      const own = all.filter(([, name]) => name.startsWith(`${feature}.`));
      const answer = (): void => {
        standStill();
        for (const handler of handlersOf(script)) answerAll(handler, answers);
      };
      const before = left;
      if (answers.from === 3) readOpened(own, samples, answer);
      else {
        answer();
        read(own, samples);
      }
      left = leftForOthers();
      const changed = [...left].filter(([name, told]) => before.get(name) !== told).map(([name, told]) => `${name} ${told}`);
      if (changed.length) said.set(`${feature} tells others`, new Set([...(said.get(`${feature} tells others`) ?? []), ...changed]));
    }
  for (const answers of [{ from: 2, adds: 1 }, { from: 1 }]) {
    readOpened(all, samples, () => {
      standStill();
      for (const handler of ofGame) answerAll(handler, answers);
    });
  }
  reachTops();
  read(all, samples);
  for (const [Screen, name] of all) {
    const sample = sampleOf(samples, Screen, name);
    if (sample) readUsedAgain(Screen, name, sample, () => flipped(sample()));
  }
  loseAll(features);
  read(all, samples);
  return toldLines();
}

const toldLines = (): string[] => [...said].flatMap(([name, lines]) => (lines.size ? [name, ...[...lines].map((line) => `  ${line}`)] : []));

/** What each screen has said so far. */
const said = new Map<string, Set<string>>();

export function standStill(): void {
  vi.setSystemTime(HIS_NOON);
  Common.timMgr.serverTime = NOON;
}

/** Whatever task he looks at, it stands so. */
function readTasks(all: readonly (readonly [Screen, name: string])[], samples: Samples, state: number): void {
  const { taskLogic } = Logics;
  const known = vi.spyOn(taskLogic, 'progressOf').mockImplementation((id) => assign(new TaskInfo(), { ...taskLogic.getTaskInfo(id), id, state }));
  read(all.filter(([, name]) => /task/i.test(name)), samples);
  known.mockRestore();
}

/** Every other boss of each family lies for some hours yet. */
const someFallen = (): Record<number, number> =>
  Object.fromEntries(
    [...Logics.fightBossLogic.families.values()].flatMap(({ rows }) => rows.flatMap(({ id }, i) => (i % 2 ? [] : [[id, 20_260_311_154_500]]))),
  );

/** What events say, one of each content: as they stand, and after answers in which no two numbers are alike. */
function readEvents(): void {
  const kinds = new Set<number>();
  for (const one of (Logics.funnyActLogic['byId'] as Map<number, CommonActivityMainData>).values()) {
    if (kinds.has(one.contenttype)) continue;
    kinds.add(one.contenttype);
    // Lines that differ only by how far he is are told once.
    const lines = new Map<string, string>();
    const before = { ...one };
    for (const told of [{}, { myvalue: 2, myvalue2: 3, myvalue3: 4 }, { myvalue: 25, myvalue2: 36, myvalue3: 47 }]) {
      Object.assign(one, told);
      quietly(() => [...eventLines(one)].forEach((line, i) => {
        const kind = i < 2 ? line : line.replace(/\d+ \//, '');
        if (!lines.has(kind)) lines.set(kind, line);
      }));
    }
    Object.assign(one, before);
    said.set(`event ${one.contenttype}: ${one.name}`, new Set(lines.values()));
  }
}

function* eventLines(one: CommonActivityMainData): Generator<string> {
  const { content } = one;
  const { words = '', value, target } = content.level?.(one) ?? {};
  const steps = (content.steps?.(one) ?? []).map(({ label }) => label);
  yield inOne(one.getInfoString(), toldTimeLeft(one), ...headsOf(content), ...tabsOf(content), words, value && `${value} / ${target}`, ...steps);
  for (const line of one.lines()) {
    const offers = line.parts.filter((part): part is typeof part & Offer => part.send !== undefined);
    const { value = 0, target = Infinity } = line;
    yield inOne(line.words, line.note, line.target && `${value} / ${target}`, ...offers.map((offer) => buttonText(offer, value >= target)));
  }
}

const inOne = (...words: readonly unknown[]): string => words.filter(Boolean).join(' · ').replace(/<[^>]+>/g, ' ').replace(/\s+/g, ' ').trim();

/** He has enough of everything, and every card: something waits everywhere. */
export function haveAll(): { mockRestore(): void }[] {
  const { dotLogic, itemLogic, vipCardLogic } = Logics;
  const spies = [
    vi.spyOn(Dots.prototype, 'has').mockReturnValue(true),
    vi.spyOn(dotLogic, 'waits').mockReturnValue(true),
    vi.spyOn(HuntStore.prototype, 'count', 'get').mockReturnValue(FEW),
    vi.spyOn(itemLogic, 'countIn').mockReturnValue(PLENTY),
    vi.spyOn(itemLogic.itemPack, 'countOf').mockReturnValue(PLENTY),
    vi.spyOn(vipCardLogic, 'hasCard').mockReturnValue(true),
  ];
  return spies;
}

/** All looks have all their stars, and all places of gear their highest levels. */
function reachTops(): void {
  for (const one of collections()) for (const { id } of one.listed()) quietly(() => one.put(id, { ...one.own(id), star: one.top(id) }));
  const { partLogic } = Logics;
  for (const { step, positions } of steps)
    for (const part of positions) {
      if (step.level === 'type') continue;
      partLogic.setSlot(part);
      const growth = partLogic.getEquipPart(part)!;
      let top = levelOf(step, growth);
      while (step.rows.row(step.key(part, top + 1))) top += 1;
      partLogic.setSlot(part, grownTo(step, growth, top));
    }
}

/** He wears and has nothing, and features have told him of nothing. */
function loseAll(features: readonly (readonly [string, object])[]): void {
  const { itemEquip, itemPack } = Logics.itemLogic;
  for (const one of collections()) quietly(() => one.clear());
  for (const place of Object.keys(itemEquip.container)) itemEquip.delete(Number(place));
  for (const item of Object.values(itemPack.container)) itemPack.delete(item.id);
  for (const [, script] of features)
    for (const handler of handlersOf(script))
      for (const [answer, layout] of answersOf(handler))
        quietly(() => {
          const body = new XByteArray();
          layout.write(body, layout.zero);
          body.pos = 0;
          answer(body);
        });
}

/** What features have published, with as much of each as of no other. */
function publishAll(): void {
  const values = Logics.commonLogic as unknown as Record<string, unknown>;
  let last = 0;
  const next = (): number => (last = (last % FEW) + 1);
  for (const name of Object.keys(published)) {
    const value = values[name];
    if (value === 0) quietly(() => { values[name] = next(); });
    else if (Array.isArray(value) && value.length && value.every((one) => one === 0)) quietly(() => { values[name] = value.map(next); });
  }
}

/** The figures that features keep up to date for all others, by their names: another answer's number would be seen there. */
function leftForOthers(): Map<string, string> {
  const values = Logics.commonLogic as unknown as Record<string, unknown>;
  return new Map(Object.keys(published).map((name) => {
    const told = say(values[name]) ?? '';
    return [name, inShort([told], MOST_LETTERS)];
  }));
}

/** What each screen has asked of the game that is answered by yes or no. */
const askedBy = new Map<string, readonly string[]>();
/** What each has looked for in tables and not found. */
const columnsOf = new Map<string, readonly string[]>();

/** Lists that are never empty: what a window or a collection holds, and sums. */
const isNeverEmpty = /\.(pages|running|listed|openLayers|totals\w*)$/;

/** How a screen differs when one of them is the other way round: each that it asks itself, and once what shared parts ask. */
function readOtherwise(all: readonly (readonly [Screen, name: string])[], samples: Samples): void {
  const known = new Set<string>();
  for (const [Screen, name] of all) {
    const text = textOfClass(Screen);
    // Which is asked first goes by what others have counted by then.
    const isOwn = (question: string): boolean => text.includes(/\.\w+(?=\(|$)/.exec(question)![0]);
    const own = [...(askedBy.get(name) ?? [])]
      .sort((a, b) => Number(isList(a)) - Number(isList(b)) || (a < b ? -1 : 1))
      .filter((question) => !(isList(question) && isNeverEmpty.test(question)) && (!known.has(question) || isOwn(question)));
    if (!own.length) continue;
    const told = said.get(name)!;
    const now = (): string[] => readNow([Screen, name], samples);
    // What he has chosen there may have stayed.
    const usual = now();
    const differences = new Set(['']);
    for (const question of own) {
      known.add(question);
      const difference = differenceOf(usual, otherwise(question, now));
      // That the things of a list go with it is no wonder.
      const isPlain = isList(question) && difference.startsWith(' | not');
      if (!differences.has(difference) && !isPlain) told.add(`(${question} otherwise) ${difference}`);
      differences.add(difference);
    }
  }
}

/** Of tables that many screens read so many are told. */
const MOST_ALIKE = 3;

/** How a screen differs when tables have what it reads there in vain. */
function readWithMore(all: readonly (readonly [Screen, name: string])[], samples: Samples): void {
  const times = new Map<string, number>();
  for (const [Screen, name] of all) {
    const columns = (columnsOf.get(name) ?? []).filter((column) => (times.get(tableOf(column)) ?? 0) < MOST_ALIKE);
    if (!columns.length) continue;
    const told = said.get(name)!;
    const now = (): string[] => readNow([Screen, name], samples);
    const more = withColumns(columns, now);
    const [difference, tooMuch] = [differenceOf(now(), more), differenceOf(more, withColumns(columns, now, PLENTY * PLENTY))];
    if (!difference) continue;
    const tables = [...new Set(columns.map(tableOf))];
    for (const table of tables) times.set(table, (times.get(table) ?? 0) + 1);
    told.add(`(with more in ${tables.join(', ')}) ${difference}`);
    if (tooMuch) told.add(`(with higher prices in ${tables.join(', ')}) ${tooMuch}`);
  }
}
const tableOf = (column: string): string => column.split('.')[0];

/** How it is written, with all that it extends. */
const textOfClass = (kind: Function): string =>
  kind === View || kind === Function.prototype ? '' : `${kind} ${textOfClass(Object.getPrototypeOf(kind) as Function)}`;

/** Opens each by itself, always at the same moment. */
function read(some: readonly (readonly [Screen, name: string])[], samples: Samples, also?: 'tips' | 'choices'): void {
  for (const [Screen, name] of some) {
    Math.random = randomOf(1);
    standStill();
    columnsRead();
    const lines = said.get(name) ?? said.set(name, new Set()).get(name)!;
    quietly(() => {
      const [view, questions] = questionsIn(() => show(new Screen(), sampleOf(samples, Screen, name)));
      for (const line of saidBy(view)) lines.add(line);
      if (view instanceof DialogBase && view.sister) lines.add(`beside it ${view.sister.constructor.name}`);
      if (!askedBy.has(name)) askedBy.set(name, questions);
      if (!columnsOf.has(name)) columnsOf.set(name, columnsRead());
      if (also) for (const line of tipsOn(view)) lines.add(line);
      if (also === 'tips') for (const line of saidInside(view)) lines.add(line);
      if (also === 'tips') tellLeft(view, lines);
      if (also !== 'choices') return;
      const pointed = changedByPointing(view);
      if (pointed) lines.add(`(the pointer was there) ${pointed}`);
      for (const _ of choices(view)) for (const line of saidBy(view)) lines.add(line);
      if (!choose(view)) return;
      pass(100, 100);
      for (const line of saidBy(view)) lines.add(line);
    });
    close(Screen);
  }
}

/** Parts that are screens by themselves are told there: here stands what one of them says in this state alone. */
function* saidInside(view: View): Generator<string> {
  for (const { node } of look(view)) {
    const name = node instanceof View && node !== view && screens.get(node.constructor as Screen);
    const known = name && said.get(name);
    if (known) for (const line of saidBy(node)) if (!known.has(line)) yield `${name.split('.')[1]}: ${line}`;
  }
}

/** Who goes over its parts with the pointer leaves them as they were, and each that hears it come hears it leave. */
function changedByPointing(view: View): string {
  const parts = look(view).filter(({ node }) => node.hasListener(Events.mouseOver));
  if (!parts.length) return '';
  const left = parts.flatMap(({ path, node }) => (node.hasListener(Events.mouseOut) ? [] : `${path} does not hear it leave`));
  const before = [...saidBy(view)];
  for (const event of [Events.mouseOver, Events.mouseOut]) for (const { node } of parts) quietly(() => void node.event(event));
  Common.tipsManager.closeAll();
  return [differenceOf(before, [...saidBy(view)]), ...left].filter(Boolean).join(' · ');
}

/** Clocks and lights have gone on. */
const moving = /(\d+ (ngày|giờ|phút|giây) ?)+|\d+(:\d\d)+|\(\d+\)$|\d+s\b|img_(steam|rw_ket)|(rw|sdcai|caise|jinse|hongse|fense|jdt)_\d+/g;
const withoutTimes = (text: string, instead = ''): string => text.replaceAll(moving, instead).trim();
/** Of a screen with much else on it so much is told. */
const MOST_PARTS = 12;

/** What a cell of a list says. */
const inCell = /^\S*\] /;

/** What is said here and not there, part by part. */
function missingIn(there: readonly string[], here: readonly string[], time = ''): string {
  const partsOf = (lines: readonly string[]): string[] =>
    lines.flatMap((line) => line.split(' · ').map((part, i) => (i && inCell.test(line) ? `${line.split(' ', 1)[0]} ${part}` : part)));
  const known = new Set(partsOf(there).map((part) => withoutTimes(part, time)));
  return partsOf(here).filter((part) => !known.has(withoutTimes(part, time))).slice(0, MOST_PARTS).join(' · ');
}

/** What a screen says now, whatever it has said before. */
function readNow([Screen, name]: readonly [Screen, name: string], samples: Samples, also?: 'tips'): string[] {
  const known = said.get(name) ?? new Set();
  said.set(name, new Set());
  read([[Screen, name]], samples, also);
  const now = [...said.get(name)!];
  said.set(name, known);
  return now;
}

/** Reads a screen, and tells how one that was opened earlier differs from it. */
function readAfter([Screen, name]: readonly [Screen, name: string], samples: Samples, earlier?: readonly string[], also?: 'tips'): void {
  const now = readNow([Screen, name], samples, also);
  const known = said.get(name)!;
  for (const line of now) known.add(line);
  const plain = now.filter((line) => !/ \(tip\) |^beside it |^\(others were /.test(line));
  if (!earlier?.length || !plain.length) return;
  const difference = differenceOf(plain, earlier);
  if (difference) known.add(`(opened earlier) ${difference}`);
}

/** `time` stands for each time: without it one that is there and one that is not are the same. */
export function differenceOf(usual: readonly string[], now: readonly string[], time?: string): string {
  const [more, less] = [missingIn(usual, now, time), missingIn(now, usual, time)];
  return `${more}${less && ` | not ${less}`}`;
}

/** All of these stand open while something changes; then they say the same as new ones. */
function readOpened(some: readonly (readonly [Screen, name: string])[], samples: Samples, change: (opened: readonly View[]) => void): void {
  Object.assign(Common.dlgMgr, { closeOthers() {} });
  Math.random = randomOf(1);
  standStill();
  const views = some.flatMap(([Screen, name]) => {
    if (Screen.prototype instanceof RenderBase) return [];
    const view = new Screen();
    quietly(() => void put(view, sampleOf(samples, Screen, name) ?? (() => activityOn(view))));
    return [[name, view] as const];
  });
  quietly(() => pass(400, 400));
  change(views.map(([, view]) => view));
  quietly(() => pass(1000, 500));
  const earlier = new Map<string, string[]>();
  for (const [name, view] of views) if (view.onStage) quietly(() => void earlier.set(name, [...saidBy(view)]));
  Reflect.deleteProperty(Common.dlgMgr, 'closeOthers');
  for (const [Screen] of some) close(Screen);
  for (const one of some) readAfter(one, samples, earlier.get(one[1]));
}

/** What each view draws again by itself. */
const drawings = new WeakMap<object, Set<() => void>>();

export function watchDrawings(): void {
  const views = EngineViewBase.prototype as unknown as { keepDrawn(draw: () => void): void };
  const { keepDrawn } = views;
  views.keepDrawn = function (draw) {
    drawings.set(this, (drawings.get(this) ?? new Set()).add(draw));
    keepDrawn.call(this, draw);
  };
}

/** Something has changed that it shows. */
export function drawAgain(part: Sprite): void {
  for (const draw of drawings.get(part) ?? []) quietly(() => draw.call(part));
  for (const child of [...part.children]) drawAgain(child);
}

/** What a screen says that was open already, and has heard all news since: the same as a new one. */
function renewed(Screen: Screen, sample: Sample, begin: () => unknown): string[] {
  const lines: string[] = [];
  openEarlier(Screen, sample, begin, (view) => void lines.push(...saidBy(view), ...saidInside(view)));
  return lines;
}

/** Opens a screen before a state comes about, and lets it hear all news of that. */
export function openEarlier(Screen: Screen, sample: Sample, begin: () => unknown, use: (view: View) => void): void {
  Math.random = randomOf(1);
  standStill();
  let view: (View & { data?: unknown; reOpen?(): void }) | undefined;
  quietly(() => {
    view = show(new Screen(), sample);
    const given = begin();
    if (!view.onStage) return;
    // It would go.
    Object.assign(view, { close() {}, destroy() {}, removeSelf() {} });
    if (view instanceof RenderBase) view.dataSource = given ?? view.dataSource;
    else if (given && !view.reOpen) return;
    drawAgain(view);
    for (const [, hear] of [...listenersOn(view)]) quietly(() => hear());
    if (view instanceof RenderBase) view.refresh(0);
    else if (given) {
      // Opened for something else it has no other news than that.
      pass(100, 100);
      quietly(() => Object.assign(view!, { data: given }).reOpen!());
    }
    standStill();
    pass(1000, 500);
    use(view);
  });
  for (const way of ['close', 'destroy', 'removeSelf']) if (view) Reflect.deleteProperty(view, way);
  close(Screen);
}

/** A cell that has stood for something else is used again: nothing of that is left on it. */
function readUsedAgain(Screen: Screen, name: string, sample: Sample, begin: () => unknown): void {
  if (!sample || !(Screen.prototype instanceof RenderBase)) return;
  const [used, usual] = [true, false].map((isUsed) => {
    const lines: string[] = [];
    standStill();
    quietly(() => {
      const cell = show(new Screen(), (isUsed ? () => begin() ?? sample() : sample) as Sample) as RenderBase<unknown>;
      if (isUsed) {
        cell.dataSource = sample();
        cell.refresh(0);
        pass(400, 400);
      }
      lines.push(...saidBy(cell), ...coloursOn(cell));
    });
    close(Screen);
    return lines;
  });
  const difference = differenceOf(usual, used, '#');
  if (difference) said.set(name, (said.get(name) ?? new Set()).add(`(used again) ${difference}`));
}

const coloursOn = (cell: View): string[] =>
  look(cell).flatMap(({ path, node }) => {
    const color = node instanceof RichText ? node.style.color : node instanceof Text ? node.color : undefined;
    return color && textOf(node) ? `${path} in ${color}` : [];
  });

/** The same record where whatever is so or not is the other way round. */
function flipped(record: unknown, depth = 2): object | undefined {
  if (typeof record !== 'object' || record === null || Array.isArray(record) || record instanceof Sprite) return undefined;
  const others = Object.entries(record).flatMap(([name, value]: [string, unknown]) => {
    const other = typeof value === 'boolean' ? !value : value === 0 || value === 1 ? 1 - value : depth > 1 ? flipped(value, depth - 1) : undefined;
    return other === undefined ? [] : [[name, other] as const];
  });
  return others.length ? Object.assign(Object.create(Object.getPrototypeOf(record) as object) as object, record, Object.fromEntries(others)) : undefined;
}

/** Some have a name of their own in a feature. */
export const sampleOf = (samples: Samples, Screen: Screen, name: string): Sample => samples[name.split('.')[1]] ?? samples[Screen.name];

export function close(Screen: Screen): void {
  closeAllBut([]);
  for (const view of Game.uiSprite.children.filter((child) => child instanceof Screen)) quietly(() => view.destroy());
}

/** Arrows that lead to the next page. */
const arrow = /(left|right|btn[LR]|turn|next|upbtn|downbtn)$/i;

/** Wherever he can choose a page or a thing he takes the second one, then the last; where there are arrows he turns the page. */
function* choices(view: View): Generator<void> {
  for (const { path, node } of look(view)) {
    const isArrow = node instanceof Button && arrow.test(path) && !node.disabled;
    if ((isArrow || node instanceof CheckBox) && node.onStage) {
      quietly(() => {
        press(node);
        pass(100, 100);
      });
      yield;
    }
    if (node instanceof TreeList)
      for (const group of new Set([Math.max(0, node.selectedGroupIndex), node.arrayGLen - 1]))
        for (const item of new Set([1, node.getArrayGILen(group) - 1])) {
          if (item < 0 || item >= node.getArrayGILen(group) || !node.onStage) continue;
          quietly(() => {
            node.selectedLocation(group, item);
            pass(100, 100);
          });
          yield;
        }
    if (!(node instanceof Tab || (node instanceof List && node.selectEnable))) continue;
    const count = node instanceof Tab ? node.items.length : node.array.length;
    for (const index of new Set([1, count - 1])) {
      if (index < 1 || index >= count || index === node.selectedIndex || !node.onStage) continue;
      quietly(() => {
        node.selectedIndex = index;
        pass(100, 100);
      });
      yield;
    }
  }
}

/** So long lights and answers of a page may take. */
const ENDS_MS = 3000;
/** Each arrow with the one that leads back. */
const opposites = [['left', 'right'], ['Left', 'Right'], ['L', 'R'], ['next', 'last'], ['Next', 'Last'], ['upbtn', 'downbtn']] as const;

/** Where he can choose another page or thing: how he gets there, and how back. */
function* returns(view: View): Generator<readonly [path: string, there: () => void, back: () => void]> {
  const all = look(view);
  for (const { path, node } of all) {
    if (!node.onStage) continue;
    const choice = choiceOn(node);
    if (choice) yield [path, choice.there, choice.back];
    else if (node instanceof Button && !node.disabled && arrow.test(path)) {
      const ways = opposites.flatMap(([one, other]) => [[one, other], [other, one]] as const).find(([one]) => path.endsWith(one));
      const other = ways && all.find((one) => one.path === path.slice(0, -ways[0].length) + ways[1])?.node;
      if (other) yield [path, () => press(node), () => press(other)];
    }
  }
}

const leadsOn = /(next|right|btnR)$/i;
/** Screens that go on. */
const longer = new Set<Screen>();

/** Whoever has read on and left finds its beginning again. */
function readAgain(Screen: Screen, view: View, name: string): void {
  const on = look(view).find(({ path, node }) => leadsOn.test(path) && node.hasListener(Events.click));
  const { parent } = view;
  if (!on || !parent || view instanceof DialogBase) return;
  longer.add(Screen);
  if (on.isHidden) return;
  const after = (turn: () => void): string[] => {
    quietly(turn);
    quietly(() => pass(ENDS_MS, 1000));
    return [...saidBy(view)];
  };
  const again = (): string[] => after(() => {
    view.removeSelf();
    parent.addChild(view);
  });
  const before = again();
  after(() => press(on.node));
  const difference = differenceOf(before, again());
  if (difference) said.get(name)!.add(`(shown again after ${on.path}) ${inShort([difference], MOST_LETTERS)}`);
}

/** Cells that have stood for others of their list meanwhile say what they said before: told is how they differ. */
function tellLeft(view: View, lines: Set<string>): void {
  const lists = look(view).flatMap(({ node }) => (node instanceof List && node.array.length > 1 ? [node] : []));
  if (!lists.length) return;
  const told = (): string[] => [...saidBy(view)].filter((line) => inCell.test(line));
  const before = told();
  const own = lists.map((list) => list.array);
  for (const isBack of [false, true]) {
    lists.forEach((list, i) => quietly(() => {
      list['_array'] = isBack ? own[i] : own[i].toReversed();
      list.refresh();
    }));
    quietly(() => pass(100, 100));
  }
  const difference = differenceOf(before, told());
  if (difference) lines.add(`(others were in its cells) ${inShort([difference], MOST_LETTERS)}`);
}

/** Who looks at another page for a moment finds his own one as it was: told is what of the other one has stayed there, or comes late. */
function readReturns(all: readonly (readonly [Screen, name: string])[], samples: Samples): void {
  for (const [Screen, name] of all) {
    if (Screen.prototype instanceof RenderBase) continue;
    Math.random = randomOf(1);
    standStill();
    quietly(() => {
      const view = show(new Screen(), sampleOf(samples, Screen, name));
      tellLeft(view, said.get(name)!);
      const after = (turn: () => void): string[] => {
        quietly(turn);
        quietly(() => pass(ENDS_MS, 1000));
        return [...saidBy(view)];
      };
      for (const [path, there, back] of returns(view)) {
        const [second, first] = [after(there), after(back)];
        for (const [page, away, home, before] of [['first', there, back, first], ['second', back, there, second]] as const) {
          if (page === 'second') quietly(there);
          quietly(away);
          quietly(() => pass(100, 100));
          const difference = differenceOf(before, after(home));
          if (difference) said.get(name)!.add(`(${path}: back on the ${page} page) ${inShort([difference], MOST_LETTERS)}`);
        }
        quietly(back);
      }
      readAgain(Screen, view, name);
    });
    close(Screen);
  }
}

// ---- what is said

const MOST_LETTERS = 150;

/** Each cell in a line; of the rest as much in a line as can be read, by the names of its parts. What has no name stands as it was laid out. */
export function* saidBy(view: View): Generator<string> {
  const lists = new Map<string, string[]>();
  let line = '';
  const all = look(view).map(({ path, node, isMember }) => ({ path, node, own: isMember && sayingOf(node, path), isMember }));
  for (const { path, node, own, isMember } of all) {
    const told = own || (isMember && isGroup(node) && !all.some((one) => one.own && one.path.startsWith(`${path}.`)) && (textsOf(node).join(' ') || '▪'));
    if (!told) continue;
    const words = node instanceof CommonButton || path.startsWith('chatPanel') ? told.replaceAll(time, '#') : told;
    const [cell] = /.*\]/.exec(path) ?? [];
    if (cell) {
      (lists.get(cell) ?? lists.set(cell, []).get(cell)!).push(words);
      continue;
    }
    const one = `${path} ${words}`;
    if (line && line.length + one.length > MOST_LETTERS) {
      yield line;
      line = '';
    }
    line += `${line && ' · '}${one}`;
  }
  if (line) yield line;
  for (const [cell, texts] of lists) yield `${cell} ${texts.join(' · ')}`;
}

/** How long an icon has left, or when a line of the chat was said, is no matter of the screen. */
const time = /\d+(:\d\d)+/g;

/** Some parts only hold what never changes, and come and go with it. */
const isGroup = (node: Sprite): boolean =>
  node.children.length > 0 && ![View, List, Image, Text, RichText, FontClip].some((kind) => node instanceof kind);

/** What he reads while he points at something. Tips of items are told elsewhere. */
function* tipsOn(view: View): Generator<string> {
  const { tipsManager } = Common;
  for (const { path, node } of look(view)) {
    if (node instanceof ItemIconRender || node instanceof ItemImgRender || !tipsManager['registrations'].has(node)) continue;
    quietly(() => tipsManager['showOver'](node));
    const tip = tipsManager['hovering'];
    if (tip instanceof Sprite) yield `${path} (tip) ${textsOf(tip).join(' · ')}`;
    quietly(() => tipsManager.closeAll());
  }
}

/** In words, by a picture, by how full a bar is or in which way a button stands there. What is gray rests, or is not his yet. */
export function sayingOf(node: Sprite, path: string): string | undefined {
  const words = wordsOf(node, path);
  return words === undefined || !node.looksGray ? words : `${words} (gray)`.trim();
}

/** The same, and of a group all that stands in it. */
export const wholeOf = (node: Sprite, path: string): string | undefined =>
  sayingOf(node, path) ?? (isGroup(node) ? textsOf(node).join(' ') || '▪' : undefined);

function wordsOf(node: Sprite, path: string): string | undefined {
  if (node instanceof FontClip) return node.value;
  if (node instanceof RollNumView) return node.text;
  if (node instanceof ProgressBar) return `${Math.round(100 * node.value)}%`;
  if (node instanceof Clip) return `#${node.index}`;
  if (node instanceof List) {
    const first = Math.round((node.scrollBar?.value ?? 0) / node['stepY']) * node['columns'];
    if (first > 0) return `from ${first}`;
  }
  if (node instanceof ItemImgRender) return String(node.dataSource?.id ?? '');
  // An item's picture comes later.
  if (node instanceof Image) return node.parent instanceof ItemImgRender ? undefined : node.skin === skins.dot.path ? '•' : pictureOf(node.skin);
  if (node instanceof ItemIconRender) return [textOf(node), ...marksOn(node)].filter(Boolean).join(' ');
  if (node instanceof CommonButton) return [pictureOf(node.skin), ...textsOf(node), ...node.children.flatMap(markOn)].join(' ');
  const words = textOf(node) ?? (node instanceof Button && !/close/i.test(path) ? '▸' : '');
  return [words, node instanceof Button && node.selected && '(on)', words && isOf(red, node) && '(red)', words && isOf(pale, node) && '(pale)']
    .filter(Boolean)
    .join(' ');
}

/** What stands on an item's cell: that something can be done there, that it is better than what he wears, that it is closed. */
const cellMarks = { __bubble: '•', __imageup: '▲', __lockedIconSkin: '(closed)', packLock: '(locked)', bound: '(bound)', __imgOutTime: '(over)' } as const;

function* marksOn(cell: ItemIconRender): Generator<string> {
  const written = cell['partIfMade']('__font');
  // An amount stands beside the item already.
  if (written instanceof Text && written.text.includes('/')) yield `"${written.text}"${isOf(red, written) ? ' (red)' : ''}`;
  if ((['icon', '__imagecolorbg'] as const).some((part) => cell['partIfMade'](part)?.gray)) yield '(gray)';
  for (const [part, mark] of Object.entries(cellMarks)) if (cell['partIfMade'](part as keyof typeof cellMarks)?.visible) yield mark;
}

/** In the corner of an icon, where its own picture has come. */
const markOn = (node: Sprite): string[] => (!(node instanceof Image) ? [] : node.skin === skins.dot.path ? ['•'] : /tag_\w+/.exec(node.skin) ?? []);

/** Red is what he lacks, pale what does not hold for him. */
const red = /#ff(0000|3d3d|4d4d)/i;
const pale = /#(a4a4a4|838375|626262)/i;
const isOf = (color: RegExp, node: Sprite): boolean =>
  color.test(node instanceof RichText ? `${node.style.color} ${node.innerHTML}` : node instanceof Text ? node.color : '');

const pictureOf = (skin: string): string => /([^/]*?)(\.\w+)?$/.exec(skin)![1];

// ---- answers whose numbers are told apart

/** What the server has really answered, by its layout. */
const heard = new Map<Field<unknown>, unknown>();

/** What a handler reads, each answer with its layout. */
function* answersOf(handler: FeatureHandler): Generator<readonly [Answers[number], Field<unknown>]> {
  for (const answer of Object.values(handler['answers']))
    for (const one of answer.acts ? Object.values(answer.acts) : [answer]) if (one.layout) yield [one, one.layout];
}

/** Remembers from now on what the server answers. */
function hear(handler: FeatureHandler): void {
  for (const [, layout] of answersOf(handler)) {
    if (heard.has(layout) || !('fields' in layout)) continue;
    heard.set(layout, undefined);
    const { read: known } = layout;
    const reads = (body: XByteArray): unknown => {
      const value = known.call(layout, body);
      heard.set(layout, structuredClone(value));
      return value;
    };
    Object.assign(layout, { read: reads });
  }
}

/** What is a moment, by its name. */
const moment = /(Ms|At|[tT]ime|[eE]nds?|[eE]xpir\w*|until|date)$/;

/** Counts and states, no ids. */
const FEW = 20;

/** Values in which each number is another one, each name and each moment. */
class ToldApart {
  private readonly used = new Set<unknown>();

  constructor(private last: number, private readonly adds = 0) {}

  /** As the layout wants it. What is `known` stays where nothing else is like it, or has gone a step further; lists hold two at least. */
  of(field: Field<unknown>, known?: unknown, name = ''): unknown {
    const { parts, zero } = field;
    const { fields } = field as RecordLayout<unknown, Record<string, Field<unknown>> | undefined>;
    if (fields) return Object.fromEntries(Object.entries(fields).map(([key, one]) => [key, this.of(one, (known as Record<string, unknown>)?.[key], key)]));
    if (parts && Array.isArray(zero)) {
      const rows = (known ?? []) as readonly unknown[];
      return listOf(typeof parts.count === 'number' ? parts.count : rows.length || 2, (i) => this.of(parts.item, rows[i], name));
    }
    if (parts) return this.of(parts.item, known, name);
    if (typeof zero === 'boolean') return known ?? this.last % 2 === 0;
    if (known && !this.used.has(known)) {
      this.used.add(known);
      return typeof known === 'number' && known < FEW ? known + this.adds : known;
    }
    if (typeof zero === 'string') return `Lan ${++this.last}`;
    if (typeof zero !== 'number') return known ?? zero;
    this.last += 1;
    return field === int64 && moment.test(name) ? NOON + this.last * 61 * 60_000 : this.last;
  }
}

const sixNumbers = record({ param1: int32, param2: int32, param3: int32, param4: int32, param5: int32, param6: int32 });

/** Gives a handler all that it reads, made up with numbers `from` this one on; where `adds` is set: what the server has answered, so many steps further. */
function answerAll(handler: FeatureHandler, { from, adds }: { from: number; adds?: number }): void {
  const values = new ToldApart(from - 1, adds);
  const areReal = adds !== undefined;
  for (const [answer, layout] of answersOf(handler)) {
    const known = areReal ? heard.get(layout) : undefined;
    if (areReal && !known) continue;
    quietly(() => {
      const body = new XByteArray();
      layout.write(body, values.of(layout, known));
      body.pos = 0;
      answer(body);
    });
  }
  if (areReal) return;
  for (const take of Object.values(handler.actions ?? {}))
    quietly(() => take(assign(new ActionAnswer(), { userID: Game.player.id, ...(values.of(sixNumbers) as object) })));
}
