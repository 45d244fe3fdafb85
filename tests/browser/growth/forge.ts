/*
 * Takes the player through the forge, then the weapons, then the seals and runes. The first two
 * parts finish on the main screen, where the next one finds its first button. Commands hand out
 * merit and material just before the steps that spend them.
 */
import { type Play, walk } from "../../page";

async function forge(play: Play): Promise<void> {
  await play.tap("btnBox");
  await play.passUntil("box_ma_vs_view");
  await play.look("growth-compare", "新神兵");
  await play.tap("btnOut");
  await play.pass(1);
  // The question comes up only in some cases, so it is answered if it is there. The second passed
  // before gives it time to appear.
  if (await play.shows("sure_tip_view")) await play.tap("btnSure");
  await play.pass(2);

  await play.tap("btnLvUp");
  await play.look("growth-forge-level", "当前等级:24");
  await play.tap("btnSpeed");
  await play.look("growth-forge-speed", "可加速时间");
  await play.close();
  await play.tap("btnAd");
  // The advert adds its time to the speed-up, and the awaited text names 30 minutes.
  await play.look("growth-forge-advert", "可加速时间:30:00");
  await play.toMain();

  await play.tap("btnSetUp");
  await play.tap("btnTickD");
  await play.look("growth-forge-settings", "神兵品质筛选");
  await play.command("$merit 5500");
  await play.tap("btnBoxExpUp");
  await play.look("growth-merit", "已购买");
  await play.toMain();
}

async function weapons(play: Play): Promise<void> {
  await play.command("$give 101000 20000");
  await play.tap("weapons1");
  await play.look("growth-weapons-detail", "盾类神兵");
  await play.tap("btnMagic");
  await play.look("growth-weapons", "神兵属性");
  await play.tapCell("itemTap", 1);
  await play.tap("btnUp");
  await play.pass(4);
  await play.look("growth-refine", "精炼2阶");
  // Runs for steps 2, 3, 4 and 5, which with the tap above makes five refinements before the
  // achievements are opened.
  for (let step = 2; step <= 5; step++) await play.tap("btnUp");
  await play.tap("btnAchieve");
  await play.pass(4);
  await play.look("growth-refine-achievements", "成就加成");
  await play.close();
  await play.tapCell("itemTap", 2);
  // Draws twice: the first result is swapped in, the second is left undecided, so that btnDelete
  // is on the screen for the look.
  for (const tap of ["slot1", "btnDraw", "btnSwap", "btnDraw"]) await play.tap(tap);
  await play.pass(4);
  await play.look("growth-reforge", "btnDelete");
  await play.tap("prefix0/btnClick");
  await play.look("growth-reforge-prefix", "每条属性");
  await play.close();
  await play.tap("btnInfo");
  await play.look("growth-reforge-pool", "洗炼属性");
  await play.toMain();
}

async function seals(play: Play): Promise<void> {
  await play.tap("btnCulture");
  await play.tapCell("list", 0);
  await play.tapCell("itemList", 2);
  await play.look("growth-seal", "白虎");
  await play.tap("btnNextStageTips");
  await play.look("growth-seal-next", "可进阶");
  await play.close();
  // The last entry is a path, which picks the lock in the first cell of the rune list.
  for (const tap of ["btnTabRune", "btnRune", "runeList/#0/btnLock"]) await play.tap(tap);
  await play.pass(4);
  await play.look("growth-runes", "(1/200)");
  await play.tap("btnRuneTips");
  await play.look("growth-rune-odds", "概率预览");
}

export default walk("the forge, the armoury and the seals", async (play) => {
  await forge(play);
  await weapons(play);
  await seals(play);
});
