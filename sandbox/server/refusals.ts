/** What several features tell a player who cannot have something. */
export const packIsFull = 'Ba lô không đủ chỗ';
export const notWorn = 'Hãy mặc trang bị trước';
export const noUse = 'Không thể sử dụng vật phẩm này';
