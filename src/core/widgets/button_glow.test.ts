/*
 * Follows one glow through its life: made at its plain size, resized by a second call, then
 * removed twice.
 */
import { afterEach, expect, test, vi } from "vitest";
import { frames } from "#tests/finger";
import { app } from "#engine/scene/app";
import { Node } from "#engine/scene/node";
import { playBtnEft, removeBtnEft } from "./button_glow";
import { EffectManager } from "../effects/effect_manager";
import { EventManager } from "../events/event_manager";
import { ResLoader } from "../resources/res_loader";

afterEach(() => {
  vi.restoreAllMocks();
  app.root.destroyAllChildren();
  frames(1);
});

test("a button glows once, can be resized and leaves nothing behind", () => {
  EventManager.Instance.init();
  vi.spyOn(ResLoader, "load").mockReturnValue(undefined);
  const show = vi.spyOn(EffectManager.Instance, "showEft");
  const button = app.root.addChild(new Node("btnBuy"));
  const glow = playBtnEft(null, button, 0, 0);
  // The first call passed 0 for both scales and so left the size alone; this one finds the holder
  // through the effect and scales it.
  expect(playBtnEft(glow, button, 2, 1.5)).toBe(glow);
  expect(show).toHaveBeenCalledOnce();
  expect(button.children.map((holder) => [holder.scaleX, holder.scaleY])).toEqual([[2, 1.5]]);
  removeBtnEft(glow);
  // Removing the same effect again must not throw.
  removeBtnEft(glow);
  frames(1);
  expect(button.children).toEqual([]);
});
