import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { frames, tap } from "#tests/finger";
import { app } from "../scene/app";
import { BlockInput } from "./block_input";
import { Button, ButtonEvent } from "./button";
import { setDrawn } from "../drawing/draw_order";
import { input, KeyEvent } from "./input";
import { Mask } from "../drawing/mask";
import { Node } from "../scene/node";
import { Slider, SliderEvent } from "./slider";
import { tapGuard } from "./tap_guard";
import { Toggle, ToggleEvent } from "./toggle";
import { type Touch, TouchEvent } from "./touch";

const log: string[] = [];
const taken = () => log.splice(0).join(", ");

function box(name: string, parent: Node = app.root, { x = 0, y = 0, w = 100, h = 100 } = {}): Node {
  const node = new Node(name);
  node.setSize(w, h);
  node.setPosition(x, y);
  return parent.addChild(node);
}

/** Notes every touch event of the node, captured ones in brackets. */
function listen(node: Node): Node {
  for (const type of ["start", "move", "end", "cancel"]) {
    node.on(`touch-${type}`, () => log.push(`${node.name} ${type}`));
    node.on(`capture-touch-${type}`, () => log.push(`(${node.name} ${type})`));
  }
  return node;
}

let screen: Node;
beforeEach(() => {
  screen = box("screen", app.root, { x: 500, y: 500, w: 1000, h: 1000 });
});
afterEach(() => {
  input.cancelAll();
  app.root.destroyAllChildren();
  frames(1);
  log.length = 0;
});

describe("who gets a touch", () => {
  test("the topmost receiver, by drawing order, whatever lies deeper in the tree", () => {
    const low = listen(box("low", screen));
    const holder = box("holder", screen);
    listen(box("deep", holder));
    tap({ x: 500, y: 500 });
    expect(taken()).toBe("(deep start), deep start, (deep end), deep end");
    low.siblingIndex = 5;
    tap({ x: 500, y: 500 });
    expect(taken()).toBe("(low start), low start, (low end), low end");
  });

  test.each<[string, (top: Node, holder: Node) => void]>([
    ["inactive", (top) => (top.active = false)],
    ["below an inactive node", (_top, holder) => (holder.active = false)],
    ["dying", (top) => top.destroy()],
    ["detached", (top) => top.removeFromParent()],
    ["not drawn", (_top, holder) => setDrawn(holder, false)],
    ["elsewhere", (top) => (top.x = 300)],
    ["of no size", (top) => top.setScale(0)],
    [
      "cut away by a mask",
      (_top, holder) => {
        holder.setSize(40, 40);
        holder.addComponent(Mask);
      },
    ],
    ["deaf", (top) => top.off(TouchEvent.START)],
  ])("not one that is %s", (_name, hide) => {
    listen(box("low", screen));
    const top = box("top", box("holder", screen));
    top.on(TouchEvent.START, () => log.push("top start"));
    hide(top, top.parent ?? top);
    tap({ x: 530, y: 530 });
    expect(taken()).toBe("(low start), low start, (low end), low end");
  });

  test("turned and scaled boxes are hit where they are drawn", () => {
    const node = listen(box("node", screen, { w: 200, h: 20 }));
    node.angle = 90;
    node.setScale(1, 2);
    tap({ x: 515, y: 590 });
    expect(taken()).toContain("node start");
    tap({ x: 590, y: 500 });
    expect(taken()).toBe("");
  });

  test("a blocker swallows, and lets single touches through to what lies below, to their end", () => {
    listen(box("below", screen));
    const blocker = box("blocker", screen, { w: 600, h: 600 });
    blocker.addComponent(BlockInput);
    tap({ x: 500, y: 500 });
    expect(taken()).toBe("");
    blocker.on(TouchEvent.START, (touch: Touch) => touch.letThrough());
    input.touchStart(1, 500, 500);
    input.touchMove(1, 530, 500);
    input.touchEnd(1, 530, 500);
    expect(taken()).toBe("(below start), below start, (below move), below move, (below end), below end");
  });

  test.each([
    ["far outside is a cancel", 700, "cancel"],
    ["just outside, having hardly moved, is still a tap", 553, "end"],
  ])("a finger that is lifted %s", (_, x, last) => {
    listen(box("node", screen));
    input.touchStart(1, 548, 500);
    input.touchMove(1, x, 500);
    input.touchEnd(1, x, 500);
    expect(taken().split(", ").at(-1)).toBe(`node ${last}`);
  });

  test("one can ask who lies above a node at a point", () => {
    const mask = listen(box("mask", screen, { w: 1000, h: 1000 }));
    const dialog = box("dialog", screen, { w: 200, h: 200 });
    dialog.addComponent(BlockInput);
    expect(input.receiverAbove(mask, { x: 550, y: 550 })).toBe(dialog);
    expect(input.receiverAbove(mask, { x: 650, y: 550 })).toBeNull();
    expect(input.receiverAbove(dialog, { x: 550, y: 550 })).toBeNull();
  });
});

