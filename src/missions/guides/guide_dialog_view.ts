import { playClick } from "#core/audio/click_sound";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import type { GuideStepInfo } from "./guide_config";

/** Seconds for each character. */
const PACE = 0.02;

/** The narrator speaks a line. A tap completes it, the next one ends the step. */
@component("GuideDialogView")
export class GuideDialogView extends BaseComponent {
  @BindView() bg!: Node;
  @BindView(SpriteExtends) npcIcon!: SpriteExtends;
  @BindView() bgContent!: Node;
  @BindView(Label) descLabel!: Label;
  /** Says how to go on, once the line is whole. */
  @BindView(Label) widthLabel!: Label;

  private line = "";
  private count = 0;
  private revealing = false;

  override onLoad(): void {
    this.node.on(TouchEvent.END, this.onTap, this);
  }

  initView({ params }: GuideStepInfo): void {
    this.line = TableManager.Instance.getTable(TableConfig.INFO_DIALOG_GUIDE, params?.npcId ?? 0)?.desc ?? "";
    this.schedule(this.tick, PACE);
    this.reveal(1);
  }

  private readonly tick = (): void => this.reveal(this.count + 1);

  private reveal(count: number): void {
    this.count = count;
    this.descLabel.text = this.line.slice(0, count);
    this.revealing = count < this.line.length - 1;
    this.widthLabel.node.active = !this.revealing;
    if (count >= this.line.length) this.unschedule(this.tick);
  }

  private onTap(): void {
    playClick();
    if (this.revealing) this.reveal(this.line.length);
    else EventManager.Instance.emit(EventConfig.GUIDE_STEP_FINISH);
  }
}
