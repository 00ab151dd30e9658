/*
 * Turns a guild event into a line of HTML and shows it in a row. The kind of the event picks both
 * the values and the template that takes them, with the time put in front. A missing event or an
 * unlisted kind gives a blank line.
 */
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { XianmengResultRenderUI } from '#layouts/xianmengui/XianmengResultRenderUI';
import type { GangResult } from '../XianmengRecords';
import { XianmengStringTable } from '../XianmengStringTable';

const { XIANMENG_POST, XIANMENG_RECORD } = XianmengStringTable;

/** What fills each kind of line behind the time. */
const told: Readonly<Record<number, (event: GangResult) => readonly string[]>> = {
  1: ({ szName }) => [szName],
  2: ({ szName, ucPost }) => [szName, post(ucPost)],
  // The order here is the order in which the template gets its values, so it must change together
  // with the text of the same kind.
  3: ({ szName, szName2, ucPost }) => [szName2, post(ucPost), szName],
  4: ({ szName, szName2, ucPost, ucPost2 }) => [szName, post(ucPost2), szName2, post(ucPost)],
  5: ({ szName, szName2 }) => [szName, szName2],
  6: ({ szName }) => [szName],
  7: ({ szName, ucPost }) => [post(ucPost), szName],
  8: ({ szName, ucPost }) => [szName, post(ucPost)],
  9: ({ szName }) => [szName],
  10: ({ szName, szName2, ucPost, ucPost2 }) => [szName, szName2, post(ucPost), post(ucPost2)],
};

/**
 * `told` can use this although it stands above, because its functions run when a line is made,
 * after the module has loaded.
 */
const post = (number: number): string => XIANMENG_POST[number - 1] ?? '';

export class XianmengResultRender extends XianmengResultRenderUI<GangResult | undefined> {
  override draw(): void {
    super.draw();
    this.__txt.innerHTML = eventText(this.dataSource);
  }
}

/** A line of the guild's events; none for a kind that the game does not know. */
export function eventText(event: GangResult | undefined): string {
  const values = event && told[event.ucType]?.(event);
  // Kinds count from 1, templates from 0: kind 5 takes entry 4 with the time, `szName` and
  // `szName2`.
  return values ? StringUtils.format(XIANMENG_RECORD[event.ucType - 1], TimeUtils.timeTostring(event.dwTime), ...values) : '';
}
