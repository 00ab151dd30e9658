/*
 * Draws a framed panel with a caption over a scrolling list, and optionally a second captioned
 * list in its lower part. The size given by the caller drives every position inside, and both
 * lists share one column layout. The lower list and the text for an empty draw are built only when
 * the caller names a member for them.
 */
import type { Place } from '../../tools/layouts/elements';
import { Caption } from './Caption';
import type { Role } from './roles';

interface WinnersRoles {
  list?: Role;
  title?: string;
  /** What the player has won himself: `showOwn` makes room for it once there is something. */
  mine?: Role;
  /** Says that there are none yet. */
  none?: Role;
  cell?: readonly [width: number, height: number];
  shows?: string;
}

/** Who was lucky in a draw. */
export const Winners = ({
  list = '__list',
  title = 'Người may mắn',
  mine,
  none,
  cell = [240, 40],
  shows,
  x = 0,
  y = 0,
  size,
}: WinnersRoles & Pick<Place, 'x' | 'y'> & { size: readonly [number, number] }) => {
  const [width, height] = size;
  // The list is 8 wider than its cell and centred: a panel 288 wide with cells of 240 gives left
  // 20 and wide 248.
  const [left, wide] = [(width - cell[0] - 8) / 2, cell[0] + 8];
  // Where the lower part starts, used only with `mine`: at height 563 it is 310, so the upper list
  // gets 310 - 8 - 50 = 252 instead of 501.
  const own = Math.round(height * 0.55);
  const lines = { cell, shows, columns: 1, gap: 2, scroll: 'hidden' } as const;
  return (
    <>
      <image skin="panel" x={x} y={y} size={size} />
      <image skin="drum" x={x + width / 2 - 110} y={y + height / 2 - 110} size={[220, 220]} alpha={0.1} />
      <Caption text={title} x={x + 10} y={y + 10} width={width - 22} />
      <list var={list} x={x + left} y={y + 50} size={[wide, (mine ? own - 8 : height - 12) - 50]} {...lines} />
      {none ? (
        <text
          var={none}
          mark
          kind="dim"
          text="Chưa có ai. Hãy là người đầu tiên!"
          x={x + 24}
          y={y + height / 2 - 24}
          width={width - 48}
          align="center"
          wordWrap
        />
      ) : null}
      {mine ? (
        <group var="__boxMine" x={x} y={y + own} size={[width, height - own - 12]}>
          <Caption text="Của tôi" x={10} width={width - 22} />
          <list var={mine} x={left} y={40} size={[wide, height - own - 52]} {...lines} />
        </group>
      ) : null}
    </>
  );
};
