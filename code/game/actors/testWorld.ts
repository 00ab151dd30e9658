/*
 * Sets up a game that runs under vitest on fake time, with stub logics and the tables a test
 * passes in. The constructor fills the shared `Game`, `Logics` and `Common`, so a later
 * `TestWorld` writes over what an earlier one put there. Requests for figures end in `load`, which
 * keeps a source for each id and kind. A test then moves time with `run`, hands out held figures
 * through `source`, and gives the real timers back with `close`.
 */
import { vi } from 'vitest';
import { EnumActor } from '#core/EnumActor';
import { EventDispatcher } from '#engine/EventDispatcher';
import { Events } from '#engine/Events';
import { pass } from '#engine/testTime';
import { EffectModel } from '#engine/world/effects/EffectModel';
import type { ModelSource } from '#engine/world/MeshCache';
import type { Model } from '#engine/world/Model';
import { testModel } from '#engine/world/testModel';
import { CacheManager } from '#game/cache/CacheManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { joinCore } from '#game/main/core';
import { ActorManager } from './ActorManager';
import { effectLook } from './effectLook';
import { GameWorld } from './GameWorld';

const PEOPLE = ['head', 'root', 'hurt', 'right_arms1', 'back_wings', 'back_ride'];
const ACTIONS = ['stand', 'run', 'hurt', 'die', 'ride', 'rrun', 'magic0', 'jump', 'chuangong', 'jup', 'flow'];

/** A figure on its way to a test; the test says when it comes. */
export class TestSource extends EventDispatcher implements ModelSource {
  content: Model | null = null;
  destroyed = false;

  constructor(readonly key: string) {
    super();
  }

  arrive(model: Model = testModel(PEOPLE, ACTIONS)): void {
    this.content = model;
    // The content is set before the event, so a listener that reads `content` finds the model.
    this.event(Events.complete);
  }

  destroy(): void {
    this.destroyed = true;
  }
}

/**
 * The world without a page, for tests: real actors, caches and timers on fake time. Figures come at once, unless
 * `holdsBack` keeps them until `source(id, kind).arrive()`.
 */
export class TestWorld {
  readonly sources = new Map<string, TestSource>();
  holdsBack = false;
  readonly world: GameWorld;

  constructor(tables: Record<string, Record<number, object>> = {}, logics: Record<string, object> = {}) {
    // Comes before the world and its managers are made, so that what they read of the clock or
    // start as timers is already fake. The fixed date gives each run the same start.
    vi.useFakeTimers({ now: Date.UTC(2026, 0, 1) });
    joinCore();
    Object.assign(Game, { jsons: tables });
    // A logic passed in `logics` replaces the stub of that name whole, without merging: a test
    // that passes its own `mapLogic` must bring the other methods it needs too.
    Object.assign(Logics, {
      statusLogic: { hasStatus: () => false },
      storyLogic: {
        player: null,
        iscannotKerun: () => false,
        iscannotMoShen: () => false,
        iscannotDemonSoul: () => false,
        iscannotBloosKR: () => false,
        changeAllCallerPos: () => undefined,
        hidePets: () => undefined,
      },
      commonLogic: { rid3dInfo: {}, factionid: 0, myCamp: 0 },
      changeBodyLogic: { hasyuanshenBuff: () => -1, dress: () => undefined },
      messageLogic: { platform: 0 },
      targetLogic: { boss: null },
      mapLogic: {
        isInshanhai: () => false,
        isinCampWarfareMap: () => false,
        isinCrossServerCampMap: () => false,
        isinDunmereMap: () => false,
        isAbilitiesBossMap: () => false,
        frontflag: 0,
      },
      ...logics,
    });
    Game.assetLoad = { loadActor: (id: number | string, kind: number) => this.load(id, kind) } as never;
    this.world = GameWorld.open();
    Common.cacheMgr = new CacheManager();
    Common.cacheMgr.replaceRole = testModel(['root'], ['stand']);
    Common.actorManager = new ActorManager();
  }

  private load(id: number | string, kind: number): TestSource {
    const source = new TestSource(`${id}/${kind}`);
    this.sources.set(source.key, source);
    // Effects arrive even while `holdsBack` is set. Arrival here comes before the caller has the
    // source, so the caller must look at `content` and not only wait for the event.
    if (kind === EnumActor.TYPE_EFFECT) source.arrive(new EffectModel(effectLook(String(id))));
    else if (!this.holdsBack) source.arrive();
    return source;
  }

  source(id: number | string, kind: number): TestSource {
    return this.sources.get(`${id}/${kind}`)!;
  }

  /** Lets time go by in frames of 20 ms. */
  run(ms: number): void {
    pass(ms, 20);
  }

  close(): void {
    vi.useRealTimers();
  }
}
