/** What marks an icon of the main screen, and the pictures of its corner marks. */
export const NotifyBubbleType = {
  None: 0,
  /** Something waits: a red dot. */
  Notice: 1,
  /** New, until the player has opened it once. */
  Juan: 2,
  /** Followed by the tag's word. */
  Tag: 'img_tag_',
  Cross: 'img_tag_kf',
} as const;
