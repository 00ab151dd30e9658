import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { OpenactTableRender1UI } from '#layouts/activity/OpenactTableRender1UI';

const USUAL_SKIN = 'common/btn_czhl_yqd.png';
const skins: Readonly<Record<number, string | undefined>> = {
  [GameFunNumber.TREEPLANTDAY]: 'common/btn_ggan_hdyq_g.png', [GameFunNumber.CSMYACT]: 'common/btn_ggan_hdyq_g.png', [GameFunNumber.SHANHAIZHIYUE]: 'common/btn_ggan_hdyq_b.png',
};

/** An activity's tab with its name. */
export class OpenactTableRender1 extends OpenactTableRender1UI<CommonActivityMainData> {
  private endHearing: (() => void) | undefined;

  override draw(): void {
    super.draw();
    const record = this.dataSource;
    this.endHearing?.();
    this.endHearing = this.hear(record, 'commonMaindataChanged', () => this.refresh());
    this.__btn1.skin = skins[record.fun] ?? USUAL_SKIN;
    this.__btn1.label = record.name;
    this.__imgwarning.visible = record.canGainCount > 0;
    this.__imgtag.visible = record.stamp !== '';
    if (record.stamp) this.__imgtag.skin = `common/${record.stamp}`;
  }
}
