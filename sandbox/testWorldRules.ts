import { vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Actor } from '#game/actors/Actor';
import { buffs, monstertype } from '#game/actors/actorTables';
import type { MoveActor } from '#game/actors/MoveActor';
import { ActorName } from '#game/actors/names/ActorName';
import { PlateDigits } from '#game/actors/names/PlateDigits';
import { PlateImage } from '#game/actors/names/PlateImage';
import { PlateText } from '#game/actors/names/PlateText';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { describe, lineOf } from '#game/buff/statusLine';
import { Common } from '#game/Common';
import { skills } from '#game/data/skills';
import { duplicates, teamFor } from '#game/dungeon/dungeonTables';
import { EventMap } from '#game/eventmap/EventMap';
import { FightTarget } from '#game/fight/FightTarget';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { mapQuestions } from '#game/map/MapKinds';
import { mapKinds } from '#game/map/mapKindTable';
import { mapTable } from '#game/map/mapTables';
import { leaveStay } from '#game/map/stay';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { JOINSEEKHELPRESULT } from '#game/net/commands/teamActs';
import type { SeekHelp, TeamUpInfo } from '#game/net/FeatureRecords';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { TaskAction } from '#game/net/TaskAction';
import { TaskInfo } from '#game/net/TaskInfo';
import { TaskAct } from '#game/net/TaskRecords';
import { StatusType } from '#game/status/StatusType';
import { planOf } from '#game/task/planOf';
import { FAR_AWAY, type TaskRow, tasks, TaskState } from '#game/task/taskTables';
import { TaskUtils } from '#game/task/TaskUtils';
import {
  agreed, carry, CITY, comeTo, drop, enter, FIELD, followedBy, game, GUILD, happens, HERE, meet, meetMonster, OWN, quietly, reads, scripts,
} from './testInWorld';
import { answersOf } from './testKnown';
import { sumOf } from './testRules';

/*
 * What the world does with what happens in it: each part puts the same few things before maps, people, tasks and the like, and tells what comes of it.
 */

type Facts = Map<string, string>;

/** Of each question what most of them say, then who says something else. What the game answers by itself is told of the others alone. */
function unlike(all: ReadonlyMap<string, Facts>): string[] {
  const questions = new Set([...all.values()].flatMap((facts) => [...facts.keys()]));
  const usual = new Map([...questions].map((question) => {
    const counts = new Map<string, number>();
    for (const facts of all.values()) counts.set(facts.get(question) ?? '', (counts.get(facts.get(question) ?? '') ?? 0) + 1);
    return [question, [...counts].reduce((most, one) => (one[1] > most[1] ? one : most))[0]] as const;
  }));
  const isAnswer = (question: string): boolean => question.includes('.');
  const lines = [...usual].flatMap(([question, told]) => (told && !isAnswer(question) ? [`usually · ${question}: ${told}`] : []));
  for (const [who, facts] of all) {
    const own = [...questions].filter((question) => (facts.get(question) ?? '') !== usual.get(question));
    lines.push(...own.filter((one) => !isAnswer(one)).map((question) => `${who} · ${question}: ${facts.get(question) || 'nothing'}`));
    const answered = own.filter(isAnswer).map((question) => `${question} ${facts.get(question) ?? 'nothing'}`);
    if (answered.length) lines.push(`${who} · answers: ${answered.join(', ')}`);
  }
  return lines;
}

const MOMENT = 1e9;
/** Each time that it is asked counts. */
const counting = /\.isWorthIt\b/;

/** What the game's logics answer by themselves: all of them, or those whose own words name something. */
function answers(naming = ''): Facts {
  const found: Facts = new Map();
  for (const [name, logic] of Object.entries(Logics))
    if (logic instanceof LogicBase && !(logic instanceof ModuleBase) && String(logic.constructor).includes(naming)) answersOf(logic, name, found, 0);
  for (const [name, told] of found)
    if (counting.test(name)) found.delete(name);
    else if (Math.abs(Number(told)) > MOMENT) found.set(name, 'then');
  return found;
}

