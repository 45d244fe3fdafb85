import "../setup";
import { pathToFileURL } from "node:url";
import { Container, Rectangle, Sprite as PixiSprite, Texture, TextureSource } from "pixi.js";
import { SpriteFrame } from "#engine/assets/assets";
import { Node } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";
import { DrawingProbe } from "../drawing";

const FIGURES = 400;
const PARTS = 6;
const FRAMES = 5;
const ROUNDS = 20;
const WARM_UP = 400;
// Where the memory of one crowd happens to lie can make it half as fast again: several crowds even that out.
const CROWDS = 9;

const source = new TextureSource({ width: 1024, height: 1024 });
const textures = Array.from({ length: PARTS }, (_, i) => new Texture({ source, frame: new Rectangle(i * 64, 0, 60, 60) }));

interface Crowd {
  probe: DrawingProbe;
  stage: Container;
  move(frame: number): void;
}

const at = (i: number, frame: number) => [(i % 20) * 36 + (frame % 60), Math.floor(i / 20) * 60 + ((frame * 3) % 40)] as const;

/** What one would write with PixiJS alone: a container per figure, its parts' boxes set by scale. */
function plainCrowd(): Crowd {
  const stage = new Container();
  const figures = Array.from({ length: FIGURES }, () => {
    const figure = new Container();
    for (const texture of textures) {
      const part = new PixiSprite({ texture, anchor: 0.5 });
      part.setSize(40, 40);
      part.position.set(3, -4);
      figure.addChild(part);
    }
    return stage.addChild(figure);
  });
  const move = (frame: number) => figures.forEach((figure, i) => figure.position.set(...at(i, frame)));
  return { probe: new DrawingProbe(), stage, move };
}

function engineCrowd(): Crowd {
  const root = new Node("root")._becomeRoot();
  const frames = textures.map((texture, i) => new SpriteFrame(`part${i}`, texture));
  const figures = Array.from({ length: FIGURES }, () => {
    const figure = new Node("figure");
    for (const frame of frames) {
      const part = new Node("part");
      part.setSize(40, 40);
      part.setPosition(3, 4);
      part.addComponent(Sprite).frame = frame;
      figure.addChild(part);
    }
    return root.addChild(figure);
  });
  const stage = new Container();
  stage.addChild(root.view);
  const move = (frame: number) => figures.forEach((figure, i) => figure.setPosition(...at(i, frame)));
  return { probe: new DrawingProbe(), stage, move };
}

/** Milliseconds of one frame. */
function time(crowd: Crowd, moving: boolean, rebuilding = false): number {
  const start = performance.now();
  for (let frame = 0; frame < FRAMES; frame++) {
    if (moving) crowd.move(frame);
    if (rebuilding) crowd.stage.renderGroup.structureDidChange = true;
    crowd.probe.render(crowd.stage);
  }
  return (performance.now() - start) / FRAMES;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;

/** Ratios of one pair of crowds, the two measured in turns. */
function compare(own: Crowd, plain: Crowd): { moving: number; rebuilding: number; still: number } {
  const ratios = { moving: [] as number[], rebuilding: [] as number[], still: [] as number[] };
  for (let round = 0; round < ROUNDS; round++) {
    const pair = (rebuild: boolean) => {
      // Whoever ran last is still in the processor's cache and twice as fast: each crowd gets both turns.
      const [ours, theirs, theirsAgain, oursAgain] = [own, plain, plain, own].map((crowd) => time(crowd, true, rebuild));
      return { ours: (ours! + oursAgain!) / 2, theirs: (theirs! + theirsAgain!) / 2 };
    };
    const moved = pair(false);
    const rebuilt = pair(true);
    const rest = time(own, false);
    if (round < ROUNDS / 4) continue;
    ratios.moving.push(moved.ours / moved.theirs);
    ratios.rebuilding.push(rebuilt.ours / rebuilt.theirs);
    ratios.still.push(rest / moved.ours);
  }
  return { moving: median(ratios.moving), rebuilding: median(ratios.rebuilding), still: median(ratios.still) };
}

/** 400 moving figures of six parts each, measured against the same in plain PixiJS; and what a still screen costs. */
export async function bench(): Promise<{ name: string; value: number; limit: number; unit: string }[]> {
  // A game runs for minutes: what counts is the code as it is once the compiler has finished with it.
  const warm = [engineCrowd(), plainCrowd()];
  for (let round = 0; round < WARM_UP; round++) for (const crowd of warm) time(crowd, true, round % 4 === 3);
  const results = Array.from({ length: CROWDS }, (_, i) => {
    const first = i % 2 ? engineCrowd() : plainCrowd();
    const second = i % 2 ? plainCrowd() : engineCrowd();
    return i % 2 ? compare(first, second) : compare(second, first);
  });
  return [
    { name: "figures: 400 moving ones of six parts", value: median(results.map((r) => r.moving)), limit: 1.25, unit: "x plain PixiJS" },
    {
      name: "figures: the same while parts come and go",
      value: median(results.map((r) => r.rebuilding)),
      limit: 1.25,
      unit: "x plain PixiJS",
    },
    {
      name: "figures: a screen on which nothing changes",
      value: median(results.map((r) => r.still)),
      limit: 0.05,
      unit: "x the moving one",
    },
  ];
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) console.table(await bench());
