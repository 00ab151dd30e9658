import { SocialTabRenderUI } from '#layouts/social/SocialTabRenderUI';
import { emailModule } from '../EmailModule';

/** A tab with its name; the dot is on while mails wait. */
export class SocialTabRender extends SocialTabRenderUI<string> {
  override draw(): void {
    super.draw();
    this.__btn.label = this.dataSource;
    this.__tisp.visible = emailModule.emailsUnReadedOrGet.length > 0;
  }
}
