/*
 * Lays out a dialog that tells an outcome: ground, drum and title bar first, then the words on top
 * and a part for each member name that is passed. A part whose name is missing is left out, and
 * the heights of the others follow from which are present: `item` pushes name, values and text
 * down, while `values` or `text` pushes the items. `time` lifts the button. Leftover props go
 * through `rootOf` to the dialog.
 */
import type { MoodName } from '#game/ui/scenery';
import { Attrs } from './Attrs';
import { Extras } from './Extras';
import { Items } from './Items';
import { rootOf, type Role, type Whole } from './roles';

interface ResultRoles {
  /** How it has come out; "" where the screen says so (`__mood`). */
  mood?: MoodName | '';
  /** Words over the top: won, gained, lost. */
  picture?: Role;
  words?: string;
  item?: Role;
  name?: Role;
  values?: Role;
  /**
   * Drawn only together with `values`, since both go to the same `Attrs`; so do `arrows`.
   */
  gains?: Role;
  arrows?: Role;
  /**
   * Two rows with as many columns of 72 as fit: floor((640 - 80) / 72) = 7 by default. With
   * `values` they start 240 above the bottom, at 180 in a dialog 420 high.
   */
  items?: Role;
  text?: Role;
  ok?: Role;
  okLabel?: string;
  time?: Role;
}

/** What has come of it: success, gain or defeat. */
export const ResultDialog = ({
  size = [640, 420],
  mood,
  picture,
  words = 'Thành Công',
  item,
  name,
  values,
  gains,
  arrows,
  items,
  text,
  ok,
  okLabel = 'Xác nhận',
  time,
  extra,
  children,
  ...rest
}: ResultRoles & Whole) => {
  const [width, height] = size;
  // Leaves 64 of the height free but stops growing at 280: a height of 420 gives 280, one of 300
  // gives 236.
  const drum = Math.min(280, height - 64);
  return (
    <dialog size={size} {...rootOf(rest)}>
      <group size={size}>
        {mood === undefined ? <image skin="tipPlain" size={size} /> : <mood var="__mood" mood={mood} size={size} />}
        <image skin="drum" center="x" y={Math.round((height - drum) / 2) + 16} size={[drum, drum]} alpha={0.1} />
        <image skin="title" center="x" y={-16} size={[440, 64]} />
        <image skin="lineCenter" center="x" y={52} size={[width - 80, 3]} />
      </group>
      {picture ? (
        <image var={picture} skin="common/img_title_result.png" words={words} center="x" y={-8} size={[300, 44]} />
      ) : (
        <label text={words} kind="title" fontSize={28} center="x" y={-4} width={244} align="center" stroke={2} strokeColor="#03201c" />
      )}
      {item ? <item var={item} center="x" y={70} /> : null}
      {name ? <text var={name} kind="name" center="x" y={item ? 142 : 76} width={width - 80} x={0} align="center" /> : null}
      {values ? <Attrs values={values} gains={gains} arrows={arrows} center="x" y={item ? 176 : 84} width={Math.min(440, width - 80)} /> : null}
      {text ? <text var={text} x={40} y={item ? 180 : 76} width={width - 80} align="center" wordWrap /> : null}
      {items ? <Items name={items} columns={Math.floor((width - 80) / 72)} rows={2} center="x" y={values ? height - 240 : text ? 150 : 84} /> : null}
      {ok ? <button var={ok} look="gold" label={okLabel} size={[180, 50]} center="x" bottom={time ? 46 : 26} /> : null}
      {time ? <text var={time} kind="note" x={20} bottom={18} width={width - 40} align="center" /> : null}
      <Extras name={extra} center="x" bottom={88} />
      {children}
    </dialog>
  );
};
