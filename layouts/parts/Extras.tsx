/*
 * Splits a role into its members and turns them into elements of one row, with stock sizes for the
 * kinds that need them. Dots and stamps go to their own components; the rest pass through
 * `kindOf`.
 */
import type { Place } from '../../tools/layouts/elements';
import { isDot, isStamp, kindOf, membersOf, type Role } from './roles';
import { Dot } from './Dot';
import { Stamp } from './Stamp';

/** Members that no other part has taken, in one row, each of the kind that its name tells. */
export const Extras = ({ name, gap = 14, ...place }: { name?: Role; gap?: number } & Place) => {
  const members = membersOf(name);
  // Pages place this even when they have no extra role, so an empty result must not leave a bare
  // row.
  if (!members.length) return null;
  return (
    <row gap={gap} {...place}>
      {members.map((member) => {
        if (isDot(member)) return <Dot name={member} />;
        if (isStamp(member)) return <Stamp name={member} />;
        const kind = kindOf(member);
        switch (kind) {
          case 'button': return <button var={member} size={[112, 38]} />;
          case 'image': return <image var={member} size={[64, 64]} />;
          case 'list': return <list var={member} columns={4} rows={1} items />;
          case 'group': return <group var={member} size={[120, 40]} />;
          case 'tabs': return <tabs var={member} />;
          case 'digits': return <digits var={member} />;
          case 'text': return <text var={member} width={160} />;
          default: {
            // The cast only quiets the type checker: at run time the tag is still the string from
            // `kindOf`. The capital makes JSX read it as a variable.
            const Tag = kind as 'item';
            return <Tag var={member} />;
          }
        }
      })}
    </row>
  );
};
