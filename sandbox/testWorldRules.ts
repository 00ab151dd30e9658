/*
 * Writes down how the game's world answers to a fixed set of acts, as lines of text. tellWorld
 * calls learn, picks parts by their title, and for each part runs the members one after the other;
 * unlike then boils their facts down to what is usual and who differs. A member usually goes to a
 * map through comeTo, does something under happens, twice or followedBy, and gives back a map from
 * question to answer. The members share one running game, the Logics and the variables wolf,
 * struck and blow, so whoever changes a setting, a mode or a spy has to put it back, or the
 * members after him tell something else.
 */
import { vi } from 'vitest';
import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { frames as everyFrame } from '#engine/frames';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Actor } from '#game/actors/Actor';
import { buffs, configboss, monstertype, npcs, simulator } from '#game/actors/actorTables';
import { EffectPlay } from '#game/actors/EffectPlay';
import type { MapItem } from '#game/actors/MapItem';
import type { MoveActor } from '#game/actors/MoveActor';
import { ActorName } from '#game/actors/names/ActorName';
import { PlateDigits } from '#game/actors/names/PlateDigits';
import { PlateImage } from '#game/actors/names/PlateImage';
import type { PlatePart } from '#game/actors/names/PlatePart';
import { PlateText } from '#game/actors/names/PlateText';
import type { PlayerName } from '#game/actors/names/PlayerName';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { SimulatorMonster } from '#game/actors/SimulatorMonster';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { describe, lineOf } from '#game/buff/statusLine';
import { Common } from '#game/Common';
import { bossRowId, bossType } from '#game/data/bossReturn';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { skills } from '#game/data/skills';
import { asked } from '#game/data/testGame';
import { duplicates, teamFor } from '#game/dungeon/dungeonTables';
import { EventMap } from '#game/eventmap/EventMap';
import type { DeathRecord } from '#game/fight/DeathLogic';
import { EnermyTargetView } from '#game/fight/EnermyTargetView';
import { EnermyView } from '#game/fight/EnermyView';
import { FightTarget } from '#game/fight/FightTarget';
import { MagicFactory } from '#game/fight/playback/MagicFactory';
import { MagicLogic } from '#game/fight/MagicLogic';
import { SkillUtils } from '#game/fight/SkillUtils';
import { EEfectFontType } from '#game/floats/EEfectFontType';
import type { EffectFont } from '#game/floats/EffectFont';
import { Game } from '#game/Game';
import { companions, rouse, summons } from '#game/fight/summons';
import { itemTypes } from '#game/items/itemTables';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { parts as screenParts, TALK } from '#game/mainscreen/screenParts';
import { barsHeight, iconScale, standingGround, takenSpace, talkRoom, targetFrame } from '#game/mainscreen/screenSpace';
import { MapIdConst } from '#game/map/MapIdConst';
import { type Hotspot, HotspotManager } from '#game/managers/HotspotManager';
import { mapQuestions } from '#game/map/MapKinds';
import { campAt, mapKinds } from '#game/map/mapKindTable';
import { mapTable, monstersInMap, npcInMap } from '#game/map/mapTables';
import { leaveStay } from '#game/map/stay';
import { TransferKind, TransferResult } from '#game/map/TransferKind';
import { SmallMapView } from '#game/map/ui/SmallMapView';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import { followSource, sources } from '#game/module/sources';
import { specialTasks, TextLinkUtils } from '#game/module/TextLinkUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { JOINSEEKHELPRESULT } from '#game/net/commands/teamActs';
import { ActionAnswer } from '#game/net/ActionAnswer';
import type { SeekHelp, TeamUpInfo } from '#game/net/FeatureRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { MagicDamage } from '#game/net/MagicDamage';
import { MagicEffect } from '#game/net/MagicEffect';
import { DamageBit } from '#game/net/MagicRecords';
import type { MagicInfo } from '#game/net/MagicInfo';
import { MsgInfoBase } from '#game/net/MsgInfoBase';
import { MsgItemInfo } from '#game/net/MsgItemInfo';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { TaskAction } from '#game/net/TaskAction';
import { TaskInfo } from '#game/net/TaskInfo';
import { TaskAct } from '#game/net/TaskRecords';
import { ActorKind } from '#game/net/WorldRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { StatusType } from '#game/status/StatusType';
import { HideOptions } from '#game/story/HideOptions';
import { isSpoil, MonsterSort } from '#game/story/MonsterSort';
import { AutoTransferButton } from '#game/task/AutoTransferButton';
import { guides } from '#game/task/GuideLogic';
import { planOf } from '#game/task/planOf';
import { leadTo } from '#game/task/realmTasks';
import { situations } from '#game/task/SituationsLogic';
import { TargetListView } from '#game/target/TargetListView';
import { FAR_AWAY, type TaskRow, tasks, TaskSort, TaskState, TaskType } from '#game/task/taskTables';
import { TaskUtils } from '#game/task/TaskUtils';
import { ItemGuideRender } from '../modules/package/ui/ItemGuideRender';
import type { RideModule } from '../modules/ride/RideModule';
import {
  agreed,
  carry,
  CITY,
  comeTo,
  drop,
  enter,
  FIELD,
  followedBy,
  game,
  GUILD,
  happens,
  HERE,
  keys,
  meet,
  meetMonster,
  OVER_THE_SKY,
  OWN,
  quietly,
  reads,
  scripts,
  twice,
} from './testInWorld';
import { flyTargetOf } from '#game/ui/flyTarget';
import { answersOf } from './testKnown';
import { plant } from './testLasting';
import { canPress, look, press, takesPresses, textOf, textsOf } from './testPresses';
import { sumOf } from './testRules';

/*
 * What the world does with what happens in it. Each part puts the same few things before all of its members, maps, people, tasks and the like, and notes what
 * comes of it.
 */

type Facts = Map<string, string>;
/**
 * The name is the key under which tellWorld collects the facts of a part, so two members of one
 * part must not share it: both would run, but the facts of the later one would replace those of
 * the earlier. The function is called once, in the order of the list, and what it leaves behind in
 * the game is what the next one finds.
 */
type Member = readonly [name: string, tell: () => Facts];

/** What a member is asked, and what it says. */
const facts = (told: Readonly<Record<string, string | readonly string[]>>): Facts =>
  new Map(Object.entries(told).map(([question, answer]) => [question, typeof answer === 'string' ? answer : answer.join(', ')]));

/** Map units. */
const NODE_SIZE = 0.32;

/** So many have to agree before one says that it is usual. */
const FEW = 3;

/** Of each question what many of them say, then who says something else. What the game answers by itself is told of the others alone. */
function unlike(all: ReadonlyMap<string, Facts>): string[] {
  // Gathers what any member was asked, in the order in which it first came up. A member that lacks
  // one of these questions is treated below as if he had answered with an empty text.
  const questions = new Set([...all.values()].flatMap((told) => [...told.keys()]));
  // Finds the most frequent answer to a question and keeps it if at least FEW members give it.
  // With yes, yes, yes, no the usual answer is yes, and just the one who says no gets a line of
  // his own. With yes, yes, no nothing is usual, the empty text stands in its place, and all three
  // are told one by one.
  const usual = new Map([...questions].map((question) => {
    const counts = new Map<string, number>();
    for (const told of all.values()) counts.set(told.get(question) ?? '', (counts.get(told.get(question) ?? '') ?? 0) + 1);
    // The strict comparison lets the answer that was met first win when two are equally frequent,
    // so the order of the members decides a tie. The reduce needs no start value, since a question
    // exists here because some member told it and the counts therefore hold at least one entry.
    const [answer, count] = [...counts].reduce((most, one) => (one[1] > most[1] ? one : most));
    return [question, count >= FEW ? answer : ''] as const;
  }));
  // A dot in the question is the mark of what answers has collected, with the logic's name before
  // it. That is why presses and around replace the dots of a path by blanks: otherwise their facts
  // would be folded into the line of answers and would lose their usual line.
  const isAnswer = (question: string): boolean => question.includes('.');
  const lines = [...usual].flatMap(([question, answer]) => (answer && !isAnswer(question) ? [`usually · ${question}: ${answer}`] : []));
  for (const [who, told] of all) {
    // A member without any facts, such as a monster that could not be met, is passed over. Without
    // this he would be reported with nothing for each question that has a usual answer.
    if (!told.size) continue;
    // A missing answer and an empty one are the same here, and where nothing is usual both equal
    // the empty text, so silence on such a question gives no line. Silence where the others
    // usually say something does count as a difference and is written as nothing.
    const own = [...questions].filter((question) => (told.get(question) ?? '') !== usual.get(question));
    lines.push(...own.filter((one) => !isAnswer(one)).map((question) => `${who} · ${question}: ${told.get(question) || 'nothing'}`));
    const answered = own.filter(isAnswer).map((question) => `${question} ${told.get(question) ?? 'nothing'}`);
    if (answered.length) lines.push(`${who} · answers: ${answered.join(', ')}`);
  }
  return lines;
}

/** All parts, each below its title, or those whose title holds some words. */
export function tellWorld(only = ''): string[] {
  learn();
  // The words are parted by a bar and compared with their capitals: 'Ways|Tasks' picks the two
  // parts 'Ways' and 'Tasks, step by step', but not 'Where ways lead'. The empty default splits
  // into one empty word, which every title contains, so everything is told. The list of members of
  // a part is built just before that part runs, hence after all the parts above it have left their
  // traces.
  return Object.entries(parts)
    .filter(([title]) => only.split('|').some((words) => title.includes(words)))
    .flatMap(([title, members]) => ['', `# ${title}`, ...unlike(new Map(members().map(([name, tell]) => [name, tell()])))]);
}

/**
 * A number larger than this, on either side of zero, is taken for a point in time, and answers
 * writes 'then' in its place, so that the hour of the run does not get into the record. Text that
 * is no number turns into NaN, fails the comparison and stays as it is.
 */
const MOMENT = 1e9;
/** Each time that it is asked counts. */
const counting = /\.isWorthIt\b/;

/** What the game's logics answer by themselves: all of them, or those whose own words name something. */
function answers(naming = ''): Facts {
  // Asks the logics that are no feature modules. Turning a class into a string gives its source
  // text, so the parameter picks logics in whose code a word occurs: with 'statusLogic' those
  // whose class mentions it, with the empty default all of them. The search does not reach into
  // parent classes, as their text is not part of it.
  const found: Facts = new Map();
  for (const [name, logic] of Object.entries(Logics))
    if (logic instanceof LogicBase && !(logic instanceof ModuleBase) && String(logic.constructor).includes(naming)) answersOf(logic, name, found, 0);
  // Entries may be deleted or overwritten while a Map is being walked through: a deleted one is
  // not visited again, and setting a known key adds nothing to the end, so the loop comes to its
  // end.
  for (const [name, told] of found)
    if (counting.test(name)) found.delete(name);
    else if (Math.abs(Number(told)) > MOMENT) found.set(name, 'then');
  return found;
}

/** What he reads that has not stood there before. */
const news = (known: ReadonlySet<string>): string => reads().filter((text) => !known.has(text)).join(' · ');

/** What comes of a press on each thing that stands on the map. */
function presses(): Facts {
  const found: Facts = new Map();
  const { autoFightLogic, driverLogic, mapLogic } = Logics;
  for (const seen of look(Game.uiSprite)) {
    const { node, path } = seen;
    // Asked anew at each turn, because an earlier press may have closed a window or taken a button
    // off the stage since the nodes were looked up.
    if (!node.onStage || !canPress(seen) || !takesPresses(node)) continue;
    const told = [...happens(() => press(node), 200), ...agreed()].join(', ');
    if (told) found.set(`presses ${path.replaceAll('.', ' ')}`, told);
    // Puts him at rest after each press: the hand leads, and neither a fight, a led walk nor his
    // own steps go on. Without this a walk begun by one button would show up among the
    // consequences of the next one.
    driverLogic.take('hand');
    autoFightLogic.stop();
    mapLogic.cancelAutoRun();
    game.role.stopMoving();
  }
  return found;
}

// ---- who may attack whom

const [STRANGER, GUILDMATE, TEAMMATE, SINNER] = [51, 52, 53, 54].map((id) => 100_000_000 + id);
/**
 * The guildmate is told with the number of the guild and the sinner with a pkValue of 500, while
 * the teammate is told just like the stranger; he becomes one of the troop through myTroopInfoMap,
 * which attacks writes. As keys of an object the ids come back as text, hence the Number around
 * them wherever somebody is met.
 */
const others: Readonly<Record<number, [name: string, told: Partial<MsgPlayerInfo>]>> = {
  [STRANGER]: ['a stranger', {}], [GUILDMATE]: ['a guildmate', { idgang: GUILD }], [TEAMMATE]: ['a teammate', {}], [SINNER]: ['a sinner', { pkValue: 500 }],
};
const MODES = [1, 2, 3, 4, 5];

/** Whether he may attack somebody now, or why not. */
function attack(who: PlayerBase | undefined): string {
  // The verdict comes out of the callback through this variable, since happens gives back what was
  // noticed and not the result of the call. If he may attack, that alone counts; if not, the first
  // thing noticed is the reason, and a refusal without a word becomes 'no'.
  let may = false;
  const [why = 'no'] = happens(() => { may = Logics.fightersLogic.checkFighter(who, true); });
  return may ? 'yes' : why;
}

/** By the mode in which he stands; a mode that is not named is like the one before. */
function attacks(): Facts {
  Object.assign(Logics.commonLogic, { myTroopInfoMap: { [TEAMMATE]: false } });
  return new Map(Object.entries(others).map(([id, [name, told]]) => {
    const who = meet(Number(id), told);
    // Goes through the modes on one and the same person, so the answers differ by the mode alone.
    // The mode is set back to 1 afterwards, which the next person and the later parts start from.
    const byMode = MODES.map((mode) => {
      Logics.battleLogic.onPkMode(mode);
      return attack(who);
    });
    Logics.battleLogic.onPkMode(1);
    // Compares each raw answer with the one of the mode before and keeps the mode's number where
    // it changes. No, yes, yes, yes, no becomes '1 no, 2 yes, 5 no'. The first mode has no
    // forerunner, so it is named in any case.
    return [`attacks ${name}`, byMode.map((answer, i) => (answer === byMode[i - 1] ? '' : `${MODES[i]} ${answer}`)).filter(Boolean).join(', ')];
  }));
}

// ---- fights by himself

const [BASIC, STRONG, FIGHT_MS] = [101, 104, 10_000];
/** How far from him monsters stand, in nodes; the third behind him. */
const DISTANCES = [16, 4, -10, 19, 22];
/** A plain monster, which attacks nobody. */
let wolf = 0;
let struck: number[] = [];
/**
 * The type of the latest blow; an earlier one is overwritten. The text that fights gives names it
 * just when it is not STRONG, the blow that is expected.
 */
let blow = 0;

/** He knows two blows, each fells somebody at once; and he has a mount. */
function learn(): void {
  // The first type of sort 1 without a flag. It is the common victim of nearly all parts, and the
  // exclamation mark rests on the table having such a row: without one the whole run would stop
  // here.
  wolf = monstertype.rows().find(({ sort, flag }) => sort === 1 && !flag)!.id;
  // Enters the level 1 rows of the two blows straight into what he has learned, without a message
  // from the server. Other levels and types are left out, so that fights can tell with one number
  // which of the two was used.
  for (const row of skills.rows())
    if (row.level === 1 && (row.type === BASIC || row.type === STRONG))
      Logics.skillLogic.skillsLearned[row.type] = { type: row.type, level: 1, oskill: row } as MagicInfo;
  Logics.rideLogic.onRiding(1);
  // From here on a cast at somebody does no damage and plays nothing: the target is noted and at
  // once taken out of the world, which lets a fight move on to the next one. A cast without a
  // target is ignored. The parts that need the real cast, skillsPressed and ownMonsters, put the
  // method of the prototype in its place for a while and then bring this one back.
  vi.spyOn(Logics.magicLogic, 'useMagic').mockImplementation((_by, id, target) => {
    if (!target) return;
    struck.push(target.id);
    blow = SkillUtils.getSkillType(id);
    game.story.onActorOut(target.id);
  });
}

