/**
 * What client and server have agreed on is every message as its record describes it, but for what is marked as the local server's own:
 * a value by `own(int64)` in its record, a whole answer here, beside the number that names it. Other servers send nothing of it, so
 * the client has to play without: it may know something earlier by it, or more exactly.
 */
const answers = new Map<number, Map<number, number>>();

/**
 * Answers of a command that only the local server gives, by their acts (under `MSG_ACTION` by their actions), each with the number of its
 * values that are agreed all the same; 0: nothing is.
 *
 *     ownAnswers(Commands.MSG_ACTION, { [ActionId.vipCard]: 2, [ActionId.myCards]: 0 });
 */
export function ownAnswers(command: number, acts: Readonly<Record<number, number>>): void {
  const known = answers.get(command) ?? answers.set(command, new Map()).get(command)!;
  for (const [act, values] of Object.entries(acts)) known.set(Number(act), values);
}

/** How many values of an answer are agreed: 0 where only the local server gives it, undefined where all are. */
export const agreedValues = (command: number, act: number): number | undefined => answers.get(command)?.get(act);
