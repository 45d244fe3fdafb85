/**
 * The time of the game server, as the whole game reads it. `TarnGame` shows the same values as its own statics; code
 * that only wants to know the time imports this class and not the game.
 */
export class ServerClock {
  /** Seconds since 1970-01-01 UTC; 0 until the first heartbeat reply (see `withClock`). Only the main component writes it. */
  static serverTime = 0;
  /** The time carried by the last heartbeat reply, 0 before it. Only the main component writes it. */
  static sendHeartBeatTime = 0;
  /** Days since the server opened, 0 until the login says. Only the first-login message and the day change write it. */
  static worldDay = 0;
}
