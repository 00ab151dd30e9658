/*
 * Plays a trip after a monster from the press to the fight. Each test stages the world by hand:
 * `map` says where the role is, fake timers move the clock, and `asked` gathers what was
 * requested. An arrival is made by changing `map` and dispatching the transfer event, after which
 * a second passes before the spied `meet` is looked at.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { beginStay, endStay } from '#game/map/stay';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import { goHunting } from './goAfter';

// The clocks are faked along with the timers, so code that reads the time and code that waits for
// it agree.
vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });

const [HERE, THERE, CLOSED] = [1103, 1104, 1105];
const WOLF = 20;
/**
 * The getter on `mapLogic.mapId` reads this, so an assignment moves the role.
 */
let map: number;

beforeEach(() => {
  testGame({
    configboss: { [WOLF]: { id: WOLF, refreshmap: THERE } },
    map: { [HERE]: { id: HERE, name: 'a' }, [THERE]: { id: THERE, name: 'b' }, [CLOSED]: { id: CLOSED, name: 'c', level: 90 } },
  });
  map = HERE;
  Game.player.level = 50;
  // The wolf lives on THERE; any other type lives on CLOSED, whose level 90 is above the player's
  // 50.
  Object.assign(Game.jsons, { getMonsterLocation: (id: number) => ({ mapid: id === WOLF ? THERE : CLOSED, posx: 3, posy: 4 }) });
  Object.defineProperty(Logics.mapLogic, 'mapId', { get: () => map });
  Object.assign(Game.commander, { fightboss: { toFight: () => true } });
  Logics.autoTaskLogic.execute(WorldEvent.loginOk, []);
  asked.length = 0;
});

class Wolves extends BaseFightBossLogic {
  constructor() { super({ fun: 1, rows: () => [{ id: WOLF, number: 100, refreshmap: THERE }] as never, layers: { lock: () => undefined } }); }
}

test.each([
  { name: 'from among the ways to what it leaves', go: () => goHunting(WOLF) },
  { name: 'by its row', go: () => Logics.fightBossLogic.toFight(WOLF) },
  { name: 'from the hall of its family', go: () => new Wolves().toFight(WOLF) },
  { name: 'led by a task', go: () => void Logics.fightBossLogic.leadTo(WOLF), isLed: true },
])('who goes after somebody $name runs nowhere else, and fights with no window before him; who is led there may be reading', ({ go, isLed = false }) => {
  const meets = vi.spyOn(Logics.autoFightLogic, 'meet').mockReturnValue();
  Logics.mapLogic.isAutoRuning = true;
  go();
  asked.length = 0;
  // A dungeon that was over led out first.
  Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
  // The event before this came while he was still on HERE and must not use up the fight that waits
  // for THERE.
  map = THERE;
  Logics.autoTaskLogic.execute(WorldEvent.onMapChanged, [THERE, HERE]);
  Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
  pass(1000);
  // The one led by a task keeps his auto run and his windows and meets nobody; for the others all
  // three are the other way round.
  expect([Logics.mapLogic.isAutoRuning, asked.filter(([name]) => name === 'closeAll').length, meets.mock.calls]).toEqual(
    isLed ? [true, 0, []] : [false, 1, [[WOLF]]],
  );
});

test('a flight that led nowhere takes no time from the next one', () => {
  const meets = vi.spyOn(Logics.autoFightLogic, 'meet').mockReturnValue();
  // Flights begin at 0 and 20 seconds, and he arrives at 40. A time limit left over from the first
  // would run into the second's wait.
  for (let i = 0; i < 2; i++) {
    Logics.fightBossLogic.toFight(WOLF);
    pass(20_000);
  }
  map = THERE;
  Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap);
  pass(1000);
  expect(meets.mock.calls).toEqual([[WOLF]]);
});

test('why he would not get there he reads before he gives anything up', () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  const duel = {};
  vi.spyOn(Logics.mapLogic, 'isCopyMap').mockReturnValue(true);
  beginStay(duel, { leave() {}, givesUp: () => 'Sẽ tính thua. Vẫn đi?' });
  // Type 30 leads to CLOSED, so the refusal is told and nothing is asked, not even about the duel.
  goHunting(30);
  expect([told.mock.calls.length, asked]).toEqual([1, []]);
  // Nothing refuses the wolf's map, so the count of tips stays 1 and the question about leaving
  // opens instead of a flight.
  goHunting(WOLF);
  expect([told.mock.calls.length, asked.map(([name]) => name)]).toEqual([1, ['openByName']]);
  endStay(duel);
});
