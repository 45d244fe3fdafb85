/*
 * Maps template names to tracker classes that raise a mission's progress when a game event
 * arrives. `counts` and `reports` each build a class around an event name; an event reaches
 * `eventHandler`, which works out an amount and adds it to the mission held in `hooker`. `counts`
 * changes the client's figure alone, so the server has to count the same deed itself, while
 * `reports` also sends the deed to the server. Templates mapped to `Idle` are left to the server's
 * records. One event may feed several templates, as BOX_OPEN_MISSION does for OpenBoxTemplate and
 * MillionForgeCntTemplate.
 */
import { MillionForgePto } from "#activities/forge/million_forge_pto";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { ItemPto } from "#items/item_pto";
import type { MissionObj } from "../mission_obj";
import { MissionPto } from "../mission_pto";
import { collected, listed } from "../mission_rules";
import { TemplateBase, type TrackerClass } from "./template_base";

/** What an event adds, by its first argument; nothing when it does not concern the mission. */
type Measure<Arg> = (arg: Arg, mission: MissionObj) => number | undefined;

/** A tracker that counts on from the server's progress. */
const counts = <Arg>(event: string, measure: Measure<Arg> = () => 1): TrackerClass =>
  class extends TemplateBase {
    protected initEventTypeAndType(): void {
      // The name comes from the enclosing call, so each call of `counts` yields a class of its
      // own, bound to one event and one measure.
      this.eventType = event;
      this.accumulateMission = false;
    }
    protected override eventHandler(arg: Arg): void {
      // Measured anew at each event and against this tracker's own mission, so one event can count
      // for one mission and not for another.
      const amount = measure(arg, this.hooker);
      // Only undefined skips the addition. A measure that returns 0, as the one for
      // SellGoldTemplate does when no sold item matches, still calls `hookerAdd`.
      if (amount !== undefined) this.hookerAdd(amount);
    }
  };

/** One that counts what the server can't see, and tells it. */
const reports = (event: string): TrackerClass =>
  class extends TemplateBase {
    protected initEventTypeAndType(): void {
      this.eventType = event;
      this.accumulateMission = false;
    }
    /**
     * Takes no argument: whatever the event carries, it counts as a single deed.
     */
    protected override eventHandler(): void {
      this.hookerAdd();
      // Sends the one new deed, not the total. Sending the progress so far would make the server
      // add earlier deeds again.
      MissionPto.rpc_server_mission_set_data(this.hooker.id, JSON.stringify({ cnt: 1 }));
    }
  };

/** Hears nothing: its missions move with the server's records. */
class Idle extends TemplateBase {
  /**
   * Names no event, so nothing that happens in the client raises the progress of these missions
   * here.
   */
  protected initEventTypeAndType(): void {}
}

/**
 * For events that tell how many: five weapons forged at once count 5, and an event without a
 * number counts 1. `??` keeps a 0 as 0, where `||` would turn it into 1.
 */
const carried = (amount?: number): number => amount ?? 1;
/**
 * Compares strictly, so the event must carry a number: for a mission with key 3, a 3 counts one
 * and "3" counts nothing.
 */
const ofKey: Measure<number> = (value, mission) => (value === mission.getKey() ? 1 : undefined);
/**
 * `|| undefined` turns a sum of 0 into "does not concern the mission", so `hookerAdd` is not
 * called for it. The category is looked up for each item by id, and an item that is not in the
 * table has none.
 */
const ofItems: Measure<RewardEntry[]> = (items, mission) =>
  collected(mission.getConfig(), items, (id) => ItemPto.getTable(id)?.category) || undefined;

/** The forge event stops counting some hours before its end. */
const isForgeEventCounting = (): boolean => MillionForgePto.checkMillionForgeIsOpen() && !MillionForgePto.hasStopped;

