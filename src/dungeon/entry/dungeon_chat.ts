/*
 * Feeds the chat face on its own node with the lines of two channels, each marked with its
 * channel, and opens the chat on a click.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { BaseComponent } from "#core/views/base_component";
import { ViewManager } from "#core/views/view_manager";
import { ButtonEvent } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { ChatFace, chatWords } from "#families/chat_face";
import { ChatType } from "#social/chat/chat_const";

const MOST_CHARACTERS = 14;

/** The newest line of the event's and the team's talk, on any screen of the dungeon: `<ChatStrip script="DungeonChat" />`. */
@component("DungeonChat")
export class DungeonChat extends BaseComponent {
  /**
   * The ChatFace has to sit on the same node as this component, because the lookup is not checked.
   */
  override onLoad(): void {
    this.getComponent(ChatFace)!.follow(
      [ChatType.DUNGEON, ChatType.DUNGEON_TEAM],
      (line) => (line.channel === ChatType.DUNGEON ? "[活动] " : "[队伍] ") + chatWords(line, MOST_CHARACTERS),
    );
    this.node.on(ButtonEvent.CLICK, this.openChat, this);
  }

  /**
   * Opens on the event's channel even if the line shown came from the team.
   */
  private openChat(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.CHAT, ChatType.DUNGEON);
  }
}
