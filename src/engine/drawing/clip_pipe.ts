import {
  type Container,
  type Effect,
  extensions,
  ExtensionType,
  type Instruction,
  type InstructionPipe,
  type InstructionSet,
  Matrix,
  type WebGLRenderer,
} from "pixi.js";

/** An upright rectangle outside of which a container draws nothing, in the container's own space (y downwards). */
export class ClipArea implements Effect {
  readonly pipe = "clipArea";
  readonly priority = 0;
  readonly rect = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  destroy(): void {}
}

interface ClipInstruction extends Instruction {
  /** Absent at the area's end. */
  area?: ClipArea;
  container?: Container;
}

type Pixels = [left: number, bottom: number, right: number, top: number];
const matrix = new Matrix();

/**
 * Cuts with the graphics card's own rectangle: it costs next to nothing, unlike a mask that has to be drawn. Filters
 * don't work below it; the engine uses none.
 */
export class ClipPipe implements InstructionPipe<ClipInstruction> {
  static extension = { type: [ExtensionType.WebGLPipes], name: "clipArea" } as const;
  private readonly stack: Pixels[] = [];

  constructor(private renderer: WebGLRenderer | null) {}

  push(area: Effect, container: Container, instructions: InstructionSet): void {
    this.renderer!.renderPipes.batch.break(instructions);
    instructions.add({ renderPipeId: "clipArea", canBundle: false, area: area as ClipArea, container } as ClipInstruction);
  }

  pop(_area: Effect, _container: Container, instructions: InstructionSet): void {
    this.renderer!.renderPipes.batch.break(instructions);
    instructions.add({ renderPipeId: "clipArea", canBundle: false } as ClipInstruction);
  }

  execute({ area, container }: ClipInstruction): void {
    const { gl } = this.renderer!;
    if (area) this.stack.push(this.pixels(area, container!));
    else this.stack.pop();
    const clip = this.stack.at(-1);
    if (!clip) gl.disable(gl.SCISSOR_TEST);
    else {
      gl.enable(gl.SCISSOR_TEST);
      gl.scissor(clip[0], clip[1], Math.max(0, clip[2] - clip[0]), Math.max(0, clip[3] - clip[1]));
    }
  }

  /** The area where it lies on the screen now, within the areas around it. */
  private pixels({ rect }: ClipArea, container: Container): Pixels {
    const { renderTarget, globalUniforms } = this.renderer!;
    const { viewport, projectionMatrix } = renderTarget;
    const { worldTransformMatrix, offset } = globalUniforms.globalUniformData;
    matrix.copyFrom(container.groupTransform).prepend(worldTransformMatrix).translate(-offset.x, -offset.y).prepend(projectionMatrix);
    const xs: number[] = [];
    const ys: number[] = [];
    for (const x of [rect.minX, rect.maxX])
      for (const y of [rect.minY, rect.maxY]) {
        const at = matrix.apply({ x, y });
        xs.push(Math.round(viewport.x + ((at.x + 1) / 2) * viewport.width));
        ys.push(Math.round(viewport.y + ((at.y + 1) / 2) * viewport.height));
      }
    const around = this.stack.at(-1) ?? [0, 0, Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER];
    return [
      Math.max(around[0], Math.min(...xs)),
      Math.max(around[1], Math.min(...ys)),
      Math.min(around[2], Math.max(...xs)),
      Math.min(around[3], Math.max(...ys)),
    ];
  }

  destroy(): void {
    this.renderer = null;
  }
}

extensions.add(ClipPipe);
