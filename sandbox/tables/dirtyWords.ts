/** Words that names and chat may not hold. */
export const dirtyWords = ['admin', 'gamemaster', 'quản trị viên', 'địt', 'đụ', 'lồn', 'cặc', 'đéo', 'ngu ngốc', 'khốn nạn', 'chó chết'];
