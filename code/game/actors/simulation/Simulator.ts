import { monstertype, type simulator } from '#game/actors/actorTables';
import { EnumAction } from '#game/actors/EnumAction';
import type { SimulatorMonster } from '#game/actors/SimulatorMonster';
import { Common } from '#game/Common';
import type { RowOf } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapNode } from '#game/map/MapNode';
import { MsgInfoBase } from '#game/net/MsgInfoBase';
import { ActorKind } from '#game/net/WorldRecords';

/** How many stand in a group and how wide, in nodes, when its row does not tell. */
const COUNT = 6;
const RADIUS = 8;
/** The dead lie for a moment; later others come in their place. */
const LIE_MS = 2_000;
const RESPAWN_MS = 12_000;
/** After a step of the role the group is looked at this much later, once for all steps meanwhile. */
const CHECK_MS = 300;
/** Ids of these monsters: far below all that a server gives. */
const FIRST_ID = 9_000_000;
const MOST_IN_GROUP = 100;
const LIFE_PER_LEVEL = 60;

interface Place {
  readonly id: number;
  readonly column: number;
  readonly row: number;
  dead: boolean;
  timer: number;
}

/** A group of monsters that the client itself sets up around a place of the map. */
export class Simulator {
  destroyed = false;
  private row: RowOf<typeof simulator> | undefined;
  private places: Place[] = [];
  private check = -1;

  get simulatorid(): number { return this.row?.id ?? 0; }

  /** Begins the group. */
  star(row: RowOf<typeof simulator>): void {
    this.row = row;
    const centre = { column: row.x || (Game.player?.posX ?? 0), row: row.y || (Game.player?.posY ?? 0) };
    const count = Math.min(MOST_IN_GROUP, row.count || COUNT);
    const radius = row.radius || RADIUS;
    // A sunflower's seeds: evenly apart, and the same at each visit.
    for (let i = 0; i < count; i++) {
      const far = radius * Math.sqrt((i + 0.5) / count);
      const angle = i * 2.39996;
      const column = Math.round(centre.column + Math.cos(angle) * far);
      const line = Math.round(centre.row + Math.sin(angle) * far);
      if (Logics.mapLogic.isBlocked(column, line)) continue;
      this.places.push({ id: FIRST_ID + row.id * MOST_IN_GROUP + i, column, row: line, dead: false, timer: -1 });
    }
    this.delayCheckIsNeedShow();
  }

  /** The role has moved: soon those that have come into view are shown. */
  delayCheckIsNeedShow(): void {
    if (this.check === -1 && !this.destroyed) this.check = Common.timMgr.setTimeout(this, this.showWhatIsSeen, CHECK_MS);
  }

  private showWhatIsSeen(): void {
    this.check = -1;
    // Of the first map after the login it is known only now how far the story has come.
    this.onSituationEnd();
    for (const place of this.places) {
      if (!place.dead && !Logics.storyLogic.hasActor(place.id) && Common.mapCamera.inViewportNode(place.column, place.row)) this.show(place);
    }
  }

  private show(place: Place): void {
    const type = monstertype.row(this.row!.monster);
    if (!type) return;
    const record = MsgInfoBase.instance.init(place.id, ActorKind.simulated, this.simulatorid);
    record.nodeX = place.column;
    record.nodeY = place.row;
    record.level = type.level;
    record.life = record.maxLife = Math.max(1, type.level) * LIFE_PER_LEVEL;
    record.isSimulate = true;
    Logics.storyLogic.onActorIn(record);
  }

  /** One of them has died. It lies for a moment, and another takes its place later. */
  onKill(id: number): void {
    const place = this.places.find((one) => one.id === id);
    if (!place || place.dead) return;
    place.dead = true;
    monsterOf(id)?.playAction(EnumAction.ACTION_DIE);
    place.timer = Common.timMgr.setTimeout(this, this.takeAway, LIE_MS, place);
  }

  private takeAway(place: Place): void {
    Logics.storyLogic.onActorOut(place.id);
    place.timer = Common.timMgr.setTimeout(this, this.comeBack, RESPAWN_MS, place);
  }

  private comeBack(place: Place): void {
    place.timer = -1;
    place.dead = false;
    this.delayCheckIsNeedShow();
  }

  /** A part of the story has ended, and the group with it when it belongs to that part. */
  onSituationEnd(): void {
    const situation = this.row?.hidebysituation;
    if (situation && Logics.situationsLogic.checkSituationIsComplete(situation)) this.destroy();
  }

  /** All back to their places at once. */
  flashMonster(): void {
    for (const place of this.places) {
      const actor = place.dead ? undefined : monsterOf(place.id);
      if (!actor) continue;
      const node = MapNode.fromNode(place.column, place.row);
      actor.flashTo(Common.mapCamera.unprojectXZFromMap(node.mapX, node.mapY));
      MapNode.release(node);
    }
  }

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    Common.timMgr.clearTask(this.check);
    for (const place of this.places) {
      Common.timMgr.clearTask(place.timer);
      Logics.storyLogic.onActorOut(place.id);
    }
    this.places = [];
  }
}

/** Its ids are given to nobody else. */
const monsterOf = (id: number) => Logics.storyLogic.getActorById(id) as SimulatorMonster | null | undefined;
