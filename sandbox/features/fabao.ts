/*
 * Keeps a player's treasures and heirlooms in one record under 'fabao' and answers the requests
 * that raise, show or list them. A typical request reads that record through treasuryOf, checks
 * and pays, alters the record in place, marks the player as changed and sends the new value back.
 * The same record then feeds the strength, the skills, the petrifying blow, the ranking and what
 * others see in a profile. The look beside the player follows from the shown type and, for the
 * main treasure, from its level, so the handlers that change either go on to show.
 */
import { treasures } from '#game/actors/actorTables';
import { ItemConst } from '#game/items/ItemConst';
import { ItemResource } from '#game/items/ItemResource';
import { pelletsGive } from '#game/looks/companionPellets';
import { Commands } from '#game/net/Commands';
import { OtherPlayerAct } from '#game/net/OtherRecords';
import { int32 } from '#game/net/record';
import {
  countedRecord,
  FabaoAct,
  fragmentRequest,
  heirloomsRecord,
  levelRecord,
  litRecord,
  othersTreasures,
  skillRecord,
  skillRequest,
  starRecord,
  treasuresRecord,
} from '#game/net/FabaoRecords';
import { fragmentOf, fragmentRefusal, type Heirloom, heirloomsWith, isWhole, OF_DAYS } from '#modules/fabao/heirlooms';
import { damageBonus, lessonAt, levelRow, levelsWith, MAIN, pelletRefusal, type Raised, skillTypeAt, starForm, stepOf } from '#game/looks/treasures';
import { line as gear } from '../lines/isFabaoEquip';
import { piecesOf } from '../pieces';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { anyBelow, chance, oneOf } from '../server/chance';
import { hunger, type Looks, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { stunned } from '../server/fighting';
import { gearOf } from '../server/growth';
import { levelsOf } from '../server/levels';
import { luckOfTry } from '../server/luck';
import { isOfHere } from '../server/rivals';
import { Monster } from '../server/Monster';
import { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import type { World } from '../server/World';
import { askedBy } from '../server/tablePrices';
import { rankType } from '../tables/rank';
import { fragmentItem, furtherSkill, heirloomFacts, starItemOf, treasureFacts, treasureItems } from '../treasures';
import { treasureElixirs } from './elixirs';
import { teach } from './fight';

/**
 * One player's record. The main treasure is in `levels` from the start, so levels[MAIN] is read
 * without a check; the others enter with their first star, so for them a missing entry means not
 * owned.
 */
interface Treasury {
  /**
   * By treasure type. `star` holds the level here, as tellAll and levelRecord send it; the stars
   * proper are in `stars`.
   */
  levels: Looks<Raised>;
  stars: Looks<Raised>;
  /** Levels of the main treasure's skills. */
  skills: number[];
  pellets: number;
  shown: number;
  /**
   * `star` is a mask of the lit fragments here: the first sets 1, the third sets 4, so these two
   * together give 5.
   */
  heirlooms: Looks<Heirloom>;
  /** Money that came since an heirloom was whole, and when the one of days was. */
  won: Record<number, number>;
  /**
   * 0 while the heirloom of days is not whole; daysOf then counts no days.
   */
  wholeSinceMs: number;
}
/**
 * Makes new objects on each call, so that no two players share an array or a table that is later
 * changed in place.
 */
const fresh = (): Treasury => ({
  levels: { [MAIN]: { star: 0, process: 0 } },
  stars: {},
  skills: Array<number>(8).fill(0),
  pellets: 0,
  shown: MAIN,
  heirlooms: {},
  won: {},
  wholeSinceMs: 0,
});
/**
 * The handlers change what this returns and read it again through a later call, so it has to be
 * the kept record itself and not a copy.
 */
const treasuryOf = (player: SavedPlayer): Treasury => memoryOf(player, 'fabao', fresh);

const bonusOf = ({ levels, skills, stars }: Treasury): number => damageBonus(skills, (type) => stars[type], (type) => levels[type]);
/**
 * Pellets, bonus and stars go in as functions, so they are read when the form is used and not when
 * it is built.
 */
const levelForm = (own: Treasury) => levelsWith({ pellets: () => own.pellets, bonus: () => bonusOf(own), stars: (type) => own.stars[type] });

/** The light that a treasure shoots. */
const LIGHT = 5000;
/** The place of the skill by whose levels it petrifies stronger beasts, each by so many levels. */
const PETRIFIES = 6;
const HIGHER = 3;
const STONE_MS = 2000;
const PELLET = ItemConst.FABAOPELLET;
const PILL_LEVELS = 3;
/**
 * How many rows from the top of the table endows gives to a rival.
 */
const MOST_TREASURES = 4;
/** What each heirloom counts. */
const countedMoney: Readonly<Record<number, number>> = { 1: ItemResource.SPECIAL_EMONEY2, 4: ItemResource.SPECIAL_EMONEY };

/**
 * The order matters: the icon at index i belongs to skill 5001 + i.
 */
const skillIcons = [
  ['crystal-ball', 'jade'],
  ['sword-slice', 'red'],
  ['ringing-bell', 'violet'],
  ['lightning-trio', 'gold'],
  ['relic-blade', 'red'],
  ['floating-crystal', 'blue'],
  ['heart-shield', 'jade'],
  ['lotus-flower', 'pink'],
] as const;

/** Magic treasures and heirlooms. */
export const feature: Feature = {
  functions: {
    FABAO_VALDOR: { name: 'Pháp Bảo', place: 'grid', level: 28, icon: ['dragon-orb', 'jade'], celebrated: true },
    FABAO_FENGSHEN: { name: 'Phong Thần', level: 28 }, FABAO_CHUANSHI: { name: 'Truyền Thế', level: 50 },
  },
  icons: {
    ...Object.fromEntries(skillIcons.map((icon, i) => [`skill/${5001 + i}`, icon])),
    ...Object.fromEntries(
      treasureFacts.flatMap((_treasure, i) =>
        i
          ? [
              [`skill/${furtherSkill(i + 1, 1)}`, ['crystal-cluster', 'blue']],
              [`skill/${furtherSkill(i + 1, 2)}`, ['star-swirl', 'gold']],
            ]
          : [],
      ),
    ),
  },

  commands: {
    [Commands.MSG_FABAO]: byAct({
      [FabaoAct.query]: tellAll,
      [FabaoAct.upLevel]: asks(int32, (player, type) => {
        const own = treasuryOf(player.saved);
        // The main treasure reports 1 but hands raise 0; any other hands raise the drawn number
        // and reports the same one.
        const multiplier = type === MAIN ? 1 : luckOfTry();
        // A type that is not owned is dropped here without an answer, which also keeps tellLevel
        // from reading a missing entry.
        if (own.levels[type] && raise(player, levelForm(own), own.levels, type, { star: 0, process: 0 }, false, type === MAIN ? 0 : multiplier))
          tellLevel(player, type, multiplier);
      }),
      [FabaoAct.upStar]: asks(int32, (player, type) => {
        const own = treasuryOf(player.saved);
        const raised = raise(player, starForm, own.stars, type, { star: 0, process: 0 });
        if (!raised) return;
        // The first star brings the treasure itself, at level 0. One that already has a level
        // keeps it.
        own.levels[type] ??= { star: 0, process: 0 };
        player.send(Commands.MSG_FABAO, starRecord, { type, star: raised.star }, FabaoAct.upStar);
      }),
      [FabaoAct.skill]: asks(skillRequest, (player, { type, place }) => {
        const { levels, skills } = treasuryOf(player.saved);
        // The comparison is turned round so that a place outside 1 to 8 fails too: its entry is
        // undefined, and undefined >= 0 is false.
        if (type !== MAIN || !(skills[place - 1] >= 0)) return;
        // Gives either a text that refuses or the price of the next level, hence the check for a
        // string before paying.
        const lesson = lessonAt(place, skills, levels[MAIN].star, levelsOf(player.saved).realm);
        if (typeof lesson === 'string') return player.tip(lesson);
        if (!player.bag.pay([lesson])) return;
        skills[place - 1] += 1;
        player.changed();
        player.send(Commands.MSG_FABAO, skillRecord, { type, place, level: skills[place - 1] }, FabaoAct.skill);
      }),
      [FabaoAct.huanHua]: asks(int32, (player, type) => {
        if (!treasuryOf(player.saved).levels[type]) return player.tip('Bạn chưa có Pháp Bảo này');
        // Set before show, which works out the look from this field.
        treasuryOf(player.saved).shown = type;
        show(player);
        player.send(Commands.MSG_FABAO, int32, type, FabaoAct.huanHua);
      }),
      [FabaoAct.pellet]: (player) => {
        // The bag's way of eating asks the same question under `unusable`, there with an amount.
        const refusal = pelletRefusal(treasuryOf(player.saved).pellets, gearOf(player.saved, player.world));
        if (refusal) player.tip(refusal);
        else if (player.bag.pay([{ item: PELLET, num: 1 }])) {
          eat(player, 1);
          player.send(Commands.MSG_FABAO, int32, treasuryOf(player.saved).pellets, FabaoAct.pellet);
        }
      },
      [FabaoAct.heirlooms]: tellHeirlooms,
      [FabaoAct.fragment]: asks(fragmentRequest, (player, { type, fragment }) => {
        const own = treasuryOf(player.saved);
        const refusal = fragmentRefusal(type, fragment, (one) => own.heirlooms[one]);
        if (refusal) return player.tip(refusal);
        // Paid before the bit is set, so a bag that cannot pay leaves the heirloom as it was.
        if (!player.bag.pay(askedBy(fragmentOf(type, fragment)))) return;
        // The entry is made with the first fragment paid for; until then the heirloom is missing
        // from the table.
        const heirloom = (own.heirlooms[type] ??= { star: 0 });
        // Fragments count from 1 and bits from 0. With the first three lit the mask is 7; the
        // fourth adds 1 << 3 = 8 and makes it 15.
        heirloom.star |= 1 << (fragment - 1);
        // The day count starts from the fragment that completes the mask, which is why this is
        // tested after the bit is set.
        if (type === OF_DAYS && isWhole(heirloom)) own.wholeSinceMs = player.world.nowMs;
        player.changed();
        player.send(Commands.MSG_FABAO, litRecord, { type, lit: heirloom.star }, FabaoAct.fragment);
      }),
      [FabaoAct.counted]: asks(int32, (player, type) => {
        // The heirloom of days answers with its days, while money that was counted goes out as
        // `count`; whatever does not apply is 0.
        const own = treasuryOf(player.saved);
        player.send(
          Commands.MSG_FABAO,
          countedRecord,
          { type, times: type === OF_DAYS ? daysOf(own, player.world) : 0, count: own.won[type] ?? 0 },
          FabaoAct.counted,
        );
      }),
    }),
  },

  // Reads the features directly and not through treasuryOf, so a player without the record is
  // simply passed over. Money is counted while its heirloom is whole; what came earlier is not
  // made up for.
  enriched(player, type, amount) {
    const own = player.saved.features.fabao as Treasury | undefined;
    for (const [heirloom, money] of Object.entries(countedMoney))
      if (own && money === type && isWhole(own.heirlooms[Number(heirloom)])) own.won[Number(heirloom)] = (own.won[Number(heirloom)] ?? 0) + amount;
  },

  uses: {
    [PELLET]: eat,
    // Adds up to three levels a pill and stops where the table has no further row: two pills stand
    // for six levels, but two levels below the top they give two. `process` stays as it is.
    [treasureItems.pill]: (player, amount) => {
      const own = treasuryOf(player.saved).levels[MAIN];
      for (let i = 0; i < PILL_LEVELS * amount && levelRow(MAIN, own.star + 1); i++) own.star += 1;
      player.changed();
      tellLevel(player, MAIN, 0);
    },
  },
  unusable: {
    [PELLET]: (player, amount) => pelletRefusal(treasuryOf(player.saved).pellets, gearOf(player.saved, player.world), amount),
    // Of several none may come too late.
    [treasureItems.pill]: (player, amount) =>
      stepOf(MAIN, treasuryOf(player.saved).levels[MAIN].star + PILL_LEVELS * (amount - 1)) > Number(player.bag.row(treasureItems.pill)?.topequip)
        ? 'Pháp Bảo này không dùng được nhiều đan đến thế'
        : undefined,
  },

  // Tested before treasuryOf is called: whoever has no record gets nothing from here.
  strengthens(player, world) {
    if (!player.features.fabao) return [];
    const own = treasuryOf(player);
    // Levels, stars, heirlooms and pellets each give their part. The share for heirlooms adds the
    // bonus in ten-thousandths to 5% for each of `all`: a bonus of 500 and an `all` of 2 make 0.05
    // + 0.1 = 0.15.
    return [
      ...strengthFrom(levelForm(own), own.levels), ...strengthFrom(starForm, own.stars),
      ...strengthFrom(
        heirloomsWith(() => ({ times: daysOf(own, world), share: bonusOf(own) / 10_000 + 0.05 * treasureElixirs(player).all })),
        own.heirlooms,
      ),
      ...pelletsGive(own.pellets),
    ];
  },

  // Type and level are packed into one number: type 5003 at level 2 gives 5003002. Skills at level
  // 0 are left out.
  skills: (player) => treasuryOf(player.saved).skills.flatMap((level, i) => (level ? 1000 * skillTypeAt(i + 1) + level : [])),

  /** Now and then the main treasure turns a beast to stone for a moment: one that is not too strong for it, and no boss. */
  struck(attacker, victim) {
    if (!(attacker instanceof Player && victim instanceof Monster) || !victim.isAlive || victim.table.showtube) return;
    const { levels, skills } = treasuryOf(attacker.saved);
    // Where the row or a field is missing both numbers are 0, so the chance is 0 as well.
    const { petrifaction = 0, petri_monsterlev = 0 } = levelRow(MAIN, levels[MAIN].star) ?? {};
    // The skill lifts the limit by three levels each: with petri_monsterlev 40 and the skill at 2,
    // beasts up to level 46 can be struck. petrifaction counts ten-thousandths, so 300 means 3%.
    if (victim.level <= petri_monsterlev + HIGHER * skills[PETRIFIES - 1] && chance(petrifaction / 10_000)) victim.setStatus(stunned, { keepMs: STONE_MS });
  },

  profiles: {
    // `player` is the saved player here, so it goes to treasuryOf as it is. The sort moves just
    // the shown type: with 3 shown, 1, 2, 3, 4 becomes 1, 2, 4, 3.
    [OtherPlayerAct.treasures]: (peer, player) => {
      const { levels, pellets, shown, skills, stars } = treasuryOf(player);
      // The one that floats beside him comes last.
      const types = Object.keys(levels).map(Number).sort((a, b) => Number(a === shown) - Number(b === shown));
      peer.send(
        Commands.MSG_QUERYOTHER,
        othersTreasures,
        {
          playerId: player.id,
          pellets,
          treasures: types.map((type) => ({ type, level: levels[type].star, star: stars[type]?.star ?? 0, skills: type === MAIN ? skills : [] })),
        },
        OtherPlayerAct.treasures,
      );
    },
  },

  idle(player) {
    const own = treasuryOf(player.saved);
    return hunger(player, levelForm(own), own.levels);
  },

  ranks: { [rankType.treasure]: (player) => (isOfHere(player) && player.features.fabao ? treasuryOf(player).levels[MAIN].star : 0) },

  // Fits a rival out by his level, overwriting what he had for these types.
  endows(rival, level) {
    const own = treasuryOf(rival);
    for (const { id } of treasures.rows().slice(0, MOST_TREASURES)) {
      // At level 100 the main treasure gets level 25 and the others get 5.
      own.levels[id] = { star: Math.floor(level / (id === MAIN ? 4 : 20)), process: 0 };
      // The remainder by 3 sets the treasures apart: at level 100, id 3 gets 2 - 0 = 2 stars,
      // while id 2 gets 2 - 2 = 0, lifted to 1.
      if (id !== MAIN) own.stars[id] = { star: Math.max(1, Math.floor(level / 50) - id % 3), process: 0 };
      // Overwritten in each round, so the last of these rows is the one that stays shown.
      own.shown = id;
    }
    // Gives 5, 4, 3, 2 and then 1 for the rest, whatever the rival's level.
    own.skills = own.skills.map((_, i) => Math.max(1, 5 - i));
  },

  // An ordinary monster has one draw and is done. A boss lays the first three kinds for certain
  // and draws for each of the others separately, so one boss may lay them all.
  fell(_monster, lay, isBoss) {
    if (!isBoss) {
      if (chance(0.15)) lay(treasureItems.level, 2);
      return;
    }
    lay(treasureItems.level, 15);
    lay(treasureItems.lesson, 3);
    // Starts from type 2, as the main treasure has no stars to raise in this record.
    lay(starItemOf(2 + anyBelow(treasureFacts.length - 1)));
    if (chance(0.3)) lay(fragmentItem(1 + anyBelow(heirloomFacts.length), 1 + anyBelow(6)));
    if (chance(0.2)) lay(oneOf(piecesOf(oneOf(Object.values(gear.sets!)))));
    if (chance(0.2)) lay(oneOf([treasureItems.damage, treasureItems.pill]));
  },

  cheats: {
    treasures: {
      about: 'số vật phẩm của Pháp Bảo',
      // slice(1) leaves out the first treasure and shifts the index, so i = 0 stands for type 2.
      run: (player, [amount = 100]) =>
        player.bag.award(
          [treasureItems.level, amount],
          [treasureItems.lesson, amount],
          [treasureItems.damage, 1],
          [PELLET, 5],
          ...treasureFacts.slice(1).map((_treasure, i): [number, number] => [starItemOf(i + 2), amount]),
        ),
    },
    treasure: {
      about: 'Pháp Bảo (1-6), cấp, sao',
      run(player, [type = MAIN, level = 9, star = 1]) {
        const own = treasuryOf(player.saved);
        // A type outside the table is ignored, before an entry for it could enter the record.
        if (!treasures.row(type)) return;
        own.levels[type] = { star: level, process: 0 };
        if (type !== MAIN) own.stars[type] = { star, process: 0 };
        player.changed();
        tellAll(player);
      },
    },
    fragments: {
      about: 'cả sáu mảnh của một Pháp Bảo truyền thế (1-4)',
      run: (player, [type = 1]) => player.bag.award(...Array.from({ length: 6 }, (_, i): [number, number] => [fragmentItem(type, i + 1), 1])),
    },
    treasuregear: {
      about: 'bộ trang bị Pháp Bảo (1-2)',
      // Sets are numbered from 1 here and from 0 in the array.
      run: (player, [set = 1]) => player.bag.award(...piecesOf(Object.values(gear.sets!)[set - 1]).map((type): [number, number] => [type, 1])),
    },
  },
};

/** Counted from the day on which it was whole; each begins at midnight. */
const daysOf = ({ wholeSinceMs }: Treasury, world: World): number => (wholeSinceMs ? 1 + world.today - world.dayAt(wholeSinceMs) : 0);

/**
 * Sends the whole state in one record. Skills and pellets belong to the main treasure, so the
 * others carry an empty list and 0.
 */
function tellAll(player: Player): void {
  const { levels, pellets, shown, skills, stars } = treasuryOf(player.saved);
  player.send(
    Commands.MSG_FABAO,
    treasuresRecord,
    {
      unused: [],
      treasures: Object.entries(levels).map(([id, { star, process }]) => {
        const type = Number(id);
        return {
          type,
          process,
          level: star,
          star: stars[type]?.star ?? 0,
          skills: type === MAIN ? skills : [],
          pellets: type === MAIN ? pellets : 0,
          isShown: type === shown,
        };
      }),
    },
    FabaoAct.query,
  );
  show(player);
}

function tellHeirlooms(player: Player): void {
  player.send(
    Commands.MSG_FABAO,
    heirloomsRecord,
    { heirlooms: Object.entries(treasuryOf(player.saved).heirlooms).map(([type, { star }]) => ({ type: Number(type), lit: star, unused: 0 })) },
    FabaoAct.heirlooms,
  );
}

/**
 * Needs an entry for the type, or the destructuring throws: upLevel checks for it, and the pill
 * names the main treasure.
 */
function tellLevel(player: Player, type: number, multiplier: number): void {
  const { levels, shown } = treasuryOf(player.saved);
  const { process, star } = levels[type];
  player.send(Commands.MSG_FABAO, levelRecord, { type, level: star, process, multiplier }, FabaoAct.upLevel);
  if (type === shown) show(player);
}

/** Everybody sees the treasure that floats beside him, at its step. */
function show(player: Player): void {
  const { levels, shown } = treasuryOf(player.saved);
  // Type and step in one number: type 3 gives 103, while the main treasure at step 2 gives MAIN +
  // 200.
  const look = shown + 100 * (shown === MAIN ? stepOf(MAIN, levels[MAIN].star) : 1);
  // Most levels do not change the step. Without this return each of them would send the looks and
  // the skill again.
  if (player.looks.fabaoInfo === look) return;
  player.looks.fabaoInfo = look;
  player.changed();
  player.showLooks();
  teach(player, LIGHT, 1);
}

/**
 * Counts and nothing more: the caller sees to the refusal and to taking the pellets from the bag.
 */
function eat(player: Player, amount: number): void {
  const own = treasuryOf(player.saved);
  own.pellets += amount;
  player.changed();
}
