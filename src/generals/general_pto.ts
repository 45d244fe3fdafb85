import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { MissedRewards } from "#core/data/missed_rewards";
import { ViewConfig } from "#core/catalogues/view_config";
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GeneralQuality } from "#core/data/tool_const";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager, setDot } from "#core/red_dots/red_dot_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { ViewManager } from "#core/views/view_manager";
import { MagicalPto, weaponsOfQuality } from "#growth/weapons/magical_pto";
import { ItemPto } from "#items/item_pto";
import { asDot, provideMarks } from "#login/game/user_cmd_pto";
import { GUIDE_EXTRA_ENUM, SPECIAL_GUIDE_ID } from "#missions/guides/guide_config";
import { GuideSpecialManager } from "#missions/guides/guide_special_manager";
import type { MissionObj } from "#missions/mission_obj";
import { provideMissions } from "#missions/room_missions";
import { counts, follows } from "#missions/trackers/kinds";
import { coverUntilPassed } from "#net/await_answer";
import { c2s, s2c } from "#net/decorators";
import type { Send } from "#net/schema_dsl";
import { OpenQuestions } from "./open_questions";
import {
  type generalCalls,
  type GeneralLookRecord,
  type GeneralPropertyRecord,
  type GeneralRecord,
  type GeneralUserInfo,
  lookKey,
} from "./schema";
import { skillLevels, starCost } from "./stars/star_rules";
import type { GeneralRow, SkillArguments } from "./tables/generals";

type Calls = typeof generalCalls;

/** A general's attributes, with the power that came with them. */
export type GeneralProperty = GeneralPropertyRecord & { force: Int64Pair };

export interface GeneralSkillInfo {
  buffArgs: SkillArguments;
  /** The star that unlocks a passive; -1 for the active skill. */
  lockNum: number;
}

const tables = (): TableManager => TableManager.Instance;

/** A general of whom no table tells can't be shown or fight. */
const isKnown = ({ gTmpId }: GeneralRecord): boolean => !!GeneralPto.getGenTable(gTmpId);

/** The player's generals and the line-up of four, one for each class. */
export class GeneralPto {
  /** In the order of their arrival; absent until the server has said. */
  static generalInfos?: GeneralRecord[];
  /** By class minus 1; empty until the server has said. A slot without a general has no `gid`. */
  static teamGenerals: GeneralLookRecord[] = [];
  /** The class that the line-up screen and the horse screen show. */
  static tapFightType: number | null = null;
  static userInfo: GeneralUserInfo | null = null;
  static resetInfo: number | null = null;

  private static readonly byId = new Map<string, GeneralRecord>();
  private static readonly byTmpId = new Map<number, GeneralRecord>();
  private static readonly skills = new Map<string, GeneralSkillInfo>();
  private static readonly properties = new OpenQuestions<[GeneralProperty]>();
  private static readonly looks = new OpenQuestions<[Int64Pair, GeneralPropertyRecord]>();
  /** Whose next star has been asked for; the server answers in this order, without a name. */
  private static readonly starUps: string[] = [];

  @c2s("question") static rpc_server_general_property: Send<Calls, "rpc_server_general_property">;
  @c2s("question") static rpc_server_general_property_custom: Send<Calls, "rpc_server_general_property_custom">;
  @c2s() static rpc_server_general_up_star: Send<Calls, "rpc_server_general_up_star">;
  @c2s() static rpc_server_general_set: Send<Calls, "rpc_server_general_set">;
  @c2s() static rpc_server_general_change_fragment: Send<Calls, "rpc_server_general_change_fragment">;
  @c2s() static rpc_server_general_reset: Send<Calls, "rpc_server_general_reset">;
  @c2s() static rpc_server_general_convert: Send<Calls, "rpc_server_general_convert">;
  @c2s() static rpc_server_general_all_up_star: Send<Calls, "rpc_server_general_all_up_star">;

