/**
 * Holds the pack page's texts and picture path; `%1` is filled in.
 */
export const OpStartActBuyDirectStringTable = {
  buyFor: '%1K Xu Mua Ngay',
  picture: 'opstartactbuydirect/%1.png',
  buyEarlierFirst: 'Cần mua cái trước',
} as const;
