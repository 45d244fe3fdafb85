/*
 * Walks one player through the generals' screens in stages that share a single play session. The
 * first raises a general on the team screen, the second swaps and converts generals there, the
 * third goes through the bag, and the fourth builds pieces by hand inside the game. The order
 * matters: the second and third stages open no screen of their own and tap what the stage before
 * left in front of them. Only from the end of the bag stage on does each step return to the main
 * screen before the next begins.
 */
import { type Play, walk } from "../../page";

const GUANYU_FRAGMENT = 302012;
/** Seconds for which a change of power is announced. */
const POWER_BANNER = 4;

async function lineUp(play: Play): Promise<void> {
  await play.look("generals-main");
  // The opened team screen stays open to the end of this function, because switchAndRemake starts
  // by tapping a cell in it.
  await play.open("GENERAL", { selectType: 0, fightType: 2 });
  await play.look("generals-team", "关羽");
  await play.tapCell("skillList", 0);
  await play.look("generals-skill", "攻击力");
  await play.close();
  await play.tap("btnTip");
  await play.look("generals-attributes", "剑将属性");
  await play.scroll("list", "end");
  await play.look("generals-attributes-end", "抗群");
  await play.close();

  // The fragments are handed over before btnStarUp is tapped. The command sent reads "$give 302012
  // 200".
  await play.command(`$give ${GUANYU_FRAGMENT} 200`);
  await play.tap("btnStarUp");
  await play.look("generals-star-up", "Lv.");
  await play.dismiss();
  // Lets the announcement that follows the star-up run out before the next button is tapped.
  await play.pass(POWER_BANNER);
  await play.tap("btnAdd");
  await play.tap("btnMax");
  await play.look("generals-exchange", "碎片兑换");
  await play.close();
  await play.tap("btnStyle");
  await play.tapCell("styleList", 1);
  await play.tap("btnSure");
  await play.look("generals-frames", "穿戴中");
  await play.close();
}

async function switchAndRemake(play: Play): Promise<void> {
  await play.tapCell("general_team_view/itemTap", 0);
  await play.tap("btnChange");
  await play.tapCell("genBagList", 0);
  await play.look("generals-switch", "张飞");
  await play.tap("btnSure");
  // The next look is meant for the team screen, so the view for choosing a general has to be gone
  // first.
  await play.gone("general_change_view");
  await play.pass(POWER_BANNER);
  await play.look("generals-team-camp", "张飞");
  await play.tap("btnBuff");
  await play.look("generals-camp-bonus", "2名");
  await play.close();

  await play.tap("btnConvert");
  await play.look("generals-convert-empty", "本次免费");
  await play.tap("btnAdd");
  await play.tapCell("genBagList", 0);
  await play.look("generals-convert-pick", "未获得");
  await play.tap("btnSure");
  await play.gone("general_change_view");
  await play.tap("btnSure");
  // Two questions in a row are answered with a button of the same name. Waiting for this text
  // between them shows that the second question is up, so the second tap cannot land on the first.
  await play.see("免费次数");
  await play.tap("btnSure");
  await play.gone("general_convert_view");
  await play.pass(POWER_BANNER);
  // Picks a general again after a completed conversion, because the text about when the free count
  // is refreshed is awaited only in this later state. This time the conversion is not confirmed.
  await play.tap("btnConvert");
  await play.tap("btnAdd");
  await play.tapCell("genBagList", 0);
  await play.tap("btnSure");
  await play.gone("general_change_view");
  await play.look("generals-convert", "后刷新免费次数");
  await play.close();
  await play.tap("btnAgain");
  await play.look("generals-reset", "2000");
  await play.close();
}

async function bag(play: Play): Promise<void> {
  await play.tap("btnGeneral");
  await play.look("generals-bag", "上阵");
  // The cells tapped here and below are counted from zero and depend on the order of the list, so
  // a change in the player's generals can move them.
  await play.tapCell("genBagList", 6);
  await play.look("generals-detail", "将详情");
  await play.close();
  await play.tap("btnAllUp");
  await play.tapCell("tapList", 3);
  await play.pass(2);
  await play.look("generals-bag-camp", "未获得");
  await play.tapCell("genBagList", 8);
  await play.look("generals-template", "1级");
  await play.tap("btnTalent");
  await play.look("generals-talents", "被动天赋");
  await play.close();
  await play.tapCell("skillList", 3);
  await play.look("generals-skill-locked", "武将白色3星解锁");
  await play.toMain();
}

/** The panels and cells that no screen embeds, laid on an empty dialog. */
async function loosePieces(play: Play): Promise<void> {
  await play.open("GENERAL_BAG");
  // The callback gets the game's modules through its game argument and uses no name from the
  // surrounding test.
  await play.run(async (game) => {
    const { Node } = game("engine/scene/node");
    const list = game("engine/scene/app").app.root.find("genBagList");
    const sheet = new Node("sheet");
    // Takes the bag's own cells away, so that the pieces on the sheet do not share the space with
    // them.
    list.getComponent("List").count = 0;
    list.addChild(sheet);
    // Turns the loader's callback into a promise, builds the node and puts it on the sheet before
    // handing back the component, so updateData and initView are called on nodes that already have
    // a parent.
    const place = async (name: string, script: string, x: number, y: number) => {
      const layout = await new Promise((done) =>
        game("core/resources/res_loader").ResLoader.load(null, `prefab/general/${name}`, "prefab", (_: unknown, got: unknown) => done(got)),
      );
      const node = Object.assign(game("engine/scene/prefab").instantiate(layout), { x, y });
      sheet.addChild(node);
      return node.getComponent(script);
    };
    (await place("team_buff_item", "TeamBuffItem", 0, 404)).updateData(2, []);
    // These two stand at x -240 and -120, the second with id 0 instead of a general's id.
    for (const [i, id] of [202012, 0].entries()) (await place("general_avater", "GeneralAvater", 120 * i - 240, 310)).updateData(id);
    // Continues the same row at x 0, 120 and 240 with an open skill, a closed one and a talent of
    // rank 3.
    for (const [i, data] of [{ isOpen: true }, { isOpen: false }, { isOpen: true, isTalent: true, rank: 3 }].entries())
      (await place("general_skill_item", "GeneralSkillItem", 120 * i, 310)).updateData({ id: "jn202012", ...data });
    await place("general_equip_view", "GeneralEquipView", 0, 100);
    const panel = await place("general_skill_up_view", "GeneralSkillUpView", 0, -230);
    panel.initView(undefined, { gen: { gid: "", gTmpId: 204008 }, type: 3 });
    // The attributes travel as a JSON string inside extra, not as an object.
    panel.setArrt({ extra: JSON.stringify({ attack: 31683, hp: 388200, atkSpeed: 70, anger: 20 }) }, 2);
  });
  await play.see("【蜀国阵营】");
  await play.look("generals-unused-pieces", "玄武印");
  await play.toMain();
}

export default walk("a player raises, switches, converts and dresses generals, and looks through the bag", async (play) => {
  await lineUp(play);
  await switchAndRemake(play);
  await bag(play);
  await loosePieces(play);
  await play.command("$general 202012 50");
  for (const view of ["GENERAL_TEAM", "GENERAL_UP", "GENERAL_ATT"] as const) {
    await play.open(view, { fightType: 4 });
    // The name drops the common prefix and is put in lower case: "GENERAL_TEAM" gives
    // "generals-unused-team".
    await play.look(`generals-unused-${view.slice("GENERAL_".length).toLowerCase()}`);
    await play.toMain();
  }
});
