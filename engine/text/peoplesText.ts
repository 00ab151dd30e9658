/** All that rich text takes for markup. */
export const TAGS = 'font|span|br|u|a|b|i|s|img';
export const ENTITIES = 'nbsp|lt|gt|amp|quot|apos';

const MARKUP = new RegExp(`<(?=/?(?:${TAGS})\\b)|&(?=#|(?:${ENTITIES});)`, 'gi');
/** Stands behind a sign with which markup would begin. Nobody sees it, and no rich text takes such a sign for markup. */
const GUARD = '\u2060';

/**
 * What people write is text wherever it is shown: names, wishes, notices. It comes guarded out of each packet, so that nobody who
 * shows it has to think of that.
 */
export const asText = (written: string): string => (/[<&]/.test(written) ? written.replace(MARKUP, `$&${GUARD}`) : written);

/** The same as it was written: so it leaves the game, or comes into a field to be changed. */
export const asWritten = (text: string): string => (text.includes(GUARD) ? text.replace(/([<&])\u2060/g, '$1') : text);
