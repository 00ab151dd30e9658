/** Pictures that differ by a number only. For features that are added: those here name their own. */
export const GuiThemeTextureName = {
  ITEM_ICON_RENDER_BACKGROUND: 'img_ggqp_icondd',
  COMMON_TOOL: 'toolicon/%1.png',
  COMMON_ACTIVITY: 'activityicon/%1.png',
  COMMON_TOOL_SMALL: 'tooliconsmall/%1.png',
  COMMON_ACTIVITY_SMALL: 'activityiconsmall/%1.png',
  COMMON_TOOL_ICON: 'toolicon/icon-%1.png',
  COMMON_ACTIVITY_ICON: 'activityicon/icon-%1.png',
  COMMON_TOOL_GRAYICON: 'toolicon/icon-gray-%1.png',
  COMMON_ACTIVITY_GRAYICON: 'activityicon/icon-gray-%1.png',
  HINTMINI_IMG_STRING: 'hintmini/btn_zjm_%1.png',
  REMINDIMG_CONTENT: 'remind/remindimage-%1.png',
  VIPIMG_CONTENT: 'vipdialog/viprender-%1.png',
  VIPDESCIMG_CONTENT: 'vipdialog/charge-fightsoul-%1.png',
  SINGLECROSSBATTLE_RANK: 'singlecrossbattlerank/img_kfjj_ph%1.png',
  SINGLECROSSBATTLE_DAILY: 'singlecrossbattledaily/img_kfjj_bapxiang%1.png',
} as const;
