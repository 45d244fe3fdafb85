import { Texture, TextureSource } from "pixi.js";
import { afterEach, expect, test } from "vitest";
import { DrawingProbe } from "#tests/drawing";
import { app } from "../scene/app";
import { SpriteFrame } from "../assets/assets";
import { setDrawn, setDrawOrder } from "./draw_order";
import { Graphics } from "./graphics";
import { HIT_FLASH } from "./material";
import { Node } from "../scene/node";
import { build, clone } from "../scene/prefab";
import { Sprite } from "./sprite";
import "./mask";

const source = new TextureSource({ width: 200, height: 100 });
const frame = new SpriteFrame("panel", new Texture({ source }), { left: 20, right: 20, top: 10, bottom: 10 });
const probe = new DrawingProbe();
const draw = () => {
  app.step(1 / 60);
  probe.render(app.stage);
  return probe.drawn;
};

afterEach(() => app.root.destroyAllChildren());

function spriteNode(name: string, parent: Node = app.root): Node {
  const node = new Node(name);
  node.setSize(40, 20);
  parent.addChild(node);
  node.addComponent(Sprite).frame = frame;
  return node;
}

test("a sprite fills its node's box around the anchor, and keeps doing so when it gets children", () => {
  const node = spriteNode("a");
  node.setAnchor(0, 1);
  node.setPosition(100, 300);
  const [x, y] = [100, app.visibleHeight - 300];
  expect(draw()[0]!.rect).toEqual([x, y, x + 40, y + 20]);
  const child = spriteNode("child", node);
  child.setPosition(5, 5);
  node.scaleX = 2;
  node.opacity = 128;
  const [own, below] = draw();
  expect(own!.rect).toEqual([x, y, x + 80, y + 20]);
  expect(below!.rect).toEqual([x + 10 - 40, y - 5 - 10, x + 10 + 40, y - 5 + 10]);
  expect([own!.color >>> 24, below!.color >>> 24]).toEqual([128, 128]);
});

test("grey, flashing, sliced and filled pictures share one draw call, a change rebuilds nothing, null draws nothing", () => {
  const sprites = Array.from({ length: 30 }, (_, i) => spriteNode(`s${i}`).getComponent(Sprite)!);
  sprites[3]!.gray = true;
  sprites[4]!.material = HIT_FLASH;
  sprites[5]!.mode = "sliced";
  sprites[6]!.mode = "filled";
  expect(draw()).toHaveLength(30);
  expect(probe.calls).toBe(1);
  const { rebuilt } = probe;
  sprites[4]!.materialValue = 0.5;
  sprites[6]!.fillRange = 0.25;
  sprites[7]!.color = "#ff0000";
  const drawn = draw();
  expect(drawn[6]!.rect[2] - drawn[6]!.rect[0]).toBe(10);
  expect(drawn[7]!.color & 0xffffff).toBe(0x0000ff);
  expect(probe.rebuilt).toBe(rebuilt);
  sprites[0]!.frame = null;
  sprites[1]!.enabled = false;
  expect(draw()).toHaveLength(28);
  sprites[0]!.frame = frame;
  expect(draw()).toHaveLength(29);
});

test("a copy shows the same, and two pictures can't share a node", () => {
  const node = build({ name: "n", w: 10, h: 10, comps: [{ type: "Sprite", color: "#102030", alpha: 51, gray: true }] });
  node.getComponent(Sprite)!.frame = frame;
  app.root.addChild(clone(node));
  expect(draw()[0]).toMatchObject({ color: (51 << 24) + 0x302010, texture: frame.texture });
  expect(() => node.addComponent(Graphics)).toThrow(/"n" draws something already/);
});

test("like parts of all cells are drawn one after another, masked ones with all below, with the opacity of their parents", () => {
  const content = new Node("content");
  app.root.addChild(content);
  const cells = [0, 1, 2].map((i) => {
    const cell = spriteNode("cell", content);
    cell.setPosition(i * 100, 0);
    cell.opacity = 128;
    const icon = spriteNode("icon", cell);
    icon.opacity = 128;
    const head = new Node("head");
    head.setSize(10, 10);
    cell.addChild(head);
    head.addComponent("Mask");
    spriteNode("face", head);
    return cell;
  });
  const plain = draw().map((d) => d.rect[0]);
  const parts = (name: string) => cells.slice(0, 2).map((cell) => cell.find(name)!);
  setDrawOrder(content, [...cells.slice(0, 2), ...parts("icon"), ...parts("head")]);
  const drawn = draw();
  expect(plain).toEqual([-20, -20, -20, 80, 80, 80, 180, 180, 180]);
  expect(drawn.map((d) => d.rect[0])).toEqual([-20, 80, -20, 80, -20, 80]);
  expect(drawn.map((d) => d.color >>> 24)).toEqual([128, 128, 64, 64, 128, 128]);
  cells[0]!.destroy();
  expect(draw()).toHaveLength(3);
  setDrawOrder(content, null);
  expect(draw()).toHaveLength(6);
});

test("a covered view isn't drawn until it is uncovered, also when its own picture moved meanwhile", () => {
  const view = spriteNode("view");
  setDrawn(view, false);
  expect(draw()).toHaveLength(0);
  spriteNode("late", view);
  expect(draw()).toHaveLength(0);
  setDrawn(view, true);
  expect(draw()).toHaveLength(2);
});
