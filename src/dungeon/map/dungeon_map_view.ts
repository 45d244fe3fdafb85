import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import type { PrefabAsset } from "#engine/assets/assets";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { instantiate } from "#engine/scene/prefab";
import { Label } from "#engine/text/label";
import { BasicPto } from "#player/basic_pto";
import { DUNGEON_STATE } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import { layerRow } from "../dungeon_rules";
import { AREAS } from "./areas";
import { DungeonMapTeammateHead } from "./dungeon_map_teammate_head";

/** The three areas, with the player and the teammates where they are. */
@component("DungeonMapView")
export class DungeonMapView extends BaseView {
  @BindView(Button) btnClose!: Button;
  @BindView() title_1!: Node;
  @BindView() title_2!: Node;
  @BindView() title_3!: Node;
  @BindView() area1!: Node;
  @BindView() area2!: Node;
  @BindView() area3!: Node;
  @BindView() avatar!: Node;
  /** Has a row for each area. */
  @BindView() nodeTeam!: Node;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  teamHead!: PrefabAsset;

  /** The layer drawn last. */
  private layer = 0;

  private get titles(): Node[] {
    return [this.title_1, this.title_2, this.title_3];
  }

  override onLoad(): void {
    super.onLoad();
    [this.area1, this.area2, this.area3].forEach((area, i) => {
      for (const node of [area, this.titles[i]!]) node.on(TouchEvent.END, () => this.touchArea(i + 1), this);
    });
    this.setRedCb(RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER, "DungeonMapView", this.updateRed);
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.DUNGEON_SCENE_INFO_UPDATE, this.moveUp, this);
    events.on(EventConfig.DUNGEON_TEAM_SHOW_INFO_UPDATE, this.updateTeam, this);
    events.on(EventConfig.DUNGEON_STATE_UPDATE, () => DungeonPto.info?.state === DUNGEON_STATE.PLAY || this.closeView(), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    DungeonPto.rpc_server_dungeon_team_show();
    this.updateInfo(true);
  }

  private updateInfo(placesHead: boolean): void {
    this.headImg.loadHeadSpriteFrame(BasicPto.headUrl);
    this.imgFrame.loadAvatarFrame(BasicPto.playerInfo!.avatarFrame);
    this.layer = DungeonPto.sceneInfo?.layer ?? 0;
    const anchor = AREAS[this.layer - 1];
    this.avatar.active = !!anchor;
    if (anchor && placesHead) this.avatar.setPosition(anchor.x, anchor.y);
    this.titles.forEach((title, i) => {
      title.find("lblName")!.getComponent(Label)!.text = layerRow(i + 1)?.layerName ?? "";
      title.find("imgLock")!.active = i + 1 > this.layer;
    });
    this.updateRed();
  }

  private updateRed(): void {
    const next = RedDotManager.Instance.isRedDot(RedDotConfig.DUNGEON_EXPLORE_NEXTLAYER) ? DungeonPto.sceneInfo?.layer : undefined;
    this.titles.forEach((title, i) => (title.find("red")!.active = i === next));
  }

  private updateTeam(): void {
    const mates = DungeonPto.teamShowInfo?.members.filter(({ uid }) => uid !== BasicPto.playerInfo?.uid) ?? [];
    this.nodeTeam.children.forEach((row, i) => {
      const here = mates.filter(({ layer }) => layer === i + 1);
      while (row.children.length < here.length) row.addChild(instantiate(this.teamHead));
      row.children.forEach((head, place) => {
        head.active = place < here.length;
        if (head.active) head.getComponent(DungeonMapTeammateHead)!.updateInfo(here[place]!);
      });
    });
  }

  private moveUp(): void {
    if (!this.layer) return this.updateInfo(true);
    if (DungeonPto.sceneInfo!.layer <= this.layer) return;
    this.updateInfo(false);
    tween(this.avatar)
      .to(0.5, { ...AREAS[this.layer - 1] })
      .call(() => {
        // It still offers this area when the answer to the move was lost.
        ViewManager.Instance.closeIfOpen(ViewConfig.DUNGEON_NEXT_AREA);
        this.closeView();
      })
      .start();
  }

  private touchArea(area: number): void {
    const layer = DungeonPto.sceneInfo?.layer;
    if (!layer) return;
    if (area === layer) return this.closeView();
    playClick();
    if (area < layer) TipsManager.Instance.showTips("无法进入更低级地宫");
    else if (area > layer + 1) TipsManager.Instance.showTips(`请先探索${layerRow(layer)?.layerName}`);
    else void ViewManager.Instance.showView(ViewConfig.DUNGEON_NEXT_AREA, area);
  }

  override onClickHandler(): void {
    playClick();
    this.closeView();
  }
}