/** The trackers that count what happens. */
export const countTrackers: Readonly<Record<string, TrackerClass>> = {
  ItemCollectTemplate: counts(EventConfig.ITEM_COLLECT_MISSION, ofItems),
  FightCountsTemplate: counts(EventConfig.BATTLE_END_NORMAL_MISSION, ofKey),
  LegionOpenTemplate: reports(EventConfig.OPEN_LEGION_MISSION),
  RankSeeTemplate: reports(EventConfig.OPEN_RANK_MISSION),

  GeneralAddTemplate: counts(EventConfig.GENERAL_ADD_MISSION),
  RecruitCntTemplate: counts(EventConfig.RECRUIT_SUCCESS_MISSION, carried),

  OpenBoxTemplate: counts(EventConfig.BOX_OPEN_MISSION, carried),
  MagicalAddTemplate: counts(EventConfig.MAGICAL_ADD_MISSION),
  SellMagicalTemplate: counts(EventConfig.SELL_MAGICAL_MISSION),
  BoxSellTemplates: counts<string>(EventConfig.BOX_SELL_SUCCESS_MISSION, (kind, mission) =>
    listed(mission.getConfig().extraData?.itemType).includes(kind) ? 1 : undefined,
  ),
  SellGoldTemplate: counts<RewardEntry[]>(EventConfig.BOX_SELL_JINBI_MISSION, (items, mission) =>
    items.reduce((sum, { id, amount }) => (id === mission.getKey() ? sum + amount : sum), 0),
  ),
  JiangyinUpgradeTemplate: counts(EventConfig.JIANGYIN_UPGRADE_MISSION),
  TalentDrawTemplate: counts(EventConfig.TALENT_DRAW_SUCCESS_MISSION, carried),
  ZhanfaDrawTemplate: counts(EventConfig.ZHANFA_DRAW_SUCCESS_MISSION, carried),

  PveRewardCountsTemplate: counts(EventConfig.PASS_REWARD_MISSION),
  PveQuickRewardCountsTemplate: counts(EventConfig.PASS_QUICK_REWARD_MISSION),
  DefenseUpdateTemplate: counts(EventConfig.DEFENSE_UPDATE_MISSION),

  HorseAccquireTemplate: counts(EventConfig.HORSE_ACCQUIRE_BACK),
  HorseCatchTemplate: counts<number>(EventConfig.HORSE_CATCH_SUCCESS_MISSION, (type, mission) =>
    listed(mission.getConfig().extraData?.types).map(Number).includes(type) ? 1 : undefined,
  ),
  HorseFusionTemplate: counts(EventConfig.HORSE_FUSION_BACK),
  HorseHookRewardTemplate: counts(EventConfig.HORSE_HOOK_REWARD_MISSION, ofItems),
  HorseRefreshTemplate: counts(EventConfig.HORSE_REFRESH_BACK_MISSION),
  HorseUpgradeTemplate: counts(EventConfig.HORSE_UPGRADE_BACK),

  SoldierSelectTemplate: counts(EventConfig.SOLDIER_SELECT_MISSION, ofKey),
  TreasureRecruitTemplate: counts(EventConfig.TREASURE_RECRUIT_SUCESS, carried),
  TrialDailyRewardTemplate: counts(EventConfig.TRIAL_DAILY_REWARD),
  TrialRewardTemplate: counts(EventConfig.TRIAL_DAILY_REWARD_MISSION),
  TrialFightNumTemplate: counts(EventConfig.TRIAL_FIGHT_NUM_MISSION),

  FriendAddTemplate: counts(EventConfig.FRIEND_REQUEST_MISSION),
  ShopBuyTemplate: counts(EventConfig.MARKET_BUY_MISSION),
  ShopRefreshTemplate: counts(EventConfig.MARKET_REFRESH_MISSION),
  SignTemplate: counts(EventConfig.SIGN_SUCCESS_MISSION),

  GuyHuntCntTemplate: counts(EventConfig.GUY_HUNT_HUNT_MISSION, carried),
  TreaHuntCntTemplate: counts(EventConfig.TREA_HUNT_HUNT_MISSION, carried),
  WarSimulateCntTemplate: counts(EventConfig.WAR_SIMULATE_MISSION, carried),
  MillionForgeCntTemplate: counts<number>(EventConfig.BOX_OPEN_MISSION, (amount) => (isForgeEventCounting() ? carried(amount) : undefined)),

  JiangyinOpenRuneTemplate: Idle,
  LoginCntTemplate: Idle,
  MineCollectOrRobCompeteTemplate: Idle,
};
