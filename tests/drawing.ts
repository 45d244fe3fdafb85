import {
  type Batch,
  BatcherPipe,
  BlendModePipe,
  type Container,
  DOMAdapter,
  type InstructionSet,
  type Renderer,
  RenderGroupPipe,
  RenderGroupSystem,
  SpritePipe,
  type Texture,
  type TextureSource,
} from "pixi.js";
import { PicturePipe, SHAPE_MATERIAL } from "#engine/drawing/picture_pipe";

/** One picture as it would reach the graphics card. */
export interface Drawn {
  texture: Texture;
  /** 0xAABBGGRR, with the opacity of everything above it. */
  color: number;
  /** Left, top, right, bottom on the screen, y downwards. */
  rect: [number, number, number, number];
  effect: number;
}

interface Element {
  texture: Texture;
  color: number;
  roundPixels: number;
  _attributeStart: number;
  attributeSize: number;
  _batcher: { attributeBuffer: { float32View: Float32Array }; vertexSize: number };
}

/**
 * Does all that PixiJS's renderer does for a frame up to the calls of the graphics card: transforms, instructions and
 * batches. Tests see what would be drawn, benchmarks what it costs.
 */
export class DrawingProbe {
  private readonly groups: { render(options: { container: Container }): void };
  private readonly blendModes: BlendModePipe;
  private batches: Batch[] = [];
  /** How often a list of drawing instructions was built anew. */
  rebuilt = 0;

  constructor() {
    // PixiJS asks a graphics context what it can before it writes a shader.
    DOMAdapter.set({ ...DOMAdapter.get(), createCanvas: () => ({ getContext: () => ({ isContextLost: () => false }) }) as never });
    const nothing = () => {};
    const pipes: Record<string, object> = {};
    const renderer = {
      uid: 1,
      type: 1,
      _roundPixels: 0,
      limits: { maxBatchableTextures: 16 },
      runners: { prerender: { add: nothing } },
      globalUniforms: { start: nothing, push: nothing, pop: nothing },
      renderPipes: pipes,
    } as unknown as Renderer;
    const adaptor = {
      init: nothing,
      start: nothing,
      contextChange: nothing,
      execute: (_: unknown, batch: Batch) => this.batches.push(batch),
    };
    pipes.batch = new BatcherPipe(renderer, adaptor as never);
    pipes.blendMode = this.blendModes = new BlendModePipe(renderer);
    pipes.renderGroup = new RenderGroupPipe(renderer as never);
    pipes.sprite = new SpritePipe(renderer);
    pipes.picture = new PicturePipe(renderer);
    // Masks cut on the card; their shapes are drawn there too, and left out of `drawn`.
    pipes.clipArea = { push: nothing, pop: nothing };
    pipes.stencilMask = {
      push: ({ mask }: { mask: Container }, _: Container, instructions: InstructionSet) => {
        mask.includeInBuild = true;
        mask.collectRenderables(instructions, renderer, null as never);
        mask.includeInBuild = false;
      },
      pop: nothing,
    };
    pipes.colorMask = { buildStart: () => this.rebuilt++ };
    this.groups = new RenderGroupSystem(renderer) as never;
  }

  render(stage: Container): void {
    this.batches = [];
    stage.enableRenderGroup();
    this.blendModes.prerender();
    this.groups.render({ container: stage });
  }

  /** Draw calls of the last frame. */
  get calls(): number {
    return this.batches.length;
  }

  /** What the last frame gave the graphics card to draw with. */
  get sources(): TextureSource[] {
    return this.batches.flatMap(({ textures }) => textures.textures.slice(0, textures.count));
  }

  /** What the last frame drew, in order. */
  get drawn(): Drawn[] {
    return this.batches
      .flatMap((batch) => batch.elements as unknown as Element[])
      .filter((element) => ((element.roundPixels >> 2) & 7) !== SHAPE_MATERIAL)
      .map(read);
  }
}

function read(element: Element): Drawn {
  const { attributeBuffer, vertexSize } = element._batcher;
  const xs: number[] = [];
  const ys: number[] = [];
  for (let i = 0; i < element.attributeSize; i++) {
    const at = element._attributeStart + i * vertexSize;
    xs.push(attributeBuffer.float32View[at]!);
    ys.push(attributeBuffer.float32View[at + 1]!);
  }
  const rect: Drawn["rect"] = [Math.min(...xs), Math.min(...ys), Math.max(...xs), Math.max(...ys)];
  return { texture: element.texture, color: element.color >>> 0, rect, effect: element.roundPixels };
}
