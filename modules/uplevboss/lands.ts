import { MapIdConst as M } from '#game/map/MapIdConst';

/** The holy lands in the order in which they open. */
export const LANDS = [
  /** `code`: how the bosses' rows call it. `scroll` opens its boxes. `material` raises what falls there. */
  { code: 1, name: 'Thánh Địa Kỵ', firstMap: M.RIDE_SHENGDI_START, scroll: 950_000_001, material: 950_000_100 },
  { code: 2, name: 'Thánh Địa Binh', firstMap: M.WEAPON_SHENGDI_START, scroll: 950_000_002, material: 950_000_300 },
  { code: 4, name: 'Thánh Địa Giáp', firstMap: M.FASHION_SHENGDI_START, scroll: 950_000_004, material: 950_000_700 },
  { code: 3, name: 'Thánh Địa Dực', firstMap: M.WING_SHENGDI_START, scroll: 950_000_003, material: 950_000_500 },
] as const;

/** Each is open for two days. */
const DAYS = 2;

/** The land that is open on a day of the server's life, from 1; 0 before its first. */
export const landOn = (serverDay: number): number => (serverDay > 0 ? Math.floor(((serverDay - 1) % (DAYS * LANDS.length)) / DAYS) + 1 : 0);
/** In how many midnights it closes. */
export const nightsLeft = (serverDay: number): number => DAYS - ((serverDay - 1) % DAYS);

/** The land of a boss, by his row's number, and his layer there. */
export const landOf = (number = 0): number => LANDS.findIndex(({ code }) => code === Math.floor(number / 10_000)) + 1;
export const layerOf = (number = 0): number => Math.floor((number % 10_000) / 100);

/** Days of the server's life from which the higher layers are open. */
const opensOn: Readonly<Record<number, number | undefined>> = { 4: 17, 5: 49, 6: 129 };
export const opensOnDay = (layer: number): number => opensOn[layer] ?? 1;
