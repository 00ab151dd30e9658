/*
 * Checks which prizes can be claimed in each state of a boss, and which falls make the module
 * query the server again. Both tests start from begin, which loads small tables, feeds the module
 * two text answers through the event manager and empties the record of sent messages. What the
 * module sends afterwards is read from asked.
 */
import { expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import type { Offer } from '#game/activity/claim';
import { Common } from '#game/Common';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { FirstKillBossModule } from './FirstKillBossModule';
import { FirstKillAction, type FirstKillRow } from './firstKills';

const [OWN, THEIRS, NOBODYS, NEW] = [7, 8, 9, 10];

/** He was the first at one boss, somebody else at the next, whom he has beaten, too; the third stands. At the last he was not yet. */
function begin(): FirstKillBossModule {
  // Fake timers must be in place before the module starts, so that pass can run its delayed work.
  vi.useFakeTimers();
  // Ids from 101 put all four bosses in family 1, and their order here gives the flag bits: OWN is
  // bit 0, THEIRS bit 1.
  const rows = [OWN, THEIRS, NOBODYS, NEW].map((bossid, i) => ({ id: 101 + i, bossid, items: `4*${i + 1}`, items1: '5*7', items2: '7*3' }));
  testGame({
    firstkillboss: Object.fromEntries(rows.map((row) => [row.id, row])),
    configboss: Object.fromEntries(rows.map(({ bossid }) => [bossid, { id: bossid, refreshmap: 50 }])),
  });
  Game.player.id = 93;
  Object.assign(Logics.mainScreenLogic, { registerIcon: () => undefined });
  const module = new FirstKillBossModule();
  module.initModule();
  const tell = (text: string): void => void Common.evtMgr.dispatch(ModuleEvent.firstkillbossstring, text);
  // Beaten; taken as the first, for bowing, and for beating him.
  tell(`a|1|${[0b011, 0, 0, 0, 0b001, 0, 0, 0, 0b010, 0, 0, 0, 0, 0, 0, 0].join('|')}`);
  // 93 is the player's id, 5 somebody else's; the id 0 says that nobody has beaten NOBODYS.
  tell(`a|2|${OWN}-93-Mai|${THEIRS}-5-Diệp-Cô|${NOBODYS}-0-|${NEW}-5-Cô`);
  pass(5000);
  // Drops the messages sent during the setup, so that a test sees only its own.
  asked.length = 0;
  return module;
}

test('for each boss there is a prize for beating him, one for the first, and one for all who bow to that', () => {
  const module = begin();
  const prizes = [OWN, THEIRS, NOBODYS].map((bossid) =>
    module['lines']({ id: 100, bossid, items: '4*1', items1: '5*7', items2: '7*3' } as FirstKillRow).map(({ parts: [part] }) => {
      // The order of the checks counts: a prize already taken is reported as such before a refusal
      // is looked at.
      const { isGone, refusal, send } = part as Offer;
      if (isGone) return 'taken';
      if (refusal) return refusal;
      send!(1);
      // splice returns the recorded claim and empties the list for the next line.
      return asked.splice(0);
    }),
  );
  const claims = (...values: number[]): unknown[][] => [['sendNumbers', FirstKillAction.claim, values]];
  // In each row: for beating him, for the first, for bowing. claims(1, 3) is the first boss with
  // Prize.own.
  expect(prizes).toEqual([
    [claims(1, 3), 'taken', claims(1, 2)],
    [claims(2, 3), 'Đã có người diệt đầu', 'taken'],
    ['Hãy đánh bại BOSS này trước', 'Hãy đánh bại BOSS này trước', 'Chưa ai diệt BOSS này, chưa thể bái phục'],
  ]);
});

// Without other values the player stands on map 0, away from the bosses' map 50, and player 5
// strikes the last blow.
test.each([
  { who: 'who has fallen for the first time', monsterId: NOBODYS, refreshTime: 1, asks: 1 },
  { who: 'who has come back', monsterId: NOBODYS, refreshTime: 0, asks: 0 },
  { who: 'who was beaten before, where he is', monsterId: THEIRS, refreshTime: 1, map: 50, asks: 0 },
  { who: 'whom others alone had beaten, where he is', monsterId: NEW, refreshTime: 1, map: 50, asks: 1 },
  { who: 'whom others alone had beaten, by his own last blow', monsterId: NEW, refreshTime: 1, killerId: 93, asks: 1 },
  { who: 'whom others alone have beaten, elsewhere', monsterId: NEW, refreshTime: 1, asks: 0 },
  { who: 'whom no prize is for', monsterId: 77, refreshTime: 1, asks: 0 },
])('of a boss $who the server is asked $asks times', ({ monsterId, refreshTime, map = 0, killerId = 5, asks }) => {
  begin();
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(map);
  Common.evtMgr.dispatch(FightBossNotify.MONSTERINFO, [{ monsterId, killerId, refreshTime }] as never);
  // The query is sent with a delay, so time has to pass before counting.
  pass(5000);
  expect(asked.filter(([, action]) => action === FirstKillAction.query)).toHaveLength(asks);
});
