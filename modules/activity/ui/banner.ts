import { assign } from '#engine/assign';
import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { functionRules } from '#game/activity/activityRules';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { ifThere, showInstead } from '#game/ui/showInstead';
import { toldTimeLeft } from '#game/activity/timeLeft';

/** Some pictures need their left side: the words then stand further to the right. */
const RIGHT_X = 160;
const WORDS = { y: 10, line: 30, short: 56, long: 104 };
/** How far the player is stands behind the time, or in its place; what is too long for that stands above it. */
const INFO = { beside: { x: 410, y: 71, height: 44 }, alone: { x: 28, y: 71, height: 44 }, above: { x: 28, y: 42, height: 28 } };
/** So many letters have room beside each other: of how far he is, and before the time. */
const LETTERS = { info: 24, time: 10 };
/** Room for the time: beside how far the player is, and alone, where long words take one line. */
const TIME = { beside: 380, alone: 600 };
/** What its plate needs around it. */
const PLATE = 60;
/** Room for the picture of its name, where a publisher has one. */
const TITLE = 32;

interface Banner {
  data: CommonActivityMainData;
  __imgbg: { skin: string };
  __boxWords: Sprite;
  __boxTime: Sprite;
  __boxTitle: Sprite;
  __imgTitle: Image;
  __txtdesc: { text: string; y: number; height: number };
  __txtinfo: Sprite & { text: string };
  __txtTime: { text: string; width: number; contextWidth: number };
  __imgTime: Sprite;
  __boxLevel?: Sprite;
}

/** What all banners show of an activity. */
export function fillBanner(banner: Banner): void {
  const { data, __imgbg, __boxWords, __boxTitle, __imgTitle, __txtdesc, __txtinfo } = banner;
  __imgbg.skin = `activity-infopanel-${data.fun}/activities-info-panel-bg${data.pictureId}.png`;
  __boxWords.x = data.layerdesc === 'r' ? RIGHT_X : 0;
  const title = ifThere(data.content.skins?.(data).title ?? functionRules[data.fun]?.titlePicture);
  showInstead(__imgTitle, title, __boxTitle, __boxTitle.height, 0);
  __txtdesc.text = data.desc || data.name;
  __txtinfo.text = data.getInfoString();
  showTimeLeft(banner);
  // Long rules take the place of the time where nothing stands there.
  const above = title ? TITLE : 0;
  const room = __txtinfo.y === INFO.above.y ? WORDS.line : banner.__boxTime.visible || __txtinfo.text ? WORDS.short : WORDS.long;
  assign(__txtdesc, { y: WORDS.y + above, height: Math.max(WORDS.line, room - above) });
}

/** The time that the activity still runs; nothing once it has ended, or where its time is not told. */
export function showTimeLeft({ data, __boxTime, __txtTime, __imgTime, __txtinfo, __boxLevel }: Banner): void {
  __txtTime.text = toldTimeLeft(data);
  const isLong = __txtinfo.text.length > LETTERS.info || __txtTime.text.search(/\d/) > LETTERS.time;
  const place = !__txtTime.text ? INFO.alone : __txtinfo.text && isLong ? INFO.above : INFO.beside;
  __txtTime.width = (place === INFO.beside && (__txtinfo.text || __boxLevel?.visible) ? TIME.beside : TIME.alone) - PLATE;
  __imgTime.width = Math.max(TIME.beside, __txtTime.contextWidth + PLATE);
  __boxTime.visible = __txtTime.text !== '';
  const right = __txtinfo.x + __txtinfo.width;
  assign(__txtinfo, { ...place, width: right - place.x });
}
