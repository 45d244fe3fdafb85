import { MatchPto } from "#arenas/ladder/match_pto";
import { RankPto } from "#arenas/rank/rank_pto";
import { Rank_Type } from "#arenas/rank/rank_type";
import { SentAgain } from "#core/data/sent_again";
import { GlobalSchedule } from "#core/time/global_schedule";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { ShopType } from "#core/catalogues/view_config";
import { MagicBoxPto } from "#growth/forge/magic_box_pto";
import { LegionPto } from "#legion/legion_pto";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { MINE_RPC_OP, MinePto } from "#mines/mine_pto";
import { MineRewardPto } from "#mines/bowl/mine_reward_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { PvePto } from "#pve/campaign/pve_pto";
import { MarketPto } from "#shop/market/market_pto";
import { server } from "#net/decorators";
import { TreasureMainPto } from "#treasures/treasure_main_pto";

const isOpen = (code: string): boolean => Tools.openLock(code) === "";

/**
 * Asks for the first state of the features that need it early, one request in each frame, and puts the questions again
 * whose answers an earlier line may have lost.
 */
export class FollowUp {
  private requests: (() => void)[] = [];

  start(): void {
    this.requests = [
      () => PvePto.rpc_server_pve_info(),
      () => MinePto.rpc_server_mine_info(MINE_RPC_OP.NORMAL),
      () => MinePto.rpc_server_mine_log(0),
      () => MatchPto.rpc_server_match_info(),
      () => MagicBoxPto.rpc_server_mbox_grade(),
      () => LegionPto.rpc_server_legion_my_status(),
      () => TreasureMainPto.rpc_server_treasure_recruit_info(),
      () => LegionBattlePto.rpc_server_legion_battle_overview(),
      () => DefenceWarPto.rpc_server_defence_war_info(),
    ];
    if (isOpen(UnLockConfig.SD)) this.requests.push(() => MarketPto.rpc_server_market_info(ShopType.SECRET_ID));
    if (isOpen(UnLockConfig.YW)) this.requests.push(() => RankPto.rpc_server_fetch_rank_info(Rank_Type.MANEUVER));
    if (isOpen(UnLockConfig.JBP)) this.requests.push(() => MineRewardPto.rpc_server_mine_reward_info());
    GlobalSchedule.Instance.schedule(this.sendPto);
  }

  /** Without a line nobody hears the rest; it is asked for again when the game is entered again. */
  stop(): void {
    this.requests = [];
    GlobalSchedule.Instance.unschedule(this.sendPto);
  }

  private readonly sendPto = (): void => {
    const request = this.requests.shift();
    if (request) request();
    else if (!SentAgain.askNext(server)) GlobalSchedule.Instance.unschedule(this.sendPto);
  };
}
