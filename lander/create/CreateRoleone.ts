import { EventManager } from '#core/EventManager';
import { WebParam } from '#core/WebParam';
import { assign } from '#engine/assign';
import { REG } from '#engine/ClassRegistry';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { CreateRoleoneUI } from '#layouts/rolecreat/CreateRoleoneUI';
import { interfaceScale } from '../lander';
import { LanderEvent } from '../LanderEvent';
import { FigureStage } from '../showcase/FigureStage';
import { CreatRoleLogic } from './CreatRoleLogic';
import { CreatRoleName, CreatRoleNameone } from './CreatRoleName';
import { CreatRoleSelect, CreatRoleSelectOne } from './CreatRoleSelect';

/** Phones show the page at a third of its size: what is pressed and read there has to be larger. */
const PHONE_PARTS = 1.45;

/** The page on which a new player chooses a figure and a name. */
export class CreateRoleone extends CreateRoleoneUI {
  /** 1 the male figure, 2 the female one. */
  sex = Math.random() < 0.5 ? 1 : 2;
  private readonly figures = new FigureStage();

  protected override onAwake(): void {
    super.onAwake();
    CreatRoleLogic.Inst().isInCreating = true;
    // The game loads before the same picture: nothing jumps, and nothing more is fetched.
    WebParam.Inst().loaderBgImage ||= this.bg.skin;
    const { width, height } = this.stagePlace;
    this.stagePlace.addChild(this.figures).updateViewport(width, height);
    this.selectPlace.addChild(this.figureView(this.sex));
    // Whoever cannot play here is given no role by the countdown either.
    if (!this.figures.isBlind) this.namePlace.addChild(this.nameView());
    if (stage.onMobile) this.enlarge();
    EventManager.Inst().listen(LanderEvent.CREATROLE_SELECTED, this, this.choose);
    this.choose(this.sex);
    stage.on(Events.resize, this, this.onResize);
    this.onResize();
  }

  protected figureView(selected: number): Sprite {
    return assign(new CreatRoleSelectOne(), { selected });
  }

  protected nameView(): Sprite {
    return assign(new CreatRoleNameone(), { owner: this });
  }

  private choose(sex: number): void {
    this.sex = sex;
    this.figures.show(sex);
  }

  private enlarge(): void {
    const { titlePlace, selectPlace, namePlace, stagePlace } = this;
    titlePlace.scale = selectPlace.scale = namePlace.scale = PHONE_PARTS;
    titlePlace.y = 60;
    selectPlace.y = 330;
    // Its field stays below the figure.
    namePlace.pos(960 - 270 * PHONE_PARTS, 1070 - namePlace.height * PHONE_PARTS);
    stagePlace.y = 0;
  }

  /** The picture fills the page; what is on it keeps its shape in the middle. */
  private onResize(): void {
    const scale = interfaceScale();
    this.scale = scale;
    this.pos((stage.width - this.width * scale) / 2, (stage.height - this.height * scale) / 2);
    if (stage.onMobile) this.titlePlace.x = this.selectPlace.x = 70 - this.x / scale;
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

/** The older creation page: the same road with its own figure and name views. */
export class CreatRole extends CreateRoleone {
  protected override figureView(selected: number): Sprite {
    return assign(new CreatRoleSelect(), { selected });
  }

  protected override nameView(): Sprite {
    return assign(new CreatRoleName(), { owner: this });
  }
}

REG('lander.CreateRoleone', CreateRoleone);
REG('lander.CreatRole', CreatRole);
