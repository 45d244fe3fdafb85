import { wxMiniGameCalls } from "#sdk/schema";
import { feature, type Session } from "#server/feature";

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
      state.done[code - 1]!++;
      sendInfo(session);
    },
    rpc_server_wx_mini_game_subscribe({ state }, id) {
      if (!state.subscriptions.includes(id)) state.subscriptions.push(id);
    },
    rpc_server_wx_mini_game_unsubscribe({ state }, id) {
      state.subscriptions = state.subscriptions.filter((other) => other !== id);
    },
  },
  onEnter(session) {
    sendInfo(session);
    session.send.rpc_client_wx_mini_game_subscriptions(session.state.subscriptions);
  },
  newDay: (state) => void (state.done[2] = 0),
  onDay: sendInfo,
});
