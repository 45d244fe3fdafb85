import { visibleText } from "#core/text/visible_text";
import { setType } from "#player/player_settings";
import { playerCalls, type SettingPair } from "#player/schema";
import { feature, type Player } from "#server/feature";
import { give, take } from "#server/features/items/items";
import missions from "#server/features/missions/missions";
import { tell } from "#server/features/social/tell";
import { serverTable } from "#server/tables";
import { people } from "#server/world/people";
import player, { change } from "./player";

/** Gift codes and what they bring, once for each player. */
const gifts: Record<string, Record<number, number>> = {
  SANGUO666: { 101000: 200, 103010: 5 },
  TAOYUAN: { 101001: 50000, 103000: 60 },
};

const pairs = (values: ReadonlyMap<string, string>): SettingPair[] => [...values].map(([k, v]) => ({ k, v }));

/** Until its first mission is done, so that a tutorial that was left is taken up again. */
const isNew = (owner: Player): boolean => !owner.isVeteran && owner.of(missions).mainIndex === 1;

function whyNotNamed({ server, host, uid }: Player, name: string): string {
  if (!name) return "名字不可为空";
  if (name.length > serverTable("info_player_info")["1"]!.max_len) return "名字过长";
  return people(server, host).some((other) => other.name === name && other.uid !== uid) ? "该名字已被使用" : "";
}

/** The player's name, settings and gift codes. */
const profile = feature({
  name: "profile",
  calls: playerCalls,
  order: 10,
  state: ({ isVeteran }) => ({
    settings: new Map<string, string>(isVeteran ? [[String(setType.FIGHT_GUIDE), "true"]] : []),
    extra: new Map<string, string>(),
    codes: new Set<string>(),
    /** The client takes the role for a new one. */
    toldNew: false,
  }),
  handlers: {
    rpc_server_player_rename({ player: owner, send }, typed) {
      const name = visibleText(typed).trim();
      const { info } = owner.of(player);
      const refusal = whyNotNamed(owner, name);
      // Its client only hears that it failed.
      if (refusal) tell(owner, refusal);
      // Asked for twice on a slow line, a name is paid once.
      const isFree = !info.firstRename || name === info.name;
      const allowed = !refusal && (isFree || take(owner, serverTable("info_player_info")["1"]!.rename_cost));
      if (allowed) Object.assign(info, { name, firstRename: 1 });
      send.rpc_client_player_rename(allowed ? 1 : 0);
      // Its client takes over what was typed.
      if (allowed && name !== typed) change(owner, {});
    },
    rpc_server_set_setting: ({ state }, key, value) => void state.settings.set(key, value),
    rpc_server_set_setting_extra: ({ state }, key, value) => void state.extra.set(key, value),
    rpc_server_upload_cdkey({ player: owner, state }, code) {
      const gift = Object.hasOwn(gifts, code) ? gifts[code] : undefined;
      if (!gift) return tell(owner, "礼包码不存在");
      if (state.codes.has(code)) return tell(owner, "礼包码已使用");
      state.codes.add(code);
      give(owner, "cdkey", gift);
    },
  },
  onEnter({ player: owner, send, state }) {
    const { info } = owner.of(player);
    state.toldNew = isNew(owner);
    send.rpc_client_basic_info(state.toldNew ? { ...info, firstLoginFlag: 1 } : info);
    info.firstLoginFlag = 0;
    send.rpc_client_setting_info(pairs(state.settings));
    send.rpc_client_setting_info_extra(pairs(state.extra));
  },
  onStanding(owner) {
    const state = owner.of(profile);
    if (!state.toldNew || isNew(owner)) return;
    state.toldNew = false;
    change(owner, {});
  },
});
export default profile;
