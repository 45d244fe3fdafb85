import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Animation } from "#engine/motion/animation";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import type { BattleType } from "../battle_const";
import { GamePto } from "../flow/game_pto";
import { FightType } from "../game_obj_const";
import { BattleObjectLayer } from "../objects/battle_object_layer";
import type { FightObject } from "../objects/fight_object";

const OWN_FRAME = "frame_kill_01";
const ENEMY_FRAME = "frame_kill_02";

/** The banner that tells who has felled a general. */
@component("BattleKillTips")
export class BattleKillTips extends BaseComponent {
  @BindView(SpriteExtends) bgkiller!: SpriteExtends;
  @BindView(SpriteExtends) bgDie!: SpriteExtends;
  @BindView() killer!: Node;
  @BindView() dier!: Node;

  updateKillInfo(battleType: BattleType, killerFid: number, victimFid: number): void {
    const [killer, victim] = [killerFid, victimFid].map((fid) => BattleObjectLayer.ins?.getObjByFid(fid));
    const ours = GamePto.isOwnSide(killer?.fightSide, battleType);
    this.bgkiller.loadSpriteFrame(ours ? OWN_FRAME : ENEMY_FRAME, UrlConfig.BATTLE_UI_ATALS_PATH);
    this.bgDie.loadSpriteFrame(ours ? ENEMY_FRAME : OWN_FRAME, UrlConfig.BATTLE_UI_ATALS_PATH);
    showHead(this.killer, killer, ours ? "icon_kill_we" : "icon_kill_enemy");
    showHead(this.dier, victim);
    this.getComponent(Animation)?.play();
  }
}

/** A general's portrait; for anybody else the icon. */
function showHead(place: Node, who: FightObject | undefined, icon?: string): void {
  const head = place.childByPath("headMask/spHead")!.getComponent(SpriteExtends)!;
  if (who?.fightType !== FightType.General) return head.loadSpriteFrame(icon, UrlConfig.BATTLE_UI_ATALS_PATH);
  head.loadSpriteFrame(TableManager.Instance.getTable(TableConfig.INFO_GENERALS_RES, who.gid)?.head, UrlConfig.BATTLE_GENERAL_HEAD_ATALS);
}
