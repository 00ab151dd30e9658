import { BackSide, MeshBasicMaterial, type WebGLProgramParametersWithUniforms } from 'three';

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
    shader.vertexShader = `uniform float outlineWidth;\n${shader.vertexShader}`.replace(
      '#include <begin_vertex>',
      '#include <begin_vertex>\ntransformed += normalize(normal) * outlineWidth;',
    );
  }

  override customProgramCacheKey(): string { return 'outline'; }
}
