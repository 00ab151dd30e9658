import { CoreEName, named } from '#core/EName';

/** Notifications that cross features, one a line; a member's comment tells what it means where the name does not. */
export const ModuleEvent = {
  realmchange: named<[level: number]>('realm_change'),
  commonConditionChange: CoreEName.getNext<[kind: number]>(),
};