/** What he reads that has not stood there before. */
const news = (known: ReadonlySet<string>): string => reads().filter((text) => !known.has(text)).join(' · ');

// ---- who may attack whom

const [STRANGER, GUILDMATE, TEAMMATE, SINNER] = [51, 52, 53, 54].map((id) => 100_000_000 + id);
const others: Readonly<Record<number, [name: string, told: Partial<MsgPlayerInfo>]>> = {
  [STRANGER]: ['a stranger', {}], [GUILDMATE]: ['a guildmate', { idgang: GUILD }], [TEAMMATE]: ['a teammate', {}], [SINNER]: ['a sinner', { pkValue: 500 }],
};
const MODES = [1, 2, 3, 4, 5];

/** Whether he may attack somebody now, or why not. */
function attack(who: PlayerBase | undefined): string {
  let may = false;
  const [why = 'no'] = happens(() => { may = Logics.fightersLogic.checkFighter(who, true); });
  return may ? 'yes' : why;
}

/** By the mode in which he stands; a mode that is not named is like the one before. */
function attacks(): Facts {
  Object.assign(Logics.commonLogic, { myTroopInfoMap: { [TEAMMATE]: {} } });
  return new Map(Object.entries(others).map(([id, [name, told]]) => {
    const who = meet(Number(id), told);
    const byMode = MODES.map((mode) => {
      Game.player.pkMode = mode;
      return attack(who);
    });
    Game.player.pkMode = 1;
    return [`attacks ${name}`, byMode.map((answer, i) => (answer === byMode[i - 1] ? '' : `${MODES[i]} ${answer}`)).filter(Boolean).join(', ')];
  }));
}

// ---- fights by himself

const [BASIC, FIGHT_MS] = [101, 10_000];
/** How far from him monsters stand, in nodes; the third behind him. */
const DISTANCES = [16, 4, -10, 19, 22];
/** A plain monster, which attacks nobody. */
let wolf = 0;
let struck: number[] = [];

/** He knows one blow, and each fells somebody. */
export function learn(): void {
  wolf = monstertype.rows().find(({ sort, flag }) => sort === 1 && !flag)!.id;
  const row = skills.rows().find(({ type }) => type === BASIC)!;
  Object.assign(Logics.skillLogic.skillsLearned, { [BASIC]: { type: BASIC, level: 1, oskill: row } });
  vi.spyOn(Logics.magicLogic, 'useMagic').mockImplementation((_by, _id, target) => {
    if (!target) return;
    struck.push(target.id);
    game.story.onActorOut(target.id);
  });
}

/** Whom he strikes, one after the other, and where he stands in the end. */
function fights(begin = (): void => Logics.autoFightLogic.star(), ms = FIGHT_MS): string {
  struck = [];
  DISTANCES.forEach((far, i) => meetMonster(i + 1, wolf, { nodeX: HERE.column + far }));
  begin();
  pass(ms, 200);
  const { autoFightLogic } = Logics;
  const end = `${autoFightLogic.autoFighting ? 'waits' : 'is at ease'} at ${game.node[0] - HERE.column}`;
  autoFightLogic.stop();
  game.role.stopMoving();
  return `${struck.map((id) => DISTANCES[id - 1] ?? others[id][0]).join(', ') || 'nobody'}, then ${end}`;
}

