import { assign } from '#engine/assign';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { skills, type SkillRow } from '#game/fight/skills';
import { magicInfo } from './MagicRecords';
import type { XByteArray } from './XByteArray';

/** The attributes of one skill. */
class SkillGains extends BaseAttribute {
  constructor(private readonly info: MagicInfo) {
    super(false);
  }

  override calcAttribute(): void {
    this.addPropertyByObject(this.info.oskill);
  }
}

/** A learned skill, or one that a screen shows as if it were. */
export class MagicInfo {
  /** The cooldown still to run when the server sent it, in ms. */
  cooldownsecs = 0;
  private readonly gains = new SkillGains(this);

  constructor(
    public type = 0,
    public level = 0,
  ) {}

  /** The skill's row, or nothing when the table has no such level. */
  get oskill(): SkillRow | undefined {
    return skills.row(this.type * 1000 + this.level);
  }

  /** To be called after its type or level has changed. */
  dataChanged(): void {
    this.gains.dataChanged();
  }

  /** Hands on the attributes that the skill grants. */
  forEach(caller: object | null, handler: (type: number, value: number) => void): void {
    this.gains.forEach(caller, handler);
  }

  static fromBytes(body: XByteArray): MagicInfo {
    return assign(new MagicInfo(), magicInfo.read(body));
  }
}
