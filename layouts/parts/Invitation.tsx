import type { SceneName } from '#game/ui/scenery';
import { EDGED, PlacePanel } from './Scene';

interface Invites {
  place?: SceneName;
  x?: number;
  y?: number;
  size: readonly [width: number, height: number];
  /** What is missing, what it would bring, and the button that leads there. */
  words: string;
  note: string;
  button: string;
  label: string;
}

/** A page that has nothing yet: why, and a button that leads on. */
export const Invitation = ({ place = 'teaHouse', x = 0, y = 0, size: [width, height], words, note, button, label }: Invites) => (
  <>
    <PlacePanel name={place} x={x} y={y} size={[width, height]} feet={[0.5, 0.6]} />
    <text text={words} kind="name" x={x + 20} y={y + height - 184} width={width - 40} align="center" {...EDGED} />
    <text text={note} x={x + 20} y={y + height - 150} width={width - 40} align="center" wordWrap {...EDGED} />
    <button var={button} look="gold" label={label} x={x + width / 2 - 110} y={y + height - 88} size={[220, 60]} />
  </>
);

/** Before a guild's window for who has none (`guildWindow`): what waits there, and the way to a guild. */
export const Guildless = ({ size, place, note }: Pick<Invites, 'size' | 'place' | 'note'>) => (
  <group var="__guildless" visible={false} x={16} y={48} size={size}>
    <Invitation place={place} size={size} words="Bạn chưa gia nhập Tiên Minh nào" note={note} button="__btnGuild" label="Tìm Tiên Minh" />
  </group>
);
