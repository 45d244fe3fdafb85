/*
 * Tests the harness itself: finding, reading and tapping nodes, playing effects, and the check for
 * leftovers. The describe block shares one game whose hooks begin and end each of its tests, so an
 * effect that keeps a timer or an asset fails there without an assertion here. The last test
 * stands outside the block and calls those steps by hand, because it has to catch what the end
 * step throws.
 */
import { describe, expect, test, vi } from "vitest";
import "#scripts";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventManager } from "#core/events/event_manager";
import type { ActionEffect } from "#core/effects/action_effect";
import { app } from "#engine/scene/app";
import { loadBundle, type PrefabAsset } from "#engine/assets/assets";
import { Button, ButtonEvent } from "#engine/input/button";
import { Component } from "#engine/scene/component";
import { build } from "#engine/scene/prefab";
import { Game, useGame } from "./game";

describe("a game in a test", () => {
  const game = useGame();

  test("is played by name and place, and shows its texts", () => {
    const label = (text: string) => ({ name: "lbl", comps: [{ type: "Label", text }] });
    const place = { name: "btnOk", x: 300, y: 500, w: 100, h: 70 };
    const view = app.root.addChild(
      build({
        name: "view",
        kids: [
          { ...place, comps: [{ type: "Button" }], kids: [label("好")] },
          { ...label("藏"), active: false },
        ],
      }),
    );
    const clicked = vi.fn();
    game.get("btnOk").on(ButtonEvent.CLICK, clicked);
    expect(game.text("view")).toBe("好");
    game.tap("btnOk");
    // The offset of 40 and 20 from the button's 300, 500 stays within half its size, 50 and 35;
    // 10, 10 misses, which leaves two clicks with the tap by name.
    game.tapAt(340, 520);
    game.tapAt(10, 10);
    expect(clicked).toHaveBeenCalledTimes(2);
    expect(clicked.mock.lastCall![0]).toBeInstanceOf(Button);
    // It has the same place but is added later, so it lies above btnOk; being no descendant of it,
    // it makes `tap` throw before a touch is sent.
    view.addChild(build({ ...place, name: "cover", comps: [{ type: "BlockInput" }] }));
    expect(() => game.tap("btnOk")).toThrow('"cover" lies above it');
  });

  test("an effect of the built content plays, completes and gives everything back", async () => {
    const parent = app.root.addChild(build({ name: "view" }));
    const done = vi.fn();
    EffectManager.Instance.showEft("tx_ui_zr_dianji", 1, done, EffectType.ACTION, parent);
    await game.settle();
    expect(parent.children).toHaveLength(1);
    game.step(0.6);
    expect(done).toHaveBeenCalledOnce();
  });

  test("every effect of the content can be played", async () => {
    const names = (await loadBundle("res")).list("effect", "prefab").map((path) => path.replace("effect/", ""));
    const play = (name: string) =>
      EffectManager.Instance.showEft(name, 0, null, EffectType.ACTION, app.root.addChild(build({ name }))) as ActionEffect;
    const effects = names.map(play);
    await game.settle();
    expect(names.filter((_, i) => effects[i]!.speed !== 1)).toEqual([]);
    for (const effect of effects) effect.destroy();
    game.step(0.1);
    // These stay loaded on purpose.
    for (const path of names.filter((name) => /^tx_ui_(dz_|lg_huang)/.test(name)))
      (await loadBundle("res")).get(`effect/${path}`, "prefab")!.decRef();
  });
});

class Forgetful extends Component {
  hear() {}
}

test("a test that leaves something behind fails with the culprits' names", async () => {
  const game = new Game({});
  await game._start();
  await game._beginTest();
  const node = app.root.addChild(build({ name: "view" }));
  const forgetful = node.addComponent(Forgetful);
  EventManager.Instance.on("coins", forgetful.hear, forgetful);
  (await (await loadBundle("res")).load<PrefabAsset>("effect/tx_ui_zhanli", "prefab")).addRef();
  // Leftovers are joined by line breaks, which `[^]` matches and a dot would not; the listener has
  // to be named before the asset.
  await expect(game._endTest()).rejects.toThrow(/"hear" of Forgetful on "view" for "coins"[^]*asset "res\/effect\/tx_ui_zhanli"/);
  // The listener and the asset are still there, but a new beginning takes them into its baseline.
  // It also sets up again the console.error spy that the end step removed.
  await game._beginTest();
  console.error("broken");
  await expect(game._endTest()).rejects.toThrow("broken");
});
