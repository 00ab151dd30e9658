import { listOf } from '#engine/counts';
import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import type { KnownGear } from '#game/items/gearOf';
import { Logics } from '#game/Logics';
import { type Figure, ownRole, Showcase } from '#game/looks/Showcase';
import { roleFigure } from '#game/ui/rank/RankView';
import type { SceneName } from '#game/ui/scenery';

/** Shows the piece of a place in a window's scene, one at a time. */
export interface PieceFigure {
  show(position: number, gear: KnownGear): void;
  clear(): void;
}
/** For pages with pictures or words of their own in the middle. */
export class Nobody implements PieceFigure {
  show(): void {}
  clear(): void {}
}
/** `middle`: of the places round it, in the page's pixels. */
export type PieceFigureClass = new (scene: UIScene3D, middle: number) => PieceFigure;

/** Where the pieces of one page of places lie. Its layout has the first page's `scene`. */
export interface Stage {
  scene: SceneName;
  /** Corners of its cells, in the page's pixels; else they lie as the layout puts them. */
  cells?: readonly (readonly [x: number, y: number])[];
  /** Where its figure stands, if not in the middle. */
  x?: number;
  /** Plays round the figure. */
  effect?: string;
}

/** Who stands on a page of gear, and where. */
export interface StageLooks {
  /** What stands in the player's place: the piece of the chosen one. Its layout has `select`. */
  figure?: PieceFigureClass;
  /** A monster's figure that stands there, whoever's gear it is; `page`: another one, or nobody, for each page of places (`stand`). */
  stands?: Figure | 'page';
  /** Where it has its feet. */
  feet?: number;
  /** What each page of places looks like. */
  stages?: readonly Stage[];
  /** The effect that plays round the player's figure. */
  backdrop?: string;
  /** The middle of such effects and their size, where something lies below the figure. */
  round?: { y: number; size: number };
}

/** The middle of a player's figure, and where a monster has its feet. */
export const FIGURE = { x: 302, y: 316, floor: 470, size: 1.1 };

/** Who stands in the middle of a page of gear, the place behind him, and what plays round him. */
export class GearStage {
  private piece: PieceFigure | undefined;
  /** One for all pages of places, or one for each. */
  private figures: readonly Showcase[] = [];
  private shown: Showcase | undefined;
  /** Whose gear it is, where it is not the player's. */
  who: Figure | undefined;
  private middle = FIGURE.x;
  private playing: { name: string; effect: Effect } | undefined;

  constructor(private readonly scene: UIScene3D | undefined, private readonly looks: StageLooks, private readonly pages: number) {}

  /** Another player, the `owner` of the gear, stands there as soon as he is known (`meet`). */
  open(owner?: number): void {
    const { scene, looks: { figure: Piece, stands, feet = FIGURE.floor, stages, backdrop } } = this;
    if (!scene) return;
    if (Piece) {
      this.piece = new Piece(scene, FIGURE.x);
      return;
    }
    if (stands === 'page') {
      this.figures = listOf(this.pages, (page) => new Showcase(scene, stages?.[page].x ?? FIGURE.x, feet, FIGURE.size));
      return;
    }
    const figure = new Showcase(scene, FIGURE.x, stands ? feet : FIGURE.y, FIGURE.size);
    this.figures = [figure];
    if (stands || owner === undefined) figure.show(stands ?? ownRole);
    else this.meet(owner);
    this.playRound(backdrop);
  }

  close(): void {
    this.piece?.clear();
    for (const figure of this.figures) figure.clear();
    this.piece = this.shown = undefined;
    this.figures = [];
    this.playRound();
  }

  meet(owner: number): void {
    const info = Logics.profileLogic.otherPlayerBaseInfo[owner];
    if (info && !this.looks.stands) this.figures[0]?.show(roleFigure(info));
  }

  showPiece(position: number, gear: KnownGear): void {
    this.piece?.show(position, gear);
  }

  /** Puts a figure on a page of places, or takes it away. */
  stand(page: number, who?: Figure): void {
    const figure = this.figures[page];
    if (this.shown !== figure) this.shown?.keep(undefined);
    this.shown = figure;
    this.who = who;
    figure?.keep(who);
  }

  /** The whole place moves with its figure, behind the same window. */
  turnTo(page: number, picture: Image, cells: readonly Sprite[]): void {
    const stage = this.looks.stages?.[page];
    if (!stage) return;
    const { scene, cells: corners, effect, x = FIGURE.x } = stage;
    const { x: from, ...room } = picture.clipRect!;
    const moved = x - this.middle;
    picture.skin = `scene/${scene}.jpg`;
    picture.x += moved;
    picture.clipRect = { x: from - moved, ...room };
    this.middle = x;
    if (effect) this.playRound(effect);
    corners?.forEach(([left, top], i) => cells[i].pos(left, top));
  }

  /** Plays an effect round the figure in place of the one before; without a name none. */
  playRound(name = ''): void {
    const { playing, scene } = this;
    if (playing?.name === name || !scene) return;
    playing?.effect.destroy();
    this.playing = undefined;
    if (!name) return;
    const effect = new Effect();
    effect.reload(name);
    const { y, size } = this.looks.round ?? { y: FIGURE.y, size: 1 };
    const at = scene.unprojectXZFromScreen(this.middle, y);
    effect.scale = size;
    effect.position = { x: at.x, y: at.y, z: 0 };
    scene.addChild3D(effect.mesh);
    this.playing = { name, effect };
  }
}
