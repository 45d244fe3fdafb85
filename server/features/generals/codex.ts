import { int64ToNumArr } from "#core/text/number_text";
import { bonusAt, LEVEL_TABLES, levelAt } from "#generals/codex/codex_rules";
import { cardCalls, type CodexHonorRecord } from "#generals/codex/schema";
import { AtlasType } from "#generals/general_const";
import type { GeneralRecord } from "#generals/schema";
import { feature, type Player } from "#server/feature";
import { serverTable } from "#server/tables";
import { sendPower } from "./lineup";
import { generalsOf } from "./owned";
import { type Boost, boostOf } from "./strength";

interface Codex {
  honors: CodexHonorRecord[];
  /** By template: the star up to which honor has been claimed. */
  stars: Map<number, number>;
  horses: Set<number>;
}

/** The power of a treasure for each step of its quality, and of a seal, at their full development. */
export const [TREASURE_FORCE, SEAL_FORCE] = [120_000, 2_400_000];
/** The last of a veteran's generals still have their honor to claim. */
const VETERAN_CLAIMED = 10;

const levelsOf = (kind: AtlasType) => serverTable(LEVEL_TABLES[kind]);

/** Notes the generals' new stars, and answers with the honor for them. */
function credit(stars: Map<number, number>, generals: readonly GeneralRecord[]): number {
  let honor = 0;
  for (const { gTmpId, star } of generals) {
    const gained = star - (stars.get(gTmpId) ?? -1);
    if (gained <= 0) continue;
    stars.set(gTmpId, star);
    honor += gained * serverTable("info_card_misc")[1]!.gQua2Honor[serverTable("info_generals")[gTmpId]!.quality]!;
  }
  return honor;
}

const starsOf = ({ stars }: Codex) => [...stars].map(([gid, star]) => ({ gid, star }));

/** Honor for what has been collected; one activation takes all levels that it has reached. */
const codex = feature({
  name: "codex",
  calls: cardCalls,
  state(player): Codex {
    const stars = new Map<number, number>();
    const earned = credit(stars, generalsOf(player).slice(0, player.isVeteran ? VETERAN_CLAIMED : 0));
    const honors = Object.keys(LEVEL_TABLES)
      .map(Number)
      .map((type) => {
        const honor = type === AtlasType.GENERAL ? earned : 0;
        return { type, curHonor: honor, lastAttrHonor: honor };
      });
    return { honors, stars, horses: new Set() };
  },
  handlers: {
    rpc_server_card_general_update({ player, send, state }) {
      const honor = credit(state.stars, generalsOf(player));
      if (honor) addHonor(player, AtlasType.GENERAL, honor);
      send.rpc_client_card_general_rec(starsOf(state));
      send.rpc_client_card_general_update(honor ? 1 : 0);
    },
    rpc_server_card_active_attr({ player, send, state }, kind) {
      const honor = state.honors.find(({ type }) => type === kind);
      if (!honor || levelAt(levelsOf(kind), honor.curHonor) <= levelAt(levelsOf(kind), honor.lastAttrHonor))
        return send.rpc_client_card_active_attr(kind, 0);
      honor.lastAttrHonor = honor.curHonor;
      send.rpc_client_card_honor_update(honor);
      sendPower(player);
      send.rpc_client_card_active_attr(kind, 1);
    },
    rpc_server_card_property({ send }, kind, id) {
      const force = kind === AtlasType.SEAL ? SEAL_FORCE : TREASURE_FORCE * (serverTable("info_items")[id]?.quality ?? 0);
      send.rpc_client_card_property(kind, id, int64ToNumArr(force), { extra: "{}" });
    },
  },
  strengthens: (player): Boost[] =>
    player.of(codex).honors.map(({ type, lastAttrHonor }) => boostOf(bonusAt(levelsOf(type), levelAt(levelsOf(type), lastAttrHonor)))),
  onEnter({ send, state }) {
    send.rpc_client_card_honor_info(state.honors);
    send.rpc_client_card_general_rec(starsOf(state));
    send.rpc_client_card_horse_list([...state.horses].map((hsTmpId) => ({ hsTmpId })));
  },
});
export default codex;

export function addHonor(player: Player, kind: AtlasType, amount: number): void {
  const honor = player.of(codex).honors.find(({ type }) => type === kind)!;
  honor.curHonor += amount;
  player.push(cardCalls, "rpc_client_card_honor_update", honor);
}

/** Enters a kind of horse that the player has got. */
export function enterHorse(player: Player, hsTmpId: number): void {
  player.of(codex).horses.add(hsTmpId);
  player.push(cardCalls, "rpc_client_card_horse_update", { hsTmpId });
}
