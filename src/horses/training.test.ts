import { expect, test } from "vitest";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { GeneralQuality } from "#core/data/tool_const";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { List } from "#engine/lists/list";
import { RichText } from "#engine/text/rich_text";
import { ItemPto } from "#items/item_pto";
import { middleOf } from "#tests/finger";
import { useGame } from "#tests/game";
import { HorsePto } from "./horse_pto";
import { horseCalls } from "./schema";

const game = useGame({ player: "veteran" });

const horse = (hid: string) => HorsePto.getHorseItem(hid)!;
const fusions = () => game.net.sent(horseCalls, "rpc_server_horse_fusion");
const effect = (uid: number, qua: number) => ({ uid: `${uid}`, id: `ZQBD100${uid}`, qua, lv: 1, args: [100] });

async function press(at: Parameters<typeof game.tap>[0]): Promise<void> {
  game.tap(at);
  await game.play(0.6);
}
const lock = (list: string, index: number) => press(game.get("panel").find(list)!.getComponent(List)!.cellAt(index)!.find("btnLock")!);

async function prepare(...commands: string[]): Promise<void> {
  for (const line of commands) await game.command(line);
  await game.toMain();
}

test("a fusion keeps what was locked, also before the line broke, adds the stars and shows before and after", async () => {
  const before = horse("h3");
  await game.open(ViewConfig.HORSE_FUSION, "h3");
  for (const index of [0, 1, 2, 3]) await lock("listSkill", index);
  await game.reconnect();
  await press("btnFusion");
  const ids = ({ passiveSkills } = before) => passiveSkills.map(({ id }) => id);
  expect([horse("h3").stars, ids(horse("h3")), horse("h5")]).toEqual([5, ids(), undefined]);
  expect(game.text("listAttr").split("\n").slice(0, 4)).toEqual(["攻击", `+${before.atk / 100}%`, "攻击", `+${horse("h3").atk / 100}%`]);
});

test("after a fusion the horse that would be fed next is in sight", async () => {
  await prepare(...Array<string>(6).fill("$horse 250402 1 1 0"));
  await game.open(ViewConfig.HORSE_FUSION, "h3");
  const list = game.get("horse_fusion_view/list").getComponent(List)!;
  await press(game.cell("horse_fusion_view/list", 5));
  await press("btnFusion");
  await game.until(() => fusions().length && list.selectedIndex === 0);
  expect(list.cellAt(0)).not.toBeNull();
});

test("locks reach the server without a fusion", async () => {
  await game.open(ViewConfig.HORSE_FUSION, "h3");
  await lock("listSkill", 1);
  await game.toMain();
  await game.until(() => `${horse("h3").lockSkills}` === "2");
});

test.each([
  ["is no longer owned", () => HorsePto.rpc_client_horse_delete(["h4"]), "没有可用于融合的同名坐骑"],
  ["has gone on patrol", () => (HorsePto.hookIds = ["h4"]), "该坐骑正在巡视中,无法融合"],
  ["would endanger a good effect", () => {}, "当前坐骑有高品质效果未锁定，是否进行融合?"],
  ["is awakened", () => (horse("h4").awakenLv = 1), "当前消耗的坐骑觉醒等阶大于0，是否继续融合?"],
])("a candidate that %s is not fused by the tap", async (_, happen, text) => {
  horse("h1").passiveSkills[0]!.qua = 5;
  await game.open(ViewConfig.HORSE_FUSION, "h1");
  happen();
  game.tap("btnFusion");
  await game.see(text);
  expect(fusions()).toEqual([]);
});

test("a wash spares what is locked, costs more for it, and waits for its decision", async () => {
  await prepare("$give 103021 55");
  await game.open(ViewConfig.HORSE_SKILL_RESET, "h1");
  for (const index of [0, 1, 2, 3]) await lock("list", index);
  expect(game.toasts.at(-1)).toBe("至少要保留一个可洗炼的技能");
  await press("btnGet");
  const { passiveSkills, washedSkills } = horse("h1");
  expect([washedSkills.slice(0, 3), ItemPto.getItemCounts(103021)]).toEqual([passiveSkills.slice(0, 3), 0]);
  await game.toMain();
  await game.open(ViewConfig.HORSE_SKILL_RESET, "h1");
  await press("btnSure");
  if (game.find("sure_tip_view")) await press(game.get("sure_tip_view").find("btnSure")!);
  expect([horse("h1").passiveSkills, !!game.find("btnGet")]).toEqual([washedSkills, true]);
});

