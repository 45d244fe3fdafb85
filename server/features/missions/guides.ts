import { GUIDE_EXTRA_ENUM } from "#missions/guides/guide_config";
import { guideCalls } from "#missions/guides/schema";
import { onDeed } from "#server/deliveries";
import { feature } from "#server/feature";
import player from "#server/features/player/player";
import { serverTable } from "#server/tables";

/** The highest finished step by guide, and the status by special guide. */
const progress = (done: boolean) => ({
  steps: new Map(done ? Object.values(serverTable("info_sys_guide")).map(({ guide, step }) => [guide, step]) : []),
  statuses: new Map<number, number>(
    done ? Object.keys(serverTable("info_special_guide")).map((id) => [Number(id), GUIDE_EXTRA_ENUM.HAVE_GUIDED]) : [],
  ),
});

const raise = (values: Map<number, number>, key: number, value: number): void =>
  void values.set(key, Math.max(value, values.get(key) ?? 0));

/** How far the player has come in the guides, which only moves forward; a veteran has seen them all. */
const guides = feature({
  name: "guide",
  calls: guideCalls,
  // The main screen reads them as it starts.
  order: 5,
  state: ({ isVeteran }) => progress(isVeteran),
  handlers: {
    rpc_server_guide_finish: ({ state }, guide, step) => raise(state.steps, guide, step),
    rpc_server_guide_extra_status: ({ state }, id, status) => raise(state.statuses, id, status),
    rpc_server_guide_debug: (_, text) => console.log(`[guide] ${JSON.stringify(text.slice(0, 200))}`),
  },
  commands: {
    guides: {
      list: { 下次登录时继续新手指引: "resume", 下次登录时重新开始所有指引: "reset" },
      run(owner, word): string | void {
        if (word !== "resume" && word !== "reset") return 'say "resume" or "reset"';
        if (word === "reset") Object.assign(owner.of(guides), progress(false));
        owner.of(player).info.firstLoginFlag = 1;
      },
    },
  },
  onEnter({ state, send }) {
    send.rpc_client_guide_finish_list([...state.steps].map(([guide, step]) => ({ guide, step })));
    send.rpc_client_guide_extra_status_list([...state.statuses].map(([id, status]) => ({ id, status })));
  },
});
export default guides;

/** The steps of the first two guides at which generals are drawn: one, and with all that is left ten. */
const [ONE, TEN] = [
  { guide: 1, step: 4 },
  { guide: 2, step: 3 },
];

// Who loses the line after the draw could not pay for it again.
onDeed((owner, { tracker, amount }) => {
  if (tracker !== "RecruitCntTemplate") return;
  const { guide, step } = amount < 10 ? ONE : TEN;
  raise(owner.of(guides).steps, guide, step);
});
