/** The letters in which the game speaks. */
export const LETTERS = 'U+20-7E,U+A0,U+B7,U+C0-C3,U+C8-CA,U+CC-CD,U+D2-D5,U+D7,U+D9-DA,U+DD,U+E0-E3,U+E8-EA,U+EC-ED,U+F2-F5,U+F9-FA,U+FD,'
  + 'U+102-103,U+110-111,U+128-129,U+168-169,U+1A0-1A1,U+1AF-1B0,U+300-301,U+303,U+309,U+323,U+1EA0-1EF9,'
  + 'U+2013-2014,U+2018-2019,U+201C-201D,U+2022,U+2026,U+20AB,U+2212';

/** What other languages write with letters of ours: whoever needs one fetches the font's own file. */
export const OTHER_LETTERS =
  'U+A1-B6,U+B8-BF,U+C4-C7,U+CB,U+CE-D1,U+D6,U+D8,U+DB-DC,U+DE-DF,U+E4-E7,U+EB,U+EE-F1,U+F6-F8,U+FB-FC,U+FE-FF,U+2000-2012,U+2015-2017,U+201A-201B,U+201E-2021,U+2023-2025,U+2027-206F,U+20AC,U+2122,U+2191-2193,U+2213-2215';
