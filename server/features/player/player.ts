import { type PlayerBasicInfo, playerCalls, type SettingPair } from "#player/schema";
import { int64ToNumArr } from "#core/text/number_text";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";
import { sendPower } from "#server/features/generals/lineup";
import { highestLevel } from "./lord";
import { followStanding } from "#server/features/missions/missions";

const names = ["云长不语", "赤壁听风", "常山旧部", "隆中夜读", "虎牢关主", "铜雀春深", "江东小乔", "北地孤狼"];

/** Gift codes and what they bring, once for each player. */
const gifts: Record<string, Record<number, number>> = {
  SANGUO666: { 101000: 200, 103010: 5 },
  TAOYUAN: { 101001: 50000, 103000: 60 },
};

/** The same account gets the same number at every start. */
function uidOf(account: string): number {
  let hash = 7;
  for (const char of account) hash = (hash * 31 + char.codePointAt(0)!) % 900000;
  return 100000 + hash;
}

function newRole({ account }: Player): PlayerBasicInfo {
  const uid = uidOf(account);
  return {
    uid,
    name: names[uid % names.length]!,
    grade: 40,
    exp: 260,
    force: int64ToNumArr(3482190),
    avatar: "0",
    avatarFrame: "0",
    firstLoginFlag: 0,
    firstRename: 0,
    hostId: 1,
    hostName: "群雄逐鹿",
  };
}

/** The player's record and settings. */
const player = feature({
  name: "player",
  calls: playerCalls,
  order: 10,
  state: (owner) => ({
    info: newRole(owner),
    settings: new Map<string, string>(),
    extra: new Map<string, string>(),
    avatars: ["0", "1", "2", "5", "8", "13", "21"],
    frames: ["0", "1"],
    codes: new Set<string>(),
  }),
  handlers: {
    rpc_server_player_rename(session, name) {
      const { info } = session.state;
      const { max_len, rename_cost } = serverTable("info_player_info")["1"]!;
      const allowed = name.length > 0 && name.length <= max_len && (!info.firstRename || take(session.player, rename_cost));
      if (allowed) Object.assign(info, { name, firstRename: 1 });
      session.send.rpc_client_player_rename(allowed ? 1 : 0);
    },
    rpc_server_set_setting: (session, key, value) => void session.state.settings.set(key, value),
    rpc_server_set_setting_extra: (session, key, value) => void session.state.extra.set(key, value),
    rpc_server_player_set_avatar(session, id) {
      const owned = session.state.avatars.includes(id);
      if (owned) change(session.player, { avatar: id });
      session.send.rpc_client_player_set_avatar(owned ? 1 : 0);
    },
    rpc_server_player_set_avatar_frame(session, id) {
      const owned = session.state.frames.includes(id);
      if (owned) change(session.player, { avatarFrame: id });
      session.send.rpc_client_player_set_avatar_frame(owned ? 1 : 0);
    },
    rpc_server_upload_cdkey(session, code) {
      const gift = Object.hasOwn(gifts, code) ? gifts[code] : undefined;
      if (!gift || session.state.codes.has(code)) return;
      session.state.codes.add(code);
      give(session.player, "cdkey", gift);
    },
  },
  onEnter({ send, state }) {
    send.rpc_client_basic_info(state.info);
    send.rpc_client_setting_info(pairs(state.settings));
    send.rpc_client_setting_info_extra(pairs(state.extra));
    send.rpc_client_player_avatar_list(state.avatars);
    send.rpc_client_player_avatar_frame_list(state.frames);
  },
});
export default player;

const pairs = (values: ReadonlyMap<string, string>): SettingPair[] => [...values].map(([k, v]) => ({ k, v }));

/** Changes a player's record and sends it. */
export function change(owner: Player, changes: Partial<PlayerBasicInfo>): void {
  const { info } = owner.of(player);
  Object.assign(info, changes);
  owner.push(playerCalls, "rpc_client_basic_info", info);
}

/** War merit fills the levels, one after the other, up to the highest of the lord's rank. */
export function gainMerit(owner: Player, amount: number): void {
  const levels = serverTable("info_player_lv");
  let { grade, exp } = owner.of(player).info;
  exp += amount;
  for (let need = levels[grade]?.exp; need !== undefined && exp >= need && grade < highestLevel(owner); need = levels[grade]?.exp) {
    exp -= need;
    grade++;
  }
  const risen = grade > owner.of(player).info.grade;
  change(owner, { grade, exp });
  // The generals rise with their lord.
  if (risen) sendPower(owner);
  followStanding(owner);
}

/** Keeps the combat power for the card and for missions; the client adds it up by itself. */
export function notePower(owner: Player, total: number): void {
  owner.of(player).info.force = int64ToNumArr(total);
  followStanding(owner);
}