/** What the player may have chosen for it, one after the other; and how it begins. */
export function fightsTold(): string[] {
  comeTo(FIELD);
  const { autoFightLogic, hookLogic: { hookSet } } = Logics;
  const usual = fights();
  const lines = [`usually: ${usual}`];
  for (const [name, before] of Object.entries(hookSet))
    for (const value of typeof before === 'number' ? [0, 1, 5, 99] : typeof before === 'boolean' ? [!before] : []) {
      enter(FIELD);
      Object.assign(hookSet, { [name]: value });
      const told = fights();
      if (told !== usual) lines.push(`${name} ${value}: ${told}`);
      Object.assign(hookSet, { [name]: before });
    }
  const ways: Record<string, () => void> = {
    'against another kind': () => autoFightLogic.star(wolf + 1),
    'against the chosen one': () => autoFightLogic.star(FightTarget.selected),
    'has come to them': () => autoFightLogic.meet(wolf),
    'is struck': () => autoFightLogic.strikeBack(2),
    'is struck by a stranger': () => {
      meet(STRANGER);
      autoFightLogic.strikeBack(STRANGER);
    },
    'is switched off, then struck': () => {
      autoFightLogic.star();
      autoFightLogic.switchByHand();
      autoFightLogic.strikeBack(2);
    },
    'fights by hand, is struck': () => {
      autoFightLogic.autoFight = false;
      autoFightLogic.strikeBack(2);
    },
    'walks away by hand': () => {
      autoFightLogic.star();
      game.click(HERE.column + 12, HERE.row);
    },
  };
  for (const [name, begin] of Object.entries(ways)) {
    enter(FIELD);
    lines.push(`${name}: ${fights(begin, 2 * FIGHT_MS)}`);
    Object.assign(autoFightLogic, { autoFight: true, strikesBack: true });
  }
  return lines;
}

// ---- maps

/** The numbers of all maps, by what they are and by what follows from being there. */
export function kindsTold(): string[] {
  const { mapLogic } = Logics;
  const edges = Object.values(mapKinds).flatMap(({ maps }) => maps.flatMap((span) => span));
  const ids = [...new Set([...edges, ...edges.map((id) => id + 1), ...mapTable.ids().map(Number)])].sort((a, b) => a - b);
  return mapQuestions.map((question) => {
    const spans: number[][] = [];
    for (const [i, id] of ids.entries()) {
      if (!mapLogic[question](id)) continue;
      if (i && mapLogic[question](ids[i - 1])) spans.at(-1)![1] = id;
      else spans.push([id]);
    }
    return `${question} ${spans.map((span) => span.join('-')).join(' ')}`;
  });
}

/** What he reads who falls there. */
function falls(): string {
  const known = new Set(reads());
  carry(OWN, StatusType.dead);
  Logics.battleLogic.onKilled('Sói|||1');
  pass(100);
  const told = news(known);
  drop(OWN, StatusType.dead);
  pass(100);
  return told;
}

/** One map of each kind. */
export function mapsTold(): string[] {
  const { mapLogic } = Logics;
  const byKinds = new Map<string, number>();
  for (const { id } of mapTable.rows()) {
    const kinds = mapQuestions.filter((question) => mapLogic[question](id)).join(' ');
    if (!byKinds.has(kinds)) byKinds.set(kinds, id);
  }
  const all = new Map<string, Facts>();
  for (const [kinds, map] of byKinds) {
    let flight: string[] = [];
    const comes = comeTo(map, () => { flight = happens(() => mapLogic.requestTransfer(map, HERE.column, HERE.row)); });
    const facts: Facts = new Map([
      ['flies there', flight.join(', ').replace(String(map), 'there')], ['comes', comes.join(', ')], ['reads', reads().join(' · ')], ...attacks(), ...answers(),
    ]);
    for (const [name, told] of facts) if (told === String(map)) facts.delete(name);
    facts.set('leaves', [...happens(() => mapLogic.requestTransfer(CITY, HERE.column, HERE.row)), ...agreed()].join(', '));
    facts.set('falls', falls()).set('fights', fights());
    all.set(`${kinds.split(' ')[0] || 'field'} ${map}`, facts);
  }
  return unlike(all);
}

// ---- people and monsters

