/** Texts around purchases and reminders. */
export const RemindStringTable: { readonly STRING: Readonly<Record<number, string>> } = {
  STRING: {
    4: 'Đã đạt giới hạn mua',
    5: 'Đã đạt số lượng tối đa',
    /** Purchases that are left, colour. */
    7: "Còn <span style='color:%2'>%1</span> lượt",
  },
};
