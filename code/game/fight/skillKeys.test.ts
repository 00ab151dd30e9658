/*
 * Checks how skills come to lie on the player's keys, how they leave them, and how chains and
 * cooldowns run there. The helpers play the server: learn writes a record and lets the Magic
 * command read it, tellAll ends the first list of skills, and lose takes one away. The results are
 * read back from Logics, mostly as key indexes. Order matters, for what is learned before tellAll
 * counts as known already, and timers are faked so that waits can be stepped through.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { coreOf, spiritStatuses } from '#game/looks/spirits';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import { ActionId } from '#game/net/ActionId';
import { actionAnswer } from '#game/net/ActionRecords';
import { Magic } from '#game/net/commands/Magic';
import { MsgAction } from '#game/net/commands/MsgAction';
import { MagicAction } from '#game/net/MagicAction';
import type { MagicInfo } from '#game/net/MagicInfo';
import { magicInfo } from '#game/net/MagicRecords';
import { XByteArray } from '#game/net/XByteArray';
import { StatusType } from '#game/status/StatusType';
import { SkillKeys } from './SkillKeys';

const [SPIRIT, NEXT] = spiritStatuses;
/**
 * All of these are level 1, so type 104 has the id 104001. A shared tag makes skills compete for
 * one key, as 104 and 204 do with tag 2.
 */
const skill = (type: number, tag = 0) => [1000 * type + 1, { id: 1000 * type + 1, type, level: 1, name: `S${type}`, phase: 1, tag }];
/** Three blows on one key, each of them learned by itself. */
const blows = [111, 112, 113];
/**
 * Six rows, two levels for each blow. Row 111002 has phase 1 and names 112 as its next skill; the
 * rows of 113 end the chain with 0.
 */
const chain = blows.flatMap((type, i) => [1, 2].map((level) => {
  const id = 1000 * type + level;
  return [id, { id, type, level, name: `S${type}`, phase: i + 1, nextskill: blows[i + 1] ?? 0 }];
}));

beforeEach(() => {
  vi.useFakeTimers();
  testGame({
    itemtype: { 7: { id: 7, name: 'Hồn', rank: 1 } },
    magiceffecttype: Object.fromEntries([skill(101), skill(103), skill(104, 2), skill(204, 2), skill(106), skill(8001), skill(8002), skill(8003), ...chain]),
    makeovertype: { [10 * coreOf(SPIRIT) + 1]: { magic1: 8_002_001 }, [10 * coreOf(NEXT) + 1]: { magic1: 8_003_001 } },
  });
  Logics.mainScreenLogic = { getRegisterNotifyData() {} } as never;
});

function learn(type: number, level = 1, cooldownsecs = 0): void {
  const told = new XByteArray();
  magicInfo.write(told, { type, level, cooldownsecs });
  // Back to the start, or the command would read on from behind what was just written.
  told.pos = 0;
  new Magic().execute(Commands.MSG_MAGICINFO, told);
}
/** The server has told all skills. */
const tellAll = (): void => void Common.evtMgr.dispatch(ModuleEvent.magic_action, Object.assign(new MagicAction(), { action: 6, roleId: Game.player.id }));
const lose = (type: number): void => void Common.evtMgr.dispatch(ModuleEvent.magic_drop, { param4: type });
/**
 * Looks for the level 1 id only; -1 means that the skill lies on no key.
 */
const slotOf = (type: number): number => Logics.skillLogic.getHotkeySkillsId().indexOf(1000 * type + 1);

test('a better form of a skill takes its key, wherever the player has put it; lost, the lesser one has it again', () => {
  const { skillLogic } = Logics;
  for (const type of [101, 104, 106]) learn(type);
  tellAll();
  expect([101, 104, 106].map(slotOf)).toEqual([7, 8, 9]);
  skillLogic.saveHotkeySkillToServer(0, 8);
  skillLogic.saveHotkeySkillToServer(104_001, 2);
  learn(103);
  learn(204);
  expect([103, 101, 204, 104, 106].map(slotOf)).toEqual([7, -1, 2, -1, 9]);
  const lost = new XByteArray();
  actionAnswer.write(lost, { ...actionAnswer.zero, action: ActionId.skillLost, userID: Game.player.id, param4: 204 });
  lost.pos = 0;
  new MsgAction().execute(0, lost);
  // With 204 gone, 104 lies on key 8, which was emptied by hand above, and not on key 2, where 204
  // had been.
  expect([103, 104].map(slotOf)).toEqual([7, 8]);
});

test('a skill that still cools as he comes in can be used when its time is over, not before', () => {
  const { magicLogic } = Logics;
  // Despite the name of the field, 3000 is in milliseconds. After 2900 the skill still cools,
  // though the share left, 100 of 3000, rounds to 0 tenths; after 3100 it is free.
  learn(101, 1, 3000);
  const cools = [0, 2900, 200].map((ms) => {
    vi.advanceTimersByTime(ms);
    return [magicLogic.isInCD(101), Math.round(10 * magicLogic.getCDShare(101))];
  });
  expect(cools).toEqual([[true, 10], [true, 0], [false, 0]]);
});

test('new skills take the keys of the profession first, then the letters, as long as there are any', () => {
  const keys = new SkillKeys(() => {});
  const slots = Array.from({ length: 14 }, (_, i) => {
    const slot = keys.freeSlot(7);
    keys.put(1001 + i, slot);
    return slot;
  });
  // Keys 7 to 12 belong to the profession and 0 to 6 are the letters. That makes 13, so the
  // fourteenth skill gets -1.
  expect(slots).toEqual([7, 8, 9, 10, 11, 12, 0, 1, 2, 3, 4, 5, 6, -1]);
});

