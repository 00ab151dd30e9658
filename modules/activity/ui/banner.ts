import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { functionRules } from '#game/activity/activityRules';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { showInstead } from '#game/ui/showInstead';
import { toldTimeLeft } from '#game/activity/timeLeft';

/** Some pictures need their left side: the words then stand further to the right. */
const RIGHT_X = 160;
const WORDS = { short: 36, long: 70 };
/** How far the player is stands behind the time, or in its place. */
const INFO_X = { besideTime: 410, alone: 28 };
/** Room for the time: beside how far the player is, and alone, where long words take one line. */
const TIME = { beside: 380, alone: 600 };
/** What its plate needs around it. */
const PLATE = 60;
/** So high may a picture of its name be. */
const TITLE = 36;

interface Banner {
  data: CommonActivityMainData;
  __imgbg: { skin: string };
  __boxWords: Sprite;
  __boxTime: Sprite;
  __txtname: Sprite & { text: string };
  __imgTitle: Image;
  __txtdesc: { text: string; height: number };
  __txtinfo: Sprite & { text: string };
  __txtTime: { text: string; width: number; contextWidth: number };
  __imgTime: Sprite;
  __boxLevel?: Sprite;
}

/** What all banners show of an activity. */
export function fillBanner(banner: Banner): void {
  const { data, __imgbg, __boxWords, __txtname, __txtdesc, __txtinfo } = banner;
  __imgbg.skin = `activity-infopanel-${data.fun}/activities-info-panel-bg${data.pictureId}.png`;
  __boxWords.x = data.layerdesc === 'r' ? RIGHT_X : 0;
  __txtname.text = data.name;
  showInstead(banner.__imgTitle, data.content.skins?.(data).title ?? functionRules[data.fun]?.titlePicture, __txtname, TITLE, 0);
  __txtdesc.text = data.desc;
  __txtinfo.text = data.getInfoString();
  showTimeLeft(banner);
  // Long rules take the place of the time where nothing stands there.
  __txtdesc.height = banner.__boxTime.visible || __txtinfo.text ? WORDS.short : WORDS.long;
}

/** The time that the activity still runs; nothing once it has ended, or where its time is not told. */
export function showTimeLeft({ data, __boxTime, __txtTime, __imgTime, __txtinfo, __boxLevel }: Banner): void {
  __txtTime.text = toldTimeLeft(data);
  __txtTime.width = (__txtinfo.text || __boxLevel?.visible ? TIME.beside : TIME.alone) - PLATE;
  __imgTime.width = Math.max(TIME.beside, __txtTime.contextWidth + PLATE);
  __boxTime.visible = __txtTime.text !== '';
  const right = __txtinfo.x + __txtinfo.width;
  __txtinfo.x = __boxTime.visible ? INFO_X.besideTime : INFO_X.alone;
  __txtinfo.width = right - __txtinfo.x;
}