/** Whom he strikes, one after the other, and where he stands in the end. */
function fights(begin = (): void => Logics.autoFightLogic.star(), ms = FIGHT_MS, distances = DISTANCES): string {
  // Emptied first, as the list is shared and would still hold the victims of the last fight. The
  // monsters get the ids 1, 2, 3 and so on in the order of the distances, which is what lets an id
  // be turned back into a distance at the end.
  struck = [];
  distances.forEach((far, i) => meetMonster(i + 1, wolf, { nodeX: HERE.column + far }));
  begin();
  pass(ms, 250);
  const { autoFightLogic } = Logics;
  const [column, line] = game.node;
  // Has to be read before the fight is stopped two lines further down, or he would be at ease in
  // every case. The place is given as nodes from where he started, and the row is mentioned just
  // when he has left it.
  const end = `${autoFightLogic.autoFighting ? 'waits' : 'is at ease'} at ${column - HERE.column}${line === HERE.row ? '' : `, ${line - HERE.row}`}`;
  autoFightLogic.stop();
  game.role.stopMoving();
  // Monster 2 stands at index 1 of DISTANCES, so struck ids 2, 1, 4 read '4, 16, 19'. An id that
  // large that no distance belongs to it, like the stranger's, falls through to his name. The
  // lookup uses DISTANCES and not the distances that were handed in, which works because callers
  // pass either the default or an empty list.
  return `${struck.map((id) => DISTANCES[id - 1] ?? others[id][0]).join(', ') || 'nobody'}${struck.length && blow !== STRONG ? ` by ${blow}` : ''}, then ${end}`;
}

/**
 * Makes it look as if an automatic task were in the midst of gathering, by writing into the object
 * that taskLogic hands out; no real task is needed. waysToFight calls stopAutoTask after each
 * beginning so that this does not reach the next one.
 */
const gathers = (): void => void Object.assign(Logics.taskLogic.getAutoTask, { isProcessing: true, step: { kind: 'gather', monster: 0 } });

/** How it may begin. */
const beginnings: Readonly<Record<string, () => void>> = {
  'by himself': () => Logics.autoFightLogic.star(),
  'against another kind': () => Logics.autoFightLogic.star(wolf + 1),
  'against the chosen one': () => Logics.autoFightLogic.star(FightTarget.selected),
  'where he has come to them': () => Logics.autoFightLogic.meet(wolf),
  'when he is struck': () => Logics.autoFightLogic.strikeBack(2),
  'when a stranger strikes him'() {
    meet(STRANGER);
    Logics.autoFightLogic.strikeBack(STRANGER);
  },
  'when he is struck while he gathers'() {
    gathers();
    Logics.autoFightLogic.strikeBack(2);
  },
  'when a stranger strikes him while he gathers'() {
    gathers();
    meet(STRANGER);
    Logics.autoFightLogic.strikeBack(STRANGER);
  },
  'when he is struck, switched off'() {
    Logics.autoFightLogic.star();
    Logics.autoFightLogic.switchByHand();
    Logics.autoFightLogic.strikeBack(2);
  },
  'when he is struck, fighting by hand'() {
    Logics.autoFightLogic.autoFight = false;
    Logics.autoFightLogic.strikeBack(2);
  },
  'after a walk by hand'() {
    Logics.autoFightLogic.star();
    game.click(HERE.column + 12, HERE.row);
  },
};

/** What the player may have chosen for it, one after the other; and how it begins. */
function waysToFight(): Member[] {
  const { autoFightLogic, hookLogic: { hookSet } } = Logics;
  // Turns each setting of hookSet into members: a number is tried with 0, 1, 5 and 99, a switch is
  // turned over, and values of other kinds give no member. A setting that is added later joins by
  // itself. The value it had is kept from the time when the list is built and is put back after
  // the fight.
  const choices = Object.entries(hookSet).flatMap(([name, before]) =>
    (typeof before === 'number' ? [0, 1, 5, 99] : typeof before === 'boolean' ? [!before] : []).map((value): Member => [`${name} ${value}`, () => {
      comeTo(FIELD);
      Object.assign(hookSet, { [name]: value });
      const told = fights();
      Object.assign(hookSet, { [name]: before });
      return facts({ fights: told });
    }]),
  );
  // Three times as long as the other fights, 30 seconds on a field without a monster, so that it
  // also shows what he does after he has looked around in vain for a while.
  const nobody: Member = ['where nobody is', () => (comeTo(FIELD), facts({ fights: fights(undefined, 3 * FIGHT_MS, []) }))];
  // The same wait with two different drivers and lengths, 25 seconds for the hand and 95 for the
  // assistant. The driver is taken before the fight begins, because what he is allowed to do by
  // himself may hang on who leads.
  const awaited = Object.entries({ hand: 25, assistant: 95 } as const).map(([driver, seconds]): Member => [`where a boss is awaited, led by ${driver}`, () => {
    comeTo(mapTable.rows().find(({ id }) => Logics.mapLogic.isWildBossMap(id))!.id);
    Logics.driverLogic.take(driver as 'hand' | 'assistant');
    const told = followedBy(() => autoFightLogic.star(), seconds);
    // Called with no time and no monsters, just for its words on where he stands after the wait;
    // it also stops the fight and his steps.
    const where = fights(undefined, 0, []);
    Logics.driverLogic.take('hand');
    return facts({ fights: [...told, where] });
  }]);
  // These run for 20 seconds, twice the usual time. Some beginnings switch the fight off or leave
  // autoFight false, therefore both switches are set to true again after each of them; otherwise
  // all later fights would be told from a switched-off state.
  return [...choices, nobody, ...awaited, ...Object.entries(beginnings).map(([name, begin]): Member => [name, () => {
    comeTo(FIELD);
    const told = fights(begin, 2 * FIGHT_MS);
    Object.assign(autoFightLogic, { autoFight: true, strikesBack: true });
    Logics.taskLogic.stopAutoTask();
    return facts({ fights: told });
  }])];
}

/** Who strikes him stands in a list: what comes of a press on his head there, by the player's mode, and of one on the cross. */
function strikers(): Member[] {
  const { magicLogic } = Logics;
  return Object.entries(others).map(([id, [name, told]]) => [name, () => {
    comeTo(FIELD);
    meet(Number(id), told);
    magicLogic.enermyList = Number(id);
    // Looks for the list among the direct children of the screen and for the first row in it that
    // is visible. If there is none, the striker was not listed, and nothing can be pressed.
    const list = Game.uiSprite.children.find((view) => view instanceof EnermyTargetView);
    const row = list?.children.find((view): view is EnermyView => view instanceof EnermyView && view.visible);
    if (!row) return facts({ stands: 'nowhere' });
    // The same head is pressed in mode 1 and in mode 5, on one row. The cross comes last, after
    // the mode is back at 1 and the fight is stopped, since it may take the row away and with it
    // the head.
    const pressed = [1, 5].map((mode) => {
      Logics.battleLogic.onPkMode(mode);
      return `${mode} ${happens(() => press(row.__imgHead), 500).join(', ') || 'nothing'}`;
    });
    Logics.battleLogic.onPkMode(1);
    Logics.autoFightLogic.stop();
    press(row.__closeBtn);
    return facts({ 'head pressed': pressed, 'cross pressed': row.visible ? 'he stays' : 'he goes' });
  }]);
}

/** What he does by himself whom the guild masters' privilege keeps busy, by its level and where he stands. */
function hangsOut(): Member[] {
  const { autoFightLogic, commonLogic, driverLogic, mapLogic } = Logics;
  const mapOf = (kind: (typeof mapQuestions)[number]): number => mapTable.rows().find(({ id }) => mapLogic[kind](id))!.id;
  const places = { 'on a field': FIELD, 'among bosses': mapOf('isWildBossMap'), 'on the island of gods': mapOf('isGodIslandWildMap') };
  return Object.entries(places).flatMap(([name, map]) => [1, 2].map((gmlev): Member => [`${name}, level ${gmlev}`, () => {
    comeTo(map);
    // Keeps the two values that are overwritten for this member; they go back further down, after
    // the three stages, so that the level of the privilege does not reach into other parts.
    const { gmlev: own, godIslandBossRecommend } = commonLogic;
    Object.assign(commonLogic, { gmlev, godIslandBossRecommend: { id: 77 } });
    // Adds 'fights' when he is fighting after the stage, and then stops him. So each of the three
    // stages starts from rest, and 'fights' means that this very stage has set him off.
    const stands = (comes: readonly string[]): string => {
      const told = [...comes, ...(autoFightLogic.autoFighting ? ['fights'] : [])].join(', ');
      autoFightLogic.stop();
      return told;
    };
    // At most two bosses whose map is this one. Where the table has none, the list is empty: the
    // news of bosses is then sent with nothing in it, and no monster is placed for the last stage.
    const bosses = configboss.rows().filter(({ refreshmap }) => refreshmap === map).slice(0, 2);
    const told = facts({ begins: stands(happens(() => Common.evtMgr.dispatch(ModuleEvent.StartAutoHang), 500)) });
    told.set('hears of bosses', stands(happens(() => Common.evtMgr.dispatch(ModuleEvent.answerwildbossinfo, bosses), 1000)));
    // Stands under the id 9 beside him, with the type that belongs to the boss's row. The same
    // news is then sent again, so the difference between the last two stages is that the boss can
    // now be seen.
    if (bosses[0]) meetMonster(9, bossType(bosses[0].id));
    told.set('one of them stands near', stands(happens(() => Common.evtMgr.dispatch(ModuleEvent.answerwildbossinfo, bosses), 1000)));
    Object.assign(commonLogic, { gmlev: own, godIslandBossRecommend });
    driverLogic.take('hand');
    return told;
  }]));
}

// ---- maps

/** What the walk grid may say of a node. */
const GROUNDS = 16;
/** The numbers of all maps, by what they are and by what follows from being there. */
function kindsOfMaps(): Member[] {
  const { mapLogic } = Logics;
  // Collects all numbers that the spans of map kinds are made of, whether a span is a single
  // number or a pair.
  const edges = Object.values(mapKinds).flatMap(({ maps }) => maps.flatMap((span) => span));
  // Asks about each edge, the number right after it, and all maps of the table, without repeats
  // and in numerical order. The number after an edge shows whether a span really ends where it is
  // said to.
  const ids = [...new Set([...edges, ...edges.map((id) => id + 1), ...mapTable.ids().map(Number)])].sort((a, b) => a - b);
  return mapQuestions.map((question) => [question, () => {
    const spans: number[][] = [];
    // Joins neighbours in this list, not neighbouring numbers: if 10, 11, 20 and 21 are asked and
    // all but 21 say yes, the span reads 10-20. It says that nothing asked in between said no. The
    // test of i keeps the first number from looking before the start of the list.
    for (const [i, id] of ids.entries()) {
      if (!mapLogic[question](id)) continue;
      if (i && mapLogic[question](ids[i - 1])) spans.at(-1)![1] = id;
      else spans.push([id]);
    }
    // Takes the first map of the first span and asks for the camp at each kind of ground. Grounds
    // without a camp are dropped from the text further down, so most questions without camps stay
    // short.
    const grounds = listOf(GROUNDS, (ground) => campAt(spans[0]?.[0], ground));
    return facts({ maps: spans.map((span) => span.join('-')), 'own ground': grounds.flatMap((camp, ground) => (camp ? `${ground} of camp ${camp}` : [])) });
  }]);
}

/** What he reads who falls there. */
function falls(): string {
  // The texts that stand there before he falls are left out of the result. He carries the status
  // before onKilled is called, and he loses it at the end, with a moment after it, so that the
  // fight that the maps part tells next finds him alive.
  const known = new Set(reads());
  carry(OWN, StatusType.dead);
  Logics.battleLogic.onKilled('Sói|||1');
  pass(100);
  const told = news(known);
  drop(OWN, StatusType.dead);
  pass(100);
  return told;
}

/** Who does something with each frame, or waits for a moment. */
const running = (): string[] =>
  [...everyFrame['tasks'].filter(({ live }) => live), ...Common.timMgr['tasks'].filter(({ deleted }) => !deleted)].map(
    ({ caller }) => (caller as object | null)?.constructor.name ?? 'somebody',
  );

/** Who has begun something since then and goes on with it. */
function goesOn(before: readonly string[]): string[] {
  // Takes away one entry for each one that was there before, not all of that name. If two timers
  // of A and one of B ran before, and three of A and one of C run now, the result is A and C. A
  // filter by name would hide the third A.
  const left = running();
  for (const one of before) if (left.includes(one)) left.splice(left.indexOf(one), 1);
  // Pools look through what they hold now and then.
  return left.filter((one) => one !== 'LinkListPool');
}

/** One map of each kind. */
function maps(): Member[] {
  const { mapLogic } = Logics;
  // The key is the list of all questions that say yes for a map, so two maps share an entry just
  // when they agree in every question. The first map in the table stands for its group.
  const byKinds = new Map<string, number>();
  for (const { id } of mapTable.rows()) {
    const kinds = mapQuestions.filter((question) => mapLogic[question](id)).join(' ');
    if (!byKinds.has(kinds)) byKinds.set(kinds, id);
  }
  // Set under a key of its own, so this map is told even if another one answers all questions
  // alike.
  byKinds.set('overTheSky', OVER_THE_SKY);
  return [...byKinds].map(([kinds, map]) => [
    `${kinds.split(' ')[0] || 'field'} ${map}`,
    () => {
      let flight: string[] = [];
      let before: readonly string[] = [];
      // The callback runs within comeTo and fills two variables that are needed later: who was
      // running then, for goesOn at the end, and what a flight to this map asks for. The return
      // value of comeTo itself is the third thing that is kept.
      const comes = comeTo(map, () => {
        before = running();
        flight = twice(() => mapLogic.requestTransfer(map, HERE.column, HERE.row));
      });
      const told = new Map([
        ...facts({ 'flies there': flight.join(', ').replace(String(map), 'there'), comes, reads: reads().join(' · ') }),
        ...attacks(),
        ...answers(),
      ]);
      // Answers that just repeat the map's own number would differ on each map and could never
      // become usual. The flight's text gets the word 'there' for the same reason.
      for (const [name, answer] of told) if (answer === String(map)) told.delete(name);
      const leaves = [...happens(() => mapLogic.requestTransfer(CITY, HERE.column, HERE.row)), ...agreed()];
      const mounts = happens(() => Logics.rideLogic.doMount());
      // Some bosses change their shape, and stay whom he fights.
      const shape = wolf + (wolf % 100 === 99 ? -1 : 1);
      const shapes = fights(() => Logics.autoFightLogic.star(shape), 2000);
      // Falls first, then fights, as the fields are worked out in the order in which they stand;
      // falls has raised him again by then.
      const rest = { falls: falls(), fights: fights() };
      // He has to be elsewhere before goesOn is asked, since the question is who still runs or
      // waits although this map has been left.
      enter(FIELD);
      return new Map([...told, ...facts({ leaves, mounts, ...rest, 'fights another shape': shapes, 'goes on elsewhere': goesOn(before) })]);
    },
  ]);
}

