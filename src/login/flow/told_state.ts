import { SentAgain } from "#core/data/sent_again";
import { NetName, NetworkManager } from "#net/network_manager";

const REST = "";
/** Much is judged as it comes, by what is there: which features open, which guides begin, which dots light. */
const ORDER: readonly (string | readonly string[])[] = [
  "rpc_client_guide_finish_list",
  "rpc_client_guide_extra_status_list",
  "rpc_client_user_first_protocol",
  "rpc_client_basic_info",
  "rpc_client_setting_info",
  "rpc_client_setting_info_extra",
  "rpc_client_item_list",
  "rpc_client_general_list",
  "rpc_client_horse_list",
  "rpc_client_magical_list",
  "rpc_client_talent_list",
  "rpc_client_match_season_info",
  "rpc_client_legion_my_status",
  "rpc_client_legion_ally_area_combine",
  "rpc_client_legion_ally_time_info",
  REST,
  // What is said last of a mission holds.
  ["rpc_client_mission_list", "rpc_client_mission_extern_list"],
  "rpc_client_common_tips",
  "rpc_client_user_login_finish",
];
const COMPLETE = "rpc_client_enter_scene";
/** What concerns the line, or a payment, is no state, nor is a notice, such as why nobody gets in: it can't wait, and is not told again. */
const NEWS = /^rpc_client_(heartbeat|close_reason|update_pto|pay|tell_me)(_|$)/;

function placeOf({ name }: Told): number {
  const place = ORDER.findIndex((names) => [names].flat().includes(name));
  return place < 0 ? ORDER.indexOf(REST) : place;
}

interface Told {
  readonly name: string;
  readonly handle: () => void;
}

/**
 * The player's state, which the server tells at each entry into the game: message by message, in whatever order it likes, and
 * at last the scene. It is kept until then, so that its order shows nowhere.
 */
export class ToldState {
  private told: Told[] = [];

  /** The server is about to be asked to let the player in. */
  await(): void {
    this.told = [];
    NetworkManager.getDispatch(NetName.DEFAULT).keep = this.keep;
  }

  /** The line has dropped. The next entry is told everything again; half of it would only ask for the rest on a dead line. */
  forget(): void {
    this.take();
  }

  private take(): Told[] {
    NetworkManager.getDispatch(NetName.DEFAULT).keep = undefined;
    return this.told.splice(0);
  }

  private readonly keep = (name: string, handle: () => void): boolean => {
    if (NEWS.test(name)) return false;
    if (name !== COMPLETE) return !!this.told.push({ name, handle });
    SentAgain.beginState();
    for (const { handle } of this.take().sort((a, b) => placeOf(a) - placeOf(b))) handle();
    return false;
  };
}
