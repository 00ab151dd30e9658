/*
 * Connects the growth of worn gear with requests, profiles, drops and strength. Forge requests are
 * passed to the matching step, awakenings are paid and recorded here, and special weapons arrive
 * after a delay. Growth lies in the record from growthOf, places by position and awakened flags by
 * kind, and the owner's packets, the views for other players and the strength are drawn from it.
 * Falling weapons have their own record of due times, which tellFall and land share so that each
 * fall is paid out once.
 */
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines } from '#game/items/equipLines';
import { between } from '#game/items/places';
import { growsBy, growthSteps, levelOf, setsWorn, stepOf } from '#game/items/growthSteps';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { heroPills } from '#game/items/lines/isFengShenEquip';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { forgings } from '#game/items/lines/isPlayerEquip';
import { litPages } from '#game/items/lines/isRealmEquip';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { suits } from '#game/items/suits';
import { EquipForgeAction } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { comboDaysList, comboFlags } from '#game/net/FeatureRecords';
import { equipParts, forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { otherEquipInfo, otherEquipParts, OtherPlayerAct, otherPlays } from '#game/net/OtherRecords';
import { int32, int64, record, times } from '#game/net/record';
import { ForgeStringTable } from '#modules/forge/ForgeStringTable';
import { suitGains, suitOf } from '#modules/forge/suits';
import type { SavedPlayer } from '../players/PlayerFile';
import { growingPieces } from '../gearLines';
import { lineType } from '../pieces';
import { anyBelow, chance } from '../server/chance';
import type { Feature } from '../server/Feature';
import {
  askSkills,
  type AwakeningRow,
  couldRaise,
  eatenOf,
  forge,
  gearOf,
  growthOf,
  learnedOf,
  levelsDone,
  mountainSeaGear,
  raisePiece,
  recordsOf,
  strengthOfGear,
} from '../server/growth';
import { levelsOf, setLevels } from '../server/levels';
import type { Player } from '../server/Player';
import { tellDroppedKnb } from '../server/privilegeDrops';
import { notWorn } from '../server/refusals';
import { asks, byAct, inPackets } from '../server/requests';
import { longDate } from '../server/roleOf';
import { askedBy } from '../server/tablePrices';
import { blessingStone, forgeStone } from '../tables/itemtype.forge';
import { bodyMaterial } from '../tables/itemtype.pills';
import { realmMaterialOf } from '../tables/realmequipawaken';
import { bodyKinds } from '../tables/valdorprivilege';
import { beastSkillsOf } from './holybeastequip';
import { bodyLevelsOf, bodyPelletsOf } from './lineGrowth';

const lines: readonly EquipLine[] = Object.values(equipLines);
/** The others come by themselves. */
const LEARNED_WEAPON_SKILLS = 5;
/** Bosses from this level on leave what awakens gear on the body. */
const AWAKENING_LEVEL = 60;
/** Grown places that a packet has room for. */
const perPacket = 100;
/** Those of somebody else take more. */
const othersPerPacket = 70;
/** Stones for so many steps are no small change. */
const FORGES_KEPT = 12;
/** Whoever forges at all has put so many stones into his gear by each level: a quarter of those that he finds. */
const STONES_OF_A_LEVEL = 2;
const fallMs = 60_000;
/** The client waits so much longer than it is told. */
const lateMs = 10_000;
const { grades } = ForgeStringTable;
/**
 * The level pictures take their tone by index, and the index is capped, so pictures from 7 on all
 * stay red.
 */
const tones = ['steel', 'leaf', 'jade', 'blue', 'violet', 'pink', 'gold', 'red'] as const;
/**
 * The n of the realm cheat counts through this list, so its order and length decide which numbers
 * work.
 */
const realmGear = growingPieces.filter(({ name, rank }) => name === 'isRealmEquip' && rank === 4);

/** How the places that gear is worn in grow: every step of every line, by its description, and awakenings. */
export const feature: Feature = {
  pictures: {
    ...Object.fromEntries(grades.map((text, i) => [`forgebless/img_dz_name${i + 1}.png`, { w: 200, h: 48, text }])),
    ...Object.fromEntries(
      ['', ...grades].map((_, i) => [
        `forgeblessneed/btn_dz_dj_${i}.png`,
        { w: 88, h: 88, states: 1, emblem: 'lotus-flower', tone: tones[Math.min(i, tones.length - 1)] },
      ]),
    ),
  },

  commands: {
    [Commands.MSG_EQUIPPART]: (player) => tellPlaces(player, Object.keys(growthOf(player.saved).places).map(Number)),

    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values }) => {
      // The same values mean different things by act, so the readings are tried in turn: a piece
      // in the bag, a step of a place, a skill, and last the question about a falling weapon.
      const asked = stepOf(act, values);
      const [itemId, , ...picked] = values;
      // The bag is searched for this act alone, since for others the first value need not be an
      // item id.
      const piece = act === EquipForgeAction.EquiprorgeAction_PublicEquipUpLevel ? player.bag.find(itemId) : undefined;
      // The chosen materials start at the third value, and zeros among them are dropped.
      if (piece) raisePiece(player, piece, picked.filter(Boolean));
      else if (asked) forge(player, asked.step, asked.position);
      else if (askSkills(player, act, values)) return;
      else if (act === EquipForgeAction.EquipForgeAction_QueryDownEquip) tellFall(player, values[0]);
    }),

    [Commands.MSG_VALDTEQUAN]: byAct({
      // Each kind is sent with its stored flag, in which awaken sets bit level - 1 for a level.
      1: (player) =>
        player.send(
          Commands.MSG_VALDTEQUAN,
          comboFlags,
          comboFlags.make({ entries: Object.entries(growthOf(player.saved).awakened).map(([kind, flag]) => ({ comboType: Number(kind), flag })) }),
          1,
        ),
      2: asks(times(3, int32), (player, [kind, level]) => awaken(player, kind, level)),
      3: asks(times(2, int32), (player, [kind, place]) => tellDroppedKnb(player, kind, place)),
      4: (player) => player.send(Commands.MSG_VALDTEQUAN, comboDaysList, [], 4),
    }),
  },

  profiles: {
    // The asker names a range of places, both ends included, and one play; only records of that
    // play are sent.
    [OtherPlayerAct.growth]: (peer, player, _world, { param: first, param2: last, play }) => {
      const { places } = growthOf(player);
      // A play of 0, or none, is read as 1.
      const ucPlay = play || 1;
      const parts = Object.keys(places)
        .map(Number)
        .filter((part) => part >= first && part <= last)
        .flatMap((part) => recordsOf(part, places[part]))
        .filter((one) => one.ucPlay === ucPlay);
      for (const { part } of inPackets(parts, othersPerPacket))
        peer.send(
          Commands.MSG_QUERYOTHER,
          record({ playerId: int64, growth: otherEquipParts }),
          { playerId: player.id, growth: { ucPlay, parts: part } },
          OtherPlayerAct.growth,
        );
    },
    [OtherPlayerAct.plays]: (peer, player) => {
      // Unlike the growth profile, this one takes in all places and every play, in one packet.
      const parts = Object.entries(growthOf(player).places).flatMap(([part, grown]) => recordsOf(Number(part), grown));
      peer.send(Commands.MSG_QUERYOTHER, otherPlays, { playerId: player.id, parts }, OtherPlayerAct.plays);
    },
    [OtherPlayerAct.lines]: (peer, player, world) => {
      const gear = gearOf(player, world);
      const { awakened } = growthOf(player);
      // Every kind gets an entry in the order of bodyKinds, with flag 0 where nothing has been
      // awakened.
      const activations = bodyKinds.map((comboType) => ({ comboType, flag: awakened[comboType] ?? 0, attr: 0 }));
      // The four levels are told apart by order alone, so bodyLevelsOf has to keep returning them
      // in this one.
      const [qLevel, bLevel, zLevel, xLevel] = bodyLevelsOf(player);
      // Zodiac skills are numbered from 1, although the list counts from 0, and one fixed 0
      // follows the degrees of the spirits.
      const lines = otherEquipInfo.make({
        qLevel, bLevel, zLevel, xLevel, activations, jinshenPellet: bodyPelletsOf(player), VLSkill: learnedOf(player, equipLines.isValdorEquip.skills),
        godweaponSkill: learnedOf(player, equipLines.isGodWeaponEquip.skills).slice(0, LEARNED_WEAPON_SKILLS), holyBeastSkill: beastSkillsOf(player),
        zodiacSkill: learnedOf(player, equipLines.isZodiacEquip.skills).map((value, i) => ({ index: i + 1, reserved: 0, value })),
        yuanshenInfo: [...spirits.map(({ id }) => gear.spirits!.degree(id)), 0], realmSkillLev: litPages(gear),
        fengshenpellet: eatenOf(player, heroPills), minikerunpellet: eatenOf(player, miniBeastPills),
      });
      peer.send(Commands.MSG_QUERYOTHER, record({ playerId: int64, lines: otherEquipInfo }), { playerId: player.id, lines }, OtherPlayerAct.lines);
    },
  },

  idle(player) {
    const body = between(equipLines.isPlayerEquip);
    // This hint comes first because he could forge at once: one body place that can be raised with
    // FORGES_KEPT is enough.
    if (body.some((position) => couldRaise(player, growthSteps.bless, position, FORGES_KEPT)))
      return 'Giáp ngươi nguội ngắt, mà đá cường hóa thì đầy túi. Ghé lò rèn đi.';
    const gear = gearOf(player.saved, player.world);
    // A place at level 3 counts the neednum of rows 1001 to 1003, one at level 0 nothing. Over all
    // body places, a player of level 50 with fewer than 100 stones gets the second hint.
    const stones = body.reduce((sum, position) => sum + stonesIn(levelOf(growthSteps.bless, gear.growth(position))), 0);
    return stones < STONES_OF_A_LEVEL * player.level
      ? 'Giáp ngươi nguội ngắt, chưa mấy lần vào lò. Luyện hóa đồ cũ lấy đá, rồi ghé lò rèn mà cường hóa.'
      : undefined;
  },

  // The suit gains depend on the bless2 levels of all places that grow by that step, not on gear
  // alone.
  strengthens: (player, world) => [...strengthOfGear(player, world), ...suitGains(suitOf(blessingsOf(player)))],

  /** Whole sets bring theirs once each; those that name a number of pieces count them by themselves. */
  skills({ saved, world }) {
    const gear = gearOf(saved, world);
    // The lowest number that setsWorn gives for a set picks the suit row, so the part that is
    // furthest behind decides. A number without a row adds nothing.
    const sets = lines.flatMap((line) => line.sets ?? []).flatMap((set) => suits.row(Math.min(...setsWorn(gear, set))) ?? []);
    // Rows with a flag are left out, ids that are 0 or missing are dropped, and an id that several
    // suits share is listed once.
    return [...new Set(sets.flatMap(({ flag, magic1_1, magic1_2, magic2_1 }) => (flag ? [] : [magic1_1, magic1_2, magic2_1].flatMap((id) => id || []))))];
  },

  strengthensInMountainSea: (player, world) => ({ gains: mountainSeaGear(player, world) }),

  fell({ level }, lay, isBoss) {
    // The pile grows by one stone for every 20 levels: 1 at level 19, 2 at level 20, 4 at level
    // 60.
    if (chance(0.3)) lay(forgeStone, 1 + Math.floor(level / 20));
    // A boss leaves these each time; for others the chance is one in twenty.
    if (isBoss || chance(0.05)) lay(blessingStone, 2);
    // Awakened gear is worth more than all that a newcomer has.
    if (isBoss && level >= AWAKENING_LEVEL) lay(bodyMaterial + anyBelow(bodyKinds.length), 3);
  },

  cheats: {
    realm: {
      about: `mặc trang bị Cảnh Giới thứ n (1-${realmGear.length}) và nhận đá thức tỉnh`,
      run: (player, [n = 1]) => {
        const { bag } = player;
        // He could not wear it otherwise.
        setLevels(player, { realm: Math.max(1, levelsOf(player.saved).realm) });
        const piece = realmGear.find((_, i) => i === n - 1);
        if (!piece || !bag.give(piece.type)) return;
        // The new piece is found by its type in the normal pack, as only the success of give is
        // used above. The `!` relies on give having put it there.
        bag.wear(bag.items.find((item) => item.type === piece.type && item.position === P.ITEMPOSITION_NORMALPACK)!, piece.position);
        bag.give(realmMaterialOf(n - 1));
      },
    },
    fall: {
      about: 'Thần Khí đặc biệt thứ n (1-6) rơi xuống sau 60 giây',
      run: (player, [n = 1]) => {
        const position = P.ITEMPOSITION_GODWEAPONSPEEQUIP_START + n - 1;
        // The negated comparison also turns away NaN, which a plain `>` would let through.
        if (!(position <= P.ITEMPOSITION_GODWEAPONEQUIP_END)) return;
        // The due time is stored before the timer starts, because land does nothing for a place
        // without an entry.
        falling(player)[position] = player.world.nowMs + fallMs;
        player.changed();
        tellFall(player, position);
        // Whoever has lost the line since is another one now; who is away finds it when he comes back.
        player.world.after(fallMs, () => {
          const there = player.world.players.get(player.id);
          if (there) land(there, position);
        });
      },
    },
  },
};

