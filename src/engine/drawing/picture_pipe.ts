import {
  type Batch,
  type Batcher,
  type BatcherOptions,
  BatchTextureArray,
  type BLEND_MODES,
  colorBitGl,
  compileHighShaderGlProgram,
  DefaultBatcher,
  type DefaultShader,
  extensions,
  ExtensionType,
  generateTextureBatchBitGl,
  getBatchSamplersUniformGroup,
  type GPUData,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type RenderPipe,
  roundPixelsBitGl,
  Shader,
  Texture,
} from "pixi.js";
import type { Picture } from "./picture";

/**
 * The effect of a picture travels in the 16 bits that PixiJS keeps beside the texture's number: bit 0 rounds to whole
 * pixels, bit 1 makes grey, bits 2 to 4 choose the material and bits 5 to 12 hold its value. So pictures with effects
 * need no draw calls of their own.
 */
export const EFFECT_ROUND = 1;
export const EFFECT_GRAY = 2;
/** Draws only where the picture is solid: the shapes of masks. */
export const SHAPE_MATERIAL = 4;
export const packEffect = (round: boolean, gray: boolean, material: number, value: number): number =>
  (round ? EFFECT_ROUND : 0) | (gray ? EFFECT_GRAY : 0) | (material << 2) | (Math.round(Math.max(0, Math.min(1, value)) * 255) << 5);

const effectBit = {
  name: "picture-effect",
  vertex: {
    header: "out vec3 vEffect;\nout vec2 vCloud;",
    main: `
      // By place, not by texture: all pictures of one figure dissolve through the same holes.
      vCloud = aPosition / 19.0;
      float effect = aTextureIdAndRound.x;
      vEffect = vec3(mod(floor(effect / 2.0), 2.0), mod(floor(effect / 4.0), 8.0), floor(effect / 32.0) / 255.0);
    `,
    end: `
      if (effect > 1.5 && mod(effect, 2.0) > 0.5) gl_Position.xy = roundPixels(gl_Position.xy, uResolution);
    `,
  },
  fragment: {
    header: `
      in vec3 vEffect;
      in vec2 vCloud;

      float grain(vec2 cell) {
        vec2 p = fract(cell * vec2(0.1031, 0.1030));
        p += dot(p, p.yx + 33.33);
        return fract((p.x + p.y) * p.x);
      }
      float cloud(vec2 at) {
        vec2 cell = floor(at);
        vec2 f = smoothstep(0.0, 1.0, at - cell);
        return mix(mix(grain(cell), grain(cell + vec2(1.0, 0.0)), f.x),
          mix(grain(cell + vec2(0.0, 1.0)), grain(cell + vec2(1.0, 1.0)), f.x), f.y);
      }
    `,
    end: `
      if (vEffect.x > 0.5) finalColor.rgb = vec3(dot(finalColor.rgb, vec3(0.299, 0.587, 0.114)));
      float material = floor(vEffect.y + 0.5);
      if (material == 1.0) {
        finalColor.rgb = min(finalColor.rgb * (1.0 + vEffect.z * 0.45) + vec3(0.16, 0.07, 0.03) * vEffect.z * finalColor.a, finalColor.a);
      } else if (material == 2.0) {
        float left = 0.7 * cloud(vCloud) + 0.3 * cloud(vCloud * 2.7) - vEffect.z * 1.1 + 0.05;
        vec3 ember = mix(vec3(1.0, 0.45, 0.1) * finalColor.a, finalColor.rgb, smoothstep(0.0, 0.09, left));
        finalColor = vEffect.z > 0.0 ? (left < 0.0 ? vec4(0.0) : vec4(ember, finalColor.a)) : finalColor;
      } else if (material == 3.0) {
        finalColor.rgb = outColor.rgb * vColor.a + vColor.rgb * outColor.a * vEffect.z;
      } else if (material == ${SHAPE_MATERIAL}.0 && finalColor.a < 0.5) {
        discard;
      }
    `,
  },
};

/** Art is a half finer than the design; mixing in its smaller steps begins only below that, or it would be soft at plain size. */
function sharpTextureBit(maxTextures: number): ReturnType<typeof generateTextureBatchBitGl> {
  const bit = generateTextureBatchBitGl(maxTextures);
  return { ...bit, name: "sharp-textures", fragment: { ...bit.fragment, main: bit.fragment!.main!.replaceAll("vUV)", "vUV, -0.6)") } };
}

class PictureShader extends Shader {
  constructor(readonly maxTextures: number) {
    super({
      glProgram: compileHighShaderGlProgram({
        name: "picture",
        bits: [colorBitGl, sharpTextureBit(maxTextures), roundPixelsBitGl, effectBit],
      }),
      resources: { batchSamplers: getBatchSamplersUniformGroup(maxTextures) },
    });
  }
}

/** PixiJS would keep an entry for every texture that there ever was, and each new text is one. */
BatchTextureArray.prototype.clear = function (): void {
  for (let i = 0; i < this.count; i++) {
    delete this.ids[this.textures[i]!.uid];
    this.textures[i] = null!;
  }
  this.count = 0;
};

let shader: PictureShader | null = null;

/** PixiJS's batcher with our shader; corners are packed the same way. */
class PictureBatcher extends DefaultBatcher {
  // PixiJS narrows the name to its own batcher's.
  static override extension = { type: [ExtensionType.Batcher], name: "picture" } as unknown as typeof DefaultBatcher.extension;

  constructor(options: BatcherOptions) {
    super(options);
    this.name = "picture" as "default";
    this._updateMaxTextures(options.maxTextures);
  }

