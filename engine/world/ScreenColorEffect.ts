import { BufferAttribute, BufferGeometry, Camera, FramebufferTexture, Mesh, NoColorSpace, ShaderMaterial, Vector4, type WebGLRenderer } from 'three';
import type { SmoothEdges } from './SmoothEdges';

/** Tints the finished picture of the world, or takes its colours away. What is drawn later keeps its own. */
export class ScreenColorEffect {
  /** Factors of red, green, blue and alpha. */
  readonly color = new Vector4(1, 1, 1, 1);
  private frame: FramebufferTexture | null = null;
  private readonly material = new ShaderMaterial({
    uniforms: { u_MainTex: { value: null }, u_ScreenColor: { value: this.color } },
    vertexShader: 'varying vec2 at; void main() { at = position.xy * 0.5 + 0.5; gl_Position = vec4(position.xy, 0.0, 1.0); }',
    fragmentShader: `
      varying vec2 at;
      uniform sampler2D u_MainTex;
      uniform vec4 u_ScreenColor;
      void main() {
        vec4 c = texture2D(u_MainTex, at) * u_ScreenColor;
        #ifdef GRAY
          c.rgb = vec3(dot(c.rgb, vec3(0.2125, 0.7154, 0.0721)));
        #endif
        gl_FragColor = c;
      }`,
    depthTest: false,
    depthWrite: false,
  });
  /** One triangle that covers the screen. */
  private readonly sheet = new Mesh(
    new BufferGeometry().setAttribute('position', new BufferAttribute(new Float32Array([-1, -1, 0, 3, -1, 0, -1, 3, 0]), 3)),
    this.material,
  );
  private readonly camera = new Camera();

  constructor() {
    this.sheet.frustumCulled = false;
  }

  get gray(): boolean { return 'GRAY' in this.material.defines; }
  set gray(isOn: boolean) {
    if (isOn === this.gray) return;
    if (isOn) this.material.defines.GRAY = '';
    else delete this.material.defines.GRAY;
    this.material.needsUpdate = true;
  }

  /** Paints over what has been drawn so far, which is as large as this in device pixels. */
  render(gl: WebGLRenderer, width: number, height: number, edges: SmoothEdges | null): void {
    if (this.frame?.image.width !== width || this.frame.image.height !== height) {
      this.frame?.dispose();
      this.frame = new FramebufferTexture(width, height);
      this.frame.colorSpace = NoColorSpace;
      this.material.uniforms.u_MainTex.value = this.frame;
    }
    const { frame } = this;
    if (edges) edges.show(() => gl.copyFramebufferToTexture(frame));
    else gl.copyFramebufferToTexture(frame);
    gl.render(this.sheet, this.camera);
  }

  destroy(): void {
    this.frame?.dispose();
    this.material.dispose();
    this.sheet.geometry.dispose();
  }
}
