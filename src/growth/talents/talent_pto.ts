import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { ViewConfig } from "#core/catalogues/view_config";
import { provideFacts } from "#core/data/facts";
import { parseNumbers, parseObject } from "#core/data/json";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { GameConst } from "#core/settings/game_const";
import { getInt64 } from "#core/text/number_text";
import { GlobalSchedule } from "#core/time/global_schedule";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { carried, counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { TalentAutoSetting, TalentDrawResult, TalentFormation, TalentRecord, WarTalentInfo, talentCalls } from "./schema";
import { FIGHT_TYPES } from "./talent_rules";
import { type QualityWeights, qualityTableOf, weightsAt } from "./talent_rules";

type Calls = typeof talentCalls;

/** The tabs of the talent screen. */
export enum TalentPage {
  TALENT = 0,
  WAR = 1,
  DRAW = 2,
}

/** Where a comprehend stands. */
export enum OpenTalentState {
  WAIT = 0,
  /** The request is out, the animation loops. */
  CLICK = 1,
  /** The results have come, the animation ends its step. */
  QUALITY = 2,
  /** The results wait for the player or for their sale. */
  END = 3,
  SELL = 4,
  CHANGE = 5,
}

/** The classes that are filtered, two wanted attributes for each, more power only, several at once, faster. */
export type TalentTick = "type" | "tapIdx" | "zl" | "dz" | "js";

const { WAIT, CLICK, QUALITY, END, SELL, CHANGE } = OpenTalentState;
const QUALITY_TABLES = [
  TableConfig.INFO_TALENT_QUALITY1,
  TableConfig.INFO_TALENT_QUALITY2,
  TableConfig.INFO_TALENT_QUALITY3,
  TableConfig.INFO_TALENT_QUALITY4,
];
/** Seconds: of a step of the animation, before failed results are sold, before the next round, and for an answer to come. */
const [STEP, BEFORE_SALE, BEFORE_NEXT, PATIENCE] = [1.1, 0.1, 1.3, 6];

const emit = (event: string, ...values: unknown[]): void => EventManager.Instance.emit(event, ...values);
const setDot = (path: string, lit: boolean): void => RedDotManager.Instance.setRedPointCnt(path, lit ? 1 : 0);
const lineIsDown = (): boolean => ViewManager.Instance.isOpen(ViewConfig.RECONNECT_VIEW.viewName);

/** The player's talents, and the flow that turns stones into new ones, by hand or by itself. */
export class TalentPto {
  static state = WAIT;
  /** The automatic mode has met its aim and waits. */
  static isEought = false;
  /** The template of the talent that the last swap put on. */
  static changeTid?: number;
  /** The results that wait. */
  static retInfo: TalentDrawResult[] = [];
  static warTalentInfo?: WarTalentInfo;
  static tSetting?: TalentAutoSetting;

  private static readonly talents = new Map<number, TalentRecord>();
  private static readonly equipped = new Map<number, number[]>();
  private static readonly totals = new Map<number, Record<string, number>>();
  private static readonly attributeOrder = new Map<number, string[]>();
  private static ticks: Partial<Record<TalentTick, string[]>> = {};
  private static _isRepeat = false;
  private static speed = 1;
  /** The flow waits for one thing at a time: only the wait with this number still counts. */
  private static waitNumber = 0;

  @c2s() static rpc_server_talent_draw: Send<Calls, "rpc_server_talent_draw">;
  @c2s() static rpc_server_talent_swap: Send<Calls, "rpc_server_talent_swap">;
  @c2s() static rpc_server_talent_sell: Send<Calls, "rpc_server_talent_sell">;
  @c2s() static rpc_server_talent_uncondition_sell: Send<Calls, "rpc_server_talent_uncondition_sell">;
  @c2s() static rpc_server_talent_upscore: Send<Calls, "rpc_server_talent_upscore">;
  @c2s() static rpc_server_talent_setting: Send<Calls, "rpc_server_talent_setting">;

  /** The automatic mode is on. */
  static get isRepeat(): boolean {
    return this._isRepeat;
  }
  static set isRepeat(on: boolean) {
    this._isRepeat = on;
    emit(EventConfig.TALENT_AUTO_UPDATE);
  }

  static get quaSpeed(): number {
    return YuekaPto.isOpenForever ? 2 : 1;
  }
  static get talentMisc() {
    return TableManager.Instance.getTable(TableConfig.INFO_TALENT_MISC, 1)!;
  }
  static getTalentLevel(layer: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_TALENT_UPGRADE, layer);
  }
  static getTalentTable(tfTmpId: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_TALENT_INFOMATION, tfTmpId);
  }
  static getTalentSuitSkill(id: number) {
    return TableManager.Instance.getTable(TableConfig.INFO_TALENT_SUIT_SKILL, id);
  }
  static getTalentQua(score: number): QualityWeights | undefined {
    const name = QUALITY_TABLES[qualityTableOf(score)];
    return name && weightsAt(TableManager.Instance.getWholeTable<QualityWeights>(name), score);
  }

  static getTalentInfo(tid = 0): TalentRecord | undefined {
    return this.talents.get(tid);
  }
  static getEquipTalents(fightType: number): number[] {
    return this.equipped.get(fightType) ?? [];
  }
  /** The lowest quality of a class's talents; 0 while a slot is empty. */
  static getBuffNum(fightType: number): number {
    return Math.min(...[0, 1, 2].map((slot) => this.getTalentInfo(this.getEquipTalents(fightType)[slot])?.qua ?? 0));
  }
  static getLv(fightType: number): number {
    return this.getEquipTalents(fightType).reduce((sum, tid) => sum + (this.getTalentInfo(tid)?.lv ?? 0), 0);
  }
  static getTalentProp(fightType: number): Record<string, number> {
    return this.totals.get(fightType) ?? {};
  }
  static getAutoProp(fightType: number): string[] {
    return this.attributeOrder.get(fightType) ?? [];
  }
  static getTick(key: TalentTick): string[] {
    const ticks = this.ticks[key];
    return Array.isArray(ticks) ? ticks : [];
  }
  /** The first waiting result that offers a talent. */
  static getDrawTalentId(): TalentDrawResult | undefined {
    return this.retInfo.find(({ openId }) => openId);
  }
  static getDrawTalent(): TalentRecord | undefined {
    return this.getTalentInfo(this.getDrawTalentId()?.openId);
  }

  /** Shows whether this item, or any, lets the player go on. */
  static setBoxCnt(itemId?: number): void {
    if (Tools.openLock(UnLockConfig.TALENT)) return;
    const { upScoreCost, actTalentCost, maxScore } = this.talentMisc;
    if ((!itemId || itemId === upScoreCost.itemId) && this.warTalentInfo)
      setDot(RedDotConfig.TALENT_LEVEL, ItemPto.getItemCounts(upScoreCost.itemId) > 0 && this.warTalentInfo.score < maxScore);
    if (!itemId || itemId === actTalentCost) setDot(RedDotConfig.TALENT_GET, ItemPto.getItemCounts(actTalentCost) > 0);
  }

  static sendTalentSetting(setting: TalentAutoSetting): void {
    this.rpc_server_talent_setting(setting);
  }

  /** Starts a comprehend; false when the flow is busy or the stones are short. */
  static talentClick(auto = false): boolean {
    if (this.state !== WAIT) return false;
    const stone = this.talentMisc.actTalentCost;
    const wanted = (auto && this.getTick("dz")[0] && this.tSetting?.amount) || 1;
    const count = Math.min(wanted, ItemPto.getItemCounts(stone) || wanted);
    const enough = ItemPto.checkItemEnough(stone, count, !GameConst.IS_IN_BATTLE && !GameConst.IS_HOT_UPATE && !GameConst.IS_SYS_GUIDING);
    this.speed = auto && this.getTick("js")[0] ? this.quaSpeed : 1;
    if (!enough) return false;
    this.isEought = false;
    this.state = CLICK;
    this.rpc_server_talent_draw(count);
    this.playClickAction();
    return true;
  }

  static playClickAction(waited = 0): void {
    const step = STEP / this.speed;
    emit(EventConfig.TALENT_ACT_UPDATE, "tx_ui_tf_chou", 1, EffectType.ACTION, null, this.speed);
    this.wait(step, () => {
      if (this.state === QUALITY) this.playEnd();
      else if (this.state !== CLICK) return;
      else if (waited + step < PATIENCE || lineIsDown()) this.playClickAction(waited + step);
      else this.giveUp();
    });
  }

  static playEnd(): void {
    this.waitNumber++;
    this.state = END;
    const qualifies = !this._isRepeat || this.isTalentTrue();
    if (!qualifies) this.wait(BEFORE_SALE, () => this._isRepeat && this.sellTalent(this.retInfo.map(({ index }) => index)));
    else if (this._isRepeat) {
      this.isEought = true;
      setDot(RedDotConfig.TALENT_RED, true);
      emit(EventConfig.TALENT_AUTO_UPDATE);
      TipsManager.Instance.showTips("满足条件，自动领悟已暂停");
    } else if (!this.getDrawTalentId()) this.state = WAIT;
    if (qualifies && ViewManager.Instance.checkIsInTalent()) emit(EventConfig.TALENT_VS_UPDATE);
    emit(EventConfig.TALENT_ITEM_SHOW);
  }

  static changeTalent({ index, openId }: TalentDrawResult): void {
    this.changeTid = this.getTalentInfo(openId)?.tfTmpId;
    this.awaitResults(CHANGE);
    this.rpc_server_talent_swap(index);
  }

  static sellTalent(indexes: number[]): void {
    this.awaitResults(SELL);
    this.rpc_server_talent_sell(indexes);
  }

  /** Does the result meet the conditions of the automatic mode? */
  static autoTrue({ openId, fmtForce, swapForce }: TalentDrawResult): boolean {
    if (!openId) return false;
    if (!this.tSetting || !getInt64(fmtForce)) return true;
    const talent = this.getTalentInfo(openId);
    const row = talent && this.getTalentTable(talent.tfTmpId);
    if (!talent || !row || talent.qua < this.tSetting.qua) return false;
    const worn = this.getEquipTalents(row.fightType)[row.index - 1] === openId;
    if (this.getTick("zl")[0] && !worn && getInt64(swapForce) <= getInt64(fmtForce)) return false;
    const place = row.fightType - 1;
    const wanted = this.getTick("tapIdx")
      .slice(2 * place, 2 * place + 2)
      .filter(Boolean);
    return !this.getTick("type")[place] || !wanted.length || talent.props.some(({ id }) => wanted.includes(id));
  }

  static isTalentTrue(): boolean {
    return this.retInfo.some((result) => this.autoTrue(result));
  }

  /** Goes on from what the server has told after a cut line. */
  static gameReconnect(): void {
    const { state, _isRepeat: auto } = this;
    if (state !== WAIT && state !== CLICK && state !== QUALITY) return;
    if (state === QUALITY || this.retInfo.length) {
      if (state === CLICK) this.state = QUALITY;
      if (!auto) return;
      this._autoSell();
      return this.playEnd();
    }
    this.state = WAIT;
    if (auto) this.nextRound();
    else if (state === CLICK) {
      emit(EventConfig.TALENT_ITEM_SHOW);
      if (ViewManager.Instance.checkIsInTalent()) emit(EventConfig.TALENT_VS_UPDATE);
    }
  }

  @s2c<Calls>()
  static rpc_client_talent_list(talents: TalentRecord[]): void {
    for (const talent of talents) this.talents.set(talent.tid, talent);
  }

  @s2c<Calls>()
  static rpc_client_talent_add(talent: TalentRecord): void {
    this.talents.set(talent.tid, talent);
  }

  @s2c<Calls>()
  static rpc_client_talent_del(tid: number): void {
    this.talents.delete(tid);
  }

  @s2c<Calls>()
  static rpc_client_talent_formation(formations: TalentFormation[]): void {
    for (const { fightType, tids } of formations) this.equipped.set(fightType, tids);
    emit(EventConfig.TALENT_UPDATE, this.changeTid);
  }

  @s2c<Calls>()
  static rpc_client_talent_prop(fightType: number, totals: string): void {
    this.totals.set(fightType, parseNumbers(totals));
    emit(EventConfig.TALENT_PROP_UPDATE, fightType);
  }

  @s2c<Calls>()
  static rpc_client_talent_info(info: WarTalentInfo): void {
    const former = this.warTalentInfo;
    this.warTalentInfo = info;
    if (!former) this.orderAttributes();
    if (former && info.grade > former.grade) {
      for (const name of ["tx_ui_tf_shengji_1", "tx_ui_tf_shengji_2"]) emit(EventConfig.TALENT_ACT_UPDATE, name, 1, EffectType.ACTION);
      AudioManager.ins.playSound(AudioConfig.TF);
    }
    if (former && info.score > former.score) emit(EventConfig.TALENT_UP_ACT);
    this.setBoxCnt();
    emit(EventConfig.TALENT_LEVEL_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_talent_setting_info(setting: TalentAutoSetting): void {
    if (!this.tSetting) {
      EventManager.Instance.on(EventConfig.GAME_RECONNECT, this.gameReconnect, this);
      EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.setBoxCnt, this);
    }
    this.tSetting = { ...setting, qua: setting.qua || GeneralQuality.GREEN };
    this.ticks = parseObject(setting.extra) ?? {};
    emit(EventConfig.TALENT_SETTING_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_talent_draw_info(results: TalentDrawResult[]): void {
    this.retInfo = results;
    if (this.state === CLICK && results.length) {
      this.state = QUALITY;
      if (this._isRepeat) this._autoSell();
    } else if (this.state === SELL) this.afterSale();
    else if (this.state === CHANGE) this.afterSwap();
    // Nothing is left that the player could decide on.
    else if (this.state === END && !results.length) this.giveUp();
    // An answer that had been given up.
    else if (this.state === WAIT) emit(EventConfig.TALENT_ITEM_SHOW, "late");
    emit(EventConfig.TALENT_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_talent_draw(count: number, result: number): void {
    if (result === 1) emit(EventConfig.TALENT_DRAW_SUCCESS_MISSION, count);
    else this.giveUp();
  }

  @s2c<Calls>()
  static rpc_client_talent_setting(result: number): void {
    if (!result) return;
    this._isRepeat = true;
    this.talentClick(true);
    emit(EventConfig.TALENT_SETTING_UPDATE);
  }

  /** What a swap, a sale and the jade bring about comes in messages of its own. */
  @s2c<Calls>()
  static rpc_client_talent_swap(): void {}

  @s2c<Calls>()
  static rpc_client_talent_sell(_indexes: number[], result: number): void {
    // Results that nobody will look at must not hold up the automatic mode for ever.
    if (result !== 1 && this._isRepeat && !this.isEought) this.giveUp();
  }

  @s2c<Calls>()
  static rpc_client_talent_upscore(): void {}

  private static orderAttributes(): void {
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_TALENT_PROPS) ?? {}).sort(
      ([, a], [, b]) => a.sort - b.sort,
    );
    for (const fightType of FIGHT_TYPES)
      this.attributeOrder.set(
        fightType,
        rows.filter(([, { useFightType }]) => useFightType.includes(fightType)).map(([id]) => id),
      );
  }

  private static wait(seconds: number, then: () => unknown): void {
    const own = ++this.waitNumber;
    GlobalSchedule.Instance.scheduleOnce(() => void (own === this.waitNumber && then()), seconds);
  }

  private static awaitResults(state: OpenTalentState): void {
    this.state = state;
    this.wait(PATIENCE, () => this.state === state && (lineIsDown() ? this.awaitResults(state) : this.giveUp()));
  }

  /** After a refusal or without an answer the player has the say again. */
  private static giveUp(): void {
    this.state = WAIT;
    this.isRepeat = false;
    emit(EventConfig.TALENT_SETTING_UPDATE);
    emit(EventConfig.TALENT_ITEM_SHOW);
  }

  private static nextRound(): void {
    if (!this.talentClick(true)) {
      this._isRepeat = false;
      emit(EventConfig.TALENT_SETTING_UPDATE);
    }
    emit(EventConfig.TALENT_AUTO_UPDATE);
  }

  /** Sells what fails at once, provided that something qualifies. */
  private static _autoSell(): void {
    const failing = this.retInfo.filter((result) => !this.autoTrue(result));
    if (failing.length === this.retInfo.length) return;
    this.retInfo = this.retInfo.filter((result) => !failing.includes(result));
    this.rpc_server_talent_uncondition_sell(failing.map(({ index }) => index));
  }

  private static afterSale(): void {
    this.state = WAIT;
    if (!this.retInfo.length) {
      emit(EventConfig.TALENT_SELL_ACT);
      if (this._isRepeat) this.wait(BEFORE_NEXT, () => this._isRepeat && this.nextRound());
      else emit(EventConfig.TALENT_CLICK);
    }
    emit(EventConfig.TALENT_ITEM_SHOW, "sell");
  }

  private static afterSwap(): void {
    this.state = WAIT;
    emit(EventConfig.TALENT_CHANGE);
    if (this.retInfo.length) return;
    if (this._isRepeat) this.nextRound();
    else emit(EventConfig.TALENT_CLICK, true);
  }
}

provideFacts({ talentLayer: () => TalentPto.warTalentInfo?.grade ?? 0 });

provideMissions({
  trackers: {
    TalentDrawTotalTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.totalDrawCnt ?? 0),
    TalentTotalGradeTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.grade ?? 0),
    TalentDrawTemplate: counts(EventConfig.TALENT_DRAW_SUCCESS_MISSION, carried),
  },
});
