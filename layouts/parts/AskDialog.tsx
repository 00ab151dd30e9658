/*
 * Builds a question dialog from member names: each role that is given adds its control, and the
 * text gets the height that remains. Heights are counted from both ends, the item from the top and
 * buttons, note, tick and money from the bottom, so a new part needs its share in `foot`, `top` or
 * `room`. A `close` role replaces the frame's own close button.
 */
import { Extras } from './Extras';
import { membersOf, rootOf, type Role, type Whole } from './roles';

interface AskRoles {
  title?: string;
  /** One or more lines of text, centred. */
  text?: Role;
  item?: Role;
  ok?: Role;
  okLabel?: string;
  cancel?: Role;
  cancelLabel?: string;
  /** A close button that does more than to close. */
  close?: Role;
  /** "Do not ask again". */
  again?: Role;
  note?: Role;
  /**
   * Stands on the same spot as `note`, and `foot` sets aside 26 px once for the two, so a dialog
   * has room for one of them.
   */
  time?: Role;
  /** Sums with their coin. */
  money?: Role;
}

/** A question: text in the middle, cancel left, OK right, the tick above them, a note below. */
export const AskDialog = ({
  size = [520, 320],
  title = 'Thông Báo',
  text = '__str1',
  item,
  ok = '__okBtn',
  okLabel = 'Đồng ý',
  cancel,
  cancelLabel = 'Hủy',
  close,
  again,
  note,
  time,
  money,
  extra,
  children,
  ...rest
}: AskRoles & Whole) => {
  const [width, height] = size;
  const lines = membersOf(text);
  // The buttons end 68 px above the bottom, or 92 with a note or time. With `again` and no note,
  // `foot` is 118 and the tick starts at 78, which leaves 10 px between them.
  const foot = 74 + (again ? 44 : 0) + (note || time ? 26 : 0);
  const top = item ? 144 : 64;
  const room = height - foot - top - (money ? 40 : 0);
  // At 520 x 320 a single line gets 320 - 74 - 64 = 182 px and stands in the middle of it. With
  // `item` and `again` 58 px remain, 29 for each of two lines; from three lines on the minimum of
  // 26 wins over the room.
  const step = Math.max(26, Math.floor(room / lines.length));
  return (
    <dialog size={size} {...rootOf(rest)}>
      <frame title={title} closes={close ? false : undefined} />
      {close ? <button var={close} look="close" x={width - 46} y={-4} size={[40, 40]} /> : null}
      {item ? <row center="x" y={62}><item var={item} /></row> : null}
      {lines.map((name, i) => <text var={name} x={36} y={top + i * step} size={[width - 72, step]} align="center" valign="middle" wordWrap fontSize={18} />)}
      {money ? (
        <row gap={36} center="x" bottom={foot + 4}>
          {membersOf(money).map((name) => (
            <row gap={4}>
              <image skin="gold" size={[30, 30]} />
              <text var={name} kind="price" width={90} />
            </row>
          ))}
        </row>
      ) : null}
      {again ? <check var={again} label="Hôm nay không hỏi lại" center="x" size={[230, 32]} bottom={foot - 40} /> : null}
      <row gap={24} center="x" bottom={note || time ? 44 : 20}>
        {cancel ? <button var={cancel} label={cancelLabel} size={[170, 48]} /> : null}
        <button var={ok} look="gold" label={okLabel} size={[170, 48]} />
      </row>
      {time ? <text var={time} kind="note" x={20} bottom={16} width={width - 40} align="center" /> : null}
      {note ? <text var={note} kind="note" x={20} bottom={16} width={width - 40} align="center" /> : null}
      <Extras name={extra} center="x" y={50} />
      {children}
    </dialog>
  );
};
