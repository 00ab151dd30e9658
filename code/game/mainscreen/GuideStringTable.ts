/** What the newbie guide says beside its arrow. */
export const GuideStringTable = {
  STRINGS: { 4: 'Nhấn vào đây' } as Readonly<Record<number, string>>,
};
