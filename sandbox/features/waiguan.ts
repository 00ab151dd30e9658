/*
 * Raises the grades of a player's looks through stars, pellets, pills and a learnt skill, and
 * turns them into strength, skills, ranks and what others see. One stored record per kind holds
 * star, process, both pellet counts and the skill. Items, commands and cheats change that record,
 * mark the player as changed and send the new values, while giveLook hands out the look that goes
 * with a star. Item use is split between unusable, which gives the refusal, and uses, which
 * applies the effect.
 */
import { skills } from '#game/fight/skills';
import { ItemResource } from '#game/items/ItemResource';
import { between } from '#game/items/places';
import { suitSkills } from '#game/items/suitPieces';
import { isKind } from '#game/map/mapKindTable';
import { DREAMLESS_HUNT } from '#game/module/sources';
import { Commands } from '#game/net/Commands';
import { otherLooks, OtherPlayerAct } from '#game/net/OtherRecords';
import { int16, int32 } from '#game/net/record';
import { gradeRaisers } from '#game/looks/divineLooks';
import { BUY_BOOK } from '#modules/waiguan/books';
import { type Grade, gradeRanking, gradesWith, kinds, liftOf, lookOf, ordinaryKinds, pelletRefusal, starAfter } from '#game/looks/grades';
import { eatenRecord, gradeRecord, gradesRecord, triedRecord, WaiGuanAct } from '#modules/waiguan/WaiGuanProxy';
import type { SavedPlayer } from '../players/PlayerFile';
import { knbPrices } from '../priceList';
import { chance, oneOf } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import { isOfHere } from '../server/rivals';
import { luckOfTry } from '../server/luck';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import { gradeSets } from '../tables/itemtype.grades';
import { piecesOf } from '../pieces';
import { lookStone } from '../tables/skinunreal';
import { rows as divineLooks } from '../tables/skinunreal.divine';
import { divineStone } from '../tables/skinunreallevel';
import { hasCard } from './account';
import { giveLook, looksOf } from './hxui';

const fresh = (): Looks<Grade> => Object.fromEntries(ordinaryKinds.map(({ id }) => [id, gradeRecord.make({ type: id })]));
const grades = (player: Player): Looks<Grade> => player.memory('waiguan', fresh);
/**
 * A player without a record gets a passing fresh one that is not stored, so this is for reading;
 * changes belong to grades.
 */
const known = (player: SavedPlayer): Looks<Grade> => (player.features.waiguan as Looks<Grade> | undefined) ?? fresh();
const form = gradesWith(() => 0);

const SILVER_CARD = 1;

/** Something for each of the eight pellets, by its item. */
function forPellets<T>(make: (kind: number, pellet: number) => (player: Player, amount: number) => T): Record<number, (player: Player, amount: number) => T> {
  // Binds each callback to its kind and to the pellet's place in the list, counted from 0. Both
  // unusable and uses are built this way, so they cover the same items.
  return Object.fromEntries(ordinaryKinds.flatMap(({ id, pellets }) => pellets.map((item, pellet) => [item, make(id, pellet)])));
}

function forPills<T>(make: (kind: number) => T): Record<number, T> {
  return Object.fromEntries(ordinaryKinds.map(({ id, pill }) => [pill, make(id)]));
}

const DIVINE_LEVEL = 300;
const MOUNT = 6;
const divine = {
  DIVINITYONE: { name: 'Phi Kỵ', level: DIVINE_LEVEL }, DIVINITYTWO: { name: 'Thần Vũ', level: DIVINE_LEVEL },
  DIVINITYONE_STAR: { name: 'Phi Kỵ Hóa Hình', level: DIVINE_LEVEL }, DIVINITYTWO_STAR: { name: 'Thần Vũ Hóa Hình', level: DIVINE_LEVEL },
} as const;

