import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { showScene } from '../showScene';
import { ButtonView } from './ButtonView';
import { MessageTips } from './MessageTips';
import { Mobile } from './Mobile';
import { MobileView } from './MobileView';

/** From the buttons in the corner to the page's edges and the frame. */
const MARGIN = 24;

/** Puts the mobile login on the page; it goes when the launcher shows its next scene. */
export function showMobileLogin(): void {
  const scene = new Sprite();
  const ground = scene.addChild(new Image());
  ground.skin = 'unpack/img_cj4_bg.jpg';
  const view = scene.addChild(new MobileView());
  const buttons = scene.addChild(new ButtonView());
  const tips = new MessageTips();
  Mobile.Inst().tips = (text) => tips.appendText(text);
  const layOut = (): void => {
    const { width, height } = stage;
    const cover = Math.max(width / 1920, height / 1080);
    ground.size(1920 * cover, 1080 * cover).pos((width - 1920 * cover) / 2, (height - 1080 * cover) / 2);
    const scale = Math.min(1, (height * 0.96) / view.height);
    for (const part of [view, tips]) part.scale = scale;
    view.pos((width - view.width * scale) / 2, (height - view.height * scale) / 2);
    // Held upright there is no room beside the login.
    buttons.scale = scale * Math.min(1, Math.max(0.5, (view.x - 2 * MARGIN) / (scale * buttons.width)));
    buttons.pos(MARGIN, MARGIN);
  };
  stage.on(Events.resize, scene, layOut);
  scene.on(Events.hidden, null, () => {
    stage.offAllCaller(scene);
    tips.destroy();
  });
  layOut();
  showScene(scene);
}