describe("how it travels", () => {
  test("down through capturing parents, then up from the target, until someone stops it", () => {
    const parent = listen(box("parent", screen, { w: 300, h: 300 }));
    const child = listen(box("child", parent));
    input.touchStart(1, 500, 500);
    expect(taken()).toBe("(parent start), (child start), child start, parent start");
    const stop = (touch: Touch) => touch.stop();
    child.on(TouchEvent.MOVE, stop);
    input.touchMove(1, 510, 500);
    expect(taken()).toBe("(parent move), (child move), child move");
    parent.on(TouchEvent.CAPTURE_MOVE, stop);
    input.touchMove(1, 520, 500);
    expect(taken()).toBe("(parent move)");
    input.touchCancel(1);
    expect(taken()).toBe("(parent cancel), (child cancel), child cancel, parent cancel");
  });

  test("fingers are apart and know their way", () => {
    const seen = vi.fn();
    const node = box("node", screen);
    node.on(TouchEvent.MOVE, (touch: Touch) => seen(touch.id, touch.startLocation, touch.delta, touch.location, touch.target === node));
    input.touchStart(1, 500, 500);
    input.touchStart(2, 490, 510);
    input.touchMove(1, 505, 500);
    input.touchMove(2, 490, 530);
    input.touchMove(1, 505, 490);
    expect(seen.mock.calls).toEqual([
      [1, { x: 500, y: 500 }, { x: 5, y: 0 }, { x: 505, y: 500 }, true],
      [2, { x: 490, y: 510 }, { x: 0, y: 20 }, { x: 490, y: 530 }, true],
      [1, { x: 500, y: 500 }, { x: 0, y: -10 }, { x: 505, y: 490 }, true],
    ]);
  });

  test("a failing listener doesn't keep the others from hearing", () => {
    const error = vi.spyOn(console, "error").mockImplementation(() => {});
    const parent = listen(box("parent", screen, { w: 300, h: 300 }));
    box("child", parent).on(TouchEvent.END, () => {
      throw new Error("broken on purpose");
    });
    tap({ x: 500, y: 500 });
    expect(taken()).toContain("parent end");
    expect(error).toHaveBeenCalledOnce();
    error.mockRestore();
  });

  test("fingers are taken away when the app goes to the background", () => {
    listen(box("node", screen));
    input.touchStart(1, 500, 500);
    app.setBackground(true);
    app.setBackground(false);
    input.touchEnd(1, 500, 500);
    expect(taken()).toBe("(node start), node start, (node cancel), node cancel");
  });

  test("keys reach their listeners", () => {
    const heard = vi.fn();
    input.events.on(KeyEvent.DOWN, heard);
    input.keyDown("Escape");
    input.events.off(KeyEvent.DOWN, heard);
    expect(heard).toHaveBeenCalledExactlyOnceWith("Escape");
  });
});

