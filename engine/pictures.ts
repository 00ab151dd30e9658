import { Picture, type PictureFacts } from './Picture';

/** All pictures that were ever named, by short address. They hold facts, not pixels. */
class Pictures {
  private readonly known = new Map<string, Picture>();
  /** Fetches a picture whose size nobody listed. The loader fills it in; without a page it stays 0 x 0. */
  fetch: ((picture: Picture) => void) | null = null;

  /** Turns a short address into the one to fetch. The loader fills it in. */
  format: (url: string) => string = (url) => url;

  addressOf(picture: Picture): string {
    return (picture.address ||= this.format(picture.url));
  }

  get(url: string): Picture {
    let picture = this.known.get(url);
    if (!picture) this.known.set(url, (picture = new Picture(url)));
    return picture;
  }

  /** Takes a list of sizes over, as the layout compiler and the atlases give it. */
  know(list: Readonly<Record<string, PictureFacts>>): void {
    for (const url in list) this.get(url).know(list[url]);
  }
}

export const pictures = new Pictures();