/** Ways on a field, by where they lead, and through the gate of a map. */
function ways(): Member[] {
  const { mapLogic } = Logics;
  // Spreads the gates of all maps into one list and adds to each the map it stands on and the
  // level that the map behind it needs. A map that the table does not know needs level 0.
  const gates = mapTable
    .rows()
    .flatMap(({ id, transport = [] }) => transport.map((gate) => ({ ...gate, from: id, needed: mapTable.row(gate.to)?.level ?? 0 })));
  // A gate that needs more than level 1 is required, so that one level less, with which the last
  // way is tried, is still a level of at least 1.
  const gate = gates.find(({ needed }) => needed > 1)!;
  // Goes one way and tells what was asked for and how long he was moving. The default level is
  // read when the list is built. His level is changed for the walk and put back after it, before
  // the text is made.
  const goes = (name: string, map: number, column: number, row: number, level = Game.player.level): Member => [name, () => {
    comeTo(map);
    const own = Game.player.level;
    Game.player.level = level;
    let steps = 0;
    const asks = happens(() => {
      mapLogic.autoRunToMpos(map, column, row);
      // Lets time go by in steps of 250 ms until he stands. A step is counted when he is still
      // moving after it: if he stands after the third, two were counted and the text says 500 ms,
      // so the time is rounded down. After 200 steps, 50 seconds, it gives up, which keeps a walk
      // without an end from hanging the run.
      do pass(STEP_MS);
      while (game.role.moving && (steps += 1) < MOST_STEPS);
    }, 500);
    Game.player.level = own;
    return facts({ asks, takes: `${steps * STEP_MS} ms` });
  }];
  const { commonLogic } = Logics;
  const wild = mapTable.rows().find(({ id }) => mapLogic.isWildBossMap(id))!.id;
  /** Those with the privilege blink from one boss to the next. */
  const blinks = (name: string, act: () => unknown): Member => [name, () => {
    comeTo(wild);
    Object.assign(commonLogic, { valdPrivilege: [1031] });
    const told = facts({ asks: twice(act, 100) });
    Object.assign(commonLogic, { valdPrivilege: [] });
    mapLogic.cancelAutoRun();
    game.role.stopMoving();
    pass(300_000, 10_000);
    return told;
  }];
  const guard = npcs.rows().find(({ mapid, trackpos }) => mapid === CITY && trackpos)!;
  // The place is packed into one number, a thousand times the column plus the row: 123045 means
  // column 123, row 45. The search above skips people with a 0 there, who have no such place.
  const [column, row] = [Math.floor(guard.trackpos / 1000), guard.trackpos % 1000];
  // The two long ways lie close together on purpose of comparison: 31 nodes aside with 25 or 26
  // down make 39 and 40 nodes after rounding down. The same holds for the two who stand 10 and 11
  // nodes away from one of the city's people: if something changes between such neighbours, both
  // answers show it.
  return [
    blinks('a blink to a place among bosses', () => mapLogic.autoRunToMpos(wild, HERE.column + 9, HERE.row)),
    blinks('a blink in place of a flight', () => mapLogic.requestTransfer(wild, HERE.column + 9, HERE.row)),
    ...[FIELD, CITY].map((map): Member => [
      `to one of the city's people from ${map}`,
      () => (comeTo(map), facts({ asks: twice(() => mapLogic.flyToNpc(guard.id), 100) })),
    ]),
    ...[10, 11].map((away): Member => [`to one of them who stands ${away} nodes away`, () => {
      comeTo(CITY);
      Object.assign(game.role, { nodeX: column + away, nodeY: row });
      return facts({ asks: happens(() => mapLogic.flyToNpc(guard.id), 100) });
    }]),
    goes('a short way', FIELD, HERE.column + 10, HERE.row),
    ...[25, 26].map((down) => goes(`a way of ${Math.floor(Math.hypot(31, down))} nodes`, FIELD, HERE.column - 31, HERE.row + down)),
    goes('through a gate', gate.from, gate.x, gate.y),
    goes('through a gate, too weak', gate.from, gate.x, gate.y, gate.needed - 1),
  ];
}
/**
 * Stands below the function that reads it, as several constants here do. That works because
 * members run after the whole module has been loaded; tellWorld must not be called while it is
 * still loading.
 */
const [STEP_MS, MOST_STEPS] = [250, 200];

// ---- people and monsters

/** What a part of a plate says. */
function saidOn(part: PlatePart): string {
  // Gives an empty or false value for a part that says nothing, and the callers drop it by that.
  // The colour is part of the text, so a name that merely changes its colour counts as a change. A
  // picture tells its index just when that is not 0.
  if (part instanceof PlateText) return part.text && `${part.text} ${part.color}`;
  return part instanceof PlateDigits ? part.value : part instanceof PlateImage && part.hasTexture ? `${part.texture}${part.index || ''}` : '';
}

/** His plate, what goes with him, and his own figure. */
function lookOf(actor: MoveActor): Facts {
  // A moment goes by first, as plates and figures may take over new values with a later frame.
  // Callers therefore need no wait of their own.
  pass(50);
  const plate = actor.actor2dName;
  const parts = (plate instanceof ActorName ? plate.parts : []).flatMap((part) => (part.visible && saidOn(part)) || []);
  // Walks through the actor's own fields and takes those that are actors whose mesh hangs in
  // something. A new kind of companion is thus found without being named here, as long as it is
  // kept in a field of its own.
  const company = Object.values(actor).flatMap((one) => (one instanceof Actor && one.mesh.parent ? [`${one.constructor.name} ${one.resourceId}`] : []));
  // The plus before the rounded scale turns the text into a number again, so 1.5 is written as
  // x1.5 and not as x1.50. A scale of 1 is left out.
  const figure = actor.visible ? `${actor.getResourceId}${actor.scale === 1 ? '' : ` x${+actor.scale.toFixed(2)}`}` : 'hidden';
  return facts({ plate: parts.join(' · '), 'with him': company, figure });
}

/**
 * Used for two marks, on a plain field and in Dunmere. As the values are the same, whatever
 * differs between the two plates comes from the map.
 */
const crowned = { faction: 'Lạc Hồng', roleTitle: 'Đại Hiệp', realm: 7 };
/** What a feature, or his record, puts on somebody's plate, and the kind of map on which it does. */
const marks: Readonly<Record<string, readonly [map: (typeof mapQuestions)[number] | '', put: (plate: PlayerName) => void]>> = {
  'nothing more': ['', () => undefined],
  'guild, title and realm': ['', (plate) => Object.assign(plate, crowned)],
  'the same in Dunmere': ['isinDunmereMap', (plate) => Object.assign(plate, crowned)],
  'a title of the mountain sea': ['isInshanhai', (plate) => plate.setShanHaiTitle(3)],
  'the mark of an owner': ['isFightBossMap', (plate) => { plate.attributionTag = true; }],
  'the mark of an owner, where none is told': ['', (plate) => { plate.attributionTag = true; }],
  ...Object.fromEntries(
    [451, 452, 450].map((points) => [
      `points and camp ${points}`,
      [
        'isinCampWarfareMap',
        (plate) => {
          plate.campWarfareJiFen = points;
        },
      ],
    ]),
  ),
  ...Object.fromEntries([99, 100, 150, 200].map((value) => [`strength ${value}`, ['isAbilitiesBossMap', (plate) => { plate.abilitiesStrength = value; }]])),
  ...Object.fromEntries([0, 1, 2, 3].map((lives) => [`${lives} lives`, ['isCrossserver3v3Map', (plate) => { plate.crossServer3v3 = lives; }]])),
};

/** What stands on a plate where, from above. */
function plates(): Member[] {
  const { commonLogic, mapLogic } = Logics;
  return Object.entries(marks).map(([name, [kind, put]]) => [name, () => {
    // Goes to the first map for which the question of the mark says yes, or to the field if it
    // names none. This comes before the stranger is met, so that his plate is made on that map.
    comeTo(kind ? mapTable.rows().find(({ id }) => mapLogic[kind](id))!.id : FIELD);
    const { crossserver3v3prepare, myCamp } = commonLogic;
    // Both values are fixed before he appears and stay so until the plate has had its 100 ms; put
    // back earlier, the plate could still be drawn by the old ones.
    Object.assign(commonLogic, { crossserver3v3prepare: false, myCamp: 1 });
    const plate = meet(STRANGER)!.actor2dName as PlayerName;
    put(plate);
    pass(100);
    Object.assign(commonLogic, { crossserver3v3prepare, myCamp });
    // The filter makes a new list, so sorting it from top to bottom leaves the plate's own order
    // of parts alone.
    const shown = plate.parts.filter((part) => part.visible && saidOn(part)).sort((a, b) => a.y - b.y);
    return facts({ plate: shown.map((part) => `${saidOn(part)} at ${Math.round(part.x)}, ${Math.round(part.y)}`).join(' · ') });
  }]);
}

/**
 * Small numbers one by one, then pairs such as 100 and 101 or 200 and 201, which lie on both sides
 * of a round border. It has to rise, since looks tells from which amount on something changes.
 */
const AMOUNTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 15, 20, 30, 50, 100, 101, 102, 200, 201, 300, 301, 400, 500, 1000, 1101, 2000, 10_000];
/**
 * Fields that looks does not try: the names in the list have to match as a whole, while the word
 * node may stand anywhere in a name, as in nodeX. They say who or where somebody is, or are dealt
 * with by other parts.
 */
const isPlace = /^(id|type|prof|direction|key|sort|life|maxLife|level)$|[nN]ode/;
const MOST_TOLD = 8;
/**
 * Up to eight entries are written out. Beyond that come the first eight, how many there are, and
 * sumOf over the full list, not just over the eight shown, so that entries further back are not
 * lost without a trace.
 */
const inALine = (told: readonly string[]): string =>
  told.length > MOST_TOLD ? `${told.slice(0, MOST_TOLD).join(' | ')} … ${told.length} in all, ${sumOf(told)}` : told.join(' | ');

/** Each number that is told of somebody grows alone: what he looks like from where on. */
function looks(): Member[] {
  // Takes the numeric fields from a living record instead of a list of names, so a field that is
  // added to the record is tried as well.
  const numbers = Object.entries(MsgPlayerInfo.instance).flatMap(([name, value]) => (typeof value === 'number' && !isPlace.test(name) ? [name] : []));
  return numbers.map((name) => [name, () => {
    comeTo(FIELD);
    // His weapon comes a moment later.
    lookOf(meet(STRANGER)!);
    // The look with nothing special told, against which the first amount is compared. The stranger
    // is met once before it, because the first look may still lack something.
    const last = lookOf(meet(STRANGER)!);
    const turns = new Map<string, string[]>();
    // After each amount the answer is kept as the one to compare with next. If 1 to 10 look alike
    // and 11 differs, there is one entry for 11, and another one as soon as it changes again, even
    // if it returns to a former look.
    for (const amount of AMOUNTS)
      for (const [what, told] of lookOf(meet(STRANGER, { [name]: amount })!)) {
        if (told !== last.get(what)) turns.set(what, [...(turns.get(what) ?? []), `${amount} ${told || 'nothing'}`]);
        last.set(what, told);
      }
    return new Map([...turns].map(([what, told]) => [what, inALine(told)]));
  }]);
}

/** On some maps a boss has a number over his name: what one needs against him, or how far in he lives. */
function numbered(): Member[] {
  // The value names the column of configboss that a suitable boss must have filled. An empty one
  // means that the number comes from param1 of the monster's own row, looked for among sorts below
  // 200.
  const kinds = { isLongShenTempleMap: '', isDaHuangBossMap: '', isImmortalTreeFightMap: 'number', isXianZhanBossMap: 'funtag' } as const;
  return Object.entries(kinds).map(([kind, column]) => [
    `a boss where ${kind}`,
    () => {
      comeTo(mapTable.rows().find(({ id }) => Logics.mapLogic[kind as keyof typeof kinds](id))!.id);
      const type = column
        ? configboss.rows().find((row) => row[column] && monstertype.row(row.id))?.id
        : monstertype.rows().find(({ param1, sort }) => param1 && sort < 200)?.id;
      // If no row fits, type is undefined, nobody is met and the empty map makes unlike pass over
      // this member.
      const boss = type && meetMonster(1, type);
      return boss ? lookOf(boss) : new Map();
    },
  ]);
}

/** One of each sort: what it looks like, and what a press on it does. */
function monsters(): Member[] {
  const { autoFightLogic, battleLogic } = Logics;
  const sorts = new Set(monstertype.rows().map((row) => row.sort).sort((a, b) => a - b));
  return [...sorts].map((sort) => [
    `monsters of sort ${sort}`,
    () => {
      comeTo(FIELD);
      const actor = meetMonster(1, monstertype.rows().find((row) => row.sort === sort)!.id, { life: 45, level: 7 });
      if (!actor) return new Map();
      // Taken after the monster has appeared and before it is pressed, so what is read later comes
      // from the press. The order of the fields further down matters for the same reason: the
      // press stands before the reading.
      const known = new Set(reads());
      // Just an NpcMonster is asked about; things that lie around or belong to another class get
      // an empty text, which is not told.
      const attacked = actor instanceof NpcMonster ? attack(actor) : '';
      const told = new Map([
        ...lookOf(actor),
        ...facts({ is: actor.constructor.name, attacked, pressed: happens(() => game.story.onActorClick(actor), 100), reads: news(known) }),
      ]);
      autoFightLogic.stop();
      // The fight that the press may have begun is stopped first. Then the news goes out that he
      // has killed number 1, the id under which the monster was met above.
      if (actor instanceof NpcMonster) told.set('falls by his hand', happens(() => Common.evtMgr.dispatch(ModuleEvent.actor_kill, OWN, 1), 500).join(', '));
      battleLogic.clearTargetEnemy();
      return told;
    },
  ]);
}

const [LIFE, MOST_STATUS, SHARES] = [1_000_000, 1000, [1, 0.91, 0.9, 0.1, 0.02, 0]];

/** What the frame of a boss says while he loses his life, whatever he carries, and whose he is. */
function frames(): Member[] {
  const { battleLogic, buffLogic } = Logics;
  const boss = monstertype.rows().find(({ showtube }) => showtube)!.id;
  const [{ id: bossMap }] = mapTable.rows().filter(({ id }) => Logics.mapLogic.isUpLevBossMap(id));
  // Prepares one boss with a life of a million as his target and hands over a function that tells
  // what is new to read since before the boss came, together with the number of icons. That
  // function lets 50 ms pass at each call. The target is cleared at the end, so the next frame is
  // built anew.
  const told = (name: string, change: (said: () => string) => Facts, map = bossMap): Member => [`a boss ${name}`, () => {
    comeTo(map);
    const known = new Set(reads());
    battleLogic.setTargetEnemy(meetMonster(1, boss, { life: LIFE, maxLife: LIFE, level: 90 }));
    const found = change(() => {
      pass(50);
      const icons = buffLogic.targetContainer.children.length;
      return `${news(known)}${icons ? `, ${icons} icons` : ''}`;
    });
    battleLogic.clearTargetEnemy();
    return found;
  }];
  return [
    ...SHARES.map((share) => told(`with ${100 * share}% of his life`, (said) => {
      game.story.updateActorLife(1, 1, LIFE * share);
      pass(2000, 100);
      return facts({ says: said() });
    })),
    ...[0.11, 0.1].flatMap((share) => ['1', '2'].map((state) => told(`of the world with ${100 * share}% of his life, in state ${state}`, (said) => {
      // The state has to be there before the life changes, since the frame is brought up to date
      // by that change. It is emptied again after the two seconds, as the module keeps it beyond
      // this member.
      Object.assign(scripts.worldboss.module, { bossState: `0|0|0|7-${state}` });
      game.story.updateActorLife(1, 1, LIFE * share);
      pass(2000, 100);
      Object.assign(scripts.worldboss.module, { bossState: '' });
      return facts({ says: said() });
    }, MapIdConst.WODLRBOSS_MAP))),
    told('with a status', (said) => {
      const usual = said();
      const found: Facts = new Map();
      // Goes through the numbers 1 to 999, whether a status of that number exists or not, and
      // notes those that change the text of the frame. Each is taken away before the next is put
      // on, so no two are seen together.
      for (let type = 1; type < MOST_STATUS; type++) {
        carry(1, type, 250_000, 500_000);
        if (said() !== usual) found.set(`with status ${type}`, said());
        drop(1, type);
      }
      return found;
    }),
    ...Object.entries(others).map(([id, [name, looksSo]]) => told(`of ${name}`, (said) => {
      meet(Number(id), looksSo);
      // Tells the owner in two ways, by the record of commonLogic and by the event, for those that
      // listen to either. With 0 the ownership is taken back at the end, which keeps the next
      // member from inheriting it.
      const tell = (owner: number): void => {
        Logics.commonLogic._onOwnerInfo(bossMap, boss, owner, owner ? name : '');
        Common.evtMgr.dispatch(FightBossNotify.OWNERCHANGE, bossMap, boss, owner, name);
      };
      tell(Number(id));
      // Both are read before the press, because pressing the owner may change the target and with
      // it the frame.
      const [says, plate] = [said(), lookOf(game.story.getActorById(Number(id))!).get('plate')!];
      // Looks for his name among the texts two levels below the screen. Without such a text
      // nothing is pressed and the fact stays empty.
      const owner = Game.uiSprite.children.flatMap(({ children }) => children).find((part) => textOf(part)?.includes(name));
      const pressed = owner ? happens(() => press(owner), 500) : '';
      tell(0);
      return facts({ says, "owner's plate": plate, 'owner pressed': pressed });
    })),
  ];
}

