/*
 * Keeps the player's talents, the equipped slots, the waiting results and the settings of the
 * automatic mode, and handles all talent messages. Server messages first update this static state
 * and then emit events, from which the views redraw. Requests that belong to drawing pass through
 * the one `TalentFlow`, which reads and writes the state here. Records and results come in
 * separate messages, so both are reported to the flow. At the end the layer and the counts are
 * offered to other parts of the game.
 */
import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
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
import { setDot } from "#core/red_dots/red_dot_manager";
import { getInt64 } from "#core/text/number_text";
import { ItemPto } from "#items/item_pto";
import { provideMissions } from "#missions/room_missions";
import { carried, counts, follows } from "#missions/trackers/kinds";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { DrawState as OpenTalentState } from "../draw_flow";
import { TalentAutoSetting, TalentDrawResult, TalentFormation, TalentRecord, WarTalentInfo, talentCalls } from "./schema";
import { TalentFlow } from "./talent_flow";
import { FIGHT_TYPES } from "./talent_rules";
import { type QualityWeights, qualityTableOf, weightsAt } from "./talent_rules";

export { OpenTalentState };

type Calls = typeof talentCalls;

/** The tabs of the talent screen. */
export enum TalentPage {
  TALENT = 0,
  WAR = 1,
  DRAW = 2,
}

/** The classes that are filtered, two wanted attributes for each, more power only, several at once, faster. */
export type TalentTick = "type" | "tapIdx" | "zl" | "dz" | "js";

/**
 * `getTalentQua` indexes this list with what `qualityTableOf` returns, so the order must stay.
 */
const QUALITY_TABLES = [
  TableConfig.INFO_TALENT_QUALITY1,
  TableConfig.INFO_TALENT_QUALITY2,
  TableConfig.INFO_TALENT_QUALITY3,
  TableConfig.INFO_TALENT_QUALITY4,
];

const emit = (event: string, ...values: unknown[]): void => EventManager.Instance.emit(event, ...values);

/** The player's talents. `TalentFlow` leads through the comprehending of new ones, by hand or by itself. */
export class TalentPto {
  /**
   * `TalentFlow.move` looks at this after every step of the animation to see whether to end it.
   */
  static state: OpenTalentState = OpenTalentState.WAIT;
  /** The automatic mode has met its aim and waits. */
  static isEought = false;
  /** The template of the talent that the last swap put on. */
  static changeTid?: number;
  /** The results that wait. */
  static retInfo: TalentDrawResult[] = [];
  /**
   * Undefined until the first message, which is how `rpc_client_talent_info` tells the opening
   * state from a real rise.
   */
  static warTalentInfo?: WarTalentInfo;
  static tSetting?: TalentAutoSetting;

