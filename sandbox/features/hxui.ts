/*
 * Keeps each player's wardrobe of looks and answers the requests that star, wear and ride them.
 * Requests reach their handlers through byAct; those change the wardrobe stored under 'hxui', mark
 * the player as changed and send back the part that is new. What is worn is told by the isVision
 * flag, save for common mounts, whose choice is asked of the dressing module. Entering or leaving
 * a divinity map dresses the player anew, because divine looks count nowhere else. Skills and
 * strength are worked out from the same wardrobe.
 */
import { skinunreal } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { lookStars } from '#game/items/itemLookups';
import { NOT_OWNED } from '#game/looks/collection';
import { keepsOnFoot } from '#game/looks/mounting';
import { isKind } from '#game/map/mapKindTable';
import { Commands } from '#game/net/Commands';
import { int32, int64, times } from '#game/net/record';
import { forbids } from '#game/status/forbids';
import { StatusType } from '#game/status/StatusType';
import { HXAct, lookRecord, looksRecord, suitsRecord, veinRecord } from '#modules/hxui/HXRecords';
import { FIRST_DIVINE, type HXInfo, looks, partOf, skillsOf, suits, veinLevel, veins, veinTop } from '#game/looks/divineLooks';
import type { SavedPlayer } from '../players/PlayerFile';
import { anyBelow, chance, oneOf } from '../server/chance';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import { chooseMount, chosenMount, dress, mountHere } from '../server/dressing';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import { lookStone, rows } from '../tables/skinunreal';
import { firstVeinItem } from '../tables/vlchangeshapespiritroot';

/**
 * Looks are keyed by their id. The suits listed here are the learned ones, and skills() hands
 * their ids on as skill ids unchanged.
 */
interface Wardrobe {
  looks: Looks<HXInfo>;
  suits: number[];
}

/**
 * Part numbers as partOf gives them; parts 2 to 4 are in the table below.
 */
const [MOUNTS, DIVINE_WEAPONS, DIVINE_MOUNTS] = [1, 5, 6];
/**
 * The look that a new wardrobe already holds.
 */
const firstClothes = 400;
const groupNames = ['Phàm Phẩm', 'Linh Phẩm', 'Tiên Phẩm'];

/** What each part dresses; mounts are told by a status. */
const parts = { 2: 'weapon', 3: 'wing', 4: 'fashion' } as const;

