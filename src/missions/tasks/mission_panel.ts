/*
 * Keeps one chosen task on the main screen, with its progress, its first reward and an effect for
 * rewards of high quality. `updateData` makes the choice and redraws everything; the event
 * handlers decide whether a new choice is due or the progress text is enough. Taps claim the task
 * when it is ready, and otherwise start its guide or show the reward. The remembered task links
 * these paths, as each handler compares the event with it.
 */
import { playClick } from "#core/audio/click_sound";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { Tools } from "#core/data/tools";
import { UrlConfig } from "#core/catalogues/url_config";
import { Button, ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { ItemPto } from "#items/item_pto";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { GuideManager } from "../guides/guide_manager";
import { Mission_Type } from "../mission_const";
import type { MissionObj } from "../mission_obj";
import { MissionPto } from "../mission_pto";
import { MissionUtils } from "../mission_utils";

/** From this quality on the reward shines. */
const SHINING = 5;
/**
 * Types without an entry show an empty label.
 */
const TYPE_NAMES: Record<number, string> = {
  [Mission_Type.MAIN_TASK]: "主线",
  [Mission_Type.DAILY_TASK]: "日常",
  [Mission_Type.WEEK_TASK]: "周常",
};

/** The main screen's strip with the current task: a touch claims it, or shows the way. */
@component("MissionPanel")
export class MissionPanel extends BaseComponent {
  @BindView(RichText) lblProgress!: RichText;
  @BindView(Label) lblType!: Label;
  @BindView(Button) missionBg!: Button;
  /** Shines while the task can be claimed. */
  @BindView() efft1!: Node;
  @BindView(SpriteExtends) quaImg!: SpriteExtends;
  @BindView(SpriteExtends) itemIcon!: SpriteExtends;
  @BindView(Label) lblCounts!: Label;
  @BindView() actPlay!: Node;
  @BindView(Button) btnWitem!: Button;

  /** Shown last; stays when the strip hides. */
  private mission?: MissionObj;
  /**
   * The quality for which the effect was last set; 0 stands for no reward row and has no effect.
   */
  private quality = 0;

  override onLoad(): void {
    this.missionBg.node.on(ButtonEvent.CLICK, this.onLabel, this);
    // Registered once for the whole life of the strip, not at each enabling: `updateData` switches
    // off its own node when there is no task, and `onUpdate` must still hear of the records that
    // bring it back.
    const events = EventManager.Instance;
    events.on(EventConfig.MISSION_UPDATE_PROGRESS, this.updateProgress, this);
    events.on(EventConfig.MISSION_ACHIEVE, this.onAchieve, this);
    events.on(EventConfig.MISSION_COMPLETE, this.onComplete, this);
    events.on(EventConfig.MISSION_UPDATE, this.onUpdate, this);
    events.on(EventConfig.UPDATE_GUIDE_MISSION, this.guideByItself, this);
    this.updateData();
  }
  override onDestroy(): void {
    EventManager.Instance.removeAll(this);
  }

  /** Chooses the task anew and shows it. */
  updateData(): void {
    const mission = MissionPto.getMainPanelTask();
    this.node.active = !!mission;
    if (!mission) return;
    // Set before `updateProgress` and `guideByItself` are called below, since both work on the
    // remembered task.
    this.mission = mission;
    this.lblType.text = TYPE_NAMES[mission.type] ?? "";
    // Just the first reward has room on the strip. If there is none, or its item has no table row,
    // the item button hides and the quality falls to 0, which also removes an old effect.
    const [reward] = mission.getReward();
    const row = reward && ItemPto.getTable(reward.key);
    this.btnWitem.node.active = !!row;
    if (row) {
      this.lblCounts.node.active = reward.value > 0;
      this.lblCounts.text = Tools.getNumberSimplify(reward.value);
      this.itemIcon.loadSpriteFrame(UrlConfig.getItemIcon(row.icon));
      this.quaImg.loadSpriteFrame(Tools.getTaskItemQuaBg(row.quality), UrlConfig.ARRAY_ATLAS);
    }
    this.shine(row?.quality ?? 0);
    this.updateProgress(mission.id);
    this.guideByItself();
  }

  private shine(quality: number): void {
    // The same quality leaves the running effect alone, so redrawing the strip doesn't start it
    // over.
    if (quality === this.quality) return;
    this.quality = quality;
    EffectManager.Instance.checkAndDelete(this.actPlay);
    // Quality 4 gets no effect, 7 plays `tx_ui_kuang_07`, and 12 is held at 10 and plays
    // `tx_ui_kuang_10`.
    if (quality >= SHINING)
      EffectManager.Instance.showEft(
        `tx_ui_kuang_${`${Math.min(quality, 10)}`.padStart(2, "0")}`,
        0,
        null,
        EffectType.ACTION,
        this.actPlay,
      );
  }

  updateProgress(id: string): void {
    const { mission } = this;
    // Progress events come for other missions too; those change nothing on the strip.
    if (!mission || id !== mission.id) return;
    const { guideIds } = mission.getConfig();
    const text = MissionUtils.getMissionDesc(id);
    // Progress 3 of 5 reads (3/5) in red, and turns black once the task can be claimed. The
    // description is underlined just for tasks with a guide, where a tap leads somewhere.
    const color = mission.isCanReceive ? "#000000" : "#ff0000";
    const progress = `<color=${color}>(${mission.getShowProgress()}/${mission.getShowValue()})</color>`;
    this.lblProgress.text = `<color=#000000>${guideIds?.length ? `<u>${text}</u>` : text}</color>${progress}`;
    this.efft1.active = mission.isCanReceive;
  }

  /** Another task of the day or the week can be claimed now and may come first. */
  private onAchieve(id: string, type: number): void {
    const { mission } = this;
    // A main line task on the strip isn't pushed aside by this event: the type must also equal
    // that of the task shown.
    const ofDayOrWeek = type === Mission_Type.DAILY_TASK || type === Mission_Type.WEEK_TASK;
    if (ofDayOrWeek && mission?.type === type && mission.id !== id) this.updateData();
  }
  private onComplete(ids: string[]): void {
    if (this.mission && ids.includes(this.mission.id)) this.updateData();
  }
  private onUpdate(records: readonly { id: string }[]): void {
    // If no task is to be had, the new choice gives undefined, which differs from the remembered
    // id and so leads to `updateData` and hides the strip.
    const shown = this.mission?.id;
    // The records of a new day bring other tasks to the strip, also after it has hidden.
    if (shown && (records.some(({ id }) => id === shown) || MissionPto.getMainPanelTask()?.id !== shown)) this.updateData();
  }

  private guideByItself(): void {
    // A task that is ready to claim needs no way shown, so its guide doesn't start by itself.
    if (this.mission?.getConfig().autoGuide === 1 && !this.mission.isCanReceive) this.showWay();
  }

  private onLabel(): void {
    playClick();
    if (this.mission?.isCanReceive) this.claim(this.mission);
    else this.showWay();
  }

  private showWay(): void {
    const guideIds = this.mission?.getConfig().guideIds;
    // The steps are taken now and the guide starts in the next frame, so a change of task in
    // between doesn't alter which guide runs. Tasks without steps do nothing.
    if (guideIds?.length) this.scheduleOnce(() => GuideManager.ins.startTaskGuide(guideIds), 0);
  }

  private claim(mission: MissionObj): void {
    // Both buttons can send this same claim, so both wait for the one answer.
    for (const button of [this.missionBg, this.btnWitem]) awaitAnswer(button, "rpc_client_mission_complete");
    MissionPto.sendMissionComplete([mission]);
  }

  override onClickHandler(_button: Button): void {
    const { mission } = this;
    const [reward] = mission?.getReward() ?? [];
    playClick();
    // Claims as `onLabel` does, but a task that isn't ready opens its reward's item here instead
    // of the guide.
    if (mission?.isCanReceive) this.claim(mission);
    else if (reward) JumpViewUtils.clickItemShowView(Number(reward.key), reward.value, this.node);
  }
}
