import { type Container, Texture, TextureSource } from "pixi.js";
import { expect, test } from "vitest";
import { DrawingProbe } from "#tests/drawing";
import { app } from "../scene/app";
import { SpriteFrame } from "../assets/assets";
import { drawApart, drawAt, setDrawn, setDrawOrder } from "./draw_order";
import { Mask } from "./mask";
import { Node } from "../scene/node";
import { Sprite } from "./sprite";

const frames = Array.from(
  { length: 20 },
  (_, i) => new SpriteFrame(`f${i}`, new Texture({ source: new TextureSource({ width: 30 + i, height: 30 }) })),
);

function buildAnew(container: Container): void {
  if (container.renderGroup) container.renderGroup.structureDidChange = true;
  for (const child of container.children) buildAnew(child);
}

// Frames reuse what the last one built. Whatever happened in between, that must look like a frame built from nothing.
test.each([1, 2, 3])("a frame after any changes shows what one from scratch shows (round %i)", (round) => {
  let seed = round;
  const chance = (n: number) => {
    seed = (seed * 1103515245 + 12345) & 0x7fffffff;
    return Math.floor((seed / 0x80000000) * n);
  };
  const probe = new DrawingProbe();
  const top = new Node("top");
  app.root.addChild(top);
  const nodes = [top];
  const alive = () => nodes.filter((node) => node.isValid);

  const changes: ((node: Node, sprite: Sprite | null) => void)[] = [
    (node) => {
      const child = new Node("child");
      child.setSize(10 + chance(50), 20);
      if (chance(3)) child.addComponent(Sprite).frame = frames[chance(20)]!;
      if (alive().length < 40) nodes.push(node.addChild(child, chance(3)));
    },
    (node) => node !== top && chance(3) === 0 && node.destroy(),
    (node) => (node.active = node === top || !node.active),
    (node) => node.setPosition(chance(100), chance(100)),
    (node) => (node.opacity = chance(256)),
    (node) => {
      const to = alive()[chance(alive().length)]!;
      if (node !== top && to !== node && !node.isAncestorOf(to)) to.addChild(node, chance(3));
    },
    (_, sprite) => sprite && (sprite.frame = chance(3) ? frames[chance(20)]! : null),
    (_, sprite) => sprite && (sprite.mode = chance(2) ? "sliced" : "simple"),
    (_, sprite) => sprite && (sprite.gray = !sprite.gray),
    (_, sprite) => sprite && (sprite.enabled = !sprite.enabled),
    (node) => (node.getComponent(Mask) ?? node.addComponent(Mask)).destroy(),
    (node) => ((node.getComponent(Mask) ?? node.addComponent(Mask)).shape = chance(2) ? "rect" : "ellipse"),
    (node) => setDrawn(node, node === top || chance(2) === 0),
    (node) => drawApart(node, chance(2) === 0),
    (node) => setDrawOrder(node, chance(2) ? node.children.flatMap((child) => [child, ...child.children]) : null),
  ];
  for (let frame = 0; frame < 300; frame++) {
    for (let i = chance(6); i >= 0; i--) {
      const node = alive()[chance(alive().length)]!;
      changes[chance(changes.length)]!(node, node.getComponent(Sprite));
    }
    app.step(1 / 60);
    // A node that leaves an order's container shows again one frame later.
    probe.render(app.stage);
    probe.render(app.stage);
    const kept = probe.drawn;
    buildAnew(app.stage);
    probe.render(app.stage);
    expect(kept.map(({ texture, ...rest }) => [texture.uid, rest])).toEqual(probe.drawn.map(({ texture, ...rest }) => [texture.uid, rest]));
  }
  top.destroy();
  app.step(0);
});

test("a picture that gives way to its neighbour's can be freed: nothing is drawn with it any more", () => {
  const probe = new DrawingProbe();
  const top = new Node("top");
  const sprites = [0, 1].map((i) => {
    const sprite = top.addChild(new Node("icon")).addComponent(Sprite);
    sprite.frame = frames[i]!;
    return sprite;
  });
  app.root.addChild(top);
  const sources = (): number[] => {
    app.step(0);
    probe.render(app.stage);
    return probe.sources.map((source) => frames.findIndex((frame) => frame.texture.source === source));
  };
  expect(sources()).toEqual([0, 1]);
  sprites[0]!.frame = frames[1]!;
  expect(sources()).toEqual([1]);
  top.destroy();
});

test("a part that is drawn at a level lies over its parent's neighbours until it is lowered, and goes with its parent", () => {
  const probe = new DrawingProbe();
  const [top, first, plate, second, level] = ["top", "first", "plate", "second", "level"].map((name) => new Node(name));
  for (const [i, node] of [first!, plate!, second!].entries()) node.addComponent(Sprite).frame = frames[i]!;
  for (const node of [first!, second!, level!]) top!.addChild(node);
  first!.addChild(plate!);
  app.root.addChild(top!);
  drawApart(top!);
  const lower = drawAt(plate!, level!);
  const drawn = () => {
    app.step(0);
    probe.render(app.stage);
    return probe.drawn.map(({ texture }) => frames.findIndex((frame) => frame.texture === texture));
  };
  expect(drawn()).toEqual([0, 2, 1]);
  first!.active = false;
  expect(drawn()).toEqual([2]);
  first!.active = true;
  lower();
  expect(drawn()).toEqual([0, 1, 2]);
  drawAt(plate!, level!);
  first!.destroy();
  expect(drawn()).toEqual([2]);
  top!.destroy();
  expect(drawn()).toEqual([]);
});