/** What each status does to him who has it, and to somebody else. */
function statuses(): Member[] {
  const { mapLogic, rideLogic, statusLogic, taskLogic } = Logics;
  // Statuses that bring a companion are the keys of its figures. They are joined with those of the
  // table and of StatusType, as a number may occur in one of them alone; the Set removes the
  // repeats.
  const bringing = companions.flatMap(({ figures = {} }) => Object.keys(figures).map(Number));
  const types = new Set([...buffs.ids().map(Number), ...Object.values(StatusType), ...bringing].sort((a, b) => a - b));
  return [...types].map((type) => [`status ${type}`, () => {
    comeTo(FIELD);
    Game.player.pkMode = 2;
    const gets = happens(() => carry(OWN, type, 25, 2), 50);
    const cell = statusLogic.getStatus(OWN, type);
    const own = facts({ 'gets it': gets, flies: mapLogic.flyRefusal() ?? 'yes', tells: cell ? describe(lineOf(cell)) : '' });
    // His own looks get the word 'own' before their name. The stranger's are added further down
    // under the plain names, and without the prefix they would overwrite his in the same map.
    const told = new Map([...own, ...answers('statusLogic'), ...[...lookOf(game.role)].map(([name, look]) => [`own ${name}`, look] as const)]);
    for (const [name, answer] of facts({ mounts: happens(() => rideLogic.doMount()), gathers: happens(() => taskLogic.work(work)) })) told.set(name, answer);
    // Ends the gathering that was begun one line above just to see whether it is allowed; a bar
    // that still runs would otherwise be there during the fight.
    taskLogic.removeTimerBar();
    told.set('fights', fights(undefined, 2000));
    told.set('loses it', happens(() => drop(OWN, type), 50).join(', '));
    // The stranger comes after he has lost the status himself, so whether the stranger may be
    // attacked hangs on the stranger's status alone. The mode was set to 2 at the start and goes
    // back to 1 at the end.
    const other = meet(STRANGER)!;
    carry(STRANGER, type, 25, 2);
    told.set('attacked', attack(other));
    for (const [name, look] of lookOf(other)) told.set(name, look);
    drop(STRANGER, type);
    Game.player.pkMode = 1;
    return told;
  }]);
}

// ---- what breaks off what he does

const [TALKS, SAYS] = [2, 3];
/**
 * A piece of work of one second that belongs to no task and whose end does nothing. It is used to
 * see whether he may begin to gather, and as one of the things he may be doing.
 */
const work = { seconds: 1, text: '', item: 0, actor: 0, done() {} };

/** What he may be doing. */
const doings: Readonly<Record<string, () => void>> = {
  stands() {},
  // Walks by a click on the same node to which the next entry leads him by autoRunToMpos. Whatever
  // differs between the two comes from who leads the way, not from where it goes.
  walks: () => game.click(HERE.column - 25, HERE.row),
  'is led on': () => Logics.mapLogic.autoRunToMpos(FIELD, HERE.column - 25, HERE.row),
  rides: () => carry(OWN, StatusType.mounted),
  'fights by himself': () => Logics.autoFightLogic.star(),
  gathers: () => Logics.taskLogic.work(work),
  'is told something'() {
    const npc = npcs.rows().find(({ mapid }) => mapid === FIELD)!.id;
    const told = { npc, option: 1, task: 0, text: 'Xin chào' };
    // The same words are sent twice, under the two kinds of action, so both ways of being told
    // something are open when the happening comes.
    for (const id of [TALKS, SAYS]) Logics.npcLogic.onAction({ id, ...told });
  },
};

/**
 * Half a second goes by after the fall, so that the window with its buttons can come up; the two
 * ways to rise press their button right after it.
 */
const fall = (): void => {
  carry(OWN, StatusType.dead);
  pass(500, 100);
};
const pressText = (text: string): void => {
  // Looks for the words among the texts two levels below the windows. If there is no window, or no
  // such words in it, nothing is pressed and no error comes, so the fact stays empty.
  const part = Game.dlgSprite.children.flatMap(({ children }) => children).find((one) => textOf(one)?.includes(text));
  // While it is grey nothing comes of it.
  if (part && part.mouseEnabled !== false) press(part);
};

/** What may happen meanwhile. */
const happenings: Readonly<Record<string, () => void>> = {
  nothing() {},
  'a stranger strikes him': () => play(BASIC, STRANGER, OWN),
  'he strikes a stranger': () => play(BASIC, OWN, STRANGER),
  'he is stunned': () => carry(OWN, StatusType.stunned),
  'he falls': fall,
  'he falls and rises there'() {
    fall();
    pressText('Hồi sinh tại chỗ');
    drop(OWN, StatusType.dead);
  },
  'he falls and rises in the city'() {
    fall();
    pressText('Về Thành');
    enter(CITY);
    drop(OWN, StatusType.dead);
  },
  'he is taken to the city': () => enter(CITY),
  'he clicks the ground': () => game.click(HERE.column + 3, HERE.row + 3),
  'he fights on': () => Logics.autoFightLogic.star(),
};

function breaks(): Member[] {
  const { autoFightLogic, mapLogic, statusLogic, taskLogic, vipLogic } = Logics;
  // The member is the happening and the question is what he was doing, for instance 'who rides'.
  // So unlike compares all happenings for one doing, and what follows from nearly any of them
  // becomes the usual line. Each pair starts anew on the field with the stranger beside him.
  return Object.entries(happenings).map(([happening, happen]) => [happening, () => new Map(Object.entries(doings).map(([doing, act]) => {
    comeTo(FIELD);
    meet(STRANGER);
    const known = new Set(reads());
    // One free revival is granted for all pairs, so that rising on the spot does not fail for lack
    // of means; it is set to 0 again at the end.
    vipLogic.onVipLessFreeTime(1);
    // What the doing itself brings about is not recorded. The five seconds that are followed begin
    // with the happening.
    quietly(act);
    pass(50);
    const follows = followedBy(happen, 5);
    // Read right after the five seconds and before anything is cleaned up; the lines below stop
    // every one of these states.
    const states = {
      'is on his way': game.role.moving, 'is led on': mapLogic.isAutoRuning, fights: autoFightLogic.autoFighting,
      rides: statusLogic.isOnMonutStatus(OWN), gathers: taskLogic.isShowTimerbar,
    };
    const stays = Object.entries(states).flatMap(([state, isSo]) => (isSo ? [state] : []));
    // Some dots run.
    const says = news(known).replace(/\.+(?= ·|$)/g, '');
    // All three statuses are taken away, whichever of them the happening or the doing had put on
    // him. Then five more seconds go by, in which what was begun can run out before the next pair.
    for (const type of [StatusType.dead, StatusType.mounted, StatusType.stunned]) drop(OWN, type);
    pass(5000, 500);
    vipLogic.onVipLessFreeTime(0);
    taskLogic.removeTimerBar();
    autoFightLogic.stop();
    mapLogic.cancelAutoRun();
    game.role.stopMoving();
    return [`who ${doing}`, [...follows, ...stays, ...(says ? [`reads ${says}`] : [])].join(', ')];
  }))]);
}

/** What he reads who lies there, by how often he has fallen, and what its buttons do. */
function fallen(): Member[] {
  const { commonLogic, deathLogic, vipLogic } = Logics;
  const told = (name: string, deaths: number, free: number, record: DeathRecord): Member => [
    name,
    () => {
      comeTo(FIELD);
      const known = new Set(reads());
      // The number of deaths in a row has to be known before he falls and before the record is
      // taken, since the text of the window is built from them.
      commonLogic.onlianxuDeathTime(deaths);
      carry(OWN, StatusType.dead);
      deathLogic.take(record);
      // That is told a moment later.
      vipLogic.onVipLessFreeTime(free);
      pass(100);
      // The two readings are compared with the same earlier texts, so the second repeats whatever
      // still stands there, and a countdown shows up as a different number.
      const says = news(known);
      pass(10_000, 1000);
      const later = news(known);
      // The buttons are pressed in the order of the fields, ten seconds after the fall: first to
      // rise on the spot, then to go back. The second press meets whatever the first one has left
      // of the window.
      const found = facts({
        says,
        'after 10 s': later,
        'rises there': twice(() => pressText('Hồi sinh tại chỗ')),
        'goes back': twice(() => pressText('Về Thành')),
      });
      drop(OWN, StatusType.dead);
      commonLogic.onlianxuDeathTime(0);
      vipLogic.onVipLessFreeTime(0);
      return found;
    },
  ];
  const byPerson = { killerName: 'Lan', iskillbyperson: true, punishtime: 5, autoreborntime: 30 };
  return [
    ...[0, 1, 2, 3, 9].map((deaths) => told(`${deaths} deaths in a row`, deaths, 0, byPerson)),
    told('with a free revival', 0, 1, byPerson),
    told('by a monster', 2, 0, { killerName: 'Sói', punishtime: 5, autoreborntime: 30 }),
    told('where lives are counted', 0, 0, { isHpjy: true, hpjyDropItem: 3 }),
  ];
}

// ---- skills

const PLAY_MS = 3000;
/**
 * One damage of each kind that DamageBit names, except the one marked client, and 0 for a plain
 * hit in front of them.
 */
const DAMAGES = [0, ...Object.values(DamageBit).filter((bit) => bit !== DamageBit.client)];
/**
 * Stands at the head of the list in play, both as a mark and as the amount: a negative number is a
 * healing, and its type is raised to 0.
 */
const HEALS = -50;

/** What is seen of an act, with the moment at which it is: effects on figures, and numbers over them. */
function seenOf(act: () => void): string[] {
  // Both spies note what would be shown and show nothing; the effect gives back null in place of a
  // figure. The moment comes from the variable below, which they read when they are called: during
  // the act itself it is 0 and is not written.
  const found: string[] = [];
  let at = 0;
  const note = (told: string): void => void found.push(at ? `${told} (${at} ms)` : told);
  const spies = [
    vi.spyOn(EffectPlay.prototype, 'play').mockImplementation((id, joint) => (note(`${id} at ${joint}`), null)),
    vi.spyOn(Logics.effectFont, 'show').mockImplementation((value, _x, _y, kind) => note(`${value} as ${kind}`)),
  ];
  quietly(act);
  // The clock is set before the time goes by, so what happens in the first 50 ms is marked with
  // 50. The last step ends at 2950 ms; what comes after three seconds is not seen.
  for (at = 50; at < PLAY_MS; at += 50) pass(50);
  for (const spy of spies) spy.mockRestore();
  return found;
}

/** The server tells of a skill; each of its damages is of another kind. */
function play(type: number, by: number, at: number): void {
  // The target place is three nodes before him, while dwParam points elsewhere, five nodes on and
  // two down, packed as a thousand times the column plus the row. So the record shows which of the
  // two a skill uses.
  const place = { nodeX: HERE.column + 3, nodeY: HERE.row, dwParam: 1000 * (HERE.column + 5) + HERE.row + 2 };
  const effect = assign(MagicEffect.request(), { type, roleId: by, targetId: at, ...place, isFirstDamage: true });
  // The amounts are numbered, which lets one see in the record which damage a floating number
  // belongs to: the healing has -50, the plain hit 101, the kinds after it 102, 103 and so on.
  effect.effects = [HEALS, ...DAMAGES].map((bit, i) => assign(MagicDamage.request(), { type: Math.max(0, bit), roleId: at, data1: i ? 100 + i : HEALS }));
  effect.init();
  Logics.magicLogic.onSplitMagicEffect(effect);
}

/** So much more stands in the world than before when two of it, one soon after the other, are over. */
function leftBy(act: () => void): string {
  // Counts the children of the scene before, after two acts that lie 100 ms apart, and once more
  // after five seconds. '0 of 4' means that four things were added and all are gone, '2 of 4' that
  // two have stayed. If nothing was ever added the text is empty. The act is done twice, so that
  // reuse of things from the first time shows, too.
  const before = Common.scene3D.numChildren;
  quietly(act);
  pass(100);
  quietly(act);
  const during = Common.scene3D.numChildren - before;
  pass(LASTS_MS, 500);
  const left = Common.scene3D.numChildren - before;
  return during || left ? `${left} of ${during}` : '';
}
const LASTS_MS = 5000;

const RIDDEN = 100;
/** The mount runs through somebody without its rider. */
const charges = (): Member => ['his mount', () => {
  comeTo(FIELD);
  meet(STRANGER);
  // The figure he rides is kept and set again after the charge, since learn has given him one on
  // which other parts rely.
  const { unrealType } = Logics.rideLogic;
  Logics.rideLogic.onRiding(RIDDEN);
  const left = leftBy(() => (scripts.ride.module as RideModule).charge.showMount(STRANGER));
  Logics.rideLogic.onRiding(unrealType);
  return facts({ 'two leave behind': left });
}];

/** One for each way in which skills are played. */
function skillsSeen(): Member[] {
  // Skills count as alike if they have the same classes of playback and the same modes and have or
  // lack the same effects. Which effect it is does not matter, therefore those columns are turned
  // into yes or no. The first type of each group is played.
  const found = new Map<string, number>();
  for (const row of skills.rows()) {
    const { effect, hurteffect, patheffect, pointeffect, premode, rangetype, shakeId, sort, type = 0 } = row;
    const request = assign(new MagicEffect(), { type });
    const playbacks = [MagicFactory.creatAttack(request), MagicFactory.creatHurt(request)].map((one) => one?.constructor.name);
    const kind = [...playbacks, premode, rangetype, sort, ...[effect, hurteffect, patheffect, pointeffect, shakeId].map(Boolean)].join();
    if (!found.has(kind)) found.set(kind, type);
  }
  return [...found.values()].map((type) => [`skill ${type}`, () => {
    const begin = (): void => {
      comeTo(FIELD);
      meetMonster(1, wolf);
      meet(STRANGER, { keruntype: 1, fabaoType: 1, fabaoStep: 2, bloodSuckingBeat: 2 });
      pass(100);
    };
    // Compares the node on which somebody stands by the record with the one at which he is drawn,
    // the map position divided by the size of a node and rounded down. With 0.32 a position of 3.5
    // lies in node 10. The second place is written just when the two differ, as after a leap that
    // is not yet shown.
    const placeOf = (id: number): string => {
      const { mapX, mapY, nodeX, nodeY } = game.story.getActorById(id) as PlayerBase;
      const seen = [mapX, mapY].map((at) => Math.floor(at / NODE_SIZE));
      const place = `${nodeX - HERE.column}, ${nodeY - HERE.row}`;
      return seen.join() === [nodeX, nodeY].join() ? place : `${place}, seen at ${seen[0] - HERE.column}, ${seen[1] - HERE.row}`;
    };
    begin();
    // The skill is played first and the place is read after the three seconds, since the entries
    // of a list are worked out from left to right.
    const [own, stands] = [seenOf(() => play(type, OWN, 1)), placeOf(OWN)];
    const [against, other] = [seenOf(() => play(type, STRANGER, OWN)), placeOf(STRANGER)];
    const left = leftBy(() => play(type, OWN, 1));
    // Both may have been moved or changed by the three plays, so the whole scene is set up again
    // before the hidden page is tried, and the two can be compared.
    begin();
    // Nobody looks at the page.
    const hidden = vi.spyOn(Common, 'minisize', 'get').mockReturnValue(true);
    const unseen = seenOf(() => play(type, OWN, 1));
    hidden.mockRestore();
    return facts({
      'his own': own, 'against him': against, 'they stand at': [stands, other], 'on a hidden page': [...unseen, placeOf(OWN)], 'two leave behind': left,
    });
  }]);
}

