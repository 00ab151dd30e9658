/**
 * The generic requests and answers of MSG_ACTION by number, where the name alone does not settle it.
 * The server answers a request under the number it came with, unless a line says otherwise.
 */
export const ActionId = {
  /** Request: the own role's id. Answer: map, resource, column, row, direction, parent map. */
  enterMap: 1,
  loginOK: 2,
  /** Answer: an actor left the view; `userID` tells which. */
  leaveView: 13,
} as const;
