/** Texts of the mobile login. */
export const MobileStringTable = {
  /** Shown in the empty account field. */
  input: 'Nhập tài khoản',
  /** 1 empty account, 2 wrong character, 3 too long. */
  inputError: {
    1: 'Vui lòng nhập tài khoản',
    2: 'Tài khoản chỉ gồm chữ cái không dấu và chữ số',
    3: 'Tài khoản dài tối đa 12 ký tự',
  },
  exit: 'Đổi tài khoản',
  delete: 'Xóa tài khoản',
  enter: 'Vui lòng chọn máy chủ',
  /** Titles of the server tabs. */
  server: ['Máy chủ gần đây', 'Máy chủ mới', 'Tất cả máy chủ'],
  /** The tabs themselves. */
  tabs: ['Gần đây', 'Mới', 'Tất cả'],
  /** Log texts: 1 registration, 2 login, 3 server history and version, 4 server list. */
  Error: {
    1: 'registering the application failed',
    2: 'the mobile login failed',
    3: 'the server history or version could not be read',
    4: 'the server list could not be read',
  },
  /** The player's side of those. */
  failed: 'Không kết nối được máy chủ, xin thử lại',
} as const;
