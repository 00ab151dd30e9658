/** Names of the states that figures play. */
export const EnumAction = {
  ACTION_STAND: 'stand',
  /** On a ground mount, in place of "stand". */
  ACTION_RIDE: 'ride',
  /** Weapons shown in panels. */
  ACTION_IDLE: 'idle',
  /** On a ground mount, in place of "run"; also a mount that runs alone. */
  ACTION_RRUN: 'rrun',
  ACTION_RUN: 'run',
  ACTION_WALK: 'walk',
  /** Attacks carry a number behind it: "magic0", "magic1" and on. */
  ACTION_MAGIC: 'magic',
  ACTION_HURT: 'hurt',
  ACTION_DIE: 'die',
  ACTION_JUMP: 'jump',
  ACTION_FLY: 'fly',
  /** Demon souls and god beasts in panels. */
  ACTION_FSTAND: 'fstand',
  ACTION_DAKAIXIANGZI: 'dakaixiangzi',
  /** Entrance of a mount or demon god in panels. */
  ACTION_APPEAR: 'appear',
  /** Power transfer: plays once and holds its last pose. */
  ACTION_CHUANGONG: 'chuangong',
  /** An NPC swallows; "flow" follows. */
  ACTION_JUP: 'jup',
  ACTION_FLOW: 'flow',
} as const;