  override _updateMaxTextures(maxTextures: number): void {
    if (shader?.maxTextures !== maxTextures) shader = new PictureShader(maxTextures);
    this.shader = shader as unknown as DefaultShader;
  }
}

const QUAD = 4;
const QUAD_INDICES = 6;

/** What the batcher keeps of one picture. */
export class PictureElement implements GPUData {
  readonly batcherName = "picture";
  readonly topology = "triangle-list";
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  attributeSize = QUAD;
  indexSize = QUAD_INDICES;
  packAsQuad = true;
  texture: Texture = Texture.EMPTY;
  /** False while there is nothing to draw. */
  drawn = false;
  /** More than place and colour differ from what the batch holds. */
  changed = true;
  roundPixels = 0;
  readonly transform: Matrix;
  readonly bounds: Picture["quad"];
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher | null = null;
  _batch: Batch | null = null;

  constructor(
    readonly picture: Picture,
    readonly pipe: PicturePipe,
  ) {
    this.transform = picture.groupTransform;
    this.bounds = picture.quad;
  }
  get blendMode(): BLEND_MODES {
    return this.picture.groupBlendMode;
  }
  get color(): number {
    return this.picture.groupColorAlpha;
  }
  get positions(): Float32Array {
    return this.picture.patches!.positions;
  }
  get uvs(): Float32Array {
    return this.picture.patches!.uvs;
  }
  get indices(): Uint16Array {
    return this.picture.patches!.indices;
  }

  /** Takes over what the picture shows now; true when it needs another room in the batch than before. */
  update(): boolean {
    const { picture } = this;
    const texture = picture._shape();
    this.roundPixels = picture.effect;
    const { drawn, attributeSize, indexSize } = this;
    this.drawn = texture !== null;
    this.changed = true;
    if (!texture) return drawn;
    const { patches } = picture;
    this.texture = texture;
    this.packAsQuad = !patches;
    this.attributeSize = patches ? patches.positions.length / 2 : QUAD;
    this.indexSize = patches ? patches.indices.length : QUAD_INDICES;
    return !drawn || attributeSize !== this.attributeSize || indexSize !== this.indexSize;
  }
  destroy(): void {
    this._batcher = null;
    this._batch = null;
    if (this.picture._element === this) this.picture._element = null;
  }
}

// PixiJS types the element with its own kinds of effects.
type Batchable = Parameters<Batcher["add"]>[0];

/** Six numbers for each corner: x, y, u, v, colour, texture and effect. */
const CORNER = 6;

/** Writes place and colour alone: most updates of a frame are movements, and there may be thousands. */
function moveQuad(element: PictureElement, buffer: Batcher["attributeBuffer"]): void {
  const { float32View: floats, uint32View: ints } = buffer;
  const { a, b, c, d, tx, ty } = element.transform;
  const { minX, minY, maxX, maxY } = element.bounds;
  const color = element.picture.groupColorAlpha;
  const at = element._attributeStart;
  floats[at] = a * minX + c * minY + tx;
  floats[at + 1] = b * minX + d * minY + ty;
  ints[at + 4] = color;
  floats[at + CORNER] = a * maxX + c * minY + tx;
  floats[at + CORNER + 1] = b * maxX + d * minY + ty;
  ints[at + CORNER + 4] = color;
  floats[at + 2 * CORNER] = a * maxX + c * maxY + tx;
  floats[at + 2 * CORNER + 1] = b * maxX + d * maxY + ty;
  ints[at + 2 * CORNER + 4] = color;
  floats[at + 3 * CORNER] = a * minX + c * maxY + tx;
  floats[at + 3 * CORNER + 1] = b * minX + d * maxY + ty;
  ints[at + 3 * CORNER + 4] = color;
}

/** Brings pictures into the renderer's batches. */
export class PicturePipe implements RenderPipe<Picture> {
  static extension = { type: [ExtensionType.WebGLPipes], name: "picture" } as const;

  constructor(private renderer: Renderer | null) {}

  addRenderable(picture: Picture, instructions: InstructionSet): void {
    const element = this.element(picture);
    if (picture.didViewUpdate) element.update();
    if (element.drawn) this.renderer!.renderPipes.batch.addToBatch(element as unknown as Batchable, instructions);
  }

  updateRenderable(picture: Picture): void {
    const element = this.element(picture);
    if (!element.drawn) return;
    const batcher = element._batcher!;
    if (element.packAsQuad && !element.changed) {
      batcher.dirty = true;
      moveQuad(element, batcher.attributeBuffer);
      return;
    }
    element.changed = false;
    batcher.updateElement(element as unknown as Batchable);
  }

  /** Asked before a frame that could keep its batches; true when they have to be built anew. */
  validateRenderable(picture: Picture): boolean {
    const element = this.element(picture);
    const { texture } = element;
    const { source } = texture;
    if (element.update()) return true;
    if (!element.drawn || element.texture === texture) return false;
    // A kept batch would still bind the former source, which may be freed by now: drawing would break off.
    if (element.texture.source !== source) return true;
    return !element._batch || !element._batcher!.checkAndUpdateTexture(element as unknown as Batchable, element.texture);
  }

  private element(picture: Picture): PictureElement {
    if (picture._element?.pipe === this) return picture._element;
    let element = picture._gpuData[this.renderer!.uid] as PictureElement | undefined;
    if (!element) {
      element = picture._gpuData[this.renderer!.uid] = new PictureElement(picture, this);
      element.update();
    }
    picture._element = element;
    return element;
  }

  destroy(): void {
    this.renderer = null;
  }
}

extensions.add(PictureBatcher, PicturePipe);
