import { FrameAnimation } from '#engine/FrameAnimation';
import { Loader } from '#engine/Loader';
import { pictures } from '#engine/pictures';

/** Address of a picture of an atlas. */
const pictureUrl = (name: string, atlas: string): string => `${atlas}/${name}.png`;
const atlasUrl = (atlas: string): string => `atlas/${atlas}.atlas`;

/**
 * An animation of numbered pictures of an atlas: those named by the effect and a number. Shared frames are worked out
 * once for all animations of the same effect, own ones belong to this one alone.
 */
export class MovieAnimation extends FrameAnimation {
  private readonly sharedKey: string;

  /** `last` is the number of the last frame, not how many there are; 0 takes every frame that the atlas has. */
  constructor(
    readonly effectname: string, readonly atlasname: string, last = 0, private readonly _framesMap = false, width = 0, height = 0,
  ) {
    super();
    this.sharedKey = atlasname + effectname;
    if (!_framesMap || !FrameAnimation.isShared(this.sharedKey)) {
      const urls = this.frameUrls(last);
      if (!_framesMap) this.frames = urls;
      else if (urls.length) FrameAnimation.share(this.sharedKey, urls);
    }
    // All frames are as large as the first one.
    const first = pictures.get(_framesMap ? pictureUrl(`${effectname}0`, atlasname) : (this.frames[0] ?? ''));
    if (width || first.width) this.width = width || first.width;
    if (height || first.height) this.height = height || first.height;
  }

  private frameUrls(last: number): string[] {
    const { effectname, atlasname } = this;
    const listed = last === 0 ? (Loader.getRes(atlasUrl(atlasname)) as readonly string[] | null) : null;
    if (listed) return listed.filter((url) => url.slice(url.lastIndexOf('/') + 1).includes(effectname));
    const urls: string[] = [];
    const missing: string[] = [];
    for (let i = 0; i <= last; i++) {
      const url = pictureUrl(effectname + i, atlasname);
      // A number that the atlas leaves out is skipped.
      if (pictures.get(url).hasSize) urls.push(url);
      else missing.push(url);
    }
    // Nothing is known of the atlas yet: then all are taken to be there, and come as they are shown.
    return urls.length || last === 0 ? urls : missing;
  }

  override play(start = 0, loop = true): void {
    super.play(start, loop, this._framesMap ? this.sharedKey : '');
  }
}
