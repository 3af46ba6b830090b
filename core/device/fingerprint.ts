/**
 * Reduces traits of the browser and device to one 32-bit number: `generate` collects them, writes
 * them as indented JSON and hashes that text. Each switch controls one group; a group that is off
 * or cannot be read is null, but its key stays in the text. The canvas and WebGL pictures are
 * hashed first, so only their numbers enter the JSON. Key names, order, indentation and drawing
 * steps all feed the result, so changing one of them changes existing fingerprints.
 */
type FingerprintOptions = {
  timeZone: boolean;
  canvasId: boolean;
  webGlId: boolean;
  webGlInfo: boolean;
  navigatorInfo: boolean;
  globalInfo: boolean;
  /** Property names to read instead of the default ones. */
  navigator?: string[];
  window?: string[];
};

export const defaultFingerprintOptions: FingerprintOptions = {
  timeZone: true,
  canvasId: true,
  webGlId: true,
  webGlInfo: true,
  navigatorInfo: true,
  globalInfo: true,
};

const canvasText = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ`~1!2@3#4$5%6^7&8*9(0)-_=+[{]}|;:',<.>/?";

/**
 * The position doubles as the colour: with an offset of (1, 1), the corner (-0.2, -0.9) gets red
 * 0.8 and green 0.1.
 */
const vertexShader = `
  attribute vec2 attrVertex;
  varying vec2 position;
  uniform vec2 offset;
  void main() {
    position = attrVertex + offset;
    gl_Position = vec4(attrVertex, 0, 1);
  }`;
const fragmentShader = `
  precision mediump float;
  varying vec2 position;
  void main() {
    gl_FragColor = vec4(position, 0, 1);
  }`;

const newCanvas = () => document.createElement("canvas");

/** Returns null for properties that the browser lacks or blocks. */
function orNull<T>(read: () => T): T | null {
  try {
    return read();
  } catch {
    return null;
  }
}

/**
 * Keeps the order of `names`, and also keeps properties whose value is null; only names missing
 * from the host are dropped.
 */
const pick = (host: object, names: string[]) =>
  Object.fromEntries(names.filter((name) => name in host).map((name) => [name, host[name as keyof typeof host]]));

/** Calculates a hash of the browser and device. It depends on the names and order of all properties. */
export class DeviceFingerprint {
  readonly options: FingerprintOptions;
  readonly navigatorProps: string[];
  readonly windowProps: string[];

  constructor(options: FingerprintOptions) {
    this.options = options;
    this.navigatorProps = options.navigator ?? [
      "cookieEnabled",
      "deviceMemory",
      "doNotTrack",
      "hardwareConcurrency",
      "language",
      "languages",
      "maxTouchPoints",
      "userAgent",
      "platform",
      "vendor",
    ];
    this.windowProps = options.window ?? ["devicePixelRatio", "ontouchstart"];
  }

  generate(): number {
    return this.murmurhash332GC(JSON.stringify(this.getData(), null, 4));
  }

  getData() {
    const { timeZone, canvasId, webGlId, webGlInfo, navigatorInfo, globalInfo } = this.options;
    return {
      timeZone: timeZone ? this.getTimeZoneInfo() : null,
      canvasId: canvasId ? this.getCanvasID() : null,
      webGlId: webGlId ? this.getWebglID() : null,
      webGlInfo: webGlInfo ? this.getWebglInfo() : null,
      navigatorInfo: navigatorInfo ? this.getNavigatorInfo() : null,
      globalInfo: globalInfo ? this.getGlobalInfo() : null,
    };
  }

  getTimeZoneInfo() {
    // Uses the zone's name and not its offset, so the value does not change with summer time.
    return orNull(() => Intl.DateTimeFormat().resolvedOptions().timeZone);
  }

  getNavigatorInfo() {
    // The global is read inside the callback, so even a missing `navigator` gives null.
    return orNull(() => pick(navigator, this.navigatorProps));
  }

  getGlobalInfo() {
    return orNull(() => pick(window, this.windowProps));
  }

  /** Renders a canvas, whose fonts, smoothing and blending differ between devices. */
  getCanvasID() {
    return orNull(() => {
      const canvas = newCanvas();
      const context = canvas.getContext("2d");
      if (!context) return null;
      context.textBaseline = "alphabetic";
      context.font = "14px 'Arial'";
      context.fillStyle = "#f60";
      context.fillRect(125, 1, 62, 20);
      context.fillStyle = "#069";
      context.fillText(canvasText, 2, 15);
      context.fillStyle = "rgba(102, 204, 0, 0.7)";
      // The second text is half transparent and shifted by two pixels, so it blends with the first
      // text and the rectangle.
      context.fillText(canvasText, 4, 17);
      const picture = canvas.toDataURL();
      context.clearRect(0, 0, canvas.width, canvas.height);
      return this.murmurhash332GC(picture);
    });
  }

  /** Renders a triangle with a colour gradient, which differs between GPUs. */
  getWebglID() {
    return orNull(() => {
      const canvas = newCanvas();
      const gl = canvas.getContext("webgl");
      if (!gl) return null;
      // The context already exists, and its viewport keeps the canvas size from its creation.
      // Resizing before `getContext` would change the pixels and so the hash.
      canvas.width = 256;
      canvas.height = 128;

      const buffer = gl.createBuffer();
      const program = gl.createProgram();
      if (!buffer || !program) return null;
      gl.bindBuffer(gl.ARRAY_BUFFER, buffer);
      // Three corners of x, y and z each; the shader's `vec2` attribute ignores z.
      gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-0.2, -0.9, 0, 0.4, -0.26, 0, 0, 0.7321, 0]), gl.STATIC_DRAW);

      for (const [type, source] of [
        [gl.VERTEX_SHADER, vertexShader],
        [gl.FRAGMENT_SHADER, fragmentShader],
      ] as const) {
        const shader = gl.createShader(type);
        if (!shader) return null;
        gl.shaderSource(shader, source);
        gl.compileShader(shader);
        gl.attachShader(program, shader);
      }
      gl.linkProgram(program);
      gl.useProgram(program);

      const vertex = gl.getAttribLocation(program, "attrVertex");
      gl.enableVertexAttribArray(vertex);
      // Refers to the buffer bound at this moment, so it must come after `bindBuffer`.
      gl.vertexAttribPointer(vertex, 3, gl.FLOAT, false, 0, 0);
      gl.uniform2f(gl.getUniformLocation(program, "offset"), 1, 1);
      gl.drawArrays(gl.TRIANGLE_STRIP, 0, 3);

      const pixels = new Uint8Array(canvas.width * canvas.height * 4);
      // The pixels must be read in the same task as the drawing, because the browser may clear the
      // drawing buffer once it has shown it.
      gl.readPixels(0, 0, canvas.width, canvas.height, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
      gl.clear(gl.COLOR_BUFFER_BIT | gl.DEPTH_BUFFER_BIT | gl.STENCIL_BUFFER_BIT);
      // The bytes are joined without separators; this exact text, braces included, determines the
      // hash.
      return this.murmurhash332GC(`{${pixels.join("")}}`);
    });
  }

  getWebglInfo() {
    return orNull(() => {
      const gl = newCanvas().getContext("webgl");
      if (!gl) return null;
      return {
        VERSION: String(gl.getParameter(gl.VERSION)),
        SHADING_LANGUAGE_VERSION: String(gl.getParameter(gl.SHADING_LANGUAGE_VERSION)),
        VENDOR: String(gl.getParameter(gl.VENDOR)),
        // The misspelt name is part of the hash and must not change.
        SUPORTED_EXTENSIONS: gl.getSupportedExtensions()?.join(","),
      };
    });
  }

  /** MurmurHash3 (32 bits, x86, seed 0) of the low byte of each character. */
  murmurhash332GC(text: string): number {
    const byte = (index: number) => text.charCodeAt(index) & 0xff;
    const scramble = (block: number) => {
      // `Math.imul` keeps the low 32 bits of the product, which plain multiplication would lose to
      // rounding.
      const mixed = Math.imul(block, 0xcc9e2d51);
      return Math.imul((mixed << 15) | (mixed >>> 17), 0x1b873593);
    };

    /** Index of the last characters, which do not fill a block of four bytes. */
    const tail = text.length & ~3;
    let hash = 0;
    for (let index = 0; index < tail; index += 4) {
      // The first character becomes the lowest byte: "test" is read as 0x74736574.
      hash ^= scramble(byte(index) | (byte(index + 1) << 8) | (byte(index + 2) << 16) | (byte(index + 3) << 24));
      // The sum can exceed 32 bits, but the next `^=` cuts it back.
      hash = Math.imul((hash << 13) | (hash >>> 19), 5) + 0xe6546b64;
    }

    let rest = 0;
    // Runs backwards so that the first leftover character ends up in the lowest byte. "hello"
    // leaves only "o", so `rest` is 0x6f.
    for (let index = text.length - 1; index >= tail; index--) rest = (rest << 8) | byte(index);
    // If nothing is left over, `rest` is 0 and the hash stays as it is.
    hash ^= scramble(rest);

    hash ^= text.length;
    hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
    hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
    // The final shift makes the result unsigned; 0xba6bd213, for instance, would otherwise be
    // negative.
    return (hash ^ (hash >>> 16)) >>> 0;
  }
}