test('each phase of a chain waits on its key for a time of its own', () => {
  const keys = Logics.skillLogic['keys'];
  for (const type of blows) learn(type);
  tellAll();
  // The second cast comes 1900 ms after the first, and 200 ms later 113 is still shown: the wait
  // of the first cast must not end the second one's. Without another cast the key is back at 111
  // after 2200 ms.
  const phases = [[111, 1900], [112, 200], [0, 2000]].map(([cast, ms]) => {
    if (cast) keys.turnPhase(1000 * cast + 1);
    pass(ms, 50);
    return keys.phaseOf(111);
  });
  expect(phases).toEqual([112, 113, 111]);
});

test('a skill that the player moves changes places with the one that lay there', () => {
  const { skillLogic } = Logics;
  for (const type of [101, 104, 106]) learn(type);
  tellAll();
  skillLogic.moveSkill(104, 9);
  skillLogic.moveSkill(106, 12);
  expect([104, 106].map(slotOf)).toEqual([9, 12]);
});

test('the blows of a chain follow one another on its key, each at the level that it was learned at', () => {
  const { skillLogic } = Logics;
  blows.forEach((type, i) => learn(type, [2, 1, 2][i]));
  tellAll();
  const slot = skillLogic.slotOf(111);
  // The key is asked for by the first type, 111, whichever phase it shows. Each id carries the
  // level learned, so 112 appears as 112001 between two blows of level 2, and after the third the
  // chain starts over.
  const shown = blows.map(() => {
    const id = skillLogic.getHotkeySkillsId()[slot];
    skillLogic.switchNextPhaseSkill(id);
    return [id, skillLogic.phaseOf(111)];
  });
  expect([...shown, skillLogic.getHotkeySkillsId()[slot]]).toEqual([[111_002, 112], [112_001, 113], [113_002, 111], 111_002]);
});

test('only what is new is announced as a new skill, not what a server tells late', () => {
  const { skillLogic } = Logics;
  const announced: number[] = [];
  Common.moduleMgr = {
    getScreen: (_module: string, _name: string, use: (view: object) => void) => use({ show: ({ type }: MagicInfo) => announced.push(type) }),
  } as never;
  tellAll();
  learn(101);
  // Places in the list are key indexes, so 101 lies on 7 and 104 on 8. 101 was learned before this
  // list came and 104 is already in it, so only 106 is announced.
  skillLogic.updateHotkeySkill('0,0,0,0,0,0,0,101001,104001');
  for (const type of [104, 106]) learn(type);
  expect([announced, [101, 104, 106].map(slotOf)]).toEqual([[106], [7, 8, 9]]);
});

test('keys that the server tells late are empty for a new player: his skills stay on them', () => {
  const { skillLogic } = Logics;
  learn(101);
  tellAll();
  skillLogic.updateHotkeySkill('');
  expect(slotOf(101)).toBe(7);
});

test('the next dungeon lends its skills on the first keys, and nothing of the last one is left there; his own come back with the last that goes', () => {
  Logics.statusLogic.hasStatus = (_id, type) => type === StatusType.madeOver;
  const onKeys = () => Logics.skillLogic.keySkills.slice(7, 9);
  learn(101);
  tellAll();
  learn(8001);
  learn(8002);
  lose(8001);
  const seen = [onKeys()];
  learn(8003);
  seen.push(onKeys());
  for (const type of [8002, 8003]) lose(type);
  seen.push(onKeys());
  learn(8001);
  // A lent skill that goes leaves its key empty while another is still lent, hence the 0 beside
  // 8002. The next one, 8003, fills that gap, and 101 returns only when both are gone.
  expect([...seen, onKeys()]).toEqual([[0, 8_002_001], [8_003_001, 8_002_001], [101_001, 0], [8_001_001, 0]]);
});

test('who comes back as a spirit has its skills on his keys, those of the next one as soon as he is that, and his own when it ends', () => {
  const { itemLogic, skillLogic, statusLogic } = Logics;
  const change = (id: number, spirit: number): void => {
    // Here id 1 gives the status and 3 takes it away. The key logic has to be told separately,
    // after the status itself has changed.
    statusLogic.onStatusAction({ id, roleId: Game.player.id, infos: [[spirit, 1, 0, 1, 1, 0]] });
    skillLogic.onStatusChanged({ roleID: Game.player.id, changedIDs: [spirit] });
  };
  const onKeys = () => [101, 8002, 8003].map(slotOf);
  learn(101);
  change(1, SPIRIT);
  for (const position of [SPIRIT, NEXT].map(coreOf)) itemLogic.itemEquip.container[position] = Object.assign(new Item(), { position, itemTypeId: 7 });
  tellAll();
  skillLogic.updateHotkeySkill('');
  expect(onKeys()).toEqual([-1, 7, -1]);
  change(1, NEXT);
  // For a moment he holds both statuses; the old one goes last, and its end must not bring his own
  // skills back while NEXT lasts.
  change(3, SPIRIT);
  expect(onKeys()).toEqual([-1, -1, 7]);
  change(3, NEXT);
  expect(onKeys()).toEqual([7, -1, -1]);
});