/** His plate, what goes with him, and his own figure. */
function lookOf(actor: MoveActor): Facts {
  pass(50);
  const plate = actor.actor2dName;
  const parts = (plate instanceof ActorName ? plate.parts : []).flatMap((part) => {
    if (!part.visible) return [];
    if (part instanceof PlateText) return part.text ? [`${part.text} ${part.color}`] : [];
    return part instanceof PlateDigits ? [part.value] : part instanceof PlateImage && part.hasTexture ? [`${part.texture}${part.index || ''}`] : [];
  });
  const company = Object.values(actor).flatMap((one) => (one instanceof Actor && one.mesh.parent ? [`${one.constructor.name} ${one.resourceId}`] : []));
  const figure = actor.visible ? `${actor.getResourceId}${actor.scale === 1 ? '' : ` x${+actor.scale.toFixed(2)}`}` : 'hidden';
  return new Map([['plate', parts.join(' · ')], ['with him', company.join(', ')], ['figure', figure]]);
}

const AMOUNTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 15, 20, 30, 50, 100, 101, 102, 200, 201, 300, 301, 400, 500, 1000, 1101, 2000, 10_000];
const isPlace = /^(id|type|prof|direction|key|sort|life|maxLife|level)$|[nN]ode/;
const MOST_TOLD = 8;
const inALine = (told: readonly string[]): string =>
  told.length > MOST_TOLD ? `${told.slice(0, MOST_TOLD).join(' | ')} … ${told.length} in all, ${sumOf(told)}` : told.join(' | ');

/** Each number that is told of somebody grows alone: what he looks like from where on. */
export function looksTold(): string[] {
  comeTo(FIELD);
  const numbers = Object.entries(MsgPlayerInfo.instance).flatMap(([name, value]) => (typeof value === 'number' && !isPlace.test(name) ? [name] : []));
  // His weapon comes a moment later.
  lookOf(meet(STRANGER)!);
  const usual = lookOf(meet(STRANGER)!);
  return numbers.flatMap((name) => {
    const turns = new Map<string, string[]>();
    const last = new Map(usual);
    for (const amount of AMOUNTS)
      for (const [what, told] of lookOf(meet(STRANGER, { [name]: amount })!)) {
        if (told !== last.get(what)) turns.set(what, [...(turns.get(what) ?? []), `${amount} ${told || 'nothing'}`]);
        last.set(what, told);
      }
    lookOf(meet(STRANGER, { [name]: 0 })!);
    return [...turns].map(([what, told]) => `${name} · ${what}: ${inALine(told)}`);
  });
}

/** One of each sort: what it looks like, and what a press on it does. */
export function monstersTold(): string[] {
  comeTo(FIELD);
  const { autoFightLogic, battleLogic } = Logics;
  const all = new Map<string, Facts>();
  for (const sort of new Set(monstertype.rows().map((row) => row.sort).sort((a, b) => a - b))) {
    const actor = meetMonster(1, monstertype.rows().find((row) => row.sort === sort)!.id, { life: 45, level: 7 });
    if (!actor) continue;
    const known = new Set(reads());
    const facts = lookOf(actor).set('is', actor.constructor.name);
    if (actor instanceof NpcMonster) facts.set('attacked', attack(actor));
    facts.set('pressed', happens(() => game.story.onActorClick(actor), 100).join(', ')).set('reads', news(known));
    battleLogic.clearTargetEnemy();
    autoFightLogic.stop();
    game.role.stopMoving();
    game.story.onActorOut(1);
    all.set(`monsters of sort ${sort}`, facts);
  }
  return unlike(all);
}

const [LIFE, MOST_STATUS, SHARES] = [1_000_000, 1000, [1, 0.91, 0.9, 0.1, 0.02, 0]];

