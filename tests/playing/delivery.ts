import { seededRandom } from "./chance";

/**
 * How the server's messages reach a tested client: as the local server sends them; with `ORDER=reversed` the other way
 * round; and with a seed, `ORDER=2`, shuffled, and some of them a few frames late, always in the same way.
 */
const ORDER = process.env["ORDER"] ?? "";

/** Of the messages that are late, the latest comes after so many frames. */
const LATEST = 3;

/** By these, features open. */
const OPENERS = ["rpc_client_basic_info", "rpc_client_mission_list", "rpc_client_reserve_cross_day"];

/**
 * What comes behind what, also when the two answer different requests. The client has to take any other order, so an
 * entry needs the protocol's word, or its reverse must make no sense.
 */
const BEHIND: Readonly<Record<string, "everything" | readonly string[]>> = {
  // The player's state is told, and then the scene is entered.
  rpc_client_enter_scene: "everything",
  // Both tell of the same missions, and the later word holds.
  rpc_client_mission_list: ["rpc_client_mission_extern_list"],
  rpc_client_mission_extern_list: ["rpc_client_mission_list"],
  // A feature's first state comes once it is open: its red dots are judged then, and not again when it opens.
  rpc_client_check_in_info: OPENERS,
  rpc_client_activity_tkt_reward_info: OPENERS,
  rpc_client_adventure_info: OPENERS,
  rpc_client_ads_info: OPENERS,
  rpc_client_dungeon_simple_info: OPENERS,
  rpc_client_dungeon_info: OPENERS,
  rpc_client_dungeon_gift_info: OPENERS,
  // Without a season there is no place to be rewarded.
  rpc_client_match_user_info: ["rpc_client_match_season_info"],
  // A fight is announced, and then described.
  rpc_client_send_fight_info: ["rpc_client_sfight_loading"],
  // These results show the horse as it is stored, and a fusion's the stored horse as the one before.
  rpc_client_horse_wash: ["rpc_client_horse_update"],
  rpc_client_horse_wake_up: ["rpc_client_horse_update"],
  rpc_client_horse_update: ["rpc_client_horse_fusion"],
  // The results show the treasure as it is stored.
  rpc_client_treasure_compose: ["rpc_client_treasure_info"],
  rpc_client_treasure_up_star: ["rpc_client_treasure_info"],
  rpc_client_treasure_upgrade: ["rpc_client_treasure_info"],
  // The result shows the stored honour.
  rpc_client_card_active_attr: ["rpc_client_card_honor_update"],
  // The digging is shown in the layer as it was.
  rpc_client_thorns_layer: ["rpc_client_thorns_draw"],
  // An accepted step keeps the scene from before the fight.
  rpc_client_dungeon_user_scene: ["rpc_client_dungeon_op"],
  // The result of a sign-in shows the stored status.
  rpc_client_legion_operate: ["rpc_client_legion_my_status"],
  // The status completes an overview.
  rpc_client_legion_battle_legion_status: [
    "rpc_client_legion_battle_turn",
    "rpc_client_legion_battle_player_info",
    "rpc_client_legion_battle_member_info",
    "rpc_client_legion_battle_legion_pair",
  ],
  // The rank opens screens that show the player's record; a skipped fight is reported before the end of its match.
  rpc_client_legion_brawl_user_rank: ["rpc_client_legion_brawl_user_info"],
  rpc_client_legion_brawl_battle_end: ["rpc_client_legion_brawl_fight"],
  // A channel's list holds all that was said before it.
  rpc_client_chat: ["rpc_client_chat_init"],
  // Only a mail that was added can be deleted.
  rpc_client_mail_del: ["rpc_client_mail_add"],
  // A refusal says that the state that follows it is no success.
  rpc_client_market_info: ["rpc_client_market_tips"],
  // What was drawn comes as a notice, which the answer shows.
  rpc_client_draw_act_draw: ["rpc_client_item_tips"],
};

export interface Delivery {
  name: string;
  deliver: () => void;
}

const mustFollow = (then: string, first: string): boolean =>
  then === first || BEHIND[then] === "everything" || !!BEHIND[then]?.includes(first);

/** Takes what a server says, and hands it on in the order of `ORDER`. */
export class Deliveries {
  /** What has been said in the present moment. */
  private readonly said: Delivery[] = [];
  private depth = 0;
  private frame = 0;
  /** In the order in which they are to come. */
  private late: (Delivery & { due: number })[] = [];

  add(one: Delivery): void {
    if (!ORDER) return one.deliver();
    this.said.push(one);
    if (!this.depth) this.handOn();
  }

  /** All that is said meanwhile belongs together: to one request, or to one step of the server's clock. */
  together<T>(speak: () => T): T {
    this.depth++;
    try {
      return speak();
    } finally {
      if (!--this.depth) this.handOn();
    }
  }

  get areLate(): boolean {
    return this.late.length > 0;
  }

  nextFrame(): void {
    this.frame++;
    const due = this.late.filter((one) => one.due <= this.frame);
    this.late = this.late.filter((one) => one.due > this.frame);
    for (const { deliver } of due) deliver();
  }

  /** Nothing is late any more; returns whether something was. */
  hurry(): boolean {
    const all = this.late.splice(0);
    for (const { deliver } of all) deliver();
    return all.length > 0;
  }

  /** What has been said so far arrives, for the line ends. */
  end(): void {
    this.handOn();
    this.hurry();
  }

  private handOn(): void {
    const said = this.said.splice(0);
    const random = ORDER === "reversed" ? undefined : seededRandom(hash([ORDER, ...said.map(({ name }) => name)].join()));
    for (const one of reordered(said, random)) {
      const delay = random && random() < 0.3 ? Math.ceil(random() * LATEST) : 0;
      const before = this.late.filter(({ name }) => mustFollow(one.name, name)).map(({ due }) => due);
      const due = Math.max(this.frame + delay, ...before);
      if (due > this.frame) this.late.push({ ...one, due });
      else one.deliver();
    }
  }
}

function reordered(said: Delivery[], random?: () => number): Delivery[] {
  const left = [...said];
  const wanted = random ? shuffled(said, random) : [...said].reverse();
  return said.map(() => {
    const next = wanted.findIndex((one) => !left.slice(0, left.indexOf(one)).some(({ name }) => mustFollow(one.name, name)));
    const [one] = wanted.splice(next, 1);
    left.splice(left.indexOf(one!), 1);
    return one!;
  });
}

const shuffled = <T>(things: readonly T[], random: () => number): T[] =>
  things
    .map((thing) => ({ thing, rank: random() }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ thing }) => thing);

const hash = (text: string): number => [...text].reduce((sum, char) => (Math.imul(sum, 31) + char.codePointAt(0)!) | 0, 7);
