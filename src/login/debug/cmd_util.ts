import { EventManager } from "#core/events/event_manager";
import { GameConst } from "#core/settings/game_const";
import { consoleCommands } from "#core/settings/console_commands";
import { Tools } from "#core/data/tools";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { server } from "#net/decorators";
import { NetName, NetworkManager } from "#net/network_manager";
import type { Handler } from "#net/rpc_dispatch";
import type { TestCmd } from "../schema";
import { type Cmd, type CmdRecord, readRecords, recordCount, saveRecord } from "./cmd_history";
import { WizcmdPto } from "./wizcmd_pto";

/** Where a list of commands comes from: this device's history, the server, the client itself. */
export const TYPE_RECORD = 1;
export const TYPE_SERVER = 2;
export const TYPE_COMMON = 3;

const BOX_TEST = '$eval "module/legion_boss/main"->TestCalBox';

/** Runs the debug console's commands and finds them again. */
export class CmdUtil {
  static serverCmds: Cmd[] = [];
  static cmdRecords: CmdRecord[] = [];

  static get commonCmds(): Cmd[] {
    return [...consoleCommands].flatMap(([command, { list }]) =>
      Object.entries(list).map(([name, argument]) => ({ name, cmd: `/${command} ${argument}` })),
    );
  }

  static getCmdListByType(type: number): Cmd[] {
    if (type === TYPE_RECORD) return this.getRecordCmds();
    return type === TYPE_SERVER ? this.serverCmds : this.commonCmds;
  }

  static getSearchCmds(text: string, type: number): Cmd[] {
    return this.getCmdListByType(type).filter(({ name, cmd }) => cmd && name.includes(text));
  }

  static getRecordCmds(): CmdRecord[] {
    return (this.cmdRecords = readRecords());
  }
  static getLocalRecordCmdNum(): number {
    return recordCount();
  }
  static saveRecordCmd(name: string, cmd: string): void {
    saveRecord(name, cmd);
  }

  static checkCmdIsValid(cmd: string): boolean {
    if (cmd.includes("$") || (cmd.startsWith("/") && cmd.length > 1) || cmd.startsWith("server.")) return true;
    console.log("错误的指令格式");
    return false;
  }

  /**
   * Runs a command: "$..." on the server, "/rpc rpc_server_x(1, "a")" or "server.rpc_server_x(1)" through the client's own
   * messages, "/..." in the client.
   */
  static sendCmd(name: string, cmd: string): void {
    if (!this.checkCmdIsValid(cmd)) return;
    this.saveRecordCmd(name || cmd, cmd);
    const command = cmd.includes(BOX_TEST) ? boxTest(cmd) : cmd;
    if (command.includes("$")) return WizcmdPto.rpc_server_execute(command.replace("$", ""));
    const line = command.startsWith("server.") ? `/rpc ${command.slice("server.".length)}` : command;
    const blank = line.indexOf(" ");
    if (blank < 0) return;
    const [own, argument] = [line.slice(1, blank), line.slice(blank + 1)];
    if (own === "rpc") this.rpc(argument);
    else consoleCommands.get(own)?.run(argument);
  }

  /** Sends a request as if a feature had, or takes a message as if the server had sent it. */
  static rpc(text: string): void {
    const open = text.indexOf("(");
    const name = (open < 0 ? text : text.slice(0, open)).trim();
    const values = open < 0 ? [] : parseArguments(text.slice(open));
    if (!values) return;
    try {
      findCall(name)?.(...values);
    } catch (error) {
      // What was typed doesn't fit the message.
      console.error(`[debug] ${name} failed:`, error);
    }
  }

  static rpc_client_test_cmd_info(commands: TestCmd[]): void {
    this.serverCmds = commands.toSorted((a, b) => a.ts - b.ts).map(({ name, cmd }) => ({ name, cmd: decode(cmd) }));
    EventManager.Instance.emit("rpc_client_test_cmd_info");
  }
}

/** The handler of a message, or in internal builds the sender of a request. */
function findCall(name: string): Handler | undefined {
  if (name.includes("rpc_server")) return GameConst.INTERNAL_DEBUG ? server.get(name) : undefined;
  if (!name.includes("rpc_client")) return undefined;
  return NetworkManager.getDispatch(NetName.DEFAULT).getFunction(name) ?? NetworkManager.getDispatch(NetName.BATTLE).getFunction(name);
}

/** "+" is a blank; a plus sign comes escaped, so it is read last. */
const decode = (cmd: string): string =>
  cmd.replaceAll("+", " ").replace(/%([\dA-F]{2})/g, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)));

/** "(1, "a")" as a list; nothing, and a line in the log, when it is none. */
function parseArguments(text: string): unknown[] | undefined {
  try {
    const [, list] = /^\((.*)\)\s*$/s.exec(text) ?? [];
    return JSON.parse(`[${list}]`) as unknown[];
  } catch {
    console.log("错误的指令格式");
    return undefined;
  }
}

/** The server wants the damage as a pair of numbers. */
function boxTest(cmd: string): string {
  const damage = Number.parseInt(/-?\d+/.exec(cmd.slice(cmd.indexOf(BOX_TEST) + BOX_TEST.length))?.[0] ?? "0", 10);
  console.log("box num=", LegionBossPto.getCurReward(damage));
  const [high, low] = Tools.int64ToNumArr(damage);
  return `${BOX_TEST}(selfobj, [${high}, ${low}]);`;
}
