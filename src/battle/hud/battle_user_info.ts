/*
 * Fills the card of one player with name, level, shortened total force and head. The side chooses
 * whether the data come from the attacker or the defender in GamePto, and they are read once per
 * call, so later changes need another show.
 */
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { GamePto } from "../flow/game_pto";
import { FightSide } from "../game_obj_const";
import { showPlayerHead } from "./heads";

/** One of the two players, before the fight. */
@component("BattleUserInfo")
export class BattleUserInfo extends BaseComponent {
  @BindView(SpriteExtends) spHead!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblUserName!: Label;
  @BindView(Label) lblUserPower!: Label;
  @BindView(Label) lblLv!: Label;

  show(side: FightSide): void {
    if (side !== FightSide.SideAttack && side !== FightSide.SideDefence) return;
    const user = side === FightSide.SideAttack ? GamePto.getAttackUserInfo() : GamePto.getDefenceUserInfo();
    // Without a user the card keeps what it showed before; the same holds for a side that is
    // neither attacker nor defender.
    if (!user) return;
    this.lblUserName.text = user.name;
    this.lblLv.text = `#${user.grade}`;
    this.lblUserPower.text = Tools.getNumberSimplify(user.totalForce);
    showPlayerHead(this.spHead, this.imgFrame, user);
  }
}
