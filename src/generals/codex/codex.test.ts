/*
 * Plays through the codex against a simulated game: claiming honor, activating levels, comparing
 * power and opening the windows. Some tests act through taps and let the server answer, while
 * others push an honor record straight to the client to fix the numbers. Expected values are
 * mostly taken from CardPto and the tables before the action, so they follow the state of the
 * player.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { getInt64, getNumberSimplify } from "#core/text/number_text";
import { MagicalPto } from "#growth/weapons/magical_pto";
import { useGame } from "#tests/game";
import { GeneralPto } from "../general_pto";
import { AtlasType, CardPto } from "./card_pto";
import { cardCalls } from "./schema";

const game = useGame({ player: "veteran" });

/**
 * The dot for claiming comes first, the one for activating second.
 */
const dots = () => [RedDotConfig.ATLAS_TAG_0_CRAD, RedDotConfig.ATLAS_TAG_0_UP].map((path) => RedDotManager.Instance.isRedDot(path));
const power = (): number => getInt64(GeneralPto.teamGenerals[0]!.force);

test("new stars are claimed as honor, and the levels that it reaches add to the power", async () => {
  await game.open(ViewConfig.GAME_ATLAS);
  const [before, level] = [power(), CardPto.getActiveLevel(AtlasType.GENERAL)];
  // What the total must be after the claim: the present honor plus everything that waits in the
  // whole codex.
  const honor = CardPto.codexGenerals.reduce(
    (sum, id) => sum + CardPto.getPendingHonor(id),
    CardPto.getCardInfo(AtlasType.GENERAL)!.curHonor,
  );
  // Tapped too early on purpose: honor waits to be claimed, but no level can be activated yet, so
  // only a toast appears.
  game.tap("btnUp");
  expect([dots(), game.toasts]).toEqual([[true, false], ["未达到激活条件"]]);
  // The list shows one quality at a time, so the cell's index is counted among the generals of
  // quality 8 only.
  game.tap(
    game
      .cell("generalList", CardPto.codexGenerals.filter((id) => GeneralPto.getGenTable(id)!.quality === 8).indexOf(203010))
      .childByName("btnClick")!,
  );
  await game.play(1);
  // A single tap has claimed everything: the sum matches, no cell shows waiting honor, and the dot
  // has moved from claiming to activating.
  expect([dots(), CardPto.getCardInfo(AtlasType.GENERAL)!.curHonor, game.find("addNode")]).toEqual([[false, true], honor, null]);
  game.tap("btnUp");
  await game.until(() => game.find("atlas_arrt_up_view"));
  // The window's left side names the level read before the claim, which shows that the former
  // level was passed on correctly.
  expect([dots(), game.text("atlas_arrt_up_view/lv")]).toEqual([[false, false], `${level}级`]);
  expect(power()).toBeGreaterThan(before);
});

test("an own general is as strong in the codex as in the line-up", async () => {
  await game.open(ViewConfig.GAME_ATLAS);
  // A general with waiting honor would be claimed by the tap instead of opening its details.
  const own = GeneralPto.teamGenerals.find(({ gTmpId }) => !CardPto.getPendingHonor(gTmpId))!;
  const { quality } = GeneralPto.getGenTable(own.gTmpId)!;
  const shown = CardPto.codexGenerals.filter((id) => GeneralPto.getGenTable(id)!.quality === quality);
  game.tap(game.cell("generalList", shown.indexOf(own.gTmpId)).childByName("btnClick")!);
  await game.until(() => game.find("general_desc_view"));
  expect(game.text("general_desc_view").split("\n")).toContain(getNumberSimplify(own.force));
});

// Current honor, activated honor, then the level, the progress and the attributes shown. Progress
// counts from the activated honor: 25 - 10 gives 15/10, and 30 - 30 gives 0/10.
test.each([
  [25, 10, "1级", "15/10", "攻击 30 ---- ----"],
  [5, 0, "0级", "5/10", "---- ---- ---- ----"],
  [30, 30, "3级", "0/10", "攻击 90 血量 900"],
])("the totals at honor %i, activated at %i", async (curHonor, lastAttrHonor, ...shown) => {
  await game.open(ViewConfig.GAME_ATLAS);
  game.net.push(cardCalls, "rpc_client_card_honor_update", { type: AtlasType.GENERAL, curHonor, lastAttrHonor });
  await game.play(0.2);
  expect(["totalNum", "proNum", "attNode"].map((name) => game.text(name).replaceAll("\n", " "))).toEqual(shown);
});

test("the table of levels follows an honor record that comes while it is open", async () => {
  // A kind other than the default one, so the test also proves that the view listens for the kind
  // it was opened with.
  await game.open(ViewConfig.ATLAS_AWARD, AtlasType.HORSE);
  game.net.push(cardCalls, "rpc_client_card_honor_update", { type: AtlasType.HORSE, curHonor: 5, lastAttrHonor: 4 });
  await game.play(0.2);
  expect([game.text("totalNum"), game.text(game.cell("awardList", 0)).includes("已激活")]).toEqual(["5", true]);
});

test("two questions for the full power each get their own answer", async () => {
  const answers: number[][] = [];
  // Both are asked before either is answered, so a mix-up of the callbacks would swap the numbers.
  for (const id of [220101, 220501]) CardPto.getMaxInfo(AtlasType.TREASURE, id, (force) => answers.push([id, getInt64(force)]));
  await game.play(0.2);
  expect(answers).toEqual([
    [220101, 240000],
    [220501, 960000],
  ]);
});

// The same attributes once as an object and once as JSON text; both must give the same rows.
test.each([[{ attack: 120, hp: 900 }], ['{"attack":120,"hp":900}']])("a weapon of the tables shows its attributes: %j", async (extra) => {
  const general = { ...MagicalPto.getMagicalById(MagicalPto.atkSbs.find(Boolean)!), extra };
  const view = await game.open(ViewConfig.ATLAS_WEAPON, { id: "", type: 1, general, isTabel: true });
  expect(game.text(view)).toMatch(/类神兵[^]*攻击\n120\n血量\n900/);
});
