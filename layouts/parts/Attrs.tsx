import type { Place } from '../../tools/layouts/elements';
import { membersOf, type Role } from './roles';

const usualNames = ['Công', 'Thủ', 'HP', 'Xuyên giáp', 'Bạo kích', 'Chính xác', 'Né tránh', 'Kháng bạo'];

interface AttrsRoles extends Place {
  values: Role;
  /** Values after the next step, in the same order. */
  gains?: Role;
  arrows?: Role;
  names?: readonly string[];
  /** Each line in a group of its own: its screen leaves out what has nothing to tell. */
  lines?: Role;
  width?: number;
}

/** Attribute lines: name, value, what it grows by. */
export const Attrs = ({ values, gains, arrows, names = usualNames, lines, width = 380, ...place }: AttrsRoles) => {
  const gained = membersOf(gains);
  const up = membersOf(arrows);
  // In a narrow column too the value keeps clear of the longest name.
  const valueX = Math.max(112, Math.round(width * 0.36));
  const groups = membersOf(lines);
  return (
    <column gap={0} width={width} {...place}>
      {membersOf(values).map((value, i) => {
        const line = [
          i % 2 === 0 ? <image skin="stripe" size={[width, 34]} /> : null,
          <text kind="dim" text={names[i] ?? ''} x={14} y={6} />,
          <text var={value} kind="value" x={valueX} y={6} width={Math.round(width * 0.64) - valueX} />,
          up[i] ? <image var={up[i]} skin="up" size={[18, 20]} x={Math.round(width * 0.72) - 22} y={7} /> : null,
          gained[i] ? <text var={gained[i]} kind="good" x={Math.round(width * 0.72)} y={6} width={Math.round(width * 0.27)} /> : null,
        ];
        return groups[i] ? <group var={groups[i]} size={[width, 34]}>{line}</group> : <area size={[width, 34]}>{line}</area>;
      })}
    </column>
  );
};
