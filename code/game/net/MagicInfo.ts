import { skills } from '#game/data/skills';
import type { RowOf } from '#game/data/table';
import { magicInfo } from './MagicRecords';
import type { XByteArray } from './XByteArray';

/** A learned skill. */
export class MagicInfo {
  /** The cooldown still to run when the server sent it, in ms. */
  cooldownsecs = 0;

  constructor(
    public type = 0,
    public level = 0,
  ) {}

  /** The skill's row, or nothing when the table has no such level. */
  get oskill(): RowOf<typeof skills> | undefined {
    return skills.row(this.type * 1000 + this.level);
  }

  static fromBytes(body: XByteArray): MagicInfo {
    return Object.assign(new MagicInfo(), magicInfo.read(body));
  }
}
