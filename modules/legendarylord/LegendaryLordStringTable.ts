export const LegendaryLordStringTable = {
  asleep: 'Lãnh Chúa chưa trở lại',
  unknown: 'Chưa có tin của Lãnh Chúa, hãy thử lại sau',
  guild: 'Hãy gia nhập một Tiên Minh trước',
  killer: 'Diệt: %1',
} as const;
