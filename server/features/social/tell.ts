import type { Player } from "#server/feature";
import { chatCalls } from "#social/chat/schema";

/** Shows the player a toast. */
export const tell = (player: Player, text: string): void => player.push(chatCalls, "rpc_client_tell_me", 0, `["${text}"]`);
