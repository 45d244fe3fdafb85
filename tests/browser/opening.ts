import { type Play, walk } from "../page";

/** What the player sees, and what asks for a touch. */
const moment = (play: Play) =>
  play.run((game) => {
    const { ViewManager } = game("core/views/view_manager");
    const last = game("missions/guides/guide_pto").GuidePto.gfs.at(-1);
    return {
      // The dark around the hole lifts by itself after a while; the finger stays.
      pointer: ["guide_dialog_view", "finger"].find((name) => ViewManager.Instance.guideNode.find(name)?.activeInHierarchy),
      step: last ? `${last.guide}_${last.step}` : "0",
      top: ViewManager.Instance.getTopView().node.name as string,
      place: game("missions/mission_pto").MissionPto.mainId as number,
      fights: game("core/settings/game_const").GameConst.IS_IN_BATTLE as boolean,
    };
  });

/** What is looked at: by the last finished step of a guide, and the first time of these screens. */
const SIGHTS: Record<string, string> = {
  0: "welcome",
  "1_3": "recruit",
  "1_4": "general",
  "2_3": "ten-generals",
  "30_7": "change",
  "37_6": "bond",
  "37_10": "codex",
  "37_12": "codex-level",
  "3_1": "forge",
  "3_2": "weapon",
  "4_2": "better-weapon",
  "5_4": "victory",
  func_open_tips_view: "new-feature",
  chapter_tip_view: "story",
  pass_view: "campaign",
  pass_challenge_view: "challenge",
};

/** The campaign's path goes on beyond the screen. */
const BEYOND = { allow: /^"?\d+ - \d+/ };

/** Does only what narrator, finger and screen ask for, until the first battle is won and the next task is there. */
async function opening(play: Play): Promise<void> {
  const seen = new Set<string>();
  const look = async (sight = ""): Promise<void> => {
    if (sight && !seen.has(sight)) await play.look(`opening-${sight}`, undefined, BEYOND);
    seen.add(sight);
  };
  for (let left = 250; left; left--) {
    await play.pass(2);
    const { pointer, step, top, place, fights } = await moment(play);
    // The result of a fight comes in slowly.
    if (pointer && fights) await play.pass(2);
    if (pointer) await look(SIGHTS[step]);
    await look(SIGHTS[top]);
    if (pointer) await play.tap(pointer);
    else if (fights) await look("fight");
    else if (top === "chapter_tip_view") await play.tap("chapter_tip_view/btnClose");
    else if (top === "func_open_tips_view") await play.tap("tempMask");
    else if (top === "box_ma_vs_view") await play.tap(/\+\d/.test(await play.text()) ? "btnChange" : "btnOut");
    else if (top === "main_view") {
      await play.gone("battle_loading_view");
      await look(`task-${place}`);
      if (seen.has("victory")) return;
      await play.tap("missionBg");
    }
  }
  throw new Error(`The opening never ends; the screen shows:\n${await play.text()}`);
}

export default walk("a newcomer is led to the first generals, weapons and battle", opening, { as: "newcomer", greeting: true });
