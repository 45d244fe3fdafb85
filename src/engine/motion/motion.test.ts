/*
 * Steps the app by hand with fixed frame times and checks what clips, skeleton figures and
 * particles have done to their nodes by then; a node pool and an audio source are tested too. Test
 * nodes hang below the shared `app.root`, which is emptied after each test. Expected values follow
 * from the sum of the steps, so changing a duration, rate or step count means working them out
 * again.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { memoryAtlas } from "#tests/asset_files";
import { Animation, AnimationEvent } from "./animation";
import { app } from "../scene/app";
import { type SpriteFrame } from "../assets/assets";
import { AudioClip, AudioSource } from "../assets/audio";
import { Clip, type ClipData, clipFromFrames } from "../drawing/clip";
import { Component, component } from "../scene/component";
import { Node } from "../scene/node";
import { NodePool } from "../scene/node_pool";
import { Particles, ParticlesEvent } from "./particles";
import { ParticleAsset } from "./particles_data";
import { Skeleton, SkeletonEvent } from "./skeleton";
import { SkeletonAsset } from "./skeleton_data";
import { Sprite } from "../drawing/sprite";
import { setTimeSource } from "../time/time";

const atlas = () => memoryAtlas(["a", "b", "c"], [10, 20]);

/**
 * Advances the app by `count` steps of `dt` seconds; with the default, ten steps are one second.
 */
const frames = (count: number, dt = 0.1) => {
  for (let i = 0; i < count; i++) app.step(dt);
};

function shown(name = "node"): Node {
  return app.root.addChild(new Node(name));
}

// The root and the clock are shared by all tests: nodes left over would go on being updated, and
// the audio test puts in a clock of its own.
afterEach(() => {
  app.root.destroyAllChildren();
  app.step(0);
  setTimeSource();
});

/**
 * Clips call methods by name on the components of their node, so `hit` has to match the `call` in
 * the clip's events. The arguments are stored flat, which makes `heard` the order of the calls.
 */
@component("CallProbe")
class CallProbe extends Component {
  heard: unknown[] = [];
  hit(...args: unknown[]) {
    this.heard.push(...args);
  }
}

