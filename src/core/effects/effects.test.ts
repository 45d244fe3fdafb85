/*
 * Plays effects on served assets while time is stepped by hand, and checks that they end, report
 * it and give back what they loaded. Each test gets a new `parent` view, while the manager and the
 * speed factor are shared by all. Usually a test starts effects, awaits `loaded()` so that their
 * assets arrive, moves time on with `frames`, and then compares the parent's children, the
 * `onComplete` calls and the assets still held. Where the await is left out before the next step,
 * the effect is meant to be caught while it is loading.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loaded, serveAssets } from "#tests/asset_files";
import { app } from "#engine/scene/app";
import { type Asset, loadedBundle } from "#engine/assets/assets";
import { Node } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";
import type { EffectBase } from "./effect_base";
import { EffectManager, EffectType } from "./effect_manager";
import { EventManager } from "../events/event_manager";
import { SpriteFrameEffect } from "./sprite_frame_effect";

const { ACTION, SPINE, PARTICLE } = EffectType;
const PICTURES = "atlas:res/pictures";
const glow = {
  name: "glow",
  root: {
    name: "glow",
    comps: [
      { type: "Animation", clips: [{ $asset: "clip:glow" }] },
      { type: "Sprite", frame: { $frame: ["pictures", "a"] } },
    ],
  },
};
/**
 * A prefab without a clip: with an `Animation` component it completes at once, without one it only
 * logs an error.
 */
const still = (comps: object[]) => ({ content: { name: "still", root: { name: "still", comps } } });
const moved = { jump: { duration: 0.5, parts: {} } };

// Comes before the manager is created, because its constructor subscribes to the speed events.
EventManager.Instance.init();
const effects = EffectManager.Instance;
let parent: Node;

beforeEach(() => {
  // Two paths share this content, so only the name can decide which prefab stays loaded.
  const shiny = { content: glow, deps: ["clip:res/glow", PICTURES] };
  serveAssets({
    res: {
      "atlas:pictures": { content: ["a", "b"] },
      "clip:glow": {
        content: {
          duration: 0.5,
          nodes: {
            "": {
              angle: [
                [0, 0],
                [0.5, 90],
              ],
            },
          },
        },
      },
      "prefab:effect/tx_burst": shiny,
      "prefab:effect/tx_ui_lg_huang": shiny,
      "prefab:effect/tx_empty": still([{ type: "Animation" }]),
      "prefab:effect/tx_plain": still([]),
      "skeleton:hero": {
        content: { atlas: { $asset: PICTURES.replace("res/", "") }, parts: [{ name: "head", frame: "a" }], animations: moved },
        deps: [PICTURES],
      },
      "particle:effect/particle/petals": { content: { frame: { $frame: ["pictures", "a"] }, burst: 3, life: 0.5 }, deps: [PICTURES] },
      "atlas:effect/sprite_frame/fire": { content: ["f1", "f2"] },
    },
  });
  parent = app.root.addChild(new Node("view"));
});
afterEach(() => {
  vi.restoreAllMocks();
  // The factor is static and would otherwise speed up the effects of the next test.
  effects.setAllSpeed(1);
  app.root.destroyAllChildren();
  app.step(0);
  // Whatever registered for speed changes must have left again once its node is gone; the brackets
  // reach the private map.
  expect(effects["effectMap"].size).toBe(0);
});

const frames = (seconds: number): void => {
  for (let i = 0; i < seconds * 10; i++) app.step(0.1);
};
/**
 * An empty list means that every reference has been given back.
 */
const held = (): Asset[] => loadedBundle("res")!.loadedAssets;
/**
 * Leaves out children that are destroyed but may still be listed.
 */
const shown = (): string[] => parent.children.filter((child) => child.isValid).map((child) => child.name);

// The last column is the count times the 0.5 seconds of one play, so three bursts take 1.5. The
// effect must still be there 0.2 seconds before that and be gone 0.4 after it.
test.each([
  [ACTION, "tx_burst", 3, 1.5],
  [SPINE, "hero", 2, 1],
  [PARTICLE, "petals", 2, 1],
])("an effect of kind %d plays as often as asked for, then tells and leaves nothing", async (type, name, count, seconds) => {
  const error = vi.spyOn(console, "error");
  const done = vi.fn();
  effects.showEft(name, count, done, type, parent);
  await loaded();
  frames(seconds - 0.2);
  expect([shown().length, done.mock.calls.length]).toEqual([1, 0]);
  frames(0.6);
  expect([parent.children, done.mock.calls.length, held()]).toEqual([[], 1, []]);
  expect(error).not.toHaveBeenCalled();
});

test("an endless effect ends with its handle or its view, once", async () => {
  const other = app.root.addChild(new Node("other"));
  const handle = effects.showEft("tx_burst", 0, null, ACTION, parent);
  effects.showEft("tx_burst", 0, null, ACTION, other.addChild(new Node("inside")));
  effects.showEft("hero", 0, null, SPINE, other);
  await loaded();
  frames(5);
  const prefab = loadedBundle("res")!.get("effect/tx_burst")!;
  // One reference for each of the two bursts; the figure below `other` uses another asset.
  expect([shown(), prefab.refCount]).toEqual([["glow"], 2]);
  handle.destroy();
  handle.destroy();
  frames(0.1);
  // The manager still remembers the ended effect for this parent and destroys it a third time,
  // which must not take the reference of the other burst.
  effects.onViewDestroy(parent);
  expect(prefab.refCount).toBe(1);
  other.destroy();
  effects.onViewDestroy(other);
  frames(0.1);
  expect(held()).toEqual([]);
});

