import type { ICanvas, ICanvasRenderingContext2D } from "pixi.js";

export type CanvasMaker = (width: number, height: number) => ICanvas;

let make: CanvasMaker = (width, height) => {
  const canvas = document.createElement("canvas");
  canvas.width = width;
  canvas.height = height;
  return canvas;
};

/** Hosts without a document say how they make the canvases on which texts are measured and painted. */
export function setCanvasMaker(maker: CanvasMaker): void {
  make = maker;
}

export interface Paper {
  canvas: ICanvas;
  context: ICanvasRenderingContext2D;
}

/** An empty canvas of whole pixels with its context. */
export function createPaper(width: number, height: number): Paper {
  const canvas = make(Math.max(1, Math.ceil(width)), Math.max(1, Math.ceil(height)));
  return { canvas, context: canvas.getContext("2d") as ICanvasRenderingContext2D };
}
