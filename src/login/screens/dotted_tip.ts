import { GlobalSchedule } from "#core/time/global_schedule";
import type { Label } from "#engine/text/label";

/** Shows what is going on, followed by dots that move: nobody has to wonder whether the game still works. */
export class DottedTip {
  private text = "";
  private dots = 0;
  private running = false;

  constructor(private readonly label: Label) {}

  show(text: string): void {
    this.text = text;
    this.label.node.active = true;
    this.write();
    if (this.running) return;
    this.running = true;
    GlobalSchedule.Instance.schedule(this.step, 0.5);
  }

  hide(): void {
    this.stop();
    this.label.node.active = false;
  }

  stop(): void {
    if (!this.running) return;
    this.running = false;
    GlobalSchedule.Instance.unschedule(this.step);
  }

  private readonly step = (): void => {
    this.dots = (this.dots + 1) % 4;
    this.write();
  };

  private write(): void {
    this.label.text = this.text + ".".repeat(this.dots);
  }
}
