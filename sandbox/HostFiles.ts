import { createHash } from 'node:crypto';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { strToU8 } from 'fflate';
import { firstAtlases } from '#core/firstAtlases';
import { TILE_PIXELS } from '#engine/world/units';
import { parseAddress, type Asset, type AtlasFile } from './addresses';
import { archive } from './art/archive';
import { stateOf, type Art } from './art/Art';
import { type ItemFacts, itemLooks, valueLooks } from './art/look/items/itemLooks';
import type { ItemLook } from './art/look/items/paintItem';
import { mix } from './art/look/mix';
import type { Portrait } from './art/look/portraits';
import type { MapFacts } from './art/maps/makeMap';
import { byColumns } from './byColumns';
import { json, text, type Answer } from './http/exchange';
import { composedPictures } from './composedPictures';
import { coins, figureOf, headIcons, iconOf } from './icons';
import { groundOf, grounds } from './maps';
import { mapSketch } from './mapSketch';
import { pack } from './pack';
import { type PictureRecipe, pictures as shared } from './pictures';
import type { Feature } from './server/Feature';
import { type HallRow, hallPictures } from './tables/dailyactivities';
import type { FunctionRow } from './tables/distribute';
import type { Tables } from './tables/Tables';
import { dirtyWords } from './tables/dirtyWords';
import { figurePiece, groundPiece, groundTile } from './worldArt';

const iconTypes = ['item', 'skill', 'buff', 'monsterhead', 'krhead', 'title', 'maptitle', 'icon'];

/** Figures are painted at least so large: the same head stands in a row and over a whole page. */
const FIGURE_PIXELS = 128;

const types: Record<string, string> = { png: 'image/png', jpg: 'image/jpeg', mp3: 'audio/mpeg', glb: 'model/gltf-binary' };

/** The game's files: pictures, figures, maps, sounds, tables and packages, by their addresses. */
export class HostFiles {
  private listed: Record<string, PictureRecipe> = {};
  private listedAtMs = -1;
  private known?: string;
  private current = '';
  /** Those of the current version. */
  private readonly packages = new Map<string, Promise<Answer>>();
  private readonly pictures: Readonly<Record<string, PictureRecipe>>;
  private readonly icons: NonNullable<Feature['icons']>;
  /** By the items' types; chosen when the first icon is asked for. */
  private looks?: ReadonlyMap<number, ItemLook>;

  constructor(
    private readonly root: string,
    private readonly art: Art,
    private readonly tables: Tables,
    private readonly maps: readonly MapFacts[],
    features: readonly Pick<Feature, 'pictures' | 'icons'>[],
  ) {
    this.pictures = Object.assign({}, shared, hallPictures(tables.get<HallRow>('dailyactivities') ?? {}), ...features.map(({ pictures }) => pictures));
    this.icons = Object.assign({}, ...features.map(({ icons }) => icons));
  }

  /** Of all programs and tables that files are made from; worked out when somebody asks for files. */
  private get programs(): string {
    // The game drops empty texts from rows as it first reads them: they tell nothing of their age.
    return (this.known ??=
      stateOf(join(this.root, 'sandbox')) + JSON.stringify(this.tables.names().map((name) => this.tables.get(name))).replace(/,"\w+":""/g, ''));
  }

  /** Stands in the addresses of all files. Whenever one of them may have changed, all get new addresses. */
  get version(): string {
    this.list();
    return this.current;
  }

  /** The file at an address; undefined when the address is none of the game's. */
  async answer(path: string): Promise<Answer | undefined> {
    const asset = parseAddress(path);
    if (!asset) return undefined;
    const answer = await this.find(asset);
    return answer ? { ...answer, lasting: path.includes(`_v${this.version}`) } : text(`There is no ${path}.`, 404);
  }

  private async find(asset: Asset): Promise<Answer | undefined> {
    switch (asset.kind) {
      case 'plain': return json(asset.name === 'version' ? { version: this.version } : this.atlasMap());
      case 'table': return this.table(asset.name);
      case 'package': return this.package(asset.name);
      case 'atlas': return json(this.atlas(asset.name));
      case 'picture': return this.picture(asset.path);
      case 'icon': return this.icon(asset.type, asset.id);
      case 'glow': return bytes('png', await this.art.get('pictures', `glow/${flat(asset.path)}.png`, { what: 'glow', path: asset.path }));
      case 'figure': {
        const { file, packed } = await figurePiece(this.art, asset);
        const answer = bytes({ gltf: 'glb', archive: 'edat' }[asset.form!] ?? 'lh', file);
        return answer && { ...answer, packed };
      }
      case 'mapTile': return this.isOffMap(asset) ? undefined : bytes('jpg', await groundTile(this.art, groundOf(asset.map), asset.column, asset.row));
      case 'mapSmall': return bytes('jpg', await this.ground(asset.map, 'small.jpg', { what: 'small' }));
      case 'mapSketch': {
        const small = await this.ground(asset.map, 'small.jpg', { what: 'small' });
        return small && bytes('jpg', await mapSketch(small));
      }
      case 'mapMask': return bytes('bin', await this.ground(asset.map, 'mask.bin', { what: 'mask' }));
      case 'sound':
        return bytes('mp3', await this.art.get('sounds', `${asset.music ? 'music/' : ''}${flat(asset.name)}.mp3`, { name: asset.name, music: asset.music }));
    }
  }

