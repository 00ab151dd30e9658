export const OpStartActBuyDirectStringTable = { strs: ['%1K Xu Mua Ngay', 'opstartactbuydirect/%1.png', 'Cần mua cái trước'] } as const;
