const LETTER_MS = 60;

/** So long an unhurried reader needs for some words, markup not counted. */
export const readingMs = (words: string): number => LETTER_MS * words.replace(/<[^>]*>|&\w+;/g, '').length;
