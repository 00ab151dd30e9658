import type { PublishedValues } from '#game/data/published';
import { Logics } from '#game/Logics';

/** What features have told one another, for a state of the screens: with it, that ends too. */
export function posted(values: Partial<PublishedValues>): void {
  const { commonLogic } = Logics;
  Object.assign(commonLogic, { values: { ...commonLogic['values'], ...values } });
}
