/*
 * Holds the client's record of the player's horses and turns server messages into state, events,
 * windows and red dots. A screen calls a send; the answering handler mostly just reports success
 * by an event, while the horses themselves change through the list, update and delete messages.
 * Handlers that change state write it before they emit or check dots, because listeners read it
 * back from here. The mission trackers at the end depend on the same events and counters.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { MissedRewards } from "#core/data/missed_rewards";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { listed } from "#missions/mission_rules";
import { provideMissions } from "#missions/room_missions";
import { counts, follows, ofItems } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import { joined } from "#net/joined";
import type { Send } from "#net/schema_dsl";
import { HorseBagPto } from "./bag/horse_bag_pto";
import { HorseCatchPto } from "./catch/horse_catch_pto";
import { TAMED } from "./horse_const";
import { lassoId } from "./horse_dots";
import { areHorsesOpen, inUidOrder, kindRow } from "./horse_rules";
import { HorsePatrolPto } from "./patrol/horse_patrol_pto";
import type { horseCalls, HorseHistoryRecord, HorseRecord } from "./schema";
import { skillLevel } from "./skill_texts";

type Calls = typeof horseCalls;

/** A preview that has not been answered yet. */
interface Preview {
  /**
   * A request names the kind by `tmpId` or by `itemId`; the one not given is 0.
   */
  tmpId: number;
  itemId: number;
  stars: number;
  callback: (horse: HorseRecord) => void;
}

/**
 * The player's horses, as all screens know them: what changes them, and the start of the feature. Which there are and where
 * they stand, the taming field and the patrol are parts of their own, whose dots follow the horses from here.
 */
export class HorsePto extends joined(HorseBagPto, HorseCatchPto, HorsePatrolPto) {
  /**
   * Looked up by `hsTmpId`; an update replaces the entry of its kind or adds one.
   */
  static history: HorseHistoryRecord[] = [];
  /** Refreshes of the offers, offers taken and fusions so far. */
  static refreshCnt = 0;
  static accquireCnt = 0;
  static fusionCnt = 0;
  /** The locks and the effects of the wash screen, for its cells. */
  static lockNum = 0;
  static skillNum = 0;

  /**
   * Set at the first formation even if horses are still closed; `listening` is what tells whether
   * the handlers are registered.
   */
  private static _initEventsBo = false;
  private static listening = false;
  private static previews: Preview[] = [];

  /**
   * Each send gives its name twice, as the field and as the key by which its type is taken from
   * `horseCalls`; the two must agree.
   */
  @c2s() static rpc_server_horse_apply: Send<Calls, "rpc_server_horse_apply">;
  @c2s() static rpc_server_horse_upgrade: Send<Calls, "rpc_server_horse_upgrade">;
  @c2s() static rpc_server_horse_reset: Send<Calls, "rpc_server_horse_reset">;
  @c2s() static rpc_server_horse_pack_size_upgrade: Send<Calls, "rpc_server_horse_pack_size_upgrade">;
  @c2s("question") static rpc_server_horse_preview: Send<Calls, "rpc_server_horse_preview">;
  @c2s() static rpc_server_horse_op_notice: Send<Calls, "rpc_server_horse_op_notice">;
  @c2s() static rpc_server_horse_lock_skill: Send<Calls, "rpc_server_horse_lock_skill">;
  @c2s() static rpc_server_horse_fusion: Send<Calls, "rpc_server_horse_fusion">;
  @c2s() static rpc_server_horse_break: Send<Calls, "rpc_server_horse_break">;
  @c2s() static rpc_server_horse_wash: Send<Calls, "rpc_server_horse_wash">;
  @c2s() static rpc_server_horse_wash_apply: Send<Calls, "rpc_server_horse_wash_apply">;
  @c2s() static rpc_server_horse_wake_up: Send<Calls, "rpc_server_horse_wake_up">;

  static getHistoryHorse(tmpId: number): HorseHistoryRecord | undefined {
    return this.history.find(({ hsTmpId }) => hsTmpId === tmpId);
  }

