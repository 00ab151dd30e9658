import { StringTable } from './StringTable';
import { num, table, text } from './table';

/** The attributes that players read of, by `rank`. */
export const attributeTexts = table('attribtxt', { id: num, name: text, declaration: text, rank: num });

/** What players read of an attribute beside its value, which tells by itself that it is a percentage; of one that the tables alone know, what these call it. */
export const attributeName = (type: number): string => (StringTable.PROPERTY_SPECIAL[type]?.name ?? attributeTexts.row(type)?.name ?? '').replace(/ %$/, '');
