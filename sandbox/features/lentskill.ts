import { LENDING, LENT_MS } from '#game/fight/lentSkill';
import { ActionId } from '#game/net/ActionId';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { MapRow } from '../tables/map';

/** Vẫn Tinh Vũ: stars fall on all who stand around the target. */
const skill = 5_742_001;

const leftMs = ({ saved, world }: Player): number => saved.createdMs + LENT_MS - world.nowMs;
function lentTo(player: Player): number {
  const { room, world } = player;
  return room && leftMs(player) > 0 && (world.rows<MapRow>('map')[room.id]?.frontflag ?? 0) & LENDING ? skill : 0;
}
const tell = (player: Player): void => player.answer(ActionId.specialSkill, [lentTo(player)]);

/** Half an hour long a new role has a great skill in the first fields, and sees what it may become. */
export const feature: Feature = {
  login(player) {
    if (leftMs(player) > 0) player.later(leftMs(player), tell);
  },
  entered(player) {
    if (leftMs(player) > 0) tell(player);
  },
  lends: (player) => [lentTo(player)].filter(Boolean),
};