/** Whom his summoned companions strike with what, when they are roused, while he holds the status that brings them. */
function companionsRoused(): Member[] {
  const { battleLogic, magicLogic } = Logics;
  return Object.entries(summons).flatMap(([skill, { casts, times }]) => casts.map(([status]): Member => [`roused by ${skill}, status ${status}`, () => {
    comeTo(FIELD);
    carry(OWN, status);
    // The companion's id is the owner's id times a factor of the skill. It is made here just when
    // carrying the status has not yet brought one, with the figure of a wolf, beside him.
    if (!game.story.getCallMonsterById(times * OWN))
      game.story.createCallMonster(Object.assign(new MsgMonsterInfo().init(times * OWN, ActorKind.monster, wolf), { nodeX: HERE.column, nodeY: HERE.row }));
    const casting = vi.mocked(magicLogic.useMagic);
    casting.mockClear();
    struck = [];
    const told: string[] = [];
    const strike = (what: string, targetId: number, ms: number): void => {
      rouse(assign(new MagicEffect(), { type: Number(skill), level: 1, roleId: OWN, targetId }));
      for (let at = 100; at <= ms; at += 100) {
        pass(100);
        for (const [, id] of casting.mock.calls.splice(0)) told.push(`${what}, ${struck.shift()}, by ${id} (${at} ms)`);
      }
    };
    // Each stage gets a monster with a new id, because a struck one is out of the world. The next
    // one, number 5, is called against while the companion may still be busy with the first.
    meetMonster(1, wolf, { nodeX: HERE.column + 2 });
    strike('whom it is called against', 1, 2500);
    meetMonster(5, wolf, { nodeX: HERE.column + 2 });
    strike('another one, while it fights', 5, 2500);
    battleLogic.setTargetEnemy(meetMonster(2, wolf, { nodeX: HERE.column + 3 }));
    // Nobody who is met here has the number 99. The chosen target, number 2, is the one that can
    // be struck, which shows whether the companion turns to him.
    strike('his foe', 99, 2500);
    battleLogic.setTargetEnemy(meetMonster(3, wolf, { nodeX: HERE.column + 25 }));
    strike('one far off', 3, 2500);
    // The last stage goes without the status, yet with a foe as near as in the first one, so any
    // difference comes from the status.
    drop(OWN, status);
    battleLogic.setTargetEnemy(meetMonster(4, wolf, { nodeX: HERE.column + 2 }));
    strike('without the status', 4, 2500);
    battleLogic.clearTargetEnemy();
    return facts({ strikes: told });
  }]));
}

/** What a press on each skill of his does. */
function skillsPressed(): Member[] {
  const { autoFightLogic, battleLogic, magicLogic, skillLogic } = Logics;
  // Skills of his at level 1 that belong to a profession and have no usetype; those of all
  // professions are taken, not just of his own.
  const own = skills.rows().filter(({ level, profession, type = 0, usetype }) => level === 1 && profession && !usetype && SkillUtils.isPlayerSkill(type));
  return own.map((row) => [`skill ${row.type}`, () => {
    const type = row.type!;
    // Remembered so that a skill that was lent for this member is taken away again, while the
    // blows that learn has given him stay for the fights of other parts.
    const isKnown = type in skillLogic.skillsLearned;
    Object.assign(skillLogic.skillsLearned, { [type]: { type, level: 1, oskill: row } });
    // Starts on the field anew and lets a minute go by, so that the rest after the last cast is
    // over. Without a distance nobody is chosen. It hides the press of the other module within
    // this member.
    const press = (far?: number): string[] => {
      comeTo(FIELD);
      // Since the last one long enough has passed.
      pass(60_000, 10_000);
      if (far) battleLogic.setTargetEnemy(meetMonster(1, wolf, { nodeX: HERE.column + far }));
      return happens(() => battleLogic.playSkill(row.id));
    };
    // Here it is really cast.
    const { useMagic } = magicLogic;
    Object.assign(magicLogic, { useMagic: MagicLogic.prototype.useMagic });
    const told = facts({ 'at nobody': press(), 'from afar': press(15), 'from near': press(2) });
    // Read right after the press from near, so the rest belongs to that cast, and the same skill
    // is tried again while it lasts.
    told.set('rests', `${magicLogic.getCD(type)} ms`).set('again', happens(() => battleLogic.playSkill(row.id)).join(', '));
    Object.assign(magicLogic, { useMagic });
    autoFightLogic.stop();
    battleLogic.clearTargetEnemy();
    if (!isKnown) Reflect.deleteProperty(skillLogic.skillsLearned, type);
    return told;
  }]);
}

/** What each key does, pressed twice, while others stand around him. */
function keyPresses(): Member[] {
  const { autoFightLogic, battleLogic, driverLogic } = Logics;
  // The names are made from the key codes. Code 192 would come out as a letter with an accent, so
  // the sign of that key, number 96, is named in its stead; Escape has no visible sign at all.
  return [...keys].map(([key, runs]) => [`key ${key === ESCAPE ? 'Esc' : String.fromCharCode(key === BACK_QUOTE ? 96 : key)}`, () => {
    comeTo(FIELD);
    // The ids run in another order than the distances, 1 at 9 nodes, 2 at 2 and 3 at 5, and the
    // chosen one is the farthest. So a key that changes the target shows whether it goes by
    // nearness or by number.
    for (const [id, far] of [[1, 9], [2, 2], [3, 5]]) meetMonster(id, wolf, { nodeX: HERE.column + far });
    battleLogic.setTargetEnemy(meetMonster(4, wolf, { nodeX: HERE.column + 12 }));
    // Both presses happen in the same scene without a reset between them, which shows whether a
    // key switches something on and off again or goes on to the next target.
    const told = [1, 2].map(() => {
      const comes = happens(() => { for (const run of runs) run(); }, 50);
      const { autoFighting } = autoFightLogic;
      return [...comes, `target ${battleLogic.targetEnemy?.id ?? 'none'}`, ...(autoFighting ? ['fights'] : []), `led by ${driverLogic.driver}`].join(', ');
    });
    autoFightLogic.stop();
    // A key may have switched this off; left so, later parts would tell that he does not defend
    // himself.
    autoFightLogic.strikesBack = true;
    battleLogic.clearTargetEnemy();
    driverLogic.take('hand');
    return facts({ once: told[0], twice: told[1] });
  }]);
}
const [ESCAPE, BACK_QUOTE] = [27, 192];

// ---- who is seen

/** Each choice of whom he does not want to see, on a field and where all are shown. */
function hiding(): Member[] {
  const { storyLogic } = Logics;
  // Finds the choices by their names, hide followed by a capital, and by taking exactly one
  // parameter. A choice that is added in that form is told without a change here, and one with
  // another number of parameters is left out.
  const choices = Object.getOwnPropertyNames(HideOptions.prototype).filter((name) => /^hide[A-Z]/.test(name) && Reflect.get(storyLogic, name).length === 1);
  const [shown] = [mapTable.rows().find(({ id }) => Logics.mapLogic.isShowAllMap(id))!.id];
  return choices.map((name) => [
    name,
    () => {
      const choose = Reflect.get(storyLogic, name) as (isHidden: boolean) => void;
      const told = [FIELD, shown].map((map) => {
        comeTo(map);
        const around = Object.entries(others).map(
          ([id, [who, looksSo]]) => [who, meet(Number(id), { keruntype: 1, fabaoType: 1, fabaoStep: 2, bloodSuckingBeat: 2, ...looksSo })!] as const,
        );
        // The pet is given after he has appeared, and 100 ms go by before anything is hidden, so
        // that what accompanies him is there to be hidden.
        for (const [, one] of around) if (one instanceof PlayerRole) one.changePet(3);
        pass(100);
        const all = [...around, ['a monster', meetMonster(1, wolf)!] as const];
        // Called with storyLogic as its owner, because the method was taken off the object and
        // would otherwise have no this.
        choose.call(storyLogic, true);
        // Somebody counts as hidden if either he or his mesh is not visible. His companions are
        // looked at one by one, since a choice may hide these and leave him standing.
        const hidden = all.flatMap(([who, actor]) => {
          const company = Object.values(actor).flatMap((one) => (one instanceof Actor && !one.visible ? [`his ${one.constructor.name}`] : []));
          return [...(actor.realVisible && actor.meshVisible ? [] : [who]), ...company];
        });
        // Undone before the next map, so that the choice is made anew there and does not come
        // along from the first.
        choose.call(storyLogic, false);
        return hidden;
      });
      return facts({ hides: told[0], 'hides where all are shown': told[1] });
    },
  ]);
}

/** Where others stand and what they are as the server tells of them: a moment after the news, and in the end. */
function toldOfOthers(): Member[] {
  const { playerLogic, walkLogic } = Logics;
  const { column, row } = HERE;
  // Hides the function of the same name within this part. Each entry gets the id of whoever is
  // told of, so the same news can be given of a person and of a monster.
  const news: Readonly<Record<string, (id: number) => void>> = {
    walks: (id) => walkLogic.onActorWalking(id, column + 8, row + 4, 0),
    'walks up and down again'(id) {
      walkLogic.onActorWalking(id, column + 3, row + 6, 0);
      pass(1000, 50);
      walkLogic.onActorWalking(id, column + 3, row, 0);
    },
    'walks to where somebody stands': (id) => walkLogic.onActorWalking(id, column + 6, row, 0),
    'walks as he falls'(id) {
      carry(id, StatusType.dead);
      walkLogic.onActorWalking(id, column + 8, row + 4, 0);
    },
    'is put elsewhere': (id) => walkLogic.onKickback(id, column + 8, row + 4, 0),
    'is put elsewhere as the map changes': (id) => walkLogic.locateOnChangeMap(id, column + 8, row + 4, 0),
    ...Object.fromEntries((['ATTRIB_LIFE', 'ATTRIB_MAXLIFE', 'ATTRIB_LEV'] as const).map((name) => [
      `has 70 as ${name}`, (id) => playerLogic['onAttributes'](id, [{ key: PlayerAttrib[name], value: 70 }]),
    ])),
  };
  const kinds: Readonly<Record<string, readonly [id: number, come: () => PlayerBase | undefined]>> = {
    'a stranger': [STRANGER, () => meet(STRANGER, { level: 5 })], 'a monster': [1, () => meetMonster(1, wolf, { level: 5 })],
  };
  return Object.entries(kinds).map(([name, [id, come]]) => [name, () => new Map(Object.entries(news).map(([what, tell]) => {
    comeTo(FIELD);
    // Somebody stands six nodes before him in every case, because one of the walks leads to that
    // very node; the others do not pass it as their goal.
    meet(TEAMMATE, { nodeX: column + 6 });
    const one = come()!;
    // Uses where he is drawn, not the node of his record, which may already be the goal while he
    // is still on his way. Hence the first place, after 200 ms, usually lies between start and
    // goal.
    const stands = (): string => [one.mapX / NODE_SIZE - column, one.mapY / NODE_SIZE - row].map(Math.floor).join(', ');
    tell(id);
    pass(200, 50);
    const soon = stands();
    pass(5000, 50);
    // Read after the time has gone by and before the status of death, which one of the news puts
    // on, is taken away again.
    const { level, life, maxLife } = one;
    drop(id, StatusType.dead);
    return [what, `at ${soon}, then at ${stands()}; level ${level}, life ${life} of ${maxLife}`];
  }))]);
}

// ---- whom he finds

/** The list of those around him, and what a press on each does. */
function around(): Member[] {
  const { autoFightLogic, battleLogic, mapLogic, targetLogic } = Logics;
  const boss = monstertype.rows().find(({ showtube }) => showtube)!.id;
  const duels = mapTable.rows().find(({ id }) => mapLogic.isDuelMap(id))!.id;
  return Object.entries({ 'on a field': FIELD, 'where all fight': duels }).map(([name, map]) => [name, () => {
    comeTo(map);
    // The level equals the distance, so an entry in the list can be told apart by it. People get
    // the last two digits of their id, 51 and 53, and the names under which they are known here.
    for (const [id, far] of [[1, 9], [2, 2], [3, 5]]) meetMonster(id, wolf, { nodeX: HERE.column + far, level: far });
    meetMonster(4, boss, { nodeX: HERE.column + 12, level: 90 });
    for (const id of [STRANGER, TEAMMATE]) meet(id, { name: others[id][0], level: id % 100 });
    targetLogic.switchList();
    pass(1500);
    const view = Game.uiSprite.children.find((one) => one instanceof TargetListView) as TargetListView;
    const found = facts({ says: textsOf(view).join(' · ') });
    // The cross is left out, as the list has to stay for the entries that are still to be pressed.
    for (const { node, path } of look(view).filter((one) => canPress(one) && one.node !== view.__btnClose)) {
      const told = happens(() => press(node), 200);
      const target = battleLogic.targetEnemy;
      // The dots of the path are replaced, otherwise unlike would take the question for an answer
      // of a logic.
      found.set(`presses ${path.replaceAll('.', ' ')}`, [...told, ...(target ? [`chooses ${target.actor2dName?.actorName}`] : [])].join(', '));
      autoFightLogic.stop();
      battleLogic.clearTargetEnemy();
      game.role.stopMoving();
    }
    view.removeSelf();
    return found;
  }]);
}

/** What the small map names, where a press leads, and the button for those who would rather fly. */
function smallMaps(): Member[] {
  const { commonLogic, mapLogic } = Logics;
  const wild = mapTable.rows().find(({ id }) => mapLogic.isWildBossMap(id) && monstersInMap.row(id)?.length)!.id;
  return Object.entries({ 'of the city': CITY, 'of a field': FIELD, 'of a land of bosses': wild }).map(([name, map]) => [
    name,
    () => {
      comeTo(map);
      // All monsters of the map are marked as fallen until the same moment, so that the map has a
      // return to tell wherever it tells one.
      commonLogic.killBossTime = Object.fromEntries((monstersInMap.row(map) ?? []).map(({ monster }) => [bossRowId(monster), FALLEN_UNTIL]));
      const view = Game.uiSprite.addChild(new SmallMapView());
      view.isCurMap = true;
      view.mapAssets = mapLogic.mapAsset;
      pass(100);
      const found = facts({ says: textsOf(view).join(' · ') });
      for (const { node, path } of look(view).filter(canPress)) {
        // Keeps the last piece of the path without its number, so 'a.b.icon12' becomes 'icon'.
        // Things of one kind share a question, and the first of them whose press leads to
        // something stands for the rest.
        const kind = `presses ${path.replace(/^.*\.|\d+$/g, '')}`;
        // Some lie beyond the ground that there is here.
        if (found.has(kind)) continue;
        for (const { node: one } of look(view)) if (one instanceof AutoTransferButton) one.visible = false;
        // The story leads before the press, so a press that hands the lead to the player shows it
        // as 'hand leads'. If that is the only thing that comes, it counts as nothing, and the
        // next one of its kind is tried.
        Logics.driverLogic.take('story');
        const told = [...happens(() => press(node), 200), ...agreed()];
        // Where he gets nowhere it does not matter who leads.
        if (String(told) === 'hand leads') told.length = 0;
        Logics.driverLogic.take('hand');
        mapLogic.cancelAutoRun();
        // Looked for just when the press has led to something; the text then goes on with the
        // press on that button and with the answer of the server that the flight is done.
        const shoe = told.length && look(view).find(({ node: one }) => one instanceof AutoTransferButton)?.node;
        if (shoe)
          told.push(
            'then flies:',
            ...happens(() => press(shoe), 200),
            'then is there:',
            ...happens(() => game.answerTransfer(TransferKind.fly, TransferResult.done), 500),
          );
        if (told.length) found.set(kind, told.join(', '));
        mapLogic.cancelAutoRun();
        game.role.stopMoving();
      }
      view.destroy();
      return found;
    },
  ]);
}

