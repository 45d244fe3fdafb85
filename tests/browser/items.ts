import type { BrowserTests, Game } from "../../scripts/browser";
import { enterGame } from "../page";

/** What runs inside the page. */
declare const game: (file: string) => any;

const PILL = 103017;
const GENERAL_BOX = 200100;
const CHOOSER = 200151;
const TALENT_STONE = 103001;
/** Made from ten 求贤令, of which the player has seven. */
const POUCH = 200003;
/** Made from three lesser tallies, of which the player has twelve. */
const TALLY = 103014;

/** Enters the game, with the moves that dialogs of items need. */
async function enter(test: Game) {
  const { page } = test;
  const play = await enterGame(test);
  /** Taps the bag's cell of an item. */
  const tapItem = async (id: number): Promise<void> => {
    await play.atRest();
    const { x, y } = await page.evaluate((wanted) => {
      const bag = game("core/views/view_manager").ViewManager.Instance.getView("bag");
      return bag.itemList.cellAt(bag.curList.indexOf(wanted)).worldPosition;
    }, id);
    await page.mouse.click(x, page.viewportSize()!.height - y);
  };
  const look = async (text: string, name: string): Promise<void> => {
    await play.see(text);
    await play.atRest();
    await test.picture(`items-${name}`);
  };
  /** Closes the newest dialog, known by a text, with a touch beside it. */
  const dismiss = async (text: string): Promise<void> => {
    await play.see(text);
    await play.atRest();
    await page.mouse.click(375, 1320);
    await play.see(text, { gone: true });
  };
  return { play, tapItem, look, dismiss };
}

const REWARDS = "点击空白处关闭";

const loot = [
  [103010, 2],
  [302011, 10],
  [200151, 1],
  [101001, 1280000],
  [103001, 15],
  [103126, 20],
].map(([id, amount]) => ({ id, amount }));
const attributes = [
  { name: "攻击提升：", val: 120 },
  { name: "血量提升：", val: 1800 },
];
/** Dialogs that no tap leads to, with the picture's name and a text by which each is known. */
const beyondTheBag: [name: string, entry: string, params: unknown, text: string][] = [
  ["rewards", "ITEM_GET_VIEW", { desc: "你冒着危险拾取了宝箱", items: loot }, "你冒着危险"],
  ["places", "ITEM_RESOURCE_VIEW", 101001, "当前拥有"],
  ["general-tips", "ITEM_GENERAL_TIPS", { id: 200100, counts: 4 }, "橙将碎片宝箱"],
  ["weapon-tips", "ITEM_WEAPON_TIPS", { id: 242001, attributes }, "青锋剑"],
];

export default {
  "from the bag a player looks at, uses, opens and chooses items": async (test) => {
    const { play, tapItem, look, dismiss } = await enter(test);
    await play.tap("btnBag");
    await look("道 具", "bag");
    await tapItem(TALENT_STONE);
    await look("拥有:46", "tips");
    await dismiss("拥有:46");

    await tapItem(PILL);
    await play.tap("plusBtn");
    await look("数量：2", "use");
    await play.tap("btnUse");
    await look("s后退出", "received");
    // The rewards go by themselves.
    await play.see(REWARDS, { gone: true });

    await tapItem(GENERAL_BOX);
    await play.tap("slider");
    await look("数量：2", "box");
    await play.tap("btnUse");
    await dismiss(REWARDS);

    await tapItem(CHOOSER);
    await play.see("0/1");
    await play.tap("btnAdd");
    await look("1/1", "choose");
    await play.tap("btnUse");
    await dismiss(REWARDS);
  },

  "from the bag a player composes items, and is led to what is missing": async (test) => {
    const { play, tapItem, look, dismiss } = await enter(test);
    for (const [name, entry, params, text] of beyondTheBag) {
      await test.page.evaluate(
        `void game("core/views/view_manager").ViewManager.Instance.showView(game("core/catalogues/view_config").ViewConfig.${entry}, ${JSON.stringify(params)})`,
      );
      await look(text, name);
      await dismiss(text);
    }

    await play.tap("btnBag");
    await play.tap("合 成");
    await look("合 成", "recipes");
    await tapItem(TALLY);
    for (let i = 0; i < 3; i++) await play.tap("plusBtn");
    await look("数量：4", "compose");
    await play.tap("btnUse");
    await dismiss(REWARDS);

    // Nothing is left for another one: the player learns where to get more.
    await tapItem(TALLY);
    await play.see("拥有：0/3");
    await play.tap("btnUse");
    await look("通过以下途径获得兵符·中", "sources");
    await dismiss("通过以下途径");
    await dismiss("合成材料");

    await tapItem(POUCH);
    await play.see("拥有：7/10");
    await play.tap("btnUse");
    await look("购买求贤令x3", "quick-buy");
    await play.tap("btnSure");
    await play.see("购买成功");
    await play.see("拥有：10/10");
  },
} satisfies BrowserTests;
