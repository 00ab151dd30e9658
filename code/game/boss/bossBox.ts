import { numbers } from '#game/data/numbers';

/** The chest that some bosses leave: what lies on the ground is a monster of its own type. */
export const BOSS_BOX = numbers.additions.monster + 50;