/** Grades of mount, weapon, wings and clothes. */
export const feature: Feature = {
  functions: { WAIGUAN: { name: 'Ngoại Hình', place: 'grid', level: 12, icon: ['kimono', 'jade'] }, SHENGJIESKILL: { name: 'Sách KN', level: 12 }, ...divine },
  pictures: {
    ...Object.fromEntries(Array.from({ length: 11 }, (_, i) => [`waiguans/jdt_0000${i}.png`, { w: 40, h: 35, piece: 'exp-spark', mark: i % 3 }])),
    ...Object.fromEntries(Object.values(divineLooks).map(({ id, rid3d, fetterid }) =>
      [`divinityUpdlg/head_${id}.png`, { w: 88, h: 88, ...(fetterid === MOUNT ? { head: `mount/${rid3d}` } : { figure: `weapon/${rid3d}` }) }])),
  },
  icons: {
    'skill/2055': ['horse-head', 'jade'],
    'skill/2056': ['sword-array', 'gold'],
    'skill/2057': ['angel-wings', 'blue'],
    'skill/2058': ['layered-armor', 'steel'],
    [`guideicon/${DREAMLESS_HUNT}`]: ['crown', 'violet'],
  },

  commands: {
    [Commands.MSG_WAIGUAN]: byAct({
      [WaiGuanAct.query]: tellAll,
      [WaiGuanAct.upLevel]: asks(int16, (player, kind) => tryStar(player, kind, luckOfTry())),
      [WaiGuanAct.skill]: asks(int16, learn),
    }),
  },

  actions: {
    [BUY_BOOK]: (player, [kind]) => {
      const book = kinds[kind - 1]?.book;
      if (!book) return;
      // Room is checked before paying, because the book is given after the payment and a full pack
      // would otherwise cost the price for nothing.
      if (!player.bag.fits([book, 1])) return player.tip(packIsFull);
      const num = hasCard(player, SILVER_CARD) ? knbPrices.skillBookWithCard : knbPrices.skillBook;
      if (player.bag.pay([{ item: ItemResource.SPECIAL_EMONEY, num }])) player.bag.give(book);
    },
  },

  unusable: {
    ...forPellets((kind, pellet) => (player, amount) => pelletRefusal(kind, pellet, grades(player)[kind], gearOf(player.saved, player.world), amount)),
    ...forPills(
      (kind) => (player, amount) =>
        starAfter(kind, grades(player)[kind].star, amount) === undefined ? 'Bậc này không dùng được nhiều đan đến thế' : undefined,
    ),
  },
  uses: {
    ...forPellets((kind, pellet) => (player, amount) => {
      // Place 0 counts in pellet1, the other in pellet2, and the message carries the new total:
      // eating 3 on top of 2 sends 5. The place itself is sent counted from 1.
      const count = (grades(player)[kind][pellet ? 'pellet2' : 'pellet1'] += amount);
      player.changed();
      player.send(Commands.MSG_WAIGUAN, eatenRecord, { type: kind, pellet: pellet + 1, count }, WaiGuanAct.pellet);
    }),
    ...forPills((kind) => (player, amount) => {
      const own = grades(player)[kind];
      const from = own.star;
      own.star = starAfter(kind, from, amount) ?? from;
      // Pills can jump several stars, and the looks passed on the way are given too: going from 4
      // to 7 hands out those of 5, 6 and 7. If starAfter gave undefined the star is unchanged and
      // the loop does not run.
      for (let star = from + 1; star <= own.star; star++) giveLook(player, lookOf(kind, star));
      player.changed();
      player.send(Commands.MSG_WAIGUAN, triedRecord, { type: kind, star: own.star, process: own.process, result: 0 }, WaiGuanAct.upLevel);
    }),
  },

  strengthens(player, world) {
    const gear = gearOf(player, world);
    const raisers = gradeRaisers(looksOf(player));
    // The raisers are counted from 0 and the kinds from 1, hence kind - 1. Unlike form, this table
    // is built anew, since its lifts depend on the gear worn.
    return strengthFrom(gradesWith((kind) => liftOf(kind, gear, raisers[kind - 1])), known(player));
  },

  /** Gold gear brings skills with its second piece and its fourth. */
  skills({ saved, world }) {
    const gear = gearOf(saved, world);
    // Dresses the gear as the lookup handed to suitSkills: a position gives an object with
    // itemTypeId, or undefined when nothing is worn there.
    const worn = { get: (position: number) => { const id = gear.worn(position)?.id; return id ? { itemTypeId: id } : undefined; } };
    // Collects the set ids of pieces worn in the gold places. An empty place or a piece without a
    // set yields an empty list, which flatMap drops.
    const sets = ordinaryKinds.flatMap(({ gold: [first, last] }) => between({ first, last }).flatMap((place) => gear.worn(place)?.equipsetid1 || []));
    // The inner Set asks about a set once though several pieces share it; the outer one drops a
    // skill that two sets bring. A skill counts once has reaches needs.
    return [...new Set([...new Set(sets)].flatMap((set) => suitSkills(set, worn).flatMap(({ skill, needs, has }) => (has >= needs ? skill : []))))];
  },

  profiles: {
    [OtherPlayerAct.looks]: (peer, player, _world, { param: kind }) => {
      const { star = 0, pellet1 = 0, pellet2 = 0, skill = 0 } = known(player)[kind] ?? {};
      // The kind of a look lies in its hundreds: type 203 belongs to kind 2.
      const looks = Object.values(looksOf(player)).filter(({ type }) => Math.floor(type / 100) === kind).map(({ type, star: of }) => ({ type, star: of }));
      peer.send(
        Commands.MSG_QUERYOTHER,
        otherLooks,
        {
          playerId: player.id,
          kind,
          usUnrealType: star ? lookOf(kind, star) : 0,
          usPellet1: pellet1,
          usPellet2: pellet2,
          usStar: star,
          magicActive: skill > 0,
          looks,
        },
        OtherPlayerAct.looks,
      );
    },
  },

  ranks: Object.fromEntries(
    ordinaryKinds.map(({ id }) => [gradeRanking(id), (player: SavedPlayer) => (isOfHere(player) ? (known(player)[id]?.star ?? 0) : 0)]),
  ),

  endows(rival, level) {
    // Stars follow the level, less 4 for each step of kind, and are held to at least 1. At level
    // 140, 140 / 7 is 20, so kind 1 gets 16 and kind 2 gets 12; from level 189 on, the cap of 27
    // holds.
    rival.features.waiguan = Object.fromEntries(
      ordinaryKinds.map(({ id }) => [
        id,
        gradeRecord.make({ type: id, star: Math.max(1, Math.min(27, Math.floor(level / 7)) - 4 * id), pellet1: 10, pellet2: 1, skill: 1 }),
      ]),
    );
  },

  spoilsAt: (map) => isKind('isDivinityMap', map),
  fell({ room }, lay, isBoss) {
    // One kind is picked for the whole fall, so its material, pill and pellet belong together.
    const { material, pellets, pill } = oneOf(ordinaryKinds);
    // These spoils come on top of the usual ones below, as nothing returns here.
    if (room && isKind('isDivinityMap', room.id)) {
      lay(divineStone, isBoss ? 10 : 1);
      if (isBoss) lay(lookStone(Number(oneOf(Object.keys(divineLooks)))));
    }
    if (isBoss) {
      lay(material, 20);
      lay(chance(0.2) ? pill : pellets[1]);
      lay(oneOf(piecesOf(oneOf(Object.values(gradeSets)))));
    } else if (chance(0.2)) lay(material, 2);
  },

  cheats: {
    grades: {
      about: 'số Tinh Thạch và đan của bốn Ngoại Hình',
      run: (player, [amount = 100]) =>
        player.bag.award(
          ...ordinaryKinds.flatMap(({ material, pellets }): [number, number][] => [
            [material, amount],
            [pellets[0], 5],
            [pellets[1], 5],
          ]),
        ),
    },
    grade: {
      about: 'Ngoại Hình (1 thú cưỡi, 2 thần binh, 3 cánh, 4 chiến giáp), số sao',
      run(player, [kind, star = 10]) {
        const own = grades(player)[kind];
        if (!own) return;
        own.star = Math.min(30, star);
        // Counts from 1 and not from the old star, so that a jump by cheat leaves no earlier look
        // out.
        for (let at = 1; at <= own.star; at++) giveLook(player, lookOf(kind, at));
        player.changed();
        tellAll(player);
      },
    },
    divine: {
      about: 'số Thiên Tinh và Thạch của mọi Thần Vũ, Phi Kỵ',
      run: (player, [amount = 50]) =>
        player.bag.award([divineStone, amount], ...Object.keys(divineLooks).map((look): [number, number] => [lookStone(Number(look)), amount])),
    },
    gildings: {
      about: 'trang bị vàng của Ngoại Hình thứ n (1-4), loại 1-2',
      // The set number packs both choices: kind 3 and make 2 give 1100 + 20 + 3 - 1 = 1122.
      run: (player, [kind = 1, make = 1]) => player.bag.award(...piecesOf(gradeSets[1100 + 10 * make + kind - 1]).map((type): [number, number] => [type, 1])),
    },
  },
};