describe("a quick second tap after the screen has changed", () => {
  const wait = (ms: number) => vi.advanceTimersByTime(ms);
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => {
    // A touch elsewhere ends it; the next time begins anew.
    tapGuard.surprise.ends = 0;
    tap({ x: 0, y: 0 });
    vi.useRealTimers();
  });

  /** A button that opens a screen of buttons above itself. */
  function opener(): Node {
    const button = listen(box("opener", screen));
    button.on(TouchEvent.END, () => {
      box("opened", screen, { w: 600, h: 600 }).on(TouchEvent.END, () => log.push("opened"));
      tapGuard.screenChanged();
    });
    tap(button);
    taken();
    return button;
  }

  test.each<[string, { ms: number; x: number; ago?: number }, string]>([
    ["on the same place", { ms: 100, x: 510 }, ""],
    ["after a pause", { ms: 350, x: 510 }, "opened"],
    ["elsewhere", { ms: 100, x: 600 }, "opened"],
    ["that has waited for a slow device", { ms: 900, ago: 800, x: 510 }, ""],
  ])("%s", (_, { ms, x, ago = 0 }, heard) => {
    opener();
    wait(ms);
    input.touchStart(0, x, 500, ago);
    input.touchEnd(0, x, 500, ago);
    expect(taken()).toBe(heard);
  });

  test("doesn't press, but may scroll", () => {
    const button = opener();
    const view = app.root.find("opened")!;
    view.on(TouchEvent.CAPTURE_MOVE, () => log.push("scrolls"));
    wait(100);
    const { x, y } = button.worldPosition;
    input.touchStart(1, x, y);
    input.touchMove(1, x, y + 60);
    input.touchEnd(1, x, y + 60);
    expect(taken()).toBe("scrolls");
  });

  test("presses nothing that has come while the first one's finger was still down", () => {
    listen(box("uncovered", screen));
    const cover = box("cover", screen);
    cover.on(TouchEvent.START, () => {
      cover.active = false;
      tapGuard.screenChanged();
    });
    tap(cover);
    wait(100);
    tap(cover.worldPosition);
    expect(taken()).not.toMatch(/(^| )uncovered end/);
  });

  test("doesn't press the same button when that has come to mean something else", () => {
    const button = listen(box("accept", screen));
    button.on(TouchEvent.END, () => tapGuard.targetChanged());
    tap(button);
    taken();
    wait(100);
    tap(button);
    expect(taken()).not.toMatch(/(^| )accept end/);
    wait(350);
    tap(button);
    expect(taken()).toMatch(/(^| )accept end/);
  });

  test("doesn't press it either when the finger has tapped on in vain until the answer came", () => {
    const button = listen(box("asked", screen));
    tap(button);
    const first = tapGuard.lastTap;
    wait(400);
    tap(button);
    wait(350);
    tapGuard.targetChanged(first);
    taken();
    wait(50);
    tap(button);
    expect(taken()).not.toMatch(/(^| )asked end/);
    wait(600);
    tap(button);
    expect(taken()).toMatch(/(^| )asked end/);
  });

  test("presses nothing that a slow answer has opened above a button that the finger has tapped on for, but does press that", () => {
    const button = listen(box("step", screen));
    tap(button);
    const first = tapGuard.lastTap;
    wait(400);
    tap(button);
    wait(350);
    listen(box("opened", screen, { w: 600, h: 600 }));
    tapGuard.screenChanged();
    tapGuard.answered(first);
    taken();
    wait(50);
    tap(button.worldPosition);
    expect(taken()).not.toMatch(/(^| )opened end/);
    button.siblingIndex = 5;
    tap(button);
    expect(taken()).toMatch(/(^| )step end/);
  });

  test("presses what a later change uncovers: by then nobody taps on for the answer", () => {
    const button = listen(box("asked", screen));
    tap(button);
    const first = tapGuard.lastTap;
    wait(200);
    tap(button);
    tapGuard.targetChanged(first);
    wait(3000);
    tapGuard.screenChanged();
    taken();
    wait(250);
    tap(button);
    expect(taken()).toMatch(/(^| )asked end/);
  });

  test("presses another button that the finger has gone on to, though the first one now means something else", () => {
    const [asked, next] = [listen(box("asked", screen)), listen(box("next", screen))];
    next.setPosition(200, 0);
    tap(asked);
    const first = tapGuard.lastTap;
    wait(100);
    tap(next);
    tapGuard.targetChanged(first);
    taken();
    wait(100);
    tap(next);
    expect(taken()).toMatch(/(^| )next end/);
  });

  test("nor does a first one that comes a moment too late for a popup, which has gone by itself", () => {
    const button = listen(box("uncovered", screen));
    tapGuard.changesByItself();
    wait(250);
    tap(button);
    expect(taken()).not.toMatch(/(^| )uncovered end/);
    wait(150);
    tap(button);
    expect(taken()).toMatch(/(^| )uncovered end/);
  });

  test("a button that stays hears a quick series that began too soon after a surprise, whatever else changes", () => {
    // Nobody has tapped there before.
    const button = listen(box("stays", screen, { x: 300 }));
    tapGuard.changesByItself();
    wait(200);
    tap(button);
    taken();
    const heard = [1, 2, 3].map(() => {
      wait(100);
      tapGuard.screenChanged();
      wait(100);
      tap(button);
      return /(^| )stays end/.test(taken());
    });
    expect(heard).toEqual([true, true, true]);
  });

  test("an answer is soon over for whoever has tapped on for it, though the screen goes on changing", () => {
    const button = listen(box("asked", screen));
    tap(button);
    const first = tapGuard.lastTap;
    wait(400);
    tap(button);
    tapGuard.targetChanged(first);
    for (let i = 0; i < 5; i++) {
      wait(500);
      tapGuard.screenChanged();
    }
    wait(100);
    taken();
    tap(button);
    expect(taken()).toMatch(/(^| )asked end/);
  });

  test("a screen that was long in coming hears at once from whoever has gone on to another place", () => {
    const [asked, next] = [listen(box("asked", screen)), listen(box("next", screen))];
    next.setPosition(200, 0);
    tap(asked);
    wait(700);
    listen(box("opened", screen)).siblingIndex = 5;
    tapGuard.changesByItself(tapGuard.lastTap);
    wait(200);
    taken();
    tap(asked.worldPosition);
    expect(taken()).not.toMatch(/(^| )opened end/);
    tap(next);
    expect(taken()).toMatch(/(^| )next end/);
  });

  test("a second finger presses nothing that the first one's tap has covered", () => {
    const covered = listen(box("covered", screen));
    const beside = listen(box("beside", screen));
    beside.setPosition(500, 0);
    const opener = box("first", screen);
    opener.setPosition(0, 400);
    opener.on(TouchEvent.END, () => {
      listen(box("opened", screen, { w: 600, h: 600 }));
      tapGuard.screenChanged();
    });
    const places = [opener, covered, beside].map((node) => node.worldPosition);
    for (const [id, { x, y }] of places.entries()) input.touchStart(id, x, y);
    taken();
    wait(50);
    for (const [id, { x, y }] of places.entries()) input.touchEnd(id, x, y);
    const heard = taken();
    expect(heard).toContain("covered cancel");
    expect(heard).toContain("beside end");
  });

  test("reaches what the first one was for, and goes on counting until the player has seen the change", () => {
    const button = opener();
    button.siblingIndex = 5;
    wait(100);
    tap(button);
    expect(taken()).toMatch(/(^| )opener end/);
    const heard = [1, 2, 3, 4, 5].map(() => {
      wait(150);
      tap(button.worldPosition);
      return taken();
    });
    expect(heard).toEqual(["", "", "", "", "opened"]);
  });
});

