import type { logicList } from './logicList';

type LogicMembers = { -readonly [K in keyof typeof logicList]: InstanceType<(typeof logicList)[K]> };

/**
 * The one object of each domain of the game: `Logics.mapLogic`, `Logics.itemLogic` and so on.
 * Filled once at start from `logicList`, so read it inside methods, never at a module's top level.
 */
export const Logics = {} as LogicMembers;
