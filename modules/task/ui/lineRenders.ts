import { LineType } from '#game/task/trackerLines';
import { BranchTaskRender } from './BranchTaskRender';
import { FeatureTaskRender } from './FeatureTaskRender';
import { MainTaskRender } from './MainTaskRender';
import type { TaskLineRender } from './TaskLineRender';

const renders: Readonly<Record<number, (new () => object) | undefined>> = {
  [LineType.main]: MainTaskRender,
  [LineType.branch]: BranchTaskRender,
};
/** These numbers were given up. */
const none: readonly number[] = [3, 6, 7, 8, 9, 10, 11, LineType.realm];

/** What draws a line of a kind. Those of features are all alike. */
export function lineRenders(type: number): (new () => TaskLineRender) | undefined {
  return (renders[type] ?? (none.includes(type) ? undefined : FeatureTaskRender)) as (new () => TaskLineRender) | undefined;
}
