/*
 * Plays the courses of the features step by step on the map and tells what each step brings about.
 * Windows, runs and figures are first wired to leave notes; a step then acts at second 0, time
 * goes on second by second, and each second's notes are joined with what is newly read in the
 * views. The notes are shared by the whole module and survive from second to second, so a figure
 * or a text is told when it changes and not while it stays. Steps reach the game through one world
 * object, and their failures are gathered and thrown together at the end.
 */
import { vi } from 'vitest';
import { View } from '#engine/View';
import { pass } from '#engine/testTime';
import type { Actor } from '#game/actors/Actor';
import { EnumAction } from '#game/actors/EnumAction';
import { MotionActor } from '#game/actors/MotionActor';
import { MoveActor } from '#game/actors/MoveActor';
import { Common } from '#game/Common';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogManager } from '#game/managers/DialogManager';
import { features } from '#game/module/features';
import { StatusAct } from '#game/net/WorldRecords';
import type { Course, CourseWorld } from '#game/ui/screenSamples';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { samplePublished } from '#game/ui/sampleRole';
import { lightsNow, watchLights } from './testLights';
import { look, press, put } from './testPresses';
import { CITY, comeTo, drop, enter, happens, meet, meetMonster, OWN } from './testInWorld';
import { OPENED } from './testRules';
import { sayingOf } from './testSays';
import { featureAt, isMeant } from './testStates';

/*
 * How an event or a battle goes, step by step: what a feature names under `courses` in its `samples.ts`, played on the real map with the screens of that
 * feature. After each step stands what comes of it within some seconds, and what the player reads then.
 */

const files = import.meta.glob<{ courses?: Readonly<Record<string, Course>> }>('../modules/*/samples.ts', { eager: true });
/**
 * The step itself is second 0 and twelve more follow, so there are thirteen readings.
 */
const SECONDS = 12;
/** What one visit has left behind stands there at once. */
const AGAIN_SECONDS = 1;

/**
 * Filled before the first course, so that windows and pages can be made at once, without waiting
 * in the middle of a step.
 */
let screens: Readonly<Record<string, Readonly<Record<string, unknown>>>> = {};

/** Whose course it is. */
let playing = '';
/**
 * Looks at playing when called: the wiring is done once and still follows from course to course.
 */
const isOwn = (feature: string): boolean => feature === 'common' || feature === playing;

/** Windows open as in the game; each is told. */
async function openWindows(all: readonly string[]): Promise<void> {
  screens = Object.fromEntries(await Promise.all(['common', ...all].map(async (name) => [name, await features[name as 'common'].screens!()] as const)));
  const { moduleMgr } = Common;
  const dialogs = new DialogManager();
  // Taken before it is replaced below, because the replacement calls it.
  const { openByName } = dialogs;
  let isWindow = false;
  Object.assign(dialogs, {
    openByName: (...[feature, name, ...more]: Parameters<typeof openByName>) => {
      asked.push(['openByName', feature, name, ...more]);
      // Those of others are told, and stay away.
      if (!isOwn(feature)) return null;
      // While this is set, a screen fetched for the window is not noted a second time by
      // getScreen. It covers only what happens during the call itself.
      isWindow = true;
      const opened = openByName.call(dialogs, feature, name, ...more);
      isWindow = false;
      return opened;
    },
  });
  Object.assign(moduleMgr, {
    getClass: (name: string) => { const [feature, one] = name.split('.'); return screens[feature]?.[one as never]; },
    getScreen(feature: string, name: string, come: (screen: unknown) => void) {
      if (!isWindow) asked.push(['getScreen', feature, name]);
      // A screen of another feature comes as null, like its window above.
      come((isOwn(feature) && screens[feature]?.[name as never]) || null);
    },
  });
  Common.dlgMgr = dialogs;
}

type Read = Map<string, Map<string, string>>;

/** What stands on the map and in windows, by their views. */
const reads = (): Read =>
  new Map([Game.uiSprite, Game.dlgSprite].flatMap(({ children }) => children).filter((view) => view instanceof View && view.visible).map((view) => [
    view.constructor.name, new Map(look(view).flatMap(({ node, path, isHidden }) => {
      const text = sayingOf(node, path);
      // Hidden text is kept with a mark, so that showing or hiding it counts as something new.
      return text ? [[path, isHidden ? `${text} (rests)` : text] as const] : [];
    })),
  ]));

/** Clocks go on. */
const moving = /\d+:\d\d(:\d\d)?|\d+ giây|\(\d+\)/g;
/**
 * "05:10" and "05:09" both become empty and so count as the same text.
 */
const withoutTimes = (text: string | undefined): string | undefined => text?.replace(moving, '');

