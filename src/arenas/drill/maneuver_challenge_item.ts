import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { openPlayerCard } from "../rank/player_row";
import { ManeuverPto } from "./maneuver_pto";
import type { ManeuverOpponent } from "./schema";
import { startDrill } from "./tickets";

/** An opponent for a drill, with what a fight pays. */
@component("ManeuverChallengeItem")
export class ManeuverChallengeItem extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblScore!: Label;
  @BindView(Label) lblServer!: Label;
  @BindView(Label) lblPower!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnChallenge!: Button;

  private opponent?: ManeuverOpponent;

  override onLoad(): void {
    super.onLoad();
    this.headImg.node.on(TouchEvent.END, () => this.opponent && openPlayerCard(this.opponent), this);
  }

  updateData(opponent: ManeuverOpponent): void {
    const { name, score, serverName, avatar, avaFrame, force } = (this.opponent = opponent);
    this.lblName.text = name;
    this.lblScore.text = `积分: ${score}`;
    this.lblServer.text = serverName && `【${serverName}】`;
    this.lblPower.text = Tools.getNumberSimplify(force);
    this.headImg.loadHeadSpriteFrame(avatar);
    this.imgFrame.loadAvatarFrame(avaFrame);
    showRewards(this.itemList, ManeuverPto.misc.fightReward);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (this.opponent) startDrill(button, this.opponent.uid);
  }
}
