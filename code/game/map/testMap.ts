import { EventManager } from '#core/EventManager';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { TestWorld } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Player } from '#game/player/Player';
import { StoryLogic } from '#game/story/StoryLogic';
import { DriverLogic } from '#game/task/DriverLogic';
import type { WorldEventValues } from '#game/WorldEvent';
import { AStar } from './AStar';
import { MapLogic } from './MapLogic';
import type { Jump, Transport } from './mapTables';
import { WalkLogic } from './WalkLogic';

/**
 * The constructor copies the whole row into the `map` table and adds id, name and pixel size, so
 * optional fields reach the logic as written here.
 */
interface TestMapRow {
  /** One line a row, one sign a node: "." region 1, "#" blocked, digits name regions. */
  grid: readonly string[];
  transport?: readonly Transport[];
  jump?: readonly Jump[];
  level?: number;
  linemap?: number;
  hooktype?: number;
  transitionui?: number;
  /** Where the grid begins on the painted ground, and the size of a node there; pixels. */
  frame?: readonly [x: number, y: number, nodeWidth: number, nodeHeight: number];
  /** The map it is drawn from, if not its own. */
  rid?: number;
}

export const OWN_ID = 100_000_005;
const NODE = 32;

/**
 * A player on maps drawn with signs, without server or page: everything sent is kept in `sent`, everything raised in
 * `raised`, what the game tells the player in `tips`.
 */
export class TestMap {
  /**
   * Each entry is the name of the call followed by its arguments, in the order of the calls.
   */
  readonly sent: unknown[][] = [];
  readonly raised: unknown[][] = [];
  readonly tips: string[] = [];
  readonly statuses = new Set<number>();
  readonly world: TestWorld;
  readonly map: MapLogic;
  readonly walk: WalkLogic;
  readonly story: StoryLogic;
  /** Loads fail while it is set. */
  isOffline = false;
  /** Scripts are on their way. */
  awaitsScripts = false;

  constructor(maps: Readonly<Record<number, TestMapRow>>, tables: Record<string, Record<number, object>> = {}, logics: Record<string, object> = {}) {
    // The size comes from the signs: 5 in the first row make a width of 5 * 32 = 160 pixels. All
    // rows must be as long as the first.
    const rows = Object.entries(maps).map(([id, row]) => [
      id,
      { ...row, id: Number(id), name: `Map ${id}`, width: row.grid[0].length * NODE, height: row.grid.length * NODE },
    ]);
    const say = (what: string) => (...values: unknown[]) => void this.sent.push([what, ...values]);
    // `tables` is spread last, so a `map` table given there replaces the drawn one.
    this.world = new TestWorld({ map: Object.fromEntries(rows), ...tables });
    const own = new Player();
    Object.assign(own, { id: OWN_ID, playerName: 'Vân', profession: 11, level: 10, calcAttribute: () => undefined });
    Common.astar = new AStar();
    Object.assign(Game.assetLoad, { loadMapTile: () => ({ destroy: () => undefined }), loadWholeMap: () => ({ destroy: () => undefined }) });
    // Events raised through `Common.evtMgr` are only written down and reach no listener. A test
    // that needs listeners to run has to go past this replacement, as `answerTransfer` does.
    Common.evtMgr.dispatch = ((name: string, ...values: unknown[]) => void this.raised.push([name, ...values])) as never;
    Object.assign(Common, {
      soundMgr: { playBackMusic: () => undefined },
      trackMgr: { trackPV: () => undefined },
      dlgMgr: { openByName: say('open') },
      moduleMgr: { loadScreens: say('screens'), isLoading: (names: readonly string[]) => this.awaitsScripts && names.length > 0 },
      playerID: 0,
    });
    Object.assign(Game, {
      player: own,
      server: { paused: false },
      commander: {
        world: { movePlayer: say('walk') },
        msgAction: { requestTrans: say('trans'), queryMapLinePlayerCount: say('lines') },
        fightboss: { toshunyi: say('blink') },
      },
    });
    const nothing = () => undefined;
    Object.assign(Logics, {
      statusLogic: {
        hasStatus: (_id: number, status: number) => this.statuses.has(status),
        hasCannotMoveStatus: () => false,
        isCannotMoveStatus: () => false,
        onActorDisppear: nothing,
        onActorShown: nothing,
      },
      itemLogic: { itemEquip: { container: {} } },
      commonLogic: { playerMaxLife: 100, rid3dInfo: {}, factionid: 0, myCamp: 0, valdPrivilege: [], ownerInfo: {} },
      magicLogic: { canMove: () => true, removeEnermy: nothing, isInCD: () => false, getCD: () => 0, startCoolDown: nothing },
      fightersLogic: { addFighter: nothing, removeFighter: nothing },
      statusSimulatorLogic: { removeAllStatus: nothing },
      crosspackLogic: { removeDrop: nothing },
      errorLogic: { onReconnect: nothing },
      targetLogic: { boss: null },
      rideLogic: { sendRidingAction: nothing, downMount: nothing },
      skinLogic: { dress: nothing, getBeastRid: () => 0 },
      autoTaskLogic: { fightByHand() {} },
      driverLogic: new DriverLogic(),
      playerLogic: { realName: { isCovered: false } },
      npcLogic: { isTalking: false },
      mainScreenLogic: { drawerAreas: [], iconAreas: [] },
      taskLogic: {
        getAutoTask: { currentStepNPCID: -1, execTaskID: 0, pause() {} },
        isShowTimerbar: false,
        stopAutoTask: say('stopAutoTask'),
        talkToNPC: say('talk'),
      },
      autoFightLogic: { autoFighting: false, star: say('fight'), meet: say('fight'), stop: nothing, setImgState: nothing, onMapClick: nothing },
      effectLogic: { autoRun: nothing, show3DEffectInMap: nothing, show3DEffectInMapSame: nothing },
      messageLogic: { platform: 0, showSystemTips: (text: string) => this.tips.push(text), showUserSystemTips: nothing },
      situationsLogic: { checkSituationIsComplete: () => false },
      progressLogic: {
        afterFirstSteps: (run: () => void) => run(),
        // Stands in for the loading screen and runs its callbacks at once, within the call.
        // Offline, `single` is not called but `complete` still is, after the map logic has heard
        // of the failure.
        loadMap: (mapId: number, rid: number, caller: object, single: (task: object) => void, complete: () => void) => {
          if (this.isOffline) {
            // The screen before it goes on without the file.
            this.map.onLoadFailed();
            complete.call(caller);
          } else {
            // Looks for the map by the file it is drawn from: a row with `rid: 3` answers to 3 and
            // not to its own id. A `rid` that no row has throws here.
            const source = Object.entries(maps).find(([id, row]) => (row.rid ?? Number(id)) === rid)![1];
            single.call(caller, { content: gridFile(source.grid, source.frame) });
            complete.call(caller);
          }
          // Noted after the callbacks, so whatever they send stands before "load" in the list.
          this.sent.push(['load', mapId, rid]);
        },
      },
      ...logics,
    });
    // These come after the spread of `logics`, so a test cannot replace them through it. All three
    // are built before any is assigned: a constructor that reads one of the others from `Logics`
    // does not get the new one.
    Object.assign(Logics, { mapLogic: new MapLogic(), walkLogic: new WalkLogic(), storyLogic: new StoryLogic() });
    this.map = Logics.mapLogic;
    this.walk = Logics.walkLogic;
    this.story = Logics.storyLogic;
    // Hands an event to these three logics alone, in this order, and only where `interesting`
    // shares a bit with the mask: 6 & 2 is 2 and passes, 6 & 1 is 0 and does not.
    Logics.execute = <Mask extends keyof WorldEventValues>(mask: Mask, ...args: WorldEventValues[Mask]) => {
      for (const logic of [this.map, this.walk, this.story]) if (logic.interesting & mask) logic.execute(mask, args);
    };
  }

