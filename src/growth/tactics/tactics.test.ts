/*
 * Plays through the war tactics as a veteran player in a running game: activating a tactic and
 * taking it to war, the tiers of the sets, and researches that are free, paid or given for
 * adverts. The tests tap nodes by the names in the prefabs and then check the state in ZhanfaPto,
 * the item counts and the red dots.
 */
import { expect, test } from "vitest";
import { ViewConfig } from "#core/catalogues/view_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { getInt64 } from "#core/text/number_text";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { useGame } from "#tests/game";
import { TalentPage } from "../talents/talent_pto";
import { zhanfaCalls } from "./schema";
import { ZhanfaPto } from "./zhanfa_pto";

const game = useGame({ player: "veteran" });

/**
 * Classes count from 1 but teamGenerals from 0, hence the step back; power(4) reads index 3.
 */
const power = (fightType: number): number => getInt64(GeneralPto.teamGenerals[fightType - 1]!.force);
const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);

test("a tactic is activated and taken to war, and each step raises the power", async () => {
  await game.open(ViewConfig.TALENT, TalentPage.WAR);
  const before = power(4);
  game.tap(game.cell("list4", 0));
  await game.see("水计Lv.0");
  await game.play(0.5);
  game.tap("btnUp");
  await game.see("水计Lv.1");
  const activated = power(4);
  await game.toMain();
  await game.open(ViewConfig.WAR_EQUIP, 4);
  // The first request to take the tactic to war is refused with result 0. The second tap then
  // shows that the button works again after a refusal.
  game.net.refuse(zhanfaCalls, "rpc_server_zhanfa_fmt_apply", "rpc_client_zhanfa_fmt_apply", 0);
  game.tap("btnSure");
  await game.play(0.6);
  game.tap("btnSure");
  // Waits for the fourth class's slot to hold the tactic, since comparing the power earlier would
  // still read the old value.
  await game.until(() => ZhanfaPto.equipIds[3] === 264002);
  await game.play(0.2);
  expect([activated > before, power(4) > activated]).toEqual([true, true]);
});

// The cases lie at the edges of the tiers: 19 is one short of the first, 79 is one short of the
// third, and 999 is far beyond the last at 400 but stays at tier 10.
test.each([
  [19, 0],
  [20, 1],
  [79, 2],
  [999, 10],
])("%i levels are tier %i", (lv, tier) => {
  ZhanfaPto.rpc_client_zhanfa_suit_info([{ fightType: 1, lv }]);
  expect(ZhanfaPto.getTier(1)).toBe(tier);
});

test("the first research of a day is free, and five more cost their pages", async () => {
  await game.open(ViewConfig.TALENT, TalentPage.DRAW);
  game.tap("one/btnRecurit");
  await game.see("点击空白处关闭");
  // The free research leaves the 132 pages untouched and puts out its red dot.
  expect([ItemPto.getItemCounts(103006), isLit(RedDotConfig.TALENT_DRAW_FREE)]).toEqual([132, false]);
  game.tap("war_get_view/five/btnRecurit");
  await game.until(() => game.get("itemNode").children.length === 5);
  // Five researches at 20 pages each take 100 of the 132.
  expect(ItemPto.getItemCounts(103006)).toBe(32);
  await game.jump({ days: 1 });
  // A new day brings the free research back, and its red dot with it.
  await game.until(() => isLit(RedDotConfig.TALENT_DRAW_FREE));
});

test("two adverts a day research without pages", async () => {
  await game.command("$card 1");
  await game.toMain();
  // Each advert is used from a freshly opened page, so the label must count down from the saved
  // state and not merely on screen.
  for (const left of ["2/2", "1/2"]) {
    await game.open(ViewConfig.TALENT, TalentPage.DRAW);
    expect([game.text("lblAd"), isLit(RedDotConfig.TALENT_DRAW_AD)]).toEqual([left, true]);
    game.tap("btnAd");
    await game.see("点击空白处关闭");
    await game.toMain();
  }
  await game.open(ViewConfig.TALENT, TalentPage.DRAW);
  expect([game.find("btnAd"), isLit(RedDotConfig.TALENT_DRAW_AD)]).toEqual([null, false]);
  // The free research is still unused and the 132 pages are all there, so the adverts drew on
  // neither.
  expect([ZhanfaPto.totalCnt, ZhanfaPto.freeNum, ItemPto.getItemCounts(103006)]).toEqual([156, 0, 132]);
});
