import { EqualStencilFunc, IncrementStencilOp, MeshBasicMaterial, type WebGLProgramParametersWithUniforms } from 'three';

/** Flattens a figure onto the ground, away from a sun that stands high at the left. */
class PlanarShadowMaterial extends MeshBasicMaterial {
  constructor() {
    super({
      color: 0, opacity: 0.2, transparent: true, depthWrite: false,
      // Where parts of it lie on each other it is no darker.
      stencilWrite: true, stencilFunc: EqualStencilFunc, stencilRef: 0, stencilZPass: IncrementStencilOp,
    });
  }

  override onBeforeCompile(shader: WebGLProgramParametersWithUniforms): void {
    shader.vertexShader = shader.vertexShader.replace('#include <project_vertex>', `
      vec4 ground = modelMatrix * vec4(transformed, 1.0);
      const vec3 sun = vec3(0.5, -0.82, -0.28);
      ground.xz += sun.xz * (0.001 - ground.y) / sun.y;
      ground.y = 0.0011;
      vec4 mvPosition = viewMatrix * ground;
      gl_Position = projectionMatrix * mvPosition;`);
  }

  override customProgramCacheKey(): string { return 'planar shadow'; }
}

let shared: PlanarShadowMaterial | undefined;

/** One for all figures: `visible` switches them together. */
export const planarShadow = (): PlanarShadowMaterial => (shared ??= new PlanarShadowMaterial());