test("a wash that waits for its decision outlasts a fusion", async () => {
  HorsePto.rpc_server_horse_wash("h1", []);
  await game.play(0.5);
  const rolled = horse("h1").washedSkills;
  HorsePto.rpc_server_horse_fusion("h1", "h4");
  await game.play(0.5);
  const { stars, passiveSkills, washedSkills } = horse("h1");
  expect([stars, washedSkills.map(({ id, qua }) => [id, qua])]).toEqual([8, rolled.map(({ id, qua }) => [id, qua])]);
  expect(washedSkills.map(({ lv }) => lv)).toEqual(passiveSkills.map(({ lv }) => lv));
});

test("a double tap that washes doesn't decide on the result, whose buttons lie where it was", async () => {
  await prepare("$give 103020 10");
  await game.open(ViewConfig.HORSE_SKILL_RESET, "h1");
  const { x, y } = middleOf(game.get("btnGet"));
  for (let taps = 0; taps < 2; taps++) {
    game.tapAt(x + 85, y);
    game.step(0.1);
  }
  await game.play(0.6);
  expect([horse("h1").washedSkills.length, game.net.sent(horseCalls, "rpc_server_horse_wash_apply")]).toEqual([4, []]);
});

test("a wash that brought nothing opens no comparison", async () => {
  await game.open(ViewConfig.HORSE_SKILL_RESET, "h1");
  game.net.refuse(horseCalls, "rpc_server_horse_wash", "rpc_client_horse_wash", 0, "h1");
  await press("btnGet");
  expect([!!game.find("btnGet"), game.find("btnNo")]).toEqual([true, null]);
});

test.each([
  { button: "btnNo", old: [8, 3], rolled: [8, 5], asks: false },
  { button: "btnNo", old: [8, 3], rolled: [8, 8], asks: true },
  { button: "btnSure", old: [4, 3], rolled: [4, 5], asks: false },
  { button: "btnSure", old: [4, 3], rolled: [3, 8], asks: true },
])("$button with $rolled for $old asks: $asks", async ({ button, old, rolled, asks }) => {
  const effects = (qualities: number[]) => qualities.map((qua, i) => effect(i + 1, qua));
  Object.assign(horse("h1"), { passiveSkills: effects(old), washedSkills: effects(rolled).reverse() });
  await game.open(ViewConfig.HORSE_SKILL_RESET, "h1");
  await press(button);
  expect([!!game.find("sure_tip_view"), game.net.sent(horseCalls, "rpc_server_horse_wash_apply").length]).toEqual([asks, asks ? 0 : 1]);
});

test.each([
  [3, ["伤害强化 +4%", "伤害强化 +6%"]],
  [5, ["3%，持续6秒", "3%，持续7秒"]],
  [25, ["10%", "15%"]],
])("the stage %i shows what it has brought", async (stage, [before, after]) => {
  await prepare("$give 103019 500", `$horse 250504 0 1 ${stage - 1}`);
  await game.open(ViewConfig.HORSE_AWKEN, "h10");
  await press("btnUp");
  const plain = (side: string) => game.text(side).replace(/<[^>]*>/g, "");
  expect([plain("before"), plain("after")]).toEqual([expect.stringContaining(before!), expect.stringContaining(after!)]);
});

test("a horse that awakening raises wears its new quality at once", async () => {
  await prepare("$give 103019 500", "$horse 250504 0 1 24");
  await game.open(ViewConfig.HORSE_AWKEN, "h10");
  await press("btnUp");
  const { RED } = GeneralQuality;
  expect(game.get("horse_awaken_end_view/imgQuality").getComponent(SpriteExtends)!.src).toBe(UrlConfig.getQualityFrame(RED)[0]);
});

test("the last stage opens the eighth slot and ends the awakening", async () => {
  await prepare("$give 103019 780", "$horse 250504 0 1 39");
  await game.open(ViewConfig.HORSE_AWKEN, "h10");
  await press("btnUp");
  expect([horse("h10").passiveSkills.length, game.find("btnUp"), game.text("btnAttr2")]).toEqual([8, null, "被动拓展\n4/4"]);
});

test("the list of a skill's levels marks only the value that grows", async () => {
  await game.open(ViewConfig.HORSE_ACTIVE_SKILL_DETAILS, horse("h8"));
  const second = game.cell("list", 1);
  expect(second.find("lblDesc")!.getComponent(RichText)!.text).toContain("<color=#90ff5f>1.4%</color>，持续3秒");
  expect(game.text(second)).toContain("坐骑20级生效");
  expect(game.find("nodeAwaken")).toBeNull();
});
