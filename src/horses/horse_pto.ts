import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { ClientConfig } from "#core/settings/client_config";
import { getInt64 } from "#core/text/number_text";
import { GlobalSchedule } from "#core/time/global_schedule";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { type catchCalls, type HorseCatchSetting, NEW_OFFERS } from "./catch/schema";
import { LOCKED_STALL, REFRESH_AD, TAMED, TEAM_SLOTS } from "./horse_const";
import { canLevel, hasNewKind, isWorthTaming, lassoId, patrolRewards, slotDot, wantsOtherHorse } from "./horse_dots";
import { inUidOrder, kindQuality } from "./horse_rules";
import { patrolMisc } from "./patrol/patrol_rules";
import type { HorseOnHookEntry, HorseOnHookReward, patrolCalls } from "./patrol/schema";
import type { horseCalls, HorseCatchInfo, HorseHistoryRecord, HorseRecord, HorseStableInfo } from "./schema";
import { skillLevel } from "./skill_texts";

type Calls = typeof horseCalls;
type Catch = typeof catchCalls;
type Patrol = typeof patrolCalls;

/** A preview that has not been answered yet. */
interface Preview {
  tmpId: number;
  itemId: number;
  stars: number;
  callback: (horse: HorseRecord) => void;
}

const isOpen = (): boolean => !Tools.openLock(UnLockConfig.HORSE);
const isLit = (path: string): boolean => RedDotManager.Instance.isRedDot(path);
const setDot = (path: string, lit: boolean): void => RedDotManager.Instance.setRedPointCnt(path, lit ? 1 : 0);

/** The player's horses: the bag, the four team slots, the taming field and the patrol, with their red dots. */
export class HorsePto {
  /** The slot, 1 to 4, of each team horse. */
  static readonly formationMap = new Map<string, number>();
  /** The team horse of each kind. */
  static readonly formationTmpIdMap = new Map<number, string>();
  /** Bag slots bought. */
  static extSize = 0;
  static history: HorseHistoryRecord[] = [];
  /** Refreshes of the offers, offers taken and fusions so far. */
  static refreshCnt = 0;
  static accquireCnt = 0;
  static fusionCnt = 0;
  /** The locks and the effects of the wash screen, for its cells. */
  static lockNum = 0;
  static skillNum = 0;

  /** Nothing until the server has said. */
  static catchInfo?: HorseCatchInfo;
  static catchSetting?: HorseCatchSetting;

  /** The stables by ascending quality, and the horses in them. */
  static hookList?: HorseStableInfo[];
  static hookIds: string[] = [];
  /** The patrol's feed: waiting, drawn so far, and the milestones claimed. */
  static curHad?: number;
  static curGot?: number;
  static accDrawed?: number[];
  /** The income is being polled. */
  static isRedFlag = false;
  /** The older form of the patrol. */
  static hookInfo?: HorseOnHookEntry[];
  static hookCount?: number;
  static hookRewards?: HorseOnHookReward[];

  private static readonly _horseMap = new Map<string, HorseRecord>();
  /** By class minus 1; an empty text where there is none. */
  private static _formationList?: string[];
  /** How many horses could be fed to each team horse. */
  private static readonly _fusionRedMap = new Map<string, number>();
  private static _initEventsBo = false;
  private static listening = false;
  private static previews: Preview[] = [];