function tellAll(player: Player): void {
  player.send(Commands.MSG_WAIGUAN, gradesRecord, { unused: [0, 0, 0], grades: Object.values(grades(player)) }, WaiGuanAct.query);
}

function tryStar(player: Player, kind: number, result: number): void {
  // The first test stops unknown kinds. The stored grades may lack a record for kinds outside
  // ordinaryKinds, so a new one is passed along. When raise returns nothing, the try ends without
  // an answer.
  const own = kinds[kind - 1] && raise(player, form, grades(player), kind, gradeRecord.make({ type: kind }), false, result);
  if (!own) return;
  const { star, process } = own;
  // At star 0 a look is given just to kinds without gear; from star 1 on, to every kind.
  if (star || !kinds[kind - 1].gear) giveLook(player, lookOf(kind, star));
  player.send(Commands.MSG_WAIGUAN, triedRecord, { type: kind, star, process, result }, WaiGuanAct.upLevel);
}

function learn(player: Player, kind: number): void {
  const own = grades(player)[kind];
  const price = askedBy(skills.row(kinds[kind - 1]?.skill ?? 0));
  // The payment stands last, so nothing is spent on an unknown kind or a skill already learnt. An
  // empty price refuses too, which keeps a skill without one from being learnt for free.
  if (!own || !price.length || own.skill || !player.bag.pay(price)) return;
  own.skill = 1;
  player.changed();
  player.send(Commands.MSG_WAIGUAN, int32, kind, WaiGuanAct.skill);
}