test("a second endless effect below one parent ends the first, shown or still loading", async () => {
  for (const name of ["tx_burst", "tx_burst", "hero"]) {
    effects.showEft(name, 0, null, name === "hero" ? SPINE : ACTION, parent);
    // Leaves the figure loading, so that the burst after the loop replaces an effect that has no
    // asset yet. The second round has already replaced a shown one.
    if (name === "hero") break;
    await loaded();
    frames(0.1);
    expect(shown()).toEqual(["glow"]);
  }
  effects.showEft("tx_burst", 0, null, ACTION, parent);
  await loaded();
  frames(0.1);
  expect([shown(), held().some((asset) => asset.path === "hero")]).toEqual([["glow"], false]);
});

test("a counted effect whose view closes early leaves nothing either", async () => {
  const done = vi.fn();
  effects.showEft("tx_burst", 1, done, ACTION, parent);
  effects.showEft("hero", 1, done, SPINE, parent);
  await loaded();
  frames(0.1);
  // Still loading when the parent is destroyed, so its prefab arrives for an invalid parent and
  // must be given back unused.
  effects.showEft("tx_burst", 1, done, ACTION, parent);
  parent.destroy();
  await loaded();
  frames(1);
  expect([held(), done.mock.calls.length]).toEqual([[], 0]);
});

test("what can't play", async () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const done = vi.fn();
  expect(effects.showEft("tx_burst", 1, done, EffectType.FRAMEANI, parent)).toBeNull();
  // Without a parent the prefab is loaded but returned at once, and `onComplete` isn't called.
  effects.showEft("tx_burst", 1, done, ACTION);
  effects.showEft("tx_none", 1, done, ACTION, parent);
  await loaded();
  expect([held(), done.mock.calls.length]).toEqual([[], 0]);

  const empty = effects.showEft("tx_empty", 1, done, ACTION, parent);
  effects.showEft("tx_plain", 1, done, ACTION, parent);
  await loaded();
  // The one call comes from the prefab without a clip, whose node is gone again. The node without
  // an `Animation` stays, as nothing ever completes it.
  expect([empty.isNostate, done.mock.calls.length, shown()]).toEqual([true, 1, ["still"]]);
  expect(error).toHaveBeenCalledExactlyOnceWith("tx_plain:have no Animathion component");
});

test("one may stay after its end, and the prefab of a frequent one stays loaded", async () => {
  const done = vi.fn();
  // The last argument keeps the node after its final play; the three before it only fill the
  // unused places.
  effects.showEft("tx_burst", 1, done, ACTION, parent, true, 0, 0, false);
  effects.showEft("tx_ui_lg_huang", 1, done, ACTION, parent);
  await loaded();
  frames(1);
  expect([done.mock.calls.length, shown()]).toEqual([2, ["glow"]]);
  parent.destroy();
  frames(0.1);
  // The burst's prefab goes with the view, while the frequent one keeps its single reference for
  // good.
  expect(
    held()
      .filter((asset) => asset.path.startsWith("effect/"))
      .map((asset) => asset.path),
  ).toEqual(["effect/tx_ui_lg_huang"]);
});

test("the speed factor multiplies each effect's own speed", async () => {
  const burst = effects.showEft("tx_burst", 0, null, ACTION, parent);
  expect(burst.speed).toBe(-1);
  // Set before the prefab is there, so it is kept and becomes the effect's own speed on arrival: 3
  // times the factor 2 gives 6.
  burst.speed = 3;
  const hero: EffectBase = effects.showEft("hero", 0, null, SPINE, parent.addChild(new Node("a")));
  const fire = new SpriteFrameEffect();
  fire.play("fire", { followSpeed: true, parent: parent.addChild(new Node("b")) });
  effects.setAllSpeed(2);
  await loaded();
  expect([burst, hero, fire].map((effect) => effect.speed)).toEqual([6, 2, 2]);
  effects.setAllSpeed(0.5);
  // The burst stays at 6 because its kind never enters the manager's map; it reads the factor only
  // when it is shown.
  expect([burst, hero, fire].map((effect) => effect.speed)).toEqual([6, 0.5, 0.5]);
  frames(1.1);
  const picture = fire.node!.getComponent(Sprite)!;
  expect([picture.frame?.name, fire.node!.width]).toEqual(["f2", 10]);
  // The node goes back to the pool as if new.
  const node = fire.node!;
  // Changed on purpose, so that the reset to 1 can be seen; the node was fetched first because
  // `destroy` clears the handle's own link to it.
  node.scale = 2;
  fire.destroy();
  expect([node.components.length, node.scale, node.parent]).toEqual([0, 1, null]);
});
