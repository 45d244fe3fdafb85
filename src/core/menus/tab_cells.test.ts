import { expect, test, vi } from "vitest";
import { useGame } from "#tests/game";
import { app } from "#engine/scene/app";
import type { Component } from "#engine/scene/component";
import { build, type NodeData } from "#engine/scene/prefab";
import { CommonTabItem } from "./common_tab_item";
import { FightTypeTapItem } from "./fight_type_tap_item";
import { GeneralTapItem } from "./general_tap_item";
import { MultiProgressBar } from "../widgets/multi_progress_bar";
import { PlayerActor } from "../widgets/player_actor";
import { RedDotConfig } from "../red_dots/red_dot_config";
import { RedDotManager } from "../red_dots/red_dot_manager";
import { SpineExtends } from "../resources/spine_extends";
import { SpriteExtends } from "../resources/sprite_extends";
import { SwitchButton, SwtichType } from "../widgets/switch_button";
import { provideFacts } from "../data/facts";
import { TypeTapItem } from "./type_tap_item";

const game = useGame();
const dots = RedDotManager.Instance;
const ICONS = "common/atlas/icons";

/** A node with a component and children named after its parts: "lblName:Label imgLock". */
function make<T extends Component>(type: new () => T, parts: string, more: Partial<NodeData> = {}): T {
  const kids = parts.split(" ").map((part): NodeData => {
    const [name = "", component] = part.split(":");
    return { name, comps: component ? [{ type: component }] : [] };
  });
  const node = app.root.addChild(
    build({ name: "cell", x: 300, y: 300, kids, comps: [{ type: (type as unknown as { componentName: string }).componentName }], ...more }),
  );
  return node.getComponent(type)!;
}

const FIGHT = "typeImg:SpriteExtends titleName:Label red red1 lblRedNum:Label";

test.each([
  { most: 99, count: 120, shown: "99+" },
  { most: 99, count: 7, shown: "7" },
  { most: 99, count: 0, shown: "" },
  { most: undefined, count: 120, shown: "dot" },
  { most: undefined, count: 0, shown: "" },
])("a tab that counts to $most shows $count as '$shown'", ({ most, count, shown }) => {
  const tab = make(FightTypeTapItem, FIGHT);
  tab.bindRed(RedDotConfig.FRIEND, most);
  dots.setRedPointCnt(RedDotConfig.FRIEND, count);
  const number = tab.lblRedNum.node.active ? tab.lblRedNum.text : "";
  expect([tab.red.active ? "dot" : number, tab.red1.active]).toEqual([shown, /\d/.test(shown)]);
  dots.setRedPointCnt(RedDotConfig.FRIEND, 0);
});

test("a tab takes its chosen colour on its text or on its picture", async () => {
  const tab = make(FightTypeTapItem, FIGHT);
  tab.updateLabelDate("全 部", 120);
  tab.selected = true;
  expect([tab.titleName.color, tab.typeImg.node.active, tab.node.width]).toEqual(["#fff893", false, 120]);
  tab.updateDate("icon_fan", ICONS);
  tab.selected = false;
  expect([tab.typeImg.color, tab.titleName.node.active]).toEqual(["#c2c2c2", false]);
  await game.settle();
});

test("a tab follows one red dot at a time", () => {
  const tab = make(CommonTabItem, "lblName:Label imgLock red");
  const follow = vi.spyOn(dots, "setCb");
  tab.updateData("好 友", true, RedDotConfig.FRIEND);
  tab.updateData("好 友", false, RedDotConfig.FRIEND);
  expect([follow.mock.calls.length, tab.imgLock.active]).toEqual([1, true]);
  tab.updateData("军 团", true, RedDotConfig.LEGION);
  dots.setRedPointCnt(RedDotConfig.FRIEND, 1);
  expect(tab.red.active).toBe(false);
  dots.setRedPointCnt(RedDotConfig.LEGION, 1);
  expect(tab.red.active).toBe(true);
  tab.updateData("设 置", true);
  dots.setRedPointCnt(RedDotConfig.LEGION, 2);
  expect(tab.red.active).toBe(false);
  for (const path of [RedDotConfig.FRIEND, RedDotConfig.LEGION]) dots.setRedPointCnt(path, 0);
});

