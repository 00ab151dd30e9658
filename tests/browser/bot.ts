import { EventManager } from '#core/EventManager';
import { TimerManager } from '#core/TimerManager';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { popupManager } from '#engine/PopupManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { View } from '#engine/View';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Channel } from '#game/chat/channels';
import { KEPT_LINES } from '#game/chat/ChatLogic';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { MapNode } from '#game/map/MapNode';
import { mapTable } from '#game/map/mapTables';
import { CommonContentPanel } from '#game/ui/CommonContentPanel';
import { DialogBase } from '#game/ui/DialogBase';
import { RenderBase } from '#game/ui/RenderBase';
import { RenderData } from '#game/ui/RenderData';
import type { screenSamples } from '#game/ui/screenSamples';
import { TipsBase } from '#game/ui/TipsBase';
import { sampleItem } from '../../layouts/page/fillSample';
import { deeds } from '../../tools/faults/plays';
import type { OwnClock } from './ownClock';

/*
 * A player who does everything at random, yet the same for the same seed. He runs on the game's page, which has a clock
 * that only he moves on (`botClock`), so an hour takes a minute.
 */

type Screen = new () => View;

const FRAME_MS = 50;
/** One frame of so many is drawn. */
const DRAWN = 20;
const MOST_ON_FOOT = 800;
/** Nothing on the way may take longer, in frames. */
const MOST_FRAMES = 20_000;

let samples: typeof screenSamples = {};
const screens = new Map<string, Screen>();
/** What he does besides looking round: fights, spoils, gear, looks, events, dungeons. Payments lead out of the page. */
const plays = Object.keys(deeds).filter((name) => name !== 'pay');
/** So much life that nobody he meets on his ways ends them, and something of everything to work with. */
const outfit = [
  'level 300',
  'vip 4',
  'gear 1 1 900',
  'gear 2 1 900',
  'craft 26',
  'hunt 50',
  'swords',
  'godbeasts',
  'skins',
  'mounts',
  'event 460000 600',
  'event 450000 600',
  'mail 5',
];
/** He lives on so many maps, others with each seed: the host paints what nobody has seen yet. */
const MAPS = 6;
/** Caches keep what was shown for so long. */
const LOOKS = 6;
const maps: number[] = [];
let state = 1;

declare const botClock: OwnClock;

/** Finds all screens, tries everything once, because a first time makes pools and kept dialogs. */
export async function begin(seed: number): Promise<void> {
  state = seed;
  const found = await import('./botScreens');
  samples = found.samples;
  for (const source of found.sources) {
    for (const [name, value] of Object.entries(source)) {
      if (typeof value === 'function' && value.prototype instanceof View && !/Base$|^Common(ActDialog|ContentPanel)$/.test(name))
        screens.set(name, value as Screen);
    }
  }
  const all = mapTable.ids().filter((id) => mapTable.row(id)!.transport?.length);
  maps.push(MapIdConst.MAINCITY_MAPID, ...Array.from({ length: MAPS - 1 }, () => all[random(all.length)]));
  await settle();
  for (const text of outfit) await cheat(text);
  for (const name of screens.keys()) await openAndClose(name);
  for (const name of plays) await act(name);
  for (const map of maps) await changeMap(map);
  await hide(60_000);
  await reconnect();
}

export async function play(steps: number): Promise<void> {
  const names = [...screens.keys()];
  Logics.autoFightLogic.autoFight = true;
  Logics.autoTaskLogic.openAutoTask();
  for (let step = 0; step < steps; step++) {
    const dice = random(100);
    if (dice < 25) await walk();
    else if (dice < 55) await act(plays[random(plays.length)]);
    else if (dice < 90) await openAndClose(names[random(names.length)]);
    else if (dice < 93) await click();
    else if (dice < 97) await changeMap(maps[random(maps.length)]);
    else if (dice < 99) await hide(random(120_000));
    else await reconnect();
  }
}

/**
 * At peace in the city, his tasks done, with all windows closed and all caches swept: what is left there. Some comes and
 * goes all the same, so he looks several times. Who plays between two counts takes the most before and the least after.
 */
export async function left(counted: 'least' | 'most'): Promise<Record<string, number>> {
  Logics.autoFightLogic.autoFight = false;
  await cheat('story');
  fillChat();
  const found: Record<string, number> = {};
  for (let look = 0; look < LOOKS; look++) {
    // New tasks lead him away again.
    Logics.autoTaskLogic.closeAutoTask();
    await cheat(`go ${MapIdConst.MAINCITY_MAPID}`);
    await settle();
    closeAll();
    // The server goes on talking meanwhile: a silent line would be given up.
    await run(40_000, 1000);
    await cheat('exp 0');
    await pass(() => Game.server['silence'] === 0);
    for (const [what, count] of Object.entries(counts())) found[what] = Math[counted === 'least' ? 'min' : 'max'](count, found[what] ?? count);
  }
  return found;
}