  static getGeneralInfoById(gid: string): GeneralRecord | null {
    return this.byId.get(gid) ?? null;
  }
  static getGeneralInfoByTmpId(gTmpId: number | string): GeneralRecord | null {
    return this.byTmpId.get(Number(gTmpId)) ?? null;
  }
  /** The key is the template's id followed by the skill's: "201001jn201001". */
  static getSkillInfo(key: string): GeneralSkillInfo | undefined {
    return this.skills.get(key);
  }

  static isInTeam(gid: string): boolean {
    return !!gid && this.teamGenerals.some((slot) => slot.gid === gid);
  }

  /** How many of the line-up belong to each camp, by camp minus 1. */
  static getBuffInfo(): number[] {
    const homes = this.teamGenerals.map(({ gid }) => this.templateOf(gid)?.home);
    return [1, 2, 3, 4].map((camp) => homes.filter((home) => home === camp).length);
  }

  /** Asks for the attributes of an owned general. */
  static getGenAttInfo(gid: string, callback: (property: GeneralProperty) => void): void {
    this.properties.ask(gid, callback);
    this.rpc_server_general_property(gid);
  }

  /** Asks how strong a general would be at a star and a level, for a screen that opens with the answer. */
  static lookGenInfo(
    gTmpId: number,
    star: number,
    grade: number,
    callback: (general: GeneralLookRecord, property: GeneralPropertyRecord) => void,
  ): void {
    this.looks.ask(lookKey(gTmpId, star, grade), (force, property) =>
      callback({ gid: "", gTmpId, name: "", star, grade, headSkinId: 0, force }, property),
    );
    this.rpc_server_general_property_custom(gTmpId, star, grade);
    coverUntilPassed();
  }

  /** The fragments for the general's next star; endless at the last one. */
  static getStarCost({ gTmpId, star }: { gTmpId: number; star: number }): number {
    return starCost(this.getGeneralStarTable(star), this.getGenTable(gTmpId)?.quality ?? 0);
  }

  /** The universal fragments that a general of this quality may use. */
  static getSuperFragments(quality: number): number {
    const { fragmentConvert, superFragmentId } = this.genMiscTable;
    return fragmentConvert.includes(quality) ? ItemPto.getItemCounts(superFragmentId) : 0;
  }

  /** Asks for the next star, if the fragments allow; `onSent` hears that the request is out. */
  static generalStarUp(gid: string, onSent?: () => void): void {
    const [general, row] = [this.getGeneralInfoById(gid), this.templateOf(gid)];
    if (!general || !row?.fragment) return;
    const send = (): void => {
      // On a slow line the player may have left, come back and asked again.
      if (!this.starUps.includes(gid)) {
        this.starUps.push(gid);
        this.rpc_server_general_up_star(gid);
      }
      onSent?.();
    };
    const cost = this.getStarCost(general);
    if (ItemPto.checkItemEnough(row.fragment, cost, false)) return send();
    const own = ItemPto.getItemCounts(row.fragment);
    const name = ItemPto.getTable(row.fragment)?.name ?? "";
    if (own + this.getSuperFragments(row.quality) < cost) TipsManager.Instance.showTips(`${name}不足,无法升星`);
    else SureTipView.openSureTip({ text: `是否使用${own ? `${own}个${name}和` : ""}${cost - own}个万能碎片进行升星？`, sureFun: send });
  }

