import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { loaded, serveAssets } from "#tests/asset_files";
import { app } from "#engine/scene/app";
import { type Asset, loadedBundle } from "#engine/assets/assets";
import { ASK_AGAIN } from "#engine/assets/ask_again";
import { Node } from "#engine/scene/node";
import { clone } from "#engine/scene/prefab";
import { SpineExtends } from "./spine_extends";
import { SpriteExtends } from "./sprite_extends";
import { TableManager } from "../data/table_manager";
import { UrlConfig } from "../catalogues/url_config";

const ATLAS = "common/atlas/common";
const FACE = "https://heads.example/liubei.png";
const { atlasCache, spriteFrameCache } = SpriteExtends;
const { spineMap } = SpineExtends;

let files: ReturnType<typeof serveAssets>;
const figure = {
  atlas: { $asset: "atlas:body" },
  parts: [{ name: "head", frame: "head" }],
  animations: { stand: { duration: 1, parts: {} }, walk: { duration: 1, parts: {} } },
};

beforeEach(() => {
  files = serveAssets({
    common: { "atlas:atlas/common": { content: ["gold", "frame_hero_01"] } },
    res: {
      "image:ui/a": {},
      "image:ui/b": {},
      "image:char/a": {},
      "image:char/b": {},
      "atlas:atlas/generalHead": { content: ["liubei"] },
      "atlas:body": { content: ["head"] },
      "skeleton:liubei": { content: figure, deps: ["atlas:res/body"] },
      "skeleton:guanyu": { content: figure, deps: ["atlas:res/body"] },
    },
  });
  TableManager.Instance.setTables({
    info_player_avatar: { 3: { avatar: "liubei" } },
    info_player_avatar_frame: { 1: { res: "frame_hero_01" } },
  });
  for (const level of ["warn", "error"] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(async () => {
  app.root.destroyAllChildren();
  app.step(0);
  await loaded();
  // Whatever a test did, nothing is held in the end.
  expect([atlasCache.size, spriteFrameCache.size, spineMap.size]).toEqual([0, 0, 0]);
  expect(["common", "res"].flatMap((name) => loadedBundle(name)?.loadedAssets ?? [])).toEqual([]);
  vi.restoreAllMocks();
});

const sprite = (): SpriteExtends => app.root.addChild(new Node("cell")).addComponent(SpriteExtends);
const spine = (): SpineExtends => app.root.addChild(new Node("figure")).addComponent(SpineExtends);
const asset = (bundle: string, path: string): Asset | null => loadedBundle(bundle)?.get(path) ?? null;
const errors = (): string => vi.mocked(console.error).mock.calls.join("\n");
const end = (component: { node: Node }): void => {
  component.node.destroy();
  app.step(0);
};

test("cells share an atlas, and the last one to let go frees it", async () => {
  const [one, two] = [sprite(), sprite()];
  one.loadSpriteFrame("gold", ATLAS);
  two.loadSpriteFrame("gold", ATLAS);
  await loaded();
  expect(one.frame).toBe(two.frame);
  expect(atlasCache.get(ATLAS)!.refCount).toBe(2);
  // From here on everything is there at once, also for a copy.
  const copy = app.root.addChild(clone(one.node)).getComponent(SpriteExtends)!;
  const shown = vi.fn();
  two.loadSpriteFrame("lead", ATLAS, shown);
  expect(shown).toHaveBeenCalledWith(null);
  two.loadSpriteFrame("ui/a");
  await loaded();
  end(one);
  expect([copy.frame?.name, atlasCache.get(ATLAS)!.refCount, two.frame?.width]).toEqual(["gold", 1, 10]);
  end(copy);
  expect([atlasCache.size, asset("common", "atlas/common")]).toEqual([0, null]);
  two.src = "";
  expect([two.frame, asset("res", "ui/a")]).toEqual([null, null]);
});

test("asking twice loads once, and only the latest request is shown", async () => {
  const [one, two] = [sprite(), sprite()];
  const shown = vi.fn();
  one.loadSpriteFrame("ui/a", "", shown);
  one.loadSpriteFrame("ui/a", "", shown);
  two.src = "ui/a";
  two.src = "ui/b";
  two.loadSpriteFrame("gold", ATLAS);
  await loaded();
  one.loadSpriteFrame("ui/a", "", shown);
  expect(shown.mock.calls).toEqual([[null], [one.frame], [one.frame]]);
  expect(files.reads.filter((url) => url.includes("ui/a"))).toHaveLength(1);
  expect([two.frame?.name, asset("res", "ui/b")]).toEqual(["gold", null]);
});

test("cells that change their mind while the atlas is on its way don't take it from each other", async () => {
  const cells = Array.from({ length: 5 }, sprite);
  for (const cell of cells) cell.loadSpriteFrame("lead", ATLAS);
  for (const cell of cells) cell.loadSpriteFrame("gold", ATLAS);
  await loaded();
  expect([cells.map((cell) => cell.frame?.name), errors()]).toEqual([Array(5).fill("gold"), ""]);
});

test.each([
  ["ui/a", "", "res/ui/a.image"],
  ["gold", ATLAS, "common/atlas/common.atlas"],
])("after a failed load of %s the former picture stays, and the same one can be asked for again", async (name, atlas, file) => {
  const one = sprite();
  one.src = "ui/b";
  await loaded();
  const former = one.frame;
  files.broken.add(file);
  one.loadSpriteFrame(name, atlas);
  await loaded();
  expect([one.frame === former, former?.isValid, errors()]).toEqual([true, true, expect.stringContaining("load fail")]);
  files.broken.clear();
  one.loadSpriteFrame(name, atlas);
  await loaded();
  expect(one.frame?.name).toBe(name);
});

test("what is shown without its picture asks for it again, but not for one that doesn't exist", async () => {
  const [one, two, three, four] = [sprite(), sprite(), spine(), sprite()];
  for (const file of ["res/ui/a.image", "common/atlas/common.atlas", "res/liubei.skeleton"]) files.broken.add(file);
  one.src = "ui/a";
  two.loadSpriteFrame("gold", ATLAS);
  three.loadSpine("liubei");
  four.src = "ui/none";
  for (let round = 0; round < 3; round++) {
    await loaded();
    if (round === 1) files.broken.clear();
    for (let passed = 0; passed <= ASK_AGAIN; passed += 0.1) app.step(0.1);
  }
  await loaded();
  expect([one.frame?.name, two.frame?.name, three.data?.name]).toEqual(["ui/a", "gold", "liubei"]);
  expect(errors().match(/no image "ui\/none"/g)).toHaveLength(1);
});

test("somebody's former picture doesn't stand for the next one for long; scenery does", async () => {
  const [person, scenery, figure] = [sprite(), sprite(), spine()];
  const show = (name: string, skeleton: string): void => {
    person.src = `char/${name}`;
    scenery.src = `ui/${name}`;
    figure.loadSpine(skeleton);
  };
  const shown = () => [person.frame?.name, scenery.frame?.name, figure.data?.name];
  show("a", "liubei");
  await loaded();
  // Until the promises go on, the files are on their way.
  show("b", "guanyu");
  app.step(0.1);
  expect(shown()).toEqual(["char/a", "ui/a", "liubei"]);
  app.step(0.2);
  expect(shown()).toEqual([undefined, "ui/a", undefined]);
  await loaded();
  expect(shown()).toEqual(["char/b", "ui/b", "guanyu"]);
  // Each has its full time, however quickly the last one came.
  show("a", "liubei");
  app.step(0.2);
  await loaded();
  show("b", "guanyu");
  app.step(0.1);
  expect(shown()).toEqual(["char/a", "ui/a", "liubei"]);
  await loaded();
  app.step(0.3);
  expect(shown()).toEqual(["char/b", "ui/b", "guanyu"]);
});

test("heads: by avatar id, by address, or the default one", async () => {
  const [one, two] = [sprite(), sprite()];
  one.loadHeadSpriteFrame("3");
  two.loadAvatarFrame(1);
  await loaded();
  expect([one.frame?.name, two.frame?.name]).toEqual(["liubei", "frame_hero_01"]);
  two.loadAvatarFrame(99);
  two.loadHeadSpriteFrame(99);
  expect(errors()).toBe("can't find avatar frame id: 99\n---no config---,99");

  one.loadHeadSpriteFrame("item_5");
  two.loadHeadSpriteFrame("");
  two.loadHeadSpriteFrame(FACE);
  await loaded();
  expect([one.src, two.src, files.reads.filter((url) => url.startsWith("http"))]).toEqual([
    UrlConfig.headUrl,
    FACE,
    [UrlConfig.headUrl, FACE],
  ]);
  one.loadHeadSpriteFrame(FACE);
  expect(one.frame).toBe(two.frame);
  const picture = one.frame!;
  end(one);
  expect(picture.isValid).toBe(true);
  end(two);
  expect([picture.isValid, picture.uses]).toEqual([false, []]);
});

test("a picture of another player comes from http or https alone", async () => {
  const one = sprite();
  for (const address of ["javascript:alert(1)", "file:///etc/passwd", "data:image/png;base64,"]) {
    one.loadHeadSpriteFrame(address);
    await loaded();
    expect([one.frame, errors()]).toEqual([null, expect.stringContaining(`---- loadRemote fail ,${address}`)]);
  }
  expect(files.reads).toEqual([]);
});

test("a component that ended during a load holds nothing", async () => {
  const [one, two, three] = [sprite(), sprite(), spine()];
  one.loadSpriteFrame("gold", ATLAS);
  two.loadHeadSpriteFrame(FACE);
  three.loadSpine("liubei");
  for (const ended of [one, two, three]) end(ended);
  await loaded();
  one.loadSpriteFrame("gold", ATLAS);
  await loaded();
});

test("figures are shared too, and play what was asked for last", async () => {
  const [one, two] = [spine(), spine()];
  const shown = vi.fn();
  one.loadSpine("liubei");
  two.loadSpine("liubei");
  two.loadSpine("guanyu", "walk", false);
  await loaded();
  expect([one, two].map((s) => [s.data?.name, s.skin, s.animation, s.loop])).toEqual([
    ["liubei", "default", "stand", true],
    ["guanyu", "default", "walk", false],
  ]);
  two.loadSpine("liubei", "stand", true, shown);
  expect([shown.mock.calls, spineMap.get("liubei")!.refCount, asset("res", "guanyu")]).toEqual([[[one.data]], 2, null]);
  two.loadSpine("liubei", "stand", true, shown);
  two.loadSpine("liubei", "stand", false, shown);
  expect([shown.mock.calls.length, two.loop]).toEqual([2, false]);
  end(one);
  expect(two.data!.isValid).toBe(true);
});
