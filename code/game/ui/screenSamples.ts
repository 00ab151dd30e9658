/** What screens are opened with where all are shown in turn, by class; most need nothing. A dialog's `data`, a cell's record, or members of a view. */
export const screenSamples: Readonly<Record<string, (() => never) | undefined>> = {
};