  /** Has the server work out a horse of a kind, which is named by its id or by its item. */
  static getHorseInfo(
    id: number | null | undefined,
    item: number | null | undefined,
    stars: number,
    lv: number,
    callback: Preview["callback"],
  ): void {
    // With no id and item 501 this gives `tmpId` 0 and `itemId` 501, and the answer is then
    // matched by the item.
    const [tmpId, itemId] = [id ?? 0, item ?? 0];
    // Stored before the request goes out, so that an answer finds its callback waiting.
    this.previews.push({ tmpId, itemId, stars, callback });
    this.rpc_server_horse_preview(tmpId, itemId, stars, lv);
  }

  @s2c<Calls>()
  static rpc_client_horse_list(horses: HorseRecord[]): void {
    // Must run before the map is cleared, since it tells new horses by their absence from the old
    // map. A kind without a row is noted as 0.
    for (const { hid, tmpId } of horses) if (!this._horseMap.has(hid)) MissedRewards.add(kindRow(tmpId)?.itemId ?? 0);
    // The list is complete: horses that it no longer names are gone after this.
    this._horseMap.clear();
    for (const horse of horses) this._horseMap.set(horse.hid, ordered(horse));
    this.checkOnHookReplaceRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_formation(hids: string[]): void {
    // Set first, because the listeners of both events and the checks below work from the new
    // formation.
    this.setFormation(hids);
    EventManager.Instance.emit(EventConfig.HORSE_MAINVIEW_UPDATE);
    EventManager.Instance.emit(EventConfig.HORSE_APPLY_UPDATE);
    if (!this._initEventsBo) {
      // Marked whether or not horses are open. If they are closed now, later formations won't
      // start the feature, and `initEvents` has to be called when they open.
      this._initEventsBo = true;
      if (areHorsesOpen()) this.initEvents();
    }
    this.checkHorseApplyRed();
    this.checkCatchRed();
    this.checkHorseLvRed();
    this.checkFusionRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_pack_size(extSize: number): void {
    this.extSize = extSize;
    EventManager.Instance.emit(EventConfig.HORSE_PACK_SIZE_UPDATE);
    this.checkCatchRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_update(horses: HorseRecord[], reason: string): void {
    // Has to be settled before the loop, which puts every horse of the update into the map and
    // would leave none new.
    const anyNew = horses.some(({ hid }) => !this._horseMap.has(hid));
    for (const now of horses) {
      // The old record must be fetched before the next line replaces it; the level comparison and
      // the window need both.
      const pre = this.getHorseItem(now.hid);
      this._horseMap.set(now.hid, ordered(now));
      // Only a horse that was already held can show a rise; an equal or lower skill level opens
      // nothing.
      if (pre && skillLevel(now) > skillLevel(pre)) void ViewManager.Instance.showView(ViewConfig.HORSE_SKILL_UP, { pre, now });
      if (!pre && reason === TAMED) this.reveal(now.hid);
      // Goes out for changed horses as well as new ones, so a listener can't take it as proof of a
      // gain.
      EventManager.Instance.emit(EventConfig.HORSE_ADD, now);
    }
    // One event for the whole batch, sent when all its horses are in the map.
    EventManager.Instance.emit(
      EventConfig.HORSE_UPDATE_INFO,
      horses.map(({ hid }) => hid),
    );
    // A changed horse alone leaves the apply and taming dots as they are; the checks further down
    // run after every update.
    if (anyNew) {
      this.checkHorseApplyRed();
      this.checkCatchRed();
    }
    this.checkOnHookReplaceRed();
    this.checkFusionRed();
    // The feed may have been taken before the level, and with it the cost, rose.
    this.checkHorseLvRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_delete(hids: string[]): void {
    // All are removed before the first check, so no dot is worked out from a horse that is
    // leaving. An unknown id does nothing.
    for (const hid of hids) this._horseMap.delete(hid);
    this.checkHorseApplyRed();
    this.checkOnHookReplaceRed();
    this.checkCatchRed();
    EventManager.Instance.emit(EventConfig.HORSE_DELETE_BACK);
    this.checkFusionRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_apply(result: number, fightType: number, hid: string): void {
    // Any result but 1 is dropped without a word. The formation isn't touched here; it changes
    // with its own message.
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_APPLY_BACK, fightType, hid);
  }

  @s2c<Calls>()
  static rpc_client_horse_upgrade(result: number, hid: string): void {
    if (result !== 1) return;
    EventManager.Instance.emit(EventConfig.HORSE_UPGRADE_BACK, hid);
    // The main view is told only when the raised horse stands in the formation.
    if (this.formationMap.has(hid)) EventManager.Instance.emit(EventConfig.HORSE_MAINVIEW_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_horse_pack_size_upgrade(result: number): void {
    if (result === 1) TipsManager.Instance.showTips("解锁成功");
  }

  /** Comes before the kept horse's update: the registry still has the horse as it was. */
  @s2c<Calls>()
  static rpc_client_horse_fusion(result: number, now: HorseRecord): void {
    if (result !== 1) return;
    EventManager.Instance.emit(EventConfig.HORSE_FUSION_BACK);
    // If the registry doesn't have the horse, the new record serves as both sides and the window
    // shows no difference.
    void ViewManager.Instance.showView(ViewConfig.HORSE_FUSION_RESULT, { pre: this.getHorseItem(now.hid) ?? now, now: ordered(now) });
  }

  @s2c<Calls>()
  static rpc_client_horse_lock_skill(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_LOCK_SKILL_BACK);
  }

  @s2c<Calls>()
  static rpc_client_horse_break(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_BREAK_BACK);
  }

  @s2c<Calls>()
  static rpc_client_horse_history_info(history: HorseHistoryRecord[]): void {
    this.history = history;
    EventManager.Instance.emit(EventConfig.HORSE_HISTORY_UPTATE);
  }

  @s2c<Calls>()
  static rpc_client_horse_history_update(entry: HorseHistoryRecord): void {
    const at = this.history.findIndex(({ hsTmpId }) => hsTmpId === entry.hsTmpId);
    // With three entries and no match `at` is -1, so the entry is written at index 3, which
    // appends it; a match is overwritten in its place.
    this.history[at < 0 ? this.history.length : at] = entry;
    EventManager.Instance.emit(EventConfig.HORSE_HISTORY_UPTATE);
  }

  @s2c<Calls>()
  static rpc_client_horse_msn_info(refreshCnt: number, accquireCnt: number, fusionCnt: number): void {
    // All three counters are set before the event, since the trackers that follow it read them
    // from here.
    this.refreshCnt = refreshCnt;
    this.accquireCnt = accquireCnt;
    this.fusionCnt = fusionCnt;
    EventManager.Instance.emit(EventConfig.UPDATE_HORSE_MISSION);
  }

  /** Answers name no request, and one may be lost: each goes to all who wait for such a horse, and to nobody else. */
  @s2c<Calls>()
  static rpc_client_horse_preview(horse: HorseRecord): void {
    const item = this.getHorseTmp(horse.tmpId)?.itemId;
    // The stars must agree too, because the same kind may be awaited at several star counts. A
    // request by item 501 with 5 stars takes an answer whose kind has item 501 and whose stars are
    // 5.
    const answered = this.previews.filter(
      ({ tmpId, itemId, stars }) => (tmpId === horse.tmpId || itemId === item) && stars === horse.stars,
    );
    // Taken off the list before the callbacks run, so that a callback may ask for another preview
    // without losing it.
    this.previews = this.previews.filter((preview) => !answered.includes(preview));
    for (const { callback } of answered) callback(horse);
  }

  @s2c<Calls>()
  static rpc_client_horse_wake_up(hid: string, result: number, extra: string): void {
    if (result !== 1) return;
    void ViewManager.Instance.showView(ViewConfig.HORSE_AWKEN_END, { hid, extra });
    EventManager.Instance.emit(EventConfig.HORSE_AWAKEN);
  }

  /** What was rolled has come with the horse's update. */
  @s2c<Calls>()
  static rpc_client_horse_wash(): void {
    EventManager.Instance.emit(EventConfig.HORSE_SKILL_VS_UPDATE, 1);
  }

  /** The changed horse comes as an update. */
  @s2c<Calls>()
  static rpc_client_horse_wash_apply(): void {}

  @s2c<Calls>()
  static rpc_client_horse_reset(): void {}

  /** Starts the feature, once: at the first formation, or when horses open. */
  static initEvents(): void {
    if (this.listening) return;
    this.listening = true;
    EventManager.Instance.on(EventConfig.ITEM_INCREASE, this.onItemIncrease, this);
    EventManager.Instance.on(EventConfig.ITEM_REDUCE, this.onItemReduce, this);
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateAdRed, this);
    // A new day asks the server for the state of the taming field again.
    EventManager.Instance.on(EventConfig.CROSS_DAY, this.send, this);
    // The event reports only later changes, so the advert's dot is brought up once by hand.
    this.updateAdRed();
    this.rpc_server_horse_hook_info();
    this.send();
  }

  static send(): void {
    this.rpc_server_horse_catch_info();
  }

  static onItemIncrease(ids: readonly number[]): void {
    // Without a team, gained items move neither dot.
    if (!this.hasTeam) return;
    // `lassoId` may be undefined when the tables give no cost; then nothing matches and the check
    // is left out.
    if (ids.includes(lassoId()!)) this.checkCatchRed();
    if (ids.includes(this.getMisc().upGradeCostItemId)) this.checkHorseLvRed();
  }

  static onItemReduce(ids: readonly number[]): void {
    if (ids.includes(lassoId()!)) this.checkCatchRed();
    if (ids.includes(this.getMisc().upGradeCostItemId)) this.checkHorseLvRed();
  }

  /** Brings the dots up when horses open. */
  static checkRed(): void {
    // While horses are closed the dots stay as they are.
    if (!areHorsesOpen()) return;
    this.checkHorseApplyRed();
    this.checkOnHookReplaceRed();
    this.checkOnHookRewardRed();
    this.checkFreeCatchRed();
  }
}

/**
 * Changes the record it is given and returns that same record, with a sorted copy of its effects.
 * Uids 12, none, 3 become 3, 12, none.
 */
function ordered(horse: HorseRecord): HorseRecord {
  horse.passiveSkills = inUidOrder(horse.passiveSkills);
  return horse;
}

/** How many horses are on patrol. The server tells it in two forms, or in the newer one alone. */
function patrolling(): number | undefined {
  // If `hookList` is there, `hookIds` is counted; otherwise the horses of all groups in `hookInfo`
  // are added up, so groups of 2 and 1 give 3. With neither the result is undefined, not 0.
  const { hookInfo, hookList, hookIds } = HorsePto;
  return hookList ? hookIds.length : hookInfo?.flatMap(({ hids }) => hids).length;
}

// Rows with `follows` read a current value when their event comes, so that value must be stored
// before the event is sent. For the apply mission, types 1, 2 and 4 with horses in slots 1 and 4
// give 2. The catch mission counts 1 for a listed type and nothing for others.
provideMissions({
  trackers: {
    HorseAccquireTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.accquireCnt),
    HorseFusionTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.fusionCnt),
    HorseRefreshTotalTemplate: follows(EventConfig.UPDATE_HORSE_MISSION, () => HorsePto.refreshCnt),
    HorseApplyTemplate: follows(
      EventConfig.HORSE_APPLY_UPDATE,
      (mission) => listed(mission.getConfig().extraData?.types).filter((slot) => HorsePto.getFormationHid(Number(slot))).length,
    ),
    HorseOnhookTemplate: follows(EventConfig.HORSE_ONHOOK_UPDATE, patrolling, { also: EventConfig.HORSE_ONHOOK_LIST }),

    HorseAccquireTemplate: counts(EventConfig.HORSE_ACCQUIRE_BACK),
    HorseCatchTemplate: counts<number>(EventConfig.HORSE_CATCH_SUCCESS_MISSION, (type, mission) =>
      listed(mission.getConfig().extraData?.types).map(Number).includes(type) ? 1 : undefined,
    ),
    HorseFusionTemplate: counts(EventConfig.HORSE_FUSION_BACK),
    HorseHookRewardTemplate: counts(EventConfig.HORSE_HOOK_REWARD_MISSION, ofItems),
    HorseRefreshTemplate: counts(EventConfig.HORSE_REFRESH_BACK_MISSION),
    HorseUpgradeTemplate: counts(EventConfig.HORSE_UPGRADE_BACK),
  },
});
