import { BattleCmd, BattleFightEndReason, BattleState, BattleType } from "#battle/battle_const";
import { BattleManager } from "#battle/battle_manager";
import type { Commands } from "#battle/commands";
import { SfightUserPto } from "#battle/flow/sfight_user_pto";
import { type BattleResult, type BattleResultExt, type FightGeneralInfo, type FightSideInfo, gameCalls } from "#battle/schema";
import { ViewConfig } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { ViewManager } from "#core/views/view_manager";
import type { Line } from "#server/session";
import type { Game } from "./game";

export const fightGeneral = (gid: number, more: Partial<FightGeneralInfo> = {}): FightGeneralInfo => ({
  gid,
  name: "",
  grade: 40,
  star: 3,
  headSkinId: 0,
  bodyRadius: 15,
  quality: 5,
  ...more,
});

export interface Script {
  /** A siege by default. */
  type?: BattleType;
  /** Without generals and soldiers by default. */
  attack?: Partial<FightSideInfo>;
  defence?: Partial<FightSideInfo>;
  /** What stands on the map at first; a text is sent as it is. */
  snapshot?: Commands | string;
  plunder?: RewardEntry[];
  frameRate?: number;
  url?: string;
  /** What the room says to the login, instead of letting the player in. */
  onLogin?: (line: Line) => void;
}

export interface Ending extends Partial<BattleResult> {
  reason?: BattleFightEndReason;
  rewards?: RewardEntry[];
  ext?: BattleResultExt | string;
}

const side = (name: string, given?: Partial<FightSideInfo>): FightSideInfo => ({
  userInfo: { name, avatar: "1", avaFrame: "1", totalForce: 128000, grade: 40 },
  generals: [],
  soldiers: [],
  ...given,
});

const textOf = (value: object | string): string => (typeof value === "string" ? value : JSON.stringify(value));

/**
 * A battle whose server is the test, on the real client (`useGame({ player })`). What the client asks of it stands in
 * `game.net.sent`, and gets no answer.
 *
 *     const battle = await scriptedBattle(game, { defence: { generals: [fightGeneral(201001)] }, snapshot: { [BattleCmd.Create]: [...] } });
 *     battle.start();
 *     battle.apply({ [BattleCmd.HpUpdate]: [{ id: 1, hp: 50 }] });
 *     await battle.end({ star: 3 });
 */
export async function scriptedBattle(game: Game, script: Script = {}): Promise<ScriptedBattle> {
  const battle = new ScriptedBattle(game);
  await battle.begin(script);
  return battle;
}

export class ScriptedBattle {
  /** The server's end of the present fight's line. */
  line?: Line;
  private script: Script = {};
  private frame = 0;

  constructor(private readonly game: Game) {
    const { server, net } = game;
    const handle = server.handle.bind(server);
    server.handle = (line, name, values) => {
      if (line.network !== "battle") return handle(line, name, values);
      net.requests.push({ name, values: structuredClone(values) });
      if (name === "rpc_server_fightd_login") this.admit(line);
    };
  }

  /** Begins a fight, also a further one in the open screen, and waits until the player can drop. */
  async begin(script: Script = this.script): Promise<void> {
    this.announce(script);
    const standing = [BattleState.BATTLE_VIEW_INIT, BattleState.BATTLE_VIEW];
    const isCovered = (): boolean => ViewManager.Instance.isOpen(ViewConfig.BATTLE_LOADING.viewName);
    await this.game.until(() => standing.includes(BattleManager.Instance.state) && !isCovered(), "The battle never stood");
  }

  /** Only what the game server says at the beginning. */
  announce(script: Script = this.script): void {
    const { net } = this.game;
    const { attack, defence, url = "ws://local/battle", plunder = [] } = (this.script = script);
    this.frame = 0;
    net.push(gameCalls, "rpc_client_sfight_loading", 0);
    net.push(gameCalls, "rpc_client_send_fight_info", this.type, 7, "open-sesame", side("刘玄德", attack), side("曹孟德", defence), {
      url,
    });
    net.push(gameCalls, "rpc_client_fight_plunder", plunder);
  }

  /** The fight phase begins. */
  start(): void {
    this.apply({ [BattleCmd.BattleStart]: [{}] });
  }

  /** Plays frames at once, through the real codec but without the replay's second of delay. No time passes. */
  apply(...frames: Commands[]): void {
    this.send(...frames);
    const { replay } = BattleManager.Instance["fight"]!;
    while (SfightUserPto.getCmdQueueSize()) replay.play(SfightUserPto.getServerCmd());
  }

  /** The same as a replay that catches up. */
  chase(...frames: Commands[]): void {
    const { replay } = BattleManager.Instance["fight"]!;
    const stage = BattleManager.Instance["stage"]!;
    stage.onChase((replay.chaseFrame = true));
    this.apply(...frames);
    stage.onChase((replay.chaseFrame = false));
  }

  /** Plays empty frames while the time passes. */
  idle(seconds: number): void {
    const rate = this.script.frameRate ?? 10;
    for (let left = Math.round(seconds * rate); left > 0; left--) {
      this.game.step(1 / rate);
      this.apply({});
    }
  }

  /** Sends frames as the server does; the replay plays them in its own time. */
  send(...frames: (Commands | string)[]): void {
    for (const commands of frames) this.game.net.pushOn("battle", "rpc_client_sfight_user_frame", [++this.frame, textOf(commands)]);
  }

  /** Sends the result, by default a full victory. */
  settle({ reason = BattleFightEndReason.END_FIGHT_REASON_NORMAL, rewards = [], ext = {}, ...given }: Ending = {}): void {
    const star = given.star ?? 3;
    const starInfoList = [1, 2, 3].map((least) => Number(star >= least));
    const result = { battleType: this.type, star, percent: Math.round((100 * star) / 3), starInfoList, ...given };
    this.game.net.push(gameCalls, "rpc_client_sfight_fight_reward", rewards, "");
    this.game.net.push(gameCalls, "rpc_client_sfight_user_fight_result", result, reason, textOf(ext));
  }

  /** The same, and waits until the result panel has been shown. */
  async end(ending: Ending = {}): Promise<void> {
    this.settle(ending);
    await this.game.until(() => BattleManager.Instance.state >= BattleState.BATTLE_END, "The replay never ended");
    await this.game.play((ending.star ?? 3) >= 3 || ending.percent === 100 ? 2.5 : 1.1);
  }

  private get type(): BattleType {
    return this.script.type ?? BattleType.PvPSiege;
  }

  private admit(line: Line): void {
    const { onLogin, snapshot = {}, frameRate = 10 } = this.script;
    this.line = line;
    if (onLogin) return onLogin(line);
    line.send("rpc_client_fightd_login_return", [{ result: 0, msg: "" }]);
    line.send("rpc_client_sfight_user_auth", [1]);
    line.send("rpc_client_sfight_user_init_fight", [textOf(snapshot), frameRate]);
  }
}
