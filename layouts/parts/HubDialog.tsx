import { Extras } from './Extras';
import { rootOf, type Role, type Whole } from './roles';

interface HubRoles {
  tabs?: Role;
  /** Size of a tab and its layout, for pages with sample content. */
  cell?: readonly [width: number, height: number];
  shows?: string;
  /** Outside the frame at its left or right, or inside below the title. */
  side?: 'left' | 'right' | 'top';
  title?: string;
}

/** A window whose pages the screen puts in at (7, 36), 996 x 579, with a tab for each. */
export const HubDialog = ({
  size = [1010, 622],
  tabs = '__tabList',
  cell = [132, 50],
  shows,
  side = 'left',
  title,
  extra,
  children,
  ...rest
}: HubRoles & Whole) => {
  const [width, height] = size;
  const place =
    side === 'top'
      ? { x: 24, y: 42, size: [width - 48, cell[1]] as const }
      : { x: side === 'left' ? 4 - cell[0] : width - 4, y: 64, size: [cell[0], height - 90] as const };
  return (
    <dialog size={size} {...rootOf(rest)}>
      <frame title={title} />
      <list
        var={tabs}
        cell={cell}
        shows={shows}
        columns={side === 'top' ? undefined : 1}
        gap={side === 'top' ? 4 : 8}
        scroll={side === 'top' ? undefined : 'hidden'}
        {...place}
      />
      <Extras name={extra} x={24} bottom={16} />
      {children}
    </dialog>
  );
};

interface EventHubRoles {
  list?: Role;
  cell?: readonly [width: number, height: number];
  /** Slim tabs stand side by side. */
  columns?: number;
  shows?: string;
  title?: string;
  /** A picture above the pages that the screen changes with the activity. */
  banner?: Role;
  hub?: boolean;
}

/**
 * The window of an activity hub: tabs stand left of x 300, the banner at (302, 118), pages at (300, 250), or at (300, 116)
 * without a banner; the screen puts them there. The frame of a `hub` begins lower than the window and leaves as much below it.
 */
export const EventHubDialog = ({
  size, list = '__list', cell = [240, 56], columns = 1, shows, title, banner, hub, extra, children, ...rest
}: EventHubRoles & Whole) => {
  const [width, height] = size ?? [1316, hub ? 764 : 720];
  const Root = hub ? 'hub' : 'dialog';
  const [top, below] = hub ? [44, 68] : [0, 56];
  const room = height - 2 * top - below - 20;
  const gap = columns > 1 ? 20 : 6;
  const wide = columns * (cell[0] + gap) - gap;
  return (
    <Root size={[width, height]} {...rootOf(rest)}>
      <frame var={hub ? '__frame' : undefined} title={title} y={top} size={[width, height - 2 * top]} />
      <group var={hub ? '__column' : undefined} x={24} y={top + below} size={[264, room]}>
        <image skin="panel" size={[264, room]} />
        <image skin="waves" x={6} y={room - 66} size={[252, 60]} alpha={0.3} />
      </group>
      <list
        var={list}
        x={24 + Math.round((264 - wide) / 2)}
        y={top + below + 16}
        size={[wide, room - 32]}
        cell={cell}
        shows={shows}
        columns={columns}
        gap={gap}
        scroll="hidden"
      />
      {banner ? <image var={banner} skin="unpack/img_hub_banner.jpg" x={302} y={118} size={[width - 302 - 24, 124]} /> : null}
      <Extras name={extra} x={302} y={60} />
      {children}
    </Root>
  );
};
