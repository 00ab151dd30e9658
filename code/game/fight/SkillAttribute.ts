/*
 * Adds the values of every learned skill into one attribute set.
 */
import { BaseAttribute } from '#game/data/BaseAttribute';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { MagicInfo } from '#game/net/MagicInfo';

/** What all learned skills grant together. */
export class SkillAttribute extends BaseAttribute {
  /**
   * The record is held by reference, so skills learned or dropped later count at the next
   * calcAttribute.
   */
  constructor(private readonly learned: Readonly<Record<number, MagicInfo>>) {
    super(true, { joins: 'role', id: GameFunNumber.SKILL_BASE });
  }

  override calcAttribute(): void {
    for (const skill of Object.values(this.learned)) skill.forEach(this, this.addValue);
  }
}
