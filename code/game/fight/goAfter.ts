import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { entryRefusal } from '#game/map/entryRefusal';
import { mayLeave } from '#game/map/stay';
import { can, type Refusal } from '#game/shop/costs';

/** How the player gets to somebody. */
interface Way {
  /** Where that one lives. */
  map: number | undefined;
  /** Why he would not get there. */
  refusal?(): Refusal | undefined;
  /** Asks for the flight. False when nobody brings him there: he may not fly, or goes on foot. */
  fly(): boolean;
}

/**
 * The player wants to fight somebody, by his type, and sends the role there: whatever he presses for it leads through here. Why he would not
 * get there he reads first, then what he gives up by leaving; if he goes all the same he is led out, and on. What the role was at ends once it
 * is on its way. There no window lies over the fight, and it begins by itself, also if he had stopped fighting before.
 *
 * What leads the role by itself asks nobody, waits while he `isBound`, and on arrival leaves him the windows that he may be reading.
 */
export function goAfter(foe: number, way: Way): void {
  const { autoFightLogic, autoTaskLogic, driverLogic, mapLogic } = Logics;
  const isHere = way.map === mapLogic.mapId;
  if (!can(way.refusal?.(), 'tell') || (!isHere && !mayLeave(() => goAfter(foe, way)))) return;
  // He may go there on foot. Who may not fly to another map goes on with what he was at.
  if (isHere) driverLogic.take('hand');
  if (!way.fly()) return;
  mapLogic.cancelAutoRun();
  // Else he walks back to where he has fought before.
  if (isHere) autoFightLogic.stop();
  else driverLogic.take('hand');
  autoTaskLogic.fightOnArrival(foe, { map: way.map, isWish: !driverLogic.actsByItself });
}

/** The same with monsters who live on open ground: to their camp. */
export function goHunting(type: number): void {
  const place = Game.jsons.getMonsterLocation(type);
  if (!place) return;
  const { mapid: map, posx, posy } = place;
  goAfter(type, { map, refusal: () => entryRefusal(map, Game.player.level), fly: () => Logics.mapLogic.requestTransfer(map, posx, posy) });
}
