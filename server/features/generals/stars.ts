import { generalCalls, type GeneralRecord } from "#generals/schema";
import { feature, type Player, wholeNumber } from "#server/feature";
import { countOf, give, take } from "#server/features/items/items";
import { serverTable } from "#server/tables";
import { matchFrames } from "./frames";
import { grantGeneral } from "./joining";
import { sendPower } from "./lineup";
import { costAt, generalOf, generalsOf, recordOf } from "./owned";

const misc = () => serverTable("info_general_misc")[1]!;
const rowOf = ({ gTmpId }: GeneralRecord) => serverTable("info_generals")[gTmpId]!;
const isConvertible = ({ gTmpId }: GeneralRecord): boolean => Object.values(serverTable("info_card_3")).some(({ gid }) => gid === gTmpId);

/** Pays for one star; universal fragments make up what is missing, where they may. */
function raise(owner: Player, general: GeneralRecord, withUniversal: boolean): boolean {
  const { fragment, quality } = rowOf(general);
  const cost = costAt(general.gTmpId, general.star);
  const own = Math.min(cost, countOf(owner, fragment!));
  const missing = cost - own;
  if (missing && !(withUniversal && misc().fragmentConvert.includes(quality))) return false;
  if (!take(owner, { [fragment!]: own, ...(missing && { [misc().superFragmentId]: missing }) })) return false;
  general.star++;
  general.resetFragNum += own;
  general.resetSuperFragNum += missing;
  return true;
}

/** Tells of generals whose stars have changed. */
function announce(owner: Player, changed: readonly GeneralRecord[]): void {
  for (const general of changed) {
    owner.push(generalCalls, "rpc_client_general_update", general);
    matchFrames(owner, general);
  }
  sendPower(owner);
}

/** What generals are raised with: stars, resets, converts and the exchange of fragments. */
export default feature({
  name: "stars",
  calls: generalCalls,
  order: 39,
  state: () => ({ nextConvertTime: 0, resets: 0 }),
  handlers: {
    rpc_server_general_up_star({ player, send }, gid) {
      const general = generalOf(player, gid);
      if (!general || !raise(player, general, true)) return send.rpc_client_general_up_star(0, 0, 0);
      announce(player, [general]);
      send.rpc_client_general_up_star(1, general.star - 1, general.star);
    },
    rpc_server_general_all_up_star({ player, send }) {
      const risen = new Set<GeneralRecord>();
      for (const general of generalsOf(player)) while (raise(player, general, false)) risen.add(general);
      if (risen.size) announce(player, [...risen]);
      send.rpc_client_general_all_up_star(risen.size ? 1 : 0);
    },
    rpc_server_general_reset({ player, send, state }, gid) {
      const general = generalOf(player, gid);
      if (!general?.star || !isConvertible(general) || !take(player, misc().resetCost)) return send.rpc_client_general_reset(0, gid);
      const refund = { [rowOf(general).fragment!]: general.resetFragNum, [misc().superFragmentId]: general.resetSuperFragNum };
      Object.assign(general, { star: 0, resetFragNum: 0, resetSuperFragNum: 0 });
      announce(player, [general]);
      give(player, "general.reset", Object.fromEntries(Object.entries(refund).filter(([, amount]) => amount)));
      send.rpc_client_general_reset_info(++state.resets);
      send.rpc_client_general_reset(1, gid);
    },
    /** The two swap their stars, with what those have cost. */
    rpc_server_general_convert({ player, send, state, server }, gid, target) {
      const [a, b] = [generalOf(player, gid), generalOf(player, target)];
      const fit =
        a && b && a !== b && isConvertible(a) && isConvertible(b) && rowOf(a).fightType === rowOf(b).fightType && a.star + b.star > 0;
      const free = server.now() >= state.nextConvertTime;
      if (!fit || !(free || take(player, misc().convertCost))) return send.rpc_client_general_convert(0);
      if (free) state.nextConvertTime = server.now() + misc().convertCd;
      for (const key of ["star", "resetFragNum", "resetSuperFragNum"] as const) [a[key], b[key]] = [b[key], a[key]];
      announce(player, [a, b]);
      send.rpc_client_general_user_info(state);
      send.rpc_client_general_convert(1);
    },
    rpc_server_general_change_fragment({ player, send }, fragment, count) {
      const row = generalsOf(player)
        .map(rowOf)
        .find((one) => one.fragment === fragment);
      const allowed =
        !!row && count > 0 && misc().fragmentConvert.includes(row.quality) && take(player, { [misc().superFragmentId]: count });
      if (allowed) give(player, "general.changeFragment", { [fragment]: count });
      send.rpc_client_general_change_fragment(allowed ? 1 : 0);
    },
  },
  commands: {
    general: {
      list: { 获得马超: "202006 0", 关羽升至满星: "202012 50" },
      run(player, id = "", word = "0"): string | void {
        const star = wholeNumber(word, 0, misc().maxStar);
        if (!serverTable("info_generals")[id]?.isAtlas || star === undefined)
          return `name a general's id, and 0 to ${misc().maxStar} stars`;
        if (grantGeneral(player, Number(id), star)) return;
        const at = generalsOf(player).findIndex(({ gTmpId }) => gTmpId === Number(id));
        announce(player, [(generalsOf(player)[at] = recordOf(at + 1, Number(id), star))]);
      },
    },
  },
  onEnter({ send, state }) {
    send.rpc_client_general_user_info(state);
    send.rpc_client_general_reset_info(state.resets);
  },
});
