import { championWalk, type Play } from "../page";

async function dispatch(play: Play, point: string, more: number, picture?: string): Promise<void> {
  await play.tap(point);
  await play.see("资源详情");
  for (let i = 0; i < more; i++) await play.tap("btnPlus");
  if (picture) {
    await play.pass(4);
    await play.look(picture);
  }
  await play.tap("btnDispatch");
  await play.gone("mine_collect_view");
}

async function leave(play: Play, view: string): Promise<void> {
  await play.tap(`${view}/btnClose`);
  await play.gone(view);
}

export default championWalk("a player collects, is robbed, robs, hires, empties the bowl and lets the overseer work", async (play) => {
  await play.command("$give 105005 3");

  await play.tap("btnPlay");
  await play.tap("main_play_list_view/list/#0");
  await play.see("剩余刷新时间");
  await dispatch(play, "mine_2", 0);
  await play.command("$robbed 4");
  await play.command("$robbed 3");
  await dispatch(play, "mine_1", 2);
  await dispatch(play, "mine_3", 1, "mines-dispatch");
  await play.jump({ seconds: 20 });
  await play.command("$miners 880");
  await play.pass(4);
  await play.look("mines-own", "剩余刷新时间");

  await play.tap("btnPlunder");
  await play.look("mines-rob", "附近矿区");
  await play.tap("list/#1/btnGo");
  await play.see("的矿区");
  await play.gone("mine_rob_view");
  await dispatch(play, "mine_other_view/mine_2", 1);
  await play.pass(4);
  await play.look("mines-visit");
  await leave(play, "mine_other_view");

  await play.tap("btnManage");
  await play.look("mines-manager", "正在采集");
  await leave(play, "mine_manager_view");
  await play.jump({ hours: 1 });
  await play.pass(8);
  await play.tap("btnLog");
  await play.look("mines-log", "完整采集");
  await leave(play, "mine_record_view");

  await play.tap("btnReward");
  await play.look("mines-bowl", "聚宝进度");
  await play.tap("黄金");
  await play.look("mines-bowl-gold", "激活立即获得");
  await leave(play, "mine_reward_view");

  await play.tap("btnAuto");
  await play.tap("list/#0/btnTick");
  await play.look("mines-auto-trial", "暂未雇佣");
  await play.tap("btnTrial");
  await play.look("mines-auto", "雇佣中");
  await play.tap("list/#1/btnLv");
  await play.look("mines-auto-level", "5级", { allow: /级|续|自 动/ });
  await play.tap("3级");
  await play.tap("btnRenew");
  await play.look("mines-renew", "雇佣31天");
  await leave(play, "mine_auto_collect_renew_view");
  await play.jump({ days: 3, minutes: 1 });
  await play.look("mines-auto-offers", "暂未雇佣");
  await leave(play, "mine_auto_collect_view");
  await play.tap("btnOdds");
  await play.look("mines-level", "85.5%");
});