  private ground(map: number, name: string, order: object): Promise<Buffer | undefined> {
    return groundPiece(this.art, groundOf(map), name, order);
  }

  /** A painter would need seconds to find out. */
  private isOffMap({ map, column, row }: { map: number; column: number; row: number }): boolean {
    const facts = this.maps.find(({ id }) => id === groundOf(map));
    return facts !== undefined && (column * TILE_PIXELS >= facts.width || row * TILE_PIXELS >= facts.height);
  }

  private async icon(type: string, id: string): Promise<Answer | undefined> {
    const coin = type === 'miniitem' && coins[id];
    if (coin) return bytes('png', await this.art.get('pictures', `gui/${type}/${id}.png`, { what: 'picture', path: '', piece: coin }));
    const actor = headIcons[type];
    if (actor) return this.portrait(`gui/${type}/${id}`, FIGURE_PIXELS, `${actor}/${id}`, type === 'monsterhead' ? 'medal' : 'head');
    const look =
      (type === 'item' || type === 'miniitem') &&
      (valueLooks[id] ?? (this.looks ??= itemLooks(Object.values(this.tables.get<ItemFacts>('itemtype') ?? {}))).get(Number(id)));
    // The tables choose the look: a changed one gets a picture of its own.
    if (look) return bytes('png', await this.art.get('pictures', `gui/${type}/${id}-${mix(JSON.stringify(look))}.png`, { what: 'icon', type, id, look }));
    // So do changed words.
    const words = this.tables.iconText(type, id);
    const name = words ? `${id}-${mix(words)}` : id;
    return bytes('png', await this.art.get('pictures', `gui/${type}/${name}.png`, { what: 'icon', type, id, text: words, ...this.iconOf(type, id) }));
  }

  /** Kept by its name and by whom it shows. */
  private async portrait(name: string, size: number, whose: string, shows: Portrait): Promise<Answer | undefined> {
    const figure = figureOf(whose);
    return bytes(
      'png',
      await this.art.get('pictures', `${name}-${Object.values(figure).join('-')}-${shows}${size}.png`, { what: 'figure', size, figure, shows }),
    );
  }

  private async picture(path: string): Promise<Answer | undefined> {
    const { slice: _, ...facts } = this.facts(path);
    const whose = facts.head ?? facts.figure ?? facts.shade;
    if (whose)
      return this.portrait(path.replace(/\.\w+$/, ''), Math.max(FIGURE_PIXELS, facts.w ?? 0), whose, facts.head ? 'head' : facts.figure ? 'whole' : 'shade');
    const kept = `${path.replace(/\.\w+$/, '')}-${Object.values(facts).join('-').replace(/[^\p{L}\p{N}-]/gu, '')}${path.slice(path.lastIndexOf('.'))}`;
    return bytes(path.slice(path.lastIndexOf('.') + 1), await this.art.get('pictures', kept, { what: 'picture', path, ...facts }));
  }

  /** Functions say themselves what their icon shows. */
  private iconOf(type: string, id: string): PictureRecipe {
    const row = type === 'icon' ? this.tables.get<FunctionRow>('distribute')?.[Number(id)] : undefined;
    const [emblem, tone] = this.icons[`${type}/${id}`] ?? [row?.emblem, row?.tone];
    return emblem ? { emblem, tone } : iconOf(type, id);
  }

  private facts(path: string): PictureRecipe {
    const [, functionId, mobile] = /^(?:activityicon(?:small)?|common)\/icon-(\d+)(-mobile)?\./.exec(path) ?? [];
    const text = functionId && this.tables.get<FunctionRow>('distribute')?.[Number(functionId)]?.name;
    const event = /^activity-infopanel-(\d+)\//.exec(path)?.[1];
    // Layouts know the sizes best.
    return {
      ...(event && this.iconOf('icon', event)),
      ...(text && { text, ...this.iconOf('icon', functionId) }),
      ...(mobile && { states: 1 }),
      ...this.pictures[path],
      ...this.list()[path],
    };
  }

