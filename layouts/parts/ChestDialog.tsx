import { rootOf, type Whole } from './roles';
import { Stamp } from './Stamp';

/** One of several chests that open as something is counted: what is in it, and how far it is (`chestDialog`). */
export const ChestDialog = ({ size = [440, 320], title = 'Rương', dot, ...rest }: { title?: string; dot?: string } & Whole) => (
  <dialog size={size} autoDestroyAtClosed {...rootOf(rest)}>
    <frame title={title} />
    <text var="__txtTitle" kind="heading" x={20} y={58} width={size[0] - 40} align="center" />
    <list var="__listAward" x={116} y={100} columns={3} rows={1} gap={20} items />
    <text var="__txtDesc" x={20} y={188} width={size[0] - 40} align="center" />
    <button var="__btn" look="gold" label="Nhận" dot={dot} center="x" bottom={26} size={[180, 52]} />
    <Stamp name="__over" center="x" bottom={20} />
  </dialog>
);
