/*
 * Finds the class that draws a tracker line from the number of its kind. A new kind needs an entry
 * here only if it is to look different from the lines of features.
 */
import { LineType } from '#game/task/trackerLines';
import { BranchTaskRender } from './BranchTaskRender';
import { FeatureTaskRender } from './FeatureTaskRender';
import { HuoYueTaskRender } from './HuoYueTaskRender';
import { MainAutoFightTaskRender } from './MainAutoFightTaskRender';
import { MainTaskRender } from './MainTaskRender';
import { OtherTipsTaskRender } from './OtherTipsTaskRender';
import { RealmTaskCondRender } from './RealmTaskCondRender';
import type { TaskLineRender } from './TaskLineRender';

const renders: Readonly<Record<number, (new () => object) | undefined>> = {
  [LineType.main]: MainTaskRender,
  [LineType.branch]: BranchTaskRender,
  [LineType.activeness]: HuoYueTaskRender,
  [LineType.realmConditions]: RealmTaskCondRender,
  [LineType.autoFight]: MainAutoFightTaskRender,
  [LineType.tips]: OtherTipsTaskRender,
};
/** These numbers were given up. */
const none: readonly number[] = [3, 6, 7, 8, 9, 10, 11, LineType.realm];

/** What draws a line of a kind. Those of features are all alike. */
export function lineRenders(type: number): (new () => TaskLineRender) | undefined {
  // The table is asked first, then the numbers given up, for which undefined comes back and
  // TaskLineContent drops the line. Whatever is left, even a number nobody has listed, is drawn as
  // a feature.
  return (renders[type] ?? (none.includes(type) ? undefined : FeatureTaskRender)) as (new () => TaskLineRender) | undefined;
}
