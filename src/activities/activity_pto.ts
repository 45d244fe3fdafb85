export enum ACT_Id {
  MILLION_FORGE = 4,
}

/** Which weekly activities are running. */
export class ActivityPto {
  /** Empty until the server has said; their ends are server seconds. */
  static running: { actId: number; endTime: number }[] = [];

  static getActInfo(actId: number) {
    return this.running.find((activity) => activity.actId === actId);
  }
}
