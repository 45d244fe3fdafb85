import { MatchPto } from "#arenas/ladder/match_pto";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import type { ModeInfo } from "./copy_item";
import { ModeListView } from "./mode_list_view";

/** The hub of the challenge modes. */
@component("CopyActivityView")
export class CopyActivityView extends ModeListView {
  private readonly _btnList: readonly ModeInfo[] = [
    { btnName: "btn_copy_practicing", toView: ViewConfig.MANEUVER_VIEW, lock: UnLockConfig.YW, red: [RedDotConfig.MANEUVER] },
    { btnName: "btn_copy_mj", toView: ViewConfig.TRIAL_MINGJIANG, lock: UnLockConfig.MJSL, red: [RedDotConfig.Trial_MJ] },
    { btnName: "btn_copy_crusade", toView: ViewConfig.ALIEN_INVADE, lock: UnLockConfig.MZRQ, red: [RedDotConfig.ALIEN_INVADE] },
    { btnName: "btn_copy_swjg", toView: ViewConfig.DEFENSE_PAVILION_VIEW, lock: UnLockConfig.SWJG, red: [RedDotConfig.DEFENSE_PAVILION] },
    {
      btnName: "btn_copy_qxzb",
      toView: ViewConfig.PVP_MATCH,
      lock: UnLockConfig.QXZB,
      red: [RedDotConfig.MATCH_LOG, RedDotConfig.MATCH_CHEST],
    },
  ];

  protected override get modes(): readonly ModeInfo[] {
    return this._btnList;
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    events.on(EventConfig.UPATE_MATCH_SEASON_INFO, () => this.updateItem(UnLockConfig.QXZB), this);
    events.on(EventConfig.DEFENSE_WAR_INFO, () => this.updateItem(UnLockConfig.SWJG), this);
    events.on(EventConfig.ALIEN_INVADE_INFO_UPDATE, () => this.updateItem(UnLockConfig.MZRQ), this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    this.requestInfo();
    super.initView(viewInfo, params);
  }

  /** Asks for the states of the modes that are open. */
  private requestInfo(): void {
    const isOpen = (code: string): boolean => !Tools.openLock(code);
    if (isOpen(UnLockConfig.QXZB)) MatchPto.rpc_server_match_info();
    if (isOpen(UnLockConfig.SWJG)) DefenceWarPto.rpc_server_defence_war_info();
    if (isOpen(UnLockConfig.JTJS)) LegionBattlePto.rpc_server_legion_battle_overview();
    if (isOpen(UnLockConfig.MZRQ)) AlienInvadePto.rpc_server_alien_invade_info();
  }

  private onFuncOpen(code: string): void {
    if (!this.modes.some(({ lock }) => lock === code)) return;
    this.requestInfo();
    this.updateList();
  }

  override updateARedPointNum(path: string): void {
    super.updateARedPointNum(path);
    this.announceList();
  }
}
