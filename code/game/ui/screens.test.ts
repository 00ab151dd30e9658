import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { TimerManager } from '#core/TimerManager';
import { Button } from '#engine/Button';
import { CheckBox } from '#engine/CheckBox';
import { Events, type PointerEvent } from '#engine/Events';
import { frames } from '#engine/frames';
import { Image } from '#engine/Image';
import { popupManager } from '#engine/PopupManager';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Tween } from '#engine/Tween';
import { View } from '#engine/View';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { onResize } from '#game/main/layers';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { ItemContainer } from '#game/items/ItemContainer';
import { Logics } from '#game/Logics';
import { loseAnswers } from '#game/net/once';
import { type PictureRecipe, pictures } from '#sandbox/pictures';
import type { GameDialog } from '#game/managers/DialogManager';
import { guideSpots } from '#game/task/GuideLogic';
import { sampleItem } from '../../../layouts/page/fillSample';
import { ActionMenuBase } from './ActionMenuBase';
import { CommonActDialog } from './CommonActDialog';
import { CommonContentPanel } from './CommonContentPanel';
import { DialogBase } from './DialogBase';
import { beyondScreen, holdPhone, tooSmall } from './phoneSizes';
import { RenderBase } from './RenderBase';
import { RenderData } from './RenderData';
import { screenSamples } from './screenSamples';
import { testScreens } from './testScreens';
import { TipsBase } from './TipsBase';
import { test } from '#tests/play/inOrder';

/**
 * Every screen there is opens, fills itself, closes and opens again, and leaves nothing behind. A new screen needs no entry
 * here: exporting its class is enough. One that cannot do without special data gets it in `screenSamples`, or in its
 * feature's `samples.ts`.
 */

type Screen = new () => View;

/** What a page stands in. */
const WINDOW = { width: 1010, height: 622 };

const root = fileURLToPath(new URL('../../..', import.meta.url));
/** How the local host paints a picture; layouts know the sizes best. */
const listed = JSON.parse(readFileSync(join(root, 'layouts/.made/pictures.json'), 'utf8')) as Readonly<Record<string, PictureRecipe>>;
const recipeOf = (skin: string): PictureRecipe => ({ ...pictures[skin], ...listed[skin] });

const screens = await findScreens();
const samples: typeof screenSamples = { ...screenSamples, ...(await featureSamples()) };

/** What went wrong behind a screen's back: a cell that could not be drawn, a failing listener. */
const faults: unknown[][] = [];
/** Icons on loan. */
const icons = { count: 0, getIconTexture(): null { this.count += 1; return null; }, clearIconTexture(): void { this.count -= 1; } };

