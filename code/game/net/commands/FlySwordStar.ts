/*
 * Decodes star messages for `flySwordUpLogic`, though it subscribes to no command and its request
 * methods are empty.
 */
import { Logics } from '#game/Logics';
import { CommandHandler } from '#game/net/CommandHandler';
import type { XByteArray } from '#game/net/XByteArray';

/** Stars of the fly sword. The servers have no command for them, so nothing is sent and nothing comes. */
export class FlySwordStar extends CommandHandler {
  /**
   * An empty list registers interest in no command.
   */
  readonly INTERESTING = [];

  /**
   * Every message starts with an act and a value byte. Act 1 does not use the value; it skips one
   * more byte, then reads a count and that many triples.
   */
  execute(_command: number, body: XByteArray): void {
    const sword = Logics.flySwordUpLogic;
    const act = body.readByte();
    const value = body.readByte();
    switch (act) {
      case 1: {
        body.readByte();
        // With a count of 2 and the bytes 1, 3, 5, 2, 4, 6 the logic hears (1, 3, 5) and (2, 4,
        // 6). A count of zero skips the loop.
        for (let left = body.readByte(); left > 0; left--) {
          const type = body.readByte();
          const star = body.readByte();
          sword.onQueryStarInfo(type, star, body.readByte());
        }
        // Called once after all stars are in, and passed over when `flySwordStarAttri` is not set.
        sword.flySwordStarAttri?.dataChanged();
        break;
      }
      case 2: sword.onUpStar(value, body.readByte()); break;
      case 3: sword.onActiveSkill(value); break;
      case 4: sword.onUnreal(value, body.readByte()); break;
    }
  }

  /**
   * The four requests do nothing, so callers may call them without any effect.
   */
  toQueryInfo(): void {}
  toUpStar(_type: number): void {}
  toUpSkill(_index: number): void {}
  toUnReal(_type: number): void {}
}
