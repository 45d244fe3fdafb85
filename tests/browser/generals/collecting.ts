import { type Play, walk } from "../../page";

async function recommendations(play: Play): Promise<void> {
  await play.open("GENERAL_RECM");
  await play.look("recommend-system", "魏国阵营");
  await play.tap("list/#2/btnCopy");
  await play.look("recommend-missing", "您缺少以下武将");
  await play.tap("btnCancel");
  await play.tapCell("tapList", 1);
  await play.tap("list/#0/btnYes");
  await play.tap("list/#1/btnNo");
  await play.look("recommend-hot", "热度");
  await play.tap("btnMy");
  await play.tap("addNode/btnClick");
  await play.look("recommend-add", "我的阵容");
  await play.tap("btnSure");
  await play.look("recommend-mine", "我推荐的阵容");
  await play.toMain();
}

async function bonds(play: Play): Promise<void> {
  await play.open("COLLECT", 1);
  await play.look("bonds", "桃园结义");
  await play.tap("list/#0/btnInfo");
  await play.look("bonds-levels", "羁绊加成");
  await play.toMain();
  for (const [kind, name] of ["horses", "treasures", "tactics"].entries()) {
    await play.open("COLLECT", kind + 2);
    await play.look(`bonds-${name}`, "羁绊后激活");
    await play.toMain();
  }
}

async function codex(play: Play): Promise<void> {
  await play.open("GAME_ATLAS");
  await play.look("codex", "图鉴进度加成");
  await play.tap("generalList/addNode");
  await play.pass(1);
  await play.tap("game_atlas_view/btnUp");
  await play.look("codex-up", "确 定");
  await play.tap("atlas_arrt_up_view/btnClose");
  await play.pass(3);
  await play.tap("btnArrt");
  await play.look("codex-levels", "已激活");
  await play.toMain();
  const id = await play.run((game) => game("growth/weapons/magical_pto").MagicalPto.atkSbs.find(Boolean));
  await play.open("ATLAS_WEAPON", { id, type: 1 });
  await play.look("codex-weapon", "类神兵");
}

/** The cells that no screen lists, laid in the place of the generals. */
async function otherCells(play: Play): Promise<void> {
  await play.toMain();
  await play.open("GAME_ATLAS");
  await play.run(async (game) => {
    const list = game("engine/scene/app").app.root.find("game_atlas_view").find("generalList");
    const sheet = list.parent.addChild(new (game("engine/scene/node").Node)("sheet"));
    list.active = false;
    const ids = (table: string) => Object.keys(game("core/data/table_manager").TableManager.Instance.getWholeTable(table)).map(Number);
    const some = (all: number[]) => [0, 1, 2, 3].map((i) => all[Math.floor((i * (all.length - 1)) / 3)]);
    const { INFO_HORSE, INFO_TREASURE } = game("core/data/table_config").TableConfig;
    const kinds = { Horse: some(ids(INFO_HORSE)), Seal: [1, 2, 3, 4], Treasure: some(ids(INFO_TREASURE)) };
    for (const [row, [kind, entries]] of Object.entries(kinds).entries()) {
      const path = `prefab/atlas/atlas_${kind.toLowerCase()}_item`;
      const layout = await new Promise((done) =>
        game("core/resources/res_loader").ResLoader.load(null, path, "prefab", (_: unknown, got: unknown) => done(got)),
      );
      for (const [i, id] of entries.entries()) {
        const cell = Object.assign(game("engine/scene/prefab").instantiate(layout), { x: 152 * i - 228, y: 400 - 220 * row });
        sheet.addChild(cell).getComponent(`Atlas${kind}Item`).updateData(id);
      }
    }
  });
  await play.look("codex-other-cells", "白虎");
}

export default walk("Recommendations, bonds and the codex", async (play) => {
  await recommendations(play);
  await bonds(play);
  await codex(play);
  await otherCells(play);
});
