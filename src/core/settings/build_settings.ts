/** What the environment says when the client is built; each has a default for development. */
interface BuildSettings {
  /** "release" in a build for players. */
  MODE?: string;
  /** The version of this build, for browsers and mini games as for the store apps' hot update; 1.0.0 by default. */
  UPDATE_VERSION?: string;
  /** For whom a build is: the channel as the game's server knows it, "internal" by default, and how that server checks its logins. */
  VITE_CHANNEL?: string;
  VITE_AUTH_TYPE?: string;
  /** Where the remote configuration lies. */
  VITE_CONFIG_SERVER?: string;
  /** Where internal builds find their list of servers. */
  VITE_INTERNAL_SERVER?: string;
  /** Tells the player's own address. */
  VITE_CLIENT_INFO_URL?: string;
  /** Serves the default head, /heads/user_default.png. */
  VITE_RESOURCE_HOST?: string;
  /** Serves the agreement pages. */
  VITE_AGREEMENT_HOST?: string;
  /** The picture of messages shared on WeChat, and the platform's id of its reviewed copy. */
  VITE_SHARE_IMAGE_URL?: string;
  VITE_SHARE_IMAGE_ID?: string;
}

export const buildSettings = (import.meta.env as BuildSettings | undefined) ?? {};
