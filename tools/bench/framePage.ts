import { AnimationMixer, OrthographicCamera, Scene, WebGLRenderer, type AnimationClip, type Group } from 'three';
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js';
import { clone } from 'three/addons/utils/SkeletonUtils.js';
import { EventManager } from '#core/EventManager';
import { LoadManager } from '#core/LoadManager';
import { TimerManager } from '#core/TimerManager';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { COS, SIN, UNIT } from '#engine/world/units';
import { ActorManager } from '#game/actors/ActorManager';
import { GameWorld } from '#game/actors/GameWorld';
import { AssetLoad } from '#game/cache/AssetLoad';
import { CacheManager } from '#game/cache/CacheManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { drawNothing } from '../drawNothing';
import { quickest } from './quickest';

// Runs on a page of its own: the same walking figures, once as actors of the game and once by the renderer alone.

const COUNT = 100;
const WIDTH = 640;
const HEIGHT = 360;
/** So many map units fit into the small view. */
const ZOOM = 0.34;
const FRAME_MS = 16;

/** No page shows it. */
const canvas = (): HTMLCanvasElement => document.createElement('canvas');

const place = (i: number): [x: number, y: number] => [22 + (i % 14) * 1.25, 16 + Math.floor(i / 14) * 1.25];

/** Pages may stop their own. */
const clock = performance.now.bind(performance);

/** The game: 100 roles on their way, with names and life bars. Answers what one frame does. */
export async function openGame(): Promise<() => void> {
  drawNothing();
  Common.timMgr = TimerManager.Inst();
  Common.evtMgr = EventManager.Inst();
  Common.ldrMgr = LoadManager.Inst();
  Object.assign(Logics, quietLogics);
  Game.assetLoad = new AssetLoad();
  stage.size(WIDTH, HEIGHT);
  const world = GameWorld.open();
  world.drawOn(canvas());
  Common.cacheMgr = new CacheManager();
  Common.actorManager = new ActorManager();
  Common.GLOBAL_CAMERA_SCALE = ZOOM;
  world.mapCamera.zoom = ZOOM;
  world.mapCamera.synchCamera(world.mapCamera.unprojectXZFromMap(30, 20));
  const roles = Array.from({ length: COUNT }, (_, i) => {
    const role = Common.actorManager.requestPlayerRole(1 + (i % 2), 1);
    role.id = 1000 + i;
    role.maxLife = 100;
    role.life = 40 + (i % 50);
    role.castShadow = true;
    role.load();
    const [x, y] = place(i);
    role.position = world.mapCamera.unprojectXZFromMap(x, y);
    world.scene3D.addChild(role.mesh);
    role.actor2dName!.actorName = `Người chơi ${i}`;
    role.showRed();
    return role;
  });
  while (roles.some((role) => !role.isReadyOk)) {
    frames.step(FRAME_MS);
    await new Promise((done) => setTimeout(done, 10));
  }
  // So slow that they are on their way for the whole run.
  roles.forEach((role, i) => {
    role.runSpeed = 0.2;
    role.runTo(place(i)[0] + 60, place(i)[1]);
  });
  for (let i = 0; i < 10; i++) frames.step(FRAME_MS);
  if (world.overlay.drawn < COUNT * 2) throw new Error(`only ${world.overlay.drawn} names and bars are drawn`);
  return () => frames.step(FRAME_MS);
}

const no = (): boolean => false;

/** What actors ask of logics that are not part of the measure. */
const quietLogics = {
  storyLogic: { player: null, iscannotKerun: no, iscannotMoShen: no, iscannotDemonSoul: no, iscannotBloosKR: no, changeAllCallerPos: no, hidePets: no },
  statusLogic: { hasStatus: no },
  commonLogic: { rid3dInfo: {}, factionid: 0 },
  changeBodyLogic: { hasyuanshenBuff: () => -1, dress: () => undefined },
  progressLogic: { afterFirstSteps: (run: () => void) => run() },
  mapLogic: { isinCampWarfareMap: no, isinDunmereMap: no, isAbilitiesBossMap: no, isInshanhai: no, frontflag: 0 },
  messageLogic: { platform: 0 },
  targetLogic: { boss: null },
};

/** The renderer alone, with the same figures doing the same. */
async function openBare(): Promise<() => void> {
  const renderer = new WebGLRenderer({ canvas: canvas(), antialias: true });
  renderer.setSize(WIDTH, HEIGHT, false);
  const scene = new Scene();
  const half = WIDTH / 2 / UNIT / ZOOM;
  const camera = new OrthographicCamera(-half, half, (half * HEIGHT) / WIDTH, (-half * HEIGHT) / WIDTH, -100, 200);
  camera.position.set(30, 60 * SIN, 20 / SIN + 60 * COS);
  camera.lookAt(30, 0, 20 / SIN);
  const loader = new GLTFLoader();
  const models = await Promise.all([1, 2].map((sex) => loader.loadAsync(`/res/actors/role/${sex}/1.glb`)));
  const mixers: AnimationMixer[] = [];
  const figures: Group[] = [];
  for (let i = 0; i < COUNT; i++) {
    const { scene: body, animations } = models[i % 2];
    const figure = clone(body) as Group;
    const [x, y] = place(i);
    figure.position.set(x, 0, y / SIN);
    figure.rotation.y = Math.PI / 2;
    scene.add(figure);
    const mixer = new AnimationMixer(figure);
    mixer.clipAction(animations.find((clip: AnimationClip) => clip.name === 'run')!).play();
    mixers.push(mixer);
    figures.push(figure);
  }
  return () => {
    for (const mixer of mixers) mixer.update(FRAME_MS / 1000);
    for (const figure of figures) figure.position.x += (0.2 * FRAME_MS) / 1000;
    renderer.render(scene, camera);
  };
}

/** Frames in a row: some of what the game does comes in every second or fourth one, and memory is swept now and then. */
const ROW = 12;

/** Milliseconds of script in a frame, for the game and for the renderer alone, measured in turns. */
export async function measure(rounds: number): Promise<{ game: number; bare: number }> {
  const runs = { game: await openGame(), bare: await openBare() };
  const times: { game: number[]; bare: number[] } = { game: [], bare: [] };
  for (let round = 0; round < rounds; round++) {
    for (const name of ['game', 'bare'] as const) times[name].push(timeOf(ROW, runs[name]));
    await new Promise((done) => setTimeout(done));
  }
  return { game: quickest(times.game), bare: quickest(times.bare) };
}

/** Milliseconds for each of so many frames. */
export function timeOf(count: number, frame: () => void): number {
  const start = clock();
  for (let i = 0; i < count; i++) frame();
  return (clock() - start) / count;
}
