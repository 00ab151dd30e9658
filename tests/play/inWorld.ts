import { vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { EventDispatcher } from '#engine/EventDispatcher';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { logicList } from '#game/logicList';
import { Logics } from '#game/Logics';
import { AssetJson } from '#game/main/AssetJson';
import { isIn } from '#game/map/mapForm';
import { mapKinds } from '#game/map/mapKindTable';
import { OWN_ID, TestMap } from '#game/map/testMap';
import { features } from '#game/module/features';
import { Commander } from '#game/net/Commander';
import { DataCommand } from '#game/net/DataCommand';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { letOut, loseAnswers } from '#game/net/once';
import { TcpClient } from '#game/net/TcpClient';
import type { XByteArray } from '#game/net/XByteArray';
import { ActorKind, StatusAct } from '#game/net/WorldRecords';
import type { MessageBoxData } from '#game/ui/ask/MessageBoxData';
import { addScreens } from '#game/ui/testScreens';
import { WorldEvent, type WorldEventValues } from '#game/WorldEvent';
import { allScripts, noteQuestions, type Scripts, wordsOf } from './known';
import { loadTables } from './loadTables';

/*
 * The whole game on its own maps, without their ground: real figures on fake time, all features, the screens that features share, and nobody at the
 * other end of the line.
 */

const NOON = Date.UTC(2026, 2, 11, 5);
const [SIDE, NODE] = [60, 32];
const grid = Array.from({ length: SIDE }, () => '.'.repeat(SIDE));
/** Here the player comes to each map. */
export const HERE = { column: 32, row: 24 } as const;
/** An ordinary field, and the city. */
export const [FIELD, CITY] = [1104, 1103];
/** Around this one lies a distant view. */
const OVER_THE_SKY = 2001;
const OWN = OWN_ID;
const GUILD = 7;
const STRENGTH = 10_000_000;

type Tables = Record<string, Record<number, object>>;

export let game: TestMap;
/** What each key does. */
export const keys = new Map<number, readonly (() => void)[]>();
let scripts: Scripts;
let questions: Set<string>;
const said: string[] = [];
/** What the publisher's statistics hear. */
const reported: string[] = [];
/** What he was asked last. */
let box: MessageBoxData | undefined;

/** Kinds of maps that only other servers have stand there, too: each has a map without a name, on which he fights whoever is near. */
function mapsOf({ map }: Tables): Tables[string] {
  const size = { width: SIDE * NODE, height: SIDE * NODE };
  const rows: Tables[string] = Object.fromEntries(Object.entries(map).map(([id, row]) => [id, { ...row, ...size }]));
  for (const { maps } of Object.values(mapKinds)) {
    const [first] = maps.map((span) => (typeof span === 'number' ? span : span[0]));
    if (!Object.keys(rows).some((id) => isIn(maps, Number(id)))) rows[first] = { id: first, name: '', hooktype: 2, ...size };
  }
  rows[OVER_THE_SKY] ??= { id: OVER_THE_SKY, name: '', ...size };
  return rows;
}

export async function openWorld(): Promise<void> {
  scripts = await allScripts();
  const screens = await features.common.screens!();
  const all = await loadTables();
  const tables = { ...all.all('res'), ...all.all('modules') } as Tables;
  const map = mapsOf(tables);
  testGame(tables as never);
  const { dlgMgr, moduleMgr } = Common;
  addScreens();
  // All of them on the bus that the map has.
  Common.evtMgr = EventManager.Inst();
  const { mapLogic: _map, walkLogic: _walk, storyLogic: _story, progressLogic: _progress, ...others } = logicList;
  Logics.loadint(others);
  const logics = Object.fromEntries(Object.entries(Logics).filter(([name]) => name in others));
  game = new TestMap(Object.fromEntries(Object.keys(map).map((id) => [id, { grid }])), { ...tables, map }, logics);
  Common.evtMgr.dispatch = EventManager.prototype.dispatch;
  const hotKeyMgr = { register: (key: number, caller: object, run: () => void) => void keys.set(key, [...(keys.get(key) ?? []), () => run.call(caller)]) };
  const asksElsewhere = ({ storage, length }: XByteArray, whose: number): void =>
    void questions.add(`${wordsOf(storage.slice(0, length))} of the server of ${whose}`);
  const silent = { sendActTypeForSever: asksElsewhere, sendByPlayerID: asksElsewhere, trackPV() {}, trackEvent() {}, dataStatistics() {} };
  Object.assign(Common, { dlgMgr, moduleMgr, hotKeyMgr, crossServerActionMgr: silent, trackMgr: silent });
  const listening: LogicBase[] = [];
  Object.assign(moduleMgr, {
    featuresOf: () => [], featuresToOpen: () => [], pagesFor: () => [], isActivity: () => false, hasModule: () => true,
    join: (part: LogicBase) => void listening.push(part),
    getScreen(feature: string, name: string, come: (screen: unknown) => void) {
      asked.push(['getScreen', feature, name]);
      if (feature === 'common' && screens[name]) come(screens[name]);
      // Who waits for a window of a feature goes on; it is told when it opens. Its views stay away.
      else if (name.endsWith('Dialog')) come(null);
    },
  });
  const jsons = Object.assign(Object.create(AssetJson.prototype) as object, tables, { map });
  Object.assign(Game, { jsons, commander: new Commander(), enterMapOk: true });
  Object.assign(Game.assetLoad, { loadGUITexture: () => new EventDispatcher() });
  Common.timMgr.serverTimeZone = 7 * 60;
  Game.server = new TcpClient(Game.commander, new DataCommand());
  questions = noteQuestions();
  const { sendQueue } = TcpClient.prototype;
  TcpClient.prototype.sendQueue = function (packet, needClear = true, length = 0) {
    if (!isPressedTwice || letOut(packet.storage.subarray(0, length || packet.length))) sendQueue.call(this, packet, needClear, length);
    else if (needClear) packet.clear();
  };
  const { autoTaskLogic, distributeLogic, driverLogic, mainLogic, mainScreenLogic, messageLogic, systemSetLogic } = Logics;
  vi.spyOn(mainLogic, 'uploadTARecord').mockImplementation((row, fields = [], values = []) =>
    void reported.push([row, ...fields.map((field, i) => `${field} ${String(values[i])}`)].join(' ')),
  );
  vi.spyOn(mainLogic, 'trackUpLev').mockImplementation(() => void reported.push('his level'));
  for (const name of ['showSystemTips', 'showMouseTips', 'post'] as const)
    vi.spyOn(messageLogic, name).mockImplementation((text: string | { text: string }) => void said.push(typeof text === 'string' ? text : text.text));
  for (const name of ['addView', 'addViewClean'] as const) vi.spyOn(mainScreenLogic, name).mockImplementation((view) => void Game.uiSprite.addChild(view));
  // All functions are open.
  Object.assign(distributeLogic, { isFunctionOpen: () => true, refusalOf: () => undefined });
  listening.push(
    ...([...Object.values(Logics), ...Object.values(scripts).map(({ module }) => module)].filter((one) => one instanceof LogicBase) as LogicBase[]),
  );
  Logics.execute = <Mask extends keyof WorldEventValues>(mask: Mask, ...args: WorldEventValues[Mask]) => {
    for (const logic of listening) if (logic.interesting & mask) quietly(() => logic.execute(mask, args));
  };
  for (const { module } of Object.values(scripts)) quietly(() => module['initModule']());
  // Frames are far apart here: that is no slow device.
  Object.assign(systemSetLogic, { onQuality() {} });
  Logics.execute(WorldEvent.loginOk);
  autoTaskLogic.closeAutoTask();
  // What stands there on every map.
  for (const bar of [...Game.uiSprite.children]) bar.removeSelf();
  // The ground has come as soon as he stands on it.
  Object.assign(Logics.mapLogic._mapScene, { hasGround: () => true });
  // What the game draws by lot.
  Math.random = () => 0.5;
  Game.player.level = 300;
  vi.spyOn(Game.player, 'fightPower', 'get').mockReturnValue(STRENGTH);
  // He has come far, and belongs to a guild.
  Object.assign(Logics.commonLogic, { realmlevel: 20, reincarnationLevel: 60, gmlev: 4, xianmengName: 'Lạc Hồng', myxianmengInfo: { id: GUILD } });
  // Nothing leads him on by itself.
  driverLogic.take('hand');
}

/** The server lets him come to a map. */
function enter(map: number): void {
  game.map.onPreEnterMap(OWN, map, map, HERE.column, HERE.row, game.map.mapId, map);
  pass(2000, 200);
}

/** He comes from an ordinary field, at noon. */
export function comeTo(map: number, before?: () => void): string[] {
  enter(FIELD);
  backToNoon();
  loseAnswers();
  // His player is there.
  stage.pressedAtMs = frames.time;
  Logics.statusSimulatorLogic.removeAllStatus(OWN);
  before?.();
  return happens(() => enter(map));
}

const failed = new Set<string>();
export function quietly(run: () => void): void {
  try {
    run();
  } catch (error) {
    failed.add(String((error as Error).stack).split('\n').slice(0, 2).join(' '));
    // It needs more than there is here.
  }
}

/** What comes of it: what the server is asked, what he reads, and which screens come. */
function happens(act: () => void, ms = 0): string[] {
  questions.clear();
  asked.length = said.length = reported.length = 0;
  box = undefined;
  const { driver } = Logics.driverLogic;
  quietly(act);
  pass(ms);
  const screens = asked.flatMap(([name, ...values]) => {
    if (name === 'closeAll') return ['closes all windows'];
    if (name === 'points') return [values.length ? `points at ${values.join(' or ')}` : 'points at nothing'];
    if (name !== 'getScreen' && name !== 'openByName') return [];
    if (values[1] !== 'MessageBoxDialog') return [`opens ${values.filter((value) => typeof value === 'string' || typeof value === 'number').join(' ')}`];
    box = values[2] as MessageBoxData;
    return [`"${box.text}"?`];
  });
  return [
    ...new Set([
      ...[...questions].map((question) => (question.startsWith('WALK') ? 'walks' : `asks ${question}`)),
      ...said.map((text) => `"${text}"`),
      ...screens,
      ...reported.map((record) => `tells the publisher ${record}`),
      ...(Logics.driverLogic.driver === driver ? [] : [`${Logics.driverLogic.driver} leads`]),
    ]),
  ];
}

let isPressedTwice = false;

/** It is noon again. */
function backToNoon(): void {
  vi.setSystemTime(NOON);
  Common.timMgr.serverTime = NOON;
}

/** Somebody else comes, beside him. */
export function meet(id: number, told: Partial<MsgPlayerInfo> = {}): PlayerBase | undefined {
  const { column, row } = HERE;
  game.story.onActorIn(
    Object.assign(MsgPlayerInfo.instance.init(id, ActorKind.player, 21), { nodeX: column + 3, nodeY: row, name: 'Lan', life: 50, maxLife: 80, ...told }),
  );
  const actor = game.story.getActorById(id) as PlayerBase | undefined;
  if (actor) actor.mouseEnabled = true;
  return actor;
}

export function meetMonster(id: number, type: number, told: Partial<MsgMonsterInfo> = {}): PlayerBase | undefined {
  const { column, row } = HERE;
  game.story.onActorIn(
    Object.assign(new MsgMonsterInfo().init(id, ActorKind.monster, type), { nodeX: column + 3, nodeY: row, life: 100, maxLife: 100, ...told }),
  );
  return game.story.getActorById(id) as PlayerBase | undefined;
}

export const carry = (who: number, type: number, value = 1, level = 1): void =>
  Logics.statusLogic.onStatusAction({ id: StatusAct.add, roleId: who, infos: [[type, value, 0, 0, level, 0]] });
