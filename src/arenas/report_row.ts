import { playClick } from "#core/audio/click_sound";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { LogFace } from "#families/log_face";
import { openPlayerCard } from "./rank/player_row";

/** The other side of a fight. */
interface Opponent {
  uid: number;
  name: string;
  avatar: string;
  avaFrame?: number;
}

/** Base of the reports of all three arenas, in a `LogRow`: who it was, and how long ago. The head opens the player's card. */
export abstract class ReportRow<Report extends Opponent> extends ListItem {
  @BindView(Button) btnHead!: Button;

  protected report?: Report;

  protected showReport(report: Report, time: number, won?: boolean): void {
    this.report = report;
    const { avatar: head, avaFrame: frame = 0, name } = report;
    this.getComponent(LogFace)!.show({ head, frame, name, template: "", time, age: (seconds) => TimeUtils.CD2StrNoSec(seconds), won });
  }

  override onClickHandler(button: Button): void {
    if (!this.report) return;
    if (button === this.btnHead) return openPlayerCard(this.report);
    this.onAction(button, this.report);
    playClick();
  }

  protected abstract onAction(button: Button, report: Report): void;
}
