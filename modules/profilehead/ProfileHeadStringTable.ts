/**
 * Texts of the look pages; `%1` and `%2` are places for values, while the last `%` of `more` is
 * printed.
 */
export const ProfileHeadStringTable = {
  more: '%1: %2%',
  raise: 'Tăng Cấp',
  inactive: '(Chưa k.hoạt)',
  level: '  (Lv%1)',
  sample: 'Trăng lên rồi, đi thôi!',
} as const;