  @c2s() static rpc_server_horse_apply: Send<Calls, "rpc_server_horse_apply">;
  @c2s() static rpc_server_horse_upgrade: Send<Calls, "rpc_server_horse_upgrade">;
  @c2s() static rpc_server_horse_reset: Send<Calls, "rpc_server_horse_reset">;
  @c2s() static rpc_server_horse_pack_size_upgrade: Send<Calls, "rpc_server_horse_pack_size_upgrade">;
  @c2s() static rpc_server_horse_preview: Send<Calls, "rpc_server_horse_preview">;
  @c2s() static rpc_server_horse_op_notice: Send<Calls, "rpc_server_horse_op_notice">;
  @c2s() static rpc_server_horse_lock_skill: Send<Calls, "rpc_server_horse_lock_skill">;
  @c2s() static rpc_server_horse_fusion: Send<Calls, "rpc_server_horse_fusion">;
  @c2s() static rpc_server_horse_break: Send<Calls, "rpc_server_horse_break">;
  @c2s() static rpc_server_horse_wash: Send<Calls, "rpc_server_horse_wash">;
  @c2s() static rpc_server_horse_wash_apply: Send<Calls, "rpc_server_horse_wash_apply">;
  @c2s() static rpc_server_horse_wake_up: Send<Calls, "rpc_server_horse_wake_up">;
  @c2s() static rpc_server_horse_catch_info: Send<Catch, "rpc_server_horse_catch_info">;
  @c2s() static rpc_server_horse_catch_list_refresh: Send<Catch, "rpc_server_horse_catch_list_refresh">;
  @c2s() static rpc_server_horse_accquire: Send<Catch, "rpc_server_horse_accquire">;
  @c2s() static rpc_server_horse_catch_set: Send<Catch, "rpc_server_horse_catch_set">;
  @c2s() static rpc_server_horse_catch: Send<Catch, "rpc_server_horse_catch">;
  @c2s() static rpc_server_horse_hook_info: Send<Patrol, "rpc_server_horse_hook_info">;
  @c2s() static rpc_server_horse_hook_draw: Send<Patrol, "rpc_server_horse_hook_draw">;
  @c2s() static rpc_server_horse_hook_draw_acc_reward: Send<Patrol, "rpc_server_horse_hook_draw_acc_reward">;
  @c2s() static rpc_server_horse_hook_up: Send<Patrol, "rpc_server_horse_hook_up">;
  @c2s() static rpc_server_horse_hook_down: Send<Patrol, "rpc_server_horse_hook_down">;
  @c2s() static rpc_server_horse_hook_extend: Send<Patrol, "rpc_server_horse_hook_extend">;

