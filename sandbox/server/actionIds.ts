import { ActionId as known } from '#game/net/ActionId';

/** The action ids that the host uses. */
export const ActionId = { requestTrans: 3, queryMapLinePlayerCount: 4, kickback: 200, jumpTo: 201, ...known };
