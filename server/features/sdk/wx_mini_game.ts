import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { wxMiniGameCalls } from "#sdk/schema";
import { feature, type Session } from "#server/feature";
import login, { setMark } from "#server/features/login/login";
import { sendMail } from "#server/features/social/mail";
import { serverTable } from "#server/tables";

/** What the first use of each feature brings. */
const rewarded = [
  ["添加小程序奖励", "mini_programe_guide_reward"],
  ["添加桌面奖励", "main_desktop_guide_reward"],
  ["每日分享奖励", "daily_share_reward"],
] as const;

interface State {
  /** My list, desktop, shared today: how often each was done. */
  done: [number, number, number];
  credential: string;
  subscriptions: string[];
}

const sendInfo = ({ send, state }: Session<State, typeof wxMiniGameCalls>): void => send.rpc_client_wx_mini_game_info(...state.done);

/** Keeps what the player has done with the mini game's features. */
export default feature({
  name: "wx_mini_game",
  calls: wxMiniGameCalls,
  state: (): State => ({ done: [0, 0, 0], credential: "", subscriptions: [] }),
  handlers: {
    rpc_server_wx_mini_game_request(session, code) {
      session.state.credential = `feature-${code}-${session.server.now()}`;
      session.send.rpc_client_wx_mini_game_request(code, session.state.credential);
    },
    rpc_server_wx_mini_game_finish(session, code, credential) {
      const { state } = session;
      if (!credential || credential !== state.credential || ![1, 2, 3].includes(code)) return;
      state.credential = "";
      const [title, field] = rewarded[code - 1]!;
      const reward = serverTable("info_wechat_mise")[1]![field];
      if (!state.done[code - 1]!++) sendMail(session.player, { title, text: `主公，这是您的${title}，请查收。`, reward });
      sendInfo(session);
    },
    rpc_server_wx_mini_game_subscribe({ state, send }, id) {
      if (!state.subscriptions.includes(id)) state.subscriptions.push(id);
      send.rpc_client_wx_mini_game_subscriptions(state.subscriptions);
    },
    rpc_server_wx_mini_game_unsubscribe({ state, send }, id) {
      state.subscriptions = state.subscriptions.filter((other) => other !== id);
      send.rpc_client_wx_mini_game_subscriptions(state.subscriptions);
    },
  },
  onEnter(session) {
    sendInfo(session);
    session.send.rpc_client_wx_mini_game_subscriptions(session.state.subscriptions);
  },
  newDay(state, player) {
    state.done[2] = 0;
    player.of(login).tips.set(CommonTipsConfig.WMG_DAILY_SHARE, 1);
  },
  onDay(session) {
    setMark(session.player, CommonTipsConfig.WMG_DAILY_SHARE);
    sendInfo(session);
  },
});
