import { EnumActor } from '#core/EnumActor';
import { EnumPath } from '#core/EnumPath';
import { EventDispatcher } from '#engine/EventDispatcher';
import { EffectModel } from '#engine/world/EffectModel';
import { effectLook } from '#game/actors/effectLook';
import type { ModelSource } from './MeshCache';
import { ModelSession } from './ModelSession';

/** Effects are drawn from their names, so they are there at once. */
class EffectSource extends EventDispatcher implements ModelSource {
  readonly content: EffectModel;

  constructor(name: string) {
    super();
    this.content = new EffectModel(effectLook(name));
  }

  destroy(): void {}
}

const folders: Readonly<Record<number, string>> = {
  [EnumActor.TYPE_ROLE]: EnumPath.BP_ROLE,
  [EnumActor.TYPE_NPC]: EnumPath.BP_NPC,
  [EnumActor.TYPE_WING]: EnumPath.BP_WING,
  [EnumActor.TYPE_WEAPON]: EnumPath.BP_WEAPON,
  [EnumActor.TYPE_EFFECT]: EnumPath.BP_EFFECT,
  [EnumActor.TYPE_MOUNT]: EnumPath.BP_MOUNT,
  [EnumActor.TYPE_PET]: EnumPath.BP_PET,
  [EnumActor.TYPE_GOD_ANM]: EnumPath.BP_GOD_ANM,
  [EnumActor.TYPE_MOSHEN]: EnumPath.BP_MOSHEN,
  [EnumActor.TYPE_DEMONSOUL]: EnumPath.BP_DEMONSOUL,
  [EnumActor.TYPE_WUHUN]: EnumPath.BP_WUHUN,
  [EnumActor.TYPE_GODWEAPON]: EnumPath.BP_GODWEAPON,
  [EnumActor.TYPE_BLOODSUCK]: EnumPath.BP_BLOODSUCK,
};

/** Where a figure lies, without its ending; nothing for kinds without figures. A role's id is 10,000 x sex + look. */
export function actorPath(id: number | string, kind: number): string | null {
  const folder = folders[kind];
  if (!folder) return null;
  if (kind !== EnumActor.TYPE_ROLE) return `res/${folder}${id}`;
  const number = Number(id);
  return `res/${folder}${Math.floor(number / 10_000)}/${number % 10_000}`;
}

/** Starts the loads of the world: figures, ground, icons. */
export class AssetLoad {
  /** The figure of an id and kind, as a file of its own; nothing for kinds without figures. */
  loadActor(id: number | string, kind: number): ModelSource | null {
    if (kind === EnumActor.TYPE_EFFECT) return new EffectSource(String(id));
    const path = actorPath(id, kind);
    return path ? new ModelSession(path + EnumPath.lh) : null;
  }
}
