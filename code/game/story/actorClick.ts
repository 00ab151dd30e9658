/*
 * Sends a click to the logic that fits the actor's class. Monsters take the longest way: the
 * player runs to them and aims first, and only then is it decided whether a fight starts. Other
 * players are only aimed at, NPCs open a screen or talk, and gathering spots and items go to their
 * own logics.
 */
import type { Actor } from '#game/actors/Actor';
import { monstertype } from '#game/actors/actorTables';
import { MapGather } from '#game/actors/MapGather';
import { MapItem } from '#game/actors/MapItem';
import { NpcMonster } from '#game/actors/NpcMonster';
import { NPCNormal } from '#game/actors/NPCNormal';
import { PlayerRole } from '#game/actors/PlayerRole';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { MouseCursor } from '#game/managers/MouseCursor';
import { MonsterSort } from './MonsterSort';
import { screenAtClick } from './npcScreens';

/** A monster that is only aimed at. */
const TARGET_ONLY = 34704;
/** The warning that no fights are left today. */
const NO_FIGHTS_LEFT = 15;

/** What a click on an actor does, by its kind. */
export function clickActor(actor: Actor): void {
  if (actor instanceof NpcMonster) clickMonster(actor);
  else if (actor instanceof PlayerRole) {
    // A click on the player's own figure does nothing, so he never becomes his own target.
    if (actor !== Logics.storyLogic.player) Logics.battleLogic.setTargetEnemy(actor);
  } else if (actor instanceof NPCNormal) {
    // A screen may open under the pointer, which then never leaves the figure.
    MouseCursor.mouserCursor = 'normal';
    const open = screenAtClick(actor.id);
    if (open) open();
    else Logics.taskLogic.talkToNPC(actor.typeId);
  } else if (actor instanceof MapGather) Logics.taskLogic.gather(actor);
  else if (actor instanceof MapItem) {
    // Boxes of the boss fights are map items too, so they are sorted out before the ordinary
    // pick-up.
    if (Logics.fightBossLogic.isBox(actor.typeId)) Logics.fightBossLogic.toGatherBox(actor.id);
    else Logics.dropitemlogic.takeByHand(actor);
  }
}

function clickMonster(monster: NpcMonster): void {
  const sort = monstertype.row(monster.typeId)?.sort;
  if (sort === MonsterSort.tombstone) return;
  const { autoTaskLogic, battleLogic, commonLogic, fightersLogic, messageLogic, taskLogic, walkLogic } = Logics;
  walkLogic.runPlayerTo(monster.mapX, monster.mapY);
  battleLogic.setTargetEnemy(monster);
  // An unknown count is taken as 1 and lets the fight go on; 0 gives the warning instead, though
  // the player already runs there and has his target.
  if (sort === MonsterSort.limitedBoss && (commonLogic.hysFightTimes ?? 1) <= 0) messageLogic.showSystemTips(StringTable.ATTACK_WARNING[NO_FIGHTS_LEFT]);
  else if (monster.typeId !== TARGET_ONLY && fightersLogic.checkFighter(monster, true)) {
    taskLogic.stopAutoTask();
    autoTaskLogic.fightByHand();
    battleLogic.fightTarget();
  }
}
