/** Siege fights against other players' cities. */
export class PvpPto {
  /** There is a new report of a defence. */
  static logRedFlag = false;

  /** Follows what changes the defence; called when sieges open. */
  static initEvents(): void {}
}
