import { flag8, int64, int8, list, record, restMarkup, sized, text, uint16, uint32, uint8, type ValueOf } from './record';

/** One task of the player. `state`: 1 accepted, 2 can be handed in, 3 complete. */
export const taskInfo = record({
  id: uint32,
  state: uint8,
  progress1: uint32,
  progress2: uint32,
  progress3: uint32,
  times: uint16,
  /** Seconds left of a timed task. */
  remain: uint32,
});

/** MSG_TASK, both ways. A long list comes in parts; `more` tells that another follows. */
export const taskAction = record({
  /** One of `TaskAct`. */
  id: uint8,
  data: int64,
  target: int64,
  num: int64,
  more: flag8,
  infos: list(uint8, sized(taskInfo)),
});

export const TaskAct = { all: 1, update: 2, drop: 3, full: 4, failed: 5, state: 6, refresh: 9 } as const;

/** The request of MSG_DIALOG. */
export const dialogRequest = record({
  act: int8,
  reserved: uint32,
  npc: int64,
  option: uint32,
  taskId: int64,
  input: text(32),
  reserved2: int8,
});

/** The answer of MSG_DIALOG. `id`: 2 a text, 3 a line to choose, 20 a window. */
export const dialogAnswer = record({ id: uint8, npc: int64, option: uint32, task: int64, text: restMarkup });
export type TaskNPCAction = ValueOf<typeof dialogAnswer>;
