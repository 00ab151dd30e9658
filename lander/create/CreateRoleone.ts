import { EventManager } from '#core/EventManager';
import { REG } from '#engine/ClassRegistry';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { CreateRoleoneUI } from '#layouts/rolecreat/CreateRoleoneUI';
import { interfaceScale } from '../lander';
import { LanderEvent } from '../LanderEvent';
import { FigureStage } from '../showcase/FigureStage';
import { CreatRoleLogic } from './CreatRoleLogic';
import { CreatRoleNameone } from './CreatRoleName';
import { CreatRoleSelectOne } from './CreatRoleSelect';

/** The page on which a new player chooses a figure and a name. */
export class CreateRoleone extends CreateRoleoneUI {
  /** 1 the male figure, 2 the female one. */
  sex = Math.random() < 0.5 ? 1 : 2;
  private readonly figures = new FigureStage();

  protected override onAwake(): void {
    super.onAwake();
    CreatRoleLogic.Inst().isInCreating = true;
    const { width, height } = this.stagePlace;
    this.stagePlace.addChild(this.figures).updateViewport(width, height);
    const select = new CreatRoleSelectOne();
    select.selected = this.sex;
    this.selectPlace.addChild(select);
    const naming = new CreatRoleNameone();
    naming.owner = this;
    this.namePlace.addChild(naming);
    EventManager.Inst().listen(LanderEvent.CREATROLE_SELECTED, this, this.choose);
    this.choose(this.sex);
    stage.on(Events.resize, this, this.onResize);
    this.onResize();
  }

  private choose(sex: number): void {
    this.sex = sex;
    this.figures.show(sex);
  }

  /** The picture fills the page; what is on it keeps its shape in the middle. */
  private onResize(): void {
    const scale = interfaceScale();
    this.scale = scale;
    this.pos((stage.width - this.width * scale) / 2, (stage.height - this.height * scale) / 2);
    const cover = Math.max(stage.width / this.width, stage.height / this.height) / scale;
    this.bg.scale = cover;
    this.bg.pos((this.width - this.width * cover) / 2, (this.height - this.height * cover) / 2);
  }

  protected override onDestroy(): void {
    CreatRoleLogic.Inst().isInCreating = false;
    EventManager.Inst().cancel(LanderEvent.CREATROLE_SELECTED, this);
    stage.offAllCaller(this);
    super.onDestroy();
  }
}

REG('lander.CreateRoleone', CreateRoleone);
