import type { ConditionRow } from '../tables/conditionalunlocking';
import type { Player } from './Player';

const byLevel = 1;

/** Whether a condition is complete, as far as the server knows of it: the role's level. What it does not know it leaves to the client. */
export function isMet({ world, level }: Player, id: number): boolean {
  const condition = world.rows<ConditionRow>('conditionalunlocking')[id];
  return condition?.type !== byLevel || level >= (condition.param1 ?? 0);
}
