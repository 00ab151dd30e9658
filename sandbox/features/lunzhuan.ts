/*
 * Raises the turn level of a place on the body in exchange for one spare piece from the pack. The
 * TURN action with a place runs turn, which reads the table row of the next level, checks rebirth
 * and the worn piece, drops the spare and stores the new level under 'turns'. Without a place, the
 * action answers with the state of all places. The stored levels also select the rows whose gains
 * strengthen the player.
 */
import { gainsOf } from '#game/data/gains';
import type { RowOf } from '#game/data/table';
import type { rotations } from '#game/items/itemTables';
import { ItemPosition } from '#game/items/ItemPosition';
import { TURN } from '#modules/lunzhuan/turns';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { HeldItem } from '../server/Bag';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import type { World } from '../server/World';

const turnsOf = (player: SavedPlayer): Record<number, number> => memoryOf(player, 'turns', () => ({}));
const rowOf = (world: World, level: number) => world.rows<RowOf<typeof rotations>>('equiprotate')[level];
/** Each rebirth, of ten stars, allows one more. */
const allowedFor = (player: SavedPlayer): number => Math.floor(levelsOf(player).rebirth / 10);
/** From the helmet on. */
export const placesTurned = 11;
/**
 * Place 1 is the helmet position itself, hence the minus one; place 11 lies ten positions further.
 */
const positionOf = (place: number): number => ItemPosition.ITEMPOSITION_HELMET + place - 1;
/** Only pieces that close a set are turned in. */
const ranksOfASet = 5;
const tell = (player: Player, place: number): void => player.answer(TURN, [place, turnsOf(player.saved)[place] ?? 0, allowedFor(player.saved)]);

/** Takes the least of the spare pieces that will do. */
function turn(player: Player, place: number): void {
  const { bag, saved, world } = player;
  const level = turnsOf(saved)[place] ?? 0;
  const next = rowOf(world, level + 1);
  // When the table has no row for the next level the place is finished, and the request ends
  // without an answer.
  if (!next || !(place >= 1 && place <= placesTurned)) return;
  const { needequip = 0 } = next;
  // An empty place counts as rank 0, so a row that needs a higher rank refuses it below.
  const worn = bag.row(bag.worn(positionOf(place))?.type ?? 0)?.rank ?? 0;
  // Of that place, good enough, and no better than what he wears there.
  const mayGo = ({ lock, position, type }: HeldItem): boolean => {
    const { equipposition, rank = 0 } = bag.row(type) ?? {};
    return (
      !lock &&
      position === ItemPosition.ITEMPOSITION_NORMALPACK &&
      equipposition === positionOf(place) &&
      rank % ranksOfASet === 0 &&
      rank >= needequip &&
      rank <= worn
    );
  };
  // Sorting by type puts the lowest id first; with no match, piece is undefined and the last check
  // refuses.
  const [piece] = bag.items.filter(mayGo).sort((a, b) => a.type - b.type);
  // The level reached so far is compared, not the next: with rebirth 25 two are allowed, so a
  // place at level 2 may still go to 3.
  if (level > allowedFor(saved)) return player.tip(`Cần ${level} Chuyển`);
  if (worn < needequip) return player.tip(`Cần mặc trang bị bậc ${needequip} trở lên`);
  if (!piece) return player.tip('Chưa có trang bị phù hợp trong ba lô');
  bag.drop(piece);
  turnsOf(saved)[place] = level + 1;
  player.changed();
  tell(player, place);
}

/** Places of the body are turned with spare pieces. */
export const feature: Feature = {
  functions: { LUNZHUAN: { name: 'Luân Chuyển', level: 60 } },

  actions: {
    [TURN]: (player, [place]) => {
      if (place) turn(player, place);
      else for (let i = 1; i <= placesTurned; i++) tell(player, i);
    },
  },

  strengthens: (player, world) => Object.values(turnsOf(player)).flatMap((level) => gainsOf(rowOf(world, level))),
};