  /** The server lets the role enter, for the first time or from another map. */
  enter(mapId: number, column: number, row: number, pMapId = mapId, rid = pMapId): void {
    // The map the role is on so far is passed as the one it comes from. `rid` falls back to
    // `pMapId` and that to `mapId`; the row's own `rid` is not looked up, so a map drawn from
    // another needs it as an argument.
    this.map.onPreEnterMap(OWN_ID, mapId, rid, column, row, this.map.mapId, pMapId);
    this.world.run(1600);
  }

  /**
   * There is a role only once the story logic has its player, so enter a map before reading this
   * or `node`.
   */
  get role(): PlayerRole { return this.story.player!; }
  get node(): [column: number, row: number] { return [this.role.nodeX, this.role.nodeY]; }

  /**
   * The map logic gets the same spot twice, as map coordinates and as the scene point under them.
   */
  click(column: number, row: number): void {
    const { x, y } = middle(column, row);
    this.map.onMapClick(x, y, Common.mapCamera.unprojectXZFromMap(x, y));
  }

  walkTo(column: number, row: number): void {
    const { x, y } = middle(column, row);
    this.walk.runPlayerTo(x, y);
  }

  /** What was sent under a name, without it; the list is emptied. */
  take(what: string): unknown[][] {
    // Entries under other names are dropped too: with a "walk" and a "trans" in the list, taking
    // "walk" loses the "trans". Take once for each step that is tested.
    const found = this.sent.filter(([name]) => name === what).map(([, ...values]) => values);
    this.sent.length = 0;
    return found;
  }

  /** The server's word on how a transfer ended. */
  answerTransfer(kind: number, result: number): void {
    // Calls the class's own method, because the constructor has put a recorder in place of
    // `dispatch` on `Common.evtMgr`.
    EventManager.prototype.dispatch.call(EventManager.Inst(), 'msgTransferSuccessed', kind, result);
  }

  /**
   * Timers of the three logics are cleared before the world closes, so that none is left to fire
   * for a map that is gone.
   */
  close(): void {
    EventManager.Inst().cancel('msgTransferSuccessed');
    for (const logic of [this.map, this.walk, this.story]) Common.timMgr.clearAll(logic);
    this.world.close();
  }
}

/**
 * Middle of a node in map units of 100 pixels: column 2 gives 2.5 * 32 / 100 = 0.8.
 */
const middle = (column: number, row: number) => ({ x: ((column + 0.5) * NODE) / 100, y: ((row + 0.5) * NODE) / 100 });

/** The mask file of a drawn grid. */
export function gridFile(grid: readonly string[], frame: readonly number[] = [0, 0, NODE, NODE]): ArrayBuffer {
  // Layout: width and height in 2 bytes each, one byte a node row by row, then the four frame
  // values in 2 bytes each. A grid of 3 by 2 takes 12 + 6 = 18 bytes, and its frame begins at byte
  // 10. The numbers are little-endian.
  const width = grid[0].length;
  const height = grid.length;
  const view = new DataView(new ArrayBuffer(12 + width * height));
  view.setUint16(0, width, true);
  view.setUint16(2, height, true);
  // Joining the rows makes the index row * width + column, so a short row would shift all nodes
  // after it. A letter becomes NaN, which is stored as 0, the same as "#".
  grid.join('').split('').forEach((sign, i) => view.setInt8(4 + i, sign === '#' ? 0 : sign === '.' ? 1 : Number(sign)));
  frame.forEach((value, i) => view.setUint16(4 + width * height + 2 * i, value, true));
  return view.buffer;
}
