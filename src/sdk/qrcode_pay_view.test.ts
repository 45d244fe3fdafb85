import { readFileSync } from "node:fs";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { tap } from "#tests/finger";
import "#core/components";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { app } from "#engine/scene/app";
import "#engine/input/block_input";
import "#engine/text/label";
import { build, type PrefabData } from "#engine/scene/prefab";
import "#engine/drawing/sprite";
import { QRCodePayView } from "./qrcode_pay_view";

let view: QRCodePayView;
const closed = vi.fn();

beforeEach(() => {
  EventManager.Instance.init();
  EventManager.Instance.on(EventConfig.CLOSE_VIEW, closed.mockReset());
  const { root, name } = JSON.parse(readFileSync("build/assets/res/prefab/shop/qrcode_pay_view.json", "utf8")) as PrefabData;
  const node = build(root, name);
  node.setPosition(375, 670);
  app.root.addChild(node);
  view = node.getComponent(QRCodePayView)!;
  view.initView(ViewConfig.QRCODE_PAY_VIEW, "https://pay.example.com/o?id=1");
  app.step(0);
});
afterEach(() => view.node.destroy());

test("shows the newest address as a code of whole modules with room around it", () => {
  const place = (): number[] => {
    const { minX, minY, width, height } = view.imgCode["drawing"].getLocalBounds();
    return [minX, minY, width, height];
  };
  expect(place()).toEqual([-174, -174, 29 * 12, 29 * 12]);
  view.initView(ViewConfig.QRCODE_PAY_VIEW, "pay:1");
  expect(place()).toEqual([-168, -168, 21 * 16, 21 * 16]);
});

test("closes by its button and by a touch beside it, not by one on its panel", () => {
  tap(view.imgCode.node);
  expect(closed).not.toHaveBeenCalled();
  tap({ x: 30, y: 30 });
  tap(view.btnClose.node);
  expect(closed.mock.calls.map(([entry]) => entry)).toEqual([ViewConfig.QRCODE_PAY_VIEW, ViewConfig.QRCODE_PAY_VIEW]);
});