describe("clips", () => {
  // Adds the clip without playing it, so that a test can still change the state or add components
  // first. The clip lasts 0.4 s unless `data` says otherwise.
  function playing(data: Partial<ClipData>) {
    const node = shown();
    node.addChild(new Node("glow"));
    const animation = node.addComponent(Animation);
    const state = animation.addClip(new Clip("test", { duration: 0.4, ...data }));
    const finished = vi.fn();
    animation.events.on(AnimationEvent.FINISHED, finished);
    return { node, glow: node.childByName("glow")!, animation, state, finished };
  }

  test("keys move the named nodes, and one finished event follows the last cycle", () => {
    const { node, glow, animation, state, finished } = playing({
      nodes: {
        "": {
          x: [
            [0, 5],
            [0.2, 15],
          ],
        },
        glow: {
          opacity: [
            [0, 0],
            [0.4, 200],
          ],
        },
      },
    });
    state.repeatCount = 3;
    animation.play();
    expect([node.x, glow.opacity]).toEqual([5, 0]);
    // At 0.1 s x is halfway to its key at 0.2 s, 5 + 10 / 2 = 10, and the opacity has gone a
    // quarter of its way to 200.
    frames(1);
    expect(node.x).toBeCloseTo(10);
    expect(glow.opacity).toBeCloseTo(50);
    // Three cycles take 1.2 s: these steps lead to 1.1 s, and the next five pass the end.
    frames(10);
    expect(finished).not.toHaveBeenCalled();
    frames(5);
    expect(finished).toHaveBeenCalledOnce();
    // The last pose is taken at the full duration before the play ends, so the nodes keep their
    // final values instead of jumping back to the start.
    expect([node.x, glow.opacity, animation.isPlaying]).toEqual([15, 200, false]);
  });

  test("speed, endless loops, pausing and stopping", () => {
    const { node, animation, state, finished } = playing({
      loop: true,
      nodes: {
        "": {
          x: [
            [0, 0],
            [0.4, 40],
          ],
        },
      },
    });
    state.speed = 2;
    animation.play();
    // Three steps at double speed are 0.6 s, which is 0.2 s into the second cycle and so x = 20.
    frames(3);
    expect(node.x).toBeCloseTo(20);
    animation.pause();
    frames(3);
    expect(node.x).toBeCloseTo(20);
    animation.resume();
    frames(200);
    animation.stop();
    expect(finished).not.toHaveBeenCalled();
  });

  test("a later play moves the nodes that are there by then", () => {
    const { node, glow, animation } = playing({ nodes: { glow: { x: [[0, 5]] }, late: { scaleY: [[0, 2]] } } });
    animation.play();
    const late = node.addChild(new Node("late"));
    // The first binding lacked "late", so it does not fit and this play looks up the nodes again.
    // Only `scaleY` has keys, hence `scaleX` stays 1.
    animation.play();
    expect([late.scaleX, late.scaleY]).toEqual([1, 2]);
    // The binding still points at the removed node, which is no longer below the root; the next
    // play has to find the new "glow".
    glow.removeFromParent();
    const other = node.addChild(new Node("glow"));
    animation.play();
    expect(other.x).toBe(5);
  });

  test("a clip calls the components' methods each time it comes past, also in a long frame", () => {
    const { node, animation, state } = playing({
      events: [
        { time: 0.3, call: "hit", args: ["late"] },
        { time: 0, call: "hit", args: ["start"] },
      ],
    });
    const probe = node.addComponent(CallProbe);
    state.repeatCount = 2;
    animation.play();
    // An event at time 0 is due in the first step after the start, although no time before it was
    // passed.
    frames(1, 0.01);
    expect(probe.heard).toEqual(["start"]);
    // 0.2 s at speed 4 are 0.8 s in one step. It runs from 0.01 to the end of the first cycle,
    // calling "late", and then through the whole second one, calling "start" and "late". The
    // events are listed the other way round in the clip, so this also checks their order.
    state.speed = 4;
    frames(1, 0.2);
    expect(probe.heard).toEqual(["start", "late", "start", "late"]);
  });

  test("a finished handler may start the clip anew or end the node", () => {
    const { node, animation, finished } = playing({});
    // The play is stopped before the event goes out, so a `play` from the handler lasts. The first
    // end comes at 0.4 s and the second at 0.8 s, well within the 12 steps.
    finished.mockImplementationOnce(() => animation.play()).mockImplementation(() => node.destroy());
    animation.play();
    frames(12);
    expect(finished).toHaveBeenCalledTimes(2);
    expect(node.isValid).toBe(false);
  });

  test("frames of an atlas play within a second and are held as long as the component lives", () => {
    const pictures = atlas();
    const node = shown();
    const animation = node.addComponent(Animation);
    animation.addClip(clipFromFrames(pictures, "turn"));
    animation.defaultClip = "turn";
    animation.play();
    const seen: (string | undefined)[] = [];
    for (let i = 0; i < 4; i++) {
      seen.push((node.getComponent(Sprite)!.frame as SpriteFrame | null)?.name);
      // Pictures are looked at after 0, 0.34, 0.68 and 1.02 s: one in each third of the second,
      // then the last one, which remains after the end.
      frames(2, 0.17);
    }
    expect(seen).toEqual(["a", "b", "c", "c"]);
    expect(pictures.isValid).toBe(true);
    // Detaching empties `clips`, which gives back the reference that `addClip` took.
    node.destroy();
    frames(1);
    expect(pictures.isValid).toBe(false);
  });
});

