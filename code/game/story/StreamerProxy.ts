/*
 * Puts a streamer's two pictures and its speed on one actor. A picture the cache already holds is
 * set at once; otherwise its setter waits by path until the load event names that path. Playing
 * another streamer, resetting and destroying first drop what is awaited, so a late picture cannot
 * land on the figure afterwards.
 */
import type { Actor } from '#game/actors/Actor';
import type { ActorTexture, Streamer } from '#game/actors/ActorParts';
import { Common } from '#game/Common';
import { maybeNum, table, text } from '#game/data/table';
import { ModuleEvent } from '#game/ModuleEvent';

const streamers = table('effectstreamer', { flowAlbedoTexture: text, masktexture: text, flowSpeed: maybeNum });
const pathOf = (name: string): string => `effect/texture/${name}.png`;

/** Light that runs over a figure. Its two pictures may come late, and one by one. */
export class StreamerProxy implements Streamer {
  /** What is still on its way, by address. */
  private readonly awaited = new Map<string, (texture: ActorTexture) => void>();

  constructor(private readonly actor: Actor) {}

  playStreamer(id: number | string): void {
    this.stopWaiting();
    const row = streamers.row(Math.trunc(Number(id)));
    if (!row) return;
    const { actor } = this;
    this.bring(row.flowAlbedoTexture, (texture) => {
      // Set together with the picture, so a light still showing keeps its pace until the new one
      // arrives. A missing speed counts as 0.
      actor.flowSpeed = Number(row.flowSpeed) || 0;
      actor.flowAlbedoTexture = texture;
    });
    this.bring(row.masktexture, (texture) => { actor.flowMaskTexture = texture; });
  }

  private bring(name: string, use: (texture: ActorTexture) => void): void {
    const path = pathOf(name);
    const texture = Common.cacheMgr.getEffectTexture(path);
    if (texture) return use(texture);
    this.awaited.set(path, use);
    Common.evtMgr.listen(ModuleEvent.effect_load_complete, this, this.onLoaded);
  }

  private onLoaded(path: string, texture: unknown): void {
    // The event may tell of paths that nobody here awaits; those find no setter and change
    // nothing.
    this.awaited.get(path)?.(texture as ActorTexture);
    this.awaited.delete(path);
    if (!this.awaited.size) this.stopWaiting();
  }

  private stopWaiting(): void {
    this.awaited.clear();
    Common.evtMgr.cancel(ModuleEvent.effect_load_complete, this, this.onLoaded);
  }

  reset(): void {
    this.stopWaiting();
    const { actor } = this;
    actor.flowSpeed = 0;
    actor.flowAlbedoTexture = actor.flowMaskTexture = null;
  }

  destroy(): void {
    this.stopWaiting();
  }
}
