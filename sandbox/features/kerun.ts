/*
 * Lets players gather rare beasts, raise them, teach them and take one along. A den in the saved
 * player holds the beasts by id, the pellets eaten and the companion; every handler starts from
 * it. formOf turns the den into the rules that the shared helpers for collected things expect, so
 * raising, wearing and strength go by what the player has right now. Handlers check first, then
 * pay, then change the den and answer. The rest feeds fights, profiles, rivals and what monsters
 * leave.
 */
import { isDue } from '#game/looks/collection';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { pelletsGive } from '#game/looks/companionPellets';
import { rewardsOf } from '#game/items/rewards';
import { ItemConst } from '#game/items/ItemConst';
import { Commands } from '#game/net/Commands';
import { OtherPlayerAct } from '#game/net/OtherRecords';
import { int32 } from '#game/net/record';
import {
  accessWith,
  type Beast,
  beastsWith,
  groupOf,
  hasPrize,
  lessonOf,
  levelOf,
  MAGICEFFECT,
  pelletRefusal,
  rareBeasts,
  skillsOf,
  sumOfSkills,
} from '#game/looks/rareBeasts';
import { beastsRecord, brokenRecord, KerunAct, learnedRecord, othersBeasts, triedRecord } from '#game/net/KerunRecords';
import { piecesOf } from '../pieces';
import { line as gear } from '../lines/isKerunEquip';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { FIRST_BEAST_SKILL, rareBeastItems, rareBeasts as beastFacts, shardOf } from '../rareBeasts';
import { chance, oneOf } from '../server/chance';
import { hunger, type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { gearOf } from '../server/growth';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { asks, byAct } from '../server/requests';
import { luckOfTry } from '../server/luck';
import { beastPill } from '../tables/itemtype';
import { inLetters } from './email';
import { teach } from './fight';

/**
 * Beasts are keyed by id. A companion of 0 means that none walks along.
 */
interface Den {
  beasts: Looks<Beast>;
  pellets: number;
  /** The one that walks beside the player. */
  companion: number;
}
/**
 * Takes the saved record and not the live player, so that profiles and rivals can be read and
 * filled the same way.
 */
const denOf = (player: SavedPlayer): Den => memoryOf(player, 'kerun', () => ({ beasts: {}, pellets: 0, companion: 0 }));
/**
 * Built anew on each call, because which groups are open depends on the beasts owned at that
 * moment.
 */
const formOf = ({ beasts, pellets }: Den) => beastsWith({ pellets: () => pellets, access: accessWith(beasts) });
/** How many more shards of a beast a player can use, besides those that wait in his letters. */
export function shardsFor(player: Player, beast: number): number {
  // A beast that needs 30 shards, with 12 in the pack and 5 in letters, leaves 13. One that is
  // owned or unknown needs none.
  const row = rareBeasts.row(beast);
  return denOf(player.saved).beasts[beast] || !row
    ? 0
    : Math.max(0, (row.debrisnum ?? 0) - player.bag.count(row.debris ?? 0) - inLetters(player, row.debris ?? 0));
}
/**
 * A new object each time, since the beasts are changed in place later.
 */
const fresh = (): Beast => ({ star: 0, process: 0, skills: 0, isPrized: false });

/** The blow of a beast beside its master. */
const POUNCE = 2900;
const GROUPS_THAT_FALL = 4;
/** Bosses hardly ever leave theirs. */
const ancientBeasts = beastFacts.filter(({ group }) => group > GROUPS_THAT_FALL);
/**
 * Compared with the last two digits of a beast's id, which number it within its group.
 */
const MOST_OF_A_GROUP = 4;
const PELLET = ItemConst.KERUNPELLET;

/**
 * The order counts: the first icon belongs to FIRST_BEAST_SKILL, the next to the id after it.
 */
const skillIcons = [['tiger-head', 'gold'], ['spiked-dragon-head', 'violet'], ['bull-horns', 'red'], ['sonic-boom', 'jade'], ['wolf-head', 'blue']] as const;

/** Rare beasts. */
export const feature: Feature = {
  functions: { KERUN: { name: 'Dị Thú', place: 'beasts', level: 50, icon: ['fox-head', 'pink'], celebrated: true } },
  icons: Object.fromEntries(skillIcons.map((icon, i) => [`skill/${FIRST_BEAST_SKILL + i}`, icon])),

  commands: {
    [Commands.MSG_KERUN]: byAct({
      [KerunAct.query]: tellAll,
      [KerunAct.active]: asks(int32, (player, id) => {
        const den = denOf(player.saved);
        // For a beast already owned this does nothing, so that asking twice cannot raise its star
        // by this way.
        if (!den.beasts[id] && raise(player, formOf(den), den.beasts, id, fresh())) player.send(Commands.MSG_KERUN, int32, id, KerunAct.active);
      }),
      [KerunAct.upStar]: asks(int32, (player, id) => {
        const den = denOf(player.saved);
        if (!den.beasts[id]) return;
        // Trying and breaking through exclude each other: while a breakthrough is due tries are
        // refused, and break refuses at all other times.
        if (isDue(formOf(den), id, den.beasts[id])) return player.tip('Dị thú cần đột phá trước');
        // The luck is drawn here and not inside raise, because the client is told the grade as
        // well.
        const grade = luckOfTry();
        const own = raise(player, formOf(den), den.beasts, id, fresh(), false, grade);
        // Progress goes along with the star, as a try may fill the one without reaching the other.
        if (own) player.send(Commands.MSG_KERUN, triedRecord, { id, star: own.star, progress: own.process, grade }, KerunAct.upStar);
      }),
      [KerunAct.break]: asks(int32, (player, id) => {
        const den = denOf(player.saved);
        if (!isDue(formOf(den), id, den.beasts[id])) return player.tip('Chưa đến lúc đột phá');
        const own = raise(player, formOf(den), den.beasts, id, fresh());
        if (own) player.send(Commands.MSG_KERUN, brokenRecord, { id, star: own.star }, KerunAct.break);
      }),
      [KerunAct.skill]: asks(int32, learn),
      [KerunAct.pellet]: (player) => {
        // Asked before paying, since eat itself knows no limit.
        const refusal = pelletRefusal(denOf(player.saved).pellets, gearOf(player.saved, player.world));
        if (refusal) player.tip(refusal);
        else if (player.bag.pay([{ item: PELLET, num: 1 }])) {
          eat(player, 1);
          player.send(Commands.MSG_KERUN, int32, denOf(player.saved).pellets, KerunAct.pellet);
        }
      },
      [KerunAct.unreal]: asks(int32, (player, id) => {
        const den = denOf(player.saved);
        if (!mayWear(player, formOf(den), den.beasts, id)) return;
        // The den remembers the companion for this feature; keruntype among the looks is what
        // showLooks then has to show.
        den.companion = player.looks.keruntype = id;
        player.changed();
        player.showLooks();
        teach(player, POUNCE, 1);
        player.send(Commands.MSG_KERUN, int32, id, KerunAct.unreal);
      }),
      [KerunAct.prize]: asks(int32, (player, id) => {
        const own = denOf(player.saved).beasts[id];
        // An unowned beast gives undefined here, and own is written to below, so hasPrize has to
        // refuse that case.
        if (!hasPrize(id, own)) return;
        const prize = rewardsOf(rareBeasts.row(id)!.showitem!).map(({ item, num }): [number, number] => [item, num]);
        // The flag is set after this check, so a full pack leaves the prize waiting.
        if (!player.bag.fits(...prize)) return player.tip(packIsFull);
        own.isPrized = true;
        player.bag.award(...prize);
        player.changed();
        player.send(Commands.MSG_KERUN, int32, id, KerunAct.prize);
      }),
    }),
  },

  uses: {
    [PELLET]: eat,
    // A stone each: shops ask about as much for either, and events give so many pills that more would outweigh what bosses leave.
    [beastPill]: (player, amount) => player.bag.award([rareBeastItems.star, amount]),
  },
  unusable: { [PELLET]: (player, amount) => pelletRefusal(denOf(player.saved).pellets, gearOf(player.saved, player.world), amount) },

  idle: (player) => hunger(player, formOf(denOf(player.saved)), denOf(player.saved).beasts),

  strengthens(player) {
    // Without a den there is nothing to add, and asking denOf would start one.
    if (!player.features.kerun) return [];
    const den = denOf(player);
    return [...strengthFrom(formOf(den), den.beasts), ...pelletsGive(den.pellets)];
  },

  // The skills give hundredths: a sum of 250 becomes 2.5.
  passive: ({ saved }) => ({ rages: saved.features.kerun ? sumOfSkills(MAGICEFFECT.DMGADD, (beast) => denOf(saved).beasts[beast]) / 100 : 0 }),

  profiles: {
    // The keys of the den are text once listed, hence Number around the id.
    [OtherPlayerAct.beasts]: (peer, player) => {
      const { beasts, companion, pellets } = denOf(player);
      peer.send(
        Commands.MSG_QUERYOTHER,
        othersBeasts,
        {
          playerId: player.id,
          pellets,
          look: companion,
          power: powerOf(beasts),
          beasts: Object.entries(beasts).map(([id, { star, skills }]) => ({ id: Number(id), star, skilllev: skills })),
        },
        OtherPlayerAct.beasts,
      );
    },
  },

  endows(rival, level) {
    const den = denOf(rival);
    // Access is worked out again for each beast, since one added a moment ago may open the group
    // of a later one. The order of the rows therefore matters.
    for (const { id } of rareBeasts.rows()) {
      // Of each group the first ones, the later ones less grown.
      if (accessWith(den.beasts)(groupOf(id)) !== KERUN_CLICKTYPE.CANSEE || id % 100 > MOST_OF_A_GROUP) continue;
      // At level 120 beast 102 gets 10 - 6 = 4 stars; 104 would get 10 - 12 and is lifted to 1.
      const star = Math.max(1, Math.floor(level / 12) - 3 * (id % 100));
      // Counts the skills whose level the star already reaches, as the den stores how many are
      // learned and not which.
      den.beasts[id] = { ...fresh(), star, skills: skillsOf(id).filter(({ needlev }) => needlev <= levelOf(star)).length };
      // The first beast given stays the companion, since 0 alone is replaced.
      den.companion ||= id;
    }
    memoryOf(rival, 'looks', () => ({}) as { keruntype?: number }).keruntype = den.companion;
  },

  /** Shards fall one by one, the rarer ones from bosses. */
  fell(_monster, lay, isBoss) {
    // Bosses draw from groups 1 to 4, other monsters from the first group.
    const found = oneOf(beastFacts.filter(({ group }) => group <= (isBoss ? GROUPS_THAT_FALL : 1)));
    if (isBoss || chance(0.08)) lay(shardOf(found.id), isBoss ? 3 : 1);
    if (!isBoss) return;
    // Ancient beasts come on top of the ordinary shards, in one boss of ten.
    if (chance(0.1)) lay(shardOf(oneOf(ancientBeasts).id));
    lay(rareBeastItems.star, 10);
    lay(rareBeastItems.lesson, 5);
    if (chance(0.3)) lay(rareBeastItems.breaking);
    // Picks a set first and then a piece of it, so each set is as likely as another, however many
    // pieces it has.
    if (chance(0.2)) lay(oneOf(piecesOf(oneOf(Object.values(gear.sets!)))));
  },

  cheats: {
    shards: { about: 'số mảnh của một Dị Thú (101)', run: (player, [amount = 1, beast = 101]) => player.bag.award([shardOf(beast), amount]) },
    beasts: {
      about: 'số vật phẩm nuôi Dị Thú',
      run: (player, [amount = 100]) =>
        player.bag.award([rareBeastItems.star, amount], [rareBeastItems.breaking, amount], [rareBeastItems.lesson, amount], [PELLET, 5]),
    },
    kerun: {
      about: 'Dị Thú, số sao, số kỹ năng',
      run(player, [id = 101, star = 0, skills = 0]) {
        if (!rareBeasts.row(id)) return;
        // Replaces the beast whole: progress and the mark of a taken prize start over.
        denOf(player.saved).beasts[id] = { ...fresh(), star, skills };
        player.changed();
        tellAll(player);
      },
    },
    beastgear: {
      about: 'bộ trang bị Dị Thú (1-2)',
      // Sets are counted from 1 here, from 0 in the list.
      run: (player, [set = 1]) => player.bag.award(...piecesOf(Object.values(gear.sets!)[set - 1]).map((type): [number, number] => [type, 1])),
    },
  },
};

const powerOf = (beasts: Looks<Beast>): number => sumOfSkills(MAGICEFFECT.POWER, (id) => beasts[id]);

/**
 * Sends the whole den. The companion is marked on its beast here, by comparing ids, and is not
 * stored with the beast.
 */
function tellAll(player: Player): void {
  const { beasts, companion, pellets } = denOf(player.saved);
  player.send(
    Commands.MSG_KERUN,
    beastsRecord,
    {
      pellets,
      beasts: Object.entries(beasts).map(([id, { star, process, skills, isPrized }]) => ({
        id: Number(id),
        star,
        progress: process,
        skilllev: skills,
        isIllusion: Number(id) === companion,
        maxLevPrizeFlag: isPrized,
      })),
    },
    KerunAct.query,
  );
}

/**
 * lessonOf gives either a text that says why not, or the price of the next lesson. The skill count
 * goes up by one after the price is paid, and an unowned beast must end in the text, because
 * beasts[id] is written to.
 */
function learn(player: Player, id: number): void {
  const { beasts } = denOf(player.saved);
  const lesson = lessonOf(id, beasts[id], accessWith(beasts)(groupOf(id)));
  if (typeof lesson === 'string') return player.tip(lesson);
  if (!player.bag.pay(lesson)) return;
  beasts[id].skills += 1;
  player.changed();
  player.send(Commands.MSG_KERUN, learnedRecord, { id, skilllev: beasts[id].skills }, KerunAct.skill);
}

/**
 * Serves both the pellet request and the use of pellets from the pack; the limit is checked by
 * whoever calls it.
 */
function eat(player: Player, amount: number): void {
  const den = denOf(player.saved);
  den.pellets += amount;
  player.changed();
}