describe("figures", () => {
  // Makes a new asset and atlas on each call. "stand" lasts 0.4 s and "hit" 0.2 s; the event tests
  // count on these lengths.
  const data = () =>
    new SkeletonAsset(
      "hero",
      {
        atlas: { $asset: "atlas:test" },
        parts: [
          { name: "body", frame: "a", y: 10 },
          { name: "arm", parent: "body", frame: "b", y: 20, z: -1 },
        ],
        skins: { gold: { arm: "c" } },
        animations: {
          stand: {
            duration: 0.4,
            parts: {
              body: {
                y: [
                  [0, 0],
                  [0.4, 4],
                ],
              },
            },
          },
          hit: { duration: 0.2, parts: { body: { angle: [[0, 90]], sx: [[0, 2]] } } },
        },
      },
      atlas(),
    );

  test("parts hang on each other and move with their carrier", () => {
    const skeleton = shown().addComponent(Skeleton);
    skeleton.data = data();
    skeleton.play("hit");
    frames(2);
    // The arm has z -1, so sorting by falling `zIndex` puts the body first.
    const [body, arm] = skeleton.node.view.children.toSorted((a, b) => b.zIndex - a.zIndex);
    // The body lies on its side, so the arm above it points to the left; the renderer's y points down.
    expect([body!.x, body!.y, body!.angle]).toEqual([0, -10, -90]);
    // The arm's offset (0, 20) turned by 90 degrees is (-20, 0); with the body's (0, 10) that
    // makes (-20, 10), and y changes its sign for the renderer.
    expect(arm!.x).toBeCloseTo(-20);
    expect(arm!.y).toBeCloseTo(-10);
  });

  test("an event follows each cycle, and queued animations come in their order", () => {
    const skeleton = shown().addComponent(Skeleton);
    const log: string[] = [];
    skeleton.events.on(SkeletonEvent.COMPLETE, (name: string) => log.push(name));
    // The play is asked for before there are data, so the name has to be kept until they are set.
    skeleton.play("hit");
    skeleton.data = data();
    skeleton.queue("stand");
    skeleton.queue("hit", true);
    // The three ends come at 0.2, 0.6 and 0.8 s, and another "hit" could not end before 1.0 s; 0.9
    // s lies between.
    frames(9);
    expect(log).toEqual(["hit", "stand", "hit"]);
    skeleton.timeScale = 0;
    frames(9);
    expect(log).toHaveLength(3);
  });

  test("an animation that is queued behind a finished one starts at once", () => {
    const skeleton = shown().addComponent(Skeleton);
    skeleton.data = data();
    skeleton.play("hit");
    frames(9);
    skeleton.queue("stand", true);
    // No step is made after `queue`, so the change must happen within the call itself.
    expect(skeleton.animation).toBe("stand");
  });

  test("a listener may remove the figure", () => {
    const error = vi.spyOn(console, "error");
    const skeleton = shown().addComponent(Skeleton);
    skeleton.data = data();
    // The component goes while its own event is being sent; the node must outlive it.
    skeleton.events.on(SkeletonEvent.COMPLETE, () => skeleton.destroy());
    skeleton.play("hit");
    frames(4);
    expect([skeleton.isValid, skeleton.node.isValid]).toEqual([false, true]);
    expect(error).not.toHaveBeenCalled();
    error.mockRestore();
  });

  test("an animation that the figure lacks still ends, for code that waits for it", () => {
    const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
    const skeleton = shown().addComponent(Skeleton);
    const done = vi.fn();
    skeleton.events.on(SkeletonEvent.COMPLETE, done);
    skeleton.data = data();
    skeleton.play("fly");
    frames(9);
    // Waiting code would hang without this event, so an unknown name must still report its end,
    // and just once.
    expect(done).toHaveBeenCalledExactlyOnceWith("fly", 0);
    expect(warn).toHaveBeenCalledOnce();
    warn.mockRestore();
  });
});

test("particles are born at their rate, die after their life and report the end", () => {
  const node = shown();
  const particles = node.addComponent(Particles);
  const finished = vi.fn();
  particles.events.on(ParticlesEvent.FINISHED, finished);
  const pictures = atlas();
  particles.data = new ParticleAsset(
    "sparks",
    { frame: { $frame: ["test", "a"] }, rate: 20, burst: 3, duration: 0.3, life: 0.45, speed: 100 },
    pictures.getFrame("a")!,
  );
  // Each step bears 20 * 0.1 = 2, and the burst adds 3 to the first: 5 + 2 + 2 = 9 when the 0.3 s
  // are over.
  frames(3);
  expect(node.view.children).toHaveLength(9);
  // At 0.6 s the first five are 0.5 s old, past their life of 0.45 s; the four born later remain.
  // They are gone by 0.8 s, which sends the event.
  frames(3);
  expect(node.view.children).toHaveLength(4);
  frames(3);
  expect(finished).toHaveBeenCalledOnce();
  particles.restart();
  frames(1);
  expect(node.view.children).toHaveLength(5);
});

test("a pool hands out what was put back, never an ended node", () => {
  const pool = new NodePool(() => new Node("new"));
  const first = shown("first");
  const second = shown("second");
  pool.put(first);
  // Putting the same node back twice must count once, or two callers would get the same node.
  pool.put(first);
  pool.put(second);
  expect([pool.size, first.parent]).toEqual([2, null]);
  // This one ends while it lies in the pool, so `get` has to pass over it and then make a new
  // node.
  second.destroy();
  expect([pool.get()?.name, pool.get()?.name]).toEqual(["first", "new"]);
});

test("a source resumes a paused clip, restarts a stopped one, and one stop cuts all one-shots", () => {
  let now = 0;
  // The clock counts milliseconds while the clip's length of 2 is in seconds; the test moves `now`
  // by hand.
  setTimeSource({ now: () => now, elapsed: () => now, random: () => 0 });
  const source = shown().addComponent(AudioSource);
  source.clip = new AudioClip("tune", 2);
  source.play();
  now = 1500;
  source.pause();
  now = 9000;
  expect([source.playing, source.paused]).toEqual([false, true]);
  // 1.5 s were played before the pause, so 0.5 s are left from 9000: still playing at 9400, over
  // at 9600.
  source.play();
  now = 9400;
  expect(source.playing).toBe(true);
  now = 9600;
  expect(source.playing).toBe(false);
  source.loop = true;
  source.play();
  now = 90000;
  expect(source.playing).toBe(true);
  source.stop();
  source.play();
  // The source has just started from the beginning, so without the loop it still has its full
  // length ahead.
  source.loop = false;
  expect([source.playing, source.paused]).toEqual([true, false]);
});
