/*
 * Builds a small scene from the game's real world: painted ground, a figure with a shadow, a name
 * above it and a separate panel. `openWorld` returns `look`, which waits for everything to load,
 * draws and gives both canvases as data URLs, so that equal pictures are equal strings.
 */
import { Page } from '#engine/dom/Page';
import { stage } from '#engine/Stage';
import { EffectLayer } from '#engine/world/effects/EffectLayer';
import { GroundTile, groundGeometry } from '#engine/world/GroundTile';
import { loadTexture } from '#engine/world/loadTexture';
import { OverlayLayer, Quad } from '#engine/world/Overlay';
import { Surface3D } from '#engine/world/Surface3D';
import { testModel } from '#engine/world/testModel';
import { GameWorld } from '#game/actors/GameWorld';
import { Logics } from '#game/Logics';
import { showWorld } from '#game/main/showWorld';

export { chosenFigure } from '#engine/world/usualShapes';

/** The game's world with something of each kind in it, and what it looks like. */
export async function openWorld() {
  const tips: string[] = [];
  Object.assign(Logics, {
    progressLogic: { afterFirstSteps: (run: () => void) => run() },
    messageLogic: { showSystemTips: (text: string) => tips.push(text) },
  });
  stage.size(320, 180);
  const world = GameWorld.open();
  showWorld();

  const ground = new GroundTile(groundGeometry());
  ground.image = await paintedGround();
  ground.active = true;
  const figure = testModel(['body'], []).instantiate();
  figure.setPlanarShadow(true);
  world.scene3D.addChild(ground);
  world.scene3D.addChild(figure);
  world.mapCamera.synchCamera(figure.position);
  // A 50 by 10 bar in a 60 by 20 field leaves 5 pixels free on every side.
  const name = new Quad(world.overlay.sheet.add(60, 20, (pen) => {
    pen.fillStyle = 'red';
    pen.fillRect(5, 5, 50, 10);
  }));
  world.overlay.add(name, OverlayLayer.name);
  const panel = new Surface3D();
  panel.resize(100, 100);
  panel.scene.addChild(testModel(['body'], []).instantiate());
  panel.shown = true;

  const look = async (): Promise<{ world: string; panel: string }> => {
    while (!world.renderer || world.isAwaited || EffectLayer.isAwaited) await new Promise((later) => setTimeout(later, 50));
    // Set at every look, since the renderer may be another one than last time.
    world.renderer.tint([0.8, 1, 0.9]);
    // Names come gradually.
    for (let i = 0; i < 10; i++) world.frame(0);
    // No await may come between drawing and reading: a WebGL canvas can lose its content once the
    // browser has presented it.
    return { world: Page.open().worldCanvas!.toDataURL(), panel: panel.canvas!.toDataURL() };
  };
  return { look, tips, world };
}

async function paintedGround() {
  const canvas = new OffscreenCanvas(64, 64);
  const pen = canvas.getContext('2d')!;
  for (let i = 0; i < 64; i++) {
    // Hues are 37 degrees apart and wrap at 360: square 10 has 370, which is 10.
    pen.fillStyle = `hsl(${i * 37} 60% 50%)`;
    // Eight squares in a row: square 10 lies in column 2, row 1, at (16, 8).
    pen.fillRect((i % 8) * 8, (i >> 3) * 8, 8, 8);
  }
  const address = URL.createObjectURL(await canvas.convertToBlob());
  return new Promise<Parameters<Parameters<typeof loadTexture>[1]>[0]>((done) => loadTexture(address, done));
}