/** It gets no longer than that. */
export function fillChat(): void {
  for (let i = 0; i < KEPT_LINES; i++) Logics.messageLogic.post({ channel: Channel.world, text: 'Lan', needMarqueeText: false });
}

function counts(): Record<string, number> {
  const { geometries, textures, programs } = Common.world.renderer!.info;
  return {
    listeners: EventManager.Inst().listenerCount, 'stage listeners': stage.listenerCount, timers: TimerManager.Inst().taskCount,
    'frame calls': frames.taskCount, tweens: Tween.count, dialogs: popupManager.dialogs.length, nodes: count(stage), records: RenderData.lent,
    elements: document.querySelectorAll('*').length, actors: Common.world.actors.size, figures: Common.cacheMgr.meshCount, geometries, textures, programs,
  };
}

/** Windows, and the offers beside them that wait for the player's word. */
function closeAll(): void {
  Common.dlgMgr.closeAll();
  Common.tipsManager.closeAll();
  Logics.commonLogic['bubble'].close();
  const look = (node: Sprite): void => {
    for (const name of ['__btnClose', '__closeBtn', '__close']) {
      const button = (node as unknown as Record<string, Sprite | undefined>)[name];
      if (button?.visible && button.onStage) button.event(Events.click, { stopPropagation() {} });
    }
    for (const child of [...node.children]) look(child);
  };
  look(stage);
}

/** Who they are: listeners, timers, frame calls and nodes by name, so that a count that grew tells of whom. */
export function holders(): Record<string, number> {
  const found: Record<string, number> = {};
  const add = (...parts: unknown[]): void => {
    const name = parts.join(' ');
    found[name] = (found[name] ?? 0) + 1;
  };
  const who = (caller: object | null): string => (typeof caller === 'function' ? (caller as Function).name : caller?.constructor.name ?? '');
  for (const [event, { items }] of EventManager.Inst()['lists'])
    for (const item of items) if (item) add('listener', event, who(item.caller), item.listener!.name);
  for (const task of [...TimerManager.Inst()['tasks'], ...TimerManager.Inst()['frameTasks']])
    if (!task.deleted) add('timer', who(task.caller), task.handler!.name);
  for (const task of frames['tasks']) if (task.live) add('frame call', who(task.caller), task.method.name);
  const look = (node: Sprite, above: string): void => {
    const path = `${above}/${node.name || node.constructor.name}`;
    add('node', path);
    for (const child of node.children) look(child, path);
  };
  look(stage, '');
  return found;
}

async function walk(): Promise<void> {
  const { player } = Logics.storyLogic;
  if (!player) return;
  const [column, row] = [player.nodeX + random(41) - 20, player.nodeY + random(41) - 20];
  const [x, y] = placeOf(column, row);
  Logics.mapLogic.onMapClick(x, y, player.position);
  await run(50 * random(40));
}

async function act(name: string): Promise<void> {
  await settle();
  deeds[name](random);
  await run(50 * random(20) + 50);
}

async function openAndClose(name: string): Promise<void> {
  const Class = screens.get(name)!;
  const data = samples[name];
  if (Class.prototype instanceof DialogBase) {
    const dialog = Common.dlgMgr.open(Class as never, data?.());
    await run(50 * random(10) + 50);
    Common.dlgMgr.close(dialog);
    await run(400);
    return;
  }
  if (Class.prototype instanceof TipsBase) {
    const tips = Class as new () => TipsBase;
    Common.tipsManager.directShow(tips, stage, data?.());
    await run(50 * random(10) + 50);
    return Common.tipsManager.directClose(tips);
  }
  const screen = new Class();
  if (screen instanceof RenderBase) screen.dataSource = data?.() ?? sampleItem(random(9));
  else if (data) Object.assign(screen, data());
  else if (screen instanceof CommonContentPanel) screen.data = sampleActivity();
  Game.uiSprite.addChild(screen);
  if (screen instanceof RenderBase) screen.refresh(0);
  await run(50 * random(10) + 50);
  if (!screen.destroyed) screen.destroy();
}

