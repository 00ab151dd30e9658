import { frames } from '#engine/frames';
import { ActorParts } from '#game/actors/ActorParts';
import type { PlayerBase } from '#game/actors/PlayerBase';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { AutoFightLogic } from '#game/fight/AutoFightLogic';
import { BattleLogic } from '#game/fight/BattleLogic';
import { FighterProxy } from '#game/fight/FighterProxy';
import { FightersLogic } from '#game/fight/FightersLogic';
import { HookLogic } from '#game/fight/HookLogic';
import { MagicLogic } from '#game/fight/MagicLogic';
import { Game } from '#game/Game';
import { DropItemLogic } from '#game/items/DropItemLogic';
import { Logics } from '#game/Logics';
import { mapQuestions } from '#game/map/MapKinds';
import { MagicDamage } from '#game/net/MagicDamage';
import { MagicEffect } from '#game/net/MagicEffect';
import { rows } from '#sandbox/tables/magiceffecttype';
import { openGame, timeOf } from './framePage';
import { quickest } from './quickest';

// Runs on a page of its own: the crowd of the measure `frame`, at peace and fighting. One of them fights by himself.

const FIGHTERS = 50;
const FIRST_ID = 1000;
const FRAME_MS = 16;
const VICTIMS = 3;
const skillTypes = [101, 104, 106, 107, 111];

/** The map is of no special kind. */
const ordinaryMap = Object.fromEntries(mapQuestions.map((kind) => [kind, () => false]));

/** Frames between two steps of who fights by himself. */
const STEP = 6;

let turn = 0;

export async function open(): Promise<void> {
  const crowd = new Map<number, PlayerBase>();
  ActorParts.fighter = (actor) => {
    crowd.set(actor.id, actor);
    return new FighterProxy(actor);
  };
  Object.assign(Game, { player: { id: 1 }, jsons: { magiceffecttype: rows } });
  await openGame();
  const nothing = (): void => {};
  const { storyLogic, mapLogic } = Logics;
  Object.assign(storyLogic, { getActorById: (id: number) => crowd.get(id), getCallMonsterById: nothing });
  Object.assign(mapLogic, ordinaryMap, { isAutoRuning: false });
  Object.assign(Logics, {
    magicLogic: new MagicLogic(),
    dpsLogic: { onMagicDamange: nothing },
    hookLogic: new HookLogic(),
    battleLogic: new BattleLogic(),
    systemSetLogic: { isHangUp: false, needHideSkillEff: false },
    effectFont: { show: nothing, releaseAll: nothing }, effectFontHanHua: { show: nothing, releaseAll: nothing },
    effectLogic: new (await import('#game/map/effects/EffectLogic')).EffectLogic(),
  });
  frames.step(0);
  const { Common } = await import('#game/Common');
  // Whoever is drawn has a part to fight with.
  for (const actor of Common.world!.actors) void (actor as unknown as PlayerBase).fighter;
  if (crowd.size < FIGHTERS * 2) throw new Error(`only ${crowd.size} can fight`);
  fightAlone(crowd);
  stopClock();
  // All that they fight with comes from the server.
  for (let i = 0; i < BEGINNING; i++) {
    battle();
    await new Promise((done) => setTimeout(done, 10));
  }
  await rest();
}

