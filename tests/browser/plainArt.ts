import { createCanvas } from '@napi-rs/canvas';
import { TILE_PIXELS } from '#engine/world/units';
import { Art } from '../../sandbox/art/Art';
import type { ArtKind } from '../../sandbox/art/Maker';
import { ferry } from '../../sandbox/maps';

const canvas = createCanvas(TILE_PIXELS, TILE_PIXELS);
const pen = canvas.getContext('2d');
pen.fillStyle = '#6a8';
pen.fillRect(0, 0, TILE_PIXELS, TILE_PIXELS);
const square = canvas.toBuffer('image/jpeg');

/** Music so long is written by several threads, as all of it is. */
const SECONDS = 12;
const PORTRAIT_PIXELS = 32;

/**
 * Only the first map has its ground and the beginning of its music: all others are one green square, with one short sound. Figures
 * have small pictures. Whoever plays for an hour and changes maps would keep all cores busy for minutes with what nobody sees or hears.
 */
export class PlainArt extends Art {
  /** No line is slow here. */
  override readonly quality = 1;

  override pack(kind: ArtKind, name: string, piece: Buffer): Promise<Buffer> {
    return super.pack(kind, `loose/${name}`, piece);
  }

  override async get(
    kind: ArtKind,
    name: string,
    order: { what?: string; map?: number; name?: string; music?: boolean },
    maker?: number,
  ): Promise<Buffer | undefined> {
    if ((order.what === 'tile' || order.what === 'small') && order.map !== ferry.map) return square;
    if (order.music && order.name !== 'field') return super.get(kind, 'mall.mp3', { name: 'mall', music: false });
    if (order.music) return super.get(kind, `beginnings/${name}`, { ...order, seconds: SECONDS });
    if (kind === 'pictures' && order.what === 'figure') return super.get(kind, `small/${name}`, { ...order, size: PORTRAIT_PIXELS });
    return super.get(kind, name, order, maker);
  }
}
