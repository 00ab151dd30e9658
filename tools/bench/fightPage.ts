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
import { Logics } from '#game/Logics';
import { mapKinds } from '#game/map/mapKindTable';
import { MagicDamage } from '#game/net/MagicDamage';
import { MagicEffect } from '#game/net/MagicEffect';
import { rows } from '#sandbox/tables/magiceffecttype';
import { middle, openGame } from './framePage';

// Runs on a page of its own: the crowd of the measure `frame`, at peace and fighting. One of them fights by himself.

const FIGHTERS = 50;
const FIRST_ID = 1000;
const FRAME_MS = 16;
const VICTIMS = 3;
const skillTypes = [101, 104, 106, 107, 111];

/** The map is of no special kind. */
const ordinaryMap = Object.fromEntries(Object.keys(mapKinds).map((kind) => [kind, () => false]));

/** Frames between two steps of who fights by himself. */
const STEP = 6;

let frame: () => void;
let turn = 0;

export async function open(): Promise<void> {
  const crowd = new Map<number, PlayerBase>();
  ActorParts.fighter = (actor) => {
    crowd.set(actor.id, actor);
    return new FighterProxy(actor);
  };
  Object.assign(Game, { player: { id: 1 }, jsons: { magiceffecttype: rows } });
  frame = await openGame();
  const nothing = (): void => {};
  const { storyLogic, mapLogic } = Logics;
  Object.assign(storyLogic, { getActorById: (id: number) => crowd.get(id), getCallMonsterById: nothing });
  Object.assign(mapLogic, ordinaryMap, { isAutoRuning: false });
  Object.assign(Logics, {
    magicLogic: new MagicLogic(), dpsLogic: { onMagicDamange: nothing }, hookLogic: new HookLogic(), battleLogic: new BattleLogic(), systemSetLogic: { isHangUp: false, needShowSkillEff: false },
    effectFont: { show: nothing, releaseAll: nothing }, effectFontHanHua: { show: nothing, releaseAll: nothing },
    effectLogic: new (await import('#game/map/effects/EffectLogic')).EffectLogic(),
  });
  frames.step(0);
  const { Common } = await import('#game/Common');
  // Whoever is drawn has a part to fight with.
  for (const actor of Common.world!.actors) void (actor as unknown as PlayerBase).fighter;
  if (crowd.size < FIGHTERS * 2) throw new Error(`only ${crowd.size} can fight`);
  fightAlone(crowd);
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
  Object.assign(Logics, { errorLogic: {}, taskLogic: { getAutoTask: {} }, walkLogic: {}, skillLogic: { skillsLearned: {} }, targetLogic: { showTarget: nothing, closeTarget: nothing } });
  Logics.hookLogic.hookSet.hookRange = Infinity;
  const fighters = new FightersLogic();
  Object.assign(Logics, { fightersLogic: fighters, autoFightLogic: auto });
  for (const fighter of crowd.values()) {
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
  for (let i = 0; i < VICTIMS; i++) effect.effects.push(Object.assign(MagicDamage.request(), { roleId: FIRST_ID + ((caster + FIGHTERS + i) % (2 * FIGHTERS)), data1: 100 }));
  effect.init();
  Logics.magicLogic.onSplitMagicEffect(effect);
}

/** Milliseconds of script in the middle frame, in turns of some seconds at peace and in battle. */
export async function measure(rounds: number): Promise<{ fight: number; peace: number }> {
  const times = { fight: [] as number[], peace: [] as number[] };
  for (const name of ['peace', 'fight', 'peace', 'fight'] as const) {
    let due = 0;
    for (let round = -5; round < rounds / 2; round++) {
      await new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
      const start = performance.now();
      if (name === 'fight') for (due += (FIGHTERS * FRAME_MS) / 1000; due >= 1; due--) castNext();
      if (name === 'fight' && round % STEP === 0) stepAlone();
      frame();
      const ms = performance.now() - start;
      if (round >= 0) times[name].push(ms);
    }
    await rest();
  }
  return { fight: middle(times.fight), peace: middle(times.peace) };
}

/** Many casts, drawn now and then, until the last has ended. */
export async function cast(count: number): Promise<void> {
  for (let i = 1; i <= count; i++) {
    castNext();
    if (i % 100) continue;
    // Long frames, so that lights end before they pile up.
    frames.step(500);
    await new Promise((done) => setTimeout(done));
  }
  await rest();
}

async function rest(): Promise<void> {
  const end = performance.now() + 4500;
  while (performance.now() < end) {
    frames.step(500);
    await new Promise((done) => setTimeout(done, 200));
  }
}
