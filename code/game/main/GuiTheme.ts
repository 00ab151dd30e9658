/*
 * Turns a picture's name and an optional atlas name into an address, and looks pictures up by that
 * address. It also hands out the lists of files to load early or later. Asking for either atlas
 * list has a side effect: its names are marked in the shared Common.lockAtlas before the list is
 * returned.
 */
import { FileTag } from '#core/FileTag';
import { firstAtlases } from '#core/firstAtlases';
import type { Picture } from '#engine/Picture';
import { pictures } from '#engine/pictures';
import { Common } from '#game/Common';

const HIDE_LOAD = [
  'profile.atlas', 'package/pack.atlas', 'package/storage.atlas', 'waiguans.atlas', 'forgebless1.atlas', 'fabaoui.atlas',
  'hunhanghx.atlas', 'kerun.atlas', 'dragonring.atlas', 'compose.atlas', 'promotetarget.atlas', 'gmprivilege.atlas',
  'quanminzanzhu.atlas', 'specialpacks.atlas', 'fengshenroad.atlas', 'giveskillbook.atlas', 'realmbreak.atlas',
  'bangredpack.atlas', 'bossflyup.atlas', 'ybredpacket.atlas', 'ybredpacketpop.atlas',
] as const;

const HIDE_LOAD_BIG = [
  'unpack/img_sj_bg1.jpg', 'unpack/img_dz_vlqhbg.jpg', 'unpack/img_bb_bg.png', 'unpack/img_hc_bg1.png', 'unpack/img_dhgt_bg.jpg',
  'unpack/img_sjns_bg.png', 'unpack/img_sjns_bg2.png', 'unpack/img_ybhb_bg.png', 'unpack/img_bossfs_bg.png', 'unpack/img_tcjhtz_bg.png',
] as const;

/** Names of the interface's pictures and atlases, and which of them stay in memory. */
export class GuiTheme {
  /** Atlases that must be there when the game is entered. */
  getProloadAtlas(): readonly string[] {
    return lock(firstAtlases);
  }

  /** Atlases that come quietly afterwards. */
  getHideLoadAtlas(): readonly string[] {
    return lock(HIDE_LOAD);
  }

  getHideLoadBigImg(): readonly string[] {
    // Unlike the two atlas lists, this one marks nothing in Common.lockAtlas: its entries are
    // single pictures.
    return HIDE_LOAD_BIG;
  }

  /** A picture that is known already, or nothing. */
  getTexture(name: string, atlas?: string): Picture | null {
    return known(this.getTextureUrl(name, atlas));
  }

  getTextureJpg(name: string, atlas?: string): Picture | null {
    return known(`${atlas || 'common'}/${name}.${FileTag.jpg}`);
  }

  getTextureUrl(name: string, atlas?: string): string {
    // An empty atlas name counts as missing too, so ('a', '') and ('a') both give an address under
    // common/.
    return `${atlas || 'common'}/${name}.${FileTag.png}`;
  }

  getAtlasUrl(atlas?: string): string {
    return `atlas/${atlas || 'common'}.${FileTag.atlas}`;
  }
}

function lock(names: readonly string[]): readonly string[] {
  // The key carries the folder, as in atlas/profile.atlas, just as getAtlasUrl puts it in front;
  // marking a name twice changes nothing.
  for (const name of names) Common.lockAtlas[`atlas/${name}`] = 1;
  return names;
}

function known(url: string): Picture | null {
  const picture = pictures.get(url);
  // An entry that has no size yet counts as unknown, so callers must handle null.
  return picture.hasSize ? picture : null;
}
