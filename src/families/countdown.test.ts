/*
 * Runs `countDown` on a label in the scene. The tests set `ServerClock.serverTime` by hand and
 * step frames, because the component looks at the clock in `update`. `makeLabel` has to come
 * first: it sets the clock to `NOW`, from which the ends are reckoned.
 */
import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { ServerClock } from "#core/time/server_clock";
import { app } from "#engine/scene/app";
import { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown, stopCountDown } from "./countdown";

const game = useGame();
const NOW = 1_800_000_000;

function makeLabel(): Label {
  ServerClock.serverTime = NOW;
  return app.root.addChild(new Node("lblTime")).addComponent(Label);
}

function moveTo(seconds: number): void {
  ServerClock.serverTime = NOW + seconds;
  game.step();
}

test("it follows the server's clock and ends once, also when the clock jumps past the end", () => {
  const label = makeLabel();
  const onEnd = vi.fn();
  countDown(label, NOW + 3725, { over: "已结束", onEnd });
  expect(label.text).toBe("01:02:05");
  moveTo(3600);
  expect(label.text).toBe("02:05");
  moveTo(9000);
  game.step(3);
  expect([label.text, onEnd.mock.calls.length]).toEqual(["已结束", 1]);
});

test("told the same past end again and again, it calls back at most once a second", () => {
  const label = makeLabel();
  // Counting down again reuses the label's component, so its `endedAt` survives and holds back the
  // next call.
  const onEnd = vi.fn(() => countDown(label, NOW - 5, { onEnd }));
  countDown(label, NOW - 5, { onEnd });
  expect(onEnd).not.toHaveBeenCalled();
  // Calls fall in the first frame and about 1 s and 2 s later.
  game.step(2.5);
  expect(onEnd).toHaveBeenCalledTimes(3);
});

test("an unknown, a replaced and a stopped end never come", () => {
  const label = makeLabel();
  const onEnd = vi.fn();
  countDown(label, undefined, { onEnd });
  game.step();
  countDown(label, NOW + 1, { onEnd });
  // Replaces the end at `NOW + 1`, which `moveTo(2)` would otherwise reach.
  countDown(label, NOW + 60, { text: (left) => `${left}秒`, onEnd });
  moveTo(2);
  stopCountDown(label);
  moveTo(100);
  expect([label.text, onEnd.mock.calls.length]).toEqual(["58秒", 0]);
});
