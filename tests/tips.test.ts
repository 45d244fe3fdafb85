/*
 * Calls TipsManager directly and steps the clock to see when toasts, item tips and power tips come
 * and go. Toasts and item tips are children of `tipsNode`, power tips of `forceNode`. Toasts work
 * at once, while the other two need `init` and a settled load first, which is why the last two
 * tests call it themselves.
 */
import { expect, test, vi } from "vitest";
import { middleOf } from "./finger";
import { useGame } from "./game";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { input } from "#engine/input/input";
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import "#items/tips/item_tips";
import "#core/components";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";

/** Finished tips wait in their pools with all they show. */
const game = useGame({ mayStay: /asset/ });

const tips = TipsManager.Instance;
/**
 * A tip may already be a child while its scale is still about zero; it counts only once it has
 * grown.
 */
const shown = (): Node[] => ViewManager.Instance.tipsNode.children.filter((node) => node.scale > 0.01);
/**
 * Gives undefined when no power tip is there, so one call checks both presence and content.
 */
const power = () => {
  const text = (name: string) => game.find(`war/${name}`)?.getComponent(Label);
  return text("addNum") && { value: text("warNum")!.text, change: text("addNum")!.text, color: text("addNum")!.color.toLowerCase() };
};

test("toasts need no preload, and start one after the other", async () => {
  for (let i = 1; i <= 10; i++) tips.showTips(`第${i}条`);
  game.step(0.15);
  expect(shown()).toHaveLength(1);
  expect(game.text(shown()[0]!)).toBe("第1条");
  let most = 0;
  // Looks every tenth of a second and keeps the highest count, since toasts overlap while older
  // ones leave.
  for (let time = 0; time < 3.6; time += 0.1) {
    game.step(0.1);
    most = Math.max(most, shown().length);
  }
  expect(most).toBe(4);
  game.step(2);
  expect(ViewManager.Instance.tipsNode.children).toEqual([]);
  expect(tips.timerFlag).toBe(false);
});

test("a long toast wraps inside the screen, and its links call nothing", () => {
  // Every JavaScript object inherits a `constructor`, so a careless lookup of the handler by name
  // would find a function to call.
  tips.showTips(`<on click='constructor'>${"很长的提示".repeat(8)}</on>`);
  game.step(0.15);
  const label = shown()[0]!.childByName("lblDesc")!.getComponent(RichText)!;
  expect(label.lineCount).toBe(2);
  expect(label.node.worldRect.x).toBeGreaterThan(0);
  game.tap(label.node);
});

test("item and power tips appear once their layouts are loaded", async () => {
  const sound = vi.spyOn(AudioManager.ins, "playSound").mockImplementation(() => undefined as never);
  tips.showItemTips([{ id: 101000, amount: 5 }]);
  tips.showForceTips(100, 1);
  expect(sound).not.toHaveBeenCalled();
  expect(power()).toBeUndefined();
  tips.init();
  await game.settle();

  // One that is shown, one made for a single purpose, one that no table knows.
  const special = 108001;
  tips.showItemTips([
    { id: 101000, amount: 5 },
    { id: special, amount: 1 },
    { id: 1, amount: 1 },
  ]);
  game.step(0.2);
  // One sound for the whole batch, and below one tip: of the three items only the first is shown.
  expect(sound.mock.calls).toEqual([[AudioConfig.GET_ITEM_AWARD]]);
  expect(ViewManager.Instance.tipsNode.children).toHaveLength(1);
  expect(game.text("itemtips")).toMatch(/x5$/);
  // A finger reaches what lies below.
  expect(input.receiverAt(middleOf(game.get("itemtips/item")))).toBeNull();
  game.step(2);
});

test("a new power tip takes the place of the last one, which goes by itself", async () => {
  tips.init();
  await game.settle();
  tips.showForceTips(3482190, 0);
  await game.settle();
  expect(power()).toEqual({ value: "348.2万", change: "+0", color: "#90ff5f" });
  expect(ViewManager.Instance.forceNode.childByPath("force_item_tips/action")!.children).toHaveLength(1);
  tips.showForceTips(3480690, -1500);
  expect(ViewManager.Instance.forceNode.children).toHaveLength(1);
  // The value is cut to one decimal, not rounded: 3480690 is 348.069万 and reads 348.0. A change of
  // 0 counts as a gain, with its plus sign and green, and a loss is red.
  expect(power()).toEqual({ value: "348.0万", change: "-1500", color: "#fe4e37" });
  game.step(0.1);
  expect(ViewManager.Instance.forceNode.childByPath("force_item_tips/action")!.children).toHaveLength(0);
  game.step(2);
  expect(power()).toBeUndefined();
});
