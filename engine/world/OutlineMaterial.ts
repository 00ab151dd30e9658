import { BackSide, BufferGeometry, MeshBasicMaterial, type WebGLProgramParametersWithUniforms } from 'three';

/**
 * So far behind the figure its hull is drawn, in scene units. An ink line that the figure brings is a hull too, but inside
 * out: what would be seen of that one lies before the body.
 */
const BEHIND = 0.1;

/** Paints a figure's hull: pushed out along its normals before it bends with the joints, seen from inside only. */
export class OutlineMaterial extends MeshBasicMaterial {
  private readonly outlineWidth = { value: 0 };

  constructor() {
    super({ side: BackSide });
  }

  set(width: number, color: readonly number[], lightness: number): void {
    this.outlineWidth.value = width;
    this.color.setRGB(color[0], color[1], color[2]);
    this.opacity = lightness;
    const seenThrough = lightness < 1;
    if (seenThrough !== this.transparent) {
      this.transparent = seenThrough;
      this.needsUpdate = true;
    }
  }

  override onBeforeCompile(shader: WebGLProgramParametersWithUniforms): void {
    shader.uniforms.outlineWidth = this.outlineWidth;
    shader.vertexShader = `uniform float outlineWidth;\n${shader.vertexShader}`
      .replace('#include <begin_vertex>', '#include <begin_vertex>\ntransformed += normalize(normal) * outlineWidth;')
      .replace('#include <project_vertex>', `#include <project_vertex>\ngl_Position.z -= projectionMatrix[2][2] * ${BEHIND};`);
  }

  override customProgramCacheKey(): string { return 'outline'; }
}

const hulls = new WeakMap<BufferGeometry, BufferGeometry>();

/** A figure's shape with normals. The figure itself does without them: with them it would need another program on the graphics card. */
export function hullOf(shape: BufferGeometry): BufferGeometry {
  if (shape.hasAttribute('normal')) return shape;
  const known = hulls.get(shape);
  if (known) return known;
  const hull = new BufferGeometry().setIndex(shape.index);
  for (const [name, attribute] of Object.entries(shape.attributes)) hull.setAttribute(name, attribute);
  hull.computeVertexNormals();
  hulls.set(shape, hull);
  shape.addEventListener('dispose', () => {
    hulls.delete(shape);
    hull.dispose();
  });
  return hull;
}