/** Looks that players collect, wear and ride. */
export const feature: Feature = {
  functions: {
    NEWHUAXING: { name: 'Hóa Hình', place: 'looks', level: 8, icon: ['angel-wings', 'violet'] },
  },
  pictures: Object.fromEntries(
    [1, 2, 3, 4].flatMap((part) => groupNames.map((text, i) => [`hunhanghx/img_hx_zq${part}0${i + 1}.png`, { w: 170, h: 34, text }])),
  ),

  commands: {
    [Commands.MSG_SKINSYSTEM]: byAct({
      [HXAct.query]: (player) => player.send(Commands.MSG_SKINSYSTEM, looksRecord, told(player), HXAct.query),
      [HXAct.skills]: (player) => player.send(Commands.MSG_SKINSYSTEM, suitsRecord, wardrobe(player).suits, HXAct.skills),
      [HXAct.upStar]: asks(int64, (player, look) => {
        // The new record carries the requested id as its type, since the other helpers read the
        // part of a look from its type and not from its key.
        const own = raise(player, looks, wardrobe(player).looks, look, lookRecord.make({ type: look }));
        if (own) player.send(Commands.MSG_SKINSYSTEM, lookRecord, seen(player, own), HXAct.upStar);
      }),
      [HXAct.wear]: asks(int64, wear),
      [HXAct.suitSkill]: asks(int64, (player, suit) => {
        const { looks: owned, suits: learned } = wardrobe(player);
        const row = suits.row(suit);
        // A suit that is already learned ends quietly, so it cannot be listed twice.
        if (!row || learned.includes(suit)) return;
        // The row names its members with two more digits than a look id has: 10203 becomes 102.
        const members = [row.godarms, row.fashion, row.wing, row.riding].map((member = 0) => Math.floor(member / 100));
        // A look that is not owned counts as -1 star, which is below even a missing maximum of 0.
        if (members.some((look) => (owned[look]?.star ?? -1) < (skinunreal.row(look)?.maxstar ?? 0)))
          return player.tip('Vui lòng đạt Max Sao cho tất cả Hóa Hình trong Bộ');
        learned.push(suit);
        player.changed();
        player.send(Commands.MSG_SKINSYSTEM, int32, suit, HXAct.suitSkill);
      }),
      [HXAct.upVein]: asks(times(2, int64), (player, [look, vein]) => {
        const own = wardrobe(player).looks[look];
        // Look 102 with vein 3 reads row 1023.
        const row = veins.row(10 * look + vein);
        if (!own) return player.tip(NOT_OWNED);
        // Paying comes last in this chain, so a missing row or a vein at its top costs nothing.
        if (!row || veinLevel(own, vein) >= veinTop(row) || !player.bag.pay(askedBy(row))) return;
        const level = veinLevel(own, vein) + 1;
        // The level is kept in a field named by the vein's number, lingmai3 for vein 3. The cast
        // merely satisfies the type checker.
        own[`lingmai${vein as 1}`] = level;
        player.changed();
        player.send(Commands.MSG_SKINSYSTEM, veinRecord, { type: look, vein, level }, HXAct.upVein);
      }),
      [HXAct.mount]: mount,
      // In the divine land everybody rides, in fights as well.
      [HXAct.dismount]: (player) => { if (!isInDivineLand(player)) player.setStatus(StatusType.mounted); },
    }),
  },

  /** What a mount brings it brings in the saddle, and divine looks in their land. */
  skills(player) {
    const { looks: owned, suits: learned } = wardrobe(player);
    // A common look brings its skills by being owned, worn or not, though mounts need the rider in
    // the saddle. A divine look must be worn, and in its land.
    const brought = Object.values(owned).flatMap(({ type, star, isVision }) => {
      // The row is found by 100 times the look plus its star, so each star can name skills of its
      // own.
      if (type >= FIRST_DIVINE) return isVision && isInDivineLand(player) ? (lookStars.row(100 * type + star)?.skill1 ?? []) : [];
      if (partOf(type) === MOUNTS && !player.hasStatus(StatusType.mounted)) return [];
      // Here needlevel is measured against stars; a skill without one is open from star 0.
      return skillsOf(type).filter((id) => star >= (skills.row(id)?.needlevel ?? 0));
    });
    // The set drops a skill that several looks bring.
    return [...learned, ...new Set(brought)];
  },

  strengthens: (player) => strengthFrom(looks, looksOf(player)),

  /** Every second common look, and some of the rarer ones. */
  endows(rival) {
    // Of colour 1 the even ids pass, so 102 but not 103; of higher colours those divisible by
    // three, so 105 but not 104.
    const owned = Object.values(rows).filter(({ id, color = 1 }) => id < FIRST_DIVINE && id % (color > 1 ? 3 : 2) === 0);
    // Stars follow from the id and stay between 0 and 3: look 102 gets 2. The same rival tables
    // thus give the same wardrobe each time.
    rival.features.hxui = {
      looks: { ...fresh().looks, ...Object.fromEntries(owned.map(({ id }) => [id, lookRecord.make({ type: id, star: id % 4 })])) },
      suits: [],
    } satisfies Wardrobe;
  },

  entered(player, room) {
    if (isKind('isDivinityMap', room.id)) dressForMap(player, true);
  },
  left(player, room) {
    if (isKind('isDivinityMap', room.id)) dressForMap(player, false);
  },

  /** Monsters leave stones of common looks, bosses those of all others and what veins drink. */
  fell(_monster, lay, isBoss) {
    // The comparison with 1 is made first, then its outcome is matched with isBoss: bosses draw
    // from colours above 1, others from colour 1.
    const stones = Object.values(rows).filter(({ color = 1 }) => color > 1 === isBoss);
    if (isBoss || chance(0.15)) lay(lookStone(oneOf(stones).id), isBoss ? 3 : 1);
    if (isBoss) lay(firstVeinItem + anyBelow(4), 5);
  },

  cheats: {
    stones: { about: 'hóa hình (102), số thạch', run: (player, [look = 102, amount = 1]) => player.bag.award([lookStone(look), amount]) },
    looks: {
      about: 'số sao của tất cả hóa hình (0-5)',
      run: (player, [star = 5]) => {
        const { looks: owned } = wardrobe(player);
        // The order of spreading matters: defaults first, then what the player has, then the star.
        // Vein levels already raised survive.
        for (const { id } of Object.values(rows)) owned[id] = { ...lookRecord.make({ type: id }), ...owned[id], star };
        player.changed();
        player.send(Commands.MSG_SKINSYSTEM, looksRecord, told(player), HXAct.query);
      },
    },
  },
};

