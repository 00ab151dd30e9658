/*
 * Links the heroes' gear and pills to a hero who walks beside the player. Login and each change in
 * the matching slots call follow, which keeps two things in step: the status that names the hero,
 * and the skill by which he strikes. Pills are handled by linePills, and the pills eaten add to
 * the strength by hero.
 */
import { equipLines } from '#game/items/equipLines';
import { isAtTop } from '#game/items/gates';
import { heroPills } from '#game/items/lines/isFengShenEquip';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeRequest } from '#game/net/ItemRecords';
import { heroes, heroesFor } from '#modules/fengshenequip/heroes';
import type { Emblem } from '../art/look/emblems';
import { oneOf } from '../server/chance';
import { strengthFrom } from '../server/collected';
import type { Feature } from '../server/Feature';
import { heroBlow, heroStatus } from '../server/fighting';
import { eatenOf, gearOf, linePills } from '../server/growth';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { knows, teach, unteach } from './fight';

const act = Act.EquipForgeAction_QueryFengShenEquipPill;
const { tell, uses } = linePills(act, heroPills);
const { first, last } = equipLines.isFengShenEquip;
const emblems: readonly Emblem[] = ['fire-ring', 'sea-dragon', 'monkey', 'relic-blade'];

/** The last hero whose pieces are all at their top walks beside the player and fights for him. */
function follow(player: Player): void {
  const gear = gearOf(player.saved, player.world);
  // The index of the first unfinished hero equals the number of finished ones before it: 2 means
  // that heroes 1 and 2 are done, and 2 walks. Finished sets behind a gap do not count; -1 means
  // all are done.
  const open = heroes.findIndex(({ places }) => !isAtTop(gear, places));
  const hero = open < 0 ? heroes.length : open;
  // Without this return, every change of gear would call the same hero anew.
  if (hero === player.statusValue(heroStatus)) return;
  // Who comes in another's place is called anew.
  player.setStatus(heroStatus);
  if (hero) player.setStatus(heroStatus, { value: hero });
  // The blow is shared by all heroes, so a change from one to another need not teach it again.
  if (hero && !knows(player, heroBlow)) teach(player, heroBlow, 1);
  else if (!hero) unteach(player, heroBlow);
}

/** Pills of the investiture's heroes, and the hero who walks beside a player. */
export const feature: Feature = {
  pictures: Object.fromEntries(
    heroes.map(({ name }, i) => [
      `fengshenequip/img_txxq_fs${i + 1}.png`,
      { w: 340, h: 380, text: name, emblem: emblems[i], tone: (['red', 'blue', 'gold', 'steel'] as const)[i] },
    ]),
  ),

  commands: { [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, asked) => { if (asked.act === act) tell(player); }) },
  uses,
  // Heroes are counted from 1 and the pills from 0, hence i + 1.
  strengthens: (player, world) =>
    strengthFrom(heroesFor(gearOf(player, world)), Object.fromEntries(eatenOf(player, heroPills).map((eaten, i) => [i + 1, { star: 0, eaten }]))),

  login: follow,
  dressed(player, position) {
    if (position >= first && position <= last) follow(player);
  },

  spoilsOf: 'FENGSEHNEQUIP',
  fell(_monster, lay, isBoss) {
    if (isBoss) lay(oneOf(heroPills), 1);
  },

  cheats: {
    heropills: {
      about: 'số Thần Đan của mỗi thần tướng',
      run: ({ bag }, [amount = 10]) => bag.award(...heroPills.map((pill): [number, number] => [pill, amount])),
    },
  },
};
