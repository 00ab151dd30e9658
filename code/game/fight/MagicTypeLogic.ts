import { assign } from '#engine/assign';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { SimulatorMonster } from '#game/actors/SimulatorMonster';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { MagicAction } from '#game/net/MagicAction';
import { MagicDamage } from '#game/net/MagicDamage';
import { MagicEffect } from '#game/net/MagicEffect';
import { DamageBit } from '#game/net/MagicRecords';
import { SkillUtils } from './SkillUtils';

/** Blows differ by a tenth up and down. */
const SPREAD = 0.2;

/** Sends the player's casts, and shows them at once: the blow begins with the press, however long the line. */
export class MagicTypeLogic extends LogicBase {
  /** Takes the request over. */
  useMagicDirectly(request: MagicAction, skillId: number): void {
    const { roleId, type, targetId, param1, param2 } = request;
    const { magicLogic, storyLogic } = Logics;
    const found = storyLogic.getActorById(targetId);
    const ownMonster = found instanceof SimulatorMonster ? found : null;
    const isShownFirst = magicLogic.needPreShowAction(roleId, type);
    // The server knows nothing of the client's own monsters, and would only show a blow at nobody.
    if (ownMonster) request.targetId = 0;
    if (ownMonster && !isShownFirst) MagicAction.release(request);
    else Game.commander.magic.sendAction(request);
    if (!ownMonster && !isShownFirst) return;
    const effect = MagicEffect.request();
    assign(effect, { type, level: SkillUtils.getSkillLevel(skillId), roleId, targetId, nodeX: param1, nodeY: param2, isClientCreate: true });
    this.hitOwnMonsters(effect, ownMonster);
    // An answer is on its way.
    effect.effectNum = effect.effects.length || 1;
    magicLogic.onSplitMagicEffect(effect, true);
  }

  /** The client itself makes the damages of monsters that only it knows. */
  private hitOwnMonsters(effect: MagicEffect, aim: SimulatorMonster | null): void {
    const { radius = 0, damage = 0 } = effect.magicEffectType ?? {};
    if (!damage) return;
    const { nodeX, nodeY } = effect;
    const victims: PlayerBase[] = radius ? Logics.fightersLogic.getFightersInRange(radius, nodeX, nodeY, 0, true) : aim ? [aim] : [];
    for (const victim of victims) {
      const hurt = MagicDamage.request();
      hurt.type = DamageBit.client;
      hurt.roleId = victim.id;
      hurt.data1 = Math.max(1, Math.round((Game.player.atk * damage * (1 - SPREAD / 2 + Math.random() * SPREAD)) / 100));
      effect.effects.push(hurt);
    }
    effect.isSimulator = effect.isClientHurtEffect = victims.length > 0;
  }
}