  /**
   * All known records by `tid`, equipped or on offer. Lists and additions only put records in; a
   * delete message takes them out.
   */
  private static readonly talents = new Map<number, TalentRecord>();
  /**
   * By class, the ids in the order of the slots, with 0 for an empty slot.
   */
  private static readonly equipped = new Map<number, number[]>();
  private static readonly totals = new Map<number, Record<string, number>>();
  private static readonly attributeOrder = new Map<number, string[]>();
  /**
   * The parsed `extra` of the settings. Read it through `getTick`, which covers missing keys.
   */
  private static ticks: Partial<Record<TalentTick, string[]>> = {};
  /** The settings that were sent, until the server tells them again: its yes may come first. */
  private static asked?: TalentAutoSetting;
  private static _isRepeat = false;
  /**
   * Created while the class is still setting up its statics, so it stands below the fields that
   * hold the state.
   */
  private static readonly flow = new TalentFlow(TalentPto);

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
    // The setter announces the change; code that writes `_isRepeat` directly must emit an event
    // itself.
    this._isRepeat = on;
    emit(EventConfig.TALENT_AUTO_UPDATE);
  }

  static get quaSpeed(): number {
    // The permanent card doubles the speed, but the flow applies it only in the automatic mode
    // with its tick set.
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
    // A potential outside the tables finds no name, and callers get undefined instead of weights.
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
    // Qualities 7, 5 and 6 give 5. A slot without an id or with an unknown record counts as 0 and
    // so pulls the whole result to 0.
    return Math.min(...[0, 1, 2].map((slot) => this.getTalentInfo(this.getEquipTalents(fightType)[slot])?.qua ?? 0));
  }
  static getLv(fightType: number): number {
    // The sum of the levels, to which empty slots add nothing; the suit skill grows with it.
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
    // The value comes from JSON, so anything but a list is treated as no tick at all, and callers
    // may take `[0]` or a slice without checks.
    return Array.isArray(ticks) ? ticks : [];
  }
  /** The first waiting result that offers a talent. */
  static getDrawTalentId(): TalentDrawResult | undefined {
    // Results with `openId` 0 hold no talent and are passed over.
    return this.retInfo.find(({ openId }) => openId);
  }
  static getDrawTalent(): TalentRecord | undefined {
    return this.getTalentInfo(this.getDrawTalentId()?.openId);
  }

  /** Shows whether this item, or any, lets the player go on. */
  static setBoxCnt(itemId?: number): void {
    if (Tools.openLock(UnLockConfig.TALENT)) return;
    const { upScoreCost, actTalentCost, maxScore } = this.talentMisc;
    // Without an item id both dots are set. This one also needs the player's info, and stays off
    // at the maximum, when jade has no use.
    if ((!itemId || itemId === upScoreCost.itemId) && this.warTalentInfo)
      setDot(RedDotConfig.TALENT_LEVEL, ItemPto.getItemCounts(upScoreCost.itemId) > 0 && this.warTalentInfo.score < maxScore);
    if (!itemId || itemId === actTalentCost) setDot(RedDotConfig.TALENT_GET, ItemPto.getItemCounts(actTalentCost) > 0);
  }

  static sendTalentSetting(setting: TalentAutoSetting): void {
    // Remembered before sending, so that `rpc_client_talent_setting` can apply it if the yes
    // arrives first.
    this.asked = setting;
    this.rpc_server_talent_setting(setting);
  }

  /** Starts a comprehend; nothing while another one runs, false when the stones are short. */
  static talentClick(auto = false): boolean | undefined {
    return this.flow.begin(auto);
  }
  static playClickAction(): void {
    this.flow.move();
  }
  static playEnd(): void {
    this.flow.conclude();
  }
  static gameReconnect(): void {
    this.flow.gameReconnect();
  }

  /** Puts a result on; what it replaces becomes the result. */
  static changeTalent({ index, openId }: TalentDrawResult): void {
    // Looked up now, while the result still names the talent being put on;
    // `rpc_client_talent_formation` passes it on with its event.
    this.changeTid = this.getTalentInfo(openId)?.tfTmpId;
    // The flow changes its state before the request goes out, so the messages that answer it meet
    // the right state. `sellTalent` keeps the same order.
    this.flow.decide(OpenTalentState.CHANGE);
    this.rpc_server_talent_swap(index);
  }

  static sellTalent(indexes: number[]): void {
    this.flow.decide(OpenTalentState.SELL);
    this.rpc_server_talent_sell(indexes);
  }

  /** Does the result meet the conditions of the automatic mode? */
  static autoTrue({ openId, fmtForce, swapForce }: TalentDrawResult): boolean {
    if (!openId) return false;
    // Without settings there is nothing to fail, and a power of 0 lets the result through before
    // quality and attributes are looked at.
    if (!this.tSetting || !getInt64(fmtForce)) return true;
    const talent = this.getTalentInfo(openId);
    const row = talent && this.getTalentTable(talent.tfTmpId);
    // A talent whose record or table row is unknown cannot be judged and does not stop the
    // automatic mode.
    if (!talent || !row || talent.qua < this.tSetting.qua) return false;
    // Slots count from 1 in the table and from 0 in the list.
    const worn = this.getEquipTalents(row.fightType)[row.index - 1] === openId;
    // With this tick equal power is not enough: 500 against 500 fails and 501 passes. A talent
    // already in its slot is not compared.
    if (this.getTick("zl")[0] && !worn && getInt64(swapForce) <= getInt64(fmtForce)) return false;
    const place = row.fightType - 1;
    // All classes share one flat list with two places each, so class 3 reads places 4 and 5. Empty
    // choices are dropped.
    const wanted = this.getTick("tapIdx")
      .slice(2 * place, 2 * place + 2)
      .filter(Boolean);
    // A class that is not ticked, or has no wanted attribute, accepts any. Otherwise one of the
    // two wanted is enough.
    return !this.getTick("type")[place] || !wanted.length || talent.props.some(({ id }) => wanted.includes(id));
  }

  static isTalentTrue(): boolean {
    // In a batch a single fitting result is enough.
    return this.retInfo.some((result) => this.autoTrue(result));
  }

  @s2c<Calls>()
  static rpc_client_talent_list(talents: TalentRecord[]): void {
    for (const talent of talents) this.talents.set(talent.tid, talent);
    // Results may have arrived before their records; this lets the flow check again whether it can
    // go on.
    this.flow.onRecord();
  }

  @s2c<Calls>()
  static rpc_client_talent_add(talent: TalentRecord): void {
    this.talents.set(talent.tid, talent);
    this.flow.onRecord();
  }

  @s2c<Calls>()
  static rpc_client_talent_del(tid: number): void {
    this.talents.delete(tid);
  }

  @s2c<Calls>()
  static rpc_client_talent_formation(formations: TalentFormation[]): void {
    // Replaces only the classes that the message names; the others keep their slots.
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
    // Stored before any event goes out, since the listeners read the new values from here.
    this.warTalentInfo = info;
    // The order depends on the table alone, so it is worked out once, with the first message.
    if (!former) this.orderAttributes();
    // A rise from layer 3 to 4 plays both effects and the sound. The first message has nothing to
    // compare with and stays silent, so logging in does not look like a rise.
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
    // The first settings hook up the listeners. Doing so with each message would risk handling
    // reconnects and item changes several times.
    if (!this.tSetting) {
      EventManager.Instance.on(EventConfig.GAME_RECONNECT, this.gameReconnect, this);
      EventManager.Instance.on(EventConfig.PLAYED_ELSEWHERE, this.flow.stop, this.flow);
      EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.setBoxCnt, this);
    }
    this.asked = undefined;
    // A quality of 0 means that none was chosen yet, and green becomes the least.
    this.tSetting = { ...setting, qua: setting.qua || GeneralQuality.GREEN };
    // Text that yields no object leaves the ticks empty, so every filter is off.
    this.ticks = parseObject(setting.extra) ?? {};
    emit(EventConfig.TALENT_SETTING_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_talent_draw_info(results: TalentDrawResult[]): void {
    // Set before the flow is told, because the flow reads its results from this field.
    this.retInfo = results;
    this.flow.onResults();
    emit(EventConfig.TALENT_INFO_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_talent_draw(count: number, result: number): void {
    // Only a success counts for the missions; a refusal ends the round, as no results will follow.
    if (result === 1) emit(EventConfig.TALENT_DRAW_SUCCESS_MISSION, count);
    else this.flow.giveUp();
  }

  @s2c<Calls>()
  static rpc_client_talent_setting(result: number): void {
    // A refusal leaves the automatic mode as it was.
    if (!result) return;
    // Runs the same handler as the server's own message, so the first automatic round already uses
    // the new amount and ticks. If that message came earlier, `asked` is empty and this is
    // skipped.
    if (this.asked) this.rpc_client_talent_setting_info(this.asked);
    // Written past the setter; the event at the end of the method tells the views.
    this._isRepeat = true;
    this.talentClick(true);
    emit(EventConfig.TALENT_SETTING_UPDATE);
  }

  /** What a swap, a sale and the jade bring about comes in messages of its own. */
  @s2c<Calls>()
  static rpc_client_talent_swap(): void {}

  /**
   * A successful sale needs nothing here. A failed one ends the round only while the automatic
   * mode runs and is not paused on a fitting result.
   */
  @s2c<Calls>()
  static rpc_client_talent_sell(_indexes: number[], result: number): void {
    // Results that nobody will look at must not hold up the automatic mode for ever.
    if (result !== 1 && this._isRepeat && !this.isEought) this.flow.giveUp();
  }

  @s2c<Calls>()
  static rpc_client_talent_upscore(): void {}

  private static orderAttributes(): void {
    // Sorted by the `sort` column, because the rows themselves lie by id and would show the
    // attributes in another order.
    const rows = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_TALENT_PROPS) ?? {}).sort(
      ([, a], [, b]) => a.sort - b.sort,
    );
    // Each class gets only the attributes whose row names it, still in that order.
    for (const fightType of FIGHT_TYPES)
      this.attributeOrder.set(
        fightType,
        rows.filter(([, { useFightType }]) => useFightType.includes(fightType)).map(([id]) => id),
      );
  }
}

// Read anew at each call, and 0 before the player's info has arrived.
provideFacts({ talentLayer: () => TalentPto.warTalentInfo?.grade ?? 0 });

// The first two follow totals that the server keeps and are read again with each info. The third
// adds up successful draws from the event, whose value is the number drawn, so a batch of 5 is
// sent as one event with 5.
provideMissions({
  trackers: {
    TalentDrawTotalTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.totalDrawCnt ?? 0),
    TalentTotalGradeTemplate: follows(EventConfig.TALENT_LEVEL_UPDATE, () => TalentPto.warTalentInfo?.grade ?? 0),
    TalentDrawTemplate: counts(EventConfig.TALENT_DRAW_SUCCESS_MISSION, carried),
  },
});
