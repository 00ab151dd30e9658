/** What a skill adds, in numbers: "Công +800, HP +8.000". */
export const gainWords = (gains: { atk?: number; def?: number; life?: number }): string =>
  (
    [
      ['atk', 'Công'],
      ['def', 'Thủ'],
      ['life', 'HP'],
    ] as const
  )
    .flatMap(([key, name]) => (gains[key] ? `${name} +${gains[key].toLocaleString('vi-VN')}` : []))
    .join(', ');
