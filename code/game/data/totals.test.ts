/*
 * Drives attribute totals, and the role that gathers them, with lines whose values a test sets and
 * whose sums it counts. A line that has changed waits for the next read to be summed up; one that
 * joins the role also reaches the role's total, and listeners hear of it when the frame is
 * flushed. Registries, joined lines and waiting frames are shared by all tests, so they are reset
 * before each. A test that needs tables calls testGame again before its login, because that
 * replaces the logics and the role.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { roleRecord } from '#game/net/LoginRecords';
import { XByteArray } from '#game/net/XByteArray';
import { Player } from '#game/player/Player';
import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';
import { TimeUtils } from '#game/utils/TimeUtils';
import { AttributeAggregate } from './AttributeAggregate';
import { BaseAttribute, type Joining } from './BaseAttribute';
import { GameFunNumber } from './GameFunNumber';
import { PropertyEnum as P } from './PropertyEnum';
import { checkTables } from './table';
import { heard, openFunctions, testGame, wear } from './testGame';

/** A line's total with fixed values, which counts how often it is summed up. */
class Line extends BaseAttribute {
  sums = 0;
  constructor(public gives: Record<number, number>, joining?: Joining) {
    super(true, joining);
  }

  override calcAttribute(): void {
    this.sums += 1;
    // Object keys come back as texts, so the type is turned into a number again.
    for (const [type, value] of Object.entries(this.gives)) this.addValue(Number(type), value);
  }
}

/**
 * Sends the role through the bytes of a login record, so that writing and reading are tested
 * against each other. It becomes the current player but flushes no frame: what the login sets off
 * still waits.
 */
function login(values: Parameters<typeof roleRecord.make>[0]): Player {
  const body = new XByteArray();
  roleRecord.write(body, roleRecord.make(values));
  // The length holds with and without a name. A field that is added or changes its width shows
  // here, before the reading goes astray.
  expect(body.length).toBe(180);
  body.pos = 0;
  Game.player = Player.fromBytes(body);
  return Game.player;
}

beforeEach(() => {
  // This list is static and outlives a test; lines left in it would count for the next role.
  BaseAttribute.joined.clear();
  testGame();
  // Lets what is still waiting run now, so that it does not enter the counts of the test.
  frames.flush();
});

describe('a total', () => {
  test('sums up once, at the next read, however many changes came', () => {
    const line = new Line({ [P.PROPERTY_ATK]: 10 });
    for (let i = 0; i < 5; i++) line.dataChanged();
    // The values are read from left to right: no sum yet, then attack sums up once, and the power
    // of 10 x 5 = 50 comes from that same sum.
    expect([line.sums, line.atk, line.fightPower, line.sums]).toEqual([0, 10, 50, 1]);
    line.gives = {};
    // New values alone are not noticed; the old sum stands until dataChanged is called.
    expect(line.atk).toBe(10);
    line.dataChanged();
    expect([line.atk, line.getAttribute(999)]).toEqual([0, 0]);
  });

  test('counts combat power once at any depth', () => {
    const member = new Line({ [P.PROPERTY_ATK]: 10, [P.PROPERTY_FIGHTPOWER_ONLY]: 7 });
    const inner = new AttributeAggregate();
    const outer = new AttributeAggregate();
    inner.attributeChange(1, member);
    outer.attributeChange(2, inner);
    // 10 attack x 5 + 7 of bare power = 57. If an aggregate added its members' power to what it
    // works out from their attack, it would show more at each level.
    expect([member, inner, outer].map((total) => total.fightPower)).toEqual([57, 57, 57]);
    const handedOn: number[] = [];
    outer.forEach(null, (type) => handedOn.push(type));
    expect(handedOn).toEqual([P.PROPERTY_ATK]);
  });

  test('is replaced by another of the same function, and joined by one of another part', () => {
    const aggregate = new AttributeAggregate();
    aggregate.attributeChange(1, new Line({ [P.PROPERTY_ATK]: 10 }));
    aggregate.attributeChange(1, new Line({ [P.PROPERTY_ATK]: 20 }));
    // The second line has pushed out the first, and this one has a part of its own: 20 + 3 = 23,
    // with a power of 23 x 5 = 115.
    aggregate.attributeChange(1, new Line({ [P.PROPERTY_ATK]: 3 }), 1);
    // Conditions and tips ask for all that the function gives.
    expect([aggregate.atk, aggregate.members[1].atk, aggregate.members[1].fightPower]).toEqual([23, 23, 115]);
  });

  test('follows published values, worn gear and the totals in it by itself', () => {
    testGame({ itemtype: { 136505001: { id: 136505001, name: 'x', equipposition: 365, atk: 30 } } });
    const part = new Line({ [P.PROPERTY_ATK]: 1 });
    const line = new Line({});
    // Whatever is read while summing up is followed from then on. The line itself is never told of
    // a change in this test.
    line.calcAttribute = () => {
      line.sums += 1;
      line.addTotal(part);
      line.addValue(P.PROPERTY_ATK, 100 * Logics.commonLogic.swordLevel);
      const worn = Logics.itemLogic.itemEquip.get(365);
      if (worn) line.addTotal(worn);
    };
    expect([line.atk, line.atk, line.sums]).toEqual([1, 1, 1]);
    Logics.commonLogic.swordLevel = 2;
    part.gives = { [P.PROPERTY_ATK]: 5 };
    part.dataChanged();
    // 5 from the part and 100 x 2 from the level. Both changes together cost one sum.
    expect(line.atk).toBe(205);
    const piece = Object.assign(Item.fromTypeId(136505001), { id: 1, position: 365 });
    Logics.itemLogic.itemEquip.put(piece);
    // The gear place was empty at the last sum, yet filling it counts as a change: 205 + 30 = 235.
    expect([line.atk, line.sums]).toEqual([235, 3]);
  });

  test('of a closed function counts nothing, not even power', () => {
    const line = new Line({ [P.PROPERTY_FIGHTPOWER]: 5 });
    line.isReady = () => false;
    expect(line.fightPower).toBe(0);
  });
});

