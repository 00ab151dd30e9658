/*
 * Gathers timer tasks and event listeners under their owners and gives a line for each repeat:
 * three alike give two lines.
 */
import { Common } from '#game/Common';

/** What runs or listens more than once for the same owner. */
export function twice(): string[] {
  const { timMgr, evtMgr } = Common;
  // Handlers are compared by their source text, so a closure made anew from the same code counts
  // as the same.
  const tasks = [...timMgr['tasks'], ...timMgr['frameTasks']]
    .filter(({ deleted }) => !deleted)
    .map(({ caller, handler }) => [caller, String(handler)] as const);
  // An empty place in `items` has no caller, and is passed over below like all without an owner.
  const listeners = [...evtMgr['lists']].flatMap(([name, { items }]) => items.map((one) => [one?.caller, `${name} ${String(one?.listener)}`] as const));
  const known = new Map<object, Set<string>>();
  return [...tasks, ...listeners].flatMap(([owner, what]) => {
    if (!owner) return [];
    const own = known.get(owner) ?? known.set(owner, new Set()).get(owner)!;
    const isAgain = own.has(what);
    own.add(what);
    return !isAgain ? [] : [`${owner.constructor.name} ${what.replace(/\s+/g, ' ').slice(0, 100)}`];
  });
}
