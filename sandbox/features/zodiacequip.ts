/*
 * Answers for the blessings of two beasts and their skills: it lists them, raises a blessing's
 * star and teaches a skill. Stars live in the player's growth places and skills among the learned
 * ones, both in the saved data, and the common growth functions change them. The client names a
 * beast by number, and that number also finds its skill. Learning the tiger's skill calls guard as
 * well, and bosses drop the book.
 */
import { growthSteps } from '#game/items/growthSteps';
import { equipLines } from '#game/items/equipLines';
import { blessedPlace } from '#game/items/lines/isZodiacEquip';
import { Commands } from '#game/net/Commands';
import { int32 } from '#game/net/record';
import { ZodiacAct, zodiacState, zodiacValue } from '#modules/zodiacequip/ZodiacEquipRecords';
import { guardianBook } from '../tables/itemtype.zodiac';
import type { Feature } from '../server/Feature';
import { growthOf, learnedOf, learnSkill, raisePlace } from '../server/growth';
import { asks, byAct } from '../server/requests';
import { guard } from './companions';

/**
 * Skills are found at beast - 1, so these must stay 1 and 2 in the order of the line's skills.
 */
const [TIGER, DRAGON] = [1, 2];
const { skills } = equipLines.isZodiacEquip;

/** The blessings of tiger and dragon, and their skills. The tiger's calls a guardian who stays. */
export const feature: Feature = {
  pictures: Object.fromEntries(
    [
      [1, 'spiked-dragon-head'],
      [2, 'tiger-head'],
    ].map(([n, emblem]) => [`zodiacequipbless/img_sxzb_${n}_hover.png`, { w: 240, h: 240, emblem: emblem as 'tiger-head', tone: 'gold' as const }]),
  ),

  commands: {
    [Commands.MSG_ZODIACEQUIP]: byAct({
      // A beast whose place was never raised has no entry and shows 0 stars.
      [ZodiacAct.query](player) {
        const { places } = growthOf(player.saved);
        const learned = learnedOf(player.saved, skills);
        player.send(
          Commands.MSG_ZODIACEQUIP,
          zodiacState,
          {
            reserved: 0,
            reserved2: 0,
            blessings: [TIGER, DRAGON].map((beast) => ({ beast, star: places[blessedPlace(beast)]?.param1 ?? 0, skill: learned[beast - 1] })),
          },
          ZodiacAct.query,
        );
      },
      [ZodiacAct.star]: asks(int32, (player, beast) => {
        // The number comes from the client, so any other is dropped before a place is made from
        // it.
        if (beast !== TIGER && beast !== DRAGON) return;
        const value = raisePlace(player, growthSteps.zodiacBlessing, blessedPlace(beast));
        // Nothing is sent when raisePlace gives no value.
        if (value) player.send(Commands.MSG_ZODIACEQUIP, zodiacValue, { beast, value }, ZodiacAct.star);
      }),
      [ZodiacAct.skill]: asks(int32, (player, beast) => {
        // A number outside the list finds no skill and ends here, as does a skill that cannot be
        // learned.
        const skill = skills.each[beast - 1];
        if (!skill || !learnSkill(player, skill)) return;
        // Read after learning, so the client gets the new value.
        const value = learnedOf(player.saved, skills)[beast - 1];
        // Only the last three digits go on: 12003 would pass 3.
        if (beast === TIGER) guard(player, value % 1000);
        player.send(Commands.MSG_ZODIACEQUIP, zodiacValue, { beast, value }, ZodiacAct.skill);
      }),
    }),
  },

  spoilsOf: 'ZODIACEQUIP',
  // Other monsters lay nothing here; a boss lays one book.
  fell(_monster, lay, isBoss) {
    if (isBoss) lay(guardianBook, 1);
  },
};