describe('the role', () => {
  test('is read from its record', () => {
    // The id needs more than 32 bits. 12_005 holds two levels, 12 thousands and the remaining 5,
    // and the date has two digits each for year, month, day and hour.
    const role = login({ id: 2 ** 40 + 3, playerName: 'Thảo', level: 3, qeloDY: 12_005, createDate: 24030507, boughtPackCells: 5, blackDiamond: 9 });
    expect(role).toMatchObject({ id: 2 ** 40 + 3, playerName: 'Thảo', playerSuperPlayLevel: 12, platformLevel: 5, packageCount: 95, blackDiamond: 9 });
    // The server tells its zone after the login.
    for (const zone of [420, -180]) {
      // The hour must come out the same in each zone, so the time stamp has to follow a zone that
      // is set after the role was read.
      Common.timMgr.serverTimeZone = zone;
      expect([zone, TimeUtils.timestampTostring(role.createTimeStamp, 'hour')]).toEqual([zone, '7 giờ 5/3/2024']);
    }
    expect(login({ createDate: 0 }).createTimeStamp).toBe(0);
  });

  test('keeps what its lines have summed up over a reconnect', () => {
    const early = new Line({ [P.PROPERTY_ATK]: 100 }, { joins: 'role', id: 7 });
    Object.assign(Game, { player: undefined });
    // The line was made while there was no role, and counts for the one that comes later.
    expect(login({ id: 1 }).atk).toBe(100);
    const late = new Line({ [P.PROPERTY_ATK]: 10 }, { joins: 'role', id: 8 });
    late.dataChanged();
    const again = login({ id: 1 });
    expect(again.atk).toBe(110);
    early.gives = { [P.PROPERTY_ATK]: 200 };
    early.dataChanged();
    // The new role hears of changes in lines that first belonged to the one before it: 200 + 10.
    expect(again.atk).toBe(210);
  });

  test('is summed up once a frame for all who show it, however many lines a login tells', () => {
    const role = login({ id: 1 });
    const lines = [7, 8].map((id) => new Line({ [P.PROPERTY_ATK]: 1 }, { joins: 'role', id }));
    // Set after the lines have joined, so that only later sums are counted.
    const sums = vi.spyOn(role, 'calcAttribute');
    const told: unknown[] = [];
    Common.evtMgr.listen(ModuleEvent.player_property_change, null, (funID) => told.push([funID, role.atk]));
    for (let i = 0; i < 5; i++) for (const line of lines) line.dataChanged();
    expect(told).toEqual([]);
    frames.flush();
    // Ten changes become one notice for each function. Both listeners read the attack, 1 + 1 = 2,
    // yet the role is summed up once.
    expect([told, sums.mock.calls.length]).toEqual([[[7, 2], [8, 2]], 1]);
  });

  test('grows by each percentage from the same base, also after a change of its own', () => {
    const role = login({ id: 1 });
    for (const id of [7, 8]) new Line({ [P.PROPERTY_ATK]: 500, [P.PROPERTY_ATK_PER]: 1000 }, { joins: 'role', id }).dataChanged();
    // 1000 stands for 10%. The base is 500 + 500, and each line adds 100 to it: 1200, where
    // percentages upon percentages would give 1210.
    expect([role.atk, role.fightPower]).toEqual([1200, 6000]);
    // The lines have not changed, so their percentages are not summed up anew.
    role.dataChanged();
    expect(role.atk).toBe(1200);
  });

  test('raises the base values of its body gear by the percentages on them', () => {
    const type = 136505001;
    testGame({ itemtype: { [type]: { id: type, name: 'x', equipposition: 365, def: 1000 } } });
    // Adds to the tables that testGame has just put in place, so it has to come after it.
    openFunctions([GameFunNumber.PROFILE_BASE]);
    const role = login({ id: 1 });
    wear(type);
    new Line({ [P.TEMP_PHYDEF_PER]: 1000 }, { joins: 'role', id: 7 }).dataChanged();
    Logics.itemLogic.equipProperty.dataChanged();
    expect([role.def, role.fightPower]).toEqual([1100, 5500]);
  });

  test('tells once a frame of new combat power, and of other totals that conditions compare', () => {
    const role = login({ id: 1 });
    // Sends off the notices of the login before anybody counts.
    frames.flush();
    const kinds = heard(ModuleEvent.commonConditionChange);
    // Kind 9 tells of combat power, kind 17 of the total that the last step changes.
    const told = () => [9, 17].map((compares) => kinds.filter(([kind]) => kind === compares).length);
    const line = new Line({ [P.PROPERTY_ATK]: 10 }, { joins: 'role', id: 7 });
    for (let i = 0; i < 10; i++) line.dataChanged();
    frames.flush();
    expect(told()).toEqual([1, 0]);
    // Summed up anew with the same result, which is no reason for a notice.
    role.dataChanged();
    frames.flush();
    expect(told()).toEqual([1, 0]);
    line.gives = { [P.PROPERTY_ATK]: 10, [P.ROLE_PROPERTY_BATI]: 5 };
    line.dataChanged();
    frames.flush();
    expect(told()[1]).toBe(1);
  });

  test('applies changes in order and shows only healing that matters', () => {
    const role = login({ id: 1, serverlife: 100 });
    new Line({ [P.PROPERTY_LIFE]: 10_000 }, { joins: 'role', id: 7 }).dataChanged();
    const healed: number[] = [];
    Logics.playerLogic.recoverBlood = (gain) => void healed.push(gain);
    role.updateFromArray([{ key: Key.ATTRIB_LIFE, value: 150 }, { key: 99, value: 1 }, { key: Key.ATTRIB_EXP, value: 7 }]);
    role.updateFromArray([{ key: Key.ATTRIB_LIFE, value: 250 }, { key: Key.ATTRIB_LIFE, value: 10 }]);
    // From 100 to 150 is a gain of 50 and is not shown; from 150 to 250 is 100 and is. The unknown
    // key 99 does not keep the experience behind it from arriving, and of two values for life the
    // last one stays.
    expect([role.serverlife, role.exp, healed]).toEqual([10, 7, [100]]);
  });

  test('counts all experience ever gained', () => {
    testGame({ levupexp: { 1: { id: 1, exp: 100 }, 2: { id: 2, exp: 200 }, 3: { id: 3, exp: 400 } } });
    const role = login({ level: 3, exp: 5 });
    // 100 + 200 for the levels left behind and 5 in the present one. The second read must not add
    // them again; level 4 then brings the 400 of level 3.
    expect([role.totalExp, role.totalExp]).toEqual([305, 305]);
    role.level = 4;
    expect(role.totalExp).toBe(705);
  });

  test('has what the tables give also when it came before them', () => {
    const role = login({ level: 1 });
    Logics.playerLogic.playerLevelAttribute.dataChanged();
    expect(role.life).toBe(0);
    Object.assign(Game.jsons, { levupexp: { 1: { id: 1, life: 10 } } });
    // Rows put into Game.jsons tell nobody. This call wakes the totals that have missed a table;
    // without it the life of 0 would stay.
    checkTables();
    expect(role.life).toBe(10);
  });

  test('has its level\'s attributes, the last row\'s above it, with pills and GM percent', () => {
    testGame({ levupexp: { 1: { id: 1, atk: 1, life: 10 }, 2: { id: 2, atk: 2, life: 20 } } });
    const role = login({ level: 9 });
    Object.assign(Logics.commonLogic, { realmMedecine: 3, gmlev: 5 });
    const block = Logics.playerLogic.playerLevelAttribute;
    block.dataChanged();
    // Level 9 takes the row of level 2: attack 2 + 7500, life 20 + 75_000. Defence has no column
    // there and shows the pills alone.
    expect([block.atk, block.def, block.life, block.getAttribute(P.PROPERTY_ATK_PER)]).toEqual([7502, 7500, 75_020, 0]);
    Logics.commonLogic.gmlev = 6;
    block.dataChanged();
    expect(block.getAttribute(P.PROPERTY_LIFE_PER)).toBe(100);
    // 100 stands for 1%: of 7502 that is 75.02, and the fraction is dropped.
    expect(role.atk).toBe(7502 + 75);
  });
});
