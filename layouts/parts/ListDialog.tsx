import { listContent, type ListRoles } from './ListPanel';
import { membersOf, rootOf, type Role, type Whole } from './roles';

interface DialogRoles extends ListRoles {
  /** Captions by member, the last one gold: { __btnTake: 'Lấy hết' }. */
  buttons?: Readonly<Record<string, string>>;
  /** Text beside the buttons: how much is in it. */
  count?: Role;
}

const HEAD = 36;

/** A window with one list, and buttons below it when it has some. */
export const ListDialog = ({ size = [760, 560], title, buttons = {}, count, children, ...roles }: DialogRoles & Whole) => {
  const [width, height] = size;
  const captions = Object.entries(buttons);
  const foot = captions.length || count ? 66 : 0;
  return (
    <dialog size={size} {...rootOf(roles)}>
      <frame title={title} />
      <area x={0} y={HEAD} size={[width, height - HEAD - foot]}>
        {listContent(roles, width, height - HEAD - foot)}
      </area>
      {membersOf(count).map((name) => <text var={name} kind="dim" x={28} bottom={30} width={240} />)}
      <row gap={16} right={24} bottom={18}>
        {captions.map(([name, label], i) => <button var={name} label={label} look={i === captions.length - 1 ? 'gold' : 'quiet'} size={[150, 50]} />)}
      </row>
      {children}
    </dialog>
  );
};
