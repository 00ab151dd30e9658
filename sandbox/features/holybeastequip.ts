/*
 * Lets a player learn three skills for each holy beast, one after the other, and tells the client
 * their levels. Nothing is stored here: the levels are read each time from the skills he has
 * learned and packed into one number for each beast. `learn` raises a skill and answers with its
 * new level, a query answers with all the numbers.
 */
import { equipLines } from '#game/items/equipLines';
import { levelsIn, packLevels } from '#game/items/lines/isHolyBeastEquip';
import { between } from '#game/items/places';
import { Commands } from '#game/net/Commands';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import type { Emblem } from '../art/look/emblems';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Feature } from '../server/Feature';
import { learnedOf, learnSkill } from '../server/growth';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';

const line = equipLines.isHolyBeastEquip;
const places = between(line);
/**
 * One for each beast; the icons count through the skills in threes to find theirs.
 */
const emblems: readonly Emblem[] = ['spiked-dragon-head', 'tiger-head', 'fire-gem', 'sea-turtle', 'deer-head', 'feathered-wing'];

/** The levels of each beast's skills, packed into one number. */
export const beastSkillsOf = (player: SavedPlayer): number[] => {
  // The last three digits of a skill's id are its level: 12003 is level 3.
  const levels = learnedOf(player, line.skills).map((id) => id % 1000);
  return places.map((_, beast) => packLevels(levels.slice(3 * beast, 3 * beast + 3)));
};

/** The next level of a beast's skill, once the one before it is learned. */
function learn(player: Player, position: number, index: number): void {
  const beast = places.indexOf(position);
  // `index` counts from 1: beast 2 with index 3 is skill 3 * 2 + 3 - 1 = 8. An unknown position
  // makes `beast` -1 and the place negative, where there is no skill, so it is refused too.
  const skill = index >= 1 && index <= 3 ? line.skills.each[3 * beast + index - 1] : undefined;
  if (!skill) return;
  // The skill before this one is at `index - 2`, as levels count from 0; the first has none before
  // it.
  if (index > 1 && !levelsIn(beastSkillsOf(player.saved)[beast])[index - 2]) return player.tip('Hãy học kỹ năng liền trước đã');
  if (!learnSkill(player, skill)) return;
  player.send(
    Commands.MSG_EQUIPFORGE,
    forgeAction,
    forgeAction.make({
      act: Act.EquipForgeAction_UpTherioEquipMagic,
      data0: position,
      data1: index,
      data2: levelsIn(beastSkillsOf(player.saved)[beast])[index - 1],
    }),
  );
}

/** Three skills of each holy beast: they cost nothing, and work by themselves. */
export const feature: Feature = {
  icons: Object.fromEntries(
    line.skills.each.map(({ type }, i) => [`skill/${type}`, [emblems[Math.floor(i / 3)], (['gold', 'steel', 'violet'] as const)[i % 3]]]),
  ),

  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [position, index] }) => {
      if (act === Act.EquipForgeAction_UpTherioEquipMagic) learn(player, position, index);
      if (act !== Act.EquipForgeAction_QueryTherioEquipMagic) return;
      const [data0, data1, data2, data3, data4, data5] = beastSkillsOf(player.saved);
      player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act, data0, data1, data2, data3, data4, data5 });
    }),
  },

  // Places where nothing is learned yet are dropped.
  skills: ({ saved }) => learnedOf(saved, line.skills).filter(Boolean),
};
