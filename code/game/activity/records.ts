import type { CommonActivityMainData } from './CommonActivityMainData';

/** Makes an activity's record, where its content is known: it comes with the contents, after the first steps. */
export const records: { make?(activity: number, contenttype: number | undefined, fun: number): CommonActivityMainData | undefined } = {};
