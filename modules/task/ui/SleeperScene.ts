import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Graphics } from '#engine/Graphics';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Actor } from '#game/actors/Actor';
import { monstertype, npcs } from '#game/actors/actorTables';
import { EnumAction } from '#game/actors/EnumAction';
import { NPCNormal } from '#game/actors/NPCNormal';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import type { Moment } from '#game/task/SituationsLogic';
import { ViewBase } from '#game/ui/ViewBase';
import { readingMs } from '#game/utils/readingMs';

/** The scene begins and ends in the dark, and waits so long for the sleeper's figure. */
const FADE_MS = 350;
const COMES_MS = 4000;
const WORDS_MS = 2600;
const LIES_DOWN_MS = 1600;
const LAST_WORDS_MS = 3800;
/** Part of the screen's height that is dark above and below. */
const EDGE = 0.1;
/** So high is the part of the world that holds the largest sleeper and the role, in map pixels. On lower screens the camera steps back. */
const SEEN = 860;
/** It looks so many nodes above the place where the sleeper lies. */
const UP = 2;
/** Where people stand around the sleeper, in nodes: before him, and beside. */
const places = [[-7, 5], [7, 5], [-10, -1], [10, -1]] as const;
/** Where he lies from the role. */
const around = [[0, -7], [-4, -6], [4, -6], [-8, -3], [8, -3], [-8, 3], [8, 3], [0, 7]] as const;
/** What speaks or moves there besides the world. */
const others = ['blow3DSprite', 'uiSprite', 'screen3DSprite', 'guideSprite', 'tipsSprite'] as const;

/** One of the nine falls asleep: the camera goes to him, people tell him good night, he lies down. A press leads back to the game. */
export class SleeperScene extends ViewBase {
  moment!: Moment;
  private readonly dark = this.addChild(new Sprite());
  private readonly actors: NPCNormal[] = [];
  private endStaging: (() => void) | undefined;
  /** Ends what is still to come. */
  private readonly steps: (() => void)[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.size(stage.width / Common.GLOBAL_UI_SCALE, stage.height / Common.GLOBAL_UI_SCALE);
    this.mouseThrough = false;
    const { width, height } = this;
    Graphics.of(this).clear().drawRect(0, 0, width, EDGE * height, '#000000').drawRect(0, (1 - EDGE) * height, width, EDGE * height + 1, '#000000');
    Graphics.of(this.dark).clear().drawRect(0, 0, width, height + 1, '#000000');
    this.alpha = 0;
    this.whileShown(() => this.endStaging?.());
    this.hear(this, Events.click, this.end);
    this.every(200, () => { if (Logics.deathLogic.isDead || Logics.mapLogic.changeMaping) this.destroy(); });
    this.tween(this, { alpha: 1 }, FADE_MS);
    this.after(FADE_MS, this.begin);
  }