  /** The layouts' pictures; read again whenever the layouts were compiled anew. */
  private list(): Record<string, PictureRecipe> {
    const file = join(this.root, 'layouts/.made/pictures.json');
    const changedMs = existsSync(file) ? statSync(file).mtimeMs : 0;
    if (changedMs !== this.listedAtMs) {
      this.listedAtMs = changedMs;
      this.listed = changedMs ? readList(file) : {};
      const state = createHash('sha1').update(this.programs).update(JSON.stringify(this.listed)).digest();
      this.current = String(state.readUIntBE(0, 5));
      this.packages.clear();
    }
    return this.listed;
  }

  /** Every folder of pictures is an atlas of its name; big single pictures ("unpack/", "res/") are in none. */
  private folders(): Map<string, string[]> {
    const folders = new Map<string, string[]>();
    for (const path of new Set([...Object.keys(this.list()), ...Object.keys(this.pictures)])) {
      const end = path.lastIndexOf('/');
      const folder = path.slice(0, end);
      if (!folder || /^(unpack|res)(\/|$)/.test(folder)) continue;
      const names = folders.get(folder);
      if (names) names.push(path.slice(end + 1));
      else folders.set(folder, [path.slice(end + 1)]);
    }
    return folders;
  }

  /** The version record of a publisher: every file that is listed somewhere has a version in its name. */
  versions(): Record<string, string> {
    const packages = ['fileconfig.edat', 'res.edat', 'modules.edat', 'dirtyword.edat'];
    const atlases = [...Object.keys(this.atlasMap()), ...firstAtlases.map((name) => `atlas/${name}`)];
    // Of what is too much to be listed the folders have a version.
    const maps = new Set([...Object.keys(grounds), ...Object.keys(this.tables.get('map') ?? {})]);
    const folders = [
      'res/actors',
      'res/sound',
      'res/effect',
      'res/effects',
      'res/gui',
      ...iconTypes.map((type) => `gui/${type}`),
      ...[...maps].map((map) => `maps/${map}`),
    ];
    const { version } = this;
    const listed = [
      ...packages,
      ...atlases,
      ...Object.keys(this.list()),
      ...Object.keys(this.pictures),
      ...composedPictures(this.tables),
      ...folders.map((folder) => `${folder}.edat`),
    ];
    return { version, ...Object.fromEntries(listed.map((path) => [path, version])) };
  }

  private atlasMap(): Record<string, [folder: string, names: string[]]> {
    return Object.fromEntries([...this.folders()].map(([folder, names]) => [`atlas/${folder}.atlas`, [`${folder}/`, names]]));
  }

  private atlas(folder: string): AtlasFile {
    const frames: AtlasFile['frames'] = {};
    for (const name of this.folders().get(folder) ?? []) {
      const { w, h, states, slice } = this.facts(`${folder}/${name}`);
      frames[`${folder}/${name}`] = { w, h, states, slice };
    }
    return { frames };
  }

  private table(name: string): Answer | undefined {
    if (name === 'dirtyword') return json(dirtyWords);
    if (name === 'tables') return json(this.tables.names());
    const rows = this.tables.get(name);
    return rows && json(rows);
  }

  /** A package's text is packed on its way and not in it: so it is a third smaller. */
  private package(name: string): Promise<Answer> | undefined {
    this.list();
    const kept = this.packages.get(name);
    if (kept) return kept;
    const contents: Record<string, () => unknown> = {
      version: () => this.versions(),
      fileconfig: () => this.atlasMap(),
      dirtyword: () => dirtyWords,
      res: () => byColumns(this.tables.all('res')),
      modules: () => byColumns(this.tables.all('modules')),
    };
    const content = contents[name];
    if (!content) return undefined;
    const body = archive({ [`${name}.json`]: strToU8(JSON.stringify(content())) }, 0);
    const answer = pack(body, this.art.quality).then((packed) => ({ type: 'application/zip', body, packed }));
    this.packages.set(name, answer);
    return answer;
  }
}

function readList(file: string): Record<string, PictureRecipe> {
  try {
    return JSON.parse(readFileSync(file, 'utf8')) as Record<string, PictureRecipe>;
  } catch (error) {
    throw new Error(`${file} cannot be read: ${(error as Error).message}. Run "npm run layouts".`);
  }
}

const flat = (path: string): string => path.replace(/\//g, '_');

function bytes(ending: string, body: Buffer | undefined): Answer | undefined {
  // Pictures keep the names that screens give them, whatever their format.
  const isWebp = body?.toString('latin1', 8, 12) === 'WEBP';
  return body && { type: isWebp ? 'image/webp' : (types[ending] ?? 'application/octet-stream'), body };
}