/** Anywhere on the page, as a hand would. */
async function click(): Promise<void> {
  const at = { clientX: random(innerWidth), clientY: random(innerHeight), bubbles: true, button: 0, pointerType: 'mouse', pointerId: 1 };
  botClock.unseen.disabled = true;
  const element = document.elementFromPoint(at.clientX, at.clientY) ?? document.body;
  botClock.unseen.disabled = false;
  for (const type of ['pointermove', 'pointerdown', 'pointerup']) element.dispatchEvent(new PointerEvent(type, at));
  await run(300);
  Common.dlgMgr.closeAll();
}

/** Now and then on foot, as the map's own gates lead; mostly the server brings the role there. */
async function changeMap(map: number): Promise<void> {
  await settle();
  if (map === Logics.mapLogic.mapId) return;
  const gate = mapTable.row(map)!.transport![0];
  Logics.mapLogic.autoRunToMpos(map, gate.x, gate.y);
  // Coming later, it would move him again in the middle of something else.
  const bring = (): Promise<unknown> => cheat(`go ${map} ${gate.x} ${gate.y}`);
  if (random(8)) {
    await run(500);
    await bring();
  }
  let frame = 0;
  await pass(() => {
    // Whoever dies on the way sets out again.
    frame += 1;
    // Not every map is reached on foot from every other one.
    if (frame % MOST_ON_FOOT === 0) void bring();
    if (frame % 500 === 0 && !Logics.mapLogic.isAutoRuning) Logics.mapLogic.autoRunToMpos(map, gate.x, gate.y);
    return Logics.mapLogic.mapId === map;
  });
  await settle();
  Logics.mapLogic.cancelAutoRun();
}

/** Done when the server has done it; what it says of that is on its way then. */
const cheat = (text: string): Promise<unknown> => fetch('/host/cheat', { method: 'POST', body: new URLSearchParams({ account: 'lan', cheat: text }) });

async function hide(ms: number): Promise<void> {
  await away(ms);
  await back();
}

/** The page lies behind another one. */
export async function away(ms: number): Promise<void> {
  show('hidden');
  await run(ms, 1000);
}

export async function back(): Promise<void> {
  show('visible');
  await run(500);
}

/** A closed laptop: nothing runs, then the clock has jumped. Done when the role stands on a map again; tells how long the game took to notice. */
export async function sleep(ms: number): Promise<number> {
  await frame(ms);
  const woken = botClock.ms;
  await pass(() => Logics.errorLogic.isReConnect);
  // The way back goes over the network, whose time the machine decides.
  const noticed = botClock.ms - woken;
  await settle();
  await run(500);
  return noticed;
}

function show(state: string): void {
  Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => state });
  Object.defineProperty(document, 'hidden', { configurable: true, get: () => state === 'hidden' });
  document.dispatchEvent(new Event('visibilitychange'));
}

async function reconnect(): Promise<void> {
  await settle();
  Game.server.close();
  await pass(() => !Game.server.connected);
  await settle();
}

/** Until the role stands on a map again. */
const settle = (): Promise<void> =>
  pass(() => Game.server?.connected && Logics.storyLogic.player && !Logics.mapLogic.changeMaping && !Game.server.paused && !Logics.errorLogic.isReConnect);

export async function run(ms: number, frameMs = FRAME_MS): Promise<void> {
  for (let at = 0; at < ms; at += frameMs) await frame(frameMs);
}

async function pass(isDone: () => unknown): Promise<void> {
  for (let at = 0; !isDone(); at++) {
    if (at > MOST_FRAMES) throw new Error(`waited in vain: ${isDone.toString()}`);
    await frame(FRAME_MS);
    // What it waits for comes over the network, which keeps real time.
    if (at > 200) await new Promise((done) => setTimeout(done, FRAME_MS / 2));
  }
}

/** Most frames are not drawn, which takes the longest. The network gets its turn between two. */
async function frame(ms: number): Promise<void> {
  botClock.ms += ms;
  stage.isVisible = frames.count % DRAWN === 0 && !document.hidden;
  botClock.frame();
  const { port1, port2 } = new MessageChannel();
  const turn = new Promise((done) => { port1.onmessage = done; });
  port2.postMessage(0);
  await turn;
  port1.close();
}

function count(node: Sprite): number {
  return node.children.reduce((sum, child) => sum + count(child), 1);
}

function placeOf(column: number, row: number): [x: number, y: number] {
  const node = MapNode.fromNode(column, row);
  MapNode.release(node);
  return [node.mapX, node.mapY];
}

/** 0 to below `end`. */
function random(end: number): number {
  state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff;
  return Math.floor((state / 0x80000000) * end);
}
