import { beforeEach, expect, test } from "vitest";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { battlePace } from "../battle_pace";
import { Replay } from "./replay";
import { SfightUserPto } from "./sfight_user_pto";

let replay: Replay;
let heard: string[];
let frame: number;
const outside = { open: true, speedUp: false };

beforeEach(() => {
  EventManager.Instance.init();
  SfightUserPto.clearCmdQueue();
  Object.assign(outside, { open: true, speedUp: false });
  [heard, frame] = [[], 0];
  replay = new Replay({
    isLineOpen: () => outside.open,
    hasSpeedUp: () => outside.speedUp,
    onChase: (running) => heard.push(`chase ${running}`),
    onStart: () => heard.push("start"),
    onRunOut: () => void (replay.battleEnd = true),
  });
  replay.begin(10);
  for (const [name, event] of Object.entries(EventConfig))
    if (name.startsWith("BATTLE_CMD")) EventManager.Instance.on(event, ({ id }: { id: number }) => heard.push(`${event.slice(11)} ${id}`));
});

const arrive = (text: string) => SfightUserPto.rpc_client_sfight_user_frame(++frame, text);
const waiting = () => SfightUserPto.getCmdQueueSize();

function fillTo(frames: number): void {
  while (waiting() < frames) arrive("{}");
  while (waiting() > frames) SfightUserPto.getServerCmd();
}

/** How many ticks pass until a frame is played; nothing if none is. */
function ticksToNextFrame(): number | undefined {
  const before = waiting();
  for (let ticks = 1; ticks <= 60; ticks++) {
    replay.tick();
    if (waiting() < before) return ticks;
  }
}

test("a second of frames stays in hand while the server is live", () => {
  fillTo(9);
  expect(ticksToNextFrame()).toBeUndefined();
  arrive("");
  expect([ticksToNextFrame(), ticksToNextFrame()]).toEqual([6, undefined]);
  outside.open = false;
  expect([ticksToNextFrame(), battlePace.curBattleFrame]).toEqual([6, 2]);
});

test("after the result all that waits is played at the usual pace, and then the replay ends", () => {
  replay.battleStart = replay.serverEnded = true;
  fillTo(60);
  for (let left = 60; left > 0; left--) expect(ticksToNextFrame()).toBe(6);
  expect(replay.battleEnd).toBe(false);
  ticksToNextFrame();
  expect(replay.battleEnd).toBe(true);
});

test("frames that pile up double the pace, which a chosen speed-up keeps for longer", () => {
  const paceAt = (frames: number) => (fillTo(frames), ticksToNextFrame(), battlePace.timeScale);
  expect(paceAt(30)).toBe(1);
  replay.battleStart = true;
  expect([paceAt(20), paceAt(21), paceAt(20)]).toEqual([1, 0.5, 1]);
  outside.speedUp = true;
  expect([paceAt(16), paceAt(50), ticksToNextFrame(), paceAt(15), paceAt(14)]).toEqual([1, 0.5, 3, 0.5, 1]);
});

test("a frame is applied by ascending kind, and one without keys is nothing", () => {
  outside.open = false;
  arrive('{"16":[{"id":5}],"2":[{}],"6":[{"id":4}],"3":[{"id":2},{"id":1}],"1":{},"77":[{}]}');
  arrive("{ }");
  ticksToNextFrame();
  ticksToNextFrame();
  expect([heard, battlePace.curBattleFrame]).toEqual([["start", "create_obj 2", "create_obj 1", "remove_distance 4", "add_status 5"], 1]);
});

test("far behind it jumps to the last second, without blows and runs", () => {
  replay.battleStart = true;
  arrive('{"12":[{"id":1}],"6":[{"id":1}],"5":[{"id":1}],"19":[{"id":2}]}');
  fillTo(51);
  ticksToNextFrame();
  expect([heard, waiting(), battlePace.curBattleFrame]).toEqual([["chase true", "pos_update 1", "die 2", "chase false"], 9, 42]);
});

test("back from the background it jumps from three seconds on, and doesn't miss the start", () => {
  arrive('{"1":[{}]}');
  fillTo(29);
  replay.onReturnFromBackground();
  expect(heard).toEqual([]);
  fillTo(30);
  replay.onReturnFromBackground();
  expect([heard, waiting()]).toEqual([["chase true", "start", "chase false"], 10]);
});

test("a step of a tick and a half fires on every third", () => {
  replay.begin(40);
  fillTo(60);
  expect([ticksToNextFrame(), ticksToNextFrame()]).toEqual([3, 3]);
});