/** A number that counts down says the same. */
const isSame = (before: string | undefined, now: string): boolean => withoutTimes(before) === withoutTimes(now) || Number(before) === Number(now) + 1;

/** Which views say something new, and which have gone. */
function* newsOf(now: Read, before: Read): Generator<string> {
  for (const name of before.keys()) if (!now.has(name)) yield `${name} goes`;
  for (const [name, texts] of now) {
    // For a view that has just come this is undefined, and all its texts are new. A text that
    // vanishes from a view that stays is not told.
    const known = before.get(name);
    const told = [...texts]
      .filter(([path, text]) => !isSame(known?.get(path), text))
      .map(([path, text]) => `${path.slice(path.lastIndexOf('.') + 1)} ${text}`.trim());
    if (told.length) yield `${name}: ${told.join(' · ')}`;
  }
}

/** What comes of a step, and in which seconds. */
function tellStep(act: () => void, last = SECONDS): string[] {
  // Keyed by the text, so that what repeats is told once with all its seconds.
  const told = new Map<string, number[]>();
  let before = reads();
  for (let second = 0; second <= last; second++) {
    ways.length = 0;
    const comes = happens(second ? () => pass(1000, 250) : act);
    const now = reads();
    // seen must run through once a second, as it also remembers what it has told.
    const all = [...comes, ...ways, ...seen(), ...newsOf(now, before)].join(' | ');
    before = now;
    if (all) told.set(all, [...(told.get(all) ?? []), second]);
  }
  // Seconds are left out for what comes at once and never again: [0] has no prefix, [4] gives "4
  // s: " and [0, 3] gives "0, 3 s: ".
  return [...told].map(([text, seconds]) => `  ${seconds[0] || seconds[1] ? `${seconds.join(', ')} s: ` : ''}${text}`);
}

/** Where he runs. */
const ways: string[] = [];

function watchWays(): void {
  const { mapLogic } = Logics;
  const { autoRunToMpos } = mapLogic;
  mapLogic.autoRunToMpos = (...to) => {
    const [map, column, row, { fights } = {}] = to;
    // The map is named only when it is not the one he is on.
    ways.push(`runs to ${map === mapLogic.mapId ? '' : `${map}: `}${column}, ${row}${fights ? ` and fights ${fights}` : ''}`);
    autoRunToMpos.apply(mapLogic, to);
  };
}

/** The last map on which something went on. */
let visited = CITY;

/** Figures that have done something, with what they do. */
const doing = new Map<MotionActor, string>();
const USUAL: readonly string[] = [EnumAction.ACTION_STAND, EnumAction.ACTION_RUN];

function watchFigures(): void {
  const { changeAction } = MotionActor.prototype;
  MotionActor.prototype.changeAction = function (action, replace) {
    changeAction.call(this, action, replace);
    // The empty text differs from whatever seen finds, so the action is told at its next look. A
    // figure already noted keeps its last text.
    if (!doing.has(this) && !USUAL.includes(action)) doing.set(this, '');
  };
  watchLights();
}

const nameOf = (figure: Actor): string => {
  // The same id is not enough; it must be the very figure that the story logic holds.
  const isTold = Logics.storyLogic.getAllActor().get(figure.id) === figure;
  return figure.id === OWN ? 'he' : isTold ? String(figure.id) : `${figure.constructor.name} ${figure.resourceId}`;
};

/** What stood there last. */
const stood = new Map<string, string>();
function* change(what: string, now: readonly string[]): Generator<string> {
  const text = now.join(' · ') || 'none';
  // Nothing at all counts as "none" from the start, so an empty list is first told when something
  // was there before.
  if (text !== (stood.get(what) ?? 'none')) yield `${what}: ${text}`;
  stood.set(what, text);
}

/** What figures do besides walking, those of whom no server has told with their place, who is out of sight, and the lights on them and between them. */
function* seen(): Generator<string> {
  const told = Logics.storyLogic.getAllActor();
  for (const [figure, before] of doing) {
    const { id, currentAction, rotationY } = figure;
    const isTold = told.get(id) === figure;
    const place = !isTold && figure instanceof MoveActor ? ` at ${figure.mapX.toFixed(1)}, ${figure.mapY.toFixed(1)}` : '';
    // A figure whose mesh has no parent is off the map and gets an empty text.
    const now = figure.mesh.parent ? `${currentAction} towards ${Math.round(rotationY)}°${place}` : '';
    // Going is told just for figures last told with a place; others leave silently.
    if (now ? now !== before : before.includes(' at ')) yield `${nameOf(figure)}: ${now || 'goes'}`;
    // A told figure that stands or runs again is told once more above and then forgotten until its
    // next action.
    if (!now || (isTold && USUAL.includes(currentAction ?? ''))) doing.delete(figure);
    else doing.set(figure, now);
  }
  yield* change('out of sight', [...told.values()].filter(({ visible }) => !visible).map(nameOf));
  yield* change('lights', lightsNow(true).map((light) => `${light.resourceId} on ${nameOf(light['owner']!)}`));
  yield* change(
    'between them',
    Game.blow3DSprite.children
      .filter((one) => one instanceof MovieAnimation)
      .map(
        ({ effectname, x, y, rotation, scaleX, visible }) =>
          `${effectname} ${visible ? `from ${Math.round(x)}, ${Math.round(y)} towards ${Math.round(rotation)}° *${scaleX.toFixed(2)}` : 'hidden'}`,
      ),
  );
}

