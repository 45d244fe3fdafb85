import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loaded, serveAssets } from "#tests/asset_files";
import { app } from "#engine/scene/app";
import { loadedBundle } from "#engine/assets/assets";
import { type AudioBackend, setAudioBackend, silentAudio, type Voice } from "#engine/assets/audio";
import { Node } from "#engine/scene/node";
import { setTimeSource } from "#engine/time/time";
import { AudioConfig } from "./audio_config";
import { AudioManager } from "./audio_manager";
import { GlobalSchedule, GlobalScheduleImp } from "../time/global_schedule";

const { MAIN_BGM, BATTLE_BGM, BATTLE_VICTORY, BTN_NORMAL_CLICK } = AudioConfig;
const ATTACK = "attack";

let audio: AudioManager;
let elapsed: number;
let files: ReturnType<typeof serveAssets>;
let voices: { name: string; voice: Voice }[];

/** What can be heard now. */
const heard = (): string[] => voices.filter(({ voice }) => !voice.ended).map(({ name }) => name);

async function wait(seconds: number): Promise<void> {
  await loaded();
  for (let i = 0; i < seconds * 10; i++) {
    elapsed += 100;
    app.step(0.1);
  }
  await loaded();
}

beforeEach(async () => {
  elapsed = 0;
  voices = [];
  setTimeSource({ now: () => elapsed, elapsed: () => elapsed, random: () => 0 });
  const backend: AudioBackend = {
    decode: silentAudio.decode,
    play(clip, options) {
      const voice = silentAudio.play(clip, options);
      voices.push({ name: clip.name, voice });
      return voice;
    },
  };
  setAudioBackend(backend);
  vi.spyOn(console, "log").mockImplementation(() => {});
  const lengths = { [MAIN_BGM]: 60, [BATTLE_BGM]: 50, [BATTLE_VICTORY]: 3.5, [BTN_NORMAL_CLICK]: 0.5, [ATTACK]: 1 };
  files = serveAssets({ audio: Object.fromEntries(Object.entries(lengths).map(([name, duration]) => [`audio:${name}`, { duration }])) });
  const node = app.root.addChild(new Node("globaleAudio"));
  node.addComponent(GlobalScheduleImp);
  GlobalSchedule.Instance.setScheduleNode(node);
  audio = new AudioManager();
  audio.init(node);
});
afterEach(() => {
  app.root.destroyAllChildren();
  app.step(0);
  setTimeSource();
  setAudioBackend(silentAudio);
  vi.restoreAllMocks();
});

test("the main music returns after a short tune", async () => {
  audio.playMusic(MAIN_BGM, true);
  await wait(1);
  audio.playMusic(BATTLE_VICTORY, false);
  await wait(3);
  expect(heard()).toEqual([BATTLE_VICTORY]);
  await wait(1.1);
  expect(heard()).toEqual([MAIN_BGM]);
  // After a battle's music the tune is followed by nothing.
  audio.playMusic(BATTLE_BGM, true);
  await wait(0);
  audio.playMusic(BATTLE_VICTORY, false);
  await wait(10);
  expect(heard()).toEqual([]);
});

test("new music cancels a pending return to the main music", async () => {
  audio.playMusic(BATTLE_VICTORY, false);
  await wait(2);
  audio.playMusic(BATTLE_BGM, true);
  await wait(10);
  expect(heard()).toEqual([BATTLE_BGM]);
});

test("of two musics that are loading the later one plays, and none once music is off", async () => {
  audio.playMusic(MAIN_BGM, true);
  audio.playMusic(BATTLE_BGM, true);
  audio.playMusic(MAIN_BGM, true);
  await wait(0);
  expect(heard()).toEqual([MAIN_BGM]);
  audio.playMusic(BATTLE_VICTORY, false);
  audio.setMusicStatus(false);
  await wait(5);
  audio.playMusic(BATTLE_BGM, true);
  await wait(1);
  expect(heard()).toEqual([]);
  audio.setMusicStatus(true);
  await wait(0);
  expect(heard()).toEqual([MAIN_BGM]);
});

test("what the switch has silenced starts over", async () => {
  audio.playMusic(BATTLE_BGM, true);
  await wait(5);
  audio.setMusicStatus(false);
  await wait(1);
  audio.setMusicStatus(true);
  await wait(0);
  expect([heard(), voices.at(-1)!.voice.position]).toEqual([[BATTLE_BGM], 0]);
});

test("the main music waits for the main screen, a battle's doesn't", async () => {
  let stand = (): void => {};
  audio.holdMainMusic(new Promise<void>((done) => (stand = done)));
  audio.playMusic(MAIN_BGM, true);
  await wait(1);
  expect([heard(), loadedBundle("audio")?.get(MAIN_BGM) ?? null]).toEqual([[], null]);
  audio.playMusic(BATTLE_BGM, true);
  await wait(0);
  stand();
  await wait(0);
  expect(heard()).toEqual([BATTLE_BGM]);
  audio.playMusic(MAIN_BGM, true);
  await wait(0);
  expect(heard()).toEqual([MAIN_BGM]);
});

