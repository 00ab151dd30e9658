import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { TaskRow } from './taskTables';

/** Kinds of lines in the task tracker. */
export const LineType = {
  main: 1,
  branch: 2,
  trovePaper: 4,
  realm: 12,
  levels: 14,
  activeness: 19,
  realmConditions: 21,
  autoFight: 26,
  tips: 27,
  headTitle: 28,
} as const;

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

/** A boss, ticket or box that waits for the player: one row of the reminders in the tracker. */
export interface Tip {
  /** What its link says, and the function that it opens. */
  url: string;
  funID: number;
  /** Tries that are left, or bosses that can be fought; boxes and tickets are not counted. */
  count?: number;
}

/** The kinds of bosses and their dungeons, by function. */
export const TipKind: Readonly<Record<number, number | undefined>> = {
  [F.SHENGJIECHALLENGE]: 1, [F.UPLEVBOSS]: 2, [F.KERUNBOSS]: 3, [F.SWORDARMORBOSS]: 4, [F.REALMBOSS]: 5, [F.ARTIFACTBOSS]: 6, [F.VALDBOSS]: 7,
};

const tips = new Map<number, () => Tip | undefined>();

/** A feature's reminder, by one of the ten kinds of `TIPS_TASK_TYPE`. Nothing: it has none now. After a change: `ModuleEvent.bossNumRefresh`. */
export function remindInTracker(kind: number, tip: () => Tip | undefined): void {
  tips.set(kind, tip);
}

export function reminders(): (Tip & { kind: number })[] {
  return [...tips].sort(([a], [b]) => a - b).flatMap(([kind, ask]) => {
    const tip = ask();
    return tip ? { kind, ...tip } : [];
  });
}

const sources = new Map<number, { line: () => FeatureLine | undefined; place: number }>();

/** A feature's line of the tracker; nothing while it has nothing to tell. It is asked for again when something that it has read changes: of the feature's own state `taskLogic.updateQuickPanel()` tells. Lines stand in the order of their types, several in one `place` as they were handed over. */
export function showInTracker(type: number, line: () => FeatureLine | undefined, place = type): void {
  sources.set(type, { line, place });
}

export function featureLines(): FeatureLine[] {
  return [...sources.values()].sort((a, b) => a.place - b.place).flatMap(({ line }) => line() ?? []);
}
