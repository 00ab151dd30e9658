import { LoadManager } from '#core/LoadManager';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Text } from '#engine/Text';

/** Fetches all that a screen shows, its letters too, for the moment when nothing can be fetched any more. */
export function fetchLook(node: Sprite): void {
  if (node instanceof Image && node.skin) LoadManager.Inst().load2DTexture(node.skin);
  if (node instanceof Text) globalThis.document?.fonts.load(`${node.weight} 16px "Be Vietnam Pro"`, node.text).catch(() => undefined);
  for (const child of node.children) fetchLook(child);
}