/** The levels of blessing that his places have. */
const blessingsOf = (player: SavedPlayer): number[] =>
  Object.entries(growthOf(player).places).flatMap(([position, grown]) =>
    growsBy(growthSteps.bless2, Number(position)) ? [levelOf(growthSteps.bless2, grown)] : [],
  );

export function tellPlaces(player: Player, positions: readonly number[]): void {
  const { places } = growthOf(player.saved);
  // One place can yield several records, so they are flattened first and perPacket counts records,
  // not places.
  const parts = positions.flatMap((part) => recordsOf(part, places[part]));
  for (const { part } of inPackets(parts, perPacket)) player.send(Commands.MSG_EQUIPPART, equipParts, { reserved: 0, parts: part });
}

/** What a place has taken to be forged so far. */
const stonesIn = (level: number): number => forgings.rows().reduce((sum, { id, neednum = 0 }) => sum + (id > 1000 && id <= 1000 + level ? neednum : 0), 0);

/** The next level of a place on the body. */
function awaken(player: Player, kind: number, level: number): void {
  const { bag, saved, world } = player;
  const { awakened } = growthOf(saved);
  // Rows are keyed by kind and level: kind 3 at level 2 is row 32.
  const row = world.rows<AwakeningRow>('valdorprivilege')[10 * kind + level];
  // Levels go strictly in order: with two done, level 3 passes, while 2 or 4 ends without an
  // answer, as does a row that names no place.
  if (!row?.equipposition || level !== levelsDone(awakened[kind] ?? 0) + 1) return;
  if (!bag.worn(row.equipposition)) return player.tip(notWorn);
  // Paying is the last check, so a wrong level or an empty place costs nothing.
  if (!bag.pay(askedBy(row))) return;
  // Level 3 sets bit 2, which turns flags 011 into 111; the levels done before stay set.
  awakened[kind] = (awakened[kind] ?? 0) | (1 << (level - 1));
  player.changed();
  player.send(Commands.MSG_VALDTEQUAN, times(3, int32), [kind, awakened[kind], level], 2);
}

/** When special divine weapons come down, by their places. */
const falling = (player: Player): Record<number, number> => player.memory('falling', () => ({}));

function tellFall(player: Player, position: number): void {
  const atMs = falling(player)[position];
  if (atMs === undefined) return;
  // A weapon already due lands on the spot, which serves a player who was away when the timer ran
  // out.
  if (atMs <= player.world.nowMs) return land(player, position);
  // A weapon due in 60 seconds is announced for 50 seconds from now, which makes up for the
  // client's longer wait.
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, {
    act: EquipForgeAction.EquipForgeAction_QueryDownEquip,
    data0: position,
    data1: longDate(atMs - lateMs),
    data2: weaponAt(position),
    data3: 0,
    data4: 0,
    data5: 0,
  });
}

function land(player: Player, position: number): void {
  // The timer and a client's question can both arrive for the same fall. Whichever is first
  // removes the entry before the award, and the other finds nothing.
  if (!falling(player)[position]) return;
  delete falling(player)[position];
  player.bag.award([weaponAt(position), 1]);
}

const weaponAt = (position: number): number => lineType(position, 5);
