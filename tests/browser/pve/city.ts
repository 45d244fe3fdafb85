/*
 * Plays tower defence, visits a friend's formation and edits the player's own, then opens the
 * editor once more after becomeChampion. The parts share one play, and each returns to the main
 * screen before the next one needs it. The editor is worked with the real mouse: a tap on the list
 * picks what to place, and stroke then draws it over the map at places reckoned from columns and
 * rows.
 */
import { type Play, walk } from "../../page";

/** Names lie where the player has put the generals. */
const onTheMap = { allow: /format_obj_layer|objectLayer/ };

/** Moves a finger over the editor's map, from the middle of one tile through those of others. */
async function stroke({ page }: Play, ...tiles: [col: number, row: number][]): Promise<void> {
  for (const [i, [col, row]] of tiles.entries()) {
    // Later tiles are met 3 pixels off the first one's point in both directions.
    const lead = i ? 3 : 0;
    // Tiles are 30 pixels wide, and rows count upwards while y counts down. Tile [6, 35] as the
    // first lies at 240, 179; [6, 28] after it at 243, 392.
    await page.mouse.move(60 + col * 30 + lead, 1229 - row * 30 + lead, { steps: 4 });
    // The button goes down once, when the pointer is already on the first tile, and stays down
    // until the last, which makes one drag of the whole stroke.
    if (!i) await page.mouse.down();
  }
  await page.mouse.up();
}

async function edit(play: Play): Promise<void> {
  await play.open("DEFENCE_FORMAT_EDITOR");
  await play.look("city-editor", "28/54", onTheMap);
  await play.tap("btnReset");
  await play.tapCell("listBuilding", 0);
  await stroke(play, [6, 35], [6, 28], [15, 28], [15, 35]);
  await play.tapCell("listBuilding", 2);
  await stroke(play, [0, 33], [10, 29]);
  await play.tapCell("listBuilding", 1);
  await stroke(play, [0, 33], [5, 30]);
  await play.look("city-unfit", "24/54", onTheMap);
  // Starts on the tile where the last stroke ended and drags two columns to the right, from x 210
  // to 273, before the formation is saved.
  await stroke(play, [5, 30], [7, 30]);
  await play.tap("btnSave");
  await play.tap("btnSure");
  await play.look("city-saved", "试 战", onTheMap);
  await play.tap("btnTry");
  await play.passUntil("objectLayer", 30);
  await play.gone("lblLoading");
  await play.pass(2);
  // No text is awaited here, so the three waits above decide when the look comes: the field is
  // there, the loading label is gone, and some time has passed.
  await play.look("city-trial", undefined, { allow: /objectLayer|fightLayer/ });
}

async function towerDefence(play: Play): Promise<void> {
  await play.open("DEFENSE_PAVILION_VIEW");
  await play.look("pavilion", "第4章-第7波");
  await play.tap("btnReward");
  await play.look("pavilion-fast-rewards", "已达成");
  await play.close();
  await play.command("$wave 20");
  await play.command("$additions 2");
  await play.look("pavilion-boss", "选择加成");
  await play.tap("btnMenu");
  await play.look("pavilion-choice", "剩余次数:2");
  await play.tap("btnConfirm");
  await play.find("pavilion_add_swap_view");
  await play.tapCell("listAddition", 1);
  await play.look("pavilion-swap", "替换加成");
  await play.close("btnConfirm");
  await play.close();
  await play.tap("btnSetting");
  await play.tap("btnTickD");
  await play.look("pavilion-presets", "启动预设");
  await play.tap("select6/btnClick");
  await play.look("pavilion-preset-open", "暴伤强化", { allow: /selectView/ });
  await play.tap("暴伤强化");
  await play.close("btnStart");
  await play.find("openAct");
  await play.toMain();
}

export default walk("The city: tower defence, a visit, and the editor with its trial", async (play) => {
  await towerDefence(play);
  await play.tap("btnFriend");
  await play.tapCell("friendList", 1, "btnHead");
  await play.tap("阵型");
  await play.look("city-visited", "fighterList", onTheMap);
  await play.toMain();
  await edit(play);
  await play.becomeChampion();
  await play.open("DEFENCE_FORMAT_EDITOR");
  await play.look("city-editor-full", "Lv.1000", onTheMap);
});
