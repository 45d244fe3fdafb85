import { NetName, type Network, NetworkManager } from "#net/network_manager";

/** The socket to the battle server. It reports only on the present socket: an earlier one's close means nothing. */
export class BattleLine {
  /** Kept from one fight of a chain to the next. */
  private curFightdNetwork?: Network;
  /** The server has said why it will close the present socket. */
  serverCutout = false;

  constructor(private readonly hear: { opened(): void; lost(): void }) {}

  get isOpen(): boolean {
    return !!this.curFightdNetwork?.isValid;
  }

  /** Fails for an address that is none. */
  connect(url: string): void {
    this.disconnect();
    this.serverCutout = false;
    const network = (this.curFightdNetwork = NetworkManager.getNet(NetName.BATTLE));
    network.openCallback = (_, present) => present && this.hear.opened();
    network.closeCallback = (_, present) => {
      const handleCutout = !present;
      if (!handleCutout && !this.serverCutout) this.hear.lost();
    };
    network.connectURL(url);
  }

  /** Ends the socket; the network stays for the next fight. */
  disconnect(): void {
    NetworkManager.disconnect(NetName.BATTLE);
  }

  close(): void {
    NetworkManager.closeNet(NetName.BATTLE);
    this.curFightdNetwork = undefined;
  }
}
