/*
 * Draws the frame of a warehouse window: a title picture over the upper edge, an empty panel, a
 * count and two buttons. The panel runs from (52, 48) to (724, 414) at the usual size and so
 * surrounds the cells that the screen adds. Only its width follows `size`; its height stays 366.
 */
import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface PackRoles {
  /** Words over the window, as a picture. */
  title: Role;
  titleSays?: string;
  take?: Role;
  recycle?: Role;
  count?: Role;
}

/** Warehouse of a lucky draw. Its screen puts the item cells at (68, 55), 640 x 350. */
export const DrawPack = ({
  size = [776, 486],
  title,
  titleSays = 'Kho Tầm Bảo',
  take = '__btnTake',
  recycle = '__btnRecycle',
  count = '__packCount',
  extra,
  children,
  ...rest
}: PackRoles & Whole) => (
  <dialog size={size} {...rootOf(rest)}>
    <frame />
    <image skin="title" center="x" y={-18} size={[440, 64]} />
    <image var={title} skin="common/img_title_pack.png" words={titleSays} center="x" y={-6} size={[260, 40]} />
    <image skin="panel" x={52} y={48} size={[size[0] - 104, 366]} />
    <text var={count} kind="dim" x={56} bottom={28} width={240} />
    <row gap={16} right={52} bottom={14}>
      <button var={recycle} label="Luyện hóa" size={[150, 48]} />
      <button var={take} look="gold" label="Lấy hết" size={[150, 48]} />
    </row>
    <Extras name={extra} x={310} bottom={20} />
    {children}
  </dialog>
);