  static getHorseItem(hid: string): HorseRecord | undefined {
    return this._horseMap.get(hid);
  }
  /** In the order in which they first came. */
  static getHorseList(): HorseRecord[] {
    return [...this._horseMap.values()];
  }
  static getAllHorse(): HorseRecord[] {
    return this.getHorseList();
  }
  static getHorseTmp(tmpId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_HORSE, tmpId);
  }
  static getMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_HORSE_MISC, 1)!;
  }
  static getMaxLv(): number {
    return this.getMisc().maxLv;
  }
  /** The feed from this level to the next. */
  static getGradeCost(level: number, quality: number): number | undefined {
    return TableManager.Instance.getTable(TableConfig.INFO_HORSE_LEVEL, level)?.[`cost_${quality}`];
  }
  /** The horses of the four slots; nothing until the server has sent them. */
  static getFormation(): readonly string[] | undefined {
    return this._formationList;
  }
  /** The horse of a slot from 1 to 4; empty without one. */
  static getFormationHid(slot: number): string {
    return this._formationList?.[slot - 1] ?? "";
  }
  static isBagFulled(): boolean {
    return this._horseMap.size >= this.getMisc().initSlotCnt + this.extSize;
  }
  /** The horses that may be fed to this one. */
  static getFusionList(hid: string): HorseRecord[] {
    const kind = this.getHorseItem(hid)?.tmpId;
    const { maxQuaCanFree } = this.getMisc();
    return this.getBreakList(0).filter(
      (horse) => horse.tmpId === kind && horse.hid !== hid && horse.qua <= maxQuaCanFree && !this.hookIds.includes(horse.hid),
    );
  }
  /** The horses outside the team whose kind has this quality; 0 is every quality. */
  static getBreakList(quality: number): HorseRecord[] {
    return this.getHorseList().filter((horse) => !this.formationMap.has(horse.hid) && (!quality || kindQuality(horse) === quality));
  }
  /** The horses of a kind outside the team, the strongest first. */
  static getListByTmpId(tmpId: number): HorseRecord[] {
    return this.getBreakList(0)
      .filter((horse) => horse.tmpId === tmpId)
      .sort((a, b) => getInt64(b.force) - getInt64(a.force));
  }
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
    const [tmpId, itemId] = [id ?? 0, item ?? 0];
    this.previews.push({ tmpId, itemId, stars, callback });
    this.rpc_server_horse_preview(tmpId, itemId, stars, lv);
  }

  @s2c<Calls>()
  static rpc_client_horse_list(horses: HorseRecord[]): void {
    for (const horse of horses) this._horseMap.set(horse.hid, ordered(horse));
  }

  @s2c<Calls>()
  static rpc_client_horse_formation(hids: string[]): void {
    this._formationList = hids;
    this.formationMap.clear();
    this.formationTmpIdMap.clear();
    for (const [i, hid] of hids.entries()) {
      const horse = this.getHorseItem(hid);
      if (hid) this.formationMap.set(hid, i + 1);
      if (horse) this.formationTmpIdMap.set(horse.tmpId, hid);
    }
    EventManager.Instance.emit(EventConfig.HORSE_MAINVIEW_UPDATE);
    EventManager.Instance.emit(EventConfig.HORSE_APPLY_UPDATE);
    if (!this._initEventsBo) {
      this._initEventsBo = true;
      if (isOpen()) this.initEvents();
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
    const anyNew = horses.some(({ hid }) => !this._horseMap.has(hid));
    for (const now of horses) {
      const pre = this.getHorseItem(now.hid);
      this._horseMap.set(now.hid, ordered(now));
      if (pre && skillLevel(now) > skillLevel(pre)) void ViewManager.Instance.showView(ViewConfig.HORSE_SKILL_UP, { pre, now });
      if (!pre && reason === TAMED) this.reveal(now.hid);
      EventManager.Instance.emit(EventConfig.HORSE_ADD, now);
    }
    EventManager.Instance.emit(
      EventConfig.HORSE_UPDATE_INFO,
      horses.map(({ hid }) => hid),
    );
    if (anyNew) this.checkHorseApplyRed();
    if (anyNew && !isLit(RedDotConfig.HORSE_CATCH)) this.checkCatchRed();
    this.checkOnHookReplaceRed();
    this.checkFusionRed();
    // The feed may have been taken before the level, and with it the cost, rose.
    this.checkHorseLvRed();
  }

  /** Shows a horse that has just been caught. */
  private static reveal(hid: string): void {
    if (ViewManager.Instance.getView(ViewConfig.HORSE_GET.viewName)) EventManager.Instance.emit(EventConfig.HORSE_CATCH_SUCCESS, [hid]);
    else void ViewManager.Instance.showView(ViewConfig.HORSE_GET, [hid]);
  }

  @s2c<Calls>()
  static rpc_client_horse_delete(hids: string[]): void {
    for (const hid of hids) this._horseMap.delete(hid);
    this.checkHorseApplyRed();
    if (isLit(RedDotConfig.HORSE_ONHOOK_REPLACE)) this.checkOnHookReplaceRed();
    if (isLit(RedDotConfig.HORSE_CATCH)) this.checkCatchRed();
    EventManager.Instance.emit(EventConfig.HORSE_DELETE_BACK);
    this.checkFusionRed();
  }

  @s2c<Calls>()
  static rpc_client_horse_apply(result: number, fightType: number, hid: string): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_APPLY_BACK, fightType, hid);
  }

  @s2c<Calls>()
  static rpc_client_horse_upgrade(result: number, hid: string): void {
    if (result !== 1) return;
    EventManager.Instance.emit(EventConfig.HORSE_UPGRADE_BACK, hid);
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
    this.history[at < 0 ? this.history.length : at] = entry;
    EventManager.Instance.emit(EventConfig.HORSE_HISTORY_UPTATE);
  }

  @s2c<Calls>()
  static rpc_client_horse_msn_info(refreshCnt: number, accquireCnt: number, fusionCnt: number): void {
    this.refreshCnt = refreshCnt;
    this.accquireCnt = accquireCnt;
    this.fusionCnt = fusionCnt;
    EventManager.Instance.emit(EventConfig.UPDATE_HORSE_MISSION);
  }

  /** Answers name no request, and one may be lost: each goes to all who wait for such a horse, and to nobody else. */
  @s2c<Calls>()
  static rpc_client_horse_preview(horse: HorseRecord): void {
    const item = this.getHorseTmp(horse.tmpId)?.itemId;
    const answered = this.previews.filter(
      ({ tmpId, itemId, stars }) => (tmpId === horse.tmpId || itemId === item) && stars === horse.stars,
    );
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

  @s2c<Catch>()
  static rpc_client_horse_catch_info(
    wishTmpId: number,
    wishTrigLeft: number,
    freeCnt: number,
    paiedCnt: number,
    listUpdate: number,
    offers: HorseRecord[],
    adCnt: number,
  ): void {
    const hList = listUpdate === NEW_OFFERS ? offers : (this.catchInfo?.hList ?? []);
    this.catchInfo = Object.assign(this.catchInfo ?? {}, { wishTmpId, wishTrigLeft, freeCnt, paiedCnt, listUpdate, hList, adCnt });
    if (listUpdate === NEW_OFFERS) this.checkCatchRed();
    EventManager.Instance.emit(EventConfig.HORSE_CATCH_INFO);
    this.checkFreeCatchRed();
  }

  @s2c<Catch>()
  static rpc_client_horse_catch_list_refresh(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_REFRESH_BACK_MISSION);
  }

  @s2c<Catch>()
  static rpc_client_horse_accquire(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.HORSE_ACCQUIRE_BACK);
  }

  @s2c<Catch>()
  static rpc_client_horse_catch_set(result: number): void {
    if (result !== 1) return;
    TipsManager.Instance.showTips("设置成功");
    ViewManager.Instance.closeView(ViewConfig.HORSE_WISH);
  }

  @s2c<Catch>()
  static rpc_client_horse_catch(result: number, type: number, hid: string): void {
    if (result !== 1) return;
    this.reveal(hid);
    EventManager.Instance.emit(EventConfig.HORSE_CATCH_SUCCESS_MISSION, type);
  }

  @s2c<Catch>()
  static rpc_client_horse_catch_setting(setting: HorseCatchSetting): void {
    this.catchSetting = setting;
    EventManager.Instance.emit(EventConfig.HORSE_CATCH_SETTING);
  }

  @s2c<Patrol>()
  static rpc_client_horse_hook_info(curHad: number, curGot: number, accDrawed: number[]): void {
    this.curHad = curHad;
    this.curGot = curGot;
    this.accDrawed = accDrawed;
    this.checkOnHookRewardRed();
    if (!this.isRedFlag && !isLit(RedDotConfig.HORSE_ONHOOK_REWARD)) {
      this.isRedFlag = true;
      GlobalSchedule.Instance.schedule(this.watchIncome, patrolMisc().hookIncomeRate);
    }
    EventManager.Instance.emit(EventConfig.HORSE_ONHOOK_UPDATE);
  }

  /** Asks for the income in every period, until it is worth fetching. */
  private static watchIncome(): void {
    if (!isLit(RedDotConfig.HORSE_ONHOOK_REWARD)) return HorsePto.rpc_server_horse_hook_info();
    GlobalSchedule.Instance.unschedule(HorsePto.watchIncome);
    HorsePto.isRedFlag = false;
  }

  @s2c<Patrol>()
  static rpc_client_horse_hook_list(stables: HorseStableInfo[]): void {
    this.hookList = stables.toSorted((a, b) => a.slotType - b.slotType);
    this.hookIds = this.hookList.flatMap(({ hidList }) => hidList.filter((hid) => hid && hid !== LOCKED_STALL));
    this.checkFusionRed();
    this.checkOnHookReplaceRed();
    EventManager.Instance.emit(EventConfig.HORSE_ONHOOK_LIST);
  }

  // What these five change comes with the next income or list.
  @s2c<Patrol>() static rpc_client_horse_hook_draw(): void {}
  @s2c<Patrol>() static rpc_client_horse_hook_draw_acc_reward(): void {}
  @s2c<Patrol>() static rpc_client_horse_hook_up(): void {}
  @s2c<Patrol>() static rpc_client_horse_hook_down(): void {}
  @s2c<Patrol>() static rpc_client_horse_hook_extend(): void {}

  @s2c<Patrol>()
  static rpc_client_horse_on_hook_info(entries: HorseOnHookEntry[], count: number): void {
    this.hookInfo = entries;
    this.hookCount = count;
  }

  @s2c<Patrol>()
  static rpc_client_horse_on_hook_reward(rewards: HorseOnHookReward[]): void {
    this.hookRewards = rewards;
    EventManager.Instance.emit(EventConfig.HORSE_ONHOOK_REWARD_UPDATE);
  }

  /** Starts the feature, once: at the first formation, or when horses open. */
  static initEvents(): void {
    if (this.listening) return;
    this.listening = true;
    EventManager.Instance.on(EventConfig.ITEM_INCREASE, this.onItemIncrease, this);
    EventManager.Instance.on(EventConfig.ITEM_REDUCE, this.onItemReduce, this);
    EventManager.Instance.on(EventConfig.RPC_CLIENT_ADS_INFO, this.updateAdRed, this);
    EventManager.Instance.on(EventConfig.CROSS_DAY, this.send, this);
    this.updateAdRed();
    this.rpc_server_horse_hook_info();
    this.send();
  }

  static send(): void {
    this.rpc_server_horse_catch_info();
  }

  static onItemIncrease(ids: readonly number[]): void {
    if (!this.hasTeam) return;
    if (ids.includes(lassoId()!)) this.checkCatchRed();
    if (ids.includes(this.getMisc().upGradeCostItemId)) this.checkHorseLvRed();
  }

  static onItemReduce(ids: readonly number[]): void {
    if (ids.includes(lassoId()!) && !isLit(RedDotConfig.HORSE_CATCH)) this.checkCatchRed();
    if (ids.includes(this.getMisc().upGradeCostItemId)) this.checkHorseLvRed();
  }

  /** Brings the dots up when horses open. */
  static checkRed(): void {
    if (!isOpen()) return;
    this.checkHorseApplyRed();
    this.checkOnHookReplaceRed();
    this.checkOnHookRewardRed();
    this.checkFreeCatchRed();
  }

  private static get hasTeam(): boolean {
    return !!this._formationList && isOpen();
  }

  static checkHorseApplyRed(): void {
    if (!this.hasTeam) return;
    for (const slot of TEAM_SLOTS) setDot(slotDot(slot, "apply"), !this.getFormationHid(slot) && hasNewKind());
  }

  static checkHorseLvRed(): void {
    for (const slot of TEAM_SLOTS) this.checkSingleHorseRed(slot - 1);
  }

  static checkSingleHorseRed(index: number): void {
    if (this.hasTeam) setDot(slotDot(index + 1, "lvup"), canLevel(this.getHorseItem(this.getFormationHid(index + 1))));
  }

  /** Counts the candidates anew, too. */
  static checkFusionRed(): void {
    this._fusionRedMap.clear();
    for (const hid of this.formationTmpIdMap.values()) this._fusionRedMap.set(hid, this.getFusionList(hid).length);
    if (!this.hasTeam) return;
    for (const slot of TEAM_SLOTS) {
      const horse = this.getHorseItem(this.getFormationHid(slot));
      setDot(slotDot(slot, "fusion"), !!horse && !!this._fusionRedMap.get(horse.hid) && horse.stars < this.getMisc().maxHorseStars);
    }
  }

  /** The dot of one slot, from 0, of a stable. */
  static getHookRedKey(quality: number, index: number): string {
    return `${RedDotConfig.HORSE_ONHOOK_REPLACE}${quality}_${index}`;
  }

  static checkOnHookReplaceRed(): void {
    if (!this.hookList || !isOpen()) return;
    const slots = this.hookList.flatMap(({ slotType, hidList }) =>
      hidList.map((hid, i) => ({ path: this.getHookRedKey(slotType, i), lit: wantsOtherHorse(hid, slotType) })),
    );
    for (const { path, lit } of slots) {
      RedDotManager.Instance.insertNode(path);
      setDot(path, lit);
    }
    setDot(
      RedDotConfig.HORSE_ONHOOK_REPLACE,
      slots.some(({ lit }) => lit),
    );
  }

  static checkOnHookRewardRed(): void {
    const { income, milestone } = patrolRewards();
    setDot(RedDotConfig.HORSE_ONHOOK_REWARD_ALL, milestone);
    setDot(RedDotConfig.HORSE_ONHOOK_REWARD, income);
  }

  static checkCatchRed(): void {
    if (!this.catchInfo || !isOpen()) return;
    for (const [i, offer] of this.catchInfo.hList.entries()) setDot(`${RedDotConfig.HORSE_CATCH}|${i}`, isWorthTaming(offer));
  }

  static checkFreeCatchRed(): void {
    if (this.catchInfo && isOpen()) setDot(RedDotConfig.HORSE_CATCH_FREE, this.catchInfo.freeCnt === 0);
  }

  static updateAdRed(): void {
    if (!ClientConfig.isSupportAds || !isOpen()) return;
    setDot(RedDotConfig.HORSE_CATCH_AD, !!RewardAdHandler.getAdInfoById(REFRESH_AD) && RewardAdHandler.checkAdCanPlay(REFRESH_AD));
  }
}

function ordered(horse: HorseRecord): HorseRecord {
  horse.passiveSkills = inUidOrder(horse.passiveSkills);
  return horse;
}
