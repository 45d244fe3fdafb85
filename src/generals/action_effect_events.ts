import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { component, Component } from "#engine/scene/component";

/** Lies on an animation whose clip tells the moment at which recruited cards appear. */
@component("ActionEffectEvents")
export class ActionEffectEvents extends Component {
  onShowCard(): void {
    EventManager.Instance.emit(EventConfig.RECRUIT_ANIMATION_EVENT);
  }
}
