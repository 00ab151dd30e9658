/*
 * Asks attackRefusal about one fighter at a time, after laying out in Logics and Game.player what
 * it reads: PK mode, guild, troop, map, statuses and ground. The fighters are bare objects
 * carrying just the fields that the rules look at. Their prototype decides the way they take:
 * plain ones run on to the rules for players, those with PlayerRole's prototype also pass the
 * instanceof checks. An answer of undefined means that the attack is allowed, null that it is
 * refused without a word, and a number that it is refused with a warning.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { StatusType } from '#game/status/StatusType';
import { attackRefusal } from './attackRules';

const [OWN, OTHER] = [5, 6];
/**
 * These must match the numbers of `Warning` in attackRules.ts, which does not export them.
 */
const [PEACE, PROTECTED, INNOCENT, OWN_TOWERS, ENEMY_TOWERS] = [2, 3, 5, 16, 17];
/**
 * The types given below decide about troops: 1 & 1024 is 0, so TOWN spares them, while TEAM_LAND
 * has the bit set.
 */
const [TOWN, TEAM_LAND] = [1103, 1200];
let map: number;

beforeEach(() => {
  testGame({ map: { [TOWN]: { id: TOWN, type: 1 }, [TEAM_LAND]: { id: TEAM_LAND, type: 1024 } } });
  Object.assign(Game.player, { id: 1 });
  map = TOWN;
  // The getter reads `map` anew at each access, so a test can change maps between two questions by
  // assigning the variable.
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockImplementation(() => map);
  // Without maskData the ground reads as undefined, which equals no number of safe ground; a test
  // that needs such ground brings its own.
  Object.assign(Logics.mapLogic, { mapAsset: {} });
});
afterEach(() => vi.restoreAllMocks());

/**
 * Alive and clickable, or the first check would refuse him. Id 9 is what the tests enter in
 * troops, camps and sides.
 */
const somebody = (more: object = {}) => ({ aliving: true, mouseEnabled: true, id: 9, idgang: 0, ...more }) as unknown as PlayerBase;

/**
 * Passes `instanceof PlayerRole` without running the constructor. Descriptors define own
 * properties, where a plain assignment would run into accessors of the prototype.
 */
const player = (more: object): PlayerBase => Object.create(PlayerRole.prototype, Object.getOwnPropertyDescriptors(somebody(more))) as PlayerBase;

test.each([
  { name: 'in peace nobody', mode: 1, guild: OWN, them: { idgang: OTHER }, refusal: PEACE },
  { name: 'of the innocent nobody', mode: 2, guild: 0, them: {}, refusal: INNOCENT },
  { name: 'who has killed others', mode: 2, guild: 0, them: { actor2dName: { pkstate: 1 } }, refusal: undefined },
  { name: 'nobody of his own guild', mode: 3, guild: OWN, them: { idgang: OWN }, refusal: null },
  { name: 'those of other guilds', mode: 3, guild: OWN, them: { idgang: OTHER }, refusal: undefined },
  { name: 'who is in no guild, as he is himself', mode: 3, guild: 0, them: {}, refusal: undefined },
  { name: 'no dead', mode: 3, guild: 0, them: { aliving: false }, refusal: null },
])('the player may attack $name', ({ mode, guild, them, refusal }) => {
  Object.assign(Game.player, { pkMode: mode });
  Logics.commonLogic.myxianmengInfo = guild ? ({ id: guild } as never) : undefined;
  // toBe keeps null and undefined apart, and here that is the difference between a silent refusal
  // and leave to attack.
  expect(attackRefusal(somebody(them))).toBe(refusal);
});

test('his troop he attacks only where troops may fight each other', () => {
  Object.assign(Game.player, { pkMode: 3 });
  // Mode 3 lets him attack somebody without a guild, so being in the troop is what decides here.
  Logics.commonLogic.myTroopInfoMap = { 9: {} } as never;
  const refusals = [TOWN, TEAM_LAND].map((id) => {
    map = id;
    return attackRefusal(somebody());
  });
  expect(refusals).toEqual([null, undefined]);
});

test('before the guilds\' boss the guild that leads fights all others, and these fight it alone', () => {
  Object.assign(Game.player, { pkMode: 4 });
  map = MapIdConst.ZHANMENGBOSS_MAP;
  Logics.commonLogic.myxianmengInfo = { id: OWN } as never;
  // The foe is of guild 6. With 5 or 6 in the lead one of the two leads and they fight; with 7 a
  // third guild does, and with 0 none.
  const refusals = [OWN, OTHER, 7, 0].map((leading) => {
    Logics.commonLogic.mozunBossFirstXianmengID = leading;
    return attackRefusal(somebody({ idgang: OTHER }));
  });
  expect(refusals).toEqual([undefined, undefined, null, null]);
});

