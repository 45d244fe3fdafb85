import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { input } from "#engine/input/input";
import { app } from "#engine/scene/app";
import type { Node } from "#engine/scene/node";
import { MagicBoxPto, OpenBoxState } from "#growth/forge/magic_box_pto";
import { GuideManager } from "#missions/guides/guide_manager";
import { MissionPto } from "#missions/mission_pto";
import { MissionUtils } from "#missions/mission_utils";
import { middleOf } from "../finger";
import { type Game, shownBelow } from "../game";
import { followStep } from "../guides";

/** Of the generals to choose from, the first is the best. */
const CARD = "frameImg";
/** What a screen asks for, the most urgent first. */
const ANSWERS: Record<string, string[]> = {
  player_up_view: ["btnBg", "btnGet", "btnUp"],
  box_lv_view: ["btnBuy", "btnSpeed"],
  box_time_use_view: ["btnSure"],
  pass_onhook_view: ["btnAward"],
  pvp_match_view: ["btnChallenge"],
  recruit_result_view: ["lblTips"],
  general_change_view: [CARD, "btnSure"],
  item_get_view: ["btnBg"],
  sure_tip_view: ["btnSure"],
};
const RESULTS = ["box_ma_vs_view", "talent_vs_view"];
const WAY_OUT = /^btn(Close1?|Back|Bg|Exit)$/;
/** For one task, with all that opens meanwhile. */
const TURNS = 300;
/** Guide to the forge. */
const FORGE = 14;

/** In sight, with nothing above its middle. */
function isFree(node: Node): boolean {
  if (!app.root.containsWorld(middleOf(node))) return false;
  const above = input.receiverAbove(node, middleOf(node));
  return !above || node.isAncestorOf(above);
}

/** Plays as someone who knows nothing: heeds narrator and finger, answers what the screen asks, and else taps the task strip. */
export class Newcomer {
  /** What it did, for the failure. */
  private readonly trail: string[] = [];
  /** What has been pressed since the strip was. */
  private readonly pressed = new Set<string>();
  private patience = 0;
  /** How far the task was at the last tap on the strip, and how many taps have changed nothing. */
  private state = "";
  private idle = 0;

  constructor(private readonly game: Game) {}

  /** Plays until the main line has come to this place, and what opened there has been shown. */
  async playTo(place: number): Promise<void> {
    for (let [now, turns] = [0, 0]; MissionPto.mainId < place || !this.isAtHome; turns++) {
      if (now !== MissionPto.mainId) [now, turns] = [MissionPto.mainId, 0];
      const stuck = turns === TURNS ? new Error("It leads nowhere") : await this.turn().catch((error: Error) => error);
      if (stuck) throw new Error(`At the task ${now}, after\n${this.trail.slice(-15).join("\n")}\n${stuck.message}\n${this.game.text()}`);
    }
  }

  private get top(): Node {
    return ViewManager.Instance.getTopView()!.node;
  }
  private get isAtHome(): boolean {
    return this.top.name === "main_view" && !GuideManager.ins.guiding && !GameConst.IS_IN_BATTLE;
  }

  private async press(node: Node, seconds = 0.7): Promise<void> {
    this.trail.push(`${this.top.name}: ${node.name} ${this.game.text(node).replaceAll("\n", " ")}`);
    this.game.tap(node);
    await this.game.play(seconds);
  }

  private async turn(): Promise<void> {
    const { game, top } = this;
    if (GuideManager.ins.guiding && (await this.follow())) return;
    if (top.name === "func_open_tips_view") {
      await game.play(1.2);
      if (game.find("tempMask")) await this.press(game.get("tempMask"), 1);
    } else if (RESULTS.includes(top.name)) {
      // Keeps what is stronger and sells the rest.
      const isBetter = !game.find(`${top.name}/btnOut`) || /\+\d/.test(game.text(top));
      await this.press(game.get(`${top.name}/${isBetter ? "btnChange" : "btnOut"}`));
    } else if (GameConst.IS_IN_BATTLE) {
      await game.play(1);
      const exit = game.find("btnExit") ?? game.find("btnNext");
      if (exit) await this.press(exit, 1);
    } else if (top.name === "main_view") await this.goOn();
    else await this.answer();
  }

  /** Does as narrator or finger says; false when neither comes, though nothing holds the player. */
  private async follow(): Promise<boolean> {
    const isShown = (): boolean => ViewManager.Instance.guideNode.children.some(({ active, opacity }) => active && opacity > 0);
    for (let left = 20; !isShown() && GuideManager.ins.guiding && !GameConst.IS_SYS_GUIDING; left--) {
      if (!left) return false;
      await this.game.play(0.1);
    }
    if (!GuideManager.ins.guiding) return true;
    this.trail.push(`guide ${GuideManager.ins["steps"][GuideManager.ins["index"]]?.guide} on ${this.top.name}`);
    await followStep(this.game);
    return true;
  }

  /** On the main screen: looks at what lies on the forge, waits for one that runs by itself, or taps the strip. */
  private async goOn(): Promise<void> {
    const { game } = this;
    const mission = MissionPto.getMainTask()!;
    const forges = !mission.isCanReceive && !!mission.getConfig().guideIds?.includes(FORGE);
    const result = MagicBoxPto.getBoxId() && game.find("main_view/btnBoxItem");
    if (result) return this.press(result);
    if (MagicBoxPto.state !== OpenBoxState.WAIT || (MagicBoxPto.isRepeat && forges)) return game.play(0.3);

    const state = `${mission.id} ${MissionUtils.getMissionDesc(mission.id)} ${mission.getProgress()} ${forges ? game.text("proLabel") : ""}`;
    this.idle = state === this.state ? this.idle + 1 : 0;
    this.state = state;
    this.pressed.clear();
    // What has been sent out comes back in its time.
    if (this.idle && this.idle % 2 === 0) await game.jump({ hours: 2 });
    this.trail.push(state);
    await this.press(game.get("missionBg"), 0.5);
  }

  private buttons(name: RegExp): Node[] {
    return shownBelow(this.top).filter((node) => name.test(node.name) && (node.getComponent(Button)?.interactable ?? true) && isFree(node));
  }

  /** Presses each button that the screen asks for once, and leaves it when there is nothing more to do. */
  private async answer(): Promise<void> {
    const { game, top } = this;
    for (const name of ANSWERS[top.name] ?? [])
      for (const [i, button] of this.buttons(RegExp(`^${name}$`))
        .slice(0, name === CARD ? 1 : undefined)
        .entries()) {
        const key = [top.name, name, i, name !== CARD && game.text(button.parent!)].join();
        if (this.pressed.has(key)) continue;
        this.pressed.add(key);
        return this.press(button, 1);
      }
    // Something may be on its way.
    if (this.patience++ < 3) return game.play(0.5);
    this.patience = 0;
    const exit = this.buttons(WAY_OUT)[0];
    if (exit) return this.press(exit);
    game.tapAt(375, 30);
    await game.play(0.7);
  }
}
