/*
 * Keeps a record of owned skins, their stars and the one worn for each line of looks, and answers
 * the commands and actions that change it. Requests name a command and an id; from those two the
 * line is found, and with it the entry of the wardrobe to read or write. Growth passes through one
 * function, whether a skin is new or gains a star. Skills and strength are worked out from the
 * same record when asked for, so they need no storing of their own.
 */
import { skills } from '#game/fight/skills';
import { Commands } from '#game/net/Commands';
import { actionRequests } from '#game/net/actionRequests';
import { skinAnswer } from '#game/net/FeatureRecords';
import { int64 } from '#game/net/record';
import type { Owned } from '#game/looks/collection';
import { lineFacts, type LineName, lineOf, numberInLine, skillsOf } from '#modules/skin/lines';
import { SkinAct } from '#modules/skin/SkinProxy';
import { skinSuits, type SuitRow, suitSkins } from '#modules/skin/suits';
import { chance, oneOf } from '../server/chance';
import { type Looks, mayWear, raise, strengthFrom } from '../server/collected';
import { dress } from '../server/dressing';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { skinLines, skinRows, skinSeen, skinStone } from '../skins';
import { ownsMount } from './ride';

/**
 * `owned` is keyed by skin id. `worn` is 0 for nothing in every line, even where clients know that
 * state by another number.
 */
interface Skins {
  owned: Looks<Owned>;
  worn: number;
}
type Wardrobe = Record<LineName, Skins>;

/**
 * `fresh` may stand below because it is looked up only when this is called, after the module has
 * loaded.
 */
const wardrobe = (player: Player): Wardrobe => player.memory('skins', fresh);
const fresh = (): Wardrobe => Object.fromEntries(skinLines.map((line) => [line, { owned: {}, worn: 0 }])) as unknown as Wardrobe;
/** What stands for "nothing worn" in a line. */
const none = (line: LineName): number => (line.startsWith('hx') ? 1000 : 0);
const commands = [Commands.MSG_WING, Commands.MSG_GODARMS, Commands.MSG_FASHION, Commands.MSG_HALO];

/**
 * Picked by a row's place within its line: the first row is jade, the third gold.
 */
const tones = ['jade', 'blue', 'gold'] as const;
/** How the heads in the second window's lists are painted. */
const shownAs = {
  hxWing: (_model = 0, i = 0) => ({ emblem: 'angel-wings', tone: tones[i] }) as const,
  hxShenbin: (model = 0) => ({ figure: `weapon/${model}` }),
  hxZhanjia: (_model = 0, i = 0) => ({ emblem: 'layered-armor', tone: tones[i] }) as const,
};

