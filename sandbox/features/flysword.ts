/*
 * Answers requests about flying swords, their soul and the villa dungeon, and feeds the results
 * into fights. Everything works on one rack per player, held in the player's memory and created by
 * a factory on first need. Villa wins add to the kill counts, and the number of maps these open is
 * one input to the check that bars a sword from its next star. Requests check first, then pay,
 * then change the rack and answer; the hooks for skills and strength read the same rack back.
 */
import { skills } from '#game/fight/skills';
import { rewardsOf } from '#game/items/rewards';
import type { Owned } from '#game/looks/collection';
import { villaMaps } from '#game/map/mapTables';
import { Commands } from '#game/net/Commands';
import { int64, uint8 } from '#game/net/record';
import {
  partRaised,
  SoulAct,
  soulInfo,
  StarAct,
  starList,
  starRaised,
  suitLearned,
  swordRidden,
  VillaAct,
  villaKills,
  villaMonsters,
  villaPlace,
} from '#modules/flysword/FlySwordRecords';
import { canEvolve, openLevel, soulParts, soulSkill } from '#modules/flysword/soul';
import { barOf, lookOf, suitOf, suitSkills, suitState, swordOf, swords } from '#modules/flysword/swords';
import { openMaps, VILLA } from '#modules/flysword/villa';
import { chance, oneOf } from '../server/chance';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import { carrierOf, chooseMount, chosenMount } from '../server/dressing';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { askedBy } from '../server/tablePrices';
import { swordItems, villaBoss, villaBosses } from '../swords';
import type { MonsterRow } from '../tables/monstertype';
import { enter } from './dungeons';

interface Rack {
  swords: Looks<Owned>;
  suits: number[];
  soul: { parts: Looks<Owned>; evolution: number; skill: number };
  /** Bosses that fell on each map of the villa. */
  kills: number[];
}
/**
 * Callers change the returned object in place, as the villa's win does with kills, so this has to
 * be the stored record and not a copy. The factory fresh is declared further down, which works
 * because it is read only when rack runs.
 */
const rack = (player: Player): Rack => player.memory('flysword', fresh);
/**
 * Swords start absent while the three soul parts start present at star 0, so a missing part means
 * a bad request and not an unraised part. The kills list has one counter per villa boss, and its
 * index is the map's difficulty minus one.
 */
const fresh = (): Rack => ({
  swords: {},
  suits: [],
  soul: { parts: { 1: { star: 0 }, 2: { star: 0 }, 3: { star: 0 } }, evolution: 0, skill: 0 },
  kills: villaBosses.map(() => 0),
});
const { MSG_FLYSWORD_SOUL, MSG_FLYSWORD_STAR, MSG_FLYSWORD_VILLA } = Commands;
/**
 * Serves as the pool for the rare drop of common monsters and as the list that the cheat hands
 * out.
 */
const materials = [swordItems.own, swordItems.star, ...swordItems.soul, swordItems.skill];

