/*
 * Grows the golden bodies: each has a star level and a count of eaten pellets in the player's
 * lineGrowth memory, while the stars of its gear places lie in the shared growth record. Requests
 * under MSG_JINSHEN read these, raise them or eat a pellet, and answer with the new value.
 * Strength, skills and the view that others get are worked out from the same records. Bosses drop
 * what is needed to grow.
 */
import { assign } from '#engine/assign';
import { skills } from '#game/fight/skills';
import { growthSteps } from '#game/items/growthSteps';
import { equipLines } from '#game/items/equipLines';
import type { Grown } from '#game/items/lineGrowth';
import { between } from '#game/items/places';
import { Commands } from '#game/net/Commands';
import { otherJinShenEquips, OtherPlayerAct } from '#game/net/OtherRecords';
import { int32 } from '#game/net/record';
import { STARS_OF_A_REBIRTH } from '#game/player/rebirths';
import { bodies, bodiesFor } from '#modules/jinshenequip/bodies';
import { BodyAct, bodyPellets, bodyStates, bodyValue } from '#modules/jinshenequip/JinShenEquipRecords';
import { JinShenEquipStringTable } from '#modules/jinshenequip/JinShenEquipStringTable';
import type { SavedPlayer } from '../players/PlayerFile';
import { chance, oneOf } from '../server/chance';
import { type Looks, raise, strengthFrom } from '../server/collected';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { gearOf, growthOf, raisePlace } from '../server/growth';
import { levelsOf, setLevels, tellLevels } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { bodyFood } from '../tables/itemtype.bodies';
import { growthItems } from '../tables/itemtype.pills';

/** Levels of golden bodies. */
interface Grows {
  bodies: Looks<Grown>;
}

/**
 * Levels that make one step: a body at star 25 publishes step 2, and below 10 it is step 0.
 */
const LEVELS = 10;
const fresh = (): Grows => ({ bodies: {} });
/**
 * Reads without storing anything: a player who has no record yet gets an empty one that is thrown
 * away. That lets it serve saved players who are only looked at.
 */
const known = ({ features }: SavedPlayer): Grows => (features.lineGrowth as Grows | undefined) ?? fresh();
/** The levels of the four golden bodies. */
export const bodyLevelsOf = (player: SavedPlayer): number[] => bodies.map(({ id }) => known(player).bodies[id]?.star ?? 0);
/** The pellets that they have eaten. */
export const bodyPelletsOf = (player: SavedPlayer): number[] => bodies.map(({ id }) => known(player).bodies[id]?.eaten ?? 0);
const grows = (player: Player): Grows => player.memory('lineGrowth', fresh);
/**
 * Ids may come from the client, so an unknown one gives undefined and leaves no record behind. A
 * known body gets zeros at first touch, and the stored object itself is returned, so changes made
 * to it stay.
 */
const bodyOf = (player: Player, id: number): Grown | undefined =>
  bodies.some((one) => one.id === id) ? (grows(player).bodies[id] ??= { star: 0, eaten: 0 }) : undefined;

const tell = (player: Player, act: number, id: number, value: number): void => player.send(Commands.MSG_JINSHEN, bodyValue, { id, value }, act);

/** Pellets are eaten on the page or out of the pack, by bodies that are open. */
const whyNot = (player: Player, body: number): string | undefined =>
  bodiesFor(gearOf(player.saved, player.world)).refusal(body, {}, gearOf(player.saved, player.world));
function eat(player: Player, body: number, amount: number): number {
  // Callers must pass an id from bodies, since the result is not checked here. Payment is theirs
  // as well.
  const own = bodyOf(player, body)!;
  own.eaten += amount;
  player.changed();
  return own.eaten;
}