/** What the frame of a boss says while he loses his life, whatever he carries, and whose he is. */
export function frameTold(): string[] {
  comeTo(FIELD);
  const { battleLogic, targetLogic } = Logics;
  const known = new Set(reads());
  battleLogic.setTargetEnemy(meetMonster(1, monstertype.rows().find(({ showtube }) => showtube)!.id, { life: LIFE, maxLife: LIFE, level: 90 }));
  const lines = SHARES.map((share) => {
    game.story.updateActorLife(1, 1, LIFE * share);
    pass(2000, 100);
    return `a boss with ${100 * share}% of his life: ${news(known)}`;
  });
  for (let type = 1; type < MOST_STATUS; type++) {
    const before = news(known);
    carry(1, type, 250_000, 500_000);
    if (news(known) !== before) lines.push(`a boss with status ${type}: ${news(known)}`);
    drop(1, type);
  }
  for (const [id, [name, told]] of Object.entries(others)) {
    meet(Number(id), told);
    Object.assign(targetLogic, { extraIdMap: { 1: Number(id) }, extraNameMap: { 1: name } });
    Common.evtMgr.dispatch(ModuleEvent.pkModeChange, 1);
    lines.push(`a boss of somebody: ${news(known)}`);
  }
  battleLogic.clearTargetEnemy();
  return lines;
}

/** What each status does to him who has it, and to somebody else. */
export function statusesTold(): string[] {
  comeTo(FIELD);
  const { mapLogic, statusLogic } = Logics;
  const all = new Map<string, Facts>();
  Game.player.pkMode = 2;
  for (const type of [...new Set([...buffs.ids().map(Number), ...Object.values(StatusType)])].sort((a, b) => a - b)) {
    const facts: Facts = new Map([['gets it', happens(() => carry(OWN, type, 25, 2), 50).join(', ')], ...answers('statusLogic')]);
    facts.set('flies', mapLogic.flyRefusal() ?? 'yes');
    const cell = statusLogic.getStatus(OWN, type);
    if (cell) facts.set('tells', describe(lineOf(cell)));
    for (const [name, told] of lookOf(game.role)) facts.set(`own ${name}`, told);
    facts.set('loses it', happens(() => drop(OWN, type), 50).join(', '));
    const other = meet(STRANGER)!;
    carry(STRANGER, type, 25, 2);
    facts.set('attacked', attack(other));
    for (const [name, told] of lookOf(other)) facts.set(name, told);
    drop(STRANGER, type);
    game.story.onActorOut(STRANGER);
    all.set(`status ${type}`, facts);
  }
  Game.player.pkMode = 1;
  return unlike(all);
}

// ---- tasks

/** One for each way in which tasks differ. */
function kindsOfTasks(): TaskRow[] {
  const found = new Map<string, TaskRow>();
  for (const row of tasks.rows()) {
    const { autofly, find, finishlink, finishnpc, linknpc, monster2, sort, startnpc, type } = row;
    const kind = [type, sort, startnpc === FAR_AWAY, finishnpc === FAR_AWAY, ...[linknpc, autofly, find, monster2, finishlink].map(Boolean)].join();
    if (!found.has(kind)) found.set(kind, row);
  }
  return [...found.values()];
}

const plain = (text: string): string => text.replace(/<[^>]+>|\|$/g, '').trim();
const words = (step: object): string => Object.values(step).map((value) => (typeof value === 'object' ? words(value as object) : String(value))).join(' ');

/** What each step of a task says and asks for, and what he does when it is pressed. */
export function tasksTold(): string[] {
  const { autoFightLogic, driverLogic, taskLogic } = Logics;
  return kindsOfTasks().flatMap((row) => {
    const { amount1 = 1, amount2: progress2, amount3: progress3, id } = row;
    const steps: Record<string, Partial<TaskInfo> | undefined> = {
      offered: undefined,
      accepted: { state: TaskState.accepted },
      'nearly done': { state: TaskState.accepted, progress1: amount1 - 1, progress2, progress3 },
      done: { state: TaskState.finishable, progress1: amount1, progress2, progress3 },
      'handed in': { state: TaskState.complete, times: 1 },
    };
    quietly(() => taskLogic.onTaskAction(new TaskAction({ id: TaskAct.all })));
    return Object.entries(steps).map(([step, told]) => {
      comeTo(FIELD);
      const update = new TaskAction({ id: TaskAct.update, infos: told && [new TaskInfo({ id, ...told })] });
      const follows = told ? happens(() => taskLogic.onTaskAction(update), 700) : [];
      const info = taskLogic.progressOf(id);
      const plan = planOf(row, info).map(words).join(', ');
      const pressed = happens(() => taskLogic.autoTask(id), 2500);
      driverLogic.take('hand');
      autoFightLogic.stop();
      return `task ${id} · ${step}: ${plain(TaskUtils.getTaskString(row, info))} [${plan}], then ${follows.join(', ') || 'nothing'}, pressed ${pressed.join(', ') || 'nothing'}`;
    });
  });
}

