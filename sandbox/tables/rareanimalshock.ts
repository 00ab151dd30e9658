import { shardOf } from '../rareBeasts';
import type { Rows } from './Tables';

/** The beast for who has bought all cores: none of those that lie in them. */
export const rows: Rows = { 1: { id: 1, itemtype: shardOf(205), itemnum: '2|3|5' } };
