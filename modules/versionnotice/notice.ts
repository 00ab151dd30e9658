/*
 * Builds the letter from the string table: facts go into numbered slots, and a line whose fact is
 * empty is dropped before anything is filled in.
 */
import { num, table, text } from '#game/data/table';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { VersionNoticeStringTable as T } from './VersionNoticeStringTable';

/** What comes with the letter, once. */
export const noticeGift = '980000715*10,960000601*20,5*200';

/** A sentence for players of each province. */
export const welcomes = table('welcomesentence', { id: num, province: text, effectspot: text });
/**
 * A region without a row gives an empty sentence, which drops the %2 line but not the %1 line.
 */
const getWelcomeStr = (region: string): string => welcomes.rows().find(({ province }) => province === region)?.effectspot ?? '';

/** The pages of the letter. */
export function letter(region: string, days: number): string[] {
  // The order is fixed by the texts: the fact at index 0 fills %1, the one at index 2 fills %3.
  const facts = [region, getWelcomeStr(region), String(days)];
  const isKnown = (line: string): boolean => facts.every((fact, i) => fact !== '' || !line.includes(`%${i + 1}`));
  return T.thanks.map((lines) => MessageUtils.formatString(StringUtils.format(lines.filter(isKnown).join('\n'), ...facts)));
}
