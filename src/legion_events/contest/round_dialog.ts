import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { FramedView } from "#core/menus/framed_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { LegionBattlePto } from "../legion_battle_pto";

/** Base of the dialogs with a tab for each round. */
export abstract class RoundDialog extends FramedView {
  @BindView(Button) btnTurn1!: Button;
  @BindView(Button) btnTurn2!: Button;

  protected _selectTurn = 1;

  protected abstract showTurn(round: number): void;

  /** Sends the request for each round that the legion has reached. */
  protected askForRounds(request: (round: number) => void): void {
    request(1);
    if (LegionBattlePto.getTurn() === 2) request(2);
  }

  /** Something of this round has come. */
  updateView(round: number): void {
    if (round === this._selectTurn) this.showTurn(round);
  }

  onClickTurn(round: number): void {
    for (const [i, tab] of [this.btnTurn1, this.btnTurn2].entries())
      tab.getComponent(SpriteExtends)!.loadSpriteFrame(i + 1 === round ? "btn_value_tab02" : "btn_value_tab01", UrlConfig.ACTIVITY_ATLAS);
    this._selectTurn = round;
    this.showTurn(round);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnTurn1 || button === this.btnTurn2) this.onClickTurn(button === this.btnTurn1 ? 1 : 2);
  }
}