/**
 * A function, so that no two players share one wardrobe object.
 */
const fresh = (): Wardrobe => ({ looks: { [firstClothes]: lookRecord.make({ type: firstClothes }) }, suits: [] });
const wardrobe = (player: Player): Wardrobe => player.memory('hxui', fresh);
/** The looks of a player who may be away. */
export const looksOf = (player: SavedPlayer): Looks<HXInfo> => ((player.features.hxui as Wardrobe | undefined) ?? fresh()).looks;

/** A look that comes with something else. */
export function giveLook(player: Player, look: number): void {
  // A look of 0 means none. One that is already owned keeps its stars and veins.
  if (look) wardrobe(player).looks[look] ??= lookRecord.make({ type: look });
}

/** A look as its owner reads of it: which mount is chosen another window may have decided. */
const seen = (player: Player, look: HXInfo): HXInfo => (partOf(look.type) === MOUNTS ? { ...look, isVision: Number(look.type === chosenMount(player)) } : look);
/**
 * Mounts are told as copies with the flag worked out anew, so the stored records stay as they are.
 */
const told = (player: Player): HXInfo[] => Object.values(wardrobe(player).looks).map((look) => seen(player, look));

/**
 * A player who is in no room counts as outside.
 */
const isInDivineLand = ({ room }: Player): boolean => room !== undefined && isKind('isDivinityMap', room.id);
/** The divine look that he has chosen for a part. */
const divineOf = (player: Player, part: number): number =>
  Object.values(wardrobe(player).looks).find(({ type, isVision }) => partOf(type) === part && isVision)?.type ?? 0;

/** Divine looks are worn in their land alone: weapon and mount change with him on his way in and out. */
function dressForMap(player: Player, isIn: boolean): void {
  // 0 stands for no divine look, both on the way out and when he has chosen none for that part.
  dress(player, 'map', 'weapon', isIn ? divineOf(player, DIVINE_WEAPONS) : 0);
  chooseMount(player, isIn ? divineOf(player, DIVINE_MOUNTS) : 0, 'map');
}

/** Pressed again, a worn look is taken off. */
function wear(player: Player, look: number): void {
  const { looks: owned } = wardrobe(player);
  // Below, owned[look] is read without a check, so this must have turned away looks that the
  // player lacks.
  if (!mayWear(player, looks, owned, look)) return;
  const part = partOf(look);
  const isDivine = look >= FIRST_DIVINE;
  if (isDivine && !isInDivineLand(player)) return player.tip('Chỉ Ảo Hóa được trong Đất Không Mộng');
  // Mounts and divine looks are not taken off by a second press; they are simply chosen again.
  const isOff = part !== MOUNTS && !isDivine && Boolean(owned[look].isVision);
  // One look is worn for each part: choosing one clears the flag of the others of that part.
  for (const one of Object.values(owned)) if (partOf(one.type) === part) one.isVision = Number(one.type === look && !isOff);
  const dressed = parts[part as keyof typeof parts];
  // dressForMap finds the divine look by its flag, so the flags must be set before this call.
  if (isDivine) dressForMap(player, true);
  else if (dressed) dress(player, 'look', dressed, isOff ? 0 : look);
  else if (part === MOUNTS) chooseMount(player, look);
  player.changed();
  // An answer of 0 tells that the look was taken off.
  player.send(Commands.MSG_SKINSYSTEM, int32, isOff ? 0 : look, HXAct.wear);
}

/** Puts a player on the mount that he has chosen. */
function mount(player: Player): void {
  const look = mountHere(player);
  // Object.entries gives the statuses as text, hence the conversion back to a number.
  const held = Object.entries(forbids).some(([status, what]) => what?.moving && player.hasStatus(Number(status)));
  // The first reason that holds is the one told: a status that forbids moving, then having no
  // mount, then a status that keeps him on foot.
  const refusal = held
    ? StringTable.noRidingNow
    : !look
      ? StringTable.noMount
      : keepsOnFoot.find(([status]) => player.hasStatus(status))?.[1];
  // For a rider already in the saddle nothing happens. The status carries the mount as 100 times
  // its look, 10200 for look 102.
  if (refusal) player.tip(refusal);
  else if (!player.hasStatus(StatusType.mounted)) player.setStatus(StatusType.mounted, { value: 100 * look });
}
