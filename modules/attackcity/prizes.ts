import { listOf } from '#engine/counts';
import { num, table, text } from '#game/data/table';

const PER_CHAPTER = 5;

/** Stages by number: what the first win brings, and what grows there afterwards, one unit of the first entry at a time. */
export const takecityprize = table('takecityprize', { id: num, name: text, firstprize: text, takeprize: text });

export const chapterOf = (stage: number): number => Math.ceil(stage / PER_CHAPTER);
export const stagesOf = (chapter: number): number[] => listOf(PER_CHAPTER, (i) => PER_CHAPTER * (chapter - 1) + i + 1);
