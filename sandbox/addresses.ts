/**
 * Where the local host serves what. All addresses stand below the base address (`baseUrl`, `baseUrl2`, `baseUrl3` of the
 * launch parameters, or the page's own folder when there are none):
 *
 *   version.json  fileconfig.json          build version; atlas address -> [folder, picture names]
 *   version_v12.edat  fileconfig.edat      the same two, packed
 *   res.edat  modules.edat                 tables, packed; inside one text, res.json or modules.json: { <table>: rows by id, or `TableByColumns` }
 *   dirtyword.edat                         word list, packed; inside dirtyword.json: a list of words
 *   json/<table>.json                      one table; json/dirtyword.json the word list, json/tables.json the names of all tables
 *   <folder>/<name>.png (or .jpg)          picture of the interface, as screens name it: common/img_ggqp_suo.png
 *   atlas/<name>.atlas                     frame list; every frame is a picture of its own (`AtlasFile`)
 *   gui/<type>/<id>.png                    icon by id: item, skill, buff, monsterhead, krhead, title, maptitle, icon;
 *                                          also res/gui/<type>/<type>-<id>.png
 *   res/effect/<any>/<name>.png            soft glow for effects
 *   res/actors/<kind>/<id>.lh              figure (`engine/world/files/figureFile.ts`), as .glb the same in binary glTF; kinds as in `ActorType`:
 *                                          npc monster weapon wing mount pet ...
 *   res/actors/clips/<1 or 2>-<bearing>.lh how people move; clips/more/ what they do after the first steps
 *   res/actors/<kind>/<id>.edat            the same figure, packed: hierarchy, mesh, material and clips as files of their own
 *   res/actors/role/<1 man | 2 woman>/<look>.lh
 *   res/actors/replace/SampleScene.lh      grey figure that stands in while another loads
 *   maps/<map>/<column>_<row>.jpg          ground tile, 512 x 512; 404 outside the map
 *   maps/<map>/mask.bin                    walk grid, see `sandbox/art/maps/make`
 *   maps/<map>/small.jpg                   whole map, as large as fits into 700 x 528; sketch.jpg half as large
 *   res/sound/<name>.mp3                   effect; res/sound/music/<name>.mp3 music
 *   font/<weight>.css                      Be Vietnam Pro, weights 400 to 800
 *
 * A version may stand before the ending or after a folder's name (`common_v12.png`, `res_v12/map.json`): it is read over.
 * Services for forms and JSON are listed in `sandbox/services/services.ts`, ways to try refusals on the page `/host`.
 */
export type Asset =
  | { kind: 'picture'; path: string }
  | { kind: 'icon'; type: string; id: string }
  | { kind: 'glow'; path: string }
  | { kind: 'atlas'; name: string }
  | { kind: 'figure'; actor: string; id: string; form?: 'archive' | 'gltf' }
  | { kind: 'mapTile'; map: number; column: number; row: number }
  | { kind: 'mapMask' | 'mapSmall' | 'mapSketch'; map: number }
  | { kind: 'sound'; name: string; music: boolean }
  | { kind: 'table'; name: string }
  | { kind: 'package'; name: string }
  | { kind: 'plain'; name: 'version' | 'fileconfig' };

/** What an "atlas/name.atlas" holds: its pictures in order, by address. Sizes that nobody listed come with the picture. */
export interface AtlasFile {
  frames: Record<string, { w?: number; h?: number; states?: number; slice?: string }>;
}

const forms: readonly [RegExp, (found: string[]) => Asset][] = [
  [/^(version|fileconfig)\.json$/, ([, name]) => ({ kind: 'plain', name: name as 'version' })],
  [/^(?:res\/)?actors\/(\w+)\/([\w/-]+)\.edat$/, ([, actor, id]) => ({ kind: 'figure', actor, id, form: 'archive' })],
  [/^(?:[\w-]+\/)*([\w-]+)\.edat$/, ([, name]) => ({ kind: 'package', name })],
  [/^json\/([\w-]+)\.json$/, ([, name]) => ({ kind: 'table', name })],
  [/^atlas\/(.+)\.atlas$/, ([, name]) => ({ kind: 'atlas', name })],
  [/^(?:res\/)?gui\/(\w+)\/(?:\1-)?(\d+)\.png$/, ([, type, id]) => ({ kind: 'icon', type, id })],
  [/^maps\/(\d+)\/(\d+)_(\d+)\.(?:jpg|png)$/, ([, map, column, row]) => ({ kind: 'mapTile', map: +map, column: +column, row: +row })],
  [/^maps\/(\d+)\/mask\.bin$/, ([, map]) => ({ kind: 'mapMask', map: +map })],
  [/^maps\/(\d+)\/(small|sketch)\.(?:jpg|png)$/, ([, map, name]) => ({ kind: name === 'small' ? 'mapSmall' : 'mapSketch', map: +map })],
  [/^(?:res\/)?actors\/(\w+)\/([\w/-]+)\.(lh|glb)$/, ([, actor, id, ending]) => ({ kind: 'figure', actor, id, form: ending === 'glb' ? 'gltf' : undefined })],
  [/^(?:res\/)?sound\/(music\/)?([\w/-]+)\.mp3$/, ([, music, name]) => ({ kind: 'sound', name, music: !!music })],
  [/^res\/effects?\/(.+)\.(?:png|jpg)$/, ([, path]) => ({ kind: 'glow', path })],
  [/^(.+\.(?:png|jpg))$/, ([, path]) => ({ kind: 'picture', path })],
];

/** What an address below the base address asks for; undefined when it is none of the game's files. */
export function parseAddress(address: string): Asset | undefined {
  const path = address.replace(/_v\d+(?=\.\w+$|\/)/g, '');
  if (/(^|\/)\.\.?(\/|$)|[\0\\]/.test(path)) return undefined;
  for (const [form, read] of forms) {
    const found = form.exec(path);
    if (found) return read(found);
  }
  return undefined;
}
