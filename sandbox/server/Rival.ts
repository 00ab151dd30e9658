import { Commands } from '#game/net/Commands';
import { magicEffect } from '#game/net/MagicRecords';
import type { ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, playerInView } from '#game/net/WorldRecords';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Fighter, Strength } from './Fighter';
import { damageOf } from './fighting';
import { guildOf } from './guilds';
import { levelsOf } from './levels';
import type { MapRoom } from './MapRoom';
import { dead } from './Player';
import { professionOf } from './roleOf';
import { Roamer, type Home } from './Roamer';
import { strengthOn } from './strengthOf';

export interface RivalFacts extends Home {
  /** The rival attacks whomever he may within so many nodes; left out, only who has hurt him. */
  sight?: number;
  /** Unasked the rival attacks monsters alone. */
  hunts?: boolean;
  /** The rival fights with this in place of his own. */
  strength?: Strength | undefined;
}

const plainBlow = 101;
/** A player strikes so many times while he strikes once, percent: against players, and their likes, he strikes that much harder. */
const AS_OFTEN = 250;

/** A stored player who stands, walks and fights while nobody plays him: in the city, in arenas, in robberies. What happens to it does not touch him. */
export class Rival extends Roamer {
  readonly kind = ActorKind.player;
  private reckoned: Strength | undefined;
  /** How the rival is seen otherwise for a while. */
  shown: Partial<ValueOf<typeof playerInView>> = {};

  constructor(id: number, home: MapRoom, readonly saved: SavedPlayer, override readonly facts: RivalFacts) {
    super(id, home, facts);
    // Against everybody, if the rival is in no team.
    this.team = facts.team ?? -id;
  }

  /** Most of those who stand in a city are never seen. */
  get strength(): Strength {
    return (this.reckoned ??= this.facts.strength ?? strengthOn(this.home.id, this.saved, this.world));
  }

  get name(): string {
    return this.saved.name;
  }

  get level(): number {
    return this.saved.attributes[PlayerAttrib.ATTRIB_LEV];
  }

  introduce(peer: ServerPeer): void {
    const { id, name, level, life, column, row, saved, strength } = this;
    const looks = saved.features.looks as object | undefined;
    const guild = guildOf(this.world, saved.id);
    peer.send(
      Commands.MSG_PLAYER,
      playerInView,
      playerInView.make({
        kind: ActorKind.player,
        id,
        prof: professionOf(saved),
        nodeX: column,
        nodeY: row,
        name,
        level,
        life,
        maxLife: strength.life,
        realmLev: levelsOf(saved).realm,
        ...looks,
        // Guildmates know each other by it, also those who are stored nowhere.
        ...(guild && { idgang: guild.id, gangName: guild.name }),
        ...this.shown,
      }),
    );
    this.introduceStatuses(peer);
  }

  override setLife(life: number): void {
    super.setLife(life);
    if (life === 0) this.setStatus(dead, { value: 1 });
  }

  protected override respawn(nowMs: number): void {
    this.setStatus(dead);
    super.respawn(nowMs);
  }

  /** Who hunts a boss does not let go of it for a blow that went astray. */
  override hurt(damage: number, by: Fighter): void {
    const { foe } = this;
    super.hurt(damage, by);
    if (this.facts.hunts && foe?.isAlive && foe.kind === ActorKind.monster) this.foe = foe;
  }

  protected override get sight(): number {
    return this.facts.sight ?? 0;
  }

  protected override get prey(): Iterable<Fighter> {
    return this.facts.hunts ? this.home.monsters : this.home.fighters(this, this.sight);
  }

  protected override blowOn(foe: Fighter): number {
    return damageOf(this, foe, foe.master.kind === ActorKind.player ? AS_OFTEN : 100);
  }

  protected showBlow(foe: Fighter, damage: number): void {
    const effect = magicEffect.make({ type: plainBlow, level: 1, roleId: this.id, targetId: foe.id, nodeX: foe.column, nodeY: foe.row, flags: 1 });
    effect.effects.push({ type: 0, roleId: foe.id, data1: damage, data2: 0, skillSegment: 1, buklenumb: 0 });
    this.room?.show(this, Commands.MSG_MAGICEFFECT, magicEffect, effect);
  }
}
