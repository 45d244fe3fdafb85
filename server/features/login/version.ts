import { versionCalls } from "#net/schema";
import { feature } from "#server/feature";

/** Accepts every version: client and server are built together here. */
export default feature({
  name: "version",
  calls: versionCalls,
  handlers: {
    rpc_server_version(session) {
      session.send.rpc_client_version_return(1, "");
    },
  },
});