/** Somebody among them all fights by himself, with nothing that is ready: he looks for a foe at each step. */
function fightAlone(crowd: ReadonlyMap<number, PlayerBase>): void {
  const nothing = (): void => {};
  const never = (): boolean => false;
  loner = crowd.get(FIRST_ID) as PlayerRole;
  Object.assign(Game, { enterMapOk: true, player: { id: 1, pkMode: 5 } });
  Object.assign(Logics.storyLogic, { getAllMapItem: () => new Map() });
  Object.assign(Logics.statusLogic, { hasCannotPlayMagicStatus: never, hasCannotAutoFightStatus: never, getStatus: nothing });
  Object.assign(Logics.mapLogic, { mapId: 1 });
  Object.assign(Logics.commonLogic, { myTroopInfoMap: {}, helperRuning: false });
  Object.assign(Logics, {
    dropitemlogic: new DropItemLogic(),
    errorLogic: {},
    driverLogic: { isHeld: never },
    taskLogic: { getAutoTask: {} },
    walkLogic: { delayCheckActorOut: nothing },
    skillLogic: { skillsLearned: {}, phaseOf: (type: number) => type },
    targetLogic: { showTarget: nothing, closeTarget: nothing },
  });
  Logics.hookLogic.hookSet.hookRange = Infinity;
  const fighters = new FightersLogic();
  Object.assign(Logics, { fightersLogic: fighters, autoFightLogic: auto });
  for (const fighter of crowd.values()) {
    // On his way, yet in view for minutes.
    fighter.runSpeed = 0.001;
    fighter.mouseEnabled = true;
    fighters.addFighter(fighter);
  }
  Object.defineProperty(loner, 'moving', { value: false });
  stepAlone();
  if (!Logics.battleLogic.targetEnemy) throw new Error('he finds nobody');
}

const auto = new AutoFightLogic();
let loner: PlayerRole;
const stepAlone = (): void => {
  // To the casts of the crowd he is one of them.
  const story = Logics.storyLogic as { player: PlayerRole | null };
  story.player = loner;
  Logics.battleLogic.setTargetEnemy(null);
  (auto as unknown as { step(): void }).step();
  story.player = null;
};

/** The next of the fifty strikes at those around him. */
function castNext(): void {
  const caster = turn++ % FIGHTERS;
  const effect = MagicEffect.request();
  Object.assign(effect, { type: skillTypes[turn % skillTypes.length], roleId: FIRST_ID + caster, targetId: FIRST_ID + caster + FIGHTERS, isFirstDamage: true });
  for (let i = 0; i < VICTIMS; i++)
    effect.effects.push(Object.assign(MagicDamage.request(), { roleId: FIRST_ID + ((caster + FIGHTERS + i) % (2 * FIGHTERS)), data1: 100 }));
  effect.init();
  Logics.magicLogic.onSplitMagicEffect(effect);
}

/** A battle is under way when the first lights have gone out. */
const BEGINNING = 120;
const ROW = 60;

/** Milliseconds of script in a frame, at peace and in the midst of a battle, measured in turns. */
export async function measure(rounds: number): Promise<{ fight: number; peace: number }> {
  const times = { fight: [] as number[], peace: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    times.peace.push(timeOf(ROW, next));
    for (let i = 0; i < BEGINNING; i++) battle();
    times.fight.push(timeOf(ROW, battle));
    await rest();
  }
  return { fight: quickest(times.fight), peace: quickest(times.peace) };
}

let due = 0;
let step = 0;

/** A frame of it. */
function battle(): void {
  for (due += (FIGHTERS * FRAME_MS) / 1000; due >= 1; due--) castNext();
  if (step++ % STEP === 0) stepAlone();
  next();
}

/** Many casts, drawn now and then, until the last has ended. */
export async function cast(count: number): Promise<void> {
  for (let i = 1; i <= count; i++) {
    castNext();
    if (i % 100) continue;
    // Long frames, so that lights end before they pile up.
    next(500);
    await new Promise((done) => setTimeout(done));
  }
  await rest();
}

/** Until the last has gone home. */
async function rest(): Promise<void> {
  for (let i = 0; i < 20; i++) next(500);
  await new Promise((done) => setTimeout(done));
}

let passed = 0;

/** The next frame. On this page time passes with them alone, so that a battle is the same on every machine. */
function next(ms = FRAME_MS): void {
  passed += ms;
  frames.step(ms);
}

function stopClock(): void {
  const start = performance.now();
  const date = Date.now();
  performance.now = () => start + passed;
  Date.now = () => date + passed;
}
