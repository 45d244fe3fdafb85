import player from "#server/features/player/player";
import { type Play, walk } from "../page";
import { enrich } from "../walking/champion";

async function column(play: Play): Promise<void> {
  // Its last button folds it.
  await play.drag("rightList", { y: 200 });
  await play.scroll("rightList", "end");
  await play.look("main-column-end");
  await play.tap("button_item");
  await play.gone("timePlate");
  await play.look("main-column-folded");
  await play.tap("button_item");
  await play.find("imgMore");
}

async function forge(play: Play): Promise<void> {
  await play.see("1204");
  await play.tap("btnBox");
  await play.see("1203");
  await play.passUntil("box_ma_vs_view");
  await play.close();
  await play.look("main-forged", "(1/5)");
  await play.tap("btnBoxItem");
  await play.tap("btnOut");
  await play.pass(1);
  if (await play.shows("sure_tip_view")) await play.tap("btnSure");
  await play.pass(1);
  await play.look("main-sold");
  await play.see("战功：260/", { gone: true });
  await play.find("btnBox");
}

async function schedule(play: Play): Promise<void> {
  const row = await play.run((game) => {
    const { shown } = game("core/views/view_manager").ViewManager.Instance.getView("main").column;
    return shown.findIndex(({ btnName }: { btnName: string }) => btnName === "日程");
  });
  await play.tapCell("rightList", row);
  await play.look("schedule-activities", "iconFunc");
  await play.tap("玩 法");
  await play.look("schedule-gameplay");
  await play.tap("功能预览");
  await play.look("schedule-previews", "领取");
  await play.tap("btnClick");
  await play.look("schedule-claimed", "item_get_view");
  await play.toMain();
}

async function modes(play: Play): Promise<void> {
  await play.command("$level 45");
  await play.restart();
  await play.command("$level 50");
  await play.look("unlock-notice", "蛮族入侵，率军迎击");
  // It takes no tap in its first second.
  while (await play.shows("tempMask")) {
    await play.pass(1);
    await play.page.mouse.click(375, 1000);
  }
  // The invasion's guide follows the notice.
  await play.pass(2);
  await play.toMain();
  for (const [button, text, picture] of [
    ["btnCopy", "挑战次数：", "modes-hub"],
    ["btnCulture", "领 地", "modes-growth"],
    ["btnPlay", "空闲矿工：", "modes-play"],
    ["btnGameDesc", "测试公告", "closed-test"],
  ] as const) {
    await play.tap(button);
    await play.look(picture, text);
    await play.close();
  }
  // No button leads there.
  await play.open("TEXT_VIEW");
  await play.look("privacy");
  await play.toMain();
}

export default walk(
  "the main screen greets, forges, and leads to the schedule and the modes",
  async (play) => {
    await play.look("announcement", "更新公告");
    await play.close();
    await play.toMain();
    await play.look("main");
    await column(play);
    await forge(play);
    await schedule(play);
    await modes(play);
    await play.command("$level 936");
    enrich(play.player);
    play.player.of(player).info.name = "江上不系舟之客";
    await play.restart();
    await play.page.setViewportSize({ width: 750, height: 1624 });
    await play.until(() => play.run((game) => game("engine/scene/app").app.visibleHeight), 1624);
    await play.look("main-long");
    await play.page.setViewportSize({ width: 1366, height: 623 });
    const sharp = `Object.values(document.querySelector("canvas").getBoundingClientRect().toJSON()).every(Number.isInteger)`;
    await play.until(() => play.page.evaluate<boolean>(sharp), true);
  },
  { greeting: true },
);