/** Skins of wings, weapons, clothes and halos, in two windows. */
export const feature: Feature = {
  functions: {
    SKIN_BASE: { name: 'Linh Trang', place: 'looks', level: 25, icon: ['robe', 'gold'] },
    FASHION: { name: 'Thời Trang', level: 25 },
    GODARMS: { name: 'Thần Binh', level: 25 },
    HALO: { name: 'Hào Quang', level: 25 },
  },

  pictures: Object.fromEntries(
    (['hxWing', 'hxShenbin', 'hxZhanjia'] as const).flatMap((line) =>
      Object.values(skinRows(line)).flatMap(({ id, rid3d }, i) =>
        [1, 3].map((profession) => [lineFacts[line].head!(numberInLine(id), profession), { w: 88, h: 88, ...shownAs[line](rid3d, i) }]),
      ),
    ),
  ),

  commands: Object.fromEntries(commands.map((command) => [command, byAct({
    [SkinAct.query]: (player) => {
      for (const line of skinLines) {
        // One command can serve several lines, so those belonging to another command are passed
        // over.
        if (lineFacts[line].command !== command) continue;
        const { owned, worn } = wardrobe(player)[line];
        for (const [id, { star }] of Object.entries(owned)) tell(player, command, SkinAct.skin, Number(id), star);
        // A stored 0 is sent as the line's own number for nothing: 1000 in a line starting with
        // "hx", 0 elsewhere.
        tell(player, command, SkinAct.query, worn || none(line));
      }
    },
    [SkinAct.upStar]: asks(int64, (player, id) => grow(player, command, id, true)),
    [SkinAct.wear]: asks(int64, (player, id) => {
      const line = lineOf(command, id);
      if (!line) return;
      const { form, part, window } = lineFacts[line];
      const skins = wardrobe(player)[line];
      // The number for nothing is never an owned skin, so it has to bypass the ownership check or
      // nothing could be taken off.
      if (id !== none(line) && !mayWear(player, form, skins.owned, id)) return;
      skins.worn = id === none(line) ? 0 : id;
      player.changed();
      // Lines without a `part` only have their choice remembered. When a skin is taken off,
      // `skins.worn` is 0 and that 0 is passed on instead of a look.
      if (part) dress(player, window === lineFacts.hxWing.window ? 'second' : 'line', part, skins.worn && skinSeen(line, id));
      tell(player, command, SkinAct.wear, id);
    }),
  })])),

  actions: Object.fromEntries(
    (
      [
        ['toActiveWing', Commands.MSG_WING],
        ['toActiveGodArms', Commands.MSG_GODARMS],
        ['toActiveFashion', Commands.MSG_FASHION],
        ['toActiveHalo', Commands.MSG_HALO],
      ] as const
    ).map(([name, command]) => [actionRequests[name].id, (player: Player, [id]: number[]) => grow(player, command, id, false)]),
  ),

  /** Skins bring theirs with their stars, a suit to who has all of it. */
  skills(player) {
    const own = wardrobe(player);
    // A skill counts once the star reaches its `needlevel`; at star 2, needs of 0 to 2 pass and 3
    // does not. A missing row or need counts as 0.
    const brought = skinLines.flatMap((line) =>
      Object.entries(own[line].owned).flatMap(([id, { star }]) =>
        skillsOf(lineFacts[line].form, Number(id)).filter((skill) => star >= (skills.row(skill)?.needlevel ?? 0)),
      ),
    );
    // Stars do not matter here: a skin at star 0 is in `owned` and counts. A suit with `riding`
    // also asks for that mount.
    const isWhole = (suit: SuitRow): boolean =>
      (!suit.riding || ownsMount(player, suit.riding)) && suitSkins(suit).every(([line, id]) => id in own[line].owned);
    return [...brought, ...skinSuits.rows().flatMap((suit) => (suit.skill && isWhole(suit) ? suit.skill : []))];
  },

  strengthens(player) {
    // Reads the record directly, so asking for strength does not create a wardrobe for a player
    // who has none.
    const known = player.features.skins as Wardrobe | undefined;
    return known ? skinLines.flatMap((line) => strengthFrom(lineFacts[line].form, known[line].owned)) : [];
  },

  fell(_monster, lay, isBoss) {
    // A boss lays four stones of one random line without rolling; others lay one in 8% of cases.
    if (isBoss || chance(0.08)) lay(skinStone(oneOf(skinLines)), isBoss ? 4 : 1);
  },

  cheats: {
    skins: {
      about: 'số Tinh của mỗi dòng ngoại hình',
      run: (player, [amount = 100]) => player.bag.award(...skinLines.map((line): [number, number] => [skinStone(line), amount])),
    },
  },
};

const tell = (player: Player, command: number, act: number, data1: number, data2 = 0): void =>
  player.send(command, skinAnswer, { act, data1, data2, data3: 0, data4: 0 });

/** Owning is asked for by an action, stars by the line itself. */
function grow(player: Player, command: number, id: number, isOwned: boolean): void {
  const line = lineOf(command, id);
  const owned = line && wardrobe(player)[line].owned;
  // `in` binds tighter than `!==`, so this compares ownership with what the request presumes.
  // Activating an owned skin or adding a star to one not owned ends here, before `raise`.
  if (!owned || id in owned !== isOwned) return;
  const own = raise(player, lineFacts[line].form, owned, id, { star: 0 });
  if (own) tell(player, command, SkinAct.skin, id, own.star);
}
