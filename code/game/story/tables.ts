/*
 * Declares the buff table: a numeric id and an optional effectid.
 */
import { maybeText, num, table } from '#game/data/table';

export const buff = table('buff', { id: num, effectid: maybeText });
