import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { interfaceScale, page } from '../lander';
import { showScene } from '../showScene';
import { ButtonView } from './ButtonView';
import { MessageTips } from './MessageTips';
import { Mobile } from './Mobile';
import { MobileView } from './MobileView';

/** Puts the mobile login on the page; it goes when the launcher shows its next scene. */
export function showMobileLogin(): void {
  const scene = new Sprite();
  const view = scene.addChild(new MobileView());
  const buttons = scene.addChild(new ButtonView());
  const tips = new MessageTips();
  Mobile.Inst().tips = (text) => tips.appendText(text);
  const layOut = (): void => {
    const scale = interfaceScale() * 1.2;
    view.scale = scale;
    view.pos((stage.width - view.width * scale) / 2, (stage.height - view.height * scale) / 2);
    buttons.pos(20, 20);
  };
  stage.on(Events.resize, scene, layOut);
  scene.on(Events.hidden, null, () => stage.offAllCaller(scene));
  layOut();
  showScene(scene);
  page.hiddenLoadGif?.();
}
