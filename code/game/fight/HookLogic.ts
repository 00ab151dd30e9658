import { assign } from '#engine/assign';
import type { MapItem } from '#game/actors/MapItem';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import type { MagicInfo } from '#game/net/MagicInfo';
import { leavesSkill } from './MagicLogic';
import type { SkillRow } from './skills';

/** What could be chosen from the first. */
const firstChoosable: readonly number[] = [101, 104, 106, 107, 109];
/** Skills that the role may cast by himself, in the order of the settings; of a chain the first, and the others follow. */
const choosable: readonly number[] = [...firstChoosable, 105, 108, 111];

/** How far the role looks for somebody to fight, in nodes: around him, or wherever they stand on the map. */
export const HookRange = { near: 20, everywhere: 99 } as const;

/** What the player has chosen for automatic play. Whoever changes something calls `hookLogic.save()`. */
const firstSet = {
  /** 1: drops are picked up. */
  autoPickUpMask: 1,
  pickInFullScreen: false,
  /** 1: gear of no use is resolved. */
  autoExtraction: 0,
  selectedResolve: 0,
  autoComposeEquipC: 0,
  autoComposeEquipS: 0,
  selectedComposeCom: 0,
  selectedComposeSpe: 0,
  hookRange: HookRange.near as number,
  /** The assistant's kinds of bosses; above 0 it goes there. */
  helper: Array<number>(11).fill(0),
};
type HookSet = typeof firstSet;

/** The settings of automatic play: how far, with which skills, and what is picked up. The server keeps them. */
export class HookLogic extends LogicBase {
  readonly hookSet: HookSet = { ...firstSet, helper: [...firstSet.helper] };
  /** All skills that can be chosen, and those that are. */
  readonly SKILL_LIST: [readonly number[], number[]] = [choosable, [...choosable]];
  /** What takes the place of a skill as soon as it is learned. */
  readonly SPECIALSKILLS: Readonly<Record<number, number>> = {};
  readonly pickRange = 30;

  get hookRange(): number { return this.hookSet.hookRange; }

  override loginOk(): void {
    Logics.sysClientControlLogic.load(ClientControlActionEnum.TYPE_AUTOPLAY);
  }

  /** Lets the role cast a skill by himself, or not. */
  chooseSkill(type: number, isOn: boolean): void {
    const [all, chosen] = this.SKILL_LIST;
    this.SKILL_LIST[1] = all.filter((one) => (one === type ? isOn : chosen.includes(one)));
    this.save();
  }

  save(): void {
    const kept = { ...this.hookSet, skills: this.SKILL_LIST[1], known: choosable, fights: Logics.autoFightLogic.autoFight };
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_AUTOPLAY, JSON.stringify(kept));
    Common.evtMgr.dispatch(ModuleEvent.hookSetChange);
  }

  /** What the server has kept; empty the first time. */
  load(text: string): void {
    const kept = parsed(text);
    for (const key of Object.keys(firstSet) as (keyof HookSet)[]) {
      if (typeof kept[key] === typeof firstSet[key] && Array.isArray(kept[key]) === Array.isArray(firstSet[key]))
        assign(this.hookSet, { [key]: kept[key] });
    }
    const { skills, known = firstChoosable, fights } = kept;
    // Who fights by hand does so tomorrow, too.
    if (typeof fights === 'boolean') Logics.autoFightLogic.autoFight = fights;
    // What came later the player has not decided about.
    if (Array.isArray(skills) && Array.isArray(known)) this.SKILL_LIST[1] = choosable.filter((type) => skills.includes(type) || !known.includes(type));
    // It may be from a time when the player had other cards.
    Logics.vipCardLogic.setFullScreenPickup();
    Common.evtMgr.dispatch(ModuleEvent.hookSetChange);
  }

  /** The strongest of the chosen skills that can be cast now. */
  findMagicInfo(): MagicInfo | undefined {
    const { autoFightLogic, magicLogic, skillLogic } = Logics;
    const { SPECIALSKILLS: special } = this;
    const all = this.SKILL_LIST[1];
    const hitsOne = (type: number): boolean => !skillLogic.skillsLearned[type]?.oskill?.radius;
    const spares = autoFightLogic.sparesOthers && all.some((type) => skillLogic.skillsLearned[type] && hitsOne(type));
    let best: MagicInfo | undefined;
    let most = -1;
    for (const type of all) {
      const phase = skillLogic.phaseOf(type);
      const info = skillLogic.skillsLearned[special[type]] ?? skillLogic.skillsLearned[phase];
      const row = info?.oskill;
      if (!row || Game.player.nAnger < (row.manacost ?? 0) || magicLogic.isInCD(info.type) || !leavesSkill(Game.player.id, info.type)) continue;
      if (spares && row.radius) continue;
      // A chain that has begun breaks off if it waits.
      if (phase !== type) return info;
      const strength = strengthOf(row);
      if (strength <= most) continue;
      best = info;
      most = strength;
    }
    return best;
  }

  /** Whether the settings let something on the ground be picked up. */
  checkMapItem(_item: MapItem, isAuto: boolean): boolean {
    return !isAuto || this.hookSet.autoPickUpMask === 1;
  }
}

/** Of skills equally strong the one that takes longer to return. */
const strengthOf = ({ damage = 0, cooldownsecs = 0 }: SkillRow): number => damage + cooldownsecs / 1e6;

function parsed(text: string): Record<string, unknown> {
  try {
    return (text && (JSON.parse(text) as Record<string, unknown>)) || {};
  } catch {
    return {};
  }
}
