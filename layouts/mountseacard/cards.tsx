/*
 * Lays out a handbook of cards: the cell for one card, and the view that lists such cells at the
 * left with the details of one card at the right. The list finds its cell through the string
 * mountseacard.MountcardRender, so the export's name and that string must change together. Cell
 * and view both use member names such as __bg, __imghead and __name, but each belongs to its own
 * root.
 */
import { Attrs, Dot, PlacePanel } from '#layout/parts';

/**
 * Drawing and list grid share this size, so they cannot drift apart. Three columns and two gaps of
 * 8 take 3 * 202 + 16 = 622 of the list's 630 pixels; a cell of 205 would already need 631.
 */
const CELL = [202, 236] as const;
const [WIDTH] = CELL;

/** A card of the handbook. */
export const MountcardRender = (
  <cell size={CELL}>
    <image skin="panel" size={CELL} />
    <image name="selectBox" skin="chosenSlot" x={-4} y={-4} size={[CELL[0] + 8, CELL[1] + 8]} mark />
    <image var="__bg" skin="quality5" x={35} y={12} size={[132, 132]} />
    <image var="__imghead" skin="mountcardhead/1.png" x={45} y={22} size={[112, 112]} />
    <text var="__starclip" kind="value" text="18" x={45} y={110} width={110} align="right" stroke={2} strokeColor="#14100a" />
    <image var="__imggray" skin="veil" x={35} y={12} size={[132, 132]} alpha={0.6} mark />
    <text var="__name" kind="value" x={4} y={150} width={WIDTH - 8} align="center" />
    <text var="__clipfight" kind="price" x={4} y={174} width={WIDTH - 8} align="center" />
    <text var="__labLifeUp" text="Chưa kích hoạt" color="#a6deff" fontSize={15} alpha={0.7} x={4} y={180} width={WIDTH - 8} align="center" mark />
    <row gap={0} x={0} width={WIDTH} justify="center" y={200}><clip var="__star1..5" skin="" clipY={2} size={[24, 24]} /></row>
    <text var="__imgmax" kind="good" text="Max Sao" x={4} y={202} width={WIDTH - 8} align="center" mark />
    <Dot name="__btnwarn2" x={WIDTH - 22} y={2} />
  </cell>
);

/**
 * The right column is centred on x 830, the middle of its panel (672 + 316 / 2); picture, frame
 * and name must move together. __imgmax reaches down to y 488, over the top of the button that
 * starts at 474, and comes later, so it is drawn above it.
 */
export const MountSeaCardView = (
  <view size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[656, 563]} />
    <list var="__fabaolist" x={24} y={18} size={[624, 50]} cell={[112, 44]} shows="common.PageTabRender" columns={5} gap={6} scroll="hidden" />
    <list var="__listcard" x={22} y={76} size={[630, 486]} cell={CELL} shows="mountseacard.MountcardRender" columns={3} gap={8} scroll />
    <PlacePanel name="beastGrove" x={672} y={8} size={[316, 563]} isDark />
    <text var="__powerWords" kind="heading" text="Lực chiến" x={688} y={30} />
    <digits var="__clipfight" value="" x={776} y={18} size={[200, 46]} />
    <image var="__bg" skin="quality5" x={770} y={72} size={[120, 120]} />
    <image var="__imghead" skin="mountcardhead/1.png" x={780} y={82} size={[100, 100]} />
    <text var="__name" kind="name" x={684} y={202} width={292} align="center" />
    <Attrs values="__labAtk __labDef __labLife" gains="__labAtkUp __labDefUp __labLifeUp" names={['Công', 'Thủ', 'HP']} x={684} y={236} width={292} />
    <cost var="__item" x={760} y={366} />
    <check var="__checkBox" x={686} y={408} />
    <text var="__labCheck" kind="note" x={726} y={404} size={[250, 44]} valign="middle" wordWrap />
    <button var="__btnautosj" label="Tăng Sao" look="gold" dot="__btnwarn" pale size={[200, 54]} x={730} y={474} />
    <image var="__imgmax" skin="common/img_tip_top.png" words="Đã đạt cấp cao nhất" x={700} y={440} size={[260, 48]} mark />
  </view>
);
