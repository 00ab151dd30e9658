import { buffs } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { StatusCell } from '#game/status/StatusCell';
import { MessageUtils } from '#game/utils/MessageUtils';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';

/** What lists and tips tell of a status. */
export interface StatusLine {
  /** Its type. */
  id: number;
  value: number;
  nick: string;
  /** Filled in already; without it the status's own row speaks. */
  desc?: string;
  /** Shows how long it still lasts. */
  needLoop?: boolean;
  /** Server time in ms at which it ends. */
  endsAt?: number;
  /** The same as seconds from the first look on. */
  time?: number;
}

/** Both of them: twenty and ten times the value. */
const TWO_VALUES = 578;

export function lineOf({ roleid, type, value, needLoop }: StatusCell): StatusLine {
  return {
    id: type, value, nick: buffs.row(type)?.name ?? '', needLoop,
    // One that is renewed as it was is no news to anybody, but it ends later.
    get endsAt() { return Logics.statusLogic.getStatus(roleid, type)?.endsAt ?? 0; },
  };
}

/** What a status does, with its value as its row wants it shown. */
export function describe({ id, value, desc }: StatusLine): string {
  if (desc !== undefined) return MessageUtils.formatString(desc);
  const row = buffs.row(id);
  const text = row?.desc ?? '';
  const values: Readonly<Record<number, readonly (string | number)[]>> = {
    [StatusCell.STATUS_VALUETYPE_ONE]: id === TWO_VALUES ? [20 * value, 10 * value] : [value],
    [StatusCell.STATUS_VALUETYPE_TWO]: [percent(value)],
    [StatusCell.STATUS_VALUETYPE_THREE]: [`${value}%`],
  };
  return MessageUtils.formatString(StringUtils.format(text, ...(values[row?.valuetype ?? 0] ?? [])));
}

/** Whole seconds that it still lasts; 0 when it has ended, or lasts until it is taken away. Monsters keep theirs. */
export function secondsLeft(line: StatusLine): number {
  if (!line.needLoop || StatusCell.STATUS_MONSTER_BUFF.includes(line.id)) return 0;
  const now = Common.timMgr.serverTime;
  if (line.endsAt === undefined && line.time) line.endsAt = now + 1000 * line.time;
  return Math.max(0, Math.ceil(((line.endsAt ?? 0) - now) / 1000));
}