test('a kings\' tower falls after its three others; of his own camp he attacks nobody', () => {
  map = MapIdConst.KINGSGLORY;
  // The player (1) and 8 share a camp; 9, the id of both towers, is of the other, so a tower whose
  // guards are gone counts as a foe.
  const camps: Record<number, number> = { 1: 1, 8: 1, 9: 2 };
  vi.spyOn(Logics.statusLogic, 'getStatus').mockImplementation(((id: number, type: number) =>
    type === StatusType.camp ? { value: camps[id] } : undefined) as never);
  // Replaces all lives at once: a tower that is not named is missing from the record and counts as
  // fallen.
  const standing = (...numbers: number[]): void => {
    Logics.commonLogic.kingsgloryLifeChange = Object.fromEntries(numbers.map((tower) => [tower, 100])) as never;
  };
  const [one, two] = [32_500, 32_502].map((typeId) => somebody({ typeId }));
  const refusals = [[1], [3, 4], [6], []].map((towers) => {
    standing(...towers);
    return [attackRefusal(one), attackRefusal(two)];
  });
  expect([refusals, attackRefusal(somebody({ id: 8 }))]).toEqual([
    [[OWN_TOWERS, undefined], [OWN_TOWERS, ENEMY_TOWERS], [undefined, ENEMY_TOWERS], [undefined, undefined]],
    PROTECTED,
  ]);
});

test('whoever stands on the safe ground of his own camp is not attacked, on that of the other camp he is', () => {
  let ground = 0;
  // Gives the same ground for all nodes, so where the foe stands does not matter.
  Object.assign(Logics.mapLogic, { mapAsset: { maskData: { getMask: () => ground } } });
  const campOf = (id: number): number => (id === 1 ? own : 3 - own);
  let own = 1;
  vi.spyOn(Logics.statusLogic, 'getStatus').mockImplementation(((id: number, type: number) =>
    type === StatusType.camp ? { value: campOf(id) } : undefined) as never);
  // Must be built after `own` is set, since his camp is worked out here: with own = 1 he gets 122,
  // whose last digit is camp 2.
  const foe = (): PlayerBase => player({ nodeX: 0, nodeY: 0, actor2dName: { campWarfare: 120 + campOf(9) } });
  const safe = ([[MapIdConst.KINGSGLORY, [6, 7]], [MapIdConst.CAMPWARFARE_MAP, [12, 11]]] as const).map(([id, grounds]) => {
    map = id;
    return [1, 2].map((camp) => {
      // The kings' map takes the own camp from the status, the camp war from myCamp, so both are
      // set.
      own = Logics.commonLogic.myCamp = 3 - camp;
      // Sets the ground before asking, and keeps those grounds on which the attack is refused.
      return grounds.filter((one) => (ground = one) && attackRefusal(foe()) !== undefined);
    });
  });
  expect(safe).toEqual([[[6], [7]], [[12], [11]]]);
});

test('where two sides fight he attacks those of the other one alone', () => {
  const [OWN_SIDE, OTHER_SIDE] = [1, 2];
  // Mode 5 has no rule of its own and allows everybody, which leaves the decision to the sides.
  Object.assign(Game.player, { pkMode: 5 });
  const attacked = [42_001, MapIdConst.CROSSSERVER3V3].map((id) => {
    map = id;
    return [OWN_SIDE, OTHER_SIDE].filter((theirs) => {
      const sides: Record<number, number> = { 1: OWN_SIDE, 9: theirs };
      vi.spyOn(Logics.statusLogic, 'getStatus').mockImplementation(((who: number, type: number) =>
        type === StatusType.side ? { value: sides[who] } : undefined) as never);
      // The 3v3 map looks up sides here, the other map in the status above. He also needs lives
      // left, or 3v3 refuses him whatever his side.
      Logics.commonLogic.crossserver3v3Camp = new Map([[1, OWN_SIDE], [9, theirs]]) as never;
      return attackRefusal(player({ actor2dName: { crossServer3v3Life: 2 } })) === undefined;
    });
  });
  expect(attacked).toEqual([[OTHER_SIDE], [OTHER_SIDE]]);
});
