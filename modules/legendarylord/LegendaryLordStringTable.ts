export const LegendaryLordStringTable = {
  asleep: 'Lãnh Chúa chưa trở lại',
  unknown: 'Chưa có tin của Lãnh Chúa, hãy thử lại sau',
  guild: 'Hãy gia nhập một Tiên Minh trước',
  life: 'Máu %1%',
  killer: 'Diệt: %1',
  hours: '8:00 mở lại',
} as const;
