/*
 * Lays out the rebirth page, its shop row, the star sky, the window that announces a rebirth and
 * the making page. On the main page twelve gear places stand in two columns round an empty middle,
 * where the sky belongs; the right side shows level, attributes, cost and the button for the next
 * star, with the shop list below. The button and the text for all stars lit stand at the same
 * spot, so only one of them should be visible at a time.
 */
import { Attrs, MakingPage, ResultDialog, SceneIn } from '#layout/parts';

/**
 * Both the view and its background take this side, so the sky stays square. Stars and lines get no
 * position here and must be placed at run time; ten stars in a chain need nine lines. A line is 4
 * high with its pivot at 2, so it turns about the middle of its thickness.
 */
const SIDE = 400;
/**
 * The left panel ends at 8 + 602 = 610, so a gap of 8 remains before this edge. What stands at the
 * right counts from here.
 */
const RIGHT = 618;
/**
 * Shared by the right panel, the shop list and `ReincarnationBuyRender`, so a row fills the list
 * exactly; 618 + 370 = 988 leaves 8 free at the right. Three rows of 66 and two gaps of 3 need 204
 * of the list's 206.
 */
const WIDTH = 370;
/** Six places on either side of the sky. */
const places = Array.from({ length: 12 }, (_, i) => ({ n: i + 1, x: i < 6 ? 20 : 534, y: 72 + 72 * (i % 6) }));

/** The stars of the player's rebirth, its gear round them, and what the next one takes. The sky comes as a screen of its own. */
export const ReincarnationView = (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[602, 563]} />
    <SceneIn name="frostLake" feet={[309, 470]} room={[11, 11, 596, 557]} alpha={0.25} />
    <text var="__powerWords" kind="heading" text="Lực chiến" x={103} y={29} />
    <digits var="__fontFight" value="" x={199} y={16} size={[220, 50]} />
    {places.map(({ n, x, y }) => <item var={`__item${n}`} x={x} y={y} />)}
    <skill var="__skill" x={20} y={506} />
    <text var="__skillNeed" kind="note" x={94} y={506} size={[190, 64]} valign="middle" wordWrap />
    <image var="__imgGm" skin="reincarnation/img_js_gmzs4.png" x={296} y={512} size={[130, 26]} />
    <button var="__btnGm" label="Nạp Nhanh" size={[130, 30]} labelSize={16} x={296} y={538} />
    <button var="__btnUpEquip" look="gold" label="Chế Tạo" dot="__btnUpEquipDot" pale x={444} y={516} size={[154, 48]} />

    <image skin="panel" x={RIGHT} y={8} size={[WIDTH, 350]} />
    <digits var="__level" value="0" x={RIGHT + 70} y={16} size={[90, 44]} />
    <text text="Chuyển" kind="title" x={RIGHT + 170} y={24} />
    <Attrs values="__labAtk __labDef __labLife" gains="__labAtkUp __labDefUp __labLifeUp" arrows="__imgUp1..3" x={RIGHT + 10} y={66} width={WIDTH - 20} />
    <text var="__txtMore" x={RIGHT + 24} y={174} size={[WIDTH - 48, 92]} wordWrap />
    <cost var="__imgItem1" x={RIGHT + 24} y={274} size={[170, 24]} />
    <cost var="__imgItem" x={RIGHT + 204} y={274} size={[150, 24]} />
    <button var="__btnUp" look="gold" label="Thắp Sao" dot="__bubble1" pale x={RIGHT + 95} y={302} size={[180, 48]} />
    <text var="__imgMax" kind="title" text="Đã thắp hết sao trời" x={RIGHT + 10} y={306} width={WIDTH - 20} align="center" mark />
    <list var="__list" x={RIGHT} y={366} size={[WIDTH, 206]} cell={[WIDTH, 66]} columns={1} rows={3} gap={3} shows="reincarnationui.ReincarnationBuyRender" />
  </view>
);

/** A pellet of cultivation on sale. */
export const ReincarnationBuyRender = (
  <cell size={[WIDTH, 66]}>
    <image skin="row" size={[WIDTH, 66]} />
    <item var="__item" x={8} y={5} size={[56, 56]} />
    <text var="__gain" x={74} y={9} width={180} fontSize={15} />
    <text var="__limit" x={74} y={34} width={180} fontSize={15} />
    <cost var="__price" x={258} y={5} size={[104, 24]} />
    <button var="__btn" look="jade" label="Mua" dot="__dot" x={256} y={29} size={[104, 32]} labelSize={16} />
  </cell>
);

/** Ten stars and what joins them. */
export const ReincarnationStarView = (
  <view size={[SIDE, SIDE]}>
    <image var="__imgbg" size={[SIDE, SIDE]} />
    {Array.from({ length: 9 }, (_, i) => <image var={`__line${i + 1}`} skin="reincarnation/img_zs_xian.png" pivotY={2} size={[40, 4]} mark />)}
    {Array.from({ length: 10 }, (_, i) => <image var={`__img${i + 1}`} skin="reincarnation/img_zs_xing1.png" size={[36, 36]} />)}
  </view>
);

/** The player is reborn. */
export const ReincarnationTipsDialog = (
  <ResultDialog mood="rise" size={[460, 330]} words="Chuyển Sinh" ok="__btnok" time="__labeltime" autoDestroyAtClosed>
    <text var="__fontFight" kind="title" fontSize={40} x={20} y={74} width={420} align="center" stroke={3} strokeColor="#3a1606" />
    <skill var="__skill" x={110} y={146} />
    <text var="__skillNeed" x={190} y={146} size={[220, 64]} valign="middle" wordWrap />
  </ResultDialog>
);

export const ReincarnationSynthesisView = <MakingPage scene="cliff" />;
