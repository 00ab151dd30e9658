import { Logics } from '#game/Logics';
import type { PublishedValues } from './published';

/** For tests and pages of samples: published values stand so, and nobody is told of it. */
export function samplePublished(values: Partial<PublishedValues>): void {
  Object.assign(Logics.commonLogic, { values: { ...Logics.commonLogic['values'], ...values } });
}
