/*
 * Puts a model, a resource and named effects into the 3D scene at values typed or set by sliders.
 * A slider writes its value into the text input beside it and then runs the apply step, which
 * reads only the inputs. Models come from the list of kinds, each of which creates its actor and
 * starts its loading; the window then places it next to the player. The window owns all it has
 * created and destroys it on closing, so whatever is added here must also be released in that
 * cleanup.
 */
import { EnumActor } from '#core/EnumActor';
import { Events } from '#engine/Events';
import type { Slider } from '#engine/Slider';
import type { TextInput } from '#engine/TextInput';
import type { Actor } from '#game/actors/Actor';
import { ActorType } from '#game/actors/ActorType';
import { fashiontype, monstertype, skinunreal } from '#game/actors/actorTables';
import { Effect } from '#game/actors/Effect';
import { GodAnm } from '#game/actors/GodAnm';
import { Mount } from '#game/actors/Mount';
import { NPCNormal } from '#game/actors/NPCNormal';
import { NpcMonster } from '#game/actors/NpcMonster';
import { PlayerRole } from '#game/actors/PlayerRole';
import { Wing } from '#game/actors/Wing';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { CehuaPreDialogUI } from '#layouts/staff/CehuaPreDialogUI';

/** Beside the role, so that both are seen. */
const BESIDE = 2;
/**
 * Factor on the typed scale of a resource: 2 in the input gives 1.6.
 */
const RESOURCE_SIZE = 0.8;
/**
 * The turn of a model when its direction input holds 0 or no number.
 */
const DIRECTION = 90;

/**
 * The position in the list below is the index of the choice box. What make returns is already
 * loading but not yet in the scene; loadModel places it.
 */
interface Kind {
  desc: string;
  make(id: number): Actor;
}

/** What can be looked at, in the order of the choice. */
const kinds: readonly Kind[] = [
  { desc: '罗伞表rid字段', make: (id) => loaded(new NPCNormal(), id) },
  { desc: '时装表id', make: dressed },
  { desc: '坐骑表id', make: (id) => ofSkin(new Mount(), id) },
  { desc: '神翼表id', make: (id) => ofSkin(new Wing(), id) },
  { desc: '怪物类型', make: (id) => loaded(new NpcMonster(), Number(monstertype.row(id)?.rid ?? id)) },
  { desc: '神兽表id', make: (id) => {
    const beast = new GodAnm();
    beast.reload(id);
    return beast;
  } },
];

/** A tool of the designers: any model, resource or effect beside the role. All of it goes when the window closes. */
export class CehuaPreDialog extends CehuaPreDialogUI {
  /**
   * The scene behind the window stays usable while figures are compared.
   */
  override isModal = false;
  override _isneedEffect = false;
  private model: Actor | null = null;
  private modelKind = -1;
  private resource: Resource | null = null;
  private resourcePath = '';
  private readonly loadedPaths: string[] = [];
  private readonly effects = new Map<string, Effect>();

  /**
   * The handler of the model choice is set before its index, so that the first choice also writes
   * its description. The cleanup forgets the resource path too, because otherwise the same path
   * would count as loaded after reopening. The list of loaded paths is kept.
   */
  protected override onEnable(): void {
    super.onEnable();
    this.callLater(this.standAside);
    for (const [slider, input, apply] of [
      [this.__modelScaleValue, this.__ModalScale, this.applyModel], [this.__modelRYvalue, this.__modalDir, this.applyModel],
      [this.__resScaleValue, this.__resscale, this.applyResource], [this.__resRYvalue, this.__resrotationY, this.applyResource],
      [this.__effscaleValue, this.__effectscale, this.loadEffect],
      [this.__effRxvalue, this.__effectrotatex, this.loadEffect],
      [this.__effRyvalue, this.__effectrotatey, this.loadEffect],
      [this.__effRzValue, this.__effectrotatez, this.loadEffect],
      [this.__effecposXvalue, this.__effectX, this.loadEffect],
      [this.__effecposYvalue, this.__effectY, this.loadEffect],
    ] as const) this.joinSlider(slider, input, apply);
    this.onClick(this.__loadModel, this.loadModel);
    this.onClick(this.__resLoad, this.loadResource);
    this.onClick(this.__loadeffect, this.loadEffect);
    this.__modaltype.selectHandler = (kind: number) => { this.__desc.text = kinds[kind].desc; };
    this.__modaltype.selectedIndex = 0;
    this.__resSelect.selectHandler = (index: number) => { this.__res.text = this.loadedPaths[index]; };
    this.whileShown(() => {
      this.removeModel();
      this.resource?.destroy();
      this.resource = null;
      this.resourcePath = '';
      for (const effect of this.effects.values()) effect.destroy();
      this.effects.clear();
    });
  }

  /** The role stays in view. */
  private standAside(): void {
    // A third of the way down, but never past the lower edge: with a screen of 900 and a window of
    // 700 it is 200, not 300.
    this.pos(50, Math.min(Game.scaleHeight / 3, Game.scaleHeight - this.height));
  }

  /**
   * The input starts with the slider's value, so the apply steps find a number before anything is
   * typed. The steps are passed as bare methods, which is why they are called with this.
   */
  private joinSlider(slider: Slider, input: TextInput, apply: () => void): void {
    input.text = slider.value;
    this.hear(slider, Events.change, () => {
      input.text = slider.value;
      apply.call(this);
    });
  }