describe("controls", () => {
  test("a button clicks when the finger goes up on it, and tells when it is let go", () => {
    const outer = listen(box("outer", screen, { w: 300, h: 300 }));
    const node = box("btn", outer);
    const button = node.addComponent(Button);
    for (const type of Object.values(ButtonEvent)) node.on(type, (from: Button) => log.push(`${type} ${from === button && from.pressed}`));
    tap(node);
    expect(taken()).toBe("(outer start), press true, (outer end), release false, click false");
    input.touchStart(1, 500, 500);
    input.touchMove(1, 600, 500);
    expect(button.pressed).toBe(false);
    input.touchMove(1, 520, 500);
    expect(button.pressed).toBe(true);
    input.touchEnd(1, 600, 500);
    expect(taken()).not.toContain("click");
    input.touchStart(1, 500, 500);
    input.cancel(node, (button as unknown as { finger: Touch }).finger);
    input.touchEnd(1, 500, 500);
    expect(taken()).not.toContain("click");
    button.gray = true;
    tap(node);
    expect(taken()).toContain("click");
    button.interactable = false;
    tap(node);
    expect(taken()).toBe("(outer start), outer start, (outer end), outer end");
  });

  test("a button that rests because of its press stays small and soon breathes, until it is free again", () => {
    const [pressed, other] = [box("pressed", screen), box("other", screen, { x: 200 })];
    const buttons = [pressed, other].map((node) => node.addComponent(Button));
    pressed.on(ButtonEvent.CLICK, () => buttons.forEach((button) => button.rest(true)));
    tap({ x: 500, y: 500 });
    frames(30);
    expect([pressed.scale, other.scale]).toEqual([0.94, 1]);
    frames(60);
    const scales = Array.from({ length: 60 }, () => (frames(1), pressed.scale));
    expect([Math.min(...scales), Math.max(...scales)]).toEqual([expect.closeTo(0.85), expect.closeTo(0.94)]);
    expect(other.scale).toBe(1);
    buttons.forEach((button) => button.rest(false));
    frames(30);
    expect([pressed.scale, other.scale]).toEqual([1, 1]);
  });

  test("a held button shrinks and comes back to the scale it has by then", () => {
    const node = box("btn", screen);
    node.scale = 0.5;
    const button = node.addComponent(Button);
    input.touchStart(1, 500, 500);
    frames(10);
    expect(node.scale).toBeCloseTo(0.47);
    input.touchEnd(1, 500, 500);
    frames(10);
    expect(node.scale).toBe(0.5);
    node.on(ButtonEvent.CLICK, () => node.setScale(-0.5, 0.5));
    input.touchStart(1, 500, 500);
    frames(10);
    input.touchEnd(1, 500, 500);
    frames(10);
    expect([node.scaleX, node.scaleY]).toEqual([-0.5, 0.5]);
    input.touchStart(1, 500, 500);
    frames(10);
    button.enabled = false;
    expect([node.scaleX, node.scaleY]).toEqual([-0.5, 0.5]);
  });

  test("a toggle's handler may switch it back without an echo", () => {
    const node = box("toggle", screen);
    const toggle = node.addComponent(Toggle);
    toggle.mark = box("mark", node);
    const changed = vi.fn(() => {
      toggle.checked = false;
    });
    node.on(ToggleEvent.CHANGED, changed);
    toggle.checked = true;
    expect([toggle.mark.active, changed.mock.calls.length]).toEqual([true, 0]);
    toggle.checked = false;
    tap(node);
    expect(changed).toHaveBeenCalledExactlyOnceWith(toggle);
    expect([toggle.checked, toggle.mark.active]).toEqual([false, false]);
  });

  test("a slider follows the finger, and its handler may correct it", () => {
    const node = box("slider", screen, { w: 200, h: 10 });
    const slider = node.addComponent(Slider);
    slider.handle = box("handle", node, { w: 40, h: 40 });
    node.on(SliderEvent.SLIDE, () => {
      log.push(slider.progress.toFixed(2));
      slider.progress = Math.max(0.25, slider.progress);
    });
    slider.progress = 0.5;
    // Caught at the handle's rim, beside the thin bar: it doesn't jump.
    input.touchStart(1, 515, 515);
    input.touchMove(1, 535, 515);
    input.touchMove(1, 0, 500);
    input.touchEnd(1, 0, 500);
    expect(taken()).toBe("0.60, 0.00");
    expect([slider.progress, slider.handle.x]).toEqual([0.25, -50]);
    tap({ x: 580, y: 500 });
    expect(slider.progress).toBeCloseTo(0.9);
  });
});