const world: CourseWorld = {
  own: OWN, meet, meetMonster, drop,
  enter(map) {
    if (map !== CITY) visited = map;
    const player = Logics.storyLogic.player as Partial<Record<'nodeX' | 'nodeY', number>>;
    // Takes away what stand has laid over the player, so that his own place counts on the new map.
    // This works because stand defines both as configurable.
    delete player.nodeX;
    delete player.nodeY;
    enter(map);
  },
  carry: (who, type, value = 1, ms = 0) => Logics.statusLogic.onStatusAction({ id: StatusAct.add, roleId: who, infos: [[type, value, ms, 0, 1, 0]] }),
  at(hour, minute = 0) {
    // Hours and minutes are added to the manager's target time: at(20, 30) adds 1230 minutes, or
    // 73,800,000 ms. The page's clock and the server's time are then set to the same moment.
    const noon = Common.timMgr.getTargetTime(0) + (60 * hour + minute) * 60_000;
    vi.setSystemTime(noon);
    Common.timMgr.serverTime = noon;
  },
  stand(column, row) {
    Object.defineProperties(Logics.storyLogic.player, { nodeX: { value: column, configurable: true }, nodeY: { value: row, configurable: true } });
  },
  show(page, given) {
    const [feature, name] = page.split('.');
    put(new (screens[feature][name] as new () => View)(), () => given);
  },
  press(button) {
    const views = [Game.dlgSprite, Game.uiSprite].flatMap(({ children }) => children);
    // The leading dots make whole names match: "btnGo" finds ".Shop.box.btnGo" but not
    // ".Shop.oldbtnGo". Windows are searched before the views beneath, and the first match is
    // pressed.
    const found = views.flatMap((view) => look(view).filter(({ path }) => `.${view.constructor.name}.${path}`.endsWith(`.${button}`)));
    if (!found.length) throw new Error(`There is no ${button}`);
    press(found[0].node);
  },
  // Digits of the local date and time: 90 seconds after 05:00:00 UTC on 10 March 2026 gives
  // 20260310120130.
  later: (seconds) => Number(new Date(Common.timMgr.serverTime + ZONE_MS + 1000 * seconds).toISOString().replace(/\D/g, '').slice(0, 14)),
};
const ZONE_MS = 7 * 3_600_000;

export async function tellCourses(): Promise<string[]> {
  const all = Object.entries(files).flatMap(([path, { courses = {} }]) =>
    Object.entries(courses).map(([name, course]) => [featureAt(path), name, course] as const),
  );
  const meant = all.filter(([feature]) => isMeant(`${feature}.`));
  await openWindows([...new Set(meant.map(([feature]) => feature))]);
  // This and the next call wrap what is there, so they may run only once; a second time would note
  // things twice.
  watchWays();
  watchFigures();
  // Nine days ago.
  Common.timMgr.openServerTime = OPENED;
  const failures: string[] = [];
  const told = meant.flatMap(([feature, name, course]) => {
    playing = feature;
    comeTo(CITY);
    // What the course tells the game of him stays with it.
    samplePublished({});
    visited = CITY;
    const lines = Object.entries(course).flatMap(([step, act]) => [step, ...tellStep(() => {
      // A step that throws is noted and the course goes on, so one run shows all failing steps.
      try {
        act(world);
      } catch (error) {
        failures.push(`${feature}, "${step}": ${String((error as Error).stack)}`);
      }
    })]);
    if (visited !== CITY) {
      // Entering the city leaves visited as it is, so the next line can still go back to that map.
      world.enter(CITY);
      lines.push('he comes there once more, and nothing is told', ...tellStep(() => world.enter(visited), AGAIN_SECONDS));
      world.enter(CITY);
      Common.dlgMgr.closeAll();
    }
    return ['', `# ${feature}: ${name}`, ...lines];
  });
  if (failures.length) throw new Error(`These steps fail:\n${failures.join('\n')}`);
  return told;
}
