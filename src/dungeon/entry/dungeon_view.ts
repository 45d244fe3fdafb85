/*
 * Shows the state of the running event and sends the player on to its other screens. Opening the
 * view draws from the info that DungeonPto already holds and usually asks the server for a newer
 * one; every info update after that draws again. The phase decides the sign on the gate, the words
 * before the countdown and which of two labels counts. Clicks come in at one handler, which reads
 * DungeonPto.info at that moment, so the way a button leads can change while the view stays open.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { deviceTime } from "#core/time/time_texts";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown, stopCountDown } from "#families/countdown";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { changeScreen, type DungeonViewParams } from "../dungeon_screens";
import { periodText, serversText } from "./period_text";
import type { ServerPreviewParams } from "./server_preview_view";

/** The sign on the gate, and the words before the countdown. */
const PHASES: Record<number, { sign: string; prefix: string }> = {
  [DUNGEON_STATE.TEAM]: { sign: "bg_palace_InFormation", prefix: "组队中：" },
  [DUNGEON_STATE.PLAY]: { sign: "btn_palace_enter", prefix: "进行中：" },
  [DUNGEON_STATE.REWARD]: { sign: "btn_palace_settlement", prefix: "结算中：" },
};

/** The gate of the dungeon: who takes part, how long the phase lasts, and the ways to all its other screens. */
@component("DungeonView")
export class DungeonView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView(Button) btnEnter!: Button;
  @BindView(Button) btnTeam!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnReward!: Button;
  @BindView(Button) btnBox!: Button;
  @BindView(Button) btnGift!: Button;
  @BindView(Button) btnRule!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnServer!: Button;
  /**
   * Its picture is swapped in draw to match the phase.
   */
  @BindView(SpriteExtends) imgEnter!: SpriteExtends;
  @BindView(Label) lblServe!: Label;
  @BindView(Label) lblTime1!: Label;
  /**
   * Upper of the two lines under the gate. It counts down in the team and reward phases and shows
   * the exploring hours in the play phase.
   */
  @BindView(Label) lblCnts!: Label;
  /**
   * Lower line, which takes over the countdown in the play phase.
   */
  @BindView(Label) lblRecovry!: Label;
  @BindView() redTeam!: Node;
  @BindView() redEnter!: Node;
  @BindView() redReward!: Node;
  @BindView() redGift!: Node;
  @BindView() redBox!: Node;

  /**
   * Prefix and endTime are set together in draw, and keep their last values when the state has no
   * entry in PHASES.
   */
  private prefix = "";
  private endTime = 0;

  /**
   * Ties each dot's node to one red dot path; the callback looks the path up again each time it
   * runs, so nothing about the dots is stored here.
   */
  override onLoad(): void {
    super.onLoad();
    for (const [dot, path] of [
      [this.redTeam, RedDotConfig.DUNGEON_TEAM],
      [this.redEnter, RedDotConfig.DUNGEON_EXPLORE],
      [this.redReward, RedDotConfig.DUNGEON_REWARD],
      [this.redGift, RedDotConfig.DUNGEON_GIFT],
      [this.redBox, RedDotConfig.DUNGEON_BOX],
    ] as const)
      this.setRedCb(path, "DungeonView", () => (dot.active = RedDotManager.Instance.isRedDot(path)));
  }

  /**
   * Lets an open gate follow a change of phase without being opened again.
   */
  override onEnable(): void {
    EventManager.Instance.on(EventConfig.DUNGEON_INFO_UPDATE, this.draw, this);
  }

  /**
   * Draws at once from the info at hand, so the gate isn't blank while an answer is on its way.
   */
  override initView(viewInfo: ViewEntry, params?: DungeonViewParams): void {
    super.initView(viewInfo, params);
    // A noReq of 1 saves the request only if there is info to draw; without any, the request goes
    // out all the same.
    if (params?.noReq !== 1 || !DungeonPto.info) DungeonPto.rpc_server_dungeon_info();
    this.draw();
  }

  private draw(): void {
    const { info, misc } = DungeonPto;
    // Before the first info there is nothing to show; the update event calls draw again.
    if (!info) return;
    // Undefined for a state other than the three in PHASES, hence the optional access below.
    const phase = PHASES[info.state];
    this.lblServe.text = serversText(info.serverNames);
    this.lblTime1.text = periodText(info.actStartTime, info.actEndTime);
    this.imgEnter.loadSpriteFrame(phase?.sign, UrlConfig.DUNGEON_ATLAS);
    if (phase) [this.prefix, this.endTime] = [phase.prefix, info.stateEndTime];

    // In these two phases only the countdown is shown, on the upper label. In the play phase the
    // upper label holds the hours and the countdown moves down to the lower one.
    const hasOneLine = info.state === DUNGEON_STATE.TEAM || info.state === DUNGEON_STATE.REWARD;
    const [counting, other] = hasOneLine ? [this.lblCnts, this.lblRecovry] : [this.lblRecovry, this.lblCnts];
    const { start, end } = misc.playActiveTime;
    // The labels swap roles between phases. On the change from team to play, lblCnts was still
    // counting, and without this stop its countdown would write over the exploring hours.
    stopCountDown(other);
    // The spread hands each bound to deviceTime as separate arguments, giving for example
    // 10:00-22:00.
    other.text = info.state === DUNGEON_STATE.PLAY ? `探索时间：${deviceTime(...start)}-${deviceTime(...end)}` : "";
    // An empty line is switched off, not just left blank, so it takes up no room in the column.
    other.node.active = !!other.text;
    counting.node.active = true;
    // The prefix is read from the field whenever the text is made, not fixed when the countdown
    // starts.
    countDown(counting, this.endTime, { text: (left) => this.prefix + TimeUtils.CD2StrNum(left) });
  }

  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    if (button === this.btnClose) this.closeView();
    else if (button === this.btnEnter) this.enter();
    else if (button === this.btnTeam) this.goToTeam();
    else if (button === this.btnRank) void views.showView(ViewConfig.DUNGEON_RANK);
    else if (button === this.btnReward) void views.showView(ViewConfig.DUNGEON_REWARD);
    else if (button === this.btnBox) void views.showView(ViewConfig.DUNGEON_BOX);
    else if (button === this.btnGift) void views.showView(ViewConfig.DUNGEON_GIFT);
    else if (button === this.btnRule) void views.showView(ViewConfig.DUNGEON_INTELLIGENCE);
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.DUNGEON);
    else if (button === this.btnServer && DungeonPto.info) {
      // The preview serves more than one event, so the dungeon's field names are mapped to its
      // general ones.
      const { serverNames, actStartTime: startTime, actEndTime: endTime } = DungeonPto.info;
      void views.showView(ViewConfig.SERVER_PREVIEW, { serverNames, startTime, endTime } satisfies ServerPreviewParams);
    }
  }

  /**
   * In the reward phase, or without info, no branch matches: the tap makes its sound and the gate
   * stays open.
   */
  private enter(): void {
    const state = DungeonPto.info?.state;
    if (state === DUNGEON_STATE.TEAM) this.goToTeam();
    else if (state === DUNGEON_STATE.PLAY) changeScreen(ViewConfig.DUNGEON_VIEW, ViewConfig.DUNGEON_EXPLORE);
  }

  /**
   * The order of the checks matters: a player with a team gets to the team screen in any phase,
   * while one without a team is offered the tips only in the team phase and gets a toast
   * otherwise. Without info the tap only asks for it.
   */
  private goToTeam(): void {
    const { info } = DungeonPto;
    if (!info) DungeonPto.rpc_server_dungeon_info();
    else if (info.teamId) changeScreen(ViewConfig.DUNGEON_VIEW, ViewConfig.DUNGEON_TEAM);
    else if (info.state === DUNGEON_STATE.TEAM) void ViewManager.Instance.showView(ViewConfig.DUNGEON_TEAM_TIPS);
    else TipsManager.Instance.showTips("未加入队伍");
  }
}
