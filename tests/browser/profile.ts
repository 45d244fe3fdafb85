import type { BrowserTests, Game } from "../../scripts/browser";
import missions, { targetOf } from "#server/features/missions/missions";
import player, { setLevel } from "#server/features/player/player";
import { enterGame, type PageGame } from "../page";

/** What runs inside the page. */
declare const game: (file: string) => any;

/** Plays the profile's dialogs, which lie above each other. */
class Dialogs {
  constructor(
    private readonly test: Game,
    private readonly play: PageGame,
  ) {}

  /** Waits until the text can be read, all is loaded, and the newest dialog has come to rest. */
  async rest(text: string): Promise<void> {
    await this.play.see(text);
    await this.play.atRest();
  }

  async picture(name: string, text: string): Promise<void> {
    await this.rest(text);
    await this.test.picture(`profile-${name}`);
  }

  /** Taps a cell of a list in the newest dialog. */
  async tapCell(list: string, index: number): Promise<void> {
    const name = `${list}${index}`;
    // The cells of a list all have one name.
    await this.test.page.evaluate(
      `game("core/views/view_manager").ViewManager.Instance.getTopView().${list}.cellAt(${index}).name = "${name}"`,
    );
    await this.play.tap(name);
  }

  async type(text: string): Promise<void> {
    await this.play.tap("editBox");
    await this.test.page.keyboard.type(text);
    await this.play.tap("btnSure");
  }

  async close(node: string): Promise<void> {
    await this.play.tap("btnClose");
    await this.gone(node);
  }

  gone(node: string): Promise<void> {
    return this.play.until(() => this.play.shows(node), false);
  }
}

export default {
  "the own card leads to another head, frame and name": async (test) => {
    const play = await enterGame(test);
    const dialogs = new Dialogs(test, play);
    await play.tap("btnHead");
    await dialogs.picture("own", "虎牢义师");

    await play.tap("btnHeadRefresh");
    await play.see("穿戴中");
    await dialogs.tapCell("list", 1);
    await dialogs.picture("heads", "使 用");
    await play.tap("btnSure");
    await play.see("穿戴中");
    await dialogs.close("head_change_view");

    await play.tap("btnChange");
    await play.see("已选中");
    await dialogs.tapCell("styleList", 1);
    await dialogs.picture("frames", "选择");
    await play.tap("btnSure");
    await play.see("已选中");
    await dialogs.close("avatar_frame_change_view");

    await play.tap("btnRevise");
    await dialogs.picture("name", "免 费");
    await dialogs.type("云中客");
    await dialogs.gone("player_revise_name_view");
    await play.tap("btnRevise");
    await play.see("最多7个中文字符");
    await dialogs.type("江上不系舟之客");
    await dialogs.picture("name-paid", "修改名字?");
    await play.tap("确 认");
    await dialogs.gone("player_revise_name_view");
    await dialogs.picture("own-changed", "江上不系舟之客");
  },

  "settings, a gift code, and what is seen of others": async (test) => {
    const play = await enterGame(test);
    const dialogs = new Dialogs(test, play);
    await play.tap("btnHead");
    await play.see("虎牢义师");
    await dialogs.tapCell("listBtn", 0);
    await play.tap("btnLook");
    await dialogs.picture("settings", "全军出击自动开启战报");
    await dialogs.close("set_up_view");

    await dialogs.tapCell("listBtn", 1);
    await dialogs.picture("gift", "请输入正确的礼包码");
    await dialogs.type("TAOYUAN");
    await play.see("s后退出");

    // No list of other players is there yet that would lead to these two.
    const show = async (view: string): Promise<void> => {
      const views = `game("core/views/view_manager").ViewManager.Instance`;
      await test.page.evaluate(`${views}.closeAllViewExceptMain()`);
      await dialogs.gone("btnClose");
      await test.page.evaluate(`void ${views}.showView(game("core/catalogues/view_config").ViewConfig.${view}, { uid: 100123 })`);
    };
    await test.page.evaluate(() => game("player/visit/visit_pto").VisitPto.rpc_server_visit(100123));
    await show("PLAYER_INFO");
    await dialogs.picture("other", "ID: 100123");
    await show("VISIT_DEFENCE");
    await dialogs.picture("visit", "阵型");
  },

  "the last task is claimed, and the lord rises": async (test) => {
    const { page, picture, server } = test;
    // At the last level of the rank, with full merit.
    const owner = server.game.playerOf("liubei");
    setLevel(owner, 55);
    owner.of(player).info.exp = 1195;
    for (const [id, state] of Object.entries({ zg1008: 4, zg2008: 4, zg3008: 2 }))
      owner.of(missions).records.set(id, { id, state, progress: targetOf(id) });
    const play = await enterGame(test);
    const dialogs = new Dialogs(test, play);
    await play.tap("btnLv");
    await dialogs.picture("promotion", "可领取");
    await play.tap("可领取");
    await dialogs.rest("s后退出");
    await page.mouse.click(375, 1250);
    await dialogs.gone("item_get_view");

    await play.tap("btnUp");
    // The game stands still for the picture while the first number flies.
    await page.waitForFunction(
      () => (game("engine/scene/app").app.paused = game("core/views/view_manager").ViewManager.Instance.getTopView().numLabel.node.y > 40),
    );
    await page.evaluate(`{ const { app } = game("engine/scene/app"); globalThis.drawing = true; app.renderer.render(app.stage); }`);
    await picture("profile-promotion-blow");
    await page.evaluate(`game("engine/scene/app").app.paused = false`);
    await dialogs.rest("都尉(上)\n血量");
    await dialogs.gone("tx_ui_wj_js_shengji");
    await dialogs.picture("promotion-result", "晋升成功");
    await play.tap("genItem");
    await dialogs.gone("actionNode");
    await dialogs.picture("promotion-next", "校尉(下)");
  },
} satisfies BrowserTests;