  private begin(): void {
    const { mapLogic, storyLogic } = Logics;
    const { sleeper: type = 0 } = this.moment;
    const hidden = [...others.map((name) => Game[name]), Common.screen3D, ...Game.uiTopSprite.children.filter((view) => view !== this)].filter(
      ({ visible }) => visible,
    );
    for (const layer of hidden) layer.visible = false;
    // Monsters, the fallen one too, and what lies around make room, also those who come meanwhile.
    const away = new Set<Actor>();
    const stopClearing = this.every(200, () => {
      for (const actor of storyLogic.getAllActor().values()) {
        if (!actor.visible || actor instanceof PlayerRole || actor instanceof NPCNormal) continue;
        away.add(actor);
        actor.visible = false;
      }
    });
    const place = this.beforeRole();
    const row = monstertype.row(type);
    const sleeper = this.put(type, row?.rid ?? 0, row?.name ?? '', place.nodeX, place.nodeY);
    sleeper.scale = row?.scale || 1;
    sleeper.turn(20, true);
    const near = Common.GLOBAL_CAMERA_SCALE;
    const far = (Common.GLOBAL_CAMERA_SCALE = Math.min(near, stage.height / SEEN));
    mapLogic.lookAt(nodePoint(place.nodeX, place.nodeY - UP));
    const lines = this.moment.said ?? [];
    const speakers = new Map<number, NPCNormal>([[0, sleeper]]);
    for (const [id] of lines) {
      const person = npcs.row(id);
      const [x, y] = places[speakers.size - 1] ?? places[0];
      if (speakers.has(id) || !person) continue;
      const actor = this.put(id, person.rid, person.name, place.nodeX + x, place.nodeY + y);
      actor.turn(actor.angleTo(sleeper.mapX, sleeper.mapY), true);
      speakers.set(id, actor);
    }
    this.endStaging = () => {
      this.endStaging = undefined;
      stopClearing();
      for (const layer of hidden) if (!layer.destroyed) layer.visible = true;
      for (const actor of away) if (storyLogic.getActorById(actor.id) === actor) actor.visible = true;
      for (const actor of this.actors.splice(0)) {
        actor.mesh.removeSelf();
        Common.actorManager.release(actor);
      }
      // A page of another size has its own measure by now.
      if (Common.GLOBAL_CAMERA_SCALE === far) Common.GLOBAL_CAMERA_SCALE = near;
      mapLogic.lookAt();
    };
    let hasBegun = false;
    const play = (): void => {
      if (hasBegun || !this.endStaging) return;
      hasBegun = true;
      this.tween(this.dark, { alpha: 0 }, FADE_MS);
      this.speak(lines, speakers, sleeper);
    };
    if (sleeper.isReadyOk) play();
    else {
      sleeper.once(Actor.MESH_OK_EVENT, this, play);
      this.after(COMES_MS, play);
    }
  }

  /** One after the other; before the last words, which are his own, he lies down. */
  private speak(lines: NonNullable<Moment['said']>, speakers: ReadonlyMap<number, NPCNormal>, sleeper: NPCNormal): void {
    let at = FADE_MS;
    const then = (step: (this: this) => unknown): void => void this.steps.push(this.after(at, step));
    for (const [id, words] of lines) {
      const speaker = speakers.get(id);
      if (!id) {
        then(() => {
          sleeper.effectPlay.play('bellEcho', 'root');
          sleeper.playAction(EnumAction.ACTION_DIE, true);
        });
        at += LIES_DOWN_MS;
      }
      const ms = Math.max(id ? WORDS_MS : LAST_WORDS_MS, readingMs(words));
      then(() => speaker?.actor2dName?.say(words, ms));
      at += ms;
    }
    then(this.end);
  }

  private end(): void {
    if (!this.endStaging) return this.destroy();
    for (const end of this.steps.splice(0)) end();
    this.mouseEnabled = false;
    this.tween(this.dark, { alpha: 1 }, FADE_MS);
    this.after(FADE_MS, () => {
      this.endStaging?.();
      Tween.to(this, { alpha: 0 }, FADE_MS, null, () => this.destroy());
    });
  }

  private put(type: number, rid: number, name: string, column: number, row: number): NPCNormal {
    const actor = Common.actorManager.requestNpc(rid);
    this.actors.push(actor);
    assign(actor, { id: -10 - this.actors.length, typeId: type, resourceId: rid, mouseEnabled: false, castShadow: true });
    const plate = actor.actor2dName;
    if (plate) plate.actorName = name;
    actor.load();
    assign(actor, { nodeX: column, nodeY: row });
    actor.position = nodePoint(column, row);
    Common.scene3D.addChild(actor.mesh);
    return actor;
  }

  /** On free ground before the role, who is to be seen with him. */
  private beforeRole(): { nodeX: number; nodeY: number } {
    const { posX: nodeX, posY: nodeY } = Game.player;
    const free = around.map(([x, y]) => ({ nodeX: nodeX + x, nodeY: nodeY + y })).find((place) => !Logics.mapLogic.isBlocked(place.nodeX, place.nodeY));
    return free ?? { nodeX, nodeY };
  }
}
