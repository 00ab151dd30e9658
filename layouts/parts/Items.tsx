import type { Place } from '../../tools/layouts/elements';
import { membersOf, type Role } from './roles';

/** Item cells in a row: one list, or cells of their own ("__item1..4"), as the members' names tell. */
export const Items = ({
  name,
  columns = 4,
  rows = 1,
  gap = 8,
  scroll,
  ...place
}: { name: Role; columns?: number; rows?: number; gap?: number; scroll?: boolean | 'hidden' } & Place) => {
  const members = membersOf(name);
  return members.length === 1 && /list/i.test(members[0]) ? (
    <list var={name} columns={columns} rows={rows} gap={gap} scroll={scroll} items {...place} />
  ) : (
    <grid columns={columns} gap={gap} {...place}>
      <item var={name} />
    </grid>
  );
};
