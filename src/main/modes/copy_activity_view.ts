import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { MatchPto } from "#arenas/ladder/match_pto";
import { PvpPto } from "#arenas/siege/pvp_pto";
import { EventConfig } from "#core/events/event_config";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { ItemPto } from "#items/item_pto";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { TrialMingjiangPto } from "#treasures/named_trial/trial_mingjiang_pto";
import type { ModeInfo } from "./copy_item";
import { ModeListView } from "./mode_list_view";

/** The hub of the challenge modes. */
@component("CopyActivityView")
export class CopyActivityView extends ModeListView {
  private readonly _btnList: readonly ModeInfo[] = [
    {
      btnName: "btn_copy_practicing",
      toView: ViewConfig.MANEUVER_VIEW,
      lock: UnLockConfig.YW,
      red: [RedDotConfig.MANEUVER],
      state() {
        const ticket = ManeuverPto.misc?.itemId ?? 0;
        return [`${ItemPto.getTable(ticket)?.name ?? ""}:`, ItemPto.getItemCounts(ticket)];
      },
    },
    {
      btnName: "btn_copy_mj",
      toView: ViewConfig.TRIAL_MINGJIANG,
      lock: UnLockConfig.MJSL,
      red: [RedDotConfig.Trial_MJ],
      state: () => ["速战次数：", TrialMingjiangPto.swapsLeft],
    },
    {
      btnName: "btn_copy_crusade",
      toView: ViewConfig.ALIEN_INVADE,
      lock: UnLockConfig.MZRQ,
      red: [RedDotConfig.ALIEN_INVADE],
      state() {
        const most = TableManager.Instance.getTable(TableConfig.INFO_ALIEN_INVADE_MISC, 1)?.fightTimes ?? 0;
        return AlienInvadePto.alienInvade && ["挑战次数：", most - AlienInvadePto.alienInvade.fightTimes];
      },
      event: EventConfig.ALIEN_INVADE_INFO_UPDATE,
    },
    {
      btnName: "btn_copy_swjg",
      toView: ViewConfig.DEFENSE_PAVILION_VIEW,
      lock: UnLockConfig.SWJG,
      red: [RedDotConfig.DEFENSE_PAVILION],
      state() {
        const info = DefenceWarPto.getDefenseInfo();
        const wave = info && DefenceWarPto.InfoLayer(Math.min(info.curLayerId, DefenceWarPto.InfoMisc()?.maxLayerId ?? info.curLayerId));
        return wave && ["当前挑战：", `${wave.cid}-${wave.layerIdx}`];
      },
      event: EventConfig.DEFENSE_WAR_INFO,
    },
    {
      btnName: "btn_copy_qxzb",
      toView: ViewConfig.PVP_MATCH,
      // It needn't ask again for what the hub has just fetched.
      params: { fromCopy: true },
      lock: UnLockConfig.QXZB,
      red: [RedDotConfig.MATCH_LOG, RedDotConfig.MATCH_CHEST],
      state() {
        if (!MatchPto.seasonInfo) return null;
        const { rank } = MatchPto.seasonInfo;
        // A player without a place stands behind all who have one.
        const place = MatchPto.getShowRank(rank > 0 ? rank : Number.POSITIVE_INFINITY);
        return ["排名：", Tools.openLock(UnLockConfig.QXZB) ? "-" : place];
      },
      event: EventConfig.UPATE_MATCH_SEASON_INFO,
    },
    {
      btnName: "btn_copy_gcld",
      toView: ViewConfig.CAPTURE,
      lock: UnLockConfig.GCLD,
      red: [],
      state() {
        const info = PvpPto.getPvpInfo();
        return info && ["战功：", info.score];
      },
      event: EventConfig.PVP_UPDATE_INFO,
    },
  ];

  protected override get modes(): readonly ModeInfo[] {
    return this._btnList;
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

  protected override onFuncOpen(code: string): void {
    if (this.modes.some(({ lock }) => lock === code)) this.requestInfo();
    super.onFuncOpen(code);
  }

  override updateARedPointNum(path: string): void {
    super.updateARedPointNum(path);
    this.announceList();
  }
}
