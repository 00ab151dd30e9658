/**
 * A record that all code looks into and that is filled bit by bit. Browsers keep the members of such a record in a slow table,
 * unless it serves as a prototype.
 */
export function registry<T extends object>(members: T): T {
  Object.create(members);
  return members;
}