test("music that has ended takes no memory, and begins again when it is asked for", async () => {
  const state = () => [heard(), loadedBundle("audio")!.loadedAssets.map(({ path }) => path)];
  for (const clip of [MAIN_BGM, BATTLE_BGM, MAIN_BGM, BATTLE_BGM]) audio.playMusic(clip, true);
  await wait(1);
  expect(state()).toEqual([[BATTLE_BGM], [BATTLE_BGM]]);
  audio.stopMusic(BATTLE_BGM);
  expect(state()).toEqual([[], []]);
  audio.playMusic(BATTLE_BGM, true);
  await wait(1);
  expect(state()).toEqual([[BATTLE_BGM], [BATTLE_BGM]]);
  audio.setMusicStatus(false);
  expect(state()).toEqual([[], []]);
});

test.each(["stopMusic", "pauseMusic"] as const)("%s also holds for music that is on its way", async (end) => {
  audio.playMusic(BATTLE_BGM, true);
  audio[end](BATTLE_BGM);
  await wait(1);
  expect([heard(), loadedBundle("audio")!.loadedAssets]).toEqual([[], []]);
});

test("music that arrives during an advert waits for its end", async () => {
  audio.playMusic(MAIN_BGM, true);
  audio.pauseGameSound();
  await wait(1);
  audio.resumeMusic(MAIN_BGM);
  expect(heard()).toEqual([]);
  audio.resumeGameSound();
  expect(heard()).toEqual([MAIN_BGM]);
});

test("paused music goes on where it was, when the player or the end of an advert says so", async () => {
  audio.playMusic(MAIN_BGM, true);
  await wait(5);
  audio.pauseMusic(BATTLE_BGM);
  expect(heard()).toEqual([MAIN_BGM]);
  audio.pauseMusic(MAIN_BGM);
  audio.playMusic(MAIN_BGM, true);
  await wait(1);
  expect(heard()).toEqual([]);
  audio.setMusicStatus(true);
  expect(voices.at(-1)!.voice.position).toBeCloseTo(5);

  audio.pauseGameSound();
  audio.playSound(BTN_NORMAL_CLICK);
  audio.playLoopSound("7", ATTACK);
  await wait(30);
  expect(heard()).toEqual([]);
  audio.resumeGameSound();
  audio.playSound(BTN_NORMAL_CLICK);
  await wait(0);
  expect(heard()).toEqual([MAIN_BGM, BTN_NORMAL_CLICK]);
});

test("three plays of one sound at a time, and those that begin together sound as one", async () => {
  for (let i = 0; i < 4; i++) {
    audio.playSound(BTN_NORMAL_CLICK);
    await wait(0.1);
  }
  expect(heard()).toHaveLength(3);
  await wait(0.7);
  for (let i = 0; i < 3; i++) audio.playSound(BTN_NORMAL_CLICK);
  expect(heard()).toHaveLength(1);
  await wait(0.7);
  audio.playSound(BTN_NORMAL_CLICK);
  expect(heard()).toHaveLength(1);
  // One reference is the cache's, whoever asked meanwhile.
  expect(loadedBundle("audio")!.get(BTN_NORMAL_CLICK)!.refCount).toBe(1);
  audio.clearClipCache([BTN_NORMAL_CLICK, ATTACK]);
  expect(loadedBundle("audio")!.get(BTN_NORMAL_CLICK)).toBeNull();
});

test("each owner has one loop of a sound, until it stops it", async () => {
  audio.playLoopSound(7, ATTACK);
  audio.playLoopSound(7, ATTACK);
  audio.playLoopSound(8, ATTACK);
  // Stopped before it was there.
  audio.stopLoopSound(8, ATTACK);
  await wait(5);
  audio.playLoopSound(7, ATTACK);
  expect(heard()).toEqual([ATTACK]);
  audio.setSoundStatus(false);
  audio.playLoopSound(9, ATTACK);
  audio.playSound(BTN_NORMAL_CLICK);
  await wait(1);
  expect(heard()).toEqual([ATTACK]);
  audio.stopLoopSound(7, ATTACK);
  expect(heard()).toEqual([]);

  audio.setSoundStatus(true);
  for (const owner of [1, 2]) audio.playLoopSound(owner, ATTACK);
  audio.playSound(BTN_NORMAL_CLICK);
  await wait(0);
  expect(heard()).toHaveLength(3);
  audio.stopAllSound();
  expect(heard()).toEqual([]);
});

test("a sound that can't be loaded is silent and can be asked for again", async () => {
  files.broken.add(`audio/${ATTACK}.audio`);
  audio.playLoopSound(7, ATTACK);
  audio.playSound(ATTACK);
  await wait(0);
  expect(heard()).toEqual([]);
  files.broken.clear();
  audio.playLoopSound(7, ATTACK);
  await wait(0);
  expect(heard()).toEqual([ATTACK]);
});