test("tabs that move up a place keep their red dots", () => {
  const tabs = [0, 1].map(() => make(CommonTabItem, "lblName:Label imgLock red"));
  const fill = (...paths: string[]) => tabs.forEach((tab, i) => tab.updateData("页 签", true, paths[i]));
  fill(RedDotConfig.FRIEND, RedDotConfig.LEGION);
  fill(RedDotConfig.LEGION, RedDotConfig.MAIL);
  dots.setRedPointCnt(RedDotConfig.LEGION, 1);
  expect(tabs.map((tab) => tab.red.active)).toEqual([true, false]);
  dots.setRedPointCnt(RedDotConfig.LEGION, 0);
});

test("a locked tab is grey and can still be chosen; a picture tab has a second picture for that", async () => {
  const tab = make(GeneralTapItem, "iconImg:SpriteExtends titleName:Label red lock mask:SpriteExtends");
  tab.updateData("", "icon_fan", ICONS, false, false);
  tab.selected = true;
  expect([tab.lock.active, tab.iconImg.gray, tab.titleName.node.active, tab.mask.node.active]).toEqual([true, true, false, false]);
  const loads = vi.spyOn(SpriteExtends.prototype, "loadSpriteFrame").mockImplementation(() => {});
  const type = make(TypeTapItem, "choose:SpriteExtends img:SpriteExtends red");
  type.updateDate("tab", "atlas");
  type.selected = true;
  expect(loads.mock.calls).toEqual([
    ["tab", "atlas"],
    ["tab_choose", "atlas"],
  ]);
  expect(type.img.node.active).toBe(false);
  await game.settle();
});

test("a switch slides with each tap and tells its listener, but not when code sets it", () => {
  const button = make(SwitchButton, "bg:SpriteExtends bar:SpriteExtends lblLeft:Label lblRight:Label", { w: 110, h: 64 });
  const listener = vi.fn();
  button.setSwitchListener(listener);
  button.setUpSwitchBtn({ leftStr: "关" });
  expect([button.curSwitch, game.text("cell")]).toEqual([SwtichType.LEFT, "关"]);
  game.tap("cell");
  game.step(0.12);
  const bar = button.node.childByName("bar")!;
  expect([listener.mock.calls, bar.x]).toEqual([[[button, SwtichType.RIGHT]], 30]);
  button.curSwitch = SwtichType.LEFT;
  game.step(0.12);
  expect([listener.mock.calls.length, bar.x]).toEqual([1, -30]);
});

test("a bar shows a second value on top", () => {
  const comps = [{ type: "MultiProgressBar", bar: { $node: "BottomBar" }, topBar: { $comp: ["top", "Sprite"] } }];
  const bar = make(MultiProgressBar, "BottomBar top:Sprite", { h: 20, comps });
  bar.setBarLength(150);
  bar.updateProgress(0.5, 0.2);
  expect([bar.node.width, ...bar.node.children.map((child) => child.width)]).toEqual([150, 75, 30]);
  bar.setBarLength(150, 100);
  bar.updateProgress(1, 0.2);
  expect(bar.topBar!.node.width).toBe(20);
});

test("a player's figure moves if the avatar has one, else the picture shows", () => {
  const actor = make(PlayerActor, "imgGeneral:SpriteExtends spineGen:SpineExtends");
  const picture = vi.spyOn(SpriteExtends.prototype, "loadSpriteFrame").mockImplementation(() => {});
  const figure = vi.spyOn(SpineExtends.prototype, "loadSpine").mockImplementation(() => {});
  const looks: Record<string, object> = { 1: { figure: "liubei", body: "liubei_body" }, 2: { body: "guanyu_body" } };
  provideFacts({ avatarLook: (avatar) => looks[avatar] ?? {} });
  actor.updateInfo(1);
  expect(figure).toHaveBeenCalledWith("char/generalSpine/liubei/liubei", "stand", true);
  actor.updateInfo(2);
  expect(picture).toHaveBeenCalledWith("char/general/guanyu_body");
  expect([actor.imgGeneral.node.active, actor.spineGen.node.active]).toEqual([true, false]);
  actor.updateInfo(9999);
  expect(picture).toHaveBeenLastCalledWith("");
});