/** Swords to fly on, and their soul. */
export const feature: Feature = {
  functions: {
    FLYSWORD: { name: 'Phi Kiếm', place: 'grid', level: 40, icon: ['energy-sword', 'jade'] },
    FLYSWORDSOUL: { name: 'Kiếm Hồn', level: 45 },
    FLYSWORDVILLA: { name: 'Kiếm Trang', level: 50 },
  },
  pictures: Object.fromEntries((['lotus', 'anvil', 'fire-gem'] as const).map((emblem, i) => [`flyswordsoul/img_part${i + 1}.png`, { w: 110, h: 110, emblem }])),

  commands: {
    [MSG_FLYSWORD_STAR]: byAct({
      [StarAct.query]: (player) => {
        const { swords: owned, suits: learned } = rack(player);
        // Object keys are strings, so ids are turned back into numbers before they are compared
        // with suits or sent.
        const told = Object.entries(owned).map(([id, { star }]) => ({
          type: Number(id),
          star,
          hasSuitSkill: learned.some((suit) => suitOf(Number(id)) === suit),
        }));
        // The rack does not remember which sword is ridden; it is worked out from the chosen
        // mount, which the ride request sets.
        player.send(MSG_FLYSWORD_STAR, starList, { ridden: swordOf(chosenMount(player)), reserved: 0, swords: told }, StarAct.query);
      },
      [StarAct.upStar]: asks(int64, (player, id) => {
        const { swords: owned } = rack(player);
        const row = swords.rows.row(id);
        // An id without a row and a sword that is not listed yet get the same answer. The listing
        // may depend on other swords he owns, hence the lookup passed along.
        if (!row || !swords.listed!(row, id in owned, (other) => owned[other])) return player.tip('Phi kiếm này chưa lộ diện');
        // The sword may not be owned yet, so owned[id] can be undefined here.
        const bar = barOf(id, owned[id], openMaps(rack(player).kills));
        if (bar) return player.tip(bar);
        const own = raise(player, swords, owned, id, { star: 0 });
        if (own) player.send(MSG_FLYSWORD_STAR, starRaised, { type: id, star: own.star }, StarAct.upStar);
      }),
      [StarAct.suitSkill]: asks(int64, (player, suit) => {
        const { swords: owned, suits: learned } = rack(player);
        const row = suitSkills.row(suit);
        // An unknown or already learned suit ends silently, before anything is paid, so repeating
        // the request costs nothing.
        if (!row || learned.includes(suit)) return;
        if (!suitState(suit, (id) => owned[id]).isWhole) return player.tip(`Mọi phi kiếm trong bộ phải đạt ${row.needstar} Sao`);
        // The price stands in the skill's own row, not in the suit's. Payment is the last check,
        // since the suit is learned right after it.
        if (!player.bag.pay(askedBy(skills.row(row.skill)))) return;
        learned.push(suit);
        player.changed();
        player.send(MSG_FLYSWORD_STAR, suitLearned, suit, StarAct.suitSkill);
      }),
      [StarAct.ride]: asks(int64, (player, id) => {
        const { swords: owned } = rack(player);
        // This check has to come first: the answer below reads owned[id].star, which fails for a
        // sword that is not in the rack.
        if (!mayWear(player, swords, owned, id)) return;
        chooseMount(player, lookOf(id));
        player.send(MSG_FLYSWORD_STAR, swordRidden, { type: id, star: owned[id].star }, StarAct.ride);
      }),
    }),

    [MSG_FLYSWORD_SOUL]: byAct({
      [SoulAct.query]: (player) => {
        const { parts, evolution, skill } = rack(player).soul;
        // The parts go out as a bare list in the order 1, 2, 3, so the position alone tells which
        // part a star belongs to.
        player.send(MSG_FLYSWORD_SOUL, soulInfo, { parts: [1, 2, 3].map((part) => parts[part].star), evolution, skill }, SoulAct.query);
      },
      [SoulAct.upPart]: asks(uint8, (player, part) => {
        const { parts, evolution } = rack(player).soul;
        if (!parts[part]) return;
        // Stages count from zero and evolutions from one, so the limit comes from evolution - 1.
        // After the second evolution the limit is openLevel(1); a soul that has not evolved asks
        // for openLevel(-1) and gets its own message.
        if (parts[part].star >= openLevel(evolution - 1)) return player.tip(evolution ? 'Đang chờ Đại Tiến Hóa' : 'Kiếm hồn còn đang ngủ');
        const own = raise(player, soulParts, parts, part, { star: 0 });
        if (own) player.send(MSG_FLYSWORD_SOUL, partRaised, { part, level: own.star }, SoulAct.upPart);
      }),
      [SoulAct.evolve]: (player) => {
        const { soul } = rack(player);
        // Uses the same shifted stage as the limit for parts: with evolution 1 it asks about stage
        // 0, and success makes it 2, which moves the limit to stage 1.
        if (!canEvolve(soul.evolution - 1, (part) => soul.parts[part])) return player.tip('Cả ba phần phải đầy cấp mới Đại Tiến Hóa được');
        soul.evolution += 1;
        player.changed();
        player.send(MSG_FLYSWORD_SOUL, uint8, soul.evolution, SoulAct.evolve);
      },
      [SoulAct.skill]: (player) => {
        const { soul } = rack(player);
        const next = soulSkill.row(soul.skill + 1);
        // The payment stands last in the chain, so it is tried only for an evolved soul that has a
        // next row. From skill 0 the row asked for is 1.
        if (!soul.evolution || !next || !player.bag.pay(askedBy(next))) return;
        soul.skill += 1;
        player.changed();
        player.send(MSG_FLYSWORD_SOUL, uint8, soul.skill, SoulAct.skill);
      },
    }),

    [MSG_FLYSWORD_VILLA]: byAct({
      [VillaAct.monsters]: (player) => {
        const monsters = player.world.rows<MonsterRow>('monstertype');
        // The fight powers are joined by commas in the order of villaBosses, so the position in
        // the text names the map.
        player.send(
          MSG_FLYSWORD_VILLA,
          villaMonsters,
          { reserved: 0, text: villaBosses.map((_boss, i) => monsters[villaBoss(i)].fightpower).join(',') },
          VillaAct.monsters,
        );
      },
      [VillaAct.enter]: asks(villaPlace, (player, place) => enter(player, [VILLA, place + 1])),
      [VillaAct.kills]: (player) => player.send(MSG_FLYSWORD_VILLA, villaKills, rack(player).kills, VillaAct.kills),
    }),
  },

  dungeons: {
    [VILLA]: {
      // Sweeping is refused on every map, even an open one. With two maps open, difficulty 2
      // passes and 3 is refused.
      refusal: (player, { difficulty }, sweeps) => (sweeps || difficulty > openMaps(rack(player).kills) ? 'Đường tới đây chưa mở' : undefined),
      won(player, { difficulty }) {
        // Difficulty counts from one, the list from zero: a win on map 1 raises kills[0]. This may
        // open the next map, as openMaps reads these counters.
        rack(player).kills[difficulty - 1] += 1;
        player.changed();
        return rewardsOf(villaMaps.row(difficulty)?.award ?? '');
      },
      progress: (player) => ({ values: [openMaps(rack(player).kills) - 1] }),
    },
  },

  /** The first suit strikes only while he flies. */
  skills(player) {
    const { suits: learned, soul } = rack(player);
    const flies = swordOf(carrierOf(player)) > 0;
    // Suits come in the order they were learned, then the soul's skill. Rows that do not exist
    // leave undefined, which the filter drops.
    return [...learned.filter((suit) => suit > 1 || flies).map((suit) => suitSkills.row(suit)?.skill), soulSkill.row(soul.skill)?.skill].filter(
      (id) => id !== undefined,
    );
  },

  strengthens(player) {
    // Reads the stored record directly instead of calling rack, so a player without one gives no
    // strength and asking does not create one.
    const known = player.features.flysword as Rack | undefined;
    return known ? [...strengthFrom(swords, known.swords), ...strengthFrom(soulParts, known.soul.parts)] : [];
  },

  fell(_monster, lay, isBoss) {
    // A boss lays three of each of two items; other monsters lay a single material in about one
    // fall of ten.
    if (isBoss) for (const item of [swordItems.own, swordItems.star]) lay(item, 3);
    else if (chance(0.1)) lay(oneOf(materials));
  },

  cheats: {
    swords: {
      about: 'số vật phẩm nuôi phi kiếm và kiếm hồn',
      run: (player, [amount = 100]) => player.bag.award(...materials.map((item): [number, number] => [item, amount])),
    },
  },
};
