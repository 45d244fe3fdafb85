/*
 * Runs a player through the bag: looking at items, using them, opening and choosing from boxes,
 * composing new ones and being led to sources and a quick purchase. Items are tapped by id, and
 * rewards are waited out before the next tap, since they cover the bag. Recipes are written into
 * both the server's and the game's tables, because both sides need to know them. The last part
 * opens views directly with made-up contents.
 */
import { ItemCategory, ItemId } from "#items/item_const";
import { itemCalls } from "#items/schema";
import { serverTable } from "#server/tables";
import { type Play, walk } from "../page";

const PILL = 103017;
const GENERAL_BOX = 200100;
const CHOOSER = 200151;
const TALENT_STONE = 103001;
/** Made from ten 求贤令, of which the player has seven. */
const POUCH = 200003;
/** Made from three lesser tallies, of which the player has twelve. */
const TALLY = 103014;
/** None is shipped; these show the screens that wait for some. */
const RECIPES = { 103010: { composeItemId: POUCH, num: 10 }, 103013: { composeItemId: TALLY, num: 3 } };

const REWARDS = "item_get_view";

async function tapItem(play: Play, id: number): Promise<void> {
  // Asks the open bag for the position of the item in its current list, so the walk does not
  // depend on the order of the cells. The id is handed in as an argument instead of being
  // captured.
  const index = await play.run((game, id) => game("core/views/view_manager").ViewManager.Instance.getView("bag").curList.indexOf(id), id);
  await play.tapCell("itemList", index);
}

/** The rewards show, and go by themselves. */
async function receive(play: Play): Promise<void> {
  // Finding the view first matters: without it, a reward that never came would pass the check that
  // it is gone.
  await play.find(REWARDS);
  await play.pass(6);
  await play.gone(REWARDS);
}

async function useItems(play: Play): Promise<void> {
  await play.command("$give 302012 9876543");
  await play.tap("btnBag");
  await play.look("items-bag", "itemList");
  await tapItem(play, TALENT_STONE);
  await play.look("items-tips", "拥有:46");
  await play.dismiss();

  await tapItem(play, PILL);
  await play.tap("plusBtn");
  await play.look("items-use", "数量：2");
  // Holds back the server's answer until arrive is called, so the rewards cannot show and go
  // before the walk is ready to look.
  const arrive = play.net.delay(itemCalls, "rpc_server_item_use");
  await play.tap("btnUse");
  // The pill is the first item used in this walk, so one sent call means that this request is out.
  await play.until(async () => play.net.sent(itemCalls, "rpc_server_item_use").length, 1);
  arrive();
  await play.look("items-received", "s后退出");
  await play.pass(6);
  await play.gone(REWARDS);

  await tapItem(play, GENERAL_BOX);
  await play.tap("slider");
  await play.look("items-box", "数量：2");
  await play.tap("btnUse");
  await receive(play);

  await tapItem(play, CHOOSER);
  await play.see("0/1");
  await play.tap("btnAdd");
  await play.look("items-choose", "1/1");
  await play.tap("btnUse");
  await receive(play);
}

async function compose(play: Play): Promise<void> {
  // The bag is closed before the tables change and opened again afterwards, so it is built with
  // the recipes in place.
  await play.toMain();
  Object.assign(serverTable("info_item_compose"), RECIPES);
  await play.run((game, recipes) => {
    Object.assign(game("core/data/table_manager").TableManager.Instance.getWholeTable("info_item_compose"), recipes);
  }, RECIPES);
  await play.tap("btnBag");
  await play.tap("合 成");
  await play.look("items-recipes");
  await tapItem(play, TALLY);
  // Raises the amount from 1 to 4, which uses 4 x 3 = 12 lesser tallies, the whole stock. That is
  // why the next try shows 0/3.
  for (let i = 0; i < 3; i++) await play.tap("plusBtn");
  await play.look("items-compose", "数量：4");
  await play.tap("btnUse");
  await receive(play);

  // Nothing is left for another one: the player learns where to get more.
  await tapItem(play, TALLY);
  await play.see("拥有：0/3");
  await play.tap("btnUse");
  await play.look("items-sources", "通过以下途径获得兵符·中");
  // Two windows lie on top of each other here, the sources and the item below them.
  await play.dismiss();
  await play.dismiss();

  await tapItem(play, POUCH);
  await play.see("拥有：7/10");
  await play.tap("btnUse");
  // The player has seven of the ten needed, so exactly three are offered, and buying them gives
  // 10/10.
  await play.look("items-quick-buy", "购买求贤令x3");
  await play.tap("btnSure");
  await play.see("拥有：10/10");
  await play.toMain();
}

/** No tap leads to these. */
async function beyondTheBag(play: Play): Promise<void> {
  const boxes = Object.entries(serverTable("info_items")).filter(([, { category }]) => category === ItemCategory.box);
  // The table's keys are strings, so each id is turned back into a number. The large amounts show
  // how long figures fit.
  const items = [{ id: ItemId.jinBi, amount: 987654321 }, ...boxes.map(([id]) => ({ id: Number(id), amount: 345678 }))];
  const attributes = [
    { name: "攻击提升：", val: 120 },
    { name: "血量提升：", val: 1800 },
  ];
  for (const [name, view, params] of [
    ["rewards", "ITEM_GET_VIEW", { desc: "你冒着危险拾取了宝箱", items }],
    ["places", "ITEM_RESOURCE_VIEW", 101001],
    ["general-tips", "ITEM_GENERAL_TIPS", { id: 200100, counts: 4 }],
    ["weapon-tips", "ITEM_WEAPON_TIPS", { id: 242001, attributes }],
  ] as const) {
    await play.open(view, params);
    await play.look(`items-${name}`);
    // Each view is opened from the main screen, so none is laid over the one before.
    await play.toMain();
  }
}

export default walk("a player looks at, uses, opens, chooses and composes items, and is led to what is missing", async (play) => {
  await useItems(play);
  await compose(play);
  await beyondTheBag(play);
});
