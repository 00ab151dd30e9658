import { RepeatWrapping, SRGBColorSpace, Texture } from 'three';
import { Loader } from '../Loader';

/**
 * Fetches a picture for use in the 3D world. `done` gets null when it cannot be had. The answer gives the request up.
 * Pictures come as bytes, so that hosts of other names may serve them.
 */
export function loadTexture(url: string, done: (texture: Texture | null) => void): () => void {
  let wanted = true;
  const stop = Loader.load(url, 'buffer', (content) => {
    // The bytes are of no use once decoded.
    Loader.drop(url, 'buffer');
    if (!(content instanceof ArrayBuffer)) {
      if (wanted) done(null);
      return;
    }
    void decodeTexture(content).then((texture) => {
      if (wanted) done(texture);
      else texture?.dispose();
    });
  });
  return () => {
    wanted = false;
    stop();
  };
}

/** Null when the bytes are no picture, or there is no page to decode it. */
async function decodeTexture(bytes: ArrayBuffer): Promise<Texture | null> {
  if (typeof createImageBitmap === 'undefined') return null;
  try {
    const image = await createImageBitmap(new Blob([bytes]), { imageOrientation: 'flipY', premultiplyAlpha: 'none' });
    const texture = new Texture(image);
    // Turned over when it was decoded, away from the frame.
    texture.flipY = false;
    texture.colorSpace = SRGBColorSpace;
    texture.wrapS = texture.wrapT = RepeatWrapping;
    texture.needsUpdate = true;
    texture.addEventListener('dispose', () => image.close());
    return texture;
  } catch (error) {
    console.warn('a picture for the world cannot be decoded:', error);
    return null;
  }
}
