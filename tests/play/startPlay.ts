import '#engine/nodeSocket';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, join } from 'node:path';
import { expect, vi } from 'vitest';
import { runFrames } from '#engine/testTime';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import type { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { beginPlay } from '#game/main/MainLogic';
import { mapQuestions } from '#game/map/MapKinds';
import { clientTexts } from '#game/net/clientTexts';
import { Commander } from '#game/net/Commander';
import { CrossServerActionManager } from '#game/net/CrossServerActionManager';
import { DataCommand } from '#game/net/DataCommand';
import { TcpClient } from '#game/net/TcpClient';
import { loseAnswers, unheard } from '#game/net/once';
import { setLogic } from '#game/net/testClient';
import { addScreens } from '#game/ui/testScreens';
import type { FeatureScript } from '#game/module/features';
import type { WorldEventValues } from '#game/WorldEvent';
import { Host } from '#sandbox/Host';
import type { Feature } from '#sandbox/server/Feature';
import { type Habits, habitsFrom } from '#sandbox/server/OtherPeer';
import type { Player } from '#sandbox/server/Player';
import { TestClient } from './TestClient';
import { testPatienceMs } from '../../tools/testPatience';

/** The game's own client at play: what tests of features and the host stand on. */
export interface TestPlay {
  host: Host;
  /** The player as the server has him; after `reconnect` another one. */
  readonly there: Player;
  /** Starts a feature's script, as if its function had just opened. */
  open(script: FeatureScript): void;
  /** "give 960000010 5", "level 40": what the host's features offer. */
  cheat(text: string): void;
  /** Until it is so, and all has come that was told with it. */
  until(check: () => unknown): Promise<void>;
  /** Waits until all that was asked so far has been answered. */
  answered(): Promise<void>;
  /** The line breaks, and the game logs in again: opened features ask for everything anew. */
  reconnect(): Promise<void>;
  /** He closes the page; the host plays on. */
  leave(): void;
  stop(): Promise<void>;
}

const NO_TEXT = 99;

let isOwnMeant = false;
/** For a file that tests what only this host's own server tells: call it before `startPlay`. */
export function meansOwnServer(): void { isOwnMeant = true; }

let counted: readonly string[] | undefined;
/**
 * For a file whose tests tell numbers of tables themselves, as "three pieces become one": these tables are this game's there, whosever the others
 * are; all of them where none is named. Before `startPlay`.
 */
export function countsBy(...tables: readonly string[]): void { counted = tables; }

/**
 * Half of the test files play against anybody's server, always the same ones: what passes there passes against this host's own.
 * `OTHER_SERVER=1` lets all of them do so, 0 none, and "seed=7 slow=1000" names a certain one. A third of all files has another publisher's
 * tables; `OTHER_TABLES=1` gives them to any file, 0 to none.
 */
function isOneOf(every: number): boolean {
  const { testPath = '' } = expect.getState();
  return !isOwnMeant && [...basename(testPath)].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % every === 1;
}

function hasOtherTables(): boolean {
  const { OTHER_SERVER, OTHER_TABLES } = process.env;
  if (counted?.length === 0) return false;
  return OTHER_TABLES ? OTHER_TABLES === '1' : OTHER_SERVER !== '0' && isOneOf(3);
}

function usualHabits(): Habits | undefined {
  const { OTHER_SERVER } = process.env;
  if (isOwnMeant) return undefined;
  const isOther = OTHER_SERVER ? OTHER_SERVER !== '0' : isOneOf(2);
  return isOther ? habitsFrom(OTHER_SERVER ?? '') : undefined;
}

/** There is no map: `mapLogic` is these answers and a few more. */
const ordinaryMap = Object.fromEntries(mapQuestions.map((kind) => [kind, () => false]));

/** Starts a host of its own and logs a new player in. Others join him with `TestClient.play(play.host.url, name)`. With a `known` host he comes back to it. */
export async function startPlay(name = 'Mai', sex = 2, features?: readonly Feature[], known?: Host, habits = usualHabits()): Promise<TestPlay> {
  const endFrames = runFrames();
  const data = mkdtempSync(join(tmpdir(), 'play-'));
  const host = known ?? await Host.start({ port: 0, data, features, habits, otherTables: hasOtherTables(), ownTables: counted });
  // Nobody asks for files, and their version is worked out of all of them.
  host.state.version = () => 'test';
  const login = await TestClient.open(host.url, name, known && 1);
  if (!known) await login.createRole(name, sex);
  testGame();
  addScreens();
  Object.assign(Game, { player: undefined, trace() {}, commander: new Commander(), jsons: host.world.tables.all('res') });
  Object.assign(Game.webParam, { host: '127.0.0.1', port: new URL(host.url).port });
  Object.assign(Common, {
    crossServerActionMgr: new CrossServerActionManager(),
    trackMgr: { trackEvent() {} },
    hotKeyMgr: { register() {}, unregister() {}, disableAll() {}, enableAll() {} },
  });
  const opened: LogicBase[] = [];
  Object.assign(Common.moduleMgr, {
    pagesFor: () => [],
    featuresOf: () => [],
    featuresToOpen: () => [],
    join: (part: LogicBase) => void opened.push(part),
    execute: <Mask extends keyof WorldEventValues>(mask: Mask, args: WorldEventValues[Mask]) => {
      for (const module of opened) if (module.interesting & mask) module.execute(mask, args);
    },
  });
  setLogic('storyLogic', {
    getActorById() {},
    hasActor: () => true, keepStep() {},
    hasPlayerRole: () => false,
    isHidePlayerRole: () => false,
    ignoreTargetStatus: () => true,
    onActorIn() {},
    onActorOut() {},
    updateName() {},
    updateActorLife() {},
    setNPCState() {},
    getAllActor: () => new Map(),
    getAllMapItem: () => [],
    getAllMonsterInMap: () => new Map(),
    onMonsterUpdateOwner() {},
  });
  const initLogin = (): void => {
    Game.commander.msgAction.enterMap(Game.player.id);
    beginPlay();
  };
  // He has long been here: offers reach him.
  setLogic('newcomerLogic', { isNewcomer: false, updateShengdianMode() {} });
  setLogic('mainLogic', { initLogin, trackUpLev() {}, uploadTARecord() {} });
  // Other servers create roles themselves.
  Object.assign(Logics.creatRoleLogic, { createRoleToServer: () => Game.commander.login.createRole(name, sex, '') });
  const asking: (() => void)[] = [];
  // Answers come in the order of their questions; nobody else asks for this text. A lost line answers nothing any more.
  const answered = async (): Promise<void> => {
    const pressed = unheard();
    await new Promise<void>((done) => {
      (clientTexts as Map<number, () => void>).set(NO_TEXT, () => asking.shift()?.());
      asking.push(done);
      Game.commander.utilCommon.queryClientText(NO_TEXT);
    });
    const never = unheard().filter((press) => pressed.includes(press)).map(({ command, action }) => `${command} ${action}`);
    expect(never, 'pressed, and the player would read that the server does not answer: `once` is told what does').toEqual([]);
  };
  const until = async (check: () => unknown): Promise<void> => {
    // Made here, it names the line that waits.
    const missing = new Error(
      `This never came to be${habits ? ' against another server (OTHER_SERVER=0 plays against this one)' : ''}: ${String(check).replace(/\s+/g, ' ').slice(0, 300)}`,
    );
    await vi.waitFor(() => {
      if (!check()) throw missing;
    }, { timeout: 0.8 * testPatienceMs, interval: 10 });
    // What was told with it may come a moment later.
    if (Game.server.connected) await answered();
  };
  /** Done when all that the player has is told. */
  const connect = async ({ verify, port }: TestClient, isAgain = 0): Promise<void> => {
    const entered = new Promise<void>((done) =>
      setLogic('mapLogic', { ...ordinaryMap, cancelAutoRun() {}, whenSeen() {}, onPreEnterMap: () => done(), isDuplicate: () => true, isCanFly: () => false }),
    );
    Game.server = new TcpClient(Game.commander, new DataCommand());
    Game.server.connectServer('127.0.0.1', port, name, verify, 1, 1, isAgain);
    await entered;
    Common.playerID = Game.player.id;
    await answered();
    Logics.itemLogic.allTold();
  };
  const hangUp = (): void => {
    Game.server.offAll();
    Game.server.close();
    loseAnswers();
    for (const done of asking.splice(0)) done();
  };
  await connect(login);
  const there = (): Player => host.world.players.get(Game.player.id)!;
  return {
    host,
    get there() {
      return there();
    },
    open({ module, proxy }) {
      if (proxy) Game.commander.registCommand(proxy as Parameters<Commander['registCommand']>[0]);
      module.initModule();
      opened.push(module);
    },
    cheat: (text) => void host.world.cheat(there(), text),
    until,
    answered,
    async reconnect() {
      hangUp();
      await connect(await TestClient.open(host.url, name, 1), 1);
    },
    leave() {
      hangUp();
      endFrames();
    },
    async stop() {
      hangUp();
      await host.stop();
      endFrames();
      rmSync(data, { recursive: true });
    },
  };
}
