import { Mission_Type } from "#missions/mission_const";
import { addScore } from "#server/features/missions/chests";
import { advance, advanceType } from "#server/features/missions/missions";
import { type Play, walk } from "../page";

const show = (play: Play, key: string, params?: object) =>
  play.run(
    (game, call) =>
      void game("core/views/view_manager").ViewManager.Instance.showView(
        game("core/catalogues/view_config").ViewConfig[call.key],
        call.params,
      ),
    { key, params },
  );

async function tasks(play: Play): Promise<void> {
  advance(play.player, "OpenBoxTemplate", 12);
  advanceType(play.player, Mission_Type.WEEK_TASK, 50_000);
  advance(play.player, "SellMagicalTemplate", 3);
  addScore(play.player, 2, 50);
  addScore(play.player, 3, 150);
  await play.restart();
  await play.tap("btnDaily");
  await play.tapCell("itemTap", 1);
  await play.look("missions-weekly", "500/500");
  await play.tapCell("itemTap", 0);
  await play.look("missions-daily", "3/5");
  await play.tap("btnGetAll");
  await play.pass(7);
  await play.tap("70");
  await play.pass(7);
  await play.tapCell("list", 11, "lblName");
  await play.look("missions-claimed", "已领取");
  await play.tap("150");
  await play.look("missions-chest", "日常活跃度达到150可领取");
  await play.toMain();

  await show(play, "MISSION_PRE_VIEW", { value: 70, info: { value: 80, took: [70] }, reward: { 101000: 60, 103000: 30 } });
  await play.look("missions-preview", "已领取");
  await play.toMain();
  await show(play, "MISSION_MAIN_TASK");
  await play.look("missions-main-task", "主线任务");
  await play.toMain();
}

async function guides(play: Play): Promise<void> {
  await play.tap("missionBg");
  await play.pass(7);
  await play.tap("missionBg");
  await play.look("guides-finger", "guide_finger_view");
  await play.run((game) => game("missions/guides/guide_sys_open_manager").GuideSysOpenManager.ins.sysOpen(10));
  await play.look("guides-narrator", "点击便有指引。");
  await play.tap("guide_dialog_view");
  await play.look("guides-hole", "rim");
  await play.tap("rim");
  await play.pass(1);
  await play.look("guides-hole-edge", "rim");
  await play.tap("rim");
  await play.see("记得每天来看看。");
  await play.tap("guide_dialog_view");
  await play.gone("guide_dialog_view");
  await play.toMain();

  // While a step waits for a cell that never comes, an unseen cover takes all touches.
  await play.stopWhen(
    (game) => game("core/views/view_manager").ViewManager.Instance.guideNode.find("guide_mask_view"),
    () =>
      play.run((game) => {
        game("core/data/table_manager").TableManager.Instance.getTable("info_guide", 87).listIndex = 9;
        game("missions/guides/guide_manager").GuideManager.ins.startSysOpenGuide([{ guide: 87, sysGuide: 30, sysStep: 2 }]);
      }),
  );
  await play.test.picture("guides-waiting");
  await play.goOn();
  await play.pass(6);
  await play.gone("guide_mask_view");
}

export default walk("tasks and guides", async (play) => {
  await tasks(play);
  await guides(play);
});
