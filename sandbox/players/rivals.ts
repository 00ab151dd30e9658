import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';
import { freshRole } from './freshRole';
import type { SavedPlayer } from './PlayerFile';

const families = ['Lục', 'Tiêu', 'Bạch', 'Hàn', 'Mộ', 'Liễu', 'Tạ', 'Ôn', 'Nhạc', 'Đường'];
/** Who comes from another server, and from which. */
const guests = { Cố: 3, Phong: 7 };
const given = ['Vân Phi', 'Thanh Dao', 'Tử Hàn', 'Nguyệt Ảnh', 'Trường Ca', 'Tuyết Kiến'];
const firstId = 9001;
/** The server that a player belongs to stands in his id. */
export const IDS_PER_SERVER = 1e8;
/** Guests have everybody's strength, from this level to about 1,600. */
const firstGuest = 25;

/** Players whom a server makes up, as they begin. What becomes of them is saved like that of others. */
export const freshRivals = (own: number): SavedPlayer[] =>
  [...families.map((family) => [family, 1] as const), ...Object.entries(guests)].flatMap(([family, server], i) =>
    given.map((name, j): SavedPlayer => {
      const n = i * given.length + j;
      // Those of this server fill its rankings of the first weeks: spread over the levels, each a little apart from the next.
      const level = server === 1 ? 12 + ((n * 37) % 60) * 3 : Math.round(firstGuest * 1.46 ** (n - families.length * given.length));
      return {
        id: IDS_PER_SERVER * (server === 1 ? own : server) + firstId + n,
        account: '',
        server,
        name: `${server === 1 ? '' : `S${server}.`}${family} ${name}`,
        sex: 1 + (j % 2),
        createdMs: 0,
        map: 0,
        column: 0,
        row: 0,
        payments: [],
        attributes: {
          ...freshRole,
          [Key.ATTRIB_LEV]: level,
          [Key.ATTRIB_EMONEY]: level * (400 + ((n * 53) % 90)),
          [Key.ATTRIB_JUNGONG]: level * ((n * 29) % 70),
        },
        features: {},
      };
    }),
  );