// ---- what lies on the ground

const OWNERS: Readonly<Record<string, Partial<MsgItemInfo>>> = {
  'his own': { owner: OWN },
  'for some': { owner: STRANGER, ownerlist: [String(OWN)] },
  "a stranger's": { owner: STRANGER },
};

function spoils(): Member[] {
  const { dropitemlogic, hookLogic, hookLogic: { hookSet } } = Logics;
  const kinds = monstertype.rows().filter(({ sort }) => isSpoil(sort));
  const [thing] = itemTypes.rows();
  const lies = (name: string, { id, sort }: (typeof kinds)[number], itemtype = thing.id!): Member[] =>
    Object.entries(OWNERS).map(([whose, told]): Member => [
      `${name}, ${whose}`,
      () => {
        // Comes to the field anew for every thing, so that one that was picked up, or left lying,
        // does not count for the next try. The owner's fields are put on last and win over the
        // common ones.
        const lie = (far: number): MapItem => {
          comeTo(FIELD);
          const place = { nodeX: HERE.column + far, nodeY: HERE.row };
          game.story.onActorIn(Object.assign(MsgItemInfo.instance.init(1, ActorKind.monster, id), { sort, itemtype, amount: 5, ...place, ...told }));
          return game.story.getActorById(1) as MapItem;
        };
        // Short messages float up through this method and are not among what twice notes, so they
        // are caught by a spy. Its calls are taken out after each try, which keeps those of one
        // distance apart from the next.
        const floats = vi.spyOn(Logics.mainScreenLogic, 'addEffectFontVir');
        const pick = (far: number): string[] => {
          const thing = lie(far);
          const told = twice(() => dropitemlogic.takeByHand(thing), 2000);
          return [...told, ...floats.mock.calls.splice(0).map(([, text]) => `reads ${text}`)];
        };
        const [near, afar] = [pick(1), pick(12)];
        const { pickInFullScreen } = hookSet;
        // Turned over for one pick and put back at once. Therefore 'otherwise' has to be compared
        // with 'from near', which used the same distance with the usual setting.
        hookSet.pickInFullScreen = !pickInFullScreen;
        const otherwise = pick(1);
        hookSet.pickInFullScreen = pickInFullScreen;
        floats.mockRestore();
        // Lays one thing two nodes away and leaves it, as the two questions of the next line are
        // about what lies on the map at that moment.
        lie(2);
        const left = `${dropitemlogic.allMapItemPickCount()}${dropitemlogic.isAllMapItemPick() ? ', to be picked up' : ''}`;
        // The distances under 'counts' are two nodes, the range itself and one node more, so with
        // a range of 8 they are 2, 8 and 9. The last of them shows whether the border is kept.
        return facts({
          'from near': near,
          'from afar': afar,
          'with all of the screen in reach, or not': otherwise,
          'is left': left,
          'by itself': happens(() => void lie(2), 3000),
          counts: [2, hookLogic.pickRange, hookLogic.pickRange + 1]
            .filter((far) => dropitemlogic.checkItemCanToPick(lie(far), hookLogic.pickRange, false))
            .map(String),
        });
      },
    ]);
  return [
    ...kinds.flatMap((kind) => lies(`${kind.id}`, kind)),
    ...lies('a packet of gold', kinds.find(({ sort }) => sort === MonsterSort.droppedItem)!, SPECIALITEM.YBREDPACKETSTART),
  ];
}

// ---- tasks

/** One for each way in which tasks differ. */
function kindsOfTasks(): TaskRow[] {
  const found = new Map<string, TaskRow>();
  for (const row of tasks.rows()) {
    const { autofly, find, finishlink, finishnpc, linknpc, monster2, sort, startnpc, type } = row;
    // Far away is told apart from merely being set, since FAR_AWAY is a value of its own for both
    // people. Of the other columns it matters just whether they are filled. The first row of each
    // combination stands for all like it.
    const kind = [type, sort, startnpc === FAR_AWAY, finishnpc === FAR_AWAY, ...[linknpc, autofly, find, monster2, finishlink].map(Boolean)].join();
    if (!found.has(kind)) found.set(kind, row);
  }
  return [...found.values()];
}

/**
 * Removes the marks for colours and links, and a bar if it is the very last sign; bars in the
 * middle of the text stay.
 */
const plain = (text: string): string => text.replace(/<[^>]+>|\|$/g, '').trim();
/**
 * Writes all values of a step one after the other and goes into nested ones as well. The names of
 * the fields are not written, so their order decides how the text reads. A step must hold no null,
 * as that counts as an object and has no values to list.
 */
const words = (step: object): string => Object.values(step).map((value) => (typeof value === 'object' ? words(value as object) : String(value))).join(' ');

/**
 * The steps stand in the order in which a task goes through them, and taskSteps sends them in that
 * order. With an amount of 5, nearly done means 4 and done means 5; without an amount 1 is
 * assumed, so nearly done means 0. The second and third amounts are already full in both. Offered
 * has no record at all.
 */
function stepsOf({ amount1 = 1, amount2: progress2, amount3: progress3 }: TaskRow): Readonly<Record<string, Partial<TaskInfo> | undefined>> {
  return {
    offered: undefined,
    accepted: { state: TaskState.accepted },
    'nearly done': { state: TaskState.accepted, progress1: amount1 - 1, progress2, progress3 },
    done: { state: TaskState.finishable, progress1: amount1, progress2, progress3 },
    'handed in': { state: TaskState.complete, times: 1 },
  };
}

/** What each step of a task says and asks for, what comes of it, and what he does when it is pressed. */
function taskSteps(): Member[] {
  const { autoFightLogic, driverLogic, taskLogic } = Logics;
  return kindsOfTasks().map((row) => [`task ${row.id}`, () => {
    const { id } = row;
    // A list of all tasks that names none comes first, so the tasks of the member before do not
    // mix with this one.
    quietly(() => taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all })));
    const found: Facts = new Map();
    for (const [step, told] of Object.entries(stepsOf(row))) {
      comeTo(FIELD);
      const update = new TaskAction({ id: TaskAct.update, infos: told && [new TaskInfo({ id, ...told })] });
      // For the offered step there is no record to send, so nothing is sent and this fact stays
      // empty; the other two are still asked for, with a task that he does not have.
      found.set(`${step}, then`, told ? happens(() => taskLogic.onTaskAction(update), 700).join(', ') : '');
      const info = taskLogic.progressOf(id);
      found.set(`${step}, says`, plain(TaskUtils.getTaskString(row, info))).set(`${step}, is left`, planOf(row, info).map(words).join(', '));
      const pressed = twice(() => taskLogic.autoTask(id), 100);
      // Waits 2.3 seconds more after the two presses for what comes late. The Set keeps one of
      // equal entries, so a request that is repeated meanwhile is written once.
      found.set(`${step}, pressed`, [...new Set([...pressed, ...happens(() => {}, 2300)])].join(', '));
      driverLogic.take('hand');
      autoFightLogic.stop();
    }
    return found;
  }]);
}

/** What a press on each of the city's people does, from near. */
function people(): Member[] {
  const { driverLogic, mapLogic } = Logics;
  return (npcInMap.row(CITY) ?? []).map(({ id, name }) => [name, () => {
    comeTo(CITY);
    // The id stands for the actor and for his row in the table alike. He is put three nodes from
    // where the player stands, whatever his real place is, so that no long walk comes before the
    // talk.
    game.story.onActorIn(Object.assign(new MsgInfoBase().init(id, ActorKind.npc, id), { nodeX: HERE.column + 3, nodeY: HERE.row }));
    const npc = game.story.getActorById(id);
    if (!npc) return new Map();
    const pressed = twice(() => game.story.onActorClick(npc), 300);
    driverLogic.take('hand');
    mapLogic.cancelAutoRun();
    game.role.stopMoving();
    return facts({ pressed });
  }]);
}

/** What he gathers who presses a plant that his task wants, one that it does not want, or cannot now. */
function plants(): Member[] {
  const { taskLogic } = Logics;
  // The first two tasks of gathering whose plant is in the table of monsters; a task whose plant
  // is unknown there could not be shown.
  const wanted = tasks.rows().filter(({ monster1, type }) => type === TaskType.gather && monster1 && monstertype.row(monster1)).slice(0, 2);
  return wanted.map(({ id, monster1 }) => [
    `for task ${id}`,
    () => {
      const gathers = (state: number, status?: number): string[] => {
        comeTo(FIELD);
        // The list names this task alone. Both the state of the task and the status are set before
        // the plant appears, as they decide whether it may be gathered.
        taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all, infos: [new TaskInfo({ id, state })] }));
        pass(400);
        if (status) carry(OWN, status);
        // The plant is pressed from two nodes away. After 300 ms the end of the bar is called by
        // hand, if there is a bar; the question mark covers the cases in which he was not allowed
        // to begin.
        const told = happens(() => game.story.onActorClick(meetMonster(1, monster1!, { nodeX: HERE.column + 2 })!), 300);
        // The bar has run through.
        told.push(...happens(() => taskLogic.bars['work']?.done(), 500));
        if (status) drop(OWN, status);
        taskLogic.removeTimerBar();
        taskLogic.stopAutoTask();
        return told;
      };
      const found = facts({
        'in hand': gathers(TaskState.accepted),
        done: gathers(TaskState.finishable),
        stunned: gathers(TaskState.accepted, StatusType.stunned),
      });
      taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all }));
      return found;
    },
  ]);
}

/**
 * Seconds that the fight is followed, and the strength he is given for it, so that the number of
 * blows for a monster does not hang on what he wears.
 */
const [FIGHT_S, OWN_ATK] = [12, 40];

/** The monsters that only the client knows: he fights them for their task, with blows that the client itself counts, until it is done; others come later. */
function ownMonsters(): Member[] {
  const { autoFightLogic, magicLogic, mapLogic, simulationLogic, storyLogic, taskLogic } = Logics;
  return simulator.rows().map((group) => [
    `of kind ${group.monster}`,
    () => {
      // The task and the group belong together by the number of the monster. Each group needs such
      // a task, as the fight is told by its progress.
      const { id } = tasks.rows().find(({ monster1, type }) => type === TaskType.ownMonsters && monster1 === group.monster)!;
      comeTo(CITY);
      // As far from him as on the real ground; other parts have none.
      simulationLogic['_simulatorByMap'].set(group.mapid, [{ ...group, x: HERE.column + 6, y: HERE.row }]);
      // The task has to be in hand before he comes to the map, because these monsters are there
      // for the sake of the task.
      quietly(() => taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all, infos: [new TaskInfo({ id, state: TaskState.accepted })] })));
      enter(group.mapid);
      // Worked out anew at each call, since it is asked three times: at the start, after the fight
      // and 20 seconds later. The dead are still in the list for a while and are left out.
      const alive = (): PlayerBase[] => [...storyLogic.getAllMonsterInMap().values()].filter((one) => one instanceof SimulatorMonster && one.aliving);
      const all = alive();
      const places = all.map(({ nodeX, nodeY }) => `${nodeX - HERE.column}, ${nodeY - HERE.row}`);
      const { useMagic } = magicLogic;
      Object.assign(magicLogic, { useMagic: MagicLogic.prototype.useMagic });
      const atk = vi.spyOn(Game.player, 'atk', 'get').mockReturnValue(OWN_ATK);
      const fight = followedBy(() => autoFightLogic.star(group.monster), FIGHT_S);
      atk.mockRestore();
      Object.assign(magicLogic, { useMagic });
      autoFightLogic.stop();
      mapLogic.cancelAutoRun();
      game.role.stopMoving();
      const { progress1 } = taskLogic.progressOf(id)!;
      const left = alive().length;
      pass(20_000, 500);
      // The requests for the casts are left out of the fight, as there are many and their number
      // is not the point. The later count is taken after the 20 seconds, the count of those left
      // before them.
      const told = facts({
        stand: places.join(' | '),
        fights: fight.filter((one) => !one.startsWith('asks MAGIC')),
        'has felled': `${progress1}, ${left} are left`,
        later: `${alive().length} again`,
      });
      // Takes away the group that was laid beside him, then leaves the map and empties the list of
      // tasks, so that no such monster appears in other parts.
      simulationLogic['_simulatorByMap'].delete(group.mapid);
      comeTo(CITY);
      taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all }));
      return told;
    },
  ]);
}

/** What is told or played at points of the tasks, and how long nothing else happens meanwhile. */
function moments(): Member[] {
  const { autoFightLogic, mapLogic, situationsLogic } = Logics;
  const meanwhile: Readonly<Record<string, () => void>> = {
    'seen by him'() {},
    'while he fights': () => autoFightLogic.star(),
    'while he lies dead': () => carry(OWN, StatusType.dead),
    'while he changes maps': () => { mapLogic.changeMaping = true; },
  };
  return situations.rows().map(({ id, taskid, step = 0, status = 0 }) => [`moment ${id}`, () => new Map(Object.entries(meanwhile).map(([name, begin]) => {
    comeTo(FIELD);
    // A moment that has been played is remembered there. Emptied for each circumstance, it may
    // begin each time; the second start further down comes without this and so shows what happens
    // when it has been played.
    situationsLogic['ended'].clear();
    begin();
    const told = happens(() => situationsLogic.start(taskid, step, status), 100);
    if (autoFightLogic.autoFighting) told.push('fights on');
    mapLogic.changeMaping = false;
    let seconds = 0;
    // Counts the seconds until the moment is over, and gives up at 99. The change of maps is
    // declared over before that, so that it does not hold the moment up for the whole count.
    for (; situationsLogic.isInSituation && seconds < 99; seconds++) pass(1000, 500);
    if (seconds) told.push(`all waits for ${seconds} s`);
    told.push(...happens(() => situationsLogic.start(taskid, step, status)).map((one) => `again ${one}`));
    drop(OWN, StatusType.dead);
    autoFightLogic.stop();
    return [name, told.join(', ')];
  }))]);
}

/** What he does by himself whose player does nothing, while this task is the only one that is left; and before he has its level. */
function leftAlone(): Member[] {
  const { autoFightLogic, autoTaskLogic, driverLogic, storyLogic, taskLogic } = Logics;
  // The spy lets the call through and just remembers it. What stands over people's heads is then
  // read from the latest call, so an earlier state does not count.
  const marks = vi.spyOn(storyLogic, 'setNPCState');
  /** What people show over their heads. */
  const marked = (): string => Object.entries(marks.mock.lastCall?.[0] ?? {}).map(([npc, state]) => `${npc}: ${state}`).join(', ');
  return kindsOfTasks()
    .filter(({ sort }) => sort === TaskSort.main)
    .map((row) => [
      `task ${row.id}`,
      () => {
        // All tasks but this one are reported as handed in a hundred times, which leaves nothing
        // else for him to begin. It hides the list of people of the same name within this member.
        const others = tasks
          .ids()
          .map(Number)
          .filter((id) => id !== row.id)
          .map((id) => new TaskInfo({ id, state: TaskState.complete, times: 100 }));
        const { level } = Game.player;
        const found: Facts = new Map();
        // Gives him the level before the tasks come, since what is offered depends on it. What the
        // news itself brings about is not kept; the second that goes by lets the marks settle.
        const leave = (step: string, own: number, told: Partial<TaskInfo> | undefined): void => {
          comeTo(FIELD);
          Game.player.level = own;
          happens(
            () => taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all, infos: [...others, ...(told ? [new TaskInfo({ id: row.id, ...told })] : [])] })),
            1000,
          );
          found.set(`${step}, marks`, marked());
          driverLogic.take('story');
          // Sets the latest press infinitely far back, so he counts as somebody who has not
          // touched anything for as long as may be asked.
          stage.pressedAtMs = -Infinity;
          found.set(step, followedBy(() => autoTaskLogic.autoFindTaskToDoLowLevel(), 8).join(', '));
          driverLogic.take('hand');
          autoFightLogic.stop();
          game.role.stopMoving();
          Game.player.level = level;
        };
        for (const [step, told] of Object.entries(stepsOf(row))) leave(step, Math.max(row.minlev, 1), told);
        // One, five and six levels too early, with no record of the task, as in the offered step;
        // five and six lie side by side to show whether something changes there.
        for (const less of [1, 5, 6]) leave(`offered, ${less} levels too early`, row.minlev - less, undefined);
        return found;
      },
    ]);
}

