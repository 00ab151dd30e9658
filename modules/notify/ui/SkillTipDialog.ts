import { SkillTipDialogUI } from '#layouts/notify/SkillTipDialogUI';

interface SkillTip {
  /** Picture of the atlas "common". */
  titleSkin: string;
  desTitle: string;
  desc: string;
  needStr: string;
  btnGray: boolean;
  btnLab: string;
  okHandler(): void;
}

/** What a skill does and needs. Its button leaves the closing to whoever opened it. */
export class SkillTipDialog extends SkillTipDialogUI<SkillTip | undefined> {
  protected override onEnable(): void {
    super.onEnable();
    const { data } = this;
    if (!data) return;
    this.__imgTitle.skin = data.titleSkin && `common/${data.titleSkin}.png`;
    this.__txtTitle.text = data.desTitle;
    this.__divDesc.innerHTML = data.desc;
    this.__divNeed.innerHTML = data.needStr;
    this._btn.label = data.btnLab;
    this._btn.disabled = data.btnGray;
    this.onClick(this._btn, () => data.okHandler());
  }
}
