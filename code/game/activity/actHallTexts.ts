/** How pictures of the day's events are called, behind which the event's own part of the name stands. */
export const ActHallConst = {
  iconPrefix: 'icon_acthall_', ATLAS_PRENAME: 'icon_acthallenter_', ATLAS_TITLENAME: 'title_acthall_',
  /** Minutes before it opens from which on an event's time is always up to date, and how many updates share one before. */
  ICON_FRESH_OUT: 10, ICON_FRESH_OUT_ONCE: 30,
} as const;

export const ActHallStringTable = {
  overToday: 'Hôm nay đã kết thúc',
  endsIn: 'Còn %1 giờ %2 phút',
  opensInHours: 'Mở sau %2 giờ %3 phút',
  opensInDays: 'Mở sau %1 ngày %2 giờ',
} as const;