  /**
   * The old model goes first, since removing it sets modelKind back to -1 and would otherwise wipe
   * the new kind. With nothing chosen the index is raised from -1 to 0, the first kind.
   */
  private loadModel(): void {
    const id = Number(this.__modelID.text);
    if (!this.__modelID.text) return;
    const kind = Math.max(0, this.__modaltype.selectedIndex);
    if (kind !== this.modelKind) {
      this.removeModel();
      this.model = kinds[kind].make(id);
      this.modelKind = kind;
      standBeside(this.model);
    }
    this.applyModel();
  }

  /**
   * An empty input leaves the model as it is; 0 or text that is no number gives scale 1 and the
   * default direction.
   */
  private applyModel(): void {
    if (!this.model) return;
    if (this.__ModalScale.text) this.model.scale = valueOf(this.__ModalScale) || 1;
    if (this.__modalDir.text) this.model.rotationY = valueOf(this.__modalDir) || DIRECTION;
  }

  /**
   * With the kind at -1 no index of the choice matches, so the next load builds a model again.
   */
  private removeModel(): void {
    this.model?.destroy();
    this.model = null;
    this.modelKind = -1;
  }

  /**
   * An unchanged path is not loaded again, only scaled and turned. A ticked box puts the mesh into
   * screen3D instead of beside the role. Each path enters the list once, and its place there is
   * the index by which the selection finds it.
   */
  private loadResource(): void {
    const path = this.__res.text;
    if (!path) return;
    if (path !== this.resourcePath) {
      this.resource?.destroy();
      this.resourcePath = path;
      const resource = (this.resource = new Resource(path));
      if (this.__cbx.selected) Common.screen3D.addChild3D(resource.mesh);
      else standBeside(resource);
      if (!this.loadedPaths.includes(path)) this.loadedPaths.push(path);
      this.__resSelect.labels = this.loadedPaths.join(',');
    }
    this.applyResource();
  }

  /**
   * Scale and turn are taken separately, and a value of 0 leaves that one untouched.
   */
  private applyResource(): void {
    const [scale, turn] = [valueOf(this.__resscale), valueOf(this.__resrotationY)];
    if (scale && this.resource) this.resource.scale = RESOURCE_SIZE * scale;
    if (turn && this.resource) this.resource.rotationY = turn;
  }

  /**
   * There is one effect for each name, and different names stand together. A repeated name
   * destroys the old effect and builds a new one, which also happens at each move of an effect
   * slider. It is first placed beside the role; a column and row that are both nonzero then
   * override that place.
   */
  private loadEffect(): void {
    const name = this.__effectID.text;
    if (!name) return;
    this.effects.get(name)?.destroy();
    const effect = new Effect();
    effect.reload(name);
    this.effects.set(name, effect);
    standBeside(effect);
    const [column, row] = [valueOf(this.__effectX), valueOf(this.__effectY)];
    if (column && row) effect.position = nodePoint(column, row);
    effect.scale = valueOf(this.__effectscale) || 1;
    effect.rotation = { x: valueOf(this.__effectrotatex), y: valueOf(this.__effectrotatey), z: valueOf(this.__effectrotatez) };
  }
}

/** Whatever lies at a path such as "actors/mount/512.lh": the folder tells what it is. A bare name is an effect's. */
class Resource extends Effect {
  /**
   * Must be set before reload, because resourceType depends on it.
   */
  private readonly folder: string;

  /**
   * For "res/actors/mount/999.lh" the reversed parts give the file "999.lh" and the folder
   * "mount"; without its ending, "999" is loaded.
   */
  constructor(path: string) {
    super();
    const [file, folder = ActorType.TYPE_EFFECT] = path.split('/').reverse();
    this.folder = folder;
    this.reload(file.replace(/\.\w+$/, ''));
  }

  /**
   * A folder that has no type of its own counts as an effect.
   */
  override get resourceType(): number { return ActorType.getType(this.folder) || EnumActor.TYPE_EFFECT; }
}

/**
 * Empty or unreadable text becomes 0, which the callers take as not given.
 */
const valueOf = (input: TextInput): number => Number(input.text) || 0;

/**
 * A role at x 10, z 5 puts the actor at 12, 0, 7; without a role it stands at 2, 0, 2.
 */
function standBeside(actor: Actor): void {
  const { x = 0, z = 0 } = Logics.storyLogic.player?.position ?? {};
  actor.position = { x: x + BESIDE, y: 0, z: z + BESIDE };
  Common.scene3D.addChild(actor.mesh);
}

/**
 * The id has to be in place before load is called.
 */
function loaded<A extends Actor>(actor: A, resource: number): A {
  actor.resourceId = resource;
  actor.load();
  return actor;
}

/**
 * Skin 12 with rid3d 512 loads 512; a skin without a row is itself taken as the resource.
 */
function ofSkin<A extends Mount | Wing>(actor: A, skin: number): A {
  actor.reload(skinunreal.row(skin)?.rid3d ?? skin, null, skin);
  return actor;
}

/** The player's own figure in a fashion. */
function dressed(id: number): PlayerRole {
  // The player's look is copied first and the fashion laid over it, so an unknown id shows him as
  // he is.
  const figure = new PlayerRole();
  const { player } = Logics.storyLogic;
  if (player) figure.copyLook(player);
  const row = fashiontype.row(id);
  if (row) {
    figure.changeClothes(row.rid3d ?? 0);
    figure.changeBodyEffect(id);
  }
  return loaded(figure, Number(figure.resourceId));
}
