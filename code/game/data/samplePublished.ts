import { Logics } from '#game/Logics';
import type { PublishedValues } from './published';

/** For tests and pages of samples: some published values are these, on a board of their own. Who puts the old board back has undone it. */
export function samplePublished(values: Partial<PublishedValues>): void {
  const { commonLogic } = Logics;
  Reflect.set(commonLogic, 'values', { ...(Reflect.get(commonLogic, 'values') as PublishedValues), ...values });
}
