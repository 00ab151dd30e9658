import { EnumAction } from './EnumAction';

const once: ReadonlySet<string> = new Set([
  EnumAction.ACTION_JUMP, EnumAction.ACTION_HURT, EnumAction.ACTION_DIE, EnumAction.ACTION_RIDE,
  EnumAction.ACTION_FSTAND, EnumAction.ACTION_APPEAR, EnumAction.ACTION_JUP,
]);

/** Where the current map begins, and that of another map shown beside it; the walk grid's reader fills them in. */
export const EnumGame = {
  O: { x: 0, y: 0 },
  OTHER_O: { x: 0, y: 0 },
  MAP_X: 0,
  MAP_Y: 0,
  OTHER_MAP_X: 0,
  OTHER_MAP_Y: 0,

  /** Whether a state of that name repeats. Attacks and a few others play once, all else goes on. */
  isLoopAction(action: string): boolean {
    return !once.has(action) && !action.includes(EnumAction.ACTION_MAGIC);
  },
};
