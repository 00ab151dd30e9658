import type { TaskRow } from './taskTables';

/** Kinds of lines in the task tracker. */
export const LineType = { main: 1, branch: 2, trovePaper: 4, realm: 12, activeness: 19, realmConditions: 21, autoFight: 26, tips: 27, headTitle: 28 } as const;

export interface TaskLine {
  type: number;
  task?: TaskRow;
}

/** What a feature shows in the tracker, and what a press on it does. */
export interface FeatureLine extends TaskLine {
  name: string;
  content?: string;
  progress?: string;
  click(): void;
}

const sources = new Map<number, () => FeatureLine | undefined>();

/** A feature's line of the tracker, asked for at each change; nothing while it has nothing to tell. `taskLogic.updateQuickPanel()` asks again. */
export function showInTracker(type: number, line: () => FeatureLine | undefined): void {
  sources.set(type, line);
}

export function featureLines(): FeatureLine[] {
  return [...sources].sort(([a], [b]) => a - b).flatMap(([, line]) => line() ?? []);
}