describe("a small button", () => {
  const small = (name: string, parent: Node, x: number): Node => {
    const node = box(name, parent, { x, w: 30, h: 30 });
    node.addComponent(Button);
    node.on(ButtonEvent.CLICK, () => log.push(name));
    return node;
  };

  test.each([
    ["beside it, on its panel", 465, 535, "left"],
    ["between two: the nearer one", 527, 500, "right"],
    ["on a neighbour that is drawn below it", 540, 500, "right"],
    ["further away than a finger is wide", 500, 545, ""],
  ])("is pressed by a finger that misses it a little: %s", (_, x, y, pressed) => {
    const panel = box("panel", screen, { w: 400, h: 400 });
    panel.addComponent(BlockInput);
    small("right", panel, 50);
    small("left", panel, 0);
    tap({ x, y });
    expect(taken()).toBe(pressed);
  });

  test("answers beyond the mask that it fills, but not when it is scrolled away or covered", () => {
    const window = box("window", screen, { h: 30 });
    window.addComponent(Mask);
    const tab = small("tab", window, 0);
    tap({ x: 500, y: 535 });
    expect(taken()).toBe("tab");
    tab.y = 40;
    tap({ x: 500, y: 510 });
    tab.y = 0;
    box("cover", screen, { w: 400, h: 400 }).addComponent(BlockInput);
    tap({ x: 500, y: 535 });
    expect(taken()).toBe("");
  });
});
