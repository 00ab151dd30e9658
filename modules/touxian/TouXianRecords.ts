import { int32, list, record } from '#game/net/record';

/** Of MSG_TOUXIAN: the star, one more, when a fallen title comes back. */
export const TitleAct = { query: 1, star: 2, fall: 3 } as const;
/** Of MSG_TOUXIANTASKS: the chapters, a claim, progress, a task that has moved on, the chapter up to which all counts as done. */
export const TaskAct = { chapters: 1, take: 2, progress: 3, told: 4, open: 5 } as const;

export const titleChapters = record({ current: int32, reserved: int32, masks: list(int32, record({ chapter: int32, mask: int32 })) });
/** A claim, and its answer: a chapter with the place of a row, or with what is taken of it. */
export const titleClaim = record({ chapter: int32, value: int32 });
export const titleProgress = record({ reserved: int32, reserved2: int32, tasks: list(int32, record({ id: int32, comnum: int32, todaynum: int32 })) });