  @s2c<Calls>()
  static rpc_client_general_list(all: GeneralRecord[]): void {
    const generals = all.filter(isKnown);
    for (const { gid, gTmpId } of generals) if (!this.byId.has(gid)) MissedRewards.add(gTmpId);
    // It comes with a new line, on which no answer is due.
    this.starUps.length = 0;
    this.byId.clear();
    this.byTmpId.clear();
    for (const general of generals) this.keep(general);
    if (!this.skills.size) {
      EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.itemUpdate, this);
      this.indexSkills();
    }
    this.generalInfos = generals;
    this.bagRedUpdate([]);
    EventManager.Instance.emit(EventConfig.GENERAL_LIST_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_general_add(generals: GeneralRecord[]): void {
    for (const general of generals.filter(isKnown)) {
      // Who joins while the state is told may be on its list already.
      if (!this.byId.has(general.gid)) (this.generalInfos ??= []).push(general);
      this.keep(general);
      this.updateChangeRed(general);
      EventManager.Instance.emit(EventConfig.GENERAL_ADD_MISSION, general.gTmpId);
    }
    EventManager.Instance.emit(EventConfig.GENERAL_ADD_ALL);
    this.bagRedUpdate([]);
  }

  @s2c<Calls>()
  static rpc_client_general_update(general: GeneralRecord): void {
    if (!isKnown(general)) return;
    this.keep(general);
    const at = this.generalInfos?.findIndex(({ gid }) => gid === general.gid) ?? -1;
    if (at >= 0) this.generalInfos![at] = general;
    this.setBagRed(general);
    EventManager.Instance.emit(EventConfig.GENERAL_STAR_UP, general);
  }

  @s2c<Calls>()
  static rpc_client_general_formation_info(generals: GeneralLookRecord[]): void {
    this.teamGenerals = generals;
    this.teamRedUpdate([]);
    for (const at of generals.keys()) this.endChangeRed(at + 1);
    EventManager.Instance.emit(EventConfig.GENERAL_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_general_single_formation_info(fightType: number, general: GeneralLookRecord): void {
    if (!this.teamGenerals[fightType - 1]) return;
    this.teamGenerals[fightType - 1] = general;
    this.setTeamRed(general);
    this.endChangeRed(fightType);
    EventManager.Instance.emit(EventConfig.GENERAL_UPDATE);
  }

  @s2c<Calls>()
  static rpc_client_general_up_star(result: number, oldInfo: number, newInfo: number): void {
    const gid = this.starUps.shift();
    if (result !== 1 || !gid) return;
    AudioManager.ins.playSound(AudioConfig.GENERAL_STAR);
    void ViewManager.Instance.showView(ViewConfig.STAR_UP_WIN, { gid, oldInfo, newInfo });
    EventManager.Instance.emit(EventConfig.GENERAL_STAR_END, gid, newInfo);
  }

  /** The first general of the best quality in the line-up is the occasion to explain converting and resetting. */
  @s2c<Calls>()
  static rpc_client_general_set(fightType: number, result: number): void {
    const isBest = this.getGenTable(this.teamGenerals[fightType - 1]?.gTmpId ?? 0)?.quality === GeneralQuality.RED;
    const guides = GuideSpecialManager.ins;
    if (result === 1 && isBest && guides.getExtraStatus(SPECIAL_GUIDE_ID.GENERAL_RESET) === GUIDE_EXTRA_ENUM.NONE)
      guides.setExtraStatus(SPECIAL_GUIDE_ID.GENERAL_RESET, GUIDE_EXTRA_ENUM.ACTION_COMPLETE);
  }

  @s2c<Calls>()
  static rpc_client_general_property(gid: string, force: Int64Pair, property: GeneralPropertyRecord): void {
    this.properties.answer(gid, { ...property, force });
  }

  @s2c<Calls>()
  static rpc_client_general_property_custom(key: string, force: Int64Pair, property: GeneralPropertyRecord): void {
    this.looks.answer(key, force, property);
  }

  @s2c<Calls>()
  static rpc_client_general_user_info(info: GeneralUserInfo): void {
    this.userInfo = info;
  }

  @s2c<Calls>()
  static rpc_client_general_reset_info(resets: number): void {
    this.resetInfo = resets;
  }

  @s2c<Calls>()
  static rpc_client_general_convert(result: number): void {
    if (result === 1) TipsManager.Instance.showTips("转换成功！");
  }

  @s2c<Calls>()
  static rpc_client_general_all_up_star(result: number): void {
    if (result === 1) EventManager.Instance.emit(EventConfig.GENERAL_ALL_STAR_ACT);
  }

  @s2c<Calls>()
  static rpc_client_general_extra_gain(): void {
    EventManager.Instance.emit(EventConfig.BOX_ITEM_UPDATE);
  }

  /** What an exchange and a reset have changed comes as updates of items and generals. */
  @s2c<Calls>()
  static rpc_client_general_change_fragment(): void {}
  @s2c<Calls>()
  static rpc_client_general_reset(): void {}

  private static keep(general: GeneralRecord): void {
    this.byId.set(general.gid, general);
    this.byTmpId.set(general.gTmpId, general);
  }

  private static indexSkills(): void {
    const stars = Object.values(tables().getWholeTable(TableConfig.INFO_GENERAL_STAR) ?? {}).map(skillLevels);
    for (const [id, row] of Object.entries(tables().getWholeTable(TableConfig.INFO_GENERALS) ?? {})) {
      const args = [row.skillArgs, row.buffArgs1, row.buffArgs2, row.buffArgs3];
      for (const [type, skill] of [row.skill, row.buff1, row.buff2, row.buff3].entries()) {
        if (skill)
          this.skills.set(id + skill, { buffArgs: args[type]!, lockNum: type ? stars.findIndex((levels) => levels[type]! > 0) : -1 });
      }
    }
  }

  static getGeneralBagKey(home: number, gid: string): string {
    return `${RedDotConfig.GENERAL_BAG_HOME}|${home}|${gid}`;
  }
  static getGeneralStarKey(fightType: number): string {
    return `${RedDotConfig.GENERAL_TEAM}|${fightType}|star`;
  }
  static getGeneralStyleKey(fightType: number): string {
    return `${RedDotConfig.GENERAL_TEAM}|${fightType}|style`;
  }
  static getGeneralChangeKey(fightType: number): string {
    return `${RedDotConfig.GENERAL_TEAM}|${fightType}|change`;
  }

  /** Shows which generals these items can raise; no items means all generals. */
  static itemUpdate(itemIds: readonly number[]): void {
    this.bagRedUpdate(itemIds);
    this.teamRedUpdate(itemIds);
  }
  static bagRedUpdate(itemIds: readonly number[]): void {
    for (const general of this.byId.values()) if (this.needs(general.gid, itemIds)) this.setBagRed(general);
  }
  static teamRedUpdate(itemIds: readonly number[]): void {
    for (const slot of this.teamGenerals) if (slot && this.needs(slot.gid, itemIds)) this.setTeamRed(slot);
  }

  /**
   * Shows whether the last one to join is better than the one in the line-up, until he stands there or the player has looked
   * for whom to switch.
   */
  static updateChangeRed({ gTmpId }: GeneralRecord): void {
    const fightType = this.getGenTable(gTmpId)?.fightType;
    if (fightType) showDot(this.getGeneralChangeKey(fightType), this.isBetter(gTmpId, fightType));
  }

  /** Once the line-up has changed. */
  private static endChangeRed(fightType: number): void {
    const isBest = ![...this.byId.values()].some(({ gTmpId }) => this.isBetter(gTmpId, fightType));
    if (isBest) showDot(this.getGeneralChangeKey(fightType), false);
  }

  /** Is he of this class, and of higher quality than the one in the line-up? */
  private static isBetter(gTmpId: number, fightType: number): boolean {
    const row = this.getGenTable(gTmpId);
    const slot = this.teamGenerals[fightType - 1];
    const inTeam = (slot?.gid && this.getGenTable(slot.gTmpId)?.quality) || 0;
    return row?.fightType === fightType && row.quality > inTeam;
  }

  private static needs(gid: string, itemIds: readonly number[]): boolean {
    return !itemIds.length || itemIds.includes(this.templateOf(gid)?.fragment ?? 0);
  }

  private static setBagRed(general: GeneralRecord): void {
    const row = this.getGenTable(general.gTmpId);
    if (row) showDot(this.getGeneralBagKey(row.home, general.gid), this.canRise(general));
  }

  private static setTeamRed({ gid, star }: GeneralLookRecord): void {
    const [general, row] = [this.getGeneralInfoById(gid), this.templateOf(gid)];
    if (general && row) showDot(this.getGeneralStarKey(row.fightType), star < this.genMiscTable.maxStar && this.canRise(general));
  }

  /** With its own fragments alone. */
  private static canRise(general: GeneralRecord): boolean {
    return ItemPto.getItemCounts(this.getGenTable(general.gTmpId)?.fragment ?? 0) >= this.getStarCost(general);
  }

  /** The row of an owned general. */
  static templateOf(gid: string): GeneralRow | undefined {
    const general = this.byId.get(gid);
    return general && this.getGenTable(general.gTmpId);
  }
  static getGenTable(gTmpId: number | string) {
    return tables().getTable(TableConfig.INFO_GENERALS, gTmpId);
  }
  /** The pictures of a general. */
  static getGenResTable(gTmpId: number | string) {
    return tables().getTable(TableConfig.INFO_GENERALS_RES, gTmpId);
  }
  static get genMiscTable() {
    return tables().getTable(TableConfig.INFO_GENERAL_MISC, 1)!;
  }
  static getGeneralStarTable(star: number) {
    return tables().getTable(TableConfig.INFO_GENERAL_STAR, star);
  }
  static getSkillTable(id: string) {
    return tables().getTable(TableConfig.INFO_SKILL, id);
  }
  static getBuffDescTabel(key: string) {
    return tables().getTable(TableConfig.INFO_BUFF_DESC, key);
  }
  static getBuffAttTabel(id: number | string) {
    return tables().getTable(TableConfig.INFO_BUFF_ATT, id);
  }
  static getBuffAttByName(serverName: string) {
    return attributes().find((row) => row.serverName === serverName);
  }
  /** The attributes of a group. */
  static getBuffAttInfos(type: number) {
    return attributes().filter((row) => row.type === type);
  }
  static getGeneralHeadTabel(id: number) {
    return tables().getTable(TableConfig.INFO_GENERAL_HEAD, id);
  }
  static getTeamBuffTable(id: number) {
    return tables().getTable(TableConfig.INFO_GENERAL_TEAM_BUFF, id);
  }
}

const attributes = () => Object.values(tables().getWholeTable(TableConfig.INFO_BUFF_ATT) ?? {});

/** Some of these paths are made here; while generals are locked, none of them changes. */
function showDot(path: string, lit: boolean): void {
  if (Tools.openLock(UnLockConfig.WJ)) return;
  RedDotManager.Instance.insertNode(path);
  setDot(path, lit);
}

const generalsOfQuality = (mission: MissionObj): number =>
  GeneralPto.teamGenerals.filter(({ gTmpId }) => (GeneralPto.getGenTable(gTmpId)?.quality ?? -1) >= mission.getKey()).length;

provideMissions({
  trackers: {
    GeneralAddTemplate: counts(EventConfig.GENERAL_ADD_MISSION),
    GeneralInBattleTemplate: follows(EventConfig.GENERAL_UPDATE, generalsOfQuality),
    MagicalOrGeneralTemplate: follows(
      EventConfig.MAGICAL_GENERAL_UPDATE,
      (mission) => weaponsOfQuality(mission, MagicalPto.defSbs, MagicalPto.atkSbs) + generalsOfQuality(mission),
    ),
    GeneralLevelCntTemplate: follows(
      EventConfig.GENERAL_UPDATE,
      (mission) => GeneralPto.teamGenerals.filter(({ grade }) => grade >= (mission.getConfig().extraData?.level ?? 1)).length,
    ),
  },
});

provideMarks({
  [CommonTipsConfig.GENERAL_RECM]: { code: UnLockConfig.TJZR, show: asDot(RedDotConfig.GENERAL_BAG_RECM) },
  [CommonTipsConfig.GENERAL_CONVERT]: { code: UnLockConfig.WJ, show: asDot(RedDotConfig.GENERAL_CONVERT) },
});
