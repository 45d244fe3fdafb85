import { walk } from "../page";

export default walk("the screens that all rooms may open, and those of the platforms", async (play) => {
  await play.open("TIPS_VIEW", "recruit");
  await play.look("core-tips", "十次点将");
  await play.toMain();

  await play.open("QRCODE_PAY_VIEW", "https://pay.example.com/order?id=20260105");
  await play.look("sdk-qrcode");
  await play.close();

  // It has no entry in the catalogue.
  await play.run(async (game) => {
    const own = { viewName: "WxRankView", tsScript: "WxRankView", path: "prefab/wechat/wx_rank_view" };
    const { QRCODE_PAY_VIEW } = game("core/catalogues/view_config").ViewConfig;
    await game("core/views/view_manager").ViewManager.Instance.showView({ ...QRCODE_PAY_VIEW, ...own });
  });
  await play.look("sdk-friends-ranks", "好友排行");
  await play.toMain();

  await play.open("LOADING", { autoProgress: true, finishTime: 600 });
  await play.pass(20);
  await play.look("core-loading");
});
