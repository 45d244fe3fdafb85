import { type Container, WebGLRenderer } from "pixi.js";
import { app, DESIGN_HEIGHT, DESIGN_WIDTH } from "#engine/scene/app";
import { clamp } from "#engine/scene/geometry";
import { setAssetReader } from "#engine/assets/assets";
import { setAudioBackend } from "#engine/assets/audio";
import { setTextFieldHost } from "#engine/input/edit_box";
import { input } from "#engine/input/input";
import { turnWheel } from "#engine/lists/scroll_view";
import { setTextResolution } from "#engine/text/text_texture";
import { scheduler } from "#engine/time/scheduler";
import { fetchedAssets } from "./browser_assets";
import { loadFonts } from "./browser_fonts";
import { browserTextFields } from "./browser_text_field";
import { host } from "./host";
import { WebAudio } from "./web_audio";

/** The tallest screen that backgrounds cover; a window that is taller or wider shows the backdrop around the game. */
const TALLEST = 1624;
/** More device pixels than this per pixel of the page are not seen, only paid for. */
const FINEST = 3;
/**
 * Milliseconds for which the graphics card keeps what isn't drawn. The main screen lies below long fights and other full
 * screens: all its pictures would be decoded again in the one frame that brings it back.
 */
const KEPT_UNSEEN = 600_000;
/** Seconds in which a browser gives back the graphics card that it has taken away; some never do. */
const CARD_COMES_BACK = 10;
/**
 * Milliseconds between two frames below which nobody sees more of them, but a phone grows warm: displays of 120 frames a
 * second and more get every other one, but for the milliseconds after a touch, in which lists follow the finger.
 */
const SHORTEST_FRAME = 9;
const AFTER_TOUCH = 3000;
/** Design units for one line, where a browser counts the wheel in lines. */
const WHEEL_LINE = 40;
/** Pixels of the page by which a thumb rolls while it taps; the game itself forgives 2 or 3 more. */
const ROLL = 6;
/** Pixels in which what a finger drags catches up with it afterwards. */
const CATCH_UP = 20;
/** What is being typed into on a phone, and the room between it and the keyboard. */
const TEXT_FIELD = "input:focus, textarea:focus";
const FIELD_GAP = 12;
const BACKDROP = "radial-gradient(ellipse at 50% 35%, #4a3226, #2a1a13 55%, #140c08)";

/** Where the game lies in a window: its place in the page's pixels, and its visible height in design units. */
export function fitStage(width: number, height: number) {
  const visibleHeight = Math.max(DESIGN_HEIGHT, Math.min(TALLEST, Math.round((DESIGN_WIDTH * height) / Math.max(1, width))));
  const scale = Math.max(0.01, Math.min(width / DESIGN_WIDTH, height / visibleHeight));
  const left = (width - DESIGN_WIDTH * scale) / 2;
  const top = (height - visibleHeight * scale) / 2;
  return { visibleHeight, scale, left, top };
}

/**
 * Gives the places of a finger that came down at a point as if it had not rolled. What it drags then begins to move without
 * a jump, can be moved by as little as one likes, and soon lies under the finger again.
 */
export function steadyFrom(startX: number, startY: number): (x: number, y: number) => [x: number, y: number] {
  let roll: [x: number, y: number] | undefined;
  let left = 1;
  return (x, y) => {
    const way = Math.hypot(x - startX, y - startY);
    if (!roll && way <= ROLL) return [startX, startY];
    roll ??= [((x - startX) * ROLL) / way, ((y - startY) * ROLL) / way];
    left = clamp(1 - (way - ROLL) / CATCH_UP, 0, left);
    return [x - roll[0] * left, y - roll[1] * left];
  };
}

/** Brings the game onto a page: canvas, drawing, frame loop, touches, keys, files, fonts and sound. Called once by the start-up. */
export async function startStage({ parent = document.body } = {}): Promise<HTMLCanvasElement> {
  const reader = fetchedAssets();
  setAssetReader(reader);
  const renderer = new WebGLRenderer<HTMLCanvasElement>();
  // From two device pixels for each of the page's, edges are smooth without further help.
  const antialias = devicePixelRatio < 2;
  const drawing = renderer.init({
    width: DESIGN_WIDTH,
    height: DESIGN_HEIGHT,
    antialias,
    backgroundColor: "#1c120e",
    powerPreference: "high-performance",
    gcMaxUnusedTime: KEPT_UNSEEN,
  });
  await Promise.all([drawing, loadFonts(reader)]);
  // Touches are the engine's own business.
  renderer.events.setTargetElement(null as never);
  const canvas = renderer.canvas;
  // A computer's sleep may cost the card its memory: the renderer fills it anew, but takes some old textures for still in place.
  canvas.addEventListener("webglcontextrestored", () => renderer.resetState());
  canvas.addEventListener("webglcontextlost", () => {
    const renew = (): void => void (renderer.gl.isContextLost() && host().reload());
    scheduler.schedule(renew, {}, { repeat: 0, delay: CARD_COMES_BACK });
  });
  Object.assign(canvas.style, { position: "fixed", touchAction: "none", userSelect: "none", outline: "none" });
  // iPhones know only these names; without them their magnifier covers what a finger holds down.
  Object.assign(canvas.style, { webkitUserSelect: "none", webkitTouchCallout: "none" });
  parent.style.background = BACKDROP;
  parent.append(canvas);

  let [width, height, fineness] = [innerWidth, innerHeight, devicePixelRatio];
  const fit = (): void => {
    // Many phones make the page lower for their keyboard: the game keeps its size, and rises until the field is in sight.
    const field = host().platform === "mobile" && innerWidth === width && innerHeight < height && document.querySelector(TEXT_FIELD);
    const below = field ? field.getBoundingClientRect().bottom - canvas.getBoundingClientRect().top : 0;
    if (!field) [width, height] = [innerWidth, innerHeight];
    const { visibleHeight, scale, left, top: upper } = fitStage(width, height);
    const top = field ? upper - Math.min(height - innerHeight, Math.max(0, upper + below + FIELD_GAP - innerHeight)) : upper;
    fineness = devicePixelRatio;
    const shown = Math.min(fineness, FINEST);
    const pixels = scale * shown;
    // The renderer counts in design units; its resolution does the rest.
    renderer.resize(DESIGN_WIDTH, visibleHeight, pixels);
    // Between the screen's own pixels the whole game would blur.
    const whole = (place: number): string => `${Math.round(place * fineness) / fineness}px`;
    Object.assign(canvas.style, {
      left: whole(left),
      top: whole(top),
      width: `${canvas.width / shown}px`,
      height: `${canvas.height / shown}px`,
    });
    setTextResolution(pixels);
    if (visibleHeight !== app.visibleHeight) app.setVisibleSize(DESIGN_WIDTH, visibleHeight);
  };
  fit();
  addEventListener("resize", fit);
  app.renderer = { render: (stage: Container) => renderer.render(stage) };
  setTextFieldHost(browserTextFields(canvas));

  // Some browsers have no sound to give; the game is played all the same.
  const audio = "AudioContext" in window ? new WebAudio() : null;
  if (audio) setAudioBackend(audio);
  listen(canvas, () => audio?.unlock());
  host().onBackground((hidden) => {
    app.setBackground(hidden);
    audio?.setSuspended(hidden);
  });
  // A window that moves to a finer or coarser screen keeps its size, and no event tells of it.
  runFrames(() => fineness !== devicePixelRatio && fit());
  return canvas;
}

