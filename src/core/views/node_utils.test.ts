import { afterEach, expect, test, vi } from "vitest";
import { Label } from "#engine/text/label";
import { Node } from "#engine/scene/node";
import { build } from "#engine/scene/prefab";
import { Sprite } from "#engine/drawing/sprite";
import { fakeHost } from "#host/fake";
import { setHost } from "#host/host";
import { LocalFileUtils, ReadFileType } from "../resources/local_file_utils";
import { NodeUtils } from "./node_utils";

afterEach(() => {
  setHost(null);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

test("nodes: one axis alone, sizes, search by name, grey pictures", () => {
  const sprite = { comps: [{ type: "Sprite" }] };
  const root = build({
    name: "item",
    x: 1,
    y: 2,
    ...sprite,
    kids: [
      { name: "icon", ...sprite, kids: [{ name: "item" }] },
      { name: "text", comps: [{ type: "Label" }] },
    ],
  });
  const [icon, text] = root.children as [Node, Node];
  NodeUtils.setNodePos(root, 5, null);
  NodeUtils.setNodePos(icon, undefined, 7);
  NodeUtils.setNodePos(text);
  expect([root, icon, text].map((node) => node.position)).toEqual([
    { x: 5, y: 2 },
    { x: 0, y: 7 },
    { x: 0, y: 0 },
  ]);
  NodeUtils.setNodeContentSize(root, { width: 10, height: 20 });
  expect([root.width, icon.width]).toEqual([10, 0]);
  NodeUtils.setNodeContentSize(root, { width: 30, height: 20 }, true);
  expect([root.width, icon.width, icon.children[0]!.width]).toEqual([30, 30, 0]);
  expect([NodeUtils.getNodeInChild(root, "item"), NodeUtils.getNodeInChild(null, "item"), NodeUtils.getNodeInChild(root, "none")]).toEqual([
    root,
    null,
    null,
  ]);
  NodeUtils.setGray(root);
  const grey = (): boolean[] =>
    [root.getComponent(Sprite)!, icon.getComponent(Sprite)!, text.getComponent(Label)!].map((shown) => shown.gray);
  expect(grey()).toEqual([true, true, false]);
  NodeUtils.setGray(root, false);
  expect(grey()).toEqual([false, false, false]);
  root.destroy();
});

test.each([
  [ReadFileType.DATA_URL, "data:text/plain;base64,5Lit/w=="],
  [ReadFileType.TEXT, "中\ufffd"],
  [ReadFileType.BINARY, "\xe4\xb8\xad\xff"],
  [ReadFileType.ARRAYBUFFER, new Uint8Array([0xe4, 0xb8, 0xad, 0xff]).buffer],
])("a local file read as kind %d", async (type, content) => {
  const file = new Blob([new Uint8Array([0xe4, 0xb8, 0xad, 0xff])], { type: "text/plain" });
  const read = await new Promise((done) => LocalFileUtils.getInstance().readLocalFile(file, type, done));
  expect(read).toEqual(content);
});

test("picking a file and saving one", () => {
  vi.spyOn(console, "log").mockImplementation(() => {});
  const made: { id?: string; accept?: string; download?: string; files?: string[]; onchange?: () => void; clicks: number }[] = [];
  vi.stubGlobal("document", {
    getElementById: (id: string) => made.find((element) => element.id === id) ?? null,
    createElement: () => {
      const element = { style: {}, clicks: 0, click: () => void element.clicks++ };
      made.push(element);
      return element;
    },
    body: { appendChild: () => {} },
  });
  const picked = vi.fn();
  const files = LocalFileUtils.getInstance();
  files.openLocalFile(null, vi.fn());
  files.openLocalFile(".json", picked);
  Object.assign(made[0]!, { files: ["first", "second"] }).onchange!();
  expect([made.length, made[0]!.accept, made[0]!.clicks, picked.mock.calls]).toEqual([1, ".json", 2, [["first"]]]);

  setHost(fakeHost("android"));
  files.saveForBrowser("{}", "a.json");
  expect(made).toHaveLength(1);
  setHost(fakeHost("desktop"));
  files.saveForBrowser("{}", "a.json");
  expect(made[1]).toMatchObject({ download: "a.json", clicks: 1 });
});
