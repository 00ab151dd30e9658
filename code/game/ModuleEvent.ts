import { CoreEName, named } from '#core/EName';

/** Notifications that cross features, one a line; a member's comment tells what it means where the name does not. */
export const ModuleEvent = {
  realmchange: named<[level: number]>('realm_change'),
  /** A role wears its own looks again after those of the faction's figure. */
  isfactionmode: CoreEName.getNext<[on: boolean, id: number]>(),
  /** The kill times of bosses have been refreshed. */
  bossTimeRefresh: CoreEName.getNext<[]>(),
  commonConditionChange: CoreEName.getNext<[kind: number]>(),
};