// ---- bosses, dungeons, events

/** Half a minute after noon. */
const FALLEN_UNTIL = 20_260_311_120_030;
const [TRIES, STAYS_S] = [3, 70];

/** How each family stands: its best boss lives, has fallen a moment ago, or no tries are left. */
export function bossesTold(): string[] {
  const lines: string[] = [];
  for (const [feature, { module: family }] of Object.entries(scripts)) {
    if (!(family instanceof BaseFightBossLogic)) continue;
    const { form } = family;
    const { tries } = form;
    const layer = [...family.layers.keys()].findLast((one) => !family.lockOf(one)) ?? family.top;
    const row = family.layers.get(layer)?.[0] ?? family.rows[0];
    if (!row?.refreshmap) continue;
    const usual = new Map<string, string>();
    for (const state of ['lives', 'has fallen', ...(tries ? ['no tries'] : [])]) {
      const returns = state === 'has fallen' ? FALLEN_UNTIL : 0;
      form.tries = tries && (() => (state === 'no tries' ? 0 : TRIES));
      comeTo(FIELD);
      Logics.commonLogic.killBossTime = Object.fromEntries(family.rows.map(({ id }) => [id, returns]));
      family.dataChanged();
      pass(500);
      const told: Facts = new Map([['says', `${family.line} ${returns ? family.awayFor(row) : ''}`]]);
      told.set('pressed', followedBy(() => family.enterMap(row.id), 4).join(', '));
      comeTo(row.refreshmap);
      told.set('there', reads().join(' · ')).set('stays', followedBy(() => {}, STAYS_S).join(', '));
      for (const [what, now] of told) {
        if (now.trim() !== (usual.get(what) ?? '')) lines.push(`${feature} · ${state}, ${what}: ${now.trim() || 'nothing'}`);
        if (!usual.has(what)) usual.set(what, now.trim());
      }
    }
    form.tries = tries;
  }
  return lines;
}

/** A run of each type, won and lost, and a team for it. */
export function dungeonsTold(): string[] {
  const { commonduplicateLogic, teamUpLogic } = Logics;
  const all = new Map<string, Facts>();
  for (const type of new Set(duplicates.rows().map(({ duplicateid }) => duplicateid))) {
    const steps = duplicates.rows().filter(({ duplicateid }) => duplicateid === type);
    const [{ difficulty, id, mapid }] = steps;
    const last = steps.findLast((row) => row.difficulty === difficulty)!.id;
    const facts: Facts = new Map();
    const note = (what: string, told: readonly string[]): void => void facts.set(what, told.join(', ').replace(/DUPLICATE (\d) \d+/g, 'DUPLICATE $1 type'));
    comeTo(mapid);
    note('begins', happens(() => commonduplicateLogic.onStepInfo(id, 1, 0, 0, 0, 90), 500));
    note('reads', reads());
    commonduplicateLogic.onStepInfo(id, 1, 1, 1, 1, 60);
    pass(500);
    note('one has fallen', reads());
    note('leaves', [...happens(() => leaveStay()), ...agreed()]);
    note('won', followedBy(() => commonduplicateLogic.onStepFinished(last, true, 0, 33, '960000010*5'), 45));
    comeTo(mapid);
    commonduplicateLogic.onStepInfo(id, 1, 0, 0, 0, 90);
    note('lost', followedBy(() => commonduplicateLogic.onDuplicateFail(id), 45));
    comeTo(FIELD);
    const teamType = teamFor(type, difficulty);
    const members = [STRANGER, OWN].map((one) => ({ id: one, status: 0, name: 'Lan', level: 80, prof: 11 }));
    const team = (captainId: number): TeamUpInfo => ({ captainId, teamType, places: 3, memberInfos: members });
    note('is invited', happens(() => teamUpLogic.onInviteMember(`${STRANGER}|Lan|80|${teamType}`)));
    note('joins a team', happens(() => teamUpLogic.onQueryTeamUpInfo(team(STRANGER))));
    note('looks at his team', happens(() => teamUpLogic.openTeam()));
    teamUpLogic.onQueryTeamUpInfo({ ...team(STRANGER), memberInfos: [] });
    all.set(`dungeon ${type}`, facts);
  }
  return unlike(all);
}

