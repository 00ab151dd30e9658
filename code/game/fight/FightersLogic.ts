import { stage } from '#engine/Stage';
import { ActorParts } from '#game/actors/ActorParts';
import { monstertype } from '#game/actors/actorTables';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { SimulatorMonster } from '#game/actors/SimulatorMonster';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { MonsterSort } from '#game/story/MonsterSort';
import { attackRefusal } from './attackRules';
import { FighterProxy } from './FighterProxy';

/** Degrees to each side of the pointer's direction. */
const AIM = 20;

/** Everybody in view who fights: whom the own role may attack, and who of them is near. Distances are nodes. */
export class FightersLogic extends LogicBase {
  /** Smaller ids first, as they were given; searches that find two at one distance take the later. */
  private fighters: PlayerBase[] = [];

  constructor() {
    super();
    ActorParts.fighter = (actor) => new FighterProxy(actor);
  }

  addFighter(actor: PlayerBase | null | undefined): void {
    if (!actor || this.fighters.some(({ id }) => id === actor.id)) return;
    const after = this.fighters.findIndex(({ id }) => orderOf(id) > orderOf(actor.id));
    this.fighters.splice(after < 0 ? this.fighters.length : after, 0, actor);
  }

  removeFighter(actor: PlayerBase): void {
    Logics.battleLogic.clearTargetEnemy(actor.id);
    const at = this.fighters.findIndex(({ id }) => id === actor.id);
    if (at >= 0) this.fighters.splice(at, 1);
  }

  removeAllFighter(): void {
    Logics.battleLogic.clearTargetEnemy();
    this.fighters = [];
  }

  /** Whether the own role may attack a fighter now. Only a press says why not: searches ask ten times a second. */
  checkFighter(fighter: PlayerBase | null | undefined, needWarning = false): boolean {
    const refusal = attackRefusal(fighter);
    if (refusal === undefined) return true;
    if (needWarning && refusal) Logics.messageLogic.showSystemTips(typeof refusal === 'string' ? refusal : StringTable.ATTACK_WARNING[refusal]);
    return false;
  }

  /**
   * The nearest fighter that may be attacked, around the place of auto-fight or else the own role. Those in `except` come
   * last.
   */
  getFighterInRange(range: number, except?: readonly number[]): PlayerBase | null {
    const centre = Logics.autoFightLogic.autoFightPosition;
    const role = Logics.storyLogic.player;
    if (!role) return null;
    const x = centre?.x ?? role.nodeX;
    const y = centre?.y ?? role.nodeY;
    const reach = centre?.range ?? range;
    const found = this.nearest(this.fighters, x, y, reach, (fighter) => !except?.includes(fighter.id));
    if (found || !except) return found;
    const listed = except.map((id) => Logics.storyLogic.getActorById(id) as PlayerBase | undefined).filter((actor) => actor?.isEnable);
    return this.nearest(listed as PlayerBase[], x, y, reach);
  }

  /** The nearest of a monster type, 0 for any, around the own role. */
  getTargetFighterInRange(range: number, monsterType: number): PlayerBase | null {
    const role = Logics.storyLogic.player;
    return role && this.nearest(this.fighters, role.nodeX, role.nodeY, range, ({ typeId }) => !monsterType || typeId === monsterType);
  }

  /**
   * Whom auto-fight takes next: of those around a place the one nearest to the role, so that he passes nobody by. `leftOut`
   * holds until when some do not count. It is asked ten times a second and makes nothing.
   */
  findNext(x: number, y: number, range: number, monsterType: number, leftOut: ReadonlyMap<number, number>): PlayerBase | null {
    const role = Logics.storyLogic.player!;
    const now = performance.now();
    let best: PlayerBase | null = null;
    let least = Infinity;
    for (let i = 0; i < this.fighters.length; i++) {
      const fighter = this.fighters[i];
      const far = squared(fighter, role.nodeX, role.nodeY);
      if (far >= least || squared(fighter, x, y) > range * range || !fighter.isEnable || (monsterType > 0 && fighter.typeId !== monsterType)) continue;
      if ((leftOut.get(fighter.id) ?? 0) > now || !this.checkFighter(fighter)) continue;
      best = fighter;
      least = far;
    }
    return best;
  }

  /** Somebody in the direction of the pointer; on a phone, where that is the thumb on the skill's button, before the role, or else the nearest. */
  getFighterInDistance(distance: number): PlayerBase | null {
    const role = Logics.storyLogic.player;
    if (!role) return null;
    const { x, z } = role.position;
    const wayTo = (to: { x: number; z: number }): number => Point2DUtils.getTurnAngle(x, z, to.x, to.z, role.rotationY);
    const aim = stage.onMobile ? role.rotationY : wayTo(Common.mapCamera.unprojectXZFromScreen(stage.mouseX, stage.mouseY));
    const ahead = this.fighters.find((fighter) => {
      const far = Math.hypot(fighter.nodeX - role.nodeX, fighter.nodeY - role.nodeY);
      return far <= distance && this.checkFighter(fighter) && (far === 0 || Math.abs(Point2DUtils.shortTurn(aim, wayTo(fighter.position)) - aim) < AIM);
    });
    return ahead ?? (stage.onMobile ? this.nearest(this.fighters, role.nodeX, role.nodeY, distance) : null);
  }

  /** Everybody around a node. */
  getFightersInRange(range: number, column: number, row: number, _unused?: unknown, simulatedOnly = false, needCheck = true): PlayerBase[] {
    return this.fighters.filter((fighter) => (!simulatedOnly || fighter instanceof SimulatorMonster)
      && Point2DUtils.isInRangeNode(column, row, fighter.nodeX, fighter.nodeY, range) && (!needCheck || this.checkFighter(fighter)));
  }

  /** What a dead boss leaves stands near. */
  getTombstoneInRange(range: number): PlayerBase | null {
    let best: PlayerBase | null = null;
    let least = range;
    for (const fighter of this.fighters) {
      const far = this.farFromRole(fighter);
      if (!isTombstone(fighter) || far > least || (best && far === least)) continue;
      best = fighter;
      least = far;
    }
    return best;
  }

  checkTombStoneIsInRange(id: number, range: number): boolean {
    const fighter = this.fighters.find((one) => one.id === id);
    return !!fighter && isTombstone(fighter) && this.farFromRole(fighter) <= range;
  }

  private farFromRole({ nodeX, nodeY }: PlayerBase): number {
    const role = Logics.storyLogic.player;
    return role ? Math.hypot(nodeX - role.nodeX, nodeY - role.nodeY) : Infinity;
  }

  private nearest(among: readonly PlayerBase[], x: number, y: number, range: number, counts: (fighter: PlayerBase) => boolean = () => true): PlayerBase | null {
    let best: PlayerBase | null = null;
    let least = range;
    for (const fighter of among) {
      const far = Math.hypot(fighter.nodeX - x, fighter.nodeY - y);
      if (far > least || !fighter.isEnable || !counts(fighter) || !this.checkFighter(fighter)) continue;
      best = fighter;
      least = far;
    }
    return best;
  }
}

const squared = ({ nodeX, nodeY }: PlayerBase, x: number, y: number): number => (nodeX - x) ** 2 + (nodeY - y) ** 2;
const LARGEST_INDEX = 4_294_967_295;
const orderOf = (id: number): number => Math.min(id, LARGEST_INDEX);
const isTombstone = ({ isEnable, typeId }: PlayerBase): boolean => isEnable && monstertype.row(typeId)?.sort === MonsterSort.tombstone;
