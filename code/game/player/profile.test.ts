/*
 * Asks for PK modes on maps with different rules and checks the two results of changePkMode: the
 * request in asked and the tip in told. Both lists start empty, and the map is whatever mapId
 * holds when the logic reads it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { StringTable } from '#game/data/StringTable';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';

const [PEACE, HELPER, GUILD] = [1, 2, 3];
let told: string[];
let mapId = 1;

beforeEach(() => {
  testGame({ map: { 1: { id: 1 }, 2: { id: 2, pkmode: 2 }, 3: { id: 3, allowpkmode: '1,3' } } });
  told = [];
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void told.push(text));
  mapId = 1;
  // Reads the variable at each access, so a test can change the map after this setup.
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockImplementation(() => mapId);
});

test.each([
  { name: 'on a map of one mode', map: 2, mode: PEACE, text: StringTable.PKMODE_FORBIT },
  { name: 'on a map that allows some', map: 3, mode: HELPER, text: StringTable.PKMODE_CHANGE_ERROR },
  { name: 'that of the guild without one', map: 1, mode: GUILD, text: StringTable.PKBANGPAI, always: true },
  { name: 'the one he has', map: 1, mode: PEACE, text: undefined },
  { name: 'on an unknown map', map: 9, mode: HELPER, text: undefined },
])('a PK mode is refused: $name', ({ map, mode, text, always }) => {
  mapId = map;
  Logics.profileLogic.changePkMode(mode);
  // Passing false silences the tip but not the refusal, except for the guild mode, whose tip comes
  // both times.
  Logics.profileLogic.changePkMode(mode, false);
  expect([asked, told]).toEqual([[], text === undefined ? [] : always ? [text, text] : [text]]);
});

test('another PK mode is asked for and told; while the helper fights only its own', () => {
  Logics.profileLogic.changePkMode(HELPER);
  expect([asked, told.length]).toEqual([[['changePkMode', HELPER]], 1]);
  Game.player.pkMode = HELPER;
  Logics.driverLogic.take('assistant');
  Logics.profileLogic.changePkMode(PEACE);
  // Neither a request nor a tip was added: the refusal is silent here.
  expect([asked.length, told.length]).toEqual([1, 1]);
  Game.player.pkMode = PEACE;
  Logics.profileLogic.changePkMode(HELPER);
  expect(asked.length).toBe(2);
});
