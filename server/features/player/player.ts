import { type PlayerBasicInfo, playerCalls, type SettingPair } from "#player/schema";
import { getInt64, int64ToNumArr } from "#core/text/number_text";
import { setType } from "#player/player_settings";
import { feature, type Player, wholeNumber } from "#server/feature";
import { serverTable } from "#server/tables";
import { give, take } from "#server/features/items/items";
import { sendPower } from "#server/features/generals/lineup";
import { generalsOf } from "#server/features/generals/owned";
import { VETERAN } from "#server/world/hosts";
import { highestLevel, setRankFor } from "./lord";
import { announceLevel } from "#server/deliveries";
import { tell } from "#server/features/social/tell";
import missions, { followStanding } from "#server/features/missions/missions";

const names = ["云长不语", "赤壁听风", "常山旧部", "隆中夜读", "虎牢关主", "铜雀春深", "江东小乔", "北地孤狼"];

/** Gift codes and what they bring, once for each player. */
const gifts: Record<string, Record<number, number>> = {
  SANGUO666: { 101000: 200, 103010: 5 },
  TAOYUAN: { 101001: 50000, 103000: 60 },
};

/** No two roles start with the same name. */
function nameOf({ server, uid, isVeteran }: Player): string {
  if (!isVeteran) return `新秀${uid % 100000}`;
  const namesakes = server.players.filter((other) => other.isVeteran && other.uid % names.length === uid % names.length);
  return names[uid % names.length]! + (namesakes.findIndex((other) => other.uid === uid) || "");
}

function newRole(owner: Player): PlayerBasicInfo {
  const { uid, host, isVeteran } = owner;
  return {
    uid,
    name: nameOf(owner),
    grade: isVeteran ? VETERAN.grade : 1,
    exp: isVeteran ? 260 : 0,
    force: [0, 0],
    avatar: "0",
    avatarFrame: "0",
    firstLoginFlag: isVeteran ? 0 : 1,
    firstRename: 0,
    hostId: host.id,
    hostName: host.name,
  };
}

/** The player's record and settings. */
const player = feature({
  name: "player",
  calls: playerCalls,
  order: 10,
  state: (owner) => ({
    info: newRole(owner),
    settings: new Map<string, string>(owner.isVeteran ? [[String(setType.FIGHT_GUIDE), "true"]] : []),
    extra: new Map<string, string>(),
    frames: owner.isVeteran ? ["0", "1"] : ["0"],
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
      const owned = headsOf(session.player).includes(id);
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
      if (!gift) return tell(session.player, "礼包码不存在");
      if (session.state.codes.has(code)) return tell(session.player, "礼包码已使用");
      session.state.codes.add(code);
      give(session.player, "cdkey", gift);
    },
  },
  standings: {
    LvUpTemplate: (owner): number => owner.of(player).info.grade,
    ForceUpTemplate: (owner): number => getInt64(owner.of(player).info.force),
  },
  commands: {
    level: {
      list: Object.fromEntries([14, 30, 60, 100, 150].map((grade) => [`等级设为 ${grade}`, `${grade}`])),
      run(owner, word): string | void {
        const most = Math.max(...Object.values(serverTable("info_zhugong_lv")).map(({ maxLv }) => maxLv));
        const grade = wholeNumber(word, 1, most);
        return grade ? setLevel(owner, grade) : `the level must be from 1 to ${most}`;
      },
    },
  },
  onEnter({ player: owner, send, state }) {
    // Until its first mission is done, a role counts as new, so that a tutorial that was left is taken up again.
    const isNew = !owner.isVeteran && owner.of(missions).mainIndex === 1;
    send.rpc_client_basic_info(isNew ? { ...state.info, firstLoginFlag: 1 } : state.info);
    state.info.firstLoginFlag = 0;
    send.rpc_client_setting_info(pairs(state.settings));
    send.rpc_client_setting_info_extra(pairs(state.extra));
    sendHeads(owner);
    send.rpc_client_player_avatar_frame_list(state.frames);
  },
});
export default player;

const pairs = (values: ReadonlyMap<string, string>): SettingPair[] => [...values].map(([k, v]) => ({ k, v }));

/** A general who has joined lends the player his head; the first one is everybody's. */
function headsOf(owner: Player): string[] {
  const heads = new Set(generalsOf(owner).map(({ gTmpId }) => serverTable("info_general_res")[gTmpId]!.head));
  return Object.entries(serverTable("info_player_avatar")).flatMap(([id, { avatar }]) => (id === "0" || heads.has(avatar) ? [id] : []));
}

export const sendHeads = (owner: Player): void => owner.push(playerCalls, "rpc_client_player_avatar_list", headsOf(owner));

/** Gives a frame around the head, a row of "info_player_avatar_frame". */
export function grantFrame(owner: Player, id: string): void {
  const { frames } = owner.of(player);
  if (frames.includes(id)) return;
  frames.push(id);
  owner.push(playerCalls, "rpc_client_player_avatar_frame_list", frames);
}

/** Changes a player's record and sends it. */
export function change(owner: Player, changes: Partial<PlayerBasicInfo>): void {
  const { info } = owner.of(player);
  Object.assign(info, changes);
  owner.push(playerCalls, "rpc_client_basic_info", info);
}

/** Puts a player at the start of a level, with the lord's rank that goes with it. */
export function setLevel(owner: Player, grade: number): void {
  change(owner, { grade, exp: 0 });
  setRankFor(owner, grade);
  sendPower(owner);
}

/** War merit fills the levels, one after the other. At the highest of the lord's rank it stays full, so that a promotion brings one level. */
export function gainMerit(owner: Player, amount: number): void {
  const levels = serverTable("info_player_lv");
  let { grade, exp } = owner.of(player).info;
  exp += amount;
  for (let need = levels[grade]?.exp; need !== undefined && exp >= need && grade < highestLevel(owner); need = levels[grade]?.exp) {
    exp -= need;
    grade++;
  }
  exp = Math.min(exp, levels[grade]?.exp ?? exp);
  const before = owner.of(player).info.grade;
  change(owner, { grade, exp });
  // The generals rise with their lord.
  if (grade > before) sendPower(owner);
  followStanding(owner);
  for (let level = before + 1; level <= grade; level++) announceLevel(owner, level, {});
}

/** Keeps the combat power for the card and for missions; the client adds it up by itself. */
export function notePower(owner: Player, total: number): void {
  owner.of(player).info.force = int64ToNumArr(total);
  followStanding(owner);
}