/** What comes when he hands in a main task, the last of all and one before it, while the story leads him or nobody does. */
function storyEnds(): Member[] {
  const { autoTaskLogic, driverLogic, mapLogic, taskLogic } = Logics;
  const story = tasks.rows().filter(({ sort }) => sort === TaskSort.main);
  return ([['the last one', -1], ['the one before', -2]] as const).flatMap(([name, place]) => (['story', 'hand'] as const).map((driver): Member => [
    `${name}, led by ${driver}`,
    () => {
      comeTo(CITY);
      const { id } = story.at(place)!;
      // Neither the task in question nor the last one counts as done. For the one before the last
      // this leaves the last still open, so one sees whether the story goes on to it.
      const isOver = (other: number): boolean => other !== id && other !== story.at(-1)!.id;
      const infos = tasks.ids().map(Number).filter(isOver).map((other) => new TaskInfo({ id: other, state: TaskState.complete, times: 100 }));
      // The number of times is 1 when the task is complete and 0 otherwise, as the comparison is
      // turned into a number.
      const update = (id: number, state: number): void =>
        taskLogic.onTaskAction(new TaskAction({ id: TaskAct.update, infos: [new TaskInfo({ id, state, times: Number(state === TaskState.complete) })] }));
      taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all, infos }));
      update(id, TaskState.finishable);
      // He has pressed it.
      taskLogic.autoTask(id);
      pass(1000);
      // Taken after the press, not before, since the press itself may hand the lead to somebody.
      // So both drivers start from the same state and differ in the lead alone.
      driverLogic.take(driver);
      const follows = followedBy(() => update(id, TaskState.complete), 8);
      driverLogic.take('hand');
      autoTaskLogic.closeAutoTask();
      mapLogic.cancelAutoRun();
      game.role.stopMoving();
      taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all }));
      return facts({ follows: follows.map((one) => one.replace(/ fps \d+/, '')) });
    },
  ]));
}

// ---- ways that tables name

/** Where each way leads to those who press it: to things, to work on a condition, to an event of the day, in place of running to a task, and by a function. */
function waysInTables(): Member[] {
  const { actHallLogic, distributeLogic, driverLogic, mapLogic } = Logics;
  const { isFunctionOpen } = distributeLogic;
  const leads = (name: string, act: () => void, other = act): Member => [name, () => {
    comeTo(FIELD);
    // Follows one way, agrees to whatever is asked, and puts him at rest again. An empty result
    // becomes 'nowhere', so a way that leads to nothing is told in words and does not vanish.
    const follow = (way: () => void): string => {
      const told = [...happens(way, 100), ...agreed()];
      driverLogic.take('hand');
      mapLogic.cancelAutoRun();
      game.role.stopMoving();
      return told.join(', ') || 'nowhere';
    };
    const orSame = (told: string, known: string): string => (told === known ? 'the same' : told);
    // If no second way is given, one result comes out, and the defaults below take it for the
    // window as well, which then reads 'the same'. Otherwise both ways are followed, the plain one
    // first.
    const both = (): string[] => [follow(act), ...(other === act ? [] : [follow(other)])];
    const [open, inWindow = open] = both();
    // Replaces the question whether a function is open for the second round and puts the former
    // one back right after it. If it stayed, every later part would find all functions closed.
    Object.assign(distributeLogic, { isFunctionOpen: () => false });
    const [closed, closedInWindow = closed] = both();
    Object.assign(distributeLogic, { isFunctionOpen });
    return facts({
      leads: open,
      "in a thing's window": orSame(inWindow, open),
      closed: orSame(closed, open),
      "closed, in a thing's window": orSame(closedInWindow, closed),
    });
  }];
  // Conditions that lead to the same place share a key, and the row that comes last gives the id.
  // Those that lead nowhere are dropped when the list is put together.
  const kinds = new Map(conditionRows.rows().map((row) => [row.realmjump ?? row.function, row.id]));
  return [
    ...sources.rows().map((way) => leads(`way ${way.id}`, () => followSource(way), () => {
      const cell = Game.uiSprite.addChild(new ItemGuideRender());
      cell.dataSource = { way, typeId: WANTED };
      press(cell.__btn);
      cell.destroy();
    })),
    ...[...kinds].flatMap(([way, id]) => (way ? [leads(`condition ${id}`, () => leadTo(id, GameFunNumber.MOXIUTASK))] : [])),
    ...actHallLogic.actDataArr.map((event) => leads(`event ${event.id}`, () => actHallLogic.enter(event))),
    ...specialTasks.rows().map((row) => leads(`task ${row.id}`, () => TextLinkUtils.execTextLink(row))),
    // Those that are more than one window.
    ...[...new Set(Object.values(GameFunNumber))]
      .filter((fun) => DialogUtils.xunHunActIsOpen(fun))
      .map((fun) => leads(`function ${fun}`, () => DialogUtils.openDialogBySystmeId(fun, null, false))),
  ];
}
const WANTED = 980_000_715;

// ---- the newcomer's guide

const GUIDED_S = 45;
/** What the daily work looks like: how far his realm and his activeness are. */
const daily: Readonly<Record<string, { moxiuLev: number; huoyuePoint: number; realTask?: boolean }>> = {
  'whose realm has far to go': { moxiuLev: 9, huoyuePoint: 0 },
  'who looks at the tasks of his realm': { moxiuLev: 9, huoyuePoint: 0, realTask: true },
  'who was not active today': { moxiuLev: 10, huoyuePoint: 199 },
  'who has done all': { moxiuLev: 10, huoyuePoint: 200 },
};

/** What the guide points at, and what opens by itself, while he does nothing. */
function guiding(): Member[] {
  const { commonLogic, guideLogic, taskLogic } = Logics;
  const { hotSpotManager, moduleMgr } = Common;
  const told = (name: string, infos: readonly Partial<TaskInfo>[], record: string, far = daily['who has done all'], level = 300): Member => [name, () => {
    comeTo(FIELD);
    const [own, { moxiuLev, huoyuePoint }, { featuresOf }] = [Game.player.level, commonLogic, moduleMgr];
    let spots: readonly string[] = [];
    // The pointer is not really shown. Where it would point is written into asked, among the other
    // things that are noted while he is followed, and the second spy says that the last of these
    // spots is the present one. A call without spots empties the list, so no present spot is left.
    const spies = [
      vi.spyOn(hotSpotManager, 'pointerToSpot').mockImplementation((ids) => {
        spots = typeof ids === 'string' ? [ids] : (ids ?? []);
        asked.push(['points', ...spots]);
      }),
      vi.spyOn(hotSpotManager, 'currentSpot', 'get').mockImplementation(() => (spots.length ? ({ id: spots.at(-1) } as Hotspot) : null)),
    ];
    // Any question for features gets an answer that is not empty, so that the guide does not wait
    // for windows that are never opened here.
    moduleMgr.featuresOf = () => ['there'];
    Object.assign(commonLogic, far);
    Object.assign(guideLogic, { realTask: far.realTask ?? false, _registerGuide: false });
    Game.player.level = level;
    taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all, infos: infos.map((info) => new TaskInfo(info)) }));
    pass(1000);
    // The record of finished guides sets the guide going, and 45 seconds are followed from there.
    // Right after that all guides are reported as finished, so none of them goes on into the next
    // member.
    const follows = followedBy(() => guideLogic.onQueryFinishedGuides(record), GUIDED_S);
    guideLogic.onQueryFinishedGuides(guides.ids().join('-'));
    pass(1000);
    for (const spy of spies) spy.mockRestore();
    Object.assign(commonLogic, { moxiuLev, huoyuePoint });
    Object.assign(moduleMgr, { featuresOf });
    Game.player.level = own;
    return facts({ follows });
  }];
  // Names every guide but one as finished, so just that one can still begin. With the guides 3, 5
  // and 7 the text for 5 is '3-7'; the second form further down adds it with a count, '3-7-5:1',
  // for a guide that may be shown more than once.
  const others = (id: number): string => guides.ids().filter((one) => Number(one) !== id).join('-');
  return [
    ...guides.rows().flatMap(({ id, task, tid, times = 1 }) => {
      // The guide may need one task that is complete and another that is in hand; those that it
      // names are reported so, and nothing else.
      const infos = [...(task ? [{ id: task, state: TaskState.complete, times: 1 }] : []), ...(tid ? [{ id: tid, state: TaskState.accepted }] : [])];
      return [told(`guide ${id}`, infos, others(id)), ...(times > 1 ? [told(`guide ${id}, shown before`, infos, `${others(id)}-${id}:1`)] : [])];
    }),
    ...Object.entries(daily).map(([who, far]) => told(`somebody ${who}`, [], guides.ids().join('-'), far)),
    told(
      'somebody with a main task',
      [{ id: tasks.rows().find(({ sort }) => sort === TaskSort.main)!.id, state: TaskState.accepted }],
      guides.ids().join('-'),
      daily['who was not active today'],
    ),
    told('somebody of level 95', [], guides.ids().join('-'), daily['who was not active today'], 95),
    told('somebody of level 96', [], guides.ids().join('-'), daily['who was not active today'], 96),
  ];
}

// ---- the main screen

/** The stage on a large screen, a low one and a phone. */
const SCREENS = [[1920, 1080], [1366, 768], [1559, 720]] as const;

/** Where each part of the main screen is looked for, and what stands there for good, while he fights a boss and else. */
function screenPlaces(): Member[] {
  const { targetLogic } = Logics;
  // Leaves out what is undefined or false, writes a true one as its bare name and rounds numbers:
  // a left of 10.4, a false and a wide that is true become 'left 10 wide'.
  const words = (one: object): string =>
    Object.entries(one)
      .flatMap(([name, value]) =>
        value === undefined || value === false ? [] : value === true ? name : `${name} ${typeof value === 'number' ? Math.round(value) : value}`,
      )
      .join(' ');
  const told = (name: string, ask: () => readonly object[]): Member => [name, () => {
    const { onMobile } = stage;
    const { scaleHeight, scaleWidth } = Game;
    const found: Facts = new Map();
    for (const [width, height] of SCREENS) {
      Object.assign(Game, { scaleWidth: width, scaleHeight: height });
      // Just the screen that is 720 high counts as a phone. This and the size of the stage are put
      // back after all three, since other parts reckon with them.
      stage.onMobile = height === 720;
      for (const isBoss of [false, true]) {
        const spy = vi.spyOn(targetLogic, 'boss', 'get').mockReturnValue(isBoss ? ({} as PlayerBase) : null);
        const places = ask().map(words).join(' | ');
        spy.mockRestore();
        const size = `${width}x${height}`;
        // Without a boss the places are kept in any case; with one they are told only if they
        // differ from those of the same size. So the turn without a boss has to come first.
        if (!isBoss || places !== found.get(size)) found.set(isBoss ? `${size}, before a boss` : size, places);
      }
    }
    Object.assign(Game, { scaleHeight, scaleWidth });
    stage.onMobile = onMobile;
    return found;
  }];
  return [
    ...Object.entries(screenParts).map(([name, { spots }]) => told(name, spots)),
    told('ground', standingGround),
    told('taken by the icons', takenSpace),
    told('the frame of a target', () => [targetFrame()]),
    told('words', () => [talkRoom(TALK)]),
    told('sizes', () => [{ bars: barsHeight(), 'icons in percent': 100 * iconScale() }]),
  ];
}

/** At whose button the window of a function comes and goes: where all buttons are on the screen, and where some are not. */
function flights(): Member[] {
  const { hotSpotManager } = Common;
  const rows = functionTable.rows();
  const names = new Map(rows.map(({ id, name }) => [id, name]));
  return rows.map(({ id, name }) => [`${id} ${name}`, () => {
    // An own manager takes the place of the shared one, so that just the buttons made here can be
    // found. The shared one is set back at the end, after the buttons are destroyed.
    const spots = (Common.hotSpotManager = new HotspotManager());
    const buttons = new Map(rows.map((row) => [row.id, new Sprite()]));
    for (const [fun, button] of buttons) {
      spots.registerHotspot(`distribute_open${fun}`, button);
      Game.uiSprite.addChild(button);
    }
    // Finds out to which of the buttons a window of this function would fly, by comparing the very
    // object that comes back with those made above.
    const at = (): string => {
      const target = flyTargetOf({ _flyfunID: id });
      const [fun] = [...buttons].find(([, button]) => button === target) ?? [];
      return fun === id ? 'its own' : `${names.get(fun!)}`;
    };
    const told: Record<string, string> = { flies: at() };
    // From here on the steps build on each other: its own button goes, then an icon is said to
    // gather it, then that icon goes as well. Changing the order would change what each line
    // means.
    buttons.get(id)!.removeSelf();
    told['flies, its own is hidden'] = at();
    const gathered = vi.spyOn(Logics.mainScreenLogic, 'getRegisterNotifyData').mockReturnValue({ owner: GameFunNumber.FULIHALL } as NotifyData);
    told['flies, an icon gathers it'] = at();
    buttons.get(GameFunNumber.FULIHALL)!.removeSelf();
    told['flies, that icon is hidden, too'] = at();
    gathered.mockRestore();
    for (const button of buttons.values()) button.destroy();
    Common.hotSpotManager = hotSpotManager;
    return facts(told);
  }]);
}

// ---- numbers that float

/** What floats up for each kind of number, where it stands a moment later, and how long it takes. */
function numbers(): Member[] {
  const { effectFont, mainScreenLogic } = Logics;
  comeTo(FIELD);
  return Object.entries(EEfectFontType).map(([name, kind]) => [
    name,
    () => {
      // None of a burst.
      pass(200);
      // The number is shown twice, as on a computer and as on a phone. For the phone just the
      // place is kept, because the rest is told by the first round.
      const told = [false, true].flatMap((onMobile) => {
        const shown: EffectFont[] = [];
        // Takes the number that would go to the main screen, puts it on the stage and keeps it, so
        // that it can be watched. The spy is removed as soon as the number is there; its movement
        // needs it no longer.
        const spy = vi.spyOn(mainScreenLogic, 'addEffectFont').mockImplementation((one) => void shown.push(Game.uiSprite.addChild(one as EffectFont)));
        stage.onMobile = onMobile;
        effectFont.show(1250, 600, 400, kind, 1);
        spy.mockRestore();
        const [number] = shown;
        const pictures = [number.skin, ...number.children.flatMap((one) => (one instanceof Image ? one.skin : []))].map((skin) =>
          skin.replace(/^.*\/|\.png$/g, ''),
        );
        pass(200, 20);
        const place = `${Math.round(number.x)}, ${Math.round(number.y)} x${number.scaleX.toFixed(2)}`;
        // Starts at 200, as so much has gone by before the place was read. Every turn adds 20
        // until the number has left its parent: gone after 30 turns, it took 800 ms. There is no
        // upper limit, so a number has to take itself away.
        let ms = 200;
        for (; number.parent; ms += 20) pass(20, 20);
        return onMobile ? [`on phones ${place}`] : [[number.value, ...pictures].filter(Boolean).join(' '), `${ms} ms`, place];
      });
      stage.onMobile = false;
      return facts({ shows: told });
    },
  ]);
}

/**
 * Kinds from 1 to 12 are tried, whether each of them shows something or not; one that shows
 * nothing gives no facts of its own.
 */
const MOST_HITS = 12;

