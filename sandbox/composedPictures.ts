import { ZodiacEquipStringTable as blessings } from '#game/items/lines/isZodiacEquip';
import { movingPieces } from '#modules/minikerun/beasts';
import type { Tables } from './tables/Tables';

const upTo = (last: number, from = 0): number[] => Array.from({ length: last - from + 1 }, (_, i) => from + i);

/** Lights and beams of numbered pictures: by their folder what they are called, and the number of the last one. */
const movies: readonly (readonly [folder: string, names: readonly string[], last: number])[] = [
  ['holybeastani', ['sdjin_', 'sdhong_', 'sdcai_'], 4],
  ['ringwraithsani', ['jinse_', 'hongse_', 'fense_', 'caise_'], 12],
  ['godaniMagicLink', ['lan_'], 5],
  [movingPieces.atlas, movingPieces.names, movingPieces.last],
  ['mainscreen/status', ['tsan_'], 14],
  [blessings.atlasName[1], Object.values(blessings.tigerFffecName) as string[], 16],
  [blessings.atlasName[2], Object.values(blessings.dragonFffecName) as string[], 16],
];

/**
 * Pictures whose names the game puts together as it runs, and that nobody else lists: neither layouts nor `pictures`. The version
 * record names them, and so a written world has them. What is missing here a test finds that opens everything.
 */
export function composedPictures(tables: Tables): string[] {
  const rows = <Row extends object>(name: string): Row[] => Object.values(tables.get<Row>(name) ?? {});
  return [
    // What people write.
    ...upTo(6).flatMap((row) => upTo(8).map((column) => `emotion/bq_${row}${column}.png`)),
    ...upTo(10).map((level) => `message/img_pt_${level}.png`),
    // Windows that tell of something won or lost.
    ...['victory', 'defeat', 'rise', 'prize'].map((mood) => `mood/${mood}.png`),
    // Behind the pages of events, and of offers that features keep.
    ...Object.keys(tables.get('distribute') ?? {}).map((fun) => `activity-infopanel-${fun}/ground${fun}.jpg`),
    ...rows<{ id: number; fun?: number }>('sevendaylateron').flatMap(({ id, fun }) =>
      fun ? [`activity-infopanel-${fun}/ground${Math.floor(id / 100)}.jpg`] : [],
    ),
    // Trees that grow.
    ...[0, ...upTo(8, 3)].map((size) => `putitree/img_tree_${size}.png`),
    ...upTo(1).map((ripe) => `putitree/img_fruit_${ripe}.png`),
    ...upTo(8).map((size) => `treeplantday/img_tree_${size}.png`),
    // Frames and marks by colour, kind and quadrant.
    ...rows<{ color?: number; title?: string }>('rareanimalstype').flatMap(({ color = 0, title }) => [
      `common/img_pzd_y_${color}.png`,
      ...(title ? [`kerun/${title}.png`] : []),
    ]),
    ...rows<{ tag?: number; tagnames?: string }>('magiceffecttype').flatMap(({ tag, tagnames }) => [
      ...(tag ? [`skill/img_jn_lx${tag}.png`] : []),
      ...(tagnames ? [`common/${tagnames}.png`] : []),
    ]),
    ...['bh', 'ql', 'zq', 'xw'].map((quadrant) => `commonuncompress/img_tag_${quadrant}.png`),
    ...upTo(3, 1).flatMap((kind) => [`common/img_bossInfo_${kind}.png`, `common/img_bossInfoNum_${kind}.png`, `dressuptips/icon_zb${kind}.png`]),
    ...rows<{ id: number }>('devilsoultype').map(({ id }) => `remind/img_jhmh_${id}.png`),
    'common/icon-131080-mobile.png', 'common/img_ggqp_gdt_1_thumb.png', 'common/img_djtb_02.png',
    // Light that runs over figures.
    ...rows<{ flowAlbedoTexture: string; masktexture: string }>('effectstreamer')
      .flatMap(({ flowAlbedoTexture, masktexture }) => [flowAlbedoTexture, masktexture])
      .filter(Boolean)
      .map((name) => `effect/texture/${name}.png`),
    ...movies.flatMap(([folder, names, last]) => names.flatMap((name) => upTo(last).map((frame) => `${folder}/${name}${frame}.png`))),
  ];
}
