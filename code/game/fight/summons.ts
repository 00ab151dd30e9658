import type { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import type { MagicEffect } from '#game/net/MagicEffect';
import { companionTarget } from './playback/companionTarget';
import { SkillUtils } from './SkillUtils';

interface Summon {
  /** Its id is that of its owner, so many times. */
  times: number;
  /** It fights while its owner holds one of these statuses, each with a skill of its own; 0 shows a blow alone. */
  casts: readonly (readonly [status: number, skill: number])[];
  everyMs?: number;
  /** At whom: the one that the summoning names, else the owner's foe, or only one of the two. */
  aims?: 'named' | 'foe';
  /** Where another skill than the cast one tells how far it reaches. */
  reach?: number;
  /** The owner's mount lights up with each blow. */
  lightsMount?: boolean;
  /** It casts at the level at which it was summoned. */
  keepsLevel?: boolean;
  /** Monster type of its figure, where its status alone tells that. */
  figure?: number;
  /** It may be away for a while. */
  returns?: boolean;
}

/** By the skill that summons them: the zodiac guardian, two called by mounts, the primordial spirit in two ways, the investiture hero. */
export const summons: Readonly<Record<number, Summon>> = {
  4040: { times: 16, casts: [[779, 4039]], aims: 'named', figure: 5000 },
  2153: { times: 17, casts: [[787, 2154]] },
  2159: { times: 18, casts: [[788, 2160]], lightsMount: true },
  5763: { times: 19, casts: [[789, 5766], [790, 5767]], aims: 'foe' },
  5783: { times: 19, casts: [[794, 0]], aims: 'foe', reach: 5781 },
  6050: { times: 20, casts: [[793, 6050]], everyMs: 2000, keepsLevel: true, returns: true },
};

const TURN_MS = 500;
const timers = new Map<number, SummonTimer>();

/** The own role's summoned companion begins to fight, or turns to another foe. Those of others are led by their own clients. */
export function rouse(effect: MagicEffect): void {
  if (effect.roleId !== Game.player.id) return;
  let timer = timers.get(effect.type);
  if (!timer) timers.set(effect.type, (timer = new SummonTimer(summons[effect.type])));
  timer.begin(effect);
}

class SummonTimer {
  private task = -1;
  private targetId = 0;
  private level = 1;
  private effects = '';
  private spots = '';

  constructor(private readonly summon: Summon) {}

  begin({ targetId, level, effect, effectspot }: MagicEffect): void {
    Object.assign(this, { targetId, level, effects: effect, spots: effectspot });
    if (this.task === -1) this.task = Common.timMgr.setInterval(this, this.strike, this.summon.everyMs ?? 1000);
  }

  private stop(): void {
    Common.timMgr.clearTask(this.task);
    this.task = -1;
  }

  private strike(): void {
    const { magicLogic, statusLogic, storyLogic } = Logics;
    const { id } = Game.player;
    const { times, casts, reach, keepsLevel, lightsMount, returns } = this.summon;
    const cast = casts.find(([status]) => statusLogic.hasStatus(id, status));
    const monster = storyLogic.getCallMonsterById(times * id);
    if (!cast || (!monster && !returns)) return this.stop();
    const target = this.target();
    const role = storyLogic.player;
    if (!monster || !target || !role) return;
    if (monster.visible) face(monster, target);
    const row = SkillUtils.getSkillByType(reach ?? cast[1], keepsLevel || reach ? this.level : 1);
    if (!row || !Point2DUtils.isInRangeNode(role.nodeX, role.nodeY, target.nodeX, target.nodeY, row.distance ?? 0)) return;
    if (lightsMount && role.mount) {
      const i = Math.random() > 0.5 ? 1 : 0;
      role.mount.effectPlay.playAuto(this.effects.split('-')[i], this.spots.split('-')[i]);
    }
    monster.playAction('magic0');
    if (cast[1]) magicLogic.useMagic(id, row.id, target, target.nodeX, target.nodeY);
  }

  private target(): PlayerBase | null {
    const { aims } = this.summon;
    const named = aims === 'foe' ? undefined : Logics.storyLogic.getActorById(this.targetId);
    if (named instanceof PlayerBase && named.aliving) return named;
    return aims === 'named' ? null : companionTarget();
  }
}

function face(monster: NpcMonster, { position }: PlayerBase): void {
  const angle = Point2DUtils.getTurnAngle(monster.position.x, monster.position.z, position.x, position.z, monster.rotationY);
  if (!Number.isNaN(angle)) monster.turn(angle, false, TURN_MS);
}