beforeAll(() => {
  // At whatever hour this runs, midnight passes meanwhile.
  vi.useFakeTimers({ now: new Date().setUTCHours(23, 0, 0, 0), toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
  // Nothing ever arrives here.
  vi.stubGlobal('fetch', () => new Promise(() => {}));
  vi.spyOn(console, 'error').mockImplementation((...told) => { faults.push(told); });
  testScreens();
  const { hotSpotManager } = Common;
  const register = hotSpotManager.registerHotspot.bind(hotSpotManager);
  hotSpotManager.registerHotspot = (id, ...spot) => {
    registered.add(id);
    register(id, ...spot);
  };
  Object.assign(Common.cacheMgr, { getIconTexture: () => icons.getIconTexture(), clearIconTexture: () => icons.clearIconTexture() });
});

afterAll(() => {
  stage.removeChildren(true);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** What newcomers' guides can point at. */
const registered = new Set<string>();

test.each(screens)('%s opens, fills, closes, opens again and leaves nothing behind', (name, Screen) => {
  const standing = new Set(nodes(stage));
  try {
    // What a first opening makes for good, such as pools and shared lists, is no leak.
    openAndClose(name, Screen);
    const before = left();
    openAndClose(name, Screen);
    expect(more(before, left())).toEqual({});
    expect(faults).toEqual([]);
  } finally {
    takeAway(Screen, standing);
  }
});

test('every button that a guide leads to is one of a screen', () => {
  // There for a while only: with a bounty, and with the lesson at the furnace.
  for (const spot of ['xuanshang_lingqu', 'xuanshangboss_enter_btn', 'dialog_close_btn']) registered.add(spot);
  expect(guideSpots.filter((spot) => !registered.has(spot))).toEqual([]);
});

const isCell = ({ prototype }: Screen): boolean => prototype instanceof RenderBase || prototype instanceof TipsBase;

test.each(screens.filter(([, Screen]) => !isCell(Screen)))('%s can be read and pressed on a small phone', (name, Screen) => {
  const standing = new Set(nodes(stage));
  holdPhone(true);
  onResize();
  try {
    const screen = new Screen();
    const data = samples[name]?.();
    // Pages stand in a window; what else stands on the main screen has its own scale there.
    const window = screen instanceof DialogBase ? screen : Object.assign(new DialogBase(), { width: WINDOW.width, height: WINDOW.height });
    if (screen === window) window.data = data ?? (screen instanceof CommonActDialog ? sampleActivity(screen._funID) : undefined);
    else if (screen instanceof CommonContentPanel && !data) screen.data = sampleActivity();
    else if (data) Object.assign(screen, data);
    window.showDialog();
    if (screen !== window && screen.width > WINDOW.width / 2 && screen.height > WINDOW.height / 2) window.addChild(screen.pos(7, 36));
    pass(700);
    // Some stand at what opens them.
    expect([tooSmall(window), window.isPopupCenter ? beyondScreen(window) : 0]).toEqual([[], 0]);
    screen.destroy();
    window.close();
    pass(700);
    if (!window.destroyed) window.destroy();
    pass(3000);
  } finally {
    takeAway(Screen, standing);
    holdPhone(false);
    onResize();
  }
});

test.each(screens.filter(([, { prototype }]) => prototype instanceof ActionMenuBase))(
  '%s stands whole on the screen, wherever it is opened, on phones too',
  (name, Screen) => {
    const standing = new Set(nodes(stage));
    const beyond = [false, true].flatMap((isPhone) => {
      holdPhone(isPhone);
      onResize();
      return [0, stage.width].flatMap((stageX) =>
        [0, stage.height].map((stageY) => {
          const menu = Object.assign(new Screen() as ActionMenuBase, samples[name]?.() as object | undefined);
          menu.openAt(Game.uiSprite, { stageX, stageY });
          const far = Math.round(beyondScreen(menu));
          menu.destroy();
          return far;
        }),
      );
    });
    holdPhone(false);
    onResize();
    takeAway(Screen, standing);
    expect(beyond).toEqual(Array(8).fill(0));
  },
);

/** What he reads there, has typed, ticked and chosen. */
function standsOn(node: Sprite): string[] {
  if (!node.visible) return [];
  const { text, selected, selectedIndex } = node as Partial<Record<'text' | 'selected' | 'selectedIndex', unknown>>;
  const own = [text, selected, selectedIndex].filter((value) => value !== undefined && !CLOCK.test(String(value)));
  return [...(own.length ? [`${node.constructor.name} ${own.join(' ')}`] : []), ...node.children.flatMap(standsOn)];
}
const CLOCK = /\d ?(giây|phút|giờ|s\b)|\d:\d\d|\(\d+\)$/;

/** Into how many shares he divides his red packets is remembered for the next one, and whether gear melts by itself is a setting. */
const remembers = ['RedPackTipsDialog', 'PackageDialog'];
const isWindow = ({ name, prototype }: Screen): boolean => prototype instanceof DialogBase && !remembers.includes(name);
const member = (view: View, name: RegExp): Sprite[] =>
  Object.entries(view).flatMap(([key, value]) => (name.test(key) && value instanceof Sprite ? [value] : []));

test.each(screens.filter(([, Screen]) => isWindow(Screen)))('%s begins anew each time, whatever he has chosen and done there before', (name, Screen) => {
  const standing = new Set(nodes(stage));
  // He can choose more than one of anything, and has silenced no question.
  const held = vi.spyOn(ItemContainer.prototype, 'countOf').mockReturnValue(20);
  Logics.confirmLogic.updateStr('');
  try {
    const window = new Screen() as DialogBase;
    // He is quick: it comes back while it still goes.
    window.autoDestroyAtClosed = false;
    const open = (): string[] => {
      window.data = samples[name]?.() ?? (window instanceof CommonActDialog ? sampleActivity(window._funID) : undefined);
      if (window.isPopup) (window as GameDialog).reOpen?.();
      window.showDialog();
      pass(400);
      return standsOn(window);
    };
    const close = (): void => {
      window.close();
      pass(100);
    };
    const choose = (): void => {
      for (const node of nodes(window)) if (node instanceof CheckBox && node.visible) node.onPointer({ type: Events.click } as PointerEvent);
      for (const button of member(window, /(Max|Add)$/i)) button.event(Events.click);
    };
    /** What a button asks for. */
    const does = (button: Sprite): unknown[] => {
      loseAnswers();
      asked.length = 0;
      button.event(Events.click);
      return asked.map(([what]) => what);
    };
    const begins = open();
    choose();
    if ('reOpen' in window) expect(open(), 'opened while it stands there').toEqual(begins);
    choose();
    close();
    expect(open(), 'opened again').toEqual(begins);
    for (const button of member(window, /(ok|yes|sure|confirm|buy|use)\w*$/i)) {
      const first = does(button);
      close();
      open();
      // What is paid for is not asked for by two quick presses.
      pass(2000);
      expect(does(button)).toEqual(first);
    }
    window.destroy();
    pass(3000);
  } finally {
    held.mockRestore();
    takeAway(Screen, standing);
  }
});

test('an answer may ask the next question in the same window, and that is answered, too', () => {
  const standing = new Set(nodes(stage));
  const silent: string[] = [];
  let answered = 0;
  for (const [name, Screen] of screens.filter(([, one]) => isWindow(one))) {
    const data = samples[name]?.() as object | undefined;
    const handlers = Object.keys(data ?? {}).filter((key) => /handler$/i.test(key));
    if (!handlers.length) continue;
    const Question = Screen as new () => GameDialog;
    const ask = (): GameDialog => Common.dlgMgr.open(Question, { ...data, ...Object.fromEntries(handlers.map((key) => [key, run])) });
    let ran = 0;
    const run = (): void => { if (++ran === 1) ask(); };
    nodes(ask()).forEach((node, button) => {
      if (!(node instanceof Button) || !node.visible) return;
      Logics.confirmLogic.updateStr('');
      ask();
      ran = 0;
      const [first, then] = [1, 2].map(() => {
        pass(2000);
        const window = Common.dlgMgr.getDialog(Question);
        if (window?.onStage) nodes(window)[button].event(Events.click);
        pass(2000);
        return ran;
      });
      if (first) answered += 1;
      if (first && then === first) silent.push(`${name} ${node.label || node.name}`);
    });
    takeAway(Screen, standing);
  }
  expect(silent).toEqual([]);
  expect(answered).toBeGreaterThan(5);
});

/** Every exported class that is a screen. */
async function findScreens(): Promise<[name: string, screen: Screen][]> {
  const found: [string, Screen][] = [];
  for (const file of [...filesOf('code/game'), ...filesOf('modules')]) {
    if (!/\bextends [\w(]+(UI|Base|Dialog|View|Panel|Render|Tips|Card)\b/.test(readFileSync(join(root, file), 'utf8'))) continue;
    const module = (await import(/* @vite-ignore */ join(root, file))) as Record<string, unknown>;
    for (const [name, value] of Object.entries(module)) {
      if (typeof value === 'function' && value.prototype instanceof View && !isBase(name)) found.push([name, value as Screen]);
    }
  }
  return found;
}

/** What the features open their screens with. */
async function featureSamples(): Promise<typeof screenSamples> {
  const files = filesOf('modules').filter((file) => file.endsWith('/samples.ts'));
  const scripts = await Promise.all(files.map((file) => import(/* @vite-ignore */ join(root, file)) as Promise<{ samples: typeof screenSamples }>));
  return Object.assign({}, ...scripts.map(({ samples }) => samples));
}

function openAndClose(name: string, Screen: Screen): void {
  const screen = new Screen();
  const data = samples[name];
  // Windows and pages of events are there while something runs.
  const activity =
    screen instanceof CommonActDialog ? sampleActivity(screen._funID) : screen instanceof CommonContentPanel && !data ? sampleActivity() : undefined;
  if (screen instanceof CommonContentPanel && activity) screen.data = activity;
  for (let time = 0; time < 2; time++) {
    if (screen instanceof DialogBase) {
      screen.data = data?.();
      screen.autoDestroyAtClosed = false;
      screen.showDialog();
    } else {
      if (screen instanceof RenderBase) screen.dataSource = data?.() ?? sampleItem(time);
      else if (data) Object.assign(screen, data());
      if (screen instanceof TipsBase) Object.assign(screen, { _target: stage, _content: data?.() });
      stage.addChild(screen);
      if (screen instanceof RenderBase) screen.refresh(0);
    }
    pass(700);
    expect(screen.destroyed || screen.onStage, `${name} is shown`).toBe(true);
    expect(stretched(stage), `${name} shows painted words in another size`).toEqual([]);
    if (screen instanceof DialogBase) screen.close();
    else screen.removeSelf();
    pass(700);
    expect(screen.onStage, `${name} is gone`).toBe(false);
    if (screen.destroyed) break;
  }
  screen.destroy();
  // Some do a last thing after a while.
  pass(3000);
}

/** One that has failed may still stand there, and would fail all that follow. */
function takeAway(Screen: Screen, standing: ReadonlySet<Sprite>): void {
  for (const node of nodes(stage).filter((found) => !standing.has(found))) {
    try {
      node.removeSelf();
    } catch {
      // Its end fails like its beginning.
    }
    if (node instanceof Screen) node.destroy();
  }
  faults.length = 0;
}

/** Painted words stand at the size at which they were painted: stretched letters look cheap. */
function stretched(node: Sprite): string[] {
  const found = node.children.flatMap(stretched);
  const recipe = node instanceof Image ? recipeOf(node.skin) : undefined;
  if (!recipe?.text || !recipe.w || !recipe.h) return found;
  const height = recipe.h / (recipe.states ?? 1);
  if (Math.abs(node.width - recipe.w) > 1 || Math.abs(node.height - height) > 1)
    found.push(`${(node as Image).skin}: ${recipe.w} x ${height}, shown ${node.width} x ${node.height}`);
  return found;
}

function left(): Record<string, number> {
  return {
    listeners: EventManager.Inst().listenerCount,
    timers: TimerManager.Inst().taskCount,
    'frame calls': frames.taskCount,
    tweens: Tween.count,
    dialogs: popupManager.dialogs.length,
    nodes: nodes(stage).length,
    'stage listeners': stage.listenerCount,
    icons: icons.count,
    records: RenderData.lent,
  };
}

/** What there is more of; one-shot timers of something else may have ended meanwhile. */
function more(before: Record<string, number>, after: Record<string, number>): Record<string, number> {
  return Object.fromEntries(Object.keys(after).filter((what) => after[what] > before[what]).map((what) => [what, after[what] - before[what]]));
}

function nodes(node: Sprite): Sprite[] {
  return [node, ...node.children.flatMap(nodes)];
}

function isBase(name: string): boolean {
  return /Base$|^Common(ActDialog|ContentPanel)$/.test(name);
}

function filesOf(folder: string): string[] {
  try {
    return readdirSync(join(root, folder), { withFileTypes: true }).flatMap((entry) => {
      const path = `${folder}/${entry.name}`;
      return entry.isDirectory() ? filesOf(path) : /(?<!\.test)\.ts$/.test(entry.name) ? [path] : [];
    });
  } catch {
    return [];
  }
}
