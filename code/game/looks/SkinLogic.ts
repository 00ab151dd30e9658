import { skinModel } from '#game/actors/actorTables';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { plainWeapon } from '#game/net/MsgPlayerInfo';
import { StringUtils } from '#game/utils/StringUtils';

interface Worn {
  model: number;
  /** Whose effects play: a number of `skinunreal`, or a fashion's. */
  skin: number;
}

/** Several features dress the same part of a role: what stands first here is seen, and what is below it when it is taken off. */
const layers = ['map', 'look', 'second', 'line'] as const;
export type Layer = (typeof layers)[number];
/** The window in which each is chosen. */
const windows: Readonly<Record<Layer, number>> = {
  map: GameFunNumber.DIVINITYTWO_STAR,
  look: GameFunNumber.NEWHUAXING,
  second: GameFunNumber.HUAN_HUA,
  line: GameFunNumber.SKIN_BASE,
};

const parts = {
  weapon: (role: PlayerRole, { model, skin }: Worn) => role.changeWeapon(model, skin),
  wing: (role: PlayerRole, { model, skin }: Worn) => role.changeWing(model, skin),
  fashion: (role: PlayerRole, { model, skin }: Worn) => role.changeClothes(model, skin),
  beast: (role: PlayerRole, { model }: Worn) => role.changeGodAnm(model, Game.player.playerName),
  umbrella: (role: PlayerRole, { model }: Worn) => role.changeMoshen(model),
  /** The beast that drinks for its owner: its level is its model. */
  drinker: (role: PlayerRole, { model }: Worn) => role.changeBloodKR(model && 1, model, Game.player.playerName),
  /** Its model, and in place of a skin its kind. */
  treasure: (role: PlayerRole, { model, skin }: Worn) => role.changeDemonSoul(skin, model, Game.player.playerName),
};
type AnyPart = keyof typeof parts;
/** What others see too: it stands in the record of a player. */
export type Part = Exclude<AnyPart, 'beast' | 'umbrella' | 'drinker' | 'treasure'>;

const PLAIN_CLOTHES = 400;
const HIDDEN = 'Đã mặc, nhưng đồ đang mặc ở %1 che mất. Cởi ra mới thấy.';

/** What the own role wears in the world. It is kept before there is a role, which then puts it on. */
export class SkinLogic extends LogicBase {
  private readonly worn: Readonly<Record<AnyPart, Partial<Record<Layer, Worn>>>> = {
    weapon: {},
    wing: {},
    fashion: {},
    beast: {},
    umbrella: {},
    drinker: {},
    treasure: {},
  };

  /** Puts something on in a layer; nothing takes off what is worn there. */
  wear(layer: Layer, part: AnyPart, worn?: Worn): void {
    const before = this.shown(part);
    this.worn[part][layer] = worn;
    const role = Logics.storyLogic.player;
    const now = this.shown(part);
    if (role && now !== before) parts[part](role, now ?? plain(part));
  }

  /** The player has just chosen something that another one hides: he reads which window that is from. */
  tellHidden(layer: Layer, part: AnyPart): void {
    const above = layers.slice(0, layers.indexOf(layer)).find((one) => this.worn[part][one]);
    if (above) Logics.messageLogic.showSystemTips(StringUtils.format(HIDDEN, functionTable.row(windows[above])?.name));
  }

  /** The model of the weapon that a player shows, 0 for none. */
  getWeaopenRid(playerId: number, _profession: number): number {
    return playerId === Game.player?.id ? (this.shown('weapon')?.model ?? 0) : 0;
  }

  /** The god beast that walks beside a player, 0 for none: only its owner sees it. */
  getBeastRid(playerId: number): number {
    return playerId === Game.player?.id ? (this.shown('beast')?.model ?? 0) : 0;
  }

  /** The skin of the clothes that the own role shows. */
  get clothes(): number {
    return (this.shown('fashion') ?? plain('fashion')).skin;
  }

  /** The own role has been made: it puts on what has been chosen. */
  dress(role: PlayerRole): void {
    for (const part of Object.keys(parts) as AnyPart[]) {
      const worn = this.shown(part);
      if (worn) parts[part](role, worn);
    }
  }

  private shown(part: AnyPart): Worn | undefined {
    const worn = this.worn[part];
    return layers.map((layer) => worn[layer]).find(Boolean);
  }
}

function plain(part: AnyPart): Worn {
  if (part === 'weapon') return { model: plainWeapon(Game.player.profession), skin: 0 };
  return part === 'fashion' ? { model: skinModel(PLAIN_CLOTHES), skin: PLAIN_CLOTHES } : { model: 0, skin: 0 };
}
