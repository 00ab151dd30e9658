import { GroundTile, groundGeometry } from '#engine/world/GroundTile';
import { loadTexture } from '#engine/world/loadTexture';
import { OverlayLayer, Quad } from '#engine/world/Overlay';
import { Surface3D } from '#engine/world/Surface3D';
import { testModel } from '#engine/world/testModel';
import { chosenFigure } from '#engine/world/usualShapes';
import { World } from '#engine/world/World';
import { WorldRenderer } from '#engine/world/WorldRenderer';

const WIDTH = 320;
const HEIGHT = 180;

/** A small world with something of each kind in it, and what it looks like. */
export async function openWorld() {
  const world = new World();
  const renderer = new WorldRenderer(document.createElement('canvas'), world);
  renderer.resize(WIDTH, HEIGHT);
  renderer.smoothEdges();
  renderer.tint([0.8, 1, 0.9]);

  const ground = new GroundTile(groundGeometry());
  ground.image = await paintedGround();
  ground.active = true;
  const figure = testModel().instantiate();
  figure.setPlanarShadow(true);
  world.scene3D.addChild(ground);
  world.scene3D.addChild(figure);
  world.mapCamera.synchCamera(figure.position);
  const name = new Quad(world.overlay.sheet.add(60, 20, (pen) => {
    pen.fillStyle = 'red';
    pen.fillRect(5, 5, 50, 10);
  }));
  world.overlay.add(name, OverlayLayer.name);
  const panel = new Surface3D();
  panel.resize(100, 100);
  panel.scene.addChild(testModel().instantiate());
  panel.shown = true;

  const look = (): { world: string; panel: string } => {
    world.animate(0);
    world.settle(0);
    renderer.draw();
    return { world: renderer.canvas.toDataURL(), panel: panel.canvas!.toDataURL() };
  };
  return { look, prepare: () => renderer.prepare(chosenFigure()), canvas: renderer.canvas };
}

async function paintedGround() {
  const canvas = new OffscreenCanvas(64, 64);
  const pen = canvas.getContext('2d')!;
  for (let i = 0; i < 64; i++) {
    pen.fillStyle = `hsl(${i * 37} 60% 50%)`;
    pen.fillRect((i % 8) * 8, (i >> 3) * 8, 8, 8);
  }
  const address = URL.createObjectURL(await canvas.convertToBlob());
  return new Promise<Parameters<Parameters<typeof loadTexture>[1]>[0]>((done) => loadTexture(address, done));
}
