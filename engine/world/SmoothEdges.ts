/** Every device has as many. */
const SAMPLES = 4;

/**
 * Draws with several samples a pixel, on a buffer of its own that stands in for the canvas. The canvas could do so by
 * itself, but then from the very first picture on, for which a device without a graphics card takes much longer.
 */
export class SmoothEdges {
  private readonly buffer: WebGLFramebuffer;
  private readonly colors: WebGLRenderbuffer;
  private readonly depths: WebGLRenderbuffer;

  constructor(private readonly gl: WebGL2RenderingContext) {
    this.buffer = gl.createFramebuffer();
    this.colors = gl.createRenderbuffer();
    this.depths = gl.createRenderbuffer();
    this.fit();
    // Whoever goes back to the canvas comes here.
    gl.bindFramebuffer = (target, buffer) => this.bind(target, buffer ?? this.buffer);
    this.bind(gl.FRAMEBUFFER, this.buffer);
    gl.framebufferRenderbuffer(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.RENDERBUFFER, this.colors);
    gl.framebufferRenderbuffer(gl.FRAMEBUFFER, gl.DEPTH_STENCIL_ATTACHMENT, gl.RENDERBUFFER, this.depths);
  }

  private bind(target: number, buffer: WebGLFramebuffer | null): void {
    WebGL2RenderingContext.prototype.bindFramebuffer.call(this.gl, target, buffer);
  }

  /** The canvas has its size. */
  fit(): void {
    const { gl } = this;
    for (const [buffer, format] of [[this.colors, gl.RGBA8], [this.depths, gl.DEPTH24_STENCIL8]] as const) {
      gl.bindRenderbuffer(gl.RENDERBUFFER, buffer);
      gl.renderbufferStorageMultisample(gl.RENDERBUFFER, SAMPLES, format, gl.drawingBufferWidth, gl.drawingBufferHeight);
    }
    gl.bindRenderbuffer(gl.RENDERBUFFER, null);
  }

  /** Puts what has been drawn so far onto the canvas; `read` may copy it from there. No scissors may be set. */
  show(read?: () => void): void {
    const { gl } = this;
    const { drawingBufferWidth: width, drawingBufferHeight: height } = gl;
    this.bind(gl.DRAW_FRAMEBUFFER, null);
    gl.blitFramebuffer(0, 0, width, height, 0, 0, width, height, gl.COLOR_BUFFER_BIT, gl.NEAREST);
    if (read) {
      this.bind(gl.READ_FRAMEBUFFER, null);
      read();
    }
    this.bind(gl.FRAMEBUFFER, this.buffer);
  }
}