/** The four golden bodies. */
export const feature: Feature = {
  // Their gear counts before they have grown.
  strengthens: (player, world) =>
    strengthFrom(bodiesFor(gearOf(player, world)), Object.fromEntries(bodies.map(({ id }) => [id, known(player).bodies[id] ?? { star: 0, eaten: 0 }]))),

  publishes: { getStep: ({ saved }) => (body) => Math.floor((bodyLevelsOf(saved)[body - 1] ?? 0) / LEVELS) },

  commands: {
    [Commands.MSG_JINSHEN]: byAct({
      [BodyAct.query]: (player) => {
        const { places } = growthOf(player.saved);
        // param1 is the star of a place. Places with no entry or with star 0 are left out of the
        // answer.
        const grown = between(equipLines.isJinShenSpecialEquip).filter((position) => places[position]?.param1);
        player.send(
          Commands.MSG_JINSHEN,
          bodyStates,
          { levels: bodyLevelsOf(player.saved), places: grown.map((position) => ({ position, star: places[position].param1 })) },
          BodyAct.query,
        );
      },
      [BodyAct.pellets]: (player) => player.send(Commands.MSG_JINSHEN, bodyPellets, bodyPelletsOf(player.saved), BodyAct.pellets),
      [BodyAct.level]: asks(int32, (player, body) => {
        // bodyOf comes first so that an unknown id stops before raise. A failed raise sends no
        // level.
        const own = bodyOf(player, body);
        const raised = own && raise(player, bodiesFor(gearOf(player.saved, player.world)), grows(player).bodies, body, own);
        if (raised) tell(player, BodyAct.level, body, raised.star);
      }),
      [BodyAct.star]: asks(int32, (player, position) => {
        // The position is the client's word, so one outside the golden bodies' places is dropped
        // before raisePlace can touch it.
        const star = equipLines.isJinShenSpecialEquip.takes(position) && raisePlace(player, growthSteps.bodyStar, position);
        if (star) tell(player, BodyAct.star, position, star);
      }),
      [BodyAct.eat]: asks(int32, (player, body) => {
        const pill = bodies.find(({ id }) => id === body)?.pill;
        // The order matters: an unknown body has no pill and ends silently, a closed one gets the
        // reason as a tip, and only then is the pellet paid. Paying earlier would cost a pellet
        // that the body cannot eat.
        const refusal = pill && whyNot(player, body);
        if (refusal) player.tip(refusal);
        else if (pill && player.bag.pay([{ item: pill, num: 1 }])) tell(player, BodyAct.eat, body, eat(player, body, 1));
      }),
    }),
  },

  uses: Object.fromEntries(bodies.map(({ id, pill }) => [pill, (player: Player, amount: number) => void eat(player, id, amount)])),
  unusable: Object.fromEntries(bodies.map(({ id, pill }) => [pill, (player: Player) => whyNot(player, id)])),

  skills: (player) => JinShenEquipStringTable.skill_type.flatMap((type) => {
    // Skill ids count up from 1000 * type + 1, and the walk stops at the first one that has no row
    // or whose condition is not met. For type 3 with two conditions met id ends at 3002, and only
    // that highest skill is given. With none met it stays 3000, the remainder is 0 and the type
    // adds nothing.
    let id = 1000 * type;
    while (skills.row(id + 1) && isMet(player, skills.row(id + 1)!.opencondition ?? 0)) id += 1;
    return id % 1000 ? [id] : [];
  }),

  spoilsOf: 'JINSHENEQUIP',
  fell(_monster, lay, isBoss) {
    if (!isBoss) return;
    lay(growthItems.body, 3);
    lay(bodyFood(Math.floor(Math.random() * bodies.length)), 2);
    if (chance(0.2)) lay(oneOf(bodies).pill);
  },

  endows(rival, level) {
    // Later bodies lag eight levels behind the one before, but never fall below 1. At level 100
    // the base is 25, so ids 1 to 4 get stars 17, 9, 1 and 1, with 4, 3, 2 and 1 pellets eaten.
    rival.features.lineGrowth = {
      bodies: Object.fromEntries(bodies.map(({ id }) => [id, { star: Math.max(1, Math.floor(level / 4) - 8 * id), eaten: 5 - id }])),
    } satisfies Grows;
  },

  profiles: {
    [OtherPlayerAct.bodies]: (peer, player) => {
      const { places } = growthOf(player);
      // Parts without a growth entry are skipped. The level is looked up by id - 1, so bodies must
      // stay listed in the order of their ids, starting at 1.
      const parts = bodies.flatMap(({ id, fused }) =>
        fused.flatMap((part) => (places[part] ? [{ part, level: bodyLevelsOf(player)[id - 1], star: places[part].param1 }] : [])),
      );
      peer.send(Commands.MSG_QUERYOTHER, otherJinShenEquips, { playerId: player.id, parts }, OtherPlayerAct.bodies);
    },
  },

  cheats: {
    goldenbody: {
      about: 'Kim Thân (1-4), cấp, số sao của mỗi vị trí',
      run(player, [id = 1, star = 10, stars = 3]) {
        const body = bodies.find((one) => one.id === id);
        if (!body) return;
        // Where a body is still closed, his client counts nothing of it.
        const opens = STARS_OF_A_REBIRTH * id;
        // Only ever raises the rebirth stars: whoever has more than the body asks for keeps them.
        if (levelsOf(player.saved).rebirth < opens) {
          setLevels(player, { rebirth: opens });
          tellLevels(player);
        }
        // Sets the star alone, so the pellets already eaten stay counted. The places below are
        // replaced whole.
        assign(bodyOf(player, id)!, { star });
        for (const place of body.fused) growthOf(player.saved).places[place] = { param1: stars, param2: 0 };
        player.changed();
        tell(player, BodyAct.level, id, star);
        for (const place of body.fused) tell(player, BodyAct.star, place, stars);
      },
    },
  },
};
