import { Commands } from '#game/net/Commands';
import { magicEffect } from '#game/net/MagicRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, playerInView, roleAttributes } from '#game/net/WorldRecords';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Fighter, Strength } from './Fighter';
import { levelsOf } from './levels';
import type { MapRoom } from './MapRoom';
import { professionOf } from './roleOf';
import { Roamer, type Home } from './Roamer';
import { strengthOf } from './strengthOf';

const plainBlow = 101;

/** A stored player whom others fight while he is away, in arenas and robberies. What happens to it does not touch him. */
export class Rival extends Roamer {
  readonly kind = ActorKind.player;
  /** Against everybody. */
  override team = -1;
  readonly strength: Strength;
  life: number;

  constructor(id: number, home: MapRoom, readonly saved: SavedPlayer, at: Home) {
    super(id, home, at);
    this.strength = strengthOf(saved, home.world);
    this.life = this.strength.life;
  }

  get name(): string {
    return this.saved.name;
  }

  get level(): number {
    return this.saved.attributes[PlayerAttrib.ATTRIB_LEV];
  }

  get isAlive(): boolean {
    return !!this.room && this.life > 0;
  }

  introduce(peer: ServerPeer): void {
    const { id, name, level, life, column, row, saved, strength } = this;
    const looks = saved.features.looks as object | undefined;
    peer.send(Commands.MSG_PLAYER, playerInView, playerInView.make({ kind: ActorKind.player, id, prof: professionOf(saved), nodeX: column, nodeY: row, name, level, life, maxLife: strength.life, realmLev: levelsOf(saved).realm, ...looks }));
    this.introduceStatuses(peer);
  }

  setLife(life: number): void {
    this.life = life;
    this.tell(Commands.MSG_ROLEATTRIB, roleAttributes, { roleId: this.id, changes: [{ key: PlayerAttrib.ATTRIB_LIFE, value: life }] });
  }

  protected showBlow(foe: Fighter, damage: number): void {
    const effect = magicEffect.make({ type: plainBlow, level: 1, roleId: this.id, targetId: foe.id, nodeX: foe.column, nodeY: foe.row, flags: 1 });
    effect.effects.push({ type: 0, roleId: foe.id, data1: damage, data2: 0, skillSegment: 1, buklenumb: 0 });
    this.room?.show(this, Commands.MSG_MAGICEFFECT, magicEffect, effect);
  }
}
