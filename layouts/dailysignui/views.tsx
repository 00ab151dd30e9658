/*
 * The month as a scrolling calendar, with the button to sign above it, and a tip for gifts. Two
 * rows of 185 and a gap of 10 fill the list's 380 exactly; further days are scrolled to.
 */
import { OVER_SCENE, Scene, Stamp, Tip } from '#layout/parts';

/** The month's gifts. */
export const DailySignView = (
  <view size={[996, 579]}>
    <Scene name="meadow" size={[996, 579]} />
    <image skin="panel" x={12} y={12} size={[972, 96]} alpha={OVER_SCENE} />
    <text var="__labDays" kind="title" x={34} y={24} width={340} />
    <text var="__labFree" kind="dim" x={34} y={64} width={260} />
    <text var="__labCard" kind="dim" x={300} y={64} width={380} mouseEnabled />
    <button var="__btnTips" label="?" look="quiet" size={[40, 40]} x={700} y={40} />
    <button var="__btnSign" look="gold" label="Điểm Danh" dot="__tisp" x={762} y={30} size={[190, 58]} />
    <Stamp name="__imgOver" x={797} y={31} />
    <list var="__list" x={46} y={146} size={[914, 380]} cell={[140, 185]} shows="dailysignui.DailySignRender" columns={6} gap={10} scroll />
  </view>
);

/**
 * A tip with nothing but gifts in it: Tip is handed no name, picture or text, only the list's
 * name.
 */
export const DailySignTips = <Tip size={[300, 110]} items="__listaward" />;