/** What is seen of the special hits that the server tells of himself, of somebody else and of a monster. */
function specialHits(): Member[] {
  const { effectFontHanHua, mainScreenLogic } = Logics;
  const show = (userID: number, kind: number): string[] => {
    const told: string[] = [];
    // These two stand beside the spies of seenOf, which catch effects and numbers. Of the call for
    // a word just the fourth argument counts. What they catch comes first in the list, even if it
    // came later, since the result of seenOf is added after it has ended.
    const spies = [
      vi.spyOn(effectFontHanHua, 'show').mockImplementation((...[, , , word]) => void told.push(`word ${word}`)),
      vi.spyOn(mainScreenLogic, 'addEffectFontVir').mockImplementation((item, text) => void told.push(`${text} of ${item}`)),
    ];
    told.push(...seenOf(() => Game.commander.msgAction._onSpecialHurtShow(assign(new ActionAnswer(), { userID, param1: kind, param2: 12 }))));
    for (const spy of spies) spy.mockRestore();
    return told;
  };
  return listOf(MOST_HITS, (kind): Member => [`kind ${kind + 1}`, () => {
    comeTo(FIELD);
    meet(STRANGER);
    meetMonster(1, wolf);
    return facts({ 'on him': show(OWN, kind + 1), 'on a stranger': show(STRANGER, kind + 1), 'on a monster': show(1, kind + 1) });
  }]);
}
// ---- bosses, dungeons, events

/** Half a minute after noon. */
const FALLEN_UNTIL = 20_260_311_120_030;
/**
 * How many tries are left in the states in which there are some, and for how many seconds he stays
 * on the map of a boss.
 */
const [TRIES, STAYS_S] = [3, 70];

/** How each family stands: its best boss lives, has fallen a moment ago, or no tries are left. */
function bosses(): Member[] {
  return Object.entries(scripts).flatMap(([feature, { module: family }]): Member[] =>
    family instanceof BaseFightBossLogic ? [[feature, () => bossFacts(family)]] : [],
  );
}

function bossFacts(family: BaseFightBossLogic): Facts {
  const found: Facts = new Map();
  const { form } = family;
  const { tries } = form;
  // The last layer that is not locked for him, or the top one if all are; of that the first boss
  // is taken. Without a map for him there is nothing to tell, and the empty facts are passed over.
  const layer = [...family.layers.keys()].findLast((one) => !family.lockOf(one)) ?? family.top;
  const row = family.layers.get(layer)?.[0] ?? family.rows[0];
  if (!row?.refreshmap) return found;
  const usual: Facts = new Map();
  // The state without tries is told just for families that count them. Living comes first, as the
  // others are compared with it.
  for (const state of ['lives', 'has fallen', ...(tries ? ['no tries'] : [])]) {
    const returns = state === 'has fallen' ? FALLEN_UNTIL : 0;
    // Replaces the family's own count by a fixed one; where there was none it stays undefined. The
    // function that stood there is set back at the very end.
    form.tries = tries && (() => (state === 'no tries' ? 0 : TRIES));
    comeTo(FIELD);
    Logics.commonLogic.killBossTime = Object.fromEntries(family.rows.map(({ id }) => [id, returns]));
    // Asks the family to take over the changed times and tries, and half a second goes by for it,
    // before its line is read.
    family.dataChanged();
    pass(500);
    const says = `${family.line} ${returns ? family.awayFor(row) : ''}`.trim();
    const pressed = [...twice(() => family.enterMap(row.id)), ...followedBy(() => {}, 4)];
    comeTo(row.refreshmap);
    for (const [what, told] of facts({ says, pressed, there: reads().join(' · '), stays: followedBy(() => {}, STAYS_S) })) {
      // What the first state says is told if it is not empty, and it becomes the measure; later
      // states are told just where they differ from it. So 'has fallen, says' appears only if it
      // says something else than when the boss lives.
      if (told !== (usual.get(what) ?? '')) found.set(`${state}, ${what}`, told);
      if (!usual.has(what)) usual.set(what, told);
    }
    // The presses, the plate and the stone are told once, for the living boss; the remaining
    // states would repeat them.
    if (state !== 'lives') continue;
    comeTo(row.refreshmap);
    for (const [what, told] of presses()) found.set(what, told);
    // His number and his strength stand over him, and over his stone when he returns.
    const [type, stone] = [bossType(row.id), monstertype.rows().find(({ sort }) => sort === MonsterSort.tombstone)!.id];
    const boss = meetMonster(1, type);
    if (boss) found.set('his plate', lookOf(boss).get('plate')!);
    // Now this boss alone is marked as fallen, and the stone gets his type as its playerID, by
    // which the two belong together.
    Logics.commonLogic.killBossTime = { [row.id]: FALLEN_UNTIL };
    const grave = meetMonster(2, stone, { playerID: type });
    if (grave) found.set('his stone', lookOf(grave).get('plate')!);
  }
  form.tries = tries;
  return found;
}

/** A run of each type, won and lost, and a team for it. */
function dungeons(): Member[] {
  const { commonduplicateLogic, teamUpLogic } = Logics;
  return [...new Set(duplicates.rows().map(({ duplicateid }) => duplicateid))].map((type) => [`dungeon ${type}`, () => {
    const steps = duplicates.rows().filter(({ duplicateid }) => duplicateid === type);
    const [{ difficulty, id, mapid }] = steps;
    // The last step of the same difficulty as the first one; this is the one that has to be
    // finished for the run to be won.
    const last = steps.findLast((row) => row.difficulty === difficulty)!.id;
    comeTo(mapid);
    // The fields are worked out one after the other and make up a run: it begins, one falls, he
    // tries to leave, it is won. In the third the comma throws away what happens and keeps what he
    // reads afterwards.
    const run = {
      begins: happens(() => commonduplicateLogic.onStepInfo(id, 1, 0, 0, 0, 90), 500),
      reads: reads().join(' · '),
      'one has fallen': (happens(() => commonduplicateLogic.onStepInfo(id, 1, 1, 1, 1, 60), 500), reads().join(' · ')),
      leaves: [...happens(() => leaveStay()), ...agreed()],
      won: followedBy(() => commonduplicateLogic.onStepFinished(last, true, 0, 33, '960000010*5'), 45),
    };
    // Comes to the map again and begins a new run, once for the presses and once for the loss,
    // since a run that is won or left cannot be lost any more.
    comeTo(mapid);
    commonduplicateLogic.onStepInfo(id, 1, 0, 0, 0, 90);
    const pressed = presses();
    comeTo(mapid);
    commonduplicateLogic.onStepInfo(id, 1, 0, 0, 0, 90);
    const lost = followedBy(() => commonduplicateLogic.onDuplicateFail(id), 45);
    comeTo(FIELD);
    const teamType = teamFor(type, difficulty);
    const members = [STRANGER, OWN].map((one) => ({ id: one, status: 0, name: 'Lan', level: 80, prof: 11 }));
    const team: TeamUpInfo = { captainId: STRANGER, teamType, places: 3, memberInfos: members };
    // An empty team is reported first, and again at the end. So joining is a change from no team
    // to one, and the next dungeon starts without it.
    teamUpLogic.onQueryTeamUpInfo({ ...team, memberInfos: [] });
    const found = facts({
      ...run, lost,
      'is invited': happens(() => teamUpLogic.onInviteMember(`${STRANGER}|Lan|80|${teamType}`)),
      'joins a team': happens(() => teamUpLogic.onQueryTeamUpInfo(team)),
      'looks at his team': happens(() => teamUpLogic.openTeam()),
    });
    teamUpLogic.onQueryTeamUpInfo({ ...team, memberInfos: [] });
    for (const [what, told] of pressed) found.set(what, told);
    // The type's own number would make each line different. Replaced by a word, equal answers of
    // several dungeons can be counted as usual. Overwriting the value of a known key while walking
    // through the map is allowed and adds no turn.
    for (const [what, told] of found) found.set(what, told.replace(/(DUPLICATE \d) \d+/g, '$1 type'));
    return found;
  }]);
}

/** How far each event may be: who may go there then, what he reads there, and how it ends. */
function events(): Member[] {
  // Looks through the values that each feature's module keeps and takes those that are events, so
  // a feature with two of them would give two members.
  return Object.entries(scripts).flatMap(([feature, { module }]) =>
    Object.values(module).flatMap((event): Member[] => (event instanceof EventMap ? [[feature, () => eventFacts(event)]] : [])),
  );
}

function eventFacts(event: EventMap): Facts {
  const found: Facts = new Map();
  const { maps: place, rankings = {} } = event.form;
  // The place is either a number of its own or the name of a kind of map, whose first entry may be
  // a number or a span. Flattening the list makes the first number come out in all of these cases.
  const [map] = [typeof place === 'number' ? place : mapKinds[place].maps[0]].flat() as number[];
  // A state other than 0 ends in ten minutes by the server's clock. State 0 has no end, so 0 is
  // handed over for it.
  const stand = (state: number): void => event.setState(state, state && Common.timMgr.serverTime + 600_000);
  comeTo(FIELD);
  for (const state of [0, 1, 2, 3, 4, 5]) {
    stand(state);
    found.set(`state ${state}, pressed`, twice(() => event.enter()).join(', '));
  }
  stand(0);
  comeTo(map);
  // Sends the places 1, 3 and 6 to each ranking, with points that tell them apart: 999, 997 and
  // 994 for the first ranking, 1999, 1997 and 1994 for the second.
  for (const [i, ranking] of Object.values(rankings).entries())
    for (const rank of [1, 3, 6]) Common.evtMgr.dispatch(ranking, `Lan ${rank}`, 1000 * (i + 1) - rank, rank, STRANGER + rank);
  for (const state of [1, 2, 3]) {
    stand(state);
    event.setPoints(150 * state, 0);
    pass(300);
    found.set(`state ${state}, there`, reads().join(' · '));
    // The buttons are pressed in state 2 alone; what he reads is kept for all three. The points
    // grow with the state, 150, 300 and 450, so one sees which news a text goes back to.
    if (state === 2) for (const [what, told] of presses()) found.set(what, told);
  }
  found.set('ends', followedBy(() => event.finish('Hạng 3', [{ item: 960_000_010, num: 5 }]), 20).join(', '));
  // Sets the state and the points back, as the event lives on in its module after this member.
  stand(0);
  event.setPoints(0, 0);
  return found;
}

// ---- help for members of the guild

function help(): Member[] {
  return [['help', () => {
    comeTo(FIELD);
    const { commonLogic, teamLogic } = Logics;
    const found: Facts = new Map();
    // Does something, lets 100 ms go by and notes under the given words what came of it. The steps
    // of this member run in one scene and build on each other, so their order must stay.
    const tell = (what: string, act: () => void): void => void found.set(what, happens(act, 100).join(', '));
    const call: SeekHelp = { captainId: STRANGER, teamId: 9, teamType: 0, name: 'Lan', sex: 2, mapId: 31_001, count: 2 };
    Object.assign(commonLogic, { xianmengMember: { [STRANGER]: {} } });
    const join = (): void => teamLogic.onToHelpTeam(STRANGER, call.mapId);
    teamLogic.onHelpList([]);
    teamLogic.helpTimes = 3;
    tell('goes there, nobody has called', join);
    // A copy is handed over each time, here and below. If the logic writes into the call it was
    // given, the one kept here stays as it was for the next step.
    tell('a guildmate calls', () => teamLogic.onAddHelp({ ...call }));
    tell('goes there', join);
    teamLogic.helpTimes = 0;
    tell('goes there too often', join);
    teamLogic.helpTimes = 3;
    // For every answer the server may give, the call is put up afresh, the answer comes, and then
    // he tries to go again. The word after the underscore names it in the facts.
    for (const [name, result] of Object.entries(JOINSEEKHELPRESULT)) {
      const answer = name.split('_')[1];
      teamLogic.onHelpList([{ ...call }]);
      tell(`the answer is ${answer}`, () => teamLogic.onJoinHelp(STRANGER, result));
      tell(`the answer was ${answer}, goes there`, join);
      teamLogic.teamPower = 0;
    }
    // The call and the success are repeated here, because the loop ends with whichever answer
    // stands last, and the fall of the boss is to be told to somebody who has really joined.
    teamLogic.onHelpList([{ ...call }]);
    teamLogic.onJoinHelp(STRANGER, JOINSEEKHELPRESULT.JOINSEEKHELPRESULT_Sucess);
    tell('the boss has fallen', () => teamLogic.onHelpWon(STRANGER));
    for (const map of [CITY, FIELD, call.mapId]) {
      comeTo(map);
      tell(`calls on ${map}`, () => teamLogic.seekHelp());
    }
    return found;
  }]];
}

/** The ground and the figures on it. */
const isDrawn = /\.(_mapScene|mapAsset|transports|node)\./;

/** Something else is put wherever the game and its features keep a value: what of it is gone once he has come to another map. */
function forgotten(): Member[] {
  // The first two dungeons of the table; the second serves as the next floor of the first.
  const [first, second] = mapTable.rows().flatMap(({ id }) => (Logics.mapLogic.isDuplicate(id) ? id : []));
  const ways = [['another field', FIELD, CITY], ['a dungeon', FIELD, first], ['its next floor', first, second], ['out of it', first, FIELD]] as const;
  const known = new Map<string, string[]>();
  for (const [way, from, to] of ways) {
    comeTo(from);
    // Values are planted before he moves, and the function that comes back tells the paths at
    // which they are gone. Each way needs its own planting, since the one before has used up its
    // values.
    const gone = plant(scripts);
    happens(() => enter(to));
    for (const path of gone()) if (!isDrawn.test(path)) known.set(path, [...(known.get(path) ?? []), way]);
  }
  const owners = new Map<string, Record<string, string>>();
  for (const [path, on] of [...known].sort()) {
    const [owner] = path.split('.');
    // Makes the entry for an owner, the first piece of the path, when it is first needed. Setting
    // a key gives back the map itself, hence the second look into it.
    const own = owners.get(owner) ?? owners.set(owner, {}).get(owner)!;
    // A path that is gone on all four ways is said to be so in three words, otherwise the ways are
    // named. Paths with the same ways are then joined in one fact, which keeps the list short.
    const where = on.length === ways.length ? 'on every map' : on.join(', ');
    own[where] = own[where] ? `${own[where]}, ${path}` : path;
  }
  // Unlike in the other parts, the walking is already over when the members are made, because a
  // path is sorted under its owner only after all the ways are known. The members just hand out
  // what was found.
  return [...owners].map(([owner, told]) => [owner, () => facts(told)]);
}

/**
 * The titles are both the headings and what the parameter of tellWorld is compared with, so a
 * changed title changes what a selection finds. The parts run in this order in the same game. Each
 * value is a function and not a list, so no member is made for a part that is not asked for.
 */
const parts: Readonly<Record<string, () => Member[]>> = {
  'What maps are': kindsOfMaps,
  'What happens on each kind of map': maps,
  Ways: ways,
  'Whom he fights by himself: by how many nodes before him, and where he stands then': waysToFight,
  'Who strikes him': strikers,
  'Left to fight where he stands': hangsOut,
  'What somebody looks like, by the numbers that are told of him': looks,
  'What plates tell of people': plates,
  Monsters: monsters,
  'Numbers over bosses': numbered,
  'The frame of a boss': frames,
  Statuses: statuses,
  'What breaks off what he does': breaks,
  'When he has fallen': fallen,
  'What is seen of skills': skillsSeen,
  'What charges by itself': () => [charges()],
  'Summoned companions': companionsRoused,
  'What a press on a skill does': skillsPressed,
  'What keys do': keyPresses,
  'Whom he may hide': hiding,
  'What the server tells of others': toldOfOthers,
  'Who stands around him': around,
  'The small map': smallMaps,
  'What lies on the ground': spoils,
  'Tasks, step by step': taskSteps,
  'People of the city': people,
  'What is gathered': plants,
  'Monsters that only he sees': ownMonsters,
  'When a main task is handed in': storyEnds,
  'Moments of the story': moments,
  'Left alone with a task': leftAlone,
  'What the guide points at': guiding,
  'Where parts of the main screen stand': screenPlaces,
  'Whose button a window flies to': flights,
  'Numbers that float': numbers,
  'Special hits': specialHits,
  'Families of bosses': bosses,
  Dungeons: dungeons,
  'Events on maps': events,
  'Help for the guild': help,
  'Where ways lead': waysInTables,
  // Last: some of it stays with those who keep it.
  'What is forgotten on another map': forgotten,
};
