import { frames } from '#engine/frames';
import { title } from '#game/actors/actorTables';
import type { RoleTitle } from '#game/actors/ActorParts';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst as M } from '#game/map/MapIdConst';

type Title = NonNullable<ReturnType<typeof title.row>>;

/** From the head up, in scene units. */
const ABOVE = { x: 0, y: 1.5, z: 0 };

/** The title that a player wears over his head. */
export class TitleProxy implements RoleTitle {
  /** The one that is shown. */
  titleID = 0;
  private chosen: Title | undefined;
  private endShown: (() => void) | null = null;

  constructor(private readonly role: PlayerRole) {}

  /** Chooses a title, or none. One that this channel does not have changes nothing. */
  addTitle(id: number): void {
    if (!id) return this.removeAll();
    const row = title.row(id);
    if (row && isOffered(row) && effectOf(row)) this.choose(row);
  }

  removeTitle(id: number): void {
    if (title.row(id)) this.removeAll();
  }

  removeAll(): void {
    this.choose(undefined);
  }

  getEquipedTitleNum(): number {
    return Number(this.chosen !== undefined);
  }

  private choose(row: Title | undefined): void {
    if (row === this.chosen) return;
    this.chosen = row;
    frames.callLater(this, this.updateReady);
  }

  /** Shows what is chosen, where titles are shown. */
  updateReady(): void {
    const { role } = this;
    const id = isShownHere() ? (this.chosen?.id ?? 0) : 0;
    if (!role.isReadyOk || role.makeOvered || !role.realVisible || (role.titleFall && id)) return;
    if (id === this.titleID) return;
    this.endShown?.();
    this.titleID = id;
    const row = id ? this.chosen : undefined;
    this.endShown = row ? role.effectPlay.playUntil(effectOf(row), 'head', ABOVE) : null;
    const plate = role.actor2dName;
    if (plate) plate.roleTitle = row?.name ?? '';
  }

  reset(): void {
    frames.clearAll(this);
    this.endShown?.();
    this.endShown = null;
    this.chosen = undefined;
    this.titleID = 0;
  }

  destroy(): void {
    this.reset();
  }
}

/** Nobody shows off where camps meet, and where strength is all that counts. */
function isShownHere(): boolean {
  const { mapLogic } = Logics;
  const { mapId } = mapLogic;
  return mapId !== M.ABILITIESBOSS && !(mapId >= M.FOURSEASON_BLOOD_STRAT && mapId <= M.FOURSEASON_BLOOD_END) && !mapLogic.isinCampWarfareMap();
}

/** Whether the player's publisher has a title. */
export function isOffered({ platform }: Pick<Title, 'platform'>): boolean {
  return !platform || platform === '0' || platform.split('|').includes(String(Logics.messageLogic.platform));
}

/** One effect for all platforms, or a list: "platform:effect,platform:effect,". */
function effectOf({ rid }: Title): string {
  if (!rid.includes(',')) return rid;
  return rid.split(',').find((entry) => entry.startsWith(`${Game.webParam.platform}:`))?.split(':')[1] ?? '';
}
