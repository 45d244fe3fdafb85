import { NetName, NetworkManager } from "#net/network_manager";

/** By these the rest is judged as it comes: which features open, which guides begin, which dots are lit. Each is judged by those before it. */
const FIRST = [
  "rpc_client_guide_finish_list",
  "rpc_client_guide_extra_status_list",
  "rpc_client_user_first_protocol",
  "rpc_client_basic_info",
  "rpc_client_setting_info",
  "rpc_client_setting_info_extra",
  "rpc_client_item_list",
  "rpc_client_horse_list",
  "rpc_client_talent_list",
  "rpc_client_legion_my_status",
  "rpc_client_legion_ally_area_combine",
  "rpc_client_legion_ally_time_info",
];
const COMPLETE = "rpc_client_enter_scene";
/** What concerns the line, or a payment, is no state, nor is a notice, such as why nobody gets in: it can't wait, and is not told again. */
const NEWS = /^rpc_client_(heartbeat|close_reason|update_pto|pay|tell_me)(_|$)/;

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
    const told = this.take();
    const first = FIRST.flatMap((wanted) => told.filter((one) => one.name === wanted));
    const rest = told.filter((one) => !FIRST.includes(one.name));
    for (const one of [...first, ...rest]) one.handle();
    return false;
  };
}
