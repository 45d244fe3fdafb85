import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { BindView } from "#core/views/bind_view";
import { List } from "#engine/lists/list";

/** A dialog of the alliance with one list, which is built on opening and at each `news`; it closes with the event. */
export abstract class AllianceDialog extends FramedView {
  @BindView(List) list!: List;

  protected abstract readonly news: string;
  protected abstract rebuild(): void;

  override onEnable(): void {
    EventManager.Instance.on(this.news, this.rebuild, this);
    EventManager.Instance.on(EventConfig.BHHM_CLOSE, this.closeView, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.rebuild();
  }
}