const EVENT_STATES = [0, 1, 2, 3, 4, 5];

/** How far each event may be: who may go there then, what he reads there, and how it ends. */
export function eventsTold(): string[] {
  const lines: string[] = [];
  for (const [name, { module }] of Object.entries(scripts))
    for (const event of Object.values(module)) {
      if (!(event instanceof EventMap)) continue;
      const { maps, rankings = {} } = event.form;
      const [map] = [typeof maps === 'number' ? maps : mapKinds[maps].maps[0]].flat() as number[];
      const tell = (what: string, told: readonly string[]): void => void lines.push(`${name} · ${what}: ${told.join(' · ')}`);
      const stand = (state: number): void => event.setState(state, Common.timMgr.serverTime + 600_000);
      comeTo(FIELD);
      for (const state of EVENT_STATES) {
        stand(state);
        tell(`state ${state}, pressed`, happens(() => event.enter()));
      }
      comeTo(map);
      for (const [i, ranking] of Object.values(rankings).entries())
        for (const place of [1, 3, 6]) Common.evtMgr.dispatch(ranking, `Lan ${place}`, 1000 * (i + 1) - place, place, STRANGER + place);
      for (const state of [1, 2, 3]) {
        stand(state);
        event.setPoints(150 * state, 0);
        pass(300);
        tell(`state ${state}, there`, reads());
      }
      tell('ends', followedBy(() => event.finish('Hạng 3', [{ item: 960_000_010, num: 5 }]), 20));
    }
  return lines;
}

// ---- help for members of the guild

export function helpTold(): string[] {
  comeTo(FIELD);
  const { commonLogic, teamLogic } = Logics;
  const lines: string[] = [];
  const tell = (what: string, act: () => void): void => void lines.push(`${what}: ${happens(act, 100).join(', ') || 'nothing'}`);
  const call: SeekHelp = { captainId: STRANGER, teamId: 9, teamType: 0, name: 'Lan', sex: 2, mapId: 31_001, count: 2 };
  Object.assign(commonLogic, { xianmengMember: { [STRANGER]: {} } });
  const join = (): void => teamLogic.onToHelpTeam(STRANGER, call.mapId);
  teamLogic.helpTimes = 3;
  tell('he goes to help where nobody has called', join);
  tell('a guildmate calls', () => teamLogic.onAddHelp({ ...call }));
  tell('he goes to help', join);
  teamLogic.helpTimes = 0;
  tell('he goes to help too often', join);
  teamLogic.helpTimes = 3;
  for (const [name, result] of Object.entries(JOINSEEKHELPRESULT)) {
    teamLogic.onHelpList([{ ...call }]);
    tell(`the answer is ${name.split('_')[1]}`, () => teamLogic.onJoinHelp(STRANGER, result));
    tell(`the answer was ${name.split('_')[1]}, he goes to help`, join);
    teamLogic.teamPower = 0;
  }
  teamLogic.onHelpList([{ ...call }]);
  teamLogic.onJoinHelp(STRANGER, JOINSEEKHELPRESULT.JOINSEEKHELPRESULT_Sucess);
  tell('the boss has fallen', () => teamLogic.onHelpWon(STRANGER));
  for (const map of [CITY, FIELD, call.mapId]) {
    comeTo(map);
    tell(`he calls for help on ${map}`, () => teamLogic.seekHelp());
  }
  return lines;
}
