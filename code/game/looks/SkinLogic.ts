import { skinModel } from '#game/actors/actorTables';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { plainWeapon } from '#game/net/MsgPlayerInfo';

interface Worn {
  model: number;
  skin: number;
}

/** Several features dress the same part of a role: what stands first here is seen, and what is below it when it is taken off. */
const layers = ['look', 'line'] as const;
type Layer = (typeof layers)[number];

const parts = {
  weapon: (role: PlayerRole, { model, skin }: Worn) => role.changeWeapon(model, skin),
  wing: (role: PlayerRole, { model, skin }: Worn) => role.changeWing(model, skin),
  fashion: (role: PlayerRole, { model, skin }: Worn) => role.changeClothes(model, skin),
};
type Part = keyof typeof parts;

/** What the own role wears in the world. It is kept before there is a role, which then puts it on. */
export class SkinLogic extends LogicBase {
  private readonly worn: Readonly<Record<Part, Partial<Record<Layer, Worn>>>> = { weapon: {}, wing: {}, fashion: {} };

  /** A look by its model and number; or alone a weapon of the god-arms line, 0 for the ordinary one. */
  changeWeapon(model: number, skin?: number): void {
    this.change('weapon', model, skin);
  }

  changeWing(model: number, skin?: number): void {
    this.change('wing', model, skin);
  }

  /** Without values: the fashion that its line holds as worn. */
  changeFashion(model = Logics.fashionLogic.unrealType, skin?: number): void {
    this.change('fashion', model, skin);
  }

  /** The model of the weapon that a player shows, 0 for none. */
  getWeaopenRid(playerId: number, _profession: number): number {
    return playerId === Game.player?.id ? (this.shown('weapon')?.model ?? 0) : 0;
  }

  /** The own role has been made: it puts on what has been chosen. */
  dress(role: PlayerRole): void {
    for (const part of Object.keys(parts) as Part[]) {
      const worn = this.shown(part);
      if (worn) parts[part](role, worn);
    }
  }

  private change(part: Part, model: number, skin: number | undefined): void {
    const worn = this.worn[part];
    if (skin !== undefined) worn.look = { model, skin };
    else if (model) worn.line = { model: skinModel(model), skin: model };
    else delete worn.line;
    const role = Logics.storyLogic.player;
    if (role) parts[part](role, this.shown(part) ?? { model: part === 'weapon' ? plainWeapon(Game.player.profession) : 0, skin: 0 });
  }

  private shown(part: Part): Worn | undefined {
    const worn = this.worn[part];
    return layers.map((layer) => worn[layer]).find(Boolean);
  }
}