function listen(canvas: HTMLCanvasElement, allowSound: () => void): void {
  /** Design units for each pixel of the page. */
  const scale = ({ width } = canvas.getBoundingClientRect()): number => app.visibleWidth / width;
  /** Places in world space: design units, y upwards. */
  const placeOf = (x: number, y: number, frame = canvas.getBoundingClientRect()): [x: number, y: number] => [
    (x - frame.left) * scale(frame),
    (frame.bottom - y) * scale(frame),
  ];
  /** Phones that don't make the page lower for their keyboard push it up by this. */
  const raised = (): number => window.visualViewport?.offsetTop ?? 0;
  /** The game sinks under a finger that puts the keyboard away, so it counts where it lay when the finger came. */
  const fingers = new Map<number, { steady: ReturnType<typeof steadyFrom>; frame: DOMRect; rise: number }>();
  const fingerOf = ({ pointerId, clientX, clientY }: PointerEvent): [x: number, y: number] => {
    const finger = fingers.get(pointerId);
    return finger ? placeOf(...finger.steady(clientX, clientY + finger.rise - raised()), finger.frame) : placeOf(clientX, clientY);
  };
  const agoOf = (event: Event): number => performance.now() - event.timeStamp;
  canvas.addEventListener("pointerdown", (event) => {
    if (event.button !== 0) return;
    allowSound();
    // The finger stays the game's when it leaves the canvas.
    canvas.setPointerCapture(event.pointerId);
    if (event.pointerType !== "mouse") {
      const { pointerId, clientX, clientY } = event;
      fingers.set(pointerId, { steady: steadyFrom(clientX, clientY), frame: canvas.getBoundingClientRect(), rise: raised() });
    }
    input.touchStart(event.pointerId, ...fingerOf(event), agoOf(event));
  });
  canvas.addEventListener("pointermove", (event) => input.touchMove(event.pointerId, ...fingerOf(event)));
  canvas.addEventListener("pointerup", (event) => {
    // Browsers let a finger open the sound only when it leaves the screen.
    allowSound();
    input.touchEnd(event.pointerId, ...fingerOf(event), agoOf(event));
  });
  // Safari promises that only for the older event of the same moment.
  canvas.addEventListener("touchend", allowSound);
  canvas.addEventListener("pointercancel", (event) => input.touchCancel(event.pointerId));
  canvas.addEventListener("lostpointercapture", (event) => void fingers.delete(event.pointerId));
  canvas.addEventListener("wheel", (event) => {
    const { deltaX, deltaY, deltaMode, ctrlKey } = event;
    // That is how the page is zoomed.
    if (ctrlKey) return;
    // Fingers on a trackpad never go quite straight.
    const way = Math.abs(deltaX) > Math.abs(deltaY) ? deltaX : deltaY;
    const scrolls = turnWheel(...placeOf(event.clientX, event.clientY), way * (deltaMode ? WHEEL_LINE : scale()));
    // Else a portal's page around the game would scroll along with a list.
    if (scrolls && event.cancelable) event.preventDefault();
  });
  canvas.addEventListener("contextmenu", (event) => event.preventDefault());
  addEventListener("keydown", (event) => {
    if (!event.repeat) input.keyDown(event.key);
  });
}

/** One step for each frame of the display; none in the background, whose time is not made up for. */
function runFrames(before: () => void): void {
  let last = performance.now();
  let touched = last;
  for (const kind of ["pointerdown", "pointermove", "wheel"])
    addEventListener(kind, () => (touched = performance.now()), { passive: true });
  const frame = (now: number): void => {
    const passed = Math.max(0, now - last);
    // Asked for first: a frame that fails must not be the last one.
    requestAnimationFrame(frame);
    if (passed && passed < SHORTEST_FRAME && now - touched > AFTER_TOUCH) return;
    last = now;
    before();
    if (!app.inBackground) app.step(passed / 1000);
  };
  requestAnimationFrame(frame);
}
