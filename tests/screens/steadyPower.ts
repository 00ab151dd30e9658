import { vi } from 'vitest';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Player } from '#game/player/Player';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { PlayerBaseAttribute } from '#game/player/PlayerBaseAttribute';
import { PlayerFile } from '#sandbox/players/PlayerFile';

/** What everybody has, times the square of his level. */
const [ATK, DEF, LIFE, POWER] = [8, 6, 60, 100];
const basics = [[P.PROPERTY_ATK, ATK], [P.PROPERTY_PHYDEF, DEF], [P.PROPERTY_LIFE, LIFE]] as const;

/**
 * Player and rivals are as strong as their levels, whatever strengthens them: a further line of gear would else change what
 * other features tell of them, and whom they list. Before the game begins.
 */
export function keepPower(): void {
  // Half of what he has comes by shares of the rest.
  for (const [Total, share] of [[PlayerBaseAttribute, 0.5], [Player, 1]] as const) {
    const { calcAttribute } = Total.prototype;
    vi.spyOn(Total.prototype, 'calcAttribute').mockImplementation(function keep(this: BaseAttribute) {
      calcAttribute.call(this as never);
      const times = share * Game.player.level ** 2;
      for (const [type, value] of basics) this.addValue(type, value * times - this.getAttribute(type));
      this.addValue(P.PROPERTY_FIGHTPOWER, POWER * times - (Reflect.get(BaseAttribute.prototype, 'fightPower', this) as number));
    });
  }
  const { derived } = PlayerFile.prototype;
  vi.spyOn(PlayerFile.prototype, 'derived').mockImplementation(function keep(this: PlayerFile, player, name, make) {
    const known = derived.call(this, player, name, make);
    if (name !== 'strength') return known;
    const times = player.attributes[PlayerAttrib.ATTRIB_LEV] ** 2;
    const strength = { atk: ATK * times, def: DEF * times, life: LIFE * times };
    return { ...(known as object), power: POWER * times, strength, own: strength, atMs: this.clock() };
  });
}
